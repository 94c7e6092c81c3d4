/**
 * The button that Back presses: a wizard marks its "Volver" with `data-back`, and a window without a cross its "Cancelar". A
 * hidden button is there only for Back. The confirmation of a wizard has none, so nothing is sent twice.
 */
export const BACK_BUTTON = '[data-back]';
