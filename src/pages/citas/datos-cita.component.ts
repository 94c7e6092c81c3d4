import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Cita } from '../../core/api/citas/cita';
import { TranslateDirective, TranslatePipe } from '../../core/texts/translate';
import { FormatDatePipe } from '../../shared/fechas/fechas.pipes';
import { FormatoNombrePipe } from '../../shared/textos/textos.pipes';

/** `<datos-cita [cita]="cita" formato="long" />`: when, with whom and where, in every list and window alike. */
@Component({
  selector: 'datos-cita',
  templateUrl: './datos-cita.component.html',
  imports: [FormatDatePipe, FormatoNombrePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosCitaComponent {
  readonly cita = input.required<Cita>();
  /** "medium" leaves out the year. */
  readonly formato = input<'medium' | 'long'>('medium');
  /** Whether the service or the procedure is told. */
  readonly conServicio = input(true);
}
