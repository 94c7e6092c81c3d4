/*
 * Drives the sample pages in a browser and checks them through what a user meets: roles, labels,
 * visible text and keyboard focus. Tests open an address with `abrir`, or go through the sign-in
 * calls of the `velmora` fixture when they need an account. Where a result hangs on the time, the
 * page's clock is taken over before the sample is opened, so that its scripts start with that
 * clock. Two loops generate tests, one for each time zone and one for each pairing of sample and
 * width.
 */
import { barriers, expect, swipe, test, type Page } from './support';

/** The parts that pages are made of, on a page that shows each of them. The rest of this build is the production build. */
test.use({ server: { build: 'muestrario' } });

/**
 * Waits for the main heading as well as for the load, because what follows the # is never sent to
 * the server and is drawn by script. Without the wait, a check that reads the page only once could
 * run on an empty page.
 */
const abrir = async (page: Page, address: string) => {
  await page.goto(address);
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
};

test.describe('dates', () => {
  // In July these zones are at UTC+2, UTC+1 and UTC+3. The expected texts are the same for all
  // three, so dates must follow Madrid and not the zone of the device.
  for (const timezoneId of ['Europe/Madrid', 'Atlantic/Canary', 'Europe/Helsinki']) {
    test.describe(timezoneId, () => {
      test.use({ timezoneId });

      test('the same day is shown, chosen and sent', async ({ velmora, page }) => {
        // This moment is 00:30 on 16 July in Madrid but still 23:30 on 15 July in the Canary
        // Islands. Choosing 16 July further down therefore works there only if "today" is also
        // taken from Madrid.
        await page.clock.setFixedTime('2021-07-15T22:30:00Z');
        await abrir(page, velmora.address('info.aspx#/muestrario/textos'));
        await expect(page.getByText('Viernes, 16 de julio de 2021 a las 00:30 h')).toBeVisible();
        await page.getByRole('link', { name: 'fechas' }).click();
        const fecha = page.getByLabel('Fecha de la prueba');
        // Typed with hyphens and without leading zeros, to show that the field reads looser forms
        // than the 16/07/2021 it writes itself.
        await fecha.fill('5-7-2021');
        await fecha.press('Enter');
        await expect(page.getByText('Lunes, 5 de julio de 2021')).toBeVisible();
        // Months count from 0 in Date.UTC, so this is 4 July at 22:00 UTC, which is midnight on 5
        // July in Madrid. Midnight in the device's own zone would give another number in two of
        // the three zones.
        await expect(page.getByText(String(Date.UTC(2021, 6, 4, 22)), { exact: true })).toBeVisible();
        await page.getByRole('button', { name: 'Abrir el calendario' }).click();
        await page.getByRole('button', { name: 'Viernes, 16 de julio de 2021' }).click();
        await expect(fecha).toHaveValue('16/07/2021');
      });
    });
  }

  test('by keyboard: the patient opens the calendar, moves over the months and chooses a day', async ({ velmora, page }) => {
    await page.clock.setFixedTime('2026-03-01T10:00:00Z');
    await abrir(page, velmora.address('info.aspx#/muestrario/fechas'));
    const boton = page.getByRole('button', { name: 'Abrir el calendario' });
    await boton.press('Enter');
    await expect(page.getByRole('button', { name: 'Domingo, 1 de marzo de 2026' })).toBeFocused();
    // 1 March is today on the fixed clock and the last day allowed, so the arrow towards tomorrow
    // must leave the focus where it is.
    await page.keyboard.press('ArrowRight');
    await expect(page.getByRole('button', { name: 'Domingo, 1 de marzo de 2026' })).toBeFocused();
    // With Alt, the arrow is the browser's own "Back".
    for (const key of ['ArrowLeft', 'ArrowUp', 'PageUp', 'Alt+ArrowLeft']) await page.keyboard.press(key);
    // From 1 March, left gives 28 February, up goes back a week to 21 February, and PageUp goes
    // back a month to 21 January. The last key, with Alt, must change nothing.
    await expect(page.getByRole('button', { name: 'Miércoles, 21 de enero de 2026' })).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(page.getByLabel('Fecha de la prueba')).toHaveValue('21/01/2026');
    await expect(boton).toBeFocused();
  });

  test("on the phone the device's own picker chooses them, within the same limits", async ({ velmora }) => {
    // The phone has a page of its own, so this test works on that one and does not ask for the
    // usual `page`.
    const page = await velmora.phone();
    await page.clock.setFixedTime('2021-03-05T10:00:00Z');
    await velmora.signInPhone('completa', '/muestrario/fechas');
    const fecha = page.getByLabel('Fecha de la prueba');
    await expect(page.getByText('Selecciona una fecha')).toBeVisible();
    await expect(fecha).toHaveAttribute('type', 'date');
    await expect(fecha).toHaveAttribute('min', '2021-01-04');
    // The upper limit is today. The lower one lies 60 days earlier: 27 days from 4 to 31 January,
    // 28 in February and 5 in March.
    await expect(fecha).toHaveAttribute('max', '2021-03-05');
    // A field of type date takes its value as year-month-day, whatever form the device shows.
    await fecha.fill('2021-03-01');
    await fecha.blur();
    await expect(page.getByText('Lunes, 1 de marzo de 2021')).toBeVisible();
  });

  test('that do not exist or lie outside the limits are refused, and a message says so', async ({ velmora, page }) => {
    await abrir(page, velmora.address('info.aspx#/muestrario/fechas'));
    const fecha = page.getByLabel('Fecha de la prueba');
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(page.getByText('Debes seleccionar una fecha')).toBeVisible();
    // A day that does not exist, a day beyond the upper limit and a text that is no date. Each
    // replaces the "required" message with the "not valid" one, and the text stays in the field
    // for the patient to correct.
    for (const texto of ['30/02/2026', '01/01/2999', 'ayer']) {
      await fecha.fill(texto);
      await fecha.blur();
      await expect(page.getByText('La fecha no es válida')).toBeVisible();
      await expect(page.getByText('Debes seleccionar una fecha')).toBeHidden();
      await expect(fecha).toHaveValue(texto);
    }
  });

  test('that are already on screen follow a change of language', async ({ velmora, page }) => {
    await abrir(page, velmora.address('info.aspx#/muestrario/textos'));
    await page.getByRole('button', { name: 'Idioma' }).click();
    await page.getByRole('menuitem', { name: 'Euskera' }).click();
    await expect(page.getByText('Ostirala, 2021(e)ko uztailak 16, 00:30')).toBeVisible();
    await page.getByRole('link', { name: 'fechas' }).click();
    // The week starts on Monday, and the language chosen on the previous sample still holds after
    // following the link.
    await expect(page.getByRole('columnheader')).toHaveText(['Al', 'Ar', 'Az', 'Og', 'Ol', 'Lr', 'Ig']);
  });
});

