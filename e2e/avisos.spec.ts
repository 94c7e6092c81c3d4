/*
 * Exercises the inbox of notices and the forms for requests, incidents and the survey, from the
 * patient's screen to what reaches the server. A test prepares a reply with `velmora.answer`, such
 * as a failure, a delay or a fixed body, then works the page and reads the requests back with
 * `velmora.received`. The reply has to be prepared before the action that calls the service. Where
 * it carries `times: 1`, the first call meets it and the next try gets the usual reply, which is
 * how the tests for trying again work. Several tests also run in Basque, on a small screen or on
 * the phone.
 */
import { barriers, boton, campo, enEuskera, expect, fichero, MIB, tabTo, test, ventana, type Page, type Site } from './support';

/** The notices that the health service sends to its patients, and the forms that patients send back. */

test.describe('the inbox', () => {
  const filas = (page: Page) => page.locator('.notif-list__fila');
  // Counts the marks of unread notices, which the tests compare before and after reading one.
  const sinLeer = (page: Page) => page.locator('.notif-list__noleido');

  test('shows the kind of notice that was chosen last, page by page', async ({ velmora }) => {
    // Holds back the first, unfiltered list for 1500 ms, so that the filtered list asked for later
    // arrives before it.
    velmora.answer('getNotificacionesPaciente', { delay: 1500, times: 1 });
    const page = await velmora.signIn('completa', '/notificaciones');
    await boton(page, 'Monitorización').click();
    await expect(filas(page)).toHaveCount(8);
    // 1600 ms is past the delay of 1500 ms, so the older reply has come in by now. It must not
    // replace the rows of the kind chosen last. The count below is read once and does not retry,
    // so this wait cannot be dropped.
    await page.waitForTimeout(1600);
    expect(await filas(page).filter({ hasNotText: 'Monitorización:' }).count()).toBe(0);
    // Eight rows fill a page exactly, as `number=8` below shows, and a full page alone must not
    // offer a next one.
    await expect(boton(page, 'Página siguiente')).toHaveCount(0);

    await boton(page, 'Todas').click();
    await boton(page, 'Página siguiente').click();
    // The second page begins at row 8, after rows 0 to 7. The check is polled because the request
    // follows the click, and `?.` covers the time before the first request.
    await expect.poll(() => velmora.received('getNotificacionesPaciente').at(-1)?.address).toContain('tipo=todas&start=8&number=8');
    await expect(filas(page)).toHaveCount(8);
    await boton(page, 'Informes').click();
    // Another kind of notice starts at row 0 again; keeping `start=8` would skip its first page.
    await expect.poll(() => velmora.received('getNotificacionesPaciente').at(-1)?.address).toContain('tipo=informes&start=0&number=8');
    expect(await barriers(page)).toEqual([]);
  });

  test('by keyboard: a patient reads a notice about a measurement whole, and it is marked as read once', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/notificaciones');
    const aviso = filas(page).first();
    await expect(sinLeer(page)).toHaveCount(3);
    await expect(aviso).toContainText('...');
    // Tab goes to the second row and the arrow key from there to the first, so both ways of moving
    // are used.
    await tabTo(filas(page).nth(1));
    await page.keyboard.press('ArrowUp');
    await page.keyboard.press('Enter');
    const detalle = ventana(page, 'Notificación Monitorización');
    // The notice is shortened in the list, so these words are looked for in the window, where they
    // are a real `b` element and not written-out markup.
    await expect(detalle.locator('b')).toHaveText('llama a tu centro de salud');
    await page.keyboard.press('Escape');
    // Focus has to return to the row that opened the window. The next Enter depends on it, since
    // it opens the same notice again.
    await expect(aviso).toBeFocused();
    await expect(sinLeer(page)).toHaveCount(2);
    await page.keyboard.press('Enter');
    await expect(detalle).toBeVisible();
    await boton(detalle, 'Aceptar').click();
    // The notice was opened twice, yet one request may exist: `mas` holds what follows the first
    // and has to be empty. This is read before the button below is pressed, so that its request
    // does not count here.
    const [{ body }, ...mas] = velmora.received('modificarNotificacionesLeidasPaciente');
    expect(mas).toEqual([]);
    expect(body).toEqual({ idsNotif: { ids: [expect.any(Number)], leido: true } });

    await boton(page, 'Marcar todas como leídas').press('Enter');
    await expect(sinLeer(page)).toHaveCount(0);
    await expect(boton(page, 'Marcar todas como leídas')).toHaveCount(0);
    // The pressed button disappears, and its focus would be lost with it. The message that takes
    // its place must receive the focus, so that somebody on the keyboard keeps their position.
    await expect(page.locator('main :focus')).toHaveText('Todas las notificaciones están leídas.');
  });

  test('a notice that leads to no page is read whole, and a screen reader says how urgent a notice is', async ({ velmora }) => {
    // The sentence in the middle is repeated four times to make the text long, and the telephone
    // number stands last. Finding the number in the window proves that nothing was cut off.
    const texto = `Tu centro de salud cierra por obras. ${'Te atenderemos en el centro más cercano. '.repeat(4)}Llama antes al 900 000 000.`;
    const aviso = (id: number, tipo: string, tipoAlarma: number) => ({
      id,
      tipo,
      texto: { es: texto, eu: null },
      leido: 1,
      created: 1_800_000_000_000,
      tipoAlarma,
    });
    // The first two notices share the value 3 but differ in kind, which shows that the word of
    // urgency depends on both. For 'monitorizacion', 3 gives 'Alerta.', 2 gives 'Atención.' and 0
    // gives no word; 'obras' gets none even with 3.
    const notificaciones = [aviso(1, 'obras', 3), aviso(2, 'monitorizacion', 3), aviso(3, 'monitorizacion', 2), aviso(4, 'monitorizacion', 0)];
    velmora.answer('getNotificacionesPaciente', { body: { notificaciones } });
    const page = await velmora.signIn('completa', '/notificaciones');
    // An array checks the number and order of the rows as well. The `^` matters for the first and
    // last row, where a word of urgency before the kind would otherwise pass.
    await expect(filas(page)).toHaveText([/^\s*Aviso:/, /^\s*Alerta\.\s*Monitorización:/, /^\s*Atención\.\s*Monitorización:/, /^\s*Monitorización:/]);
    await filas(page).first().click();
    await expect(ventana(page, 'Notificación Aviso')).toContainText('Llama antes al 900 000 000.');
  });

  test('on the phone a notice opens the page that it speaks of, and is marked as read', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/notificaciones');
    await filas(page).filter({ hasText: 'Tienes un informe nuevo' }).first().click();
    await expect(page).toHaveURL(/#\/informes$/);
    // The request to mark the notice must go out although the patient has already been taken to
    // another page.
    await expect.poll(() => velmora.received('modificarNotificacionesLeidasPaciente').length).toBe(1);
  });

  test('a failure to read or to mark a notice is shown, in Basque on a small screen, and the patient can try again', async ({ velmora }) => {
    // Fails once: opening the inbox uses this up, and choosing a filter below loads the list
    // normally.
    velmora.answer('getNotificacionesPaciente', { status: 500, times: 1 });
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'completa', '/notificaciones');
    const fallo = 'Ezin izan da jakinarazpenen zerrenda eskuratu. Saiatu berriro geroago.';
    await expect(page.getByRole('dialog')).toContainText(fallo);
    await boton(page, 'Onartu').click();
    // The dialog is closed by now, so this is the same message on the page itself. The next check
    // makes sure that a failed load does not pass for an empty inbox.
    await expect(page.getByText(fallo)).toBeVisible();
    await expect(page.getByText('Ez duzu jakinarazpenik')).toHaveCount(0);
    await boton(page, 'Iragazi:').click();
    await boton(page, 'Guztiak').click();
    await expect(sinLeer(page)).toHaveCount(3);
    await expect(page.getByText(fallo)).toHaveCount(0);
    // Basque dates are written with the year first, then month and day, followed by the time.
    await expect(filas(page).first()).toContainText(/\d{4}\/\d\d\/\d\d - \d\d:\d\d/);

    // Without `times` the failure holds for the rest of the test. The three unread marks have to
    // stay, because the server has not accepted the change.
    velmora.answer('modificarNotificacionesLeidasPaciente', { status: 500 });
    await filas(page).first().click();
    await expect(page.getByText('Ezin izan da jakinarazpenaren egoera aldatu.')).toBeVisible();
    await expect(sinLeer(page)).toHaveCount(3);
  });

  test('an empty inbox says so, and a script in a notice does not run', async ({ velmora }) => {
    const page = await velmora.signIn('hostil', '/notificaciones');
    await filas(page).first().click();
    await expect(ventana(page, 'Notificación Monitorización')).toBeVisible();
    // A script that ran would show itself by a global `pwned`. The check comes after the window is
    // visible, when the text has been put on the page.
    expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
    await boton(page, 'Aceptar').click();
    await page.locator('.notif-filtro').waitFor();
    // Prepared after the first list was used, so that the next filter meets an empty one.
    velmora.answer('getNotificacionesPaciente', { body: { notificaciones: [] } });
    await boton(page, 'Informes').click();
    await expect(page.getByText('No tienes ninguna notificación')).toBeVisible();
  });
});

