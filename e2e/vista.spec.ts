/*
 * Checks with Playwright that pages and windows stay readable and usable with browser zoom,
 * enlarged letters, forced system colours, small or sideways screens and a notch. Openers sign in
 * as a persona and bring up one window, and tables of named openers run the same test body on
 * several windows. Most measuring happens inside the browser, where callbacks compare rectangles,
 * hit-test points or read pixels and hand back plain values. Several checks return a list of
 * offenders that must be empty, so a failure shows what went wrong. Letter size is set before the
 * sign-in, while screen size may change once a window is open.
 */
import {
  abrirCalendario,
  boton,
  brokenWords,
  cutTexts,
  escanear,
  expect,
  letraDelTelefono,
  pestana,
  pulsar,
  sinAlcance,
  test,
  ventana,
  type Locator,
  type Page,
  type Site,
} from './support';

/** What a patient with low vision sees, and a patient who holds the phone sideways. */

async function subirImagen(velmora: Site): Promise<Locator> {
  const page = await velmora.signIn('completa', '/comunicacion/documentacion');
  await pulsar(page, 'Subir imagen');
  return ventana(page, 'Subir una imagen');
}

/**
 * Leaves the calendar open and the choice of a day to the caller, so both the window with the
 * hours and the calendar itself can be tested from here.
 */
async function diaLibre(velmora: Site): Promise<Page> {
  // The rows clicked below are found by their Spanish text, so the persona's language is changed
  // in the server's data before the sign-in.
  velmora.server.paciente('euskera').datos.idioma = 'es';
  const page = await velmora.signIn('euskera', '/citas/solicitud-cita');
  // The order matters, because the second row is looked up only after the first has been clicked.
  // `hasText` also matches part of a text, so `first()` settles on one button if several match.
  for (const fila of ['Curas e inyectables', 'Cura o inyectable']) await page.locator('button.eleccion').filter({ hasText: fila }).first().click();
  await abrirCalendario(page);
  return page;
}

async function horasDelDia(velmora: Site): Promise<Locator> {
  const page = await diaLibre(velmora);
  await page.locator('.libres td:has(.libres__dia) button').first().click();
  return ventana(page, 'Horas disponibles');
}

async function tarjetaSanitaria(velmora: Site): Promise<Locator> {
  const page = await velmora.signIn('completa', '/links');
  await pulsar(page, 'TIS');
  return ventana(page, 'Códigos de tarjeta');
}

test.describe('at a zoom of 400 %', () => {
  // With reduced motion, styles that honour the setting do not move a control between the focus
  // and the measurement.
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  // The values are functions, so each test opens its own window with its own `velmora` instead of
  // sharing one.
  const ventanas = { 'a form': subirImagen, 'the hours of a day': horasDelDia, 'the health card': tarjetaSanitaria };
  for (const [que, abrir] of Object.entries(ventanas)) {
    test(`${que}: no part of its window covers the control with the focus`, async ({ velmora, page }) => {
      const dialogo = await abrir(velmora);
      // Zoom divides the viewport in CSS pixels: at 400 %, a window of 1280 × 1024 leaves 320 ×
      // 256. The window stays open while the size changes, so it also has to adapt to the second
      // size.
      for (const [width, height] of [
        [320, 256],
        [341, 162],
      ]) {
        await page.setViewportSize({ width, height });
        // `all()` does not wait. It lists the controls that are visible at this moment, so it has
        // to run again after each change of size.
        for (const control of await dialogo.locator('button, select, input:not([type=file]), textarea').filter({ visible: true }).all()) {
          await control.focus();
          // A text box of several lines can be higher than the window. Then only its visible part counts.
          const tapado = await control.evaluate((element) => {
            const { x, y, width, height } = element.getBoundingClientRect();
            // Finds the middle of the part that counts. In a viewport 256 high, a control at y 100
            // with height 40 gives 100 + 20 = 120 and is probed at 108, 120 and 132. A text box at
            // y -50 with height 300 is cut to 0 and 128, which gives 64.
            const medio = Math.max(y, 0) + Math.min(height, innerHeight / 2) / 2;
            return [medio - 12, medio, medio + 12].filter((alto) => {
              const encima = document.elementFromPoint(x + width / 2, alto);
              // A hit on the control, on something inside it or on an element around it counts as
              // free. A point outside the viewport yields null, which matches neither side and is
              // reported as covered.
              return !(element.contains(encima) || encima?.contains(element));
            });
          });
          expect(tapado, `${await control.evaluate((element) => element.outerHTML)} at ${width} × ${height}`).toEqual([]);
        }
      }
    });
  }
});

