/*
 * Walks through the site in a browser and checks where Back leads: out of an open menu or window,
 * one step up in a booking, away from a page that is still loading, or to a page in the state the
 * patient left it. The tests sign in through `velmora`, bring the page into some state, go back
 * and then look at the address, the title or what is on the screen. Replies and patient data are
 * changed through `velmora.answer`, `velmora.server` or a route, and this has to come before the
 * step that needs them. Loops over a few names and over `LUGARES` run one test body for several
 * cases.
 */
import { boton, campo, expect, pestana, pulsar, retener, test, ventana, type Locator, type Page } from './support';

/**
 * A locator is evaluated anew at each check, so this counts the dialogs open at that moment.
 */
const dialogos = (page: Page) => page.getByRole('dialog');

test('on the first page, Back closes what is open, and then leaves the site', async ({ velmora, page }) => {
  await velmora.signIn();
  const menu = page.locator('#user-dropdown');
  // The second round shows that closing by Back leaves the page ready to catch the next Back as
  // well. `vez` is the message of the menu check, so a failure there tells the round.
  for (const vez of ['first', 'second']) {
    await menu.click();
    await page.goBack();
    await expect(menu, vez).toHaveAttribute('aria-expanded', 'false');
    await boton(page, 'TIS').click();
    await expect(dialogos(page)).toBeVisible();
    await page.goBack();
    await expect(dialogos(page)).toHaveCount(0);
  }
  // Two rounds with two presses each make four, and the address is still that of the home page.
  // The fifth press is the first that may leave it.
  await expect(page).toHaveURL(/inicio$/);
  await page.goBack();
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
});

test('a patient who may only book goes back step by step, also while the next step is loading', async ({ velmora, page }) => {
  await velmora.signIn('debil');
  // The text filter accepts part of a text, but 'Cura o inyectable' is not contained in 'Curas e
  // inyectables', so the two steps stay apart. `first()` avoids the error that Playwright raises
  // when a click matches several rows.
  const paso = (nombre: string) => page.locator('button.eleccion').filter({ hasText: nombre }).first();
  await paso('Curas e inyectables').click();
  // Held before the click that needs the list. Set later, the reply could be there already and the
  // loading sign gone before it is checked.
  const soltar = await retener(page, '**/getConsultorios*');
  await paso('Cura o inyectable').click();
  await expect(page.locator('main app-cargando')).toBeVisible();
  await page.goBack();
  await expect(paso('Cura o inyectable')).toBeVisible();
  // The late reply arrives after the patient has gone back. It must not bring the abandoned step
  // up again, and the next Back still has to lead one step up.
  soltar();
  await page.goBack();
  await expect(paso('Curas e inyectables')).toHaveAttribute('aria-current', 'true');
  await page.goBack();
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
});

// Both cases leave the booking without hours, by different ways: an empty list is a normal reply,
// while the aborted request gets no reply at all.
for (const falta of ['free hours', 'a line']) {
  test(`without ${falta}, Back leads from the reason to the step before, and not out of the booking`, async ({ velmora, page }) => {
    await velmora.signIn('debil');
    const fila = (nombre: string) => page.locator('button.eleccion').filter({ hasText: nombre }).first();
    if (falta === 'a line') await page.route('**/getHuecosPrimerDiaLibre*', (route) => route.abort());
    else velmora.answer('getHuecosPrimerDiaLibre', { body: [] });
    await fila('Curas e inyectables').click();
    await fila('Cura o inyectable').click();
    const motivo = page.locator('.reserva__motivo');
    await expect(motivo).toBeVisible();
    await page.goBack();
    await expect(fila('Cura o inyectable')).toHaveAttribute('aria-current', 'true');
    // Count zero asks that the reason is gone from the page, and not merely hidden behind the step
    // before.
    await expect(motivo).toHaveCount(0);
    await page.goBack();
    await expect(fila('Curas e inyectables')).toHaveAttribute('aria-current', 'true');
  });
}

