/*
 * Checks that nothing of one patient stays behind when the app moves to another, through a logout,
 * a dead session, a switch, a return to the holder or a reload. A table of such changes drives the
 * main test: it plants marked data, leaves held requests and unsent forms behind, makes the
 * change, releases the replies, and searches the screen, the later requests and the browser's
 * storage for the marks. Small helpers hide the differences between web and phone and reach
 * controls under an open window. Further tests cover the name shown while acting for another
 * person, the Back button, and the notices about changes that were cut off by a switch.
 */
import type { Route } from '@playwright/test';
import { citasDe, vantea } from '@server/citacion/citas';
import { boton, campo, expect, fichero, letraDelTelefono, pestana, pulsar, test, ventana, type Page, type Site } from './support';

/** No data of one patient may appear under another patient. */

const SECRETO = /secret|muy alterado/i;
/**
 * Expected after a switch when an earlier change was refused, or when the server wanted an answer
 * that the first person can no longer give. It names no data, because another patient may now be
 * on screen.
 */
const PERDIDO = 'No se pudo completar el envío que empezaste antes de cambiar de usuario.';

/**
 * May match several windows. Playwright refuses to act on more than one match, so callers filter
 * by text where windows can lie over each other.
 */
const dialogos = (page: Page) => page.getByRole('dialog');
/** Presses the button even under an open window. */
const acceder = (page: Page, kelnu: string) =>
  page.locator('li', { hasText: kelnu }).locator('button', { hasText: 'Acceder' }).dispatchEvent('click');
/**
 * Retries until the header names the person, so it also serves as the wait for the end of a
 * switch.
 */
const enPantalla = (page: Page, nombre: string) => expect(page.locator('app-header')).toContainText(nombre, { ignoreCase: true });
const enMovil = (page: Page) => page.url().includes('/phone/');

/** Moves as Back and Forward do, whatever lies over the page. */
const ir = (velmora: Site, ruta: string) =>
  enMovil(velmora.page) ? velmora.page.evaluate((hash) => void (location.hash = hash), ruta) : velmora.go(ruta);

/** Holds the next request of an operation, until the test gives it a status or lets it have its own reply. */
async function retener(page: Page, operacion: string) {
  // The promise's resolve function is taken out, so that the route handler below can hand over the
  // caught request.
  let llega!: (route: Route) => void;
  const llegada = new Promise<Route>((resolve) => (llega = resolve));
  // Turned to false with the first match, before the route is handed over; later requests for the
  // same operation fall through to the next handler or the server.
  let primera = true;
  // The route stays, because the browser would release every waiting request when the last route is removed.
  await page.route(`**/${operacion}*`, (route) => (primera ? ((primera = false), llega(route)) : route.fallback()));
  // Waits for the request first, so it may be called before the app has sent anything. soltar(401)
  // answers in the server's place; soltar() lets the request go on to the server.
  const soltar = async (status?: number) => {
    const route = await llegada;
    // When a document has gone, its requests have gone too.
    await (status ? route.fulfill({ status }) : route.continue()).catch(() => undefined);
  };
  return { llegada, soltar };
}

/**
 * Returns right after pressing the save button, without waiting for the outcome, because callers
 * hold or refuse the request.
 */
async function medir(velmora: Site, sistolica: string): Promise<void> {
  await ir(velmora, '/monitorizacion');
  await pulsar(velmora.page, 'Añadir toma de hoy');
  await campo(velmora.page, 'T. sistólica').fill(sistolica);
  await pulsar(velmora.page, 'Guardar mediciones');
}

/**
 * The file name, the title and the description each contain "secret", so a leak of any of them is
 * found by SECRETO. The type of image is left open, and the window is returned for a caller who
 * wants to finish and send it.
 */
async function rellenarImagen(velmora: Site) {
  await ir(velmora, '/comunicacion/documentacion');
  await pulsar(velmora.page, 'Subir imagen');
  const form = ventana(velmora.page, 'Subir una imagen');
  await form.getByLabel('Selecciona imágenes').setInputFiles(fichero('secreto.png', 1000));
  await form.getByLabel('Título de la imagen').fill('Lunar secreto');
  await form.getByLabel('Descripción de la imagen').fill('Un secreto');
  return form;
}

