import { computed, signal } from '@angular/core';

/** The steps of a wizard that the patient has seen. A step that was skipped is not in this list, so it is also skipped on the way back. */
export class Pasos {
  private readonly pasosUsuario = signal<readonly number[]>([]);

  readonly actual = computed(() => this.pasosUsuario().at(-1) ?? this.ninguno);
  readonly hayAnterior = computed(() => this.pasosUsuario().length > 1);

  /** @param ninguno the wizard's number for "no step" */
  constructor(private readonly ninguno: number) {}

  irAPaso(paso: number): void {
    if (paso !== this.actual()) this.pasosUsuario.update((pasos) => [...pasos, paso]);
  }

  volver(): void {
    this.pasosUsuario.update((pasos) => pasos.slice(0, -1));
  }

  vaciar(): void {
    this.pasosUsuario.set([]);
  }
}
