/*
 * Opens the site in a browser and checks its frame: header, menus, user bar, badges, breadcrumb
 * and skip link. `ofrece` turns the header into a plain object, which the table `casos` compares
 * with the entries that a persona's permissions allow, and which one survey test uses too. The
 * other tests prepare the patient or an answer through `velmora`, sign in, act by mouse, keyboard
 * or touch, and then wait for the page to reach the expected state. That order matters: an answer
 * or a patient has to be changed before the request that should meet it.
 */
import AxeBuilder from '@axe-core/playwright';
import type { Persona } from '@server/world/personas';
import { barriers, boton, cutTexts, expect, pressTwice, retener, test, type Page } from './support';

/** Everything that the frame offers: the icons, and each first-level item with the entries of its list. */
const ofrece = (page: Page) =>
  page.evaluate(async () => {
    // A list is drawn only when it opens for the first time.
    for (const boton of document.querySelectorAll<HTMLElement>('app-header [aria-haspopup]')) boton.click();
    // A click outside closes the list that the loop left open. The entries are read after this, so
    // they must remain in the DOM of a closed list.
    document.body.click();
    // The timeout starts inside an animation frame, so the page gets a frame to draw the lists.
    // Reading in the same task as the clicks could find them still empty.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    // `textContent` also returns text that is hidden, which is needed because the lists are closed
    // by now. Line breaks and indentation of the template shrink to single spaces.
    const texto = (element: Element) => element.textContent!.trim().replace(/\s+/g, ' ');
    // The `>` keeps to direct children, so an `li` inside a list is not taken for a first-level
    // item.
    const menus = [...document.querySelectorAll('#navbar-main-menu > li')].map((li) => {
      // A plain link gives its bare text, such as "Citas", and a group gives "Información clínica:
      // Tratamientos". A group whose `ul` has no entries gives its name with a colon and nothing
      // behind it, so an empty group cannot pass for a link.
      const entradas = [...li.querySelectorAll('[role=menuitem]')].map(texto);
      return texto(li.firstElementChild!) + (entradas.length || li.querySelector('ul') ? `: ${entradas.join(', ')}` : '');
    });
    const iconos = [...document.querySelectorAll('.user__icono')].map((icono) => icono.getAttribute('aria-label'));
    return { iconos, menus, usuario: [...document.querySelectorAll('#menu-user [role=menuitem]')].map(texto) };
  });

/**
 * The entries of "Servicios on-line" that need no permission: even the persona "vacia" is expected
 * to see them.
 */
const outside = 'Registro Voluntades anticipadas, Citación para donantes de sangre';
const inicio =
  'Inicio: Política de privacidad, Bienvenida, Encuesta, Incidencias, Sugerencias/Reclamaciones, Preguntas frecuentes, Enlaces de interés, Otras Apps del SOS-K';
/**
 * Lacks three entries of `inicio`: Bienvenida, Encuesta and Sugerencias/Reclamaciones.
 */
const inicioDebil = 'Inicio: Política de privacidad, Incidencias, Preguntas frecuentes, Enlaces de interés, Otras Apps del SOS-K';
const sinDatos = ['Cambiar contraseña', 'Configuración', 'Salir'];
/**
 * `secciones('covidElisa', 'tis')` gives `{ secciones: ['covidElisa:view', 'tis:view'] }`, a patch
 * that replaces the whole permission list of a persona.
 */
const secciones = (...codigos: string[]) => ({ secciones: codigos.map((codigo) => `${codigo}:view`) });

/**
 * `iconos`, `menus` and `usuario` carry the same names as the fields that `ofrece` returns. The
 * loop below compares whatever is left after `persona` and `con`, so a further column has to be
 * taken out there as well.
 */
