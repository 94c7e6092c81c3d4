import { Directive, inject, signal } from '@angular/core';
import { EnvService } from '@core/config/env.service';

/** From this scroll position on, the user bar sticks to the top of a narrow window. */
const FIJA = 95;
/** Below this scroll position, the bar no longer sticks. The gap between both values stops it from flickering. */
const SUELTA = 70;

/** Keeps the user bar visible on narrow windows. The style sheet defines what `sticky` does. */
@Directive({
  selector: '[fixedNav]',
  host: {
    '[class.sticky]': 'fija()',
    '(window:scroll)': 'revisar()',
    '(window:touchmove)': 'revisar()',
    '(window:keyboardWillShow)': 'teclado(true)',
    '(window:keyboardWillHide)': 'teclado(false)',
  },
})
export class FixedNavDirective {
  private readonly esIOS = inject(EnvService).isPhoneAppIOS();
  private readonly sticky = signal(false);
  private conTeclado = false;

  readonly fija = this.sticky.asReadonly();

  protected revisar(): void {
    if (this.conTeclado) return;
    if (scrollY >= FIJA) this.sticky.set(true);
    else if (scrollY < SUELTA) this.sticky.set(false);
  }

  /** On iOS, the keyboard moves the page under a fixed bar. */
  protected teclado(visible: boolean): void {
    if (!this.esIOS) return;
    this.conTeclado = visible;
    if (visible) this.sticky.set(false);
    else this.revisar();
  }
}