test.describe("with a browser's base size at 200 %", () => {
  test.use({ viewport: { width: 375, height: 667 } });

  const rutas = [
    '/inicio',
    '/citas',
    '/hoja-medicacion',
    '/usuario/datos',
    '/usuario/configuracion',
    '/monitorizacion/toma-nueva',
    '/control-coagulacion',
  ];
  for (const ruta of rutas) {
    test(`${ruta} fits a phone`, async ({ velmora, page }) => {
      const cdp = await page.context().newCDPSession(page);
      // The base size is set before the sign-in, so the page under test is laid out with it from
      // the start. It changes the letters but not the viewport, which stays 375 wide.
      await cdp.send('Page.setFontSizes', { fontSizes: { standard: 32 } });
      await velmora.signIn('completa', ruta);
      // Waits for real content, because an empty page would pass both measurements below.
      await expect(page.locator('main .tarjeta, main .resumen-list').first()).toBeVisible();
      // `scrollWidth` is never less than the viewport's width, so exactly 375 means that nothing
      // sticks out sideways.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(375);
      expect(await cutTexts(page)).toEqual([]);
    });
  }
});

test.describe("with a phone's letters at 150 %", () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 375, height: 760 } });

  test('no word is broken on the home page and in the list of appointments', async ({ velmora, page }) => {
    await letraDelTelefono(page, 150);
    await velmora.phone();
    await velmora.signInPhone();
    await expect(page.getByRole('link', { name: 'Automediciones' })).toBeVisible();
    expect(await brokenWords(page)).toEqual([]);
    // Changing the hash switches the route without reloading the page. `void` keeps the callback
    // from returning the assigned string.
    await page.evaluate(() => void (location.hash = '/citas'));
    await expect(page.getByText('Videoconsulta').first()).toBeVisible();
    expect(await brokenWords(page)).toEqual([]);
  });
});

