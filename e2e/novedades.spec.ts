/*
 * Checks that pages show what the service has now, and that the app tells the truth about a change
 * whose answer went missing. Stale pages are tested by rewriting an answer on its way to the
 * browser and then coming back by a notice, a link or the Back button. Lost answers are tested by
 * letting the service act while the app hears nothing, an error, or hears too late; the service's
 * own data then shows what really happened. The helper `tarde` gives back a function that lets the
 * service make the change later, and `retener` one that releases held requests. Such traps are set
 * just before the press they are meant for, so that earlier steps work normally.
 */
import { citasDe, vantea } from '@server/citacion/citas';
import { brotes } from '@server/covid/brotes';
import { dia } from '@server/world/tiempo';
import { barriers, boton, campo, enEuskera, expect, fichero, pestana, pulsar, retener, tarde, test, ventana, type Page, type Site } from './support';

/** A patient always reads what the health service has now, also at the second look. */

/** From now on the health service sends another text. */
async function cambiar(page: Page, operacion: string, de: string, a: string): Promise<void> {
  // The request still goes to the service, and only the raw text of the answer is changed. The
  // route stays in force until the test removes it.
  await page.route(`**/${operacion}*`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll(de, a) });
  });
}

/** The page, the operation that it reads, the text before and after a change, and the kind of notice that reports the change. */
const PAGINAS: [ruta: string, operacion: string, de: string, a: string, aviso?: number][] = [
  ['/inicio', 'getCitasVanteaPaciente', 'Aurora Villalta', 'Berta Nogales'],
  ['/citas', 'getCitasVanteaPaciente', 'Aurora Villalta', 'Berta Nogales', 5],
  ['/hoja-medicacion', 'getHojaTratamientoPaciente', 'ENALAPRIL 10 MG', 'ENALAPRIL 20 MG', 7],
  ['/informes', 'getReferenciasHCDSNSPaciente', 'Informe de alta', 'Informe de ingreso', 3],
  ['/cartilla-vacunacion', 'getVacunasPaciente', 'Gripe', 'Rabia', 4],
  ['/notificaciones', 'getNotificacionesPaciente?tipo=', 'un informe nuevo', 'dos informes nuevos', 2],
  ['/monitorizacion', 'getNotificacionesPacienteHoy', 'algo por encima', 'muy por encima', 1],
];

for (const [ruta, operacion, de, a, aviso] of PAGINAS) {
  test(`${ruta} shows the change after the notice, after Back and at the next visit`, async ({ velmora }) => {
    const { page } = velmora;
    // Ignores upper and lower case and takes the first visible match, since the same text may also
    // stand in a hidden part of the page.
    const texto = (que: string) => page.getByText(new RegExp(que, 'i')).filter({ visible: true }).first();
    await velmora.phone();
    await velmora.signInPhone('completa', ruta === '/inicio' ? '' : ruta);
    await expect(texto(de)).toBeVisible();
    if (aviso) {
      await cambiar(page, operacion, de, a);
      await velmora.push({ message: 'Hay novedades', additionalData: { id_usuario: '01000001', key_code: aviso } });
      await expect(texto(a)).toBeVisible();
      // From here the service sends the old text again. A page that shows the new text after this
      // has kept an old answer.
      await page.unrouteAll();
    }

    const ir = async (hash: string, titulo: string) => {
      // Changing the hash moves within the running app. Nothing is reloaded, so whatever the app
      // remembers is still there and could be shown by mistake.
      await page.evaluate((path) => void (location.hash = path), hash);
      await expect(page).toHaveTitle(titulo);
    };
    const titulo = await page.title();
    await ir('/links', 'Enlaces de interés - Velmora');
    // Without a notice the first change happens here, while another page is open, and Back is the
    // first chance to see it.
    if (!aviso) await cambiar(page, operacion, de, a);
    await page.goBack();
    // The expected text changes at each step. For /citas it is Berta after the notice, Aurora
    // after Back and Berta at the next visit; for /inicio it is Berta after Back and Aurora at the
    // next visit.
    await expect(texto(aviso ? de : a)).toBeVisible();
    await ir('/links', 'Enlaces de interés - Velmora');
    if (aviso) await cambiar(page, operacion, de, a);
    else await page.unrouteAll();
    await ir(ruta, titulo);
    await expect(texto(aviso ? a : de)).toBeVisible();
  });
}

test('a press on the badge of the open page reads the page again', async ({ velmora }) => {
  const page = await velmora.signIn();
  await page.getByRole('link', { name: 'Notificaciones', exact: true }).click();
  const noticia = page.getByText('Llama hoy a tu centro');
  await expect(page.getByText('Tienes un informe nuevo de Cardiología.').first()).toBeVisible();
  // Set only after the old text has been seen, so the new text can come from a second reading
  // alone.
  await cambiar(page, 'getNotificacionesPaciente?tipo=', 'Tienes un informe nuevo de Cardiología.', 'Llama hoy a tu centro');
  // The link leads to the page that is already open. If it added an entry, the patient would have
  // to press Back twice to leave.
  const entradas = await page.evaluate(() => history.length);
  await page.getByRole('link', { name: 'Notificaciones', exact: true }).click();
  await expect(noticia.first()).toBeVisible();
  expect(await page.evaluate(() => history.length), 'the way back is as long as before').toBe(entradas);
});

