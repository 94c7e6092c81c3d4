/*
 * Browser tests of how the app starts: sign-in, reloads, failing storage or requests, error
 * reports, and the cost and steadiness of a first visit. Faults are planted through init scripts,
 * which run in the page before its own code, and through routes, which intercept requests, so both
 * must be in place before the navigation they are meant to affect. The velmora fixture signs in,
 * builds addresses, sets answers and hands back the requests received. Tests of the first visit
 * call conSesion before they navigate, and several hold script files back to look at the page
 * before the app runs. Results that arrive asynchronously are polled rather than read once.
 */
import type { Request, Route } from '@playwright/test';
import { citasDe, vantea } from '@server/citacion/citas';
import { dia } from '@server/world/tiempo';
import { BLOQUES, conSesion, expect, LIMITES, peso, PRIMERA_CITA, retener, saltos, test, tokenGuardado, type Page } from './support';

test.describe('the start survives', () => {
  test('values of an earlier version move into the database and out of the local storage', async ({ velmora, page }) => {
    // The script runs again at each navigation of this tab. Without the mark in the session
    // storage, the next load would put the old values back, and the local storage could not be
    // found empty at the end.
    await page.addInitScript(() => {
      if (sessionStorage.getItem('seeded')) return;
      sessionStorage.setItem('seeded', '1');
      localStorage.setItem('language', 'eu');
      localStorage.setItem('usuarios', '[{"kelnu":"1"}]');
    });
    await velmora.signIn();
    await expect(page).toHaveTitle('Hasiera - Velmora');
    expect(await page.evaluate(() => localStorage.length)).toBe(0);
    // The other tab shares the database, and has no session storage of its own yet.
    const other = await page.context().newPage();
    // Init scripts belong to one page, so this tab is not seeded. With the local storage already
    // empty, its Basque title must come from what the first tab left in the database.
    await other.goto(velmora.address('info.aspx#/faq'));
    await expect(other).toHaveTitle('Ohiko galderak - Velmora');
  });

  test('a database that cannot be opened', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      // Throws at the call itself instead of firing an error event later, so a handler on the
      // request would not see it. The language must then still be taken from the local storage, as
      // the Basque title shows.
      IDBFactory.prototype.open = () => {
        throw new Error('no database');
      };
      localStorage.setItem('language', 'eu');
    });
    await velmora.signIn();
    await expect(page).toHaveTitle('Hasiera - Velmora');
  });

  test('a reload that cuts the writing of the token short', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      // Limits the fault to the load that comes back with a code in its query. The reload further
      // down then writes with the genuine put.
      if (!location.search.includes('code=')) return;
      IDBObjectStore.prototype.put = function () {
        // The caller expects a request object, so count supplies a real one. It has to be made
        // before the abort, because an aborted transaction accepts no new requests; the abort then
        // makes it fail with an AbortError.
        const request = this.count() as IDBRequest;
        this.transaction.abort();
        return request;
      };
    });
    await velmora.signIn('completa', '/informes');
    expect(await tokenGuardado(page)).toBeUndefined();
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
    await expect.poll(() => tokenGuardado(page)).toBeTruthy();
  });

  test('a database that opens too late, on the way to the identity server and back', async ({ velmora, page }) => {
    await page.addInitScript(() => {
      // Loads on the way to the identity server and back are of another type and get the fault;
      // the later reload is spared and can store the token.
      if (performance.getEntriesByType('navigation').some((entry) => (entry as PerformanceNavigationTiming).type === 'reload')) return;
      // The setter throws the handler away, so the opening neither succeeds nor fails for code
      // that waits on onsuccess. Defined on the prototype for open requests, it shadows the
      // inherited property and leaves the requests for reading and writing alone.
      Object.defineProperty(IDBOpenDBRequest.prototype, 'onsuccess', { set: () => undefined });
    });
    await velmora.signIn('completa', '/informes');
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
    await expect.poll(() => tokenGuardado(page)).toBeTruthy();
  });

  test('a foreign script in the same local storage: its values are not the app’s own, and end with "Salir"', async ({ velmora, page }) => {
    await velmora.signIn();
    // Written after the sign-in, so the reload is the first start that meets this value.
    await page.evaluate(() => localStorage.setItem('reuniones-usuario', 'ana'));
    await page.reload();
    await expect(page.locator('app-header')).toBeVisible();
    expect(await page.evaluate(() => sessionStorage.getItem('reuniones-usuario'))).toBeNull();
    await velmora.choose('user', 'Salir');
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    // storageState covers cookies, local storage and, with this option, the database, but not the
    // session storage, which is why that one is checked separately above.
    expect(JSON.stringify(await page.context().storageState({ indexedDB: true }))).not.toContain('reuniones-usuario');
  });

  test('two lost requests for the patient', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/informes');
    // After two aborted calls the route is used up, and a third request goes through.
    await page.route('**/getObtenerDatosBasicosPacienteZELKA*', (route) => route.abort(), { times: 2 });
    await page.reload();
    await expect(page).toHaveTitle('Informes - Velmora');
  });

  test('a damaged stored value', async ({ velmora, page }) => {
    // The text breaks off inside a string, so JSON.parse throws on it. With no guard here, the
    // value is put back at each load, including the return from the sign-in.
    await page.addInitScript(() => localStorage.setItem('prefixedBreadcrumbs', '[{"broken'));
    await velmora.signIn();
    await expect(page.getByRole('heading', { name: 'Inicio' })).toBeVisible();
  });

  test('patient data of the wrong form lead to a clear message', async ({ velmora, page }) => {
    velmora.expectReports = true;
    velmora.answer('getObtenerDatosBasicosPacienteZELKA', { body: { nombre: 'Ana' } });
    await page.goto(velmora.address());
    // text-is compares the whole text, so a longer name that merely contains this one does not
    // match.
    await page.locator('a:has(code:text-is("completa"))').click();
    await expect(page.getByText('No se ha podido iniciar la aplicación. Inténtalo más tarde.')).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    const [{ body }] = velmora.received('setError');
    // The address may keep an empty parameter but not its value: "code=&state" passes, "code=abc"
    // fails.
    expect(body.error.errorUrl).not.toMatch(/code=\w/);
  });
});

