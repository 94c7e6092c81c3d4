import { DestroyRef, inject, InjectionToken, linkedSignal, signal, type Signal } from '@angular/core';

/** True while a finger or the mouse is down. */
const PULSANDO = new InjectionToken('Pointer down', {
  factory: () => {
    const pulsando = signal(false);
    const oyentes = new AbortController();
    const opciones = { capture: true, signal: oyentes.signal };
    addEventListener('pointerdown', () => pulsando.set(true), opciones);
    // The last two events end a press that has no end of its own, for example when a menu opens.
    for (const fin of ['pointerup', 'pointercancel', 'contextmenu', 'keydown']) addEventListener(fin, () => pulsando.set(false), opciones);
    inject(DestroyRef).onDestroy(() => oyentes.abort());
    return pulsando.asReadonly();
  },
});

/**
 * Delays a line that appears or disappears when the patient leaves a field: it waits while a finger or the mouse is down.
 * Without the delay, the page would move in the middle of the press, and the press would reach the wrong element, or none.
 */
export function trasPulsar<T>(valor: () => T): Signal<T> {
  const pulsando = inject(PULSANDO);
  return linkedSignal<{ valor: T; espera: boolean }, T>({
    source: () => ({ valor: valor(), espera: pulsando() }),
    computation: ({ valor, espera }, antes) => (espera && antes ? antes.value : valor),
  });
}
