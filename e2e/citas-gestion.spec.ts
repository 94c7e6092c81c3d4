/*
 * Drives the appointments page in a browser as a signed-in patient: cancelling, opening the
 * information and the map, answering an appointment that awaits confirmation, getting a proof of
 * attendance and explaining an absence. A test acts through roles and visible labels, then
 * compares what the screen shows with the requests that velmora.received recorded. Failures come
 * from velmora.answer or from page.route, and citasDe gives direct access to the server's
 * appointments for data the page cannot produce. The helpers return Playwright locators, which are
 * looked up again at each use, so the card list follows whichever tab is open.
 */
import { citasDe } from '@server/citacion/citas';
import {
  barriers,
  boton,
  enEuskera,
  expect,
  fichero,
  MIB,
  POINTERS,
  press,
  pressTwice,
  pulsar,
  retener,
  tabTo,
  test,
  ventana,
  type Locator,
  type Page,
  type Site,
} from './support';

/** What a patient does with an appointment. */

const tarjetas = (page: Page) => page.getByRole('tabpanel').getByRole('listitem');
const calendario = (page: Page) => page.locator('calendario-citas');
/**
 * Counts only a number that is visible, so a missing number and a hidden one both give zero
 * matches. The test where cancelling fails relies on this with toHaveCount(0).
 */
const numeroCabecera = (page: Page) => page.locator('.user__icono[aria-label="Citas"] .user__number').filter({ visible: true });

