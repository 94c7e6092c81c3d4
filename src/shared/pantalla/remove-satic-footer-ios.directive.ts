import { Directive, inject, signal } from '@angular/core';
import { EnvService } from '@core/config/env.service';

/** On a bar that sticks to the bottom edge. The keyboard of iOS would push it over the field that is being typed in. */
@Directive({
  selector: '[removeSaticFooterIOS]',
  host: {
    '[style.position]': 'conTeclado() ? "relative" : null',
    '(window:keyboardWillShow)': 'conTeclado.set(esIOS)',
    '(window:keyboardWillHide)': 'conTeclado.set(false)',
  },
})
export class RemoveSaticFooterIOSDirective {
  protected readonly esIOS = inject(EnvService).isPhoneAppIOS();
  protected readonly conTeclado = signal(false);
}
