/*
 * Follows a patient through recording, correcting, cancelling and looking up measured values, and
 * compares what the page shows with what the server received. `abrir` signs in and opens a form,
 * `escribir` fills it, `guardadas` returns the readings that were sent, and `hoy` and `filas` find
 * the values again in the list. Faults are planted with `velmora.answer` before the request that
 * should meet them, often with `times: 1` so that the next attempt gets the usual answer. Three
 * rules recur: typed values survive a failure, an alarm reaches the patient wherever they are by
 * then, and a doubtful value is asked for until it is settled.
 */
import { definiciones } from '@server/paciente/mediciones';
import { sumarDias } from '@shared/fechas/dias';
import {
  barriers,
  boton,
  campo,
  cutTexts,
  enEuskera,
  expect,
  pulsar,
  retener,
  tabTo,
  tarde,
  test,
  ventana,
  type Locator,
  type Page,
  type Site,
} from './support';

/** The values that a patient with a chronic illness measures at home. */

const LISTA = '/monitorizacion';
/** A value of today, by the name of its box or its block. */
const hoy = (page: Page, name: string) => page.locator('mediciones-hoy .bloque, mediciones-hoy .caja').filter({ hasText: name }).last();
/**
 * Rows exist where the readings are drawn as a table. The tests with a narrow window look for the
 * cards in `carrusel` instead.
 */
const filas = (page: Page) => page.locator('tbody tr');
const NO_GUARDADA = 'No se pudo guardar la medición. Vuelve a intentarlo.';
/**
 * Holds what was sent to this one operation, confirmations of doubtful values included. Past days
 * and corrections use other operations. An attempt answered with a planted failure counts too, so
 * after one failure the successful reading is at index 1.
 */
const guardadas = (velmora: Site) => velmora.received('setTomaPacienteHoy').map(({ body }) => body.toma);

/**
 * Fills the fields in the order of the keys. `fill` replaces the old content and moves the focus,
 * so a field has been left by the time the next one is filled, and the last one still has the
 * focus. `en` can be a window, which keeps fields of the same name on the page out of the search.
 */
async function escribir(en: Page | Locator, valores: Record<string, string>): Promise<void> {
  for (const [name, valor] of Object.entries(valores)) await campo(en, name).fill(valor);
}

/** Opens the form from the list, as a patient does. */
async function abrir(velmora: Site, name = 'Añadir toma de hoy', persona = 'completa'): Promise<Page> {
  const page = await velmora.signIn(persona, LISTA);
  await boton(page, name).click();
  // Waits until the form is drawn, and shows that it opens with nothing to save.
  await expect(boton(page, 'Guardar mediciones')).toBeDisabled();
  return page;
}

