/*
 * Tries the fields of many forms with what patients really enter: typed, pasted, composed or
 * dictated text, dates in several notations, and telephones with blanks or prefix. Small helpers
 * sign a person in and bring a form to the point where its fields can be used; the tests then act
 * on a field and check its value, its message or its focus. Where the outcome matters to the
 * server, `velmora.received` gives the requests of that name, and their number also proves that
 * nothing was sent too early. Changes to a person's record come before the sign-in, so that the
 * page loads them.
 */
import { boton, campo, expect, fichero, pulsar, test, ventana, type Locator, type Page, type Site } from './support';

/** Rules for the fields of every form. */

const hace = (dias: number) => new Date(Date.now() - dias * 86_400_000).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });

/**
 * The person's language is set to Spanish first, because the labels searched for below are
 * Spanish. Each row is a choice that leads to the next list; after them the first free hour is
 * accepted, and the page is returned at the step that follows.
 */
async function reservar(velmora: Site, ...filas: string[]): Promise<Page> {
  velmora.server.paciente('euskera').datos.idioma = 'es';
  const page = await velmora.signIn('euskera', '/citas/solicitud-cita');
  for (const fila of filas) await page.locator('button.eleccion').filter({ hasText: fila }).first().press('Enter');
  await page.getByRole('radio').first().check();
  await boton(page, 'Aceptar cita').press('Enter');
  return page;
}
/**
 * Ends at the questions of a telephone booking, before "Confirmar cita", so the booking itself is
 * still open.
 */
const preguntas = (velmora: Site) => reservar(velmora, 'Consulta no presencial', 'Consulta telefónica');

async function editarContacto(page: Page): Promise<void> {
  await pulsar(page, 'Editar: Datos de contacto');
  await boton(page, 'Aceptar').press('Enter');
  // An open dialog would lie over the fields, so the helper returns only once it has gone.
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test.describe('only digits enter', () => {
  // Functions instead of locators, since a page can be opened only inside its own test.
  const casos: Record<string, (velmora: Site) => Promise<Locator>> = {
    'the telephone of a booking': async (velmora) => campo(await preguntas(velmora), 'Teléfono de contacto'),
    'the code of the login': async (velmora) => campo(await velmora.phone(), 'KELNU'),
    'the telephone that gets a code': async (velmora) => campo(await velmora.signIn('debil', '/verificacion/telefono'), 'Introduce tu teléfono'),
  };
  for (const [nombre, abrir] of Object.entries(casos)) {
    test(`${nombre}: typed, pasted or composed, and the caret stays`, async ({ velmora, page }) => {
      const caja = await abrir(velmora);
      await caja.fill('6001');
      await caja.press('ArrowLeft');
      // The caret stands before the 1. The letter and the hyphen are refused, 2 and 3 land at the
      // caret, and `600|1` becomes `600231`. A caret that jumped to the end would give `600123`.
      await page.keyboard.type('a2-3');
      await expect(caja).toHaveValue('600231');

      // A phone's keyboard composes a text before it enters it, so no character can be refused beforehand.
      const teclado = await page.context().newCDPSession(page);
      // The composed letter has to vanish without moving the caret, so the 4 still goes between 3
      // and 1: `6002341`.
      await teclado.send('Input.imeSetComposition', { text: 'o', selectionStart: 1, selectionEnd: 1 });
      await page.keyboard.type('4');
      await expect(caja).toHaveValue('6002341');

      // The field keeps a number that is too long, so that the form can report it.
      await caja.selectText();
      // Only the blanks go. All twelve digits stay, although a telephone has nine.
      await page.keyboard.insertText('60 01 00 20 09 99');
      await expect(caja).toHaveValue('600100200999');
    });
  }

  test('an age is a number from 1 to 99', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/encuesta');
    const edad = campo(page, 'Edad en años:');
    await edad.pressSequentially('5');
    await edad.press('Home');
    // The hyphen is pressed in front of the 5, where it would make a negative number.
    await edad.press('-');
    await expect(edad).toHaveValue('5');
    // Both characters are digits and may enter, but the value lies below 1, so the field reports
    // it as if no age were given.
    await edad.fill('00');
    await expect(edad).toHaveAccessibleDescription('Debes indicar la edad');
  });
});

