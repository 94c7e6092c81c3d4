import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { Paso } from './solicitud.state';

/** The last step of each stage. The confirmation is the last stage, so it needs no number. */
const HASTA = [Paso.lugar, Paso.calendario, Paso.preguntas];

/** The progress of a booking. The patient sees four stages for the seven steps. */
@Component({
  selector: 'app-citas-solicitud-lateral',
  template: '<pasos-asistente [pasos]="etapas" [actual]="actual()" />',
  styles: ':host { display: contents; }',
  imports: [PasosAsistenteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudLateralComponent {
  readonly pasoActual = input.required<Paso>();
  protected readonly etapas = [t('Motivo de la cita'), t('Fecha de la cita'), t('Información adicional'), t('Confirmación')];
  protected readonly actual = computed(() => {
    const paso = this.pasoActual();
    if (paso === Paso.ninguno) return -1;
    return paso === Paso.confirmacion ? this.etapas.length : HASTA.filter((hasta) => hasta < paso).length;
  });
}