const casos: { persona: string; con?: Partial<Persona>; iconos: string[]; menus: string[]; usuario: string[] }[] = [
  {
    persona: 'completa',
    iconos: ['Notificaciones', 'Citas', 'TIS'],
    menus: [
      inicio,
      'Información clínica: Cartilla de vacunación, Control de coagulación, Datos de embarazo, Informes, Tratamientos, Voluntades anticipadas, Donaciones HEMVA, Listas de espera',
      'Citas',
      'Automediciones',
      'COVID-19: Comunicar positivo en autotest, Certificado Digital COVID UE, Cita vacuna COVID-19, Consentimiento informado menores de 16 años, Justificante vacuna, Resultados pruebas, Recomendaciones generales',
      'Comunicación: Envío de documentos e imágenes, Incapacidades temporales, Peticiones/Volantes, Instrucciones y recomendaciones',
      `Servicios on-line: Ayudas al pago de medicamentos, ${outside}`,
    ],
    usuario: ['Solicitar representación', 'Datos de usuario', 'Mis centros sanitarios', ...sinDatos],
  },
  {
    persona: 'debil',
    iconos: [],
    menus: [
      inicioDebil,
      'Cita Previa',
      'Solicitar contraseña',
      'COVID-19: Campaña vacunación, Consentimiento informado menores de 16 años, Recomendaciones generales',
      `Servicios on-line: ${outside}`,
    ],
    usuario: ['Salir'],
  },
  { persona: 'vacia', iconos: [], menus: [inicio, `Servicios on-line: ${outside}`], usuario: sinDatos },
  // With one permission alone: the first one shows its group, the second shows none, and the third a group without the campaign.
  {
    persona: 'vacia',
    con: secciones('prescripcionesAmbulatorias'),
    iconos: [],
    menus: [inicio, 'Información clínica: Tratamientos', `Servicios on-line: ${outside}`],
    usuario: sinDatos,
  },
  { persona: 'vacia', con: secciones('listasEspera'), iconos: [], menus: [inicio, `Servicios on-line: ${outside}`], usuario: sinDatos },
  {
    persona: 'pocas',
    con: secciones('covidElisa', 'tis'),
    iconos: ['TIS'],
    menus: [inicio, 'COVID-19: Resultados pruebas', `Servicios on-line: ${outside}`],
    usuario: sinDatos,
  },
];

for (const { persona, con, ...esperado } of casos) {
  // The permissions are part of the title because Playwright refuses two tests with the same title
  // in one file, and "vacia" occurs three times.
  test(`${persona} ${con?.secciones?.join(' ') ?? ''} sees exactly the entries that they may open`, async ({ velmora, page }) => {
    // Has to happen before the sign-in, which reads the permissions. `Object.assign` ignores an
    // undefined `con`, so a row without it tests the persona as it is.
    Object.assign(velmora.server.paciente(persona), con);
    await velmora.signIn(persona);
    // The header may still be filling after the sign-in, so it is read again until it matches.
    // `toEqual` also compares the order of the entries.
    await expect.poll(() => ofrece(page)).toEqual(esperado);
  });
}

test.describe('menus', () => {
  test('by mouse: only one list is open at a time; a choice closes it and is marked', async ({ velmora, page }) => {
    await velmora.signIn();
    await page.getByRole('button', { name: 'COVID-19' }).click();
    // The first list is deliberately left open: the count of one below shows that opening the
    // second has closed it.
    await page.getByRole('button', { name: 'Información clínica' }).click();
    await expect(page.locator('.c-dropdown__menu.show')).toHaveCount(1);
    await page.getByRole('menuitem', { name: 'Informes' }).click();
    await expect(page.getByRole('heading', { name: 'Informes', level: 1 })).toBeVisible();
    await expect(page.locator('.c-dropdown__menu.show')).toHaveCount(0);
    // The group gets a class and the chosen entry gets `aria-current`. Both locators must match a
    // single element, so a mark left behind on another entry would fail here too.
    await expect(page.locator('.nav-header__level1.active')).toHaveText('Información clínica');
    await expect(page.locator('.nav-header [aria-current=true]')).toHaveText('Informes');
  });

  test('by keyboard: Enter opens, arrows and Tab move, Escape closes and stays on the button', async ({ velmora, page }) => {
    await velmora.signIn();
    const boton = page.getByRole('button', { name: 'Información clínica' });
    await boton.focus();
    await page.keyboard.press('Enter');
    await expect(boton).toHaveAttribute('aria-expanded', 'true');
    await page.keyboard.press('ArrowDown');
    await expect(page.getByRole('menuitem', { name: 'Cartilla de vacunación' })).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(boton).toBeFocused();
    await expect(boton).toHaveAttribute('aria-expanded', 'false');
    await page.keyboard.press('Enter');
    await expect(boton).toHaveAttribute('aria-expanded', 'true');
    // From the button, the first Tab reaches "Cartilla de vacunación" and the second "Control de
    // coagulación", whose page Enter then opens.
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(velmora.address('control-coagulacion'));
    await boton.press('Enter');
    // Leaving the button backwards takes the focus out of the menu, and the list must not stay
    // open behind it.
    await page.keyboard.press('Shift+Tab');
    await expect(boton).toHaveAttribute('aria-expanded', 'false');
  });

  test('Back closes an open list, and then leaves the page', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/links');
    await velmora.go('/about');
    await page.getByRole('button', { name: 'Información clínica' }).click();
    await expect(page.locator('.c-dropdown__menu.show')).toHaveCount(1);
    // The open list uses up the first Back, so the address is still "about" afterwards. Only the
    // second Back moves to "links", which is why the test visits two pages first.
    await page.goBack();
    await expect(page.locator('.c-dropdown__menu.show')).toHaveCount(0);
    await expect(page).toHaveURL(velmora.address('about'));
    await page.goBack();
    await expect(page).toHaveURL(velmora.address('links'));
  });

  test('a page without a menu entry of its own marks its section', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/citas/solicitud-cita-vacuna-covid');
    // An array makes `toHaveText` check the number of elements as well, so exactly one item may be
    // marked.
    await expect(page.locator('.nav-header .active')).toHaveText(['Citas']);
  });
});

