/*
 * The tests fill in part of a form, or begin a booking, and then try to leave by Back, the phone's
 * button, a link, a notice, a lost network or a closed tab. If something would be lost, the
 * question in PREGUNTA must appear, and "Seguir aquí" must leave the values as they were; if
 * nothing would be lost, the way out must work at once. Sending is covered as well: retener holds
 * a request open, a prepared 500 makes it fail, and the form must still have its contents. Such
 * answers and held requests are set up before the press that sends.
 */
import { infoVacunaCovid } from '@server/citacion/vacuna-covid';
import { boton, campo, expect, fichero, pulsar, retener, test, ventana, type Page, type Site } from './support';

/** Values that the patient has typed, chosen or attached are never lost without a question. */

const PREGUNTA = 'Si sales ahora, perderás lo que has rellenado.';
/**
 * Written with its first slash, like the paths given to signIn and go. velmora.address takes the
 * path without it, hence the slice(1) where the address is compared.
 */
const AYUDA = '/copago/solicitud-ayuda';

/** Opens a booking after its first step. */
async function empezarReserva(velmora: Site): Promise<Page> {
  // The language is changed on the server before signing in, so that the Spanish labels used by
  // the tests are on the page.
  velmora.server.paciente('euskera').datos.idioma = 'es';
  // Signing in at /links puts a known page before the booking in the history. Tests that go back
  // out of the booking can then expect to arrive there.
  const page = await velmora.signIn('euskera', '/links');
  await velmora.go('/citas/solicitud-cita');
  await page.locator('button.eleccion').first().press('Enter');
  // "Volver" is absent on the first step, so its presence shows that the booking has moved on to
  // the second.
  await expect(boton(page, 'Volver')).toBeVisible();
  return page;
}

/**
 * The result is a locator, which searches the page anew at each use. A test can therefore close
 * the window, open it again and go on with the same variable.
 */
const subirImagen = async (page: Page) => {
  await pulsar(page, 'Subir imagen');
  return ventana(page, 'Subir una imagen');
};