test('a missing date is marked like any other field, and a screen reader reads its faults', async ({ velmora }) => {
  const page = await preguntas(velmora);
  const fecha = page.getByLabel('Fecha en que empezaron');
  await page.getByLabel('Tengo fiebre').check();
  await pulsar(page, 'Confirmar cita');
  await expect(fecha).toBeFocused();
  await expect(fecha).toHaveClass(/is-invalid/);
  await expect(fecha).toHaveAccessibleDescription(/Este campo es obligatorio/);
  // Letters do stay in a date field, unlike in a telephone. Enter has them judged, and the
  // description must change from the missing date to the wrong one.
  await fecha.fill('ayer');
  await fecha.press('Enter');
  await expect(fecha).toHaveAccessibleDescription(/La fecha no es válida/);
});

test('blanks around an e-mail address, typed or pasted, do not move the caret', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/usuario/datos');
  await editarContacto(page);
  const correo = campo(page, 'Correo electrónico');
  await correo.fill('');
  await correo.pressSequentially(' ana@correo.example ');
  await expect(correo).toHaveValue('ana@correo.example');
  await correo.press('Home');
  // The leading blank is dropped, and the four letters must still arrive in order before `ana`. If
  // dropping it moved the caret to the end, they would follow `.example`.
  await correo.pressSequentially(' mari');
  await expect(correo).toHaveValue(/^mari *ana@correo.example$/);
});

test('an e-mail address on record does not look like a field that can be edited', async ({ velmora }) => {
  const correo = campo(await reservar(velmora, 'Curas e inyectables', 'Cura o inyectable'), 'Por email');
  await expect(correo).not.toBeEditable();
  // White is what an open field looks like, so a field that cannot be edited needs another
  // background.
  await expect(correo).not.toHaveCSS('background-color', 'rgb(255, 255, 255)');
});

test.describe('Enter sends the date that is in its field, and no earlier one', () => {
  test('in the form for a report', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/informes');
    await page.getByRole('link', { name: 'Subir informe' }).click();
    const form = ventana(page, 'Subir un informe');
    await form.getByLabel('Selecciona documentos').setInputFiles(fichero('a.pdf', 100));
    await form.getByLabel('Selecciona el tipo de informe').selectOption('Informe médico');
    for (const nombre of ['Título del informe', 'Descripción del informe', 'Centro']) await campo(form, nombre).fill('Alta');
    const fecha = form.getByLabel('Fecha del informe');
    // The form first takes over a valid date. Only then does the wrong one follow, so that an
    // Enter which fell back on the last accepted value would send yesterday and be noticed.
    await fecha.fill(hace(1));
    await fecha.blur();
    // June has 30 days: the text has the right shape, but the day does not exist.
    await fecha.fill('31/06/2024');
    await fecha.press('Enter');
    await expect(form.getByText('La fecha no es válida')).toBeVisible();
    await fecha.fill(hace(2));
    await fecha.press('Enter');
    await expect(ventana(page, 'Confirmación')).toBeVisible();
    // The sent time is turned into a day in Madrid, in the same notation that `hace` uses, so the
    // two can be compared as text. A single entry proves that neither the first date nor the wrong
    // one was sent.
    const dias = velmora.received('subirInforme').map(({ body }) => new Date(+body.fecha).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' }));
    expect(dias).toEqual([hace(2)]);
  });

  test('in the form for a past reading', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await pulsar(page, 'Añadir medición día anterior');
    const dia = page.getByLabel('Día de la medición');
    await campo(page, 'Capilar basal').fill('100');
    await dia.fill(hace(3));
    await dia.blur();
    await expect(boton(page, 'Guardar mediciones')).toBeEnabled();
    // There is no month 13, so the text cannot be a day followed by a month.
    await dia.fill('3/13/25');
    await dia.press('Enter');
    await expect(page.getByText('La fecha no es válida')).toBeVisible();
    await dia.fill('');
    await dia.blur();
    await dia.pressSequentially(hace(3));
    // A date in this notation has at most ten characters, as in `12/11/2025`. With a shorter one
    // the surplus presses do nothing, and Enter then meets an empty field after a valid date had
    // been in it.
    for (let i = 0; i < 10; i++) await dia.press('Backspace');
    await dia.press('Enter');
    // The first press saves, even when the focus is still in the field.
    await dia.fill('');
    await dia.pressSequentially(hace(2));
    await pulsar(page, 'Guardar mediciones');
    await expect(page.getByText('Fecha:')).toBeVisible();
    // Counts over the whole test: the wrong date and the emptied field must have sent nothing, and
    // the press on the button exactly one request.
    expect(velmora.received('setTomaPacientePasada')).toHaveLength(1);
  });
});

