import { computed, inject, signal, type Signal, type WritableSignal } from '@angular/core';
import { alPedirDeNuevo, type Carga } from '../peticiones/carga';
import { StringUtils } from '../textos/string-utils';
import { mismoTexto, PaginacionPipe } from './listas.pipes';
import { enRango, type Paginas } from './paginas';

export interface TextosListado {
  /** Above the rows, also while they are on their way. */
  titulo?: string;
  vacio: string;
  fallo: string;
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
  ofrecidas: Signal<readonly string[]>;
}

interface Opciones<T> {
  /** A function, where they change with what is on screen. */
  textos: TextosListado | (() => TextosListado);
  /** Without it all rows stand on one page. */
  porPagina?: number;
  /** Without it they stay as they came. */
  orden?: NoInfer<(a: T, b: T) => number>;
  filtros?: readonly Filtro<T>[];
}

/** Each text once, however it is written. Of several spellings the one with accents stays. */
function distintos(valores: readonly (string | null | undefined)[]): string[] {
  const textos = new Map<string, string>();
  for (const valor of valores) {
    const clave = StringUtils.removeTildes(valor ?? '');
    if (valor && valor > (textos.get(clave) ?? '')) textos.set(clave, valor);
  }
  return [...textos.values()];
}

/** A list that was read whole, and the part of it on screen. `listado()` makes one, `<listado-paginado>` shows it. */
export class Listado<T> implements Paginas {
  private readonly paginacion = inject(PaginacionPipe);
  private readonly elegida = signal(1);
  readonly textos: () => TextosListado;
  readonly porPagina: number;
  readonly filtros: readonly FiltroElegible<T>[];

  /** Of all pages: those that pass the filters, in their order. */
  readonly filas: Signal<readonly T[]>;
  readonly total = computed(() => this.filas().length);
  /** A list that is read again may have become shorter. */
  readonly pagina = computed(() => enRango(this.elegida(), this.total(), this.porPagina));
  readonly visibles = computed(() => this.paginacion.transform(this.filas(), (this.pagina() - 1) * this.porPagina, this.porPagina));
  /** A list that still grows is shown as it is. */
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
      elegida: signal(''),
      ofrecidas: computed(() => filtro.opciones ?? distintos(leidas().flatMap(filtro.valores))),
    }));
    this.filas = computed(() => {
      // A copy: what was read may be remembered for the next visit.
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
 * Where what was read is not the rows themselves, `filas` makes them.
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

/** An order by the field of this name; what has no date comes last. */
export const ultimoPrimero =
  <K extends string>(fecha: K) =>
  (a: { [campo in K]?: number | null }, b: typeof a) =>
    (b[fecha] ?? 0) - (a[fecha] ?? 0);
