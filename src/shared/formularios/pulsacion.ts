import { DestroyRef, inject, InjectionToken, linkedSignal, signal, type Signal } from '@angular/core';

/** Whether a finger or the mouse is down. */
const PULSANDO = new InjectionToken('Pointer down', {
  factory: () => {
    const pulsando = signal(false);
    const oyentes = new AbortController();
    const opciones = { capture: true, signal: oyentes.signal };
    addEventListener('pointerdown', () => pulsando.set(true), opciones);
    // The last two are for a press whose end never comes, as where a menu opens.
    for (const fin of ['pointerup', 'pointercancel', 'contextmenu', 'keydown']) addEventListener(fin, () => pulsando.set(false), opciones);
    inject(DestroyRef).onDestroy(() => oyentes.abort());
    return pulsando.asReadonly();
  },
});

/**
 * For a line that comes or goes as a field is left: it waits while a finger or the mouse is down. Else what lies under it would
 * move in the middle of the press, which would then reach something else, or nothing.
 */
export function trasPulsar<T>(valor: () => T): Signal<T> {
  const pulsando = inject(PULSANDO);
  return linkedSignal<{ valor: T; espera: boolean }, T>({
    source: () => ({ valor: valor(), espera: pulsando() }),
    computation: ({ valor, espera }, antes) => (espera && antes ? antes.value : valor),
  });
}