test.describe('a start that cannot succeed says so, with a way to try again,', () => {
  const bloquear = (page: Page) =>
    page.addInitScript(() => {
      // Reading the property is what throws, as in a browser that blocks storage, so even a test
      // such as "if (window.localStorage)" fails.
      const refuse = () => {
        throw new DOMException('Access is denied for this document.', 'SecurityError');
      };
      for (const name of ['localStorage', 'sessionStorage', 'indexedDB']) Object.defineProperty(window, name, { get: refuse });
    });
  // Each cause pairs the words for the test title with the action that brings it about. Three
  // causes on two pages give six tests.
  const causas: [causa: string, causar: (page: Page) => Promise<unknown>][] = [
    ['when the browser keeps nothing', bloquear],
    ['when the script is gone', (page) => page.route('**/main-*.js', (route) => route.fulfill({ status: 404 }))],
    [
      'when the browser is too old for it',
      (page) => page.route('**/main-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: 'class { nuevo }' })),
    ],
  ];
  for (const [causa, causar] of causas) {
    for (const sitio of ['index.aspx', 'info.aspx']) {
      test(`${causa} (${sitio})`, async ({ velmora, page }) => {
        await causar(page);
        await page.goto(velmora.address(sitio));
        await expect(page.getByText('No se ha podido iniciar la aplicación.')).toBeVisible();
        await expect(page.getByText('Accediendo')).toBeHidden();
        // The wait is set up before the click, so a quick reload cannot slip past it.
        await Promise.all([page.waitForEvent('load'), page.getByRole('button', { name: 'Volver a cargar' }).click()]);
      });
    }
  }
});

test('the start does not ask a refusing identity server again and again, and says that it has failed', async ({ velmora, page }) => {
  let preguntas = 0;
  await page.route('**/zelka/connect/authorize?*', (route) => {
    preguntas++;
    // The state goes back unchanged, since a client matches the answer to its own request by it.
    const state = new URL(route.request().url()).searchParams.get('state')!;
    return route.fulfill({ status: 302, headers: { Location: velmora.address(`index.aspx?error=temporarily_unavailable&state=${state}`) } });
  });
  await page.goto(velmora.address());
  await expect(page.getByText('No se ha podido iniciar la aplicación. Inténtalo más tarde.')).toBeVisible();
  // Read once the message is visible: one refusal has to be enough to stop. The button then leads
  // to exactly one further question, which takes the count to 2.
  expect(preguntas).toBe(1);
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect.poll(() => preguntas).toBe(2);
});

test('an error that no code catches is reported, wherever it happened', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  // The timer detaches the rejection from evaluate. Returned directly, it would reject the call in
  // the test instead of staying uncaught in the page.
  await page.evaluate(() => void setTimeout(() => Promise.reject(new Error('lost'))));
  await expect.poll(() => velmora.received('setError').map(({ body }) => body.error.errorMessage)).toEqual(['Error: lost']);
});

