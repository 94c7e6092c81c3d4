/*
 * Drives the sign-in page of the phone app in a browser, from the first start through passwords,
 * refusals and remembered patients to finger or face links. The tests act through the visible
 * Spanish texts, then compare the screen with what the velmora fixture's server received and its
 * device stored. The state that matters lives in three places: the list under usuarios in
 * localStorage, the passwords under VLM plus the KELNU in secureStorage, and the server's
 * accounts. Whatever seeds the first two has to run before velmora.phone() starts the app, and a
 * page.reload() plays the part of closing and reopening it.
 */
import type { Phone } from '@server/phone/phone';
import { barriers, campo, expect, pulsar, retener, test, ventana, type Site } from './support';

/**
 * Playwright's click waits until the button is enabled, and an empty form keeps it disabled, so
 * the fields have to be filled before this is called.
 */
const entrar = (velmora: Site) => velmora.page.getByRole('button', { name: 'Entrar' }).click();

/**
 * Only fills the two fields and leaves sending to the caller, so a test can press Enter, click the
 * button or let time pass instead. The defaults belong to Ana Ferrán Olmedo, whom the later checks
 * expect.
 */
async function rellenar(velmora: Site, kelnu = '01000001', password = 'Velmora1'): Promise<void> {
  await velmora.page.getByLabel('KELNU').fill(kelnu);
  // Without exact, getByLabel would accept any label that merely contains the word, and Playwright
  // refuses to fill when several elements match.
  await velmora.page.getByLabel('Contraseña', { exact: true }).fill(password);
}

/** A patient who has signed in before and put the password behind the sensor. The app has just been started again. */
async function vinculado(velmora: Site, device: Partial<Phone>): Promise<void> {
  const { page } = velmora;
  await velmora.phone(device);
  await rellenar(velmora);
  // The label ends in "huella digital" or "Face Id" depending on the sensor, so only the common
  // start is matched.
  await page.getByLabel(/Vincula tu/).check();
  await entrar(velmora);
  await expect(page.getByText(/Contraseña vinculada correctamente/)).toBeVisible();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('app-header')).toBeVisible();
  // Reloading drops what the page held in memory. If "Pulsa aquí" shows afterwards, the link was
  // really kept, and the caller starts from the sign-in page with one sign-in already counted by
  // the server.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Pulsa aquí' })).toBeVisible();
}

/**
 * Each entry gives a test title and the settings that differ from the default phone. The loop in
 * "finger and face" makes one test per entry, so a new kind of device needs only a new line here.
 */
const devices: [string, Partial<Phone>][] = [
  ['Android', { platform: 'android' }],
  ['Android that encrypts', { platform: 'android', encryption: true }],
  ['iOS with a finger', { platform: 'ios' }],
  ['iOS with a face', { platform: 'ios', sensor: 'face' }],
];

