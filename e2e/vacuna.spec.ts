/*
 * Walks a browser through the booking of a vaccination appointment, from the vaccine and the place
 * through one or two calendars to the confirmation, and checks the screen as well as the requests
 * that reached the server. A test signs in a named patient, and the shared helpers then bring the
 * page to the step under test. Expected dates, codes and replies come from the server's own
 * functions, so they are relative to the current day and not fixed. Replies that a test replaces
 * have to be set before the step that asks for them, and page clocks and held routes before the
 * sign-in. The patients live in the server object, which lets a test change their data behind an
 * open page.
 */
import { citasDe, dosis, idHueco } from '@server/citacion/citas';
import { infoVacunaCovid } from '@server/citacion/vacuna-covid';
import { dia } from '@server/world/tiempo';
import {
  barriers,
  boton,
  cutTexts,
  enEuskera,
  expect,
  letraDelTelefono,
  POINTERS,
  press,
  pressTwice,
  pulsar,
  retener,
  tabTo,
  tarde,
  test,
  ventana,
} from './support';
import type { Locator, Page, Site } from './support';

const PAGINA = '/citas/solicitud-cita-vacuna-covid';
/**
 * Expected after a refused load, when a patient may book but gets no place, and after a booking
 * that fails with status 500. Other failures have texts of their own, so this one also tells which
 * path the page took.
 */
const GENERICO = 'Se ha producido un error inesperado. Por favor, inténtalo más tarde';

/**
 * A locator looks its element up again at each use, so this one stays valid while the steps inside
 * the sheet replace each other.
 */
const hoja = (page: Page) => page.locator('.reserva');
const completada = (page: Page) => page.getByRole('heading', { name: 'Reserva de cita completada' });
/**
 * Names match by substring unless exact is set: '09:00h' would also find the band '09:00h -
 * 11:00h'.
 */
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const pasos = (page: Page) => page.locator('.asistente__paso');
/**
 * Calls the server's function directly, without a request from the page, so tests can use the
 * result for expected values or spread it into a changed reply.
 */
const info = ({ server }: Site, persona = 'vacuna') => infoVacunaCovid(server.paciente(persona));
/** The bands of the first place: three in two days' time, each with a second dose of its own, and one without a second dose on the next day. */
const franjas = (velmora: Site) => info(velmora).agendas![0].dias!;

/**
 * The zone is fixed here because the browser's zone varies between tests while the appointments
 * keep Madrid dates. The result has the form '5 de marzo'.
 */
const fecha = (dias: number) => new Date(dia(dias)).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid', day: 'numeric', month: 'long' });
/**
 * The comma and the space in front of the date keep '5 de marzo' from matching inside '15 de
 * marzo' or '25 de marzo'.
 */
const celda = (page: Page, dias: number) => boton(page, new RegExp(`, ${fecha(dias)} de `));

/** Visible, and not under a bar that sticks to an edge. */
const sinTapar = (pieza: Locator) =>
  expect
    .poll(() =>
      pieza.evaluate((element) => {
        // Both calls use viewport coordinates. With y = 100 and height = 40, the points at 102 and
        // 138 are tested in the middle of the width, and the topmost element at each must be the
        // piece itself or something inside it. A point outside the viewport gives null, which no
        // element contains, so a piece that is scrolled away fails too.
        const { x, y, width, height } = element.getBoundingClientRect();
        return [y + 2, y + height - 2].every((alto) => element.contains(document.elementFromPoint(x + width / 2, alto)));
      }),
    )
    .toBe(true);

const abrirDia = (page: Page, dias: number) => celda(page, dias).click();

/**
 * Leaves an hour accepted in the calendar but sends no booking; that takes a later press on
 * 'Aceptar Cita'. Pass the band only for a day that has several, because a day with a single one
 * goes straight to its hours.
 */
async function elegirHora(page: Page, dias: number, hora: string, franja?: string): Promise<void> {
  await abrirDia(page, dias);
  if (franja) {
    await radio(page, franja).check();
    await pulsar(page, 'Siguiente');
  }
  await radio(page, hora).check();
  await pulsar(page, 'Aceptar hora');
}

/**
 * Stops at the calendar of the first dose. The patient has several vaccines and places, so both
 * choices are needed before a calendar appears.
 */
async function alCalendario(velmora: Site): Promise<Page> {
  const page = await velmora.signIn('vacuna', PAGINA);
  await pulsar(page, 'Vacuna Norte');
  await pulsar(page, 'Pabellón Norte');
  return page;
}

/**
 * Expects the first calendar of 'Pabellón Norte', or another whose second day ahead has the band
 * 09:00h - 11:00h. Nothing is booked yet when it returns: the first hour is only remembered until
 * the second is accepted.
 */
async function aLaSegunda(page: Page): Promise<void> {
  await elegirHora(page, 2, '09:30h', '09:00h - 11:00h');
  await pulsar(page, 'Cita 2ª dosis');
}

/**
 * Names no band, so the day must have just one, and 10:15h must be free in it. It returns after
 * the press without waiting for the outcome, which lets callers check a confirmation, an error or
 * a held request.
 */
async function reservar(page: Page, dias: number): Promise<void> {
  await elegirHora(page, dias, '10:15h');
  await pulsar(page, 'Aceptar Cita');
}

/** Presses both buttons in one turn of the page, so that not even a second passes between them. */
async function aceptarYSalir(page: Page, salida: Locator): Promise<void> {
  // A locator cannot be handed to code that runs in the page, so it is first resolved to an
  // element handle. The clicks are then plain DOM clicks in one synchronous loop, without the
  // waits that Playwright puts before a normal click.
  const otro = await salida.elementHandle();
  await boton(page, 'Aceptar Cita').evaluate((aceptar, otro) => [aceptar, otro].forEach((boton) => (boton as HTMLElement).click()), otro);
}

/** Another patient books this hour first. */
const ocupar = ({ server }: Site, { codigoAgenda }: { codigoAgenda: string }, hora: number) =>
  citasDe(server.paciente('madre')).vantea.push(dosis(hora, { idCita: idHueco(codigoAgenda, hora) }));

