import { alEscribir, campo, exige } from '@shared/formularios/campo';
import { letraDni } from '@shared/formularios/validadores';

/** A text that the patient gives. A wrong text shows its error while they type, a missing text only after they try to continue. */
export const dato = (falta: string, esValido = (texto: string) => !!texto) =>
  campo(
    '',
    exige(falta, (valor) => valor.length <= 320 && esValido(valor.trim())),
    alEscribir,
  );

/** A DNI or NIE in the form that the health service accepts: without blanks or hyphens, and with the right control letter. */
export function validDNI(texto: string): boolean {
  const [, cifras, letra] = /^([XYZ]?\d{5,8})([A-Z])$/.exec(texto.toUpperCase()) ?? [];
  return !!cifras && letraDni(cifras.replace(/^[XYZ]/, (inicio) => String('XYZ'.indexOf(inicio)))) === letra;
}
