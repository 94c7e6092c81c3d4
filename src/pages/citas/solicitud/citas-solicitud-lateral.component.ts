import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';

/** The last step of each stage; the confirmation has nothing after it. */
const HASTA = [3, 5, 6];

/** How far a booking is: its seven steps are four for the patient. */
@Component({
  selector: 'app-citas-solicitud-lateral',
  template: '<pasos-asistente [pasos]="etapas" [actual]="actual()" />',
  styles: ':host { display: contents; }',
  imports: [PasosAsistenteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudLateralComponent {
  /** 0 before the first step, and when there is none to show. */
  readonly pasoActual = input.required<number>();
  protected readonly etapas = [t('Motivo de la cita'), t('Fecha de la cita'), t('Información adicional'), t('Confirmación')];
  protected readonly actual = computed(() => {
    const paso = this.pasoActual();
    if (!paso) return -1;
    return paso === 7 ? this.etapas.length : HASTA.filter((hasta) => hasta < paso).length;
  });
}