/**
 * Stands at the end of the long text below, so seeing it means that the notice was not cut short.
 */
const FIN = 'Tienes hasta el 15 de enero para enviarlo.';
test('a long notice that leads to a page can be read to its end', async ({ velmora }) => {
  const es = `Tu solicitud de ayuda para el pago de medicamentos está parada, porque falta el certificado de renta de uno de los beneficiarios. ${FIN}`;
  const aviso = { id: 1, tipo: 'copago', texto: { es, eu: null }, leido: 0, created: Date.now(), tipoAlarma: null };
  velmora.answer('getNotificacionesPaciente', { body: { notificaciones: [aviso] } });
  const page = await velmora.signIn('completa', '/notificaciones');
  // Unlike the short notice on the phone, which leads straight to its page, this one is shown
  // first, and 'Aceptar' then leads on.
  await page.locator('.notif-list__fila').click();
  await expect(page.getByText(FIN)).toBeVisible();
  await boton(page, 'Aceptar').click();
  await expect(page).toHaveURL(/copago/);
});

test.describe('a request, thanks, a suggestion or a complaint', () => {
  const enviadas = (velmora: Site) => velmora.received('enviarReclamacionUsuario');
  // `exact` is needed for the Basque form: 'Zentroa:' is also part of 'Osasun-zentroa:', ignoring
  // capitals, and the choice would match two fields. The parameter `campo` is a label here and
  // hides the imported helper.
  const elegir = (page: Page, campo: string, opcion: string) => page.getByLabel(campo, { exact: true }).selectOption(opcion);

  test('keeps what was typed when the service refuses it, and a second try sends it with its files to the chosen centre', async ({ velmora }) => {
    // `routeVolver` names the page the form leads back to after sending, which the address check
    // after the confirmation confirms.
    const page = await velmora.signIn('completa', '/reclamaciones;routeVolver=listas-espera');
    await boton(page, 'Enviar').click();
    await expect(page.getByText('Debes seleccionar una opción')).toBeVisible();
    await elegir(page, '¿Qué deseas realizar?', 'Solicitud');
    await boton(page, 'Enviar').click();
    await page.getByLabel('Documentación clínica').check();
    // This choice is handled by another form, so the button gives way to a link.
    await expect(boton(page, 'Enviar')).toHaveCount(0);
    await expect(page.getByRole('link', { name: 'Accede al formulario para solicitar una copia de informe' })).toBeVisible();

    await elegir(page, '¿Qué deseas realizar?', 'Reclamación');
    await elegir(page, 'Centro:', 'Hospital Universitario de Orvania');
    await page.getByLabel('Descripción:').fill('Llevo tres meses\nesperando.');
    await page.locator('input[type=file]').setInputFiles(fichero('carta.pdf', 1000));
    // A hospital is chosen but none of its clinics, which must stop the form before a request is
    // made.
    await boton(page, 'Enviar').click();
    await expect(page.getByText('Debes seleccionar un centro', { exact: true })).toBeVisible();
    expect(enviadas(velmora)).toEqual([]);
    await elegir(page, 'Centro del Hospital Universitario de Orvania:', 'Clínica San Ginés');

    // The `detail` of a refusal is shown to the patient as it stands. The refused request still
    // counts in `enviadas`, as `primera` below.
    velmora.answer('enviarReclamacionUsuario', { status: 409, body: { detail: 'El centro está cerrado' }, times: 1 });
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('dialog')).toContainText('El centro está cerrado');
    await boton(page, 'Aceptar').click();
    await expect(page.getByLabel('Descripción:')).toHaveValue('Llevo tres meses\nesperando.');

    // The chosen clinic belonged to the hospital, and is not sent with another centre.
    await elegir(page, 'Centro:', 'Red de Salud Mental');
    // The file is chosen again after the refusal, and the request must still carry it once, as the
    // last check of this test asks.
    await page.locator('input[type=file]').setInputFiles(fichero('carta.pdf', 1000));
    await boton(page, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toContainText('(ana.ferran@correo.example)');
    await boton(page, 'Aceptar').click();
    await expect(page).toHaveURL(velmora.address('listas-espera'));

    const [primera, { body, files }] = enviadas(velmora);
    expect(primera.body).toMatchObject({ centro: '01', centroSecundario: '12' });
    // Comparing entries checks the order of the fields too, and fails on a missing or extra one.
    // The description accepts `\r\n` because browsers send line breaks of form data that way.
    // `centroSecundario` is empty here, while the first request held '12'.
    expect(Object.entries(body)).toEqual([
      ['nombre', 'Ana'],
      ['apellido1', 'Ferrán'],
      ['apellido2', 'Olmedo'],
      ['tipo', '4'],
      ['correo', 'ana.ferran@correo.example'],
      ['telefono', '600100001'],
      ['domicilio', expect.any(String)],
      ['localidad', 'Orvalde'],
      ['codigoPostal', '20801'],
      ['descripcion', expect.stringMatching(/^Llevo tres meses\r?\nesperando\.$/)],
      ['centro', '05'],
      ['centroSecundario', ''],
      ['idioma', 'es'],
    ]);
    expect(files).toHaveLength(1);
  });

  test('in Basque on a small screen: a health centre is chosen from the suggestions', async ({ velmora }) => {
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'completa', '/reclamaciones');
    await elegir(page, 'Zer egin nahi duzu?', 'Eskerrak ematea');
    await elegir(page, 'Zentroa:', 'Osasun-zentroak');
    await page.getByLabel('Deskribapena:').fill('Eskerrik asko!');
    // Typed text that matches no suggestion is not a centre. The form has to refuse it and put the
    // focus back on this field.
    await page.getByLabel('Osasun-zentroa:').fill('zzz');
    await boton(page, 'Bidali').click();
    await expect(page.getByText('Lehen Mailako Arretako zentro bat hautatu behar duzu')).toBeVisible();
    await expect(page.getByLabel('Osasun-zentroa:')).toBeFocused();
    expect(await barriers(page)).toEqual([]);
    await page.getByLabel('Osasun-zentroa:').fill('or');
    await page.getByRole('listbox').getByRole('option').first().click();
    await boton(page, 'Bidali').click();
    await expect(ventana(page, 'Baieztapena')).toBeVisible();
    await boton(page, 'Onartu').click();
    await expect(page).toHaveURL(velmora.address('inicio'));
    // The test takes whichever suggestion comes first, so `/./` asks for at least one character
    // and not for a certain centre.
    expect(enviadas(velmora)[0].body).toMatchObject({ tipo: '2', centro: '08', centroSecundario: expect.stringMatching(/./), idioma: 'eu' });
  });

  test('a patient who goes back while a large file is sent can use the page before', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/reclamaciones');
    // Three seconds keep the request under way while the patient goes back.
    velmora.answer('enviarReclamacionUsuario', { delay: 3000 });
    await elegir(page, '¿Qué deseas realizar?', 'Sugerencia');
    await elegir(page, 'Centro:', 'Otros');
    await page.getByLabel('Descripción:').fill('Más bancos en la entrada.');
    await page.locator('input[type=file]').setInputFiles(fichero('plano.pdf', 5 * MIB));
    await boton(page, 'Enviar').click();
    await expect(ventana(page, 'Enviando sugerencia')).toContainText('Comprobando archivos...');
    await page.goBack();
    // Back asks first while something is being sent, and 'Salir' confirms. After that no window
    // may cover the page before.
    await boton(page, 'Salir').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});

