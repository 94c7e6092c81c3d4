import { DestroyRef, effect, inject, untracked, type Signal } from '@angular/core';
import { EstadoVideoconsulta, type InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { SalaEnPantalla } from '@core/auth/sala-en-pantalla.service';
import { ModalDialogInstanceService } from '@core/dialogs/modal-dialog-instance.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { IdleService } from '@core/session/idle.service';

// What a consultation means for the session around it. Each lasts as long as the room that calls it.

/**
 * From the moment that the patient sees themselves, the screen is the consultation's: they may wait there for longer than a session
 * lasts, and its end, too, is told there, and the way back in.
 * @param aSolas until a professional comes, and once they have gone, the patient may read what the app has to tell. That is for whoever is
 * signed in: on a phone that is shared, or for a child, nobody reads it who was called in their place.
 */
export function tenerPantalla(dentro: Signal<boolean>, aSolas: Signal<boolean>): void {
  const sala = inject(SalaEnPantalla);
  effect(() => dentro() && sala.ocupada.set(true));
  const { globalData } = inject(GlobalService);
  effect(() => {
    const { kelnu } = globalData();
    sala.aSolas.set(aSolas() && (!kelnu || sala.quien() === 'cita' || kelnu === sala.paciente()?.kelnu));
  });
  inject(DestroyRef).onDestroy(() => {
    sala.ocupada.set(false);
    sala.aSolas.set(false);
  });
}

/**
 * Nobody touches the screen while they talk, and they are there all the same. Whoever only waits may have gone: the session ends behind the
 * room, unless something waits to be read after it, such as the alarm of a reading, which would be lost with the session.
 */
export function mantenerSesion(hablan: Signal<boolean>): void {
  const idle = inject(IdleService);
  const dialogos = inject(ModalDialogInstanceService);
  effect(() => hablan() && idle.touch());
  const presencia = setInterval(() => (hablan() || dialogos.retiene()) && idle.touch(), 30_000);
  inject(DestroyRef).onDestroy(() => clearInterval(presencia));
}

/** The header names whom the consultation is for. */
export function nombrarEnCabecera(info: Signal<InfoVideoconsulta | null>): void {
  const sala = inject(SalaEnPantalla);
  effect(() => {
    const { estado, datosPaciente } = info() ?? {};
    if (estado === EstadoVideoconsulta.activo && datosPaciente) sala.paciente.set(datosPaciente);
  });
  inject(DestroyRef).onDestroy(() => sala.paciente.set(null));
}

/** The patient has signed out. A session that ends by itself leaves the consultation alone. */
export function alSalir(hacer: () => void): void {
  const authService = inject(AuthenticationService);
  effect(() => authService.isLoggingOut() && untracked(hacer));
}
