import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OrigenVideoconsulta } from '../config/app-constants';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { AuthenticationService } from '../session/authentication.service';
import { PushNotificationsService } from './push-notifications.service';

/** A professional calls: the room opens, whatever the session is doing. Only a consultation that is under way refuses to be left for it. */
@Injectable({ providedIn: 'root' })
export class LlamadasService {
  private readonly router = inject(Router);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly sala = inject(SalaEnPantalla);
  private readonly pushNotificationsService = inject(PushNotificationsService);
  private llamadas = 0;

  listen(): void {
    this.pushNotificationsService.notification$.subscribe(({ additionalData }) => {
      const authToken = additionalData?.videoconsulta?.auth ?? additionalData?.JWT;
      if (authToken) void this.atender(authToken);
    });
  }

  /** Asked at each call: on a new phone the patient allows notices only after the app has started. */
  private async atender(authToken: string): Promise<void> {
    const permitida = await this.pushNotificationsService.checkPermissionNotifications().then(
      () => true,
      () => false,
    );
    if (!permitida) return;
    // Who calls again may do so with the same token, and the room serves one address only.
    const parametros = { origen: OrigenVideoconsulta.llamada, authToken, llamada: ++this.llamadas };
    const ir = () => this.router.navigate(['videoconsulta', parametros]);
    const abierta = await this.sala.abrir(async () => {
      // A logout that waits for the server covers the screen. On the device it is done.
      if (this.authenticationService.isLoggingOut()) this.authenticationService.logout({ expired: true, skipServer: true });
      // A page that was about to open by itself may get in first.
      return (await ir()) || ir();
    });
    if (abierta) this.authenticationService.mostrarSala();
  }
}
