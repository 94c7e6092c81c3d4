import { computed, inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

/** The address of the video room itself. */
export const esSala = (ruta: string) => /^\/videoconsulta(;|\?|$)/.test(ruta);
/** Whoever comes from an appointment came by their own pages; everybody else was called. */
const desdeCita = (ruta: string) => /;origen=1\b/.test(ruta);

export type EnPantalla =
  /** The session with its own pages. The room of an appointment is one of them until the patient joins. */
  | 'sesion'
  /** Nobody yet: a professional calls, or the link of a notice was opened, and the room is on its way. */
  | 'llamando'
  /** A consultation to which the patient was called. */
  | 'llamada'
  /** One that the patient has joined from an appointment. The whole header stays above it. */
  | 'cita';

/**
 * Who has the screen. A consultation keeps it until its room is left. What the session does meanwhile, down to its end, it does behind
 * the room: it opens no page and shows nothing of the patient, and its next page comes afterwards.
 */
@Injectable({ providedIn: 'root' })
export class SalaEnPantalla {
  private readonly ruta = signal(inject(Router).url);
  /** Rooms on their way to the screen. */
  private readonly enCamino = signal(0);
  /** The patient has joined from the room that is open. The room says so. */
  readonly unida = signal(false);
  /** Whom the consultation is for, who need not be the person on screen. The room says that too. */
  readonly paciente = signal<{ nombre?: string | null; apellidos?: string | null } | null>(null);

  readonly quien = computed((): EnPantalla => {
    if (esSala(this.ruta()) && !desdeCita(this.ruta())) return 'llamada';
    if (this.unida()) return 'cita';
    return this.enCamino() ? 'llamando' : 'sesion';
  });

  constructor() {
    inject(Router).events.subscribe((event) => event instanceof NavigationEnd && this.ruta.set(event.urlAfterRedirects));
  }

  /** Opens a call's room: nobody else takes the screen from this moment on. */
  abrir<T>(navegar: () => Promise<T>): Promise<T> {
    this.enCamino.update((n) => n + 1);
    return navegar().finally(() => this.enCamino.update((n) => n - 1));
  }
}