test.describe('forms', () => {
  test('suggest values by keyboard, and accept only a centre that exists', async ({ velmora, page }) => {
    await abrir(page, velmora.address('info.aspx#/muestrario/formularios'));
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(page.getByText('Debes introducir el domicilio')).toBeVisible();

    const calle = page.getByLabel('Domicilio');
    // One letter is too little to bring suggestions. Typing key by key continues the same text, so
    // the field holds "mayor" after the next call.
    await calle.pressSequentially('m');
    await expect(page.getByRole('option')).toHaveCount(0);
    await calle.pressSequentially('ayor');
    await expect(page.getByRole('option')).toHaveCount(10);
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    await expect(calle).toHaveValue('CALLE MAYOR A');
    await expect(page.getByText('Debes introducir el domicilio')).toBeHidden();

    await page.getByLabel('Localidad').fill('lekum');
    await page.getByRole('option', { name: 'Artea (Lekumendi)' }).click();
    await expect(page.getByLabel('Localidad')).toHaveValue('Artea (Lekumendi)');

    const centro = page.getByLabel('Centro de Salud:');
    // Part of a name is refused on leaving the field. The full name is accepted despite small
    // letters and outer spaces, and the form then holds the id of the centre.
    await centro.fill('leku');
    await centro.blur();
    const fallo = page.getByText('Debes seleccionar un centro de Atención primaria entre los sugeridos en la búsqueda');
    await expect(fallo).toBeVisible();
    await centro.fill(' centro de salud leku ');
    await centro.blur();
    await expect(fallo).toBeHidden();
    await expect(page.getByText('"id": "a"')).toBeVisible();
  });

  test('say what is wrong with a value, and with a password when the typing pauses', async ({ velmora, page }) => {
    // Must come before the page opens, so that the timer behind the password check belongs to the
    // controlled clock and `runFor` can fire it without a real wait.
    await page.clock.install();
    await abrir(page, velmora.address('info.aspx#/muestrario/formularios'));
    // The weights lie a tenth outside the limits and use a decimal comma. The letter A does not
    // fit 11111111, whose remainder by 23 is 18, which calls for H.
    const casos = [
      ['Teléfono', '60010', 'validPhone'],
      ['DNI/NIE', '11111111A', 'dninieNoValid'],
      ['Peso', '34,9', 'customMin'],
      ['Peso', '250,1', 'customMax'],
    ];
    for (const [campo, texto, error] of casos) {
      await page.getByLabel(campo).fill(texto);
      await expect(page.getByText(`"${error}"`)).toBeVisible();
    }
    // The upper weight limit itself is allowed, and the identity number may carry a small letter
    // and a hyphen. The errors are looked for once at the end, when all three fields hold good
    // values.
    for (const [campo, texto] of [
      ['Teléfono', '600100001'],
      ['DNI/NIE', 'x1234567-l'],
      ['Peso', '250'],
    ])
      await page.getByLabel(campo).fill(texto);
    await expect(page.getByText(/validPhone|dninieNoValid|customM/)).toHaveCount(0);

    await page.getByLabel('Teléfono').fill('');
    // Typed key by key so that the field can drop the letter as it comes; only the digits reach
    // the form.
    await page.getByLabel('Teléfono').pressSequentially('12a');
    await expect(page.getByText('"telefono": "12"')).toBeVisible();

    await page.getByLabel('Contraseña', { exact: true }).fill('Abcdefg1');
    await expect(page.getByText('{ "generic": true }')).toBeVisible();
    await page.clock.runFor(1_000);
    await expect(page.getByText('{ "pwspecha": true }')).toBeVisible();
  });
});

