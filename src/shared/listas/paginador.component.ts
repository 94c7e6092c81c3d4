import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { BreakpointService } from '../pantalla/breakpoint.service';
import { cabecera } from '../pantalla/desplazar';
import { enlaces, type Paginas } from './paginas';

/**
 * The rows of one page, with the links to the other pages below them:
 *
 *     <paginador [listado]="citas"><ul>@for (cita of citas.visibles(); …) { … }</ul></paginador>
 *
 * After a change of page, the first row is in view and has the focus.
 */
@Component({
  selector: 'paginador',
  template: `
    <div #filas [style.min-height.px]="listado().cargando() ? pasando()?.alto : null"><ng-content /></div>
    @let pagina = actual();
    <!-- The links stay under the finger while a page loads, so the next press works. -->
    @if (conEnlaces() && paginas() > 1 && (pasando() || !listado().cargando())) {
      <nav [attr.aria-label]="'Páginas' | translate" [attr.data-tramo]="tramo()">
        <ul class="pagination">
          <li class="page-item">
            <button
              type="button"
              class="page-link icon-left-open"
              [attr.aria-label]="'Página anterior' | translate"
              [disabled]="pagina <= 1"
              (click)="ir(pagina - 1)"
            ></button>
          </li>
          @for (enlace of enlaces(); track enlace.numero) {
            @let numero = enlace.numero;
            <li class="page-item" [class.active]="numero === pagina">
              <button
                type="button"
                class="page-link"
                [attr.aria-current]="numero === pagina ? 'page' : null"
                [attr.aria-label]="enlace.salto ? numero : null"
                [attr.title]="enlace.salto ? numero : null"
                (click)="ir(numero)"
              >
                {{ enlace.salto ? '…' : numero }}
              </button>
            </li>
          }
          <li class="page-item">
            <button
              type="button"
              class="page-link icon-right-open"
              [attr.aria-label]="'Página siguiente' | translate"
              [disabled]="pagina >= paginas()"
              (click)="ir(pagina + 1)"
            ></button>
          </li>
        </ul>
      </nav>
    }
  `,
  styles: `
    :host {
      display: block;
      scroll-margin-top: 0.5rem;
      outline: 0;
      box-shadow: none;
    }

    /* Paper shows only the rows on screen. A line says which they are, so that they do not pass for the whole list. */
    @media print {
      .pagination {
        display: none;
      }

      nav::after {
        content: attr(data-tramo);
        display: block;
        text-align: center;
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { tabindex: '-1' },
})
export class PaginadorComponent {
  readonly listado = input.required<Paginas>();
  /** False when the page has buttons of its own, which call `ir`. */
  readonly conEnlaces = input(true);

  private readonly isPhone = inject(BreakpointService).isPhone;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly filas = viewChild.required<ElementRef<HTMLElement>>('filas');
  /** The page that is loading, and the height that the rows keep until it is there. */
  protected readonly pasando = signal<{ pagina: number; alto: number } | null>(null);
  protected readonly actual = computed(() => this.pasando()?.pagina ?? this.listado().pagina());

  protected readonly paginas = computed(() => Math.ceil(this.listado().total() / this.listado().porPagina));
  /** The range of the rows on screen: "6–10 / 12". */
  protected readonly tramo = computed(() => {
    const lista = this.listado();
    const fin = lista.pagina() * lista.porPagina;
    return `${fin - lista.porPagina + 1}–${Math.min(fin, lista.total())} / ${lista.total()}`;
  });
  private readonly sitios = computed(() => (this.isPhone() ? 5 : 7));
  /**
   * The number of pages that the links offer. While a list grows, the last link does not change with each reply. It becomes
   * right when the patient comes near it, or when the whole list is there.
   */
  private readonly ofrecidas = linkedSignal<{ actual: number; paginas: number; crece: boolean }, number>({
    source: () => ({ actual: this.actual(), paginas: this.paginas(), crece: this.listado().estado() === 'cargando' }),
    computation: ({ actual, paginas, crece }, previas) =>
      crece && previas && previas.value > Math.max(this.sitios(), actual) && previas.value < paginas ? previas.value : paginas,
  });
  protected readonly enlaces = computed(() => enlaces(this.actual(), this.ofrecidas(), this.sitios()));

  constructor() {
    afterRenderEffect(() => {
      if (!this.pasando()) return;
      // A patient who has moved the focus elsewhere meanwhile stays there.
      const aqui = document.activeElement === this.element;
      if (aqui) this.mostrarCabeza();
      if (this.listado().cargando()) return;
      this.pasando.set(null);
      if (aqui) this.enfocarPrimeraFila();
    });
  }

  ir(pagina: number): void {
    if (pagina === this.actual()) return;
    // The pressed button may disappear or become disabled, so this element holds the focus until the rows are there.
    this.element.focus({ preventScroll: true });
    this.pasando.set({ pagina, alto: this.filas().nativeElement.offsetHeight });
    this.listado().ir(pagina);
  }

  /** Scrolls only if the start of the list is out of sight. */
  private mostrarCabeza(): void {
    if (this.element.getBoundingClientRect().top < cabecera()) this.element.scrollIntoView({ behavior: 'instant', block: 'start' });
  }

  /** If a row has nothing but a button, the button gets the focus. In a carousel, its track does. */
  private enfocarPrimeraFila(): void {
    const fila = this.filas().nativeElement.querySelector<HTMLElement>('li, tbody tr, .carrusel__pista');
    const destino = fila?.querySelector<HTMLElement>(':scope > button:only-child') ?? fila;
    if (destino && destino.tabIndex < 0) destino.tabIndex = -1;
    destino?.focus({ preventScroll: true });
  }
}
