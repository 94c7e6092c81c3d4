import { inject, Injectable } from '@angular/core';
import type { InfoCitaPrevia } from '@core/api/citas/citas.records';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AvisoCredencialService } from '@shared/legal/aviso-credencial.service';
import { AvisosPreviosComponent } from './avisos-previos.component';

/** Notices that the patient must read before they book. Only the button of a notice closes it. */
@Injectable()
export class AvisosSolicitud {
  private readonly ventanas = ventanas();
  /** A patient who may only book reads about that first, and the server's notices after it. */
  private readonly permitidos = !inject(GlobalService).soloCitas() || inject(AvisoCredencialService).siProcede();

  private avisado = false;

  /**
   * The server's notices: about booking for a child, and about symptoms with which the patient should not come. The patient
   * reads them once for each visit to the page, however often a booking begins there.
   */
  async previos(info: InfoCitaPrevia): Promise<void> {
    if (this.avisado || (!info.avisoPrevioMenor?.mostrarAviso && !info.avisoPrevioCovid?.mostrarAviso)) return;
    this.avisado = true;
    if (await this.permitidos) void this.ventanas.avisar(AvisosPreviosComponent, { title: t('Atención'), inputs: { info } });
  }
}
