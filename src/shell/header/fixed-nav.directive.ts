import { Directive, ElementRef, inject, type OnDestroy } from '@angular/core';
import { EnvService } from '@core/config/env.service';

/** The page is scrolled this far when the user bar sticks to the top of a narrow window. */
const FIJA = 95;
/** It lets go only some way above, so that it does not flicker at the edge. */
const SUELTA = 70;

/** Keeps the user bar in sight on narrow windows; the style sheet says what `sticky` and `menu-margin` do there. */
@Directive({
  selector: '[fixedNav]',
  host: {
    '(window:scroll)': 'revisar()',
    '(window:touchmove)': 'revisar()',
    '(window:keyboardWillShow)': 'teclado(true)',
    '(window:keyboardWillHide)': 'teclado(false)',
  },
})
export class FixedNavDirective implements OnDestroy {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly esIOS = inject(EnvService).isPhoneAppIOS();
  private conTeclado = false;

  protected revisar(): void {
    if (this.conTeclado) return;
    if (scrollY >= FIJA) this.fijar(true);
    else if (scrollY < SUELTA) this.fijar(false);
  }

  /** The keyboard of iOS moves the page under a fixed bar. */
  protected teclado(visible: boolean): void {
    if (!this.esIOS) return;
    this.conTeclado = visible;
    if (visible) this.fijar(false);
    else this.revisar();
  }

  ngOnDestroy(): void {
    this.fijar(false);
  }

  private fijar(fija: boolean): void {
    this.host.classList.toggle('sticky', fija);
    document.querySelector('.main-content')?.classList.toggle('menu-margin', fija);
  }
}
