import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** Tells the patient what happens next with the form that they have sent. */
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
  /** The address that gets a copy, if any. */
  readonly correo = input('');
}