test('Back while a page is loading stops it, and the patient stays where they are', async ({ velmora, page }) => {
  // The features load only when the patient opens them.
  const soltar = await retener(page, '**/chunk-*.js');
  await velmora.signIn();
  const aviso = page.locator('pagina-en-camino').getByRole('status');
  await page.locator('main a[href=informes]').click();
  await expect(aviso).toBeVisible();
  await page.goBack();
  await expect(aviso).toHaveCount(0);
  // The code of the abandoned page may load from here on. The list and the title 'Inicio -
  // Velmora' show that its late arrival does not finish the navigation that Back stopped.
  soltar();
  await expect(page.locator('.resumen-list__item').first()).toBeVisible();
  await expect(page).toHaveTitle('Inicio - Velmora');
  // Stopping the load once must not block the page for later: the same link now opens it.
  await page.locator('main a[href=informes]').click();
  await expect(page).toHaveTitle('Informes - Velmora');
});

test('a wrong date of birth can be corrected after Back, and only the button of its message ends the visit', async ({ velmora, page }) => {
  await velmora.signIn('verificar');
  const fecha = page.locator('main form input[type=text]').first();
  const captcha = page.locator('app-captcha input');
  const enviar = async () => {
    // The wait starts together with the tick, because a reply that came before the wait began
    // would be missed and the test would hang until its timeout. The form is sent after that
    // reply.
    await Promise.all([page.waitForResponse('**/captcha-answer*'), captcha.check()]);
    await page.locator('button[type=submit]').click();
    await expect(dialogos(page)).toContainText('Los datos introducidos no son correctos.');
  };
  await fecha.fill('01/02/1950');
  await enviar();
  await page.goBack();
  await expect(dialogos(page)).toHaveCount(0);
  await expect(fecha).toHaveValue('01/02/1950');
  // Back keeps the date but clears the tick. `enviar` relies on this: `check()` does nothing on a
  // ticked box, so no new reply would come and its wait would time out.
  await expect(captcha).not.toBeChecked();
  await enviar();
  await pulsar(dialogos(page), 'Aceptar');
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
});

test('Back after a new password leads on, as the button does', async ({ velmora, page }) => {
  await velmora.signIn('debil', '/verificacion/telefono');
  const debil = velmora.server.paciente('debil');
  const seguir = () => page.locator('button[type=submit]').click();
  await page.locator('#telefono').fill(debil.datos.telefono!);
  await seguir();
  await page.locator('#codigo').waitFor();
  // Read at this point and not at the top of the test, since the code belongs to the request that
  // the first submit made. The `!` checks nothing at run time.
  await page.locator('#codigo').fill(debil.codigo!.texto);
  await seguir();
  // Within this loop `campo` is a selector and hides the imported helper of the same name. Both
  // fields need the same password.
  for (const campo of ['#pass_nueva', '#pass_repite']) await page.locator(campo).fill('Nueva-123');
  await seguir();
  await expect(ventana(page, 'Generación de contraseña')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/solicitud-cita$/);
  await expect(page.getByRole('heading', { name: 'Pedir cita previa' })).toBeVisible();
});

for (const como of ['Back', 'its button']) {
  test(`${como} postpones the survey, and Back does not bring it up again`, async ({ velmora, page }) => {
    // On a screen of 375 by 760 the button has to be within view without scrolling, which
    // `toBeInViewport` checks below.
    await page.setViewportSize({ width: 375, height: 760 });
    await velmora.signIn('encuesta');
    await expect(page.getByRole('heading', { name: 'Tu opinión nos ayuda a mejorar' })).toBeVisible();
    await expect(boton(page, 'Rellenar más tarde')).toBeInViewport();
    if (como === 'Back') await page.goBack();
    else await boton(page, 'Rellenar más tarde').click();
    await expect(page.locator('app-inicio .resumen-list')).toBeVisible();
    // One Back from the home page reaches the sign-in, so the survey has left no entry in the
    // history, whichever way it was put off.
    await page.goBack();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });
}

test('Back after a form that has led home stays there at first, and does not leave the site', async ({ velmora, page }) => {
  await velmora.signIn('madre');
  await page.locator('main a[href$=informes]').click();
  await expect(page).toHaveTitle(/^Informes/);
  await page.goBack();
  await expect(page).toHaveTitle(/^Inicio/);
  await velmora.go('/usuario/solicitud-representacion');
  await pulsar(page, 'Cancelar');
  await expect(page).toHaveTitle(/^Inicio/);
  // `history.back()` returns at once, and `toHaveURL` passes as soon as the address fits. Without
  // the half second of waiting, a departure that comes a little later would go unnoticed.
  await page.evaluate(() => history.back());
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/inicio$/);
});