test.describe('an incident with the app', () => {
  test('a patient who may only book corrects the address, sends the form again after a failure, and goes on to booking', async ({ velmora }) => {
    const page = await velmora.signIn('debil', '/incidencias');
    // Has no @, so the form must refuse it before sending.
    await page.getByLabel('Correo electrónico').fill('bea');
    await page.getByLabel('Descripción de la incidencia:').fill('No puedo elegir hora.');
    await boton(page, 'Enviar').click();
    await expect(page.getByText('Debes indicar un correo electrónico válido')).toBeVisible();
    await page.getByLabel('Correo electrónico').fill('bea@correo.example');
    velmora.answer('enviarIncidenciaNueva', { status: 500, times: 1 });
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('dialog')).toContainText('No se pudo enviar el formulario. Vuelve a intentarlo.');
    await boton(page, 'Aceptar').click();
    await boton(page, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toContainText('Envío realizado con éxito.');
    // The confirmation of this form does not repeat the address, unlike that of a complaint.
    await expect(ventana(page, 'Confirmación')).not.toContainText('bea@correo.example');
    await boton(page, 'Aceptar').click();
    // This patient may only book, so the form leads to the booking and not to the home page.
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
    const [primera, segunda] = velmora.received('enviarIncidenciaNueva');
    // The second try must carry the same data as the failed one, so nothing typed was lost in
    // between.
    expect(segunda.body).toEqual(primera.body);
    expect(segunda.body.formData).toMatchObject({ nombre: 'Bea', correo: 'bea@correo.example', descripcion: 'No puedo elegir hora.', idioma: 'es' });
  });

  test('a patient who leaves while the form is sent finds no progress window over the next page', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/incidencias');
    velmora.answer('enviarIncidenciaNueva', { delay: 3000 });
    await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
    await boton(page, 'Enviar').click();
    await expect(page.getByText('Enviando incidencia...')).toBeVisible();
    await page.goBack();
    await boton(page, 'Salir').click();
    // The order of these two checks counts. The progress window has to close on leaving, before
    // the delayed reply arrives; the confirmation then appears over the next page, since the
    // sending goes on.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(ventana(page, 'Confirmación')).toBeVisible();
  });
});

