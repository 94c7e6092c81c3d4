/*
 * Tests how the tabs of one browser share a sign-in: what a second tab shows, which token the
 * shared database holds, and which tabs end when one is closed, signed out or left idle. A test
 * signs in with the fixture's tab, and otraPestana then adds a tab beside it, in a Site with the
 * same server, so that received() counts the requests of both. A visible header stands for a
 * running session and "¿Quién entra?" for an ended one. sigueTrasRecargar also reloads, because a
 * page that is still on screen does not prove that its session works.
 */
import { campo, expect, pulsar, retener, Site, test, tokenGuardado, type Page } from './support';

const cabecera = (page: Page) => page.locator('app-header');

/**
 * A session must exist already: nobody signs in here, and without one the wait for "/inicio" would
 * run out. The fixture does not stop this Site, whose server belongs to the first one.
 */
async function otraPestana(velmora: Site): Promise<Site> {
  // A page of the same context shares localStorage and IndexedDB with the first tab, but has its
  // own sessionStorage.
  const otra = new Site(velmora.server, await velmora.page.context().newPage());
  await otra.page.goto(velmora.address());
  await otra.page.waitForURL('**/inicio');
  return otra;
}

/** Checks that the session is alive, and that a reload keeps the page. */
async function sigueTrasRecargar(velmora: Site): Promise<void> {
  // The home page would not do here, because a tab that lost its place and started anew could end
  // there too.
  await velmora.go('/informes');
  await velmora.page.reload();
  await expect(velmora.page.locator('.lista__fila').first()).toBeVisible();
  // Counted after the rows are visible, so that zero dialogs cannot mean a page that is not drawn
  // yet.
  await expect(velmora.page.getByRole('dialog')).toHaveCount(0);
}

/** Checks that the first tab goes on as Leo, and the second one as his mother. */
async function cadaUnaSigue(primera: Site, segunda: Site): Promise<void> {
  // Without "as const" the site and the names would share one union type, and site.go would not
  // compile.
  for (const [site, suyo, ajeno] of [
    [primera, 'Leo', 'Maite'],
    [segunda, 'Maite', 'Leo'],
  ] as const) {
    await site.go('/usuario/datos');
    await expect(site.page.locator('main')).toContainText(new RegExp(suyo, 'i'));
    // The search ignores case, so the word boundaries keep "Leo" from matching inside a word such
    // as "empleo". The check before it has already waited for the right person's page.
    await expect(site.page.locator('main')).not.toContainText(new RegExp(`\\b${ajeno}\\b`, 'i'));
  }
}

test('a second tab shows the holder, and the first one goes on with the person that she represents', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  const otra = await otraPestana(velmora);
  await expect(cabecera(otra.page)).toContainText(/Maite/i);
  await cadaUnaSigue(velmora, otra);
});

// The stored token goes from A to B when the second tab enters, and back to A after that tab is
// closed. The third tab and the last reload show that A still works once the tokens of the logout
// requests have ended.
test('after a second tab is closed, the first keeps its session and a third can enter', async ({ velmora, page }) => {
  await velmora.signIn();
  const primero = await tokenGuardado(page);
  const otra = await otraPestana(velmora);
  await expect.poll(() => tokenGuardado(page)).not.toBe(primero);
  await sigueTrasRecargar(otra);
  // With runBeforeUnload the page runs its leaving handlers, which a plain close() skips. The call
  // does not wait for the page to close, so the next line polls.
  await otra.page.close({ runBeforeUnload: true });
  // One request comes from the reload in sigueTrasRecargar, and one from the closing.
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBe(2);
  // The service ends these tokens a little later.
  for (const { address } of velmora.received('logoutDelayedZELKA')) velmora.server.tokens.end(address.split('=')[1]);
  await expect.poll(() => tokenGuardado(page)).toBe(primero);
  await otraPestana(velmora);
  await sigueTrasRecargar(velmora);
});

test('a link that is opened in a new tab shows its page; one that nobody may see, or knows, shows the home page', async ({
  velmora,
  page,
  context,
}) => {
  await velmora.signIn('completa', '/inicio');
  // The wait for the new page begins before the click, or its event could pass unheard.
  const [nueva] = await Promise.all([
    context.waitForEvent('page'),
    page
      .locator('.resumen-list a')
      .first()
      .click({ modifiers: ['ControlOrMeta'] }),
  ]);
  await expect(nueva).toHaveTitle(/^Citas/);
  // Emptied only after the link to Citas has worked. Each goto below loads the app again, so its
  // start meets the changed data.
  velmora.server.paciente('completa').secciones = [];
  for (const ruta of ['informes', 'no-existe', 'verificacion']) {
    await nueva.goto(velmora.address(ruta));
    await expect(nueva).toHaveTitle(/^Inicio/);
  }
});

