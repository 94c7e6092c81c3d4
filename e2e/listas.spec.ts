/*
 * Exercises the pager of the list pages in a browser: where scroll and focus go after a turn,
 * whether the links fit on one line, and what double, rapid or failed turns leave behind. The last
 * tests keep a request pending to look at the loading state. Each test signs in through `velmora`,
 * which can also replace server answers, and most read the present page from the link with
 * `aria-current`. An answer or route that must affect the first load has to be set before the
 * sign-in, because the sign-in opens the list.
 */
import { dia } from '@server/world/tiempo';
import { barriers, boton, expect, press, test, type Locator } from './support';

/** Rules for every list in pages, and for every page while it waits. */

/** The row begins inside the window, and no bar covers it. */
const aLaVista = (fila: Locator) =>
  expect
    .poll(() =>
      fila.evaluate((element) => {
        // Looks at the point two pixels below the top edge, halfway across the row.
        // `elementFromPoint` gives null outside the window, and `contains(null)` is false, so a
        // row scrolled off the top fails just like a covered one.
        const { left, top, width } = element.getBoundingClientRect();
        return element.contains(document.elementFromPoint(left + width / 2, top + 2));
      }),
    )
    .toBe(true);

for (const { ruta, fila, width = 375 } of [
  { ruta: '/informes', fila: '.lista__fila' },
  { ruta: '/hoja-medicacion', fila: '.lista__fila' },
  { ruta: '/hoja-medicacion', fila: 'tbody tr', width: 1280 },
  { ruta: '/notificaciones', fila: '.notif-list__fila' },
  { ruta: '/monitorizacion', fila: 'tbody tr', width: 1280 },
]) {
  test(`${ruta} at ${width} px: turning the page scrolls to its first row, and gives that row the focus`, async ({ velmora, page }) => {
    await page.setViewportSize({ width, height: 500 });
    await velmora.signIn('completa', ruta);
    const primera = page.locator('paginador').locator(fila).first();
    // Goes forward and then back, so the second turn starts from the focus and scroll position
    // that the first one left.
    for (const [nombre, pagina] of [
      ['Página siguiente', '2'],
      ['Página anterior', '1'],
    ]) {
      const flecha = boton(page, nombre);
      // An instant scroll, because a smooth one could still be moving the page when the new rows
      // arrive.
      await flecha.evaluate((element) => element.scrollIntoView({ behavior: 'instant' }));
      await flecha.press('Enter');
      await expect(page.locator('.page-link[aria-current]')).toHaveText(pagina);
      await expect(primera).toBeFocused();
      await aLaVista(primera);
    }
    expect(await barriers(page)).toEqual([]);
  });
}

test('the oldest of 300 reports is one press away, any other a few, and the pager fits in one line on the smallest phone', async ({
  velmora,
  page,
}) => {
  const informes = Array.from({ length: 300 }, (_, i) => ({
    idInforme: `I${i}`,
    titulo: `Informe ${i}`,
    fecha: dia(-i),
    centro: '',
    servicio: '',
    tipoInforme: 1,
  }));
  velmora.answer('getReferenciasHCDSNSPaciente', { body: informes });
  await velmora.signIn('completa', '/informes');
  // Measures all links in one evaluation, so the numbers belong to one layout. `toJSON` turns each
  // rectangle into a plain object that can leave the browser.
  const medidas = () =>
    page
      .locator('.pagination')
      .evaluate((lista) => [...lista.querySelectorAll('.page-link')].map((enlace) => enlace.getBoundingClientRect().toJSON()));
  // `enMedio` is a link that must be on offer while page 1 is the present one. At 1280 px the
  // presses go 38, 1, 22, next (23) and 1; at 320 px the middle link is 21, and next gives 22.
  for (const { width, enMedio, siguiente } of [
    { width: 1280, enMedio: '22', siguiente: '23' },
    { width: 320, enMedio: '21', siguiente: '22' },
  ]) {
    await page.setViewportSize({ width, height: 640 });
    for (const [pulsada, numero] of [
      ['38', '38'],
      ['1', '1'],
      [enMedio, enMedio],
      ['Página siguiente', siguiente],
      ['1', '1'],
    ]) {
      await boton(page, pulsada).press('Enter');
      await expect(page.locator('.page-link[aria-current]')).toHaveText(numero);
      const enlaces = await medidas();
      // A link that wrapped to a second line would have another `top`, and the set would then hold
      // two values.
      expect(new Set(enlaces.map(({ top }) => top)).size, `lines at ${width} px`).toBe(1);
      expect(Math.min(...enlaces.map((enlace) => enlace.width))).toBeGreaterThan(32);
    }
  }
  expect(await barriers(page)).toEqual([]);
});

