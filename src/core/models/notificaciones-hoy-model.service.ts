import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Notificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesService } from '../api/notificaciones/notificaciones.service';
import { HttpCacheService } from '../http/http-cache.service';

const MAXIMO = 5;

/** Today's latest notifications. They are never remembered, because yesterday's would appear as today's. */
@Injectable({ providedIn: 'root' })
export class NotificacionesHoyModelService {
  private readonly notificacionesService = inject(NotificacionesService);
  private readonly memory = inject(HttpCacheService);

  getNotificacionesHoy = (): Observable<Notificacion[]> =>
    this.notificacionesService.getNotificacionesPacienteHoy().pipe(map((notificaciones) => notificaciones.slice(-MAXIMO)));

  /** Called when there may be new notifications: the page on the screen reads them again. */
  deleteNotificaciones = () => this.memory.expire();
}
