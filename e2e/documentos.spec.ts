/*
 * Drives documents and upload forms through a real browser, on the web and on a simulated phone,
 * and finally inspects the scripts of the first load. Tests sign in through the `velmora` fixture,
 * plant faults or prepared answers, act on the page, and then compare what is shown with what the
 * server or the device recorded. A fault has to be planted before the click whose request it
 * should hit, and on the phone `phone()` comes before `signInPhone()`. Waits for downloads and
 * file choosers start before the action that causes them, because an event that has already fired
 * is lost.
 */
import { readFile } from 'node:fs/promises';
import { documentoPdf } from '@server/documentos/pdf';
import { Documento } from '@server/world/call';
import { barriers, expect, fichero, MIB, tabTo, test, type Page } from './support';

test.use({ server: { build: 'muestrario' } });

/** The smallest possible PDF: its page references, and its objects from the third one on. */
const pdf = (kids: string, ...objects: string[]) =>
  ['<</Type/Catalog/Pages 2 0 R>>', `<</Type/Pages/Count ${objects.length}/Kids[${kids}]>>`, ...objects]
    .map((object, i) => `${i + 1} 0 obj\n${object}\nendobj`)
    .join('\n')
    .replace(/^/, '%PDF-1.4\n')
    .concat('\ntrailer\n<</Root 1 0 R>>');
/** A key that fits no password. */
const llave = `<${'00'.repeat(32)}>`;
/**
 * The trailer is the one place where `/Root 1 0 R` occurs, so this replacement adds the encryption
 * entry there and leaves the page objects alone. A reader then has to ask for a password before it
 * shows the page. The text is plain ASCII, which lets the download test compare the saved file
 * with this string.
 */
const conClave = pdf('3 0 R', '<</Type/Page/Parent 2 0 R/MediaBox[0 0 9 9]>>').replace(
  '/Root 1 0 R',
  `/Root 1 0 R/ID[<01><01>]/Encrypt<</Filter/Standard/V 1/R 2/P -1/O${llave}/U${llave}>>`,
);

