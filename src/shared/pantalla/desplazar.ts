import { afterNextRender, type Injector } from '@angular/core';

/** Whoever has asked the device for less motion gets there at once. */
export const comportamiento = (): ScrollBehavior => (matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth');

/** Brings an element to the top of the window. */
export const scrollToElement = (element: Element) => element.scrollIntoView({ behavior: comportamiento(), block: 'start', inline: 'nearest' });

/**
 * After an attempt to send: the form comes into view, or the first thing that is wrong in it where that lies further down
 * than a screen. The cursor stands there already.
 */
export function mostrarFallo(form: HTMLElement, injector: Injector): void {
  const mostrar = () => {
    const fallo = form.querySelector<HTMLElement>('.is-invalid');
    const distancia = fallo ? fallo.getBoundingClientRect().bottom - form.getBoundingClientRect().top : 0;
    fallo?.focus({ preventScroll: true });
    scrollToElement(distancia < innerHeight * 0.75 ? form : fallo!.closest('.campo, fieldset')!);
  };
  afterNextRender(mostrar, { injector });
}
