import { effect, signal, type Signal } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { reglasContrasena } from './validadores';

/**
 * What is wrong with a new password, as the patient reads it. One that is the old one, or too short, hears nothing else.
 * @param corta the page's words for too short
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

/** How long the keys rest before a password is judged. */
const PAUSA = 1000;

/** Whether something is written, and the keys rest. */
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