test('a refusal on the home page is shown once', async ({ velmora }) => {
  velmora.answer('getCitasVanteaPaciente', { status: 403, body: { detail: 'No puedes ver tus citas.' } });
  const page = await velmora.signIn();
  // Wait for the page to report its own failure, so that its requests are finished before they are
  // counted.
  await expect(page.getByText(/no hemos podido leer todas tus citas|No se pudo recuperar lo que tienes pendiente/)).toBeAttached();
  const pedidas = velmora.received('getCitasVanteaPaciente').length;
  await expect(page.getByRole('dialog')).toContainText('No puedes ver tus citas.');
  await pulsar(page, 'Aceptar');
  await velmora.go('/links');
  // After the refusal was accepted and the page left, neither a new request nor a second dialog
  // may follow.
  expect(velmora.received('getCitasVanteaPaciente')).toHaveLength(pedidas);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test.describe('when one of several lists cannot be read again in the background, all rows stay', () => {
  /** The app has its network again. */
  const volver = (page: Page) => page.evaluate(() => dispatchEvent(new Event('online')));

  for (const [ruta, operacion, fallo, nombre] of [
    ['/comunicacion/documentacion', 'getMisInformes', 'No se pudo recuperar el listado de tus informes.'],
    [
      '/informes',
      'getSolicitudesPruebasVanteaPaciente',
      'No se pudo recuperar el listado de analíticas y pruebas complementarias',
      'Analíticas y pruebas complementarias',
    ],
  ]) {
    test(ruta, async ({ velmora }) => {
      const page = await velmora.signIn('completa', ruta);
      // The second list lies on a tab of its own, which has to be opened first. The first page has
      // no tab to open.
      if (nombre) await pestana(page, nombre).click();
      const filas = page.locator('main .lista__fila').filter({ visible: true });
      await expect(filas.first()).toBeVisible();
      // The rows are compared word for word later, so the copy is taken only when nothing is
      // loading any more.
      await expect(page.locator('.cargando').filter({ visible: true })).toHaveCount(0);
      const antes = await filas.allTextContents();
      velmora.answer(operacion, { status: 500 });
      await volver(page);
      await expect(page.getByText(fallo)).toBeVisible();
      // The patient did not ask for this reading, so its failure is told on the page and not in a
      // dialog that interrupts.
      await expect(page.getByRole('dialog')).toHaveCount(0);
      expect(await filas.allTextContents()).toEqual(antes);
      // With the service working again, the next reading has to take the message away.
      velmora.heal(operacion);
      await volver(page);
      await expect(page.getByText(fallo)).toHaveCount(0);
    });
  }
});

test('the menu entry of a page that failed reads the page again', async ({ velmora }) => {
  // Only the first request fails. The entry for the page already open must therefore cause a
  // second one, not merely lead to the same address.
  velmora.answer('getInfoCitaVacunaCovid', { status: 500, times: 1 });
  const page = await velmora.signIn('vacuna', '/citas/solicitud-cita-vacuna-covid');
  await expect(page.getByText('No es posible realizar la solicitud de cita en estos momentos.')).toBeVisible();
  await velmora.choose('covid', 'Cita vacuna COVID-19');
  await expect(page.locator('.reserva')).toContainText('Selección de la vacuna');
});

/** The app reports the files as sent, and shows no failure. */
async function enviado(page: Page): Promise<void> {
  await expect(page.getByRole('dialog').last()).toContainText('Envío realizado con éxito.');
  await expect(page.getByText('No se pudo completar la solicitud.')).toHaveCount(0);
}

test.describe('when the service did it, but its answer got lost', () => {
  const tarjetas = (page: Page) => page.getByRole('tabpanel').getByRole('listitem');
  // The service does its work and only the answer is missing. With `times: 1` the app's next
  // request to this operation gets through.
  const perder = (velmora: Site, operacion: string) => velmora.answer(operacion, { lost: true, times: 1 });

  /** The line drops before the answer comes, as in a lift. Four seconds later it is back. */
  const cortar = ({ page }: Site, operacion: string) =>
    page.route(
      `**/${operacion}*`,
      async (route) => {
        // The service must have made the change before the line drops; what the app then sees is a
        // failed request for something that is done.
        await route.fetch();
        await page.context().setOffline(true);
        await route.abort();
        // Not awaited, so the test goes on while the browser is offline, and the app has to cope
        // with that gap by itself.
        setTimeout(() => void page.context().setOffline(false), 4_000);
      },
      { times: 1 },
    );

  // Each way of losing the answer is tried with one cancellation and with a booking for two
  // patients, which makes six tests.
  for (const [como, seguir] of [
    ['alone', perder],
    ['with the line', cortar],
  ] as const) {
    test(`a cancellation is reported as done: ${como}`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/citas');
      await expect(boton(tarjetas(page).first(), 'Anular')).toBeVisible();
      await seguir(velmora, 'setCancelarCitaVanteaPaciente');
      await pulsar(tarjetas(page).first(), 'Anular');
      await pulsar(page, 'Anular Cita');
      await expect(page.getByText('Cita anulada correctamente.')).toBeVisible();
    });

    // The second patient may only book, and has no list of appointments.
    for (const quien of ['euskera', 'debil'] as const) {
      test(`a booking leads to its confirmation: ${como}, ${quien}`, async ({ velmora, page }) => {
        // The texts below are Spanish, so this patient's language is changed before the sign-in.
        // For the other patient it has no effect.
        velmora.server.paciente('euskera').datos.idioma = 'es';
        await velmora.signIn(quien, '/citas/solicitud-cita');
        // Two levels of choice that use the same kind of button: first the group, then the service
        // inside it.
        for (const fila of ['Curas e inyectables', 'Cura o inyectable'])
          await page.locator('button.eleccion').filter({ hasText: fila }).first().click();
        const hueco = page.getByRole('radio', { name: / a las / }).first();
        await hueco.check();
        await seguir(velmora, 'setCitav42x');
        await pulsar(page, 'Aceptar cita');
        await expect(page.getByRole('heading', { name: 'Reserva de cita completada' })).toBeVisible();
      });
    }
  }

  test('a photograph is in the list', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    await pulsar(page, 'Subir imagen');
    const form = ventana(page, 'Subir una imagen');
    await form.getByLabel('Selecciona el tipo de imagen').selectOption({ index: 1 });
    await form.getByLabel('Título de la imagen').fill('Mancha nueva');
    await form.getByLabel('Descripción de la imagen').fill('En el brazo');
    await form.locator('input[type=file]').setInputFiles(fichero('foto.jpg', 1_000));
    perder(velmora, 'enviarPropuestaImagenes');
    await pulsar(form, 'Enviar');
    await enviado(page);
    await pulsar(page, 'Aceptar');
    // The report of success is not enough: the new row must also be in the list behind the dialog.
    await expect(page.getByText('Mancha nueva')).toBeVisible();
  });
});

test('the app asks at every visit what the patient may book', async ({ velmora }) => {
  velmora.server.paciente('euskera').datos.idioma = 'es';
  const page = await velmora.signIn('euskera', '/citas/solicitud-cita');
  const tipo = boton(page, /^Informes y recetas/);
  await expect(tipo).toContainText('Debido a que dispone de una cita anterior');
  await velmora.go('/citas');
  // That appointment has been cancelled.
  await cambiar(page, 'getInformacionServiciosCitacionUsuario', '"enabled":3', '"enabled":1');
  await velmora.go('/citas/solicitud-cita');
  await expect(tipo).toBeVisible();
  await expect(tipo).not.toContainText('Debido a que');
});

