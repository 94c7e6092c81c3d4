/*
 * Drives the appointments page in a browser: the lists of next, unconfirmed and past appointments,
 * and what they give to a printer or a calendar. A test first changes the patient's record that
 * citasDe returns, or sets a failing answer with velmora.answer, and only then signs in, because
 * the page reads those data when it opens. The rows are then read back through filas, and
 * velmora.received tells which requests were really made. Expected counts often come from that
 * same record, so changing the sample patient changes both sides. Days are counted from today with
 * dia and shown in Madrid time, whatever zone the device has.
 */
import ICAL from 'ical.js';
import { readFileSync } from 'node:fs';
import { citasDe, vantea } from '@server/citacion/citas';
import { dia } from '@server/world/tiempo';
import { barriers, boton, enEuskera, expect, hojas, pestana, test, type Site } from './support';

/**
 * The locator is resolved anew at each use and role queries skip hidden elements, so it follows
 * whichever tab panel is on show. After a click on another tab the same call reads the other list.
 */
const filas = ({ page }: Site) => page.getByRole('tabpanel').locator('.lista__fila');
/** Past appointments, a day apart, the latest ten days ago. */
const pasadas = (cuantas: number) => Array.from({ length: cuantas }, (_, i) => vantea(dia(-10 - i, 9, 30), { nombreMedico: `Doctora ${i}` }));

