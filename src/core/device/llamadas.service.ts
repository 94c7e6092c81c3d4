import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { OrigenVideoconsulta } from '../api/videoconsulta/videoconsulta.records';
import { mostrarBanner } from '../config/host-page';
import { GlobalService } from '../session/global.service';
import { PushNotificationsService } from './push-notifications.service';

/** A professional calls: the room opens, also when the call's notice has just started the app. */
@Injectable({ providedIn: 'root' })
export class LlamadasService {
  private readonly router = inject(Router);
  private readonly globalService = inject(GlobalService);
  private readonly pushNotificationsService = inject(PushNotificationsService);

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
    if (this.globalService.globalData().videollamada) return;
    this.globalService.cambiar({ videollamada: true });
    const abierta = await this.router.navigate(['videoconsulta', { origen: OrigenVideoconsulta.llamada, authToken }]);
    if (abierta) mostrarBanner(false);
    else this.globalService.cambiar({ videollamada: false });
  }
}
