/*
 * Feeds the tests in InformesState to the search component and fills it with one row for each
 * entry of visibles(). Rows are tracked by object identity, so an entry replaced by an equal copy
 * gets a new element. The explanatory text is a template that the search component receives as an
 * input.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { InformesState } from '../informes.state';
import { BuscadorComponent } from '../buscador/buscador.component';
import { PruebaComponent } from './prueba.component';

/** Requested tests and their results. */
@Component({
  selector: 'informes-pruebas',
  template: `
    <informes-buscador
      [listado]="state.pruebas"
      [informacion]="informacion"
      [tituloInformacion]="'Información sobre las Analíticas y pruebas complementarias' | translate"
    >
      @for (fila of state.pruebas.visibles(); track fila) {
        <li fila-prueba [fila]="fila"></li>
      }
    </informes-buscador>
    <ng-template #informacion>
      <p translate>
        Ten en cuenta que el resultado de las analíticas y pruebas solicitadas por tu médico/a de familia están disponibles a partir de 30 días
        naturales desde que recibe los resultados. Cuando se cumpla la fecha prevista de visualización, se desbloquearán de manera automática y las
        podrás visualizar en tu Velmora.
      </p>
    </ng-template>
  `,
  imports: [BuscadorComponent, PruebaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PruebasComponent {
  /**
   * Not provided here, so it has to come from an injector higher up.
   */
  protected readonly state = inject(InformesState);
}