test.describe("Android's back button", () => {
  const enMovil = async (velmora: Site, ruta = '') => {
    await velmora.phone();
    return velmora.signInPhone('completa', ruta);
  };
  // On Android, Cordova reports the phone's own button as this event. It is not the same as
  // page.goBack(), which moves through the browser's history directly.
  const atras = (velmora: Site) => velmora.deviceEvent('backbutton');

  test('closes the health card, and does nothing else', async ({ velmora }) => {
    const page = await enMovil(velmora);
    await page
      .getByRole('button', { name: /tarjeta sanitaria/i })
      .first()
      .click();
    await expect(page.getByRole('dialog')).toBeVisible();
    // Each press may undo one thing only. The first closes the card and leaves the home page as it
    // is; the second finds nothing open and asks whether to leave the app; the third closes that
    // question.
    await atras(velmora);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveTitle(/Inicio/);
    await atras(velmora);
    await expect(page.getByText('¿Estás seguro que deseas salir?')).toBeVisible();
    // The question has a cross too, so the back button closes it.
    await atras(velmora);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('asks before it closes a window with a text and a photograph, and before it leaves a page', async ({ velmora }) => {
    const page = await enMovil(velmora, '/comunicacion/documentacion');
    const form = await subirImagen(page);
    // The window is still empty, so it closes without a question, and the page under it stays.
    await atras(velmora);
    await expect(form).toHaveCount(0);
    await expect(page).toHaveURL(/documentacion$/);

    // The window is opened again from the start. The variable form finds this second one too.
    await subirImagen(page);
    await form.getByLabel('Selecciona imágenes').setInputFiles(fichero('ojo.png', 1000));
    await form.getByLabel('Título de la imagen').fill('Ojo rojo');
    await atras(velmora);
    await expect(page.getByText(PREGUNTA)).toBeVisible();
    await pulsar(page, 'Seguir aquí');
    // After the refusal both kinds of content are checked, the typed title and the attached file,
    // since a window that was built anew could lose either of them.
    await expect(form.getByLabel('Título de la imagen')).toHaveValue('Ojo rojo');
    await expect(form.locator('.adjuntar__file')).toHaveCount(1);
    await atras(velmora);
    await pulsar(page, 'Salir');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveURL(/documentacion$/);
    // The values went with the window, so nothing is left to ask about and this press leaves the
    // page directly.
    await atras(velmora);
    await expect(page).toHaveTitle(/Inicio/);
  });
});

test('a notice that is tapped outside the app asks before it leaves a form', async ({ velmora }) => {
  await velmora.phone();
  const page = await velmora.signInPhone('completa', '/incidencias');
  const descripcion = page.getByRole('textbox', { name: /Descripción/ });
  await descripcion.fill('No va');
  // The same notice is delivered twice. The first is refused and must leave the text alone; the
  // second must still ask again, and after "Salir" it opens the appointments. A refused notice may
  // therefore not block a later one.
  const tocar = () => velmora.push({ message: 'Tienes una cita nueva', additionalData: { id_usuario: '01000001', key_code: 5 } });
  await tocar();
  await pulsar(page, 'Seguir aquí');
  await expect(descripcion).toHaveValue('No va');
  await tocar();
  await pulsar(page, 'Salir');
  await expect(page).toHaveURL(/citas/);
});

test.describe('Back', () => {
  test('goes one step back in a wizard, and asks before it leaves what was typed in any step', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    await campo(page, 'Teléfono').fill('611222333');
    await pulsar(page, 'Siguiente');
    await expect(campo(page, 'Nº de cuenta')).toBeVisible();
    // Back moves from the second step to the first inside the same address. Nothing is lost by
    // that, so no question is expected and the telephone is still filled in.
    await page.goBack();
    await expect(campo(page, 'Teléfono')).toHaveValue('611222333');
    await expect(page).toHaveURL(velmora.address(AYUDA.slice(1)));
    // The page's own way out asks too.
    for (const salir of [() => page.goBack(), () => page.getByRole('link', { name: 'Volver solicitudes' }).click()]) {
      // Both ways out start from the same state, because "Seguir aquí" has to keep the form
      // exactly as it was before the next one is tried.
      await salir();
      await expect(page.getByText(PREGUNTA)).toBeVisible();
      await pulsar(page, 'Seguir aquí');
      await expect(campo(page, 'Teléfono')).toHaveValue('611222333');
    }
    await page.goBack();
    await expect(page.getByText(PREGUNTA)).toBeVisible();
    // Back answers no to the question, too.
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The Back before this one only closed the question, so the form is still there. This one asks
    // anew, and "Salir" then leads to the page from which the form was opened.
    await page.goBack();
    await pulsar(page, 'Salir');
    await expect(page).toHaveURL(velmora.address('copago'));
  });

  test('leaves at once when the typed text was deleted again', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/incidencias');
    const descripcion = page.getByRole('textbox', { name: /Descripción/ });
    await descripcion.fill('No va');
    // What counts is whether the form holds something now, not whether it was ever touched. With
    // the text back to empty, Back leaves without asking.
    await descripcion.fill('');
    await page.goBack();
    await expect(page).toHaveURL(velmora.address('links'));
  });

  test('leaves a booking without a question until an hour is accepted, and so does the menu', async ({ velmora }) => {
    const page = await empezarReserva(velmora);
    // The first Back returns from the second step to the first, where "Volver" is gone. The next
    // one leaves the booking for /links, without a question both times, since a chosen row is
    // quick to choose again.
    await page.goBack();
    await expect(boton(page, 'Volver')).toHaveCount(0);
    await page.goBack();
    await expect(page).toHaveURL(velmora.address('links'));

    // Marks an hour but does not accept it. The test uses it twice: once to leave at this point,
    // and once to press "Aceptar cita" first and then try to leave.
    const elegirHora = async () => {
      await velmora.go('/citas/solicitud-cita');
      await page.locator('button.eleccion').filter({ hasText: 'Consulta no presencial' }).click();
      await boton(page, 'Recogida de documentación').click();
      await page.getByRole('radio').first().check();
    };
    await elegirHora();
    await page.getByRole('navigation').getByRole('link', { name: 'Citas', exact: true }).first().click();
    await expect(page).toHaveURL(velmora.address('citas'));
    await elegirHora();
    // Accepting the hour is the step that makes the difference. The same menu link that has just
    // left without a question must now ask.
    await pulsar(page, 'Aceptar cita');
    await expect(page.getByLabel('Observaciones')).toBeVisible();
    await page.getByRole('navigation').getByRole('link', { name: 'Citas', exact: true }).first().click();
    await pulsar(page, 'Seguir aquí');
    // The step before has no accepted hour.
    await page.goBack();
    await expect(page.getByRole('radio').first()).toBeVisible();
    await page.getByRole('navigation').getByRole('link', { name: 'Citas', exact: true }).first().click();
    await expect(page).toHaveURL(velmora.address('citas'));
  });

  test('closes what lies over the page, and then leaves it', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/informes');
    await page.locator('main .boton-cubre').first().click();
    await expect(boton(page, 'Descargar')).toBeVisible();
    await page.goBack();
    // The window is closed by Back and the page stays. The same is then expected of the open user
    // menu, which is recognised by aria-expanded.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveTitle(/Informes/);
    await page.locator('#user-dropdown').click();
    await page.goBack();
    await expect(page.locator('#user-dropdown')).toHaveAttribute('aria-expanded', 'false');
    await page.locator('main .boton-cubre').first().click();
    await expect(boton(page, 'Descargar')).toBeVisible();
    // Two presses of a hurried finger.
    await page.evaluate(() => (history.back(), void setTimeout(() => history.back(), 200)));
    // The first of the two steps closes the window and the second, 200 ms later, has to leave the
    // page, even if the window is still closing. One step forward must then find the reports
    // again.
    await expect(page).toHaveURL(velmora.address('links'));
    await page.goForward();
    await expect(page).toHaveURL(velmora.address('informes'));
  });

  test('after a request that was sent, does not open an empty form for the same period', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    await campo(page, 'Teléfono').fill('611222333');
    // Three presses lead from the step with the telephone to the one with the final choices. The
    // steps between need no input from this patient.
    for (let i = 0; i < 3; i++) await pulsar(page, 'Siguiente');
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();
    await pulsar(page, 'Solicitar');
    await pulsar(ventana(page, 'Confirmación'), 'Aceptar');
    await expect(page.getByText('Ya has enviado una solicitud para el periodo actual.')).toBeVisible();
    await page.goBack();
    // The form was sent, so Back may neither show it again nor ask about values that are no longer
    // at risk.
    await expect(page.locator('app-copago-solicitud')).toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});

