import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { BotonImprimirComponent } from './imprimir/boton-imprimir.component';
import { ListadoComponent } from './listado/listado.component';
import { TratamientosState } from './tratamientos.state';

/** What the health centre advises: an end of 0 means for good. */
@Component({
  selector: 'estilos-vida',
  template: `
    <boton-imprimir [hayAlgo]="state.imprimible()" (imprimir)="state.printTratamientos()" />
    <h2 translate>Actividades</h2>
    <listado-hoja
      [vacio]="'Actualmente no tienes ninguna actividad recomendada' | translate"
      [fallido]="'No se pudo recuperar las actividades recomendadas' | translate"
      [listado]="state.estilosVida"
    >
      <ng-template let-estilos>
        <div class="tarjeta">
          <ul class="lista">
            @for (estilo of estilos; track estilo) {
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
          </ul>
        </div>
      </ng-template>
    </listado-hoja>
  `,
  imports: [BotonImprimirComponent, DateTimeZonePipe, ListadoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EstilosVidaComponent {
  protected readonly state = inject(TratamientosState);
}
