import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { colocar } from './colocar';
import { deslizar } from './deslizar';
import { TourService, type TourStep } from './tour.service';

/**
 * The card of one step. It scrolls its anchor into place. The card itself is at its final place at once, so that the
 * patient can read and press it while the page still moves. The element's own content is in the title line.
 */
@Component({
  selector: 'tour-step-card',
  templateUrl: './tour-step-card.html',
  styleUrl: './tour-step-card.scss',
  imports: [TranslateDirective, TranslatePipe],
  host: {
    class: 'popover',
    role: 'dialog',
    tabindex: '-1',
    'aria-labelledby': 'tour-step-title',
    'aria-describedby': 'tour-step-content',
    '[class]': 'clase()',
    '(window:resize)': 'saltar()',
  },
  // The styles must reach the card's text, which comes as HTML.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourStepCard {
  readonly step = input.required<TourStep>();

  protected readonly tourService = inject(TourService);
  protected readonly clase = computed(() => `popover--${this.step().placement}`);

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly contenido = viewChild.required<ElementRef<HTMLElement>>('contenido');
  private readonly principal = viewChild<ElementRef<HTMLElement>>('principal');
  private readonly atras = viewChild<ElementRef<HTMLElement>>('atras');
  private parar?: () => void;

  constructor() {
    // Runs again when the language or the kind of window changes.
    afterRenderEffect(() => {
      this.parar?.();
      const destino = this.situar();
      if (destino === undefined) scrollTo(0, 0);
      else this.parar = deslizar(destino);
    });
    // The focus enters the card, so a screen reader reads its title and text. Enter then leads to the next step, or further back
    // if the patient was going back. The long first card gets the focus itself, so that it is read from its top.
    afterNextRender(() => {
      const boton = this.tourService.backwards() ? this.atras() : this.principal();
      (boton?.nativeElement ?? this.host).focus({ preventScroll: true });
    });
    inject(DestroyRef).onDestroy(() => this.parar?.());
  }

  protected saltar(): void {
    this.parar?.();
    scrollTo(0, this.situar() ?? 0);
  }

  /** Places the card, and returns the scroll position that the page needs. Undefined for a card in the middle of the window. */
  private situar(): number | undefined {
    const { anchorId, placement, offset } = this.step();
    const { style, dataset } = this.host;
    let destino: number | undefined;
    if (placement !== 'after-top' && placement !== 'after-bottom') {
      const { left, top, width, height } = document.getElementById(anchorId)!.getBoundingClientRect();
      const enPagina = top + scrollY;
      const ancla = { x: left, y: Math.min(offset, enPagina), ancho: width, alto: height };
      const sitio = colocar(placement, ancla, { ancho: innerWidth, alto: innerHeight }, (ancho) => {
        style.width = `${ancho}px`;
        return this.host.offsetHeight;
      });
      Object.assign(style, { left: `${sitio.x}px`, top: `${sitio.y}px`, width: `${sitio.ancho}px` });
      style.setProperty('--flecha', `${sitio.flecha}px`);
      dataset['lado'] = sitio.lado;
      destino = enPagina - sitio.offset;
    }
    // A text that scrolls can get the focus, so that the keyboard can scroll it.
    const contenido = this.contenido().nativeElement;
    contenido.tabIndex = contenido.scrollHeight > contenido.clientHeight ? 0 : -1;
    return destino;
  }
}
