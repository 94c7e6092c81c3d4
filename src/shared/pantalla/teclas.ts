const FLECHAS = { fila: ['ArrowLeft', 'ArrowRight'], columna: ['ArrowUp', 'ArrowDown'] };

/** Keys pressed together with Alt, Control or Meta belong to the browser. */
export const esAtajo = ({ altKey, ctrlKey, metaKey }: KeyboardEvent) => altKey || ctrlKey || metaKey;

/**
 * The tab or menu entry to which a key leads. The arrows go round; Home and End lead to the first and the last. If none has
 * the focus yet (`desde` is -1), an arrow leads to the nearer end. Any other key gives undefined.
 */
export function destinoDe<T>(event: KeyboardEvent, en: keyof typeof FLECHAS, paradas: readonly T[], desde: number): T | undefined {
  const [atras, adelante] = FLECHAS[en];
  const indice = { [atras]: Math.max(desde, 0) - 1, [adelante]: desde + 1, Home: 0, End: -1 }[event.key];
  return indice === undefined || esAtajo(event) ? undefined : paradas.at(indice % paradas.length);
}
