/*
 * Runs the patient's pages in a browser, or on a simulated phone, and checks both what the screen
 * shows and what the service received. A test signs a patient in through `velmora`, gets back a
 * page, and then works on labels and button names as a user would. Failures, delays and lost
 * answers are queued with `velmora.answer` before the step that triggers the request. Afterwards
 * the test reads the patient's record in `velmora.server` or the requests in `velmora.received`.
 * Messages are closed in the order in which they appear, because an open one stays above the page
 * and would be taken for the next.
 */
import {
  barriers,
  boton,
  campo,
  cutTexts,
  enEuskera,
  expect,
  fichero,
  letraDelTelefono,
  MIB,
  POINTERS,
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

/** The patient's own pages: password, settings, health centres, and the people that they act for. */

/** Waits for a message and closes it. */
async function leer(page: Page, texto: string): Promise<void> {
  // A string in `hasText` matches part of the text and ignores case, so callers pass just a
  // fragment. The wait comes first because the click below does not look at the text at all.
  await expect(page.getByRole('dialog').filter({ hasText: texto })).toBeVisible();
  // Several dialogs can be open at once, for example a summary with a message above it. The last
  // one in the document is taken to be the message, so call this while nothing newer covers it.
  // The two button names serve the Spanish and the Basque tests.
  await page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: /Aceptar|Onartu/ })
    .click();
}

/** The service changes the password to 'Secreta-2027', but the answer gets lost. */
async function cambiarTarde(velmora: Site): Promise<Page> {
  // Leaves the browser on the password form, signed in, with a record that already holds the new
  // password while the app does not know it. The tests that start here differ in what the patient
  // tries next.
  const page = await velmora.signIn('contrasena');
  // The request is carried out, but its answer does not arrive. With `times: 1` the next request
  // for the same operation is answered normally, which the second try in the tests depends on.
  velmora.answer('modificarPassword', { lost: true, times: 1 });
  // After the lost answer the app can still find out whether the new password works. This refusal
  // takes that way out too, and so the message has to say that the result is not known.
  velmora.answer('verificarUsuarioPasswordHibrida', { status: 400, times: 1 });
  await escribirPassword(page, 'Velmora1', 'Secreta-2027');
  await pulsar(page, 'Guardar');
  await leer(page, 'No sabemos si tu contraseña ha cambiado.');
  return page;
}

/**
 * Fills the three fields without sending them, so that a caller can queue an answer or check the
 * form first. The new password goes into both of the last fields, so a test of a mismatch has to
 * fill them itself.
 */
async function escribirPassword(page: Page, anterior: string, nueva: string): Promise<void> {
  await campo(page, 'Contraseña anterior').fill(anterior);
  await campo(page, 'Nueva contraseña').fill(nueva);
  await campo(page, 'Repite la nueva contraseña').fill(nueva);
}

