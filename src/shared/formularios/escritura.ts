import { Directive, ElementRef, inject, input } from '@angular/core';
import { esDni, esTelefono, leerDni } from './validadores';

/** How a field reads what arrives in it: typed, pasted, dictated or filled in. What it cannot read stays there, and its rule says so. */
export interface Escritura {
  /** The text as it is to stand in the field. */
  leer(texto: string): string;
  /** Whether a text is all that the field asks for. What brings one takes the place of what stood there. */
  completa(texto: string): boolean;
  /** What has letters or signs is left alone until the patient goes on: half of it reads otherwise. */
  alSalir?: boolean;
}

const soloCifras = (texto: string) => texto.replace(/\D/g, '');

/** @param cuantas those that the field asks for. One too many stays: cut off, it would leave another number. */
export const cifras = (cuantas = Infinity): Escritura => ({
  leer: soloCifras,
  completa: (texto) => soloCifras(texto).length >= cuantas,
});

/** As contacts have it: with blanks, signs, and the prefix of Spain. */
const leerTelefono = (texto: string) => soloCifras(texto).replace(/^(00)?34(?=[6-9]\d{8}$)/, '');

export const telefono: Escritura = { leer: leerTelefono, completa: (texto) => esTelefono(leerTelefono(texto)) };

export const dni: Escritura = { leer: leerDni, completa: esDni, alSalir: true };

/** Lets a field read. Whoever else listens to it hears of the text only as it was read. */
export function leerAlEscribir(caja: HTMLInputElement, como: () => Escritura | undefined): void {
  /** A whole value on its way into the field. Phones paste without an event of their own. */
  let entera = '';
  const leer = ({ leer }: Escritura) => {
    const [texto, antes] = [leer(entera || caja.value), leer(caja.value.slice(0, caja.selectionStart ?? undefined))];
    const cursor = entera ? texto.length : antes.length;
    entera = '';
    if (texto === caja.value) return false;
    caja.value = texto;
    // The caret stays behind what it stood behind.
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
  // What a keyboard or a dictation still composes is theirs: changed under them, they would write it twice.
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
