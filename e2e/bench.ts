/**
 * Prints how long patients wait on a slow phone, as the median of fifteen runs. With five runs, two medians of the same tree
 * still differ by 5 %. Every time is taken inside the page.
 *
 *     npm run bench                 this tree
 *     npm run bench -- cf2ba21      beside a commit, which is built first; the two take turns
 *     npm run bench -- ../before    beside another folder, built for web and phone
 *
 * The times mean something only on a machine that does nothing else.
 */
import { loadavg } from 'node:os';
import { resolve } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { tsImport } from 'tsx/esm/api';
import { citasDe, vantea } from '@server/citacion/citas';
import { start, type Velmora } from '@server/velmora';
import { dia } from '@server/world/tiempo';
import { BLOQUES, conSesion, leido, LIMITES, peso, PRIMERA_CITA, saltos } from './support';

const RUNS = 15;
const SLOWDOWN = 4;
/** 1.6 Mbit/s down, 750 kbit/s up. */
const SLOW_LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 93_750 };
const PHONE = { width: 375, height: 760 };
const DESKTOP = { width: 1280, height: 900 };
const PAST = 5_000;
/** Sections that patients open from the home page, each with an element of its page. The runs take turns with them. */
const SECTIONS = [
  ['informes', 'app-informes-list *'],
  ['citas', 'app-citas-list *'],
  ['monitorizacion', 'app-automediciones-list *'],
];

const FIGURES = {
  kB: `script and style until the home's blocks, kB (at most ${LIMITES.kB})`,
  files: `  in files (at most ${LIMITES.files})`,
  blocks: "the home's blocks, slow line and processor, ms",
  appointment: '  the first appointment in "Próximos días"',
  warm: '  the blocks at a later visit, from a warm cache',
  basque: '  the blocks in Basque',
  atOnce: '  from a press on a section to its page, as soon as the blocks are there',
  later: '  two seconds after them',
  processor: "the home's blocks, slow processor alone, ms",
  shift: `layout shift of the home at ${PHONE.width} px (at most ${LIMITES.shift})`,
  wideShift: `  at ${DESKTOP.width} px`,
  turn: `turning a page while ${PAST} past appointments arrive, ms`,
  signIn: "the phone app's sign-in page, slow processor, ms",
  tiles: '  from "Entrar" to its tiles',
};
type Figures = Partial<Record<keyof typeof FIGURES, number>>;
type Scene = (page: Page, velmora: Velmora, run: number) => Promise<Figures>;

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1];

/** Runs in the page. Marks every press, and the end of the first frame that shows each of these elements without the banner over it. */
function markMoments(selectors: string[]): void {
  const waiting = new Set(selectors);
  addEventListener('pointerdown', ({ timeStamp }) => performance.mark('press', { startTime: timeStamp }), true);
  new MutationObserver(() => {
    if (document.getElementById('loading')?.style.display !== 'none') return;
    for (const selector of waiting) {
      const element = document.querySelector(selector);
      if (!element) continue;
      waiting.delete(selector);
      // The observer runs in the frame that lays the element out, even if that frame has begun. The first task after it follows the painting.
      new ResizeObserver((_, observer) => {
        observer.disconnect();
        (globalThis as any).scheduler.postTask(() => performance.mark(selector), { priority: 'user-blocking' });
      }).observe(element);
    }
  }).observe(document, { subtree: true, childList: true, attributeFilter: ['style', 'aria-current'] });
}

/** Waits inside the page, because the driver's own ways of waiting would use much of the slow processor. */
const moment = (page: Page, mark: string) =>
  page.evaluate(
    (name) =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error(`${name} did not come`)), 60_000);
        new PerformanceObserver((marks) => {
          const last = marks.getEntriesByName(name).at(-1);
          if (last) resolve(last.startTime);
        }).observe({ type: 'mark', buffered: true });
      }),
    mark,
  );

/** Runs in the page. Presses the last of these links at a moment of the page's clock, and returns when it was pressed. */
async function pressAt([links, when]: readonly [string, number]): Promise<number> {
  await new Promise((resolve) => setTimeout(resolve, when - performance.now()));
  let link: HTMLElement | undefined;
  while (!(link = [...document.querySelectorAll<HTMLElement>(links)].at(-1))) await new Promise(requestAnimationFrame);
  const pressed = performance.now();
  link.click();
  return pressed;
}

const sincePress = async (page: Page, mark: string) => (await moment(page, mark)) - (await moment(page, 'press'));

async function open(page: Page, address: string, marks: string[], slowLine = false): Promise<void> {
  await page.addInitScript(markMoments, marks);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  if (slowLine) {
    await browser.send('Network.enable');
    await browser.send('Network.emulateNetworkConditions', SLOW_LINE);
  }
  await page.goto(address, { waitUntil: 'commit' });
}

async function home(page: Page, velmora: Velmora, { slowLine = true, language = 'es' } = {}) {
  await conSesion(page, velmora, { language });
  await open(page, `${velmora.origin}/Velmora/index.aspx`, [BLOQUES, PRIMERA_CITA], slowLine);
  return { blocks: await moment(page, BLOQUES), appointment: await moment(page, PRIMERA_CITA) };
}