test.describe("today's reading", () => {
  test('by keyboard: a value out of range is reported at once, the worst first, with advice', async ({ velmora }) => {
    const page = await abrir(velmora);
    await campo(page, 'T. sistólica').focus();
    // Typed key by key, without leaving the field, because the fault must appear while the patient
    // is still typing.
    await page.keyboard.type('18');
    await expect(page.getByText('El valor introducido es menor al permitido')).toBeVisible();
    // The fault is visible at once, but a screen reader does not interrupt the patient in the middle of a number.
    const leido = page.getByRole('alert').filter({ hasText: 'El valor introducido es menor al permitido' });
    await expect(leido).toHaveCount(0);
    // The field may be far above the button, so the button moves the focus to it.
    await boton(page, 'Guardar mediciones').press('Enter');
    await expect(campo(page, 'T. sistólica')).toBeFocused();
    // End changes no text and Tab leaves the field. From then on the fault has the role `alert`
    // and carries the advice.
    await page.keyboard.press('End');
    await page.keyboard.press('Tab');
    await expect(leido).toContainText('130 en lugar de 13');
    // A value out of range stays exactly as typed. A valid one is rewritten when the field is
    // left: further down "37,25" becomes "37.3".
    await campo(page, 'T. sistólica').fill('13,5');
    await page.keyboard.press('Tab');
    await expect(campo(page, 'T. sistólica'), 'not rounded, because it means 135').toHaveValue('13,5');
    await boton(page, 'Guardar mediciones').press('Enter');
    await expect(campo(page, 'T. sistólica')).toBeFocused();
    await expect(leido, 'the advice stays while nothing is typed').toContainText('130 en lugar de 13');
    // Enter is pressed while the field still has the focus, so the advice has to come without the
    // field being left.
    await campo(page, 'T. sistólica').fill('13,6');
    await page.keyboard.press('Enter');
    await expect(leido, 'and it comes after Enter').toContainText('130 en lugar de 13');
    await campo(page, 'T. diastólica').fill('2');
    await page.keyboard.press('Tab');
    // Two fields have a fault at this point, and `last()` takes the one of the diastolic value.
    await expect(leido.last()).toContainText('llama a tu centro de salud');
    // These values are permitted, but 185 and 105 are far outside the patient's limits: they can
    // be sent, and must raise the alarm afterwards.
    await escribir(page, { 'T. sistólica': '185', 'T. diastólica': '105', 'Saturación de oxígeno': '97', Temperatura: '37,25', Peso: '70' });
    await campo(page, 'Peso').press('Tab');
    await expect(campo(page, 'Temperatura')).toHaveValue('37.3');
    expect(await barriers(page)).toEqual([]);
    await tabTo(boton(page, 'Guardar mediciones'));
    await page.keyboard.press('Enter');

    const bloques = page.locator('resultado-toma section');
    await expect(bloques.first()).toContainText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
    const resultado = page.getByRole('form', { name: 'La medición se ha guardado.' });
    await expect(resultado).toBeFocused();
    // The focus lands on the result, so a screen reader reads its name together with its
    // description. With the alarm in the description, the patient hears it without searching for
    // it.
    await expect(resultado).toHaveAccessibleDescription(/T. sistólica: valor muy alterado. Llama a tu centro de salud/);
    await expect(bloques.first()).toContainText('T. diastólica: valor muy alterado. Llama a tu centro de salud.');
    await expect(bloques.first()).toBeInViewport();
    await expect(bloques.filter({ hasText: '70 Kg' })).toContainText('Alerta');
    await expect(bloques.filter({ hasText: '97 %' })).toContainText('valor dentro de tus límites');
    // The result replaces the form, so nothing can be typed or sent a second time.
    await expect(page.getByRole('textbox')).toHaveCount(0);
    expect(await barriers(page)).toEqual([]);

    const [toma, ...otras] = guardadas(velmora);
    expect(otras).toEqual([]);
    // Values travel as strings, already rounded and with a point. Empty fields are left out, and
    // each value carries the same `created` as the reading it belongs to.
    expect(toma.dgps.map(({ codigo, value, created }: any) => [codigo, value, created === toma.created])).toEqual([
      ['TAS', '185', true],
      ['TAD', '105', true],
      ['SATOXIGE', '97', true],
      ['TEMP', '37.3', true],
      ['PESO', '70', true],
    ]);
    await page.getByRole('link', { name: 'Volver' }).click();
    await expect(hoy(page, 'Sistólica')).toHaveText(/185\s+mmHg\s*Alerta/);
    await expect(filas(page).first()).toContainText('185 / 105 mmHg');
  });

  test('each message of the care team appears under its own title and value, even if the message names neither', async ({ velmora }) => {
    // Gives every kind of value the same two texts, ids 100 and 104. Neither names a kind or a
    // value, so the page has to supply both.
    const dgps = definiciones(velmora.server.paciente('completa')).map((definicion) => ({
      ...definicion,
      mensajes: [
        { id: 100, mensaje: { es: 'Todo correcto.' } },
        { id: 104, mensaje: { es: 'Llama ya.' } },
      ],
    }));
    // Set before `abrir`, because the definitions are read when the page opens.
    velmora.answer('getObtenerDatosTelemonitorizacionPaciente', { body: { dgps } });
    const page = await abrir(velmora);
    await escribir(page, { 'T. sistólica': '120', 'T. diastólica': '95', 'Saturación de oxígeno': '85', 'Frecuencia cardíaca': '70' });
    await escribir(page, { 'Post-desayuno': '300', 'Pre-cena': '100', Peso: '64' });
    await boton(page, 'Guardar mediciones').click();
    await expect(page.getByRole('heading', { name: 'La medición se ha guardado.' })).toBeVisible();
    // The sections come by their worst level: 85 % and 300 mg/dl are alerts, then 95 mmHg is a
    // warning, then the normal ones. A normal value stays inside its group, as Pre-cena does below
    // 300. The anchors `^` and `$` make a text fail that appears in a place where it is not
    // expected.
    await expect(page.locator('resultado-toma section')).toHaveText([
      /^Saturación de oxígeno\s*85 %\s*Alerta\s*Llama ya\.$/,
      /^Glucemias\s*Post-desayuno\s*300 mg\/dl\s*Alerta\s*Llama ya\.\s*Pre-cena\s*100 mg\/dl\s*Normal$/,
      // The care team has no text for this level, and the text of another level would contradict the warning.
      /^Tensión arterial\s*T\. sistólica\s*120 mmHg\s*Normal\s*T\. diastólica\s*95 mmHg\s*Atención$/,
      /^Frecuencia cardíaca\s*70 LPM\s*Normal\s*Todo correcto\.$/,
      /^Peso\s*64 Kg\s*Normal$/,
    ]);
  });

  // A failure shows the page's own sentence, while a refusal with 409 shows the reason that the
  // server gives in `detail`.
  for (const { cuando, fault, motivo } of [
    { cuando: 'fails', fault: { status: 500 }, motivo: NO_GUARDADA },
    { cuando: 'is refused', fault: { status: 409, body: { detail: 'Ahora no puede ser.' } }, motivo: 'Ahora no puede ser.' },
  ]) {
    test(`when sending ${cuando}, all typed values stay, and the patient can complete and send them`, async ({ velmora }) => {
      const page = await abrir(velmora);
      await escribir(page, { 'T. sistólica': '120', Temperatura: '36,6' });
      velmora.answer('setTomaPacienteHoy', { ...fault, times: 1 });
      await boton(page, 'Guardar mediciones').click();
      await expect(page.getByRole('dialog')).toContainText(motivo);
      await boton(page, 'Aceptar').click();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      // "36,6" comes back as "36.6": the field had been rewritten when it was left, and the failed
      // request has not emptied it.
      await expect(campo(page, 'Temperatura')).toHaveValue('36.6');
      await escribir(page, { 'Capilar basal': '100' });
      await boton(page, 'Guardar mediciones').click();
      await expect(page.getByText('Capilar basal: valor dentro de tus límites.')).toBeVisible();
      // Index 1 is the second attempt. It carries the two earlier values and the one that was
      // added after the failure.
      expect(guardadas(velmora)[1].dgps.map(({ codigo }: any) => codigo)).toEqual(['TAS', 'TEMP', 'GCAPB']);
    });
  }

  test('without a network the page stays open, and the typed values can be saved afterwards', async ({ velmora, context }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'T. sistólica': '150', Peso: '64,5' });
    await page.route(
      '**/setTomaPacienteHoy',
      async (route) => {
        // The network goes off before the request is aborted, so the page is already offline when
        // it learns of the error. `times: 1` lets the second attempt through.
        await context.setOffline(true);
        await route.abort('internetdisconnected');
      },
      { times: 1 },
    );
    await boton(page, 'Guardar mediciones').click();
    // Makes sure that the page has really been offline before the network returns.
    await expect.poll(() => page.evaluate(() => navigator.onLine)).toBe(false);
    await context.setOffline(false);
    await expect(page.getByRole('dialog')).toContainText('No se pudo guardar la medición');
    await boton(page, 'Aceptar').click();
    await expect(campo(page, 'T. sistólica')).toHaveValue('150');
    await boton(page, 'Guardar mediciones').click();
    await expect(page.getByText('La medición se ha guardado.')).toBeVisible();
    expect(
      guardadas(velmora)
        .at(-1)
        .dgps.map(({ value }: any) => value),
    ).toEqual(['150', '64.5']);
  });

  test('unsaved values come back with a message, but not after "Volver sin guardar", nor the next day', async ({ velmora, page }) => {
    // The page's clock has to be under control before the form is opened, because the end of the
    // test moves it to the next day.
    await page.clock.install();
    await abrir(velmora);
    // Without `times` this failure stays in force, so no attempt in this test is ever saved.
    velmora.answer('setTomaPacienteHoy', { status: 500 });
    const recuperada = page.getByText('Hemos recuperado los valores que no llegaste a guardar.');
    const fallar = async () => {
      await escribir(page, { 'Capilar basal': '100' });
      await boton(page, 'Guardar mediciones').click();
      await boton(page, 'Aceptar').click();
    };
    // An empty `valor` stands for "nothing came back": the field is empty and the message is
    // absent.
    const volverAVer = async (valor: string) => {
      await boton(page, 'Añadir toma de hoy').click();
      await expect(campo(page, 'Capilar basal')).toHaveValue(valor);
      await expect(recuperada).toHaveCount(valor ? 1 : 0);
    };
    await fallar();
    await page.goBack();
    await volverAVer('100');
    // The values come back again after the patient has looked at another form.
    await page.goBack();
    // The form for an earlier day must not offer the values of today, nor use them up.
    await boton(page, 'Añadir medición día anterior').click();
    await expect(campo(page, 'Capilar basal')).toHaveValue('');
    await page.goBack();
    await volverAVer('100');
    await fallar();
    // Leaving by this link is a decision to drop the values, unlike Back, which keeps them.
    await page.getByRole('link', { name: 'Volver sin guardar' }).click();
    await volverAVer('');

    // Two minutes before the day ends. The form is filled here and opened again one minute after
    // midnight, so only three minutes lie between. What counts is the calendar day, not the age of
    // the values.
    await page.clock.setSystemTime(sumarDias(Date.now()) - 120_000);
    await page.goBack();
    await volverAVer('');
    await fallar();
    await page.goBack();
    // `Date.now()` is the clock of the test runner, which the page's clock does not change, so
    // both moments refer to the same midnight.
    await page.clock.setSystemTime(sumarDias(Date.now()) + 60_000);
    await volverAVer('');
  });

  test('whose answer got lost is not saved twice, and the patient reads its alarm', async ({ velmora }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'T. sistólica': '185' });
    // The reading is stored but its answer does not arrive. The page has to find out that it was
    // saved, and still show its alarm.
    velmora.answer('setTomaPacienteHoy', { lost: true, times: 1 });
    await boton(page, 'Guardar mediciones').click();
    await expect(page.getByText('T. sistólica: valor muy alterado. Llama a tu centro de salud.')).toBeVisible();
    await page.getByRole('link', { name: 'Volver' }).click();
    await expect(filas(page).first()).toContainText('185 /');
    // The row below is an older reading. A second 185 here would mean that the same reading was
    // stored twice.
    await expect(filas(page).nth(1)).not.toContainText('185 /');
  });

  test('that the service saves late, and that the patient sends again from another visit, is one reading', async ({ velmora }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'T. sistólica': '185', Temperatura: '36,6' });
    // From here on the service leaves the save undone until `hacer` is called, by which time the
    // page has already reported a failure.
    const hacer = await tarde(page, 'setTomaPacienteHoy');
    // Enter sends nothing before the page has been drawn with the typed values.
    await expect(boton(page, 'Guardar mediciones')).toBeEnabled();
    await page.keyboard.press('Enter');
    await pulsar(page.getByRole('dialog').filter({ hasText: NO_GUARDADA }), 'Aceptar');
    // The save takes effect only now, behind the patient's back. The form then comes back with its
    // values, and the patient sends them again.
    await hacer();
    await velmora.go('/inicio');
    await page.goBack();
    await pulsar(page, 'Guardar mediciones');
    await expect(page.getByText('T. sistólica: valor muy alterado. Llama a tu centro de salud.')).toBeVisible();
    // One reading in spite of two presses, and with its alarm shown.
    expect(guardadas(velmora)).toHaveLength(1);
  });

  test('that could not be saved is not lost by a reload without a question', async ({ velmora, page }) => {
    await abrir(velmora);
    await campo(page, 'T. sistólica').pressSequentially('128');
    velmora.answer('setTomaPacienteHoy', { status: 500, times: 1 });
    await pulsar(page, 'Guardar mediciones');
    await pulsar(page.getByRole('dialog').filter({ hasText: NO_GUARDADA }), 'Aceptar');
    // The question must come on another page too, not just on the form where the values were
    // typed.
    await velmora.go('/inicio');
    const pregunta = page.waitForEvent('dialog');
    // The timeout lets `evaluate` return first. A direct reload would stop at the question while
    // the test still waited for this call to end.
    await page.evaluate(() => void setTimeout(() => location.reload()));
    expect((await pregunta).type()).toBe('beforeunload');
    // Dismissing the question keeps the page, and with it the unsaved values.
    await (await pregunta).dismiss();
  });

  test('a patient who leaves before the answer comes still reads the alarm', async ({ velmora }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'T. sistólica': '185', 'T. diastólica': '80' });
    // Long enough for the patient to be on another page when the answer comes.
    velmora.answer('setTomaPacienteHoy', { delay: 1500, times: 1 });
    await boton(page, 'Guardar mediciones').click();
    await velmora.go('/inicio');
    await expect(ventana(page, 'Información de la medición')).toContainText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
    // 80 is a normal value, so the window that interrupts the patient lists the alarm alone.
    await expect(page.getByRole('dialog')).not.toContainText('T. diastólica');
  });

  test('a doubtful value is measured again at once, and the new value replaces it in the same reading', async ({ velmora }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'Capilar basal': '400', 'T. sistólica': '120' });
    await boton(page, 'Guardar mediciones').click();
    const otra = ventana(page, 'Medición de confirmación');
    await expect(otra).toContainText('Capilar basal: valor muy alterado.');
    // The reading contains two values, but only the doubtful one is asked for again.
    await expect(otra.getByRole('textbox')).toHaveCount(1);
    // Escape must leave this window open, as the checks below still find it.
    await page.keyboard.press('Escape');
    // The new field is empty, so that one press cannot confirm a value that was not measured again.
    await expect(otra).toContainText('Vuelve a medirte y escribe el nuevo valor.');
    await expect(campo(otra, 'Capilar basal')).toHaveValue('');
    await expect(boton(otra, 'Guardar')).toBeDisabled();
    await campo(otra, 'Capilar basal').fill('180');
    // Makes the confirmation fail once. The new value must then still be in its field, although
    // the window had another one on top of it.
    velmora.answer('setTomaPacienteHoy', { status: 500, times: 1 });
    await boton(otra, 'Guardar').click();
    await expect(page.getByText('No se pudo confirmar la medición. Vuelve a intentarlo.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await expect(campo(otra, 'Capilar basal')).toHaveValue('180');
    await boton(otra, 'Guardar').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByText('Capilar basal: valor algo alterado.')).toBeVisible();
    await expect(page.locator('resultado-toma')).toContainText('120 mmHg');
    // Three requests: the reading itself, the confirmation that failed, and the one that
    // succeeded.
    const [, , { dgps }] = guardadas(velmora);
    // The confirmation sends the single value, as a number and with an `id` above zero, which ties
    // it to the stored value. A new reading sends strings instead.
    expect(dgps.map(({ codigo, value, id }: any) => [codigo, value, id > 0])).toEqual([['GCAPB', 180, true]]);
    await page.getByRole('link', { name: 'Volver' }).click();
    // The confirmed value has not made a row of its own: the row after it is already the earlier
    // reading.
    await expect(filas(page).first()).toContainText('120 / --- mmHg');
    await expect(filas(page).nth(1)).toContainText('128 / 91 mmHg');
  });
});