test('of a thrown object that is not an error, only the message is reported', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  await page.evaluate(() => void setTimeout(() => Promise.reject({ code: 7, message: 'No camera', body: 'secret' })));
  await expect.poll(() => velmora.received('setError')).toMatchObject([{ body: { error: { errorMessage: 'No camera', cause: 'No camera' } } }]);
  // toMatchObject ignores additional fields, so the whole report is searched as text for the
  // property that must not leave the page.
  expect(JSON.stringify(velmora.received('setError'))).not.toContain('secret');
});

test('in a Basque browser everything is Basque from the first moment, and the chosen language is kept', async ({ velmora, browser }) => {
  // The locale is fixed when a context is created, so the test needs one of its own, and closes it
  // at the end.
  const context = await browser.newContext({ locale: 'eu-ES' });
  const page = await context.newPage();
  const untilTheAppIsHere = async (route: Route) => {
    // The main script is held until this check passes, so the Basque word must come from the page
    // itself. The route serves a single request, and the reload below is not held.
    await expect(page.locator('#loadingAccediendo')).toHaveText('Sartzen');
    await route.continue();
  };
  await page.route('**/main-*.js', untilTheAppIsHere, { times: 1 });
  await page.goto(velmora.address('info.aspx#/faq'));
  await expect(page).toHaveTitle('Ohiko galderak - Velmora');
  await page.locator('#language-dropdown').click();
  await page.getByRole('menuitem', { name: 'Castellano' }).click();
  await expect(page).toHaveTitle('Preguntas frecuentes - Velmora');
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Preguntas frecuentes' })).toBeVisible();
  await context.close();
});

