/*
 * Runs the app against replies that are malformed, unknown or as bare as allowed, and checks that
 * it reports, ignores or tolerates them. Each test sets its replies with `velmora.answer`, or
 * edits the patient's record, before it signs in, because the pages read them as they open. A test
 * that provokes an error report sets `expectReports` first. The second group leaves it unset while
 * it feeds the bodies of `LEAN_REPLIES` to whole areas of pages, so there a report counts as a
 * failure.
 */
import { citasDe } from '@server/citacion/citas';
import { LEAN_REPLIES } from '@server/contract/lean-replies';
import { campo, expect, pestana, pulsar, test, ventana, type Site } from './support';

test.describe('a reply of the wrong form', () => {
  // `orden` is the field that is absent here. The first case sends the record as it stands and the
  // second adds `orden` as text, so the two differ in that field alone.
  const enlace = { id: 1, descripcionES: 'Portal', descripcionEU: null, enlaceES: 'https://salud.example', enlaceEU: null, visible: true };
  const malas = [
    ['a record without one of its fields', [enlace]],
    ['a record with a value of another type', [{ ...enlace, orden: 'primero' }]],
    ['null in place of a list', null],
  ] as const;

  for (const [name, body] of malas) {
    test(`${name} is reported on its page only`, async ({ velmora, page }) => {
      velmora.expectReports = true;
      velmora.answer('getEnlacesInteres', { body });
      await velmora.signIn('completa', '/links');
      await expect(page.getByRole('dialog')).toHaveText(/No se pudo recuperar el listado de enlaces\. Inténtalo más tarde\./);
      await page.getByRole('button', { name: 'Aceptar' }).click();
      await expect(page).toHaveURL(velmora.address('inicio'));
      // The link expected after this has another name than the `Portal` of the bad bodies, so it
      // can only come from a good reply read on the second visit.
      velmora.heal('getEnlacesInteres');
      await velmora.go('/links');
      await expect(page.getByRole('link', { name: 'Portal de salud de Orvania' })).toBeVisible();
    });
  }

  test('when one of two lists cannot be read, the other is still shown', async ({ velmora, page }) => {
    velmora.expectReports = true;
    // The text stands where a date belongs, and only in this list. The row expected at the end
    // belongs to the other one, and is looked for once the dialog is closed.
    velmora.answer('getCitasHCIPaciente', { body: [{ fechaHora: 'mañana' }] });
    await velmora.signIn('completa', '/citas');
    await expect(page.getByRole('dialog')).toContainText('No se pudo recuperar el listado de citas de Atención Especializada.');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('.lista__fila').filter({ hasText: 'Extracción de sangre' })).toBeVisible();
  });

  test('codes that the app does not know yet change nothing', async ({ velmora, page }) => {
    const ana = velmora.server.paciente('completa');
    ana.secciones = [...ana.secciones, 'telepatia:view', 'citas:soon'];
    Object.assign(ana.datos, { nuevasVersiones: [{ idVersion: '9', fecha: 1, dispositivo: 9 }], verificacionUsuarioEstado: 99 });
    // The appointment is changed in place, so this works only as long as `citasDe` hands out the
    // objects from which the server answers. `hasText` ignores case, so the row is found whether
    // or not the specialty is shown in capitals.
    const [cita] = citasDe(ana).hci;
    Object.assign(cita, { estado: 'Soñada', modalidad: 'Telepática', especialidad: 'ONIROLOGIA' });
    await velmora.signIn('completa', '/citas');
    await expect(page.locator('.lista__fila').filter({ hasText: 'Onirologia' })).toBeVisible();
  });
});

