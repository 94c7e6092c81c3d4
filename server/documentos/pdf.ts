/*
 * Lays out simple PDF pages with a coloured band, a bold heading, wrapped paragraphs and a
 * numbered footer. Each sheet is written from top to bottom by a local helper that moves a shared
 * height down, while the line breaking is left to a function that measures words in the font.
 */
import { PDFDocument, rgb, StandardFonts, type PDFFont } from 'pdf-lib';
import { Documento } from '../world/call';

const [ANCHO, ALTO, MARGEN] = [595, 842, 64];
const AZUL = rgb(0, 0.4, 0.63);

/** One sheet: its heading, and paragraphs that are broken into lines. */
export interface Hoja {
  titulo: string;
  texto: readonly string[];
}

/**
 * A PDF as the health service prints it, with one sheet on each page:
 *
 *     return documentoPdf('Informe de alta', [{ titulo: 'Diagnóstico', texto: ['…'] }]);
 */
export async function documentoPdf(titulo: string, hojas: readonly Hoja[]): Promise<Documento> {
  const pdf = await PDFDocument.create();
  pdf.setTitle(titulo);
  const normal = await pdf.embedFont(StandardFonts.Helvetica);
  const negrita = await pdf.embedFont(StandardFonts.HelveticaBold);
  hojas.forEach((hoja, i) => {
    const page = pdf.addPage([ANCHO, ALTO]);
    page.drawRectangle({ x: 0, y: ALTO - 72, width: ANCHO, height: 72, color: AZUL });
    page.drawText('Servicio Orvanio de Salud', { x: MARGEN, y: ALTO - 44, size: 15, font: negrita, color: rgb(1, 1, 1) });
    // PDF heights count up from the bottom edge, so the text starts at 842 - 120 = 722, below the
    // band, which ends at 770.
    let y = ALTO - 120;
    const write = (text: string, font: PDFFont, size: number) => {
      for (const line of lineas(text, font, size)) {
        page.drawText(line, { x: MARGEN, y, size, font });
        // At size 12 each line takes 17.4 units, and the paragraph adds another 8.4 after its last
        // one.
        y -= size * 1.45;
      }
      y -= size * 0.7;
    };
    write(hoja.titulo, negrita, 20);
    for (const parrafo of hoja.texto) write(parrafo, normal, 12);
    page.drawText(`${titulo} · ${i + 1} / ${hojas.length}`, { x: MARGEN, y: 40, size: 9, font: normal, color: AZUL });
  });
  return new Documento(await pdf.save());
}

/**
 * Fills each line with as many words as fit in 595 - 2 * 64 = 467 units. A wider word is not cut
 * but gets a line to itself, and an empty text still gives one blank line.
 */
function lineas(text: string, font: PDFFont, size: number): string[] {
  const lines = [''];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (font.widthOfTextAtSize(longer, size) <= ANCHO - 2 * MARGEN) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}
