import { NgTemplateOutlet } from '@angular/common';
import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, input, output, signal } from '@angular/core';
import { environment } from '@env/environment';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { DireccionService, EnlaceMenuDirective } from './enlace-menu.directive';
import { CondicionService, type Entrada } from './entrada';

/**
 * A button and the list that it opens. Every menu of the frame is one of these over its own table of entries.
 *
 *     <li menu boton="inicio-dropdown" lista="menu-inicio" [entradas]="…" (accion)="hacer($event)">Inicio</li>
 *
 * What is written inside it stands on the button; an element with `encima` stands above the entries.
 */
@Component({
  selector: '[menu]',
  templateUrl: './menu.component.html',
  imports: [NgTemplateOutlet, ExternalLinkDirective, EnlaceMenuDirective, TranslatePipe],
  host: {
    class: 'c-dropdown',
    '[class.show]': 'abierto()',
    '(document:click)': 'cerrarDesdeFuera($event)',
    '(keyup.escape)': 'cerrar()',
    '(keydown.tab)': 'alSeguir()',
    '(keydown.shift.tab)': 'alSeguir()',
    '(keydown.arrowDown)': 'mover($event, 1)',
    '(keydown.arrowUp)': 'mover($event, -1)',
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
  /** An entry without an address was chosen. */
  readonly accion = output<string>();

  protected readonly abierto = signal(false);
  /** A list without entries is nothing to be seen. */
  protected readonly mostrada = computed(() => this.abierto() && this.visibles().length > 0);
  protected readonly visibles = computed(() => this.condicionService.visibles(this.entradas()));
  /** The button of the menu that holds the page which one is on stands out. */
  protected readonly activo = computed(() => this.visibles().some((entrada) => this.esActual(entrada)));
  protected readonly i18nService = inject(I18nService);
  protected readonly paginas = environment.paginas;

  private readonly condicionService = inject(CondicionService);
  private readonly direccion = inject(DireccionService);
  private readonly injector = inject(Injector);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  protected alternar(): void {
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

  /** Any click closes the list, a chosen entry's too; only the button decides for itself. */
  protected cerrarDesdeFuera({ target }: Event): void {
    if (!this.host.querySelector('button')!.contains(target as Node)) this.abierto.set(false);
  }

  /** The focus does not stay in a list that has gone. */
  protected cerrar(): void {
    if (!this.abierto()) return;
    this.abierto.set(false);
    this.host.querySelector('button')!.focus();
  }

  /** Whoever moves on with Tab is not followed by a list that covers what comes next. */
  protected alSeguir(): void {
    setTimeout(() => this.host.contains(document.activeElement) || this.abierto.set(false));
  }

  protected mover(event: Event, paso: 1 | -1): void {
    const paradas = [...this.host.querySelectorAll<HTMLElement>('button, a')];
    if (!this.abierto()) return;
    event.preventDefault();
    paradas.at((paradas.indexOf(document.activeElement as HTMLElement) + paso) % paradas.length)?.focus();
  }
}