test.describe('a document', () => {
  test('of five pages is read to its end, enlarged and saved, without a mouse', async ({ velmora }) => {
    // Triples the time limit: the test walks through five pages by keyboard, enlarges, checks
    // accessibility and downloads in one go.
    test.slow();
    const page = await velmora.signIn('completa', '/muestrario/documentos');
    // The meeting library comes from outside too, and by itself.
    await page.waitForFunction(() => 'reuniones' in window);
    // Gathers each address requested from here on that is neither on the server's own origin nor a
    // `blob:` or `data:` address, which need no network. It has to be still empty at the end, so
    // the viewer must get its parts from the app's own server.
    const outside: string[] = [];
    page.on(
      'request',
      (request) => !/^(blob|data):/.test(request.url()) && !request.url().startsWith(velmora.server.origin) && outside.push(request.url()),
    );
    const ver = page.getByRole('button', { name: 'Ver' }).first();
    await tabTo(ver);
    await page.keyboard.press('Enter');

    const viewer = page.getByRole('dialog');
    const canvas = viewer.locator('canvas');
    const next = viewer.getByRole('button', { name: 'Página siguiente' });
    await expect(viewer.getByRole('button', { name: 'Página anterior' })).toBeDisabled();
    // Equal pictures collapse in a set, so a size of 5 proves that five different pages were
    // drawn, and not that one drawing stayed while the counter moved on.
    const drawings = new Set<string>();
    for (const [i, heading] of ['Tu tratamiento', 'Si olvidas', 'Alimentación', 'Cuándo pedir ayuda', 'Otros medicamentos'].entries()) {
      // The page's text lies inside the canvas element, as content for screen readers. Waiting for
      // it and for the counter comes before the picture is taken, since otherwise the previous
      // page could be captured.
      await expect(canvas).toContainText(heading);
      await expect(viewer.getByText(`${i + 1} / 5`, { exact: true })).toBeVisible();
      drawings.add(await canvas.evaluate((drawing: HTMLCanvasElement) => drawing.toDataURL()));
      // The fifth round presses the button on the last page too, just before the button is
      // expected to be disabled.
      await tabTo(next);
      await page.keyboard.press('Enter');
    }
    expect(drawings.size).toBe(5);
    await expect(next).toBeDisabled();

    // Measured before enlarging, as the base of the ratio below. Three presses must give 1.75
    // times this width, so 400 pixels would become 700; a precision of 1 accepts a difference of
    // less than 0.05.
    const width = (await canvas.boundingBox())!.width;
    await tabTo(viewer.getByRole('button', { name: 'Ampliar' }));
    for (let i = 0; i < 3; i++) await page.keyboard.press('Enter');
    // `boundingBox()` gives null while the canvas is not visible. The `?? 0` turns that into a
    // ratio of 0, so the poll tries again and does not throw.
    await expect.poll(async () => ((await canvas.boundingBox())?.width ?? 0) / width).toBeCloseTo(1.75, 1);
    expect(await barriers(page)).toEqual([]);

    await tabTo(viewer.getByRole('button', { name: 'Descargar' }));
    const [download] = await Promise.all([page.waitForEvent('download'), page.keyboard.press('Enter')]);
    expect(download.suggestedFilename()).toMatch(/^Recomendaciones- qué hacer - qué no_\d{13}\.pdf$/);
    expect((await readFile(await download.path())).subarray(0, 5).toString()).toBe('%PDF-');

    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Closing has to return the focus to the button that opened the viewer, or someone without a
    // mouse would lose their place in the list.
    await expect(ver).toBeFocused();
    expect(outside).toEqual([]);
    // The session token travels in the header of each request for the document. The address must
    // not carry it, because addresses are easily kept in logs and histories.
    for (const { address, authorization } of velmora.received('getDocumento')) {
      expect(authorization).toMatch(/^Bearer ./);
      expect(address).not.toContain('accessToken');
    }
  });

  const fetchFailed = 'Ha habido un problema al cargar el documento. Inténtalo más tarde.';
  // A damaged file and a 500 end in the same general text, closed with "Cerrar". A 403 shows the
  // `detail` that the server sent, and a 401 speaks of the session; both are closed with
  // "Aceptar".
  const failures = [
    { what: 'that is damaged', fault: { body: 'no PDF at all' }, text: fetchFailed, button: 'Cerrar' },
    { what: 'that fails (500)', fault: { status: 500 }, text: fetchFailed, button: 'Cerrar' },
    { what: 'that is refused (403)', fault: { status: 403, body: { detail: 'No tienes permiso.' } }, text: 'No tienes permiso.', button: 'Aceptar' },
    { what: 'in a dead session (401)', fault: { status: 401 }, text: 'La sesión no es válida o ha caducado.', button: 'Aceptar' },
  ];
  for (const { what, fault, text, button } of failures) {
    test(`${what} shows the right message, and leaves no window`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/muestrario/documentos');
      velmora.answer('getDocumento', fault);
      await page.getByRole('button', { name: 'Ver' }).first().click();
      // A count of exactly one fails if the viewer stays open beneath the message. The count of
      // zero below shows that a single button clears everything.
      await expect(page.getByRole('dialog')).toHaveCount(1);
      await expect(page.getByRole('dialog')).toContainText(text);
      await page.getByRole('button', { name: button }).click();
      await expect(page.getByRole('dialog')).toHaveCount(0);
    });
  }

  test('with a damaged page is readable up to that page, and then a message says that it failed', async ({ velmora }) => {
    // `Kids` names objects 3 and 4, and `Count` becomes 2 because two objects are passed. Object 3
    // is a real page, but object 4 is just the number 7, so the file opens and fails only when the
    // second page is asked for.
    velmora.answer('getDocumento', { body: new Documento(pdf('3 0 R 4 0 R', '<</Type/Page/Parent 2 0 R/MediaBox[0 0 9 9]>>', '7')) });
    const page = await velmora.signIn('completa', '/muestrario/documentos');
    await page.getByRole('button', { name: 'Ver' }).first().click();
    await expect(page.getByRole('dialog').locator('canvas')).toBeVisible();
    await page.getByRole('button', { name: 'Página siguiente' }).click();
    await expect(page.getByRole('dialog')).toContainText(fetchFailed);
  });

  // Each `make` breaks one part that the viewer relies on. `seen` marks the fault that still
  // leaves the page visible: the drawing works without the text for screen readers, whereas
  // without the worker or a drawing context there is nothing to show.
  const faults: { what: string; seen?: boolean; make: (page: Page) => Promise<unknown> }[] = [
    {
      what: 'its reader',
      // The worker does arrive, but calls a function that does not exist and so throws as it
      // starts. That is a fault of the app, unlike the aborted fetch in a later test.
      make: (page) => page.context().route('**/worker-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: 'missing()' })),
    },
    { what: 'its drawing', make: (page) => page.evaluate(() => Reflect.deleteProperty(HTMLCanvasElement.prototype, 'getContext')) },
    {
      what: 'its text for a screen reader',
      seen: true,
      make: (page) => page.evaluate(() => Object.assign(HTMLCanvasElement.prototype, { append: null })),
    },
  ];
  for (const { what, seen, make } of faults) {
    test(`is ${seen ? 'shown' : 'not shown'} when ${what} fails by a fault of the app, and the fault is reported`, async ({ velmora }) => {
      velmora.expectReports = true;
      const page = await velmora.signIn('completa', '/muestrario/documentos');
      // `page.evaluate` changes the prototypes of the document that is loaded now, so this has to
      // follow the sign-in; a full page load afterwards would undo it.
      await make(page);
      await page.getByRole('button', { name: 'Ver' }).first().click();
      if (seen) await expect(page.getByRole('dialog').locator('canvas')).toBeVisible();
      else await expect(page.getByRole('dialog')).toContainText(fetchFailed);
      // Whether or not the page is shown, the fault must reach the server once, and not once per
      // attempt or per layer that notices it.
      await expect.poll(() => velmora.received('setError')).toHaveLength(1);
    });
  }

  test('whose reader cannot be fetched says so, and opens at the next attempt', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/documentos');
    // `times: 1` aborts the first fetch and lets later ones through. The second click therefore
    // succeeds only if the app asks for the worker again and does not hold on to the failed
    // attempt.
    await page.context().route('**/worker-*.js', (route) => route.abort(), { times: 1 });
    await page.getByRole('button', { name: 'Ver' }).first().click();
    await expect(page.getByRole('dialog')).toContainText(fetchFailed);
    await page.getByRole('button', { name: 'Cerrar' }).click();
    await page.getByRole('button', { name: 'Ver' }).first().click();
    await expect(page.getByRole('dialog').locator('canvas')).toBeVisible();
  });

  test('that is long says that it is being prepared for the printer, and does not print once it is closed', async ({ velmora, page }) => {
    // Fifteen sheets make the preparation long enough for its message to be seen and for the
    // viewer to be closed in the middle of it.
    const hojas = Array.from({ length: 15 }, (_, i) => ({ titulo: `Hoja ${i}`, texto: ['Texto'] }));
    velmora.answer('getDocumento', { body: await documentoPdf('Largo', hojas) });
    // An init script runs before the page's own scripts, so it has to be added before the sign-in.
    // It replaces the browser's print window, which a test could not operate, with a class on the
    // body that can be looked for.
    await page.addInitScript(() => (window.print = () => document.body.classList.add('impreso')));
    await velmora.signIn('completa', '/muestrario/documentos');
    const ver = page.getByRole('button', { name: 'Ver' }).first();
    const imprimir = page.getByRole('button', { name: 'Imprimir' });
    await ver.click();
    await imprimir.click();
    await expect(page.getByRole('dialog')).toContainText('La operación puede tardar unos segundos. Espera...');
    // Closes the viewer while the first preparation is still running, so that the second one
    // starts after an abandoned run.
    await page.getByRole('button', { name: 'Cerrar' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await ver.click();
    await imprimir.click();
    await expect(page.locator('.impreso')).toBeAttached();
    await expect(page.getByRole('dialog')).not.toContainText('La operación puede tardar');
    // Exactly 15 sheets, one per page: any that the abandoned run had left behind would add to the
    // count.
    await expect(page.locator('.print-page .hoja-pdf')).toHaveCount(15);
  });

  test('with a password is not shown, and can be saved for a program that asks for the password', async ({ velmora, page }) => {
    velmora.answer('getDocumento', { body: new Documento(conClave) });
    await velmora.signIn('completa', '/muestrario/documentos');
    await page.getByRole('button', { name: 'Ver' }).first().click();
    await expect(page.getByRole('dialog')).toContainText('Este documento está protegido con una contraseña.');
    // The general failure text advises trying later, which would mislead here, as waiting does not
    // remove a password.
    await expect(page.getByRole('dialog')).not.toContainText('más tarde');
    expect(await barriers(page)).toEqual([]);
    const descarga = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Descargar' }).click();
    // Reading as latin1 maps each byte to one character, so the comparison covers the whole file:
    // it must be saved unchanged, encryption entry included.
    expect(await readFile(await (await descarga).path(), 'latin1')).toBe(conClave);
  });

  test('that cannot be saved says so', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/documentos');
    velmora.answer('getDocumento', { status: 500 });
    await page.getByRole('button', { name: 'Guardar' }).first().click();
    // The pattern is anchored at both ends, so the dialog may hold nothing but this sentence and
    // its button.
    await expect(page.getByRole('dialog')).toHaveText(/^\s*No se ha podido guardar el documento\.\s*Aceptar\s*$/);
  });
});