test('the menu entry of the open booking page asks again, while nothing is chosen', async ({ velmora }) => {
  // This patient may only book, so the sign-in leads straight to the booking page.
  const page = await velmora.signIn('debil');
  await expect(boton(page, /^Informes y recetas/)).toContainText('Debido a que dispone de una cita anterior');
  // Counts the requests at the service, because the page looks the same before and after the
  // second question.
  const veces = () => velmora.received('getInformacionServiciosCitacionUsuario').length;
  const antes = veces();
  await page.getByRole('link', { name: 'Cita previa' }).first().click();
  await expect.poll(veces).toBe(antes + 1);
});

test('an appointment that the centre restores after a cancellation is in the list again', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/citas');
  const tarjeta = page.getByRole('tabpanel').getByRole('listitem').filter({ hasText: 'San Gines' });
  const citas = citasDe(velmora.server.paciente('completa'));
  // Kept before the cancellation, which takes the appointment off the service's list. The same
  // object is put back later.
  const suya = citas.vantea.find(({ consultorio }) => consultorio === 'CONSULTORIO SAN GINES')!;
  await pulsar(tarjeta, 'Anular');
  await pulsar(page, 'Anular Cita');
  await expect(tarjeta).toHaveCount(0);
  citas.vantea = [...citas.vantea, suya];
  // The link leads to the page already open and makes it read again. An app that went on hiding
  // what the patient had cancelled would fail here, and the old message of success must be gone
  // too.
  await page.getByRole('navigation').getByRole('link', { name: 'Citas', exact: true }).first().click();
  await expect(tarjeta).toHaveCount(1);
  await expect(page.getByText('Cita anulada correctamente.')).toHaveCount(0);
});

test.describe('a list that a form needs and that failed', () => {
  test('is requested again by a button: the kinds of photograph', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 760 });
    velmora.answer('getTiposImagenes', { status: 500, times: 2 });
    await enEuskera(velmora, 'completa', '/comunicacion/documentacion');
    await pulsar(page, 'Igo irudia');
    const form = ventana(page, 'Igo irudi bat');
    await expect(form).toContainText('Ezin izan da aukeren zerrenda eskuratu.');
    expect(await barriers(page)).toEqual([]);
    // Pressed by keyboard. The button disappears once the list is there, so the focus has to move
    // to the field that takes its place, or a keyboard user would lose their position.
    await boton(form, 'Saiatu berriro').press('Enter');
    await expect(form.getByLabel('Aukeratu irudi mota')).toBeFocused();
    await form.getByLabel('Aukeratu irudi mota').selectOption({ index: 1 });
    await expect(form).not.toContainText('Ezin izan da aukeren zerrenda eskuratu.');
  });

  test('is requested again when the patient types in the field: the health centres', async ({ velmora }) => {
    // Only the first request fails, so typing in the field is enough to get the list.
    velmora.answer('getCentrosAP', { status: 500, times: 1 });
    const page = await velmora.signIn('completa', '/reclamaciones');
    await page.getByLabel('¿Qué deseas realizar?').selectOption({ index: 2 });
    await page.getByLabel(/^Centro:/).selectOption('Centros de Salud');
    await expect(page.getByText('No se pudo recuperar la lista de opciones.')).toBeVisible();
    // Types letter by letter, so the field sees real key presses. An option to click can exist
    // only if the list was requested again.
    await page.getByLabel(/^Centro de Salud:/).pressSequentially('orv');
    await page.getByRole('listbox').getByRole('option').first().click();
    await expect(page.getByText('No se pudo recuperar la lista de opciones.')).toHaveCount(0);
  });
});

/**
 * Matches success as well as failure. If the outcome is the wrong one, the check fails with the
 * text that was really shown, not with a dialog that was never found.
 */
const mensaje = (page: Page) => page.getByRole('dialog').filter({ hasText: /correctamente|No se pudo|problema/ });

test('when the answer gets lost, a new contact is there once and a deleted contact is gone', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/coronavirus/contactos');
  await pulsar(page, 'Añadir contacto');
  await campo(page, 'Nombre').fill('Eva');
  await campo(page, 'Primer apellido').fill('Gil');
  await campo(page, 'Teléfono').fill('600200009');
  await page.getByLabel('Ámbito de contagio').selectOption('Ocio');
  velmora.answer('setContactoCoronavirus', { lost: true, times: 1 });
  await pulsar(page, 'Enviar');
  await expect(mensaje(page)).toContainText('El contacto se añadió correctamente');
  await pulsar(mensaje(page), 'Aceptar');
  // Looks at the service's own data: an app that simply sent the contact again would leave two of
  // them.
  expect(brotes(velmora.server.paciente('completa')).caso.contactos.filter(({ nombre }) => nombre === 'Eva')).toHaveLength(1);

  await pulsar(page.locator('.lista__fila').filter({ hasText: 'Marta' }), 'Eliminar');
  // The first lost answer was used up by the new contact, so the deletion needs one of its own.
  velmora.answer('setContactoCoronavirus', { lost: true, times: 1 });
  await pulsar(page, 'Aceptar');
  await expect(mensaje(page)).toContainText('Contacto eliminado correctamente.');
});

test('when the answer gets lost, a self-test is reported as sent', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/coronavirus/positivos-autotest');
  // Gives day/month/year, such as 05/03/2026. The fixed time zone keeps the date right when the
  // computer running the test is in another one.
  const hoy = new Date(dia(0, 12)).toLocaleDateString('en-GB', { timeZone: 'Europe/Madrid' });
  await page.getByLabel('Fecha de realización del test').fill(hoy);
  await pulsar(page, 'Enviar');
  // Set between the two presses: "Enviar" only asks for confirmation, and "Aceptar" sends the
  // test.
  velmora.answer('setEnvioAutotest', { lost: true, times: 1 });
  await pulsar(page, 'Aceptar');
  await expect(mensaje(page)).toContainText('Autotest positivo enviado correctamente');
});

test('when the answer gets lost, a withdrawn attendance is reported as withdrawn', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/coronavirus/eventos');
  await pulsar(page, 'Eliminar asistencia');
  velmora.answer('setAsistenciaEventosCoronavirus', { lost: true, times: 1 });
  await pulsar(page, 'Aceptar');
  // The attendance is gone at the service, so the app must find that out and not show an error.
  await expect(mensaje(page)).toContainText('Se ha eliminado la asistencia');
});

/** A new message is the first one on the first page, while the patient looks at older messages, or at those of one kind. */

