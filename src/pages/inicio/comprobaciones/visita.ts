import { DestroyRef, inject } from '@angular/core';
import { PersonScope } from '@core/auth/person-scope';

/**
 * Whether this visit to the home page still lasts: the page is on screen, and so is its person; a logout leaves the page standing
 * for a while. For what goes on after a wait for the server or the device. A window's answer says so by itself.
 */
export function visita(): () => boolean {
  const destroyRef = inject(DestroyRef);
  const mismaPersona = inject(PersonScope).claim();
  return () => !destroyRef.destroyed && mismaPersona();
}