test.describe('the next appointments', () => {
  test('both kinds of care are in one list, the earliest first; a look at those to confirm clears their number', async ({ velmora }) => {
    // The record is shared by reference: what is pushed into primaria is what the server will
    // send. The new name keeps the imported vantea builder usable in this test.
    const { vantea: primaria, hci } = citasDe(velmora.server.paciente('completa'));
    // Appointments that still need confirmation are shown under another tab, so they must not
    // count towards the rows expected in the first one.
    const proximas = hci.filter(({ citaPendienteConfirmar }) => !citaPendienteConfirmar);
    // At the same instant, primary care comes first.
    primaria.push(vantea(proximas[1].fechaHora, { nombreMedico: 'La primera' }));
    const page = await velmora.signIn('completa', '/citas');
    // The pushed appointment counts too, because primaria is measured after the push. Waiting for
    // the full count also makes sure that both lists are in before the texts are read, which does
    // not retry.
    await expect(filas(velmora)).toHaveCount(primaria.length + proximas.length);
    const textos = await filas(velmora).allInnerTexts();
    // The new appointment was added at the end of its list, so only sorting can bring it here. If
    // Dermatologia is row 4, La primera must be row 3, directly before it and not merely somewhere
    // above.
    expect(textos.findIndex((texto) => texto.includes('La primera'))).toBe(textos.findIndex((texto) => texto.includes('Dermatologia')) - 1);
    expect(await barriers(page)).toEqual([]);

    await expect(pestana(page, 'Citas pendientes de confirmar 2')).toBeVisible();
    // From here the tab is found by a pattern, because opening it removes the 2 from its name and
    // the full text would no longer match.
    await pestana(page, /pendientes/).click();
    await expect(filas(velmora)).toHaveCount(2);
    // toHaveText compares the whole text, so a number left behind would fail here.
    await expect(pestana(page, /pendientes/)).toHaveText('Citas pendientes de confirmar');
    // Leaving the page and returning shows that the number stays cleared, and not just while the
    // page is open.
    await velmora.go('/inicio');
    await velmora.go('/citas');
    await expect(pestana(page, /pendientes/)).toHaveText('Citas pendientes de confirmar');
  });

  test('what each appointment offers depends on its care, its modality and its state', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    // Several rows may hold the same text. The first is enough, and without first() a click on
    // more than one match would be an error.
    const fila = (texto: string | RegExp) => filas(velmora).filter({ hasText: texto }).first();
    await fila('Iniciar').getByRole('button', { name: '¿Tienes dudas' }).click();
    await expect(page.getByRole('dialog', { name: 'Soporte videoconsultas' })).toContainText('900000103');
    const correo = page.getByRole('link', { name: 'videoconsultas@' });
    // The subject has to be percent-encoded: spaces become %20 and the slash between Dudas and
    // Problemas becomes %2F. The final $ rules out anything after it in the address.
    await expect(correo).toHaveAttribute('href', /\?subject=KELNU%2001000001%20-%20Dudas%2FProblemas%20Videoconsulta$/);
    // A button can take its name from a label without showing any text. Asking for visible text as
    // well leaves the one with the word written on it.
    await page.getByRole('button', { name: 'Cerrar' }).filter({ hasText: 'Cerrar' }).click();
    await expect(fila('Cita no presencial')).toHaveClass(/lista__fila--aparte/);
    await expect(fila('Extracción de sangre')).not.toHaveClass(/lista__fila--aparte/);

    // Primary care without a telephone of its own, with one, and specialised care.
    const motivos = [
      ['Consulta médica', 'por este medio. Por favor, ponte en contacto con tu centro de salud.'],
      ['Trabajo social', 'no puede ser cancelada por este medio.'],
      ['Endocrinologia', 'anular la cita: Guía de teléfonos'],
    ];
    for (const [texto, motivo] of motivos) {
      // There is no first() here, so the click also fails if more than one row with this text
      // refuses to be cancelled.
      const noAnulable = filas(velmora).filter({ hasText: texto }).getByRole('button', { name: 'No se puede anular' });
      await noAnulable.click();
      // Only an open popover matches the selector. Escape then closes it, so that the next turn
      // cannot read the reason of the previous appointment.
      await expect(page.locator('.ayuda:popover-open')).toContainText(motivo);
      await page.keyboard.press('Escape');
    }

    await fila('Carta citación').getByRole('button', { name: 'Carta citación' }).click();
    await expect(page.getByRole('dialog', { name: 'Carta citación' }).locator('canvas').first()).toBeVisible();
    // The letter is made by the server, so the language of the page has to travel with the
    // request.
    expect(velmora.received('getDocumentoCartaCitacion')[0].address).toContain('language=es');
    await page.getByRole('dialog', { name: 'Carta citación' }).getByRole('button', { name: 'Cerrar' }).click();

    await fila('Prueba de conexión').getByRole('button', { name: 'Prueba de conexión' }).click();
    await expect(page.getByText('Comprobando entorno para videoconsultas...')).toBeVisible();
    // The connection test is abandoned half way by opening the list again; Iniciar must still work
    // after that.
    await velmora.go('/citas');
    await page.getByRole('button', { name: 'Iniciar' }).click();
    // The identifiers and the start time travel in the address as parameters after semicolons.
    // Only their shape is checked where the value depends on the sample data.
    await expect(page).toHaveURL(/videoconsulta;origen=1;idCitaOrigen=VC-\d+;idProductoOrigen=1;fechaInicio=\d+/);
  });

  test('Back after the connection test does not run the test again', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    await page.getByRole('button', { name: 'Prueba de conexión' }).first().click();
    await expect(page.getByRole('dialog')).toContainText('Tu entorno está listo');
    // The address must be the plain one again while the result is still on screen, before the
    // patient accepts it.
    await expect(page).toHaveURL(velmora.address('citas'));
    await page.getByRole('button', { name: 'Aceptar' }).click();
    // Back has to land on the list as well. An entry of its own for the connection test in the
    // history would show another address here, and would run the test again.
    await page.goBack();
    expect(page.url()).toBe(velmora.address('citas'));
  });

  test('after a reload, no question covers the connection test that the patient has asked for', async ({ velmora, page }) => {
    // This must be set before signing in, since the page gets the patient's data at that moment.
    // It brings up the question that must stay out of the way after the reload.
    velmora.server.paciente('completa').datos.mostrarTestVideollamadas = true;
    await velmora.signIn('completa', '/citas');
    await page.reload();
    const prueba = page.getByRole('button', { name: 'Prueba de conexión' }).first();
    await prueba.scrollIntoViewIfNeeded();
    await prueba.click();
    await expect(page.getByText('Comprobando entorno para videoconsultas...')).toBeVisible();
    await expect(page.getByRole('dialog')).toContainText('Tu entorno está listo');
    // Exactly one dialog may be open, the result. A second one would be the question lying over
    // it.
    await expect(page.getByRole('dialog')).toHaveCount(1);
  });

  test('Back does not run a connection test again that the patient gave up', async ({ velmora, page }) => {
    // An init script runs before the page's own scripts on every load, so it has to be added
    // before signing in. The rejection is the one a browser gives when the patient denies the
    // camera or microphone.
    await page.addInitScript(() => {
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
    });
    await velmora.signIn('completa', '/citas');
    await page.getByRole('button', { name: 'Prueba de conexión' }).first().click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    // Names match as substrings by default; exact keeps out any dialog whose title merely contains
    // Aviso.
    await page.getByRole('dialog', { name: 'Aviso', exact: true }).getByRole('button', { name: 'Cerrar' }).click();
    await velmora.go('/links');
    await page.goBack();
    // The first step back from the links leads to the start page, where giving up had left the
    // patient. The second leads to the list, which must show its button again instead of another
    // run of the test.
    await expect(page).toHaveURL(velmora.address('inicio'));
    await page.goBack();
    await expect(page.getByRole('button', { name: 'Prueba de conexión' }).first()).toBeVisible();
  });

  test('a patient who waits on the page for a video consultation gets its button when the room opens', async ({ velmora, page }) => {
    // The first primary care appointment is the video consultation. Keeping the object lets the
    // test open its room later, while the page is already showing it.
    const [video] = citasDe(velmora.server.paciente('completa')).vantea;
    video.videollamadaActiva = false;
    // The clock must be replaced before the page loads, otherwise its timers would already run on
    // real time and runFor could not move them.
    await page.clock.install();
    await velmora.signIn('completa', '/citas');
    const tarjeta = page.getByRole('tabpanel').getByRole('listitem').first();
    await expect(boton(tarjeta, 'Prueba de conexión')).toBeVisible();
    video.videollamadaActiva = true;
    // Nothing is clicked or reloaded, so the new button can only come from the page's own refresh.
    // One second over a minute lets a timer of sixty seconds fire without a real wait.
    await page.clock.runFor(61_000);
    await expect(boton(tarjeta, 'Iniciar')).toBeVisible();
  });

  test('a list that fails is reported, and does not hide the other list', async ({ velmora }) => {
    velmora.answer('getCitasVanteaPaciente', { status: 500 });
    const page = await velmora.signIn('completa', '/citas');
    await expect(page.getByRole('dialog')).toContainText('No se pudo recuperar el listado de citas de Atención Primaria. Inténtalo más tarde.');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    // These rows are the specialised care list, which arrived. The message about the other list
    // must also stay on the page after its dialog is closed.
    await expect(filas(velmora)).toHaveCount(3);
    await expect(page.getByText('No se pudo recuperar el listado')).toBeVisible();

    // The central dialog reports a refusal. The page stops waiting, and does not claim that there is nothing.
    velmora.answer('getCitasHCIPaciente', { status: 409, body: { detail: 'Tu historia se está actualizando.' } });
    await velmora.go('/inicio');
    // The reload starts the application afresh, now with both lists failing: the 500 for primary
    // care is still in force beside the new 409.
    await page.reload();
    await velmora.go('/citas');
    await expect(page.getByText(/listado de citas de Atención Especializada/)).toBeVisible();
    await expect(page.locator('.cargando')).toHaveCount(0);
    // With neither list read, nobody knows whether there are appointments, so the sentence for an
    // empty list would be untrue.
    await expect(page.getByText('No dispones de próximas citas')).toHaveCount(0);
  });

  test('a patient who may only book cannot open the page', async ({ velmora, page }) => {
    await velmora.signIn('debil');
    await velmora.go('/citas');
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
    // Ending on the booking page is not enough: the redirect must come before the list is asked
    // for.
    expect(velmora.received('getCitasVanteaPaciente')).toHaveLength(0);
  });

  test('without appointments the page says so, and still shows the month', async ({ velmora }) => {
    const page = await velmora.signIn('pocas', '/citas');
    await expect(page.getByText('No dispones de próximas citas')).toBeVisible();
    // With no rows there is nothing to print, so the button is absent and not just disabled.
    await expect(page.getByRole('button', { name: 'Imprimir' })).toHaveCount(0);
    await expect(page.locator('my-calendar-month-view')).toBeVisible();
    await pestana(page, /pendientes/).click();
    await expect(page.getByText('No tienes citas pendientes de confirmar')).toBeVisible();
    await pestana(page, 'Citas anteriores').click();
    await expect(page.getByText('No dispones de citas anteriores')).toBeVisible();
  });
});

