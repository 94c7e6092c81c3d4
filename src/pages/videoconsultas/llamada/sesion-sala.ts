import { computed, DestroyRef, effect, inject, untracked, type Signal } from '@angular/core';
import { EstadoVideoconsulta, type InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { SalaEnPantalla } from '@core/auth/sala-en-pantalla.service';
import { ModalDialogInstanceService } from '@core/dialogs/modal-dialog-instance.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { IdleService } from '@core/session/idle.service';

// The effects of a consultation on the session around it. Each function works as long as the room that calls it.

/**
 * From the moment when the patient sees their own picture, the screen belongs to the consultation. They may wait there longer
 * than a session lasts. The room itself then tells them that the session has ended, and how to sign in again.
 * @param aSolas true while no professional is there: the patient may then read the app's messages. These messages are for the
 * signed-in person. On a shared phone, or when the call is for a child, another patient must not read them.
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
 * While patient and professional talk, nobody touches the screen, but the patient is there. So the session stays. A patient
 * who only waits may have gone away, so the session ends behind the room. It stays if a message waits to be read after the
 * consultation, such as the alarm of a reading, which would be lost with the session.
 */
export function mantenerSesion(hablan: Signal<boolean>): void {
  const idle = inject(IdleService);
  const dialogos = inject(ModalDialogInstanceService);
  effect(() => hablan() && idle.touch());
  const presencia = setInterval(() => (hablan() || dialogos.isWithholding()) && idle.touch(), 30_000);
  inject(DestroyRef).onDestroy(() => clearInterval(presencia));
}

/** True when the session has ended behind the room. The way back then leads to the sign-in, and the patient reads the reason. */
export function sesionCerrada(): Signal<boolean> {
  const authService = inject(AuthenticationService);
  const habia = authService.isLogged();
  return computed(() => habia && !authService.isLogged());
}

/** Shows the name of the consultation's patient in the header. */
export function nombrarEnCabecera(info: Signal<InfoVideoconsulta | null>): void {
  const sala = inject(SalaEnPantalla);
  effect(() => {
    const { estado, datosPaciente } = info() ?? {};
    if (estado === EstadoVideoconsulta.activo && datosPaciente) sala.paciente.set(datosPaciente);
  });
  inject(DestroyRef).onDestroy(() => sala.paciente.set(null));
}

/** Runs when the patient signs out. A session that ends by itself does not end the consultation. */
export function alSalir(hacer: () => void): void {
  const authService = inject(AuthenticationService);
  effect(() => authService.isLoggingOut() && untracked(hacer));
}
