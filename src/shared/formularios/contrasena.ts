import { effect, signal, type Signal } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { reglasContrasena } from './validadores';

/**
 * What is wrong with a new password, as the patient reads it. A password that equals the old one, or is too short, gets only
 * that one message.
 * @param corta the page's text for a password that is too short
 */
export function faltasContrasena(texto: string, corta: string, anterior?: string): string[] {
  const { pwsame, pwlength, pwnum, pwupper, pwlower, pwspecha } = reglasContrasena(texto, null, anterior);
  if (!pwsame) return [t('La nueva contraseña debe ser diferente a la anterior')];
  if (!pwlength) return [corta];
  return [
    ...(pwnum ? [] : [t('Debe contener al menos un número')]),
    ...(pwupper ? [] : [t('Debe contener al menos un carácter en mayúsculas')]),
    ...(pwlower ? [] : [t('Debe contener al menos un carácter en minúsculas')]),
    ...(pwspecha ? [] : [t('Debe contener al menos un carácter especial')]),
  ];
}

export const faltaRepetida = (repetida: string, nueva: string) => (repetida === nueva ? null : t('Las contraseñas deben coincidir'));

/** Milliseconds without a key press before a password is checked. */
const PAUSA = 1000;

/** True when the field has text and the patient has stopped typing. */
export function enReposo(valor: () => string): Signal<boolean> {
  const reposo = signal(false);
  effect((onCleanup) => {
    const escrito = !!valor();
    reposo.set(false);
    const timer = setTimeout(() => reposo.set(escrito), PAUSA);
    onCleanup(() => clearTimeout(timer));
  });
  return reposo;
}
