import { DestroyRef, inject, Injectable, Injector, type Type } from '@angular/core';
import type { InfoCitaPrevia } from '../../../../core/api/citas/citas.records';
import { NivelAcceso } from '../../../../core/config/app-constants';
import { ModalDialogService, type ModalDialogButton } from '../../../../core/dialogs/modal-dialog.service';
import { GlobalService } from '../../../../core/session/global.service';
import { I18nService } from '../../../../core/texts/i18n.service';
import { translationMarker as t } from '../../../../core/texts/translation-marker';
import { AvisosPreviosComponent } from './avisos-previos.component';
import { CredencialLimitadaComponent } from './credencial-limitada.component';

/** What a patient is to read before booking. Only its button closes a notice. */
@Injectable()
export class AvisosSolicitud {
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalDialogService = inject(ModalDialogService);

  /** For whoever signed in with the code and the birth date, once: other ways in show everything. Nobody knows yet which language they read. */
  credencialLimitada(alAceptar: () => void): void {
    const { credencialAccesoModal, nivelAcceso } = this.globalService.globalData();
    if (!credencialAccesoModal || nivelAcceso === NivelAcceso.citacion) return;
    const aceptar = () => {
      this.globalService.cambiar({ credencialAccesoModal: false });
      alAceptar();
      return true;
    };
    const enAmbas = (texto: string) => `${texto} / ${this.i18nService.traducir(texto, 'eu')}`;
    // The Basque half needs its texts, which readers of Spanish have not loaded.
    void this.i18nService.getInstantKey(t('Atención')).then(() => {
      if (!this.destroyRef.destroyed)
        this.abrir(CredencialLimitadaComponent, enAmbas(t('Atención')), {}, { text: enAmbas(t('Aceptar')), onAction: aceptar });
    });
  }

  /** Those of the server: on booking for a child, and on symptoms with which one should not come. */
  previos(info: InfoCitaPrevia): void {
    if (!info.avisoPrevioMenor?.mostrarAviso && !info.avisoPrevioCovid?.mostrarAviso) return;
    this.abrir(AvisosPreviosComponent, t('Atención'), { info }, { text: t('Aceptar') });
  }

  private abrir(componente: Type<unknown>, title: string, inputs: Record<string, unknown>, boton: ModalDialogButton): void {
    this.modalDialogService.openWindow(componente, {
      title,
      inputs,
      showCloseButton: false,
      dialogClass: 'dialogo--largo',
      injector: this.injector,
      actionButtons: [{ ...boton, buttonClass: 'btn btn-default' }],
    });
  }
}