test.describe('code and password', () => {
  test('Enter signs in once; the phone remembers the patient, and forgets them when asked', async ({ velmora }) => {
    const page = await velmora.phone();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeDisabled();
    // Seven digits are enough to enable the button but one short of a code, so the app itself has
    // to refuse it and the count of requests below stays at 0.
    await rellenar(velmora, '0100000');
    await entrar(velmora);
    await expect(page.getByText('El código de tarjeta tiene que estar compuesto de 8 números.')).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    expect(velmora.received('loginHibridaZELKA')).toHaveLength(0);

    await rellenar(velmora);
    await page.getByLabel('Contraseña', { exact: true }).press('Enter');
    await expect(page.locator('app-header')).toBeVisible();
    // A count of exactly 1 would catch Enter sending the form twice, as well as the seven-digit
    // attempt having reached the server.
    expect(velmora.received('loginHibridaZELKA')).toHaveLength(1);

    await page.reload();
    await expect(page.getByLabel('KELNU')).toHaveValue('01000001');
    await expect(page.getByText('Ana Ferrán Olmedo')).toBeVisible();
    await page.getByRole('button', { name: '(eliminar)' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByLabel('KELNU')).toHaveValue('');
    await expect(page.getByPlaceholder('Código de tarjeta')).toBeVisible();
  });

  test('with two remembered patients, the linked one is proposed; one can be forgotten, then the other', async ({ velmora }) => {
    const { page } = velmora;
    // An init script runs before the page's own scripts on every load, so it must be added before
    // velmora.phone() for the app to find both patients. Only Ana has touchFaceId set, which is
    // why she is the one proposed although Maite is last.
    await page.addInitScript(() => {
      const ana = { kelnu: '01000001', nombreCompleto: 'Ana Ferrán Olmedo', recordar: true, touchFaceId: true };
      const maite = { kelnu: '01000006', nombreCompleto: 'Maite Arrieta Luna', recordar: true, touchFaceId: false };
      localStorage.setItem('usuarios', JSON.stringify([ana, maite]));
    });
    await velmora.phone();
    const cerrar = page.getByRole('button', { name: 'Cerrar', exact: true });
    const forget = async () => {
      await page.getByRole('button', { name: '(eliminar)' }).click();
      await page.getByRole('button', { name: 'Aceptar' }).click();
    };
    await cerrar.click();
    const kelnu = page.getByLabel('KELNU');
    await expect(kelnu).toHaveValue('01000001');
    await kelnu.selectOption('01000006');
    await expect(page.getByText('Maite Arrieta Luna')).toBeVisible();
    // Maite has no link, so choosing her must not bring the offer that Ana's entry brought at the
    // start.
    await expect(page.getByRole('button', { name: 'Accede con tu huella digital' })).toHaveCount(0);
    await forget();
    // With Maite gone, the app falls back to Ana, whose link brings the offer up again. It has to
    // be closed before the form can be used.
    await cerrar.click();
    await expect(kelnu).toHaveValue('01000001');
    await forget();
    await expect(page.getByPlaceholder('Código de tarjeta')).toHaveValue('');
  });

  test('the next sign-in does not send the token of an app that was closed without "Salir"', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone();
    // Reloading without "Salir" leaves the first session open, so a token could still be lying
    // around when the second sign-in is sent.
    await page.reload();
    await page.getByLabel('Contraseña', { exact: true }).fill('Velmora1');
    await entrar(velmora);
    await expect(page.locator('app-header')).toBeVisible();
    // One entry for each of the two sign-ins: the first had no token to send, and the second must
    // not send the one from the first.
    expect(velmora.received('loginHibridaZELKA').map(({ authorization }) => authorization)).toEqual(['', '']);
  });

  test('after the server has ended a session, no page behind the sign-in page shows data', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/cartilla-vacunacion');
    await expect(page.locator('main')).toContainText('Tétanos');
    // The sessions end on the server only. The app learns of it when its next page asks for data.
    velmora.server.tokens.endAll();
    // Changing the hash moves within the running app, so data held in memory survive, which a
    // reload would have wiped. The void keeps the assigned text from becoming the result of
    // evaluate.
    await page.evaluate(() => void (location.hash = '/informes'));
    await expect(page).toHaveURL(/#\/login$/);
    await page.evaluate(() => void (location.hash = '/cartilla-vacunacion'));
    // Either page is acceptable here; what counts is the next check, that the vaccination record
    // does not come back from memory.
    await expect(page).toHaveURL(/#\/(login|inicio)$/);
    await expect(page.locator('main')).not.toContainText('Tétanos');
  });

  test('a phone that slept too long shows no data of its patient while the server ends the session', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/cartilla-vacunacion');
    await expect(page.locator('main')).toContainText('Tétanos');
    // The logout request is held until soltar() is called, and that happens only after the form is
    // visible. The app therefore has to hide the patient's data without waiting for the server's
    // answer.
    const soltar = await retener(page, '**/logoutZELKA');
    await page.evaluate(() => {
      // The original function is kept so that the shifted clock goes on running. The shift of
      // 700,000 ms is 11 minutes 40 seconds, past the 10 minutes after which the app closes a
      // session, and the touch that follows makes the app notice.
      const ahora = Date.now;
      Date.now = () => ahora() + 700_000;
      document.dispatchEvent(new Event('touchstart'));
    });
    await expect(page.getByLabel('KELNU')).toBeVisible();
    soltar();
    // The request arrives some time after it is released, hence the poll. The array has to match
    // in length too, so a second logout would fail, and the one that came must still carry the
    // token.
    await expect.poll(() => velmora.received('logoutZELKA')).toMatchObject([{ authorization: expect.stringContaining('Bearer') }]);
  });

  test('after "(nuevo KELNU)" by mistake, a field that stays empty becomes the list again', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone();
    await page.reload();
    await page.getByRole('button', { name: '(nuevo KELNU)' }).click();
    const codigo = page.getByPlaceholder('Código de tarjeta');
    await expect(codigo).toBeFocused();
    // This takes the focus away from the empty field without going on to the password. The click
    // on codigo after the pause shows that the field is still there; only moving to the password
    // brings the list back.
    await page.getByText('Recordar usuario').click();
    await page.waitForTimeout(400);
    await codigo.click();
    await page.getByLabel('Contraseña', { exact: true }).click();
    await expect(page.getByLabel('KELNU')).toHaveValue('01000001');
    await expect(page.getByText('Ana Ferrán Olmedo')).toBeVisible();
  });

  test('the notice of another session comes before any data are shown', async ({ velmora }) => {
    const page = await velmora.phone();
    // This patient's account is the one that answers a sign-in with the notice of another session.
    await rellenar(velmora, '01000016');
    await entrar(velmora);
    await expect(page.getByRole('heading', { name: 'Aviso de seguridad' })).toBeVisible();
    // The header stands for the signed-in app, so its absence shows that nothing has opened behind
    // the notice.
    await expect(page.locator('app-header')).toHaveCount(0);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('app-header')).toBeVisible();
  });

  test('a sign-in that is left at this notice ends like any session, and the password must be typed again', async ({ velmora }) => {
    const page = await velmora.phone();
    await rellenar(velmora, '01000016');
    await entrar(velmora);
    await expect(page.getByRole('heading', { name: 'Aviso de seguridad' })).toBeVisible();
    // sleep counts in seconds, as 3_600 for an hour further down shows, so this is three hours,
    // far beyond the 10 minutes in the message.
    await velmora.sleep(10_800);
    const motivo = page.getByText('Tu sesión se ha cerrado por seguridad tras más de 10 minutos sin actividad.');
    await expect(motivo).toBeVisible();
    // The notice, the typed password and the loading layer all belong to the abandoned sign-in.
    // Each has to go, or the patient could not start again from a clean form.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByLabel('Contraseña', { exact: true })).toHaveValue('');
    await expect(page.locator('#loading')).toBeHidden();
    await expect(page.locator('app-header')).toHaveCount(0);
    await expect.poll(() => velmora.received('logoutZELKA')).toMatchObject([{ authorization: expect.stringContaining('Bearer') }]);
    await rellenar(velmora, '01000016');
    await entrar(velmora);
    // The reason for the closed session must not linger once a new sign-in has been sent.
    await expect(motivo).toHaveCount(0);
  });

  test('the offer of the finger names the patient whose record it opens, and the back button closes it', async ({ velmora }) => {
    const { page } = velmora;
    // Both patients are linked here, so the flag alone cannot decide whom to propose. The app
    // takes the last in the list, Maite, and the dialog has to name her because a finger does not
    // tell whose record will open.
    const usuarios = [
      ['01000001', 'Ana Ferrán Olmedo'],
      ['01000006', 'Maite Arrieta Luna'],
    ].map(([kelnu, nombreCompleto]) => ({ kelnu, nombreCompleto, recordar: true, touchFaceId: true }));
    await page.addInitScript((todos) => localStorage.setItem('usuarios', JSON.stringify(todos)), usuarios);
    // The link needs both halves: the flag in the list and the password under a key such as
    // VLM01000001.
    for (const { kelnu } of usuarios) velmora.device.secureStorage.set(`VLM${kelnu}`, 'Velmora1');
    await velmora.phone();
    const oferta = page.getByRole('dialog', { name: 'Accede con tu huella digital' });
    await expect(oferta).toContainText('Maite Arrieta Luna');
    // With a dialog open, the back button closes only the dialog; the app must not exit.
    await velmora.deviceEvent('backbutton');
    await expect(oferta).toHaveCount(0);
    expect(velmora.device.called('App.exitApp')).toHaveLength(0);
  });

  test('"Aceptar" on the privacy notice scrolls to what is still missing', async ({ velmora }) => {
    const page = await velmora.phone({}, true);
    const aviso = page.getByRole('dialog', { name: /^Acepta la Política de privacidad/ });
    const casilla = aviso.getByRole('checkbox');
    // The tick box starts below the visible part of the notice, so the first "Aceptar" can only
    // scroll to it. The second one, after the tick, closes the notice.
    await expect(casilla).not.toBeInViewport();
    await pulsar(aviso, 'Aceptar / Onartu');
    await expect(casilla).toBeInViewport();
    await casilla.check();
    await pulsar(aviso, 'Aceptar / Onartu');
    await expect(aviso).toHaveCount(0);
  });

  test('a password that was typed but not sent is gone when the phone wakes an hour later', async ({ velmora }) => {
    const page = await velmora.phone();
    await rellenar(velmora);
    // Five minutes are not enough to lose the typed text, an hour is. The code stays in its field
    // even then; only the password is cleared.
    await velmora.sleep(300);
    await expect(page.getByLabel('Contraseña', { exact: true })).toHaveValue('Velmora1');
    await velmora.sleep(3_600);
    await expect(page.getByLabel('Contraseña', { exact: true })).toHaveValue('');
    await expect(page.getByLabel('KELNU')).toHaveValue('01000001');
  });

  test('a patient whose identity is not verified goes there first, and is not remembered', async ({ velmora }) => {
    const page = await velmora.phone();
    await rellenar(velmora, '01000004');
    await entrar(velmora);
    await expect(page).toHaveURL(/#\/verificacion$/);
    // The push arrives while a session exists but the identity is unproven. Its text may be shown,
    // yet the address has to stay on the verification page.
    await velmora.push({ message: 'Tienes una cita nueva', additionalData: { id_usuario: '01000004', key_code: 5 } });
    await expect(page.getByText('Tienes una cita nueva'), 'opens nothing yet').toBeVisible();
    await expect(page).toHaveURL(/#\/verificacion$/);
    // Going back gives up the verification: the session is ended on the server, and the empty code
    // field shows that this patient was not put in the list.
    await velmora.deviceEvent('backbutton');
    await expect(page.getByLabel('KELNU')).toHaveValue('');
    await expect.poll(() => velmora.received('logoutZELKA'), 'a session without proof').toHaveLength(1);
  });
});

