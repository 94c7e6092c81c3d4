import { computed, signal } from '@angular/core';

/** The steps of a wizard that the patient has seen. One that a choice made needless is not among them, and so is skipped on the way back too. */
export class Pasos {
  private readonly pasosUsuario = signal<readonly number[]>([]);

  readonly actual = computed(() => this.pasosUsuario().at(-1) ?? this.ninguno);
  readonly hayAnterior = computed(() => this.pasosUsuario().length > 1);

  /** @param ninguno the wizard's number for no step at all */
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