test.describe('a first visit', () => {
  test('shows the blocks and requests the appointments with only the few files that the page itself names', async ({ velmora, page }) => {
    await conSesion(page, velmora.server);
    // The function that would let the files go is not kept, so whatever is checked below has to
    // work without these chunks.
    await retener(page, '**/chunk-*.js');
    await page.goto(velmora.address());
    await expect(page.locator(BLOQUES).first()).toBeVisible();
    // The requests may arrive in any order, hence the sorting. The comparison covers the full
    // list, so a repeated or additional operation fails too.
    await expect
      .poll(() => velmora.server.log.map(({ operation }) => operation).sort())
      .toEqual(['getCitasHCIPaciente', 'getCitasVanteaPaciente', 'getNumeroNotificacionesPaciente', 'getObtenerDatosBasicosPacienteZELKA']);
    const { kB, files } = await peso(page);
    expect(kB).toBeLessThanOrEqual(LIMITES.kB);
    expect(files).toBeLessThanOrEqual(LIMITES.files);
    await expect(page.locator('[role=menuitem]')).toHaveCount(0);
  });

  // The third value is the number of chunks expected before the main script runs; further down it
  // also selects the title, as 0 counts as false.
  for (const [language, banner, dictionaries] of [
    ['es', 'Accediendo', 0],
    ['eu', 'Sartzen', 1],
  ] as const) {
    test(`in "${language}" loads no font beside the script, and the dictionary only if it is needed`, async ({ velmora, page }) => {
      const asked: string[] = [];
      page.on('request', (request) => asked.push(request.url()));
      await conSesion(page, velmora.server, { language });
      const soltar = await retener(page, '**/main-*.js');
      // The load event waits for the held script, so the default wait would not end.
      await page.goto(velmora.address(), { waitUntil: 'commit' });
      await expect(page.locator('#loading')).toHaveCSS('position', 'fixed');
      await expect(page.locator('#loadingAccediendo')).toHaveText(banner);
      // A browser asks for a font when it lays out text that uses it. Waiting for a frame gives
      // such a request the chance to show up before its absence is checked.
      await page.evaluate(() => new Promise(requestAnimationFrame));
      await expect.poll(() => asked.filter((url) => url.includes('/chunk-'))).toHaveLength(dictionaries);
      expect(asked.filter((url) => url.includes('.woff'))).toEqual([]);
      soltar();
      await expect(page).toHaveTitle(dictionaries ? 'Hasiera - Velmora' : 'Inicio - Velmora');
    });
  }

  test('loads the checks that the summary waits for in two rounds of at most six files', async ({ velmora, page }) => {
    const scripts = new Map<string, Request>();
    page.on('request', (request) => request.url().includes('/chunk-') && scripts.set(request.url().split('/').at(-1)!, request));
    await conSesion(page, velmora.server);
    await page.goto(velmora.address());
    await expect(page.locator(PRIMERA_CITA).first()).toBeVisible();
    // Reads the static imports out of the built text, such as from"./chunk-A.js" or
    // import"./chunk-B.js". Dynamic imports have a bracket after the word and are not matched.
    const needs = async (name: string) => {
      const text = await (await scripts.get(name)!.response())!.text();
      return [...text.matchAll(/(?:from|import)"\.\/(chunk-[^"]+)"/g)].map(([, file]) => file);
    };
    // A Map keeps the order of insertion, so the first key is the chunk requested first.
    const second = await needs([...scripts.keys()][0]);
    expect(second.length).toBeLessThanOrEqual(6);
    // Whatever the second round imports must already be part of it. With A, B and C, A may import
    // B; if C imported D, D would need a third round and the check would fail.
    expect(second).toEqual(expect.arrayContaining((await Promise.all(second.map(needs))).flat()));
  });

  for (const width of [375, 1280]) {
    test(`at ${width} px does not move while the two lines arrive that the summary keeps room for`, async ({ velmora, page }) => {
      // The lists are changed in place on the patient the server holds, so this has to happen
      // before the page asks for them.
      const citas = citasDe(velmora.server.paciente('completa'));
      citas.vantea = [vantea(dia(2, 10))];
      citas.hci = [];
      await page.setViewportSize({ width, height: 800 });
      await conSesion(page, velmora.server);
      await page.goto(velmora.address());
      await expect(page.locator(PRIMERA_CITA)).toBeVisible();
      await expect(page.locator('.resumen-list__item')).toHaveCount(2);
      await expect(page.locator(BLOQUES)).toHaveCount(6);
      expect(await saltos(page)).toBeLessThanOrEqual(LIMITES.shift);
    });

    test(`at ${width} px makes room for more lines without a jump`, async ({ velmora, page }) => {
      Object.assign(citasDe(velmora.server.paciente('completa')), { vantea: [9, 10, 11, 12, 13].map((hora) => vantea(dia(2, hora))), hci: [] });
      await retener(page, '**/getVacunasPaciente');
      const soltar = await retener(page, '**/chunk-*.js');
      await page.setViewportSize({ width, height: 800 });
      await conSesion(page, velmora.server);
      await page.goto(velmora.address());
      await expect(page.locator(BLOQUES)).toHaveCount(6);
      await saltos(page);
      soltar();
      // nth counts from zero, so this waits for the fourth line, beyond the two of the test above.
      await expect(page.locator('.resumen-list__item').nth(3)).toBeVisible();
      expect(await saltos(page)).toBeLessThanOrEqual(LIMITES.shift);
    });
  }

  test('leaves files with a hashed name in the cache for good, so that a second visit requests only data', async ({ velmora, page }) => {
    const kept = new Map<string, boolean>();
    page.on('response', (response) => kept.set(response.url(), !!response.headers()['cache-control']?.includes('immutable')));
    await velmora.signIn();
    await expect(page.locator(PRIMERA_CITA).first()).toBeVisible();
    // Compares in both directions: a hashed file must be immutable, and a page or data response
    // must not be, or an outdated one would stay in the cache.
    for (const [url, immutable] of kept) expect(immutable, url).toBe(/\/(main-|banner-|styles-|chunk-|media\/)/.test(url));
    await page.reload();
    await expect(page.locator(PRIMERA_CITA).first()).toBeVisible();
    // transferSize is 0 for a file taken from the cache, and the entries belong to the reloaded
    // document alone, so the names left over are those fetched over the network on the second
    // visit.
    const fetched = await page.evaluate(() =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(({ transferSize }) => transferSize).map(({ name }) => name),
    );
    expect(fetched.filter((url) => !url.includes('/ServiciosREST/'))).toEqual([]);
  });
});