test.describe('refusals', () => {
  // Builds a maintenance page as the server would send it in place of JSON; the app picks its
  // message out of the element with the class velmora-tit.
  const mantenimiento = (aviso: string) => `<html><body>Velmora en mantenimiento<p class="velmora-tit">${aviso}</p></body></html>`;
  // Each entry holds a step name, the server's answer and the text the patient must read. A 401
  // shows its status phrase unless that is the bare "Unauthorized", and a detail in the body is
  // shown for 403 and 409. The latin1 conversion makes one character of each UTF-8 byte, so "ñ"
  // travels as two and the app has to join them again. A maintenance text loses its tags and
  // script, and one with a line break gives way to the standard sentence.
  const refusals = [
    ['a wrong password', { status: 401 }, 'Credenciales incorrectos o usuario no válido'],
    ['no reason', { status: 401, phrase: 'Unauthorized' }, 'No se ha podido validar el usuario. Inténtalo más tarde'],
    ['a text for a body', { status: 401, phrase: 'Usuario caducado', body: 'no' }, 'Usuario caducado'],
    ['a reason with an accent', { status: 401, phrase: Buffer.from('Contraseña caducada').toString('latin1') }, 'Contraseña caducada'],
    ['nobody blocked after all', { status: 401, body: { tiempoBloqueo: null } }, 'Credenciales incorrectos o usuario no válido'],
    ['no right to the app', { status: 403, body: { detail: 'Acude a tu centro' } }, 'Acude a tu centro'],
    ['a conflict', { status: 409, body: { detail: 'Cuenta cerrada' } }, 'Cuenta cerrada'],
    ['no token', { body: null }, 'Se detectó un error al intentar hacer login. Inténtalo más tarde.'],
    ['a failure', { status: 500 }, 'Velmora no está disponible en este momento, intenta entrar en unos minutos'],
    ['maintenance', { status: 503, body: mantenimiento('Volvemos a las <b>12</b><script>pwned = 1</script>') }, 'Volvemos a las 12'],
    [
      'maintenance, told in two lines',
      { status: 503, body: mantenimiento('Volvemos\npronto') },
      'Velmora estará inactiva temporalmente. Está previsto restaurar el servicio en breve. Disculpen las molestias.',
    ],
  ] as const;

  test('each refusal is explained, and the patient can try again', async ({ velmora }) => {
    const page = await velmora.phone();
    await rellenar(velmora);
    // The form is filled only once, before the loop, so each pass also shows that the previous
    // refusal left the button usable.
    for (const [name, fault, text] of refusals) {
      await test.step(name, async () => {
        velmora.answer('loginHibridaZELKA', fault);
        await entrar(velmora);
        // The text is anchored at the start and must be followed directly by "Aceptar", so
        // leftovers such as "pwned = 1" after "Volvemos a las 12" would fail. Only the dots are
        // escaped, as the texts above hold no other character with a meaning in a pattern.
        await expect(page.getByRole('dialog')).toHaveText(new RegExp(`^\\s*${text.replace(/[.]/g, '\\.')}\\s*Aceptar`));
        await page.getByRole('button', { name: 'Aceptar' }).click();
      });
    }
    // The script inside the maintenance text would have created this variable had the app put the
    // text into the page as live HTML.
    expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
    // The last fault would go on answering, so it has to be lifted before the sign-in that should
    // succeed.
    velmora.heal('loginHibridaZELKA');
    await entrar(velmora);
    await expect(page.locator('app-header')).toBeVisible();
  });

  test('after a wrong password the cursor is in the password field again, and the next one takes its place', async ({ velmora }) => {
    const page = await velmora.phone();
    await rellenar(velmora);
    velmora.answer('loginHibridaZELKA', { status: 401, times: 1 });
    const password = page.getByLabel('Contraseña', { exact: true });
    await password.press('Enter');
    await page.getByRole('dialog').getByRole('button', { name: 'Aceptar' }).press('Enter');
    await expect(password).toBeFocused();
    // The keys go to whatever has the focus, and the field still held the refused password.
    // Reading exactly "Velmora1" rather than the word twice shows that typing replaced the old
    // text.
    await page.keyboard.type('Velmora1');
    await expect(password).toHaveValue('Velmora1');
  });

  test('three wrong passwords block a patient, and the app leads to the page that ends the block', async ({ velmora, context }) => {
    const page = await velmora.phone();
    await rellenar(velmora, '01000001', 'Olvidada1');
    // Two refusals are still explained as wrong credentials; the third attempt, after the loop, is
    // the one that blocks.
    for (let i = 0; i < 2; i++) {
      await entrar(velmora);
      await expect(page.getByText('Credenciales incorrectos o usuario no válido')).toBeVisible();
      await page.getByRole('button', { name: 'Aceptar' }).click();
    }
    await entrar(velmora);
    await expect(
      page.getByText(
        'Tu usuario está bloqueado. Quedan 10 minutos para poder desbloquearlo. Pasado este tiempo, en la siguiente página puedes reactivarlo tras verificar tu identidad.',
      ),
    ).toBeVisible();
    // The wait has to begin before the click, because a page that opened earlier would not be
    // reported to it.
    const opened = context.waitForEvent('page');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(await opened).toHaveURL(/info\.aspx#\/verificacion\/olvido$/);
    // Takes the second argument of the first recorded call. While there is no call yet the
    // expression is undefined, so the poll retries instead of throwing.
    await expect.poll(() => velmora.device.called('InAppBrowser.open')[0]?.[1]).toBe('_system');
  });
});

test.describe('finger and face', () => {
  test('the question about a link comes back when another message replaced it, and ends only with its own button', async ({ velmora }) => {
    const { page } = velmora;
    // Marks the privacy notice and the offer of other apps as already dealt with, so that the
    // question about the link is the only one left to appear.
    await page.addInitScript(() => ['privacidad', 'modoAperturaOtrasApps'].forEach((key) => localStorage.setItem(key, 'true')));
    await velmora.phone({}, true);
    const pregunta = ventana(page, 'Vincular huella digital');
    // Waits for the finished sign-in before reloading, and types only the password because the
    // phone remembers the code.
    const entrarDeNuevo = async () => {
      await expect(page.locator('app-header')).toBeVisible();
      await page.reload();
      await page.getByLabel('Contraseña', { exact: true }).fill('Velmora1');
      await entrar(velmora);
    };
    await rellenar(velmora);
    await entrar(velmora);
    await expect(pregunta).toBeVisible();
    // The message about the lost connection takes the place of the open question. That does not
    // count as an answer, so the question has to return at the next sign-in.
    await velmora.network('none');
    await expect(page.getByText('Necesitas conexión a Internet')).toBeVisible();
    await velmora.network('wifi');

    await entrarDeNuevo();
    await pulsar(pregunta, 'No volver a mostrar');
    // After "No volver a mostrar" a further sign-in must reach the app, and nothing may have been
    // stored along the way.
    await entrarDeNuevo();
    await expect(page.locator('app-header')).toBeVisible();
    expect(velmora.device.secureStorage.size).toBe(0);
  });

  for (const [name, device] of devices) {
    test(`${name}: the stored password signs in, and is stored only behind the lock`, async ({ velmora }) => {
      const { page } = velmora;
      await vinculado(velmora, device);
      // Gathers everything the web page itself keeps, from IndexedDB and both storages, into one
      // string, so a password would be found whatever key it was under. The handlers are set
      // before control returns to the browser, so the success events cannot be missed.
      const stored = await page.evaluate(async () => {
        const open = indexedDB.open('VLM');
        await new Promise((resolve) => (open.onsuccess = resolve));
        const all = open.result.transaction('keyvaluepairs').objectStore('keyvaluepairs').getAll();
        await new Promise((resolve) => (all.onsuccess = resolve));
        return JSON.stringify([all.result, { ...sessionStorage }, { ...localStorage }]);
      });
      // Finding the name proves that the app's data were really read; without it, the missing
      // password on the next line would prove nothing.
      expect(stored).toContain('Ana Ferrán Olmedo');
      expect(stored).not.toContain('Velmora1');
      expect([...velmora.device.secureStorage.keys()]).toEqual(['VLM01000001']);

      // Neither a patient who cancels nor a wet finger ends the link.
      for (const prompt of ['cancel', 'fail'] as const) {
        velmora.device.prompt = prompt;
        await page.getByRole('button', { name: 'Pulsa aquí' }).click();
        await expect(page.locator('#loading')).toBeHidden();
        await expect(page.getByRole('button', { name: 'Pulsa aquí' })).toBeVisible();
        expect(velmora.device.secureStorage.size).toBe(1);
      }

      velmora.device.prompt = 'accept';
      await page.getByRole('button', { name: 'Pulsa aquí' }).click();
      await expect(page.locator('app-header')).toBeVisible();
      // The first record belongs to the password sign-in inside vinculado, so the second is
      // skipped to. It reports how the patient came in: 3 for a face, 2 for a finger, which is
      // also the result when no sensor is given.
      const [, { body }] = velmora.received('getObtenerDatosBasicosPacienteZELKA');
      expect(body.tipoAcceso).toBe(device.sensor === 'face' ? 3 : 2);
    });
  }

  test('maintenance, a block or a failure does not end the link, and leaves no password on screen', async ({ velmora, context }) => {
    const { page } = velmora;
    // A refusal may send the patient to the website in a new page. Closing it at once keeps the
    // test on the app.
    context.on('page', (outside) => outside.close());
    await vinculado(velmora, { platform: 'ios' });
    const refusals = [{ status: 401, body: { redireccionWeb: true } }, { status: 401, body: { tiempoBloqueo: 45 } }, { status: 503 }];
    for (const fault of refusals) {
      velmora.answer('loginHibridaZELKA', fault);
      // The button must still be there on each pass, which is how the loop shows that the previous
      // refusal kept the link.
      await page.getByRole('button', { name: 'Pulsa aquí' }).click();
      await page.getByRole('button', { name: /Aceptar|Ir a la Web/ }).click();
      await expect(page.getByLabel('Contraseña', { exact: true })).toHaveValue('');
    }
    velmora.heal('loginHibridaZELKA');
    await page.reload();
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.locator('app-header')).toBeVisible();
  });

  test('a password that was changed elsewhere is linked again at the next sign-in, without a question', async ({ velmora }) => {
    const { page } = velmora;
    await vinculado(velmora, { platform: 'ios', sensor: 'face' });
    // Only the server learns the new password, so the phone goes on to send the old one and is
    // refused. The app then drops the stored entry and ticks the box itself, so that the next
    // typed password is linked.
    velmora.server.paciente('completa').password = 'Nueva-22';
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.getByText(/Tu Face Id está asociado a una contraseña antigua o no válida/)).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByLabel('Vincula tu Face Id')).toBeChecked();
    expect(velmora.device.secureStorage.size).toBe(0);
    await page.getByLabel('Contraseña', { exact: true }).fill('Nueva-22');
    await entrar(velmora);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    expect(velmora.device.secureStorage.get('VLM01000001')).toBe('Nueva-22');
  });

  /** A phone that two patients use. The app proposes Maite's link. */
  async function compartido(velmora: Site, device: Partial<Phone> = {}): Promise<void> {
    const usuarios = [
      ['01000001', 'Ana Ferrán Olmedo'],
      ['01000006', 'Maite Arrieta Luna'],
    ].map(([kelnu, nombreCompleto]) => ({ kelnu, nombreCompleto, recordar: true, touchFaceId: true }));
    // An older Android stores an encrypted text, written here as hexadecimal: "Velmora1" becomes
    // 56656c6d6f726131. Other phones hold the password as it is.
    for (const { kelnu } of usuarios)
      velmora.device.secureStorage.set(`VLM${kelnu}`, device.encryption ? Buffer.from('Velmora1').toString('hex') : 'Velmora1');
    // The script runs again on each reload. It leaves the list alone when sessionStorage already
    // has usuarios, so that the changes the app made, such as who signed in last, are not
    // overwritten.
    await velmora.page.addInitScript(
      (todos) => sessionStorage.getItem('usuarios') || localStorage.setItem('usuarios', JSON.stringify(todos)),
      usuarios,
    );
    await velmora.phone(device);
    await expect(velmora.page.getByRole('button', { name: 'Pulsa aquí' })).toBeVisible();
  }

  test('the phone proposes who signed in last, by finger too, and the form of a reading names its patient', async ({ velmora }) => {
    const { page } = velmora;
    await compartido(velmora);
    const oferta = page.getByRole('dialog', { name: 'Accede con tu huella digital' });
    await expect(oferta).toContainText('Maite Arrieta Luna');
    await pulsar(page, 'Cerrar');
    await page.getByLabel('KELNU').selectOption('01000001');
    await pulsar(page, 'Pulsa aquí');
    await expect(page.locator('app-header')).toBeVisible();
    // The app is still on its way to the home page when the header appears; moving on before it
    // arrives could be undone by that navigation.
    await page.waitForURL(/#\/inicio$/);
    await page.evaluate(() => void (location.hash = '/monitorizacion/toma-nueva'));
    await expect(page.locator('main form')).toContainText(/Paciente:\s*Ana Ferrán Olmedo/);
    // Ana came in by finger, not by password, and still has to replace Maite as the one proposed.
    await page.reload();
    await expect(oferta).toContainText('Ana Ferrán Olmedo');
  });

  test('a new link that one person chose, or that the app proposed to them, is not made for another person', async ({ velmora }) => {
    const { page } = velmora;
    await compartido(velmora);
    velmora.device.secureStorage.delete('VLM01000001');
    // Makes Maite's stored password out of date, so that her refused sign-in leads the app to
    // propose a new link.
    velmora.server.paciente('madre').password = 'Nueva-22';
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    const vincular = page.getByLabel('Vincula tu huella digital');
    await expect(vincular).toBeChecked();
    // The tick was first the app's proposal; taking it off and setting it again makes it the
    // person's own choice. Neither kind may carry over when another patient is selected, nor
    // return with Maite.
    await vincular.uncheck();
    await vincular.check();
    await page.getByLabel('KELNU').selectOption('01000001');
    await pulsar(page, 'Cerrar');
    await page.getByLabel('KELNU').selectOption('01000006');
    await expect(vincular).not.toBeChecked();
    await page.getByRole('button', { name: '(nuevo KELNU)' }).click();
    await page.getByLabel('KELNU').fill('01000016');
    await expect(vincular).not.toBeChecked();
    // Here the tick is set while a new code is being typed. Changing the code from 01000016 to
    // 01000002 is then the same person correcting the field, so the tick stays.
    await vincular.check();
    await page.getByLabel('KELNU').fill('01000002');
    await expect(vincular, 'the patient who types has ticked it').toBeChecked();
  });

  test('when an older Android changes its lock, the links behind the old lock end, and no password is sent', async ({ velmora }) => {
    const { page } = velmora;
    await compartido(velmora, { encryption: true });
    // Removing Maite's entry makes her password unreadable behind the lock. Ana's entry is still
    // present, yet it has to go as well: the size at the end is 0, and both accounts lose only
    // their link, not their place in the list.
    velmora.device.secureStorage.delete('VLM01000006');
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await page.reload();
    await expect(page.getByLabel('KELNU')).toHaveValue('01000001');
    await expect(page.getByText('Ana Ferrán Olmedo')).toBeVisible();
    await expect(page.getByLabel('Vincula tu huella digital')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Pulsa aquí' })).toHaveCount(0);
    expect(velmora.device.secureStorage.size).toBe(0);
    expect(velmora.received('loginHibridaZELKA')).toHaveLength(0);
  });

  test('on an older Android, one person’s new password does not change the other person’s link', async ({ velmora }) => {
    const { page } = velmora;
    await compartido(velmora, { encryption: true });
    // Kept to compare at the end: the entry must be the very same text, not merely still present.
    const deMaite = velmora.device.secureStorage.get('VLM01000006');
    await pulsar(page, 'Cerrar');
    await page.getByLabel('KELNU').selectOption('01000001');
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    await page.waitForURL('**#/inicio');
    await page.evaluate(() => void (location.hash = '/usuario/password'));
    await campo(page, 'Contraseña anterior').fill('Velmora1');
    for (const nombre of ['Nueva contraseña', 'Repite la nueva contraseña']) await campo(page, nombre).fill('Secreta-2027');
    await pulsar(page, 'Guardar');
    await expect(page.getByRole('dialog')).toContainText('Contraseña vinculada correctamente a tu huella digital.');
    // Sorted because the order of the keys depends on which entry was written last, and that does
    // not matter here.
    expect([...velmora.device.secureStorage.keys()].sort()).toEqual(['VLM01000001', 'VLM01000006']);
    expect(velmora.device.secureStorage.get('VLM01000006')).toBe(deMaite);
  });

  test('an older Android keeps its key while another person is still linked', async ({ velmora }) => {
    const { page } = velmora;
    await compartido(velmora, { encryption: true });
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    await page.evaluate(() => void (location.hash = '/usuario/configuracion'));
    await page.getByRole('group', { name: 'Acceso con huella digital' }).getByText('No', { exact: true }).click();
    await pulsar(page, 'Aceptar');
    await expect(page.getByText('Se ha desactivado la huella digital')).toBeVisible();
    // Maite switches her link off, but Ana's password still depends on the phone's key, so the key
    // must not be deleted.
    expect(velmora.device.called('FingerprintAuth.delete')).toHaveLength(0);
  });

  test('a password that the phone no longer has ends the link, and the account stays on the phone', async ({ velmora }) => {
    const { page } = velmora;
    await vinculado(velmora, { platform: 'android' });
    velmora.device.secureStorage.clear();
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.getByText('No se pudo comprobar correctamente la identidad. Vincula de nuevo tu contraseña.')).toBeVisible();
    // The one request is the password sign-in from vinculado; with nothing in storage, the finger
    // must not send another.
    expect(velmora.received('loginHibridaZELKA')).toHaveLength(1);
  });
});

