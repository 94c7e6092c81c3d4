import { expect, type Page } from '@playwright/test';
import type { Caja } from '@pages/tour/guia/colocar';

/** Pixels of a picture for each pixel of the page. */
export const DENSIDAD = 2;

/** Pixels of the page that a picture shows around something without a frame of its own. */
const AIRE = 12;

const enCamino = new WeakMap<Page, Set<unknown>>();

/** Counts a page's requests, for `reposar`. */
export function vigilar(page: Page): void {
  const peticiones = new Set<unknown>();
  enCamino.set(page, peticiones);
  page.on('request', (peticion) => peticiones.add(peticion));
  page.on('requestfinished', (peticion) => peticiones.delete(peticion));
  page.on('requestfailed', (peticion) => peticiones.delete(peticion));
}

/** Waits until no request is on its way. */
export async function reposar(page: Page): Promise<void> {
  await page.mouse.move(0, 0);
  await expect.poll(() => enCamino.get(page)!.size, { timeout: 30_000 }).toBe(0);
  await page.waitForFunction(
    () =>
      ![...document.querySelectorAll('app-cargando, dialog[open]')].some((espera) => espera.checkVisibility()) &&
      [...document.images].every((imagen) => imagen.complete || !imagen.checkVisibility()),
  );
  await page.evaluate(async () => {
    (document.activeElement as HTMLElement).blur();
    await document.fonts.ready;
  });
}

/** The box around everything that a selector finds, at most `maximo` high. A longer box ends where it cuts the fewest lines and controls. */
export async function medir(page: Page, selector: string, maximo = Infinity): Promise<Caja> {
  const elementos = page.locator(selector).filter({ visible: true });
  await elementos.first().waitFor();
  return elementos.evaluateAll(
    (todos, [aire, maximo]) => {
      const cajas = todos.map((elemento) => elemento.getBoundingClientRect());
      const conMarco = todos.length === 1 && todos[0].matches('.tarjeta, .resumen, .list-dos-cols__item');
      const lateral = conMarco ? 0 : aire;
      const margen = todos[0].closest('.header, .pre-header') ? 0 : lateral;
      const x = Math.max(0, Math.floor(Math.min(...cajas.map(({ left }) => left))) - lateral);
      const y = Math.max(0, Math.floor(Math.min(...cajas.map(({ top }) => top))) - margen);
      const derecha = Math.min(innerWidth, Math.ceil(Math.max(...cajas.map(({ right }) => right))) + lateral);
      let fin = Math.ceil(Math.max(...cajas.map(({ bottom }) => bottom))) + margen;
      if (fin > y + maximo) {
        const enteros = todos
          .flatMap((elemento) => [...elemento.querySelectorAll('h2, h3, p, tr, li, dl > div, .bloque, label, a, button, input, select, iframe')])
          .map((elemento) => {
            const { top, bottom } = elemento.getBoundingClientRect();
            // A heading stays together with the edge of its card and with its first line.
            return elemento.matches('h2, h3') ? { top: top - 2 * aire, bottom: bottom + 4 * aire } : { top, bottom };
          });
        const cortados = Array.from({ length: maximo / 3 }, (_, menos) => {
          const corte = y + maximo - menos;
          return enteros.filter(({ top, bottom }) => top + 1 < corte && corte < bottom).length;
        });
        fin = y + maximo - cortados.indexOf(Math.min(...cortados));
      }
      return { x, y, ancho: derecha - x, alto: fin - y };
    },
    [AIRE, maximo],
  );
}

/**
 * Cuts a screenshot into WebP pictures, one for each box, in the same order. The tour shows only anchors undimmed, so the other
 * pictures are coarser, and blank where a later one covers them.
 */
export async function recortar(page: Page, captura: Buffer, cajas: (Caja & { paso?: number })[]): Promise<Buffer[]> {
  const imagenes = await page.evaluate(
    async ([captura, cajas, densidad]) => {
      const entera = await createImageBitmap(new Blob([Uint8Array.from(atob(captura), (letra) => letra.charCodeAt(0))]));
      return cajas.map(({ x, y, ancho, alto, paso }, i) => {
        const [escala, calidad] = paso ? [densidad, 0.6] : [densidad * 0.75, 0.25];
        const lienzo = Object.assign(document.createElement('canvas'), { width: ancho * escala, height: alto * escala });
        const pincel = lienzo.getContext('2d')!;
        pincel.imageSmoothingQuality = 'high';
        pincel.scale(escala, escala);
        pincel.translate(-x, -y);
        pincel.drawImage(entera, 0, 0, entera.width / densidad, entera.height / densidad);
        pincel.fillStyle = getComputedStyle(document.body).backgroundColor;
        // The blank part is a little smaller than the box, so that no gap opens when the pictures are scaled.
        if (!paso) for (const otra of cajas.slice(i + 1)) pincel.fillRect(otra.x + 6, otra.y + 6, otra.ancho - 12, otra.alto - 12);
        return lienzo.toDataURL('image/webp', calidad);
      });
    },
    [captura.toString('base64'), cajas, DENSIDAD] as const,
  );
  return imagenes.map((imagen) => Buffer.from(imagen.split(',')[1], 'base64'));
}
