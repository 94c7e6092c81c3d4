/*
 * Checks that entries in a phone's calendar follow the patient's appointments: written on booking
 * or download, not doubled, and removed on cancellation. The tests shape the server's appointments
 * or the device's permissions first, then call `velmora.phone` and after it `signInPhone`, which
 * opens the app as that person. From there they press buttons as a patient would and compare
 * `velmora.device.events`, the calendar of the simulated phone. Expected times come from `dia`,
 * the same helper that builds appointments here, so both sides can be compared to the millisecond.
 */
import { citasDe, vantea } from '@server/citacion/citas';
import { dia } from '@server/world/tiempo';
import { boton, expect, pulsar, test, type Page, type Site } from './support';

const ANADIDAS = 'Las citas se han añadido correctamente a tu calendario.';

/** Gives the person one appointment of primary care, and no other. */
function unaCita(velmora: Site, persona: string, fecha = dia(9, 10, 30)): void {
  // Both lists are replaced, so nothing from the person's usual record remains. The id holds the
  // person's key: `madre-1` and `leo-1` differ although the default date puts both at the same
  // hour.
  Object.assign(citasDe(velmora.server.paciente(persona)), { vantea: [vantea(fecha, { idCita: `${persona}-1` })], hci: [] });
}

/**
 * The first press opens a dialog and the second confirms in it. The pattern takes singular and
 * plural, since the button's wording may be either.
 */
async function anular(page: Page): Promise<void> {
  await pulsar(page.getByRole('tabpanel'), 'Anular');
  await pulsar(page.getByRole('dialog'), /^Anular citas?$/i);
}

// The third value serves twice: 60 means that the page offers the field "Avisar:" and the entry
// gets a reminder of 60 minutes; null means no such field and no reminder.
for (const [platform, version, aviso] of [
  ['ios', '17.2', 60],
  // On Android the patient sets the reminder in the phone's own editor.
  ['android', '14', null],
] as const) {
  test(`${platform}: a cancellation in the list removes the calendar entry that the booking wrote`, async ({ velmora }) => {
    // The only permission that Android is asked for when its own editor adds an appointment.
    velmora.device.granted.add('WRITE_CALENDAR');
    const { events } = velmora.device;
    const page = await velmora.phone({ platform, version });
    await velmora.signInPhone('euskera', '/citas/solicitud-cita');
    await pulsar(page, 'Enfermedad o problema nuevo');
    await pulsar(page, 'Consulta de enfermería');
    await page.getByRole('radio').first().check();
    await pulsar(page, 'Aceptar cita');
    await expect(page.getByLabel('Avisar:')).toHaveCount(aviso ? 1 : 0);
    await pulsar(page, 'Añadir cita al calendario');
    await pulsar(page.getByRole('dialog').filter({ hasText: 'Cita correctamente añadida al calendario' }), 'Aceptar');
    // Kept from before the cancellation, because its location and notes are still compared after
    // the list has been opened.
    const [reservada] = events;
    expect(reservada.firstReminderMinutes).toBe(aviso);

    // A new hash changes the view without loading the page again, so the app keeps running with
    // what it knows from the booking.
    await page.evaluate(() => void (location.hash = '/citas'));
    const tarjeta = page.getByRole('tabpanel').getByRole('listitem').filter({ hasText: 'Consulta de enfermería' });
    await expect(tarjeta).toHaveCount(1);
    const { nombre, apellido1, apellido2 } = velmora.server.paciente('euskera').datos;
    expect(reservada.notes).toBe(`${nombre} ${apellido1} ${apellido2}. Consulta de enfermería, ${reservada.location}`);
    await expect(tarjeta).toContainText(reservada.location, { ignoreCase: true });
    await boton(tarjeta, 'Anular').click();
    await pulsar(page, 'Anular Cita');
    // The removal follows the press with some delay, so the list is read repeatedly until it is
    // empty.
    await expect.poll(() => events).toEqual([]);
  });
}

test('a cancelled vaccine appointment removes both doses from the calendar, whatever the title of their entries', async ({ velmora }) => {
  const [primera, segunda] = citasDe(velmora.server.paciente('completa'))
    .vantea.filter(({ descripcionServicio }) => descripcionServicio === 'Vacuna COVID-19')
    .map(({ fechaHora }) => fechaHora);
  const { events, granted } = velmora.device;
  granted.add('READ_CALENDAR');
  // The second entry has an unrelated title but the hour of the first dose, so it must go. The
  // fourth has the right title but starts ten minutes late, so it must stay.
  for (const [title, start] of [
    ['Primera dosis vacuna COVID-19', primera],
    ['Cita médica de Atención Primaria', primera],
    ['Segunda dosis vacuna COVID-19', segunda],
    ['Segunda dosis vacuna COVID-19', segunda + 10 * 60_000],
  ] as const) {
    // The number is the length before the push, so the four entries become `escrata-0` to
    // `escrita-3`, and the last is the one expected to remain.
    const id = `escrita-${events.length}`;
    events.push({ id, calendario: '1', title, location: '', notes: '', start, end: start + 30 * 60_000, firstReminderMinutes: null });
  }
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('completa', '/citas');
  await pulsar(page.getByRole('tabpanel').getByRole('listitem').filter({ hasText: 'Los Tilos' }).last(), 'Anular');
  // Only the plural is accepted here: the dialog has to speak of both doses, not of the one that
  // was pressed.
  await pulsar(page.getByRole('dialog'), /^Anular citas$/i);
  await expect.poll(() => events.map(({ id }) => id)).toEqual(['escrita-3']);
});

