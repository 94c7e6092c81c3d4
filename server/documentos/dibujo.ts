/**
 * Draws white lines of text, 64 units apart, on a coloured card and encodes it as base64 SVG.
 * Ampersands are escaped first; otherwise the one in "&lt;" would be escaped again.
 */
const escapar = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/** A picture with some lines of text, as a data address. */
export function dibujo(color: string, lineas: readonly string[], ancho = 856, alto = 540): string {
  const textos = lineas.map((linea, i) => `<text x="48" y="${96 + i * 64}">${escapar(linea)}</text>`).join('');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${ancho}" height="${alto}"><rect width="100%" height="100%" rx="32" fill="${color}"/><g fill="#fff" font-family="sans-serif" font-size="40">${textos}</g></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
