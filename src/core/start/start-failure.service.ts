import { inject, Injectable } from '@angular/core';
import { showBanner } from '../config/host-page';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthenticationService } from '../session/authentication.service';
import { translationMarker as t } from '../texts/translation-marker';

/** Tells the patient why the app could not start, and then begins a new sign-in. */
@Injectable({ providedIn: 'root' })
export class StartFailureService {
  private readonly auth = inject(AuthenticationService);
  private readonly modalDialogService = inject(ModalDialogService);

  showDialogError(message = t('No se ha podido iniciar la aplicación. Inténtalo más tarde.')): void {
    this.auth.setReiniciar(false);
    showBanner(false);
    void this.modalDialogService.avisar(message).then((leido) => leido && this.auth.logout({ expired: true, skipServer: true }));
  }
}
