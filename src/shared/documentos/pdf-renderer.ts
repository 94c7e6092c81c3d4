import { getDocument, PDFWorker, type PDFDocumentProxy, type RenderTask } from 'pdfjs-dist/legacy/build/pdf.mjs';
import type { TextContent } from 'pdfjs-dist/types/src/display/api';

/** Phones show nothing on a larger canvas. */
const MAX_PIXELS = 16_000_000;

/** 180 dots an inch. */
const PAPER_SCALE = 2.5;

/**
 * Draws the pages of one document. Only the viewer loads this file, and only when somebody opens a document.
 *
 * The library's scripting and annotation layers stay out, so nothing in a document can run. They are safe only in the
 * library's next major version, which needs a newer Node than ours.
 */
export class PdfRenderer {
  private readonly thread = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  /** Rejects when the thread fails, and gives null when its script did not load. The library alone would wait for ever. */
  private readonly noThread = new Promise<null>((resolve, reject) => {
    this.thread.onerror = ({ message }) => (message ? reject(new Error(message)) : resolve(null));
  });
  private pdf?: PDFDocumentProxy;
  private drawing?: RenderTask;
  private turn = 0;

  /** Gives the number of pages; 0 when the thread's script did not load. */
  async open(data: ArrayBuffer): Promise<number> {
    const packaged = (folder: string) => new URL(`pdf/${folder}/`, document.baseURI).href;
    const worker = PDFWorker.create({ port: this.thread });
    const reading = getDocument({
      data,
      worker,
      isEvalSupported: false,
      // Symbols and check marks that a document names but does not contain, and the decoders for scanned sheets.
      standardFontDataUrl: packaged('fonts'),
      wasmUrl: packaged('decoders'),
    });
    this.pdf = (await Promise.race([reading.promise, this.noThread])) ?? undefined;
    return this.pdf?.numPages ?? 0;
  }

  /** Draws a page for a width in CSS pixels. Null when another drawing was asked for meanwhile. */
  async draw(number: number, width: number): Promise<HTMLCanvasElement | null> {
    const turn = ++this.turn;
    this.drawing?.cancel();
    try {
      const page = await this.pdf!.getPage(number);
      if (turn !== this.turn) return null;
      const natural = page.getViewport({ scale: 1 });
      const scale = Math.min((width / natural.width) * devicePixelRatio, Math.sqrt(MAX_PIXELS / (natural.width * natural.height)));
      const viewport = page.getViewport({ scale });
      const canvas = document.createElement('canvas');
      canvas.width = Math.round(viewport.width);
      canvas.height = Math.round(viewport.height);
      canvas.style.width = `${width}px`;
      this.drawing = page.render({ canvas, viewport });
      await this.drawing.promise;
      return turn === this.turn ? canvas : null;
    } catch (error) {
      if (turn === this.turn) throw error;
      return null;
    }
  }

  /**
   * Puts the page's text into the canvas, where a screen reader finds it. The library's own method for the whole text needs
   * more than Safari has.
   */
  async describe(number: number, canvas: HTMLCanvasElement): Promise<void> {
    const page = await this.pdf!.getPage(number);
    const reader: ReadableStreamDefaultReader<TextContent> = page.streamTextContent().getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      canvas.append(part.value.items.map((item) => ('str' in item ? item.str + (item.hasEOL ? '\n' : '') : '')).join(''));
    }
  }

  /** Every page as a picture, sharp enough for paper. */
  async pictures(): Promise<string[]> {
    const pictures: string[] = [];
    for (let number = 1; number <= this.pdf!.numPages; number++) {
      const page = await this.pdf!.getPage(number);
      const viewport = page.getViewport({ scale: PAPER_SCALE });
      const canvas = document.createElement('canvas');
      canvas.width = viewport.width;
      canvas.height = viewport.height;
      await page.render({ canvas, viewport, intent: 'print' }).promise;
      pictures.push(canvas.toDataURL('image/jpeg', 0.9));
    }
    return pictures;
  }

  close(): void {
    this.turn++;
    this.thread.terminate();
  }
}
