/*
 * Checks in a browser how a patient's session starts, survives reloads, renews its token and ends,
 * in one tab or in several that share storage. The tests work through the `velmora` fixture: it
 * signs a persona in, `answer` changes how the server replies to a named service, and `received`
 * gives the logged requests to compare with what the page shows. A visible `app-header` means an
 * open session and the text "¿Quién entra?" means the sign-in page, so a check for absence usually
 * follows a wait for something visible. Faults, routes and a fake clock have to be in place before
 * the step they are meant to affect.
 */
import { boton, expect, pulsar, test, tokenGuardado, type Page, type Site } from './support';

test.describe('signing in', () => {
  const firstPages = [
    ['completa', '/inicio', 'Inicio'],
    ['debil', '/citas/solicitud-cita', 'Pedir cita previa'],
    ['verificar', '/verificacion', 'Verificación de identidad'],
    ['verificar-nif', '/verificacion', 'Verificación de identidad'],
  ] as const;

  // Makes one test per row. The row for "debil", for instance, expects the address
  // "citas/solicitud-cita", the title "Pedir cita previa - Velmora" and one header.
  for (const [persona, address, title] of firstPages) {
    test(`${persona} starts at ${address}`, async ({ velmora, page }) => {
      await velmora.signIn(persona);
      // `address` is given paths without their leading slash, hence `slice(1)`.
      await expect(page).toHaveURL(velmora.address(address.slice(1)));
      await expect(page).toHaveTitle(`${title} - Velmora`);
      // The verification page has no header. The count comes after the checks of address and
      // title, because a count of 0 would also hold on a page that is still empty.
      await expect(page.locator('app-header')).toHaveCount(address === '/verificacion' ? 0 : 1);
    });
  }

  test('a patient who may only book keeps an open page after a reload, and no address opens a closed one', async ({ velmora, page }) => {
    await velmora.signIn('contagiada', '/coronavirus/positivos-autotest');
    await page.reload();
    await expect(page).toHaveTitle('Comunicar positivo en autotest - Velmora');
    // This loads the application afresh at a page that is closed to this patient. The title shows
    // that it ends at the booking page instead of the reports.
    await page.goto(velmora.address('informes'));
    await expect(page).toHaveTitle('Pedir cita previa - Velmora');
  });

  test('the request is protected, and its values work only once', async ({ velmora, page }) => {
    await velmora.signIn();
    // The first logged request is the one from the sign-in. Its body holds the code and the
    // verifier, and the code is replayed below.
    const [{ body }] = velmora.received('getObtenerDatosBasicosPacienteZELKA');
    expect(body.codeFlowData.codeVerifier).toHaveLength(67);
    // The same code again, as after Back to the sign-in page, or from a bookmark of it: the patient must sign in again, and the page
    // gets no patient data.
    const otraVez = velmora.address(`index.aspx?code=${body.codeFlowData.accessCode}&state=`);
    // A new tab of the same context shares the stored data but has no sign-in of its own under
    // way. It therefore gets the advice about bookmarks, while the tab that did sign in is told
    // that the page works once.
    const nueva = await page.context().newPage();
    await nueva.goto(otraVez);
    await expect(nueva.getByRole('dialog')).toContainText('tienes que identificarte otra vez. Guarda en favoritos la página de Velmora');
    await page.goto(otraVez);
    await expect(page.getByRole('dialog')).toContainText('cada página de identificación sirve una sola vez. Identifícate de nuevo.');
    // A reload does not open the session that still exists, because the person may have typed another password at the identity server.
    await page.reload();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    // Still the single request from the sign-in: neither replay of the code and no reload has
    // asked for patient data.
    expect(velmora.received('getObtenerDatosBasicosPacienteZELKA')).toHaveLength(1);
  });

  // Each fault applies to one request only (`times: 1`). The service is well again by the time of
  // the reload, so the sign-in page that follows can't be put down to the fault.
  for (const [how, answer] of [
    ['in trouble', { status: 500, times: 1 }],
    ['slow', { delay: 6_000, times: 1 }],
  ] as const) {
    test(`a reload after a sign-in while the service is ${how} does not open the session of another tab`, async ({ velmora, context }) => {
      velmora.expectReports = true;
      // The second tab must reach the sign-in page before the first tab signs in, or it would find
      // that session and open it.
      const otra = await context.newPage();
      await otra.goto(velmora.address());
      await velmora.signIn('completa');
      await velmora.page.mouse.move(50, 50);
      velmora.answer('getObtenerDatosBasicosPacienteZELKA', answer);
      // The wait is set up before the click so that a quick request isn't missed. In the slow case
      // the reload then happens while the answer, due after 6 seconds, is still outstanding.
      const pregunta = otra.waitForRequest('**/getObtenerDatosBasicosPacienteZELKA');
      await otra.locator('a:has(code:text-is("madre"))').click();
      await pregunta;
      if (how === 'in trouble') await expect(otra.getByRole('dialog')).toContainText('No se ha podido iniciar la aplicación.');
      await otra.reload();
      await expect(otra.getByText('¿Quién entra?')).toBeVisible();
      // The failed sign-in next door must leave the first tab's session alone.
      await expect(velmora.page.locator('app-header')).toBeVisible();
    });
  }

  test('a reload after a return from a failing identity server does not open it either', async ({ velmora, context }) => {
    await velmora.signIn('completa');
    const otra = await context.newPage();
    await otra.goto(velmora.address('index.aspx?error=temporarily_unavailable&state=suyo'));
    await expect(otra.getByRole('dialog')).toContainText('No se ha podido iniciar la aplicación.');
    await otra.reload();
    await expect(otra.getByText('¿Quién entra?')).toBeVisible();
    await expect(velmora.page.locator('app-header')).toBeVisible();
  });

  test('a return with an unknown state ends at the identity server, without patient data', async ({ velmora, page }) => {
    // The plain visit comes first so that the tab has begun a sign-in of its own, whose state
    // differs from "foreign".
    await page.goto(velmora.address());
    await page.goto(velmora.address('index.aspx?code=abc&state=foreign'));
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('getObtenerDatosBasicosPacienteZELKA')).toHaveLength(0);
  });

  test('a wrong verifier gets no patient data', async ({ velmora, page }) => {
    await page.goto(velmora.address());
    // Swaps the verifier on its way to the server. The replacement keeps the length of 67, so the
    // content is what's wrong, not the size. The route must exist before the click that starts the
    // sign-in.
    await page.route('**/getObtenerDatosBasicosPacienteZELKA', (route) => {
      const body = route.request().postDataJSON();
      body.codeFlowData.codeVerifier = 'x'.repeat(67);
      return route.continue({ postData: JSON.stringify(body) });
    });
    await page.locator('a:has(code:text-is("completa"))').click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });

  test('the notice of another session comes before any data are shown', async ({ velmora, page }) => {
    await page.goto(velmora.address());
    await page.locator('a:has(code:text-is("concurrente"))').click();
    await expect(page.getByRole('heading', { name: 'Aviso de seguridad' })).toBeVisible();
    // Checked only once the notice is visible, since a page that hasn't drawn anything has no
    // header either.
    await expect(page.locator('app-header')).toHaveCount(0);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('app-header')).toBeVisible();
  });

  test('a reload under this notice keeps the session', async ({ velmora, page }) => {
    await page.goto(velmora.address());
    await page.locator('a:has(code:text-is("concurrente"))').click();
    await expect(page.getByRole('heading', { name: 'Aviso de seguridad' })).toBeVisible();
    // Waits until the code has left the address. A reload with the code still in it would use that
    // code a second time and lead back to the sign-in.
    await expect(page).toHaveURL(velmora.address());
    await page.reload();
    await pulsar(page, 'Aceptar');
    await expect(page.locator('app-header')).toBeVisible();
  });
});

