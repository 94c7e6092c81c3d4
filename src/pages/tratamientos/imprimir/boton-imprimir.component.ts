import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';

/** Above a set of tabs, while there is something to print. */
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
    .barra {
      justify-content: flex-end;
    }
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BotonImprimirComponent {
  readonly hayAlgo = input.required<boolean>();
  readonly imprimir = output();
}
