import { expect, pulsar, retener, Site, test, tokenGuardado, type Page } from './support';

const cabecera = (page: Page) => page.locator('app-header');

async function otraPestana(velmora: Site): Promise<Site> {
  const otra = new Site(velmora.server, await velmora.page.context().newPage());
  await otra.page.goto(velmora.address());
  await otra.page.waitForURL('**/inicio');
  return otra;
}

/** The session lives, and the page is the same. */
async function sigueTrasRecargar(velmora: Site): Promise<void> {
  await velmora.go('/informes');
  await velmora.page.reload();
  await expect(velmora.page.locator('.lista__fila').first()).toBeVisible();
  await expect(velmora.page.getByRole('dialog')).toHaveCount(0);
}

test('a second tab shows the holder, and the first goes on for whom she represents', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  const otra = await otraPestana(velmora);
  await expect(cabecera(otra.page)).toContainText(/Maite/i);
  for (const [site, suyo, ajeno] of [
    [velmora, 'Leo', 'Maite'],
    [otra, 'Maite', 'Leo'],
  ] as const) {
    await site.go('/usuario/datos');
    await expect(site.page.locator('main')).toContainText(new RegExp(suyo, 'i'));
    await expect(site.page.locator('main')).not.toContainText(new RegExp(`\\b${ajeno}\\b`, 'i'));
  }
});

test('a second tab that is closed costs neither the first its session nor a third its way in', async ({ velmora, page }) => {
  await velmora.signIn();
  const primero = await tokenGuardado(page);
  const otra = await otraPestana(velmora);
  await expect.poll(() => tokenGuardado(page)).not.toBe(primero);
  await sigueTrasRecargar(otra);
  await otra.page.close({ runBeforeUnload: true });
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBe(2);
  // What the service does a little later.
  for (const { address } of velmora.received('logoutDelayedZELKA')) velmora.server.tokens.end(address.split('=')[1]);
  await expect.poll(() => tokenGuardado(page)).toBe(primero);
  await otraPestana(velmora);
  await sigueTrasRecargar(velmora);
});

test('a tab that was closed leaves its session to nobody who opens the site next', async ({ velmora, page, context }) => {
  await velmora.signIn();
  await page.reload();
  await expect(cabecera(page)).toBeVisible();
  // The page that was only loaded again is there, and lets the next tab in.
  await otraPestana(velmora).then((otra) => otra.page.close());
  const siguiente = await context.newPage();
  const antes = velmora.received('logoutDelayedZELKA').length;
  await page.close({ runBeforeUnload: true });
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBeGreaterThan(antes);
  await siguiente.goto(velmora.address());
  await expect(siguiente.getByText('¿Quién entra?')).toBeVisible();
});

test('a second tab that is forgotten ends alone', async ({ velmora, page }) => {
  await velmora.signIn();
  const otra = await otraPestana(velmora);
  // Its own clock only: the first tab is in use.
  await otra.page.evaluate(() => {
    const ahora = Date.now;
    Date.now = () => ahora() + 700_000;
    document.dispatchEvent(new Event('mousemove'));
  });
  await expect(otra.page.getByText('¿Quién entra?')).toBeVisible();
  await expect(cabecera(page)).toBeVisible();
  await sigueTrasRecargar(velmora);
});

test('a second tab that is turned away at its start leaves the first its session', async ({ velmora, context }) => {
  await velmora.signIn();
  velmora.answer('getObtenerDatosBasicosPacienteZELKA', { status: 409, times: 1 });
  const otra = await context.newPage();
  await otra.goto(velmora.address());
  await pulsar(otra.getByRole('dialog'), 'Aceptar');
  await expect(otra.getByText('¿Quién entra?')).toBeVisible();
  await sigueTrasRecargar(velmora);
});

test('a tab that the browser had put away finds that "Salir" has ended its session, and then follows the next one', async ({ velmora, page }) => {
  await velmora.signIn();
  const primero = await tokenGuardado(page);
  const dormida = await otraPestana(velmora);
  await expect.poll(() => tokenGuardado(page)).not.toBe(primero);
  await dormida.page.goto('about:blank');
  await velmora.choose('user', 'Salir');
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
  await dormida.page.goto(dormida.address());
  await expect(dormida.page.getByText('¿Quién entra?')).toBeVisible();
  await dormida.page.goto('about:blank');
  await velmora.signIn('madre');
  await dormida.page.goto(dormida.address());
  await expect(cabecera(dormida.page)).toContainText(/Maite/i);
  await sigueTrasRecargar(dormida);
});

test('"Salir" ends a tab as well that is just being reloaded', async ({ velmora, page }) => {
  await velmora.signIn();
  const otra = await otraPestana(velmora);
  await otra.choose('language', 'Euskera');
  await expect(otra.page).toHaveTitle('Hasiera - Velmora');
  // The app has read what the tab has stored, and still waits for its Basque texts.
  const soltar = await retener(otra.page, '**/chunk-*');
  await otra.page.reload({ waitUntil: 'commit' });
  await otra.page.waitForTimeout(1_000);
  await velmora.choose('user', 'Salir');
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
  soltar();
  await expect(otra.page.getByText('¿Quién entra?')).toBeVisible();
});

test('a reload that ends in a failure is still a session, which closing its tab ends', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  velmora.answer('getObtenerDatosBasicosPacienteZELKA', { status: 500 });
  await page.reload();
  await expect(page.getByText('No se ha podido iniciar la aplicación.')).toBeVisible();
  const antes = velmora.received('logoutDelayedZELKA').length;
  await page.close({ runBeforeUnload: true });
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBe(antes + 1);
});

test('"Salir" in one tab ends them all, and each can sign in again', async ({ velmora, page, context }) => {
  await velmora.signIn();
  const publica = await context.newPage();
  await publica.goto(velmora.address('info.aspx#/faq'));
  await expect(publica).toHaveTitle('Preguntas frecuentes - Velmora');
  await page.reload();
  await expect(cabecera(page)).toBeVisible();
  const otra = await otraPestana(velmora);
  await otra.choose('user', 'Salir');
  for (const pestana of [page, otra.page]) await expect(pestana.getByText('¿Quién entra?')).toBeVisible();
  expect(new Set(velmora.received('logoutZELKA').map(({ authorization }) => authorization)).size).toBe(2);
  await publica.goto(velmora.address());
  await expect(publica.getByText('¿Quién entra?'), 'a tab that had only read the token').toBeVisible();
  for (const pestana of [page, otra.page]) {
    await pestana.locator('a:has(code:text-is("completa"))').click();
    await expect(cabecera(pestana)).toBeVisible();
  }
});
