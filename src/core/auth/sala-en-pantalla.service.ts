import { computed, inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { OrigenVideoconsulta } from '../config/app-constants';

/** The address of the video room itself. */
export const esSala = (ruta: string) => /^\/videoconsulta(;|\?|$)/.test(ruta);
/** Whoever comes from an appointment came by their own pages; everybody else was called. */
export const esLlamada = (ruta: string) => esSala(ruta) && !new RegExp(`;origen=${OrigenVideoconsulta.sala}\\b`).test(ruta);

export type EnPantalla =
  /** The session with its own pages. The room of an appointment is one of them until the patient sees themselves there. */
  | 'sesion'
  /** Nobody yet: a professional calls, or the link of a notice was opened, and the room is on its way. */
  | 'llamando'
  /** A consultation to which the patient was called. */
  | 'llamada'
  /** One that the patient has come to from an appointment. The whole header stays above it. */
  | 'cita';

interface Paciente {
  kelnu?: string | null;
  nombre?: string | null;
  apellidos?: string | null;
}

/**
 * Who has the screen. A consultation keeps it until its room is left. What the session does meanwhile, down to its end, it does behind
 * the room: it opens no page and shows nothing of the patient, and its next page comes afterwards.
 */
@Injectable({ providedIn: 'root' })
export class SalaEnPantalla {
  private readonly router = inject(Router);
  private readonly ruta = signal(this.router.url);
  /** Rooms on their way to the screen. */
  private readonly enCamino = signal(0);
  /** The patient stands before the camera of the room that is open, or has joined. The room says so. */
  readonly ocupada = signal(false);
  /** In the room that is open whoever is signed in waits for a professional, or their consultation is over. The room says that too. */
  readonly aSolas = signal(false);
  /** Whom the consultation is for, who need not be the person on screen. The room says that too. */
  readonly paciente = signal<Paciente | null>(null);
  readonly nombrePaciente = computed(() => [this.paciente()?.nombre, this.paciente()?.apellidos].filter(Boolean).join(' '));

  readonly quien = computed((): EnPantalla => {
    if (esLlamada(this.ruta())) return 'llamada';
    if (this.ocupada()) return 'cita';
    return this.enCamino() ? 'llamando' : 'sesion';
  });

  /** Whether the app may tell the patient something: no professional would be covered by it, or kept waiting. */
  readonly libre = computed(() => this.quien() === 'sesion' || this.aSolas());

  constructor() {
    this.router.events.subscribe((event) => event instanceof NavigationEnd && this.ruta.set(event.urlAfterRedirects));
  }

  /** Opens a call's room: nobody else takes the screen from this moment on. */
  abrir<T>(navegar: () => Promise<T>): Promise<T> {
    this.enCamino.update((n) => n + 1);
    return navegar().finally(() => this.enCamino.update((n) => n - 1));
  }

  /** Once the room that is open, or on its way, has been left. */
  despues(hacer: () => void): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !esSala(event.urlAfterRedirects)),
        take(1),
      )
      .subscribe(hacer);
  }
}