test.describe('without a network', () => {
  const SIN_CONEXION = /conexión a Internet/;
  // In milliseconds. Three tests stay offline this long and then look whether something is still
  // there; without a fixed wait that check would pass before the app had time to react. The last
  // test of the group shows the other side: 2,000 ms at a time must change nothing.
  const MAS_QUE_UN_TUNEL = 6_000;

  test('a page with typed values stays and reports the loss, and any other page gives way to the home page', async ({ velmora, context }) => {
    const page = await velmora.signIn('completa', '/incidencias');
    await campo(page, 'Teléfono').fill('611222333');
    await context.setOffline(true);
    await expect(page.getByText(SIN_CONEXION)).toBeVisible();
    await expect(campo(page, 'Teléfono')).toHaveValue('611222333');
    await context.setOffline(false);
    await expect(page).toHaveURL(velmora.address('incidencias'));
    // The reload drops the typed telephone. The second half can then open a page where nothing
    // would be lost, and that one has to give way to the home page.
    await page.reload();
    await velmora.go('/links');
    await context.setOffline(true);
    await expect(page).toHaveURL(velmora.address('inicio'));
  });

  test('an alarm stays open while the patient reads it', async ({ velmora, context }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await boton(page, 'Añadir toma de hoy').click();
    // A value of 185 brings up the warning once the measurements are saved. It has to outlast the
    // 6 seconds offline, because the patient needs the advice in it more than the home page.
    await campo(page, 'T. sistólica').fill('185');
    await pulsar(page, 'Guardar mediciones');
    const alarma = page.getByText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
    await expect(alarma).toBeVisible();
    await context.setOffline(true);
    await page.waitForTimeout(MAS_QUE_UN_TUNEL);
    await expect(alarma).toBeVisible();
  });

  test('the health card stays open for the scanner', async ({ velmora, context }) => {
    // This is the page that gives way to the home page in the first test of the group. Here it
    // must stay, and the open card is what makes the difference.
    const page = await velmora.signIn('completa', '/links');
    await boton(page, 'TIS').click();
    const codigo = page.getByRole('dialog').getByRole('img').first();
    await expect(codigo).toBeVisible();
    await context.setOffline(true);
    await page.waitForTimeout(MAS_QUE_UN_TUNEL);
    await expect(codigo).toBeVisible();
    await expect(page).toHaveURL(velmora.address('links'));
  });

  test('a booking that has begun stays', async ({ velmora, context }) => {
    // Nothing has been typed yet, only one row was chosen, and that is already enough to keep the
    // page when the network goes.
    const page = await empezarReserva(velmora);
    await context.setOffline(true);
    await page.waitForTimeout(MAS_QUE_UN_TUNEL);
    await expect(boton(page, 'Volver')).toBeVisible();
  });

  test('for a moment, every page stays', async ({ velmora, context }) => {
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    // Three interruptions of 2,000 ms follow each other almost without a pause and add up to 6,000
    // ms, as long as the wait in the other tests. The page stays only if each interruption is
    // counted on its own.
    for (let vez = 0; vez < 3; vez++) {
      await context.setOffline(true);
      await page.waitForTimeout(2_000);
      await context.setOffline(false);
    }
    // Online again, the test waits on, so that a change of page set off late by the last
    // interruption would still be seen.
    await page.waitForTimeout(3_000);
    await expect(page).toHaveURL(velmora.address('hoja-medicacion'));
  });
});