test.describe('on the screen', () => {
  test('tabs, pages and explanations work by keyboard', async ({ velmora, page }) => {
    await abrir(page, velmora.address('info.aspx#/muestrario/pantalla'));
    await page.getByRole('button', { name: '5', exact: true }).press('Enter');
    // Five entries to a page, so page 5 starts at 4 × 5 + 1 = 21.
    await expect(page.getByRole('listitem').filter({ hasText: 'Cita' })).toHaveText(['Cita 21', 'Cita 22', 'Cita 23', 'Cita 24', 'Cita 25']);
    // The two empty texts are the links at either end. Between them stand the first and last page,
    // and the current one with a neighbour on each side; dots fill the gaps.
    await expect(page.locator('.page-link')).toHaveText(['', '1', '…', '4', '5', '6', '…', '10', '']);

    await page.getByRole('tab', { name: 'Lista' }).press('ArrowRight');
    await expect(page.getByRole('tab', { name: 'Carrusel' })).toBeFocused();
    await page.getByRole('button', { name: 'Siguiente' }).press('Enter');
    await expect(page.getByText('Medición 2')).toBeInViewport();
    await expect(page.getByText('2 / 3')).toBeVisible();

    await page.getByRole('button', { name: 'Cita no presencial' }).press('Enter');
    await expect(page.getByText('No tienes que acudir al Centro de Salud.')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByText('No tienes que acudir al Centro de Salud.')).toBeHidden();
  });

  test('a horizontal swipe turns to the next tab, and a vertical one only scrolls', async ({ velmora, page }) => {
    await abrir(page, velmora.address('info.aspx#/muestrario/pantalla'));
    // Matches the tab only while it is selected. The locator is looked up afresh at each check, so
    // a count of 0 or 1 tells whether the tab is open.
    const carrusel = page.getByRole('tab', { name: 'Carrusel', selected: true });
    // Same sideways path as the next swipe, from 200 to 100; only the extra argument makes it a
    // scroll, which must not turn the tab.
    await swipe(page.getByText('Cita 3'), 200, 100, 300);
    await expect(carrusel).toHaveCount(0);
    await swipe(page.getByText('Cita 3'), 200, 100);
    await expect(carrusel).toHaveCount(1);
    await swipe(page.getByText('Medición 1'), 100, 200);
    await expect(carrusel).toHaveCount(1);
  });

  test('a link outside opens in another window, and is counted', async ({ velmora, page }) => {
    // Set on the context because the link opens a new page, whose first request a route on `page`
    // would not catch.
    await page.context().route('https://salud.example/', (route) => route.fulfill({ body: 'fuera' }));
    await abrir(page, velmora.address('info.aspx#/muestrario/pantalla'));
    const enlace = page.getByRole('link', { name: 'Enlace externo' });
    await expect(enlace).toHaveAttribute('title', 'Se abre en ventana nueva');
    // The wait starts before the click; the other way round, the window could open before anyone
    // listens.
    const [fuera] = await Promise.all([page.waitForEvent('popup'), enlace.click()]);
    await expect(fuera).toHaveURL('https://salud.example/');
    // The request may arrive after the click has returned, hence the polling. Comparing the whole
    // list also proves that the click is counted once.
    await expect
      .poll(() => velmora.received('enviarEvento').map(({ body }) => body))
      .toEqual([{ eventCode: 1, eventData: '{"origen":"muestrario"}' }]);
  });
});

