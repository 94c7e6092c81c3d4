import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/** With a set of tabs, while there is something to print. */
@Component({
  selector: 'boton-imprimir',
  template: `
    @if (hayAlgo()) {
      <div class="barra">
        <button type="button" class="btn btn-link icon-print" (click)="imprimir.emit()"><span translate>Imprimir</span></button>
      </div>
    }
  `,
  styles: `
    /* It takes no line of its own: it ends the tab's first one, and on a phone that of the page's title, unless large letters fill this. */
    .barra {
      float: right;

      @media (20em <= width < 768px) {
        position: absolute;
        top: -0.5rem;
        right: 0;
      }
    }
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BotonImprimirComponent {
  readonly hayAlgo = input.required<boolean>();
  readonly imprimir = output();
}
