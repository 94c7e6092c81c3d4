/*
 * Drives the showcase pages of the app in a browser and checks how its windows, messages and
 * controls answer double presses, held keys, Back, page changes and slow replies. A test opens a
 * page with `muestra`, or signs in through `dentro` when it needs an earlier page to go back to,
 * and then presses buttons by their names. The results are read mainly from the `dialog` elements
 * in the document and from the list of answers that the page writes. Where order matters,
 * `retener` holds a request until the test calls the function that it returned, so that the page
 * can be left or pressed again in between.
 */
import {
  boton,
  expect,
  fichero,
  hold,
  likeSafari,
  MIB,
  POINTERS,
  press,
  pressBoth,
  pressTwice,
  retener,
  test,
  type Locator,
  type Page,
  type Site,
} from './support';

// These options hold for the whole file. The narrow viewport leaves little room beside a window,
// so tests that press there set a wider one themselves. Playwright refuses touchscreen taps in a
// context without `hasTouch`.
test.use({ server: { build: 'muestrario' }, viewport: { width: 375, height: 760 }, hasTouch: true });

/**
 * Matches closed dialogs too, so a count of 0 means that the window has left the document and is
 * not just hidden.
 */
const dialogos = (page: Page) => page.locator('dialog');
const respuestas = (page: Page) => page.locator('#respuestas li');

/**
 * Opens the dialogs page without signing in. `address` can be taken out of the site like this
 * because it is an arrow function that keeps its `this`; a plain method would lose it.
 */
async function muestra({ page, address }: Site): Promise<Page> {
  await page.goto(address('info.aspx#/muestrario/dialogos'));
  return page;
}

/** Signs in and opens a page of the showcase, with another one to go back to. */
async function dentro(velmora: Site, nombre: string): Promise<Page> {
  // Starting at `piezas` puts that page in the history just below the one under test. `atras`
  // depends on this, as it waits for the title of `piezas`.
  const page = await velmora.signIn('completa', '/muestrario/piezas');
  await page.getByRole('link', { name: nombre }).click();
  await page.waitForURL(`**/${nombre}`);
  return page;
}

/**
 * Waiting for the title makes sure that the page has really changed, so that a check after this
 * does not look at the page that is being left.
 */
async function atras(page: Page): Promise<void> {
  await page.goBack();
  await expect(page).toHaveTitle(/piezas/);
}

/** Moves a button of the page exactly under another one. */
async function poner(movido: Locator, bajo: Locator): Promise<void> {
  // A trial click waits until the window stands still.
  await bajo.click({ trial: true });
  // The box is measured in viewport coordinates, which are the ones that `position: fixed` uses.
  // It must be read after the trial click, because a window that still moves would give a place
  // that is soon wrong.
  const { x, y, width, height } = (await bajo.boundingBox())!;
  // The minimum sizes and the padding are cleared because they could keep the moved button larger
  // than its target. The z-index lifts it over the page only: a modal dialog lies in the top layer
  // and still covers it.
  const style = `position: fixed; z-index: 9; left: ${x}px; top: ${y}px; width: ${width}px; height: ${height}px; min-width: 0; min-height: 0; padding: 0`;
  await movido.evaluate((element, css) => (element.style.cssText = css), style);
}

