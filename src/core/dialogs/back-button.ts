/**
 * The button that Back presses. A wizard marks its "Volver" with `data-back`, and a window without a cross its "Cancelar". With
 * `hidden`, the button is there only for Back.
 */
export const BACK_BUTTON = '[data-back]';