test.describe("with a phone's letters at 200 %", () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' } });

  /** Lines of an open window that stay covered, wherever the patient scrolls. */
  const sinLeer = (dialogo: Locator) =>
    dialogo.locator('.dialogo__cuerpo').evaluate((cuerpo) => {
      // Walks text nodes instead of elements, so each piece of text is tested against its direct
      // parent.
      const textos = document.createTreeWalker(cuerpo, NodeFilter.SHOW_TEXT);
      const rango = document.createRange();
      const tapadas: string[] = [];
      for (let nodo = textos.nextNode(); nodo; nodo = textos.nextNode()) {
        const padre = nodo.parentElement!;
        // Leaves out blank nodes, hidden text, text meant only for screen readers and the labels
        // of disabled controls, none of which has to be readable on the screen.
        if (!nodo.textContent!.trim() || !padre.checkVisibility() || padre.closest('.visually-hidden, :disabled, [aria-disabled=true]')) continue;
        rango.selectNodeContents(nodo);
        // A wrapped text has one rectangle per line, so the index `i` stands for the same line
        // before and after scrolling.
        const lineas = rango.getClientRects().length;
        for (let i = 0; i < lineas; i++) {
          const marca = rango.getClientRects()[i];
          const rueda = cuerpo.closest('dialog')!;
          // Brings the line to a third of the screen's height. With 640 pixels, a line at 900
          // scrolls by about 687 and lands near 213. Near either end the browser stops earlier, so
          // the rectangle is read again afterwards instead of being calculated.
          rueda.scrollTop += marca.top - innerHeight / 3;
          const { left, top, width, height } = rango.getClientRects()[i];
          const encima = document.elementFromPoint(left + Math.min(width, 20) / 2, top + height / 2);
          // The hit must lie within the text's own parent. Anything on top of it, or a point still
          // off the screen, adds the start of the text and its line index to the result.
          if (width > 1 && !padre.contains(encima)) tapadas.push(`${nodo.textContent!.trim().slice(0, 40)} (${i})`);
        }
      }
      return tapadas;
    });

  // What these openers return is ignored. The test finds the window by its role, so each opener
  // must leave exactly one dialog on the page.
  const ventanas: Record<string, (velmora: Site) => Promise<unknown>> = {
    'the conditions of use': (velmora) => velmora.signIn('condiciones'),
    'the privacy notice': (velmora) => velmora.phone({}, true),
    'a form': subirImagen,
    'the hours of a day': async (velmora) => {
      // Chooses an hour as well, so the window is measured in the state that follows a choice.
      await (await horasDelDia(velmora)).getByRole('radio').first().check();
    },
    'the health card': tarjetaSanitaria,
    'a question': async (velmora) => pulsar((await velmora.signIn('completa', '/citas')).getByRole('listitem').first(), 'Anular'),
    'a certificate by e-mail': async (velmora) => {
      const page = await velmora.signIn('completa', '/citas');
      await pestana(page, 'Citas anteriores').click();
      await boton(page, 'Justificante').first().click();
    },
    'a long title': (velmora) => velmora.signIn('novedades'),
    'a month': async (velmora) => {
      const page = await velmora.signIn('completa', '/citas');
      await pestana(page, 'Citas anteriores').click();
      await boton(page, /calendario/i)
        .first()
        .click();
    },
  };
  for (const [que, abrir] of Object.entries(ventanas)) {
    test(`${que}: its buttons are in view, every line can be read, and every control can be pressed`, async ({ velmora, page }) => {
      await letraDelTelefono(page, 200);
      await abrir(velmora);
      const dialogo = page.getByRole('dialog');
      await expect(dialogo).toBeVisible();
      for (const [width, height] of [
        [360, 640],
        [320, 568],
      ]) {
        await page.setViewportSize({ width, height });
        // `sinLeer` leaves the window scrolled after the first size. The buttons have to be in
        // view from the top, so the position is reset before they are checked.
        await dialogo.evaluate((element) => element.scrollTo(0, 0));
        for (const seguir of await dialogo.locator(':is(.acciones, .dialogo__botones) .btn').all()) {
          // Soft checks record a failure and go on, so one run reports both sizes. The ratio of
          // 0.99 tolerates fractions of a pixel.
          await expect.soft(seguir, `${width} × ${height}`).toBeInViewport({ ratio: 0.99 });
        }
        expect.soft(await sinLeer(dialogo), `${width} × ${height}`).toEqual([]);
        expect.soft(await sinAlcance(dialogo), `${width} × ${height}`).toEqual([]);
        expect.soft(await cutTexts(page), `${width} × ${height}`).toEqual([]);
      }
    });
  }

  test('the button that books is in view as soon as an hour is chosen', async ({ velmora, page }) => {
    await letraDelTelefono(page, 200);
    await diaLibre(velmora);
    // `diaLibre` ends in the calendar. This goes back to the page whose hours are chosen next.
    await pulsar(page, 'Volver');
    await page.getByRole('radio').first().check();
    // The assertion itself does not scroll, so the button must already be in view once the hour
    // has been checked.
    await expect(boton(page, 'Aceptar cita')).toBeInViewport({ ratio: 0.99 });
  });

  test('the menus: every entry can be pressed, even while the bar sticks to the top', async ({ velmora, page }) => {
    await letraDelTelefono(page, 200);
    await velmora.signIn('completa', '/about');
    await page.locator('#user-dropdown').click();
    await expect.poll(() => sinAlcance(page.locator('#menu-user'))).toEqual([]);
    await page.keyboard.press('Escape');
    // Tests the menu first at the top of the page and then after scrolling by 400 pixels. Each
    // round closes it and waits until it is hidden, otherwise the next click on the same button
    // could close the menu instead of opening it.
    for (const abajo of [0, 400]) {
      await page.mouse.wheel(0, abajo);
      await boton(page, 'Menú de navegación').click();
      await expect(boton(page, 'Inicio')).toBeVisible();
      await expect.poll(() => sinAlcance(page.locator('#navbar-main-menu'))).toEqual([]);
      await boton(page, 'Menú de navegación').click();
      await expect(boton(page, 'Inicio')).toBeHidden();
    }
  });
});

test.describe('a window that is higher than the screen opens at its first line', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  const ventanas: Record<string, (velmora: Site) => Promise<unknown>> = {
    'the news': (velmora) => velmora.signIn('novedades'),
    'the conditions of use': (velmora) => velmora.signIn('condiciones'),
    'a form': subirImagen,
    'a message': async (velmora) => {
      // The answer is prepared before the sign-in, so it is in place when the page asks. Sixty
      // repetitions give about 2,000 characters, which makes the message higher than the 300
      // pixels of the screen.
      velmora.answer('getNotificacionesPaciente', { status: 409, body: { detail: 'Lee todo esto antes de continuar. '.repeat(60) }, times: 1 });
      await velmora.signIn('completa', '/notificaciones');
    },
  };
  for (const [que, abrir] of Object.entries(ventanas)) {
    test(que, async ({ velmora, page }) => {
      await page.setViewportSize({ width: 800, height: 300 });
      await abrir(velmora);
      const dialogo = page.getByRole('dialog');
      await expect(dialogo).toBeVisible();
      // The second value keeps the test meaningful: a window that fits the screen would have a
      // `scrollTop` of 0 anyway.
      expect(await dialogo.evaluate(({ scrollTop, scrollHeight, clientHeight }) => [scrollTop, scrollHeight > clientHeight])).toEqual([0, true]);
    });
  }
});

