/*
 * Gives the service a fake API with two queued replies, so that the second read can show ids [9]
 * only if it calls the API again. The first reply holds eight ids, of which the last five remain.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { NotificacionesHoyModelService } from './notificaciones-hoy-model.service';
import type { Notificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesService } from '../api/notificaciones/notificaciones.service';

it("returns the last five of today's notifications in their order, and reads them again each time", () => {
  const hoy = (...ids: number[]) => of(ids.map((id) => ({ id }) as Notificacion));
  const getNotificacionesPacienteHoy = vi
    .fn()
    .mockReturnValueOnce(hoy(1, 2, 3, 4, 5, 6, 7, 8))
    .mockReturnValueOnce(hoy(9));
  TestBed.configureTestingModule({ providers: [{ provide: NotificacionesService, useValue: { getNotificacionesPacienteHoy } }] });
  const leidas: unknown[][] = [];
  const leer = () => TestBed.inject(NotificacionesHoyModelService).getNotificacionesHoy();
  // Both reads are requested before either is subscribed. `of` emits during `subscribe`, so
  // `leidas` is complete before the check.
  for (const lista$ of [leer(), leer()]) lista$.subscribe((lista) => leidas.push(lista.map(({ id }) => id)));
  expect(leidas).toEqual([[4, 5, 6, 7, 8], [9]]);
});
