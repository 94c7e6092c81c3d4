import { Directive, inject, signal } from '@angular/core';
import { EnvService } from '@core/config/env.service';

/** For a bar that sticks to the bottom edge. On iOS, the keyboard would push the bar over the field in which the patient types. */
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