// The expected values are the same in each zone. At midnight in Madrid it is still the day before
// in the Canary Islands and in New York, so a date worked out in the browser's zone would fall one
// day short.
for (const timezoneId of ['Europe/Madrid', 'Atlantic/Canary', 'America/New_York']) {
  test.describe(`in ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('the chosen band is booked together with its own second dose, in one request', async ({ velmora }) => {
      const page = await alCalendario(velmora);
      // Index 1 is the band 09:00h - 11:00h, the second label in the list below. It starts at the
      // same time as the first band, so the start alone does not tell which one was booked.
      const agenda = franjas(velmora)[1];
      await abrirDia(page, 2);
      await expect(ventana(page, 'Elige una franja').locator('label')).toHaveText(['09:00h - 13:00h', '09:00h - 11:00h', '15:00h - 19:00h']);
      await radio(page, '09:00h - 11:00h').check();
      await pulsar(page, 'Siguiente');
      const horas = ventana(page, 'Horas disponibles');
      // Two hours in quarters give eight starts: the last is 10:45h, and the end of the band,
      // 11:00h, is not offered. The patient's other appointment at 10:15h adds a notice but does
      // not take that hour off the list.
      await expect(horas.locator('label')).toHaveText(['09:00h', '09:15h', '09:30h', '09:45h', '10:00h', '10:15h', '10:30h', '10:45h']);
      await expect(horas).toContainText('Tienes otra cita este día a las 10:15 h');
      await radio(page, '09:30h').check();
      await pulsar(page, 'Aceptar hora');
      await expect(page.locator('td').filter({ has: celda(page, 2) })).toContainText('09:30h');
      await pulsar(page, 'Cita 2ª dosis');

      // The heading takes the focus when the step changes, so a keyboard or screen reader user
      // starts at the new content.
      await expect(page.getByRole('heading', { name: 'Elige la fecha para la 2ª Dosis' })).toBeFocused();
      await expect(hoja(page)).toContainText('Lugar cita vacuna: Centro de Salud Montarbe');
      // The bands of the first day have different second doses. A single free day shows that this
      // calendar is built from the chosen band and does not mix them.
      await expect(page.locator('.libres__dia')).toHaveCount(1);
      await reservar(page, 35);
      // The s flag lets the dots run across line breaks, so the pattern checks the order of the
      // whole summary: first dose with its hour and place, then the second.
      await expect(hoja(page)).toContainText(
        new RegExp(`Primera dosis.*${fecha(2)}, 09:30h.*Pabellón Norte.*Segunda dosis.*${fecha(35)}, 10:15h.*Centro de Salud Montarbe`, 's'),
      );

      // Takes the day out of each request for hours. Exactly two are expected, one for each day
      // that was opened, and as timestamps they do not depend on the browser's zone.
      const pedidos = velmora.received('getHuecosLibresVacunaCovid').map(({ address }) => Number(/fecha=(\d+)/.exec(address)![1]));
      expect(pedidos).toEqual([dia(2), dia(35)]);
      // The identifier is derived from the band's code and the hour, so the two doses get
      // different ones even at the same time of day.
      const hueco = (codigo: string, fechaHora: number) => ({ identificador: idHueco(codigo, fechaHora), fechaHora, sala: 'B2' });
      // Comparing the complete list also proves that there was a single request: a second booking,
      // or one request per dose, would make it longer.
      expect(velmora.received('setCitaVacunaCovid').map(({ body }) => body)).toEqual([
        {
          emplazamiento: 'Pabellón Norte',
          localidad: 'Orvalde',
          hueco: hueco(agenda.codigoAgenda, dia(2, 9, 30)),
          agenda,
          huecoEspejo: hueco(agenda.agendaEspejo!.codigoAgenda, dia(35, 10, 15)),
          agendaEspejo: agenda.agendaEspejo,
        },
      ]);
    });
  });
}

test('both doses are e-mailed, printed, counted, listed and cancelled together', async ({ velmora }) => {
  const page = await alCalendario(velmora);
  const cuenta = page.getByRole('link', { name: 'Citas', exact: true }).locator('.user__number');
  // The count starts at three, and the two doses raise it to five further down without a reload of
  // the page by the test.
  await expect(cuenta).toHaveText('3');
  await aLaSegunda(page);
  await reservar(page, 35);
  await expect(completada(page)).toBeVisible();
  await expect(cuenta).toHaveText('5');
  expect(await barriers(page)).toEqual([]);

  await pulsar(page, 'Enviar email');
  await expect(page.getByText('Correo enviado correctamente')).toBeVisible();
  await pulsar(page, 'Aceptar');
  // toEqual ignores the order of an object's keys. Compared as lists of entries, the fields must
  // also come in this order.
  expect(Object.entries(velmora.received('setEnviarCorreoConfirmarCitaVacunaCovid')[0].body.datosCorreo)).toEqual(
    Object.entries({
      email: 'vera@correo.example',
      idioma: 'es',
      agenda: 'Vacunación Pabellón Norte',
      fechaHora: dia(2, 9, 30),
      tipoVacuna: 'Vacuna Norte',
      lugar: 'Orvalde',
      emplazamiento: 'Pabellón Norte',
      mensajeAdicional: expect.stringMatching(/^Fíjate .* Centro de Salud\.<span class="break-space"><\/span>RECUERDA: .* de ella\.$/),
      agendaEspejo: 'Vacunación Centro de Salud Montarbe',
      fechaHoraEspejo: dia(35, 10, 15),
      tipoVacunaEspejo: 'Vacuna Norte',
      lugarEspejo: 'Montarbe',
      emplazamientoEspejo: 'Centro de Salud Montarbe',
    }),
  );

  // innerText leaves out what the style sheet hides, so under print media it returns what would be
  // on the paper. The pattern is tied to both ends: a menu or a button left in the print would
  // break it.
  await page.emulateMedia({ media: 'print' });
  expect((await page.locator('body').innerText()).trim()).toMatch(
    /^Vera Aldaz Ripoll\s+ha obtenido cita previa para:\s+Primera dosis.*09:30 h.*Segunda dosis.*10:15 h.*RECUERDA:.*ni es contractual$/s,
  );
  // The links are looked for as they appear on screen, so the print styles have to go before the
  // test continues.
  await page.emulateMedia({ media: 'screen' });

  await page.getByRole('link', { name: 'Ver todas las citas' }).click();
  const filas = page.getByRole('tabpanel').locator('.lista__fila').filter({ hasText: 'Vacuna COVID-19' });
  await expect(filas).toHaveCount(2);
  // Only the first row is cancelled, yet both must disappear, and by one request. The locator
  // counts the rows afresh each time, so it serves before and after.
  await pulsar(filas.first(), 'Anular');
  await pulsar(ventana(page, 'Anular citas'), 'Anular Citas');
  await expect(filas).toHaveCount(0);
  expect(velmora.received('setCancelarCitaVanteaVacunaCovid')).toHaveLength(1);
});

test('the band of the accepted hour is booked, and not the one opened last; another month removes the hour', async ({ velmora }) => {
  // Index 1 is the band 09:00h - 11:00h with a second dose, and index 3 is the one without. The
  // holes in the pattern skip the other two.
  const [, conSegunda, , sinSegunda] = franjas(velmora);
  // Two days in one month, and a third in the next.
  const uno = new Date(dia(2, 12)).getUTCMonth() === new Date(dia(3, 12)).getUTCMonth() ? 3 : 1;
  // If today is the 28th of a month with 30 days, day 2 is the 30th and day 3 already the 1st, so
  // uno becomes 1, the 29th. Otherwise day 3 is used. Day 40 is at least 37 days after either of
  // them and so lies in a later month, which gives the button for the next month somewhere to go.
  const dias = [conSegunda, { ...sinSegunda, fecha: dia(uno) }, { ...sinSegunda, fecha: dia(40) }];
  // The reply lists no vaccines and just one place, so nothing has to be chosen and the page opens
  // on the calendar.
  velmora.answer('getInfoCitaVacunaCovid', { body: { puedeCitar: true, agendas: [{ ...info(velmora).agendas![0], dias }] } });
  const page = await velmora.signIn('vacuna', PAGINA);
  await expect(hoja(page).locator('h2')).toHaveText('Elige la fecha que más te convenga para la 1ª Dosis');
  // This hour belongs to the band without a second dose. Accepting it turns the page into a
  // booking of one dose: the heading drops '1ª Dosis' and the final button is already there.
  await elegirHora(page, uno, '09:00h');
  await expect(boton(page, 'Aceptar Cita')).toBeVisible();
  await expect(boton(page, 'Volver')).toHaveCount(0);
  await expect(hoja(page).locator('h2')).toHaveText('Elige la fecha que más te convenga');
  // An array also fixes the number of steps, here three. The one for the second dose has gone, and
  // the confirmation still carries the number 4.
  await expect(pasos(page)).toHaveText([/^\s*Selecciona el lugar/, /2\s*Selecciona la fecha/, /4\s*Confirmación/]);
  // Leaving the month drops the accepted hour, and with it the button. Otherwise the patient could
  // book an hour that is no longer on screen.
  await pulsar(page, 'Mes siguiente');
  await expect(boton(page, 'Aceptar Cita')).toHaveCount(0);
  await pulsar(page, 'Mes anterior');

  await elegirHora(page, 2, '09:30h');
  // The other day is opened and an hour is marked, but Escape closes the list before it is
  // accepted. The cell then looks pressed while the accepted hour is still 09:30h on day 2, and
  // the request must follow the accepted one.
  await abrirDia(page, uno);
  await radio(page, '12:00h').check();
  await page.keyboard.press('Escape');
  await expect(page.locator('td:has(.libres__dia--pulsado)').filter({ has: celda(page, uno) })).toBeVisible();
  await pulsar(page, 'Cita 2ª dosis');
  await reservar(page, 35);
  await expect(completada(page)).toBeVisible();
  expect(velmora.received('setCitaVacunaCovid')[0].body).toMatchObject({ agenda: conSegunda, hueco: { fechaHora: dia(2, 9, 30) } });
});

test('going back passes every step that was shown, and no calendar keeps a chosen hour', async ({ velmora }) => {
  const page = await alCalendario(velmora);
  await aLaSegunda(page);
  // Counted from zero, 3 is the fourth step: vaccine, place, first date, second date.
  await expect(pasos(page).nth(3)).toHaveAttribute('aria-current', 'step');
  await pulsar(page, 'Volver');
  await expect(hoja(page)).toContainText('Lugar cita vacuna: Pabellón Norte');
  // Going back empties the first calendar as well, so an hour has to be accepted again before the
  // patient can go forward.
  await expect(page.locator('.libres__dia--elegido')).toHaveCount(0);
  await pulsar(page, 'Volver');
  // The place stays marked as the current choice although the hour was dropped.
  await expect(boton(page, 'Pabellón Norte')).toHaveAttribute('aria-current', 'true');
  // The place with a single dose does not decide about the others.
  await pulsar(page, 'Centro de Salud Montarbe');
  await pulsar(page, 'Volver');
  await expect(page.getByText('al menos 2 dosis')).toBeVisible();
  await pulsar(page, 'Volver');

  // This vaccine needs consent, and only one place offers it.
  const consentimiento = ventana(page, 'CONSENTIMIENTO');
  await pulsar(page, 'Vacuna Sur');
  // Escape must not close this dialog: the next line still finds its text. Only its two buttons
  // decide, and after 'Cancelar' the same vaccine can be pressed again.
  await page.keyboard.press('Escape');
  await expect(consentimiento).toContainText('acepto que me la pongan');
  expect(await barriers(page)).toEqual([]);
  await pulsar(consentimiento, 'Cancelar');
  await pulsar(page, 'Vacuna Sur');
  await pulsar(consentimiento, 'Aceptar');
  // With a single place for this vaccine, the choice of the place is skipped. 'Volver' then has to
  // lead straight to the vaccines and not to a step the patient never saw.
  await expect(hoja(page)).toContainText('Lugar cita vacuna: Polideportivo Los Tilos');
  await expect(page.locator('.libres__dia')).toHaveCount(1);
  await pulsar(page, 'Volver');
  await expect(page.getByText('Selección de la vacuna')).toBeVisible();
});

test('after a full band the others of the day can be chosen, and after a vaccine without dates the other vaccines', async ({ velmora }) => {
  // The list of vaccines is replaced but the places are kept, so 'Vacuna Este' can be chosen
  // without having any dates.
  velmora.answer('getInfoCitaVacunaCovid', { body: { ...info(velmora), tiposVacunas: ['Vacuna Este', 'Vacuna Norte'] } });
  const page = await velmora.signIn('vacuna', PAGINA);
  await pulsar(page, 'Vacuna Este');
  await expect(page.getByRole('dialog')).toContainText('no hay fechas disponibles para esta vacuna');
  await pulsar(page, 'Aceptar');
  await pulsar(page, 'Vacuna Norte');
  await pulsar(page, 'Pabellón Norte');

  // Only the next request for hours gets the empty list. Without times: 1, the afternoon band
  // would look full as well and the second half could not work.
  velmora.answer('getHuecosLibresVacunaCovid', { body: [], times: 1 });
  await abrirDia(page, 2);
  await radio(page, '09:00h - 13:00h').check();
  await pulsar(page, 'Siguiente');
  await expect(page.getByRole('dialog')).toContainText('Ya no quedan horas libres en esta franja');
  // The dialog about the full band leaves the hours panel in use, so it is closed before
  // elegirHora opens the day again.
  await pulsar(page.locator('horas-dia'), 'Cerrar');
  await elegirHora(page, 2, '15:15h', '15:00h - 19:00h');
  await expect(boton(page, 'Cita 2ª dosis')).toBeVisible();
});

test.describe('in a hurry', () => {
  test('a patient who leaves by the menu in the second before a booking books nothing', async ({ velmora, page }) => {
    // The clock has to be in place before the page loads, or the timers that delay the booking
    // would run on real time. runFor then fires whatever is due within three seconds, which is
    // well past the one-second wait.
    await page.clock.install();
    await velmora.signIn('campania', PAGINA);
    await elegirHora(page, 2, '10:15h');
    await aceptarYSalir(page, page.locator('.nav-header').getByRole('link', { name: 'Citas', exact: true }).last());
    await expect(page.locator('app-citas-list')).toBeVisible();
    await page.clock.runFor(3_000);
    // Goes on to another page before the requests are read, so a booking that was merely late
    // would have had its chance to show up.
    await velmora.go('/inicio');
    expect(velmora.received('setCitaVacunaCovid')).toEqual([]);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a patient who leaves for a page that loads slowly books nothing', async ({ velmora, page }) => {
    // Held from the start, because the app also loads pages in advance.
    let soltar!: () => void;
    // The Promise constructor runs its callback at once, so soltar is already set when the route
    // is registered. The exclamation mark in its declaration tells TypeScript so.
    const suelta = new Promise<void>((resolve) => (soltar = resolve));
    await page.route('**/chunk-*.js', async (route) => {
      // Reads each chunk and holds only the one that contains app-aviso followed by something
      // other than a hyphen; a chunk that merely mentions a name such as 'app-aviso-x' passes. The
      // file names carry no usable hint, so the content decides.
      if (/app-aviso[^-]/.test(await (await route.fetch()).text())) await suelta;
      await route.continue();
    });
    await velmora.signIn('campania', PAGINA);
    await elegirHora(page, 2, '10:15h');
    await aceptarYSalir(page, page.locator('a[href$="aviso-legal"]').first());
    // The new page is still held here. The booking must be called off when the patient leaves, not
    // when the next page arrives, so neither the button nor a spinner may remain.
    await expect(boton(page, 'Aceptar Cita')).toHaveCount(0);
    await expect(hoja(page).locator('app-cargando')).toHaveCount(0);
    soltar();
    await expect(hoja(page)).toHaveCount(0);
    expect(velmora.received('setCitaVacunaCovid')).toEqual([]);
  });

  test('"Salir" books nothing, however long the server takes to answer it', async ({ velmora, page }) => {
    await page.clock.install();
    await velmora.signIn('campania', PAGINA);
    await elegirHora(page, 2, '10:15h');
    // The session stays open on the server for a long while after 'Salir'. A booking sent in that
    // time could still succeed, so the page itself has to stop it.
    velmora.answer('logoutZELKA', { delay: 60_000 });
    await page.locator('#user-dropdown').click();
    await aceptarYSalir(page, page.getByRole('menuitem', { name: 'Salir' }));
    await expect(page.getByText('Saliendo')).toBeVisible();
    await page.clock.runFor(3_000);
    // A complete round trip from the page, after the timers have fired. A booking sent by one of
    // them would have had time to arrive before the list is read.
    await page.evaluate(() => fetch('host.js'));
    expect(velmora.received('setCitaVacunaCovid')).toEqual([]);
  });

  test('a booking that was sent goes on after its page closes, and a message says how it ended', async ({ velmora, page }) => {
    // Holds the booking on its way until soltar is called, which fixes the order: the patient
    // leaves first and the answer comes afterwards.
    const soltar = await retener(page, '**/setCitaVacunaCovid*');
    await velmora.signIn('campania', PAGINA);
    await reservar(page, 2);
    await expect(page.getByText('Reservando cita...')).toBeVisible();
    await page.goBack();
    // Going back while a booking is under way brings up a question, and 'Salir' confirms it. The
    // request is not cancelled by that.
    await boton(page, 'Salir').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    soltar();
    await expect(page.getByRole('dialog')).toContainText('Reserva de cita completada');
  });

  test('an hour that another patient took is reported, and a fresh calendar opens', async ({ velmora, page }) => {
    await velmora.signIn('campania', PAGINA);
    await expect(page).toHaveTitle('Campaña de vacunación - Velmora');
    await elegirHora(page, 2, '10:15h');
    // The hour is taken after the patient accepted it on screen and before the request leaves.
    // Taken earlier, it would simply be absent from the list, and the refusal would never happen.
    ocupar(velmora, info(velmora, 'campania').agendas![0].dias![0], dia(2, 10, 15));
    await pulsar(page, 'Aceptar Cita');
    await expect(page.getByRole('dialog')).toContainText('esta cita acaba de ser reservada y ya no está disponible');
    await pulsar(page, 'Aceptar');
    await expect(hoja(page).getByRole('heading').first()).toBeFocused();
    await abrirDia(page, 2);
    await expect(boton(page, 'Aceptar Cita')).toHaveCount(0);
    await radio(page, '10:30h').check();
    // Checked only after 10:30h could be marked. Earlier, the count could be zero just because the
    // hours had not loaded.
    await expect(radio(page, '10:15h')).toHaveCount(0);
    await pulsar(page, 'Aceptar hora');
    await pulsar(page, 'Aceptar Cita');
    await expect(completada(page)).toBeVisible();
    // Index 0 is the refused request and index 1 the one that succeeded. For a single dose, the
    // fields of the second are sent as null and not left out.
    expect(velmora.received('setCitaVacunaCovid')[1].body).toMatchObject({ huecoEspejo: null, agendaEspejo: null });
  });
});

test('the autumn campaign names no vaccine and no second dose, from the choice of the place to the confirmation', async ({ velmora }) => {
  // Set before the sign-in, because the campaign patient otherwise goes straight to the calendar
  // and the step of the place would not be covered.
  velmora.server.paciente('campania').dosLugares = true;
  const page = await velmora.signIn('campania', PAGINA);
  await expect(page.locator('h1')).toHaveText('Citación campaña de vacunación');
  await expect(hoja(page).locator('h2')).toHaveText('Campaña vacunación');
  await expect(page.locator('.pagina-reserva')).not.toContainText(/COVID-19|dosis/);
  await pulsar(page, 'Centro de Salud Montarbe');
  await reservar(page, 2);
  await expect(completada(page)).toBeVisible();
  await expect(page.locator('.pagina-reserva')).not.toContainText(/COVID-19|Tipo de vacuna|Primera dosis/);
  expect(velmora.received('setCitaVacunaCovid')[0].body).toMatchObject({ emplazamiento: 'Centro de Salud Montarbe', agendaEspejo: null });
});

test('"Hoy" keeps the accepted hour while its month is on screen', async ({ velmora }) => {
  const [agenda] = info(velmora, 'campania').agendas!;
  // Moves the only free day to today, so that 'Hoy' points to the month that already holds the
  // accepted hour.
  velmora.answer('getInfoCitaVacunaCovid', { body: { puedeCitar: true, agendas: [{ ...agenda, dias: [{ ...agenda.dias![0], fecha: dia(0) }] }] } });
  const page = await velmora.signIn('campania', PAGINA);
  await elegirHora(page, 0, '10:15h');
  await boton(page, 'Hoy').press('Enter');
  // The button is visible before the key press too, so the check could pass on the old picture.
  // One animation frame gives the page time to take it away if it were going to.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(boton(page, 'Aceptar Cita')).toBeVisible();
});

test('when another patient takes the hour of one of two doses, only that dose is chosen again', async ({ velmora }) => {
  const page = await alCalendario(velmora);
  const primera = franjas(velmora)[1];
  // Needs the last step with all its hours accepted. It takes one of them for another patient,
  // sends the booking and closes the refusal, which leaves the page at the calendar of the lost
  // dose.
  const perder = async (franja: { codigoAgenda: string }, hora: number) => {
    ocupar(velmora, franja, hora);
    await pulsar(page, 'Aceptar Cita');
    await pulsar(page.getByRole('dialog').filter({ hasText: 'acaba de ser reservada' }), 'Aceptar');
  };
  await aLaSegunda(page);
  await elegirHora(page, 35, '10:15h');
  // The second dose is lost, so its own calendar returns. The first dose is still remembered: the
  // next booking can be sent after choosing only the hour of the second.
  await perder(primera.agendaEspejo!, dia(35, 10, 15));
  await expect(hoja(page)).toContainText('Lugar cita vacuna: Centro de Salud Montarbe');
  await elegirHora(page, 35, '10:30h');
  await perder(primera, dia(2, 9, 30));
  await expect(hoja(page)).toContainText('Lugar cita vacuna: Pabellón Norte');

  await elegirHora(page, 2, '09:45h', '09:00h - 11:00h');
  // The way to the confirmation leads through the second calendar again. 10:30h is still free
  // there, because the refused request booked neither of the two doses.
  await pulsar(page, 'Cita 2ª dosis');
  await elegirHora(page, 35, '10:30h');
  await pulsar(page, 'Aceptar Cita');
  await expect(completada(page)).toBeVisible();
});

test('a whole booking by keyboard alone', async ({ velmora }) => {
  const page = await velmora.signIn('vacuna', PAGINA);
  const teclas = async (...nombres: string[]) => {
    for (const nombre of nombres) await page.keyboard.press(nombre);
  };
  const entrar = async (name: string | RegExp) => {
    await tabTo(boton(page, name));
    await teclas('Enter');
  };
  // Tab reaches the group at its first radio button, and the arrow key moves to the second and
  // marks it. Enter submits the form, so the test waits for the submit button first. For the bands
  // this gives 09:00h - 11:00h, and for the hours 09:15h.
  const segundaOpcion = async (titulo: string) => {
    await tabTo(ventana(page, titulo).getByRole('radio').first());
    await teclas('ArrowDown');
    await expect(ventana(page, titulo).locator('[type=submit]')).toBeVisible();
    await teclas('Enter');
  };
  await entrar('Vacuna Norte');
  await entrar('Pabellón Norte');
  await entrar(new RegExp(`, ${fecha(2)} de `));
  await segundaOpcion('Elige una franja');
  await segundaOpcion('Horas disponibles');
  // Closing the hours puts the focus back on the day that opened them, so the next Tab continues
  // from there and not from the top of the page.
  await expect(celda(page, 2)).toBeFocused();
  expect(await barriers(page)).toEqual([]);
  await entrar('Cita 2ª dosis');
  // The days form a single stop for Tab: one has tabindex 0 and the arrow keys move between them.
  await tabTo(page.locator('.calendario__dia[tabindex="0"]'));
  // Tab leads to the first day that can be opened, which may be a day with another appointment.
  await expect(async () => {
    // Each attempt moves one day on and then looks for the focus. The short timeout keeps a day
    // that is not the right one from using up the normal waiting time.
    await teclas('ArrowRight');
    await expect(celda(page, 35)).toBeFocused({ timeout: 200 });
  }).toPass();
  await teclas('Enter');
  await segundaOpcion('Horas disponibles');
  await entrar('Aceptar Cita');
  await expect(completada(page)).toBeFocused();
});

test('on a wide screen, the text about the two doses stays visible above the places', async ({ velmora, page }) => {
  // The size is set before the page loads, so the wide layout is there from the beginning. A ratio
  // of 1 in the last check asks for the whole text in view, not just an edge of it.
  await page.setViewportSize({ width: 1280, height: 700 });
  await velmora.signIn('vacuna', PAGINA);
  await pulsar(page, 'Vacuna Norte');
  await expect(page.getByRole('heading', { name: 'Selección del lugar' })).toBeVisible();
  await expect(page.getByText('requieren la administración de al menos 2 dosis')).toBeInViewport({ ratio: 1 });
});

test.describe('at 375 px', () => {
  test.use({ hasTouch: true, viewport: { width: 375, height: 760 } });

  for (const pointer of POINTERS) {
    test(`a whole booking by ${pointer}, with every button pressed twice, books once`, async ({ velmora }) => {
      const page = await velmora.signIn('vacuna', PAGINA);
      // The second press falls on a button that may already have given way to the next step. It
      // must not choose anything there.
      for (const name of ['Vacuna Norte', 'Polideportivo Los Tilos']) await pressTwice(boton(page, name), pointer);
      // Each pair is a day and the button that leads on from it: first dose in 4 days, second in
      // 32. Both days have one band, so no choice of band comes in between.
      for (const [dias, seguir] of [
        [4, 'Cita 2ª dosis'],
        [32, 'Aceptar Cita'],
      ] as const) {
        await pressTwice(celda(page, dias), pointer);
        // The radio button is pressed once because a second press would change nothing; the
        // buttons that move the booking forward are the ones pressed twice.
        await press(radio(page, '09:15h'), pointer);
        expect(await cutTexts(page)).toEqual([]);
        await pressTwice(boton(page, 'Aceptar hora'), pointer);
        await pressTwice(boton(page, seguir), pointer);
      }
      await expect(completada(page)).toBeVisible();
      expect(await cutTexts(page)).toEqual([]);
      expect(velmora.received('setCitaVacunaCovid')).toHaveLength(1);
    });
  }

  test('each step opens at its top, and the confirmation shows the day and the place', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 667 });
    // 38 characters repeated 40 times make a text of 1,520, far more than this screen holds, so
    // the patient has to scroll to reach the vaccines.
    const mensajeVacunaRecomendadaEs = 'Lee con calma qué vacuna te conviene. '.repeat(40);
    const lugares = info(velmora).agendas!;
    // Twelve copies of the first place go in front of the real ones and push the chosen place far
    // down. The page is therefore scrolled when the calendar opens, and has to return to the top
    // by itself.
    const otros = Array.from({ length: 12 }, (_, i) => ({ ...lugares[0], emplazamiento: `Pabellón ${i}` }));
    velmora.answer('getInfoCitaVacunaCovid', { body: { ...info(velmora), mensajeVacunaRecomendadaEs, agendas: [...otros, ...lugares] } });
    await velmora.signIn('vacuna', PAGINA);
    await pulsar(page, 'Vacuna Norte');
    await expect(page.getByRole('heading', { name: 'Selección del lugar' })).toBeInViewport({ ratio: 1 });
    await pulsar(page, 'Centro de Salud Montarbe');
    await expect(page.locator('.reserva__dosis')).toHaveText(/Centro de Salud Montarbe/);
    // An element under a sticky bar still counts as in the viewport, so this needs the stricter
    // helper.
    await sinTapar(page.locator('.reserva__dosis'));
    await reservar(page, 6);
    await expect(completada(page)).toBeFocused();
    for (const dato of [hoja(page).getByText(`${fecha(6)}, 10:15h`), hoja(page).getByText('Centro de Salud Montarbe')]) {
      await expect(dato).toBeInViewport({ ratio: 1 });
    }
  });

  test('late in a month, the first free day is visible, and then the hour that was chosen', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 520 });
    const hoy = new Date(dia(0, 12));
    // Day 0 of a month is the last day of the one before, so month + 2 gives the end of next
    // month. From 10 March it is 30 April, 51 days ahead. Rounding removes the few hours between
    // the two times of day.
    const ultimo = Math.round((Date.UTC(hoy.getUTCFullYear(), hoy.getUTCMonth() + 2, 0, 12) - hoy.getTime()) / 86_400_000);
    const [lugar] = info(velmora).agendas!;
    // The only free day is the last of next month, so the calendar has to open on a month other
    // than the current one and show its final row on a screen just 520 px high.
    velmora.answer('getInfoCitaVacunaCovid', {
      body: { puedeCitar: true, agendas: [{ ...lugar, dias: [{ ...lugar.dias![0], fecha: dia(ultimo) }] }] },
    });
    await velmora.signIn('vacuna', PAGINA);
    await expect(celda(page, ultimo)).toBeInViewport({ ratio: 1 });
    await elegirHora(page, ultimo, '09:30h');
    // Accepts either button, because which one appears depends on whether the band has a second
    // dose, and that does not matter here.
    await expect(boton(page, /^(Aceptar Cita|Cita 2ª dosis)$/)).toBeVisible();
    await sinTapar(page.locator('td:has(.libres__dia--elegido)'));
  });

  test('the phone’s calendar adds both doses with their reminder, and its printer gets the receipt', async ({ velmora }) => {
    for (const permiso of ['READ_CALENDAR', 'WRITE_CALENDAR']) velmora.device.granted.add(permiso);
    const page = await velmora.phone({ platform: 'ios' });
    await velmora.signInPhone('vacuna', PAGINA);
    for (const name of ['Vacuna Norte', 'Pabellón Norte']) await pulsar(page, name);
    await aLaSegunda(page);
    await expect(page.getByText('2ª Dosis: Centro de Salud Montarbe')).toBeVisible();
    await reservar(page, 35);
    await pulsar(page, 'Añadir cita al calendario');
    await expect(page.getByText('Citas correctamente añadidas al calendario')).toBeVisible();
    await pulsar(page, 'Aceptar');
    // Once both events are saved, the button is disabled, so the same doses cannot be added twice.
    await expect(boton(page, 'Añadir cita al calendario')).toBeDisabled();
    expect(velmora.device.events).toMatchObject([
      { title: 'Primera dosis vacuna COVID-19', firstReminderMinutes: 60 },
      { title: 'Segunda dosis vacuna COVID-19', firstReminderMinutes: 60 },
    ]);
    await pulsar(page, 'Imprimir resguardo');
    // The print call reaches the device some time after the press, so it is polled. The list must
    // hold exactly one call, with the receipt as its content and the name of the file.
    await expect
      .poll(() => velmora.device.called('Printer.print'))
      .toEqual([[expect.stringContaining('Segunda dosis'), { name: 'VLM_confirmacion_cita.pdf' }]]);
  });

  test('a patient who leaves Android’s editor without saving reads no message, and can open it again for the missing dose', async ({ velmora }) => {
    const { device } = velmora;
    device.granted.add('WRITE_CALENDAR');
    // The answer set for this call deletes itself when it is first used. The first dose is
    // therefore not saved, while the second and any later call get the device's usual answer.
    const EDITOR = 'Calendar.createEventInteractively';
    // The first time she goes back.
    device.answers[EDITOR] = () => void delete device.answers[EDITOR];
    const page = await velmora.phone();
    await velmora.signInPhone('vacuna', PAGINA);
    for (const name of ['Vacuna Norte', 'Pabellón Norte']) await pulsar(page, name);
    await aLaSegunda(page);
    await reservar(page, 35);
    const abiertos = () => device.called(EDITOR).map(([{ title }]) => title);
    const [primera, segunda] = ['Primera dosis vacuna COVID-19', 'Segunda dosis vacuna COVID-19'];
    await pulsar(page, 'Añadir cita al calendario');
    // The editor opens for the second dose even though the first was abandoned, and only the
    // second ends up among the saved events.
    await expect.poll(abiertos).toEqual([primera, segunda]);
    await expect.poll(() => device.events.map(({ title }) => title)).toEqual([segunda]);
    // A check that no dialog exists passes at once, even if one is about to appear. The pause
    // gives a wrong message time to show.
    await page.waitForTimeout(1_000);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await pulsar(page, 'Añadir cita al calendario');
    await pulsar(page.getByRole('dialog').filter({ hasText: 'Citas correctamente añadidas al calendario' }), 'Aceptar');
    // The third call is for the first dose alone: the page remembers which one was saved and does
    // not offer it again.
    expect(abiertos()).toEqual([primera, segunda, primera]);
    await expect(boton(page, 'Añadir cita al calendario')).toBeDisabled();
  });
});

test.describe('different patients', () => {
  test('a minor reads who must come along, and saves the consent form', async ({ velmora }) => {
    const page = await velmora.signIn('adolescente', PAGINA);
    await expect(page.getByText('La mayoría de las vacunas autorizadas')).toBeVisible();
    await expect(boton(page, 'Volver')).toHaveCount(0);
    await pulsar(page, 'Pabellón Norte');
    // Unlike the patient 'vacuna', this one has a single band on the day, so none is passed.
    await elegirHora(page, 2, '09:30h');
    await pulsar(page, 'Cita 2ª dosis');
    await reservar(page, 30);
    for (const donde of ['.reserva', '.print-page']) await expect(page.locator(donde)).toContainText('ATENCIÓN: Al ser menor de 16 años');
    // The wait starts before the press and is awaited after it. Started later, it could miss a
    // download that begins at once.
    const descarga = page.waitForEvent('download');
    await pulsar(page, 'Descargar consentimiento');
    expect((await descarga).suggestedFilename()).toMatch(/^ConsentimientoInformadoMenores_\d+\.pdf$/);

    // No address is known for this patient, so the first attempt only asks for one. The form is
    // then sent with Enter from the field.
    await pulsar(page, 'Enviar email');
    await expect(page.getByText('Debes introducir un correo electrónico')).toBeVisible();
    await page.getByLabel('Por email').fill('irune@correo.example');
    await page.keyboard.press('Enter');
    await expect(page.getByText('Correo enviado correctamente')).toBeVisible();
    const [{ body }] = velmora.received('setEnviarCorreoConfirmarCitaVacunaCovid');
    expect(body.datosCorreo.mensajeAdicional).toMatch(/<\/span>ATENCIÓN: .* por ellos\.$/);
  });

  test('a booster is booked in Basque', async ({ velmora }) => {
    const page = await enEuskera(velmora, 'refuerzo', PAGINA);
    await expect(page.locator('.reserva__tipo')).toContainText('(errefortzu-dosia)');
    await page.locator('td:has(.libres__dia) button').first().click();
    await radio(page, '10:15h').check();
    // The first button accepts the hour and the second books the appointment; in Spanish they are
    // 'Aceptar hora' and 'Aceptar Cita'.
    for (const name of ['Onartu ordua', 'Onartu hitzordua']) await pulsar(page, name);
    await page.locator('recordar-cita [type=submit]').click();
    await expect(page.locator('.print-page')).toContainText('Vacuna Norte (errefortzu-dosia)');
    // The page and the receipt show the Basque name of the booster, but the request keeps the
    // Spanish one and gives the language apart. The ?. covers the time before the request has
    // arrived.
    await expect
      .poll(() => velmora.received('setEnviarCorreoConfirmarCitaVacunaCovid')[0]?.body.datosCorreo)
      .toMatchObject({
        idioma: 'eu',
        tipoVacuna: 'Vacuna Norte (dosis de refuerzo)',
        mensajeAdicional: expect.stringContaining('GOGORATU'),
        lugarEspejo: null,
      });
  });

  test('the e-mail about a band without a vaccine names none', async ({ velmora }) => {
    const [agenda] = info(velmora, 'campania').agendas!;
    // A field that is undefined is dropped when the reply is turned into JSON, so the page
    // receives bands without that field at all.
    const dias = agenda.dias!.map((franja) => ({ ...franja, tipoVacuna: undefined }));
    velmora.answer('getInfoCitaVacunaCovid', { body: { puedeCitar: true, agendas: [{ ...agenda, dias }] } });
    velmora.answer('setCitaVacunaCovid', { body: null });
    const page = await velmora.signIn('vacuna', PAGINA);
    // Set after the sign-in, since hours are asked for only when a day is opened. The hour carries
    // no room, and the booking above is answered with null: the e-mail must still go out.
    velmora.answer('getHuecosLibresVacunaCovid', { body: [{ identificador: '1', fechaHora: dia(2, 10, 15) }] });
    await reservar(page, 2);
    await pulsar(page, 'Enviar email');
    await expect.poll(() => velmora.received('setEnviarCorreoConfirmarCitaVacunaCovid')[0]?.body.datosCorreo.tipoVacuna).toBe('');
  });

  test('a patient who may only book reads a notice, sees no other appointments, and can go on to another booking', async ({ velmora }) => {
    // The access level has to change before the sign-in, because the notice appears right after
    // it.
    velmora.server.paciente('debil').datos.nivelAcceso = 3;
    const page = await velmora.signIn('debil');
    await expect(ventana(page, 'Atención / Kontuz')).toBeVisible();
    await velmora.go(PAGINA);
    await expect(page.getByText('Selección de la vacuna')).toBeVisible();
    // The notice from the start page is still open after the move to the booking, so it is
    // accepted before the vaccine can be pressed.
    for (const name of ['Aceptar / Onartu', 'Vacuna Norte', 'Centro de Salud Montarbe']) await pulsar(page, name);
    await expect(hoja(page)).not.toContainText('Tienes otras citas');
    await reservar(page, 6);
    await expect(completada(page)).toBeVisible();
    await expect(page.getByText('Recordar cita')).toHaveCount(0);
    // Hiding the other appointments would not be enough: the page must not even ask for them.
    expect(velmora.received('getCitasVanteaPaciente')).toEqual([]);
    await pulsar(page, 'Pedir otra cita');
    await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
  });

  test('the patient accepts the server’s start message, or returns to the appointments', async ({ velmora }) => {
    const page = await velmora.signIn('completa', PAGINA);
    const mensaje = ventana(page, 'Atención');
    await expect(mensaje).toContainText('Si has tenido COVID-19');
    await pulsar(mensaje, 'Cancelar');
    await expect(page).toHaveURL(velmora.address('citas'));
    // History leads to the start page and not to the booking, so 'Cancelar' has to replace the
    // booking's entry. If it added one, Back would open the message again and hold the patient in
    // a loop.
    await page.goBack();
    await expect(page, 'Back does not bring the message up again').toHaveURL(velmora.address('inicio'));
    await velmora.go(PAGINA);
    await pulsar(mensaje, 'Aceptar');
    await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
    await expect(page.getByText('deben pasar al menos 21 días')).toBeVisible();
    await expect(page.getByText('Para tu edad recomendamos la Vacuna Norte.')).toBeVisible();
  });
});

test.describe('when the booking cannot go on', () => {
  // Each pair is a patient and the bold text expected after the change to Basque. 'hostil' has no
  // Basque version of the message, so the Spanish one stays, while the page's own text is
  // translated for both.
  for (const [persona, trasElCambio] of [
    ['pocas', 'ezin duzu hitzordurik eskatu'],
    ['hostil', 'no puedes pedir cita'],
  ]) {
    test(`a refusal follows the language if it has both, and runs no script: ${persona}`, async ({ velmora }) => {
      const page = await velmora.signIn(persona, PAGINA);
      await expect(hoja(page).locator('b')).toHaveText('no puedes pedir cita');
      await expect(hoja(page)).toContainText('ÚNICAMENTE en el caso');
      await expect(page.getByRole('link', { name: 'Volver a Citas' })).toBeVisible();
      await expect(pasos(page)).toHaveCount(0);
      await velmora.choose('language', 'Euskera');
      await expect(hoja(page)).toContainText('BAKARRIK');
      await expect(hoja(page).locator('b')).toHaveText(trasElCambio);
      expect(await page.evaluate(() => (window as any).pwned)).toBeUndefined();
    });
  }

  // The detail of a refused load is not shown: 'Ahora no.' gives way to the general text. A
  // refused booking differs, since its detail appears in a dialog. An empty place counts as a
  // place without dates and not as an error.
  for (const [caso, respuesta, texto] of [
    ['a failed load', { status: 500 }, 'No es posible realizar la solicitud de cita en estos momentos.'],
    ['a refused load', { status: 409, body: { detail: 'Ahora no.' } }, GENERICO],
    ['no place', { body: { puedeCitar: true, mensajeNoPuedeCitarEs: 'No puedes.' } }, GENERICO],
    ['a place without days', { body: { puedeCitar: true, agendas: [{}] } }, 'No hay días disponibles en este mes.'],
  ] as const) {
    test(`${caso} leaves no spinner`, async ({ velmora }) => {
      velmora.answer('getInfoCitaVacunaCovid', respuesta);
      const page = await velmora.signIn('vacuna', PAGINA);
      await expect(hoja(page)).toContainText(texto);
      await expect(hoja(page).locator('app-cargando')).toHaveCount(0);
    });
  }

  test('failed hours and a refused booking keep the calendar open, and Back leads there from a failed booking', async ({ velmora }) => {
    const page = await velmora.signIn('campania', PAGINA);
    velmora.answer('getHuecosLibresVacunaCovid', { status: 500, times: 1 });
    await abrirDia(page, 2);
    await expect(page.getByRole('dialog')).toContainText('No se han podido obtener las horas disponibles');
    await pulsar(page, 'Aceptar');
    // A 409 is an answer about this booking: its reason appears in a dialog and the calendar
    // stays. The 500 set further down replaces the calendar with the general text and opens no
    // dialog.
    velmora.answer('setCitaVacunaCovid', { status: 409, body: { detail: 'Ya tienes cita.' }, times: 1 });
    await reservar(page, 2);
    await expect(page.getByRole('dialog')).toContainText('Ya tienes cita.');
    await pulsar(page, 'Aceptar');
    velmora.answer('setCitaVacunaCovid', { status: 500, phrase: 'Internal Server Error' });
    await reservar(page, 2);
    await expect(hoja(page)).toContainText(GENERICO);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The failed booking has a history entry of its own, so Back returns to the calendar instead
    // of leaving the booking.
    await page.goBack();
    await expect(celda(page, 2), 'Back leads to the calendar').toBeVisible();
  });
});

test.describe('on a small phone with large letters', () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' } });

  test('a minor can read all that must be brought', async ({ velmora, page }) => {
    // The letter size is set before the sign-in, so the whole booking is laid out with it.
    await letraDelTelefono(page, 200);
    // Takes the campaign patient and only marks them as a minor, which joins the shortest way
    // through the booking with the long notice about what to bring.
    velmora.answer('getInfoCitaVacunaCovid', { body: { ...infoVacunaCovid(velmora.server.paciente('campania')), esMenor: true } });
    await velmora.signIn('campania', PAGINA);
    await page.locator('td:has(.libres__dia) button').first().click();
    await page.getByRole('radio', { name: '10:15h', exact: true }).check();
    await pulsar(page, 'Aceptar hora');
    await pulsar(page, 'Aceptar Cita');
    await expect(page.getByText('Al ser menor de 16 años').first()).toBeVisible();
    expect(await cutTexts(page)).toEqual([]);
  });
});

test('two places with the same name can be told apart', async ({ velmora, page }) => {
  // This name hides the helper info inside the test, which is why the server's function is called
  // directly.
  const info = infoVacunaCovid(velmora.server.paciente('adolescente'));
  // The towns are handed out by position, so this relies on the patient having two places; a third
  // would get no town.
  const agendas = info.agendas!.map((agenda, i) => ({ ...agenda, localidad: ['Orvalde', 'Montarbe'][i], emplazamiento: 'Polideportivo Municipal' }));
  velmora.answer('getInfoCitaVacunaCovid', { body: { ...info, agendas } });
  await velmora.signIn('adolescente', PAGINA);
  await expect(page.locator('.elecciones button')).toHaveText([/Polideportivo Municipal.*Orvalde/s, /Polideportivo Municipal.*Montarbe/s]);
});

for (const sitio of ['web', 'phone']) {
  test(`${sitio}: an appointment that is accepted without a network keeps its hour, and can be booked later`, async ({ velmora, page }) => {
    if (sitio === 'phone') await velmora.phone();
    // Picking the method with a condition detaches it from its object, so call gives it velmora
    // back as this.
    await (sitio === 'phone' ? velmora.signInPhone : velmora.signIn).call(velmora, 'vacuna', PAGINA);
    for (const name of ['Vacuna Norte', 'Centro de Salud Montarbe']) await pulsar(page, name);
    await page.locator('td:has(.libres__dia) button').first().click();
    await radio(page, '10:15h').check();
    await pulsar(page, 'Aceptar hora');
    // The network goes only after the hour is accepted, so the failure falls on the booking itself
    // and not on the loading of the hours.
    await page.context().setOffline(true);
    await pulsar(page, 'Aceptar Cita');
    await expect(page.getByRole('dialog').filter({ hasText: 'Lo que has rellenado sigue aquí' })).toBeVisible();
    await expect(page.getByText('error inesperado')).toHaveCount(0);
    await pulsar(page, 'Aceptar');
    await page.context().setOffline(false);
    // One press is enough, with no day or hour chosen again: this is what proves that the accepted
    // hour was kept.
    await boton(page, 'Aceptar Cita').click();
    await expect(page.getByRole('heading', { name: 'Reserva de cita completada' })).toBeVisible();
  });
}

test('the calendar, the confirmation and the receipt add the town when two places have the same name', async ({ velmora, page }) => {
  const info = infoVacunaCovid(velmora.server.paciente('adolescente'));
  // The places differ only by town. Clearing agendaEspejo in each band leaves one dose, so the
  // confirmation follows the first calendar directly.
  const agendas = info.agendas!.map((agenda, i) => ({
    ...agenda,
    localidad: ['Orvalde', 'Montarbe'][i],
    emplazamiento: 'Polideportivo Municipal',
    dias: agenda.dias!.map((franja) => ({ ...franja, agendaEspejo: null })),
  }));
  velmora.answer('getInfoCitaVacunaCovid', { body: { ...info, agendas } });
  velmora.answer('setCitaVacunaCovid', { body: {} });
  await velmora.signIn('adolescente', '/citas/solicitud-cita-vacuna-covid');
  // The second button is the place in Montarbe, so the town expected from here on is not simply
  // that of the first place in the list.
  await page.locator('.elecciones button').nth(1).click();
  await expect(page.locator('.reserva')).toContainText(/Lugar cita vacuna:.*Montarbe/s);
  await page.locator('td:has(.libres__dia) button').first().click();
  await page.getByRole('radio').first().check();
  await pulsar(page, 'Aceptar hora');
  await pulsar(page, 'Aceptar Cita');
  await expect(page.getByRole('heading', { name: 'Reserva de cita completada' })).toBeVisible();
  for (const donde of ['.reserva', '.print-page']) await expect(page.locator(donde)).toContainText(/Lugar:.*Montarbe/s);
});

test('after a failed booking the patient can leave without a question', async ({ velmora, page }) => {
  await velmora.signIn('campania', '/citas/solicitud-cita-vacuna-covid');
  await page.locator('td:has(.libres__dia) button').first().click();
  await page.getByRole('radio', { name: '10:15h', exact: true }).check();
  await pulsar(page, 'Aceptar hora');
  velmora.answer('setCitaVacunaCovid', { status: 503 });
  await pulsar(page, 'Aceptar Cita');
  await expect(page.locator('.reserva')).toContainText('error inesperado');
  // The address must change straight after the press. While a booking is still under way, leaving
  // brings up a question; once it has failed, there is nothing left to ask about.
  await page.locator('app-header').getByRole('link', { name: 'Citas', exact: true }).first().click();
  await expect(page).toHaveURL(velmora.address('citas'));
});

for (const otra of [false, true]) {
  test(`a vaccine that is booked late is not booked twice, when ${otra ? 'another' : 'the same'} hour is chosen meanwhile`, async ({
    velmora,
    page,
  }) => {
    await velmora.signIn('campania', PAGINA);
    // Chooses by position, 0 for the first hour and 1 for the second, so the same steps serve both
    // variants.
    const elegir = async (n: number) => {
      await page.locator('td:has(.libres__dia) button').first().click();
      await page.getByRole('radio').nth(n).check();
      await pulsar(page, 'Aceptar hora');
    };
    // The page sees the booking fail, while the server carries it out only when hacer is called.
    // This separates what the patient is told from what is really booked.
    const hacer = await tarde(page, 'setCitaVacunaCovid');
    await elegir(0);
    await pulsar(page, 'Aceptar Cita');
    await expect(hoja(page)).toContainText('error inesperado');
    // Leaving and coming back gives a new booking page, so the earlier attempt has to be
    // recognised without the help of the old screen.
    await velmora.go('/inicio');
    await velmora.go(PAGINA);
    await elegir(otra ? 1 : 0);
    // The late booking is made after the new hour was accepted and before it is sent. The calendar
    // could still offer the first hour, and the conflict appears only with the request.
    await hacer();
    await pulsar(page, 'Aceptar Cita');
    // With the same hour, the late booking is what the patient wanted and counts as success. With
    // another, the patient is told about the earlier one and asked.
    if (otra) {
      await expect(page.getByRole('dialog')).toContainText('La cita que pediste antes quedó reservada:');
      await pulsar(page, 'No');
      await expect(page.getByRole('dialog')).toHaveCount(0);
    } else await expect(completada(page)).toBeVisible();
    // Read from the server's data and not from the screen: in both variants one vaccine
    // appointment exists, the late one included.
    expect(citasDe(velmora.server.paciente('campania')).vantea.filter(({ idCita }) => idCita!.startsWith('VAC'))).toHaveLength(1);
  });
}
