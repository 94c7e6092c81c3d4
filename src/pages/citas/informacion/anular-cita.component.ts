import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '../../../core/api/citas/cita';
import { DatosCitaComponent } from '../datos-cita.component';

@Component({
  selector: 'anular-cita',
  template: '<datos-cita [cita]="cita()" formato="long" />',
  imports: [DatosCitaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnularCitaComponent {
  readonly cita = input.required<Cita>();
}
