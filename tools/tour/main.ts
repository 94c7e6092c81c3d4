/**
 * `npm run tour`: takes the pictures of the guided tour from the app's own pages (`guion.ts` says which), and writes down where
 * each of them lies, for the tour's mock. The clock stands still, so a page that has not changed gives the same files.
 */
import { chromium, type Page } from '@playwright/test';
import { readdirSync, rmSync, writeFileSync } from 'node:fs';
import { mock } from 'node:test';
import { format, resolveConfig } from 'prettier';
import type { Idioma } from '@core/texts/i18n.service';
import type { Escena, Foto } from '@pages/tour/maqueta/escena';
import { DENSIDAD, medir, recortar, reposar, vigilar } from './camara';
import { CABECERA, PAGINAS, type Toma } from './guion';

const CARPETA = 'src/images/tour';
const MEDIDAS = 'src/pages/tour/maqueta/escenas.ts';
const AHORA = new Date('2026-03-10T10:30:00+01:00');
const PACIENTE = 'completa';
/** The most bytes that all pictures of one language may have. */
const LIMITE = 2_000_000;
/** Pixels of a page that are kept below its last picture. */
const COLA = 160;

/** The pictures for one language and one kind of window. `alto` is the usual greatest height of an anchor. */
interface Serie {
  idioma: Idioma;
  banda: '' | '--sm' | '--xs';
  ancho: number;
  alto: number;
  tomas: Toma[];
}

const SERIES: Serie[] = [
  ...(['es', 'eu'] as const).flatMap((idioma): Serie[] => [
    { idioma, banda: '', ancho: 1024, alto: 600, tomas: [CABECERA, ...PAGINAS] },
    { idioma, banda: '--xs', ancho: 375, alto: 380, tomas: [CABECERA, ...PAGINAS] },
  ]),
  // On a tablet the Basque menu is laid out more tightly.
  { idioma: 'eu', banda: '--sm', ancho: 768, alto: 600, tomas: [CABECERA] },
];

mock.timers.enable({ apis: ['Date'], now: AHORA });
// Imported only now, because some data of the service take their date when they load.
const { start } = await import('@server/velmora');
// Every run gives the same pixels, and letters without coloured edges.
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'], args: ['--disable-partial-raster', '--disable-lcd-text'] });
const ficheros = new Map<string, Buffer>();

async function fotografiar(page: Page, { nombre, pasos, ruta, preparar, sin, recortes }: Toma, serie: Serie): Promise<Escena> {
  if (ruta) {
    await page.evaluate((ruta) => {
      history.pushState({ ruta }, '', ruta.slice(1));
      dispatchEvent(new PopStateEvent('popstate', { state: { ruta } }));
    }, ruta);
    // The router writes this number when the page is there.
    await page.waitForFunction(() => history.state?.navigationId);
  }
  await preparar?.(page);
  const estilo = await page.addStyleTag({ content: `${sin ?? ':not(*)'} { display: none !important } .breadcrumb { box-shadow: none !important }` });
  const movil = serie.banda === '--xs';
  const presentes = recortes.filter(({ soloAncho }) => !(movil && soloAncho));
  for (const { de } of presentes) await medir(page, de);
  await reposar(page);

  const cajas: Omit<Foto, 'fichero'>[] = [];
  for (const { de, paso, alto, altoMovil } of presentes)
    cajas.push({ ...(await medir(page, de, paso && ((movil ? altoMovil : alto) ?? serie.alto))), paso });
  const contenido = (await page.locator('main').boundingBox())!;
  const esCabecera = nombre === CABECERA.nombre;
  const arriba = esCabecera ? 0 : Math.round(contenido.y);
  const ultima = Math.max(...cajas.map(({ y, alto }) => y + alto));
  const abajo = esCabecera ? ultima : Math.min(ultima + COLA, Math.round(contenido.y + contenido.height));
  const captura = await page.screenshot({ clip: { x: 0, y: arriba, width: serie.ancho, height: abajo - arriba }, animations: 'disabled' });
  await estilo.evaluate((elemento: Element) => elemento.remove());

  for (const caja of cajas) caja.y -= arriba;
  const medidas = { ancho: serie.ancho, alto: abajo - arriba };
  const [resto, ...imagenes] = await recortar(page, captura, [{ x: 0, y: 0, ...medidas }, ...cajas]);
  const guardar = (nombre: string, imagen: Buffer) => {
    const fichero = `${nombre}${serie.banda}_${serie.idioma}.webp`;
    ficheros.set(fichero, imagen);
    return fichero;
  };
  const fotos = presentes.map(({ nombre }, i): Foto => ({ fichero: guardar(nombre, imagenes[i]), ...cajas[i] }));
  const fondo = esCabecera ? undefined : guardar(`fondo_${nombre}`, resto);
  return { pasos, ...medidas, fondo, fotos };
}

