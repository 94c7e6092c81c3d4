/** Whoever has asked the device for less motion gets there at once. */
export const comportamiento = (): ScrollBehavior => (matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth');

/** Brings an element to the top of the window. */
export const scrollToElement = (element: Element) => element.scrollIntoView({ behavior: comportamiento(), block: 'start', inline: 'nearest' });