const noticia = 'Llama hoy a tu centro de salud.';

async function llega(page: Page): Promise<void> {
  const nueva = { id: 9999, tipo: 'monitorizacion', texto: { es: noticia, eu: null }, leido: 0, created: Date.now(), tipoAlarma: 3 };
  // Only the first page of the unfiltered list gets the new message. The app can show it only by
  // giving up both the page number and the filter.
  await page.route('**/getNotificacionesPaciente?tipo=todas&start=0*', async (route) => {
    const response = await route.fetch();
    const { notificaciones } = await response.json();
    // The new message and at most seven old ones, so eight at the most. The answer is written anew
    // with this one field.
    await route.fulfill({ response, json: { notificaciones: [nueva, ...notificaciones.slice(0, 7)] } });
  });
}

const lugares: Record<string, (page: Page) => Promise<void>> = {
  'on the second page': async (page) => {
    await boton(page, 'Página siguiente').click();
    // Waits until the second page is really the current one. Otherwise the new message could
    // appear without the app having had to go back.
    await expect(page.locator('[aria-current=page]').filter({ hasText: '2' })).toBeVisible();
  },
  'among the reports': async (page) => {
    const filtrar = boton(page, 'Filtrar:');
    // The filters may be folded behind this button. `isVisible` looks once and does not wait, so
    // the button is pressed only where it is shown.
    if (await filtrar.isVisible()) await filtrar.click();
    await boton(page, 'Informes').click();
    // No row of another kind is left, so the filter has taken effect before the message arrives.
    await expect(page.locator('.notif-list__fila').filter({ hasNotText: 'Informes:' })).toHaveCount(0);
  },
};

/**
 * Each entry pairs a way to open the messages with the press or notice that must lead to the new
 * one. The pair belongs together: the badge is tested in the web, the notice on a phone.
 */
const avisos: Record<string, [abrir: (velmora: Site) => Promise<Page>, pulsar: (velmora: Site) => Promise<unknown>]> = {
  'the badge of the web': [
    (velmora) => velmora.signIn('completa', '/notificaciones'),
    ({ page }) => page.getByRole('link', { name: 'Notificaciones', exact: true }).click(),
  ],
  'the notice of a phone': [
    async (velmora) => {
      await velmora.phone();
      return velmora.signInPhone('completa', '/notificaciones');
    },
    (velmora) => velmora.push({ message: 'Tienes un mensaje', additionalData: { id_usuario: '01000001', key_code: 2 } }),
  ],
};

for (const [lugar, ir] of Object.entries(lugares)) {
  // Inside this loop `pulsar` is the second function of the pair, not the imported helper. Two
  // places and two ways make four tests.
  for (const [aviso, [abrir, pulsar]] of Object.entries(avisos)) {
    test(`${lugar}: ${aviso} leads to the new message`, async ({ velmora }) => {
      const page = await abrir(velmora);
      await ir(page);
      // Comes after the move to the other page or filter, so the new message cannot have been read
      // before.
      await llega(page);
      await pulsar(velmora);
      await expect(page.getByText(noticia)).toBeVisible();
    });
  }
}

test('the notice of a report leads from the second page of the reports back to the first', async ({ velmora }) => {
  await velmora.phone();
  const page = await velmora.signInPhone('completa', '/informes');
  const primero = page.locator('lista-informes li, .lista__fila').filter({ visible: true }).first();
  const texto = await primero.innerText();
  await boton(page, 'Página siguiente').first().click();
  // The second page must be showing before the notice comes. Otherwise the comparison at the end
  // would hold without any change of page.
  await expect(primero).not.toHaveText(texto);
  await velmora.push({ message: 'Tienes un informe', additionalData: { id_usuario: '01000001', key_code: 3 } });
  // The row is read again and again until it is the one from the first page.
  await expect.poll(() => primero.innerText()).toBe(texto);
});

test('a new certificate neither closes the window over its sick leave nor folds the sick leave', async ({ velmora, page }) => {
  // Without a stored address, the window for the company's copy has a field to fill in, and that
  // text is what the reload could destroy.
  Object.assign(velmora.server.paciente('completa').datos, { email: null });
  // 864e5 ms are one day, so `parte(8)` is dated a week after `parte(1)`. The different guidParte
  // marks it as a new certificate and not as a changed one.
  const parte = (dia: number) => ({ guidParte: `p${dia}`, fechaParte: 1709593200000 + dia * 864e5, tipoParte: 'ParteConfirmacion' });
  // One open sick leave, without an end date. Between the two answers only its certificates
  // differ.
  const baja = (...listaPartes: object[]) => [{ fechaBaja: 1709593200000, fechaAlta: null, origen: 'AP', diagnostico: 'Gripe', listaPartes }];
  velmora.answer('getIncapcidadesTemporales', { body: baja(parte(1)) });
  await velmora.signIn('completa', '/comunicacion/incapacidades');
  await boton(page, 'Ver').click();
  await boton(page, 'Ejemplar empresa').click();
  const correo = page.getByRole('dialog').getByRole('textbox');
  await correo.fill('ana@correo.example');
  velmora.answer('getIncapcidadesTemporales', { body: baja(parte(1), parte(8)) });
  await page.evaluate(() => dispatchEvent(new Event('online')));
  // The first request came with the visit, the second with the `online` event. The short wait
  // after it gives the page time to draw the longer list.
  await expect.poll(() => velmora.received('getIncapcidadesTemporales')).toHaveLength(2);
  await page.waitForTimeout(500);
  // The text survives only if the row and its window were kept and not built again.
  await expect(correo).toHaveValue('ana@correo.example');
});

for (const [ruta, operacion, fallo] of [
  ['/listas-espera', 'getAllListasEspera', 'No se pudo recuperar tus listas de espera'],
  ['/copago', 'getSolicitudes', 'No se pudo recuperar el listado de solicitudes'],
  ['/control-coagulacion', 'getReferenciaAnticoagulacionPaciente', 'No se pudo recuperar el informe del control de anticoagulación.'],
])
  test(`${ruta}: a failure to read the page again is shown`, async ({ velmora, page }) => {
    velmora.expectReports = true;
    await velmora.signIn('completa', ruta);
    // The first reading must be finished before the service starts to fail; the test is about the
    // second one.
    await expect(page.locator('.main-content .cargando')).toHaveCount(0);
    velmora.answer(operacion, { status: 500 });
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(page.locator('main').getByText(fallo)).toBeVisible();
  });

