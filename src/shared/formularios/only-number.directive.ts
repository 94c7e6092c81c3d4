import { booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';

const cifras = (texto: string) => texto.replace(/\D/g, '');

/** Writes a field's text anew. The caret stays behind the digit that it stood behind. */
export function reescribir(caja: HTMLInputElement, formato: (texto: string) => string): void {
  const texto = formato(caja.value);
  if (texto === caja.value) return;
  const antes = cifras(caja.value.slice(0, caja.selectionStart ?? undefined)).length;
  const hasta = new RegExp(`^(\\D*\\d){${antes}}`).exec(texto)?.[0].length ?? texto.length;
  caja.value = texto;
  caja.setSelectionRange(hasta, hasta);
}

/** `<input type="tel" onlynumber maxlength="9">`: nothing but digits enters, typed or pasted, wherever the caret is. */
@Directive({ selector: 'input[onlynumber]', host: { '(beforeinput)': 'filtrar($event)' } })
export class OnlyNumberDirective {
  readonly onlynumber = input(true, { transform: booleanAttribute });
  private readonly caja: HTMLInputElement = inject(ElementRef).nativeElement;

  constructor() {
    // What a phone's keyboard composes or the browser fills in cannot be refused: it is taken back before anybody else hears of it.
    this.caja.addEventListener('input', () => this.onlynumber() && reescribir(this.caja, cifras), { capture: true });
  }

  /** Before the browser cuts it to length: the blanks of a pasted "600 100 200" would take the place of its last digits. */
  protected filtrar(event: InputEvent): void {
    if (!this.onlynumber() || !event.cancelable || !/\D/.test(event.data ?? '')) return;
    event.preventDefault();
    const { value, maxLength, selectionStart, selectionEnd } = this.caja;
    const sitio = maxLength < 0 ? Infinity : Math.max(0, maxLength - value.length + selectionEnd! - selectionStart!);
    const nuevas = cifras(event.data!).slice(0, sitio);
    if (!nuevas) return;
    this.caja.setRangeText(nuevas, selectionStart!, selectionEnd!, 'end');
    this.caja.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