test('on a phone a doubtful value can wait, but every other alarm is shown at once', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', `${LISTA}/toma-anterior`);
  const dia = page.getByLabel('Día de la medición');
  // `max` is the latest day that the field accepts, so the test needs no date of its own.
  await dia.fill((await dia.getAttribute('max'))!);
  await escribir(page, { 'T. sistólica': '120' });
  await boton(page, 'Guardar mediciones').click();
  await expect(page.getByText('T. sistólica: valor dentro de tus límites.')).toBeInViewport();

  // The phone keeps its route in the hash, so this changes the page without reloading the app.
  await page.evaluate((ruta) => void (location.hash = ruta), `${LISTA}/toma-nueva`);
  // 400 is doubtful and needs a second measurement, while 185 is an alarm that needs none.
  await escribir(page, { 'Capilar basal': '400', 'T. sistólica': '185' });
  await boton(page, 'Guardar mediciones').click();
  // Puts off the doubtful value only. The alarm for 185 must appear at once, and the list then
  // asks for the 400.
  await boton(ventana(page, 'Medición de confirmación'), 'Volver').click();
  await expect(ventana(page, 'Información de la medición')).toContainText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
  await boton(page, 'Aceptar').click();
  await expect(ventana(page, 'Mediciones pendientes')).toContainText('Confirmaciones del día actual');
});

for (const atras of ["the phone's back button", 'Back'] as const) {
  test(`${atras} leaves a doubtful value for later, and the other alarms are still shown`, async ({ velmora }) => {
    const page = await velmora.phone();
    // The device's button arrives as an event that the app has to handle itself, whereas Back
    // moves through the browser's history. Both must have the same effect.
    const volver = () => (atras === 'Back' ? page.goBack() : velmora.deviceEvent('backbutton'));
    await velmora.signInPhone('completa', LISTA);
    await boton(page, 'Añadir toma de hoy').click();
    await escribir(page, { 'Capilar basal': '400', 'T. sistólica': '185' });
    await boton(page, 'Guardar mediciones').click();
    await expect(ventana(page, 'Medición de confirmación')).toBeVisible();
    await volver();
    await expect(ventana(page, 'Información de la medición')).toContainText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
    await volver();
    // The list asks for the doubtful value again, and this can wait too.
    await expect(ventana(page, 'Mediciones pendientes')).toBeVisible();
    // The third step back. One step closes one window: the confirmation, then the alarm, then the
    // pending values. After that the patient is on the list and has not left it.
    await volver();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(boton(page, 'Añadir toma de hoy')).toBeVisible();
  });
}

