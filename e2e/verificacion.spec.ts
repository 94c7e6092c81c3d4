/*
 * Drives the three wizards for patients' passwords and accounts in a real browser, and checks both
 * what the page shows and what the test server received. A Visita ties one persona to a page; its
 * methods fill in one step of a wizard and send it, so a test reads as the order of the steps.
 * Expected values such as the KELNU or the code sent are read from the server's record of that
 * patient, which some tests also change to set up a case. Requests sent past the page confirm
 * which password the server accepts afterwards. Refusals are table-driven: rechazos gives the
 * server's answers and the text expected, pasos the steps that lead there, and a loop makes the
 * tests in Spanish and Basque.
 */
import { diccionario } from '@app/diccionario.eu';
import { barriers, boton, expect, pulsar, retener, test, tokenGuardado, type Page, type Site } from './support';

/**
 * These names are the last part of the wizard's address. They are also the keys of rechazos and
 * pasos, and since both are Records, a new page compiles only once it has its refusals and steps
 * there.
 */
type Pagina = 'olvido' | 'borrar' | 'telefono';

/** A person who uses one of the three wizards. */
class Visita {
  /**
   * The page is passed in and not created here, so one test can play two patients in turn on the
   * same tab, as the deletion test does with 'completa' and 'madre'.
   */
  constructor(
    readonly velmora: Site,
    readonly page: Page,
    readonly persona: string,
  ) {}

  /**
   * Looks the patient up again at each use, so a test sees what the server holds now, for example
   * the code sent a moment ago. Tests also write to this record to prepare a case, such as a
   * missing e-mail address.
   */
  get paciente() {
    return this.velmora.server.paciente(this.persona);
  }

  /**
   * The telephone wizard needs a session, so it is reached by signing in; the other two open
   * without one. From one wizard to another only the hash of the address changes, which keeps the
   * loaded document. A test that wants a new start therefore goes to about:blank first. Returning
   * this lets a step follow directly.
   */
  async abrir(pagina: Pagina): Promise<this> {
    if (pagina === 'telefono') await this.velmora.signIn(this.persona, '/verificacion/telefono');
    else await this.page.goto(this.velmora.address(`info.aspx#/verificacion/${pagina}`));
    return this;
  }

  /**
   * Playwright refuses to click when a locator matches several elements, so this works only while
   * the page has a single submit button. The same holds for aceptar and the buttons of the open
   * dialogs.
   */
  seguir = () => this.page.locator('button[type=submit]').click();
  aceptar = () => this.page.getByRole('dialog').locator('.btn').click();

  /**
   * Ticks the captcha and returns once its answer has come. The wait is set up before the click,
   * because a quick response would otherwise pass unnoticed and the test would hang until its
   * timeout. Steps that press the submit button rely on the answer being there.
   */
  async marcar(): Promise<void> {
    const answered = this.page.waitForResponse('**/captcha-answer*');
    await this.page.locator('app-captcha input').check();
    await answered;
  }

  /**
   * Without an argument it takes the patient's own code, looked up at the time of the call. A test
   * passes another value, such as '99999998', to play an unknown patient.
   */
  async kelnu(kelnu = this.paciente.datos.kelnu): Promise<void> {
    await this.page.locator('#kelnu').fill(kelnu);
    await this.marcar();
    await this.seguir();
  }

  /**
   * Needs a persona whose record has a NIF. A patient who is asked for the birth date instead,
   * like 'verificar', has to be filled in by the test itself.
   */
  async datos(): Promise<void> {
    await this.page.locator('#nif').fill(this.paciente.datos.nif!);
    await this.marcar();
    await this.seguir();
  }

  /**
   * This step has no captcha, unlike the two above, so filling in the number and sending it is
   * enough.
   */
  async telefono(): Promise<void> {
    await this.page.locator('#telefono').fill(this.paciente.datos.telefono!);
    await this.seguir();
  }

  /**
   * The field is awaited before the code is looked up, because the record may have no code until
   * the server has handled the previous step. Reading texto earlier could fail, or give the code
   * of an earlier request. A given argument, such as '000000', plays a wrong code.
   */
  async codigo(codigo?: string): Promise<void> {
    await this.page.locator('#codigo').waitFor();
    await this.page.locator('#codigo').fill(codigo ?? this.paciente.codigo!.texto);
    await this.seguir();
  }

  /**
   * One argument fills both fields alike; a second one makes them differ. Filling them in this
   * order matters, since going back from the second field to the first empties the second.
   */
  async contrasena(nueva: string, repetida = nueva): Promise<void> {
    await this.page.locator('#pass_nueva').fill(nueva);
    await this.page.locator('#pass_repite').fill(repetida);
    await this.seguir();
  }

  /** Fills in both fields at once, as a password manager does, and leaves the cursor in the first. */
  async contrasenaDelGestor(nueva: string): Promise<void> {
    await this.page.locator('#pass_nueva').fill(nueva);
    // Setting value from a script fires no event, so the input event is sent by hand for the form
    // to notice the change. Using fill here would move the focus to the second field, and the case
    // to be played is the one where the cursor stays in the first.
    await this.page.locator('#pass_repite').evaluate((caja: HTMLInputElement, valor) => {
      caja.value = valor;
      caja.dispatchEvent(new Event('input'));
    }, nueva);
    // The key goes to the element that has the focus, which is still the first password field. So
    // this also checks that Enter sends the form from there.
    await this.page.keyboard.press('Enter');
  }
}

/** The status of a request that no page sends. */
const pedir = async ({ page, address }: Site, operation: string, data: object) =>
  (await page.request.post(address(`ServiciosREST/LoginService.svc/${operation}`), { data })).status();
/**
 * Tries a password at the server without touching the page's own session screens. The tests read
 * 200 as accepted and 401 as refused.
 */
const entrar = (velmora: Site, persona: string, password: string) =>
  pedir(velmora, 'loginHibridaZELKA', { usuario: velmora.server.paciente(persona).datos.kelnu, password, version: '1' });