async function filled(page: Page): Promise<number> {
  await page.waitForLoadState('networkidle');
  return saltos(page);
}

/** From the second visit on, a browser also keeps the compiled scripts. */
const segundaVisita: Scene = async (page, velmora) => {
  for (let visitas = 0; visitas < 2; visitas++) {
    await home(page, velmora, { slowLine: false });
    await page.waitForLoadState('networkidle');
  }
  return { warm: (await home(page, velmora)).blocks };
};

/** Opens a section from the home page, this long after its blocks are there. */
const section =
  (figure: 'atOnce' | 'later', after: number): Scene =>
  async (page, velmora, run) => {
    const [path, there] = SECTIONS[run % SECTIONS.length];
    await conSesion(page, velmora);
    await open(page, `${velmora.origin}/Velmora/index.aspx`, [BLOQUES, there], true);
    const when = (await moment(page, BLOQUES)) + after;
    const press = await page.evaluate(pressAt, [`main a[href="${path}"]`, when] as const);
    return { [figure]: (await moment(page, there)) - press };
  };

const scenes: Scene[] = [
  async (page, velmora) => {
    const moments = await home(page, velmora);
    return { ...moments, ...(await peso(page, moments.blocks)), shift: await filled(page) };
  },
  async (page, velmora) => {
    await page.setViewportSize(DESKTOP);
    await home(page, velmora);
    return { wideShift: await filled(page) };
  },
  segundaVisita,
  async (page, velmora) => ({ basque: (await home(page, velmora, { language: 'eu' })).blocks }),
  section('atOnce', 0),
  section('later', 2_000),
  async (page, velmora) => ({ processor: (await home(page, velmora, { slowLine: false })).blocks }),
  async (page, velmora) => {
    citasDe(velmora.paciente('completa')).vanteaAnteriores = Array.from({ length: PAST }, (_, i) => vantea(dia(-10) - i * 3_600_000));
    await home(page, velmora, { slowLine: false });
    await page.locator(PRIMERA_CITA).first().click();
    await page.getByRole('tab', { name: 'Citas anteriores' }).click();
    // A press waits for the reply that is just being read, so one press alone says little.
    const turns: number[] = [];
    for (const number of [3, 2, 3, 2, 3]) {
      const current = `citas-anteriores .page-item:nth-child(${number + 1}) [aria-current]`;
      await page.evaluate(() => performance.clearMarks());
      await page.evaluate(markMoments, [current]);
      await page.locator(`citas-anteriores .page-link:text-is("${number}")`).click();
      turns.push(await sincePress(page, current));
    }
    if (!(await page.locator('citas-anteriores .cargando').count())) throw new Error('All had arrived before the pages were turned');
    return { turn: median(turns) };
  },
  async (page, velmora) => {
    const [form, tile] = ['#loginApp', '.inicio-app-list__bloque'];
    const { datos, password } = velmora.paciente('completa');
    await page.addInitScript(leido);
    await open(page, `${velmora.origin}/phone/android/www/`, [form, tile]);
    const signIn = await moment(page, form);
    await page.getByLabel('KELNU').fill(datos.kelnu);
    await page.getByLabel('Contraseña', { exact: true }).fill(password);
    await page.getByRole('button', { name: 'Entrar' }).click();
    return { signIn, tiles: await sincePress(page, tile) };
  },
];

const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
/** The server decides what a browser may keep, so each tree uses its own server for a visit that depends on this. */
const servidorDe = async (folder: string): Promise<typeof start> => {
  const tsconfig = resolve(folder, 'tsconfig.json');
  return (await tsImport(resolve(folder, 'server/velmora.ts'), { parentURL: import.meta.url, tsconfig })).start;
};
const trees = await Promise.all(
  ['.', ...process.argv.slice(2, 3)].map(async (folder) => ({
    dist: resolve(folder, 'dist'),
    suServidor: folder === '.' ? start : await servidorDe(folder),
    runs: [] as Figures[],
  })),
);
for (let run = 0; run < RUNS; run++) {
  for (const scene of scenes) {
    for (const { dist, suServidor, runs } of trees) {
      const velmora = await (scene === segundaVisita ? suServidor : start)({ dist });
      const page = await browser.newPage({ locale: 'es-ES', viewport: PHONE });
      runs.push(await scene(page, velmora, run));
      await page.close();
      await velmora.stop();
    }
  }
}
await browser.close();

const cell = (text: string) => text.padStart(9);
const row = (label: string, cells: string[]) => console.log(label.padEnd(62) + cells.map(cell).join(''));

row(`medians of ${RUNS}, processor at 1/${SLOWDOWN}, load ${loadavg()[0].toFixed(1)}`, trees[1] ? ['here', 'there', 'ratio'] : []);
for (const [figure, label] of Object.entries(FIGURES) as [keyof Figures, string][]) {
  const [here, there] = trees.map(({ runs }) => median(runs.flatMap((figures) => figures[figure] ?? [])));
  const digits = { kB: 1, shift: 3, wideShift: 3 }[figure as string] ?? 0;
  row(label, [here.toFixed(digits), ...(trees[1] ? [there.toFixed(digits), there ? (here / there).toFixed(2) : ''] : [])]);
}
