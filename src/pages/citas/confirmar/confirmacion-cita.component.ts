/*
 * Repeats an appointment and the patient's answer to it in a window, as the last step before
 * sending. Both come in as inputs, and the component changes neither. The answer has the type with
 * which AceptacionRechazoComponent closes, and its aceptar flag decides what the button says. The
 * window hands back only a yes, not the answer, so whoever opened it must keep the answer.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import type { AnulacionCita } from '@core/api/citas/citas.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from '../informacion/no-presencial.component';

/** Shows the patient's whole answer once more before it is sent, because it cannot be taken back. */
@Component({
  selector: 'confirmacion-cita',
  templateUrl: './confirmacion-cita.component.html',
  imports: [DatosCitaComponent, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmacionCitaComponent {
  /**
   * Required, as is the answer below: Angular throws if either is read before the opener has set
   * it.
   */
  readonly cita = input.required<Cita>();
  readonly respuesta = input.required<AnulacionCita>();

  /**
   * With aceptar true the button reads 'Aceptar cita', otherwise 'Rechazar cita', so the patient
   * sees which of the two they are about to send.
   */
  protected readonly boton = computed(() => (this.respuesta().aceptar ? t('Aceptar cita') : t('Rechazar cita')));

  protected readonly i18nService = inject(I18nService);
  /**
   * The type true leaves no value for a refusal: the window closes either with true or without a
   * result.
   */
  readonly ventana = inject<Ventana<true>>(Ventana);
}