test.describe('a forgotten password', () => {
  // Follows the whole path once, with the faults on the way. 'Velmora1' lacks a special character
  // and 'Nueva-124' differs from 'Nueva-123'; the page must stop both by itself, hence zero
  // requests up to there and exactly one after the correction.
  test('is replaced, and only the new password signs in', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await expect(page.getByText('Parece que has olvidado/bloqueado tu contraseña.')).toBeVisible();
    await visita.kelnu();
    await visita.datos();
    await expect(page.getByText('Te hemos enviado un código de verificación al móvil ******001')).toBeVisible();
    await expect(page.locator('#codigo')).toBeFocused();
    // Kept now because the test tries this same code a second time at the end, after it has served
    // for a new password.
    const usado = visita.paciente.codigo!.texto;
    await visita.codigo();

    await visita.contrasena('Velmora1');
    await expect(page.getByText('Debe contener al menos un carácter especial')).toBeVisible();
    await visita.contrasena('Nueva-123', 'Nueva-124');
    await expect(page.getByText('Las contraseñas deben coincidir')).toBeVisible();
    expect(velmora.received('modificarPasswordCodigo')).toHaveLength(0);

    await page.locator('#pass_repite').fill('Nueva-123');
    await page.locator('#pass_repite').press('Enter');
    await expect(page.getByText('Contraseña guardada correctamente. Accede con tu nueva contraseña')).toBeVisible();
    expect(velmora.received('modificarPasswordCodigo')).toHaveLength(1);
    await visita.aceptar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();

    expect(await entrar(velmora, 'completa', 'Nueva-123')).toBe(200);
    expect(await entrar(velmora, 'completa', 'Velmora1')).toBe(401);
    const { kelnu } = visita.paciente.datos;
    // The status of this request is not looked at. What counts is the next sign-in: 'Otra-1234'
    // must be refused, which shows that a used code changes no password.
    await pedir(velmora, 'modificarPasswordCodigo', { kelnu, codigo: usado, passwordNuevo: 'Otra-1234' });
    expect(await entrar(velmora, 'completa', 'Otra-1234')).toBe(401);
  });

  test('the token of an old session, which the service refuses, stops nobody', async ({ velmora, page }) => {
    await velmora.signIn();
    // Plays a service that rejects the old token: a request with an authorization header gets 401,
    // one without it goes through. The NIF field can then appear only if the wizard gets its
    // request through without the token of the open session.
    await page.route('**/getDatosVerificacionKelnu', (route) =>
      route.request().headers()['authorization'] ? route.fulfill({ status: 401 }) : route.continue(),
    );
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await expect(page.locator('#nif')).toBeVisible();
  });

  // Tells a reload in the middle of the wizard, which must bring the patient back to the same
  // step, from a new visit on the same tab, which must not.
  test('a phone may close the page while the patient reads the code, and nobody else goes on with it', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    const enviado = page.getByText('Te hemos enviado un código de verificación al móvil ******001');
    const pedirCodigo = async () => {
      await visita.kelnu();
      await visita.datos();
      await expect(enviado).toBeVisible();
    };
    await pedirCodigo();
    await page.reload();
    await expect(enviado).toBeVisible();
    // Another code needs the patient's data again.
    await visita.codigo('000000');
    await visita.aceptar();
    // After a wrong code the wizard is back at the patient's data, and sending them produces a new
    // code. The reload that follows checks that this second code can still be used, just like the
    // first.
    await visita.datos();
    await page.reload();
    await visita.codigo();
    await visita.contrasena('Nueva-123');
    await expect(page.getByText('Contraseña guardada correctamente. Accede con tu nueva contraseña')).toBeVisible();
    // With the password saved there is nothing left to resume. pedirCodigo starts by filling in
    // the KELNU, so it works only if the reload led back to the first step.
    await page.reload();
    await pedirCodigo();
    // Leaves the page with a code still pending. Going straight to the same address would not load
    // a new document, so about:blank stands between. The empty KELNU field shows that the next
    // person on this tab does not continue the visit.
    await page.goto('about:blank');
    await visita.abrir('olvido');
    await expect(page.locator('#kelnu')).toHaveValue('');
  });

  // The number is changed to 699999999 in the settings, yet the masked number shown must still end
  // in 001. The code thus cannot be redirected by someone who finds a session open.
  test('the code goes to the telephone of the health card, even if an open session has changed the contact settings', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/usuario/configuracion');
    await page.getByRole('button', { name: /^Editar/ }).click();
    await page.getByRole('textbox', { name: /^Teléfono/ }).fill('699999999');
    await page.getByRole('button', { name: 'Modificar' }).click();
    await expect(page.getByText('Datos modificados correctamente.')).toBeVisible();
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    // Loads the document again, so that nothing the signed-in pages held in memory takes part in
    // the wizard.
    await page.reload();
    await visita.kelnu();
    await visita.datos();
    await expect(page.getByText('Te hemos enviado un código de verificación al móvil ******001')).toBeVisible();
  });

  test('the new one is saved under the patient’s KELNU code, and stays while the patient looks at another tab', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    await visita.codigo();
    // Password managers take the account name from the field marked autocomplete=username. With
    // the KELNU in it, the new password is stored under the code that the patient signs in with.
    await expect(page.locator('form [autocomplete=username]')).toHaveValue(visita.paciente.datos.kelnu);
    const nueva = page.locator('#pass_nueva');
    await nueva.click();
    await nueva.fill('Nueva-123');
    // The patient looks at another tab and comes back.
    await page.evaluate(() => {
      // On a real change of tab both the window and the field get blur and later focus, while
      // document.activeElement stays the field. These events imitate that: none of them moves the
      // focus, so the page can tell this case from a patient who goes to another field.
      const campo = document.activeElement!;
      dispatchEvent(new Event('blur'));
      campo.dispatchEvent(new FocusEvent('blur'));
      dispatchEvent(new Event('focus'));
      campo.dispatchEvent(new FocusEvent('focus'));
    });
    await expect(nueva).toHaveValue('Nueva-123');
    await page.locator('#pass_repite').fill('Nueva-123');
    // Here the focus really moves from the repetition back to the first field. That counts as
    // typing the password again, so the repetition has to be emptied.
    await nueva.click();
    await expect(page.locator('#pass_repite')).toHaveValue('');
  });

  test('the code counts down, ends after ten minutes, and can come by e-mail', async ({ velmora, page }) => {
    // The page's timers and dates are under the test's control from here on, which must happen
    // before the wizard opens and starts its countdown. The server's clock is not affected.
    await page.clock.install();
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    const tiempo = page.locator('.asistente__tiempo');
    await expect(tiempo).toHaveText('10 mins 0 segs');
    // The code does not come, not even after a reload. In the first minute it may still be on its way.
    await page.reload();
    await expect(tiempo).toBeVisible();
    await expect(boton(page, 'Pedir otro código')).toHaveCount(0);
    // Jumps past the first minute, in which no other code is offered. The countdown had gone on
    // through the reload, and only now the button appears.
    await page.clock.fastForward(62_000);
    await pulsar(page, 'Pedir otro código');
    await visita.datos();
    await expect(tiempo).toHaveText('10 mins 0 segs');
    // Ten minutes are 600 seconds; after 539 of them 61 remain, shown as '1 mins 1 segs'. One
    // second later it reads '60 segs', so minutes are shown only above 60 seconds. runFor fires
    // the timers along the way, as on a page that stays awake.
    await page.clock.runFor(539_000);
    await expect(tiempo).toHaveText('1 mins 1 segs');
    await page.clock.runFor(1_000);
    await expect(tiempo).toHaveText('60 segs');
    // The phone sleeps, and when it wakes the ten minutes are over.
    await page.clock.fastForward(300_000);
    await expect(page.getByRole('dialog')).toHaveText(/El código de seguridad ha caducado\./);
    await visita.aceptar();
    // Sending at once must fail, because the earlier answer of the captcha no longer counts. The
    // NIF is still filled in, so the captcha is all that has to be done again.
    await visita.seguir();
    await expect(page.getByText('Debes marcar la verificación')).toBeVisible();
    await visita.marcar();
    await visita.seguir();

    await page.getByRole('button', { name: 'Solicitar código por email' }).click();
    await expect(page.getByText('¿Deseas recibir un nuevo código de verificación en tu correo electrónico?')).toBeVisible();
    await visita.marcar();
    await visita.seguir();
    await expect(page.getByText('a tu dirección de correo electrónico a*********@correo.example')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Solicitar código por email' })).toHaveCount(0);
    // Four codes were requested: the first one, the one after the wait, the one after expiry, and
    // the last by e-mail. Only that last request may have envioEmail set.
    expect(velmora.received('validarDatosUsuario').map(({ body }) => body.envioEmail)).toEqual([false, false, false, true]);

    // The server measures the ten minutes by its own clock, so its record is moved back by 601
    // seconds, one more than allowed. The page's countdown has just started, and the refusal must
    // therefore come from the server.
    visita.paciente.codigo!.enviado -= 601_000;
    await visita.codigo();
    await expect(page.getByRole('dialog')).toHaveText(/El código introducido ha caducado\./);
  });

  test('on a small screen "Enviar" is visible together with the field for the code', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 760 });
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    // A ratio of 1 asks for the whole element to be inside the window. The page is not scrolled by
    // the test, so field and button must fit together at 375 by 760.
    await expect(page.locator('#codigo')).toBeInViewport({ ratio: 1 });
    await expect(page.locator('button[type=submit]')).toBeInViewport({ ratio: 1 });
  });

  test('three wrong codes end the visit', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    // The first two wrong codes lead back to a step where the captcha is enough to get another
    // code. The third, after the loop, must end differently: the text says that validation is
    // switched off, and no submit button is left.
    for (let i = 0; i < 2; i++) {
      await visita.codigo('000000');
      await expect(page.getByRole('dialog')).toHaveText(/El código introducido no es válido\./);
      await visita.aceptar();
      await expect(page.getByRole('heading', { name: 'Verifica el código de seguridad' })).toBeFocused();
      await visita.marcar();
      await visita.seguir();
    }
    await visita.codigo('000000');
    await expect(page.getByRole('dialog')).toHaveText(/la validación se ha desactivado temporalmente para tu KELNU\./);
    await expect(page.locator('button[type=submit]')).toHaveCount(0);
    await visita.aceptar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    // A fresh start with the same KELNU must meet the lock. The pattern accepts any number of
    // minutes, since the remaining time depends on how long the test has run.
    await (await visita.abrir('olvido')).kelnu();
    await expect(page.getByRole('dialog')).toHaveText(/Tu usuario está bloqueado\. Quedan \d+ minutos para poder desbloquearlo\./);
  });

  test('faults of the fields are shown, and nothing is sent', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await expect(page.locator('.campo__error p')).toHaveCount(0);
    await visita.seguir();
    await expect(page.getByText('Debes introducir tu KELNU')).toBeVisible();
    await expect(page.getByText('Debes marcar la verificación')).toBeVisible();
    const { kelnu } = visita.paciente.datos;
    // Typed key by key, with a letter in the middle: a KELNU of 12345678 is typed as 1234a567, and
    // the field must hold 1234567. These seven digits are still not valid; the eighth, pressed
    // below, makes the error disappear.
    await page.locator('#kelnu').pressSequentially(`${kelnu.slice(0, 4)}a${kelnu.slice(4, 7)}`);
    await expect(page.locator('#kelnu')).toHaveValue(kelnu.slice(0, 7));
    await expect(page.getByText('El KELNU no es válido')).toBeVisible();
    await page.locator('#kelnu').press(kelnu[7]);
    await expect(page.getByText('El KELNU no es válido')).toBeHidden();
    await visita.marcar();
    await expect(page.getByText('Debes marcar la verificación')).toBeHidden();
    expect(velmora.received('getDatosVerificacionKelnu')).toHaveLength(0);
    await visita.seguir();
    // One empty NIF and one with the wrong control letter, since 11111111 goes with H. The captcha
    // is left alone in this step, and the count at the end confirms that neither attempt reached
    // the server.
    for (const [nif, error] of [
      ['', 'Debes introducir el DNI/NIE'],
      ['11111111A', 'El DNI/NIE no es válido'],
    ]) {
      await page.locator('#nif').fill(nif);
      await visita.seguir();
      await expect(page.getByText(error)).toBeVisible();
    }
    await page.getByRole('button', { name: 'Salir' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('validarDatosUsuario')).toHaveLength(0);
  });

  test('a code in the address fills in the field, and the new password then signs in', async ({ velmora, page }) => {
    const visita = new Visita(velmora, page, 'completa');
    const { kelnu } = visita.paciente.datos;
    // A link may bring the KELNU along. The field is then filled in and the introduction about a
    // forgotten password stays hidden.
    await page.goto(velmora.address(`info.aspx#/verificacion/olvido?kelnu=${kelnu}&public=true`));
    await expect(page.locator('#kelnu')).toHaveValue(kelnu);
    await expect(page.getByText('Parece que has olvidado/bloqueado tu contraseña.')).toBeHidden();
    await visita.kelnu();
    await visita.datos();
    await visita.codigo();
    await visita.contrasena('Nueva-123');
    // The pattern is anchored at both ends, so the dialog must not add the sentence about signing
    // in with the new password that the ordinary visit shows. The gaps are written as \s* because
    // Playwright does not tidy up white space when it compares with a pattern.
    await expect(page.getByRole('dialog')).toHaveText(/^\s*Contraseña guardada correctamente\.\s*Aceptar\s*$/);
    await visita.aceptar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });

  test('one request is sent, however often Enter is pressed, and the patient can leave meanwhile', async ({ velmora, page }) => {
    // The long delay keeps the request open for the rest of the test, so that sending twice and
    // leaving both happen while the page is still waiting.
    velmora.answer('getDatosVerificacionKelnu', { delay: 60_000 });
    // Puts an entry into the history before the wizard, to which goBack can return.
    await page.goto(velmora.address('info.aspx'));
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await page.locator('#kelnu').fill(visita.paciente.datos.kelnu);
    await visita.marcar();
    // Both calls run in the same script, with no time for the page to redraw between them. A
    // button that is disabled at the next redraw would come too late, so the page needs a guard in
    // its own state.
    await page.locator('form').evaluate((form: HTMLFormElement) => [form.requestSubmit(), form.requestSubmit()]);
    await expect(page.getByText('Verificando...')).toBeVisible();
    await expect.poll(() => velmora.received('getDatosVerificacionKelnu')).toHaveLength(1);
    await page.goBack();
    await pulsar(page.getByRole('dialog').last(), 'Salir');
    // A trial click checks that the link could be clicked, without following it. It fails if a
    // dialog or a waiting layer still covers the page.
    await page.getByRole('link', { name: 'Google Play' }).click({ trial: true });
  });

  test('an unknown code leads to the right one of the frequent questions', async ({ velmora, page }) => {
    await (await new Visita(velmora, page, 'completa').abrir('olvido')).kelnu('99999998');
    await page.getByRole('button', { name: 'Ver' }).click();
    await expect(page.getByText('todavía no tienes usuario')).toBeInViewport();
    await page.goBack();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });
});