const VACUNA = '/citas/solicitud-cita-vacuna-covid';

/**
 * Takes the first day that has free hours, marks the hour with exactly this label and accepts it.
 * The local function of the same name in the booking test above stops before accepting.
 */
async function elegirHora(page: Page, hora: string): Promise<void> {
  await page.locator('td:has(.libres__dia) button').first().click();
  await page.getByRole('radio', { name: hora, exact: true }).check();
  await pulsar(page, 'Aceptar hora');
}

test('at the second dose, the phone’s back button returns to the first, and from there home', async ({ velmora }) => {
  const [lugar] = infoVacunaCovid(velmora.server.paciente('vacuna')).agendas!;
  // Only the second day of the first place is offered, so the first free day that elegirHora finds
  // is known. The spread makes a new object, and the list of the server's own agenda is not
  // changed.
  velmora.answer('getInfoCitaVacunaCovid', { body: { puedeCitar: true, agendas: [{ ...lugar, dias: [lugar.dias![1]] }] } });
  const page = await velmora.phone();
  await velmora.signInPhone('vacuna', VACUNA);
  await elegirHora(page, '09:30h');
  await pulsar(page, 'Cita 2ª dosis');
  await expect(page.getByText(/2ª Dosis: /)).toBeVisible();
  // Both doses are chosen on one page. The phone's button must go back through its parts one at a
  // time: from the second dose to the first, and only then to the home page.
  await velmora.deviceEvent('backbutton');
  await expect(page.getByText(/1ª Dosis: /)).toBeVisible();
  await velmora.deviceEvent('backbutton');
  await expect(page).toHaveTitle(/Inicio/);
});

test('an accepted hour is not left without a question, by Back or by the menu', async ({ velmora, page }) => {
  await velmora.signIn('campania', '/links');
  await velmora.go(VACUNA);
  await elegirHora(page, '10:15h');
  // "Aceptar Cita" is still offered after each refusal, which shows that the accepted hour was
  // kept. The second way out then starts from the same point.
  for (const salir of [() => page.goBack(), () => page.getByRole('link', { name: 'Inicio' }).first().click()]) {
    await salir();
    await pulsar(page, 'Seguir aquí');
    await expect(boton(page, 'Aceptar Cita')).toBeVisible();
  }
});

test('a written complaint is not lost when the patient opens another form', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/reclamaciones');
  await page.getByLabel('¿Qué deseas realizar?').selectOption('Reclamación');
  await page.getByLabel('Descripción:').fill('Llevo tres meses esperando el informe de mi operación.');
  // The new choice puts other fields in place of the description, so the complaint is out of sight
  // when the link is pressed. The question must come all the same.
  await page.getByLabel('¿Qué deseas realizar?').selectOption('Solicitud');
  await page.getByLabel('Documentación clínica').check();
  await page.getByRole('link', { name: 'Accede al formulario para solicitar una copia de informe' }).click();
  await expect(page.getByText('Si sales ahora, perderás lo que has rellenado.')).toBeVisible();
  await boton(page, 'Seguir aquí').click();
  await expect(page).toHaveURL(/reclamaciones$/);
});

