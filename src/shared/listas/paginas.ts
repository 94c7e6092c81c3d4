import { computed, linkedSignal, type Signal } from '@angular/core';
import { of, switchMap, type Observable } from 'rxjs';
import { kept } from '@core/routing/return-to-page';
import { alPedirDeNuevo, carga, type Carga } from '../peticiones/carga';

/** What `<paginador>` needs of a list: a `Listado` or `PaginasPedidas`. */
export interface Paginas {
  readonly total: Signal<number>;
  readonly porPagina: number;
  /** "cargando" also while some rows are there and more are still to come. */
  readonly estado: Signal<ReturnType<Carga<unknown>['estado']>>;
  /** The page on screen, counted from 1. */
  readonly pagina: Signal<number>;
  /** True while the rows of the page are missing. */
  readonly cargando: Signal<boolean>;
  ir(pagina: number): void;
}

/** The given page, or the last one if the list has fewer pages. */
export const enRango = (pagina: number, total: number, porPagina: number) => Math.max(1, Math.min(pagina, Math.ceil(total / porPagina)));

/** A link of the pager. With `salto`, it stands for the pages left out around it, and shows "…". */
export interface Enlace {
  numero: number;
  salto: boolean;
}

/**
 * The links of the pager, in `sitios` places (at least 5): the first page, the last one, and those around the current page,
 * as in "1 … 17 18 19 … 38". Each "…" jumps into the middle of its gap, so the patient reaches any page with a few presses.
 */
export function enlaces(pagina: number, paginas: number, sitios: number): Enlace[] {
  const cuantos = Math.min(sitios, paginas);
  const primero = Math.max(1, Math.min(pagina - Math.floor(sitios / 2), paginas - cuantos + 1));
  const ultimo = primero + cuantos - 1;
  // When the first or the last page is far away, it takes two places: one for its number and one for the gap.
  const [desde, hasta] = [primero > 1 ? primero + 2 : 1, ultimo < paginas ? ultimo - 2 : paginas];
  const una = (numero: number) => ({ numero, salto: false });
  const salto = (antes: number, despues: number) => ({ numero: Math.round((antes + despues) / 2), salto: true });
  return [
    ...(primero > 1 ? [una(1), salto(1, desde)] : []),
    ...Array.from({ length: hasta - desde + 1 }, (_, i) => una(desde + i)),
    ...(ultimo < paginas ? [salto(hasta, paginas), una(paginas)] : []),
  ];
}

interface Pagina<T> {
  numero: number;
  filas: readonly T[];
  /** The number of rows on all pages. */
  total: number;
}

/**
 * A list that the server gives one page at a time. It is requested at once. If a page fails to load, the old one stays on
 * screen.
 */
export class PaginasPedidas<T> implements Paginas {
  private readonly pedida = kept(1);
  private readonly carga: Carga<Pagina<T>> = carga(
    () => this.leer(this.pedida()),
    () => {
      this.pedida.set(this.pagina());
      this.alFallar();
    },
  );
  private readonly mostrada = linkedSignal<Pagina<T> | undefined, Pagina<T>>({
    source: this.carga.datos,
    computation: (nueva, previa) => nueva ?? previa?.value ?? { numero: 1, filas: [], total: 0 },
  });

  readonly estado = computed(() => (this.carga.atrasada() ? 'fallida' : this.carga.estado()));
  readonly cargando = computed(() => this.estado() === 'cargando');
  readonly visibles = computed(() => this.mostrada().filas);
  readonly total = computed(() => this.mostrada().total);
  readonly pagina = computed(() => this.mostrada().numero);

  /** @param pedir `desde` counts rows from 0 */
  constructor(
    readonly porPagina: number,
    private readonly pedir: (desde: number, cuantas: number) => Observable<Omit<Pagina<T>, 'numero'>>,
    private readonly alFallar: () => void,
  ) {
    alPedirDeNuevo(() => (this.cargando() && this.pedida() === 1) || this.ir(1));
  }

  /** Without a number, reads the same page again. */
  ir(pagina = this.pedida()): void {
    this.pedida.set(pagina);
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
