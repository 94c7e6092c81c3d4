import { campo, exige } from '@shared/formularios/campo';
import { letraDni } from '@shared/formularios/validadores';

/** A text that the patient gives. Of a wrong one they hear while typing, of a missing one only after trying to go on. */
export const dato = (falta: string, esValido = (texto: string) => !!texto, vacio = '') =>
  campo(
    vacio,
    exige(falta, (valor) => valor.length <= 320 && esValido(valor.trim())),
    (valor) => valor !== vacio,
  );

/** DNI or NIE as the health service takes it: without blanks or hyphens, and with its control letter. */
export function validDNI(texto: string): boolean {
  const [, cifras, letra] = /^([XYZ]?\d{5,8})([A-Z])$/.exec(texto.toUpperCase()) ?? [];
  return !!cifras && letraDni(cifras.replace(/^[XYZ]/, (inicio) => String('XYZ'.indexOf(inicio)))) === letra;
}

const SEPARADOR = '\u2000';

/** A Spanish account number in groups of four; its country stands there from the beginning. */
export const formatoCuenta = (texto: string) => `ES${texto.replace(/\D/g, '').slice(0, 22)}`.match(/.{1,4}/g)!.join(SEPARADOR);
