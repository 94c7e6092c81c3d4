import { computed, signal, type WritableSignal } from '@angular/core';
import type { Carga } from '@shared/peticiones/carga';
import { Listado as ListadoPaginado, type TextosListado } from '@shared/listas/listado';

interface Textos extends TextosListado {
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

interface FiltroElegible<T> extends Filtro<T> {
  elegida: WritableSignal<string>;
  ofrecidas: () => readonly string[];
}

const PER_PAGE = 8;

/** A list of reports, and what the patient has chosen of it. */
export class Listado<T> extends ListadoPaginado<T> {
  declare readonly textos: Textos;
  readonly filtros: readonly FiltroElegible<T>[];

  constructor(carga: Carga<T[]>, textos: Textos, filtros: readonly Filtro<T>[]) {
    const elegibles = filtros.map((filtro) => ({
      ...filtro,
      elegida: signal(''),
      ofrecidas: computed(
        () => filtro.opciones ?? ([...new Set((carga.datos() ?? []).flatMap(filtro.valores))].filter((valor) => !!valor) as string[]),
      ),
    }));
    super(carga, textos, PER_PAGE, (filas = []) =>
      filas.filter((fila) => elegibles.every(({ elegida, valores }) => !elegida() || valores(fila).includes(elegida()))),
    );
    this.filtros = elegibles;
  }

  elegir(filtro: FiltroElegible<T>, opcion: string): void {
    filtro.elegida.set(opcion);
    this.pagina.set(1);
  }

  verTodo(): void {
    this.filtros.forEach(({ elegida }) => elegida.set(''));
  }
}
