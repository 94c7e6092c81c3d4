/**
 * Prints what patients wait for, on a slow processor: the signed-in home, with its bytes of script and style, and a long
 * list of past appointments.
 */
import { chromium } from '@playwright/test';
import { citasDe, vantea } from '@server/citacion/citas';
import { dia } from '@server/world/tiempo';
import { start } from '@server/velmora';

/**
 * The limit in kB of 1000 bytes. It decides the exit code; the measured times are only printed.
 */
const GOAL = 170;
const SLOWDOWN = 4;

const velmora = await start();
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const page = await browser.newPage();
const network = await page.context().newCDPSession(page);
await network.send('Network.enable');
await network.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

await page.goto(`${velmora.origin}/Velmora/index.aspx`);
/**
 * The type of a request arrives with its response and its size only at the end, so two maps joined
 * by request id hold them.
 */
const sizes = new Map<string, number>();
const kinds = new Map<string, string>();
network.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => sizes.set(requestId, encodedDataLength));
// The first page may have left files in the cache. Emptying it makes the sign-in download them
// again, so they count in full.
await network.send('Network.clearBrowserCache');

const before = Date.now();
await page.locator('a:has(code:text-is("completa"))').click();
await page.locator('app-inicio h1, app-inicio [data-contenido]').first().waitFor();
const time = Date.now() - before;

const bytes = [...sizes].filter(([id]) => ['Script', 'Stylesheet'].includes(kinds.get(id)!)).reduce((sum, [, size]) => sum + size, 0);
console.log(
  `Signed-in home: ${(bytes / 1000).toFixed(1)} kB of script and style (goal: at most ${GOAL} kB), content after ${time} ms at 1/${SLOWDOWN} speed`,
);

const PASADAS = 5_000;
// Replaces the list before the appointments page is opened. The entries lie one hour apart, going
// back from ten days ago: 5000 of them span about 208 days.
citasDe(velmora.paciente('completa')).vanteaAnteriores = Array.from({ length: PASADAS }, (_, i) => vantea(dia(-10) - i * 3_600_000));
const pagina = (numero: number) => page.getByRole('button', { name: String(numero), exact: true });
/**
 * The time covers the action and the wait until its result is visible.
 */
const medir = async (accion: () => Promise<void>, visible: () => Promise<void>) => {
  const antes = Date.now();
  await accion();
  await visible();
  return Date.now() - antes;
};
await page.getByRole('link', { name: 'Citas', exact: true }).first().click();
const abrir = await medir(
  () => page.getByRole('tab', { name: 'Citas anteriores' }).click(),
  () => page.locator('citas-anteriores datos-cita').first().waitFor(),
);
/**
 * Must follow directly on the opening, while the remaining appointments are still loading.
 */
const mientras = await medir(
  () => pagina(3).click(),
  () => page.locator('citas-anteriores .active', { hasText: '3' }).waitFor(),
);
/**
 * With no action, this measures only the wait that remains after the previous step, not the whole
 * loading time.
 */
const todas = await medir(
  async () => {},
  () => page.locator('citas-anteriores .cargando').waitFor({ state: 'detached', timeout: 300_000 }),
);
const despues = await medir(
  () => pagina(5).click(),
  () => page.locator('citas-anteriores .active', { hasText: '5' }).waitFor(),
);
console.log(
  `${PASADAS} past appointments: the first shown after ${abrir} ms, another page after ${mientras} ms while the rest arrives (${todas} ms), and after ${despues} ms with all of them`,
);

await browser.close();
await velmora.stop();
// Exactly 170 kB still passes with 0, and 170.1 kB gives 1. Setting the code instead of exiting
// lets pending output finish.
process.exitCode = bytes / 1000 > GOAL ? 1 : 0;