test.describe('the first start', () => {
  test('the patient accepts the privacy notice once, before typing anything, and then reads the offer of the other apps', async ({ velmora }) => {
    const page = await velmora.phone({}, true);
    await expect(page.getByRole('dialog', { name: /^Acepta la Política de privacidad/ })).toBeVisible({ timeout: 1_500 });
    // Escape must not get the patient past the notice; the checks that follow need it still open.
    await page.keyboard.press('Escape');
    const aceptar = page.getByRole('button', { name: 'Aceptar / Onartu' });
    // A ratio of 1 asks for the whole button to be on screen, not just an edge of it.
    await expect(aceptar).toBeInViewport({ ratio: 1 });
    await page.getByRole('checkbox', { name: /He leído las condiciones/ }).check();
    await aceptar.click();
    await expect(page.getByRole('heading', { name: 'Información de interés' })).toBeVisible();
    await expect(page.getByRole('dialog').locator('.btn', { hasText: 'Cerrar' })).toBeInViewport({ ratio: 1 });
    await page.getByRole('button', { name: 'No volver a mostrar' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await page.reload();
    await page.getByRole('button', { name: 'Política de privacidad' }).click();
    await expect(page.getByRole('heading', { name: 'Política de privacidad / Pribatutasun-politika' })).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar / Itxi' }).click();
    // An absent dialog satisfies the next check at once, so the pause gives a start-up notice time
    // to appear if it were going to.
    await page.waitForTimeout(2_500);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await page.getByRole('button', { name: 'Otras Apps del SOS-K' }).click();
    await expect(page.getByRole('heading', { name: 'Otras Apps del SOS-K' })).toBeVisible();
    // Compares the whole list, so the start-up offer must not have sent an event of its own; only
    // opening the other apps by the button counts.
    await expect.poll(() => velmora.received('enviarEventoApp').map(({ body }) => body)).toEqual([{ eventCode: 1, eventData: '{"origen":2}' }]);
  });

  test('a patient who signs in at once finds nothing over the home page', async ({ velmora }) => {
    await velmora.page.addInitScript(() => localStorage.setItem('privacidad', 'true'));
    // Without a sensor there is no link to ask about, which keeps that question out of this test.
    const page = await velmora.phone({ sensor: null }, true);
    await rellenar(velmora);
    await entrar(velmora);
    await page.getByRole('button', { name: 'No volver a mostrar' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    // The offer could still arrive late over the home page, and a check made at once would miss
    // it.
    await page.waitForTimeout(2_500);
    await expect(page.getByText('Información de interés')).toHaveCount(0);
  });

  test('the sign-in page has no barriers', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    // Waiting for the link's tick box makes sure that the form is complete before barriers()
    // examines it.
    await expect(page.getByLabel('Vincula tu huella digital')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
  });
});
