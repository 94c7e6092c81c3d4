import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TranslatePipe } from '@core/texts/translate';
import { LineasCitaComponent } from '@shared/citas/lineas-cita.component';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';

/**
 * `<datos-cita [cita]="cita" formato="long" />`: when, with whom and where, in every list and window alike.
 * What the element holds stands below the date.
 */
@Component({
  selector: 'datos-cita',
  templateUrl: './datos-cita.component.html',
  styles: ':host { display: block; position: relative }',
  imports: [FormatDatePipe, LineasCitaComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosCitaComponent {
  private static ultima = 0;
  /** Tells one appointment's buttons from the next one's, to those who hear them. */
  readonly idFecha = `fecha-cita-${++DatosCitaComponent.ultima}`;
  readonly cita = input.required<Cita>();
  /** "medium" leaves out the year. */
  readonly formato = input<'medium' | 'long'>('medium');
  /** Whether the service or the procedure is told. */
  readonly conServicio = input(true);
  /** A touch anywhere on it counts as one on the date, which then is a button. */
  readonly pulsable = input(false, { transform: booleanAttribute });
  readonly pulsada = output();

  /** The "h" of "17:00 h" does not begin a line alone. */
  protected readonly sinPartirHora = (fecha: string) => fecha.replace(/ h$/, '\u00a0h');
}
