import { effect, signal, type Signal } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { reglasContrasena } from './validadores';

/** What a new password must still hold, as the patient reads it. */
export function faltasContrasena(texto: string): string[] {
  const { pwnum, pwupper, pwlower, pwspecha } = reglasContrasena(texto);
  return [
    ...(pwnum ? [] : [t('Debe contener al menos un número')]),
    ...(pwupper ? [] : [t('Debe contener al menos un carácter en mayúsculas')]),
    ...(pwlower ? [] : [t('Debe contener al menos un carácter en minúsculas')]),
    ...(pwspecha ? [] : [t('Debe contener al menos un carácter especial')]),
  ];
}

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