async function recorrer(serie: Serie): Promise<Escena[]> {
  const velmora = await start();
  velmora.paciente(PACIENTE).datos.idioma = serie.idioma;
  const page = await browser.newPage({
    // High enough for every page, so that nothing scrolls and nothing sticks to an edge.
    viewport: { width: serie.ancho, height: 4000 },
    deviceScaleFactor: DENSIDAD,
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
    reducedMotion: 'reduce',
    bypassCSP: true,
  });
  // Set by hand, because `page.clock` follows the clock of this process, which is stopped.
  await page.addInitScript(`Date = class extends Date {
    constructor(...partes) { super(...(partes.length ? partes : [Date.now()])); }
    static now = () => ${AHORA.getTime()};
  }`);
  await page.goto(`${velmora.origin}/Velmora/index.aspx`);
  await page.locator(`a:has(code:text-is("${PACIENTE}"))`).click();
  await page.locator(`html[lang=${serie.idioma}] .resumen`).waitFor();
  vigilar(page);
  const escenas = [];
  for (const toma of serie.tomas) {
    try {
      escenas.push(await fotografiar(page, toma, serie));
    } catch (cause) {
      const captura = `test-results/tour-${toma.nombre}${serie.banda}_${serie.idioma}.png`;
      await page.screenshot({ path: captura });
      throw new Error(`The page is not as guion.ts expects it: see ${captura}`, { cause });
    }
  }
  await page.close();
  await velmora.stop();
  return escenas;
}

const escenas = Object.fromEntries(await Promise.all(SERIES.map(async (serie) => [serie.idioma + serie.banda, await recorrer(serie)])));
await browser.close();

for (const idioma of ['es', 'eu']) {
  const suyos = [...ficheros].filter(([fichero]) => fichero.endsWith(`_${idioma}.webp`));
  const bytes = suyos.reduce((suma, [, imagen]) => suma + imagen.length, 0);
  console.log(`${idioma}: ${suyos.length} pictures, ${Math.round(bytes / 1000)} kB`);
  if (bytes <= LIMITE) continue;
  console.error(`That is more than ${LIMITE / 1000} kB: do not commit them.`);
  process.exitCode = 1;
}

for (const fichero of readdirSync(CARPETA)) if (fichero.endsWith('.webp')) rmSync(`${CARPETA}/${fichero}`);
for (const [fichero, imagen] of ficheros) writeFileSync(`${CARPETA}/${fichero}`, imagen);
const fuente = `// Written by \`npm run tour\`, with the pictures.
import type { Escenas } from './escena';

export const ESCENAS: Escenas = ${JSON.stringify(escenas)};`;
writeFileSync(MEDIDAS, await format(fuente, { ...(await resolveConfig(MEDIDAS)), filepath: MEDIDAS }));
console.log(`The pictures stand in ${CARPETA}, where they lie on their pages in ${MEDIDAS}. Look at what git calls changed before you commit it.`);