test.describe('cancelling', () => {
  test('by keyboard: the appointment is gone from the list, the calendar and the number in the header', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    // Stands for the button of whichever card is first at the moment of use. Once the cancellation
    // succeeds it would point at the next appointment, so it is not used after that.
    const anular = boton(tarjetas(page).first(), 'Anular');
    await expect(anular).toBeVisible();
    // Wants a capitalised word, a comma, a day and a month, as in "Lunes, 12 de mayo". Without the
    // description, the "Anular" buttons of different cards would sound the same.
    await expect(anular, 'a screen reader says which appointment').toHaveAccessibleDescription(/^\p{Lu}\p{L}+, \d+ de \p{L}+/u);
    // count() does not wait for anything, so the visibility check above has to come first;
    // otherwise the list could be counted before it is filled.
    const cuantas = await tarjetas(page).count();
    // The first appointment is today's, so the calendar shows it in any month.
    const [hora] = /\d\d:\d\d/.exec(await tarjetas(page).first().innerText())!;
    await expect(calendario(page)).toContainText(`${hora} Consulta médica`);

    await anular.focus();
    await page.keyboard.press('Enter');
    await tabTo(boton(page, 'Mantener cita'));
    await page.keyboard.press('Enter');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Closing the window must give the focus back to the button that opened it. The next Enter
    // depends on that, because nothing focuses the button again before it.
    await expect(anular).toBeFocused();
    expect(velmora.received('setCancelarCitaVanteaPaciente')).toEqual([]);

    await page.keyboard.press('Enter');
    await tabTo(boton(page, 'Anular Cita'));
    await page.keyboard.press('Enter');
    await expect(tarjetas(page)).toHaveCount(cuantas - 1);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The button that had the focus has gone with its card, so the focus must land on the message
    // instead of being lost.
    await expect(page.getByText('Cita anulada correctamente.')).toBeFocused();
    await expect(calendario(page)).not.toContainText(`${hora} Consulta médica`);
    await expect(numeroCabecera(page)).toHaveText('13');
    // The rest element holds any further requests. Its being empty proves that one cancellation
    // was sent, although the window was opened twice.
    const [{ body }, ...more] = velmora.received('setCancelarCitaVanteaPaciente');
    expect(more).toEqual([]);
    expect(body).toEqual({ codigoCentro: '3001', identificador: expect.stringMatching(/^MED-/) });
  });

  test('while specialised care is down, the appointment leaves the list and no failure is reported', async ({ velmora }) => {
    // Set before signing in, because the page asks for the appointments as it opens. The resulting
    // warning is closed first, so that the last check for zero dialogs speaks only of the
    // cancellation.
    velmora.answer('getCitasHCIPaciente', { status: 500 });
    const page = await velmora.signIn('completa', '/citas');
    await expect(page.getByRole('dialog')).toContainText('Atención Especializada');
    await pulsar(page, 'Aceptar');
    const cuantas = await tarjetas(page).count();
    await pulsar(tarjetas(page).first(), 'Anular');
    await pulsar(page, 'Anular Cita');
    await expect(tarjetas(page)).toHaveCount(cuantas - 1);
    await expect(numeroCabecera(page)).toHaveText('13');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  const noSePudo = 'No se pudo anular la cita. Inténtalo más tarde.';
  // The first two faults give no usable reason and share the general message. The 409 brings a
  // detail of its own, which must reach the patient word for word.
  for (const { cuando, fault, motivo } of [
    { cuando: 'answers another number', fault: { body: 3 }, motivo: noSePudo },
    { cuando: 'fails', fault: { status: 500 }, motivo: noSePudo },
    {
      cuando: 'refuses with a reason',
      fault: { status: 409, body: { detail: 'La consulta ya ha empezado.' } },
      motivo: 'La consulta ya ha empezado.',
    },
  ]) {
    test(`the server ${cuando}: a message says why, and nothing has changed`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/citas');
      await expect(boton(tarjetas(page).first(), 'Anular')).toBeVisible();
      // Taken once the list is visible, since allTextContents() does not wait, and before the
      // fault is set. The same texts in the same order are expected at the end.
      const antes = await tarjetas(page).allTextContents();
      velmora.answer('setCancelarCitaVanteaPaciente', fault);
      await pulsar(tarjetas(page).first(), 'Anular');
      await pulsar(page, 'Anular Cita');
      // Anchored at both ends, so the window may hold the reason and its button and nothing more.
      // The backslashes are doubled because the pattern is built from a template string.
      await expect(page.getByRole('dialog')).toHaveText(new RegExp(`^\\s*${motivo}\\s*Aceptar\\s*$`));
      await pulsar(page, 'Aceptar');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      expect(await tarjetas(page).allTextContents()).toEqual(antes);
      await expect(numeroCabecera(page)).toHaveCount(0);
    });
  }

  test('both doses of a vaccine are cancelled together, whichever the patient chooses; on a small screen, in Basque', async ({ velmora, page }) => {
    // The doses are given at two centres, and each centre cancels its own.
    citasDe(velmora.server.paciente('completa')).vantea.at(-1)!.codigoCentro = '3002';
    await page.setViewportSize({ width: 375, height: 760 });
    await enEuskera(velmora, 'completa', '/citas');
    const dosis = tarjetas(page).filter({ hasText: 'Los Tilos' });
    await expect(dosis).toHaveCount(2);
    // Chooses the second dose on purpose: the request must still name the earlier one first, as
    // the comparison of identifiers below checks.
    await pulsar(dosis.last(), 'Baliogabetu');
    const dialogo = ventana(page, 'Baliogabetu hitzorduak');
    await expect(dialogo.getByRole('listitem')).toHaveCount(2);
    await expect(dialogo).toContainText('bi hitzorduak baliogabetuko zaizkizu');
    expect(await barriers(page)).toEqual([]);
    await pulsar(dialogo, 'Baliogabetu hitzorduak');
    await expect(dosis).toHaveCount(0);
    await expect(page.getByText('Hitzorduak ondo baliogabetu dira.')).toBeVisible();
    await expect(calendario(page)).not.toContainText('Los Tilos');
    const [{ body }] = velmora.received('setCancelarCitaVanteaVacunaCovid');
    // Takes the part after the hyphen as a number, because text would sort wrongly: for "X-9" and
    // "X-10", 9 is less than 10, but "9" comes after "10" as a string.
    const [primera, segunda] = [body.identificador, body.identificadorEspejo].map((id) => Number(id.split('-')[1]));
    expect(primera).toBeLessThan(segunda);
    // The centre changed at the start of the test turns up as codigoCentroEspejo, so the two doses
    // keep their own centres within a single request.
    expect(body).toMatchObject({ codigoCentro: '3001', codigoCentroEspejo: '3002' });
  });
});