test('of two pending values of one kind, the one that is out of range is reported', async ({ velmora }) => {
  // The fields of a value that waits for confirmation. Both entries below share this code, so the
  // code alone does not tell them apart.
  const pendiente = { codigo: 'GCAPB', value: 400, idMensaje: 104, tipoAlarma: 3, created: Date.now(), tipoToma: 'A' };
  velmora.answer('getDgpsPendientesPaciente', { body: { dgps: [1, 2].map((id) => ({ ...pendiente, id })) }, times: 1 });
  // For `i` = 0 this gives 450 with message 104 and level 3, and for `i` = 1 it gives 100 with
  // message 100 and level 1. Both have `id` 0, so a page that looked up the level by code or id
  // could take the normal one and hide the alarm.
  const valores = [450, 100].map((value, i) => ({ id: 0, codigo: 'GCAPB', value, idMensaje: 104 - 4 * i, tipoAlarma: 3 - 2 * i }));
  velmora.answer('setTomaPacienteHoy', { body: { dgps: valores } });
  const page = await velmora.signIn('completa', LISTA);
  const pendientes = ventana(page, 'Mediciones pendientes');
  for (const [i, valor] of ['450', '100'].entries()) await campo(pendientes, 'Capilar basal').nth(i).fill(valor);
  await pulsar(pendientes, 'Guardar');
  await expect(ventana(page, 'Información de la medición')).toContainText('Capilar basal: valor muy alterado.');
});

test('a patient who has closed the pending values reads why nothing can be added', async ({ velmora }) => {
  const pendiente = { id: 1, codigo: 'GCAPB', value: 400, idMensaje: 104, tipoAlarma: 3, created: Date.now(), tipoToma: 'A' };
  velmora.answer('getDgpsPendientesPaciente', { body: { dgps: [pendiente] } });
  const page = await velmora.signIn('completa', LISTA);
  await pulsar(ventana(page, 'Mediciones pendientes'), 'Salir');
  // Adding a reading first asks again for the pending values. When this fails, the button must
  // give the reason instead of seeming to do nothing.
  velmora.answer('getDgpsPendientesPaciente', { status: 500 });
  await boton(page, 'Añadir toma de hoy').click();
  await expect(page.getByRole('dialog')).toContainText('No se pudieron cargar las mediciones que tienes pendientes.');
});

test('a new doubtful value is asked for after an earlier one was settled; with none left, one press opens the form', async ({ velmora }) => {
  // Builds an answer with one pending value for each id. Without an id the list is empty, which
  // means that nothing is left to confirm.
  const pendientes = (...ids: number[]) => ({
    body: { dgps: ids.map((id) => ({ id, codigo: 'GCAPB', value: 400, idMensaje: 104, tipoAlarma: 3, created: Date.now(), tipoToma: 'A' })) },
  });
  velmora.answer('getDgpsPendientesPaciente', pendientes(1));
  const page = await velmora.signIn('completa', LISTA);
  const otra = ventana(page, 'Mediciones pendientes');
  await expect(otra).toBeVisible();
  // The event "online" makes the page read its data again, as if the network had just returned.
  const hayNovedad = () => page.evaluate(() => dispatchEvent(new Event('online')));
  velmora.answer('getDgpsPendientesPaciente', pendientes());
  await hayNovedad();
  await expect(otra).toHaveCount(0);
  // A different id, so having settled the first value must not hide this one.
  velmora.answer('getDgpsPendientesPaciente', pendientes(2));
  await hayNovedad();
  await pulsar(otra, 'Salir');
  // The delay keeps the check under way during the second press of the double click. The form must
  // still open, and open just once.
  velmora.answer('getDgpsPendientesPaciente', { ...pendientes(), delay: 500 });
  await boton(page, 'Añadir toma de hoy').dblclick();
  await expect(campo(page, 'Capilar basal')).toBeVisible();
});

test('while the pending values cannot be read, the page says why nothing can be added', async ({ velmora }) => {
  // Both the values of today and the pending ones fail, and both reasons have to stay on the page
  // after the dialog has been closed.
  for (const operacion of ['getDgpsPendientesPaciente', 'getTomaPaciente']) velmora.answer(operacion, { status: 500 });
  const page = await velmora.signIn('completa', LISTA);
  await expect(page.locator('mediciones-hoy')).toContainText('No se pudieron recuperar los valores de hoy');
  await pulsar(page, 'Aceptar');
  await expect(page.locator('mediciones-hoy')).toContainText('No se pudieron cargar las mediciones que tienes pendientes.');
});

