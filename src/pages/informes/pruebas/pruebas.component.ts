import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { InformesState } from '../informes.state';
import { ListadoComponent } from '../listado/listado.component';
import { PruebaComponent } from './prueba.component';

/** Tests that were asked for, and what came of them. */
@Component({
  selector: 'informes-pruebas',
  template: `
    <listado-informes
      [listado]="state.pruebas"
      [informacion]="informacion"
      [tituloInformacion]="'Información sobre las Analíticas y pruebas complementarias' | translate"
    >
      @for (fila of state.pruebas.visibles(); track fila) {
        <li fila-prueba [fila]="fila"></li>
      }
    </listado-informes>
    <ng-template #informacion>
      <p translate>
        Ten en cuenta que el resultado de las analíticas y pruebas solicitadas por tu médico/a de familia están disponibles a partir de 30 días
        naturales desde que recibe los resultados. Cuando se cumpla la fecha prevista de visualización, se desbloquearán de manera automática y las
        podrás visualizar en tu Velmora.
      </p>
    </ng-template>
  `,
  imports: [ListadoComponent, PruebaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PruebasComponent {
  protected readonly state = inject(InformesState);
}