test.describe('a bar at the bottom edge', () => {
  const casos: Record<string, (velmora: Site) => Promise<unknown>> = {
    'the patient’s data': async (velmora) => editarContacto(await velmora.signIn('completa', '/usuario/datos')),
    'the request for aid': async (velmora) => (await velmora.signIn('completa', '/copago')).getByRole('link', { name: 'Tramitar Ayuda' }).click(),
  };
  for (const [nombre, abrir] of Object.entries(casos)) {
    test(`hides no field that has the focus, and the header hides none either: ${nombre}`, async ({ velmora, page }) => {
      await page.setViewportSize({ width: 375, height: 667 });
      await abrir(velmora);
      // `all()` takes what is there at that moment and does not wait. Without this line the list
      // could be empty, and the loop would pass without checking a field.
      await expect(page.getByLabel('Correo electrónico')).toBeAttached();
      const campos = await page.locator('form .form-control, form .form-select').all();
      // Down the form a field can end up behind the bar at the bottom, and back up behind the
      // header, so the fields get the focus in both directions.
      for (const caja of [...campos, ...campos.toReversed()]) {
        await caja.focus();
        // Runs in the page. A field from 100 to 138 px is probed at 102 and 136, 20 px from its
        // left edge. `elementFromPoint` gives the topmost element, or null outside the window, so
        // a covered edge and one scrolled out of sight both count as hidden.
        const aLaVista = (elemento: Element) => {
          const { x, top, bottom } = elemento.getBoundingClientRect();
          return [top + 2, bottom - 2].every((y) => document.elementFromPoint(x + 20, y) === elemento);
        };
        // Polled, as the page may still be scrolling after the focus. The id in the message tells
        // which field of the loop failed.
        await expect.poll(() => caja.evaluate(aLaVista), { message: (await caja.getAttribute('id'))! }).toBe(true);
      }
    });
  }

  test('comes after the form on a wide screen', async ({ velmora, page }) => {
    await editarContacto(await velmora.signIn('completa', '/usuario/datos'));
    await expect(page.locator('.barra-fija')).toHaveCSS('position', 'static');
  });

  test('leaves the bottom edge while the keyboard of iOS is open', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await editarContacto(await velmora.signInPhone('completa', '/usuario/datos'));
    // The entries keep their order, so the keyboard first opens and then closes; the second round
    // proves that the bar returns to the edge.
    for (const [evento, position] of Object.entries({ keyboardWillShow: 'relative', keyboardWillHide: 'sticky' })) {
      // No real keyboard opens here, so the page gets the event on its window by name.
      await page.evaluate((nombre) => dispatchEvent(new Event(nombre)), evento);
      await expect(page.locator('.barra-fija')).toHaveCSS('position', position);
    }
  });
});

