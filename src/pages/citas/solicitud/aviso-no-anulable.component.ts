import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { TelefonoPipe } from '@shared/textos/textos.pipes';

/** Whom to call for cancelling what the app cannot cancel. The number ends the sentence in Spanish, and not in Basque. */
@Component({
  selector: 'aviso-no-anulable',
  template: `
    <span translate>La cita que vas a seleccionar no puede anularse a través de este medio. Para cancelarla debes llamar al teléfono</span>
    {{ telefono() | telefono }}{{ i18n.getCurrentLanguage() === 'eu' ? ' ' + ('sufijoTfnoCancelable' | translate) : '.' }}
  `,
  imports: [TelefonoPipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoNoAnulableComponent {
  readonly telefono = input.required<string>();
  protected readonly i18n = inject(I18nService);
}
