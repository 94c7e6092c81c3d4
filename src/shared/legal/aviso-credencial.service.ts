import { inject, Injectable } from '@angular/core';
import { NivelAcceso } from '@core/config/app-constants';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';
import { AvisoCredencialComponent } from './aviso-credencial.component';

/**
 * The notice at the start of both booking wizards. It shows once in a session, to a patient who may only book but could see
 * more with another sign-in.
 */
@Injectable({ providedIn: 'root' })
export class AvisoCredencialService {
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly globalService = inject(GlobalService);

  /** Shows the notice if it is due. True only when the patient has accepted it now. */
  async siProcede(): Promise<boolean> {
    const { credencialAccesoModal, nivelAcceso } = this.globalService.globalData();
    return !!credencialAccesoModal && nivelAcceso !== NivelAcceso.citacion && this.mostrar();
  }

  /** True when the patient accepts the notice; false when they leave the page or the session instead. */
  async mostrar(): Promise<boolean> {
    const ventanas = this.modalDialogService.ofPage();
    const [title, boton] = await Promise.all([translationMarker('Atención'), translationMarker('Aceptar')].map(this.i18nService.inBothLanguages));
    const aceptado = await ventanas.avisar(AvisoCredencialComponent, { title, boton });
    if (aceptado) this.globalService.update({ credencialAccesoModal: false });
    return aceptado;
  }
}