test('the second press of a double press on the pager does not open the row that appears under it', async ({ velmora, page }) => {
  await page.setViewportSize({ width: 375, height: 760 });
  await velmora.signIn('completa', '/informes');
  // The button is held down for 60 ms, which gives the page a chance to turn while the pointer
  // stays where it is. The second press then lands on whatever has moved there.
  await boton(page, 'Página siguiente').dblclick({ delay: 60 });
  await expect(page.locator('.page-link[aria-current]')).toHaveText('2');
  await expect(page.locator('paginador .lista__fila').first()).toBeFocused();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

for (const [ruta, pagina, total] of [
  ['/monitorizacion', 'getListTomasPaciente', 'getNumeroListTomasPaciente'],
  ['/notificaciones', 'getNotificacionesPaciente', 'getNumeroNotificacionesPaciente'],
]) {
  test(`${ruta}: six quick clicks turn six pages, even while the list is still arriving`, async ({ velmora, page }) => {
    await page.setViewportSize({ width: 1280, height: 1200 });
    // Sets the total apart from the rows that arrive. Six turns from page 1 need at least seven
    // pages, and at eight rows a page 80 items give ten.
    velmora.answer(total, { body: 80 });
    // Every request gets the first page, so every page is full.
    await page.route(`**/${pagina}*`, (route) =>
      route.continue({
        url: route
          .request()
          .url()
          .replace(/start=\d+/, 'start=0'),
      }),
    );
    await velmora.signIn('completa', ruta);
    // Starting at page 1, six clicks must end at page 7; a click lost while rows are loading would
    // leave a lower number.
    await press(boton(page, 'Página siguiente'), 'mouse', 6);
    await expect(page.locator('.page-link[aria-current]')).toHaveText('7');
    await expect(page.locator('paginador li, paginador tr').first()).toBeVisible();
  });
}

test('when a page of the inbox fails, the present one stays, and the patient can ask for the next one again', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/notificaciones');
  const filas = page.locator('.notif-list__fila');
  const siguiente = boton(page, 'Página siguiente');
  // Waits for the full page first, because `allTextContents` does not wait and could read an empty
  // list.
  await expect(filas).toHaveCount(8);
  const antes = await filas.allTextContents();

  velmora.answer('getNotificacionesPaciente', { status: 500, times: 1 });
  await siguiente.press('Enter');
  await boton(page, 'Aceptar').press('Enter');
  await expect(filas).toHaveText(antes);
  await expect(page.locator('.page-link[aria-current]')).toHaveText('1');
  // Closing the message must bring the focus back into the pager, so that a keyboard user can
  // press again from there.
  await expect(page.locator('paginador:focus-within')).toBeVisible();

  await siguiente.press('Enter');
  await expect(page.locator('.page-link[aria-current]')).toHaveText('2');
  await expect(page.getByText('No se pudo recuperar el listado de notificaciones')).toHaveCount(0);
});

for (const [ruta, operacion] of [
  ['/listas-espera', 'getAllListasEspera'],
  ['/datos-embarazo', 'getInformesEmbarazo'],
  ['/control-coagulacion', 'getReferenciaAnticoagulacionPaciente'],
  ['/voluntades-anticipadas', 'getDatosVoluntades'],
]) {
  test(`${ruta}: a screen reader says that the content is loading`, async ({ velmora, page }) => {
    // The handler neither continues nor answers the request, so it stays pending and the page
    // keeps its loading state.
    await page.route(`**/${operacion}*`, () => {});
    await velmora.signIn('completa', ruta);
    await expect(page.getByRole('main').getByRole('status')).toContainText('Cargando');
  });
}

test('with reduced motion the page still shows that something is loading, without flicker', async ({ velmora, page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.route('**/getAllListasEspera*', () => {});
  await velmora.signIn('completa', '/listas-espera');
  const vueltas = () => page.evaluate(() => document.getAnimations().map(({ effect }) => effect!.getComputedTiming()));
  // Exactly one animation must be running, so the entry read next is the loading sign and not some
  // other transition.
  await expect.poll(async () => (await vueltas()).length).toBe(1);
  const [{ duration, iterations }] = await vueltas();
  expect(iterations).toBe(Infinity);
  // The time is in milliseconds: one round takes more than a second, and the rounds never end.
  expect(duration).toBeGreaterThan(1000);
});
