import { computed, inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

/** The address of the video room itself. */
export const esSala = (ruta: string) => /^\/videoconsulta(;|\?|$)/.test(ruta);
/** Whoever comes from an appointment came by their own pages; everybody else was called. */
const desdeCita = (ruta: string) => /;origen=1\b/.test(ruta);

/**
 * Whether the video room has the screen. What the session does meanwhile, down to its end, it does behind the room: it opens
 * no page and shows nothing of the patient, and its next page comes when the room is left.
 */
@Injectable({ providedIn: 'root' })
export class SalaEnPantalla {
  private readonly ruta = signal(inject(Router).url);
  /** Rooms on their way to the screen. */
  private readonly enCamino = signal(0);

  readonly abierta = computed(() => esSala(this.ruta()));
  /** A professional's call, or the link of a notice, has brought the patient here. */
  readonly conLlamada = computed(() => this.enCamino() > 0 || (this.abierta() && !desdeCita(this.ruta())));
  /** The two are about to meet, or have met. The room says so. */
  readonly enCurso = signal(false);
  /** The session is to stay behind the room. */
  readonly ocupada = computed(() => this.conLlamada() || this.enCurso());

  constructor() {
    inject(Router).events.subscribe((event) => event instanceof NavigationEnd && this.ruta.set(event.urlAfterRedirects));
  }

  /** Opens a call's room: it has the screen from this moment on. */
  abrir<T>(navegar: () => Promise<T>): Promise<T> {
    this.enCamino.update((n) => n + 1);
    return navegar().finally(() => this.enCamino.update((n) => n - 1));
  }
}
