/*
 * A booking is followed from the reason through the service, the free slots and any questions to
 * the confirmation, and on to the receipt, the map, the reminder and the cancellation. pedir signs
 * in and presses the first rows, and huecos finds the slots offered next. The tests then compare
 * what the page shows with what the server received, or replace an answer just before the step
 * that needs it. Expected times come from dia, which counts days from today, so no test depends on
 * a fixed date.
 */
import { citasDe, vantea } from '@server/citacion/citas';
import { catalogo, servicioPCR } from '@server/citacion/catalogo';
import { dia } from '@server/world/tiempo';
import { abrirCalendario, barriers, boton, expect, hojas, POINTERS, pressTwice, pulsar, retener, tabTo, test, ventana, type Site } from './support';

const PAGINA = '/citas/solicitud-cita';
/**
 * Used in two ways: as the message expected from a slot that is really taken, and as the phrase of
 * a prepared 500. The wording matters, because this phrase leads on to fresh slots, while another
 * one, such as "El servicio está cerrado", leaves the chosen slot in place.
 */
const OCUPADA = 'Lo sentimos esta cita acaba de ser reservada y ya no está disponible';

/**
 * Limited to the booking itself, so that a heading elsewhere on the page with the same words is
 * not taken for it.
 */
const titulo = ({ page }: Site, name: string | RegExp) => page.locator('.reserva').getByRole('heading', { name });
/**
 * Matches names such as "… a las 09:15 h". The hours in the calendar's window are named "10:30h"
 * and do not fit, so this finds only the list of the nearest slots.
 */
const huecos = ({ page }: Site) => page.getByRole('radio', { name: / a las \d\d:\d\d h/ });

/** Opens the page, and presses these rows one after the other. */
async function pedir(velmora: Site, ...filas: string[]): Promise<void> {
  // Without any rows the function stops here, at the first step. Some tests need that, because
  // they press the rows in their own way or expect the page not to load.
  await velmora.signIn('euskera', PAGINA);
  for (const [i, fila] of filas.entries()) {
    // Two rows in a sequence may have the same name.
    if (i) await expect(boton(velmora.page, 'Volver')).toBeVisible();
    // The text may be a part of the row, and the topmost match is taken. With "Trabajo social"
    // given twice, the first press chooses the reason and the second the service. Had the test not
    // waited for "Volver", the second could hit the old row again.
    await velmora.page.locator('button.eleccion').filter({ hasText: fila }).first().click();
  }
}

// This patient has no notices before a booking. Here he reads Spanish.
test.beforeEach(({ velmora }) => void (velmora.server.paciente('euskera').datos.idioma = 'es'));

