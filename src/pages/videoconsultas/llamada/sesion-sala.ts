import { DestroyRef, effect, inject, untracked, type Signal } from '@angular/core';
import type { InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { IdleService } from '@core/session/idle.service';

// What a consultation means for the session around it. Each lasts as long as the room that calls it.

/** Nobody touches the screen while they talk, and they are there all the same. */
export function mantenerSesion(enCurso: Signal<boolean>): void {
  const idle = inject(IdleService);
  effect((onCleanup) => {
    if (!enCurso()) return;
    const presencia = setInterval(idle.touch, 30_000);
    onCleanup(() => clearInterval(presencia));
  });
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

/** A call keeps the patient's record from being replaced: not beyond the room, and not beyond the session. */
export function alTerminarSesion(hacer: () => void): void {
  const globalService = inject(GlobalService);
  const authService = inject(AuthenticationService);
  const soltarPaciente = () => globalService.cambiar({ videollamada: false });
  inject(DestroyRef).onDestroy(soltarPaciente);
  let dentro = false;
  effect(() => {
    const antes = dentro;
    dentro = authService.isLogged();
    if (!antes || dentro) return;
    untracked(soltarPaciente);
    untracked(hacer);
  });
}
