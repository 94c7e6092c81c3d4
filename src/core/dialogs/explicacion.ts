/** Closes the explanation that is open there, if there is one: what closes a window or leaves a page closes that first. */
export function cerrarExplicacion(en: HTMLElement): boolean {
  const abierta = 'popover' in en ? en.querySelector<HTMLElement>(':popover-open:not([popover=manual])') : null;
  abierta?.hidePopover();
  return !!abierta;
}