test.describe('the second press of a double press never answers a question that cannot be undone', () => {
  // Playwright can tap only in a context created with touch turned on, so this has to be set for
  // the whole group and not inside a test.
  test.use({ hasTouch: true, viewport: { width: 375, height: 760 } });
  // Gives the middle of an element in viewport coordinates: a box at x 20, y 600 that is 200 wide
  // and 40 high gives (120, 620). The values are stale after any scroll or movement, so they are
  // measured again when needed.
  const centro = async (de: Locator) => {
    // A trial click waits until the window stands still.
    await de.click({ trial: true });
    const { x, y, width, height } = (await de.boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  // Reads the text of the topmost element at a viewport point, which is what a press there would
  // hit. Outside the viewport there is no element and the result is undefined.
  const bajo = (page: Page, punto: { x: number; y: number }) =>
    page.evaluate(({ x, y }) => document.elementFromPoint(x, y)?.textContent?.trim(), punto);

  for (const pointer of POINTERS) {
    test(`by ${pointer}`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/citas');
      const anular = boton(tarjetas(page).filter({ hasText: 'San Gines' }), 'Anular');
      // Scrolls the card to the place where the window's button will appear.
      await anular.click();
      const { y } = await centro(boton(page, 'Anular Cita'));
      await pulsar(page, 'Mantener cita');
      // Scrolls by the difference of the two heights. With the card's button at 500 and the
      // window's at 620, that is -120: the page scrolls up and the card's button comes down to
      // 620. An instant scroll matters because the position is measured straight afterwards.
      await page.evaluate((top) => scrollBy({ top, behavior: 'instant' }), (await centro(anular)).y - y);
      let punto = await centro(anular);
      await pressTwice(anular, pointer);
      // Proves that the dangerous button really lies where the second press fell; without this the
      // test could pass just because the press missed. "Mantener cita" can then be pressed only if
      // the window is still open, so the second press did not confirm.
      await expect.poll(() => bajo(page, punto)).toBe('Anular Cita');
      await pulsar(page, 'Mantener cita');

      await page.getByRole('tab', { name: 'Citas pendientes de confirmar' }).click();
      await pulsar(tarjetas(page).first(), 'Aceptar / Rechazar');
      await page.getByLabel('Rechazar').check();
      await expect(page.getByText('¿Deseas que te vuelvan a citar?')).toBeVisible();
      // Measured after the follow-up question has appeared, since new content in the window can
      // move the button.
      punto = await centro(boton(page, 'Confirmar'));
      await pressTwice(boton(page, 'Confirmar'), pointer);
      await expect.poll(() => bajo(page, punto)).toBe('Rechazar cita');
      expect(velmora.received('setAceptarRechazarCitaPteConfirmar')).toEqual([]);

      // One deliberate press must still work, so the protection against a double press may not
      // leave the button dead. The list goes down to one card.
      await press(boton(page, 'Rechazar cita'), pointer);
      await expect(tarjetas(page)).toHaveCount(1);
      expect(velmora.received('setCancelarCitaVanteaPaciente')).toEqual([]);
    });
  }
});

test('a cancellation goes on after Back and reports its end, and a list that was opened meanwhile is read again', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/citas');
  const cita = tarjetas(page).filter({ hasText: 'San Gines' });
  // Holds the cancellation back until soltar() is called, which leaves time to go away and return
  // while it is under way. It must be in place before the button is pressed.
  const soltar = await retener(page, '**/setCancelarCitaVanteaPaciente*');
  await pulsar(cita, 'Anular');
  await pulsar(page, 'Anular Cita');
  await expect(page.getByText('Anulando...')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goForward();
  // The list opened after coming back still has the appointment, because the cancellation is still
  // held. This makes its later disappearance proof that the list was brought up to date.
  await expect(cita).toBeVisible();
  soltar();
  await expect(page.getByRole('dialog')).toContainText('Cita anulada correctamente.');
  await pulsar(page, 'Aceptar');
  // Waits for a filled list first. The next check wants zero matches, and a list that is still
  // empty while loading would satisfy it too early.
  await expect(tarjetas(page).first()).toBeVisible();
  await expect(cita).toHaveCount(0);
});

test.describe('information', () => {
  /** Centres with a code of their own: the consulting room of the second card, and the health centre of the last. */
  const mapa = (page: Page) => page.frameLocator('iframe').getByRole('img');
  const abrir = (tarjeta: Locator) => tarjeta.locator('datos-cita').click();

  test('shows where to go, and a map that comes late never appears under another appointment', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    // Both locators are made on the first tab, but the hospital's card is found only later, when
    // the pending tab is open.
    const [consultorio, hospital] = ['San Gines', 'Oftalmologia'].map((hasText) => tarjetas(page).filter({ hasText }));
    // Many patients press twice.
    await consultorio.locator('datos-cita').dblclick();
    await expect(ventana(page, 'Información de tu cita')).toContainText('Enfermería: Jon Etxalde Mora');
    await expect(mapa(page)).toHaveAccessibleName('Situación del centro 3001-2');
    await page.keyboard.press('Escape');

    velmora.answer('getUrlLocalizacionCentro', { delay: 800, times: 1 });
    await abrir(consultorio);
    // The double click above made one request and this opening makes the second. Waiting for it
    // ensures that the delayed reply, which is used up after one time, belongs to the consulting
    // room and not to the hospital opened next.
    await expect.poll(() => velmora.received('getUrlLocalizacionCentro').length).toBe(2);
    await page.keyboard.press('Escape');
    await page.getByRole('tab', { name: 'Citas pendientes de confirmar' }).click();
    await abrir(hospital);
    await expect(mapa(page)).toHaveAccessibleName('Situación del centro 5001');
  });

  test('on the phone the map opens in a window of its own', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/citas');
    await abrir(tarjetas(page).filter({ hasText: 'San Gines' }));
    await pulsar(page, 'Ver mapa');
    await expect.poll(() => velmora.device.called('InAppBrowser.open')).toHaveLength(1);
    const [direccion, destino] = velmora.device.called('InAppBrowser.open')[0];
    expect(direccion).toMatch(/^http.*\/mapa\?centro=3001-2&language=es$/);
    expect(destino).toBe('_blank');
  });

  test('a map address outside the app is not shown', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    // An address on another host. The information window must open as usual, but without a frame
    // for the map.
    velmora.answer('getUrlLocalizacionCentro', { body: 'https://otro.example/mapa' });
    await abrir(tarjetas(page).filter({ hasText: 'San Gines' }));
    await page.waitForResponse('**/getUrlLocalizacionCentro*');
    await expect(ventana(page, 'Información de tu cita')).toBeVisible();
    await expect(page.locator('iframe')).toHaveCount(0);
  });
});

