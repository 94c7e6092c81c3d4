/*
 * Drives the guided tour in a real browser, for a signed-in patient who is due to see it and for a
 * visitor of the public site. The small helpers locate the card and its active anchor, and the
 * tests step through the cards with them and compare each stop with the table of expected titles,
 * sides and heights. The anchor's height is often read once without waiting, so those tests first
 * ask for reduced motion, which makes the page jump to the anchor. Other tests cover the ways out,
 * the focus, turning the device, slow pictures, several window sizes, and that the tour is absent
 * from the first load.
 */
import { comunes } from '@env/comunes';
import { barriers, boton, expect, letraDelTelefono, pressTwice, pulsar, retener, tabTo, test, ventana, type Page, type Site } from './support';

/** For each step: title, side of the anchor, and final height of the anchor in the window. */
const PASOS: [titulo: string, lado?: string, offset?: number][] = [
  ['Visita Guiada'],
  ['Hoy', 'bottom', 130],
  ['Notificaciones y usuario', 'bottom', 0],
  ['Acceso directo', 'top', 330],
  ['Informes y pruebas complementarias', 'right', 0],
  ['Solicitar informe', 'bottom', 100],
  ['Subir informe', 'bottom', 100],
  ['Tratamientos', 'bottom', 0],
  ['Tratamientos', 'bottom', 0],
  ['Estilos de vida', 'top', 300],
  ['Control de coagulación', 'top', 260],
  ['Cartilla de vacunación', 'top', 220],
  ['Voluntades Anticipadas', 'top', 265],
  ['Datos básicos de embarazo', 'bottom', 50],
  ['Introducir mediciones', 'bottom', 120],
  ['Monitorización', 'bottom', 0],
  ['Días anteriores', 'top', 250],
  ['Citas', 'right', 0],
  ['Calendario de Citas', 'top', 230],
  ['Pedir cita', 'left', 30],
  ['Motivo de la cita', 'right', 200],
  ['Fecha propuesta', 'right', 235],
  ['Elección de fecha en calendario', 'right', 200],
  ['Reserva de cita', 'right', 200],
  ['Datos de usuario', 'top', 215],
  ['Ayudas al pago de medicamentos', 'right', 0],
  ['Solicitar de ayudas', 'bottom', 100],
  ['COVID-19', 'right', 0],
  ['Recomendaciones generales', 'bottom', 100],
  ['Visita Guiada'],
];

/**
 * Steps count from 1 in the tests, so step n is PASOS[n - 1]. The sides and heights hold for the
 * default window: the turned tablet further down gets other sides for steps 5 and 6.
 */
const tarjeta = (page: Page) => page.locator('tour-step-card');
/**
 * The first and the last card have no anchor, so there this locator matches nothing.
 */
const ancla = (page: Page) => page.locator('.touranchor--is-active');
/**
 * Adding 0 turns the -0 that Math.round gives for a value such as -0.3 into 0. Without it toBe(0)
 * would fail, because toBe tells -0 from 0. The bounding box is null when no anchor is active, so
 * call this for anchored steps.
 */
const altura = async (page: Page) => Math.round((await ancla(page).boundingBox())!.y) + 0;
/**
 * Goes by class and not by label, because the label changes with the card and the language:
 * "Comenzar" on the welcome, "Continuar" later, "Hasi" in Basque.
 */
const seguir = (page: Page) => tarjeta(page).locator('.btn-default').click();

/**
 * Opens the tour on the public site without signing in: an address that no page answers to leads
 * to the welcome card.
 */
async function visitar({ page, address }: Site): Promise<void> {
  await page.goto(address('info.aspx#/no-existe'));
  await expect(tarjeta(page)).toBeVisible();
}

