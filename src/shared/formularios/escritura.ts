import { Directive, ElementRef, inject, input } from '@angular/core';
import { esDni, esTelefono, leerDni } from './validadores';

/**
 * How a field reads the text that arrives: typed, pasted, dictated or filled in. A text that it cannot read stays as it is,
 * and the field's rule reports it.
 */
export interface Escritura {
  /** The text that the field will show. */
  leer(texto: string): string;
  /** True when a text is a complete value. A complete value that arrives at once replaces the old text of the field. */
  completa(texto: string): boolean;
  /**
   * True for values with letters or signs: the field reads them only when the patient leaves it, because half a value reads
   * differently.
   */
  alSalir?: boolean;
}

const soloCifras = (texto: string) => texto.replace(/\D/g, '');

/** @param cuantas the number of digits that the field asks for. An extra digit stays: without it, the rest would be a different number. */
export const cifras = (cuantas = Infinity): Escritura => ({
  leer: soloCifras,
  completa: (texto) => soloCifras(texto).length >= cuantas,
});

/** Reads a number as address books write it: with blanks, signs and the prefix of Spain. */
const leerTelefono = (texto: string) => soloCifras(texto).replace(/^(00)?34(?=[6-9]\d{8}$)/, '');

export const telefono: Escritura = { leer: leerTelefono, completa: (texto) => esTelefono(leerTelefono(texto)) };

export const dni: Escritura = { leer: leerDni, completa: esDni, alSalir: true };

/** Makes a text box read what arrives in it. Other listeners of the box get only the text that was read. */
export function leerAlEscribir(caja: HTMLInputElement, como: () => Escritura | undefined): void {
  /** A complete value on its way into the field. Phones paste without an event of their own. */
  let entera = '';
  const leer = ({ leer }: Escritura) => {
    const [texto, antes] = [leer(entera || caja.value), leer(caja.value.slice(0, caja.selectionStart ?? undefined))];
    const cursor = entera ? texto.length : antes.length;
    entera = '';
    if (texto === caja.value) return false;
    caja.value = texto;
    // The caret stays behind the same character.
    if (caja === document.activeElement) caja.setSelectionRange(cursor, cursor);
    return true;
  };
  const llega = ({ data }: InputEvent | CompositionEvent) => (entera = data && como()?.completa(data) ? data : '');
  const alLlegar = () => {
    const escritura = como();
    return !!escritura && (!!entera || !escritura.alSalir) && leer(escritura);
  };
  const contar = () => caja.dispatchEvent(new Event('input', { bubbles: true }));
  caja.addEventListener('beforeinput', llega);
  // Text that a keyboard or a dictation is still composing stays untouched: if it changed, they would write it twice.
  caja.addEventListener('input', (event) => (event as InputEvent).isComposing || alLlegar(), { capture: true });
  caja.addEventListener('compositionend', (event) => {
    llega(event);
    if (alLlegar()) contar();
  });
  caja.addEventListener('change', () => {
    const escritura = como();
    if (escritura?.alSalir && leer(escritura)) contar();
  });
}

/** `<input type="tel" [escritura]="telefono">` */
@Directive({ selector: 'input[escritura]' })
export class EscrituraDirective {
  readonly escritura = input.required<Escritura | undefined>();

  constructor() {
    leerAlEscribir(inject(ElementRef).nativeElement, this.escritura);
  }
}
