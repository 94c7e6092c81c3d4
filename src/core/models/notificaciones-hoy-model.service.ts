import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Notificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesService } from '../api/notificaciones/notificaciones.service';
import { HttpCacheService } from '../http/http-cache.service';

const MAXIMO = 5;

/** The last of today's notifications. They are never remembered: yesterday's would stand under today. */
@Injectable({ providedIn: 'root' })
export class NotificacionesHoyModelService {
  private readonly notificacionesService = inject(NotificacionesService);
  private readonly memoria = inject(HttpCacheService);

  getNotificacionesHoy = (): Observable<Notificacion[]> =>
    this.notificacionesService.getNotificacionesPacienteHoy().pipe(map((notificaciones) => notificaciones.slice(-MAXIMO)));

  /** There may be others: what is on screen reads them anew. */
  deleteNotificaciones = () => this.memoria.expire();
}
