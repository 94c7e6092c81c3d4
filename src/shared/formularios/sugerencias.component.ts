import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  model,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { cabecera } from '../pantalla/desplazar';
import { StringUtils } from '../textos/string-utils';
import { CampoControlDirective, MARCO } from './campo-control.directive';

/** A street, a place or a centre, as the server suggests them. */
export interface Sugerencia {
  id: string | number;
  nombre: string;
  nombreConMunicipio?: string;
  localidad?: { nombreConMunicipio: string };
}

const FILAS = 10;
/** The height of a list of some rows, and its distance from the edge, in pixels. */
const [ALTURA, MARGEN] = [200, 8];
const nombreDe = ({ nombre, nombreConMunicipio }: Sugerencia) => nombreConMunicipio ?? nombre;

/**
 * The record with this name. Many places have two names, "Urzábal / Urtzabal", and people write only one. If two records share
 * that name, the patient has to choose.
 */
export function porNombre<T extends Sugerencia>(texto: string, sugerencias: readonly T[]): T | undefined {
  const escrito = StringUtils.removeTildes(texto.trim());
  const con = (nombres: (sugerencia: T) => string[]) =>
    sugerencias.filter((sugerencia) => nombres(sugerencia).some((nombre) => StringUtils.removeTildes(nombre.trim()) === escrito));
  const enteras = con((sugerencia) => [nombreDe(sugerencia)]);
  const iguales = enteras.length ? enteras : con(({ nombre }) => [nombre, ...nombre.split(' / ')]);
  return iguales.length === 1 ? iguales[0] : undefined;
}

/**
 * Inside `<app-campo>`: a text box that suggests records whose name contains the typed text. The patient may choose one, or
 * continue typing.
 */
@Component({
  selector: 'input-sugerencias',
  templateUrl: './sugerencias.component.html',
  styleUrl: './sugerencias.component.scss',
  imports: [CampoControlDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SugerenciasComponent {
  readonly valor = model.required<string | Sugerencia>();
  readonly sugerencias = input<readonly Sugerencia[] | null>();
  /** True when the value is the chosen record; false when it is only its name. */
  readonly registro = input(false, { transform: booleanAttribute });
  /** For fields that accept only a record: a patient who types its whole name and leaves the field has chosen it. */
  readonly valeEscrito = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** How many letters the patient types before suggestions appear. */
  readonly minimo = input(2);
  /** Suggestions that come before all others. */
  readonly preferida = input<(sugerencia: Sugerencia) => boolean>(() => false);

  protected readonly inputId = inject(MARCO).nombre;
  private readonly buscado = signal('');
  protected readonly texto = computed(() => {
    const valor = this.valor();
    return typeof valor === 'string' ? valor : nombreDe(valor);
  });
  protected readonly visibles = computed(() => {
    // A phone's keyboard adds a blank after a word that it completes.
    const buscado = StringUtils.removeTildes(this.buscado().trim());
    const preferida = this.preferida();
    if (buscado.length < this.minimo()) return [];
    return (this.sugerencias() ?? [])
      .filter((sugerencia) => StringUtils.removeTildes(nombreDe(sugerencia)).includes(buscado))
      .sort((a, b) => Number(preferida(b)) - Number(preferida(a)) || (a.nombre < b.nombre ? -1 : a.nombre > b.nombre ? 1 : 0))
      .slice(0, FILAS);
  });
  /** The marked record, by its id and not by its position: rows that arrive later would move it. */
  private readonly marcada = signal<Sugerencia['id'] | null>(null);
  protected readonly activa = computed(() => this.visibles().findIndex(({ id }) => id === this.marcada()));
  /** The last position of the mouse over the list. */
  private raton = '';

  private readonly caja = viewChild.required<ElementRef<HTMLInputElement>>('caja');
  /** True when the list opens above the field, because there is more room: a phone's keyboard may cover the space below. */
  protected readonly arriba = signal(false);
  protected readonly sitio = signal(0);

  constructor() {
    // The patient may have typed the whole name before the list arrives.
    effect(() => {
      const hayLista = !!this.sugerencias()?.length;
      untracked(() => hayLista && document.activeElement !== this.caja().nativeElement && this.terminar(this.texto()));
    });
    afterRenderEffect(() => this.visibles().length && untracked(() => this.medir()));
  }

  private medir(): void {
    const { top, bottom } = this.caja().nativeElement.getBoundingClientRect();
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight };
    const [sobre, bajo] = [top - offsetTop - cabecera(), offsetTop + height - bottom];
    this.arriba.set(bajo < ALTURA && sobre > bajo);
    this.sitio.set(Math.max(sobre, bajo) - MARGEN);
  }

  protected etiqueta = (sugerencia: Sugerencia) =>
    nombreDe(sugerencia) + (sugerencia.localidad ? ` - ${sugerencia.localidad.nombreConMunicipio}` : '');

  protected escribir(texto: string): void {
    this.buscar(texto);
    this.valor.set(texto);
  }

  protected elegir(sugerencia: Sugerencia): void {
    this.buscar('');
    this.valor.set(this.registro() ? sugerencia : nombreDe(sugerencia));
  }

  /** Runs also when the patient leaves the field without a change: the list may have arrived meanwhile. */
  protected terminar(texto: string): void {
    if (typeof this.valor() !== 'string') return;
    const escrita = this.valeEscrito() && porNombre(texto, this.sugerencias() ?? []);
    if (escrita) this.elegir(escrita);
  }

  protected tecla(event: KeyboardEvent): void {
    const filas = this.visibles();
    const activa = this.activa();
    const paso = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!filas.length) return;
    if (paso) this.marcada.set(filas[activa < 0 && paso < 0 ? filas.length - 1 : (activa + paso + filas.length) % filas.length].id);
    else if (event.key === 'Escape') this.buscar('');
    // Without a marked suggestion, the first Enter keeps the typed text and closes the list. The next Enter sends the form.
    else if (event.key === 'Enter') activa < 0 ? this.buscar('') : this.elegir(filas[activa]);
    else return;
    event.preventDefault();
    document.getElementById(`${this.inputId()}-${this.activa()}`)?.scrollIntoView({ block: 'nearest' });
  }

  /** A mouse that does not move marks nothing, even if the list opens or scrolls under it. */
  protected apuntar({ clientX, clientY }: MouseEvent, { id }: Sugerencia): void {
    const aqui = `${clientX} ${clientY}`;
    if (this.raton && this.raton !== aqui) this.marcada.set(id);
    this.raton = aqui;
  }

  protected buscar(texto: string): void {
    this.buscado.set(texto);
    this.marcada.set(null);
    this.raton = '';
  }
}
