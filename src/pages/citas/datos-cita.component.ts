import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { nombreAtencion } from './atencion';

/**
 * `<datos-cita [cita]="cita" formato="long" />`: when, with whom and where, in every list and window alike.
 * What the element holds stands below the date.
 */
@Component({
  selector: 'datos-cita',
  templateUrl: './datos-cita.component.html',
  styleUrl: './datos-cita.component.scss',
  imports: [FormatDatePipe, FormatoNombrePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosCitaComponent {
  readonly cita = input.required<Cita>();
  /** "medium" leaves out the year. */
  readonly formato = input<'medium' | 'long'>('medium');
  /** Whether the service or the procedure is told. */
  readonly conServicio = input(true);
  /** A touch anywhere on it counts as one on the date, which then is a button. */
  readonly pulsable = input(false, { transform: booleanAttribute });
  readonly pulsada = output();

  protected readonly nombreAtencion = nombreAtencion;
}