test.describe('the leanest replies that the server may give', () => {
  const SESION = 'getObtenerDatosBasicosPacienteZELKA';

  /** Ana keeps her full record, so that every page is open. Every error report of the app, such as a refused reply, fails the test. */
  function escatimar(velmora: Site): void {
    // The reply that opens the session is left out, because it must carry the token of this very
    // session. The first test below trims that one in its own way.
    for (const [operation, body] of Object.entries(LEAN_REPLIES)) if (operation !== SESION) velmora.answer(operation, { body });
  }

  test('let a patient sign in', async ({ velmora, page }) => {
    // Lets the server answer and keeps nothing but its token, which is put over the lean body.
    // `token` comes last in the spread, so it wins over one that the lean body may hold.
    await page.route(`**/${SESION}`, async (route) => {
      const { token } = await (await route.fetch()).json();
      await route.fulfill({ json: { ...(LEAN_REPLIES[SESION] as object), token } });
    });
    await velmora.signIn();
    await expect(page.getByRole('heading', { name: 'Inicio' })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  const areas = {
    user: ['usuario/datos', 'usuario/centros-sanitarios', 'usuario/solicitud-representacion', 'notificaciones', 'links', 'otras-apps'],
    care: ['inicio', 'citas', 'citas/solicitud-cita', 'informes', 'hoja-medicacion', 'monitorizacion', 'control-coagulacion'],
    records: ['cartilla-vacunacion', 'datos-embarazo', 'voluntades-anticipadas', 'listas-espera', 'donacion', 'copago', 'copago/solicitud-ayuda'],
    communication: ['documentacion', 'incapacidades', 'volantes', 'instrucciones'].map((ruta) => `comunicacion/${ruta}`),
    'COVID-19': ['contactos', 'eventos', 'pruebas/resultados-elisa'].map((ruta) => `coronavirus/${ruta}`),
  };
  for (const [area, rutas] of Object.entries(areas)) {
    test(`are shown without a failure or a technical word: ${area}`, async ({ velmora, page }) => {
      escatimar(velmora);
      await velmora.signIn();
      const sinFallo = async () => {
        // The wait for loading comes first, since a page that is still empty would pass the search
        // for bad words. `useInnerText` limits that search to text that is rendered.
        await expect(page.locator('main .cargando:visible')).toHaveCount(0);
        await expect(page.locator('body')).not.toContainText(/null|undefined|NaN|\[object|No se (pudo|pudieron|ha podido)/, { useInnerText: true });
      };
      /** Opens every tab, and the tabs inside it. */
      const recorrer = async (nivel = 0) => {
        await sinFallo();
        // `nivel` counts the tab lists on screen: after a click at level 0, an inner list is
        // number 1. Where there is no list with that number, `all()` gives an empty array and the
        // recursion ends. `all()` does not wait, which is why `sinFallo` runs before it.
        for (const tab of await page.getByRole('tablist').nth(nivel).getByRole('tab').all()) {
          await tab.click();
          await expect(tab).toHaveAttribute('aria-selected', 'true');
          await recorrer(nivel + 1);
        }
      };
      for (const ruta of rutas) {
        await test.step(ruta, async () => {
          await velmora.go(`/${ruta}`);
          // Without this check, a page that sends the patient elsewhere would pass on the strength
          // of the other page.
          await expect(page).toHaveURL(velmora.address(ruta));
          await recorrer();
        });
      }
    });
  }

  test('a reply with past appointments that has no list counts as empty', async ({ velmora, page }) => {
    // `times: 1` spends the reply without a list on the first request. A second request shows that
    // the app went on asking, and the visible row that it used what came next.
    velmora.answer('getCitasVanteaPacienteAnterioresPolling', { body: { nextFechaDesde: 1 }, times: 1 });
    await velmora.signIn('completa', '/citas');
    await pestana(page, 'Citas anteriores').click();
    await expect.poll(() => velmora.received('getCitasVanteaPacienteAnterioresPolling').length).toBeGreaterThan(1);
    await expect(page.locator('.lista__fila:visible').first()).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('an address whose ids are numbers can be changed', async ({ velmora, page }) => {
    escatimar(velmora);
    await velmora.signIn('completa', '/usuario/datos');
    await pulsar(page, 'Editar: Datos de contacto');
    await pulsar(ventana(page, 'Aviso'), 'Aceptar');
    await campo(page, 'País de residencia').fill('España');
    await page.getByRole('combobox', { name: /Calle/ }).fill('mayor');
    await page.getByRole('option', { name: /Calle Mayor/ }).click();
    await campo(page, 'Código Postal').fill('20801');
    await page.getByRole('textbox', { name: /principal/i }).fill('600100200');
    await pulsar(page, 'Enviar solicitud');
    await pulsar(ventana(page, 'Resumen de la solicitud'), 'Enviar');
    await campo(page, 'Introduce tu contraseña actual').fill('Velmora1');
    await page.keyboard.press('Enter');
    // `cambiosLocalidad` is JSON inside the body, so it is parsed again. Matching against an array
    // of one also requires that exactly one request was sent.
    const enviadas = () => velmora.received('solicitarCambioDatosDemograficos').map(({ body }) => JSON.parse(body.cambiosLocalidad));
    await expect.poll(enviadas).toMatchObject([{ idVial: 1, idEntidadSingular: 7, idProvincia: '20' }]);
  });
});
