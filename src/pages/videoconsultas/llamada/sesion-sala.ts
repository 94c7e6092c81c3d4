import { effect, inject, untracked, type Signal } from '@angular/core';
import type { InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { SalaEnPantalla } from '@core/auth/sala-en-pantalla.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { IdleService } from '@core/session/idle.service';

// What a consultation means for the session around it. Each lasts as long as the room that calls it.

/** Nobody touches the screen while they talk, and they are there all the same; nor does the session lead them away. */
export function mantenerSesion(enCurso: Signal<boolean>): void {
  const [idle, sala] = [inject(IdleService), inject(SalaEnPantalla)];
  effect((onCleanup) => {
    if (!enCurso()) return;
    sala.enCurso.set(true);
    const presencia = setInterval(idle.touch, 30_000);
    onCleanup(() => {
      sala.enCurso.set(false);
      clearInterval(presencia);
    });
  });
}

/** Whoever came for a consultation is left in peace until it is over, or has failed. Then the session ends as any that is left alone. */
export function vigilarDespues(acabada: Signal<boolean>): void {
  const [authService, idle] = [inject(AuthenticationService), inject(IdleService)];
  // A watch that runs already may be overdue, and is not to begin anew.
  effect(() => acabada() && untracked(() => authService.isLogged() && !idle.isRunning() && authService.vigilar()));
}

/** The frame names whom the consultation is for, and afterwards the person on screen again. */
export function nombrarEnCabecera(paciente: Signal<InfoVideoconsulta['datosPaciente']>): void {
  const globalService = inject(GlobalService);
  effect((onCleanup) => {
    const datos = paciente();
    if (!datos) return;
    const { kelnu, nombre, apellido1, apellido2 } = untracked(globalService.globalData);
    untracked(() => globalService.cambiar({ nombre: datos.nombre ?? '', apellido1: datos.apellidos ?? '', apellido2: '' }));
    onCleanup(() => {
      if (globalService.globalData().kelnu === kelnu) globalService.cambiar({ nombre, apellido1, apellido2 });
    });
  });
}

/** The patient has signed out. A session that ends by itself leaves the consultation alone. */
export function alSalir(hacer: () => void): void {
  const authService = inject(AuthenticationService);
  effect(() => authService.isLoggingOut() && untracked(hacer));
}