test.describe('deleting an account', () => {
  test('keeps its owner out, and no other patient', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('borrar');
    const { kelnu } = visita.paciente.datos;
    await visita.kelnu();
    await visita.datos();
    // The code has been sent but not yet entered. Asking for the deletion directly must give 400,
    // which shows that the server itself insists on the code and does not leave this to the page.
    expect(await pedir(velmora, 'bajaUsuario', { kelnu })).toBe(400);
    await visita.codigo();
    await page.getByRole('button', { name: 'Borrar usuario' }).click();
    await expect(page.getByText('Usuario borrado correctamente.')).toBeVisible();
    await visita.aceptar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(await entrar(velmora, 'completa', 'Velmora1')).toBe(401);
    // 'madre' has the same password, so this sign-in shows that the deletion touched one account
    // only.
    expect(await entrar(velmora, 'madre', 'Velmora1')).toBe(200);

    await (await visita.abrir('olvido')).kelnu();
    await expect(page.getByRole('dialog')).toHaveText(/El usuario no existe\./);
    // The dialog about the missing user is still open. A new document removes it before the next
    // patient begins.
    await page.goto('about:blank');
    await (await new Visita(velmora, page, 'madre').abrir('olvido')).kelnu();
    await expect(page.locator('#nif')).toBeVisible();
  });

  test('can be called back with a certificate, as the page promises', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'certificado').abrir('borrar');
    await visita.kelnu();
    await visita.datos();
    await visita.codigo();
    await page.getByRole('button', { name: 'Borrar usuario' }).click();
    await visita.aceptar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(await entrar(velmora, 'certificado', 'Velmora1')).toBe(401);
    await velmora.signIn('certificado');
    await pulsar(page, 'Reactivar');
    // Waits until the dialog is gone before the password is tried, so that the request does not
    // overtake the reactivation. The same password was refused with 401 before it and must now
    // give 200.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    expect(await entrar(velmora, 'certificado', 'Velmora1')).toBe(200);
  });

  test.describe('in Basque', () => {
    // The browser's time zone lies hours away from Madrid on purpose. A page that counted midnight
    // in local time would send a different timestamp.
    test.use({ locale: 'eu-ES', timezoneId: 'America/New_York' });

    test('a birth date is written with the year first, and means midnight in Madrid', async ({ velmora, page }) => {
      const visita = await new Visita(velmora, page, 'verificar').abrir('borrar');
      visita.paciente.fechaNacimiento = '1980-03-07';
      await visita.kelnu();
      await expect(page.locator('#fechaNacimiento')).toHaveAttribute('placeholder', 'yyyy/mm/dd');
      // The 31st of February does not exist, so the date must be refused although it has the right
      // shape. Nothing is sent, and therefore the captcha stays valid for the corrected date.
      await page.locator('#fechaNacimiento').fill('31/02/1980');
      await visita.marcar();
      await visita.seguir();
      await expect(page.getByText('Dataren formatua ez da zuzena. Idatzi honela: 1980/03/07')).toBeVisible();
      // The date was written in the order of the other language, and is shown in the order of this one.
      await page.locator('#fechaNacimiento').fill('7-3-1980');
      await page.locator('#fechaNacimiento').blur();
      await expect(page.locator('#fechaNacimiento')).toHaveValue('1980/03/07');
      await visita.seguir();
      await expect(page.locator('#codigo')).toBeVisible();
      // Midnight of 7 March 1980 in Madrid is 23:00 UTC on the 6th, which is 321231600000
      // milliseconds. Midnight in New York would give 321253200000. The NIF is sent empty because
      // this patient was asked for the birth date instead.
      expect(velmora.received('validarDatosBajaUsuario')[0].body).toMatchObject({ timestampFechaNacimiento: '321231600000', nif: '', idioma: 'eu' });
    });
  });
});