test.describe('a document on the phone', () => {
  // The second value is the expected ratio of the widths after the gesture: doubled on Android,
  // unchanged on iOS, where the app leaves the gesture alone.
  for (const [platform, enlarged] of [
    ['android', 2],
    ['ios', 1],
  ] as const) {
    test(`${platform}: two fingers that move apart ${enlarged > 1 ? 'enlarge it' : 'are left to the system'}`, async ({ velmora }) => {
      const page = await velmora.phone({ platform });
      await velmora.signInPhone('completa', '/muestrario/documentos');
      await page.getByRole('button', { name: 'Ver' }).first().click();
      const canvas = page.getByRole('dialog').locator('canvas');
      const width = (await canvas.boundingBox())!.width;
      await page.locator('.pdf-hoja').evaluate((hoja) => {
        const finger = (identifier: number, clientX: number) => new Touch({ identifier, target: hoja, clientX, clientY: 300 });
        // `Object.entries` keeps the order written here, so the events arrive as start, move, end.
        // The fingers start 100 pixels apart and the moves put them 100, 150 and 200 apart, which
        // makes 200 / 100 = 2. The end has distance 0 and therefore an empty list of touches, as
        // when both fingers are lifted.
        for (const [type, distance] of Object.entries({ touchstart: 100, touchmove: 100, touchend: 0 })) {
          for (const step of type === 'touchmove' ? [1, 1.5, 2] : [1]) {
            const touches = distance ? [finger(1, 50), finger(2, 50 + distance * step)] : [];
            hoja.dispatchEvent(new TouchEvent(type, { touches, bubbles: true }));
          }
        }
      });
      await expect.poll(async () => ((await canvas.boundingBox())?.width ?? 0) / width).toBeCloseTo(enlarged, 1);
    });
  }

  // Finds saved documents by their first five bytes, whatever their name or folder. Entries with
  // null content, such as the folder set in the test below, are passed over. A `Map` keeps
  // insertion order, so the addresses come in the order in which the files were first written.
  const written = (velmora: { device: { files: Map<string, Buffer | null> } }) =>
    [...velmora.device.files].filter(([, content]) => content?.subarray(0, 5).toString() === '%PDF-').map(([address]) => address);

  for (const version of ['12', '10'])
    test(`Android ${version}: is saved in the folder for downloads, or in another one`, async ({ velmora }) => {
      const page = await velmora.phone({ platform: 'android', version });
      // Replaces the usual folder with one that has a Spanish name, so the app has to find out
      // which folder the device really has. This is done before the sign-in.
      velmora.device.files.delete('file:///storage/emulated/0/Download/');
      velmora.device.files.set('file:///storage/emulated/0/Descargas/', null);
      await velmora.signInPhone('completa', '/muestrario/documentos');
      const guardar = page.getByRole('button', { name: 'Guardar' }).first();
      // A locator is looked up anew at each use, so this one serves for the button of whichever
      // dialog is open at that step.
      const aceptar = page.getByRole('button', { name: 'Aceptar' });

      await guardar.click();
      await expect(page.getByText('Velmora utiliza el calendario de tu dispositivo')).toBeVisible();
      await aceptar.click();
      await expect(page.getByText('El fichero se descargará en la carpeta: Descargas')).toBeVisible();
      await aceptar.click();
      await expect(page.getByText('Archivo descargado correctamente en Descargas')).toBeVisible();
      await aceptar.click();

      await guardar.click();
      await page.getByRole('button', { name: 'Selecciona otra carpeta' }).click();
      // No folder has been picked yet, so there must be nothing to accept.
      await expect(aceptar).toBeDisabled();
      await page.getByRole('button', { name: 'Documents' }).click();
      await expect(page.getByText('Ruta: Documents')).toBeVisible();
      await aceptar.click();
      await expect(page.getByText('El documento se guardará en la siguiente ruta: Documents')).toBeVisible();
      // The folder picker's own button may still be in the page behind the confirmation. `last()`
      // picks the later one, since Playwright refuses to click a locator that matches two
      // elements.
      await aceptar.last().click();
      // Without `exact`, the earlier message that ends in "en Descargas" would match as well.
      await expect(page.getByText('Archivo descargado correctamente', { exact: true })).toBeVisible();

      const [enDescargas, enDocuments] = written(velmora);
      expect(enDescargas).toMatch(/\/0\/Descargas\/Informe_\d+\.pdf$/);
      expect(enDocuments).toMatch(/\/0\/Documents\/Informe_\d+\.pdf$/);
    });

  test('Android 12: is not saved when the permission is refused', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'android', version: '12', grants: false });
    await velmora.signInPhone('completa', '/muestrario/documentos');
    await page.getByRole('button', { name: 'Guardar' }).first().click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('No se ha podido guardar el documento.')).toBeVisible();
    // The permission is asked for before the document is fetched, so a refusal must leave the
    // server without any request for it.
    expect(velmora.received('getDocumento')).toEqual([]);
  });

  for (const [platform, version] of [
    ['android', '14'],
    ['ios', '17.2'],
  ] as const) {
    test(`${platform} ${version}: opens in another app`, async ({ velmora }) => {
      const page = await velmora.phone({ platform, version });
      await velmora.signInPhone('completa', '/muestrario/documentos');
      await page.getByRole('button', { name: 'Guardar' }).first().click();
      // Android shows a dialog to accept first; on iOS the file opens straight away.
      if (platform === 'android') await page.getByRole('button', { name: 'Aceptar' }).click();
      await expect.poll(() => velmora.device.called('FileOpener2.open')).toHaveLength(1);
      // The opener must receive the very address under which the PDF was written, together with
      // its type, and be called just once.
      expect(velmora.device.called('FileOpener2.open')).toEqual([[written(velmora)[0], 'application/pdf']]);
      await expect(page.getByRole('dialog')).toHaveCount(0);
    });
  }
});

