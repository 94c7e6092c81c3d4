/*
 * Asks the patient to confirm a cancellation and shows what will be cancelled. CitasState opens it
 * from confirmaAnularCita with the appointments that citasQueSeAnulan returned, and waits for the
 * result. The component sends nothing itself: the request starts only after the window has closed
 * with true.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from './no-presencial.component';

/** The question before a cancellation, with the appointment, or with both doses of a vaccine. */
@Component({
  selector: 'anular-cita',
  templateUrl: './anular-cita.component.html',
  imports: [DatosCitaComponent, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnularCitaComponent {
  /**
   * Holds one appointment, or two when both doses go together. The patient agrees to exactly
   * these, and CitasState compares a pair with the current list again before it cancels.
   */
  readonly citas = input.required<readonly Cita[]>();

  /**
   * Closing without true counts as a no, because confirmaAnularCita returns on any falsy result.
   */
  readonly ventana = inject<Ventana<true>>(Ventana);
  /**
   * The same test as in confirmaAnularCita, which picks the window's title by it, so title and
   * content agree: one appointment gives false, two give true.
   */
  protected readonly esPareja = computed(() => this.citas().length > 1);
}
