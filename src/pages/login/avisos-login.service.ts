import { inject, Injectable } from '@angular/core';
import { AppConstants } from '../../core/config/app-constants';
import { ModalDialogService, type DialogRef } from '../../core/dialogs/modal-dialog.service';
import { StorageService } from '../../core/storage/storage.service';
import { translationMarker } from '../../core/texts/translation-marker';
import { AyudaComponent } from './ayuda.component';

/** Time to see the page before anything lies over it. */
const ESPERA = 2_000;

/** What opens over the sign-in page: help, and the privacy notice that is accepted once on each phone. */
@Injectable({ providedIn: 'root' })
export class AvisosLoginService {
  private readonly modalDialogService = inject(ModalDialogService);
  private politica: DialogRef | undefined;

  /** Gives what ends it: nothing of this page may open over the next one. */
  alAbrir(): () => void {
    const espera = setTimeout(() => {
      if (StorageService.getItem(AppConstants.keyPoliticaPrivacidad) === null) void this.mostrarModalPoliticaPrivacidad();
    }, ESPERA);
    return () => clearTimeout(espera);
  }

  mostrarModalInfo(): void {
    this.modalDialogService.openWindow(AyudaComponent, { title: translationMarker('Información'), showCloseButton: false });
  }

  async mostrarModalPoliticaPrivacidad(): Promise<void> {
    const { PoliticaPrivacidadComponent } = await import('./politica-privacidad.component');
    if (!this.politica?.isOpen()) this.politica = this.modalDialogService.openWindow(PoliticaPrivacidadComponent, { showCloseButton: false });
  }
}