/** @param enviando true while the form is still being sent: then the phone asks before it leaves */
async function dejarPagina(velmora: Site, enviando = false): Promise<void> {
  await ir(velmora, '/about');
  // On the web no such question is expected, so the extra step is for the phone alone; waiting for
  // it there without a running upload would time out.
  if (enviando && enMovil(velmora.page)) await pulsar(dialogos(velmora.page).filter({ hasText: 'Todavía se está enviando' }), 'Salir');
  // The new title shows that the move is complete, so the next step does not start on the old
  // page.
  await expect(velmora.page).toHaveTitle(/Acerca de/);
}

/** Everything that the browser stores for the site. */
const guardado = async (page: Page) =>
  JSON.stringify([await page.context().storageState({ indexedDB: true }), await page.evaluate(() => [{ ...sessionStorage }, history.state])]);

/** Presses "Salir" even under an open window, as the idle watch or another tab would end the session. */
const salir = async ({ page }: Site) => {
  await page.locator('#user-dropdown').dispatchEvent('click');
  await page.locator('[role=menuitem]', { hasText: 'Salir' }).dispatchEvent('click');
};
/**
 * text-is compares the whole text, so a longer identifier that merely contains "completa" does not
 * match.
 */
const entraOtraEnWeb = ({ page }: Site) => page.locator('a:has(code:text-is("completa"))').click();
const entraOtraEnMovil = (velmora: Site) => velmora.signInPhone('completa');

/**
 * One way to get from the first person to the next. The account that signs in is madre in each
 * case; with de set to leo, the test first switches to him and then plants the drafts.
 */
interface Cambio {
  /**
   * Becomes part of the test's title, as in "after a logout on the web no data of the first person
   * are on screen".
   */
  como: string;
  movil?: boolean;
  de: 'madre' | 'leo';
  a: 'madre' | 'leo' | 'completa';
  /** @param caducar answers the request under way as if the session were dead */
  pasos: (velmora: Site, caducar: () => Promise<void>) => Promise<unknown>;
  /** The account's holder is still signed in, and reads that the upload has failed. */
  avisa?: boolean;
}

/**
 * Finds Leo's row by his number and clicks through acceder, so the filled-in form that is still
 * open does not stop the switch.
 */
const aLeo = (velmora: Site) => ir(velmora, '/usuario/representacion').then(() => acceder(velmora.page, '01000007'));

/**
 * The rows with a dead session call caducar; the others ignore it. In the switch back, opening the
 * list of represented people is enough to return to the holder, so that row presses nothing.
 */
const CAMBIOS: Cambio[] = [
  { como: 'a logout on the web', de: 'madre', a: 'completa', pasos: (v) => salir(v).then(() => entraOtraEnWeb(v)) },
  { como: 'a logout on the phone', movil: true, de: 'madre', a: 'completa', pasos: (v) => salir(v).then(() => entraOtraEnMovil(v)) },
  {
    como: 'a dead session on the web',
    de: 'leo',
    a: 'completa',
    pasos: async (v, caducar) => {
      // Gives the held list request a 401, which is how the app learns that its session has ended.
      await caducar();
      const aviso = dialogos(v.page).filter({ hasText: 'La sesión no es válida' });
      await expect(aviso).toBeVisible();
      // Hiding the page matters because the first person may have walked away, and the notice
      // waits for a click.
      await expect(v.page.locator('main'), 'the page under a message that may stand for hours').toBeHidden();
      await pulsar(aviso, 'Aceptar');
      await entraOtraEnWeb(v);
    },
  },
  { como: 'a dead session on the phone', movil: true, de: 'leo', a: 'completa', pasos: (v, caducar) => caducar().then(() => entraOtraEnMovil(v)) },
  { como: 'a switch', de: 'madre', a: 'leo', pasos: aLeo, avisa: true },
  { como: 'a switch back', de: 'leo', a: 'madre', pasos: (v) => ir(v, '/usuario/representacion'), avisa: true },
  {
    como: 'a reload that returns to the holder',
    de: 'leo',
    a: 'madre',
    // The notice about the return has to be accepted here, because the main test next expects no
    // window at all.
    pasos: ({ page }) => page.reload().then(() => pulsar(dialogos(page), 'Aceptar')),
  },
];

