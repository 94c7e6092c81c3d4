/** Prints what the signed-in home costs: bytes of script and style, and the time to its content on a slow processor. */
import { chromium } from '@playwright/test';
import { start } from '../server/velmora';

const GOAL = 170;
const SLOWDOWN = 4;

const velmora = await start();
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const page = await browser.newPage();
const network = await page.context().newCDPSession(page);
await network.send('Network.enable');
await network.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

await page.goto(`${velmora.origin}/Velmora/index.aspx`);
const sizes = new Map<string, number>();
const kinds = new Map<string, string>();
network.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => sizes.set(requestId, encodedDataLength));
await network.send('Network.clearBrowserCache');

const before = Date.now();
await page.locator('a:has(code:text-is("completa"))').click();
await page.locator('app-inicio h1, app-inicio [data-contenido]').first().waitFor();
const time = Date.now() - before;

const bytes = [...sizes].filter(([id]) => ['Script', 'Stylesheet'].includes(kinds.get(id)!)).reduce((sum, [, size]) => sum + size, 0);
console.log(
  `Signed-in home: ${(bytes / 1000).toFixed(1)} kB of script and style (goal: at most ${GOAL} kB), content after ${time} ms at 1/${SLOWDOWN} speed`,
);

await browser.close();
await velmora.stop();
process.exitCode = bytes / 1000 > GOAL ? 1 : 0;
