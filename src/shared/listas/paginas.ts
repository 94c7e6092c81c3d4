import { computed, linkedSignal, type Signal } from '@angular/core';
import { of, switchMap, type Observable } from 'rxjs';
import { alPedirDeNuevo, carga, type Carga } from '../peticiones/carga';

/** What `<paginador>` turns: a `Listado`, or `PaginasPedidas`. */
export interface Paginas {
  readonly total: Signal<number>;
  readonly porPagina: number;
  /** Also "cargando" while there are rows, and more are still to come. */
  readonly estado: Signal<ReturnType<Carga<unknown>['estado']>>;
  /** The one on show, counted from 1. */
  readonly pagina: Signal<number>;
  /** Its rows are not there yet. */
  readonly cargando: Signal<boolean>;
  ir(pagina: number): void;
}

/** That page, or the last one that there is. */
export const enRango = (pagina: number, total: number, porPagina: number) => Math.max(1, Math.min(pagina, Math.ceil(total / porPagina)));

/** A number of the pager. Some stand for the pages that are left out around them, and are shown as "…". */
export interface Enlace {
  numero: number;
  salto: boolean;
}

/**
 * In so many places, from 5 on: the first page, the last one and those around the one on show, as in "1 … 17 18 19 … 38". Each gap is
 * a jump into its middle, so any page is a few presses away.
 */
export function enlaces(pagina: number, paginas: number, sitios: number): Enlace[] {
  const cuantos = Math.min(sitios, paginas);
  const primero = Math.max(1, Math.min(pagina - Math.floor(sitios / 2), paginas - cuantos + 1));
  const ultimo = primero + cuantos - 1;
  // An end that is out of sight takes two places: its own, and that of the gap.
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
  /** Of all pages. */
  total: number;
}

/** A list that the server hands out a page at a time; the first is asked for at once. A page that does not come leaves the one on show. */
export class PaginasPedidas<T> implements Paginas {
  private pedida = 1;
  private readonly carga: Carga<Pagina<T>> = carga(
    () => this.leer(this.pedida),
    () => {
      this.pedida = this.pagina();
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
    alPedirDeNuevo(() => (this.cargando() && this.pedida === 1) || this.ir(1));
  }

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
