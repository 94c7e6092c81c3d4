import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '../../../core/api/citas/cita';
import { DatosCitaComponent } from '../datos-cita.component';

@Component({
  selector: 'modal-no-acudio',
  template: '<datos-cita [cita]="citaNoAcudio()" formato="long" />',
  imports: [DatosCitaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalNoAcudioComponent {
  readonly citaNoAcudio = input.required<Cita>();
  /** The appointment is still to come: the patient says whether they want another. */
  readonly solicitarNueva = input(false);
}
