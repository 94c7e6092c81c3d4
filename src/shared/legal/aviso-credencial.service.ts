import { inject, Injectable } from '@angular/core';
import { NivelAcceso } from '@core/config/app-constants';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';
import { AvisoCredencialComponent } from './aviso-credencial.component';

/** The notice that both booking wizards begin with, once in a session, for whoever may only book, if another way in would show more. */
@Injectable({ providedIn: 'root' })
export class AvisoCredencialService {
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly globalService = inject(GlobalService);

  /** Shows the notice if it is due. True only once the patient has accepted it. */
  async siProcede(): Promise<boolean> {
    const { credencialAccesoModal, nivelAcceso } = this.globalService.globalData();
    return !!credencialAccesoModal && nivelAcceso !== NivelAcceso.citacion && this.mostrar();
  }

  /** True once it is accepted; false when the patient leaves the page or the session instead. */
  async mostrar(): Promise<boolean> {
    const ventanas = this.modalDialogService.dePagina();
    const [title, boton] = await Promise.all([translationMarker('Atención'), translationMarker('Aceptar')].map(this.i18nService.enAmbas));
    const aceptado = await ventanas.avisar(AvisoCredencialComponent, { title, boton });
    if (aceptado) this.globalService.cambiar({ credencialAccesoModal: false });
    return aceptado;
  }
}