test.describe('a form that is being sent, and then fails, keeps its values', () => {
  const ENVIANDO = 'Todavía se está enviando.';
  const NO_SE_PUDO = 'No se pudo completar la solicitud. Inténtalo más tarde.';

  test('after Back: the question closes when the sending ends', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    await pulsar(page, 'Siguiente');
    await pulsar(page, 'Siguiente');
    await page.getByRole('checkbox', { name: /Marcos/ }).check();
    await page.getByLabel('Adjuntar').setInputFiles(fichero('firma.pdf', 1000));
    await pulsar(page, 'Siguiente');
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();
    // The request has to be caught before "Solicitar" is pressed. It then stays open until
    // soltar() is called, which gives the test time to press Back in the middle of the sending.
    const soltar = await retener(page, '**/solicitarCopago*');
    velmora.answer('solicitarCopago', { status: 500, times: 1 });
    await pulsar(page, 'Solicitar');
    await expect(ventana(page, 'Envío de solicitud')).toBeVisible();
    await page.goBack();
    await expect(page.getByText(ENVIANDO)).toBeVisible();
    soltar();
    await expect(page.getByText(NO_SE_PUDO)).toBeVisible();
    // Nobody answered the question about the running request. It must close by itself when the
    // answer arrives, so that the message about the failure is the only dialog left.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await pulsar(page, 'Aceptar');
    await expect(page.getByRole('heading', { name: 'Resumen solicitud' })).toBeVisible();
    // The attachment is checked too, since a form that was built again from its typed values alone
    // would have lost the file.
    await expect(page.getByText('firma.pdf')).toBeVisible();
  });

  test("after the phone's back button, in a window too", async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'android' });
    await velmora.signInPhone('completa', '/comunicacion/documentacion');
    const form = await subirImagen(page);
    await form.getByLabel('Selecciona imágenes').setInputFiles(fichero('ojo.png', 1000));
    await form.getByLabel('Selecciona el tipo de imagen').selectOption('Ojo');
    await form.getByLabel('Título de la imagen').fill('Ojo rojo');
    await form.getByLabel('Descripción de la imagen').fill('Pica');
    const soltar = await retener(page, '**/enviarPropuestaImagenes');
    velmora.answer('enviarPropuestaImagenes', { status: 500, times: 1 });
    await pulsar(form, 'Enviar');
    await expect(ventana(page, 'Envío de solicitud')).toBeVisible();
    await velmora.deviceEvent('backbutton');
    await expect(page.getByText(ENVIANDO)).toBeVisible();
    // Here the question is answered while the request is still open, unlike in the test before,
    // where it was left to close by itself. The failure must be reported in both cases.
    await pulsar(page, 'Seguir aquí');
    soltar();
    await expect(page.getByText(NO_SE_PUDO)).toBeVisible();
    await pulsar(page, 'Aceptar');
    await expect(form.getByLabel('Descripción de la imagen')).toHaveValue('Pica');
  });
});

test('a tab that is closed or reloaded in the middle of a form asks, and "Salir" does not', async ({ velmora, page }) => {
  const preguntas: string[] = [];
  // Once a listener is registered, Playwright leaves the browser's dialogs to it, and the page
  // would hang if none answered. Dismissing this one means staying on the page.
  page.on('dialog', (pregunta) => {
    preguntas.push(pregunta.type());
    void pregunta.dismiss();
  });
  await velmora.signIn('completa', '/incidencias');
  const texto = page.getByLabel('Descripción de la incidencia:');
  // A browser shows its question on closing only after the user has really acted on the page. A
  // click and typed keys count as that.
  await texto.click();
  await page.keyboard.type('Se cierra sola.');
  // By default Playwright closes a page without asking it. With this option the page gets its say,
  // and the call does not wait for the outcome, which is why the next line polls.
  await page.close({ runBeforeUnload: true });
  await expect.poll(() => preguntas).toEqual(['beforeunload']);
  await expect(texto).toHaveValue('Se cierra sola.');
  await velmora.choose('user', 'Salir');
  await expect(page.getByText('¿Quién entra?')).toBeVisible();
  // Still the one entry from the attempt to close. Signing out has left the page without a second
  // question from the browser.
  expect(preguntas).toHaveLength(1);
});

test('after a refusal, the app asks before it leaves the form', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/incidencias');
  await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
  velmora.answer('enviarIncidenciaNueva', { status: 403, body: { detail: 'Ahora no puede ser.' } });
  await pulsar(page.locator('main'), 'Enviar');
  await expect(page.getByText('Ahora no puede ser.')).toBeVisible();
  // Two dialogs follow each other. The first shows the server's refusal; closing it brings up the
  // question about leaving the form, and the description must survive the answer.
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await pulsar(page.getByRole('dialog'), 'Seguir aquí');
  await expect(page.getByLabel('Descripción de la incidencia:')).toHaveValue('Se cierra sola.');
});

test('a form that opens in a dead session says so before the patient types anything', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/links');
  // Both lists are refused only after signing in, and before the form is opened. The form then
  // meets the ended session while it opens, with no field filled in yet.
  for (const lista of ['getCalles', 'getLocalidades']) velmora.answer(lista, { status: 401 });
  await velmora.go('/incidencias');
  await expect(page.getByText(/La sesión no es válida o ha caducado/)).toBeVisible();
});