test.describe('files of a form', () => {
  const operation = 'subirSolicitudRepresentacion';
  const names = (page: Page) => page.locator('.adjuntar__nombre');
  const enviar = (page: Page) => page.getByRole('button', { name: 'Enviar' });

  test('are chosen, put in order and sent without a mouse, after a message says what is missing', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/subidas');
    await tabTo(enviar(page));
    await page.keyboard.press('Enter');
    await expect(page.getByText('Debes seleccionar al menos un archivo')).toBeVisible();

    // Without a listener, the browser opens its own file chooser, which takes a moment.
    page.on('filechooser', () => undefined);
    await page.getByLabel('Parentesco').focus();
    await page.keyboard.type('2');
    await tabTo(page.getByLabel('Selecciona documentos'));
    // The chooser is opened with the space bar on the file input, as a keyboard user would do it.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.keyboard.press('Space')]);
    await chooser.setFiles([fichero('a.pdf', MIB), fichero('b.pdf', MIB), fichero('c.png', MIB)]);
    await tabTo(page.getByRole('button', { name: 'a.pdf, 1 / 3' }));
    // Each press moves the focused file down one place: a, b, c becomes b, a, c and then b, c, a.
    // The focus has to travel with the file, or the second press would move another one. Removing
    // b.pdf leaves c, a, the order in which the files must reach the server.
    await page.keyboard.press('ArrowDown');
    await expect(page.getByRole('button', { name: 'a.pdf, 2 / 3' })).toBeFocused();
    await page.keyboard.press('ArrowDown');
    await expect(names(page)).toHaveText(['b.pdf', 'c.png', 'a.pdf']);
    await tabTo(page.getByRole('button', { name: 'Quitar b.pdf' }));
    await page.keyboard.press('Enter');
    expect(await barriers(page)).toEqual([]);

    await tabTo(enviar(page));
    await page.keyboard.press('Enter');
    await expect(page.getByText('Envío realizado con éxito.')).toBeVisible();
    // The rest pattern catches any further request, so a form that was sent twice fails here.
    const [{ files, body }, ...more] = velmora.received(operation);
    expect(more).toEqual([]);
    expect(files.map(({ name }) => name)).toEqual(['c.png', 'a.pdf']);
    expect(body).toEqual({ kelnuRepresentado: '01000007', tipoRepresentacion: '2', idioma: 'es' });
  });

  test('are put in order with the mouse', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/subidas');
    await page.getByLabel('Selecciona documentos').setInputFiles([fichero('a.pdf', MIB), fichero('b.pdf', MIB), fichero('c.pdf', MIB)]);
    // `steps` spreads the drag over several mouse movements, so the list sees the pointer pass
    // over it and not just jump to its target.
    await names(page).last().dragTo(names(page).first(), { steps: 5 });
    await expect(names(page)).toHaveText(['c.pdf', 'a.pdf', 'b.pdf']);
  });

  test('are refused one by one when their type is wrong or their size is too large', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/subidas');
    const input = page.getByLabel('Selecciona documentos');
    const tooMuch = 'No puedes superar el tamaño máximo de ficheros permitido.';
    // The limit applies to the sum: 9 + 7 = 16 MiB is accepted, and b.exe is refused for its type
    // without holding back the others. One more byte is then too much. Once a.pdf is gone, 7 MiB
    // remain, and another 9 MiB fit exactly.
    await input.setInputFiles([fichero('a.pdf', 9 * MIB), fichero('b.exe', MIB), fichero('c.pdf', 7 * MIB)]);
    await expect(page.getByRole('alert')).toHaveText('Formato de documento no permitido (b.exe)');
    await input.setInputFiles(fichero('d.pdf', 1));
    await expect(page.getByRole('alert')).toHaveText(`${tooMuch} (d.pdf)`);
    await page.getByRole('button', { name: 'Quitar a.pdf' }).click();
    await input.setInputFiles(fichero('d.pdf', 9 * MIB));
    await expect(names(page)).toHaveText(['c.pdf', 'd.pdf']);
  });

  test.describe('and the token', () => {
    // The token is renewed a minute before it ends.
    test.use({ server: { build: 'muestrario', tokenSeconds: 150 } });
    // In milliseconds. The token lasts 150 s and is renewed 60 s before that, at 90 s, so a jump
    // of 95 s sets off the renewal.
    const renewed = 95_000;

    test('15 MB show their progress, and arrive although the token is replaced and ends meanwhile', async ({ velmora, page }) => {
      // The clock has to be installed before the app loads, so that its timers run on the clock
      // that the test moves forward.
      await page.clock.install();
      await velmora.signIn('completa', '/muestrario/subidas');
      await page.getByLabel('Selecciona documentos').setInputFiles([fichero('a.pdf', 5 * MIB), fichero('b.pdf', 5 * MIB), fichero('c.pdf', 5 * MIB)]);
      // The DevTools protocol can slow the network down, which needs Chromium. At 2 MiB per
      // second, 15 MiB take about 7.5 s, long enough to watch the progress and to renew the token
      // on the way.
      const network = await page.context().newCDPSession(page);
      const mebibytesPerSecond = (speed: number) =>
        network.send('Network.emulateNetworkConditions', {
          offline: false,
          latency: 0,
          downloadThroughput: -1,
          uploadThroughput: speed * MIB,
        });
      await mebibytesPerSecond(2);
      // Refuses the first upload once, as if its token had ended on the way. The app has to send
      // everything again with the new token, which is why two requests are expected below.
      velmora.answer(operation, { status: 401, times: 1 });
      await enviar(page).click();
      // Matches 10 % to 99 % but neither 0 % nor 100 %, so it proves that the display moves during
      // the upload.
      await expect(page.getByRole('dialog', { name: 'Envío de solicitud' }).getByText(/[1-9]\d %/)).toBeVisible();
      // The Escape key must not stop the upload, which still has to succeed afterwards.
      await page.keyboard.press('Escape');
      await page.clock.fastForward(renewed);
      // The renewal has to be seen before the network is made fast again; otherwise the upload
      // could finish while the old token is still the current one.
      await expect.poll(() => velmora.received('refreshTokenZELKA')).toHaveLength(1);
      await mebibytesPerSecond(100);
      await expect(page.getByText('Envío realizado con éxito.')).toBeVisible({ timeout: 20_000 });
      await expect(page.getByRole('dialog')).toHaveCount(0);
      const [old, sent, ...more] = velmora.received(operation);
      expect(sent.files.map(({ size }) => size)).toEqual([5, 5, 5].map((size) => size * MIB));
      expect(sent.authorization).not.toBe(old.authorization);
      expect(more).toEqual([]);
    });

    test('a form that is sent during a renewal waits for the new token', async ({ velmora, page }) => {
      await page.clock.install();
      await velmora.signIn('completa', '/muestrario/subidas');
      await page.getByLabel('Selecciona documentos').setInputFiles(fichero('a.pdf', MIB));
      // Holds back the answer to the renewal, so that the form is sent while the new token is
      // still awaited.
      velmora.answer('refreshTokenZELKA', { delay: 800, times: 1 });
      await page.clock.fastForward(renewed);
      await enviar(page).click();
      await expect(page.getByText('Envío realizado con éxito.')).toBeVisible();
      const [{ authorization }, ...more] = velmora.received(operation);
      expect(more).toEqual([]);
      // The renewal itself was requested with the old token. An upload that had not waited would
      // carry the same one.
      expect(authorization).not.toBe(velmora.received('refreshTokenZELKA')[0].authorization);
    });
  });

  test('a failure keeps everything that was typed, and shows the server’s own words', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/muestrario/subidas');
    const input = page.getByLabel('Selecciona documentos');
    const general = 'No se pudo completar la solicitud. Inténtalo más tarde.';
    await page.getByLabel('Parentesco').fill('3');
    // Sends the form, expects the whole dialog to consist of `text` and its button, and then
    // checks what survived. Brackets and full stops are escaped because `text` becomes part of a
    // pattern. `left` lists the files that must remain: they stay after a lost connection or a
    // 500, but a 409 empties the list, so they are chosen again before the next case.
    const fails = async (text: string, left: string[]) => {
      await enviar(page).click();
      await expect(page.getByRole('dialog')).toHaveText(new RegExp(`^\\s*${text.replace(/[[\].]/g, '\\$&')}\\s*Aceptar\\s*$`));
      await page.getByRole('button', { name: 'Aceptar' }).click();
      await expect(page.getByLabel('Parentesco')).toHaveValue('3');
      await expect(names(page)).toHaveText(left);
    };

    await input.setInputFiles(fichero('a.pdf', MIB));
    await page.route(`**/${operation}`, (route) => route.abort(), { times: 1 });
    await fails(general, ['a.pdf']);
    velmora.answer(operation, { status: 500 });
    await fails(general, ['a.pdf']);
    // The service may have refused the files themselves.
    velmora.answer(operation, { status: 409, phrase: 'Conflict', body: { detail: '"Solicitud repetida [R-12]"' } });
    // The `detail` arrives with quotation marks of its own around the sentence; they must not be
    // shown.
    await fails('Solicitud repetida [R-12]', []);
    await input.setInputFiles(fichero('a.pdf', MIB));
    // A status phrase travels as one byte per character, so the UTF-8 bytes of "á" are passed on
    // as two latin1 characters. The app has to join them again to show the word correctly.
    velmora.answer(operation, { status: 409, phrase: Buffer.from('Falta la página 2.').toString('latin1') });
    await fails('Falta la página 2.', []);
    await input.setInputFiles(fichero('a.pdf', MIB));
    velmora.answer(operation, { status: 409, phrase: 'Conflict', body: 'no JSON' });
    // With an unreadable body and the mere standard phrase "Conflict", there are no words worth
    // showing, so the general text appears.
    await fails(general, []);
  });
});

