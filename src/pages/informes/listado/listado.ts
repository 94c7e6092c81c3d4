import { computed, signal, type WritableSignal } from '@angular/core';
import type { Carga } from '../../../shared/carga';

interface Textos {
  /** Above the rows. */
  disponibles: string;
  vacio: string;
  fallo: string;
  /** Beside the filters. */
  nota?: string;
  /** On the button that opens what there is to know about the list. */
  informacion?: string;
}

/** One question that narrows a list. */
export interface Filtro<T> {
  etiqueta: string;
  /** The choice that leaves everything. */
  todos: string;
  /** What a row is found under. */
  valores: (fila: T) => readonly (string | null | undefined)[];
  /** Where they do not come from the rows. */
  opciones?: readonly string[];
}

const PER_PAGE = 8;

/** A list of the page: what was read, what the patient has chosen of it, and the part of that on screen. */
export class Listado<T> {
  readonly perPage = PER_PAGE;
  readonly pagina = signal(1);
  private readonly todas = computed(() => this.carga.datos() ?? []);
  readonly filas = computed(() =>
    this.todas().filter((fila) => this.filtros.every(({ elegida, valores }) => !elegida() || valores(fila).includes(elegida()))),
  );
  readonly visibles = computed(() => this.filas().slice((this.pagina() - 1) * PER_PAGE, this.pagina() * PER_PAGE));
  /** A list that still grows is shown as it is. */
  readonly cargando = computed(() => this.carga.estado() === 'cargando' && !this.carga.datos());
  readonly fallida = computed(() => this.carga.estado() === 'fallida');
  readonly filtros: readonly (Filtro<T> & { elegida: WritableSignal<string>; ofrecidas: () => readonly string[] })[];

  constructor(
    private readonly carga: Carga<T[]>,
    readonly textos: Textos,
    filtros: readonly Filtro<T>[],
  ) {
    this.filtros = filtros.map((filtro) => ({
      ...filtro,
      elegida: signal(''),
      ofrecidas: computed(() => filtro.opciones ?? ([...new Set(this.todas().flatMap(filtro.valores))].filter((valor) => !!valor) as string[])),
    }));
  }

  elegir(filtro: { elegida: WritableSignal<string> }, opcion: string): void {
    filtro.elegida.set(opcion);
    this.pagina.set(1);
  }

  verTodo(): void {
    this.filtros.forEach(({ elegida }) => elegida.set(''));
  }
}
