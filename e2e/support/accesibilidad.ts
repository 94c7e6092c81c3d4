import AxeBuilder from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';

const REGLAS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa', 'best-practice'];

/**
 * What axe finds against WCAG 2.2 AA and its own best practices: `expect(await barriers(page)).toEqual([])`.
 * @param tapado something that an open list or a window's buttons half cover, and that axe would measure as too small to touch
 */
export async function barriers(page: Page, tapado?: string): Promise<string[]> {
  // The other mode of axe opens a second page, and this one would then stop drawing.
  const axe = new AxeBuilder({ page }).setLegacyMode().options({ resultTypes: ['violations'] });
  if (tapado) axe.exclude(tapado);
  const { violations } = await axe.withTags(REGLAS).analyze();
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0].html}`);
}

/** Texts that do not fit in their place, or leave the window at a side. An element that scrolls cuts nothing. */
export const cutTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const cortes = (element: Element) => {
      const { overflowX, overflowY } = getComputedStyle(element);
      return {
        rueda: /auto|scroll/.test(overflowX),
        x: /hidden|clip/.test(overflowX),
        y: /hidden|clip/.test(overflowY),
        caja: element.getBoundingClientRect(),
      };
    };
    const textos = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const cortados: string[] = [];
    for (let nodo = textos.nextNode(); nodo; nodo = textos.nextNode()) {
      const padre = nodo.parentElement!;
      if (!nodo.textContent!.trim() || !padre.checkVisibility({ visibilityProperty: true })) continue;
      // These repeat a text that is whole nearby, and may end in an ellipsis: the bar's title, an appointment in its day's cell.
      if (padre.closest('.menu-seccion, .evento--breve')) continue;
      const rango = document.createRange();
      rango.selectNodeContents(nodo);
      const texto = rango.getBoundingClientRect();
      const sobre: ReturnType<typeof cortes>[] = [];
      for (let e: Element | null = padre; e && e !== document.body; e = e.parentElement) sobre.push(cortes(e));
      // A text only for screen readers.
      if (sobre.some(({ caja }) => caja.width <= 1)) continue;
      const fuera = (texto.left < -1 || texto.right > document.documentElement.clientWidth + 1) && !sobre.some(({ rueda }) => rueda);
      const cortado = ({ x, y, caja }: (typeof sobre)[0]) =>
        (x && (texto.left < caja.left - 1 || texto.right > caja.right + 1)) || (y && (texto.top < caja.top - 1 || texto.bottom > caja.bottom + 1));
      if (fuera || sobre.some(cortado)) cortados.push(nodo.textContent!.trim());
    }
    return cortados;
  });

/**
 * Sets the letter size of a phone whose owner has made it larger, from the next page load on. Like Android's web view, and
 * unlike a larger base size, it enlarges letters and lines, and no box that is measured in `em` or `rem`. Only for `isMobile`
 * windows.
 */
export const letraDelTelefono = (page: Page, porciento: number) =>
  page.addInitScript((tamano) => {
    const estilo = document.createElement('style');
    estilo.textContent = `* { text-size-adjust: ${tamano}% !important; }`;
    addEventListener('DOMContentLoaded', () => document.head.append(estilo));
  }, porciento);

/** Controls that no finger can press, because another element covers them, or they are outside a window that does not scroll there. */
export const sinAlcance = (en: Locator): Promise<string[]> =>
  en.evaluate((lugar) => {
    const aLaVista = [scrollX, scrollY] as const;
    const controles = [...lugar.querySelectorAll<HTMLElement>('a[href], button, input, select, textarea, summary, [role=tab]')];
    const perdidos = controles.filter((control) => {
      if (!control.checkVisibility({ visibilityProperty: true, opacityProperty: true }) || control.matches('.visually-hidden, :disabled'))
        return false;
      control.scrollIntoView({ block: control.offsetHeight > innerHeight / 3 ? 'start' : 'center', inline: 'center' });
      // A link may continue on a second line. Its first line is enough.
      const { x, y, width, height } = control.getClientRects()[0];
      if (width <= 1) return false;
      const encima = document.elementFromPoint(x + width / 2, y + Math.min(height, innerHeight) / 2);
      const etiquetas = [...((control as HTMLInputElement).labels ?? [])];
      return x < -1 || x + width > document.documentElement.clientWidth + 1 || ![control, ...etiquetas].some((parte) => parte.contains(encima));
    });
    scrollTo(...aLaVista);
    return perdidos.map((control) => control.outerHTML.slice(0, 200));
  });

/** Drawings that are wider than their place, and cover the text beside them. */
export const dibujosEncima = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const pincel = document.createElement('canvas').getContext('2d')!;
    return [...document.querySelectorAll('[class*=icon-]:not(:empty)')]
      .filter((pieza) => {
        const { content, display, font, width } = getComputedStyle(pieza, '::before');
        const glifo = /^"([^"]+)"/.exec(content)?.[1];
        if (!glifo || display === 'none' || !pieza.checkVisibility({ visibilityProperty: true })) return false;
        pincel.font = font;
        return pincel.measureText(glifo).width > parseFloat(width) + 1;
      })
      .map((pieza) => pieza.outerHTML.slice(0, 200));
  });

/** Words that begin on one line and end on the next. An address, a code or the name of a file may do so. */
export const brokenWords = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const textos = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const rango = document.createRange();
    const partidas: string[] = [];
    for (let nodo = textos.nextNode(); nodo; nodo = textos.nextNode()) {
      if (!nodo.parentElement!.checkVisibility({ visibilityProperty: true }) || nodo.parentElement!.closest('.visually-hidden')) continue;
      for (const { 0: palabra, index } of nodo.textContent!.matchAll(/(?<![\w@./])\p{L}{4,}(?![\p{L}\w@]|\.\w)/gu)) {
        rango.setStart(nodo, index);
        rango.setEnd(nodo, index + palabra.length);
        if (new Set([...rango.getClientRects()].map(({ top }) => top)).size > 1) partidas.push(palabra);
      }
    }
    return partidas;
  });

/** Presses Tab until the element has the focus, as a patient without a mouse does. */
export async function tabTo(target: Locator): Promise<void> {
  for (let i = 0; i < 30; i++) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await target.page().keyboard.press('Tab');
  }
  throw new Error(`Not reached by keyboard: ${target}`);
}