test('when the answer gets lost, a reported attendance still leads to the PCR test', async ({ velmora, page }) => {
  await velmora.signIn('madre', '/coronavirus/eventos');
  await pulsar(page, 'Notificar asistencia');
  velmora.answer('setAsistenciaEventosCoronavirus', { lost: true, times: 1 });
  await pulsar(page, 'Aceptar');
  // The filter also lets a failure through, so that a wrong outcome is named in the error. The
  // right one must carry on to the PCR test, as after a normal answer.
  await expect(page.getByRole('dialog').filter({ hasText: /Ahora tienes|No se pudo/ })).toContainText('Ahora tienes que solicitar cita');
});

test('when the answer gets lost, a report is reported as sent', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/comunicacion/documentacion');
  await pulsar(page, 'Subir informe');
  const form = ventana(page, 'Subir un informe');
  await form.getByLabel('Selecciona documentos').setInputFiles(fichero('alta.pdf', 1000));
  await form.getByLabel('Selecciona el tipo de informe').selectOption('Informe médico');
  await form.getByLabel('Título del informe').fill('Alta de la clínica');
  await form.getByLabel('Descripción del informe').fill('Rodilla');
  await form.getByLabel('Fecha del informe').fill('20/12/2026');
  await form.getByLabel('Centro').fill('Clínica Norte');
  // Set after the whole form is filled, right before the one request that it is meant for.
  velmora.answer('subirInforme', { lost: true, times: 1 });
  await pulsar(form, 'Enviar');
  await enviado(page);
});

test('when the answer gets lost, the only request for aid of the period is reported as sent', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/copago/solicitud-ayuda');
  // Three steps come before the page with the choice and the consent.
  for (let i = 0; i < 3; i++) await pulsar(page, 'Siguiente');
  await page.getByRole('radio').first().check();
  await page.getByRole('checkbox').check();
  velmora.answer('solicitarCopago', { lost: true, times: 1 });
  await pulsar(page, 'Solicitar');
  // A second request in the same period would not do, so success can only come from finding the
  // first one.
  await enviado(page);
});

test('a patient who presses the menu entry several times while the service is slow still gets the page', async ({ velmora, page }) => {
  await velmora.signIn();
  // Holds the answers back until `soltar()` is called, which gives the patient time to press
  // again.
  const soltar = await retener(page, '**/getHojaTratamientoPaciente*');
  const entrada = async () => {
    await page.locator('#informacion-dropdown').click();
    await page
      .getByRole('menuitem', { name: /Tratamientos/ })
      .first()
      .click();
  };
  await entrada();
  await expect(page).toHaveTitle(/Medicación|Tratamientos/);
  // These presses meet a page whose data is still on its way. They must neither cancel that
  // request nor start another, as the count of one at the end shows.
  await entrada();
  await entrada();
  soltar();
  await expect(page.locator('main app-cargando')).toHaveCount(0);
  expect(velmora.received('getHojaTratamientoPaciente').length).toBe(1);
});

test('a cancellation that the service refuses with a reason is not reported as done, though the appointment is gone', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas');
  const tarjeta = page.getByRole('tabpanel').getByRole('listitem').first();
  await expect(tarjeta).toContainText('Videoconsulta');
  const citas = citasDe(velmora.server.paciente('completa'));
  // Takes the appointment off the service's list, so a look at the list alone would suggest that
  // the cancellation had worked.
  citas.vantea = citas.vantea.slice(1);
  // Here the service did answer, and with a reason. That answer counts for more than the missing
  // appointment, unlike a lost answer, where the missing appointment is the only evidence.
  velmora.answer('setCancelarCitaVanteaPaciente', { status: 500, phrase: 'La consulta ya ha empezado' });
  await pulsar(tarjeta, 'Anular');
  await pulsar(page, 'Anular Cita');
  await expect(page.getByText(/anulada correctamente|No se pudo anular/)).toHaveText(/No se pudo anular/);
});

for (const sinLista of [false, true]) {
  const cuando = sinLista ? ' and whose list could not be read again' : '';
  test(`a cancellation that never arrived is not reported as done when the hour of the appointment has come${cuando}`, async ({ velmora, page }) => {
    const citas = citasDe(velmora.server.paciente('completa'));
    // Two minutes ahead, so it is still in the list when the patient opens the page.
    citas.vantea = [vantea(Date.now() + 120_000, { descripcionServicio: 'Cura urgente' }), ...citas.vantea];
    await velmora.signIn('completa', '/citas');
    const tarjeta = page.getByRole('tabpanel').getByRole('listitem').filter({ hasText: 'Cura urgente' });
    await expect(tarjeta).toBeVisible();
    // In the second variant a failed reading of the list comes before the cancellation, so the app
    // has to judge without a fresh list from that moment.
    if (sinLista) {
      velmora.answer('getCitasVanteaPaciente', { status: 503 });
      await page.evaluate(() => dispatchEvent(new Event('online')));
      await expect(page.getByText('No se pudo recuperar el listado de citas de Atención Primaria').first()).toBeVisible();
      velmora.heal('getCitasVanteaPaciente');
    }
    await pulsar(tarjeta, 'Anular');
    // The service drops the appointment because its hour has come, not because anyone cancelled
    // it.
    citas.vantea = citas.vantea.slice(1);
    await page.evaluate(() => {
      const ahora = Date.now;
      // Moves the page's clock on by four minutes. The appointment was two minutes ahead and is
      // now about two minutes past, so its absence from the list proves nothing.
      Date.now = () => ahora() + 240_000;
    });
    // Each attempt fails at the gateway and the service never cancels, so "No se pudo anular" is
    // the only true report.
    velmora.answer('setCancelarCitaVanteaPaciente', { status: 504 });
    await pulsar(page, 'Anular Cita');
    // The longer limit leaves time for the app to look at the list before it decides.
    await expect(page.getByText(/anulada correctamente|No se pudo anular/)).toHaveText(/No se pudo anular/, { timeout: 15_000 });
  });
}

