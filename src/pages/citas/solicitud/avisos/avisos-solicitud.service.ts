import { inject, Injectable } from '@angular/core';
import type { InfoCitaPrevia } from '@core/api/citas/citas.records';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AvisoCredencialService } from '@shared/legal/aviso-credencial.service';
import { AvisosPreviosComponent } from './avisos-previos.component';

/** What a patient is to read before booking. Only its button closes a notice. */
@Injectable()
export class AvisosSolicitud {
  private readonly ventanas = ventanas();
  /** Whoever may only book reads about that first, and the server's notices only after it. */
  private readonly permitidos = !inject(GlobalService).soloCitas() || inject(AvisoCredencialService).siProcede();

  /** Those of the server: on booking for a child, and on symptoms with which one should not come. */
  async previos(info: InfoCitaPrevia): Promise<void> {
    if (!info.avisoPrevioMenor?.mostrarAviso && !info.avisoPrevioCovid?.mostrarAviso) return;
    if (await this.permitidos) void this.ventanas.avisar(AvisosPreviosComponent, { title: t('Atención'), inputs: { info } });
  }
}
