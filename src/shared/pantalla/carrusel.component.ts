import { ChangeDetectionStrategy, Component, DestroyRef, effect, ElementRef, inject, input, model, viewChild } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translate';
import { comportamiento } from './desplazar';

/** Records side by side on a phone, one at a time: `<carrusel [total]="tomas().length" [(activa)]="i">@for (…) { <article>… }</carrusel>` */
@Component({
  selector: 'carrusel',
  template: `
    <!-- A finger or the arrow keys scroll it, as the browser does by itself. -->
    <div #pista class="carrusel__pista" tabindex="0" role="group" [attr.aria-label]="'Desliza para ver más' | translate" (scroll)="alDesplazar()">
      <ng-content />
    </div>
    @if (total() > 1) {
      <div class="carrusel__botones">
        <button
          type="button"
          class="btn btn-link icon-left-open"
          [attr.aria-label]="'Anterior' | translate"
          [disabled]="activa() <= 0"
          (click)="activa.set(activa() - 1)"
        ></button>
        <span aria-live="polite">{{ activa() + 1 }} / {{ total() }}</span>
        <button
          type="button"
          class="btn btn-link icon-right-open"
          [attr.aria-label]="'Siguiente' | translate"
          [disabled]="activa() >= total() - 1"
          (click)="activa.set(activa() + 1)"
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
  private readonly pista = viewChild.required<ElementRef<HTMLElement>>('pista');
  private pausa: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    effect(() => {
      const pista = this.pista().nativeElement;
      pista.scrollTo({ left: this.activa() * pista.clientWidth, behavior: comportamiento() });
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pausa));
  }

  /** While it still moves, no record is the shown one. */
  protected alDesplazar(): void {
    clearTimeout(this.pausa);
    const { scrollLeft, clientWidth } = this.pista().nativeElement;
    this.pausa = setTimeout(() => this.activa.set(Math.round(scrollLeft / clientWidth)), 120);
  }
}
