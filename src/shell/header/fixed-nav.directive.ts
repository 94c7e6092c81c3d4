import { Directive, inject, signal } from '@angular/core';
import { EnvService } from '@core/config/env.service';

/** The page is scrolled this far when the user bar sticks to the top of a narrow window. */
const FIJA = 95;
/** It lets go only some way above, so that it does not flicker at the edge. */
const SUELTA = 70;

/** Keeps the user bar in sight on narrow windows; the style sheet says what `sticky` does there. */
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

  /** The keyboard of iOS moves the page under a fixed bar. */
  protected teclado(visible: boolean): void {
    if (!this.esIOS) return;
    this.conTeclado = visible;
    if (visible) this.sticky.set(false);
    else this.revisar();
  }
}
