import { inject, Injectable } from '@angular/core';
import type { DialogRef } from '../dialogs/dialog.types';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { translationMarker } from '../texts/translation-marker';
import { NetworkPlugin } from '../plugins/network.plugin';
import { UpdateService } from './update.service';

/** The patient is not told about a short loss, as in a tunnel or a lift. */
const GRACE = 5_000;

/** Tells the patient when the phone has lost its network. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly updateService = inject(UpdateService);
  private aviso?: DialogRef;

  startWatching(): void {
    NetworkPlugin.onConnect(() => {
      this.aviso?.close();
      void this.updateService.updateApp();
    });
    NetworkPlugin.onDisconnect(() => setTimeout(() => this.tellPatient(), GRACE));
  }

  private tellPatient(): void {
    if (!NetworkPlugin.isGone()) return;
    this.aviso = this.modalDialogService.openDialog(
      translationMarker('Necesitas conexión a Internet para utilizar la aplicación. Vuelve a intentarlo tras conectarte.'),
    );
  }
}