test.describe('on a phone', () => {
  // `tap()` throws in a context without touch support, so `hasTouch` is needed besides the narrow
  // window.
  test.use({ viewport: { width: 375, height: 700 }, hasTouch: true });

  test('by touch: the panel opens, a list opens in it, and a choice closes both', async ({ velmora, page }) => {
    await velmora.signIn();
    const menu = page.getByRole('button', { name: 'Menú de navegación' });
    await expect(page.getByRole('button', { name: 'Información clínica' })).toBeHidden();
    await menu.tap();
    await page.getByRole('button', { name: 'Información clínica' }).tap();
    await page.getByRole('menuitem', { name: 'Informes' }).tap();
    await expect(page.locator('.menu-seccion')).toHaveText('Informes');
    await expect(menu).toHaveAttribute('aria-expanded', 'false');
    await page.locator('#user-dropdown').tap();
    await expect(page.locator('.user__info-movil')).toContainText('Ana Ferrán Olmedo');
    await expect(page.getByRole('menuitem', { name: 'Acerca de' })).toBeVisible();
  });

  test('a double press opens a list, and does not close it again', async ({ velmora, page }) => {
    await velmora.signIn();
    await pressTwice(page.getByRole('button', { name: 'Menú de navegación' }), 'finger');
    const lista = page.getByRole('button', { name: 'Información clínica' });
    await pressTwice(lista, 'finger');
    // A button that obeyed both presses would open and close again, and would read "false" here.
    await expect(lista).toHaveAttribute('aria-expanded', 'true');
    await expect(page.getByRole('menuitem', { name: 'Informes' })).toBeVisible();
  });

  test('the panel closes when the open page is chosen again, at Escape, and when the focus moves past it', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/citas');
    const menu = page.getByRole('button', { name: 'Menú de navegación' });
    const abierto = (si: boolean) => expect(menu).toHaveAttribute('aria-expanded', String(si));
    await menu.tap();
    // "Citas" is the page that is already open, so no navigation takes place that could close the
    // panel. The choice itself has to do it.
    await page.locator('#navbar-main-menu').getByRole('link', { name: 'Citas' }).tap();
    await abierto(false);

    await menu.press('Enter');
    await page.getByRole('button', { name: 'COVID-19' }).press('Enter');
    // Escape works from the inside out: the first one closes the list and leaves the panel open,
    // and the second closes the panel and returns the focus to its button.
    await page.keyboard.press('Escape');
    await expect(page.getByRole('button', { name: 'COVID-19' })).toBeFocused();
    await abierto(true);
    await page.keyboard.press('Escape');
    await expect(menu).toBeFocused();
    await abierto(false);

    await menu.press('Enter');
    // This is the last first-level item, so the next Tab leaves the panel. Focus on the item
    // itself must not close it.
    await page.getByRole('button', { name: 'Servicios on-line' }).focus();
    await abierto(true);
    await page.keyboard.press('Tab');
    await abierto(false);
    await expect(page.locator('main :focus')).toBeVisible();
  });

  test('the title in the bar is whole or ends in an ellipsis, and no word of it is broken', async ({ velmora, page }) => {
    await velmora.signIn();
    const titulo = page.locator('.menu-seccion');
    // Measures the title as drawn: `rotas` lists the words that are split over two lines, and
    // `entero` tells whether the text fits its box, with 2 px of tolerance in height.
    const medir = () =>
      titulo.evaluate((p) => {
        const texto = p.firstChild as Text;
        // Words end at a space or a hyphen, so "Pribatutasun-politika" counts as two words and may
        // wrap after its hyphen.
        const rotas = [...texto.data.matchAll(/[^\s-]+/g)].filter(({ 0: palabra, index }) => {
          const rango = new Range();
          rango.setStart(texto, index);
          rango.setEnd(texto, index + palabra.length);
          // A range gives a rectangle for each line that it touches. Two different tops mean that
          // the word continues on a second line.
          return new Set([...rango.getClientRects()].map(({ top }) => top)).size > 1;
        });
        return { rotas: rotas.map(String), entero: p.scrollWidth <= p.clientWidth && p.scrollHeight <= p.clientHeight + 2 };
      });
    for (const [idioma, ruta, texto] of [
      ['Castellano', '/monitorizacion', 'Automediciones'],
      ['Euskera', '/inicio', 'Hasiera'],
      ['Euskera', '/privacidad', 'Pribatutasun-politika'],
      ['Euskera', '/listas-espera', 'Itxaron-zerrendak'],
    ]) {
      await velmora.choose('language', idioma);
      await velmora.go(ruta);
      await expect(titulo).toHaveText(texto);
      for (const width of [320, 375]) {
        await page.setViewportSize({ width, height: 700 });
        // Polled because the layout may need a moment after the window has changed its size.
        await expect.poll(medir, `${texto} at ${width} px`).toEqual({ rotas: [], entero: true });
      }
    }
    // The four titles above must fit whole, so for a longer one only the style is checked.
    await expect(titulo).toHaveCSS('text-overflow', 'ellipsis');
  });

  test('the user bar stays visible while the patient scrolls, and returns to its place near the top', async ({ velmora, page }) => {
    await velmora.signIn();
    await page.addStyleTag({ content: '.main-content { min-height: 3000px }' });
    const barra = page.locator('.nav-header');
    // The order of the rows matters. At 80 px the bar is still sticky when coming from 100, but
    // not when coming from 69, so a position between the two limits keeps the state that it had,
    // and the bar does not flicker there.
    for (const [y, fija] of [
      [100, true],
      [80, true],
      [69, false],
      [80, false],
    ] as const) {
      await page.evaluate((top) => scrollTo(0, top), y);
      // The second pattern matches a class attribute that does not contain "sticky" anywhere.
      await expect(barra).toHaveClass(fija ? /sticky/ : /^(?!.*sticky)/);
      // `main` gets a margin of about 49 px while the bar is sticky. Without such a margin the
      // content would jump when the bar leaves the normal flow.
      await expect(page.locator('main')).toHaveCSS('margin-top', fija ? /^49/ : '0px');
    }
  });
});