test.describe('the first load', () => {
  test.use({ server: { build: 'web' } });

  test('contains neither the document viewer nor the calendar nor the uploads', async ({ velmora, page }) => {
    const scripts = new Set<string>();
    // Later parts, whose names begin with "chunk-", may already come beside it.
    const deLaPrimera = new RegExp(`^${velmora.address('')}(?!chunk-).*js$`);
    // Listens before the sign-in, because the first scripts are requested as soon as the page
    // opens.
    page.on('response', (response) => deLaPrimera.test(response.url()) && scripts.add(response.url()));
    await velmora.signIn();
    const loaded = (await Promise.all([...scripts].map((address) => page.request.get(address).then((script) => script.text())))).join();
    // Guards the checks below: with no scripts collected, the text would be empty and contain none
    // of the forbidden words.
    expect(loaded.length).toBeGreaterThan(100_000);
    expect(loaded).not.toMatch(/GetDocRequest|cal-month-view|adjuntar__/);
    // A static import in minified code reads `from"./chunk-` or `import"./chunk-` and would make
    // the first load depend on a later part. A dynamic `import("./chunk-…")` has a parenthesis in
    // between and is allowed.
    expect(loaded, 'needs no later part').not.toMatch(/(from|import)"\.\/chunk-/);
  });
});