test.beforeEach(({ velmora: { server } }) => {
  // Leo gets the same sections as madre, so the pages visited as Leo do not depend on what his own
  // record would allow.
  server.paciente('leo').secciones = server.paciente('madre').secciones;
  // Changes these two fields in place and leaves the rest of each patient's data as it was.
  for (const { datos } of server.pacientes) Object.assign(datos, { notificaciones: false, mostrarTestVideollamadas: false });
});

for (const { como, movil, de, a, pasos, avisa } of CAMBIOS) {
  test(`after ${como} no data of the first person are on screen, in storage or in a request`, async ({ velmora, page }) => {
    // Triples the time limit, since one run contains several sign-ins, forms and held requests.
    test.slow();
    const primera = velmora.server.paciente(de);
    // Marks the surname before sign-in, so that the app loads it with the rest; SECRETO ignores
    // case.
    primera.datos.apellido2 = 'Secreto';
    // 3,600,000 ms is one hour, so the marked appointment still lies ahead when the list is
    // opened.
    citasDe(primera).vantea.push(vantea(Date.now() + 3_600_000, { nombreCentro: 'Centro secreto' }));
    // A patient who asks to be remembered leaves their name on purpose.
    if (movil) await (await velmora.phone()).getByLabel('Recordar usuario').uncheck();
    await (movil ? velmora.signInPhone('madre') : velmora.signIn('madre'));
    await expect(page).toHaveURL(/inicio$/);
    if (de === 'leo') await aLeo(velmora);
    await enPantalla(page, 'Secreto');
    await ir(velmora, '/citas');
    // Proves that the marked appointment reached the page. Without this, its later absence would
    // mean nothing.
    await expect(page.getByText(/Centro secreto/i).first()).toBeAttached();

    // A slow upload, a slow reply that will bring an alarm, a draft, a slow list, and a window with a filled-in form.
    const subida = await retener(page, 'enviarPropuestaImagenes');
    const form = await rellenarImagen(velmora);
    // The type is chosen for this first form alone; the second one further down stays unsent.
    await form.getByLabel('Selecciona el tipo de imagen').selectOption('Ojo');
    await pulsar(form, 'Enviar');
    // The header holds a scheme and a token, so "Bearer abc" gives "abc". The token later serves
    // as a mark for requests made in the first person's name.
    const token = (await subida.llegada).request().headers()['authorization'].split(' ')[1];
    await dejarPagina(velmora, true);
    const alarma = await retener(page, 'setTomaPacienteHoy');
    await medir(velmora, '185');
    // The first reading must be caught before the second is saved, or the wrong one would be held.
    await alarma.llegada;
    await dejarPagina(velmora, true);
    // The first reading is still held in the browser, so this single 500 meets the second one,
    // 137. By the time the first is released, the refusal has been used up and the server gives
    // its normal reply.
    velmora.answer('setTomaPacienteHoy', { status: 500, times: 1 });
    await medir(velmora, '137');
    await pulsar(dialogos(page).filter({ hasText: 'No se pudo guardar' }), 'Aceptar');
    // Set after the first visit to the documents page, so it catches the list request of the next
    // visit.
    const lista = await retener(page, 'getTodasMisImagenes');
    // Leaves a filled-in window open on purpose: the change of person has to clear it away.
    await rellenarImagen(velmora);

    await pasos(velmora, () => lista.soltar(401));
    await enPantalla(page, velmora.server.paciente(a).datos.nombre!);
    await expect(page).toHaveURL(/inicio$/);
    await expect(dialogos(page)).toHaveCount(0);
    // With the usual timeout this check would wait for a leaked text to vanish and then pass. One
    // millisecond makes it judge what is on screen now.
    await expect(page.locator('body')).not.toContainText(SECRETO, { timeout: 1 });

    // Recording starts after the change and before the held replies are released, so it catches
    // what those late replies set off under the new person.
    const pedidas: string[] = [];
    page.on('request', (request) => pedidas.push([request.url(), request.headers()['authorization'], request.postData()].join(' ')));
    // The late 401 belongs to the first person's session and must not sign out the new one. After
    // a dead session the list was already answered; releasing it again fails, and soltar swallows
    // that error.
    await Promise.all([subida.soltar(401), alarma.soltar(), lista.soltar()]);
    // Where the holder is still signed in, the failed upload is reported and must be accepted; in
    // the other rows an open window would make the check for zero dialogs fail.
    if (avisa) await pulsar(dialogos(page).filter({ hasText: PERDIDO }), 'Aceptar');
    await ir(velmora, '/citas');
    await expect(page.getByRole('tabpanel')).toBeVisible();
    // Search the page once loading has ended, or a leak that comes with the data would be
    // overlooked.
    await expect(page.locator('.cargando')).toHaveCount(0);
    await expect(page.locator('body')).not.toContainText(SECRETO, { timeout: 1 });
    await ir(velmora, '/monitorizacion');
    await pulsar(page, 'Añadir toma de hoy');
    // Neither 185 nor the unsaved 137 may be offered to the next person as a draft.
    await expect(campo(page, 'T. sistólica')).toHaveValue('');
    await expect(dialogos(page)).toHaveCount(0);

    // Finds the marked data, a repeated upload, and anything that carries the first person's
    // token.
    const rastro = new RegExp(`secret|enviarPropuestaImagenes|${token}`, 'i');
    // Comparing with an empty list, and not a count, makes a failure print the offending requests.
    expect(pedidas.filter((pedida) => rastro.test(pedida))).toEqual([]);
    expect(await guardado(page)).not.toMatch(rastro);
  });
}

