import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { I18nService, type TextoIdioma } from '@core/texts/i18n.service';

/** A text that the server shows before a vaccine is booked, as HTML. */
@Component({
  selector: 'mensaje-inicio',
  template: '<div [innerHTML]="i18n.pick(mensaje())"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MensajeInicioComponent {
  readonly mensaje = input.required<TextoIdioma>();
  protected readonly i18n = inject(I18nService);
}
