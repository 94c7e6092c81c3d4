import { DestroyRef, inject, InjectionToken, linkedSignal, signal, type Signal } from '@angular/core';

/** True while a finger or the mouse is down, until its click has reached the page. */
export const PULSANDO = new InjectionToken('Pointer down', {
  factory: () => {
    const pulsando = signal(false);
    const oyentes = new AbortController();
    const opciones = { capture: true, signal: oyentes.signal };
    let espera: ReturnType<typeof setTimeout>;
    const poner = (valor: boolean) => {
      clearTimeout(espera);
      pulsando.set(valor);
    };
    addEventListener('pointerdown', () => poner(true), opciones);
    // On a slow phone, the click comes 100 ms after the finger has left the screen. After a drag there is none.
    addEventListener('pointerup', () => (espera = setTimeout(poner, 500, false)), opciones);
    // The last two events end a press that has no end of its own, for example when a menu opens.
    for (const fin of ['click', 'pointercancel', 'contextmenu', 'keydown']) addEventListener(fin, () => poner(false), opciones);
    inject(DestroyRef).onDestroy(() => oyentes.abort());
    return pulsando.asReadonly();
  },
});

/**
 * Delays what appears or disappears above a control, such as a fault when the patient leaves a field: it waits while a finger
 * or the mouse is down. Without the delay, the page would move in the middle of the press, and the press would reach the wrong
 * element, or none.
 */
export function trasPulsar<T>(valor: () => T): Signal<T> {
  const pulsando = inject(PULSANDO);
  return linkedSignal<{ valor: T; espera: boolean }, T>({
    source: () => ({ valor: valor(), espera: pulsando() }),
    computation: ({ valor, espera }, antes) => (espera && antes ? antes.value : valor),
  });
}