test.describe('an identity that is not verified yet', () => {
  test('is verified after signing in, and then the home page opens', async ({ velmora, page }) => {
    const visita = new Visita(velmora, page, 'verificar-nif');
    // No abrir is needed: signing in as this persona leads to the wizard by itself, starting at
    // the patient's data.
    await velmora.signIn('verificar-nif');
    await visita.datos();
    await visita.codigo();
    await visita.contrasena('Nueva-123');
    await expect(page.getByText('Contraseña guardada correctamente.')).toBeVisible();
    await visita.aceptar();
    await expect(page).toHaveURL(velmora.address('inicio'));
    await expect(page.locator('app-header')).toBeVisible();
    expect(await entrar(velmora, 'verificar-nif', 'Nueva-123')).toBe(200);
  });

  test('is also verified before a video link opens its room', async ({ velmora, page }) => {
    const visita = new Visita(velmora, page, 'verificar-nif');
    await velmora.signIn('verificar-nif');
    await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
    await expect(page).toHaveURL(velmora.address('verificacion'));
    await visita.datos();
    await visita.codigo();
    // Checked between the code and the new password: no information about the room may be
    // requested before the wizard is finished. The link is remembered meanwhile, as the preview
    // opens right after the dialog is closed.
    expect(velmora.received('getInfoVideoconsultaAviso')).toEqual([]);
    await visita.contrasena('Nueva-123');
    await visita.aceptar();
    await expect(page.getByText('Previsualización')).toBeVisible();
  });

  test('on the phone, and the finger then signs in with the new password', async ({ velmora }) => {
    const page = await velmora.phone();
    const visita = new Visita(velmora, page, 'verificar-nif');
    // Signs in through the form on the phone, and hides the function of the same name above, which
    // goes past the page. The password is read from the record at the time of the call.
    const entrar = async () => {
      await page.getByLabel('KELNU').fill(visita.paciente.datos.kelnu);
      await page.getByLabel('Contraseña', { exact: true }).fill(visita.paciente.password);
      await page.getByRole('button', { name: 'Entrar' }).click();
    };
    const { verificacionUsuarioEstado } = visita.paciente.datos;
    // With this state the first sign-in goes straight to the app, so the finger can be linked to
    // the old password. The previous state is put back afterwards, and the next sign-in by finger
    // then meets the wizard.
    visita.paciente.datos.verificacionUsuarioEstado = 1;
    await page.getByLabel(/Vincula tu/).check();
    await entrar();
    await visita.aceptar();
    await expect(page.locator('app-header')).toBeVisible();
    visita.paciente.datos.verificacionUsuarioEstado = verificacionUsuarioEstado;

    await page.reload();
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await visita.datos();
    await visita.codigo();
    await visita.contrasenaDelGestor('Nueva-123');
    await visita.aceptar();
    await expect(page.getByText(/Contraseña vinculada correctamente/)).toBeVisible();
    await visita.aceptar();
    await expect(page.locator('app-header')).toBeVisible();
    await page.reload();
    await page.getByRole('button', { name: 'Pulsa aquí' }).click();
    await expect(page.locator('app-header')).toBeVisible();
    // Nobody typed a password after the last reload. The new one in this request proves that the
    // phone replaced the password it had kept for the finger.
    expect(velmora.received('loginHibridaZELKA').at(-1)!.body.password).toBe('Nueva-123');
  });

  test('"Salir" ends the session', async ({ velmora, page }) => {
    await velmora.signIn('verificar');
    await page.getByRole('button', { name: 'Salir' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
  });
});

test.describe('a first password, by SMS', () => {
  test('opens the whole app to a patient who could only book', async ({ velmora, page }) => {
    const visita = new Visita(velmora, page, 'debil');
    await velmora.signIn('debil', '/verificacion/telefono');
    // Starts with 5 and is refused by the page itself, while 600100003 is accepted. The single
    // request counted at the end shows that the first number was not sent.
    await page.locator('#telefono').fill('500100003');
    await visita.seguir();
    await expect(page.getByText('No es un teléfono móvil válido')).toBeVisible();
    await page.locator('#telefono').fill('600100003');
    await page.locator('#telefono').press('Enter');
    await visita.codigo();
    await visita.contrasena('Nueva-123');
    await expect(page.getByRole('heading', { name: 'Generación de contraseña' })).toBeVisible();
    // The dialog has to survive Escape, since its button is needed next. It is pressed twice
    // because a browser may let a page prevent the first closing but not a second one with no
    // click in between.
    await page.keyboard.press('Escape');
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Usar contraseña' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('validarTelefonoUsuario')).toHaveLength(1);
    await velmora.signIn('debil');
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('stays in its fields for a second attempt, and a patient who types it again must repeat it again', async ({ velmora, page }) => {
    // The status 500 below makes the page report an error, so the test announces that reports are
    // expected.
    velmora.expectReports = true;
    const visita = await new Visita(velmora, page, 'debil').abrir('telefono');
    const [nueva, repetida] = [page.locator('#pass_nueva'), page.locator('#pass_repite')];
    velmora.answer('modificarPasswordCodigoAutoregistro', { status: 500 });
    await visita.telefono();
    await visita.codigo();
    await visita.contrasenaDelGestor('Nueva-123');
    await visita.aceptar();
    await visita.telefono();
    await visita.codigo();
    await expect(nueva).toBeFocused();
    // The attempt failed, and the patient went through the telephone and the code again. The
    // password from the first attempt must still be in both fields.
    for (const caja of [nueva, repetida]) await expect(caja).toHaveValue('Nueva-123');
    await repetida.click();
    await nueva.click();
    await expect(repetida).toHaveValue('');
    await expect(nueva).toHaveValue('Nueva-123');
  });

  test('is also reported after Back', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'debil').abrir('telefono');
    await visita.telefono();
    await visita.codigo();
    // Holds the request back from here on and returns the function that releases it. It has to be
    // in place before the password is sent, or the reply would come before the patient can leave.
    const soltar = await retener(page, '**/modificarPasswordCodigoAutoregistro');
    await visita.contrasena('Nueva-123');
    await expect(page.getByText('Guardando...')).toBeVisible();
    await page.goBack();
    await pulsar(page.getByRole('dialog').last(), 'Salir');
    await expect(page.getByText('Guardando...')).toHaveCount(0);
    // Released only after the wizard is gone. The result must still reach the patient, in a dialog
    // on the page where they are now.
    soltar();
    await expect(page.getByRole('dialog').last()).toHaveText(/^\s*Contraseña creada correctamente\.\s*Aceptar\s*$/);
  });

  test('needs the telephone of the health card', async ({ velmora, page }) => {
    await velmora.signIn('debil', '/verificacion/telefono');
    // A valid mobile number, but not the one on this patient's record, so the refusal comes from
    // the server. The patient then lands on the page for appointments, which needs no password.
    await page.locator('#telefono').fill('611222333');
    await page.locator('button[type=submit]').click();
    await expect(page.getByRole('dialog')).toHaveText(/presentar tu DNI o pasaporte\./);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
  });
});

/**
 * The Spanish texts serve twice: as the expected text, and as the key under which the Basque one
 * is found in diccionario. They must match the app's wording to the letter, or the Basque entry is
 * not found.
 */
const CAPTCHA = 'El captcha no es válido. Inténtalo de nuevo.';
const DATOS = 'Los datos introducidos no son correctos. No se pudo verificar la identidad del usuario.';
const FALLO = 'Se ha producido un error al realizar la validación. Inténtalo más tarde.';
const CODIGO = 'El código introducido no es válido.';
const CADUCADO = 'El código introducido ha caducado.';
const BLOQUEADO =
  'El código introducido no es válido. Has realizado varios intentos incorrectos por lo que la validación se ha desactivado temporalmente para tu KELNU.';
const REACTIVAR = 'No es posible reactivar este usuario.';
const DESCONOCIDO =
  'No se ha podido validar el KELNU. El usuario no existe. En la siguiente página te indicamos las opciones que tienes para darte de alta.';
const NO_ELIMINAR = 'No se ha podido validar el KELNU. El usuario no se puede eliminar.';
const NO_BORRAR = 'No es posible borrar este usuario. El usuario no existe.';
const NO_GUARDADA = 'No se ha podido guardar la contraseña. Inténtalo más tarde.';

/**
 * Written out in both languages because the text contains a number and is not looked up. The 10
 * minutes come from the tiempoBloqueo of 600 seconds that the refusal tests answer with.
 */
const MINUTOS = {
  es: 'Tu usuario está bloqueado. Quedan 10 minutos para poder desbloquearlo.',
  eu: 'Zure erabiltzailea blokeatuta dago. 10 minutu gelditzen dira desblokeatu ahal izateko.',
};

/**
 * A number is a result code, false is the refusal of a telephone number, and '500' is a string so
 * that it cannot be mistaken for a result code.
 */
type Respuesta = number | boolean | '500';
/** The text that a patient reads for each answer of the server: operation, answers, text. "500" is a request that fails. */
const rechazos: Record<Pagina, [operacion: string, respuestas: Respuesta[], texto: string | typeof MINUTOS][]> = {
  olvido: [
    ['getDatosVerificacionKelnu', [2], MINUTOS],
    ['getDatosVerificacionKelnu', [6], REACTIVAR],
    ['getDatosVerificacionKelnu', [8], CAPTCHA],
    ['getDatosVerificacionKelnu', [1, 3], DESCONOCIDO],
    ['getDatosVerificacionKelnu', ['500'], FALLO],
    ['validarDatosUsuario', [3], DATOS],
    [
      'validarDatosUsuario',
      [4],
      'No disponemos de un correo electrónico/teléfono móvil con el que validarte. Puedes acudir a tu centro de salud para obtener una contraseña o acceder a "Crear una contraseña" iniciando sesión en la aplicación desde un navegador mediante Certificado Digital/DNI electrónico/Cl@ve permanente',
    ],
    ['validarDatosUsuario', [5], CAPTCHA],
    ['validarDatosUsuario', [6], `${REACTIVAR} Si se trata de un usuario representado, solicita acceso desde tu cuenta como representante.`],
    ['validarDatosUsuario', [7], REACTIVAR],
    ['validarCodigoUsuario', [2], CODIGO],
    ['validarCodigoUsuario', [3], CADUCADO],
    ['validarCodigoUsuario', [4], BLOQUEADO],
    ['validarCodigoUsuario', ['500'], FALLO],
    ['modificarPasswordCodigo', [2, 5], NO_GUARDADA],
    ['modificarPasswordCodigo', [3], 'Ha finalizado el tiempo disponible para generar una nueva contraseña.'],
    ['modificarPasswordCodigo', [4], 'La nueva contraseña debe ser diferente a la anterior'],
    ['modificarPasswordCodigo', ['500'], NO_GUARDADA],
  ],
  borrar: [
    ['getDatosVerificacionKelnuBajaUsuario', [8], CAPTCHA],
    ['getDatosVerificacionKelnuBajaUsuario', [3, 6], NO_ELIMINAR],
    ['validarDatosBajaUsuario', [3], DATOS],
    ['validarDatosBajaUsuario', [4], 'No es posible borrar este usuario. El usuario no existe o no tiene datos de contacto.'],
    ['validarDatosBajaUsuario', [5], CAPTCHA],
    ['validarDatosBajaUsuario', [6, 7], NO_BORRAR],
    ['validarCodigoBajaUsuario', [4], BLOQUEADO],
    ['bajaUsuario', ['500'], 'No se ha podido dar de baja al usuario. Inténtalo más tarde.'],
  ],
  telefono: [
    [
      'validarTelefonoUsuario',
      [false],
      'El teléfono móvil introducido no coincide con la información asociada a tu tarjeta sanitaria. Para solicitar una contraseña, debes acudir a tu Centro de Salud y presentar tu DNI o pasaporte.',
    ],
    ['validarTelefonoUsuario', ['500'], FALLO],
    ['validarCodigoUsuarioAutoregistro', [2], CODIGO],
    ['validarCodigoUsuarioAutoregistro', [3], CADUCADO],
    ['validarCodigoUsuarioAutoregistro', [4], BLOQUEADO],
    ['modificarPasswordCodigoAutoregistro', [3], 'Ha finalizado el tiempo disponible para generar la contraseña. Reinicie el proceso.'],
    ['modificarPasswordCodigoAutoregistro', [4], 'No se ha podido guardar la contraseña. Accede a la siguiente página para resetearla.'],
    ['modificarPasswordCodigoAutoregistro', ['500'], NO_GUARDADA],
  ],
};

/** The steps on each page, up to the request that is refused. */
const pasos: Record<Pagina, [operacion: string, hacer: (visita: Visita) => Promise<void>][]> = {
  olvido: [
    ['getDatosVerificacionKelnu', (visita) => visita.kelnu()],
    ['validarDatosUsuario', (visita) => visita.datos()],
    ['validarCodigoUsuario', (visita) => visita.codigo()],
    ['modificarPasswordCodigo', (visita) => visita.contrasena('Nueva-123')],
  ],
  borrar: [
    ['getDatosVerificacionKelnuBajaUsuario', (visita) => visita.kelnu()],
    ['validarDatosBajaUsuario', (visita) => visita.datos()],
    ['validarCodigoBajaUsuario', (visita) => visita.codigo()],
    ['bajaUsuario', ({ page }) => page.locator('.btn-danger[type=submit]').click()],
  ],
  telefono: [
    ['validarTelefonoUsuario', (visita) => visita.telefono()],
    ['validarCodigoUsuarioAutoregistro', (visita) => visita.codigo()],
    ['modificarPasswordCodigoAutoregistro', (visita) => visita.contrasena('Nueva-123')],
  ],
};

/** Operations that reply with a record. The others reply only with its number. */
const CON_ESTADO = /^(getDatos|validarDatos)/;

// Makes one test for each row of rechazos and each language. Object.entries widens the keys to
// string, so the cast gives them back their type for the lookup in pasos.
for (const idioma of ['es', 'eu'] as const) {
  test.describe(`refusals, in ${idioma}`, () => {
    test.use({ locale: `${idioma}-ES` });
    for (const [pagina, casos] of Object.entries(rechazos) as [Pagina, (typeof rechazos)[Pagina]][]) {
      for (const [operacion, respuestas, texto] of casos) {
        test(`${operacion} ${respuestas.join()}`, async ({ velmora, page }) => {
          // Looking at the first answer is enough, because '500' stands alone in its rows.
          velmora.expectReports = respuestas[0] === '500';
          for (const respuesta of respuestas) {
            // Answers that share a text run one after another in the same test. A new document
            // clears away the dialog of the previous one, which could otherwise satisfy the check
            // below.
            await page.goto('about:blank');
            const visita = await new Visita(velmora, page, pagina === 'telefono' ? 'debil' : 'completa').abrir(pagina);
            // For getDatosVerificacionKelnu an answer of 2 becomes a record with estado 2 and the
            // blocking time; for validarCodigoUsuario the body is just 2. The pattern goes by the
            // start of the operation's name, so a new operation that replies with a record must
            // fit it.
            const body = CON_ESTADO.test(operacion) ? { estado: respuesta, tiempoBloqueo: 600 } : respuesta;
            velmora.answer(operacion, respuesta === '500' ? { status: 500 } : { body });
            // Walks through the wizard up to the refused request and stops there. For
            // validarCodigoUsuario that means kelnu, datos and codigo, the first two with the
            // server's usual answers.
            for (const [paso, hacer] of pasos[pagina]) {
              await hacer(visita);
              if (paso === operacion) break;
            }
            // A plain text is Spanish and gets its Basque counterpart from the dictionary; MINUTOS
            // already has both.
            const traducido = typeof texto === 'string' ? { es: texto, eu: diccionario[texto] } : texto;
            await expect(page.locator('dialog .dialogo__cuerpo')).toHaveText(traducido[idioma]);
          }
        });
      }
    }
  });
}

test('a password that cannot be created leads to the page for forgotten passwords, and no token is kept', async ({ velmora, page }) => {
  const visita = await new Visita(velmora, page, 'debil').abrir('telefono');
  velmora.answer('modificarPasswordCodigoAutoregistro', { body: 4 });
  await visita.telefono();
  await visita.codigo();
  await visita.contrasena('Nueva-123');
  await expect(page.getByText('Accede a la siguiente página para resetearla.')).toBeVisible();
  // The token must be there before the dialog is closed. Without this check, finding none
  // afterwards would prove nothing.
  expect(await tokenGuardado(page)).toBeTruthy();
  await visita.aceptar();
  await expect(page.getByText('Parece que has olvidado/bloqueado tu contraseña.')).toBeVisible();
  expect(await tokenGuardado(page)).toBeFalsy();
  expect(velmora.received('logoutZELKA')).toHaveLength(1);
});

test('the pages on the way to a new password have no barriers', async ({ velmora, page }) => {
  // Triples the time allowed, as the page is examined three times: with the faults of an empty
  // form, at the code, and with a password that is too short. Error messages are shown on purpose,
  // so that they are examined too.
  test.slow();
  const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
  await visita.seguir();
  await expect(page.locator('app-captcha input')).toBeVisible();
  expect(await barriers(page)).toEqual([]);
  await visita.kelnu();
  await visita.datos();
  await expect(page.locator('#codigo')).toBeVisible();
  expect(await barriers(page)).toEqual([]);
  await visita.codigo();
  await page.locator('#pass_nueva').fill('corta');
  await expect(page.getByText('La longitud tiene que ser mayor o igual que 8 caracteres')).toBeVisible();
  expect(await barriers(page)).toEqual([]);
});

test.describe('a second try', () => {
  test('starts with an empty field for the new code', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    // Typed but not sent. The code by e-mail replaces the earlier one, so these digits must not
    // remain in the field.
    await page.locator('#codigo').fill('123456');
    await page.getByRole('button', { name: 'Solicitar código por email' }).click();
    await visita.marcar();
    await visita.seguir();
    await expect(page.locator('#codigo')).toHaveValue('');
  });

  test('after a lost reply or an expired captcha, the patient answers the captcha again and goes on', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    const casilla = page.locator('app-captcha input');
    // The service has used the captcha's answer, and accepts each answer only once.
    await page.route(
      '**/getDatosVerificacionKelnu',
      async (route) => {
        // The request really reaches the service before its reply is dropped, so the captcha's
        // answer is used up although the page sees a network fault. Aborting without the fetch
        // would leave it unused and miss the case.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await visita.kelnu();
    await expect(page.getByRole('dialog')).toContainText('Se ha producido un error al realizar la validación.');
    await visita.aceptar();
    await expect(casilla).not.toBeChecked();
    // Applies to one request, like the conflict further down. After the lost reply, the refused
    // captcha and the conflict, the fourth attempt gets the usual answer and goes on to the NIF.
    velmora.answer('getDatosVerificacionKelnu', { body: { estado: 8 }, times: 1 });
    await visita.marcar();
    await visita.seguir();
    await expect(page.getByRole('dialog')).toContainText('El captcha no es válido. Inténtalo de nuevo.');
    await visita.aceptar();
    await expect(page.locator('#kelnu')).toHaveValue(visita.paciente.datos.kelnu);
    // The central dialog shows a conflict, which has used the captcha's answer as well.
    velmora.answer('getDatosVerificacionKelnu', { status: 409, body: { detail: 'Ahora no es posible.' }, times: 1 });
    await visita.marcar();
    await visita.seguir();
    await expect(page.getByRole('dialog')).toContainText('Ahora no es posible.');
    await visita.aceptar();
    await expect(casilla).not.toBeChecked();
    await visita.marcar();
    await visita.seguir();
    await expect(page.locator('#nif')).toBeVisible();
  });

  test('starts at the KELNU code when the address contains an empty one', async ({ velmora, page }) => {
    // An empty kelnu must count as none at all: the introduction appears, which a link with a real
    // code hides.
    await page.goto(velmora.address('info.aspx#/verificacion/olvido?kelnu='));
    await expect(page.locator('#kelnu')).toBeVisible();
    await expect(page.getByText('Parece que has olvidado/bloqueado tu contraseña.')).toBeVisible();
  });

  test('by e-mail is offered only to a patient with an e-mail address', async ({ velmora, page }) => {
    const visita = new Visita(velmora, page, 'verificar-nif');
    // Set before signing in, so that the data the page receives have no address from the start.
    visita.paciente.datos.email = null;
    await velmora.signIn('verificar-nif');
    await visita.datos();
    await expect(page.locator('#codigo')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Solicitar código por email' })).toHaveCount(0);
  });
});

test.describe('a new password whose answer got lost is reported as saved', () => {
  /** The service does what was asked, but its answer is lost. */
  const perder = (page: Page, operation: string) => page.route(`**/${operation}`, (route) => route.fetch().then(() => route.abort()), { times: 1 });

  test('after a forgotten one', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
    await visita.kelnu();
    await visita.datos();
    await visita.codigo();
    // Registered just before the password is sent. The pattern has to match the whole address, so
    // it does not touch the operation whose name continues with Autoregistro.
    await perder(page, 'modificarPasswordCodigo');
    await visita.contrasena('Nueva-123');
    await expect(page.getByRole('dialog')).toContainText('Contraseña guardada correctamente.');
  });

  test('as the first one', async ({ velmora, page }) => {
    const visita = await new Visita(velmora, page, 'debil').abrir('telefono');
    await visita.telefono();
    await visita.codigo();
    await perder(page, 'modificarPasswordCodigoAutoregistro');
    await visita.contrasena('Nueva-123');
    await expect(page.getByRole('dialog')).toContainText('Contraseña creada correctamente.');
  });

  test.describe('at the next try, when the service saved it late', () => {
    test.beforeEach(({ velmora }) => {
      // One hook serves both tests, hence both operations. The save and the password check after
      // it go wrong once each, so the first try ends with NO_GUARDADA and the second meets the
      // usual answers.
      for (const operacion of ['modificarPasswordCodigo', 'modificarPasswordCodigoAutoregistro']) velmora.answer(operacion, { lost: true, times: 1 });
      velmora.answer('verificarUsuarioPasswordHibrida', { status: 400, times: 1 });
    });

    test('after a forgotten one', async ({ velmora, page }) => {
      const visita = await new Visita(velmora, page, 'completa').abrir('olvido');
      await visita.kelnu();
      await visita.datos();
      await visita.codigo();
      await visita.contrasena('Nueva-123');
      await expect(page.getByRole('dialog')).toContainText(NO_GUARDADA);
      await visita.aceptar();
      // The fields still hold the password, so sending again is enough. The page must then report
      // success, since the password from the first try is already in force.
      await visita.seguir();
      await expect(page.getByRole('dialog')).toContainText('Contraseña guardada correctamente.');
    });

    test('as the first one', async ({ velmora, page }) => {
      const visita = await new Visita(velmora, page, 'debil').abrir('telefono');
      await visita.telefono();
      await visita.codigo();
      await visita.contrasena('Nueva-123');
      await expect(page.getByRole('dialog')).toContainText(NO_GUARDADA);
      await visita.aceptar();
      await visita.telefono();
      await visita.codigo();
      // The password is already filled in, so no step here waits for the field by itself. Without
      // this line the click could hit the submit button of the code step.
      await page.locator('#pass_nueva').waitFor();
      await visita.seguir();
      await expect(page.getByRole('dialog')).toContainText('Contraseña creada correctamente.');
    });
  });
});