test('a link in a new tab brings no words of a stranger into the app, and never opens the video room', async ({ velmora, context }) => {
  await velmora.signIn('completa');
  // Encoded, the quotes, braces and commas of the JSON travel as one parameter value in the
  // address, and "806" stays readable in it for the check below.
  const aviso = encodeURIComponent(JSON.stringify({ id: '9', descripcion: 'Llame ya al 806' }));
  const nueva = await context.newPage();
  // The order matters for the last two cases. The one before them ends at "inicio", so
  // "inicio#/..." differs only after the "#", and it ends in turn at the address that the last
  // case extends. "%76" is an escaped "v".
  for (const [ruta, titulo] of [
    [`citas/solicitud-cita;cita=${aviso}`, 'Pedir cita previa'],
    [`citas/(solicitud-cita;cita=${aviso})`, 'Citas'],
    ['informes;breadcrumb=Llame_ya_al_806', 'Informes'],
    ['videoconsulta;origen=3', 'Inicio'],
    ['%76ideoconsulta', 'Inicio'],
    ['(videoconsulta)', 'Inicio'],
    // The page stays, and only its address changes.
    [`inicio#/citas/solicitud-cita;cita=${aviso}`, 'Pedir cita previa'],
    ['citas/solicitud-cita#/videoconsulta', 'Inicio'],
  ]) {
    await nueva.goto(velmora.address(ruta));
    await expect(nueva).toHaveTitle(`${titulo} - Velmora`);
    // The heading must be there first, because an empty page would also contain no "806".
    await expect(nueva.locator('main h1')).toBeVisible();
    await expect(nueva.getByText('806')).toHaveCount(0);
  }
});

test('after a tab is closed, the next person at the site must sign in', async ({ velmora, page, context }) => {
  await velmora.signIn();
  await page.reload();
  await expect(cabecera(page)).toBeVisible();
  // The reloaded page is still open, and lets the next tab in.
  await otraPestana(velmora).then((otra) => otra.page.close());
  // Still blank while the last tab of the app closes, so that it cannot take over the session from
  // an open one.
  const siguiente = await context.newPage();
  // Earlier steps may have sent such requests too, so only the growth from here on counts.
  const antes = velmora.received('logoutDelayedZELKA').length;
  await page.close({ runBeforeUnload: true });
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBeGreaterThan(antes);
  await siguiente.goto(velmora.address());
  await expect(siguiente.getByText('¿Quién entra?')).toBeVisible();
});

test('a second tab without activity ends alone', async ({ velmora, page }) => {
  await velmora.signIn();
  const otra = await otraPestana(velmora);
  // Moves only this tab's clock, because the first tab is in use.
  await otra.page.evaluate(() => {
    // The real function is kept under another name, since a Date.now that called itself would
    // never return. The jump of 700,000 ms is 11 minutes and 40 seconds.
    const ahora = Date.now;
    Date.now = () => ahora() + 700_000;
    // Sent after the jump, so that a listener which reads the clock sees the whole gap.
    document.dispatchEvent(new Event('mousemove'));
  });
  await expect(otra.page.getByText('¿Quién entra?')).toBeVisible();
  await expect(cabecera(page)).toBeVisible();
  await sigueTrasRecargar(velmora);
});

test('a second tab that is refused at its start does not end the session of the first', async ({ velmora, context }) => {
  await velmora.signIn();
  // Set after the first tab has started, and for one request: the second tab takes the refusal,
  // and the reload at the end gets the usual answer.
  velmora.answer('getObtenerDatosBasicosPacienteZELKA', { status: 409, times: 1 });
  const otra = await context.newPage();
  await otra.goto(velmora.address());
  await pulsar(otra.getByRole('dialog'), 'Aceptar');
  await expect(otra.getByText('¿Quién entra?')).toBeVisible();
  await sigueTrasRecargar(velmora);
});

