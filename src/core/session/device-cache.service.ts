import { inject, Injectable } from '@angular/core';
import { CitasModelService } from '../api/citas/citas-model.service';
import { NotificacionesHoyModelService } from '../api/notificaciones/notificaciones-hoy-model.service';
import { HttpCacheService } from '../http/http-cache.service';
import { GlobalService } from './global.service';

/** Forgets everything that the app holds in memory about a person. What is stored on the device stays. */
@Injectable({ providedIn: 'root' })
export class DeviceCacheService {
  private readonly httpCacheService = inject(HttpCacheService);
  private readonly globalService = inject(GlobalService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);

  deleteCachesAndCookies(): void {
    this.httpCacheService.cleanCache();
    this.citasModelService.deleteCitas();
    this.citasModelService.resetNCitas();
    this.notificacionesHoyModelService.deleteNotificaciones();
    this.globalService.deleteGlobalData();
  }
}