test.describe('past appointments', () => {
  test('the list grows as pages arrive, and a new search is not overwritten by late pages', async ({ velmora }) => {
    const citas = citasDe(velmora.server.paciente('completa'));
    // Replacing both lists leaves exactly thirty past appointments from a single source, which
    // makes the page counts below predictable.
    Object.assign(citas, { vanteaAnteriores: pasadas(30), hciAnteriores: [] });
    const operacion = 'getCitasVanteaPacienteAnterioresPolling';
    // The delay holds each answer long enough to see the list while it is still incomplete.
    velmora.answer(operacion, { delay: 1_500 });
    const page = await velmora.signIn('completa', '/citas');
    await pestana(page, 'Citas anteriores').click();
    const paginas = page.getByRole('navigation', { name: 'Páginas' }).getByRole('button');
    // The server sends twelve appointments a page, the list shows five a page, and there are two arrows.
    await expect(paginas).toHaveCount(3 + 2);
    await expect(page.getByRole('status')).toBeVisible();

    // The date fields take Spanish dates. The zone is fixed to Madrid because the machine that
    // runs the test may be on another day at that instant.
    const fecha = (cita: { fechaHora: number }) => new Date(cita.fechaHora).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });
    // The same day at both ends selects one appointment, as pasadas leaves a day between them:
    // number 28 is 10 + 28 = 38 days old. It belongs to the third batch of twelve, so it can only
    // appear once all batches are in.
    await page.getByLabel('Desde').fill(fecha(citas.vanteaAnteriores[28]));
    await page.getByLabel('Hasta').fill(fecha(citas.vanteaAnteriores[28]));
    await page.getByLabel('Hasta').press('Enter');
    await expect(filas(velmora)).toHaveCount(1);
    await expect(filas(velmora)).toContainText('Doctora 28');
    // Thirty appointments come in batches of 12, 12 and 6, hence three requests. The search must
    // not start the loading again.
    expect(velmora.received(operacion)).toHaveLength(3);

    await page.getByLabel('Desde').fill('');
    await page.getByLabel('Hasta').fill('');
    await page.getByLabel('Hasta').press('Enter');
    // Without a range all thirty are back: six pages of five, and the two arrows. The number of
    // requests stays at three, so the range is applied to what is already loaded.
    await expect(paginas).toHaveCount(6 + 2);
    await expect(filas(velmora).first()).toContainText('Doctora 0');
    expect(velmora.received(operacion)).toHaveLength(3);
  });

  test('a wrong range of dates is removed, days without appointments say so, and a failure can be tried again', async ({ velmora }) => {
    // Only the first request fails; the next one gets the normal answer, which is what makes the
    // second try succeed.
    velmora.answer('getCitasHCIPacienteAnteriores', { status: 500, times: 1 });
    const page = await velmora.signIn('completa', '/citas');
    await pestana(page, 'Citas anteriores').click();
    const fallo = page.getByRole('dialog').getByText('Se produjo un error al recuperar las citas de Atención Especializada');
    await expect(fallo).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    // Leaving the tab and coming back is what asks for the list again.
    await pestana(page, /pendientes/).click();
    await pestana(page, 'Citas anteriores').click();
    await expect(filas(velmora)).toHaveCount(5);

    const dias = (n: number) => new Date(dia(n)).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });
    await page.getByLabel('Desde').fill(dias(-3));
    await page.getByLabel('Desde').press('Enter');
    await expect(page.getByText('No se ha encontrado ninguna cita en esas fechas')).toBeVisible();
    // Until four days ago, but from three days ago: the end lies before the start. The page
    // reports it and empties the end that was typed last.
    await page.getByLabel('Hasta').fill(dias(-4));
    await page.getByLabel('Hasta').press('Enter');
    await expect(page.getByText('Seleciona un rango de fechas correcto')).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByLabel('Hasta')).toHaveValue('');
    // Only the start is still filled in, so there is a single button to clear a date. Once it is
    // gone the first page of five returns.
    await page.getByRole('button', { name: 'Borrar la fecha' }).click();
    await expect(filas(velmora)).toHaveCount(5);
  });
});