for (const pointer of POINTERS) {
  test.describe(`a double press by ${pointer}`, () => {
    // In each row `abre` opens the window, `debajo` is the button that will appear at the pressed
    // spot, `cierra` ends the first opening, which serves only to measure, and `respuesta` is the
    // answer that a later press on `debajo` must give.
    for (const { what, abre, debajo, cierra, respuesta } of [
      { what: 'a button of the question', abre: 'Pregunta', debajo: 'Aceptar', cierra: 'Cancelar', respuesta: 'Pregunta: si' },
      { what: 'a button in the content of the window', abre: 'Ventana', debajo: '09:30', cierra: 'Cerrar', respuesta: 'Ventana: 09:30' },
      { what: 'the cross of the window', abre: 'Ventana', debajo: 'Cerrar', cierra: 'Cerrar', respuesta: 'Ventana: sin respuesta' },
    ]) {
      test(`does not press ${what} that it opens, and the next press does`, async ({ velmora }) => {
        const page = await muestra(velmora);
        await boton(page, abre).click();
        await poner(boton(page, abre), boton(page, debajo));
        await boton(page, cierra).click();

        // Closing the measured window has already written one answer. The double press must open
        // the window again and leave that count at 1; if its second press reached the button
        // inside, there would be a second answer. The single press after it writes that one, found
        // at index 1.
        await pressTwice(boton(page, abre), pointer);
        await expect(dialogos(page)).toHaveCount(1);
        await expect(respuestas(page)).toHaveCount(1);
        await press(boton(page, debajo), pointer);
        await expect(respuestas(page).nth(1)).toHaveText(respuesta);
      });
    }

    test('does not press beside the window that it opens, nor what was under the window that it closes', async ({ velmora }) => {
      const page = await muestra(velmora);
      // At the lower edge of the screen the button is clear of the window that it opens, so the
      // second press lands beside the window, where a press would otherwise close it.
      await boton(page, 'Ventana').evaluate((element) => (element.style.cssText = 'position: fixed; z-index: 9; bottom: 0'));
      await pressTwice(boton(page, 'Ventana'), pointer);
      // The window has to be open here, as `poner` measures its 09:30 button. The first press of
      // the next pair chooses 09:30 and closes the window, so the second finds the counter at that
      // same spot, and the counter must stay at 0.
      await poner(boton(page, /Contar/), boton(page, '09:30'));
      await pressTwice(boton(page, '09:30'), pointer);
      await expect(respuestas(page)).toHaveText(['Ventana: 09:30']);
      await expect(boton(page, /Contar/)).toHaveText('Contar: 0');
    });

    test('is one step in a wizard, and counts twice on a control that does not change', async ({ velmora }) => {
      const page = await muestra(velmora);
      const paso = page.locator('[aria-current="step"]');
      await pressTwice(boton(page, 'Siguiente'), pointer);
      await expect(paso).toContainText('Cuenta');
      await press(boton(page, 'Siguiente'), pointer);
      await expect(paso).toContainText('Resumen');
      // The label contains the count, hence the pattern in place of a fixed name. The same quick
      // presses that make one step in the wizard must all count here, from 0 to 3, because the
      // button stays what it was.
      await press(boton(page, /Contar/), pointer, 3);
      await expect(boton(page, /Contar/)).toHaveText('Contar: 3');
    });

    test('turns two months, also from five weeks to six, and turns two pages', async ({ velmora, page }) => {
      // Set before the page loads, so that the calendar opens at December 2026. Two steps back
      // lead to October by way of November. With Monday first, December fills five rows (1 + 31
      // days) and November six (6 + 30), so the calendar can change its height between the two
      // presses.
      await page.clock.setFixedTime('2026-12-15T10:00:00Z');
      await page.goto(velmora.address('info.aspx#/muestrario/fechas'));
      await boton(page, 'Abrir el calendario').click();
      await pressTwice(boton(dialogos(page), /anterior/), pointer);
      await expect(dialogos(page)).toContainText(/octubre 2026/i);
      await page.goto(velmora.address('info.aspx#/muestrario/pantalla'));
      await pressTwice(boton(page, 'Página siguiente'), pointer);
      await expect(page.getByText('Cita 11')).toBeVisible();
    });

    test('on two answers, one after the other, leaves the second one chosen', async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/encuesta');
      // Hides the outer `respuestas` inside this test: here they are the labels of the radio
      // buttons in the survey, not the answers written by the showcase.
      const respuestas = page.locator('label.opcion:has([type=radio])');
      await pressBoth(respuestas.nth(0), respuestas.nth(1), pointer);
      await expect(respuestas.nth(1).getByRole('radio')).toBeChecked();
    });

    test('does not undo what its first press opened or ticked, and further presses do', async ({ velmora, page }) => {
      const explicacion = page.locator('[popover]');
      await page.goto(velmora.address('info.aspx#/muestrario/pantalla'));
      await pressTwice(boton(page, 'Cita no presencial'), pointer);
      await expect(explicacion).toBeVisible();
      await press(boton(page, 'Cita no presencial'), pointer);
      await expect(explicacion).toBeHidden();
      await page.getByRole('tab', { name: 'Plegables' }).click();
      const pregunta = page.locator('details').first();
      await pressTwice(pregunta.locator('summary'), pointer);
      await expect(pregunta).toHaveAttribute('open');

      await page.goto(velmora.address('info.aspx#/muestrario/formularios'));
      const autorizo = page.getByLabel(/Autorizo/);
      const clave = page.getByLabel('Repite la contraseña');
      const texto = page.getByText(/Autorizo/);
      // A label and its box are pressed in turn. The pair on the text ticks the box once, and the
      // pair on the box itself unticks it once; if both presses of a pair counted, the box would
      // end as it began.
      await pressTwice(texto, pointer);
      await expect(autorizo).toBeChecked();
      await pressTwice(autorizo, pointer);
      await expect(autorizo).not.toBeChecked();
      await pressTwice(boton(page, 'Mostrar la contraseña').last(), pointer);
      await expect(clave).toHaveAttribute('type', 'text');
      // The first of these presses counts, and then the next one that comes more than a second later.
      await press(texto, pointer, pointer === 'slow finger' ? 4 : 8);
      // The box was unticked before this series, so the press that counts first ticks it and the
      // later one unticks it again. With only one counted press it would still be ticked.
      await expect(autorizo).not.toBeChecked();
    });

    test('prints once on the phone', async ({ velmora }) => {
      await velmora.phone();
      const page = await velmora.signInPhone('completa', '/hoja-medicacion');
      await pressTwice(boton(page, 'Imprimir'), pointer);
      // Waits for the first print, then for the printed page to be removed, and only then asks for
      // exactly one call. Checked right after the presses, the number could still be too low to
      // show a second print.
      await expect.poll(() => velmora.device.called('Printer.print').length).toBeGreaterThan(0);
      await expect(page.locator('.print-page')).toHaveCount(0);
      expect(velmora.device.called('Printer.print')).toHaveLength(1);
    });

    test('saves a document once', async ({ velmora }) => {
      const page = await dentro(velmora, 'documentos');
      let guardados = 0;
      page.on('download', () => guardados++);
      await pressTwice(boton(page, 'Guardar').first(), pointer);
      await expect(dialogos(page)).toHaveCount(0);
      // The pair before this saves one document and this press another, which makes 2. It waits
      // until no dialog is left, so that it counts as a new request and not as a part of the pair.
      await press(boton(page, 'Guardar').first(), pointer);
      await expect.poll(() => guardados).toBe(2);
    });
  });
}