test.describe('password', () => {
  test('an expired password must be changed first; a wrong old password is reported, and nothing changes', async ({ velmora }) => {
    const page = await velmora.signIn('contrasena');
    await expect(page.getByText('Tu contraseña ha expirado.')).toBeVisible();
    // Locators look the field up again at each use, so these three stay valid through the messages
    // and repeated attempts below.
    const [anterior, nueva, repite] = ['Contraseña anterior', 'Nueva contraseña', 'Repite la nueva contraseña'].map((name) => campo(page, name));

    await anterior.fill('Velmora0');
    // Seven characters, one short of the minimum of 8, so the length is the one complaint
    // expected.
    await nueva.fill('abcdefg');
    // Alert regions that are still empty are also in the page. The filter leaves those with
    // visible text, and the assertion then needs exactly one of them.
    await expect(page.getByRole('alert').filter({ hasText: /\S/ })).toHaveText(
      'La longitud de la contraseña tiene que ser mayor o igual que 8 caracteres',
    );
    // Eight characters pass the length check, and what remains is the digit, the capital and the
    // special character. A list in `toHaveText` must match in number and order, so a fourth
    // complaint, or the one about length, would fail here.
    await nueva.fill('abcdefgh');
    await expect(page.getByRole('alert').filter({ hasText: /\S/ }).getByRole('paragraph')).toHaveText([
      'Debe contener al menos un número',
      'Debe contener al menos un carácter en mayúsculas',
      'Debe contener al menos un carácter especial',
    ]);
    // 12 characters repeated 6 times make 72. The check at the end of the test compares the stored
    // password with this whole value, so a field or service that cuts long passwords would be
    // noticed.
    const larga = 'Secreta-2027'.repeat(6);
    await nueva.fill(larga);
    // One extra character at the very end, 73 against 72, makes sure that the comparison covers
    // the full length.
    await repite.fill(`${larga}x`);
    await expect(page.getByText('Las contraseñas deben coincidir')).toBeVisible();
    await pulsar(page, 'Guardar');
    // The button can be pressed in spite of the mismatch. Instead of sending the form it moves the
    // focus to the field that must be corrected.
    await expect(repite).toBeFocused();
    await repite.fill(larga);
    expect(await barriers(page)).toEqual([]);
    await page.keyboard.press('Enter');
    await leer(page, 'No se pudo cambiar la contraseña. Comprueba la anterior y vuelve a intentarlo.');
    // The old password typed was 'Velmora0', but the record says 'Velmora1'. The refusal must
    // leave the record as it was.
    expect(velmora.server.paciente('contrasena').password).toBe('Velmora1');
    // The two passwords are in each other's field. The new one is therefore the present password already, but nothing was changed.
    velmora.server.paciente('contrasena').password = 'Velmora-1';
    await escribirPassword(page, 'Secreta-2027', 'Velmora-1');
    await pulsar(page, 'Guardar');
    await leer(page, 'No se pudo cambiar la contraseña. Comprueba la anterior y vuelve a intentarlo.');

    await anterior.fill('Velmora-1');
    await nueva.fill(larga);
    await repite.fill(larga);
    await pulsar(page, 'Guardar');
    await leer(page, 'Contraseña modificada correctamente.');
    await page.waitForURL('**/inicio');
    expect(velmora.server.paciente('contrasena').password).toBe(larga);
  });

  test('a refusal keeps what was typed; a change that ends after Back is reported, and opens no page', async ({ velmora }) => {
    // Signing in on another page first gives the browser history an entry before the password
    // form. Back then leads to 'links', and the last check can tell that page from 'inicio', where
    // a successful change normally ends.
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/usuario/password');
    await campo(page, 'Contraseña anterior').fill('Velmora1');
    await campo(page, 'Nueva contraseña').fill('Secreta-2027');
    // Fills the field as a password manager does, which leaves the cursor where it is.
    await campo(page, 'Repite la nueva contraseña').evaluate((caja: HTMLInputElement) => {
      // Setting the value by script does not move the focus or press keys. The form has to react
      // to the bare `input` event, otherwise 'Guardar' would stay disabled.
      caja.value = 'Secreta-2027';
      caja.dispatchEvent(new Event('input'));
    });
    await expect(boton(page, 'Guardar')).toBeEnabled();
    // The reason in `detail` comes from the service and must be shown word for word in place of a
    // general text.
    velmora.answer('modificarPassword', { status: 409, body: { detail: 'Espera un momento.' }, times: 1 });
    // The cursor is still in 'Nueva contraseña', the last field that was filled normally, so Enter
    // sends the form from there.
    await page.keyboard.press('Enter');
    await leer(page, 'Espera un momento.');
    await expect(campo(page, 'Repite la nueva contraseña')).toHaveValue('Secreta-2027');

    // Holds the request back until `soltar()` is called. The patient can then leave while the
    // change is under way, and the answer comes after the form is gone.
    const soltar = await retener(page, '**/modificarPassword');
    await pulsar(page, 'Guardar');
    await expect(page.getByText('Guardando...')).toBeVisible();
    await page.goBack();
    await pulsar(page, 'Salir');
    // Checked before the answer is released: the question about leaving is closed, so the message
    // read next can come only from the late answer.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    soltar();
    await leer(page, 'Contraseña modificada correctamente.');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // On success the form goes to 'inicio', but the patient has already chosen another page. The
    // late answer may show its message and must not move them.
    await expect(page).toHaveURL(velmora.address('links'));
  });

  test('a patient who signed in with a certificate creates a password, in Basque', async ({ velmora }) => {
    // The size is set before signing in, so that the form is laid out for the narrow screen from
    // the start and `cutTexts` measures that layout.
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'certificado', '/usuario/password');
    await expect(page.getByText('Sortu pasahitz bat zure Velmorarako')).toBeVisible();
    // This patient has no password yet, so there is no old one to ask for, and the remaining two
    // fields have names of their own.
    await expect(campo(page, 'Aurreko pasahitza')).toHaveCount(0);
    expect(await cutTexts(page)).toEqual([]);
    await campo(page, 'Pasahitza').fill('Secreta-2027');
    await campo(page, 'Errepikatu pasahitza').fill('Secreta-2027');
    await pulsar(page, 'Gorde');
    await leer(page, 'Pasahitz berria sortu da.');
    await page.waitForURL('**/inicio');
    await velmora.go('/usuario/password');
    // The same page opened a second time must notice that a password now exists and say so, not
    // offer to create another.
    await expect(page.getByRole('dialog')).toContainText('Badaukazu pasahitz bat sortuta.');

    // The app does not ask for the old password after it has expired either.
    velmora.server.paciente('certificado').datos.cambioPass = 1;
    await page.goto(velmora.address());
    await expect(page.getByText('Zure pasahitza iraungi da. Idatzi aukeratu duzun pasahitz berria.')).toBeVisible();
  });

  test('a missing old password is reported', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/password');
    await campo(page, 'Nueva contraseña').fill('Secreta-2027');
    await campo(page, 'Repite la nueva contraseña').fill('Secreta-2027');
    await pulsar(page, 'Guardar');
    // The gap is found in the form itself: the focus goes to the empty field, its description
    // names the fault for a screen reader, and the empty list below proves that no request was
    // sent.
    await expect(campo(page, 'Contraseña anterior')).toBeFocused();
    await expect(campo(page, 'Contraseña anterior')).toHaveAccessibleDescription('Debes introducir tu contraseña anterior');
    expect(velmora.received('modificarPassword')).toEqual([]);
  });

  test('a changed password is reported as changed, though its answer got lost', async ({ velmora }) => {
    const page = await velmora.signIn('contrasena');
    // Here `verificarUsuarioPasswordHibrida` answers as usual, unlike in `cambiarTarde`. That is
    // enough for the app to learn that the change was made, so the patient sees a plain success.
    velmora.answer('modificarPassword', { lost: true, times: 1 });
    await escribirPassword(page, 'Velmora1', 'Secreta-2027');
    await pulsar(page, 'Guardar');
    await leer(page, 'Contraseña modificada correctamente.');
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('a password that was changed late: a second try with the same one is reported as done', async ({ velmora }) => {
    const page = await cambiarTarde(velmora);
    // The record already holds 'Secreta-2027', so 'Velmora1' is wrong as the old password and the
    // new one is the present one. The first test of this group expects a refusal for the same
    // combination. The difference is the earlier try with an unknown result, which the app has to
    // take into account.
    await escribirPassword(page, 'Velmora1', 'Secreta-2027');
    await pulsar(page, 'Guardar');
    await leer(page, 'Contraseña modificada correctamente.');
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('a password that was changed late: another new one is refused, and the message says which password to try', async ({ velmora }) => {
    const page = await cambiarTarde(velmora);
    // This new password differs from the one in the uncertain try, so success may not be reported.
    // The old one, 'Velmora1', no longer works, and the message has to point to 'Secreta-2027',
    // which the next step uses as the old password.
    await escribirPassword(page, 'Velmora1', 'Distinta-2028');
    await pulsar(page, 'Guardar');
    await leer(page, 'Si más adelante no te sirve la anterior, prueba con la nueva.');
    await escribirPassword(page, 'Secreta-2027', 'Distinta-2028');
    await pulsar(page, 'Guardar');
    await leer(page, 'Contraseña modificada correctamente.');
    expect(velmora.server.paciente('contrasena').password).toBe('Distinta-2028');
  });

  // The same steps run once for each device, and `movil` goes into the title so that both tests
  // have their own name. `as const` keeps the platform names as literal types.
  for (const [movil, device] of [
    ['Android that encrypts', { platform: 'android', encryption: true }],
    ['an iPhone', { platform: 'ios' }],
  ] as const) {
    test(`the new password is linked to the finger only if the old one was: ${movil}`, async ({ velmora }) => {
      const page = await velmora.phone(device);
      await velmora.signInPhone('completa', '/usuario/configuracion');
      const huella = page.getByRole('group', { name: 'Acceso con huella digital' });
      await huella.getByText('Sí', { exact: true }).click();
      await campo(page, 'Introduce tu contraseña actual').fill('Velmora1');
      await page.keyboard.press('Enter');
      await leer(page, 'Contraseña vinculada correctamente a tu huella digital.');
      // A function and not a value, because the storage is read again after each change. It gives
      // `undefined` once the entry is gone.
      const guardada = () => velmora.device.secureStorage.get('VLM01000001');
      const vieja = guardada();
      const cambiar = async (anterior: string, nueva: string) => {
        // The phone tests change page through the hash, without loading the app again. `void`
        // keeps the assignment's value from being returned to the test.
        await page.evaluate(() => void (location.hash = '/usuario/password'));
        await escribirPassword(page, anterior, nueva);
        await pulsar(page, 'Guardar');
      };
      await cambiar('Velmora1', 'Secreta-2027');
      await leer(page, 'Contraseña vinculada correctamente a tu huella digital.');
      await page.waitForURL('**#/inicio');
      // Both checks are needed: a deleted entry would also differ from `vieja`, so the first one
      // makes sure that something is stored, and the second that it was renewed.
      expect(guardada()).toEqual(expect.any(String));
      expect(guardada()).not.toBe(vieja);

      // A patient who has switched the link off is asked.
      await page.evaluate(() => void (location.hash = '/usuario/configuracion'));
      await huella.getByText('No', { exact: true }).click();
      // Two dialogs follow each other: first the question whether to delete the data, then the
      // notice that it has been done. The next step would be covered if either stayed open.
      await leer(page, 'se eliminarán los datos de tu huella');
      await leer(page, 'Se ha desactivado la huella digital');
      await cambiar('Secreta-2027', 'Secreta-2028');
      const pregunta = ventana(page, 'Vincular huella digital');
      await expect(pregunta).toContainText('Contraseña modificada correctamente.');
      // The password itself has been changed by now, and the question is just about the finger.
      // Cancelling must still lead to the home page and leave the storage empty.
      await pulsar(pregunta, 'Cancelar');
      await page.waitForURL('**#/inicio');
      expect(guardada()).toBeUndefined();
    });
  }

  test('a changed password is reported as changed, even if the patient cancels the question for the finger', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await velmora.signInPhone('completa', '/usuario/password');
    // The patient accepts the app's question below and then cancels the phone's own prompt. This
    // value decides the second step, so it has to be set before the form is sent.
    velmora.device.prompt = 'cancel';
    await escribirPassword(page, 'Velmora1', 'Secreta-2027');
    await pulsar(page, 'Guardar');
    await pulsar(ventana(page, 'Vincular huella digital'), 'Aceptar');
    await expect(page.getByRole('dialog')).toContainText('No se pudo vincular la contraseña. Inténtalo más tarde.');
  });
});

test.describe('acting for another person', () => {
  // Finds a person's entry by name. The buttons in the list begin with the same word, 'Acceder',
  // so each test looks for the button inside the entry.
  const persona = (page: Page, nombre: string) => page.getByRole('listitem').filter({ hasText: nombre });
  // Names two possible header elements, and both may match at once. That is why the checks take
  // `.first()`.
  const usuario = (page: Page) => page.locator('app-header-usuario, app-header');

  test('no data of the mother are shown for her son, and none of the son for her', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/citas');
    // `innerText` reads whatever is there at that moment. Waiting for a first entry makes sure
    // that `suyas` holds the mother's appointments and not a panel that is still loading.
    await expect(page.getByRole('tabpanel').getByRole('listitem').first()).toBeVisible();
    const suyas = await page.getByRole('tabpanel').innerText();
    await velmora.choose('user', 'Usuarios representados');
    await expect(persona(page, 'Mia')).toContainText('En los próximos 12 días, Mia cumplirá 16 años y dejará de estar representado/a.');
    // Unai is listed as well, but without a button to act for him.
    await expect(persona(page, 'Unai').getByRole('button', { name: /Acceder/ })).toHaveCount(0);
    expect(await barriers(page)).toEqual([]);

    // Requested for the mother, and answered while her son is on screen.
    velmora.answer('getNotificacionesPacienteHoy', { delay: 1500, times: 1 });
    await persona(page, 'Leo')
      .getByRole('button', { name: /Acceder/ })
      .click();
    await page.waitForURL('**/inicio');
    await expect(usuario(page).first()).toContainText(/Leo Luna Arrieta/i);
    await expect(page.getByText(/Maite/i)).toHaveCount(0);
    await velmora.go('/citas');
    // The comparison below expects a difference, which an empty panel or a loading sign would also
    // give. These two waits make sure that the son's own content is being compared.
    await expect(page.getByRole('tabpanel')).not.toHaveText('');
    await expect(page.locator('.cargando')).toHaveCount(0);
    expect(await page.getByRole('tabpanel').innerText()).not.toBe(suyas);

    await velmora.go('/usuario/configuracion');
    // The address shown is the mother's although her son is on screen, and the missing edit button
    // shows that it cannot be changed from here.
    await expect(page.getByText('maite@correo.example')).toBeVisible();
    await expect(boton(page, 'Editar: Datos de contacto')).toHaveCount(0);

    await velmora.choose('user', 'Volver a tu usuario');
    await page.waitForURL('**/inicio');
    await expect(usuario(page).first()).toContainText(/Maite Arrieta Luna/i);
    await velmora.go('/citas');
    // A regular expression may match anywhere in the text, so the first 20 characters of what she
    // saw before are enough to recognise her list. They are used as a pattern, so they must not
    // contain characters with a special meaning there.
    await expect(page.getByRole('tabpanel')).toHaveText(new RegExp(suyas.slice(0, 20).trim()));
  });

  test('a switch that fails changes nothing, and a switch under way cannot be left', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/representacion');
    // Fails once, at the step that fetches the other person's basic data. The header must still
    // name the mother afterwards, and the next try gets a normal answer.
    velmora.answer('getDatosBasicosPacienteRepresentado', { status: 500, times: 1 });
    await persona(page, 'Leo')
      .getByRole('button', { name: /Acceder/ })
      .click();
    await leer(page, 'No se pudo cambiar de usuario');
    await expect(usuario(page).first()).toContainText(/Maite/i);

    await velmora.choose('user', 'Usuarios representados');
    // A full second gives the test time to press Back while the switch is under way. Leaving
    // halfway could mix two patients, so the loading screen stays until the switch has ended, and
    // Leo is then on screen.
    velmora.answer('getDatosBasicosPacienteRepresentado', { delay: 1000, times: 1 });
    await persona(page, 'Leo')
      .getByRole('button', { name: /Acceder/ })
      .click();
    await expect(page.locator('#loading')).toBeVisible();
    await page.goBack();
    await expect(page.locator('#loading')).toBeHidden();
    await expect(usuario(page).first()).toContainText(/Leo/i);
  });

  test('the expired password of a represented person does not stop the patient who acts for them', async ({ velmora }) => {
    // The flag is on the son's record and is set before signing in. For a patient's own account it
    // leads to the form for a new password. Here the mother must reach 'inicio' as usual, since
    // she did not sign in with his password.
    velmora.server.paciente('leo').datos.cambioPass = 1;
    const page = await velmora.signIn('madre', '/usuario/representacion');
    await persona(page, 'Leo')
      .getByRole('button', { name: /Acceder/ })
      .click();
    await expect(usuario(page).first()).toContainText(/Leo/i);
    await expect(page).toHaveURL(velmora.address('inicio'));
    await velmora.choose('user', 'Volver a tu usuario');
    await expect(usuario(page).first()).toContainText(/Maite/i);
  });

  test('some people require a declaration first, and the app asks for it once', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/representacion');
    const acceder = persona(page, 'Mia').getByRole('button', { name: /Acceder/ });
    await acceder.click();
    const declaracion = ventana(page, 'Confirmación');
    await expect(declaracion).toContainText('KELNU: 01000008');
    // The tick is what makes the button available. The dialog also has to show the number of the
    // person concerned, the same one that is checked in the request below.
    await expect(boton(declaracion, 'Confirmar')).toBeDisabled();
    await declaracion.getByLabel('Confirmar declaración').check();
    expect(await barriers(page)).toEqual([]);
    await pulsar(declaracion, 'Confirmar');
    await leer(page, 'Confirmación registrada.');
    await expect(usuario(page).first()).toContainText(/Mia/i);
    // The whole list is compared, so it proves two things: one declaration was sent, and it names
    // Mia by her number.
    expect(velmora.received('setDeclaracionRepresentacion').map(({ body }) => body)).toEqual([{ kelnuRepresentado: '01000008' }]);
  });

  test('a tick does not count for a later declaration, and a patient who goes back while it is sent is not switched', async ({ velmora }) => {
    // 'links' comes first so that Back has a page to return to that is not 'inicio', the page a
    // completed switch would open.
    const page = await velmora.signIn('madre', '/links');
    await velmora.go('/usuario/representacion');
    const acceder = persona(page, 'Mia').getByRole('button', { name: /Acceder/ });
    await acceder.click();
    await page.getByLabel('Confirmar declaración').check();
    await pulsar(page, 'Cancelar');
    await acceder.click();
    // The declaration waits here while the patient goes back. It has been sent and counts as
    // registered, so its message still appears after the release.
    const soltar = await retener(page, '**/setDeclaracionRepresentacion');
    await pulsar(page, 'Confirmar');
    await expect(page.getByText('Enviando...')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    soltar();
    await leer(page, 'Confirmación registrada.');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveURL(velmora.address('links'));
    // Fetching the other person's data is the first step of a switch. No such request means that
    // the switch never began, which the unchanged address alone would not prove.
    expect(velmora.received('getDatosBasicosPacienteRepresentado')).toEqual([]);
  });

  test('a request to act for a person says what is missing, and keeps its values when it cannot be sent', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/solicitud-representacion');
    await pulsar(page, 'Enviar');
    // The empty form is sent once, and the three gaps must be reported together rather than one at
    // a time.
    for (const falta of [
      'Debes seleccionar al menos un archivo',
      'Debes introducir un KELNU válido',
      'Debes seleccionar un tipo de representación',
    ]) {
      await expect(page.getByText(falta)).toBeVisible();
    }
    // The two files are 20 and 12 MiB, 32 MiB together, and the message about the maximum must
    // follow. The request sent at the end contains no 'acta.pdf', so the refused file may not stay
    // in the list.
    await page.locator('input[type=file]').setInputFiles(fichero('libro.pdf', 20 * MIB));
    await page.locator('input[type=file]').setInputFiles(fichero('acta.pdf', 12 * MIB));
    await expect(page.getByText('No puedes superar el tamaño máximo de ficheros permitido.')).toBeVisible();
    // The number is read from the record, so the test does not depend on its value. A patient
    // cannot ask to represent themselves.
    await campo(page, 'KELNU de la persona representada').fill(velmora.server.paciente('madre').datos.kelnu);
    await expect(page.getByText('Este es tu propio KELNU.')).toBeVisible();
    await campo(page, 'KELNU de la persona representada').fill('01000009');
    await page.getByLabel('Tipo de representación').selectOption('Curatela o guarda de hecho');
    expect(await barriers(page)).toEqual([]);

    // The service refuses a form that is complete. What was typed must survive, so that the
    // patient can replace the document and send it again without starting over.
    velmora.answer('subirSolicitudRepresentacion', { status: 409, body: { detail: 'Documento ilegible.' }, times: 1 });
    await pulsar(page, 'Enviar');
    await leer(page, 'Documento ilegible.');
    await expect(campo(page, 'KELNU de la persona representada')).toHaveValue('01000009');
    // A file with the same name as the first one. The request must carry 'libro.pdf' once.
    await page.locator('input[type=file]').setInputFiles(fichero('libro.pdf', 1000));
    await pulsar(page, 'Enviar');
    await leer(page, 'Recibirás una copia de la solicitud en tu correo electrónico.');
    await page.waitForURL('**/inicio');
    // The last request is the one that was accepted, after the refusal above. `Object.entries`
    // turns the body into pairs, so the check covers names, values and order, and a further field
    // would fail it. The kind that was chosen by its text travels as '3'.
    const { body, files } = velmora.received('subirSolicitudRepresentacion').at(-1)!;
    expect(Object.entries(body)).toEqual([
      ['kelnuRepresentado', '01000009'],
      ['tipoRepresentacion', '3'],
      ['idioma', 'es'],
    ]);
    expect(files.map(({ name }) => name)).toEqual(['libro.pdf']);
  });
});

