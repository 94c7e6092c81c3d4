import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** What happens next with what the patient has sent. */
@Component({
  selector: 'envio-realizado',
  template: `
    <p translate>Envío realizado con éxito.</p>
    @if (correo(); as correo) {
      <p>{{ 'Recibirás una copia de la petición en tu correo electrónico' | translate }} ({{ correo }}).</p>
    }
    <p translate>Recogeremos tu petición y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.</p>
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnvioRealizadoComponent {
  /** Where a copy goes, if one does. */
  readonly correo = input('');
}