test('a reloaded tab that returns to the holder says so', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await enPantalla(page, 'Leo');
  await velmora.go('/citas/solicitud-cita');
  await page.reload();
  await enPantalla(page, 'Maite');
  await expect(dialogos(page)).toContainText('Has vuelto a tu propio usuario');
  await pulsar(dialogos(page), 'Aceptar');
  // The second reload starts as the holder, so there is no return to report and the notice must
  // not come back.
  await page.reload();
  await enPantalla(page, 'Maite');
  await expect(page.locator('main h1')).toBeVisible();
  await expect(dialogos(page)).toHaveCount(0);
});

test('a new tab from the record of a child shows the holder and says so; the first tab stays with the child', async ({ velmora, page, context }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await enPantalla(page, 'Leo');
  // The wait starts before the click and is not awaited yet; otherwise the new tab could open
  // unnoticed. Awaiting the promise again later gives the same tab.
  const otra = context.waitForEvent('page');
  await page
    .getByRole('link', { name: 'Citas', exact: true })
    .first()
    .click({ modifiers: ['Control'] });
  await enPantalla(await otra, 'Maite');
  await expect(dialogos(await otra)).toContainText('Has vuelto a tu propio usuario');
  // Both tabs share one browser context, so the return to the holder in the new tab could have
  // reached this one.
  await enPantalla(page, 'Leo');
  await pulsar(dialogos(await otra), 'Aceptar');
  // The new tab never acted for another person.
  await (await otra).reload();
  await enPantalla(await otra, 'Maite');
  await expect((await otra).locator('main h1')).toBeVisible();
  await expect(dialogos(await otra)).toHaveCount(0);
});

/** True when the text is visible, and not only there for screen readers. */
const seLee = (page: Page, texto: string) =>
  page.evaluate((buscado) => {
    // Compares the whole trimmed text, so a sentence that contains the name does not count.
    const elementos = [...document.querySelectorAll('span, strong')].filter(({ textContent }) => textContent?.trim() === buscado);
    return elementos.some((elemento) => {
      // An element that is not rendered has no rectangles, so linea is undefined and the element
      // does not count.
      const [linea] = elemento.getClientRects();
      // Asks which element lies on top at the middle of the first line. A box at x 10, y 20, 100
      // wide and 16 high is tested at (60, 28). Covered, clipped or scrolled away, the name is not
      // what is found there, and the result is false.
      return !!linea && elemento.contains(document.elementFromPoint(linea.x + linea.width / 2, linea.y + linea.height / 2));
    });
  }, texto);