test('"Volver a Citas" leads from a booking without free hours to where the patient was', async ({ velmora, page }) => {
  // Set before the sign-in, because the locators below look for Spanish texts.
  velmora.server.paciente('euskera').datos.idioma = 'es';
  await velmora.signIn('euskera', '/citas');
  await pestana(page, 'Citas anteriores').click();
  // Without `exact` the name would match part of a text in any case of letters, and so also a link
  // such as 'Pedir cita previa'.
  await page.getByRole('link', { name: 'Pedir Cita', exact: true }).click();
  for (const fila of ['Seguimiento de una enfermedad', 'Taller de alimentación'])
    await page.locator('button.eleccion').filter({ hasText: fila }).click();
  await page.getByRole('link', { name: 'Volver a Citas' }).click();
  // `getByRole` passes over hidden elements, so finding this panel means that its tab is the open
  // one, as the patient left it.
  await expect(page.getByRole('tabpanel', { name: 'Citas anteriores' })).toBeVisible();
});

test('after a booking that is done, Back begins no new one', async ({ velmora, page }) => {
  velmora.server.paciente('euskera').datos.idioma = 'es';
  await velmora.signIn('euskera', '/links');
  await velmora.go('/citas/solicitud-cita');
  for (const fila of ['Curas e inyectables', 'Cura o inyectable']) await page.locator('button.eleccion').filter({ hasText: fila }).first().click();
  await page.getByRole('radio').first().check();
  await pulsar(page, 'Aceptar cita');
  await page.getByRole('link', { name: 'Ver todas las citas' }).click();
  await expect(page).toHaveTitle(/^Citas/);
  await page.goBack();
  // The patient went from links to the booking and from there to the appointments. Back from the
  // appointments passes over the finished booking and lands on links.
  await expect(page).toHaveURL(velmora.address('links'));
});

test('after a consultation that is over, Back does not turn the camera on again', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/links');
  // The start is the present moment in milliseconds, so that the consultation is current whenever
  // the test runs.
  await velmora.go(`/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`);
  await pulsar(page, 'Salir videoconsulta');
  await pulsar(dialogos(page), 'Salir');
  await pulsar(page, 'Volver a Citas');
  await expect(page).toHaveURL(velmora.address('citas'));
  await page.goBack();
  await expect(page).toHaveURL(velmora.address('links'));
});

test('a page is where the patient left it after Back, and a new page begins at its top', async ({ velmora, page }) => {
  await velmora.signIn();
  const altura = () => page.evaluate(() => scrollY);
  const enlace = page.locator('main a[href$=copago]');
  await expect(page.locator('.resumen-list__item').first()).toBeVisible();
  await enlace.scrollIntoViewIfNeeded();
  const antes = await altura();
  // Keeps the last check meaningful: with `antes` at 0, a page that simply begins at its top would
  // pass as restored.
  expect(antes).toBeGreaterThan(200);
  await enlace.click();
  await expect(page).toHaveURL(/copago$/);
  await expect.poll(altura).toBe(0);
  await page.goBack();
  await expect(enlace).toBeInViewport();
  // Polled, because the position is restored some time after the navigation, once the page is tall
  // enough again.
  await expect.poll(altura).toBe(antes);
});

/** Presses Back, which closes only the window. */
async function cerrarConAtras(page: Page, titulo: string): Promise<void> {
  // The window has to be open before Back is pressed; otherwise the press would leave the page.
  await expect(ventana(page, titulo)).toBeVisible();
  const url = page.url();
  await page.goBack();
  await expect(ventana(page, titulo)).toHaveCount(0);
  await expect(page).toHaveURL(url);
}

test('Back puts a consultation off, as "Más tarde" does', async ({ velmora, page }) => {
  velmora.server.paciente('video').datos.mostrarTestVideollamadas = false;
  await velmora.signIn('video');
  // Before the first press on the site, no browser tells the page about Back.
  await ventana(page, 'Aviso citación').getByRole('heading').click();
  await cerrarConAtras(page, 'Aviso citación');
  await expect(page.locator('app-inicio .resumen-list')).toBeVisible();
});

