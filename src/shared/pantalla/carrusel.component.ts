import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { comportamiento } from './desplazar';

/** With more marks, each would be too narrow for a finger. */
const MARCAS = 12;

/** Records side by side on a phone, one at a time: `<carrusel [total]="tomas().length" [(activa)]="i">@for (…) { <article>… }</carrusel>` */
@Component({
  selector: 'carrusel',
  template: `
    <!-- The browser itself lets the patient scroll this with a finger or the arrow keys. -->
    <div
      #pista
      class="carrusel__pista"
      tabindex="0"
      role="group"
      [attr.aria-label]="'Desliza para ver más' | translate"
      (scroll)="alDesplazar()"
      (scrollend)="alParar()"
      (pointerdown)="pedida = null"
      (wheel)="pedida = null"
      (keydown)="pedida = null"
    >
      <ng-content />
    </div>
    @if (total() > 1) {
      @if (indicadores() && total() <= MARCAS) {
        <div class="carrusel__indicadores">
          @for (_ of marcas(); track $index) {
            <button
              type="button"
              [attr.aria-label]="$index + 1 + ' / ' + total()"
              [attr.aria-current]="$index === activa()"
              (click)="ir($index)"
            ></button>
          }
        </div>
      }
      <div class="carrusel__botones">
        <button
          type="button"
          class="btn btn-link icon-left-open"
          [attr.aria-label]="'Anterior' | translate"
          [attr.aria-disabled]="activa() <= 0"
          (click)="ir(activa() - 1)"
        ></button>
        <span aria-live="polite">{{ activa() + 1 }} / {{ total() }}</span>
        <button
          type="button"
          class="btn btn-link icon-right-open"
          [attr.aria-label]="'Siguiente' | translate"
          [attr.aria-disabled]="activa() >= total() - 1"
          (click)="ir(activa() + 1)"
        ></button>
      </div>
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'carrusel' },
})
export class CarruselComponent {
  readonly total = input.required<number>();
  /** Counted from 0. */
  readonly activa = model(0);
  /** Shows a mark for each record. A press on it leads to that record. */
  readonly indicadores = input(false, { transform: booleanAttribute });
  protected readonly MARCAS = MARCAS;
  protected readonly marcas = computed(() => Array(this.total()));
  private readonly pista = viewChild.required<ElementRef<HTMLElement>>('pista');
  /** The record that a button has asked for. Null once the track has arrived there, or when the patient scrolls the track themselves. */
  protected pedida: number | null = null;
  /** The record that the track shows, or is moving to. */
  private vista = 0;
  private pausa: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    effect(() => {
      const pista = this.pista().nativeElement;
      // Safari shows the wrong record when a track is measured before it has been drawn.
      if (this.activa() === this.vista) return;
      this.vista = this.activa();
      pista.scrollTo({ left: this.vista * pista.clientWidth, behavior: comportamiento() });
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pausa));
  }

  protected ir(indice: number): void {
    if (indice === this.activa() || indice < 0 || indice >= this.total()) return;
    this.pedida = indice;
    this.activa.set(indice);
  }

  /** While the track moves, the current record stays as it is. Not every browser reports the end of the movement. */
  protected alDesplazar(): void {
    clearTimeout(this.pausa);
    if (!('onscrollend' in window)) this.pausa = setTimeout(() => this.alParar(), 120);
  }

  protected alParar(): void {
    const { scrollLeft, clientWidth } = this.pista().nativeElement;
    const vista = Math.round(scrollLeft / clientWidth);
    // A slide may end just after the patient has pressed a button. It must not undo that press.
    if (this.pedida !== null && vista !== this.pedida) return;
    this.pedida = null;
    this.vista = vista;
    this.activa.set(vista);
  }
}