test('a rejection with a wish for another date is not reported as sent because of an earlier one without that wish', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas');
  await pestana(page, /pendientes/i).click();
  // Carries one rejection through to the last confirmation. The wish for another date is chosen
  // only on request; the two rejections in this test differ in nothing else.
  const rechazar = async (otraFecha: boolean) => {
    await pulsar(page.getByRole('tabpanel').getByRole('listitem').first(), /Aceptar \/ Rechazar/);
    await page.getByRole('radio', { name: 'Rechazar' }).check();
    if (otraFecha) await page.getByRole('radio', { name: 'Sí, volver a citar' }).check();
    await pulsar(page, 'Confirmar');
    await pulsar(page.getByRole('dialog', { name: 'Confirmación de cita' }), 'Rechazar cita');
  };
  // The first rejection fails for the patient but is made afterwards by `hacer()`. The service
  // then holds a rejection without the wish.
  const hacer = await tarde(page, 'setAceptarRechazarCitaPteConfirmar');
  await rechazar(false);
  await pulsar(page.getByRole('dialog').filter({ hasText: 'No se pudo' }), 'Aceptar');
  await hacer();
  // The second rejection never gets through. The app may find the earlier one, but must see that
  // it lacks the wish and so is not the one just sent.
  velmora.answer('setAceptarRechazarCitaPteConfirmar', { status: 502 });
  await rechazar(true);
  await expect(page.getByText(/No se pudo|correctamente/)).toHaveText(/No se pudo/, { timeout: 15_000 });
});

test.describe('a change that the service makes after the gateway has given up', () => {
  // The keys are the names of the operations. They are used to delay the request and, at the end,
  // to count what the service received.
  const CAMBIOS = {
    setCancelarCitaVanteaPaciente: async (page: Page) => {
      await pulsar(page.getByRole('tabpanel').getByRole('listitem').first(), 'Anular');
      await pulsar(page, 'Anular Cita');
    },
    setAceptarRechazarCitaPteConfirmar: async (page: Page) => {
      await pestana(page, /pendientes/i).click();
      await pulsar(page.getByRole('tabpanel').getByRole('listitem').first(), /Aceptar \/ Rechazar/);
      await pulsar(page, 'Confirmar');
      await pulsar(page.getByRole('dialog', { name: 'Confirmación de cita' }), 'Aceptar cita');
    },
  };
  // In here `cambiar` is the patient's action, not the function of the same name that rewrites
  // answers.
  for (const [operacion, cambiar] of Object.entries(CAMBIOS)) {
    test(`is reported as done, at once or at the next try: ${operacion}`, async ({ velmora, page }) => {
      await velmora.signIn('completa', '/citas');
      const desenlace = page.getByText(/No se pudo|correctamente/);
      let hacer = await tarde(page, operacion);
      // The app first asks before the service has made the change.
      const mirada = page.waitForResponse(`**/${operacion}*`).then(() => page.waitForResponse('**/getCitas*'));
      await cambiar(page);
      await mirada;
      await hacer();
      await expect(desenlace).toHaveText(/correctamente/, { timeout: 15_000 });

      // Second round: this time the patient reads of the failure first, and the change is made
      // after that. The next try has to find it.
      hacer = await tarde(page, operacion);
      await cambiar(page);
      await pulsar(page.getByRole('dialog').filter({ hasText: 'No se pudo' }), 'Aceptar');
      await hacer();
      await cambiar(page);
      await expect(desenlace).toHaveText(/correctamente/);
      // One request for each of the two changes. The repeated try noticed that the work was done
      // and sent no third one to the service.
      expect(velmora.received(operacion)).toHaveLength(2);
    });
  }
});