/** Checks that the home page is back with its header, and that the wheel scrolls it. */
async function enInicio(page: Page): Promise<void> {
  // Each way out of the tour must end at this address, whether by a button or by the browser's
  // history.
  await expect(page).toHaveURL(/\/inicio$/);
  await expect(tarjeta(page)).toHaveCount(0);
  await expect(page.locator('#cabecera')).toBeVisible();
  await expect(page.locator('.list-dos-cols')).toBeVisible();
  // During the tour the body has overflow hidden. The wheel moves nothing if that style outlives
  // the card, and the position is polled because the wheel call returns before the page has
  // scrolled.
  await page.mouse.wheel(0, 300);
  await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(0);
}

test.describe('a first-time patient', () => {
  test.beforeEach(async ({ velmora, page }) => {
    // Changes the simulated server's record, so it has to come before the sign-in that reads it.
    velmora.server.paciente('tour').datos.nuevasVersiones = [];
    // With reduced motion the page jumps to each anchor, so a height can be compared right after
    // the card appears.
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await velmora.signIn('tour');
    await expect(ventana(page, 'Visita Guiada')).toBeVisible();
  });

  test('sees all the cards, forwards and back, and ends on the home page', async ({ page }) => {
    // Triples the time limit: the test makes 85 moves, which are 28 forwards, 28 back, 1 forwards
    // and 28 more by keyboard.
    test.slow();
    // Checks the stop with the given number, from 1 to 30. The id of the anchor matters as well as
    // the title, since steps 8 and 9 are both called "Tratamientos".
    const en = async (paso: number) => {
      const [titulo, lado, offset] = PASOS[paso - 1];
      await expect(ventana(page, titulo)).toBeVisible();
      // A step without a side ends here, after proving that no anchor is left active from its
      // neighbour.
      if (!lado) return expect(ancla(page)).toHaveCount(0);
      await expect(ancla(page)).toHaveId(`step${paso}`);
      await expect(tarjeta(page), `step ${paso}`).toHaveAttribute('data-lado', lado);
      expect(await altura(page), `step ${paso}`).toBe(offset);
    };
    await expect(page.locator('#cabecera')).toBeHidden();
    // The cross has no text, hence the empty string. There is no "Atrás" on the welcome card.
    await expect(tarjeta(page).getByRole('button')).toHaveText(['', 'Comenzar']);
    await expect(page.locator('body')).toHaveCSS('overflow', 'hidden');
    for (let paso = 2; paso <= 29; paso++) await seguir(page).then(() => en(paso));
    // The loop before ended at step 29, so the first "Atrás" must show 28.
    for (let paso = 28; paso >= 1; paso--) await pulsar(page, 'Atrás').then(() => en(paso));
    expect(await page.evaluate(() => scrollY)).toBe(0);
    await seguir(page).then(() => en(2));
    // Enter works without any tabbing because the focus moves to the forward button of the new
    // card, as the focus test below shows.
    for (let paso = 3; paso <= 30; paso++) await page.keyboard.press('Enter').then(() => en(paso));
    await expect(tarjeta(page).getByRole('button')).toHaveText(['', 'Fin visita guiada']);
    await pulsar(page, 'Fin visita guiada');
    await enInicio(page);
  });

  // Each entry becomes a test of its own, so one broken way out doesn't hide the others.
  const salidas: Record<string, (page: Page) => Promise<unknown>> = {
    'the browser’s Back': (page) => page.goBack(),
    'the cross': (page) => pulsar(page, 'Cerrar'),
    'the link': (page) => pulsar(page, 'Fin visita guiada'),
  };
  for (const [salida, salir] of Object.entries(salidas)) {
    test(`leaves in the middle by ${salida}`, async ({ page }) => {
      // Four clicks lead from the welcome to step 5. Back must then leave the whole tour and not
      // return to step 4.
      for (let paso = 2; paso <= 5; paso++) await seguir(page);
      await salir(page);
      await enInicio(page);
    });
  }

  test('ends on the home page after a reload in the middle, though the record says again that the tour is due', async ({ page }) => {
    await seguir(page);
    // The reload drops what the page remembered, so the tour begins again at its welcome. Closing
    // it must still lead home and not into another round.
    await page.reload();
    await expect(ventana(page, 'Visita Guiada')).toBeVisible();
    await pulsar(page, 'Cerrar');
    await enInicio(page);
  });

  test('has the focus in each card, which a screen reader reads; other keys and a second press do nothing', async ({ page }) => {
    // The welcome card itself has the focus, so its text is read before its buttons.
    await expect(tarjeta(page)).toBeFocused();
    expect(await barriers(page)).toEqual([]);
    await tabTo(boton(page, 'Comenzar'));
    await page.keyboard.press('Enter');
    await expect(boton(ventana(page, 'Hoy'), 'Continuar')).toBeFocused();
    // The pattern pins the beginning and the end of the description, so a text that is cut off at
    // either side fails.
    await expect(tarjeta(page)).toHaveAccessibleDescription(/^Aquí encontrarás la información más importante.*Acciones pendientes de realizar$/);
    expect(await barriers(page)).toEqual([]);
    // Nothing under the dimming can be reached.
    await expect(page.locator('a, button').filter({ visible: true })).toHaveCount(4);
    // If one of these keys turned the card, the double press that follows would end on another
    // title.
    for (const tecla of ['Escape', 'ArrowRight', 'ArrowLeft']) await page.keyboard.press(tecla);
    // Two quick presses must advance one card, from "Hoy" to "Notificaciones y usuario", without
    // running on to "Acceso directo".
    await pressTwice(boton(page, 'Continuar'), 'mouse');
    await expect(ventana(page, 'Notificaciones y usuario')).toBeVisible();
    // After "Atrás", the focus stays on "Atrás".
    await boton(page, 'Atrás').press('Enter');
    await expect(boton(ventana(page, 'Hoy'), 'Atrás')).toBeFocused();
    await page.keyboard.press('Enter');
    // The welcome has no "Atrás" to keep the focus, so it goes to the card and isn't lost.
    await expect(ventana(page, 'Visita Guiada')).toBeFocused();
  });
});

