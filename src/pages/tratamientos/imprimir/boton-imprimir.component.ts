/*
 * Draws a button and reports its click to the parent, but prints nothing itself. The parent
 * decides through hayAlgo whether the button exists, and starts the printing in its handler, as
 * EstilosVidaComponent does with state.printTratamientos().
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/** The print button beside a set of tabs. It is visible only while there is something to print. */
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
    /*
     * The button takes no line of its own. It is at the end of the tab's first line, and on a phone at the end of the
     * title's line, unless large letters fill that line.
     */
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
  /**
   * While this is false, the button is not in the page at all, so it cannot take the focus either.
   */
  readonly hayAlgo = input.required<boolean>();
  /**
   * Carries no value: the parent has to know what to print.
   */
  readonly imprimir = output();
}