test('a key that is held counts as one press, and then as one more; in a field it keeps on writing', async ({ velmora }) => {
  const page = await muestra(velmora);
  // The comma expression focuses the button first and then returns the promise of `hold`, so
  // awaiting `mantener` also waits for the end of the held key.
  const mantener = async (name: string | RegExp, key: string) => (await boton(page, name).focus(), hold(page, key));
  await mantener(/Contar/, 'Enter');
  await mantener(/Contar/, 'Enter');
  await expect(boton(page, /Contar/)).toHaveText('Contar: 2');
  await mantener('Siguiente', 'Enter');
  await expect(page.locator('[aria-current="step"]')).toContainText('Cuenta');

  // The held key does not answer the message that it opened, and does not open again the one that it closed.
  for (const key of ['Enter', 'Space']) {
    await mantener('Noticia', key);
    await expect(dialogos(page)).toHaveCount(1);
    await page.keyboard.press(key);
    await expect(dialogos(page)).toHaveCount(0);
  }
  await boton(page, 'Ventana').press('Enter');
  await boton(page, 'Fallar').press('Enter');
  // The message of `Fallar` lies over the window of `Ventana`. Holding Enter closes the message
  // and gives the focus back to `Fallar`, where the repeated key could open it again; one
  // remaining dialog shows that it did not.
  await mantener('Aceptar', 'Enter');
  await expect(boton(page, 'Fallar')).toBeFocused();
  await expect(dialogos(page)).toHaveCount(1);
  // The window must go first: while a modal dialog is open the rest of the document is inert, and
  // the new text field could not take the focus.
  await page.keyboard.press('Escape');

  await page.evaluate(() => document.body.append(document.createElement('textarea')));
  const texto = page.locator('textarea');
  await texto.focus();
  for (const key of ['Enter', 'Space', 'a']) await hold(page, key);
  // Each held key writes 12 characters, so the field has 12 line breaks, 12 spaces and 12 times
  // the letter, with none swallowed by the rule for buttons.
  await expect(texto).toHaveValue(/^\n{12} {12}a{12}$/);
});