/** The background colour of an element, and the difference between its darkest and lightest point. An invisible drawing has no difference. */
async function tonos(de: Locator): Promise<{ fondo: string; alcance: number }> {
  // The picture travels as base64 text because arguments to `evaluate` must be serialisable. The
  // browser then decodes the PNG on a canvas that is not part of the page.
  const captura = (await de.screenshot({ animations: 'disabled' })).toString('base64');
  return de.page().evaluate(async (png) => {
    const imagen = await createImageBitmap(new Blob([Uint8Array.from(atob(png), (letra) => letra.charCodeAt(0))]));
    const pincel = new OffscreenCanvas(imagen.width, imagen.height).getContext('2d')!;
    pincel.drawImage(imagen, 0, 0);
    const { data } = pincel.getImageData(0, 0, imagen.width, imagen.height);
    const veces = new Map<string, number>();
    const claros: number[] = [];
    for (let i = 0; i < data.length; i += 4) {
      // Each pixel takes four bytes, and the fourth, its opacity, is ignored. A pixel of 30, 60
      // and 90 is counted under "30,60,90" and has a lightness of 60.
      const color = data.slice(i, i + 3).join();
      veces.set(color, (veces.get(color) ?? 0) + 1);
      claros.push((data[i] + data[i + 1] + data[i + 2]) / 3);
    }
    claros.sort((a, b) => a - b);
    // The most frequent colour is taken as the background. `alcance` runs from 0 for a single flat
    // tone to 255 when both black and white occur.
    return { fondo: [...veces].sort((a, b) => b[1] - a[1])[0][0], alcance: claros.at(-1)! - claros[0] };
  }, captura);
}

for (const colorScheme of ['light', 'dark'] as const) {
  test.describe(`in the system's own colours, ${colorScheme}`, () => {
    test.use({ colorScheme, contextOptions: { forcedColors: 'active', reducedMotion: 'reduce' } });

    test('a window has a visible edge and a visible cross', async ({ velmora, page }) => {
      const dialogo = await subirImagen(velmora);
      expect((await tonos(boton(dialogo, 'Cerrar'))).alcance).toBeGreaterThan(150);
      const { x, y, height } = (await dialogo.boundingBox())!;
      const orilla = await page.evaluate(
        ([left, top]) => {
          // Lays an empty square of 8 pixels over the left edge of the window, so that a
          // screenshot of the square shows the pixels beneath it. It starts 6 pixels outside: for
          // a window at x 40 it covers 34 to 42. As a popover it enters the top layer, where an
          // open modal dialog also lies.
          const franja = Object.assign(document.createElement('i'), { id: 'orilla' });
          franja.style.cssText = `position: fixed; inset: ${top}px auto auto ${left}px; width: 8px; height: 8px; margin: 0; padding: 0; border: 0; background: none`;
          franja.popover = 'manual';
          document.body.append(franja);
          franja.showPopover();
          return '#orilla';
        },
        [x - 6, y + height / 2],
      );
      expect((await tonos(page.locator(orilla))).alcance).toBeGreaterThan(100);
    });

    test('a scanner reads both codes of the health card', ({ velmora }) => leerTarjeta(velmora));

    test('a chosen element has another colour than its neighbours', async ({ velmora, page }) => {
      const difieren = async (elegido: Locator, otro: Locator) => expect((await tonos(elegido)).fondo).not.toBe((await tonos(otro)).fondo);
      await velmora.signIn('completa', '/hoja-medicacion');
      await difieren(pestana(page, 'Medicación'), pestana(page, 'Estilos de vida'));
      await difieren(pestana(page, 'Cómo tomarlos'), pestana(page, 'Historial'));
      await velmora.go('/usuario/configuracion');
      await difieren(page.getByText('Castellano'), page.getByText('Euskera'));
      await velmora.go('/notificaciones');
      await difieren(boton(page, '1'), boton(page, '2'));
    });

    test('a free day has a frame, in the colour that the legend explains', async ({ velmora }) => {
      const page = await diaLibre(velmora);
      const marco = (de: string) =>
        page
          .locator(de)
          .first()
          .evaluate((pieza) => getComputedStyle(pieza, '::before').border);
      // Proves first that the legend has a frame. Without this, the comparison below would also
      // hold if neither element had a border.
      expect(await marco('.libres__muestra')).toMatch(/^2px solid/);
      expect(await marco('.libres__dia')).toBe(await marco('.libres__muestra'));
    });
  });
}

