import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, from, map, of, timeout, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { PacienteService } from '../api/paciente/paciente.service';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { AppConstants } from '../config/app-constants';
import { html } from '../dialogs/dialog.types';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthenticationService } from '../session/authentication.service';
import { GlobalService } from '../session/global.service';
import { translationMarker } from '../texts/translation-marker';
import { AppVersionPlugin } from '../plugins/app-version.plugin';
import { DevicePlugin } from '../plugins/device.plugin';
import { InAppBrowserPlugin } from '../plugins/in-app-browser.plugin';
import { ShellPlugin } from '../plugins/shell.plugin';

/** Locks apps that are too old for the server, and tells whether the store has a newer one. */
@Injectable({ providedIn: 'root' })
export class UpdateService {
  private readonly pacienteService = inject(PacienteService);
  private readonly globalService = inject(GlobalService);
  private readonly auth = inject(AuthenticationService);
  private readonly sala = inject(SalaEnPantalla);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly dialogs = inject(ModalDialogInstanceService);
  /** Android asks the server once for each start of the app. */
  private checkedUpdate = false;

  /** Locks the sign-in of an outdated app. Without an answer from the server, nobody is locked out. */
  async updateApp(): Promise<void> {
    if ((!DevicePlugin.isIOS() && this.checkedUpdate) || this.sala.quien() !== 'sesion') return;
    try {
      const instalada = await AppVersionPlugin.code();
      const versiones = this.pacienteService.getVersionHibrida().pipe(timeout(AppConstants.httpConfig.shortTimeout));
      const { versionAndroid, versionIOS } = await firstValueFrom(versiones);
      this.checkedUpdate = true;
      if (Number((DevicePlugin.isIOS() ? versionIOS : versionAndroid) || 0) > instalada) {
        this.globalService.update({ appLocked: true });
        // The sign-in page also shows the message.
        if (this.sala.quien() === 'sesion') this.showUpdateMessage();
      }
    } catch {
      // The next call asks again.
    }
  }

  showUpdateMessage(): void {
    const mensaje = DevicePlugin.isIOS()
      ? translationMarker('La aplicación necesita actualizarse.<br>Actualízala desde Apple Store para volver a usarla.')
      : translationMarker('La aplicación necesita actualizarse.<br>Actualízala desde Google Play para volver a usarla.');
    const respuestas = { tienda: translationMarker('Aceptar') };
    void this.modalDialogService.preguntar(html(mensaje), { tipo: 'info', respuestas }).then(async (respuesta) => {
      // The store does not open during a consultation, and a form asks first. On the sign-in page the message comes again, and
      // there is nothing to lose.
      if (respuesta === 'tienda' && this.sala.quien() === 'sesion' && (this.auth.isInLogin() || (await this.dialogs.mayGo()))) this.goStore();
    });
  }

  /** Leaves the app too, because Android replaces an app more readily when it does not run. */
  goStore(): void {
    InAppBrowserPlugin.open(DevicePlugin.isIOS() ? environment.tiendas.ios : environment.tiendas.android, '_system');
    if (!DevicePlugin.isIOS()) ShellPlugin.exit();
  }

  /** Emits true when the store has a newer app than this one. */
  actualizarApp(): Observable<boolean> {
    return from(AppVersionPlugin.code()).pipe(
      map((instalada) => instalada < parseInt(this.globalService.globalData().versionApp ?? '')),
      catchError(() => of(false)),
    );
  }
}
