/** Scrolls without an animation for a patient who has asked their device for less motion. */
export const comportamiento = (): ScrollBehavior => (matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth');

/** The height of the bar that covers the top of the window. It is the page's scroll padding. */
export const cabecera = () => parseFloat(getComputedStyle(document.documentElement).scrollPaddingTop) || 0;

/** Brings an element to the top of the window. */
export const scrollToElement = (element: Element) => element.scrollIntoView({ behavior: comportamiento(), block: 'start', inline: 'nearest' });