test.describe('a patient who acts for another person reads that person’s name', () => {
  // 767 and 768 are neighbours, so a layout that changes at 768 px is checked on both sides of the
  // change.
  for (const width of [320, 375, 767, 768, 1280]) {
    test(`at ${width} px, on every page, without opening a menu`, async ({ velmora, page }) => {
      velmora.server.paciente('leo').secciones = velmora.server.paciente('madre').secciones;
      await page.setViewportSize({ width, height: 700 });
      await velmora.signIn('madre', '/usuario/representacion');
      await pulsar(page, /Acceder: Leo/);
      await page.waitForURL('**/inicio');
      for (const ruta of ['/inicio', '/hoja-medicacion', '/comunicacion/documentacion', '/certificados', '/recomendaciones']) {
        if (ruta !== '/inicio') await velmora.go(ruta);
        await expect(page.locator('main h1')).toBeVisible();
        // Polls because the heading may appear before the name is in place; the route is the
        // message of a failure.
        await expect.poll(() => seLee(page, 'Leo Luna Arrieta'), ruta).toBe(true);
      }
    });
  }

  for (const [letra, queda] of [
    [100, true],
    [200, false],
  ] as const) {
    test.describe(`on a phone with letters at ${letra} %`, () => {
      // These options shape the browser context, so they are set for the group and not inside the
      // test.
      test.use({ isMobile: true, hasTouch: true, viewport: { width: 375, height: 700 } });

      test(`after scrolling, the name ${queda ? 'stays' : 'makes room for the page'}`, async ({ velmora, page }) => {
        await letraDelTelefono(page, letra);
        await velmora.signIn('madre', '/usuario/representacion');
        await pulsar(page, /Acceder: Leo/);
        await page.waitForURL('**/inicio');
        await velmora.go('/privacidad');
        // The name must be readable before scrolling at both letter sizes; just the result after
        // scrolling differs.
        await expect.poll(() => seLee(page, 'Leo Luna Arrieta')).toBe(true);
        await page.evaluate(() => scrollTo(0, 900));
        // Wait for the sticky header before the single reading below, which does not retry.
        await expect(page.locator('.nav-header.sticky')).toBeVisible();
        expect(await seLee(page, 'Leo Luna Arrieta')).toBe(queda);
      });
    });
  }

  test('in both booking wizards, at every step', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 700 });
    // This patient's language is set to Spanish, because the steps are recognised by their Spanish
    // texts.
    velmora.server.paciente('euskera').datos.idioma = 'es';
    await velmora.signIn('euskera', '/citas/solicitud-cita');
    // Waits for the text of the step and then looks for the name once, so the name has to be there
    // together with the step.
    const nombrado = async (paso: string | RegExp, nombre: string) => {
      await expect(page.locator('.reserva')).toContainText(paso);
      expect(await seLee(page, nombre), String(paso)).toBe(true);
    };
    const [iker, vera] = ['Iker Lasarri Odria', 'Vera Aldaz Ripoll'];
    await nombrado('Motivo de la cita', iker);
    await page.locator('button.eleccion').filter({ hasText: 'Curas e inyectables' }).click();
    await nombrado('Enfermería', iker);
    await page.locator('button.eleccion').filter({ hasText: 'Cura o inyectable' }).click();
    await nombrado('Fechas disponibles', iker);
    await pulsar(page, 'Elegir otra fecha');
    await nombrado('Fecha elegida', iker);
    await pulsar(page, 'Volver');
    await page
      .getByRole('radio', { name: / a las / })
      .first()
      .check();
    await pulsar(page, 'Aceptar cita');
    await nombrado('Reserva de cita completada', iker);

    // The second wizard is run as another patient, which needs a new sign-in.
    await velmora.choose('user', 'Salir');
    await page.locator('a:has(code:text-is("vacuna"))').click();
    await page.waitForURL('**/inicio');
    await velmora.go('/citas/solicitud-cita-vacuna-covid');
    await nombrado('Selección de la vacuna', vera);
    await pulsar(page, 'Vacuna Norte');
    await nombrado('Selección del lugar', vera);
    await pulsar(page, 'Centro de Salud Montarbe');
    await nombrado('Disponible', vera);
  });
});