test.describe('on paper and in calendars', () => {
  test("the whole list prints: every sheet has the table's head, and none has the menu", async ({ velmora }) => {
    Object.assign(citasDe(velmora.server.paciente('completa')), { vanteaAnteriores: pasadas(80), hciAnteriores: [] });
    // The test itself makes the PDF.
    await velmora.page.addInitScript(() => (window.print = () => {}));
    const page = await velmora.signIn('completa', '/citas');
    await pestana(page, 'Citas anteriores').click();
    // The screen shows five of the eighty rows, so the sheets checked below cannot simply be a
    // copy of the screen.
    await expect(filas(velmora)).toHaveCount(5);
    await page.getByRole('button', { name: 'Imprimir' }).click();
    // Attached and not visible, because the content for paper need not be displayed on the screen.
    await expect(page.locator('.print-page')).toBeAttached();
    const paginas = await hojas(await page.pdf({ format: 'A4', path: 'test-results/citas-anteriores.pdf' }));
    // With a single sheet, the check for a repeated table head would prove nothing.
    expect(paginas.length).toBeGreaterThan(1);
    for (const pagina of paginas) {
      expect(pagina).toContain('Tipo de cita');
      expect(pagina).not.toMatch(/Pedir Cita|Automediciones|Imprimir|Aviso legal/i);
    }
    expect(paginas[0]).toMatch(/Listado citas .*01000001 .*Ferrán Olmedo, Ana/);
    // Eighty names over all sheets together: a row lost at a page break would lower the count.
    expect(paginas.join(' ').match(/Doctora \d+/g)).toHaveLength(80);
    await expect(page.locator('.print-page'), 'gone once it is printed').toHaveCount(0);
  });

  test('a sheet names the appointments that are missing because they could not be read', async ({ velmora, page }) => {
    velmora.answer('getCitasHCIPaciente', { status: 500 });
    velmora.answer('getCitasHCIPacienteAnteriores', { status: 500 });
    await page.addInitScript(() => (window.print = () => {}));
    await velmora.signIn('completa', '/citas');
    // Expects an error dialog to be open and closes it first, since the print button lies behind
    // it. It can therefore be called only after a list has just failed.
    const imprimir = async () => {
      await page.getByRole('dialog').getByRole('button', { name: 'Aceptar' }).click();
      await page.getByRole('button', { name: 'Imprimir' }).click();
      await expect(page.locator('.print-page')).toBeAttached();
      return (await hojas(await page.pdf({ format: 'A4' }))).join(' ');
    };
    const proximas = await imprimir();
    expect(proximas).toContain('No se pudo recuperar el listado de citas de Atención Especializada');
    // Specialised care failed, so the sheet holds the primary care appointments alone.
    const cuantas = citasDe(velmora.server.paciente('completa')).vantea.length;
    expect(proximas.match(/ \d\d\/\d\d\/\d{4} +(\d\d:\d\d|Cita no +presencial) /g), 'days and hours are whole').toHaveLength(cuantas);
    expect(proximas).toContain(' Videoconsulta ');
    expect(proximas, 'nobody travels to a call').toMatch(/ Cita no +presencial +\d\d\/\d\d\/\d{4} +11:45 /);
    // The past list fails on its own when its tab opens, which brings up the dialog that imprimir
    // waits for.
    await pestana(page, 'Citas anteriores').click();
    expect(await imprimir()).toContain('error al recuperar las citas de Atención Especializada');
  });

  test.describe('in the Canary Islands', () => {
    // The islands are one hour behind Madrid all year, so a time soon after midnight falls on
    // different days in the two places.
    test.use({ timezoneId: 'Atlantic/Canary' });

    test('the page shows the hours of Madrid, and the calendar file uses the clock of the device', async ({ velmora }) => {
      const citas = citasDe(velmora.server.paciente('completa'));
      // Half past midnight: on the islands it is still the day before.
      citas.vantea.push(vantea(dia(1, 0, 30), { descripcionServicio: 'Urgencia, turno "B"', nombreMedico: '' }));
      const page = await velmora.signIn('completa', '/citas');
      // Noon in Madrid is 10:00 or 11:00 UTC, on the same date. Taking the day from 00:30 instead
      // would give the one before.
      const manana = new Date(dia(1, 12)).getUTCDate();
      await expect(filas(velmora).filter({ hasText: 'Urgencia' })).toContainText(new RegExp(`, ${manana} de \\w+, 00:30h`));
      const celda = page.locator('calendario-citas td').filter({ hasText: 'Urgencia' });
      await expect(celda).toContainText(`${manana}`);

      // The wait has to begin before the click, or a quick download could be over before anything
      // listens for it.
      const descarga = page.waitForEvent('download');
      await page.getByRole('button', { name: 'Descargar' }).click();
      const fichero = await descarga;
      expect(fichero.suggestedFilename()).toBe('citas-medicas.ics');
      const calendario = new ICAL.Component(ICAL.parse(readFileSync(await fichero.path(), 'utf8')));
      const eventos = calendario.getAllSubcomponents('vevent').map((evento) => new ICAL.Event(evento));
      // One event for each row on show, so the file leaves nothing out of the visible list.
      expect(eventos).toHaveLength(await filas(velmora).count());
      const urgencia = eventos.find(({ description }) => description.includes('Urgencia'))!;
      // Commas are escaped in calendar files. Comparing the parsed text shows that the comma and
      // the quotation marks survive writing and reading.
      expect(urgencia.description).toBe('Ana Ferrán Olmedo. Urgencia, turno "B", CENTRO DE SALUD ORVALDE CENTRO');
      expect(urgencia.summary).toBe('Cita médica de Atención Primaria');
      // 00:30 in Madrid is 23:30 on the islands, the day before.
      expect(urgencia.startDate.toString()).toMatch(/T23:30:00$/);
      expect(urgencia.duration.toSeconds()).toBe(15 * 60);
    });
  });

  test('the phone keeps each appointment once, removes a cancelled one, and prints only the sheet', async ({ velmora }) => {
    // Both permissions are granted before the application opens, so that no request for them
    // interrupts the download.
    for (const permiso of ['READ_CALENDAR', 'WRITE_CALENDAR']) velmora.device.granted.add(permiso);
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/citas');
    const descargar = async () => {
      await page.getByRole('button', { name: 'Descargar' }).click();
      await expect(page.getByText('Las citas se han añadido correctamente a tu calendario.')).toBeVisible();
      await page.getByRole('button', { name: 'Aceptar' }).click();
    };
    const cuantas = await filas(velmora).count();
    await descargar();
    await descargar();
    const { events } = velmora.device;
    // Two downloads leave two events more than there are rows. If the second had added copies, the
    // total would have grown by the whole list again.
    expect(events).toHaveLength(cuantas + 2);
    // Every event lasts thirty minutes on the phone, whereas the downloaded file checked above
    // uses fifteen.
    expect(events.map(({ start, end }) => end - start)).toEqual(events.map(() => 30 * 60_000));

    // Without exact, the name would also match the buttons that say No se puede anular.
    await page.getByRole('button', { name: 'Anular', exact: true }).first().click();
    await page.getByRole('button', { name: 'Anular Cita' }).click();
    await expect(filas(velmora)).toHaveCount(cuantas - 1);
    // The row goes first and the calendar follows on its own time, so the number of events is
    // polled. One fewer than before means that only the cancelled appointment was removed.
    await expect.poll(() => events.length).toBe(cuantas + 1);

    await page.getByRole('button', { name: 'Imprimir' }).click();
    await expect.poll(() => velmora.device.called('Printer.print').length).toBe(1);
    // Takes the two arguments of the first call: the document and its options.
    const [[documento, opciones]] = velmora.device.called('Printer.print');
    expect(opciones).toEqual({ name: 'VLM_citas_medicas.pdf' });
    expect(documento).toContain('Listado citas');
    expect(documento).not.toContain('app-header');
  });
});

test('in Basque every text is Basque', async ({ velmora }) => {
  const page = await enEuskera(velmora, 'completa', '/citas');
  // Common Spanish words, matched whole and in either case, betray a text that was left
  // untranslated.
  const castellano = /\b(?:citas?|de|con|los|para|fecha|hoy)\b/i;
  for (const titulo of ['Hurrengo hitzorduak', /Baieztatzeke/, 'Aurreko hitzorduak']) {
    await pestana(page, titulo).click();
    // innerText reads what is there at that moment without retrying, so the rows must have arrived
    // first.
    await expect(filas(velmora).first()).toBeVisible();
    // The names of centres are not translated.
    const textos = (await page.locator('app-citas-list').innerText()).replace(/(?:Centro|Hospital|Consultorio|Polideportivo) .*/g, '');
    // Comparing the offending lines with an empty list makes a failure print the very texts that
    // need a translation.
    expect(textos.split('\n').filter((texto) => castellano.test(texto))).toEqual([]);
  }
});
