export type Lado = 'top' | 'bottom' | 'left' | 'right';

export interface Caja {
  x: number;
  y: number;
  ancho: number;
  alto: number;
}

/** The place of a card in the window. */
export interface Sitio extends Caja {
  lado: Lado;
  /** The place of the arrow, on the edge of the card that faces the anchor. */
  flecha: number;
  /** The distance between the top of the window and the anchor. */
  offset: number;
}

/** The space between card and window, and between card and anchor. */
const [MARGEN, HUECO] = [8, 12];
/** The width of a card. A card above its anchor has little height, so it may be wider. */
const ANCHO = { minimo: 300, normal: 364, encima: 560 };
/** The distance between the arrow and the round corners. */
const ESQUINA = 24;

const entre = (minimo: number, valor: number, maximo: number) => Math.max(minimo, Math.min(valor, maximo));

/**
 * Places a card beside its anchor, completely inside the window. The card goes to the side `deseado`, or to another side with
 * enough room. If no side has enough room, the anchor moves by as little as possible. A part of the anchor may then lie under
 * the card.
 * @param ancla the place in the window that the anchor should have
 * @param altoCon gives the card's height for a width
 */
export function colocar(deseado: Lado, ancla: Caja, ventana: { ancho: number; alto: number }, altoCon: (ancho: number) => number): Sitio {
  const en = (lado: Lado, offset = ancla.y) => {
    const vertical = lado === 'top' || lado === 'bottom';
    const libre = vertical ? ventana.ancho - MARGEN : (lado === 'left' ? ancla.x : ventana.ancho - ancla.x - ancla.ancho) - HUECO;
    const ancho = entre(0, libre - MARGEN, lado === 'top' ? ANCHO.encima : ANCHO.normal);
    const alto = altoCon(ancho);
    const centro = { x: ancla.x + ancla.ancho / 2, y: (offset + Math.min(offset + ancla.alto, ventana.alto)) / 2 };
    const ideal = {
      x: vertical ? centro.x - ancho / 2 : lado === 'left' ? ancla.x - HUECO - ancho : ancla.x + ancla.ancho + HUECO,
      y: vertical ? (lado === 'top' ? offset - HUECO - alto : offset + ancla.alto + HUECO) : centro.y - alto / 2,
    };
    const x = entre(MARGEN, ideal.x, ventana.ancho - MARGEN - ancho);
    const y = entre(MARGEN, ideal.y, ventana.alto - MARGEN - alto);
    const flecha = vertical ? entre(ESQUINA, centro.x - x, ancho - ESQUINA) : entre(ESQUINA, centro.y - y, alto - ESQUINA);
    return { sitio: { lado, x, y, ancho, alto, flecha, offset }, falta: y - ideal.y, cabe: vertical ? y === ideal.y : ancho >= ANCHO.minimo };
  };

  for (const lado of new Set<Lado>([deseado, 'bottom', 'top', 'right', 'left'])) {
    const { sitio, cabe } = en(lado);
    if (cabe) return sitio;
  }
  const lado = deseado === 'top' ? 'top' : 'bottom';
  return en(lado, Math.max(0, ancla.y + en(lado).falta)).sitio;
}