test('a refused request for data beside the measurements is not reported, and does not close the page', async ({ velmora }) => {
  for (const operacion of ['getDatosDemograficosPaciente', 'getNotificacionesPacienteHoy']) velmora.answer(operacion, { status: 403 });
  const page = await velmora.signIn('completa', LISTA);
  const respuesta = page.waitForResponse('**/getDatosDemograficosPaciente');
  await boton(page, 'Añadir medición día anterior').click();
  // Waits until the refusal has arrived completely. Otherwise the check for a dialog could pass
  // before there was anything to report.
  await (await respuesta).finished();
  await campo(page, 'Peso').fill('64');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('when the values cannot be read again after a save, the page says so and keeps them', async ({ velmora }) => {
  const page = await velmora.signIn('completa', LISTA);
  await boton(page, 'Añadir toma de hoy').click();
  await campo(page, 'Capilar basal').fill('400');
  await pulsar(page, 'Guardar mediciones');
  await pulsar(ventana(page, 'Medición de confirmación'), 'Volver');
  const pendientes = ventana(page, 'Mediciones pendientes');
  await campo(pendientes, 'Capilar basal').fill('120');
  // Planted after the typing and before the save: the save itself succeeds, and just the reading
  // back fails.
  for (const operacion of ['getTomaPaciente', 'getListTomasPaciente']) velmora.answer(operacion, { status: 500 });
  await pulsar(pendientes, 'Guardar');
  await expect(page.locator('mediciones-hoy')).toContainText('No se pudieron recuperar los valores de hoy');
  await expect(page.locator('mediciones-historial')).toContainText('No se pudieron recuperar las tomas ya realizadas');
  // The table keeps the 400 that it had, although 120 has been saved. The message above the rows
  // is what tells the patient that they may be out of date.
  await expect(filas(page).first()).toContainText('400');
});

test('a second pending value waits while the patient types the first one', async ({ velmora }) => {
  const pendientes = (...ids: number[]) => ({
    body: { dgps: ids.map((id) => ({ id, codigo: 'GCAPB', value: 400, idMensaje: 104, tipoAlarma: 3, created: Date.now(), tipoToma: 'A' })) },
  });
  velmora.answer('getDgpsPendientesPaciente', pendientes(1));
  const page = await velmora.signIn('completa', LISTA);
  const valor = campo(ventana(page, 'Mediciones pendientes'), 'Capilar basal');
  await valor.fill('12');
  // The second value appears on the server while "12" is only half of what the patient wants to
  // type.
  velmora.answer('getDgpsPendientesPaciente', pendientes(1, 2));
  const pedida = page.waitForResponse('**/getDgpsPendientesPaciente');
  await page.evaluate(() => dispatchEvent(new Event('online')));
  // The new list has arrived before the next key is pressed, so a redraw that emptied the field
  // would leave "0" instead of "120".
  await (await pedida).finished();
  await valor.pressSequentially('0');
  await expect(valor).toHaveValue('120');
  velmora.answer('getDgpsPendientesPaciente', pendientes(2));
  await pulsar(page, 'Guardar');
  // Once the first value is saved, the window moves on to the second, and its field must not
  // inherit the "120".
  await expect(valor).toHaveValue('');
});

test.describe('a stored reading', () => {
  test('is corrected: the new alarm is shown, and the whole reading can still be cancelled', async ({ velmora }) => {
    const page = await velmora.signIn('completa', LISTA);
    await expect(filas(page)).toHaveCount(8);
    const direcciones = new Set<string>();
    // `framenavigated` also fires for changes of address within the page, so an address that is
    // replaced at once is collected as well.
    page.on('framenavigated', (frame) => direcciones.add(frame.url()));
    await boton(filas(page).nth(1), /^Editar/).click();
    await expect(campo(page, 'T. sistólica')).toHaveValue('134');
    // The browser's history keeps every address, even one that it shows only for a moment.
    expect([...direcciones].at(-1)).toBe(velmora.address('monitorizacion/toma-edicion'));
    // No address may carry parameters, because these could reveal the reading that was opened.
    expect([...direcciones].filter((url) => /[;?#]/.test(url))).toEqual([]);
    // The history's state outlives the page, so it must not contain the codes of the values
    // either.
    expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain('TAS');
    // Nothing has been changed yet, so there is nothing to send.
    await expect(boton(page, 'Guardar')).toBeDisabled();
    await campo(page, 'T. sistólica').fill('185');
    velmora.answer('modificarDgpsPaciente', { status: 500, times: 1 });
    await boton(page, 'Guardar').click();
    await expect(page.getByText('No se pudo guardar la toma. Vuelve a intentarlo.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await expect(campo(page, 'T. sistólica')).toHaveValue('185');
    await boton(page, 'Guardar').click();
    const tension = page.locator('resultado-toma section').first();
    await expect(tension).toContainText('T. sistólica: valor muy alterado. Llama a tu centro de salud.');
    await expect(tension).not.toContainText('dentro de tus límites');
    // Index 1 is the attempt after the failure. Of the five values in this reading, the changed
    // one alone is sent.
    const enviados = velmora.received('modificarDgpsPaciente')[1].body.dgps;
    expect(enviados.map(({ codigo, value }: any) => [codigo, value])).toEqual([['TAS', 185]]);

    await boton(page, 'Anular toma').click();
    // The first answer keeps the reading, and the next line shows that no request has left. The
    // second round confirms it.
    await boton(page, 'Mantener toma').click();
    expect(velmora.received('anularDgpsPaciente')).toEqual([]);
    await boton(page, 'Anular toma').click();
    // Searched inside the dialog, since the button on the page has the same name.
    await boton(page.getByRole('dialog'), 'Anular toma').click();
    // The cancelled reading was in the second row, so the one from the third row moves up into its
    // place.
    await expect(filas(page).nth(1)).toContainText('146 / 88 mmHg');
    expect(velmora.received('anularDgpsPaciente')[0].body.dgps).toHaveLength(5);
  });

  test('is cancelled with the values of the server, whatever its fields contain', async ({ velmora }) => {
    const page = await velmora.signIn('completa', LISTA);
    await boton(filas(page).nth(1), /^Editar/).click();
    // Neither change is saved: one field is emptied and the other gets a wrong weight.
    await escribir(page, { 'T. sistólica': '', Peso: '99' });
    await boton(page, 'Anular toma').click();
    await boton(page.getByRole('dialog'), 'Anular toma').click();
    await expect(filas(page).nth(1)).toContainText('146 / 88 mmHg');
    const numero = expect.any(Number);
    // The request carries 134 and 64.4, the stored values, not the empty field and the 99.
    // Cancelling covers the whole reading, so its five values are sent, and each must have its
    // `id` and its times.
    expect(velmora.received('anularDgpsPaciente')[0].body.dgps).toEqual(
      Object.entries({ TAS: 134, TAD: 84, SATOXIGE: 96, PESO: 64.4, GCAPB: 98 }).map(([codigo, value]) => ({
        codigo,
        value,
        id: numero,
        created: numero,
        updated: numero,
        tipoAlarma: 1,
      })),
    );
  });

  test('sends only changed values, as shown; values that are older than a day, or untouched, stay as they are', async ({ velmora }) => {
    // 25 hours is just past the day during which a value can be changed. The limit is judged by
    // the `updated` of a value, not by the `created` of the reading, which is old for all five.
    const [ahora, antes] = [Date.now(), Date.now() - 25 * 3_600_000];
    const valores = [
      ['TAS', 134, antes],
      ['SATOXIGE', 96, ahora],
      ['F.CARDIO', 250.4, ahora],
      ['TEMP', 36.5, ahora],
      ['PESO', 64.44, ahora],
    ] as const;
    // The ids follow the order above: 1 is TAS, 2 SATOXIGE, 3 F.CARDIO, 4 TEMP and 5 PESO. They
    // identify the values in the request below.
    const dgps = valores.map(([codigo, value, updated], i) => ({ id: i + 1, codigo, value, updated, tipoAlarma: 1, idMensaje: 100 }));
    velmora.answer('getListTomasPaciente', { body: { tomas: [{ created: antes, updated: ahora, dgps }] } });
    // The reply returns the new temperature without `tipoAlarma`, so the page has no level to show
    // for it.
    velmora.answer('modificarDgpsPaciente', { body: { dgps: [{ codigo: 'TEMP', value: 38.5 }] } });
    const page = await velmora.signIn('completa', LISTA);
    await boton(page, /^Editar/).click();
    await expect(campo(page, 'T. sistólica')).toBeDisabled();
    // One value is too old to be changed, so the reading as a whole cannot be cancelled.
    await expect(boton(page, 'Anular toma')).toHaveCount(0);
    await escribir(page, { 'Saturación de oxígeno': '', Temperatura: '38,46' });
    await expect(boton(page, 'Guardar')).toBeEnabled();
    await campo(page, 'Temperatura').press('Enter');
    // The reply has no level for the new value, and the level of the old value would call a fever normal.
    await expect(page.locator('resultado-toma section').filter({ hasText: 'Temperatura' })).toHaveText(/^Temperatura\s*38\.5 ºC$/);
    await expect(page.locator('resultado-toma')).toContainText('134 mmHg');
    const enviados = velmora.received('modificarDgpsPaciente')[0].body.dgps;
    // The emptied field is sent as null, and "38,46" as 38.5, the number on the screen. 250.4 and
    // 64.44 have more decimals than the form shows, but nobody touched them, so they must not come
    // back rounded.
    expect(enviados.map(({ id, value, created }: any) => [id, value, created])).toEqual([
      [2, null, antes],
      [4, 38.5, antes],
    ]);
  });

  test('can only be read after a day, and its address contains no health data', async ({ velmora }) => {
    const page = await velmora.signIn('completa', LISTA);
    await boton(filas(page).nth(2), /^Ver más/).click();
    await expect(page.getByText('Vista de medición')).toBeVisible();
    await expect(page.locator('resultado-toma')).toContainText(/146 mmHg\s*Atención/);
    await expect(page.getByRole('textbox')).toHaveCount(0);
    await expect(boton(page, 'Anular toma')).toHaveCount(0);
    expect(page.url()).toMatch(/toma-ver$/);
    await page.goBack();
    await expect(filas(page)).toHaveCount(8);
    // The address holds no reference to a reading, so Forward has nothing to show there and the
    // page returns to the list.
    await page.goForward();
    await expect(filas(page)).toHaveCount(8);
    await expect(page).toHaveURL(/monitorizacion$/);
  });

  test('cannot be changed, and no reading can be added, by a patient who may only read', async ({ velmora }) => {
    const ana = velmora.server.paciente('completa');
    // Only this one permission is lowered, and the others of the patient remain. It must happen
    // before the sign-in.
    ana.secciones = ana.secciones.map((seccion) => seccion.replace('monitorizacion:edit', 'monitorizacion:view'));
    const page = await velmora.signIn('completa', LISTA);
    // Eight rows, eight buttons to read: even a reading of today offers no correction.
    await expect(boton(page, /^Ver más/)).toHaveCount(8);
    await expect(boton(page, /^(Añadir|Editar)/)).toHaveCount(0);
  });
});

test('a corrected past day is the day that is saved, even if a value is typed before the page is drawn again', async ({ velmora }) => {
  const page = await abrir(velmora, 'Añadir medición día anterior');
  // The day is formatted for Madrid, because the machine that runs the test may be in another time
  // zone and see another date near midnight.
  const enMadrid = (instante: number) => new Date(instante).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });
  const [errado, bueno] = [-5, -3].map((dias) => enMadrid(sumarDias(Date.now(), dias)));
  const dia = page.getByLabel('Día de la medición');
  await dia.fill(errado);
  await escribir(page, { Peso: '60' });
  await expect(boton(page, 'Guardar mediciones')).toBeEnabled();
  // Both fields change and report it within a single task, so the page cannot draw in between.
  // With separate `fill` calls it could, and the case would not be tested.
  await dia.evaluate((caja: HTMLInputElement, texto) => {
    const peso = document.querySelector<HTMLInputElement>('input#dgp-PESO')!;
    [caja.value, peso.value] = [texto, '61'];
    caja.dispatchEvent(new Event('change'));
    peso.dispatchEvent(new Event('input'));
  }, bueno);
  await boton(page, 'Guardar mediciones').click();
  await expect.poll(() => velmora.received('setTomaPacientePasada')).toHaveLength(1);
  const { created, dgps } = velmora.received('setTomaPacientePasada')[0].body.toma;
  // The day is the corrected one, three days ago, and the weight is the later 61. The first date
  // and the 60 must both be gone.
  expect([enMadrid(created), dgps[0].value]).toEqual([bueno, '61']);
});

test('a past day: its doubtful value is asked for before anything else can be added', async ({ velmora }) => {
  const page = await abrir(velmora, 'Añadir medición día anterior');
  await escribir(page, { 'Capilar basal': '420' });
  // The day is far above the button, so the button moves the focus to it.
  await boton(page, 'Guardar mediciones').click();
  await expect(page.getByLabel('Día de la medición')).toBeFocused();
  await expect(page.getByText('Debes seleccionar una fecha')).toBeVisible();
  // Steps back in whole days of 24 hours and writes the date as the field expects it.
  const dia = (dias: number) => new Date(Date.now() - dias * 86_400_000).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });
  // Today does not count as a past day, so the field must refuse it.
  await page.getByLabel('Día de la medición').fill(dia(0));
  await page.getByLabel('Día de la medición').press('Tab');
  await expect(page.getByText('La fecha no es válida')).toBeVisible();
  await page.getByLabel('Día de la medición').fill(dia(3));
  await page.getByLabel('Día de la medición').press('Tab');
  await boton(page, 'Guardar mediciones').click();
  // A doubtful value of today opens the confirmation at once. One of a past day first shows its
  // alarm, and is then asked for in the list.
  await expect(ventana(page, 'Información de la medición')).toContainText('Capilar basal: valor muy alterado.');
  const [{ body }] = velmora.received('setTomaPacientePasada');
  expect(new Date(body.toma.created).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' })).toBe(dia(3));
  await boton(page, 'De acuerdo').click();

  const pendientes = ventana(page, 'Mediciones pendientes');
  await expect(pendientes).toContainText('Confirmaciones de medición pasada');
  expect(await barriers(page)).toEqual([]);
  await boton(pendientes, 'Salir').click();
  // Closing the window has not settled the value, so the button brings the window back instead of
  // opening the form.
  await boton(page, 'Añadir toma de hoy').click();
  await expect(campo(pendientes, 'Capilar basal')).toHaveValue('');
  await campo(pendientes, 'Capilar basal').fill('300');
  velmora.answer('setTomaPacienteHoy', { status: 500, times: 1 });
  await boton(pendientes, 'Guardar').click();
  await boton(page, 'Aceptar').click();
  await expect(campo(pendientes, 'Capilar basal')).toHaveValue('300');
  await boton(pendientes, 'Guardar').click();
  await expect(ventana(page, 'Información de la medición')).toContainText('Llama a tu centro de salud.');
  // The confirmation of a past value goes to the operation for today's readings, and `tipoToma`
  // "P" marks it as past. `toMatchObject` ignores the other fields of the value.
  expect(guardadas(velmora).at(-1).dgps).toMatchObject([{ codigo: 'GCAPB', value: 300, tipoToma: 'P', inx: 0 }]);
  await boton(page, 'Aceptar').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await boton(page, 'Añadir toma de hoy').click();
  // With nothing pending any more, the same button opens the form.
  await expect(page.getByText('Introduce tus mediciones')).toBeVisible();
});

test.describe('going back', () => {
  // Opens the second reading of the list for correction, and waits for its value so that a test
  // does not type into a form that is still being filled.
  async function editar(velmora: Site): Promise<Page> {
    const page = await velmora.signIn('completa', LISTA);
    await boton(filas(page).nth(1), /^Editar/).click();
    await expect(campo(page, 'T. sistólica')).toHaveValue('134');
    return page;
  }

  /** @param enviando true while the values are still on their way, and might be lost */
  async function volver(page: Page, enviando = false): Promise<void> {
    // The dialog must be there before the step back. If Back came first, it would leave the form
    // before there was a request or an answer to interrupt.
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.goBack();
    // While values are being sent, Back first asks whether the patient really wants to leave.
    if (enviando) await boton(page, 'Salir').click();
    await expect(boton(filas(page).nth(1), /^Editar/)).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }

  test('closes the question, and cancels nothing', async ({ velmora }) => {
    const page = await editar(velmora);
    await boton(page, 'Anular toma').click();
    await expect(page.getByRole('dialog')).toBeVisible();
    // Back takes away the question only. The form stays open with its value, and no cancellation
    // is sent.
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(campo(page, 'T. sistólica')).toHaveValue('134');
    expect(velmora.received('anularDgpsPaciente')).toEqual([]);
  });

  test('from the list never opens the form again, whatever the patient has done there', async ({ velmora }) => {
    // Starts at home, not at the list, so that the history holds a page to which the last Back can
    // lead.
    const page = await velmora.signIn('completa');
    await page.locator('main a[href$=monitorizacion]').click();
    await boton(page, 'Añadir toma de hoy').click();
    await campo(page, 'T. sistólica').fill('130');
    await boton(page, 'Guardar mediciones').click();
    await page.getByRole('link', { name: 'Volver' }).click();
    await boton(filas(page).nth(1), /^Editar/).click();
    await page.getByRole('link', { name: 'Volver sin guardar' }).click();
    await boton(filas(page).nth(1), /^Editar/).click();
    await boton(page, 'Anular toma').click();
    await pulsar(page.getByRole('dialog'), 'Anular toma');
    await expect(filas(page).first()).toBeVisible();
    // Four visits to a form or its result lie behind, after a save, an exit without saving and a
    // cancellation. One step back must still pass over them and reach the home page.
    await page.goBack();
    await expect(page).toHaveTitle(/^Inicio/);
  });

  test('"Volver" leads to the reading of before, and after a save to the latest one', async ({ velmora, page }) => {
    // At this width the readings are cards, and the carousel has a position that can be lost or
    // kept.
    await page.setViewportSize({ width: 375, height: 760 });
    await velmora.signIn('completa', LISTA);
    const carrusel = page.locator('carrusel');
    await boton(carrusel, '4 / 8').click();
    await carrusel.getByRole('article').nth(3).getByRole('button').click();
    await page.getByRole('link', { name: 'Volver' }).click();
    // Looking at the fourth reading must not send the patient back to the first card.
    await expect(carrusel).toContainText('4 / 8');
    await boton(page, 'Añadir toma de hoy').click();
    await campo(page, 'T. sistólica').fill('130');
    await boton(page, 'Guardar mediciones').click();
    await page.getByRole('link', { name: 'Volver' }).click();
    // After a save the new reading is the first card, so here the remembered position has to give
    // way.
    await expect(carrusel).toContainText('1 / 8');
  });

  test('closes the answer of the care team', async ({ velmora }) => {
    const page = await editar(velmora);
    await campo(page, 'T. sistólica').fill('185');
    // The answer has a value but no level. The window still opens, and Back closes it without a
    // question, since nothing is on its way any more.
    velmora.answer('modificarDgpsPaciente', { body: { dgps: [{ id: 7, codigo: 'TAS', value: '185' }] } });
    await boton(page, 'Guardar').click();
    await expect(ventana(page, 'Información de la medición')).toContainText('T. sistólica');
    await volver(page);
  });

  test('during a save: a message reports the save, and the list shows the new value', async ({ velmora }) => {
    const page = await editar(velmora);
    const soltar = await retener(page, '**/modificarDgpsPaciente*');
    await campo(page, 'T. sistólica').fill('121');
    await boton(page, 'Guardar').click();
    await volver(page, true);
    // The request is still held, so the list can only show the value from before.
    await expect(filas(page).nth(1)).toContainText('134 /');
    soltar();
    await expect(page.getByRole('dialog')).toContainText('La medición se ha guardado.');
    // The late answer makes the list read its values again, without the patient doing anything.
    await expect(filas(page).nth(1)).toContainText('121 /');
  });

  test('during a save that fails: the patient reads this failure, although the list fails after it', async ({ velmora }) => {
    velmora.expectReports = true;
    const page = await editar(velmora);
    const soltar = await retener(page, '**/modificarDgpsPaciente*');
    await campo(page, 'T. sistólica').fill('121');
    await boton(page, 'Guardar').click();
    await volver(page, true);
    await expect(filas(page).nth(1)).toContainText('134 /');
    // Set before `soltar`, so that the held request meets the failure too. The list then fails as
    // well, and its message must not take the place of the more important one.
    for (const operacion of ['modificarDgpsPaciente', 'getTomaPaciente']) velmora.answer(operacion, { status: 500 });
    soltar();
    await expect(page.getByRole('dialog')).toContainText('No se pudo guardar la toma. Vuelve a intentarlo.');
  });

  test('during a cancellation: a message reports it, and the reading leaves the list', async ({ velmora }) => {
    const page = await editar(velmora);
    const soltar = await retener(page, '**/anularDgpsPaciente*');
    await boton(page, 'Anular toma').click();
    await boton(page.getByRole('dialog'), 'Anular toma').click();
    await expect(page.getByText('Anulando...')).toBeVisible();
    // Without `enviando`: during a cancellation no typed value can be lost, so Back leaves without
    // asking.
    await volver(page);
    soltar();
    await expect(page.getByRole('dialog')).toContainText('La toma se ha anulado.');
    await expect(filas(page).nth(1)).toContainText('146 / 88 mmHg');
  });

  test('during the save of a doubtful value: the patient reads its alarm before the page asks for the value again', async ({ velmora }) => {
    const page = await abrir(velmora);
    const soltar = await retener(page, '**/setTomaPacienteHoy*');
    await escribir(page, { 'Capilar basal': '400' });
    await boton(page, 'Guardar mediciones').click();
    await volver(page, true);
    soltar();
    await expect(hoy(page, 'Capilar Basal')).toContainText('400');
    // The order matters here. If the window with the pending values came first, the patient would
    // be asked to measure again without having read why.
    await boton(ventana(page, 'Información de la medición'), 'Aceptar').click();
    await expect(ventana(page, 'Mediciones pendientes')).toBeVisible();
  });

  test('while a doubtful value is being confirmed: the list stops asking for it', async ({ velmora }) => {
    const page = await abrir(velmora);
    await escribir(page, { 'Capilar basal': '400' });
    await boton(page, 'Guardar mediciones').click();
    const otra = ventana(page, 'Medición de confirmación');
    await campo(otra, 'Capilar basal').fill('120');
    // Held only from here on, after the first save has gone through, so it stops the confirmation
    // and not the reading.
    const soltar = await retener(page, '**/setTomaPacienteHoy*');
    await boton(otra, 'Guardar').click();
    await page.goBack();
    // Two windows are open now, the confirmation and the question on top of it, and `last()` takes
    // the question.
    await boton(page.getByRole('dialog').last(), 'Salir').click();
    // The confirmation has not reached the server, so the list still treats the value as pending.
    // It withdraws its window when the answer comes.
    await expect(ventana(page, 'Mediciones pendientes')).toBeVisible();
    soltar();
    await expect(ventana(page, 'Mediciones pendientes')).toHaveCount(0);
    await pulsar(page, 'Aceptar');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(hoy(page, 'Capilar Basal')).toContainText('120');
  });
});

test.describe('earlier readings', () => {
  test('in a table, eight a page; when a page fails, the present one stays', async ({ velmora }) => {
    const page = await velmora.signIn('completa', LISTA);
    // The third page has a single row after two pages of eight, which makes 17 readings.
    await boton(page, '3').click();
    await expect(filas(page)).toHaveCount(1);
    // Page 2 fails once. Page 3 must remain, both in its rows and in the mark of the present page,
    // so that the number and the content agree.
    velmora.answer('getListTomasPaciente', { status: 500, times: 1 });
    await boton(page, '2').click();
    await boton(page, 'Aceptar').click();
    await expect(page.getByText('No se pudieron recuperar las tomas ya realizadas. Inténtalo más tarde.')).toBeVisible();
    await expect(filas(page)).toHaveCount(1);
    await expect(boton(page, '3')).toHaveAttribute('aria-current', 'page');
    await boton(page, '2').click();
    await expect(filas(page)).toHaveCount(8);
    await expect(page.getByText('No se pudieron recuperar')).toHaveCount(0);
  });

  test('on a phone, in Basque, as cards that continue from page to page', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 375, height: 760 });
    await enEuskera(velmora, 'completa', LISTA);
    const carrusel = page.locator('carrusel');
    await expect(carrusel).toContainText('1 / 8');
    expect(await barriers(page)).toEqual([]);
    // Moves the track directly, as a finger would, without the buttons. "instant" avoids waiting
    // for an animation, and the counter has to follow the position.
    await carrusel.locator('.carrusel__pista').evaluate((pista) => pista.scrollTo({ left: pista.scrollWidth, behavior: 'instant' }));
    await expect(carrusel).toContainText('8 / 8');
    // From the last card, "next" loads the next page and shows its first card. "Previous" then
    // returns to the last card of the page before, not to its first.
    await boton(page, 'Joan hurrengoetara').click();
    await expect(carrusel).toContainText('1 / 8');
    await boton(page, 'Joan aurrekoetara').click();
    await expect(carrusel).toContainText('8 / 8');
    // The focus goes to the track, so a patient who uses the keyboard is not thrown out of the
    // carousel by the change of page.
    await expect(carrusel.locator('.carrusel__pista')).toBeFocused();
    await expect(carrusel.getByRole('article').last()).toBeInViewport({ ratio: 0.5 });
    await boton(carrusel, '3 / 8').click();
    await expect(carrusel.getByRole('article').nth(2)).toBeInViewport({ ratio: 0.5 });
    expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth)).toBeLessThanOrEqual(0);
    await velmora.go(`${LISTA}/toma-nueva`);
    await campo(page, 'T. sistolikoa').fill('185');
    await boton(page, 'Gorde neurketak').click();
    // On a small screen the result could lie outside the window, so being visible is not enough
    // for an alarm.
    await expect(page.getByText('T. sistolikoa: balioa oso aldatuta dago. Deitu zure osasun-zentrora.')).toBeInViewport();
    expect(await cutTexts(page)).toEqual([]);
  });
});

