import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import type { RequestOptions } from '../../http/request-options';
import { query } from '../../http/query';
import { notificacionesObj, type Notificacion, type TipoNotificacionBuzon } from './notificaciones.records';

/** The patient's inbox. */
@Injectable({ providedIn: 'root' })
export class NotificacionesService {
  private readonly http = inject(AppHttpClient);
  private readonly urlEndpoint = 'BuzonAvisosService.svc';

  /** These notices are only an addition to a page, so a failure opens no dialog. */
  getNotificacionesPacienteHoy(): Observable<Notificacion[]> {
    return this.getLista('getNotificacionesPacienteHoy', 'todo');
  }

  /** One page of a kind, in the server's own order. */
  getNotificacionesPaciente(tipo: TipoNotificacionBuzon, start: number, number: number): Observable<Notificacion[]> {
    return this.getLista(`getNotificacionesPaciente${query({ tipo, start, number, orderBy: null, orderCriteria: null })}`);
  }

  private getLista(operation: string, manual: RequestOptions['manual'] = false) {
    return this.http
      .config({ jsonSchema: notificacionesObj, manual })
      .get(`${this.urlEndpoint}/${operation}`)
      .pipe(map(({ notificaciones }) => notificaciones));
  }

  /** The header asks again and again, so a refusal opens no dialog. */
  getNumeroNotificacionesPaciente(tipo: TipoNotificacionBuzon, noleidas: 0 | 1 = 0) {
    return this.http.config({ manual: true }).get<number>(`${this.urlEndpoint}/getNumeroNotificacionesPaciente${query({ noleidas, tipo })}`);
  }

  /** An empty list means all notifications of the patient. */
  modificarNotificacionLeidasPaciente(ids: readonly Notificacion['id'][], leido: boolean) {
    return this.http.config().post<void>(`${this.urlEndpoint}/modificarNotificacionesLeidasPaciente`, { idsNotif: { ids, leido } });
  }
}