test('Back does what the "Cancelar" of a window does, and asks nothing', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/configuracion');
  await pulsar(page, 'Editar: Datos de contacto');
  await campo(page, 'Correo electrónico').fill('otro@correo.example');
  await cerrarConAtras(page, 'Modificar datos personales');
  await pulsar(page, 'Editar: Datos de contacto');
  // Back closed the window without a question, and the address typed before is still in the field
  // when it opens again.
  await expect(campo(page, 'Correo electrónico')).toHaveValue('otro@correo.example');
  await cerrarConAtras(page, 'Modificar datos personales');
  await velmora.go('/usuario/representacion');
  await page
    .getByRole('listitem')
    .filter({ hasText: 'Mia' })
    .getByRole('button', { name: /Acceder/ })
    .click();
  await cerrarConAtras(page, 'Confirmación');
});

/** How a patient leaves a page, and what is still there after Back. */
const LUGARES: {
  /**
   * Begins with a slash, which the test cuts off to find the link: '/citas' becomes
   * `a[href$="citas"]`.
   */
  ruta: string;
  /**
   * Width of the window in pixels, 1280 when left out.
   */
  ancho?: number;
  /**
   * Takes the page out of its starting state.
   */
  ir: (page: Page) => Promise<void>;
  /**
   * Matches what `ir` has brought about. It is checked before leaving too, so a wrong locator
   * fails there and not after Back.
   */
  sigue: (page: Page) => Locator;
  /**
   * Matches the starting state, which a new visit through the link has to show.
   */
  empieza: (page: Page) => Locator;
}[] = [
  {
    ruta: '/notificaciones',
    ir: (page) => boton(page, '2').click(),
    // `text-is` compares the whole text, so a page 12 would not pass as page 2.
    sigue: (page) => page.locator('[aria-current=page]:text-is("2")'),
    empieza: (page) => page.locator('[aria-current=page]:text-is("1")'),
  },
  {
    ruta: '/citas',
    ir: async (page) => {
      await pestana(page, 'Citas anteriores').click();
      await boton(page, 'Página siguiente').click();
    },
    sigue: (page) => page.getByRole('tabpanel', { name: 'Citas anteriores' }).locator('[aria-current=page]:text-is("2")'),
    empieza: (page) => page.getByRole('tabpanel', { name: 'Próximas citas' }),
  },
  {
    ruta: '/informes',
    ir: async (page) => {
      await pestana(page, /^Analíticas/).click();
      await page.getByLabel('Especialidad').selectOption({ index: 1 });
    },
    // Index 1 is the second option, so a checked option that is not the first child proves the
    // choice without naming a speciality. Options of a closed list count as invisible, which is
    // why the loop asks for `toBeAttached`.
    sigue: (page) => page.getByLabel('Especialidad').locator('option:checked:not(:first-child)'),
    empieza: (page) => page.getByRole('tabpanel', { name: 'Informes' }),
  },
  {
    ruta: '/monitorizacion',
    ancho: 375,
    ir: (page) => boton(page, '4 / 8').click(),
    sigue: (page) => page.locator('carrusel').getByText('4 / 8', { exact: true }),
    empieza: (page) => page.locator('carrusel').getByText('1 / 8', { exact: true }),
  },
  {
    ruta: '/notificaciones',
    ancho: 375,
    ir: async (page) => {
      await pulsar(page, 'Filtrar:');
      await pulsar(page, 'Informes');
    },
    sigue: (page) => page.locator('[aria-pressed=true]').getByText('Informes'),
    empieza: (page) => page.locator('[aria-expanded=false]').getByText('Filtrar:'),
  },
];

for (const { ruta, ancho = 1280, ir, sigue, empieza } of LUGARES) {
  test(`${ruta} at ${ancho} px is as the patient left it after Back, and a new visit begins at its start`, async ({ velmora, page }) => {
    await page.setViewportSize({ width: ancho, height: 760 });
    await velmora.signIn();
    const abrir = async () => {
      await expect(page.locator('app-inicio .resumen-list__item').first()).toBeVisible();
      // More than one link may end in this route, and a click needs a single one, hence `last()`.
      await page
        .locator(`a[href$="${ruta.slice(1)}"]`)
        .last()
        .click();
    };
    const aCasa = () => page.locator('a[href$=inicio]').first().click();
    await abrir();
    await ir(page);
    await expect(sigue(page)).toBeAttached();
    await aCasa();
    await expect(page).toHaveTitle(/^Inicio/);
    await page.goBack();
    await expect(sigue(page)).toBeAttached();
    // From here the page is opened by its link and not by Back, so what `ir` chose must be
    // forgotten.
    await aCasa();
    await abrir();
    await expect(empieza(page)).toBeVisible();
  });
}
