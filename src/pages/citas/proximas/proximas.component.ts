import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '../../../core/texts/translate';
import { CitasState } from '../citas.state';
import { DatosCitaComponent } from '../datos-cita.component';
import { VentanasCitas } from '../ventanas-citas';

/** Appointments to come, of both kinds of care, and what can be done with each. */
@Component({
  selector: 'citas-proximas',
  templateUrl: './proximas.component.html',
  imports: [DatosCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProximasComponent {
  protected readonly state = inject(CitasState);
  protected readonly ventanas = inject(VentanasCitas);
}