test.describe('the patient’s data', () => {
  // Reads the requests for a change of data in a form that is easy to compare. The three parts
  // arrive as JSON in text fields next to the files, so they are parsed here. A part that the app
  // leaves out as `null` stays `null`.
  const solicitudes = (velmora: Site) =>
    velmora.received('solicitarCambioDatosDemograficos').map(({ body, files }) => ({
      files: files.map(({ name }) => name),
      cambios: JSON.parse(body.cambios),
      contacto: JSON.parse(body.cambiosAutomaticos),
      direccion: JSON.parse(body.cambiosLocalidad),
    }));
  // Opens one section for editing and closes the notice that comes with it. The names are Spanish,
  // so the tests in Basque press the button themselves.
  async function editar(page: Page, seccion: string): Promise<void> {
    await pulsar(page, `Editar: ${seccion}`);
    await leer(page, 'modifica');
  }

  /** Telephones and e-mail change only after the password. */
  async function enviarConPassword(page: Page, password = 'Velmora1'): Promise<void> {
    // The summary must be open already. Its own button and that of the password dialog are both
    // called 'Enviar', so each press is limited to its dialog. The password can be replaced to
    // test a wrong one or that of another patient.
    await pulsar(ventana(page, 'Resumen de la solicitud'), 'Enviar');
    const confirmar = ventana(page, 'Confirmar contraseña');
    await campo(confirmar, 'Introduce tu contraseña actual').fill(password);
    await pulsar(confirmar, 'Enviar');
  }

  test('a new telephone alone needs no document, and is shown at the next visit', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await expect(boton(page, 'Enviar solicitud')).toBeDisabled();
    // This is the patient's main number, as the request below shows, so it may not be given again
    // as the second.
    await campo(page, 'Teléfono secundario').fill('600100001');
    await expect(page.getByText('Los teléfonos principal y secundario no puede ser iguales')).toBeVisible();
    await campo(page, 'Teléfono secundario').fill('945000001');
    expect(await barriers(page)).toEqual([]);
    await page.keyboard.press('Enter');
    const resumen = ventana(page, 'Resumen de la solicitud');
    // The new number appears twice because the change goes to two places, the card data and
    // specialist appointments. Both are named in `cambios` below.
    await expect(resumen.getByText('945000001')).toHaveCount(2);
    await expect(resumen.getByText('Selecciona documentos')).toBeHidden();
    expect(await barriers(page)).toEqual([]);
    await enviarConPassword(page);
    await leer(page, 'Envío realizado con éxito.');
    await page.waitForURL('**/inicio');
    const [{ cambios, contacto, direccion }] = solicitudes(velmora);
    // The main number is sent although it did not change, and the flag says so. An e-mail that
    // stays the same is sent as `null`, and with no change of address the whole `direccion` is
    // `null`.
    expect(contacto).toEqual({ telefono: '600100001', telefono2: '945000001', email: null, telefonoPrincipalCambiado: false });
    expect(direccion).toBeNull();
    expect(cambios.map(({ nombre }: any) => nombre.es)).toEqual(['Datos de tarjeta individual sanitaria', 'Citación de Atención Especializada']);
    await velmora.go('/usuario/datos');
    await expect(page.getByText('945000001').first()).toBeVisible();
  });

  test('without the password, nobody can change the telephone or e-mail that receives the code for a new password', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await campo(page, 'Teléfono principal').fill('666666666');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    // A guess that is wrong. The summary must stay open behind the message, so that the patient
    // can try again with the same values.
    await enviarConPassword(page, 'Adivinada-1');
    await leer(page, 'Password incorrecto. Inténtalo de nuevo');
    await pulsar(resumen, 'Enviar');
    await expect(campo(page, 'Introduce tu contraseña actual')).toBeFocused();
    expect(await barriers(page)).toEqual([]);
    const confirmar = ventana(page, 'Confirmar contraseña');
    // Sent empty on purpose. The dialog has to complain by itself, and the count below stays at 1,
    // the wrong guess, so an empty field does not use up an attempt at the service.
    await pulsar(confirmar, 'Enviar');
    await expect(confirmar).toContainText('Debes introducir tu contraseña');
    expect(velmora.received('verificarUsuarioPasswordHibrida'), 'an empty password is no attempt').toHaveLength(1);
    await pulsar(confirmar, 'Cancelar');
    await expect(resumen.getByText('666666666').first()).toBeVisible();
    // After a wrong password, an empty one and a cancelled dialog, nothing may have reached the
    // service. The change is made only after the right password in the next step.
    expect(solicitudes(velmora)).toHaveLength(0);
    await enviarConPassword(page);
    await leer(page, 'Envío realizado con éxito.');
    expect(velmora.server.paciente('completa').datos.telefono).toBe('666666666');
  });

  test('a request that fails after the password keeps its values, and they are not lost without a question', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    const resumen = await resumenDeUnTelefono(page);
    // The password is accepted and the request after it fails. The summary stays open and can be
    // cancelled, and the form behind it still counts as unsaved, so Back has to ask first.
    velmora.answer('solicitarCambioDatosDemograficos', { status: 500, times: 1 });
    await enviarConPassword(page);
    await leer(page, 'No se pudo completar la solicitud. Inténtalo más tarde.');
    await pulsar(resumen, 'Cancelar');
    await expect(resumen).toBeHidden();
    await page.goBack();
    await expect(page.getByText('Si sales ahora, perderás lo que has rellenado.')).toBeVisible();
  });

  test('on a phone, the finger that signs the patient in is proof enough', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/usuario/configuracion');
    // The link must exist before the data page is opened: it stores the password that the
    // fingerprint then stands for in the steps below.
    await page.getByRole('group', { name: 'Acceso con huella digital' }).getByText('Sí', { exact: true }).click();
    await campo(page, 'Introduce tu contraseña actual').fill('Velmora1');
    await page.keyboard.press('Enter');
    await leer(page, 'Contraseña vinculada correctamente a tu huella digital.');
    await page.evaluate(() => void (location.hash = '/usuario/datos'));
    const resumen = await resumenDeUnTelefono(page);
    const clave = ventana(page, 'Confirmar contraseña');

    // A finger that is not recognised once, or a line that fails, does not end the link.
    velmora.device.prompt = 'fail';
    // With the finger not recognised, the app falls back to asking for the password. Cancelling
    // that dialog ends this attempt only, and the stored entry must still be there.
    await pulsar(resumen, 'Enviar');
    await pulsar(clave, 'Cancelar');
    expect(velmora.device.secureStorage.get('VLM01000001')).toEqual(expect.any(String));
    velmora.device.prompt = 'accept';
    // The finger is accepted now, but the check of the stored password fails with a 503. That says
    // nothing about the password itself, so the app reports a failure and the patient can press
    // again.
    velmora.answer('verificarUsuarioPasswordHibrida', { status: 503, times: 1 });
    await pulsar(resumen, 'Enviar');
    await leer(page, 'No se pudo completar la solicitud. Inténtalo más tarde.');

    // A password that was changed elsewhere must be typed.
    velmora.server.paciente('completa').password = 'Nueva-22';
    // The stored password is out of date at this point, and the service rejects it. The app must
    // then open the dialog for typing, although the finger was recognised.
    await pulsar(resumen, 'Enviar');
    await campo(clave, 'Introduce tu contraseña actual').fill('Nueva-22');
    await pulsar(clave, 'Enviar');
    await leer(page, 'Envío realizado con éxito.');
  });

  test('a patient who signed in with a certificate is not asked for a password', async ({ velmora }) => {
    const page = await velmora.signIn('certificado', '/usuario/datos');
    const resumen = await resumenDeUnTelefono(page);
    // The patient types the address for the copy here. After that one press sends the request,
    // with no password dialog in between, because this patient signed in without a password.
    await campo(resumen, 'E-mail de notificación').fill('lucia@correo.example');
    await pulsar(resumen, 'Enviar');
    await leer(page, 'Envío realizado con éxito.');
  });

  test('a patient who acts for another person gives their own password', async ({ velmora }) => {
    // Gives the mother a password that differs from 'Velmora1', the default in
    // `enviarConPassword`. The request therefore succeeds only if the app checks the password of
    // the person who signed in, not that of the person on screen.
    velmora.server.paciente('madre').password = 'De-Maite-1';
    const page = await velmora.signIn('madre', '/usuario/representacion');
    await page.getByRole('button', { name: /Acceder: Leo/ }).click();
    await page.waitForURL('**/inicio');
    await velmora.go('/usuario/datos');
    await editar(page, 'Datos de contacto');
    await campo(page, 'Teléfono principal').fill('611222333');
    await pulsar(page, 'Enviar solicitud');
    await enviarConPassword(page, 'De-Maite-1');
    await leer(page, 'Envío realizado con éxito.');
  });

  test('the copy of a request goes to the new e-mail, and not to the old one', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await campo(page, 'Correo electrónico').fill('ana@nueva.example');
    await pulsar(page, 'Enviar solicitud');
    const copia = campo(ventana(page, 'Resumen de la solicitud'), 'E-mail de notificación');
    // The copy follows the address just typed, before it is saved. The request must carry the same
    // one, which the check at the end confirms.
    await expect(copia).toHaveValue('ana@nueva.example');
    await expect(copia).toBeEditable();
    await enviarConPassword(page);
    await leer(page, 'Envío realizado con éxito.');
    expect(velmora.received('solicitarCambioDatosDemograficos')[0].body.email).toBe('ana@nueva.example');
  });

  test('the copy of a request does not go to an e-mail that the patient has removed', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await campo(page, 'Correo electrónico').fill('');
    await pulsar(page, 'Enviar solicitud');
    const copia = campo(ventana(page, 'Resumen de la solicitud'), 'E-mail de notificación');
    // An e-mail that was removed may not return from the record as a suggestion. The field is
    // empty but can be edited, so another address can still be given.
    await expect(copia).toHaveValue('');
    await expect(copia).toBeEditable();
  });

  // Changes one telephone, which needs no document, and leaves the summary open and unsent. Being
  // a function declaration, it can be used by tests that stand above it.
  async function resumenDeUnTelefono(page: Page): Promise<Locator> {
    await editar(page, 'Datos de contacto');
    await campo(page, 'Teléfono secundario').fill('945000001');
    await pulsar(page, 'Enviar solicitud');
    return ventana(page, 'Resumen de la solicitud');
  }

  test.describe('on a phone that reports its version slowly', () => {
    test.use({ hasTouch: true });
    // Runs the test once for each kind of pointer, since a double press can arrive at the page
    // differently for each. Touch has to be enabled for the group.
    for (const pointer of POINTERS) {
      test(`a double press and Enter send one request: ${pointer}`, async ({ velmora }) => {
        const page = await velmora.phone();
        await velmora.signInPhone('completa', '/usuario/datos');
        const resumen = await resumenDeUnTelefono(page);
        // Takes the function that ends the promise out of it, so that the test decides when the
        // phone reports its version. The `!` is needed because TypeScript does not see that the
        // promise sets it at once.
        let decir!: (version: string) => void;
        const version = new Promise((resolve) => (decir = resolve));
        velmora.device.answers['AppVersion.getVersionNumber'] = () => version;
        // The version is still unknown, which leaves the app waiting between the press and the
        // request. A second press in that gap must not open a second password dialog.
        await pressTwice(boton(resumen, 'Enviar'), pointer);
        const confirmar = ventana(page, 'Confirmar contraseña');
        await expect(confirmar).toHaveCount(1);
        await campo(confirmar, 'Introduce tu contraseña actual').fill('Velmora1');
        await pressTwice(boton(confirmar, 'Enviar'), pointer);
        await expect(page.getByRole('dialog')).toHaveCount(1);
        // The summary is still open while the version is awaited, so Enter on its button is a
        // third way to start a second request. The version is released only afterwards, and
        // exactly one request must have been sent.
        await boton(resumen, 'Enviar').press('Enter');
        decir('1.0.0');
        await leer(page, 'Envío realizado con éxito.');
        await page.waitForURL('**/inicio');
        expect(solicitudes(velmora)).toHaveLength(1);
      });
    }
  });

  // `veces` is how often the new telephone must appear on the page at the end: twice when the
  // change was made, and not at all when the service only asked for a confirmation. Without a
  // `body` the service gives its normal answer.
  for (const { caso, body, aviso, veces } of [
    { caso: 'has arrived', aviso: 'Envío realizado con éxito.', veces: 2 },
    {
      caso: 'wanted a confirmation',
      body: { codigo: 'Requiere_confirmacion', detalle: '¿Sigues?' },
      aviso: 'No se pudo completar la solicitud.',
      veces: 0,
    },
  ]) {
    test(`a request that ${caso} after Back is reported, and the page shows the present data`, async ({ velmora }) => {
      if (body) velmora.answer('solicitarCambioDatosDemograficos', { body });
      const page = await velmora.signIn('completa', '/usuario/datos');
      // Set up before the summary is opened, because the request leaves as soon as the password is
      // confirmed.
      const soltar = await retener(page, '**/solicitarCambioDatosDemograficos');
      await resumenDeUnTelefono(page);
      await enviarConPassword(page);
      await expect(ventana(page, 'Envío de solicitud')).toBeVisible();
      await page.goBack();
      await pulsar(page, 'Salir');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      // The page is opened again while the first request is still held, so it shows the old data
      // at first. When the answer comes, it must be reported and the page must show the record as
      // it now is.
      await page.goForward();
      await expect(boton(page, 'Editar: Datos de contacto')).toBeVisible();
      soltar();
      await leer(page, aviso);
      await expect(page.getByText('945000001')).toHaveCount(veces);
      // Success usually leads to the home page. Here the patient has left and come back, so the
      // late answer may not take them away again.
      await expect(page).toHaveURL(velmora.address('usuario/datos'));
    });
  }

  test('the message that a request has arrived stays until it is read, even without a network, and Back counts as reading it', async ({
    velmora,
  }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/usuario/datos');
    await resumenDeUnTelefono(page);
    await enviarConPassword(page);
    const hecho = ventana(page, 'Confirmación');
    await expect(hecho).toContainText('Envío realizado con éxito.');
    await velmora.network('none');
    // The message about the network lies above the one about the request, and `leer` closes the
    // last dialog. The first message must still be there afterwards.
    await leer(page, 'Necesitas conexión a Internet');
    await expect(hecho).toBeVisible();
    // The phone's Back button has the same effect as 'Aceptar' here: the message closes and the
    // home page opens. One request in total shows that nothing was sent a second time.
    await velmora.deviceEvent('backbutton');
    await expect(page).toHaveTitle(/Inicio/);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    expect(solicitudes(velmora)).toHaveLength(1);
  });

  test('another town that is typed in full is accepted: the form asks for its postcode, and the record shows it', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    // This street is typed freely and not taken from the suggestions, and the form accepts it.
    await page.getByRole('combobox', { name: /Calle/ }).fill('Camino Nuevo');
    await page.getByRole('combobox', { name: /Localidad/ }).fill('Ansovilla');
    // Leaving the field makes the form compare the typed name with its list of towns. The match
    // empties the old postcode, which belonged to the previous town.
    await page.keyboard.press('Tab');
    await expect(campo(page, 'Código Postal')).toHaveValue('');
    await campo(page, 'Código Postal').fill('20860');
    await pulsar(page, 'Enviar solicitud');
    // A change of address needs no password, unlike telephones and e-mail. The service asks about
    // the new health zone instead.
    await pulsar(ventana(page, 'Resumen de la solicitud'), 'Enviar');
    const zona = ventana(page, 'Confirmar cambio de Zona Básica');
    await expect(zona).toContainText('Zona básica de Ansovilla');
    await pulsar(zona, 'Confirmar');
    await leer(page, 'Envío realizado con éxito.');
    await velmora.go('/usuario/datos');
    await expect(page.getByText('Ansovilla').first()).toBeVisible();
    // The id shows that the typed text was matched to an entry in the list, although the patient
    // never picked a suggestion.
    expect(solicitudes(velmora)[0].direccion).toMatchObject({ idEntidadSingular: expect.any(Number), entidadSingular: 'Ansovilla' });
    // From now on, other forms are filled in with the new town.
    await velmora.go('/reclamaciones');
    await page.getByLabel('¿Qué deseas realizar?').selectOption('Agradecimiento');
    await expect(page.getByLabel('Localidad')).toHaveValue('Ansovilla');
  });

  test('one of the two names of a town is enough, and a name that two towns share must be chosen from the list', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    // Lower case, no accent, and one of the two names. When the field is left it is completed to
    // the full name as the list writes it.
    await page.getByRole('combobox', { name: /Localidad/ }).fill('urzabal');
    await page.keyboard.press('Tab');
    await expect(page.getByRole('combobox', { name: /Localidad/ })).toHaveValue('Urzábal / Urtzabal');
    await expect(campo(page, 'Código Postal')).toHaveValue('');
    // Two towns have this name, so the text does not say which is meant. The form must ask for a
    // choice instead of taking the first.
    await page.getByRole('combobox', { name: /Localidad/ }).fill('San Martín');
    await page.keyboard.press('Tab');
    await expect(page.getByText('Debes introducir una localidad válida seleccionándola de las sugerencias')).toBeVisible();
  });

  test('a street that is chosen by keyboard fills in the town, and a new health zone must be confirmed first', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    const calle = page.getByRole('combobox', { name: /Calle/ });
    await calle.fill('calle de la iglesia');
    const sugeridas = page.getByRole('listbox').getByRole('option');
    // The list ends at 10 suggestions, and those from Orvalde, the patient's own town, come first.
    await expect(sugeridas).toHaveCount(10);
    await expect(sugeridas.first()).toContainText('- Orvalde');
    // The first press marks the first suggestion and the second press the next, which has index 1.
    // The `aria-selected` check waits until the mark has moved, so that Enter takes the right one.
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('ArrowDown');
    await expect(sugeridas.nth(1)).toHaveAttribute('aria-selected', 'true');
    const elegida = await sugeridas.nth(1).innerText();
    await page.keyboard.press('Enter');
    // A suggestion reads 'street - town', so the part after ' - ' is the town. Choosing the street
    // must fill it in.
    await expect(page.getByRole('combobox', { name: /Localidad/ })).toHaveValue(elegida.split(' - ')[1]);
    // The old postcode belongs to the other town.
    await expect(campo(page, 'Código Postal')).toHaveValue('');
    await campo(page, 'Código Postal').fill('20850');
    // Emptying a field counts as a change too, and the summary has to list it as a removal.
    await campo(page, 'Piso').fill('');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    await expect(resumen.getByRole('listitem').filter({ hasText: 'Piso' }).first()).toContainText('Eliminar');
    // The anchors at both ends make this the complete address line, so no trace of the emptied
    // floor may remain in it. It appears twice in the summary.
    await expect(resumen.getByText(/^Calle de la Iglesia, 14 B, C\.P\.20850 - .* \(ORVANIA\) - ESPAÑA$/)).toHaveCount(2);
    await pulsar(resumen, 'Enviar');
    const zona = ventana(page, 'Confirmar cambio de Zona Básica');
    await expect(zona).toContainText('¿Quieres continuar con la solicitud?');
    await pulsar(zona, 'Confirmar');
    await leer(page, 'Envío realizado con éxito.');
    const [primera, segunda] = solicitudes(velmora).map(({ direccion }) => direccion);
    expect(primera).toMatchObject({ necesitaConfirmar: false, idPortal: null, vial: 'Calle de la Iglesia', idVial: expect.any(Number) });
    // The service answers the first request with the question about the zone, and confirming sends
    // it again. Apart from the flag, which goes from `false` to `true`, both must be identical, so
    // the confirmed address is the one that was asked about.
    expect(segunda).toEqual({ ...primera, necesitaConfirmar: true });
  });

  test('streets in the patient’s own town come first, even when ids are numbers', async ({ velmora }) => {
    // Builds a suggestion whose street and town share one numeric id. The answer lists Montarbe
    // before Orvalde, so the order on screen can come only from the app comparing the town with
    // the one on record.
    const mayor = (id: number, nombre: string) => ({ id, nombre: 'Calle Mayor', localidad: { id, nombre, nombreConMunicipio: nombre } });
    velmora.answer('getCalles', { body: [mayor(104, 'Montarbe'), mayor(101, 'Orvalde')] });
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await page.getByRole('combobox', { name: /Calle/ }).fill('mayor');
    await expect(page.getByRole('listbox').getByRole('option')).toHaveText([/Orvalde/, /Montarbe/]);
  });

  test('a new town keeps the street and postcode that were typed, and a chosen one empties those on record', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    const [calle, localidad] = [/Calle/, /Localidad/].map((name) => page.getByRole('combobox', { name }));
    await calle.fill('Camino Nuevo');
    await campo(page, 'Código Postal').fill('20850');
    await localidad.fill('Montarbe');
    // Waits until the suggestions are there and then leaves the field without choosing one, so
    // this part covers a town that is typed.
    await expect(page.getByRole('option', { name: 'Montarbe', exact: true })).toBeVisible();
    await page.keyboard.press('Tab');
    await expect(boton(page, 'Enviar solicitud')).toBeEnabled();
    await expect(calle).toHaveValue('Camino Nuevo');
    await expect(campo(page, 'Código Postal')).toHaveValue('20850');

    // Types a part of the name and clicks the suggestion. It is used twice: first over values that
    // the patient typed, which stay, and then over values from the record, which are emptied
    // because they belong to the old town.
    const elegir = async () => {
      await localidad.fill('Mont');
      await page.getByRole('option', { name: 'Montarbe', exact: true }).click();
    };
    await elegir();
    await expect(calle).toHaveValue('Camino Nuevo');
    await expect(campo(page, 'Código Postal')).toHaveValue('20850');

    // Cancelling throws the typed values away, so the section opens again with those on record.
    // That is the starting point the second half needs.
    await pulsar(page, 'Cancelar: Datos de contacto');
    await pulsar(page.getByRole('dialog'), 'Aceptar');
    await editar(page, 'Datos de contacto');
    await elegir();
    await expect(calle).toHaveValue('');
    await expect(campo(page, 'Código Postal')).toHaveValue('');
  });

  test('a double press on "Cancelar" closes the fields, and does not open them again', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    // After the first press 'Editar' can take the place of 'Cancelar', and the second press would
    // land on it. Opening the section again would show its notice, so the test also expects no
    // dialog.
    await pressTwice(boton(page, 'Cancelar: Datos de contacto'), 'mouse');
    await expect(boton(page, 'Editar: Datos de contacto')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a town is accepted as the list writes it or without accents, and no other text is', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    const localidad = page.getByRole('combobox', { name: /Localidad/ });
    const escribir = async (texto: string) => {
      await localidad.fill(texto);
      await page.keyboard.press('Tab');
    };
    for (const texto of ['Los Tilos (Orvalde)', 'san gines', 'Lezarriz ']) {
      // Sets an invalid town before each case. Without it, the error might be missing simply
      // because it had never appeared, and the check would prove nothing.
      await escribir('Ninguna');
      await expect(localidad).toHaveAccessibleDescription(/válida/);
      await escribir(texto);
      // The cases are a name with its municipality, one without accent and capitals, and one with
      // a blank at the end. The second argument puts the text into the failure message, so that it
      // is clear which one failed.
      await expect(localidad, texto).not.toHaveAccessibleDescription(/válida/);
    }
    await expect(boton(page, 'Enviar solicitud')).toBeEnabled();
  });

  test('when the list of towns fails, a message says so and any town can be requested', async ({ velmora }) => {
    // Without `times`, the list keeps failing for the whole test. Names cannot be checked then, so
    // the form takes the town as typed, and the single message explains why there are no
    // suggestions.
    velmora.answer('getLocalidades', { status: 500 });
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await expect(page.getByText('No se pudo recuperar la lista de opciones.')).toHaveCount(1);
    await page.getByRole('combobox', { name: /Localidad/ }).fill('Montarbe');
    await pulsar(page, 'Enviar solicitud');
    await expect(ventana(page, 'Resumen de la solicitud').getByText('Montarbe').first()).toBeVisible();
  });

  test('a telephone whose answer got lost is reported as changed', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await campo(page, 'Teléfono principal').fill('611222333');
    await campo(page, 'Piso').fill('4');
    await pulsar(page, 'Enviar solicitud');
    // The service has carried out the request and only the answer is missing. The app must find
    // that out and report success, since a message about failure would lead the patient to ask for
    // the same change again.
    velmora.answer('solicitarCambioDatosDemograficos', { lost: true, times: 1 });
    await enviarConPassword(page);
    await leer(page, 'Envío realizado con éxito.');
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('a patient who lives in another country gives the address as it is written there', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    const pais = campo(page, 'País de residencia');
    const provincia = page.getByRole('combobox', { name: /Provincia/ });
    // Written with the blank that a phone's keyboard adds, and in Basque.
    for (const espania of ['España ', 'Espainia']) {
      // Goes through another country first each time, so that the province field is gone and its
      // return is due to the spelling under test.
      await pais.fill('Portugal');
      await expect(provincia).toHaveCount(0);
      await pais.fill(espania);
      await expect(provincia).toBeVisible();
    }
    await pais.fill('Portugal');
    await page.getByRole('combobox', { name: /Localidad/ }).fill('Lisboa');
    // A postcode with a hyphen does not have the Spanish form of five digits. It must be accepted
    // for this country and appear unchanged in the summary.
    await campo(page, 'Código Postal').fill('1100-053');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    await expect(resumen.getByText('1100-053', { exact: true }).first()).toBeVisible();
    // The pattern ends with town and country, without a province between them, because that field
    // does not exist for addresses abroad.
    await expect(resumen.getByText(/C\.P\.1100-053 - Lisboa - Portugal$/).first()).toBeVisible();
    // A member of staff reads this address: the program that changes addresses would look for it in Spain.
    await pulsar(resumen, 'Enviar');
    await leer(page, 'Envío realizado con éxito.');
    expect(solicitudes(velmora)[0].direccion).toBeNull();
  });

  test('the telephone and e-mail on record are never a fault, however they are written, and do not change', async ({ velmora }) => {
    // A foreign number with blanks and an e-mail with a blank at the end are put on record before
    // signing in. The form must not hold such values against a patient who changes something else.
    Object.assign(velmora.server.paciente('completa').datos, { telefono: '+351 912 345 678', email: 'ana.ferran@correo.example ' });
    const page = await velmora.signIn('completa', '/usuario/datos');
    const resumen = await resumenDeUnTelefono(page);
    await expect(resumen.getByText('Teléfono principal')).toHaveCount(0);
    await enviarConPassword(page);
    await leer(page, 'Envío realizado con éxito.');
    // The number goes back exactly as it was recorded, blanks included, and the e-mail counts as
    // unchanged. Tidying either of them would turn into a change that the patient did not ask for.
    expect(solicitudes(velmora)[0].contacto).toMatchObject({ telefono: '+351 912 345 678', telefono2: '945000001', email: null });
  });

  test('another street in the same town keeps the postcode, even if the record names the town without its municipality', async ({ velmora }) => {
    // The record is put together from parts. It calls the town 'San Ginés', while the suggestions
    // call it 'San Ginés (Orvalde)'. The form has to see that they are the same town, and so the
    // postcode 20805 stays.
    const orvania = { provinciaDir: { id: '20', nombre: 'ORVANIA' }, provincia: 'ORVANIA', pais: 'ESPAÑA' };
    const sanGines = { localidadDir: { id: '102', nombre: 'San Ginés' }, localidad: 'San Ginés', codigoPostal: '20805' };
    const direccionCodificada = { ...orvania, ...sanGines, calleDir: { id: '1', nombre: 'Calle del Olmo' }, portal: '1' };
    velmora.answer('getDatosDemograficosPaciente', { body: { direccionCodificada } });
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await page.getByRole('combobox', { name: /Calle/ }).fill('calle del haya');
    await page
      .getByRole('option', { name: /San Ginés/ })
      .first()
      .click();
    await expect(page.getByRole('combobox', { name: /Localidad/ })).toHaveValue('San Ginés (Orvalde)');
    await expect(campo(page, 'Código Postal')).toHaveValue('20805');
  });

  test('streets are suggested in the chosen language', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    await page.getByRole('combobox', { name: /Calle/ }).fill('iglesia');
    await expect(page.getByRole('option').first()).toBeVisible();
    // The language changes while the section is open. The field then has its Basque name, and a
    // Basque word must find streets, so suggestions cannot come from the Spanish names alone.
    await velmora.choose('language', 'Euskera');
    await page.getByRole('combobox', { name: /Kalea/ }).fill('eliza');
    await expect(page.getByRole('option').first()).toBeVisible();
  });

  test('cancelled changes are not asked about when the patient leaves, even while the other part is open', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    // Both sections are open, but just this one gets a change, which is then cancelled. The other
    // is open without changes, so nothing would be lost and the link must work without a question.
    await editar(page, 'Datos identificativos');
    await campo(page, 'Nombre').fill('Anabel');
    await pulsar(page, 'Cancelar: Datos identificativos');
    await leer(page, '¿Seguro que quieres cancelar los cambios introducidos?');
    await page.getByRole('link', { name: 'Citas', exact: true }).first().click();
    await expect(page).toHaveURL(velmora.address('citas'));
  });

  test.describe('on a small phone', () => {
    test.use({ isMobile: true, hasTouch: true, viewport: { width: 360, height: 640 } });
    test('the page is not wider than the screen, in Basque and with large letters', async ({ velmora, page }) => {
      // The letter size is set before the app is opened, since the page has to be laid out with
      // it. This is the same page that `velmora` signs in on.
      await letraDelTelefono(page, 200);
      await enEuskera(velmora, 'completa', '/usuario/datos');
      await expect(page.getByRole('heading', { name: 'Harremanetarako datuak' })).toBeVisible();
      // `scrollWidth` is larger than the screen as soon as something sticks out to the side. At a
      // width of 360, exactly 360 means that the page cannot be scrolled sideways.
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
    });
  });

  test('a patient who cancels a change sees the present record', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    // Some change is needed for the question about cancelling to appear. The record is then
    // altered on the service while the form is open, and after cancelling the page must show the
    // new telephone and not the copy read earlier.
    await campo(page, 'Piso').fill('4');
    velmora.server.paciente('completa').datos.telefono = '611222333';
    await pulsar(page, 'Cancelar: Datos de contacto');
    await leer(page, '¿Seguro que quieres cancelar los cambios introducidos?');
    await expect(page.getByText('611222333').first()).toBeVisible();
  });

  test('another province empties the values from the record and keeps typed ones, and "-" is not a province', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos de contacto');
    const calle = page.getByRole('combobox', { name: /Calle/ });
    const provincia = page.getByRole('combobox', { name: /Provincia/ });
    // The postcode is typed and the street still comes from the record. The new province empties
    // the street and keeps the postcode; after a street has been typed too, a further change of
    // province keeps it.
    await campo(page, 'Código Postal').fill('28001');
    await provincia.selectOption('MADRID');
    await expect(calle).toHaveValue('');
    await expect(campo(page, 'Código Postal')).toHaveValue('28001');
    await calle.fill('Gran Vía');
    await provincia.selectOption('TOLEDO');
    await expect(calle).toHaveValue('Gran Vía');
    // The dash is an entry in the list, but it stands for no choice. It must count as a missing
    // province.
    await provincia.selectOption('-');
    await expect(provincia).toHaveAccessibleDescription('Debes introducir la provincia');
    // The button moves the focus to the missing value.
    await pulsar(page, 'Enviar solicitud');
    await expect(provincia).toBeFocused();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('on a phone the title and the buttons of the summary stay visible', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 667 });
    await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos identificativos');
    await expect(page.locator('datos-identidad label')).toContainText(['Segundo apellido', 'Fecha de nacimiento', 'País de nacimiento']);
    // Three changes make the summary longer than the small screen, which is what the checks below
    // need.
    for (const nombre of ['Nombre', 'Primer apellido', 'Segundo apellido']) await campo(page, nombre).fill('Otro');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    // A ratio of 1 means that the whole button is visible. It is checked before scrolling and the
    // title after scrolling to the last entry, so neither may move out of view with the list.
    await expect(boton(resumen, 'Cancelar')).toBeInViewport({ ratio: 1 });
    await resumen.getByRole('listitem').last().scrollIntoViewIfNeeded();
    await expect(resumen.getByRole('heading', { level: 2 })).toBeInViewport({ ratio: 1 });
  });

  test('a change of identity needs a document, and after a failure or a cancelled question nothing is lost', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/datos');
    await editar(page, 'Datos identificativos');
    const fecha = campo(page, 'Fecha de nacimiento');
    // February has no 31st day. The date has the right pattern, so the form must check the
    // calendar as well.
    await fecha.fill('31/02/1979');
    await expect(page.getByText('Formato de fecha incorrecto')).toBeVisible();
    // This is the date on record again, so it no longer counts as a change. The request at the end
    // must contain the name and nothing else.
    await fecha.fill('12/04/1979');
    await campo(page, 'Nombre').fill('  ');
    await expect(page.getByText('Debes introducir el nombre')).toBeVisible();
    await pulsar(page, 'Enviar solicitud');
    await expect(campo(page, 'Nombre')).toBeFocused();
    await campo(page, 'Nombre').fill('Anabel');
    await pulsar(page, 'Cancelar: Datos identificativos');
    // The question has a 'Cancelar' of its own, which means going on with the edit. The name typed
    // before has to be there still.
    await pulsar(page.getByRole('dialog'), 'Cancelar');
    await pulsar(page, 'Enviar solicitud');
    const resumen = ventana(page, 'Resumen de la solicitud');
    await pulsar(resumen, 'Enviar');
    // An identity change needs proof, so the summary keeps the request back until a file is
    // chosen.
    await expect(resumen.getByText('Debes seleccionar al menos un archivo')).toBeVisible();
    await resumen.locator('input[type=file]').setInputFiles(fichero('dni.pdf', 1000));

    // Breaks the connection once, before the request reaches the service. The summary stays open
    // with its file, and the same button sends it again without choosing the document a second
    // time.
    await page.route('**/solicitarCambioDatosDemograficos', (route) => route.abort(), { times: 1 });
    await pulsar(resumen, 'Enviar');
    await leer(page, 'No se pudo completar la solicitud. Inténtalo más tarde.');
    await pulsar(resumen, 'Enviar');
    await leer(page, 'Los cambios solicitados no se aplicarán inmediatamente.');
    const [{ files, cambios }] = solicitudes(velmora);
    expect(files).toEqual(['dni.pdf']);
    const nombre = { nombre: { es: 'Nombre', eu: 'Nombre' }, tipoModificacion: { es: 'Modificar', eu: 'Modificar' }, nuevo: 'Anabel' };
    // Lists must match in length, so one section with one field is expected. The names are given
    // in both languages, whatever language the patient uses.
    expect(cambios).toEqual([expect.objectContaining({ secciones: [expect.objectContaining({ campos: [nombre] })] })]);
  });

  test('in Basque, on a small screen: dates begin with the year', async ({ velmora }) => {
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'completa', '/usuario/datos');
    await expect(page.getByText('1979/04/12')).toBeVisible();
    await pulsar(page, 'Editatu: Identifikazio-datuak');
    // The button and notice are in Basque, so `editar`, which looks for the Spanish names, cannot
    // be used here.
    await leer(page, 'egiaztagiri');
    await campo(page, 'Jaiotze-data').fill('1980/03/07');
    expect(await cutTexts(page)).toEqual([]);
    await pulsar(page, 'Bidali eskaera');
    const resumen = ventana(page, 'Eskaeraren laburpena');
    await resumen.locator('input[type=file]').setInputFiles(fichero('nan.pdf', 1000));
    await pulsar(resumen, 'Bidali');
    await leer(page, 'Ondo bidali da.');
    const [{ cambios }] = solicitudes(velmora);
    // The date is sent as it was typed in this language, with the year first. The names of the
    // field and of the kind of change go along in Spanish too.
    expect(cambios[0].secciones[0].campos).toEqual([
      { nombre: { es: 'Fecha de nacimiento', eu: 'Jaiotze-data' }, tipoModificacion: { es: 'Modificar', eu: 'Aldatu' }, nuevo: '1980/03/07' },
    ]);
  });

  test('a patient who may not request changes reads why, and data that cannot be read are not shown as empty', async ({ velmora }) => {
    const persona = velmora.server.paciente('completa');
    // The text comes with markup. Its words must be readable, but the code in `onerror` must not
    // run. If it did, it would set `window.pwned`, which is checked below.
    const es = '<b>Acude</b> a tu centro.<img src="x" onerror="window.pwned = true">';
    // The entry in the list blocks the editing, and the text under the same key gives the reason.
    // Both have to be set before signing in. The data stay visible, and just the edit buttons
    // disappear.
    persona.secciones = [...persona.secciones, 'datosUsuarioEdicion:block'];
    persona.mensajes = { ...persona.mensajes, 'datosUsuarioEdicion:block': { es, eu: 'Joan zure zentrora.' } };
    const page = await velmora.signIn('completa', '/usuario/datos');
    await expect(page.getByText('Acude a tu centro.')).toBeVisible();
    await expect(page.getByText('Aurora Villalta Ros')).toBeVisible();
    await expect(page.getByRole('button', { name: /Editar/ })).toHaveCount(0);
    expect(await page.evaluate(() => (window as any).pwned)).toBeUndefined();
    await velmora.choose('language', 'Euskera');
    await expect(page.getByText('Joan zure zentrora.')).toBeVisible();
    await velmora.choose('language', 'Castellano');

    // Leaves the page so that it has to read the data again on the next visit, this time with an
    // error. The patient gets a message and the home page, not a form with empty fields.
    await velmora.go('/inicio');
    velmora.answer('getDatosDemograficosPaciente', { status: 500 });
    await velmora.go('/usuario/datos');
    await leer(page, 'No se pudieron recuperar tus datos personales.');
    await page.waitForURL('**/inicio');
  });
});