test.describe('a booking whose answer got lost', () => {
  const verHoras = async (page: Page) => {
    for (const fila of ['Curas e inyectables', 'Cura o inyectable']) await page.locator('button.eleccion').filter({ hasText: fila }).first().click();
    await expect(hora(page, 0)).toBeVisible();
  };
  // Counts from zero: 0 is the hour at 09:00 and 1 the one at 09:15, as the tests below expect.
  const hora = (page: Page, n: number) => page.getByRole('radio', { name: / a las / }).nth(n);
  const aceptar = async (page: Page, n = 0) => {
    await hora(page, n).check();
    await pulsar(page, 'Aceptar cita');
  };
  const pedir = (page: Page, n = 0) => verHoras(page).then(() => aceptar(page, n));
  const hecha = (page: Page) => page.getByRole('heading', { name: 'Reserva de cita completada' });
  // The appointments held by the service whose id starts with 'ENF', which are the ones made in
  // these tests. The count shows whether an hour was booked twice, whatever the page says.
  const suyas = (velmora: Site) => citasDe(velmora.server.paciente('euskera')).vantea.filter(({ idCita }) => idCita!.startsWith('ENF'));
  const aviso = (page: Page, texto: string) => page.getByRole('dialog').filter({ hasText: texto });
  const HECHA = 'La cita que pediste antes quedó reservada:';
  const OCUPADA = 'Lo sentimos esta cita acaba de ser reservada y ya no está disponible';
  const SIN_SABER = 'No sabemos si la cita que pediste antes quedó reservada:';

  test.beforeEach(async ({ velmora }) => {
    // Before the sign-in, because the expected texts are in Spanish.
    velmora.server.paciente('euskera').datos.idioma = 'es';
    await velmora.signIn('euskera', '/citas/solicitud-cita');
  });

  test('is found after a weak signal, while the browser still reports a connection', async ({ page }) => {
    await page.route(
      '**/setCitav42x*',
      async (route) => {
        // First the booking reaches the service, then all further requests are cut, and only then
        // is the answer dropped. In this order the app's first look at the appointments already
        // fails, although the browser reports a connection.
        await route.fetch();
        await page.route('**/*.svc/**', (otra) => otra.abort());
        // After eight seconds the service can be reached again, and the app must still be looking
        // by then.
        setTimeout(() => void page.unroute('**/*.svc/**'), 8_000);
        await route.abort();
      },
      { times: 1 },
    );
    await pedir(page);
    await expect(hecha(page)).toBeVisible();
  });

  // Two ways to begin again. The reload is the harder one: the app loses its memory, so what it
  // knows of the unfinished booking must have been kept elsewhere. It waits for "Reintentar"
  // first, so that the failure is known before the page goes.
  const OTRA_VEZ: [como: string, empezar: (page: Page) => Promise<unknown>][] = [
    ['pressed "Reintentar"', (page) => pulsar(page, 'Reintentar')],
    [
      'loaded the page again',
      (page) =>
        boton(page, 'Reintentar')
          .waitFor()
          .then(() => page.reload()),
    ],
  ];
  for (const [como, empezar] of OTRA_VEZ) {
    test(`made late: a patient who has ${como} and chosen the same hour has one appointment`, async ({ velmora, page }) => {
      const reservar = await tarde(page, 'setCitav42x');
      await pedir(page);
      await empezar(page);
      await verHoras(page);
      // The booking is made after the hours have been shown, so the page still offers the hour
      // that the patient has meanwhile received. Choosing it must lead to the confirmation of that
      // appointment and not to a second one or an error.
      await reservar();
      await aceptar(page);
      await expect(hecha(page)).toBeVisible();
      expect(suyas(velmora)).toHaveLength(1);
    });
  }

  test('made late twice: the patient reads of both appointments when they begin again', async ({ velmora, page }) => {
    const una = await tarde(page, 'setCitav42x');
    await pedir(page);
    await pulsar(page, 'Reintentar');
    // The second booking needs a delay of its own, so that each can be released separately.
    const otra = await tarde(page, 'setCitav42x');
    await pedir(page, 1);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await una();
    await otra();
    await pulsar(page, 'Reintentar');
    // The later hour is reported first. Each message has to be accepted before the choice of
    // services can be used.
    for (const cuando of ['a las 09:15 h', 'a las 09:00 h']) await pulsar(aviso(page, HECHA).filter({ hasText: cuando }), 'Aceptar');
    await expect(page.locator('button.eleccion').first()).toBeVisible();
    expect(suyas(velmora)).toHaveLength(2);
  });

  test('made late: the patient reads of it on any page, and a slow page still opens', async ({ page, velmora }) => {
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    let lecturas = 0;
    // Counts the requests and never answers them, so the page of vaccinations stays in its loading
    // state.
    await page.route('**/getVacunasPaciente*', () => void lecturas++);
    await velmora.go('/cartilla-vacunacion');
    await expect.poll(() => lecturas).toBe(1);
    // The app looks for the unfinished booking in the background, whichever page is open. The
    // interval can be long, hence the limit of 40 seconds.
    await page.waitForResponse('**/getCitasVanteaPaciente*', { timeout: 40_000 });
    // The look at the appointments must not make the slow page start over, or the page might never
    // open.
    expect(lecturas).toBe(1);
    await reservar();
    await expect(aviso(page, HECHA)).toContainText('a las 09:00 h', { timeout: 40_000 });
  });

  test('made late: a patient who has chosen another hour is asked first, even if the appointments load slowly', async ({ velmora, page }) => {
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await reservar();
    // The booking exists already, but the list that would show it takes four seconds. The app must
    // wait for it before it books the other hour.
    velmora.answer('getCitasVanteaPaciente', { delay: 4_000 });
    await pulsar(page, 'Reintentar');
    await pedir(page, 1);
    await expect(page.getByText('¿Quieres reservar también la que acabas de elegir?')).toBeVisible();
    // The question alone has booked nothing: there is still just the first appointment.
    expect(suyas(velmora)).toHaveLength(1);
  });

  test('made late: after a reload, a patient who has chosen another hour is asked first', async ({ velmora, page }) => {
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await page.reload();
    // The page has no memory of the first attempt after the reload, and at this moment the service
    // has not made the booking either.
    await verHoras(page);
    await reservar();
    await aceptar(page, 1);
    await expect(aviso(page, HECHA)).toContainText('a las 09:00 h');
    // "No" leads back to the hours, with the earlier appointment as the only one.
    await pulsar(page, 'No');
    await expect(hora(page, 1)).toBeVisible();
    expect(suyas(velmora)).toHaveLength(1);
  });

  test('made late for a child: the parent reads of it when they act for the child again', async ({ velmora, page }) => {
    const serLeo = async () => {
      await velmora.go('/usuario/representacion');
      await page.getByRole('button', { name: /Acceder: Leo/ }).click();
      await page.waitForURL('**/inicio');
      await velmora.go('/citas/solicitud-cita');
    };
    // The preparation has signed in another patient, so that one leaves before the parent signs
    // in.
    await velmora.choose('user', 'Salir');
    await page.locator('a:has(code:text-is("madre"))').click();
    await page.waitForURL('**/inicio');
    await serLeo();
    await pulsar(page.getByRole('dialog'), 'Aceptar');
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await velmora.choose('user', 'Volver a tu usuario');
    await expect(page.locator('app-header')).toContainText(/Maite/i);
    // The booking is made while the parent acts for themselves. It belongs to the child, so the
    // message has to wait until the parent acts for the child again.
    await reservar();
    await serLeo();
    await expect(aviso(page, HECHA)).toContainText('a las 09:00 h');
  });

  test('made late: after a refusal of the same hour as taken, the patient reads of it before booking another hour', async ({ velmora, page }) => {
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await pulsar(page, 'Reintentar');
    // A single refusal: the service calls the hour taken, while the first request for it is still
    // unfinished. The app may not conclude that the first booking failed.
    velmora.answer('setCitav42x', { status: 500, phrase: OCUPADA, times: 1 });
    await pedir(page);
    await pulsar(aviso(page, OCUPADA), 'Aceptar');
    await reservar();
    // Choosing another hour must first bring up the earlier booking. The count of one shows that
    // the new hour has not been booked behind the message.
    await aceptar(page, 1);
    await expect(aviso(page, HECHA)).toContainText('a las 09:00 h');
    expect(suyas(velmora)).toHaveLength(1);
  });

  // The answer and the number of appointments afterwards: "No" keeps the one made late, "Sí" adds
  // the hour just chosen.
  for (const [respuesta, citas] of [
    ['No', 1],
    ['Sí', 2],
  ] as const) {
    test(`made late: a patient who has chosen another hour is asked, and answers "${respuesta}"`, async ({ velmora, page }) => {
      const reservar = await tarde(page, 'setCitav42x');
      await pedir(page);
      await pulsar(page, 'Reintentar');
      await verHoras(page);
      await reservar();
      await aceptar(page, 1);
      await expect(aviso(page, HECHA)).toContainText('a las 09:00 h');
      await pulsar(page, respuesta);
      // After "Sí" the confirmation is shown; after "No" the hours are there to choose from again.
      await expect(respuesta === 'Sí' ? hecha(page) : hora(page, 1)).toBeVisible();
      expect(suyas(velmora)).toHaveLength(citas);
    });
  }

  test('made late: a patient who has left the failed page reads of it once, when they begin again', async ({ velmora, page }) => {
    const reservar = await tarde(page, 'setCitav42x');
    await pedir(page);
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await velmora.go('/inicio');
    await reservar();
    await velmora.go('/citas/solicitud-cita');
    // Accepting the message settles the matter. The booking that follows goes straight to its
    // confirmation, without a question about the earlier one.
    await pulsar(aviso(page, HECHA), 'Aceptar');
    await pedir(page);
    await expect(hecha(page)).toBeVisible();
  });

  /** Sends a booking, leaves it while it is on its way, and opens the page again. */
  async function dejarEnviando(velmora: Site): Promise<() => void> {
    const { page } = velmora;
    // The request is held, so the page is still sending when the patient goes back and confirms
    // with "Salir".
    const soltar = await retener(page, '**/setCitav42x*');
    await pedir(page);
    await expect(page.getByText('Reservando cita...')).toBeVisible();
    await page.goBack();
    await pulsar(page, 'Salir');
    // The old page has to be gone before the new one opens. Otherwise the next steps could act on
    // the one being left.
    await expect(page.locator('.reserva')).toHaveCount(0);
    await velmora.go('/citas/solicitud-cita');
    // The caller decides when the service may answer, and so what the patient does in the
    // meantime.
    return soltar;
  }

  test('still on its way: a patient who books another hour meanwhile reads of both', async ({ velmora, page }) => {
    const soltar = await dejarEnviando(velmora);
    await pedir(page, 1);
    // The second booking has been started before the first gets its answer. The first is then
    // reported in a message and the second by its own page, and both are real.
    soltar();
    await pulsar(aviso(page, 'Reserva de cita completada'), 'Aceptar');
    await expect(hecha(page)).toBeVisible();
    expect(suyas(velmora)).toHaveLength(2);
  });

  test('still on its way: leaving another form meanwhile is not reported as leaving a form that is being sent', async ({ velmora, page }) => {
    const soltar = await dejarEnviando(velmora);
    await velmora.go('/incidencias');
    await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
    await page.locator('app-header').getByRole('link', { name: 'Citas', exact: true }).first().click();
    // Tied to the start of the text: the warning must speak of what was typed in this form, not of
    // the booking that is still being sent from another page.
    await expect(page.getByRole('dialog')).toContainText(/^Si sales ahora, perderás lo que has rellenado/);
    soltar();
    // The outcome of the booking still reaches the patient, although its page is no longer open.
    await expect(aviso(page, 'Reserva de cita completada')).toBeVisible();
  });

  test('when the appointments cannot be read, the patient is asked once, and can book again', async ({ velmora, page }) => {
    // This booking never reaches the list: the service refuses it once and does not make it later.
    velmora.answer('setCitav42x', { status: 503, times: 1 });
    await pedir(page);
    // With the list out of reach the app cannot tell whether the first booking was made. It has to
    // say so and leave the choice to the patient.
    velmora.answer('getCitasVanteaPaciente', { status: 503 });
    await pulsar(page, 'Reintentar');
    await pedir(page, 1);
    await pulsar(aviso(page, SIN_SABER), 'Sí');
    await expect(hecha(page)).toBeVisible();
    // The patient has answered this question, and is not asked again.
    await velmora.go('/inicio');
    await velmora.go('/citas/solicitud-cita');
    // The list still cannot be read, but the doubt was settled by the earlier "Sí", so no question
    // may come between.
    await pedir(page, 2);
    await expect(hecha(page)).toBeVisible();
    // The second and the third hour. The first request was refused and has left nothing behind.
    expect(suyas(velmora)).toHaveLength(2);
  });
});

