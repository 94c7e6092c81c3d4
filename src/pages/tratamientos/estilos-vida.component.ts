/*
 * Shows the advice in state.estilosVida one page at a time, with a print button before it.
 * ListadoPaginadoComponent receives the whole list, while the loop draws only the records in
 * visibles(). The dash and the second date appear only when fechaFin is truthy, so a null date is
 * left out just like 0. The pre-line style keeps the line breaks that the description and the
 * remarks contain.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { BotonImprimirComponent } from './imprimir/boton-imprimir.component';
import { TratamientosState } from './tratamientos.state';

/** The health centre's advice. An end date of 0 means that the advice has no end. */
@Component({
  selector: 'estilos-vida',
  template: `
    <boton-imprimir [hayAlgo]="state.imprimible()" (imprimir)="state.printTratamientos()" />
    <h2 translate>Actividades</h2>
    <listado-paginado icono="icon-mobile-pill" [listado]="state.estilosVida">
      @for (estilo of state.estilosVida.visibles(); track estilo) {
        <li class="lista__fila">
          <div class="lista__datos">
            <p class="lista__detalle">
              {{ estilo.fechaInicio | dateTimeZone }}
              @if (estilo.fechaFin) {
                – {{ estilo.fechaFin | dateTimeZone }}
              }
            </p>
            <h3 class="lista__titulo">{{ estilo.descripcion }}</h3>
            <p class="lista__detalle">{{ estilo.observaciones }}</p>
          </div>
        </li>
      }
    </listado-paginado>
  `,
  styles: `
    listado-paginado {
      display: block;
      clear: both;
    }

    h3,
    h3 + p {
      white-space: pre-line;
    }
  `,
  imports: [BotonImprimirComponent, DateTimeZonePipe, ListadoPaginadoComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EstilosVidaComponent {
  /**
   * TratamientosComponent provides this state, so the tab works on the same instance as the other
   * sections of the page and needs no inputs.
   */
  protected readonly state = inject(TratamientosState);
}
