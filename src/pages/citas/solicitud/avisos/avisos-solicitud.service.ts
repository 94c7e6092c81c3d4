import { inject, Injectable } from '@angular/core';
import type { InfoCitaPrevia } from '@core/api/citas/citas.records';
import { NivelAcceso } from '@core/config/app-constants';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AvisoCredencialService } from '@shared/legal/aviso-credencial.service';
import { AvisosPreviosComponent } from './avisos-previos.component';

/** What a patient is to read before booking. Only its button closes a notice. */
@Injectable()
export class AvisosSolicitud {
  private readonly avisoCredencialService = inject(AvisoCredencialService);
  private readonly globalService = inject(GlobalService);
  private readonly ventanas = ventanas();

  /** For whoever signed in with the code and the birth date, once, if another way in would show more. */
  async credencialLimitada(): Promise<boolean> {
    const { credencialAccesoModal, nivelAcceso } = this.globalService.globalData();
    return !!credencialAccesoModal && nivelAcceso !== NivelAcceso.citacion && this.avisoCredencialService.mostrar();
  }

  /** Those of the server: on booking for a child, and on symptoms with which one should not come. */
  previos(info: InfoCitaPrevia): void {
    if (!info.avisoPrevioMenor?.mostrarAviso && !info.avisoPrevioCovid?.mostrarAviso) return;
    void this.ventanas.avisar(AvisosPreviosComponent, { title: t('Atención'), inputs: { info } });
  }
}
