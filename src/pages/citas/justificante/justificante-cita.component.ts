import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '../../../core/api/citas/cita';
import { DatosCitaComponent } from '../datos-cita.component';

@Component({
  selector: 'justificante-cita',
  template: '<datos-cita [cita]="cita()" formato="long" />',
  imports: [DatosCitaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JustificanteCitaComponent {
  readonly cita = input.required<Cita>();
}