test.describe('the survey', () => {
  // The question is found by its number and the answer by its whole label. Without `exact`, 'Es
  // suficiente' would also match 'No es suficiente (por favor, ...)' and the tick would fail on
  // two matches.
  const responder = (page: Page, pregunta: string, respuesta: string) =>
    page.getByRole('group', { name: pregunta }).getByLabel(respuesta, { exact: true }).check();

  test('says what is missing, and sends the same answers again after a failure', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/encuesta');
    // Enter in a field sends the form, here while it is still empty.
    await page.getByLabel('Edad en años:').press('Enter');
    // One message for each of the five questions; sex and age have messages of their own.
    await expect(page.getByText('Debes seleccionar una opción')).toHaveCount(5);
    await expect(page.getByText('Debes seleccionar el sexo')).toBeVisible();
    await expect(page.getByText('Debes indicar la edad')).toBeVisible();
    expect(await barriers(page)).toEqual([]);

    await page.getByLabel('Sexo:').selectOption('Mujer');
    await page.getByLabel('Edad en años:').fill('45');
    await responder(page, '1)', 'Sí');
    await responder(page, '2)', 'No');
    const mejora = page.getByRole('textbox', { name: '3)' });
    await mejora.fill('Un buscador');
    await responder(page, '3)', 'Es suficiente');
    // The text belongs to the answer 'No es suficiente'. Another answer switches the field off and
    // empties it, so an outdated text cannot be sent along.
    await expect(mejora).toBeDisabled();
    await responder(page, '3)', 'No es suficiente (por favor, indica qué crees que falta)');
    await expect(mejora).toHaveValue('');
    await responder(page, '4)', 'No');
    await responder(page, '5)', '10');
    await boton(page, 'Enviar').click();
    // With that answer chosen the text is required, and the emptied field stops the form before a
    // request goes out.
    await expect(page.getByText('Debes indicar alguna mejora')).toBeVisible();
    expect(velmora.received('enviarEncuesta')).toEqual([]);
    await mejora.fill('Un buscador');

    velmora.answer('enviarEncuesta', { status: 500, times: 1 });
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('dialog')).toContainText('No se pudo enviar la encuesta. Vuelve a intentarlo.');
    await boton(page, 'Aceptar').click();
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('dialog')).toContainText('La encuesta se envió con éxito.');
    await expect(page).toHaveURL(velmora.address('inicio'));
    const [primera, segunda] = velmora.received('enviarEncuesta');
    expect(segunda.body).toEqual(primera.body);
    // Compared as a string, because `toEqual` would ignore the order of the keys. It fixes the
    // types as well: the age is the number 45, the mark is the string "10", and the text of
    // question 4, which was not filled in, is an empty string.
    expect(JSON.stringify(segunda.body.formData)).toBe(
      '{"p1":"r1","p2":"r2","p3_1":"r2","p3_2":"Un buscador","p4_1":"r2","p4_2":"","sexo":"M","edad":45,"p5":"10"}',
    );
  });

  test('can be put off: the home page opens and does not ask again', async ({ velmora }) => {
    // Has to be set before the sign-in, which then opens the survey in place of the home page.
    velmora.server.paciente('completa').datos.encuesta = 1;
    const page = await velmora.signIn('completa');
    await expect(page).toHaveURL(velmora.address('encuesta'));
    await boton(page, 'Rellenar más tarde').click();
    await expect(page).toHaveURL(velmora.address('inicio'));
    await expect(page.getByRole('link', { name: 'Notificaciones' }).first()).toBeVisible();
    // Checked a second time once the home page shows its links, because the first check could pass
    // for a moment before a return to the survey.
    await expect(page).toHaveURL(velmora.address('inicio'));
    expect(velmora.received('enviarEncuesta')).toEqual([]);
  });
});

test('a tapped notice of a new message closes the old message that was open', async ({ velmora }) => {
  await velmora.phone();
  const page = await velmora.signInPhone('completa', '/notificaciones');
  await page.locator('.notif-list__fila').first().click();
  const anterior = ventana(page, 'Notificación Monitorización');
  await expect(anterior).toBeVisible();
  // The push arrives while the older notice is still open. Its window has to close, or it would
  // lie over what the new message is about.
  await velmora.push({ message: 'Tienes un mensaje', additionalData: { id_usuario: '01000001', key_code: 2 } });
  await expect(anterior).toHaveCount(0);
  await expect(page.locator('.notif-list__fila').first()).toBeVisible();
});

for (const lista of ['getCalles', 'getLocalidades']) {
  test(`a refused list of suggestions does not close the form: ${lista}`, async ({ velmora }) => {
    // Without `times` the refusal is repeated for each request. The suggestions are a help and not
    // a condition: the form must stay open and still be sent.
    velmora.answer(lista, { status: 403, body: { detail: 'No tienes permiso.' } });
    const page = await velmora.signIn('completa', '/incidencias');
    await campo(page, 'Descripción de la incidencia:').fill('Se cierra sola.');
    await boton(page, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toBeVisible();
  });
}
