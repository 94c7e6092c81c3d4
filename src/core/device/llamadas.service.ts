import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OrigenVideoconsulta } from '../config/app-constants';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { AuthenticationService } from '../session/authentication.service';
import { PushNotificationsService } from './push-notifications.service';

/** Opens the room when a professional calls, whatever the session is doing. Only an ongoing consultation can refuse the call. */
@Injectable({ providedIn: 'root' })
export class LlamadasService {
  private readonly router = inject(Router);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly sala = inject(SalaEnPantalla);
  private readonly pushNotificationsService = inject(PushNotificationsService);
  private llamadas = 0;

  escuchar(): void {
    this.pushNotificationsService.notification$.subscribe(({ additionalData }) => {
      const authToken = additionalData?.videoconsulta?.auth ?? additionalData?.JWT;
      if (authToken) void this.atender(authToken);
    });
  }

  /** The permission is checked at each call, because on a new phone the patient allows notifications only after the app has started. */
  private async atender(authToken: string): Promise<void> {
    const permitida = await this.pushNotificationsService.checkPermissionNotifications().then(
      () => true,
      () => false,
    );
    if (!permitida) return;
    // A second call may have the same token, but the room opens only once for each address. The number makes the address new.
    const parametros = { origen: OrigenVideoconsulta.llamada, authToken, llamada: ++this.llamadas };
    const ir = () => this.router.navigate(['videoconsulta', parametros]);
    const abierta = await this.sala.abrir(async () => {
      // The screen is covered while a sign-out waits for the server. The sign-out is completed here on the device only.
      if (this.authenticationService.isLoggingOut()) this.authenticationService.logout({ expired: true, skipServer: true });
      // Another page that is just opening can stop the first navigation, so it is tried again.
      return (await ir()) || ir();
    });
    if (abierta) this.authenticationService.showRoom();
  }
}
