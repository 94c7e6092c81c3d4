import { FormControl, Validators } from '@angular/forms';

/** Nine digits, as mobile and fixed lines have in Spain. */
export const esTelefono = (texto: string) => /^[6-9]\d{8}$/.test(texto);

/** The browser's rule accepts "maite@gmail", to which nothing arrives. */
export const esCorreo = (texto: string | null | undefined) =>
  new FormControl(texto, [Validators.required, Validators.email, Validators.pattern(/\.[^.@]{2,}$/), Validators.maxLength(320)]).valid;

/** The control letter of a DNI, or of a NIE whose first letter is replaced by its number. */
export const letraDni = (cifras: string) => 'TRWAGMYFPDXBNJZSQVHLCKE'[Number(cifras) % 23];

/** Removes the blanks, dots and hyphens that people write in it. */
export const leerDni = (texto: string) => texto.toUpperCase().replace(/[\s.-]/g, '');

/** Checks a DNI or NIE by its control letter. */
export function esDni(texto: string): boolean {
  const [, inicio, cifras, letra] = /^([XYZ]?)(\d{7,8})([A-Z])$/.exec(leerDni(texto)) ?? [];
  if (!cifras || cifras.length !== (inicio ? 7 : 8)) return false;
  return letra === letraDni((inicio && 'XYZ'.indexOf(inicio)) + cifras);
}

/** The rules of a password. Each is true when the password keeps it. */
export const reglasContrasena = (texto: string, nueva?: string | null, anterior?: string | null) => ({
  pwsame: !anterior || texto !== anterior,
  pwlength: texto.length >= 8,
  pwnum: /\d/.test(texto),
  pwupper: /[A-Z]/.test(texto),
  pwlower: /[a-z]/.test(texto),
  pwspecha: /[!-/:-@[-`{-~]/.test(texto),
  pwmatch: !nueva || texto === nueva,
});
