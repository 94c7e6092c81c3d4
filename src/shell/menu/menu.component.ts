import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { TranslatePipe } from '@core/texts/translate';
import { destinoDe, esAtajo } from '@shared/pantalla/teclas';
import { StringUtils } from '@shared/textos/string-utils';
import { DireccionService } from './enlace-menu.directive';
import { CondicionService, type Entrada } from './entrada';
import { EntradaComponent } from './entrada.component';

/**
 * A button, and the list that it opens. Every menu of the frame is one of these, with its own table of entries.
 *
 *     <li menu boton="inicio-dropdown" lista="menu-inicio" [entradas]="…">Inicio</li>
 *
 * The element's own content is the text of the button; an element with `encima` is above the entries.
 *
 * Enter and Space open and close the list. An arrow key opens it at the first or the last entry. Inside, the arrows, Home,
 * End and first letters move the focus, and so does Tab.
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
  /** The ids of the button and of the list. */
  readonly boton = input.required<string>();
  readonly lista = input.required<string>();
  readonly entradas = input.required<readonly Entrada[]>();
  readonly claseBoton = input('nav-header__level1');
  readonly claseLista = input('');

  protected readonly abierto = signal(false);
  /** A list without entries is not shown. */
  protected readonly mostrada = computed(() => this.abierto() && this.visibles().length > 0);
  protected readonly visibles = computed(() => this.condicionService.visibles(this.entradas()));
  /** Draws the entries only after the first opening: most lists are never opened, and the first page would have to wait for all of them. */
  protected readonly dibujadas = computed(() => (this.estrenado() ? this.visibles() : []));
  private readonly estrenado = signal(false);
  /** The button is marked while the current page is one of its entries. */
  protected readonly activo = computed(() => this.visibles().some((entrada) => this.esActual(entrada)));

  private readonly condicionService = inject(CondicionService);
  private readonly direccion = inject(DireccionService);
  private readonly injector = inject(Injector);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    // Closes the list when a change of page begins. A list that the patient opens while that page loads stays open.
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => event instanceof NavigationStart && this.abierto.set(false));
    // Closes the list before the entry acts, so that a dialog which the entry opens returns the focus to the button.
    this.host.addEventListener('click', ({ target }) => (target as Element).closest('[role=menuitem]') && this.cerrar(), { capture: true });
  }

  protected alternar(): void {
    this.estrenado.set(true);
    this.abierto.update((abierto) => !abierto);
    if (this.abierto()) afterNextRender(() => this.encajar(), { injector: this.injector });
  }

  /** Moves a list to the left if it would leave the window at the right. */
  private encajar(): void {
    const lista = this.host.querySelector<HTMLElement>('.c-dropdown__menu')!;
    lista.style.marginLeft = '';
    const sobra = lista.getBoundingClientRect().right - document.documentElement.clientWidth;
    if (sobra > 0) lista.style.marginLeft = `${-sobra}px`;
  }

  protected esActual = ({ ruta, sinMarcar }: Entrada) => !!ruta && !sinMarcar && this.direccion.esta(ruta);

  /** A click outside the button closes the list. A click on the button goes to `alternar`. */
  protected cerrarDesdeFuera({ target }: Event): void {
    if (!this.host.querySelector('button')!.contains(target as Node)) this.abierto.set(false);
  }

  /** The focus returns to the button, because the list disappears. */
  protected cerrar(): void {
    if (!this.abierto()) return;
    this.abierto.set(false);
    this.host.querySelector('button')!.focus();
  }

  /** Escape closes only this list. The panel around it stays open. */
  protected escapar(event: Event): void {
    if (this.abierto()) event.stopPropagation();
    this.cerrar();
  }

  /** Closes the list when the focus leaves it by Tab: otherwise the list would cover the next element. */
  protected alSeguir(): void {
    setTimeout(() => this.host.contains(document.activeElement) || this.abierto.set(false));
  }

  protected tecla(event: KeyboardEvent): void {
    if (!this.abierto()) return this.abrirConFlecha(event);
    const entradas = this.elementos();
    const desde = entradas.indexOf(event.target as HTMLElement);
    if (event.key === ' ' && entradas[desde] instanceof HTMLAnchorElement) {
      // On a link, the browser would scroll the page instead.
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

/** The next entry that begins with the typed letter, ignoring accents. */
function porInicial(event: KeyboardEvent, entradas: HTMLElement[], desde: number): HTMLElement | undefined {
  if (event.key.length > 1 || esAtajo(event)) return undefined;
  const inicial = (texto: string) => StringUtils.removeTildes(texto.trim().charAt(0));
  return [...entradas.slice(desde + 1), ...entradas].find(({ textContent }) => inicial(textContent!) === inicial(event.key));
}