test('badges: a click empties them, more news fills them again, and a failed request does not change them', async ({ velmora, page }) => {
  // Installed before the sign-in, so that the timers which the page starts belong to this clock
  // and `runFor` can fire them without a real wait of two minutes.
  await page.clock.install();
  velmora.answer('getNumeroNotificacionesPaciente', { body: 3 });
  await velmora.signIn();
  const notificaciones = page.getByRole('link', { name: 'Notificaciones' });
  await expect(notificaciones).toHaveText('3');
  velmora.answer('getNumeroNotificacionesPaciente', { status: 500 });
  await page.clock.runFor(120_000);
  // One request came at the sign-in and one from the timer. Without waiting for the second, the
  // "3" below would be found before the failure had even happened.
  await expect.poll(() => velmora.received('getNumeroNotificacionesPaciente').length).toBe(2);
  await expect(notificaciones).toHaveText('3');
  await notificaciones.click();
  await expect(page).toHaveURL(velmora.address('notificaciones'));
  await expect(notificaciones).toHaveText('');
  velmora.answer('getNumeroNotificacionesPaciente', { body: 4 });
  await page.clock.runFor(120_000);
  await expect(notificaciones).toHaveText('4');
});

test('a refused count does not interrupt the patient', async ({ velmora, page }) => {
  await page.clock.install();
  const listas = ['getCitasVanteaPaciente', 'getCitasHCIPaciente'];
  for (const lista of listas) velmora.answer(lista, { status: 500 });
  await velmora.signIn();
  await expect(page.getByText('Puede que falte algo')).toBeVisible();
  await velmora.choose('inicio', 'Incidencias');
  await page.clock.runFor(300_000);
  await page.locator('textarea').pressSequentially('No veo');
  // The same two lists now answer with a refusal instead of a failure, while the patient is in the
  // middle of a text.
  for (const lista of listas) velmora.answer(lista, { status: 403 });
  // The wait must be set up before the clock moves, or the response could pass unnoticed.
  const rechazo = page.waitForResponse((response) => response.status() === 403);
  await page.clock.runFor(300_000);
  await rechazo;
  await page.locator('textarea').pressSequentially(' mis citas', { delay: 30 });
  // The text of both halves shows that the field was neither redrawn nor robbed of its focus by
  // the refusal.
  await expect(page.locator('textarea')).toHaveValue('No veo mis citas');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('badges wait for new conditions of use, and appear as soon as the patient accepts these', async ({ velmora, page }) => {
  velmora.server.paciente('completa').datos.condiciones = 1;
  await velmora.signIn();
  const acepto = page.getByRole('button', { name: /^Acepto/ });
  await expect(acepto).toBeVisible();
  // Checked once the button is visible: until the patient accepts, no count may even be requested.
  expect(velmora.received('getNumeroNotificacionesPaciente')).toEqual([]);
  await acepto.click();
  // `first()` is needed because "Citas" is the name of an icon and of a menu item.
  for (const nombre of ['Notificaciones', 'Citas']) await expect(page.getByRole('link', { name: nombre }).first()).toHaveText(/\d/);
});

test('the breadcrumb leads back, section by section', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas/solicitud-cita');
  const trail = page.locator('breadcrumb li');
  await page.getByRole('dialog', { name: 'Atención' }).getByRole('button', { name: 'Aceptar' }).click();
  await expect(trail).toHaveText(['Inicio', 'Citas', 'Pedir Cita']);
  await trail.getByRole('link', { name: 'Citas' }).click();
  await expect(page).toHaveURL(velmora.address('citas'));
  // A page that names no kind of test goes back by itself as soon as it knows the kinds.
  const soltar = await retener(page, '**/getSeccionesResultadosCovid');
  await velmora.go('/coronavirus/pruebas/resultados');
  await page.locator('breadcrumb').getByRole('link', { name: 'Resultados pruebas' }).click();
  // The answer arrives after the patient has already gone back by the link. The page's own return
  // must not then move them a second time.
  soltar();
  await expect(page).toHaveURL(velmora.address('coronavirus/pruebas'));
  await trail.getByRole('link', { name: 'Inicio' }).click();
  await expect(page).toHaveURL(velmora.address('inicio'));
  await expect(trail).toHaveText(['Inicio']);
});

test('the language changes everywhere, and is saved only in the account of a patient with a full credential', async ({ velmora, page }) => {
  await velmora.signIn();
  await velmora.choose('language', 'Euskera');
  await expect(page.locator('#inicio-dropdown')).toHaveText('Hasiera');
  await page.locator('#servicios-dropdown').click();
  await expect(page.locator('#menu-servicios-online a[target=_blank]').first()).toHaveAttribute('href', /\/eu\//);
  await expect(page.locator('#loadingAccediendo')).toHaveText('Sartzen');
  expect(velmora.received('setIdioma').map(({ body }) => body)).toEqual([{ idioma: 'eu' }]);
  await velmora.choose('user', 'Irten');
  // `text-is` compares the whole text, so the link is found by the exact name of the persona.
  await page.locator('a:has(code:text-is("debil"))').click();
  await velmora.choose('language', 'Castellano');
  await expect(page.locator('#inicio-dropdown')).toHaveText('Inicio');
  // Still the one request from before: the change made by "debil" has sent nothing.
  expect(velmora.received('setIdioma')).toHaveLength(1);
});

test('the skip link is the first stop, moves the focus and keeps the address', async ({ velmora, page }) => {
  // Functions, not promises, so that the second page opens only after the first has been checked.
  for (const open of [() => page.goto(velmora.address('info.aspx#/faq')), () => velmora.signIn('completa', '/informes')]) {
    await open();
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
    const address = page.url();
    await page.locator('.pre-header__link-main-content').focus();
    await expect(page.locator('.pre-header__link-main-content')).toBeInViewport();
    await page.keyboard.press('Enter');
    await expect(page.locator('main')).toBeFocused();
    // The public address keeps its route behind the `#`. A skip link that worked as an ordinary
    // anchor would overwrite that route.
    expect(page.url()).toBe(address);
  }
});

test('every part of the frame is inside a landmark, on the public site and signed in', async ({ velmora, page }) => {
  for (const open of [() => page.goto(velmora.address('info.aspx#/faq')), () => velmora.signIn('completa', '/links')]) {
    await open();
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
    const reglas = ['region', 'landmark-unique', 'landmark-no-duplicate-banner'];
    // In legacy mode axe does not open an extra blank page to gather its results.
    expect((await new AxeBuilder({ page }).setLegacyMode().withRules(reglas).analyze()).violations).toEqual([]);
  }
});

test('during the survey the header offers only the way out', async ({ velmora, page }) => {
  velmora.server.paciente('completa').datos.encuesta = 1;
  await velmora.signIn();
  await expect.poll(() => ofrece(page)).toEqual({ iconos: [], menus: [], usuario: ['Salir'] });
  // The links of the footer would be another way out of the survey, so they have to be absent as
  // well.
  await expect(page.locator('.footer__enlaces')).toHaveCount(0);
});

test('a notice that is tapped during the survey opens its page with the whole header', async ({ velmora }) => {
  velmora.server.paciente('completa').datos.encuesta = 1;
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone();
  await expect(page).toHaveURL(/#\/encuesta$/);
  await velmora.push({ message: 'Informe', additionalData: { id_usuario: '01000001', key_code: 3 } });
  await expect(page).toHaveURL(/#\/informes$/);
  await expect(boton(page, 'Menú de navegación')).toBeVisible();
  // The survey is still unanswered, so the way home leads back to it, and the menu disappears
  // again.
  await page.locator('.nav-header__brand a').click();
  await expect(page).toHaveURL(/#\/encuesta$/);
  await expect(boton(page, 'Menú de navegación')).toHaveCount(0);
});

test('at every width, in both languages and with letters twice as large, nothing is cut and nothing leaves the window', async ({ velmora, page }) => {
  test.slow();
  await velmora.signIn('completa', '/links');
  for (const idioma of ['Castellano', 'Euskera']) {
    await velmora.choose('language', idioma);
    for (const letra of ['100%', '200%']) {
      // Sets the font size of the root element, which sizes in `rem` follow. `void` keeps the
      // callback from returning the assigned string.
      await page.evaluate((fontSize) => void (document.documentElement.style.fontSize = fontSize), letra);
      for (const width of [375, 768, 1024, 1440]) {
        await page.setViewportSize({ width, height: 800 });
        // Applies at 375 px only, where the lists are inside the panel and cannot be clicked
        // before it is open.
        if (width < 768) await page.locator('.ham').click();
        for (const menu of ['covid', 'servicios', 'user', 'language']) {
          await page.locator(`#${menu}-dropdown`).click();
          await expect.poll(() => cutTexts(page), `${menu} at ${width} px, ${letra}, ${idioma}`).toEqual([]);
          await page.keyboard.press('Escape');
        }
        // A vertical scrollbar makes `innerWidth` larger than the content, so the difference may
        // be negative.
        expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth)).toBeLessThanOrEqual(0);
      }
    }
  }
});

test('the frame has no barriers, with a list open or closed', async ({ velmora, page }) => {
  test.slow();
  await velmora.signIn('completa', '/links');
  for (const width of [1440, 375]) {
    await page.setViewportSize({ width, height: 800 });
    expect(await barriers(page)).toEqual([]);
    if (width < 768) await page.locator('.ham').click();
    await page.locator('#inicio-dropdown').click();
    await expect(page.locator('#menu-inicio')).toBeVisible();
    expect(await barriers(page, 'main a')).toEqual([]);
  }
});

test('a menu that is opened while the next page is on its way stays open as that arrives', async ({ velmora, page }) => {
  const soltar = await retener(page, '**/chunk-*.js');
  await velmora.signIn();
  // `last()` picks the menu item, as the icon in the header has the same name.
  await page.locator('app-header').getByRole('link', { name: 'Citas' }).last().click();
  await page.locator('#informacion-dropdown').click();
  const entrada = page.getByRole('menuitem', { name: 'Informes' });
  await expect(entrada).toBeVisible();
  soltar();
  await expect(page).toHaveURL(velmora.address('citas'));
  // A visible entry would satisfy the next check at once, so a list that closes slightly after the
  // navigation would be missed without this pause.
  await page.waitForTimeout(300);
  await expect(entrada).toBeVisible();
});