test.describe('the way to an appointment', () => {
  test('from the reason to the confirmation; the list shows the new appointment, and the header counts it', async ({ velmora }) => {
    const { page } = velmora;
    // Counted before the booking, because it adds one to these lists on the server. The header
    // must later show this number plus one.
    const antes = citasDe(velmora.server.paciente('euskera')).vantea.length + citasDe(velmora.server.paciente('euskera')).hci.length;
    await pedir(velmora, 'Curas e inyectables');
    await expect(page.getByText('(*) La administración de medicación inyectable')).toBeVisible();
    await boton(page, 'Cura o inyectable').click();
    // Each new step moves the focus to its heading, so that someone who uses the keyboard or a
    // screen reader learns that the page has changed.
    await expect(titulo(velmora, 'Fechas disponibles más próximas')).toBeFocused();
    await expect(huecos(velmora)).toHaveCount(4);
    // The button is absent, not just disabled, until a slot is marked.
    await expect(boton(page, 'Aceptar cita')).toHaveCount(0);
    // The slots of this day start at 09:00 and follow every quarter of an hour, so nth(1) is
    // 09:15. The same time is expected below as dia(3, 9, 15), in the confirmation and in the list
    // of appointments.
    await huecos(velmora).nth(1).check();
    await boton(page, 'Aceptar cita').click();

    await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
    const [{ body }] = velmora.received('setCitav42x');
    expect(body).toMatchObject({ prerrequisitos: [], codigoActo: 'ENF', codigoConsultorio: '3001-1', profesional: 'Jon Etxalde Mora' });
    // The identifier joins the prefix ENF and the time of the slot. toEqual also refuses
    // additional fields, so the slot has to be sent back exactly like this.
    expect(body.hueco).toEqual({ identificador: `ENF-${dia(3, 9, 15)}`, fechaHora: dia(3, 9, 15), claseProfesional: 2 });
    await expect(page.locator('.reserva')).toContainText(
      /, 09:15h.*Enfermería:\s*Jon Etxalde Mora.*Centro de Salud Orvalde Centro.*Curas e inyectables: Cura o inyectable/s,
    );
    await expect(page.frameLocator('#iframeMapa').locator('#mapa')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await expect(page.getByRole('link', { name: 'Citas', exact: true }).locator('.user__number')).toHaveText(String(antes + 1));

    // The receipt is printed above the map.
    await boton(page, 'Imprimir resguardo').click();
    // The receipt is put into the document of the map's frame, so it has to be looked for there
    // and not in the page around it.
    await expect(page.frameLocator('#iframeMapa').locator('body')).toContainText('Iker Lasarri Odria ha obtenido cita previa para:');

    await page.getByRole('link', { name: 'Ver todas las citas' }).click();
    await expect(page.getByRole('tabpanel').locator('.lista__fila').filter({ hasText: 'Cura o inyectable' })).toContainText('09:15h');
  });

  test('by keyboard, and back: skipped steps are skipped again, and every choice is still marked', async ({ velmora }) => {
    const { page } = velmora;
    await pedir(velmora);
    await tabTo(boton(page, 'Enfermedad o problema nuevo'));
    await page.keyboard.press('Enter');
    // Today's appointments can only be requested by telephone.
    await expect(page.getByText('Consulta de enfermería para hoy')).toBeVisible();
    // The consultation for today is shown as text only. Were it a button, the patient could start
    // a booking that is only possible by telephone.
    await expect(boton(page, /para hoy/)).toHaveCount(0);
    await tabTo(boton(page, 'Consulta de enfermería'));
    await page.keyboard.press('Enter');
    // The wish itself cannot be met, and yet the four nearest slots are offered under the message.
    await expect(page.getByText('Lo sentimos no es posible atender a tu petición.')).toBeVisible();
    await expect(huecos(velmora)).toHaveCount(4);

    // Two presses are enough to get from the slots to the first step. Steps that were passed over
    // on the way in, because they left nothing to choose, may not appear on the way back.
    await boton(page, 'Volver').click();
    await expect(boton(page, 'Consulta de enfermería')).toHaveAttribute('aria-current', 'true');
    await boton(page, 'Volver').click();
    await expect(boton(page, 'Enfermedad o problema nuevo')).toHaveAttribute('aria-current', 'true');
    const cerrado = boton(page, /Revisión infantil El centro de salud ha deshabilitado/);
    // The row of a service that the centre has closed can still be reached and pressed, but it
    // must not lead to another step.
    await cerrado.press('Enter');
    await expect(cerrado).toBeVisible();
  });

  test('the questions of a service: faults are shown, and the answers stay after a step back and are sent with the booking', async ({ velmora }) => {
    const { page } = velmora;
    await pedir(velmora, 'Consulta no presencial', 'Consulta telefónica');
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    // The patient's number is already filled in from his record. The test replaces it with one
    // that is too short, to get a fault from a field that had a good value.
    await expect(page.getByLabel('Teléfono de contacto')).toHaveValue('600100002');
    await page.getByLabel('Teléfono de contacto').fill('123');
    await boton(page, 'Confirmar cita').click();
    // One press reports all three faults together: the bad telephone, the empty date and the
    // missing tick. The focus then goes to the first field concerned, the telephone.
    for (const fallo of ['El teléfono no es válido', 'Este campo es obligatorio', 'Debes seleccionar al menos una opción']) {
      await expect(page.getByText(fallo)).toBeVisible();
    }
    await expect(page.getByLabel('Teléfono de contacto')).toBeFocused();
    expect(await barriers(page)).toEqual([]);

    await page.getByLabel('Teléfono de contacto').fill('655000111');
    await page.getByLabel('Fecha en que empezaron').fill('5/3/2026');
    await page.getByLabel('Tengo fiebre').check();
    await page.getByLabel('Observaciones').fill('Prefiero por la mañana');
    // The answers have to survive a way back to the slots and the choice of a different one, since
    // they belong to the service and not to the slot.
    await boton(page, 'Volver').click();
    await huecos(velmora).nth(2).check();
    await boton(page, 'Aceptar cita').click();
    await expect(page.getByLabel('Observaciones')).toHaveValue('Prefiero por la mañana');
    await boton(page, 'Confirmar cita').click();
    await expect(page.getByText('Cita no presencial. No tienes que acudir al Centro de Salud').first()).toBeVisible();
    // The consultation is by telephone, so there is no place to go to and no map may be shown.
    await expect(page.locator('#iframeMapa')).toHaveCount(0);
    const { prerrequisitos } = velmora.received('setCitav42x')[0].body;
    // The values are sent in the order of the questions: telephone, date, the two boxes and the
    // remarks. The date typed as 5/3/2026 arrives as "5-3-2026" and also as numbers, with month 3
    // for March, not counted from zero. The second box was never ticked and is sent as false, not
    // left out.
    expect(prerrequisitos.map(({ valor }: { valor: unknown }) => valor)).toEqual(['655000111', '5-3-2026', true, false, 'Prefiero por la mañana']);
    expect(prerrequisitos[1].datePicker).toEqual({ year: 2026, month: 3, day: 5 });

    await velmora.go('/inicio');
    // Tomorrow at noon, not at midnight: the date is formatted in the zone of the machine that
    // runs the tests, and noon leaves hours on both sides before it would become another day.
    const manana = new Date(dia(1, 12)).toLocaleDateString('es-ES', { day: '2-digit', month: '2-digit', year: 'numeric' });
    await expect(page.locator('app-inicio')).toContainText(manana);
    await velmora.go('/citas');
    // The slot was changed from the first to nth(2) on the way back, so the list must show 09:30
    // and not 09:00.
    await expect(page.getByRole('tabpanel').locator('.lista__fila').filter({ hasText: 'Consulta telefónica' })).toContainText('09:30h');
  });
});

test.describe('in a hurry', () => {
  // A touch screen is needed for the touch presses, and on a narrow page the buttons of successive
  // steps are likely to lie under the same finger.
  test.use({ hasTouch: true, viewport: { width: 375, height: 760 } });

  // Returns as soon as "Confirmar cita" is pressed and does not wait for the result, so a test can
  // go on while the booking is still being sent.
  async function reservar(velmora: Site): Promise<void> {
    await pedir(velmora, 'Consulta no presencial', 'Recogida de documentación');
    await huecos(velmora).first().check();
    await boton(velmora.page, 'Aceptar cita').click();
    await boton(velmora.page, 'Confirmar cita').click();
  }

  // This service asks no questions, so "Aceptar cita" already sends the booking. It takes place at
  // the centre, and its confirmation therefore has a map.
  async function conMapa(velmora: Site): Promise<void> {
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    await boton(velmora.page, 'Aceptar cita').click();
  }

  for (const pointer of POINTERS) {
    test(`a double press by ${pointer} moves one step, and books once`, async ({ velmora, page }) => {
      await pedir(velmora);
      await pressTwice(boton(page, 'Seguimiento de una enfermedad'), pointer);
      await expect(boton(page, 'Taller de alimentación')).toBeVisible();
      // The second press of the pair could land on a row of the next step and choose a service the
      // patient never saw. A request for the places would be the sign of that.
      expect(velmora.received('getConsultorios')).toEqual([]);
      // The pair on "Volver" must end at the first step of the booking, and not go on to leave it.
      await pressTwice(boton(page, 'Volver'), pointer);
      await boton(page, 'Consulta no presencial').click();
      await boton(page, 'Recogida de documentación').click();
      await huecos(velmora).first().check();
      await pressTwice(boton(page, 'Aceptar cita'), pointer);
      await expect(page.getByLabel('Observaciones')).toBeVisible();
      // "Confirmar cita" appears where "Aceptar cita" was a moment ago. The second press may not
      // reach it, or the appointment would be booked before the questions were read.
      expect(velmora.received('setCitav42x')).toEqual([]);
      await pressTwice(boton(page, 'Confirmar cita'), pointer);
      await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
      expect(velmora.received('setCitav42x')).toHaveLength(1);
    });
  }

  test('Back during a booking opens the page before, which reports how it ended and shows the new appointment', async ({ velmora, page }) => {
    // The booking request is held before it is sent, so that the patient can leave while its
    // result is still open.
    const soltar = await retener(page, '**/setCitav42x*');
    await reservar(velmora);
    await expect(page.getByText('Reservando cita...')).toBeVisible();
    await page.goBack();
    await boton(page, 'Salir').click();
    // This entry shows that the summary has been loaded. Without it, the count of 1 below could be
    // checked against a list that is still filling.
    await expect(page.locator('.resumen-list__item').filter({ hasText: 'Vacuna' })).toBeVisible();
    const citas = page.locator('.resumen-list__item').filter({ hasText: 'Aurora Villalta Ros' });
    await expect(citas).toHaveCount(1);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Only now does the booking end. The home page must report it in a dialog and load its list
    // again, which brings the matching entries from one to two without any press.
    soltar();
    await expect(page.getByRole('dialog')).toContainText('Reserva de cita completada');
    await expect(citas).toHaveCount(2);
  });

  test('Back closes the window with the map, and then leaves the confirmation: no step of it can be sent again', async ({ velmora, page }) => {
    await conMapa(velmora);
    await boton(page, 'Ver mapa').click();
    await expect(ventana(page, 'Ver mapa')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
    // The steps of the booking lie before the confirmation, yet Back may not open one of them: it
    // could send the same appointment again.
    await page.goBack();
    await expect(page.locator('app-inicio')).toBeVisible();
  });

  test('the notice of the limited credential closes with its page, and comes back with it until it is read', async ({ velmora }) => {
    // This access level is what brings up the notice for this patient. It is set before signing
    // in, as the page opens right after that.
    velmora.server.paciente('debil').datos.nivelAcceso = 3;
    const page = await velmora.signIn('debil');
    const aviso = ventana(page, 'Atención / Kontuz');
    await expect(aviso).toBeVisible();
    await velmora.go('/links');
    await expect(page.locator('app-citas-solicitud')).toHaveCount(0);
    await expect(aviso).toHaveCount(0);
    // The notice was closed by the change of page and not by the patient. It counts as unread and
    // has to appear again with its page.
    await page.goBack();
    await expect(aviso).toBeVisible();
  });

  test('two presses on a wide page print one receipt once', async ({ velmora, page }) => {
    // Replaces the narrow size of this group. On a wide page the map is part of the confirmation
    // itself, so its frame is there without opening a window.
    await page.setViewportSize({ width: 1280, height: 800 });
    await conMapa(velmora);
    const mapa = page.frameLocator('#iframeMapa');
    // The function runs inside the map's frame, so it is the print function of that frame that is
    // replaced. Each call notes how many receipts the document holds at that moment instead of
    // opening the browser's print dialog.
    await mapa.locator('#mapa').evaluate(() => {
      const impresos: number[] = ((window as any).impresos = []);
      window.print = () => impresos.push(document.querySelectorAll('#printText').length);
    });
    const impresos = () => mapa.locator('#mapa').evaluate(() => (window as any).impresos);
    await pressTwice(boton(page, 'Imprimir resguardo'), 'mouse');
    await expect.poll(impresos).toContain(1);
    await expect(mapa.locator('#printText')).toHaveCount(0);
    // One call that saw one receipt gives [1]. Two calls would give [1, 1], and one call with the
    // receipt inserted twice would give [2]. The check comes after the receipt has been removed
    // again, when the printing is over.
    expect(await impresos()).toEqual([1]);
  });
});

test.describe('when another patient was faster', () => {
  test('a message says so at once, and the next free slots are shown', async ({ velmora }) => {
    const { page } = velmora;
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    // The appointment of the other patient is put on the server after this one has already been
    // shown the slot. Its identifier is the same as that of the 09:00 slot, which is how the
    // server recognises that it is gone.
    citasDe(velmora.server.paciente('madre')).vantea.push(vantea(dia(3, 9), { idCita: `ENF-${dia(3, 9)}` }));
    await boton(page, 'Aceptar cita').click();
    await expect(page.getByRole('dialog')).toContainText(OCUPADA);
    await boton(page, 'Aceptar').click();
    // With 09:00 taken, the fresh list begins at 09:15. None of its slots may be marked, or the
    // patient could accept an hour that he never chose.
    await expect(huecos(velmora).first()).toHaveAccessibleName(/09:15 h$/);
    await expect(page.locator('input:checked')).toHaveCount(0);
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
  });

  test('after the questions, the message leads to the fresh slots, and the answers stay', async ({ velmora }) => {
    await pedir(velmora, 'Consulta no presencial', 'Recogida de documentación');
    await huecos(velmora).first().check();
    await boton(velmora.page, 'Aceptar cita').click();
    await expect(velmora.page.getByText('en el plazo de 48 horas')).toBeVisible();
    await velmora.page.getByLabel('Observaciones').fill('El informe de mayo');
    // Added only after the questions are open, so the loss of the slot comes to light at
    // "Confirmar cita" and not earlier.
    citasDe(velmora.server.paciente('madre')).vantea.push(vantea(dia(1, 9), { idCita: `MED-${dia(1, 9)}` }));
    await boton(velmora.page, 'Confirmar cita').click();
    await boton(velmora.page, 'Aceptar').click();
    await expect(huecos(velmora).first()).toHaveAccessibleName(/09:15 h$/);
    await huecos(velmora).first().check();
    await boton(velmora.page, 'Aceptar cita').click();
    // The questions are shown again for the new slot, and the remark has to be there already.
    await expect(velmora.page.getByLabel('Observaciones')).toHaveValue('El informe de mayo');
    // Two steps back, from the questions to the slots and from there to the service. The message
    // about the lost slot may not have left a step of its own between them.
    await boton(velmora.page, 'Volver').click();
    await boton(velmora.page, 'Volver').click();
    await expect(boton(velmora.page, 'Recogida de documentación')).toHaveAttribute('aria-current', 'true');
  });
});

test('a taken slot leads to “Reintentar” when the fresh slots are refused, and Back to the step before them', async ({ velmora, page }) => {
  await pedir(velmora, 'Consulta no presencial', 'Recogida de documentación');
  await huecos(velmora).first().check();
  await boton(page, 'Aceptar cita').click();
  velmora.answer('setCitav42x', { status: 500, phrase: OCUPADA });
  await boton(page, 'Confirmar cita').click();
  // Prepared after the first list of slots was loaded, so it meets only the later requests. The
  // first refusal answers the fresh load after "Aceptar", the second the first press on the
  // service after Back. The press after that gets the server's own four slots.
  velmora.answer('getHuecosPrimerDiaLibre', { status: 409, body: { detail: 'La agenda se está actualizando.' }, times: 2 });
  await boton(page, 'Aceptar').click();
  await pulsar(page.getByRole('dialog').filter({ hasText: 'actualizando' }), 'Aceptar');
  await expect(boton(page, 'Reintentar')).toBeVisible();
  // Back has to lead to the service, and not to the list of slots that contains the lost one.
  await page.goBack();
  await boton(page, 'Recogida de documentación').click();
  await pulsar(page.getByRole('dialog').filter({ hasText: 'actualizando' }), 'Aceptar');
  await boton(page, 'Recogida de documentación').click();
  await expect(huecos(velmora)).toHaveCount(4);
});

test('a phone shows the whole calendar, and the page’s title only once', async ({ velmora, page }) => {
  // High enough for a month with six weeks.
  await page.setViewportSize({ width: 375, height: 844 });
  await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
  await boton(page, 'Elegir otra fecha').click();
  // The positions are measured again until they fit, because the calendar may still be moving into
  // place. The lower edge of the legend may not lie under the bar with the buttons.
  await expect(async () => {
    const leyenda = (await page.getByText('Fecha elegida').boundingBox())!;
    const barra = (await page.locator('.reserva .acciones').boundingBox())!;
    expect(leyenda.y + leyenda.height).toBeLessThanOrEqual(barra.y);
  }).toPass();
  // Both titles are reduced to a height of one pixel. They are still in the page for a screen
  // reader, but take no room away from the calendar.
  for (const oculto of ['.titulo-pagina', '.reserva h2']) expect((await page.locator(oculto).boundingBox())!.height).toBe(1);
});

test('an appointment by telephone without a fixed hour is in the calendar without an hour', async ({ velmora, page }) => {
  // A time without an hour is midnight, so a careless display would show "00:00". The last flag
  // says that the hour is not to be shown, and the test looks for that text in the calendar and in
  // the window of the day.
  citasDe(velmora.server.paciente('euskera')).vantea.push(vantea(dia(3), { esPresencial: false, noMostrarHora: true }));
  await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
  await abrirCalendario(page);
  // The cell is found by the appointment in it, and not by its date, so the test works on any day
  // of the month.
  const telefonica = page.locator('td').filter({ has: page.locator('.libres__cita').getByText('Cita no presencial') });
  await expect(telefonica).toHaveCount(1);
  await expect(page.locator('.libres')).not.toContainText('00:00');
  await telefonica.getByRole('button').click();
  const delDia = page.getByRole('dialog', { name: 'Horas disponibles' });
  await expect(delDia).toContainText(/Tienes otra cita este día\s.*Cita no presencial/s);
  await expect(delDia).not.toContainText('00:00');
});

test.describe('the calendar, in New York', () => {
  // This changes the clock of the browser only. Madrid is usually six hours ahead of New York, so
  // an hour read in the browser's zone would show 04:30 in place of 10:30, and midnight in Madrid
  // would fall on the day before.
  test.use({ timezoneId: 'America/New_York' });

  test('days and hours are those of Madrid, and a month without free days, or that fails, says so', async ({ velmora }) => {
    const { page } = velmora;
    citasDe(velmora.server.paciente('euskera')).vantea.push(vantea(dia(3, 12, 30)));
    await pedir(velmora, 'Trabajo social', 'Trabajo social');
    await expect(page.getByText('Si la fecha proporcionada no se adecua a tus necesidades')).toBeVisible();
    await boton(page, 'Elegir otra fecha').click();
    await expect(boton(page, 'Volver')).toBeVisible();
    await expect(boton(page, 'Mes anterior')).toBeDisabled();

    // The name of the day is formed in Madrid's zone, because dia(n) is the midnight there and
    // could be the evening before elsewhere.
    const fecha = (n: number) => new Date(dia(n)).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid', day: 'numeric', month: 'long' });
    // Noon is used for the comparison, since midnight in Madrid still belongs to the previous day
    // in UTC, and on the first of a month to the previous month.
    const esOtroMes = (n: number) => new Date(dia(n, 12)).getUTCMonth() !== new Date(dia(0, 12)).getUTCMonth();
    // The comma and the blank before the number keep the days apart: ", 8 de mayo de" does not
    // match ", 18 de mayo de".
    const celda = (n: number) => boton(page, new RegExp(`, ${fecha(n)} de `));
    // The calendar opens at the current month. Near its end the third day is already on the next
    // page, and this part is left out.
    if (!esOtroMes(3)) {
      await celda(3).click();
      await expect(page.getByRole('dialog', { name: 'Citas' })).toContainText('Tienes otra cita este día a las 12:30 h');
      await page.keyboard.press('Escape');
      // On this day the patient has an appointment, but there are no free hours for the service.
      // The window must come from what is already loaded, without asking the server for hours.
      expect(velmora.received('getHuecosLibres')).toHaveLength(0);
    }
    // The eighth day is the first with free hours here. If it falls in the next month, the current
    // one has none left and must say so; otherwise the message is not tested in this run.
    if (esOtroMes(8)) {
      await expect(page.getByText('No hay días disponibles en este mes.')).toBeVisible();
      await boton(page, 'Mes siguiente').click();
    }
    await celda(8).click();
    await page.getByRole('radio', { name: '10:30h' }).check();
    // The day is sent as midnight in Madrid, whatever the zone of the browser.
    expect(velmora.received('getHuecosLibres')[0].address).toContain(`fecha=${dia(8)}`);
    await boton(page, 'Aceptar hora').click();
    await expect(page.locator('td').filter({ has: celda(8) })).toContainText('10:30h');
    expect(await barriers(page)).toEqual([]);

    velmora.answer('getDiasLibresMesEspecificado', { status: 500, times: 1 });
    await boton(page, 'Mes siguiente').click();
    await expect(page.getByRole('dialog')).toContainText('Ha habido un problema al obtener los días libres.');
    await boton(page, 'Aceptar').click();
    // The accepted hour belongs to another month. While the month that could not be loaded is
    // open, it may not be booked unseen.
    await expect(boton(page, 'Aceptar cita')).toHaveCount(0);
    await boton(page, 'Mes anterior').click();

    // Fails once only, so the same day can be pressed again straight after the message and then
    // gives its hours.
    velmora.answer('getHuecosLibres', { status: 500, times: 1 });
    await celda(8).click();
    await expect(page.getByRole('dialog')).toContainText('No se han podido obtener las horas disponibles');
    await boton(page, 'Aceptar').click();
    await celda(8).click();
    await page.getByRole('radio', { name: '10:30h' }).check();
    await boton(page, 'Aceptar hora').click();
    await boton(page, 'Aceptar cita').click();
    await expect(page.locator('.reserva')).toContainText(/, 10:30h.*Trabajador Social:\s*Nerea Olazar Vidal/s);
  });
});

test.describe('after the booking', () => {
  test('the booking is confirmed at once, and the map follows when it arrives', async ({ velmora, page }) => {
    // Only the request for the address of the map is held back. The booking itself is answered as
    // usual and has to be confirmed without waiting for it.
    const soltar = await retener(page, '**/getUrlLocalizacionCentro*');
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    await expect(titulo(velmora, 'Reserva de cita completada')).toBeFocused();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Stands for a patient who has already moved on to the reminder. When the map arrives, it may
    // not pull the focus out of this field.
    await page.getByLabel('Por email').focus();
    soltar();
    await expect(page.frameLocator('#iframeMapa').locator('#mapa')).toBeVisible();
    await expect(page.getByLabel('Por email')).toBeFocused();
  });

  test('an appointment that can only be cancelled by telephone says so, with the number', async ({ velmora, page }) => {
    // The catalogue is the server's own with two changes in each service, so everything else in
    // the booking works as usual. It is replaced before pedir, because the page loads it when it
    // opens.
    const { servicios, ...resto } = catalogo();
    const porTelefono = servicios.map((tipo) => ({ ...tipo, cancelable: false, telefono: '900000102' }));
    velmora.answer('getInformacionServiciosCitacionUsuario', { body: { ...resto, servicios: porTelefono } });
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
    await expect(boton(page, 'Anular')).toHaveCount(0);
    // The number 900000102 has to be shown in groups of three.
    await expect(page.locator('.reserva')).toContainText('Para cancelarla debes llamar al teléfono 900 000 102.');
  });

  test('it is reported as cancelled only if the server confirms that, and a reminder can be sent', async ({ velmora }) => {
    const { page } = velmora;
    // The address on record ends with a blank.
    velmora.server.paciente('euskera').datos.email += ' ';
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    await boton(page, 'Enviar email').click();
    await expect(page.getByText('Correo enviado correctamente')).toBeVisible();
    await boton(page, 'Aceptar').click();
    // toEqual compares the whole object, so the address must have been sent without the blank at
    // its end. The time is that of the first slot, 09:00 on the third day.
    expect(velmora.received('setEnviarCorreoConfirmarCita')[0].body.datosCorreo).toEqual({
      fechaHora: dia(3, 9),
      email: 'iker@correo.example',
      tipoProfesional: 2,
      profesional: 'Jon Etxalde Mora',
      descripcionCentro: 'CENTRO DE SALUD ORVALDE CENTRO',
      descripcionServicio: 'Curas e inyectables: Cura o inyectable',
      mensajeAdicional: '',
      idioma: 'es',
    });

    // The button on the page opens a window, and the second press confirms in it. The search is
    // limited to that window because the test must not press anything behind it.
    const anular = async () => {
      await boton(page, 'Anular').click();
      await page.getByRole('dialog', { name: 'Anular cita' }).getByRole('button', { name: 'Anular cita' }).click();
    };
    // The request succeeds, but its body is not a confirmation. The page may not trust the status
    // alone: the first try has to be reported as failed, and the second, answered by the server
    // itself, as done.
    velmora.answer('setCancelarCitaVanteaPaciente', { body: 1, times: 1 });
    await anular();
    await expect(page.getByText('No se pudo anular la cita. Inténtalo más tarde.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await anular();
    await expect(page.getByText('Cita anulada correctamente.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await expect(page).toHaveURL(velmora.address('citas'));
    await expect(page.getByText('Cura o inyectable')).toHaveCount(0);
  });

  test('paper shows only the receipt, and there is none after a refusal', async ({ velmora }) => {
    const { page } = velmora;
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    // Refuses the first try only. Without an appointment there is nothing to print, so no receipt
    // may exist in the page yet.
    velmora.answer('setCitav42x', { status: 409, body: { detail: 'Ya tienes una cita ese día.' }, times: 1 });
    await boton(page, 'Aceptar cita').click();
    await expect(page.getByRole('dialog')).toHaveText(/Ya tienes una cita ese día/);
    await boton(page, 'Aceptar').click();
    await expect(page.locator('.print-page')).toHaveCount(0);

    // A refused map does not hide the new appointment.
    velmora.answer('getUrlLocalizacionCentro', { status: 403, times: 1 });
    // The slot is still marked after the refusal, so the patient can accept it again without
    // another choice.
    await expect(huecos(velmora).first()).toBeChecked();
    await boton(page, 'Aceptar cita').click();
    await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
    // What was told of the map is open on the receipt.
    expect(await hojas(await page.pdf())).toEqual([expect.stringMatching(/^Iker Lasarri Odria\s+No se pudo/)]);
    // Applies the print rules to the page on the screen. The receipt must appear, and the steps of
    // the booking and the header must vanish.
    await page.emulateMedia({ media: 'print' });
    await expect(page.locator('.print-page')).toContainText('Iker Lasarri Odria ha obtenido cita previa para:');
    await expect(page.locator('.asistente')).toBeHidden();
    await expect(page.locator('app-header')).toBeHidden();
  });

  test('on the phone: the device’s calendar adds the appointment and removes it again, and a touch calls the centre', async ({ velmora }) => {
    // Both permissions are granted before the phone starts, so no request for them comes between
    // the press and the new entry in the calendar.
    for (const permiso of ['READ_CALENDAR', 'WRITE_CALENDAR']) velmora.device.granted.add(permiso);
    const page = await velmora.phone({ version: '10' });
    await velmora.signInPhone('euskera', PAGINA);
    await boton(page, 'Enfermedad o problema nuevo').click();
    await boton(page, '900 000 101').first().click();
    // A telephone number is opened through the system and not inside the app. The call may come a
    // little after the press, so the test asks repeatedly.
    await expect.poll(() => velmora.device.called('InAppBrowser.open')).toEqual([['tel:900000101', '_system', 'location=no']]);
    await boton(page, 'Consulta de enfermería').click();
    await huecos(velmora).first().check();
    await boton(page, 'Aceptar cita').click();
    // The value ends with the minutes before the appointment, 60 unless the patient changes it.
    // With "2 horas antes" the entry in the device's calendar must have 120.
    await expect(page.getByLabel('Avisar:')).toHaveValue(/: 60$/);
    await page.getByLabel('Avisar:').selectOption('2 horas antes');
    await boton(page, 'Añadir cita al calendario').click();
    await expect(page.getByText('Cita correctamente añadida al calendario')).toBeVisible();
    await boton(page, 'Aceptar').click();
    // Once the appointment is in the calendar the button is disabled, so a second press cannot add
    // it again.
    await expect(boton(page, 'Añadir cita al calendario')).toBeDisabled();
    expect(velmora.device.events).toMatchObject([{ title: 'Cita médica de Atención Primaria', firstReminderMinutes: 120 }]);

    await boton(page, 'Imprimir resguardo').click();
    await expect.poll(() => velmora.device.called('Printer.print').length).toBe(1);
    const [[documento, opciones]] = velmora.device.called('Printer.print');
    expect(opciones).toEqual({ name: 'VLM_confirmacion_cita.pdf' });
    expect(documento).toContain('ha obtenido cita previa para:');

    await boton(page, 'Anular').click();
    await boton(page, 'Anular cita').click();
    await expect(page.getByText('Cita anulada correctamente.')).toBeVisible();
    // Cancelling the appointment must also take it out of the device's calendar. This happens
    // apart from the message on the page, hence the polling.
    await expect.poll(() => velmora.device.events.length).toBe(0);
  });
});

test.describe('when the booking cannot go on', () => {
  test('without free slots the page shows the telephone to call, and offers another service', async ({ velmora }) => {
    const { page } = velmora;
    // This service has no free slots on the server, so the page without appointments comes up with
    // no prepared answer.
    await pedir(velmora, 'Seguimiento de una enfermedad', 'Taller de alimentación');
    await expect(page.getByText('en estos momentos no hay citas disponibles')).toBeVisible();
    await expect(page.locator('.reserva')).toContainText(/Llama a tu centro de salud\s*900 000 101/);
    await expect(page.getByRole('link', { name: 'Volver a Citas' })).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    // Leads back to the first step, where all reasons are offered again, and not just to the
    // service that has no slots.
    await boton(page, 'Probar otra opción').click();
    await expect(boton(page, 'Curas e inyectables')).toBeVisible();
  });

  for (const como of ['Back', 'Reintentar']) {
    test(`${como} leads from free hours that cannot be read to the step before them`, async ({ velmora, page }) => {
      // The nearest slots fail once and the days of the calendar fail as well, so the test meets
      // the same page twice: first after choosing the service, and then after "Elegir otra fecha".
      velmora.answer('getHuecosPrimerDiaLibre', { status: 500, times: 1 });
      velmora.answer('getDiasLibresMesEspecificado', { status: 500 });
      // Waits for the page with the failure and leaves it in the way under test. Both ways must
      // reach the same step, so the checks after it need no cases.
      const salir = async () => {
        await expect(boton(page, 'Reintentar')).toBeVisible();
        // A second press before the next frame changes nothing.
        await (como === 'Back' ? page.goBack() : boton(page, 'Reintentar').evaluate((uno: HTMLElement) => [uno.click(), uno.click()]));
      };
      await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
      await salir();
      await expect(boton(page, 'Cura o inyectable')).toHaveAttribute('aria-current', 'true');
      await pulsar(page, 'Cura o inyectable');
      await pulsar(page, 'Elegir otra fecha');
      await salir();
      // The failure was that of the calendar, and the step before it is the list of slots. That
      // list was loaded by the second press on the service and is still complete.
      await expect(huecos(velmora)).toHaveCount(4);
    });
  }

  test('when somebody else has taken the last free slot, Back leads to the service', async ({ velmora, page }) => {
    await pedir(velmora, 'Curas e inyectables', 'Cura o inyectable');
    await huecos(velmora).first().check();
    velmora.answer('setCitav42x', { status: 500, phrase: OCUPADA });
    // An empty list and not an error: the slot is gone and nothing else is free. Both answers are
    // set after the slots were shown, so the patient still had one to mark.
    velmora.answer('getHuecosPrimerDiaLibre', { body: [] });
    await boton(page, 'Aceptar cita').click();
    await boton(page, 'Aceptar').click();
    await expect(page.getByText('en estos momentos no hay citas disponibles')).toBeVisible();
    await page.goBack();
    // The list of slots has nothing left to show, so Back passes over it and ends at the service,
    // which is still marked.
    await expect(boton(page, 'Cura o inyectable')).toHaveAttribute('aria-current', 'true');
  });

  test('every failed load can be tried again, and a booking that fails without a reason leads to the same page', async ({ velmora }) => {
    const { page } = velmora;
    velmora.answer('getInformacionServiciosCitacionUsuario', { status: 500, times: 1 });
    // No rows are given, because the catalogue fails to load and there is none to press until
    // "Reintentar" has worked.
    await pedir(velmora);
    const fallo = page.getByText('Se ha producido un error inesperado. Por favor, inténtalo más tarde');
    await expect(fallo).toBeVisible();
    await boton(page, 'Reintentar').click();
    await boton(page, 'Curas e inyectables').click();
    // The central dialog shows the refusal, and the patient can make the same choice again.
    velmora.answer('getConsultorios', { status: 409, body: { detail: 'La agenda se está actualizando.' }, times: 1 });
    await boton(page, 'Cura o inyectable').click();
    await expect(page.getByRole('dialog')).toContainText('La agenda se está actualizando.');
    await boton(page, 'Aceptar').click();
    // After the refusal the step is unchanged, and the same row can be pressed again without going
    // back first.
    await boton(page, 'Cura o inyectable').click();
    await huecos(velmora).first().check();
    velmora.answer('setCitav42x', { status: 500, phrase: 'El servicio está cerrado', times: 1 });
    await boton(page, 'Aceptar cita').click();
    await expect(page.getByRole('dialog')).toContainText('El servicio está cerrado');
    await boton(page, 'Aceptar').click();
    // Here the phrase is the web server's own, and not a text of the health service.
    velmora.answer('setCitav42x', { status: 503, phrase: 'Service Temporarily Unavailable', times: 1 });
    // The slot is still marked after the refusal before, so one press sends the booking again.
    await boton(page, 'Aceptar cita').click();
    await expect(fallo).toBeVisible();
    // A failure without a usable reason is shown once, on the page itself. A dialog with the
    // server's phrase in English would be of no use to the patient.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a blocked patient reads why, in both languages', async ({ velmora }) => {
    const page = await velmora.signIn('pocas', PAGINA);
    await expect(page.getByText('Tu centro de salud da las citas por teléfono durante esta semana.')).toBeVisible();
    // Trying again would not change the answer, so the button may not be offered.
    await expect(boton(page, 'Reintentar')).toHaveCount(0);
    await velmora.choose('language', 'Euskera');
    // The reason has to follow the change of language while the page stays open.
    await expect(page.getByText('Zure osasun-zentroak telefonoz ematen ditu hitzorduak aste honetan.')).toBeVisible();
  });
});

test('a patient who may only book reads one notice in both languages, finds the vaccine first, and gets no reminders', async ({ velmora }) => {
  velmora.server.paciente('debil').datos.nivelAcceso = 3;
  const page = await velmora.signIn('debil');
  // The name of the window is itself in two languages, and both texts are expected in this one
  // window, whichever language the patient has on record.
  const aviso = page.getByRole('dialog', { name: 'Atención / Kontuz' });
  await expect(aviso).toContainText('De esta manera solo tendrás acceso a la solicitud de Cita Previa.');
  await expect(aviso).toContainText('aurretiko hitzordua eskatzeko aukera baino ez duzu izango');
  // Escape may not close this notice. If it did, the button pressed in the next line would no
  // longer be there and the test would fail.
  await page.keyboard.press('Escape');
  await aviso.getByRole('button', { name: 'Aceptar / Onartu' }).click();
  await expect(page.locator('button.eleccion').first()).toContainText(/Vacunación COVID-19|Campaña de vacunación/);

  await boton(page, 'Trabajo social').click();
  // The reason and the service have the same name. Without waiting for the second step, the next
  // press could hit the first row again.
  await expect(boton(page, 'Volver')).toBeVisible();
  await boton(page, 'Trabajo social').click();
  await huecos(velmora).first().check();
  await boton(page, 'Aceptar cita').click();
  await expect(titulo(velmora, 'Reserva de cita completada')).toBeVisible();
  // This patient may book and nothing more, so the confirmation offers neither the cancellation
  // nor the reminder.
  for (const nombre of ['Anular', 'Enviar email']) await expect(boton(page, nombre)).toHaveCount(0);
  await boton(page, 'Pedir otra cita').click();
  // The first row is the vaccine, and it does not open a next step here but leads to a page of its
  // own.
  await page.locator('button.eleccion').first().click();
  await expect(page).toHaveURL(/solicitud-cita-vacuna-covid/);
});

test('a test after an outbreak begins with its places, and another booking starts at the first step', async ({ velmora }) => {
  const { page } = velmora;
  // The service travels in the address as JSON. It is encoded, because its quotes, commas and
  // other signs would otherwise break the parameter.
  await velmora.signIn('euskera', `${PAGINA};cita=${encodeURIComponent(JSON.stringify(servicioPCR))}`);
  // The parameter is gone once the page has read it. Otherwise a reload, or a return to this
  // address, would start the same test again.
  await expect(page).toHaveURL(velmora.address(PAGINA.slice(1)));
  await expect(page.locator('button.eleccion')).toHaveCount(2);
  // The places are the first step here, as the service came with the link. There is nothing before
  // it to go back to.
  await expect(boton(page, 'Volver')).toHaveCount(0);
  await boton(page, /Montarbe/).click();
  await huecos(velmora).first().check();
  await boton(page, 'Aceptar cita').click();
  await expect(page.locator('.reserva')).toContainText(/Agenda:\s*Pruebas COVID-19.*Prueba PCR/s);
  // A service of this kind is sent to an address of its own, with the service and the chosen
  // centre in the body, and not to the one used for the other bookings.
  expect(velmora.received('setCitaMultiAgenda')[0].body).toMatchObject({ idServicio: servicioPCR.id, consultorio: { codigoCentro: '3005' } });
  await velmora.go('/inicio');
  // The value is not JSON. The page must ignore it and start with the full list of reasons, and
  // nothing of the service from the earlier link may be left.
  await velmora.go(`${PAGINA};cita=nada`);
  await expect(page.locator('button.eleccion')).toHaveCount(catalogo().servicios.length);
});

test('a link sets the Basque name of its own service, and replaces none of the app’s own translations', async ({ velmora, page }) => {
  velmora.server.paciente('euskera').datos.idioma = 'eu';
  // The Spanish name is deliberately a text that the app uses for one of its own headings. If the
  // Basque name of the link were entered as the translation of that text, the heading would change
  // too. The last line checks that it does not.
  const cita = { ...servicioPCR, descripcion: 'Selección de consultorio', descripcion_eu: 'Deitu arrotzari' };
  await velmora.signIn('euskera', `${PAGINA};cita=${encodeURIComponent(JSON.stringify(cita))}`);
  await expect(page.locator('.reserva__tipo')).toHaveText('Deitu arrotzari');
  await expect(page.locator('.reserva h2')).toHaveText(/kontsult/i);
});

test('in Basque every text is Basque', async ({ velmora }) => {
  const { page } = velmora;
  velmora.server.paciente('euskera').datos.idioma = 'eu';
  await velmora.signIn('euskera', PAGINA);
  // Short words that are frequent in Spanish. The word boundaries matter: without them "la" or
  // "de" would also be found inside Basque words.
  const castellano = /\b(?:citas?|de|con|los|para|fecha|hoy|el|la)\b/i;
  const revisar = async () => {
    // Names are not translated, and one type of appointment has no Basque yet.
    const textos = (await page.locator('app-citas-solicitud').innerText()).replace(/(?:Centro|Consultorio|Medicina|Informes) .*/g, '');
    // Comparing the remaining lines with an empty list makes a failure name the very texts that
    // are still Spanish.
    expect(textos.split('\n').filter((texto) => castellano.test(texto))).toEqual([]);
  };
  // Hides the imported function of the same name inside this test. It checks the texts of the
  // current step before it presses, so each step is read before it disappears.
  const pulsar = async (selector: string, texto = '') => {
    await revisar();
    await page.locator(selector).filter({ hasText: texto }).first().click();
  };
  await expect(page.locator('button.eleccion').first()).toBeVisible();
  await pulsar('button.eleccion', 'Urrutiko kontsulta');
  await pulsar('button.eleccion', 'Telefono bidezko');
  await expect(page.locator('input[name=hueco]').first()).toBeVisible();
  await pulsar('input[name=hueco]');
  // The buttons are found by their place in the page. A search by label would already require the
  // Basque text that the test is meant to check.
  await pulsar('.acciones .btn-default');
  // In Basque the date is typed with the year first, whereas the Spanish test above types 5/3/2026
  // for the same day.
  await page.locator('input[type=text]').fill('2026/03/05');
  await pulsar('input[type=checkbox]');
  await pulsar('.acciones .btn-default');
  await expect(titulo(velmora, 'Hitzordua erreserbatuta dago')).toBeVisible();
  // The confirmation is the last step and nothing is pressed on it, so its texts have to be
  // checked separately.
  await revisar();
});
