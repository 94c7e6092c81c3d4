/*
 * Shows one centre as a definition list, both in the page of centres and in the window with the
 * map. The address row is always drawn, while the telephones, hours and e-mail each appear only
 * when the centre has a value. Only the address comes in two languages, so it goes through the
 * language service; the other values are shown as they arrive.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { CentroSanitario } from '@core/api/paciente/centros-sanitarios.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';

/** The address, the contact details and the opening hours of a centre. */
@Component({
  selector: 'datos-centro',
  template: `
    @let de = centro();
    <dl class="datos">
      <div>
        <dt translate>Dirección</dt>
        <dd>{{ i18nService.pick({ es: de.direccionES, eu: de.direccionEU }) }}</dd>
      </div>
      @if (de.telefonoCitaPrevia) {
        <div>
          <dt translate>Teléfono cita previa</dt>
          <dd>{{ de.telefonoCitaPrevia }}</dd>
        </div>
      }
      @if (de.telefonoCentro) {
        <div>
          <dt translate>Teléfono centro</dt>
          <dd>{{ de.telefonoCentro }}</dd>
        </div>
      }
      @if (de.horario) {
        <div>
          <dt translate>Horario</dt>
          <dd>{{ de.horario }}</dd>
        </div>
      }
      @if (de.email) {
        <div>
          <dt translate>Email</dt>
          <dd>{{ de.email }}</dd>
        </div>
      }
    </dl>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosCentroComponent {
  /**
   * The parent must bind a centre: the template reads it at once, and reading a required input
   * without a value throws.
   */
  readonly centro = input.required<CentroSanitario>();
  protected readonly i18nService = inject(I18nService);
}
