import { computed, inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { OrigenVideoconsulta } from '../config/app-constants';

/** The address of the video room itself. */
export const esSala = (ruta: string) => /^\/videoconsulta(;|\?|$)/.test(ruta);
/** True when the patient was called to the room. A patient who comes from an appointment has used the app's own pages. */
export const esLlamada = (ruta: string) => esSala(ruta) && !new RegExp(`;origen=${OrigenVideoconsulta.sala}\\b`).test(ruta);

export type EnPantalla =
  /** The session and its own pages. The room of an appointment belongs to them until the patient sees their own picture there. */
  | 'sesion'
  /** Nobody yet: a professional is calling, or the patient has opened the link of a notice, and the room is loading. */
  | 'llamando'
  /** A consultation to which the patient was called. */
  | 'llamada'
  /** A consultation that the patient has opened from an appointment. The whole header stays above it. */
  | 'cita';

interface Paciente {
  kelnu?: string | null;
  nombre?: string | null;
  apellidos?: string | null;
}

/**
 * Tells what has the screen: the session or a consultation. A consultation keeps the screen until the patient leaves its
 * room. Meanwhile the session works behind the room, also when it ends. It opens no page and shows nothing of the patient,
 * and its next page opens afterwards.
 */
@Injectable({ providedIn: 'root' })
export class SalaEnPantalla {
  private readonly router = inject(Router);
  private readonly ruta = signal(this.router.url);
  /** The number of rooms that are loading. */
  private readonly enCamino = signal(0);
  /** True when the patient sees their own picture in the open room, or has joined. The room sets it. */
  readonly ocupada = signal(false);
  /** True while the signed-in patient waits alone in the open room, or when their consultation has ended. The room sets it. */
  readonly aSolas = signal(false);
  /** The patient of the consultation, who may be somebody else than the person on screen. The room sets it. */
  readonly paciente = signal<Paciente | null>(null);
  readonly nombrePaciente = computed(() => [this.paciente()?.nombre, this.paciente()?.apellidos].filter(Boolean).join(' '));

  readonly quien = computed((): EnPantalla => {
    if (esLlamada(this.ruta())) return 'llamada';
    if (this.ocupada()) return 'cita';
    return this.enCamino() ? 'llamando' : 'sesion';
  });

  /** True when the app may show the patient a message: it would neither cover a professional nor make one wait. */
  readonly libre = computed(() => this.quien() === 'sesion' || this.aSolas());

  constructor() {
    this.router.events.subscribe((event) => event instanceof NavigationEnd && this.ruta.set(event.urlAfterRedirects));
  }

  /** Opens the room of a call. From this moment, no other page takes the screen. */
  abrir<T>(navegar: () => Promise<T>): Promise<T> {
    this.enCamino.update((n) => n + 1);
    return navegar().finally(() => this.enCamino.update((n) => n - 1));
  }

  /** Runs `hacer` when the patient has left the room that is open or loading. */
  despues(hacer: () => void): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !esSala(event.urlAfterRedirects)),
        take(1),
      )
      .subscribe(hacer);
  }
}