test('"Reintentar" continues with the PCR test that an event asks for', async ({ velmora }) => {
  const page = await velmora.signIn('madre', '/coronavirus/eventos');
  // Fails the first reading of the booking page that the event leads to.
  velmora.answer('getConsultoriosMultiAgenda', { status: 503, times: 1 });
  await pulsar(page, 'Notificar asistencia');
  await pulsar(page, 'Aceptar');
  await pulsar(page.getByRole('dialog').filter({ hasText: 'Ahora tienes' }), 'Aceptar');
  await pulsar(page, 'Reintentar');
  // The retry must remember that it is about the PCR test. A plain booking would begin with the
  // choice of a service instead of a centre.
  await expect(page.locator('.reserva')).toContainText('Selección de centro de realización');
});

test('a contact that never arrived is not reported as added, although the list could not be read before', async ({ velmora, page }) => {
  const anadir = async (nombre: string, telefono: string) => {
    await pulsar(page, 'Añadir contacto');
    await campo(page, 'Nombre').fill(nombre);
    await campo(page, 'Primer apellido').fill('Gil');
    await campo(page, 'Teléfono').fill(telefono);
    await page.getByLabel('Ámbito de contagio').selectOption('Ocio');
  };
  await velmora.signIn('completa', '/coronavirus/contactos');
  await anadir('Eva', '600200009');
  // From here the list fails, while adding a contact still works. The app's last list is therefore
  // one without Eva.
  velmora.answer('getCasoCoronavirus', { status: 503 });
  await pulsar(page, 'Enviar');
  await pulsar(page.getByRole('dialog').filter({ hasText: 'El contacto se añadió correctamente' }), 'Aceptar');
  await expect(page.locator('.con-lateral')).toContainText('No se pudo recuperar');
  await anadir('Luis', '600200010');
  // Now the list can be read again and the sending fails. The new list is longer than the one the
  // app knew, but by Eva and not by Luis. Comparing lengths alone would report the wrong contact
  // as added.
  velmora.heal('getCasoCoronavirus');
  velmora.answer('setContactoCoronavirus', { status: 503, times: 1 });
  await pulsar(page, 'Enviar');
  await expect(page.getByRole('dialog').filter({ hasText: 'No se pudo añadir el contacto' })).toBeVisible();
});

test('the badge leads to all messages, even while a filtered list is still on its way', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/notificaciones');
  const monitorizacion = page.locator('.notif-list__fila').filter({ hasText: 'Monitorización' }).first();
  await expect(monitorizacion).toBeVisible();
  // Only the list of reports is held; the request for all messages passes.
  const soltar = await retener(page, '**/getNotificacionesPaciente*tipo=informes*');
  await boton(page, 'Informes').click();
  await page
    .locator('app-header')
    .getByRole('link', { name: /Notificaciones/ })
    .first()
    .click();
  // The filter has already been reset while the older request is still open.
  await expect(boton(page, 'Todas')).toHaveAttribute('aria-pressed', 'true');
  // The answer for the reports arrives last. It belongs to a filter that is no longer chosen, so
  // it must not replace the list of all messages.
  soltar();
  await expect(monitorizacion).toBeVisible();
});