test.describe('an appointment pending confirmation', () => {
  // The returned locator is not tied to this tab: after a change of tab it finds the cards of the
  // new one.
  const pendientes = async (page: Page, name = 'Citas pendientes de confirmar') => {
    await page.getByRole('tab', { name }).click();
    return tarjetas(page);
  };

  test('accepted: it moves to the next appointments, and the page stays open', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    const citas = await pendientes(page);
    await pulsar(citas.filter({ hasText: 'Oftalmologia' }), 'Aceptar / Rechazar');
    const eleccion = ventana(page, 'Confirmar cita');
    // A remark that does not belong to the answer is not sent.
    await eleccion.getByLabel('Rechazar').check();
    await eleccion.getByLabel('Sí, volver a citar').check();
    await eleccion.getByLabel('Observaciones').fill('x'.repeat(60));
    await expect(eleccion.getByText('Caracteres restantes: 0')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await eleccion.getByLabel('Aceptar').check();
    await pulsar(eleccion, 'Confirmar');

    const confirmacion = ventana(page, 'Confirmación de cita');
    await expect(confirmacion).toContainText('Vas a confirmar que ACEPTAS la cita.');
    await expect(confirmacion).toContainText('Si pulsas en "Aceptar cita", la acción no se podrá deshacer.');
    await pulsar(confirmacion, 'Aceptar cita');
    await expect(citas).toHaveCount(1);
    await expect(page.getByText('Cita aceptada correctamente.')).toBeFocused();
    await page.getByRole('tab', { name: 'Próximas citas' }).click();
    await expect(tarjetas(page).filter({ hasText: 'Oftalmologia' })).toBeVisible();
    const [{ body }] = velmora.received('setAceptarRechazarCitaPteConfirmar');
    expect(body.datosCita).toMatchObject({ aceptar: true, solicitarNueva: false, observacionesRechazo: '' });
  });

  test('rejected in Basque, on a small screen: after a failure it can be answered again', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 760 });
    await enEuskera(velmora, 'completa', '/citas');
    const citas = await pendientes(page, 'Baieztatzeke dauden hitzorduak');
    // Goes through the whole answer from the card to the final button, so that the second try
    // starts from nothing, just like the first. The remark has quotation marks of its own, which
    // must survive inside those the window adds.
    const responder = async () => {
      await pulsar(citas.filter({ hasText: 'Traumatologia' }), 'Onartu / Baztertu');
      await page.getByLabel('Baztertu').check();
      await page.getByLabel('Bai, eman beste hitzordu bat').check();
      await page.getByLabel('Oharrak').fill('Arratsaldez "hobeto"');
      await pulsar(page, 'Baieztatu');
      const confirmacion = ventana(page, 'Hitzorduaren baieztapena');
      await expect(confirmacion).toContainText('Baieztatzera zoaz hitzordua BAZTERTZEN DUZULA.');
      await expect(confirmacion).toContainText('"Arratsaldez "hobeto""');
      await pulsar(confirmacion, 'Baztertu hitzordua');
    };
    velmora.answer('setAceptarRechazarCitaPteConfirmar', { status: 500, times: 1 });
    await responder();
    await expect(page.getByRole('dialog')).toContainText('Ezin izan da hitzorduaren baieztapena bidali. Saiatu berriro geroago.');
    await pulsar(page, 'Onartu');
    await expect(citas).toHaveCount(2);

    await responder();
    await expect(citas).toHaveCount(1);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByText('Hitzordua ondo baztertu da.')).toBeFocused();
    // Index 1 is the second try; index 0 is the one that was answered with 500, which is recorded
    // as well.
    expect(velmora.received('setAceptarRechazarCitaPteConfirmar')[1].body.datosCita).toMatchObject({
      aceptar: false,
      solicitarNueva: true,
      observacionesRechazo: 'Arratsaldez "hobeto"',
      datosCorreo: { categoria: 'Medicina', categoriaEU: 'Medikuntza', centro: 'HOSPITAL DE ORVALDE', especialidad: 'TRAUMATOLOGIA', idioma: 'eu' },
    });
  });

  test('a rejection that comes too late, and that the service refuses, is not reported as done', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    const enServicio = citasDe(velmora.server.paciente('completa'));
    // Two ways of being too late: first the appointment is still there but no longer pending, then
    // it is gone altogether. The server's data is changed behind the page, which still shows the
    // card. The second round finds another pending appointment, so the data must hold at least
    // two.
    for (const retirada of [false, true]) {
      const citas = await pendientes(page);
      const cita = enServicio.hci.find(({ citaPendienteConfirmar }) => citaPendienteConfirmar)!;
      enServicio.hci = enServicio.hci.flatMap((otra) => (otra !== cita ? [otra] : retirada ? [] : [{ ...cita, citaPendienteConfirmar: false }]));
      await pulsar(citas.first(), 'Aceptar / Rechazar');
      await page.getByLabel('Rechazar').check();
      await page.getByLabel('Sí, volver a citar').check();
      await pulsar(page, 'Confirmar');
      await pulsar(page, 'Rechazar cita');
      await expect(page.getByRole('dialog')).toContainText('No se pudo enviar la confirmación');
      await pulsar(page, 'Aceptar');
    }
  });
});

