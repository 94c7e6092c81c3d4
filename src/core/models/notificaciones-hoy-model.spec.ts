import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { NotificacionesHoyModelService } from './notificaciones-hoy-model.service';
import type { Notificacion } from '../api/notificaciones/notificaciones.records';
import { NotificacionesService } from '../api/notificaciones/notificaciones.service';

it("of today's notifications the last five are kept, in their order, until they are forgotten", () => {
  const getNotificacionesPacienteHoy = vi.fn(() => of([1, 2, 3, 4, 5, 6, 7, 8].map((id) => ({ id }) as Notificacion)));
  TestBed.configureTestingModule({ providers: [{ provide: NotificacionesService, useValue: { getNotificacionesPacienteHoy } }] });
  const hoy = TestBed.inject(NotificacionesHoyModelService);
  const leidas: unknown[][] = [];
  const leer = () => hoy.getNotificacionesHoy().subscribe((lista) => leidas.push(lista.map(({ id }) => id)));
  leer();
  leer();
  expect(getNotificacionesPacienteHoy).toHaveBeenCalledTimes(1);
  hoy.deleteNotificaciones();
  leer();
  expect(getNotificacionesPacienteHoy).toHaveBeenCalledTimes(2);
  expect(leidas).toEqual(Array(3).fill([4, 5, 6, 7, 8]));
});
