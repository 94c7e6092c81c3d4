import { alEscribir, campo, exige } from '@shared/formularios/campo';
import { letraDni } from '@shared/formularios/validadores';

/** A text that the patient gives. Of a wrong one they hear while typing, of a missing one only after trying to go on. */
export const dato = (falta: string, esValido = (texto: string) => !!texto) =>
  campo(
    '',
    exige(falta, (valor) => valor.length <= 320 && esValido(valor.trim())),
    alEscribir,
  );

/** DNI or NIE as the health service takes it: without blanks or hyphens, and with its control letter. */
export function validDNI(texto: string): boolean {
  const [, cifras, letra] = /^([XYZ]?\d{5,8})([A-Z])$/.exec(texto.toUpperCase()) ?? [];
  return !!cifras && letraDni(cifras.replace(/^[XYZ]/, (inicio) => String('XYZ'.indexOf(inicio)))) === letra;
}