test.describe('a pasted value is read as the patient meant it', () => {
  const telefonos: Record<string, (velmora: Site) => Promise<Locator>> = {
    'a request for aid': async (velmora) => campo(await velmora.signIn('completa', '/copago/solicitud-ayuda'), 'Teléfono'),
    'an incident': async (velmora) => campo(await velmora.signIn('completa', '/incidencias'), 'Teléfono'),
    'the patient’s data': async (velmora) => {
      const page = await velmora.signIn('completa', '/usuario/datos');
      await editarContacto(page);
      return campo(page, 'Teléfono principal');
    },
    'a booking': async (velmora) => campo(await preguntas(velmora), 'Teléfono de contacto'),
  };
  for (const [nombre, abrir] of Object.entries(telefonos)) {
    test(`a telephone, from the contacts or typed: ${nombre}`, async ({ velmora, page }) => {
      const caja = await abrir(velmora);
      // Each notation must come down to the same nine digits: separators go, and so does the
      // prefix, whether written `+34` or `0034`.
      for (const copiado of ['612 345 678', '+34 612 345 678', '0034612345678', '612.34.56.78', '612-345-678']) {
        await caja.fill('');
        await page.keyboard.insertText(copiado);
        await expect(caja, copiado).toHaveValue('612345678');
        // Pasted after a number that is already in the field.
        await caja.press('End');
        await page.keyboard.insertText(copiado.replace('678', '679'));
        await expect(caja, copiado).toHaveValue(/^61234567\d$/);
      }
      await caja.fill('');
      // Typed one by one, the prefix can be recognised only when enough digits have followed, yet
      // the result must equal the pasted one.
      await caja.pressSequentially('+34 600 100 009');
      await expect(caja).toHaveValue('600100009');
      // A number with one digit too many does not become another number.
      await caja.press('1');
      // Ten digits remain ten. Cutting off either end would give a valid number that belongs to
      // somebody else.
      await expect(caja).toHaveValue('6001000091');
    });
  }

  test('a text that a keyboard composes, or that a patient dictates, appears only once', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/incidencias');
    const teclado = await page.context().newCDPSession(page);
    // Each row has the field, the stages of its text, and the value expected after leaving it.
    for (const [nombre, pasos, leido] of [
      ['Teléfono', ['612', '612 345', '612 345 6', '612 345 678'], '612345678'],
      ['Código Postal', ['20', '20 8', '20 80'], '2080'],
    ] as const) {
      const caja = campo(page, nombre);
      await caja.fill('');
      for (const text of pasos) {
        // Each call replaces the text being composed and does not add to it. Meanwhile the field
        // must hold the text with its blanks, because a value rewritten halfway could make the
        // keyboard enter its text again.
        await teclado.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
        await expect(caja).toHaveValue(text);
      }
      // Leaving the field ends the composition, and only then may the blanks go: `20 80` becomes
      // `2080`.
      await caja.press('Tab');
      await expect(caja).toHaveValue(leido);
    }
  });

  test('a text that is too long for its field is kept, and a message says so', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/usuario/datos');
    await editarContacto(page);
    const portal = campo(page, 'Número, Portal');
    const aviso = page.getByText('No cabe todo el texto');
    await portal.selectText();
    // This text has eight characters and just fits. The 0 added below makes nine, which brings the
    // message, and Backspace takes it away again.
    await page.keyboard.insertText('14 bis 2');
    await expect(portal).toHaveValue('14 bis 2');
    await expect(aviso).toHaveCount(0);
    await portal.press('0');
    await expect(aviso).toBeVisible();
    await portal.press('Backspace');
    await expect(aviso).toHaveCount(0);
    await portal.selectText();
    // The same message for a paste: all fourteen characters arrive at once, not one beyond the
    // limit.
    await page.keyboard.insertText('14 bis, esc. 2');
    await expect(aviso).toBeVisible();
  });

  test('an identity document with dots', async ({ velmora, page }) => {
    await page.goto(velmora.address('info.aspx#/verificacion/olvido'));
    await page.locator('#kelnu').fill(velmora.server.paciente('completa').datos.kelnu);
    await page.locator('app-captcha input').check();
    await pulsar(page, 'Enviar');
    const nif = campo(page, 'Introduce tu DNI/NIE');
    // Dots and a small letter, as a patient may copy them; the request at the end must carry
    // `11111111H`.
    await nif.fill('11.111.111-h');
    await page.locator('app-captcha input').check();
    await pulsar(page, 'Enviar');
    await expect(campo(page, 'Introduce el código de verificación')).toBeVisible();
    expect(velmora.received('validarDatosUsuario')[0].body.nif).toBe('11111111H');
  });
});