test('a window returns the focus to the pressed button, even if the browser had not given it the focus', async ({ velmora, page }) => {
  await likeSafari(page);
  await muestra(velmora);
  await boton(page, 'Ventana').click();
  await boton(page, 'Fallar').click();
  await boton(page, 'Aceptar').click();
  await expect(boton(page, 'Fallar')).toBeFocused();
  await boton(page, 'Cerrar').click();
  await expect(boton(page, 'Ventana')).toBeFocused();
  // Focus that comes back after a mouse press shows no ring. Tab then has to continue from this
  // button to the next one, where the ring of 3px appears because the keyboard was used.
  await expect(boton(page, 'Ventana')).toHaveCSS('outline-width', '0px');
  await page.keyboard.press('Tab');
  await expect(boton(page, 'Progreso')).toHaveCSS('outline-width', '3px');
});

test('a second press before the next frame is no second step, and a key is never ignored', async ({ velmora }) => {
  const page = await muestra(velmora);
  const paso = page.locator('[aria-current="step"]');
  // Both presses are sent from one script call, so no frame can be drawn between them, which
  // separate Playwright clicks could not promise. `detail` is 1 and then 2, as a browser numbers
  // the clicks of a double press.
  await boton(page, 'Siguiente').evaluate((element) => {
    element.scrollIntoView({ block: 'center', behavior: 'instant' });
    const { x, y } = element.getBoundingClientRect();
    for (const detail of [1, 2]) {
      for (const type of ['mousedown', 'click']) {
        element.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, detail, clientX: x + 20, clientY: y + 20 }));
      }
    }
  });
  await expect(paso).toContainText('Cuenta');
  await boton(page, 'Siguiente').press('Enter');
  await expect(paso).toContainText('Resumen');
});

