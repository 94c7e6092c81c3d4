/** Closes the open explanation in this element, if there is one. Closing a window or leaving a page closes the explanation first. */
export function cerrarExplicacion(en: HTMLElement): boolean {
  const abierta = 'popover' in en ? en.querySelector<HTMLElement>(':popover-open:not([popover=manual])') : null;
  abierta?.hidePopover();
  return !!abierta;
}
