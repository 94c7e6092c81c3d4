import type { Page } from '@playwright/test';
import type { World } from '@server/world/world';

/** What a page costs its patient. The browser tests and `npm run bench` measure it with the same functions. */

/** The most that the web's home page may load until its blocks are there, and the most that it may jump while it fills. */
export const LIMITES = { kB: 140, files: 5, shift: 0.05 };

export const BLOQUES = '.list-dos-cols__item';
export const PRIMERA_CITA = '.resumen-list a[href$="citas"]';

/** Prepares a browser with an empty cache, whose database holds a valid token and these values. */
export async function conSesion(page: Page, world: World, valores: Record<string, string> = {}): Promise<void> {
  const titular = world.paciente('completa');
  // `npm run bench` also runs this with the server of an older tree, which has no `signIn`.
  const accessToken = world.tokens.create({ titular, paciente: titular, entrada: Symbol() });
  await page.goto(`${world.origin}/Velmora/host.js`);
  await page.evaluate(
    (guardados) =>
      new Promise((resolve) => {
        const open = indexedDB.open('VLM');
        open.addEventListener('upgradeneeded', () => {
          const store = open.result.createObjectStore('keyvaluepairs');
          for (const [key, value] of Object.entries(guardados)) store.put(value, key);
        });
        open.addEventListener('success', () => resolve(open.result.close()));
      }),
    { accessToken, ...valores },
  );
}

/** The size of the first load's scripts and styles that the page has received, until a moment of its clock. Later parts come beside them. */
export async function peso(page: Page, hasta = Infinity): Promise<{ kB: number; files: number }> {
  const sizes = await page.evaluate(
    (limite) =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
        .filter(({ name, responseEnd }) => /\.(js|css)$/.test(name) && !name.includes('/chunk-') && responseEnd <= limite)
        .map(({ encodedBodySize }) => encodedBodySize),
    hasta,
  );
  return { kB: sizes.reduce((sum, size) => sum + size, 0) / 1000, files: sizes.length };
}

/** The sum of the page's layout shifts so far. */
export const saltos = (page: Page) =>
  page.evaluate(async () => {
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type: 'layout-shift', buffered: true });
    return (observer.takeRecords() as unknown as { value: number }[]).reduce((sum, { value }) => sum + value, 0);
  });