test.describe('moving between pages', () => {
  test('a reload does not keep a page that was opened for another person', async ({ velmora, page }) => {
    await velmora.signIn('madre', '/usuario/representacion');
    await pulsar(page, /Acceder: Leo/);
    await page.waitForURL('**/inicio');
    await velmora.go('/informes');
    // The reports were opened while acting for Leo. After the reload the session is Maite's again,
    // so it must show the home page and not the page chosen for him.
    await page.reload();
    await expect(page.locator('app-header')).toContainText(/Maite/i);
    await expect(page).toHaveURL(velmora.address('inicio'));
    // The counterpart: the same page, now opened for Maite herself, does survive a reload.
    await velmora.go('/informes');
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
  });

  test('Back from one sign-in into the one before opens none of its pages', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/informes');
    // The history length serves as a position, because the newest entry is the current one at both
    // moments of measuring.
    const entradas = () => page.evaluate(() => history.length);
    const antes = await entradas();
    await velmora.choose('user', 'Salir');
    await page.locator('a:has(code:text-is("madre"))').click();
    await page.waitForURL('**/inicio');
    // The difference is negative: with 4 entries before and 7 now it gives -3, which leads back to
    // the reports of the first sign-in. The timeout lets `evaluate` return before the navigation
    // destroys the context it runs in.
    await page.evaluate((pasos) => void setTimeout(() => history.go(pasos)), antes - (await entradas()));
    // Two requests come from the two sign-ins and the third from the start after going back. That
    // start must show the home page, not the reports of the earlier person.
    await expect.poll(() => velmora.received('getObtenerDatosBasicosPacienteZELKA').length).toBe(3);
    await expect(page).toHaveTitle('Inicio - Velmora');
  });

  test('the header stays in place, and Back and a reload keep page and session', async ({ velmora, page }) => {
    await velmora.signIn();
    // Marks this very element. A header that was built again on the way would lack the attribute,
    // and the count below would be 0.
    await page.locator('app-header').evaluate((header) => header.setAttribute('data-same', ''));
    await velmora.go('/citas/solicitud-cita');
    await velmora.go('/informes');
    await expect(page.getByRole('heading', { name: 'Informes', level: 1 })).toBeVisible();
    await expect(page.locator('app-header[data-same]')).toHaveCount(1);
    await page.goBack();
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
    await expect(page).toHaveTitle('Pedir cita previa - Velmora');
    await page.reload();
    await expect(page).toHaveTitle('Pedir cita previa - Velmora');
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
    // Every logged request must lie under the REST path. A wrong base would show here after
    // visiting a nested address such as "citas/solicitud-cita".
    for (const { address } of velmora.server.log) expect(address).toMatch(/^\/Velmora\/ServiciosREST\//);
  });

  test('a page without its permission leads home', async ({ velmora, page }) => {
    await velmora.signIn('pocas');
    // Imitates a step through the history to a page that this patient may not open. `pushState`
    // fires no `popstate` itself, so the event is dispatched by hand.
    await page.evaluate(() => {
      history.pushState({ ruta: '/copago' }, '', 'copago');
      dispatchEvent(new PopStateEvent('popstate'));
    });
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('the public site opens only its own pages', async ({ velmora, page }) => {
    await page.goto(velmora.address('info.aspx#/faq'));
    await expect(page).toHaveTitle('Preguntas frecuentes - Velmora');
    // Only the part after "#" changes, so the browser doesn't load the document again. The running
    // application has to notice the change and turn the closed page into the tour.
    await page.goto(velmora.address('info.aspx#/citas'));
    await expect(page).toHaveURL(/info\.aspx#\/tour$/);
  });
});

test.describe('the token', () => {
  // With a lifetime of 62 seconds, a renewal within the 10 seconds that the poll below allows
  // comes at least about 50 seconds before the token ends.
  test.use({ server: { tokenSeconds: 62 } });

  test('is renewed while requests wait, and nothing is lost', async ({ velmora, page }) => {
    await velmora.signIn();
    // Holds the renewal open for 800 ms so that the next page asks for its data while the new
    // token is still on its way.
    velmora.answer('refreshTokenZELKA', { delay: 800, times: 1 });
    await expect.poll(() => velmora.received('refreshTokenZELKA').length, { timeout: 10_000 }).toBeGreaterThan(0);
    const [{ authorization: old }] = velmora.received('refreshTokenZELKA');
    await velmora.go('/links');
    await expect(page.getByRole('link', { name: 'Portal de salud de Orvania' })).toBeVisible();
    // Comparing with `[false]` checks two things: the links were requested exactly once, and not
    // with the old token. A request sent too early and then repeated would give two entries.
    expect(velmora.received('getEnlacesInteres').map(({ authorization }) => authorization === old)).toEqual([false]);
    // The new token must also have been stored, or the reload could not continue the session.
    await page.reload();
    await expect(page.locator('app-header')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  /** Moves the clock on while the timers stand still, as in a computer that sleeps. */
  const dormir = (page: Page, segundos: number) =>
    page.evaluate((s) => {
      // Each call wraps the function left by the one before, so shifts add up: five of 540 seconds
      // make 2700. A negative value sets the clock back, and loading a new document drops all
      // shifts.
      const ahora = Date.now;
      Date.now = () => ahora() + s * 1000;
    }, segundos);
  // Returns the poll without a matcher. The caller adds one and awaits it, as in
  // `renovaciones(velmora).toBe(1)`.
  const renovaciones = (velmora: Site) => expect.poll(() => velmora.received('refreshTokenZELKA').length);

  test('is renewed by a laptop that has slept, even if it wakes before its network', async ({ velmora, page }) => {
    // Set before the sign-in so that it applies to this session's token. After a sleep of 450
    // seconds, 50 of its 500 are left.
    velmora.server.tokens.seconds = 500;
    velmora.expectReports = true;
    await velmora.signIn();
    // The first renewal is aborted inside the browser and never reaches the server. The single
    // request counted below is therefore the second attempt.
    await page.route('**/refreshTokenZELKA', (route) => route.abort('internetdisconnected'), { times: 1 });
    const fallida = page.waitForEvent('requestfailed');
    await dormir(page, 450);
    await fallida;
    await renovaciones(velmora).toBe(1);
    await expect(page.locator('app-header')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('is renewed early enough to outlive every nap that the session survives, even if the clock is set back', async ({ velmora, page }) => {
    velmora.server.tokens.seconds = 3600;
    await velmora.signIn();
    // Each nap of 540 seconds stays below the ten minutes without activity, and the mouse move
    // after it counts as a touch. The position changes every time so that each is a real movement.
    for (let vez = 0; vez < 5; vez++) {
      await dormir(page, 540);
      await page.mouse.move(30 + vez, 30);
    }
    // After 2700 of 3600 seconds, 900 remain and no renewal is due yet. The pause in real time
    // gives an early one the chance to show up before the log is compared.
    await page.waitForTimeout(1_500);
    expect(velmora.received('refreshTokenZELKA')).toEqual([]);
    // Now 2940 seconds have passed and 660 remain. That is still longer than ten minutes plus the
    // countdown, so a token renewed at this point outlasts a nap that the session survives.
    await dormir(page, 240);
    await renovaciones(velmora).toBe(1);
    // With the clock two hours back, the token would seem to last far longer than it does. A
    // second renewal is expected instead.
    await dormir(page, -7200);
    await renovaciones(velmora).toBe(2);
  });
});

test.describe('a session without activity', () => {
  const MEDIA_HORA = 1_800_000;

  test('is not that of a patient who dictates', async ({ velmora, page }) => {
    // Installed before the sign-in, so that the timers the application sets run on the fake clock.
    await page.clock.install();
    await velmora.signIn('completa', '/incidencias');
    const texto = page.getByLabel(/Descripción de la incidencia/);
    await texto.click();
    // Twelve minutes exceed the ten minutes and the countdown after them. The session lasts only
    // if inserted text counts as activity, and the complete value shows that the page was never
    // left.
    for (let minuto = 0; minuto < 12; minuto++) {
      // Enters letters without a key press.
      await page.keyboard.insertText('aviso ');
      await page.clock.runFor(60_000);
    }
    await expect(texto).toHaveValue('aviso '.repeat(12));
  });

  test('ends with a killed browser, so the next person at the device must sign in', async ({ velmora, page, browser }) => {
    await velmora.signIn('completa', '/informes');
    await expect(page.locator('.lista__fila').first()).toBeVisible();
    // Copies cookies, local storage and IndexedDB, but not session storage. The new contexts below
    // start from this copy, as a browser would after being killed with no chance to clean up.
    const guardado = await page.context().storageState({ indexedDB: true });
    for (const [minutos, sigue] of [
      [5, true],
      [30, false],
    ] as const) {
      const context = await browser.newContext({ storageState: guardado });
      const otra = await context.newPage();
      // The clock starts 5 or 30 minutes ahead and must be set before the page loads, because the
      // age of the stored session is judged at the start.
      await otra.clock.install({ time: Date.now() + minutos * 60_000 });
      await otra.goto(velmora.address());
      if (sigue) await expect(otra.locator('app-header')).toBeVisible();
      else await expect(otra.getByText('¿Quién entra?')).toBeVisible();
      await context.close();
    }
  });

  test('ends only in its own tab, which then finds the session that continues in another tab', async ({ velmora, page, context }) => {
    // The fake clock belongs to the whole context, so the second tab opened below runs on it too.
    await page.clock.install();
    await velmora.signIn();
    const primero = await tokenGuardado(page);
    const otra = await context.newPage();
    await otra.goto(velmora.address());
    await expect(otra.locator('app-header')).toBeVisible();
    // At first the two tabs share one token, which ends with the first tab.
    await expect.poll(() => tokenGuardado(otra)).not.toBe(primero);
    // Both tabs live through 800 seconds, but only the second is touched, every 100 seconds. The
    // first passes ten minutes and its countdown and ends, while the second stays active.
    for (let i = 0; i < 8; i++) {
      await page.clock.runFor(100_000);
      await otra.mouse.move(30 + i, 30);
    }
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    // If the end of the page cuts its last write short, the other tab's token is stored again only at the next touch.
    await expect(async () => {
      await otra.mouse.move(Math.random() * 300, 300);
      await page.goto(velmora.address());
      await expect(page.locator('app-header')).toBeVisible({ timeout: 5_000 });
    }).toPass();
  });

  test('is closed to the next person, even while the waiting room of a consultation is still open in its tab', async ({ velmora, page, context }) => {
    await page.clock.install();
    await velmora.signIn('completa', `/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`);
    await page.clock.runFor(2_000);
    await expect(page.getByText('Previsualización')).toBeVisible();
    // 640 seconds cover the ten minutes and the countdown. The header then goes, while the preview
    // of the consultation stays on screen.
    await page.clock.runFor(640_000);
    await expect(page.locator('app-header')).toHaveCount(0);
    await expect(page.getByText('Previsualización')).toBeVisible();
    const otra = await context.newPage();
    await otra.goto(velmora.address());
    await otra.locator('a:has(code:text-is("madre"))').click();
    await expect(otra.locator('app-header')).toContainText(/Maite/i);
    // Lets the page run its handlers for leaving, as when a person closes the tab.
    await otra.close({ runBeforeUnload: true });
    const tercera = await context.newPage();
    await tercera.goto(velmora.address());
    const cabecera = tercera.locator('app-header');
    // Either outcome is accepted: Maite's session or the sign-in page. Waiting for one of them
    // first keeps the next check from passing on an empty page. What must not appear is a header
    // with Ana's name.
    await expect(cabecera.or(tercera.getByText('¿Quién entra?'))).toBeVisible();
    await expect(cabecera.filter({ hasText: /Ana/i })).toHaveCount(0);
  });

  test('has ended in a tab that the browser had put away', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/informes');
    await expect(page.locator('.lista__fila').first()).toBeVisible();
    await page.goto('about:blank');
    await page.clock.install({ time: Date.now() + MEDIA_HORA });
    // Counted before going back, so that the comparison below shows whether the expired session
    // was used for another request.
    const pedidas = velmora.received('getObtenerDatosBasicosPacienteZELKA').length;
    const avisos: string[] = [];
    page.on('console', (mensaje) => avisos.push(mensaje.text()));
    // Runs in each new document before the page's own scripts. The observer catches even a brief
    // loading container, and the console carries the finding out to the test, where it outlives
    // the change to the sign-in page.
    await page.addInitScript(() => {
      const mirar = () => document.querySelector('app-root .loading-container') && console.log('Saliendo');
      new MutationObserver(mirar).observe(document, { childList: true, subtree: true });
    });
    await page.goBack();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('getObtenerDatosBasicosPacienteZELKA')).toHaveLength(pedidas);
    expect(avisos, 'a patient who only arrives').not.toContain('Saliendo');
  });

  test('ends on a laptop that wakes before its network, and leads to the sign-in once there is a line', async ({ velmora, page, context }) => {
    await page.clock.install();
    await velmora.signIn();
    await context.setOffline(true);
    // Jumps ahead and fires each due timer at most once, like a computer that wakes up, whereas
    // `runFor` would play through the whole half hour.
    await page.clock.fastForward(MEDIA_HORA);
    await expect(page.getByText('Saliendo')).toBeVisible();
    // Gives the page real time to leave by mistake. Without a network it must stay in the
    // application, since the sign-in page can't be reached.
    await page.waitForTimeout(500);
    await expect(page).toHaveURL(/Velmora/);
    await context.setOffline(false);
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });
});

test.describe('leaving', () => {
  test('"Salir" ends the session at the server and leads to the identity server', async ({ velmora, page }) => {
    await velmora.signIn();
    await velmora.choose('user', 'Salir');
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    // Leaving by the menu uses the immediate logout. The delayed one belongs to closing the page,
    // and must not be sent as well when the browser moves on to the sign-in.
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
    expect(velmora.received('logoutDelayedZELKA')).toHaveLength(0);
    // Opening an inner address afterwards shows that no session was kept on the device.
    await page.goto(velmora.address('citas'));
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });

  test('a slow "Salir" shows that it is under way, on a page without the frame too', async ({ velmora, page }) => {
    await velmora.signIn('verificar');
    velmora.answer('logoutZELKA', { delay: 60_000 });
    // This persona lands on the verification page, which has no header, so the button is clicked
    // directly instead of through the user menu.
    await boton(page, 'Salir').click();
    await expect(page.getByText('Saliendo')).toBeVisible();
  });

  test('a patient can leave even if the server refuses to end the session', async ({ velmora, page }) => {
    await velmora.signIn();
    velmora.answer('logoutZELKA', { status: 403 });
    await velmora.choose('user', 'Salir');
    await expect(page.getByText('No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.')).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });

  for (const [cuando, fault] of [
    ['fails', { status: 500 }],
    ['does not answer', { delay: 60_000 }],
  ] as const) {
    test(`a browser that is closed while the server ${cuando} keeps no session on the device`, async ({ velmora, page, context }) => {
      await velmora.signIn();
      velmora.answer('logoutZELKA', fault);
      await velmora.choose('user', 'Salir');
      // The two faults show different texts: status 500 gives the advice to close the browser,
      // while a missing answer leaves "Saliendo" on screen.
      await expect(page.getByText('status' in fault ? 'Cierra el navegador para salir.' : 'Saliendo')).toBeVisible();
      // The logout still has to carry the token, yet the stored copy must be gone without waiting
      // for a good answer. Clearing it before the request was prepared would send an empty
      // authorization.
      await expect.poll(() => velmora.received('logoutZELKA')[0]?.authorization).toMatch(/^Bearer ./);
      await expect.poll(() => tokenGuardado(page)).toBeUndefined();
      await page.close();
      const siguiente = await context.newPage();
      await siguiente.goto(velmora.address());
      await expect(siguiente.getByText('¿Quién entra?')).toBeVisible();
    });
  }

  test('a closed page asks once for the end of its session, and a click on an e-mail address does not', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/privacidad');
    // A click on such a link can fire `beforeunload` although the page stays. The reports loaded
    // next show that the session still works, and the log that no logout was sent.
    await page.locator('a[href^="mailto:"]').first().click();
    await velmora.go('/informes');
    await expect(page.locator('.lista__fila').first()).toBeVisible();
    expect(velmora.received('logoutDelayedZELKA')).toHaveLength(0);
    // Closing with the page's handlers returns before the page has gone, so the request is polled
    // for.
    await page.close({ runBeforeUnload: true });
    await expect.poll(() => velmora.received('logoutDelayedZELKA').length).toBe(1);
  });

  test('a page that the browser restores starts again', async ({ velmora, page }) => {
    await velmora.signIn();
    await page.locator('app-header').evaluate((header) => header.setAttribute('data-old', ''));
    // Browsers fire this event with `persisted` set when they bring a page back from their
    // back/forward cache. The mark on the old header must vanish, which shows that the page was
    // built again.
    await page.evaluate(() => void dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
    await expect(page.locator('app-header[data-old]')).toHaveCount(0);
    await expect(page.locator('app-header')).toBeVisible();
  });

  test('a dead session leaves nothing on screen under its message, on a page without the frame too', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/certificados');
    await expect(page.locator('main h1')).toBeVisible();
    // The tokens end at the server while the page knows nothing of it. The click on a certificate
    // is the first request to find out.
    velmora.server.tokens.endAll();
    await boton(page, 'Ver certificado').first().click();
    await expect(page.getByText('La sesión no es válida o ha caducado.')).toBeVisible();
    await expect(page.locator('main')).toBeHidden();
  });

  test('ten minutes without a touch: a warning, a countdown, and the end of the session', async ({ velmora, page }) => {
    await page.clock.install();
    await velmora.signIn();
    // One second past the ten minutes, so the warning is up and its countdown has begun.
    await page.clock.runFor(601_000);
    await expect(page.getByText('Llevas 10 mins sin actividad. ¿Quieres salir?')).toBeVisible();
    await page.clock.runFor(1_000);
    // Accepts 20 to 29 seconds, because the exact value depends on when the countdown started.
    await expect(page).toHaveTitle(/^2\d seg para que expire la sesión!$/);
    await page.keyboard.press('Escape');
    // A second press is tried too, because Chromium can close a modal dialog element on it even if
    // the page refused the first.
    await page.keyboard.press('Escape');
    await expect(page.getByText('Llevas 10 mins sin actividad. ¿Quieres salir?')).toBeVisible();
    await page.getByRole('button', { name: 'No', exact: true }).click();
    await expect(page).toHaveTitle('Inicio - Velmora');
    // "No" starts the ten minutes anew. Without another touch, 600 seconds bring the warning back
    // and the remaining 35 outlast the countdown.
    await page.clock.runFor(635_000);
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });
});