test('a change that is refused during a switch is reported after it, without private data, and stays under later notices', async ({
  velmora,
  page,
}) => {
  velmora.server.paciente('leo').datos.avisoRepresentante = { es: 'Actúas en nombre de Leo.' };
  await velmora.signIn('madre');
  // Both holds are set before the reading is saved and the switch begins, so the test decides
  // which reply comes first.
  const [toma, cambio] = [await retener(page, 'setTomaPacienteHoy'), await retener(page, 'getDatosBasicosPacienteRepresentado')];
  // The detail carries a mark: a reason written for the first person must not be shown after the
  // switch.
  velmora.answer('setTomaPacienteHoy', { status: 409, body: { detail: 'Un secreto' } });
  await medir(velmora, '120');
  await aLeo(velmora);
  // From here the switch is under way and waits for Leo's data; the refusal is released into that
  // gap.
  await cambio.llegada;
  // Listens for the response before releasing the request, so a quick reply is not missed. The
  // switch may finish once the refusal has arrived.
  await Promise.all([page.waitForResponse('**/setTomaPacienteHoy'), toma.soltar()]);
  await cambio.soltar();
  await expect(page.locator('dialog', { hasText: 'Actúas en nombre de Leo.' })).toBeVisible();
  await expect(page.locator('dialog', { hasText: PERDIDO })).toBeVisible();
  await expect(page.locator('body')).not.toContainText(SECRETO);
});

test('a move that the server wants confirmed is reported as not sent after a switch', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/datos');
  await pulsar(page, 'Editar: Datos de contacto');
  await pulsar(page, 'Aceptar');
  await page.getByRole('combobox', { name: /Localidad/ }).fill('Castrillar');
  // Leaves the town field before the street is filled in.
  await page.keyboard.press('Tab');
  await page.getByRole('combobox', { name: /Calle/ }).fill('Camino Nuevo');
  await campo(page, 'Código Postal').fill('20870');
  await pulsar(page, 'Enviar solicitud');
  const solicitud = await retener(page, 'solicitarCambioDatosDemograficos');
  await pulsar(ventana(page, 'Resumen de la solicitud'), 'Enviar');
  await solicitud.llegada;
  await aLeo(velmora);
  await enPantalla(page, 'Leo');
  // No status is given, so the server's own reply, a request for confirmation, arrives when Leo is
  // already on screen.
  await solicitud.soltar();
  await expect(dialogos(page).filter({ hasText: PERDIDO })).toBeVisible();
});

test('Back does not leave the site when a parent has begun to act for a child, nor when she has returned', async ({ velmora, page }) => {
  await velmora.signIn('madre');
  await velmora.choose('user', 'Usuarios representados');
  await pulsar(page, /Acceder: Leo/);
  await enPantalla(page, 'Leo');
  // Back would lead to a page from before the switch; the app must still be there and still show
  // Leo.
  await page.goBack();
  await enPantalla(page, 'Leo');
  await velmora.choose('user', 'Volver a tu usuario');
  await enPantalla(page, 'Maite');
  await page.goBack();
  await enPantalla(page, 'Maite');
});

test('Back opens no page for one person that was opened for another, and only the holder opens their own pages', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/solicitud-representacion');
  await aLeo(velmora);
  await enPantalla(page, 'Leo');
  for (const ruta of ['/usuario/solicitud-representacion', '/usuario/password']) {
    // The address is refused for Leo and leads to the start page, which adds to the history that
    // is walked back below.
    await velmora.go(ruta);
    await expect(page).toHaveURL(/inicio$/);
  }
  // The start time is now, so the call counts as current and its preview opens.
  await velmora.go(`/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`);
  await expect(page.getByText('Previsualización')).toBeVisible();
  await ir(velmora, '/usuario/representacion');
  await enPantalla(page, 'Maite');
  await expect(page).toHaveURL(/inicio$/);
  // Counted after the visit as Leo, so that any request caused by going back shows up as a
  // difference.
  const pedidas = velmora.received('getInfoVideoconsultaSala').length;
  const atras = async () => {
    // The listener is added before history.back(), and 300 ms are left after popstate for the app
    // to redirect before the address is read.
    await page.evaluate(() => new Promise((visto) => (addEventListener('popstate', () => setTimeout(visto, 300), { once: true }), history.back())));
    return page.url();
  };
  // Three pages of Leo come first, and then Maite's.
  for (let vez = 0; vez < 4; vez++) expect(await atras()).toBe(velmora.address('inicio'));
  // The fifth step back reaches a page that Maite opened herself, so she may see it again.
  expect(await atras()).toBe(velmora.address('usuario/solicitud-representacion'));
  expect(velmora.received('getInfoVideoconsultaSala')).toHaveLength(pedidas);
});

