/*
 * Runs the app as it behaves on a phone, with a simulated device in place of the real one. A test
 * prepares what the device or the service will answer, starts the app with `velmora.phone` and
 * usually signs in. It then sends device events, network changes or notices, and judges the
 * outcome by the page, by the recorded device calls and by the requests that the service received.
 * The order matters: an answer that the app needs while it starts has to be set before `phone`,
 * and a fake clock has to be installed before it too. Where a device call or a request comes a
 * little later than the page change, the tests poll for it.
 */
import { boton, campo, expect, pulsar, test, ventana } from './support';

test.describe('the app and its device', () => {
  for (const platform of ['android', 'ios'] as const) {
    test(`${platform}: the app waits until the device is ready, and then a patient signs in`, async ({ velmora }) => {
      // Does nothing until the app asks for Device.getInfo. That request puts the real resolver
      // here, and the answer stays open until `ready()` is called.
      let ready = () => {};
      // The reply ends up as version '14', uuid 'uno' and the platform of the loop. The new name
      // `name` keeps the inner constant from hiding the loop variable.
      const { platform: name, ...info } = { platform, version: '14', uuid: 'uno' };
      velmora.device.answers['Device.getInfo'] = () => new Promise((resolve) => (ready = () => resolve({ ...info, platform: name })));
      const page = await velmora.phone({ platform });
      await expect(page.getByText('Accediendo')).toBeVisible();
      // Absent, not just hidden: nobody can type a code while the device has not answered.
      await expect(page.getByLabel('KELNU')).toHaveCount(0);
      // This wait must come before `ready()`. Before the app has asked, `ready` is still the empty
      // function, and calling it would leave the answer open for good.
      await expect.poll(() => velmora.device.called('Device.getInfo')).toHaveLength(1);
      ready();
      await velmora.signInPhone('completa', '/citas');
      await expect(page).toHaveURL(/#\/citas$/);
      // The uuid that the device gave must reach the service as deviceId. The version sent is
      // '1.0.0', not the '14' from the device's reply.
      const [{ body }] = velmora.received('getObtenerDatosBasicosPacienteZELKA');
      expect(body).toMatchObject({ deviceId: 'uno', version: '1.0.0' });
    });
  }

  test('the back button leads home, there it asks before it signs out, and on the sign-in page it closes the app', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/citas');
    await expect(page).toHaveTitle('Citas - Velmora');
    await velmora.deviceEvent('backbutton');
    await expect(page).toHaveTitle('Inicio - Velmora');
    // On the home page the same button asks a question instead of moving. "Cancelar" keeps the
    // session, which the header shows, and the next press has to ask again.
    await velmora.deviceEvent('backbutton');
    await expect(page.getByText('¿Estás seguro que deseas salir?')).toBeVisible();
    await page.getByRole('button', { name: 'Cancelar' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    await velmora.deviceEvent('backbutton');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByLabel('KELNU')).toBeVisible();
    // The question came up twice but was accepted once, so there is one logout. Up to here nothing
    // has closed the app; that takes one more press, on the sign-in page.
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
    expect(velmora.device.called('App.exitApp')).toHaveLength(0);
    await velmora.deviceEvent('backbutton');
    await expect.poll(() => velmora.device.called('App.exitApp').length).toBe(1);
  });

  test('the status bar has light icons, and gets its style back after a dialog, except on the sign-in page', async ({ velmora }) => {
    // Writes the recorded status bar calls as text, for example 'StatusBar.overlaysWebView false'.
    // A call without arguments would end in a space, which `trim` removes.
    const barra = () =>
      velmora.device.calls.filter(({ action }) => action.startsWith('StatusBar.')).map(({ action, args }) => `${action} ${args}`.trim());
    const page = await velmora.phone({ platform: 'ios' });
    await page.getByLabel('KELNU').fill(velmora.server.paciente('completa').datos.kelnu);
    // This sign-in is meant to end in a dialog, so that a dialog opens and closes while the
    // sign-in page is showing.
    await page.getByLabel('Contraseña', { exact: true }).fill('Otra-1234');
    await page.getByRole('button', { name: 'Entrar' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await velmora.signInPhone('completa', '/citas');
    // Still the single call that sets the light icons: the dialog on the sign-in page has added
    // none.
    expect(barra()).toEqual(['StatusBar.styleLightContent']);
    await page.getByRole('button', { name: 'Anular', exact: true }).first().click();
    // Closes the dialog and leaves the appointment alone. After this dialog three more calls are
    // expected; `slice(1)` below skips the call already checked, and sorting makes the order of
    // arrival irrelevant.
    await page.getByRole('button', { name: 'Mantener cita' }).click();
    // Each call is a request of its own, so they may arrive in any order.
    await expect
      .poll(() => barra().slice(1).sort())
      .toEqual(['StatusBar.backgroundColorByHexString #0c3a57', 'StatusBar.overlaysWebView false', 'StatusBar.overlaysWebView true']);
  });

  // The last column is how often the app has asked for the required version by the end of the
  // test. On Android it has called App.exitApp, and `resume` leads to no second request; on iOS it
  // stays open and asks again.
  for (const [platform, tienda, preguntas] of [
    ['android', 'Google Play', 1],
    ['ios', 'Apple Store', 2],
  ] as const) {
    test(`${platform}: an app that is too old lets nobody sign in, and offers the way to the store`, async ({ velmora, context }) => {
      const { page } = velmora;
      // The store may open as a page of its own in this context. Such pages are closed at once,
      // while the app's own page exists already and is not affected.
      context.on('page', (store) => store.close());
      // Has to come before the app loads, so that the timers the app starts belong to the fake
      // clock.
      await page.clock.install();
      // Both are above the 1.0.0 that the app sends in the first test. One is a string and the
      // other a number, so both spellings of a version are covered.
      velmora.answer('getVersionHibrida', { body: { versionAndroid: '2', versionIOS: 2 } });
      await velmora.phone({ platform });
      await expect(page.getByLabel('KELNU')).toBeVisible();
      // Moves the fake clock 5.5 seconds on and fires the timers that fall due, without a real
      // wait.
      await page.clock.runFor(5_500);
      const aviso = page.getByText(`La aplicación necesita actualizarse.Actualízala desde ${tienda} para volver a usarla.`);
      await expect(aviso).toBeVisible();
      await page.getByRole('button', { name: 'Aceptar' }).click();
      await expect.poll(() => velmora.device.called('InAppBrowser.open').length).toBe(1);
      // After the press Android leaves the app once, while iOS opens the store and stays.
      await expect.poll(() => velmora.device.called('App.exitApp').length).toBe(platform === 'android' ? 1 : 0);
      await page.getByLabel('KELNU').fill('01000001');
      await page.getByLabel('Contraseña', { exact: true }).fill('Velmora1');
      // The same notice answers the attempt to sign in. The check for `loginHibridaZELKA` below
      // shows that code and password were not even sent.
      await page.getByRole('button', { name: 'Entrar' }).click();
      await expect(aviso).toBeVisible();
      expect(velmora.received('loginHibridaZELKA')).toHaveLength(0);
      await velmora.deviceEvent('resume');
      await expect.poll(() => velmora.received('getVersionHibrida').length).toBe(preguntas);
    });
  }

  test('a printed page has no background', async ({ velmora }) => {
    const page = await velmora.phone();
    // Reads the computed style anew at each call, so the same function serves for the screen and,
    // after `emulateMedia`, for print.
    const fondo = () => page.evaluate(() => getComputedStyle(document.body).background);
    expect(await fondo()).toContain('bg-whitenoise');
    await page.emulateMedia({ media: 'print' });
    // A transparent colour and no image. The pattern is tied to the start only, because the
    // browser's text goes on with position, repeat and other parts.
    expect(await fondo()).toMatch(/^rgba\(0, 0, 0, 0\) none/);
  });

  test('a lost network is reported after five seconds, and a short gap never', async ({ velmora }) => {
    const { page } = velmora;
    await page.clock.install();
    await velmora.phone();
    await expect(page.getByLabel('KELNU')).toBeVisible();
    const aviso = page.getByText('Necesitas conexión a Internet para utilizar la aplicación. Vuelve a intentarlo tras conectarte.');
    // Three seconds without network and three with it make six seconds since the loss. A timer of
    // five seconds that the return of the network did not cancel would have fired by now.
    await velmora.network('none');
    await page.clock.runFor(3_000);
    await velmora.network('4g');
    await page.clock.runFor(3_000);
    await expect(aviso).toHaveCount(0);
    await velmora.network('none');
    // This gap lasts 5.5 seconds without a break, so the notice is due.
    await page.clock.runFor(5_500);
    await expect(aviso).toBeVisible();
  });

  test('ten minutes without a touch end the session', async ({ velmora }) => {
    const { page } = velmora;
    await page.clock.install();
    await velmora.phone();
    await velmora.signInPhone();
    // Ten minutes are 600,000 ms; one second more makes sure that the limit has passed.
    await page.clock.runFor(601_000);
    await expect(page.getByLabel('KELNU')).toBeVisible();
    await expect.poll(() => velmora.received('logoutZELKA')).toHaveLength(1);
  });
});

test.describe('notices', () => {
  // Addressed to the patient that `signInPhone()` signs in by default; key_code '5' leads to the
  // appointments. Tests that change one detail spread `additionalData` as well, since the outer
  // spread alone would replace it whole.
  const cita = { message: 'Tienes una cita nueva', additionalData: { id_usuario: '01000001', key_code: '5' } };

  test('a notice for the signed-in patient opens its page, and any other notice is only shown', async ({ velmora }) => {
    const page = await velmora.phone();
    // Nobody has signed in yet, so the notice can only be shown. Touching it must not break the
    // sign-in that follows.
    await velmora.push(cita);
    const toast = page.getByRole('status').filter({ hasText: 'Notificación:Tienes una cita nueva' });
    await expect(toast).toBeVisible();
    await toast.click();
    await velmora.signInPhone();
    // Another patient's id: a toast appears, but the page stays on the home page. The same notice
    // with the right id then changes the page without a touch.
    await velmora.push({ ...cita, additionalData: { ...cita.additionalData, id_usuario: '01000007' } });
    await expect(toast).toHaveCount(1);
    await expect(page).toHaveURL(/#\/inicio$/);
    await velmora.push(cita);
    await expect(page).toHaveURL(/#\/citas$/);
  });

  test('an open app shows a notice once, as plain text, and counts it on its icon', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await velmora.signInPhone();
    // An array in `toMatchObject` must have the same length, so this also shows that the phone was
    // registered exactly once.
    await expect
      .poll(() => velmora.received('registerDevice').map(({ body }) => body.datos))
      .toMatchObject([{ dispositivo: 2, notificaciones: true }]);
    // `foreground: true` says that the app was open when the notice came. Key 5 would otherwise
    // lead to the appointments, yet the address has to stay on the home page. The badge comes as
    // the string '3' and has to reach the icon as the number 3.
    await velmora.push({ message: '<b>Hola</b>', additionalData: { foreground: true, badge: '3', id_usuario: '01000001', key_code: 5 } });
    // The tags are part of the expected text. Had the message been inserted as HTML, only "Hola"
    // would be left to read.
    await expect(page.getByRole('status').filter({ hasText: '<b>Hola</b>' })).toHaveCount(1);
    await expect(page).toHaveURL(/#\/inicio$/);
    await expect.poll(() => velmora.device.badge).toBe(3);
  });

  test('over a window, a touch closes a notice and does nothing else, and the next window leaves the notices readable', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/comunicacion/documentacion');
    await pulsar(page, 'Subir imagen');
    const form = ventana(page, 'Subir una imagen');
    await form.getByLabel('Título de la imagen').fill('Lunar');
    // Other messages may use the same role, so the heading of a notice is part of the filter.
    const avisos = page.getByRole('status').filter({ hasText: 'Notificación:' });
    for (const message of ['Tienes una cita nueva', 'Tienes un informe nuevo']) {
      await velmora.push({ message, additionalData: { foreground: true, id_usuario: '01000001', key_code: '5' } });
    }
    await expect(avisos).toHaveCount(2);
    // The counts expected after each touch: two notices become one, then none. `first()` is looked
    // up again each time, so the second round meets the remaining notice.
    for (const cuantos of [1, 0]) {
      await avisos.first().click();
      await expect(avisos).toHaveCount(cuantos);
      // Two presses at once count as one.
      await page.waitForTimeout(600);
    }
    // The window is still open and the title still in its field, so neither touch reached what
    // lies behind the notices.
    await expect(form.getByLabel('Título de la imagen')).toHaveValue('Lunar');
  });

  test('a patient who wants no notices is not registered for them, however late the phone reports its address', async ({ velmora }) => {
    // Changed before the sign-in, because the app reads this wish with the patient's data.
    velmora.server.paciente('completa').datos.notificaciones = false;
    // Empty until the app starts the registration. From then on, calling it hands over the address
    // 'tarde'.
    let decir = () => {};
    const { answers } = velmora.device;
    answers['PushNotification.init'] = () => new Promise((resolve) => (decir = () => resolve({ registrationId: 'tarde', waiting: [] })));
    const page = await velmora.phone();
    await velmora.signInPhone();
    // The patient is in before the phone reports its address. That is the order in which a late
    // answer could slip past the patient's wish.
    await expect(page).toHaveURL(/#\/inicio$/);
    decir();
    // Something that must not happen cannot be polled for, so a fixed wait gives a wrong
    // registration time to arrive.
    await page.waitForTimeout(1_500);
    expect(velmora.received('registerDevice')).toEqual([]);
  });

  test('a notice that needs a newer app says only that', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone();
    // The key '5' is kept from `cita`, so this notice would open the appointments if the newer
    // version were not required first.
    await velmora.push({ ...cita, additionalData: { ...cita.additionalData, version_android: 2 } });
    await expect(page.getByText('No tienes la última versión de Velmora. Actualízate para ver las últimas novedades.')).toBeVisible();
    await expect(page).toHaveURL(/#\/inicio$/);
  });

  test('a patient who has switched notices off is not called', async ({ velmora }) => {
    const page = await velmora.phone({ notices: false });
    await velmora.signInPhone();
    const asked = () => velmora.device.called('PushNotification.hasPermission').length;
    // Counted after the sign-in, because the app may have asked for the permission while starting.
    const before = asked();
    await velmora.push({ additionalData: { JWT: 'T-1' } });
    // One more question about the permission shows that the app has taken up the notice. Without
    // this wait the address could be checked too early, and the test would pass for no reason.
    await expect.poll(asked).toBe(before + 1);
    await page.waitForTimeout(300);
    await expect(page).toHaveURL(/#\/inicio$/);
  });

  // The token of a call sits in `videoconsulta.auth` on Android and in `JWT` on iOS. Both have to
  // end up as authToken=T-1 in the address.
  for (const [platform, additionalData] of [
    ['android', { videoconsulta: { auth: 'T-1' } }],
    ['ios', { JWT: 'T-1' }],
  ] as const) {
    test(`${platform}: a call opens the room, even when its notice has started the app`, async ({ velmora }) => {
      // The notice is already waiting when the app starts, and no sign-in follows: the call has to
      // open the room by itself.
      const page = await velmora.phone({ platform, waiting: [{ message: 'Llamada', additionalData }] });
      await expect(page).toHaveURL(/#\/videoconsulta;origen=2;authToken=T-1;/);
      await expect(page.locator('#loading')).toBeHidden();
      await expect(page.getByText('Llamada')).toHaveCount(0);
      // In the room the back button must not end the call by leaving the page.
      await velmora.deviceEvent('backbutton');
      await expect(page).toHaveURL(/videoconsulta/);
    });
  }
});

test("the phone's back button closes an open menu, and does nothing else", async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/informes');
  for (const menu of [boton(page, 'Menú de navegación'), page.locator('#user-dropdown'), page.locator('#language-dropdown')]) {
    await menu.click();
    // The menu has to be open before the button is pressed. A press that came too early would act
    // on the page and leave the reports.
    await expect(menu).toHaveAttribute('aria-expanded', 'true');
    await velmora.deviceEvent('backbutton');
    await expect(menu).toHaveAttribute('aria-expanded', 'false');
    await expect(page).toHaveURL(/#\/informes$/);
  }
});

test("the phone's back button answers a question with “no”", async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/informes');
  await page.locator('main .boton-cubre').first().click();
  await pulsar(page, 'Descargar');
  await expect(page.getByText('Destino de la descarga')).toBeVisible();
  await velmora.deviceEvent('backbutton');
  await expect(page.getByText('Destino de la descarga')).toHaveCount(0);
  // Only the question is gone. The window of the report is still there, so one press closed one
  // layer.
  await expect(boton(page, 'Descargar')).toBeVisible();
});

test("the phone's back button closes an explanation", async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/citas');
  await page.locator('ayuda-emergente button').first().click();
  await expect(page.locator('ayuda-emergente [popover]').first()).toBeVisible();
  await velmora.deviceEvent('backbutton');
  // The explanation stays in the document when it closes, so the test looks for hidden rather than
  // for a count of zero.
  await expect(page.locator('ayuda-emergente [popover]').first()).toBeHidden();
  await expect(page).toHaveTitle(/Citas/);
});

test("the phone's back button closes the start message of a booking, and leaves no spinner", async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/citas/solicitud-cita-vacuna-covid');
  await expect(page.getByRole('dialog')).toContainText('cinco meses');
  await velmora.deviceEvent('backbutton');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Closing the message by the back button must also end the loading state of the page behind it.
  await expect(page.locator('main app-cargando')).toHaveCount(0);
});

test('the notice of a new report closes the old report that is open', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/informes');
  await page.locator('main .boton-cubre').first().click();
  await expect(boton(page, 'Descargar')).toBeVisible();
  // Key '3' leads to the reports, which is the page already open. The address would not change, so
  // the test looks at the window of the old report instead.
  await velmora.push({ message: 'Tienes un informe nuevo', additionalData: { id_usuario: '01000001', key_code: '3', foreground: false } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an app that turns out to be too old asks before it leaves a form for the store', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/incidencias');
  await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
  // Set after the form is filled, so that the app starts as a valid version. Losing the network
  // and getting it back makes it ask again.
  velmora.answer('getVersionHibrida', { body: { versionAndroid: '99', versionIOS: 99 } });
  await velmora.network('none');
  await velmora.network('4g');
  await expect(page.getByText('La aplicación necesita actualizarse.')).toBeVisible();
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  // Accepting the notice would leave the form, so a second question comes first. "Seguir aquí"
  // keeps the typed text and the app open.
  await pulsar(page.getByRole('dialog'), 'Seguir aquí');
  expect(velmora.device.called('App.exitApp')).toEqual([]);
  await expect(page.getByLabel('Descripción de la incidencia:')).toHaveValue('Se cierra sola.');
});

test('a patient who has typed code and password into an app that is too old can go to the store', async ({ velmora }) => {
  // Set before the start this time, so the sign-in page itself is out of date. Code and password
  // do not count as a form to lose: one "Aceptar" is enough to leave.
  velmora.answer('getVersionHibrida', { body: { versionAndroid: '99', versionIOS: 99 } });
  const page = await velmora.phone();
  await page.getByLabel('KELNU').fill('01000001');
  await page.getByLabel('Contraseña', { exact: true }).fill('Velmora1');
  await expect(page.getByText('La aplicación necesita actualizarse.')).toBeVisible();
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await expect.poll(() => velmora.device.called('App.exitApp').length).toBe(1);
});

test('a notice about the form that is open does not empty it, now or later', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/informes/solicitud');
  await boton(page, 'Cerrar').last().click();
  await campo(page, 'Teléfono').fill('611222333');
  await velmora.push({ message: 'x', additionalData: { id_usuario: '01000001', key_code: 13 } });
  // Serves as a marker: once this second notice can be read, the app has had its turn with the
  // first, and the check for a missing dialog means something.
  await velmora.push({ message: 'Otra cosa', additionalData: { foreground: true } });
  await expect(page.getByText('Otra cosa')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The form must still count as filled in, so leaving it asks first even after the notice.
  await velmora.deviceEvent('backbutton');
  await expect(page.getByText('Si sales ahora, perderás lo que has rellenado.')).toBeVisible();
});
