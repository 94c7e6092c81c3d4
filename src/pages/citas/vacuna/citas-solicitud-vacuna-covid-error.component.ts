import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { CitasSolicitudErrorComponent } from '../reserva/citas-solicitud-error.component';

/**
 * The reason why the patient cannot book a vaccine. It shows no telephone number: most refusals are right, and the health
 * centre could not help.
 */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-error',
  template: `
    <app-citas-solicitud-error
      [mensajeError]="mensajeError()"
      [mostrarReintento]="mostrarReintento()"
      [mostrarOtraOpcion]="mostrarOtraOpcion()"
      (reiniciaPasos)="reiniciaPasos.emit()"
    >
      <p class="reserva__nota" translate>
        ÚNICAMENTE en el caso que consideres que este mensaje es erróneo, ponte en contacto con tu Centro de Salud
      </p>
    </app-citas-solicitud-error>
  `,
  imports: [CitasSolicitudErrorComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidErrorComponent {
  readonly mensajeError = input('');
  readonly mostrarReintento = input(true);
  readonly mostrarOtraOpcion = input(false);
  readonly reiniciaPasos = output();
}