test('the back button counts as reading the reason of a refused switch, and then the app leads to the sign-in', async ({ velmora, page }) => {
  await velmora.phone();
  await velmora.signInPhone('madre', '/usuario/representacion');
  // The server refuses the switch itself, so the app has a reason to show but no person to change
  // to.
  velmora.answer('getDatosBasicosPacienteRepresentado', { status: 403, body: { detail: 'Ya no representas a esta persona.' } });
  await acceder(page, '01000007');
  await expect(page.getByText('Ya no representas a esta persona.')).toBeVisible();
  await velmora.deviceEvent('backbutton');
  await expect(boton(page, 'Entrar')).toBeVisible();
});

for (const movil of [false, true]) {
  test(`only "Aceptar" switches after a declaration, not ${movil ? "the phone's back button" : 'Back'}`, async ({ velmora, page }) => {
    if (movil) await velmora.phone().then(() => velmora.signInPhone('madre', '/usuario/representacion'));
    else await velmora.signIn('madre', '/usuario/representacion');
    await acceder(page, '01000008');
    await page.getByLabel('Confirmar declaración').check();
    await pulsar(page, 'Confirmar');
    await expect(dialogos(page).filter({ hasText: 'Confirmación registrada.' })).toBeVisible();
    // Both ways close the message without pressing "Aceptar", so neither may count as consent.
    await (movil ? velmora.deviceEvent('backbutton') : page.goBack());
    await expect(dialogos(page)).toHaveCount(0);
    await expect(page).toHaveURL(/representacion$/);
    // Moving on to another page gives a delayed switch the chance to show itself before the header
    // is checked.
    await dejarPagina(velmora);
    await enPantalla(page, 'Maite');
    // The data of the represented person were not even requested, so the switch did not begin in
    // secret.
    expect(velmora.received('getDatosBasicosPacienteRepresentado')).toEqual([]);
  });
}

test('the codes of the health card name their patient', async ({ velmora, page }) => {
  await page.setViewportSize({ width: 375, height: 700 });
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  await pulsar(page, 'TIS');
  const tarjeta = ventana(page, 'Códigos de tarjeta');
  for (const codigo of ['QR', 'KELNU']) {
    await pestana(page, codigo).click();
    await expect(tarjeta.getByRole('img', { name: codigo })).toBeVisible();
    // Looks inside the window, so the name in the page's header behind it does not count.
    await expect(tarjeta).toContainText('Leo Luna Arrieta');
  }
});

test('when the answer to a change gets lost after a switch, the message asks to check before repeating it', async ({ velmora, page }) => {
  await velmora.signIn('madre');
  let perder!: () => void;
  const perdida = new Promise<void>((resolve) => (perder = resolve));
  // The service makes the change, and the answer does not arrive.
  const hecha = new Promise<void>((resolve) =>
    page.route('**/setCancelarCita*', async (route) => {
      // Sends the request to the server and keeps the reply, so the appointment is really
      // cancelled while the app still waits.
      await route.fetch();
      resolve();
      await perdida;
      // The app sees a network error and cannot know whether the change was made, which is why it
      // must advise a check and not call it failed.
      await route.abort();
    }),
  );
  await velmora.go('/citas');
  await boton(page.getByRole('tabpanel'), 'Anular').first().click();
  await pulsar(dialogos(page), /^Anular/);
  // The cancellation must have reached the server before the switch starts, or the case of a lost
  // answer would not arise.
  await hecha;
  await aLeo(velmora);
  await enPantalla(page, 'Leo');
  perder();
  await expect(dialogos(page)).toContainText('Compruébalo antes de repetirlo');
});