test('a phone that is turned keeps its home page, and shows the tour at the next visit', async ({ velmora, page }) => {
  // The upright phone gets the narrow home page without the tour. Turned, it is 844 pixels wide
  // and gets the two-column page, but that must not start the tour under the reader's hands.
  await page.setViewportSize({ width: 390, height: 844 });
  await velmora.signIn('tour');
  await expect(page.locator('.resumen-list__item').first()).toBeVisible();
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(page.locator('.list-dos-cols')).toBeVisible();
  // Leaving for another page and returning makes a new visit, now in the wide window.
  await velmora.go('/faq');
  await velmora.go('/inicio');
  await expect(ventana(page, 'Visita Guiada')).toBeVisible();
});

test.describe('on the public site', () => {
  test('the welcome card offers the language, and the end leads to the health portal', async ({ velmora, page }) => {
    // Answers for the portal locally, so the last check needs no outside server.
    await page.route(comunes.portalSalud, (route) => route.fulfill({ contentType: 'text/html', body: 'Portal' }));
    await visitar(velmora);
    await pulsar(tarjeta(page), 'Idioma');
    await page.getByRole('menuitem', { name: 'Euskera' }).click();
    await expect(ventana(page, 'Bisita gidatua')).toContainText('Ongi etorri');
    await pulsar(page, 'Hasi');
    await expect(ventana(page, 'Gaur')).toBeVisible();
    // The pictures contain text too, so the Basque tour must load the file with the _eu ending.
    await expect(ancla(page)).toHaveAttribute('src', /resumen_principal_2_eu\.webp$/);
    // The language can be chosen on the welcome card and no longer on the next one.
    await expect(boton(page, 'Hizkuntza')).toHaveCount(0);
    // Another unknown address starts the tour again.
    await page.goto(velmora.address('info.aspx#/tampoco'));
    await expect(boton(ventana(page, 'Bisita gidatua'), 'Hizkuntza')).toBeVisible();
    await pulsar(page, 'Itxi');
    await expect(page).toHaveURL(comunes.portalSalud);
  });

  test('the page scrolls smoothly to the anchor, or jumps for a patient who asked for less motion', async ({ velmora, page }) => {
    // The clock has to be installed before the page loads, or the page would keep the real timers.
    await page.clock.install();
    await visitar(velmora);
    // The clock can be paused only at a moment still to come. Two minutes ahead leaves room for
    // the time that loading took, and from here on time moves by runFor alone.
    await page.clock.pauseAt(Date.now() + 120_000);
    const paso = async (titulo: string) => {
      await tarjeta(page).locator('.btn-default').press('Enter');
      await page.clock.runFor(50);
      await expect(ventana(page, titulo)).toBeVisible();
    };
    await paso('Hoy');
    await page.clock.runFor(400);
    // 450 ms after the press the anchor is still below its final place. At 1000 ms it must stand
    // at exactly 130.
    expect(await altura(page)).toBeGreaterThan(130);
    await page.clock.runFor(550);
    expect(await altura(page)).toBe(130);
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await paso('Notificaciones y usuario');
    // After the 50 ms in paso the anchor is already in place, so there was no gradual scroll.
    expect(await altura(page)).toBe(0);
  });

  test('no card waits for the pictures, and nothing moves when they arrive', async ({ velmora, page }) => {
    // Holds the pictures back until soltar is called.
    const soltar = await retener(page, '**/images/tour/*.webp');
    await page.emulateMedia({ reducedMotion: 'reduce' });
    // The load event waits for pictures, so waiting for it here would block the test. "commit"
    // returns as soon as the answer begins.
    await page.goto(velmora.address('info.aspx#/tour'), { waitUntil: 'commit' });
    await pulsar(page, 'Comenzar');
    await expect(ventana(page, 'Hoy')).toBeVisible();
    const cajas = () => page.locator('.tour img').evaluateAll((fotos) => fotos.map((foto) => foto.getBoundingClientRect().toJSON()));
    const antes = await cajas();
    soltar();
    // A natural width other than 0 means that the picture has arrived, so the second measurement
    // isn't taken too early.
    await expect(ancla(page)).not.toHaveJSProperty('naturalWidth', 0);
    expect(await cajas()).toEqual(antes);
  });

  test('a tablet that is turned keeps the step, and the card moves to a free place', async ({ velmora, page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await visitar(velmora);
    for (let paso = 2; paso <= 5; paso++) await seguir(page);
    await expect(tarjeta(page)).toHaveAttribute('data-lado', 'right');
    await page.setViewportSize({ width: 800, height: 1280 });
    // PASOS[4] is step 5. Its card was on the right in the wide window, where 800 pixels leave no
    // room for it.
    await expect(ventana(page, PASOS[4][0])).toHaveAttribute('data-lado', 'bottom');
    await expect.poll(() => altura(page)).toBe(0);
    await seguir(page);
    await expect(ventana(page, PASOS[5][0])).toHaveAttribute('data-lado', 'left');
  });

  for (const idioma of ['es', 'eu']) {
    for (const [width, height] of [
      [375, 667],
      [768, 1024],
      [1024, 768],
      [1280, 720],
    ]) {
      test(`${width} × ${height}, ${idioma}: every card is inside the window, and does not cover its anchor`, async ({ velmora, page }) => {
        // Runs before the page's own scripts, so the first card is already in the chosen language.
        // The value is passed as an argument because the function runs in the browser and can't
        // see the loop's variable.
        await page.addInitScript((idioma) => localStorage.setItem('language', idioma), idioma);
        await page.emulateMedia({ reducedMotion: 'reduce' });
        await page.setViewportSize({ width, height });
        await visitar(velmora);
        for (let paso = 1; paso <= 30; paso++) {
          const nombre = `step ${paso}`;
          const anclado = paso > 1 && paso < 30;
          await (anclado ? expect(ancla(page)).toHaveId(`step${paso}`) : expect(ancla(page)).toHaveCount(0));
          // Slightly less than 1, so that a fraction of a pixel lost to rounding doesn't count as
          // outside.
          await expect(tarjeta(page), nombre).toBeInViewport({ ratio: 0.999 });
          // Only the welcome is so long that it may need to scroll.
          const sobran = await tarjeta(page).evaluate((caja) =>
            [...caja.children].map((e) => [e.scrollWidth - e.clientWidth, e.scrollHeight - e.clientHeight]),
          );
          // Lists by how many pixels the content of each part exceeds its box, with one pixel
          // allowed for rounding. On step 1 the height is left out.
          expect(
            sobran.flatMap(([ancho, alto]) => (paso > 1 ? [ancho, alto] : [ancho])).filter((sobra) => sobra > 1),
            nombre,
          ).toEqual([]);
          if (anclado) {
            await expect(ancla(page), nombre).not.toHaveJSProperty('naturalWidth', 0);
            const [a, t] = [(await ancla(page).boundingBox())!, (await tarjeta(page).boundingBox())!];
            // Two boxes are apart when one lies wholly beyond the other on at least one axis. An
            // anchor from y 0 to 300 and a card from y 310 are apart, even if they share the same
            // columns.
            const aparte = t.x >= a.x + a.width || t.x + t.width <= a.x || t.y >= a.y + a.height || t.y + t.height <= a.y;
            expect(aparte, nombre).toBe(true);
            // The left side is the visible height of the anchor. In a window 720 high, an anchor
            // at 130 that is 900 high shows 720 - 130 = 590 pixels, and 240 are enough. A lower
            // anchor must show whole, less one pixel.
            expect(Math.min(a.y + a.height, height) - Math.max(a.y, 0), nombre).toBeGreaterThanOrEqual(Math.min(a.height - 1, 240));
          }
          if (paso < 30) await seguir(page);
        }
      });
    }
  }
});

test('the first load contains nothing of the tour', async ({ velmora, page }) => {
  await velmora.signIn();
  await expect(page.locator('.resumen')).toBeVisible();
  const cargado = await page.evaluate(() => {
    const direcciones = performance.getEntriesByType('resource').map(({ name }) => name);
    const codigo = direcciones.filter((direccion) => direccion.startsWith(origin) && /\.(js|css)$/.test(direccion));
    // Joins the addresses of all resources with the text of the site's own scripts and styles, so
    // a requested tour picture is noticed as well as bundled code. Promise.all accepts the plain
    // strings among the promises.
    return Promise.all([...direcciones, ...codigo.map(async (direccion) => (await fetch(direccion)).text())]);
  });
  // Guards the next check, which would pass on an empty list.
  expect(cargado.join().length).toBeGreaterThan(100_000);
  expect(cargado.join().match(/tour-step|touranchor|images\/tour/)?.[0]).toBeUndefined();
});

test.describe('on a small phone', () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' } });

  for (const letra of [130, 200]) {
    test(`the buttons of a card are inside it with letters at ${letra} %`, async ({ velmora, page }) => {
      await letraDelTelefono(page, letra);
      await page.goto(velmora.address('info.aspx#/tour'));
      const tarjeta = page.locator('tour-step-card');
      await tarjeta.locator('.btn-default').click();
      // The welcome has no such link, so its text proves that the second card, with more buttons,
      // is the one measured.
      await expect(tarjeta).toContainText('Fin visita guiada');
      const fuera = await tarjeta.evaluate((caja) => {
        const { left, right } = caja.getBoundingClientRect();
        // Returns the labels of the buttons that cross the left or right edge, so a failure names
        // them.
        return [...caja.querySelectorAll('button')]
          .filter((boton) => boton.getBoundingClientRect().left < left || boton.getBoundingClientRect().right > right)
          .map((boton) => boton.innerText);
      });
      expect(fuera).toEqual([]);
    });
  }
});