test.describe('a date', () => {
  test('is read with or without separators and century, and then shown in full', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await pulsar(page, 'Añadir medición día anterior');
    const dia = page.getByLabel('Día de la medición');
    // The Spanish notation has no leading zeros, so `5/3/2025` is split and filled up to `05`,
    // `03`, `2025`, which is how the field shows it.
    const ayer = hace(1)
      .split('/')
      .map((parte) => parte.padStart(2, '0'));
    const entera = ayer.join('/');
    const corta = [ayer[0], ayer[1], ayer[2].slice(2)];
    // For 5 March 2025 these are `05/03/25`, `05032025`, `050325`, `05-03-2025` and `2025-03-05`.
    // The last starts with the year, so the order of the parts has to be recognised too.
    for (const escrita of [corta.join('/'), ayer.join(''), corta.join(''), ayer.join('-'), ayer.toReversed().join('-')]) {
      await dia.fill(escrita);
      // The field rewrites its text when it is left, not during typing.
      await dia.blur();
      await expect(dia, escrita).toHaveValue(entera);
    }
  });

  test('that is not accepted has a message with an example, or with the days that are allowed', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await pulsar(page, 'Añadir medición día anterior');
    const dia = page.getByLabel('Día de la medición');
    const ultimo = hace(1)
      .split('/')
      .map((parte) => parte.padStart(2, '0'))
      .join('/');
    await dia.fill('ayer');
    await dia.blur();
    // The example in the message is yesterday, a date that this form would accept.
    await expect(dia).toHaveAccessibleDescription(new RegExp(`así: ${ultimo}`));
    // A negative number of days lies ahead: this is three days from now, well formed but not
    // allowed. The message must then name the first and the last day instead of an example.
    await dia.fill(hace(-3));
    await dia.blur();
    await expect(dia).toHaveAccessibleDescription(new RegExp(`12/04/1979.*${ultimo}`));
  });
});