test.describe('the content of the page', () => {
  test('each value has the colour and the word of its level', async ({ velmora }) => {
    // Without `tipoAlarma` the value has no level, as for the heart rate below.
    const dgp = (codigo: string, value: number, tipoAlarma?: number) => ({ id: 1, codigo, value, tipoAlarma });
    velmora.answer('getTomaPaciente', {
      body: { updated: Date.now(), dgps: [dgp('TAS', 120, 1), dgp('TAD', 95, 2), dgp('TEMP', 36.65, 3), dgp('F.CARDIO', 70), dgp('PASOS', 5000, 1)] },
    });
    const page = await velmora.signIn('completa', LISTA);
    await expect(hoy(page, 'Sistólica')).toHaveClass(/alarm--check/);
    await expect(hoy(page, 'Diastólica')).toHaveText(/95\s+mmHg\s*Atención/);
    // 36.65 is shown as 36.6, not 36.7, because the closest binary number lies slightly below
    // 36.65. "37,25" in the form is exact in binary and is rounded up to 37.3.
    await expect(hoy(page, 'Temperatura')).toContainText(/36.6\s+ºC\s*Alerta/);
    // A value without a level gets a neutral class, not the one of a normal value. Weight has no
    // value at all and shows dashes.
    await expect(hoy(page, 'Frec. Cardíaca').locator('.caja')).toHaveClass(/alarm--vacio/);
    await expect(hoy(page, 'Peso')).toContainText('-,-');
    await expect(hoy(page, 'Pasos')).toContainText('5000');
  });

  test('with the leanest definitions: values have no decimals, and a blood pressure shows both its values', async ({ velmora }) => {
    // The definition has a code and nothing else: no name, no limits and no decimals. TAD has no
    // definition, but still has to appear beside TAS.
    velmora.answer('getObtenerDatosTelemonitorizacionPaciente', { body: { dgps: [{ codigo: 'TAS' }] } });
    const dgps = [
      { codigo: 'TAS', value: 120.6 },
      { codigo: 'TAD', value: 115, tipoAlarma: 3 },
    ];
    velmora.answer('getTomaPaciente', { body: { dgps } });
    velmora.answer('getDgpsPendientesPaciente', { body: {} });
    // The second reading has no `dgps` at all and must give a row of dashes, not an error.
    velmora.answer('getListTomasPaciente', { body: { tomas: [{ dgps }, {}] } });
    const page = await velmora.signIn('completa', LISTA);
    await expect(page.locator('mediciones-hoy .caja')).toHaveText([/Sistólica\s*121\s+mmHg/, /Diastólica\s*115\s+mmHg\s*Alerta/]);
    await expect(filas(page)).toContainText(['121 / 115 mmHg', '--- / --- mmHg']);
    await boton(page, 'Añadir toma de hoy').click();
    // Without a name the field is labelled by its code. With no decimals defined, "130,4" becomes
    // 130.
    await campo(page, 'TAS').fill('130,4');
    await boton(page, 'Guardar mediciones').click();
    await expect(page.locator('resultado-toma')).toContainText('130 mmHg');
  });

  test('an empty page says that there is nothing to measure and nothing measured, which a refusal or a failure never does', async ({ velmora }) => {
    // Answers twice, for the list and for the form that is opened directly afterwards. Later
    // visits get the usual definitions.
    velmora.answer('getObtenerDatosTelemonitorizacionPaciente', { body: { dgps: [] }, times: 2 });
    velmora.answer('getListTomasPaciente', { body: { tomas: [] }, times: 1 });
    velmora.answer('getNumeroListTomasPaciente', { body: 0, times: 1 });
    const page = await velmora.signIn('completa', LISTA);
    const nada = page.getByText('No dispones de ninguna medición');
    await expect(nada).toBeVisible();
    await expect(page.getByText('Tu equipo de salud no te ha pedido que midas nada')).toBeVisible();
    await expect(boton(page, /^Añadir/)).toHaveCount(0);
    // A link or a reload may open this page directly.
    await velmora.go('/monitorizacion/toma-nueva');
    await expect(page.locator('pagina-toma')).toContainText('Tu equipo de salud no te ha pedido que midas nada');
    await expect(boton(page, 'Guardar mediciones')).toHaveCount(0);

    // An empty answer and a refused one leave the same empty table. Here the page must give the
    // reason, and must not claim that there are no readings.
    velmora.answer('getListTomasPaciente', { status: 409, body: { detail: 'Ahora no.' }, times: 1 });
    await velmora.go('/inicio');
    await velmora.go(LISTA);
    await expect(page.getByRole('dialog')).toContainText('Ahora no.');
    await boton(page, 'Aceptar').click();
    await expect(page.locator('mediciones-historial')).toContainText('No se pudieron recuperar las tomas ya realizadas');
    await expect(nada).toHaveCount(0);
  });

  test('when the kinds of value cannot be read, the page leads home and sends no further request', async ({ velmora }) => {
    velmora.answer('getObtenerDatosTelemonitorizacionPaciente', { status: 500 });
    const page = await velmora.signIn('completa', LISTA);
    const fallo = 'No se ha podido recuperar la información de las constantes que debes medir. Inténtalo más tarde.';
    await expect(page.getByRole('dialog')).toContainText(fallo);
    await boton(page, 'Aceptar').click();
    await page.waitForURL('**/inicio');
    // Without the kinds of value nothing could be shown, so neither today's values nor the pending
    // ones may have been requested.
    expect([...velmora.received('getTomaPaciente'), ...velmora.received('getDgpsPendientesPaciente')]).toEqual([]);
  });

  test('texts of the care team run no script', async ({ velmora }) => {
    const page = await velmora.signIn('hostil', LISTA);
    await boton(page, 'Añadir toma de hoy').click();
    await campo(page, 'T. sistólica').fill('185');
    await boton(page, 'Guardar mediciones').click();
    // Waits until the text of the care team is on the page. Before that, the missing `pwned` would
    // prove nothing.
    await expect(page.getByText('valor muy alterado.')).toBeVisible();
    expect(await page.evaluate(() => (window as any).pwned)).toBeUndefined();
  });
});