test.describe('a dialog', () => {
  test('shows text as text, and uses markup only if the code asks for it', async ({ velmora }) => {
    const page = await muestra(velmora);
    await boton(page, 'Noticia').click();
    // The second paragraph must show its `<b>` literally. Read as markup, the tag would vanish
    // from the text. The list also demands exactly two paragraphs.
    await expect(dialogos(page).locator('p')).toHaveText(['Envío realizado con éxito.', 'Un <b> es texto.']);
    await boton(page, 'Aceptar').click();
    await boton(page, 'Con marcas').click();
    await expect(dialogos(page).locator('b')).toHaveText('Leo');
  });

  for (const closedby of [true, false]) {
    test(`that needs an answer stays open, in a browser ${closedby ? 'with' : 'without'} closedby`, async ({ velmora }) => {
      const page = await muestra(velmora);
      await boton(page, 'Ventana').click();
      await boton(page, 'Fallar').click();
      const aviso = dialogos(page).last();
      // Without the attribute, a browser that knows `closedby` treats the dialog like one that
      // does not, so both ways of staying open can be tested in the same browser.
      if (!closedby) await aviso.evaluate((dialog) => dialog.removeAttribute('closedby'));
      // One Escape would prove little, since a browser may let a page refuse to close only a
      // limited number of times without a new action by the user. Both the window and the message
      // over it must stay modal after every try.
      for (let i = 0; i < 4; i++) {
        // Without the focus inside the dialog, the key goes to the browser.
        await page.evaluate(() => (document.activeElement as HTMLElement).blur());
        await page.keyboard.press('Escape');
        await expect(page.locator('dialog:modal')).toHaveCount(2);
      }
      await boton(page, 'Aceptar').click();
      await boton(page, '09:30').click();
      await expect(respuestas(page)).toHaveText(['Ventana: 09:30']);
    });
  }

  test('closes at a press beside it, and not when a selection of text ends there', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 1280, height: 760 });
    await muestra(velmora);
    await boton(page, 'Ventana').click();
    const caja = dialogos(page).locator('.dialogo__caja');
    // The hover waits until the window stands still.
    await caja.hover({ position: { x: 40, y: 30 } });
    const { x, y, width } = (await caja.boundingBox())!;
    // The button goes down inside the box and up outside it. The browser then sends the click to
    // an ancestor that both places share, so by its target alone it can look like a press beside
    // the window.
    await page.mouse.down();
    await page.mouse.move(x + width + 60, y + 30, { steps: 4 });
    await page.mouse.up();
    // A check that the window is still there would pass at once, before a late closing could show.
    // The pause gives it time to happen.
    await page.waitForTimeout(200);
    await expect(dialogos(page)).toHaveCount(1);
    await page.mouse.click(x + width + 60, y + 30);
    await expect(dialogos(page)).toHaveCount(0);
  });

  test('stays under the idle warning, and is there after it', async ({ velmora, page }) => {
    // Installed before the page loads, so that the timers of the app run on this clock and ten
    // minutes and one second pass without a real wait.
    await page.clock.install();
    await dentro(velmora, 'dialogos');
    await boton(page, 'Fallo').click();
    await page.clock.runFor(601_000);
    // Enter goes on with the session, for a patient who comes back.
    await expect(boton(page, 'No')).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(dialogos(page)).toHaveText([/No se pudo completar/]);
    await boton(page, 'Aceptar').click();
    await expect(respuestas(page)).toHaveText(['Fallo: true']);
  });

  for (const [what, pagina, abre] of [
    ['a message', 'dialogos', 'Fallo'],
    ['a question', 'dialogos', 'Pregunta'],
    ['a window', 'dialogos', 'Ventana'],
    ['the viewer', 'documentos', 'Ver'],
    ['the calendar of a date', 'fechas', 'Abrir el calendario'],
    ['the notice of a limited credential', 'textos', /credencial/i],
  ] as const) {
    test(`closes with its page: ${what}`, async ({ velmora }) => {
      const page = await dentro(velmora, pagina);
      await boton(page, abre).first().click();
      await expect(dialogos(page)).toHaveCount(1);
      // The page is changed through the history, because links under a modal dialog cannot be
      // pressed.
      await velmora.go('/muestrario/piezas');
      await expect(dialogos(page)).toHaveCount(0);
    });
  }

  test('the health card opens once on a slow line, and closes with the page under it', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 1280, height: 900 });
    await velmora.signIn('completa', '/links');
    await expect(page.getByRole('heading', { name: 'Enlaces de interés' })).toBeVisible();
    // The scripts are held only after the heading is visible, as the page itself needs its own.
    // Both presses then come while the card is still loading, and must end in one dialog.
    const soltar = await retener(page, '**/*.js');
    await boton(page, 'TIS').click();
    await boton(page, 'TIS').click();
    soltar();
    await expect(page.getByRole('img', { name: 'Anverso' }).first()).toBeVisible();
    await expect(dialogos(page)).toHaveCount(1);
    await page.goBack();
    await expect(dialogos(page)).toHaveCount(0);
  });
});