test.describe('settings', () => {
  test('the language changes by keyboard, and contact data that could not be saved stay in the form', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/configuracion');
    // In a group of radio buttons the arrow keys move the choice, so one press to the right
    // selects Basque at once. No button has to be pressed to confirm.
    await tabTo(page.getByLabel('Castellano'));
    await page.keyboard.press('ArrowRight');
    await expect(page.getByRole('heading', { name: 'Konfigurazioa' })).toBeVisible();
    // The page changes its language without waiting for the service, so the request may come a
    // little later and is polled for.
    await expect.poll(() => velmora.received('setIdioma').map(({ body }) => body)).toEqual([{ idioma: 'eu' }]);
    await page.keyboard.press('ArrowLeft');
    await expect(page.getByRole('heading', { name: 'Configuración' })).toBeVisible();
    // This test runs in a browser. The group for notices belongs to the phone and is checked
    // there.
    await expect(page.getByText('Notificaciones', { exact: true })).toHaveCount(0);

    await pulsar(page, 'Editar: Datos de contacto');
    const editar = ventana(page, 'Modificar datos personales');
    // Begins with 5 and is refused, while the number beginning with 7 further down is accepted as
    // a mobile.
    await campo(editar, 'Teléfono (preferiblemente móvil)').fill('500100001');
    await campo(editar, 'Correo electrónico').fill('ana@nuevo.example');
    await pulsar(editar, 'Modificar');
    await expect(editar.getByText('Debes indicar un teléfono móvil válido')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await campo(editar, 'Teléfono (preferiblemente móvil)').fill('700100001');
    // The first try fails at the service. The dialog must stay open with its values, so that
    // pressing the same button again is enough.
    velmora.answer('setDatosConfiguracion', { status: 500, times: 1 });
    await pulsar(editar, 'Modificar');
    await leer(page, 'No se ha podido guardar los datos personales.');
    await expect(campo(editar, 'Correo electrónico')).toHaveValue('ana@nuevo.example');
    await pulsar(editar, 'Modificar');
    await leer(page, 'Datos modificados correctamente.');
    await expect(editar).toHaveCount(0);
    await expect(page.getByText('ana@nuevo.example')).toBeVisible();
  });

  test('the holder’s new e-mail is also that of the people that they represent', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/configuracion');
    await pulsar(page, 'Editar: Datos de contacto');
    // Changed under the mother's own account and then read under her son's. He has no address of
    // his own on this page, so hers must appear there at once.
    await campo(page, 'Correo electrónico').fill('maite@nuevo.example');
    await pulsar(page, 'Modificar');
    await leer(page, 'Datos modificados correctamente.');
    await velmora.choose('user', 'Usuarios representados');
    await page.getByRole('button', { name: /Acceder: Leo/ }).click();
    await page.waitForURL('**/inicio');
    await velmora.go('/usuario/configuracion');
    await expect(page.getByText('maite@nuevo.example')).toBeVisible();
  });

  test('a saved e-mail and a declaration are reported as done, though their answers got lost', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/configuracion');
    await pulsar(page, 'Editar: Datos de contacto');
    await campo(page, 'Correo electrónico').fill('maite@nuevo.example');
    // In both cases the service does the work and the answer is lost. The app has to check the
    // result and report it as done. After the declaration it also has to go on with the switch.
    for (const operacion of ['setDatosConfiguracion', 'setDeclaracionRepresentacion']) velmora.answer(operacion, { lost: true, times: 1 });
    await pulsar(page, 'Modificar');
    await leer(page, 'Datos modificados correctamente.');
    await velmora.go('/usuario/representacion');
    await page.getByRole('button', { name: /Acceder: Mia/ }).click();
    await page.getByLabel('Confirmar declaración').check();
    await pulsar(page, 'Confirmar');
    await leer(page, 'Confirmación registrada.');
    await expect(page).toHaveURL(velmora.address('inicio'));
    // Only Mia herself is told on the home page that she will soon turn 16.
    await expect(page.locator('.resumen .active')).toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('on a phone: the finger belongs to the holder, and cannot be set for a represented person', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('madre', '/usuario/configuracion');
    const huella = page.getByRole('group', { name: 'Acceso con huella digital' });
    // Shows that the phone offers the finger to the holder, so its absence later is due to acting
    // for her son and not to the device.
    await expect(huella).toBeVisible();
    await page.evaluate(() => void (location.hash = '/usuario/representacion'));
    await page.getByRole('button', { name: /Acceder: Leo/ }).click();
    await page.waitForURL('**#/inicio');
    await page.evaluate(() => void (location.hash = '/usuario/configuracion'));
    // Waits for another group on the same page first. A count of 0 for the finger would also be
    // met by a page that has not been drawn yet.
    await expect(page.getByRole('group', { name: 'Notificaciones' })).toBeVisible();
    await expect(huella).toHaveCount(0);
  });

  test('on a phone: the switches for the finger and the notices go back after a failure', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/usuario/configuracion');
    const huella = page.getByRole('group', { name: 'Acceso con huella digital' });
    const elegir = (grupo: Locator, opcion: string) => grupo.getByText(opcion, { exact: true }).click();
    // Runs the whole attempt, from the switch to the password, because it is made three times:
    // with a wrong password, with a failing service and finally with success.
    const vincular = async (password: string) => {
      await elegir(huella, 'Sí');
      await campo(page, 'Introduce tu contraseña actual').fill(password);
      await page.keyboard.press('Enter');
    };
    await vincular('otra');
    await leer(page, 'Password incorrecto. Inténtalo de nuevo');
    // The switch was moved to 'Sí' before the password was asked for. Since nothing was stored, it
    // has to go back.
    await expect(huella.getByLabel('No')).toBeChecked();
    velmora.answer('verificarUsuarioPasswordHibrida', { status: 500, times: 1 });
    await vincular('Velmora1');
    await leer(page, 'No se pudo completar la solicitud. Inténtalo más tarde.');
    await expect(huella.getByLabel('No')).toBeChecked();
    await vincular('Velmora1');
    await leer(page, 'Contraseña vinculada correctamente a tu huella digital.');
    await expect(huella.getByLabel('Sí')).toBeChecked();
    // One entry after linking and none after switching off: the storage must agree with what the
    // switch shows.
    expect(velmora.device.secureStorage.size).toBe(1);

    await elegir(huella, 'No');
    await leer(page, 'se eliminarán los datos de tu huella');
    await leer(page, 'Se ha desactivado la huella digital');
    expect(velmora.device.secureStorage.size).toBe(0);

    const avisos = page.getByRole('group', { name: 'Notificaciones' });
    await expect(avisos.getByLabel('Sí')).toBeChecked();
    velmora.answer('unregisterDevice', { status: 500, times: 1 });
    await elegir(avisos, 'No');
    await leer(page, '¿Deseas dejar de recibir notificaciones?');
    // The question is answered first and the failure comes after it. As the service still sends
    // notices, the switch must return to 'Sí'.
    await leer(page, 'No se pudo guardar el cambio. Inténtalo más tarde.');
    await expect(avisos.getByLabel('Sí')).toBeChecked();
    expect(await cutTexts(page)).toEqual([]);
  });

  // The two directions of the same switch: the operation that is called, the position before and
  // after, and the question that has to be accepted.
  for (const [operacion, antes, despues, pregunta] of [
    ['unregisterDevice', 'Sí', 'No', '¿Deseas dejar de recibir notificaciones?'],
    ['registerDevice', 'No', 'Sí', '¿Deseas recibir estos avisos?'],
  ] as const) {
    test(`on a phone: notices change from "${antes}" to "${despues}" though the answer got lost`, async ({ velmora }) => {
      const page = await velmora.phone();
      velmora.server.paciente('completa').datos.notificaciones = antes === 'Sí';
      await velmora.signInPhone('completa', '/usuario/configuracion');
      const avisos = page.getByRole('group', { name: 'Notificaciones' });
      await expect(avisos.getByLabel(antes, { exact: true })).toBeChecked();
      // With notices on, the app registers the phone by itself after signing in. The test waits
      // for that request, so that it does not mix with the change made below.
      if (antes === 'Sí') await expect.poll(() => velmora.received('registerDevice').length).toBeGreaterThan(0);
      const enviadas = velmora.received(operacion).length;
      velmora.answer(operacion, { lost: true, times: 1 });
      await avisos.getByText(despues, { exact: true }).click();
      await leer(page, pregunta);
      // Two more requests than before: the one whose answer was lost and a repeat by the app. With
      // none sent earlier, the count goes from 0 to 2. No failure is shown, because the repeat was
      // answered.
      await expect.poll(() => velmora.received(operacion).length).toBe(enviadas + 2);
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(avisos.getByLabel(despues, { exact: true })).toBeChecked();
    });
  }

  test('on a phone: notices that the system allows later can be switched, and are never shown as on after a failure', async ({ velmora }) => {
    const page = await velmora.phone({ notices: false });
    await velmora.signInPhone('completa', '/usuario/configuracion');
    const avisos = page.getByRole('group', { name: 'Notificaciones' });
    const elegir = (opcion: string) => avisos.getByText(opcion, { exact: true }).click();
    await expect(avisos.getByLabel('No')).toBeDisabled();
    // The button is disabled, and a normal click would wait for it to become available. `force`
    // presses anyway, as a patient would, and the app must explain where notices are allowed.
    await avisos.getByText('No', { exact: true }).click({ force: true });
    await leer(page, 'Habilítalas en Configuración.');
    velmora.device.notices = true;
    // The permission was given outside the app. The switch must become available afterwards
    // without signing in again.
    await velmora.sleep(5);
    await expect(avisos.getByLabel('No')).toBeEnabled();
    await elegir('No');
    await leer(page, '¿Deseas dejar de recibir notificaciones?');
    await expect(avisos.getByLabel('No')).toBeChecked();

    // Registering fails once. The switch may not stay on 'Sí', as the patient would then expect
    // notices that do not come. The second try gets a normal answer.
    velmora.answer('registerDevice', { status: 500, times: 1 });
    await elegir('Sí');
    await leer(page, '¿Deseas recibir estos avisos?');
    await leer(page, 'No se pudo guardar el cambio. Inténtalo más tarde.');
    await expect(avisos.getByLabel('No')).toBeChecked();
    await elegir('Sí');
    await leer(page, '¿Deseas recibir estos avisos?');
    await expect(avisos.getByLabel('Sí')).toBeChecked();
    await expect.poll(() => velmora.received('registerDevice').length).toBeGreaterThan(1);
  });

  test('on a phone: notices that are switched off again stay off, though the answer to the first switch got lost', async ({ velmora }) => {
    velmora.server.paciente('completa').datos.notificaciones = false;
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/usuario/configuracion');
    const avisos = page.getByRole('group', { name: 'Notificaciones' });
    // The answer takes three seconds and is then lost, which leaves time to switch off again in
    // between.
    velmora.answer('registerDevice', { lost: true, delay: 3000, times: 1 });
    // Created before the click, so that the response cannot be missed, and awaited near the end.
    const perdida = page.waitForResponse(/\/registerDevice/);
    await avisos.getByText('Sí', { exact: true }).click();
    await leer(page, '¿Deseas recibir estos avisos?');
    await avisos.getByText('No', { exact: true }).click();
    await leer(page, '¿Deseas dejar de recibir notificaciones?');
    await expect(avisos.getByLabel('No', { exact: true })).toBeChecked();
    await perdida;
    // Gives the app time to send a repeat. A lost registration is normally repeated, but here it
    // would turn notices on again after the patient has switched them off, so the count must stay
    // at 1.
    await page.waitForTimeout(500);
    expect(velmora.received('registerDevice')).toHaveLength(1);
  });

  test('on a phone: when the server refuses to stop notices, its reason is shown; a slow change disables the switch', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/usuario/configuracion');
    const avisos = page.getByRole('group', { name: 'Notificaciones' });
    const apagar = async () => {
      await avisos.getByText('No', { exact: true }).click();
      await leer(page, '¿Deseas dejar de recibir notificaciones?');
    };
    velmora.answer('unregisterDevice', { status: 409, body: { detail: 'Vuelve mañana.' }, times: 1 });
    await apagar();
    await expect(avisos.getByLabel('Sí')).toBeChecked();
    // The anchors cover the whole dialog: the reason from the service, the button and nothing
    // more, so a general text about failure may not be added.
    await expect(page.getByRole('dialog')).toHaveText(/^\s*Vuelve mañana\.\s*Aceptar\s*$/);
    await pulsar(page, 'Aceptar');

    const soltar = await retener(page, '**/unregisterDevice');
    await apagar();
    await expect(avisos.getByLabel('Sí')).toBeDisabled();
    // Pressed by force while the change is held back. The disabled switch must ignore it,
    // otherwise a question or another request would follow.
    await avisos.getByText('Sí', { exact: true }).click({ force: true });
    soltar();
    await expect(avisos.getByLabel('Sí')).toBeEnabled();
    await expect(avisos.getByLabel('No')).toBeChecked();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The refused request and the held one make two. The forced press in between has added none.
    expect(velmora.received('unregisterDevice')).toHaveLength(2);
  });
});

