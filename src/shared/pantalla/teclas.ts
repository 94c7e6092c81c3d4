const FLECHAS = { fila: ['ArrowLeft', 'ArrowRight'], columna: ['ArrowUp', 'ArrowDown'] };

/** With Alt, Control or Meta a key is the browser's. */
export const esAtajo = ({ altKey, ctrlKey, metaKey }: KeyboardEvent) => altKey || ctrlKey || metaKey;

/**
 * Where a key leads among tabs or the entries of a menu: the arrows go round, Home and End to the ends. From outside
 * (`desde` is -1) an arrow comes in at its nearer end. Any other key leads nowhere.
 */
export function destinoDe<T>(event: KeyboardEvent, en: keyof typeof FLECHAS, paradas: readonly T[], desde: number): T | undefined {
  const [atras, adelante] = FLECHAS[en];
  const indice = { [atras]: Math.max(desde, 0) - 1, [adelante]: desde + 1, Home: 0, End: -1 }[event.key];
  return indice === undefined || esAtajo(event) ? undefined : paradas.at(indice % paradas.length);
}