test('Back closes a message with one button, and a question of the page, but not the page', async ({ velmora }) => {
  const page = await dentro(velmora, 'dialogos');
  for (const nombre of ['Fallo', 'Envío', 'Pregunta']) {
    await boton(page, nombre).click();
    // `Envío` shows its progress before its message. Waiting for a button makes sure that Back
    // meets the message, which it closes, and not the progress, with which it would leave the
    // page.
    await expect(dialogos(page).getByRole('button').first()).toBeVisible();
    await page.goBack();
    await expect(dialogos(page)).toHaveCount(0);
    await expect(page).toHaveTitle(/dialogos/);
  }
  // Back on a message with one button counts as pressing that button, so `Fallo` gives true and
  // `Envío` ends as done. A question has no such single answer and reports none.
  await expect(respuestas(page)).toHaveText(['Fallo: true', 'Envío: hecho', 'Pregunta: sin respuesta']);
});

test.describe('a form that is sent', () => {
  for (const [status, dice] of [
    [200, 'Envío realizado con éxito.'],
    [500, 'No se pudo completar la solicitud.'],
  ] as const) {
    test(`goes on after Back without its progress, and reports how it ended (${status})`, async ({ velmora }) => {
      if (status !== 200) velmora.answer('enviarSolicitudInformeCentros', { status });
      const page = await dentro(velmora, 'dialogos');
      const soltar = await retener(page, '**/enviarSolicitudInformeCentros');
      await boton(page, 'Envío').click();
      await expect(dialogos(page)).toContainText('Enviando...');
      await atras(page);
      await expect(dialogos(page)).toHaveCount(0);
      await page.goForward();
      await expect(boton(page, 'Envío')).toBeVisible();
      // The reply is let go only after the patient has left and returned, so the message must come
      // from the sending that began before Back.
      soltar();
      await expect(dialogos(page)).toContainText(dice);
    });
  }

  test('reports its end to a patient who types on another page, and the next space does not close the message', async ({ velmora }) => {
    const page = await dentro(velmora, 'dialogos');
    const soltar = await retener(page, '**/enviarSolicitudInformeCentros');
    await boton(page, 'Envío').click();
    await atras(page);
    await page.evaluate(() => document.querySelector('main')!.append(document.createElement('textarea')));
    await page.locator('textarea').pressSequentially('Me ');
    soltar();
    // Typed through the keyboard and not into the field, so the keys go wherever the focus is when
    // the message appears. The 37 characters at 60 ms take about 2.2 seconds, and their spaces
    // must not press the button of the message. After the pause below, a space does.
    await page.keyboard.type('duele la mano y el pie desde el lunes', { delay: 60 });
    await expect(dialogos(page)).toContainText('Envío realizado con éxito.');
    await page.waitForTimeout(600);
    await page.keyboard.press('Space');
    await expect(dialogos(page)).toHaveCount(0);
  });

  test('is refused while an earlier one is being sent, and accepted after it', async ({ velmora }) => {
    velmora.answer('enviarSolicitudInformeCentros', { status: 500, times: 1 });
    const page = await dentro(velmora, 'dialogos');
    const soltar = await retener(page, '**/enviarSolicitudInformeCentros');
    await boton(page, 'Envío').click();
    // The progress covers the button, so a normal click would wait for it to go away. The event is
    // sent to the button directly.
    await boton(page, 'Envío').dispatchEvent('click');
    soltar();
    await boton(page, 'Aceptar').click();
    await boton(page, 'Envío').click();
    // The refused second press answers first, while the first sending is still held; that one then
    // fails, and the third press succeeds because the fault was set for one time. Three presses
    // make only two requests.
    await expect(respuestas(page)).toHaveText(['Envío: sin respuesta', 'Envío: fallido', 'Envío: hecho']);
    expect(velmora.received('enviarSolicitudInformeCentros')).toHaveLength(2);
  });

  test('with files is refused while an earlier one is being sent, and its progress closes with the page', async ({ velmora }) => {
    const operation = 'subirSolicitudRepresentacion';
    velmora.answer(operation, { status: 500 });
    const page = await dentro(velmora, 'subidas');
    const soltar = await retener(page, `**/${operation}`);
    await page.getByLabel('Selecciona documentos').setInputFiles(fichero('a.pdf', MIB));
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('progressbar')).toBeAttached();
    await boton(page, 'Enviar').dispatchEvent('click');
    await expect(page.getByText('No enviado')).toBeAttached();
    await page.goBack();
    // Back first brings a question here, and the page is left only with `Salir`. The progress must
    // close with it while the upload goes on, so that its failure is still reported on the other
    // page.
    await boton(page, 'Salir').click();
    await expect(page).toHaveTitle(/piezas/);
    await expect(dialogos(page)).toHaveCount(0);
    soltar();
    await expect(dialogos(page)).toContainText('No se pudo completar la solicitud.');
    expect(velmora.received(operation)).toHaveLength(1);
  });
});

