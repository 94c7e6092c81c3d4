import { computed, signal, type Signal } from '@angular/core';
import type { Carga } from '../peticiones/carga';

export interface TextosListado {
  /** Above the rows. */
  disponibles: string;
  vacio: string;
  fallo: string;
}

/** A list that a page reads, and the part of it on screen. `<listado-paginado>` shows it. */
export class Listado<T, C = T[]> {
  readonly pagina = signal(1);
  readonly filas: Signal<readonly T[]> = computed(() => this.ordenar(this.carga.datos()));
  /** The chosen page, or the last one: a list that is read again may have become shorter. */
  readonly actual = computed(() => Math.max(1, Math.min(this.pagina(), Math.ceil(this.filas().length / this.perPage))));
  readonly visibles = computed(() => this.filas().slice((this.actual() - 1) * this.perPage, this.actual() * this.perPage));
  /** A list that still grows is shown as it is. */
  readonly cargando = computed(() => this.carga.estado() === 'cargando' && !this.carga.datos());
  readonly fallida = computed(() => this.carga.estado() === 'fallida');

  /** @param ordenar makes the rows of what was read, which it leaves as it is: it may be remembered for the next visit */
  constructor(
    private readonly carga: Carga<C>,
    readonly textos: TextosListado,
    readonly perPage: number,
    private readonly ordenar: (datos: C | undefined) => readonly T[],
  ) {}
}

/** `[...volantes].sort(ultimoPrimero(({ fecha }) => fecha))`; what has no date comes last. */
export const ultimoPrimero =
  <T>(fecha: (registro: T) => number | null | undefined) =>
  (a: T, b: T) =>
    (fecha(b) ?? 0) - (fecha(a) ?? 0);