for (const [platform, version] of [
  ['ios', '17.2'],
  ['android', '14'],
  ['android', '10'],
] as const) {
  test(`${platform} ${version}: a mother and child at the same hour have an entry each, and lose only their own`, async ({ velmora, page }) => {
    velmora.server.paciente('leo').secciones = velmora.server.paciente('madre').secciones;
    for (const persona of ['madre', 'leo']) unaCita(velmora, persona);
    const { events, granted } = velmora.device;
    granted.add('WRITE_CALENDAR');
    await velmora.phone({ platform, version });
    const descargar = async () => {
      await page.evaluate(() => void (location.hash = '/citas'));
      await pulsar(page, 'Descargar');
      await pulsar(page.getByRole('dialog').filter({ hasText: ANADIDAS }), 'Aceptar');
    };
    await velmora.signInPhone('madre');
    await descargar();
    // The mother's entry is held before Leo's exists. At the end the calendar must equal exactly
    // this one entry.
    const [suya] = events;
    await page.evaluate(() => void (location.hash = '/usuario/representacion'));
    await pulsar(page, /Acceder: Leo/);
    // Without this wait, the next download could still run for the mother.
    await expect(page.locator('app-header')).toContainText('Leo', { ignoreCase: true });
    await descargar();
    expect(events.map(({ notes }) => notes)).toEqual([expect.stringMatching(/^Maite .*\. /), expect.stringMatching(/^Leo Luna Arrieta\. /)]);
    await anular(page);
    await expect.poll(() => events).toEqual([suya]);
  });
}

test('a cancellation does not ask an iPhone for its calendar; after a refusal the patient reads where to allow it', async ({ velmora }) => {
  // Three appointments, of which two are cancelled below, so the last download must write exactly
  // one entry.
  Object.assign(citasDe(velmora.server.paciente('completa')), { vantea: [9, 10, 11].map((dias) => vantea(dia(dias, 10))), hci: [] });
  const { device } = velmora;
  const page = await velmora.phone({ platform: 'ios', grants: false });
  await velmora.signInPhone('completa', '/citas');
  const descargar = async (dice: string) => {
    await pulsar(page, 'Descargar');
    await pulsar(page.getByRole('dialog').filter({ hasText: dice }), 'Aceptar');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  const anularPrimera = async () => {
    await pulsar(page.getByRole('tabpanel').getByRole('listitem').first(), 'Anular');
    await pulsar(page, 'Anular Cita');
    await expect(page.getByText('Cita anulada correctamente.')).toBeVisible();
  };
  await anularPrimera();
  // That something was not asked cannot be awaited, so a late request gets a second to show up.
  await page.waitForTimeout(1_000);
  expect(device.called('Calendar.requestReadPermission')).toEqual([]);
  await descargar('en los ajustes del teléfono');
  // The phone itself asks only once.
  device.grants = true;
  await descargar('en los ajustes del teléfono');
  await anularPrimera();
  await page.waitForTimeout(1_000);
  // Stands for the patient allowing it in the settings, since a changed answer of the phone alone
  // did not help.
  device.granted.add('READ_CALENDAR');
  await descargar(ANADIDAS);
  expect(device.events).toHaveLength(1);
});

test('while the phone writes to the calendar a message says so, and a second press adds nothing', async ({ velmora, page }) => {
  unaCita(velmora, 'completa');
  const { events, granted } = velmora.device;
  granted.add('WRITE_CALENDAR');
  await velmora.phone({ platform: 'android', version: '14' });
  // Holds back each calendar call for 400 ms, which leaves time to see the message and to press
  // again while the writing goes on.
  await page.route('**/exec/Calendar.*', (route) => setTimeout(() => void route.continue(), 400));
  await velmora.signInPhone('completa', '/citas');
  await pulsar(page, 'Descargar');
  await expect(page.getByText('Guardando...')).toBeVisible();
  // The event goes straight to the button, without the driver's checks whether it is covered or
  // enabled.
  await boton(page, 'Descargar').dispatchEvent('click');
  await pulsar(page.getByRole('dialog').filter({ hasText: ANADIDAS }), 'Aceptar');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(events).toHaveLength(1);
});

for (const [platform, version] of [
  ['ios', '17.2'],
  ['android', '14'],
  ['android', '10'],
] as const) {
  test(`${platform} ${version}: a dose that was added after its booking is not added again with the other appointments`, async ({ velmora }) => {
    for (const permiso of ['READ_CALENDAR', 'WRITE_CALENDAR']) velmora.device.granted.add(permiso);
    const page = await velmora.phone({ platform, version });
    await velmora.signInPhone('campania', '/citas/solicitud-cita-vacuna-covid');
    await page.locator('td:has(.libres__dia) button').first().click();
    await page.getByRole('radio', { name: '11:30h', exact: true }).check();
    await pulsar(page, 'Aceptar hora');
    await pulsar(page, 'Aceptar Cita');
    await pulsar(page, 'Añadir cita al calendario');
    await pulsar(page.getByRole('dialog').filter({ hasText: 'Citas correctamente añadidas' }), 'Aceptar');
    await page.getByRole('link', { name: 'Ver citas' }).click();
    await pulsar(page, 'Descargar');
    await expect(page.getByText('Las citas se han añadido correctamente')).toBeVisible();
    // The slot chosen above is 11:30, two days ahead. A second entry at this time, under whatever
    // title, would make the list of titles too long.
    const aEsaHora = velmora.device.events.filter(({ start }) => Number(start) === dia(2, 11, 30));
    expect(aEsaHora.map(({ title }) => title)).toEqual(['Primera dosis vacuna COVID-19']);
  });
}
