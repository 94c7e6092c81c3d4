/*
 * Posts a device's data to the server when it starts or stops receiving push notifications. Both
 * calls wrap the data in `datos` and expect no content back; only registration passes the
 * `background` option.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import type { DispositivoNotificacion } from './notificaciones.records';

/** Tells the server which devices receive the patient's push notifications. */
@Injectable({ providedIn: 'root' })
export class NotificacionesPushService {
  private readonly http = inject(AppHttpClient);
  private readonly urlEndpoint = 'NotificacionesPushService.svc';

  registerDevice(datos: DispositivoNotificacion) {
    return this.http.config({ background: true }).post<void>(`${this.urlEndpoint}/registerDevice`, { datos });
  }

  unregisterDevice(datos: DispositivoNotificacion) {
    return this.http.config().post<void>(`${this.urlEndpoint}/unregisterDevice`, { datos });
  }
}