test('a tab that the browser had put away finds that "Salir" has ended its session, and later opens the next session', async ({ velmora, page }) => {
  await velmora.signIn();
  const primero = await tokenGuardado(page);
  const dormida = await otraPestana(velmora);
  await expect.poll(() => tokenGuardado(page)).not.toBe(primero);
  // Leaving for a blank page unloads the app but keeps the tab and its sessionStorage, so the app
  // misses "Salir" and later starts with what it had stored.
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

test('"Salir" also ends a tab that is being reloaded at that moment', async ({ velmora, page }) => {
  await velmora.signIn();
  const otra = await otraPestana(velmora);
  await otra.choose('language', 'Euskera');
  await expect(otra.page).toHaveTitle('Hasiera - Velmora');
  // The app has read the stored values of the tab, and still waits for its Basque texts.
  const soltar = await retener(otra.page, '**/chunk-*');
  // "commit" returns as soon as the new document begins. The default waits for the load event,
  // which the held chunks can keep back.
  await otra.page.reload({ waitUntil: 'commit' });
  await otra.page.waitForTimeout(1_000);
  await velmora.choose('user', 'Salir');
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
  // Released only after the session has ended, so the reloading tab goes on with values that were
  // read before "Salir".
  soltar();
  await expect(otra.page.getByText('¿Quién entra?')).toBeVisible();
});

test('a reload that fails keeps the session, which ends when the tab is closed', async ({ velmora, page }) => {
  // The failed start makes the app report an error, for which stop() would otherwise fail the
  // test.
  velmora.expectReports = true;
  await velmora.signIn();
  velmora.answer('getObtenerDatosBasicosPacienteZELKA', { status: 500 });
  await page.reload();
  await expect(page.getByText('No se ha podido iniciar la aplicación.')).toBeVisible();
  // Taken after the reload, which may count as a departure itself, so that the closing must add
  // exactly one.
  const antes = velmora.received('logoutDelayedZELKA').length;
  await page.close({ runBeforeUnload: true });
  await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBe(antes + 1);
});

test('"Salir" in one tab ends all tabs, and each can sign in again', async ({ velmora, page, context }) => {
  await velmora.signIn();
  const publica = await context.newPage();
  await publica.goto(velmora.address('info.aspx#/faq'));
  await expect(publica).toHaveTitle('Preguntas frecuentes - Velmora');
  await page.reload();
  await expect(cabecera(page)).toBeVisible();
  const otra = await otraPestana(velmora);
  await otra.choose('user', 'Salir');
  for (const pestana of [page, otra.page]) await expect(pestana.getByText('¿Quién entra?')).toBeVisible();
  // The set drops repeated requests with the same token. Two values remain, one for each signed-in
  // tab, and none for the public page.
  expect(new Set(velmora.received('logoutZELKA').map(({ authorization }) => authorization)).size).toBe(2);
  await publica.goto(velmora.address());
  await expect(publica.getByText('¿Quién entra?'), 'a tab that had only read the token').toBeVisible();
  for (const pestana of [page, otra.page]) {
    await pestana.locator('a:has(code:text-is("completa"))').click();
    await expect(cabecera(pestana)).toBeVisible();
  }
});

test('a new password ends the session of another sign-in, and none of its own tabs, whoever is on screen', async ({ velmora, page, browser }) => {
  // browser.newPage() makes a context of its own, so this sign-in shares no storage with the tabs
  // below.
  const ajena = await new Site(velmora.server, await browser.newPage()).signIn('madre');
  await velmora.signIn('madre', '/usuario/representacion');
  const propia = await otraPestana(velmora);
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');

  await propia.go('/usuario/password');
  await campo(propia.page, 'Contraseña anterior').fill('Velmora1');
  await campo(propia.page, 'Nueva contraseña').fill('Secreta-2027');
  await campo(propia.page, 'Repite la nueva contraseña').fill('Secreta-2027');
  await pulsar(propia.page, 'Guardar');
  await expect(propia.page.getByText('Contraseña modificada correctamente.')).toBeVisible();
  await pulsar(propia.page, 'Aceptar');
  await cadaUnaSigue(velmora, propia);

  // The open page cannot show that its session has ended, so the link makes it ask the service.
  await ajena.getByRole('link', { name: 'Citas', exact: true }).first().click();
  await expect(ajena.getByText('La sesión no es válida o ha caducado.')).toBeVisible();
  await pulsar(ajena, 'Aceptar');
  await expect(ajena.getByText('¿Quién entra?')).toBeVisible();
});
