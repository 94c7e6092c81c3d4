/** The open explanation in this element. */
export const explicacionAbierta = (en: HTMLElement): HTMLElement | null =>
  'popover' in en ? en.querySelector<HTMLElement>(':popover-open:not([popover=manual])') : null;

/** Closes the open explanation in this element, if there is one. Closing a window or leaving a page closes the explanation first. */
export function cerrarExplicacion(en: HTMLElement): boolean {
  const abierta = explicacionAbierta(en);
  abierta?.hidePopover();
  return !!abierta;
}
