import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { destinoDe, esAtajo } from '@shared/pantalla/teclas';
import { StringUtils } from '@shared/textos/string-utils';
import { DireccionService } from './enlace-menu.directive';
import { CondicionService, type Entrada } from './entrada';
import { EntradaComponent } from './entrada.component';

/**
 * A button and the list that it opens. Every menu of the frame is one of these over its own table of entries.
 *
 *     <li menu boton="inicio-dropdown" lista="menu-inicio" [entradas]="…">Inicio</li>
 *
 * What is written inside it stands on the button; an element with `encima` stands above the entries.
 *
 * Enter and Space open and close it. An arrow opens it at its first or last entry; arrows, Home, End and first letters move
 * in it, and so does Tab, as through any links.
 */
@Component({
  selector: '[menu]',
  templateUrl: './menu.component.html',
  imports: [EntradaComponent, TranslatePipe],
  host: {
    class: 'c-dropdown',
    '[class.show]': 'abierto()',
    '(document:click)': 'cerrarDesdeFuera($event)',
    '(keyup.escape)': 'escapar($event)',
    '(keydown.tab)': 'alSeguir()',
    '(keydown.shift.tab)': 'alSeguir()',
    '(keydown)': 'tecla($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuComponent {
  /** Ids of the button and of the list. */
  readonly boton = input.required<string>();
  readonly lista = input.required<string>();
  readonly entradas = input.required<readonly Entrada[]>();
  readonly claseBoton = input('nav-header__level1');
  readonly claseLista = input('');

  /** Until the page changes, in whatever way. */
  protected readonly abierto = linkedSignal({ source: () => this.direccion.url(), computation: () => false });
  /** A list without entries is nothing to be seen. */
  protected readonly mostrada = computed(() => this.abierto() && this.visibles().length > 0);
  protected readonly visibles = computed(() => this.condicionService.visibles(this.entradas()));
  /** Most lists are never opened, and the first page would wait for all of them. */
  protected readonly dibujadas = computed(() => (this.estrenado() ? this.visibles() : []));
  private readonly estrenado = signal(false);
  /** The button of the menu that holds the page which one is on stands out. */
  protected readonly activo = computed(() => this.visibles().some((entrada) => this.esActual(entrada)));

  private readonly condicionService = inject(CondicionService);
  private readonly direccion = inject(DireccionService);
  private readonly injector = inject(Injector);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    // Before the entry does its work, so that a dialog which it opens gives the focus back to the button.
    this.host.addEventListener('click', ({ target }) => (target as Element).closest('[role=menuitem]') && this.cerrar(), { capture: true });
  }

  protected alternar(): void {
    this.estrenado.set(true);
    this.abierto.update((abierto) => !abierto);
    if (this.abierto()) afterNextRender(() => this.encajar(), { injector: this.injector });
  }

  /** A list that would leave the window at the right moves in. */
  private encajar(): void {
    const lista = this.host.querySelector<HTMLElement>('.c-dropdown__menu')!;
    lista.style.marginLeft = '';
    const sobra = lista.getBoundingClientRect().right - document.documentElement.clientWidth;
    if (sobra > 0) lista.style.marginLeft = `${-sobra}px`;
  }

  protected esActual = ({ ruta, sinMarcar }: Entrada) => !!ruta && !sinMarcar && this.direccion.esta(ruta);

  /** Any click closes the list; only the button decides for itself. */
  protected cerrarDesdeFuera({ target }: Event): void {
    if (!this.host.querySelector('button')!.contains(target as Node)) this.abierto.set(false);
  }

  /** The focus does not stay in a list that has gone. */
  protected cerrar(): void {
    if (!this.abierto()) return;
    this.abierto.set(false);
    this.host.querySelector('button')!.focus();
  }

  /** One Escape, one thing: the panel that this menu may stand in stays. */
  protected escapar(event: Event): void {
    if (this.abierto()) event.stopPropagation();
    this.cerrar();
  }

  /** Whoever moves on with Tab is not followed by a list that covers what comes next. */
  protected alSeguir(): void {
    setTimeout(() => this.host.contains(document.activeElement) || this.abierto.set(false));
  }

  protected tecla(event: KeyboardEvent): void {
    if (!this.abierto()) return this.abrirConFlecha(event);
    const entradas = this.elementos();
    const desde = entradas.indexOf(event.target as HTMLElement);
    if (event.key === ' ' && entradas[desde] instanceof HTMLAnchorElement) {
      // A link by itself would scroll the page.
      event.preventDefault();
      return entradas[desde].click();
    }
    const destino = destinoDe(event, 'columna', entradas, desde) ?? porInicial(event, entradas, desde);
    if (!destino) return;
    event.preventDefault();
    destino.focus();
  }

  private abrirConFlecha(event: KeyboardEvent): void {
    const destino = event.key.startsWith('Arrow') && destinoDe(event, 'columna', this.visibles(), -1);
    if (!destino) return;
    event.preventDefault();
    this.alternar();
    const puesto = this.visibles().indexOf(destino);
    afterNextRender(() => this.elementos()[puesto]?.focus(), { injector: this.injector });
  }

  private elementos = () => [...this.host.querySelectorAll<HTMLElement>('[role=menuitem]')];
}

/** The next entry that begins with the letter typed, accents aside. */
function porInicial(event: KeyboardEvent, entradas: HTMLElement[], desde: number): HTMLElement | undefined {
  if (event.key.length > 1 || esAtajo(event)) return undefined;
  const inicial = (texto: string) => StringUtils.removeTildes(texto.trim().charAt(0));
  return [...entradas.slice(desde + 1), ...entradas].find(({ textContent }) => inicial(textContent!) === inicial(event.key));
}