test.describe('proof of attendance', () => {
  const anteriores = async (page: Page, name = 'Citas anteriores') => {
    await page.getByRole('tab', { name }).click();
    return tarjetas(page);
  };

  test('is read as a document, in Basque', async ({ velmora, page }) => {
    await enEuskera(velmora, 'completa', '/citas');
    const citas = await anteriores(page, 'Aurreko hitzorduak');
    // Needs exact, because by default a name also matches as part of a longer one.
    await citas.getByRole('button', { name: 'Egiaztagiria', exact: true }).first().click();
    await pulsar(page, 'Ikusi');
    // What is drawn on a canvas is not text in the page, so this can match only words placed
    // inside the element, where assistive technology can read them.
    await expect(ventana(page, 'Hitzorduaren egiaztagiria').locator('canvas')).toContainText('Bertaratze-agiria');
    expect(velmora.received('getJustificanteCitaAP')[0].address).toContain('language=eu');
  });

  test('is sent to the e-mail address on record, from both kinds of care', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    const citas = await anteriores(page);
    for (const [atencion, operacion] of [
      ['Atención primaria', 'setEnviarCorreoJustificanteCitaAP'],
      ['Atención especializada', 'setEnviarCorreoJustificanteCitaAE'],
    ]) {
      // Narrows the cards by kind of care and then to those that have the button, since the first
      // card of a kind need not offer a proof. The inner locator is looked up within each card.
      await pulsar(
        citas
          .filter({ hasText: atencion })
          .filter({ has: boton(page, 'Justificante') })
          .first(),
        'Justificante',
      );
      await expect(page.getByLabel('Correo electrónico')).toHaveJSProperty('readOnly', true);
      await pulsar(page, 'Enviar email');
      await expect(page.getByText('Correo enviado correctamente')).toBeVisible();
      await pulsar(page, 'Aceptar');
      const { datosCorreo } = velmora.received(operacion)[0].body;
      expect(datosCorreo).toMatchObject({ correo: 'ana.ferran@correo.example', idioma: 'es' });
      // Primary care's request must contain codigoCentro and specialised care's must not: the name
      // ending in "AP" gives true, the one ending in "AE" gives false.
      expect('codigoCentro' in datosCorreo).toBe(operacion.endsWith('AP'));
    }
  });

  test('a patient without an e-mail address on record types one, letter by letter', async ({ velmora }) => {
    velmora.server.paciente('completa').datos.email = null;
    const page = await velmora.signIn('completa', '/citas');
    await (await anteriores(page)).getByRole('button', { name: 'Justificante', exact: true }).first().click();
    const correo = page.getByLabel('Correo electrónico');
    await expect(boton(page, 'Enviar email')).toBeDisabled();
    await correo.pressSequentially('ana@');
    await expect(page.getByText('El correo electrónico no es válido')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await correo.pressSequentially('correo.example');
    velmora.answer('setEnviarCorreoJustificanteCitaAP', { status: 500, times: 1 });
    await correo.press('Enter');
    await expect(page.getByRole('dialog')).toContainText('No se pudo enviar el correo. Inténtalo más tarde.');
  });
});