test.describe('suggestions', () => {
  async function abrir(velmora: Site): Promise<[Page, Locator]> {
    const page = await velmora.signIn('completa', '/incidencias');
    return [page, page.getByRole('combobox', { name: /Domicilio/ })];
  }
  const lista = (page: Page) => page.getByRole('listbox');

  test('ignore the blank that a phone’s keyboard adds after a word', async ({ velmora }) => {
    const [page, calle] = await abrir(velmora);
    await calle.fill('iglesia ');
    await expect(lista(page).getByRole('option').first()).toContainText('Iglesia');
  });

  test('close at Enter, and only the next Enter sends the form', async ({ velmora }) => {
    const [page, calle] = await abrir(velmora);
    await page.getByRole('textbox', { name: /Descripción/ }).fill('No va');
    await calle.fill('calle de la igl');
    await expect(lista(page)).toBeVisible();
    await page.keyboard.press('Enter');
    await expect(lista(page)).toHaveCount(0);
    // A request that should not come cannot be awaited, so it gets 300 ms to arrive before the
    // check.
    await page.waitForTimeout(300);
    expect(velmora.received('enviarIncidenciaNueva')).toEqual([]);
    await page.keyboard.press('Enter');
    await expect.poll(() => velmora.received('enviarIncidenciaNueva')).toHaveLength(1);
  });

  test('are marked when the mouse moves over them, and not when they open under it', async ({ velmora }) => {
    const [page, calle] = await abrir(velmora);
    const filas = lista(page).getByRole('option');
    await calle.fill('calle');
    // Two rows in turn, so that the mouse really moves over the open list. It then rests there,
    // and after Escape the list opens again under a mouse that stands still.
    await filas.nth(1).hover();
    await filas.nth(2).hover();
    await expect(filas.nth(2)).toHaveAttribute('aria-selected', 'true');
    await page.keyboard.press('Escape');
    await expect(filas).toHaveCount(0);
    await calle.fill('calle de la igl');
    await expect(filas.first()).toBeVisible();
    // The browser reports the suggestion under the mouse only after everything is drawn.
    await page.waitForTimeout(300);
    await expect(lista(page).getByRole('option', { selected: true })).toHaveCount(0);
    await page.keyboard.press('Enter');
    // With no suggestion marked, Enter must leave the typed text as it is. A row marked by the
    // resting mouse would have replaced it.
    await expect(calle).toHaveValue('calle de la igl');
  });

  test('stay visible above the keyboard of a phone', async ({ velmora, page }) => {
    // About the height that remains when the keyboard covers the lower part of the screen.
    await page.setViewportSize({ width: 375, height: 360 });
    const [, calle] = await abrir(velmora);
    // The field is moved to the bottom edge, where no room is left below it for the list.
    await calle.evaluate((caja) => caja.scrollIntoView({ block: 'end' }));
    await calle.fill('calle');
    await expect(lista(page)).toBeInViewport({ ratio: 1 });
    await expect(calle).toBeInViewport();
  });
});

test.describe('a press is not lost when a fault message above it appears or disappears', () => {
  test('on a tick box', async ({ velmora }) => {
    const page = await preguntas(velmora);
    await campo(page, 'Teléfono de contacto').fill('600');
    const casilla = page.getByLabel('Necesito un parte de baja');
    // The button stays down for 150 ms. Pressing takes the focus from the telephone, whose message
    // then appears and pushes the box down. A browser makes a click on an element only if press
    // and release both hit it, so without a countermeasure the tick would be lost.
    await casilla.click({ delay: 150 });
    await expect(page.getByText('El teléfono no es válido')).toBeVisible();
    await expect(casilla).toBeChecked();
  });

  test('on a tick box below a date', async ({ velmora }) => {
    const page = await preguntas(velmora);
    // `fill` leaves the focus in the date, so the press on the box is what has the text judged.
    await page.getByLabel('Fecha en que empezaron').fill('ayer');
    const casilla = page.getByLabel('Necesito un parte de baja');
    await casilla.click({ delay: 150 });
    await expect(page.getByText('La fecha no es válida')).toBeVisible();
    await expect(casilla).toBeChecked();
  });

  test('and the fault disappears once the text is right, also when it was pasted from the menu of the mouse', async ({ velmora, page }) => {
    const telefono = campo(await preguntas(velmora), 'Teléfono de contacto');
    const fallo = page.getByText('El teléfono no es válido');
    await telefono.fill('61');
    await telefono.blur();
    await expect(fallo).toBeVisible();
    // While that menu is open, the browser does not report that the mouse button was released.
    await telefono.hover();
    // The right button is pressed and deliberately not released, which is the state the page sees
    // while the menu is open. A page that waited for the release would keep the old message.
    await page.mouse.down({ button: 'right' });
    // Selected by script, because a click would bring further mouse events into the case. The
    // pasted number then replaces `61`.
    await telefono.evaluate((caja: HTMLInputElement) => caja.select());
    await page.keyboard.insertText('612 345 678');
    await expect(fallo).toHaveCount(0);
  });

  test('on the link that leaves a reading', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await pulsar(page, 'Añadir toma de hoy');
    await campo(page, 'Temperatura').fill('3');
    await expect(page.getByText('El valor introducido es menor al permitido')).toBeVisible();
    // Here the message is already there when the press begins. The link must still work if the
    // message goes while the button is down.
    await page.getByRole('link', { name: 'Volver sin guardar' }).click({ delay: 150 });
    await expect(boton(page, 'Añadir toma de hoy')).toBeVisible();
  });
});

