import { computed, linkedSignal, type Signal } from '@angular/core';
import { of, switchMap, type Observable } from 'rxjs';
import { carga, type Carga } from '../peticiones/carga';

/** What `<paginador>` turns: a `Listado`, or `PaginasPedidas`. */
export interface Paginas {
  readonly total: Signal<number>;
  readonly porPagina: number;
  /** The one on show, counted from 1. */
  readonly pagina: Signal<number>;
  /** Its rows are not there yet. */
  readonly cargando: Signal<boolean>;
  ir(pagina: number): void;
}

/** That page, or the last one that there is. */
export const enRango = (pagina: number, total: number, porPagina: number) => Math.max(1, Math.min(pagina, Math.ceil(total / porPagina)));

interface Pagina<T> {
  numero: number;
  filas: readonly T[];
  /** Of all pages. */
  total: number;
}

/** A list that the server hands out a page at a time; the first is asked for at once. A page that does not come leaves the one on show. */
export class PaginasPedidas<T> implements Paginas {
  private pedida = 1;
  private readonly carga: Carga<Pagina<T>> = carga(
    () => this.leer(this.pedida),
    () => this.alFallar(),
  );
  private readonly mostrada = linkedSignal<Pagina<T> | undefined, Pagina<T>>({
    source: this.carga.datos,
    computation: (nueva, previa) => nueva ?? previa?.value ?? { numero: 1, filas: [], total: 0 },
  });

  readonly estado = this.carga.estado;
  readonly cargando = computed(() => this.estado() === 'cargando');
  readonly visibles = computed(() => this.mostrada().filas);
  readonly total = computed(() => this.mostrada().total);
  readonly pagina = computed(() => this.mostrada().numero);

  /** @param pedir `desde` counts rows from 0 */
  constructor(
    readonly porPagina: number,
    private readonly pedir: (desde: number, cuantas: number) => Observable<Omit<Pagina<T>, 'numero'>>,
    private readonly alFallar: () => void,
  ) {}

  /** Without a number, asks again for the same. */
  ir(pagina = this.pedida): void {
    this.pedida = pagina;
    this.carga.cargar();
  }

  private leer(numero: number): Observable<Pagina<T>> {
    return this.pedir((numero - 1) * this.porPagina, this.porPagina).pipe(
      switchMap(({ filas, total }) => {
        const posible = enRango(numero, total, this.porPagina);
        return posible < numero ? this.leer(posible) : of({ numero, filas, total });
      }),
    );
  }
}
