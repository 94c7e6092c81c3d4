import { computed, inject, type Signal, type WritableSignal } from '@angular/core';
import { kept } from '@core/routing/return-to-page';
import { alPedirDeNuevo, type Carga } from '../peticiones/carga';
import { StringUtils } from '../textos/string-utils';
import { mismoTexto, PaginacionPipe } from './listas.pipes';
import { enRango, type Paginas } from './paginas';

export interface TextosListado {
  /** Shown above the rows, also while they load. */
  titulo?: string;
  vacio: string;
  fallo: string;
}

/** A question that filters a list. */
export interface Filtro<T> {
  etiqueta: string;
  /** The option that keeps every row. */
  todos: string;
  /** The values by which the filter finds a row. */
  valores: (fila: T) => readonly (string | null | undefined)[];
  /** The options to offer, when they do not come from the rows. */
  opciones?: readonly string[];
}

interface FiltroElegible<T> extends Filtro<T> {
  elegida: WritableSignal<string>;
  ofrecidas: Signal<readonly string[]>;
}

interface Opciones<T> {
  /** A function, when the texts change with what is on screen. */
  textos: TextosListado | (() => TextosListado);
  /** Without it, all rows are on one page. */
  porPagina?: number;
  /** Without it, the rows keep the order of the reply. */
  orden?: NoInfer<(a: T, b: T) => number>;
  filtros?: readonly Filtro<T>[];
}

/** Removes duplicates, ignoring case and accents. Of several spellings, the one with accents stays. */
function distintos(valores: readonly (string | null | undefined)[]): string[] {
  const textos = new Map<string, string>();
  for (const valor of valores) {
    const clave = StringUtils.removeTildes(valor ?? '');
    if (valor && valor > (textos.get(clave) ?? '')) textos.set(clave, valor);
  }
  return [...textos.values()];
}

/** A list that is read whole, and the part of it on screen. `listado()` makes one, `<listado-paginado>` shows it. */
export class Listado<T> implements Paginas {
  private readonly paginacion = inject(PaginacionPipe);
  private readonly elegida = kept(1);
  readonly textos: () => TextosListado;
  readonly porPagina: number;
  readonly filtros: readonly FiltroElegible<T>[];

  /** The rows of all pages that pass the filters, in their order. */
  readonly filas: Signal<readonly T[]>;
  readonly total = computed(() => this.filas().length);
  /** A list that is read again may have fewer pages. */
  readonly pagina = computed(() => enRango(this.elegida(), this.total(), this.porPagina));
  readonly visibles = computed(() => this.paginacion.transform(this.filas(), (this.pagina() - 1) * this.porPagina, this.porPagina));
  /** False as soon as some rows are there: a list that still grows shows them. */
  readonly cargando = computed(() => this.estado() === 'cargando' && !this.total());

  constructor(
    readonly estado: Signal<ReturnType<Carga<unknown>['estado']>>,
    leidas: Signal<readonly T[]>,
    { textos, porPagina = Number.MAX_SAFE_INTEGER, orden, filtros = [] }: Opciones<T>,
  ) {
    this.textos = typeof textos === 'function' ? textos : () => textos;
    this.porPagina = porPagina;
    this.filtros = filtros.map((filtro) => ({
      ...filtro,
      elegida: kept(''),
      ofrecidas: computed(() => filtro.opciones ?? distintos(leidas().flatMap(filtro.valores))),
    }));
    this.filas = computed(() => {
      // `filter` makes a copy to sort: the rows that were read may be remembered for the next visit.
      const filas = leidas().filter((fila) =>
        this.filtros.every(({ elegida, valores }) => !elegida() || valores(fila).some((valor) => mismoTexto(valor, elegida()))),
      );
      return orden ? filas.sort(orden) : filas;
    });
    alPedirDeNuevo(() => {
      this.verTodo();
      this.ir(1);
    });
  }

  ir(pagina: number): void {
    this.elegida.set(pagina);
  }

  elegir(filtro: FiltroElegible<T>, opcion: string): void {
    filtro.elegida.set(opcion);
    this.ir(1);
  }

  verTodo(): void {
    this.filtros.forEach(({ elegida }) => elegida.set(''));
  }
}

/**
 *     protected readonly volantes = listado(carga(() => this.volantesService.getPeticionesVolantes()), {
 *       textos, porPagina: 5, orden: ultimoPrimero('fecha'),
 *     });
 *
 * When the reply itself is not the list of rows, `filas` takes the rows from it.
 */
export function listado<T, D>(carga: Carga<D>, opciones: { filas: (datos: D) => readonly T[] | null | undefined } & Opciones<T>): Listado<T>;
export function listado<T>(carga: Carga<T[]> | Carga<readonly T[]>, opciones: Opciones<T>): Listado<T>;
export function listado<T>(
  carga: Carga<any>,
  { filas = (datos) => datos, ...opciones }: { filas?: (datos: any) => readonly T[] | null | undefined } & Opciones<T>,
): Listado<T> {
  const leidas = computed(() => (carga.datos() && filas(carga.datos())) ?? []);
  const estado = computed(() => (carga.atrasada() ? 'fallida' : carga.estado()));
  return new Listado<T>(estado, leidas, opciones);
}

/** Orders rows by the date field of this name, latest first. Rows without a date come last. */
export const ultimoPrimero =
  <K extends string>(fecha: K) =>
  (a: { [campo in K]?: number | null }, b: typeof a) =>
    (b[fecha] ?? 0) - (a[fecha] ?? 0);