test.describe('a download', () => {
  test('goes on after Back, without its progress', async ({ velmora }) => {
    const page = await dentro(velmora, 'documentos');
    const soltar = await retener(page, '**/getDocumento*');
    await boton(page, 'Guardar').first().click();
    await expect(dialogos(page)).toContainText('Guardando...');
    await atras(page);
    await expect(dialogos(page)).toHaveCount(0);
    // The wait for the download is set up before the request is let go; in the other order a quick
    // download could be missed.
    await Promise.all([page.waitForEvent('download'), soltar()]);
  });

  // Leaves the app at the question for the folder, before any document has been requested. The
  // phone has to be set up before signing in.
  async function destino(velmora: Site): Promise<Page> {
    await velmora.phone({ platform: 'android', version: '12' });
    const page = await velmora.signInPhone('completa', '/muestrario/documentos');
    await boton(page, 'Guardar').first().click();
    await boton(page, 'Aceptar').click();
    await expect(page.getByRole('dialog', { name: 'Selecciona destino' })).toBeVisible();
    return page;
  }

  test('Android 12: ends when the question for its folder gets no answer', async ({ velmora }) => {
    const page = await destino(velmora);
    await velmora.network('none');
    await expect(page.getByText('Necesitas conexión a Internet')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await boton(page, 'Guardar').first().click();
    // Exactly one dialog may match: the folder question of the first attempt must be gone, and its
    // download ended, or the second could not ask again alone.
    await expect(dialogos(page)).toHaveText([/Selecciona destino/]);
    const titulo = await page.title();
    await velmora.deviceEvent('backbutton');
    await expect(dialogos(page)).toHaveCount(0);
    await expect(page).toHaveTitle(titulo);
    expect(velmora.received('getDocumento')).toEqual([]);
  });

  test('Android 12: the name of a folder is shown as text', async ({ velmora }) => {
    const nombre = '<a href=tel:806000000>Llama';
    velmora.device.files.set(`file:///storage/emulated/0/${encodeURIComponent(nombre)}/`, null);
    const page = await destino(velmora);
    await boton(page, 'Selecciona otra carpeta').click();
    await page.getByRole('button', { name: 'Llama' }).click();
    await boton(page, 'Aceptar').click();
    // The full name must be readable in the question. If it were taken as markup, the tag would
    // become a link and only its last word would be left as text.
    await expect(page.getByRole('dialog', { name: 'Confirmación' })).toContainText(`la siguiente ruta: ${nombre}`);
  });
});
