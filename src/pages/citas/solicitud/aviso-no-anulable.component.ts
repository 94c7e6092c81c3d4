import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TelefonoPipe } from '@shared/textos/textos.pipes';

const POR_RESERVAR = t('La cita que vas a seleccionar no puede anularse a través de este medio. Para cancelarla debes llamar al teléfono');
const RESERVADA = t('Esta cita no puede anularse a través de este medio. Para cancelarla debes llamar al teléfono');

/**
 * The telephone number for cancelling an appointment that the app cannot cancel. In Spanish the number ends the sentence; in
 * Basque more words follow.
 */
@Component({
  selector: 'aviso-no-anulable',
  template: `
    {{ (reservada() ? RESERVADA : POR_RESERVAR) | translate }}
    <span class="numero">{{ telefono() | telefono }}</span>{{ i18n.getCurrentLanguage() === 'eu' ? ' ' + ('sufijoTfnoCancelable' | translate) : '.' }}
  `,
  styles: '.numero { white-space: nowrap }',
  imports: [TelefonoPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoNoAnulableComponent {
  readonly telefono = input.required<string>();
  readonly reservada = input(false, { transform: booleanAttribute });
  protected readonly POR_RESERVAR = POR_RESERVAR;
  protected readonly RESERVADA = RESERVADA;
  protected readonly i18n = inject(I18nService);
}