test.describe('health centres', () => {
  test('are listed by kind, each with its map', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/usuario/centros-sanitarios');
    // The list also fixes the order: the three centres of the area come before the hospital.
    await expect(page.getByRole('heading', { level: 2 })).toHaveText(['Orvalde Centro', 'Orvalde Norte', 'San Ginés', 'Hospital de Orvalde']);
    expect(await barriers(page)).toEqual([]);
    await pulsar(page, 'Ver mapa: San Ginés');
    // The map is in a frame of its own, so its image is looked for there. The accessible name
    // holds the code of the centre, which proves that the map belongs to the button pressed.
    await expect(page.frameLocator('iframe').getByRole('img')).toHaveAccessibleName('Situación del centro 3001-2');
    await page.keyboard.press('Escape');
    velmora.answer('getUrlLocalizacionCentro', { body: '' });
    await pulsar(page, 'Ver mapa: Hospital de Orvalde');
    await leer(page, 'No se ha podido cargar el mapa con la localización del centro.');
    // Without a map the window of the centre stays open and still gives its opening hours.
    await expect(ventana(page, 'Hospital de Orvalde')).toContainText('24 h');
  });

  test('an empty list and a list that failed have different texts', async ({ velmora }) => {
    // Valid for one request. An empty list is a proper answer, so the page says that there are no
    // centres and does not report a failure.
    velmora.answer('getCentrosSanitariosPaciente', { body: [], times: 1 });
    const page = await velmora.signIn('completa', '/usuario/centros-sanitarios');
    await expect(page.getByText('En estos momentos no consta ningún centro correspondiente a tu zona.')).toBeVisible();
    await velmora.go('/inicio');
    velmora.answer('getTiposCentrosSanitarios', { status: 500 });
    // Loads the app again, which discards what it holds in memory, so that the failing answer for
    // the kinds of centre takes effect. The loading screen must be gone before the page is opened.
    await page.reload();
    await expect(page.locator('#loading')).toBeHidden();
    await velmora.go('/usuario/centros-sanitarios');
    await leer(page, 'No se ha podido recuperar la información de tus centros.');
    await page.waitForURL('**/inicio');
  });
});
