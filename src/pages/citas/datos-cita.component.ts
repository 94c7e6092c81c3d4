import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TranslatePipe } from '@core/texts/translate';
import { LineasCitaComponent } from '@shared/citas/lineas-cita.component';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';

/**
 * `<datos-cita [cita]="cita" formato="long" />`: date, professional and place of an appointment, the same in every list and
 * window.
 * The element's own content is below the date.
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
  /** The id of the date. With it, a screen reader tells the buttons of several appointments apart. */
  readonly idFecha = `fecha-cita-${++DatosCitaComponent.ultima}`;
  readonly cita = input.required<Cita>();
  /** "medium" leaves out the year. */
  readonly formato = input<'medium' | 'long'>('medium');
  /** False hides the service or the procedure. */
  readonly conServicio = input(true);
  /** Makes the date a button. A touch anywhere on the appointment then presses it. */
  readonly pulsable = input(false, { transform: booleanAttribute });
  readonly pulsada = output();

  /** Keeps the "h" of "17:00 h" from starting a line alone. */
  protected readonly sinPartirHora = (fecha: string) => fecha.replace(/ h$/, '\u00a0h');
}