test('a health centre is found without accents, both in the suggestions and by its typed name', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/reclamaciones');
  await page.getByLabel('¿Qué deseas realizar?').selectOption('Reclamación');
  await page.getByLabel('Centro:', { exact: true }).selectOption('Centros de Salud');
  await page.getByLabel('Descripción:').fill('Llevo tres meses esperando.');
  const centro = page.getByLabel('Centro de Salud:');
  await centro.fill('lezarriz');
  // An array demands the complete list of rows, so the search must find this centre and no other.
  await expect(page.locator('.sugerencias__fila')).toHaveText(['Centro de Salud Lezárriz']);
  // The name is typed in full and no suggestion is chosen; the form must still recognise the
  // centre and send.
  await centro.fill('centro de salud san gines');
  await boton(page, 'Enviar').click();
  await expect(ventana(page, 'Confirmación')).toBeVisible();
});

test.describe('a telephone on record with blanks and prefix is accepted like a pasted one', () => {
  test.beforeEach(({ velmora }) => {
    // Changed for every patient, because the tests below sign in as different people, and
    // `preguntas` as yet another.
    for (const { datos } of velmora.server.pacientes) datos.telefono = '+34 600 100 001';
  });

  test('in a form of the service', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/incidencias');
    await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
    await boton(page, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toBeVisible();
    // The telephone field was not touched, so the blanks and the prefix must have been removed
    // from the value on record.
    expect(velmora.received('enviarIncidenciaNueva')[0].body.formData.telefono).toBe('600100001');
  });

  test('when another part of the patient’s data changes', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editarContacto(page);
    await campo(page, 'Piso').fill('4');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    // The summary has to be drawn first; otherwise the count of zero in the next check would hold
    // on an empty window.
    await expect(resumen.getByText('Piso').first()).toBeVisible();
    // The record has `+34 600 100 001` and the form `600100001`. That is the same number, so it
    // must not be listed as a change.
    await expect(resumen.getByText('Teléfono principal')).toHaveCount(0);
  });

  test('when only the e-mail for notices changes', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/configuracion');
    await pulsar(page, 'Editar: Datos de contacto');
    await campo(page, 'Correo electrónico').fill('ana@nuevo.example');
    await pulsar(page, 'Modificar');
    await expect(page.getByText('Datos modificados correctamente.')).toBeVisible();
  });

  test('when the patient only confirms the contact data', async ({ velmora }) => {
    // Set before the sign-in, because the window that asks for the confirmation is expected
    // directly after it.
    velmora.server.paciente('completa').datos.revisaDatos = 1;
    const page = await velmora.signIn();
    const contacto = ventana(page, 'Queremos saber más de ti');
    await contacto.getByRole('checkbox').check();
    await pulsar(contacto, 'Enviar');
    await expect(page.getByText('Datos guardados correctamente')).toBeVisible();
  });

  test('in a request to act for another person', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/solicitud-representacion');
    await pulsar(page, 'Enviar');
    // This message proves that the form has been checked. Only after it does the absence of the
    // one about the telephone mean anything.
    await expect(page.getByText('Debes introducir un KELNU válido')).toBeVisible();
    await expect(page.getByText('Debes indicar un número de teléfono válido')).toHaveCount(0);
  });

  test('in a booking', async ({ velmora }) => {
    await expect(campo(await preguntas(velmora), 'Teléfono de contacto')).toHaveValue('600100001');
  });
});
