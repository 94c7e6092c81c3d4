/*
 * Follows the ways by which a person reaches a page, such as a changed address, a link from
 * outside or a tapped notice, and checks where each one ends. The usual path is to open an
 * address, pick a persona on the sign-in page and compare the resulting URL. The server's record
 * of requests then shows what the client asked for or that it logged out once. Sessions, persona
 * data and a link still to be followed carry over from step to step within a test, so the order of
 * the steps is part of what is tested.
 */
import { boton, expect, pulsar, retener, test, type Page, type Site } from './support';

const escribirDireccion = (page: Page, ruta: string) => page.evaluate((hash) => void (location.hash = hash), ruta);

/**
 * Callers sign in first. Without a session the same kind of link leads to the sign-in page, and
 * the wait for the preview would fail.
 */
async function abrirEnlaceDeVideo(velmora: Site): Promise<void> {
  await velmora.page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  await expect(velmora.page.getByText('Previsualización')).toBeVisible();
}

async function irALasCitas(page: Page): Promise<void> {
  await pulsar(page, 'Salir videoconsulta');
  // The search is limited to the dialog because the user menu has an entry called "Salir" too.
  await pulsar(page.getByRole('dialog'), 'Salir');
  await pulsar(page, 'Ir a las Citas');
}

test.describe('what a patient must settle first', () => {
  const cerradas = ['/informes', '/coronavirus/certificados', '/certificados'];

  // The third value adds addresses for one persona: `verificar` is tried with 3 + 4 = 7 of them,
  // the other two with 3.
  for (const [persona, destino, tambien] of [
    ['verificar', 'verificacion', ['/inicio', '/usuario/password', '/videoconsulta;origen=3;guidPacienteQXVideo=p1', '/videoconsulta;origen=2;x=1']],
    ['condiciones', 'inicio', []],
    ['contrasena', 'usuario/password?hideDialog=true', []],
  ] as const) {
    test(`${persona}: every address leads to ${destino}, and the legal pages stay open`, async ({ velmora, page }) => {
      await velmora.signIn(persona);
      for (const ruta of [...cerradas, ...tambien]) {
        // Checks the result of the previous step before the next address is entered. The first
        // round therefore tests the sign-in itself, and the check after the loop covers the last
        // address.
        await expect(page).toHaveURL(velmora.address(destino));
        await escribirDireccion(page, ruta);
      }
      await expect(page).toHaveURL(velmora.address(destino));
      if (persona === 'condiciones') await expect(page.getByRole('dialog')).toContainText('Condiciones de uso');
      // Arriving at the right address is not enough: the closed pages must not have requested any
      // data on the way there either.
      expect(velmora.server.log.filter(({ address }) => /Informes|Covid19|Videoconsultas/.test(address))).toEqual([]);
      await velmora.go('/privacidad');
      await expect(page.locator('main h1')).toBeVisible();
      await expect(page).toHaveTitle('Política de privacidad - Velmora');
    });
  }

  test('a video link opens the room, and the conditions come after it', async ({ velmora, page }) => {
    await velmora.signIn('condiciones');
    await abrirEnlaceDeVideo(velmora);
    await irALasCitas(page);
    await expect(page.getByRole('dialog')).toContainText('Condiciones de uso');
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('a tapped notice opens its page only after the patient has accepted the conditions', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('condiciones');
    const tocar = () => velmora.push({ message: 'Informe', additionalData: { id_usuario: '01000013', key_code: 3 } });
    await expect(page.getByRole('dialog')).toContainText('Condiciones de uso');
    // Moves away from the start page first, so that arriving at `/inicio` after the tap is a
    // visible effect of the notice.
    await escribirDireccion(page, '/privacidad');
    await expect(page).toHaveTitle('Política de privacidad - Velmora');
    await tocar();
    await expect(page).toHaveURL(/#\/inicio$/);
    await pulsar(page, /^Acepto/);
    // A tap just after the acceptance may come too early, so the whole step is repeated. The limit
    // of one second lets a failed attempt end quickly and the notice be tapped again.
    await expect(async () => {
      await tocar();
      await expect(page).toHaveURL(/#\/informes$/, { timeout: 1_000 });
    }).toPass();
  });
});

test.describe('a link from outside', () => {
  const CONSULTA = 'index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x';
  const sesiones: [string, (velmora: Site) => Promise<unknown>][] = [
    ['nobody signed in', async () => undefined],
    ['a session that the service has ended', (velmora) => velmora.signIn().then(() => velmora.server.tokens.endAll())],
  ];
  for (const [como, antes] of sesiones) {
    for (const [que, enlace, destino] of [
      ['a consultation', CONSULTA, /\/videoconsulta;guidPacienteQXVideo=p1;/],
      ['the page of a notice', 'index.aspx?notif=3', /\/informes$/],
    ] as const) {
      test(`${que}, with ${como}: the link leads to the sign-in, and once from there to its page`, async ({ velmora, page }) => {
        await antes(velmora);
        await page.goto(velmora.address(enlace));
        await expect(page.getByText('¿Quién entra?')).toBeVisible();
        await page.locator('a:has(code:text-is("completa"))').click();
        await expect(page).toHaveURL(destino);
        // Counting dialogs during loading could find none too early, so the loading sign has to go
        // first.
        await expect(page.locator('#loading')).toBeHidden();
        await expect(page.getByRole('dialog')).toHaveCount(0);
        // A second person signs in on the same page and must land on the start page, which shows
        // that the link was followed once and then dropped.
        await velmora.choose('user', 'Salir');
        await page.locator('a:has(code:text-is("madre"))').click();
        await expect(page).toHaveURL(velmora.address('inicio'));
      });
    }
  }

  test('leads to its page even after a reload during the sign-in', async ({ velmora, page }) => {
    await page.goto(velmora.address(CONSULTA));
    await page.locator('a:has(code:text-is("concurrente"))').click();
    await expect(page.getByText('Se ha detectado una sesión activa')).toBeVisible();
    // Reloads while the sign-in is interrupted by a message, so the link's target has to outlast
    // the page that received it.
    await page.reload();
    await pulsar(page, 'Aceptar');
    await expect(page).toHaveURL(/\/videoconsulta;/);
  });

  test('a patient who may not join on the web reads why once, and joins after a sign-in with a better credential', async ({ velmora, page }) => {
    const [debil, completa] = [velmora.server.paciente('debil'), velmora.server.paciente('completa')];
    for (const [otra, mejor, destino] of [
      ['debil', false, velmora.address('citas/solicitud-cita')],
      ['completa', false, velmora.address('inicio')],
      ['debil', true, /\/videoconsulta;/],
    ] as const) {
      await page.goto(velmora.address(CONSULTA));
      await page.locator('a:has(code:text-is("debil"))').click();
      await expect(page.getByRole('dialog')).toContainText('No se permite acceder a una videoconsulta');
      await pulsar(page, 'Aceptar');
      // Gives the weak persona the sections and data of the complete one but keeps its own
      // `kelnu`. The change stays in the server's data, so this round has to be the last.
      if (mejor) Object.assign(debil, { secciones: completa.secciones, datos: { ...completa.datos, kelnu: debil.datos.kelnu } });
      await page.locator(`a:has(code:text-is("${otra}"))`).click();
      await expect(page).toHaveURL(destino);
      // Clears what the tab has stored and ends the sessions, so the next round starts from the
      // sign-in again.
      await page.evaluate(() => sessionStorage.clear());
      velmora.server.tokens.endAll();
    }
  });

  test('is no longer followed after the patient signs out of the consultation', async ({ velmora, page }) => {
    await velmora.signIn();
    await abrirEnlaceDeVideo(velmora);
    await velmora.choose('user', 'Salir');
    await page.locator('a:has(code:text-is("completa"))').click();
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('opens the consultation only after the patient’s identity is verified', async ({ velmora, page }) => {
    await page.goto(velmora.address(CONSULTA));
    await page.locator('a:has(code:text-is("verificar"))').click();
    await expect(page).toHaveURL(velmora.address('verificacion'));
    await expect(boton(page, 'Salir')).toBeVisible();
  });
});

test("the web site has no page at the address of the phone's sign-in page", async ({ velmora, page }) => {
  await velmora.signIn('completa', '/informes');
  await escribirDireccion(page, '/login');
  await expect(page).toHaveURL(velmora.address('inicio'));
  await expect(page.locator('app-header')).toBeVisible();
});

test.describe('a session that a video link opened', () => {
  test('closes without a message in the room when nobody is active, and the next page needs a sign-in', async ({ velmora, page }) => {
    // The clock is installed before the first page loads, so the page's timers run on it from the
    // start.
    await page.clock.install();
    await velmora.signIn();
    await abrirEnlaceDeVideo(velmora);
    // `fastForward` jumps ahead and fires each due timer at most once, as when a device wakes from
    // sleep. `runFor` then plays two more seconds with all their ticks.
    await page.clock.fastForward(700_000);
    await page.clock.runFor(2_000);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Another person may sit at the device by now.
    await irALasCitas(page);
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
  });

  test('ends in the room too, when the consultation is over and nobody is active', async ({ velmora, page }) => {
    await page.clock.install();
    await velmora.signIn();
    await abrirEnlaceDeVideo(velmora);
    await pulsar(page, 'Salir videoconsulta');
    await pulsar(page.getByRole('dialog'), 'Salir');
    await page.clock.runFor(3_000);
    await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
    // Holds the logout request back until `soltar` is called, so the state in between, with
    // "Saliendo" on the screen, can be observed.
    const soltar = await retener(page, '**/logoutZELKA');
    await page.clock.runFor(635_000);
    await expect(page.locator('app-header')).toHaveCount(0);
    await pulsar(page, 'Ir a las Citas');
    await expect(page.getByText('Saliendo')).toBeVisible();
    soltar();
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
  });

  test('ends when its tab is closed', async ({ velmora, page }) => {
    await velmora.signIn();
    await abrirEnlaceDeVideo(velmora);
    // The credential is read from an earlier request before the tab closes. Without its first
    // seven characters, it must form the end of the address that the delayed logout calls.
    const { authorization } = velmora.received('getInfoVideoconsultaAviso')[0];
    // Closing this way runs the page's own unload handlers but does not wait for them, so the
    // server's record is polled afterwards.
    await page.close({ runBeforeUnload: true });
    await expect.poll(() => velmora.received('logoutDelayedZELKA').some(({ address }) => address.endsWith(authorization.slice(7)))).toBe(true);
  });
});
