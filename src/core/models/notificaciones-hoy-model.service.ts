import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { Remembered } from './remembered';
import type { Notificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesService } from '../api/notificaciones/notificaciones.service';

/** The last of today's notifications, until the header sees new ones. */
@Injectable({ providedIn: 'root' })
export class NotificacionesHoyModelService {
  private readonly notificacionesService = inject(NotificacionesService);
  private readonly num = 5;
  private readonly notificacionesHoy = new Remembered(() =>
    this.notificacionesService.getNotificacionesPacienteHoy().pipe(map((notificaciones) => notificaciones.slice(-this.num))),
  );

  getNotificacionesHoy = (): Observable<Notificacion[]> => this.notificacionesHoy.read();
  deleteNotificaciones = () => this.notificacionesHoy.forget();
}