/** Reads both codes of the health card from the screen, as the scanners of a pharmacy and of a health centre do. */
async function leerTarjeta(velmora: Site): Promise<void> {
  const { page } = velmora;
  // The expected number comes from the data of `completa`, so the sign-in below, which names
  // nobody, has to lead to that persona.
  const { kelnu } = velmora.server.paciente('completa').datos;
  await velmora.signIn();
  await pulsar(page, 'TIS');
  await pestana(page, 'QR').click();
  // Polls because the code may not be drawn yet when the tab has been clicked. The exact list also
  // demands that no second code is read at the same time.
  await expect.poll(() => escanear(page)).toEqual([`QRCode KELNU:${kelnu}`]);
  await pestana(page, 'KELNU').click();
  await expect.poll(() => escanear(page)).toEqual([`Code39 ${kelnu}`]);
}

for (const [width, height, letra] of [
  [320, 480, 100],
  [320, 568, 130],
  [360, 640, 130],
  [360, 640, 200],
  [412, 732, 150],
]) {
  // `test.use` applies to a whole group, so each combination of screen and letter size gets a
  // group of its own.
  test.describe(`on a phone of ${width} × ${height} with letters at ${letra} %`, () => {
    test.use({ isMobile: true, hasTouch: true, viewport: { width, height } });

    test('a scanner reads both codes of the health card', async ({ velmora, page }) => {
      await letraDelTelefono(page, letra);
      await leerTarjeta(velmora);
    });
  });
}

test.describe('on a phone that lies on its side, with letters at 200 %', () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 640, height: 360 } });

  for (const [persona, ruta] of [
    ['vacuna', '/citas/solicitud-cita-vacuna-covid'],
    ['certificado', '/copago/solicitud-ayuda'],
    ['verificar', '/verificacion'],
  ]) {
    test(`the steps of a wizard fit: ${ruta}`, async ({ velmora, page }) => {
      await letraDelTelefono(page, 200);
      await velmora.signIn(persona, ruta);
      await expect(page.locator('.asistente__paso').first()).toBeVisible();
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(640);
    });
  }
});

test.describe('on an iPhone that lies on its side', () => {
  const MUESCA = 47;

  async function tumbar(page: Page): Promise<void> {
    // Turns the screen and sets the insets that CSS reads through `env(safe-area-inset-*)`. Left
    // and right are equal, so both sides must be kept free.
    await page.setViewportSize({ width: 844, height: 390 });
    const cdp = await page.context().newCDPSession(page);
    await cdp.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: MUESCA, right: MUESCA, bottom: 21 } });
  }

  /** Parts of the page under the notch, or under the round corners on the other side. */
  const bajoLaMuesca = (page: Page) =>
    page.evaluate((muesca) => {
      const piezas = [...document.querySelectorAll('a, button, p, h1, h2, th, td, label, input, select, canvas, video.videoconsulta__vlocal')];
      return piezas
        .filter((pieza) => pieza.checkVisibility({ visibilityProperty: true }) && pieza.clientWidth !== 1)
        .filter((pieza) => {
          const rango = document.createRange();
          rango.selectNodeContents(pieza);
          // Measures the text itself where there is some, so a box may reach under the notch as
          // long as its words do not. Inputs, canvases and other pieces without text are measured
          // by their own box.
          const { left, right, width } = (pieza.textContent!.trim() ? rango : pieza).getBoundingClientRect();
          // On a screen 844 wide, a piece must lie between 46 and 798, which allows one pixel for
          // rounding on either side.
          return width > 1 && (left < muesca - 1 || right > innerWidth - muesca + 1);
        })
        .map((pieza) => pieza.outerHTML);
    }, MUESCA);

  test('pages and windows leave the notch free', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await velmora.signInPhone();
    await tumbar(page);
    for (const ruta of ['/inicio', '/citas', '/usuario/datos', '/informes']) {
      await page.evaluate((destino) => void (location.hash = destino), ruta);
      await expect(page.locator('main .tarjeta, main .resumen').first()).toBeVisible();
      await expect.poll(() => bajoLaMuesca(page), ruta).toEqual([]);
    }
    // Relies on the loop having ended on `/informes`, where this document is opened.
    await pulsar(page, 'Historia Clínica Resumida');
    await expect(page.locator('.pdf-hoja canvas')).toBeVisible();
    expect(await bajoLaMuesca(page)).toEqual([]);
  });
});
