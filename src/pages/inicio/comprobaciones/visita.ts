import { DestroyRef, inject } from '@angular/core';
import { PersonScope } from '@core/auth/person-scope';

/**
 * Returns a function that tells whether this visit to the home page still lasts: the same page and the same person are on
 * screen. The page alone is not enough, because it stays for a while after a logout. Use it after waiting for the server or
 * the device. The answer of a window needs no such check.
 */
export function visita(): () => boolean {
  const destroyRef = inject(DestroyRef);
  const mismaPersona = inject(PersonScope).claim();
  return () => !destroyRef.destroyed && mismaPersona();
}