test('a patient who may only book reads why in both languages, and can go to the sign-in from there', async ({ velmora, page }) => {
  await velmora.signIn('debil', '/muestrario/textos');
  await page.getByRole('button', { name: 'Aviso de credencial' }).click();
  const aviso = page.getByRole('dialog', { name: 'Atención / Kontuz' });
  await expect(aviso).toContainText('solicita tu contraseña desde la opción del menú "Solicitar contraseña"');
  await expect(aviso).toContainText('eskatu pasahitza menuko "Eskatu pasahitza" aukeran');
  await expect(aviso).not.toContainText('Ya dispones de tu Velmora.');
  // Escape must not close this notice; it goes away through its own buttons.
  await page.keyboard.press('Escape');
  await expect(aviso.getByRole('button', { name: 'Aceptar / Onartu' })).toBeVisible();
  // A name matches by part, so several buttons can fit, and a click on more than one match throws;
  // `last` settles on one.
  await aviso.getByRole('button', { name: 'Velmora' }).last().click();
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
});

test('a message opens over a window and closes alone; the focus stays inside, and then returns to the button', async ({ velmora, page }) => {
  await abrir(page, velmora.address('info.aspx#/muestrario/dialogos'));
  const boton = page.getByRole('button', { name: 'Ventana' });
  await boton.press('Enter');
  const ventana = page.getByRole('dialog', { name: 'Ventana' });
  await ventana.getByRole('button', { name: 'Fallar' }).press('Enter');
  const aceptar = page.getByRole('button', { name: 'Aceptar' });
  // The message ignores Escape and keeps the focus, while Enter closes it and leaves the window
  // below open. The later Escape then closes that window.
  await page.keyboard.press('Escape');
  await expect(aceptar).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(aceptar).toHaveCount(0);
  await expect(ventana.getByRole('button', { name: 'Fallar' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(boton).toBeFocused();
});

for (const muestra of ['textos', 'piezas', 'dialogos', 'pantalla', 'fechas', 'formularios']) {
  for (const width of [375, 1280]) {
    test(`${muestra} at ${width} px: no barriers, and nothing outside the page`, async ({ velmora, page }) => {
      await page.setViewportSize({ width, height: 800 });
      await abrir(page, velmora.address(`info.aspx#/muestrario/${muestra}`));
      // Brings out the error messages, and the lines below open the calendar or the question, so
      // that these states are examined too. All of it must happen before `barriers`, whose result
      // is read once and not retried.
      if (muestra === 'fechas' || muestra === 'formularios') await page.getByRole('button', { name: 'Enviar' }).click();
      if (muestra === 'fechas') await page.getByRole('button', { name: 'Abrir el calendario' }).click();
      if (muestra === 'dialogos') await page.getByRole('button', { name: 'Pregunta' }).click();
      expect(await barriers(page)).toEqual([]);
      // The scroll width grows with content that sticks out: an element reaching 400 px on the 375
      // px page would give 400.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
    });
  }
}