test.describe('absence', () => {
  async function abrir(velmora: Site) {
    const page = await velmora.signIn('completa', '/citas');
    await pulsar(tarjetas(page).filter({ hasText: 'Cardiologia' }), 'Si no puedes acudir, cancela aquí');
    return { page, form: ventana(page, 'Comunicación de ausencia a cita') };
  }

  test('the form says what is missing, in the visible part of its window', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 760 });
    const { form } = await abrir(velmora);
    await pulsar(form, 'Enviar');
    for (const falta of ['Debes seleccionar al menos un archivo', 'Debes seleccionar una opción', 'Debes introducir un motivo']) {
      await expect(form.getByText(falta)).toBeVisible();
    }
    // The press was on "Enviar", so the window itself must bring this message into view; being
    // visible in Playwright's sense does not require being on screen.
    await expect(form.getByText('Debes seleccionar al menos un archivo')).toBeInViewport();
    expect(await barriers(page, '#desc')).toEqual([]);
    expect(velmora.received('justificarAusencia')).toEqual([]);
  });

  test('on a small phone nobody reaches "Enviar" without the last question, which already has an answer', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 360, height: 616 });
    const { form } = await abrir(velmora);
    await boton(form, 'Enviar').scrollIntoViewIfNeeded();
    // A ratio of 1 asks for the whole text of both answers on screen, while by default a sliver
    // would do. The page is scrolled only as far as "Enviar" needs.
    for (const respuesta of ['No', 'Sí, volver a citar']) await expect(form.getByText(respuesta, { exact: true })).toBeInViewport({ ratio: 1 });
  });

  test('the form keeps what was typed when it fails, and a second try succeeds', async ({ velmora }) => {
    const { page, form } = await abrir(velmora);
    const enviar = () => pulsar(form, 'Enviar');
    await form.getByLabel('Selecciona documentos').setInputFiles([fichero('a.pdf', 6 * MIB), fichero('b.pdf', 2 * MIB)]);
    await expect(form.getByText('No puedes superar el tamaño máximo de ficheros permitido.')).toBeVisible();
    await form.getByLabel('Causa que justifica tu ausencia').selectOption('Fuerza mayor');
    const motivo = form.getByLabel('Describe el motivo');
    await motivo.fill('Una nevada');
    await form.getByLabel('Sí, volver a citar').check();

    // The form is a dialog too and stays open beneath the message, hence last(). After each
    // failure the reason and the chosen answer must be as the patient left them.
    const falla = async (respuesta: string) => {
      await enviar();
      await expect(page.getByRole('dialog').last()).toContainText(respuesta);
      await pulsar(page, 'Aceptar');
      await expect(motivo).toHaveValue('Una nevada');
      await expect(form.getByLabel('Sí, volver a citar')).toBeChecked();
    };
    await page.route('**/justificarAusencia', (route) => route.abort(), { times: 1 });
    await falla('No se pudo completar la solicitud. Inténtalo más tarde.');
    await expect(form.getByText('a.pdf')).toBeVisible();
    // fulfill() replies with status 200 unless told otherwise, so this is a success by its status
    // whose body is a web page. It must be reported as a failure all the same.
    const mantenimiento = { contentType: 'text/html', body: '<!DOCTYPE html><title>Estamos de mantenimiento</title>' };
    await page.route('**/justificarAusencia', (route) => route.fulfill(mantenimiento), { times: 1 });
    await falla('No se pudo completar la solicitud. Inténtalo más tarde.');
    velmora.answer('justificarAusencia', { status: 409, body: { detail: 'Documento no válido. [X-12]' }, times: 1 });
    await falla('Documento no válido. [X-12]');
    await form.getByLabel('Selecciona documentos').setInputFiles(fichero('c.pdf', MIB));

    await enviar();
    await expect(ventana(page, 'Confirmación')).toContainText('Envío realizado con éxito.');
    await pulsar(page, 'Aceptar');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Takes the last request because the one refused with 409 was recorded too. The two handled by
    // page.route never reached the server.
    const { body, files } = velmora.received('justificarAusencia').at(-1)!;
    expect(files.map(({ name }) => name)).toEqual(['c.pdf']);
    // Compares the names in order, so an added, missing or moved field fails here.
    expect(Object.keys(body)).toEqual(['cita', 'descripcion', 'causa', 'correo', 'solicitarNueva', 'idioma']);
    expect(body).toMatchObject({
      descripcion: 'Una nevada',
      causa: '{"value":6,"label":"Fuerza mayor"}',
      correo: 'ana.ferran@correo.example',
      solicitarNueva: 'true',
      idioma: 'es',
    });
    // The appointment travels as JSON text inside one form field and has to be parsed before its
    // properties can be compared.
    expect(JSON.parse(body.cita)).toMatchObject({ tipo: 'hci', descEsp: 'CARDIOLOGIA' });
  });

  test('a past appointment does not offer a new one, and its reason is sent in Spanish', async ({ velmora, page }) => {
    await enEuskera(velmora, 'completa', '/citas');
    await page.getByRole('tab', { name: 'Aurreko hitzorduak' }).click();
    await pulsar(
      tarjetas(page)
        .filter({ has: boton(page, 'Justifikatu ez joatea') })
        .first(),
      'Justifikatu ez joatea',
    );
    const form = ventana(page, 'Hitzordura ez joatearen jakinarazpena');
    // Without the question there is no answer to send, and solicitarNueva arrives as the text
    // 'null', where the other form sent 'true'.
    await expect(form.getByRole('radio')).toHaveCount(0);
    await form.getByLabel('Aukeratu dokumentuak').setInputFiles(fichero('a.pdf', MIB));
    await form.getByLabel('Ez joatea justifikatzen duen arrazoia').selectOption('Ezkontza');
    await form.getByLabel('Azaldu arrazoia').fill('Ezkondu egin nintzen');
    await pulsar(form, 'Bidali');
    await expect(ventana(page, 'Baieztapena')).toContainText('Ondo bidali da.');
    const [{ body }] = velmora.received('justificarAusencia');
    // The patient chose "Ezkontza", yet the cause is sent with its Spanish label; only idioma
    // tells that the form was in Basque.
    expect(body).toMatchObject({ causa: '{"value":1,"label":"Matrimonio"}', solicitarNueva: 'null', idioma: 'eu' });
  });
});
