/*
 * These browser tests drive three coronavirus pages, for close contacts, outbreak events and
 * positive self-tests, against a simulated server that each test can read and alter. A test signs
 * a patient in at a page's address, acts through visible labels and buttons, and then checks both
 * what the page shows and what the server received. Patients' data is changed directly on the
 * server, and replies are replaced, before the step that must meet the change, so the order of
 * those lines matters. The first three groups cover what is particular to each page. The table
 * near the end describes each page by its operations and texts, and the last loop runs the same
 * tests of failure, odd texts, language and haste over it.
 */
import { servicioPCR } from '@server/citacion/catalogo';
import { citasDe, vantea } from '@server/citacion/citas';
import { brotes } from '@server/covid/brotes';
import { MALICIA } from '@server/paciente/muestra';
import { dia } from '@server/world/tiempo';
import { madridTime } from '@core/texts/madrid';
import {
  averiar,
  AVERIAS,
  barriers,
  boton,
  campo,
  cutTexts,
  enEuskera,
  expect,
  hojas,
  POINTERS,
  pressTwice,
  pulsar,
  RASTRO_DE_NULO,
  retener,
  tabTo,
  test,
  ventana,
  type Page,
  type Site,
} from './support';

const CONTACTOS = '/coronavirus/contactos';
const EVENTOS = '/coronavirus/eventos';
const AUTOTEST = '/coronavirus/positivos-autotest';

/**
 * These helpers return locators, which search the page afresh at each use, so they can be written
 * before a list changes and still find its new rows.
 */
const pagina = (page: Page) => page.locator('.con-lateral > div');
const filas = (page: Page) => pagina(page).locator('.lista__fila');
const fila = (page: Page, texto: string) => filas(page).filter({ hasText: texto });
/**
 * Messages are picked by their words because a form can be open in a dialog of its own at the same
 * time.
 */
const mensaje = (page: Page, texto: string) => page.getByRole('dialog').filter({ hasText: texto });
/**
 * Since the message is found by its text, getting past this step also shows that the message
 * appeared.
 */
const aceptar = (page: Page, texto: string) => pulsar(mensaje(page, texto), 'Aceptar');
/**
 * Gives the bodies of the requests that reached one operation. Tests mostly compare the whole
 * list, so a request too many fails them just as a missing one does.
 */
const enviados = (velmora: Site, operacion: string) => velmora.received(operacion).map(({ body }) => body);

/** A day relative to today, as a patient writes it: `escrito(-1)`, or `escrito(-1, 'a-m-d')`. */
function escrito(dias: number, orden = 'd/m/a'): string {
  // The day is split by the date in Madrid, so the result does not depend on the time zone of the
  // machine or of the browser.
  const { year, month, day } = madridTime(dia(dias));
  // Each letter of the pattern is replaced by its part, padded to two digits: for 7 March 2025,
  // 'd/m/a' gives 07/03/2025 and 'a-m-d' gives 2025-03-07, the form that a native date field
  // takes.
  return orden.replace(/[amd]/g, (letra) => String({ a: year, m: month, d: day }[letra]).padStart(2, '0'));
}

/**
 * Leaves the form open and unsent, so that the caller can first arrange a failure and then choose
 * how to send it. The second surname stays empty on purpose: the values must match EVA, which has
 * no such property.
 */
async function rellenarContacto(page: Page): Promise<void> {
  await pulsar(page, 'Añadir contacto');
  await campo(page, 'Nombre').fill('Eva');
  await campo(page, 'Primer apellido').fill('Gil');
  await campo(page, 'Teléfono').fill('600200009');
  await page.getByLabel('Ámbito de contagio').selectOption('Ocio');
}

/** Types into each control in turn, and presses Enter in the last. */
async function teclear(page: Page, ...textos: string[]): Promise<void> {
  // An empty text types nothing, so '' passes over a control and leaves it as it was. The last
  // text must belong to a control where Enter does something, such as sending the form.
  for (const [i, texto] of textos.entries()) {
    await page.keyboard.type(texto);
    await page.keyboard.press(i < textos.length - 1 ? 'Tab' : 'Enter');
  }
}

/**
 * The contact as the server must receive it from the filled form: the option labelled 'Ocio'
 * travels as the string '4', and the empty second surname is left out.
 */
const EVA = { nombre: 'Eva', apellido1: 'Gil', telefono: '600200009', ambito: '4' };
const fechaTest = (page: Page) => page.getByLabel('Fecha de realización del test');

test.describe('close contacts', () => {
  // Unwraps the change inside each body. In the expectations below, tipoCambio is 1 for a contact
  // added, 2 for one edited and 3 for one deleted.
  const cambios = (velmora: Site) => enviados(velmora, 'setContactoCoronavirus').map(({ envioContacto }) => envioContacto);

  test('reviewed contacts come first and cannot be changed; one contact is added by keyboard, and another is deleted', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CONTACTOS);
    await expect(pagina(page)).toContainText('ha sido positivo. Para detectar');
    // A list of patterns checks number and order as well as text. The $ after 'Contacto revisado'
    // proves that no button to edit or delete follows in those rows.
    await expect(filas(page)).toHaveText([
      /Íñigo Ferrán Olmedo.*600200002.*Domicilio\s*Contacto revisado$/,
      /Jon Etxalde Mora.*--- --- ---.*Ocio\s*Contacto revisado$/,
      /Marta Olmedo Sanz.*pendiente de revisión\s*Editar\s*Eliminar/,
      /Sofía Núñez\s*Teléfono/,
    ]);
    expect(await barriers(page)).toEqual([]);

    await boton(page, 'Añadir contacto').press('Enter');
    const form = ventana(page, 'Nuevo contacto estrecho');
    await tabTo(campo(form, 'Nombre'));
    // The texts go to name, first surname, second surname and telephone, where Enter sends the
    // form. A name of one space counts as missing and '123' is no telephone, so with the untouched
    // scope there are four errors; the second surname may be empty.
    await teclear(page, ' ', '', '', '123');
    await expect(form.locator('.campo__error p')).toHaveText([/un nombre/, /un apellido/, /un teléfono válido/, /un ámbito de contagio/]);
    // A rejected form puts the focus in the first field that is wrong, which is where the next
    // keys will land.
    await expect(campo(form, 'Nombre')).toBeFocused();
    expect(await barriers(page)).toEqual([]);
    // Nothing sets the focus again before the next typing, so after Escape the form must still be
    // open with the focus in the name.
    await page.keyboard.press('Escape');
    // The 'O' typed in the list of scopes selects 'Ocio'. The last two empty texts pass over one
    // more control and press Enter on the one after it, which sends the form.
    await teclear(page, 'Eva', 'Gil', '', '600200009', 'O', '', '');
    await boton(mensaje(page, 'El contacto se añadió correctamente'), 'Aceptar').press('Enter');
    await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
    await expect(filas(page).last()).toContainText(/Eva Gil.*600200009.*Ocio/);

    // This deletion is cancelled. Sofía must still be in the list afterwards, and the list of
    // changes below must hold no request for her.
    await pulsar(fila(page, 'Sofía'), 'Eliminar');
    await pulsar(page, 'Cancelar');
    await pulsar(fila(page, 'Marta'), 'Eliminar');
    await aceptar(page, '¿Estás seguro de querer eliminar este contacto estrecho?');
    await aceptar(page, 'Contacto eliminado correctamente.');
    await expect(filas(page)).toHaveText([/Íñigo/, /Jon/, /Sofía/, /Eva/]);
    // The whole list is compared, so it also shows that neither the rejected form nor the
    // cancelled deletion reached the server.
    expect(cambios(velmora)).toEqual([
      { idCaso: 'C-01000001', contacto: EVA, tipoCambio: 1 },
      { idCaso: 'C-01000001', contacto: expect.objectContaining({ nombre: 'Marta', editable: true }), tipoCambio: 3 },
    ]);
    expect(velmora.received('getAmbitosContactoCoronavirus')).toHaveLength(1);
  });

  test('a failed change can be sent again; a cancelled change, or one that changes nothing, is never sent', async ({ velmora }) => {
    // The contact is copied before any edit, because the expected request needs its old values and
    // the server's own object may change once the edit is accepted. The index follows the order on
    // the server, where Marta is at 0, and not the order on the page, where reviewed contacts come
    // first.
    const sofia = { ...brotes(velmora.server.paciente('completa')).caso.contactos[2] };
    const page = await velmora.signIn('completa', CONTACTOS);
    const editar = async (nombre: string, texto: string, final = 'Enviar') => {
      await pulsar(fila(page, 'Sofía'), 'Editar');
      await campo(ventana(page, 'Editar contacto estrecho'), nombre).fill(texto);
      await pulsar(page, final);
    };
    await editar('Primer apellido', 'Otro', 'Cancelar');
    // Sofía has no second surname, so filling it with nothing changes nothing, and the page
    // answers with a message instead of a request.
    await editar('Segundo apellido', '');
    await aceptar(page, 'Debes modificar algún dato');

    // With times: 1 the failure is used up by the first attempt, and the same form sent again gets
    // the ordinary reply. In between, the row must keep the old telephone while the field keeps
    // the typed one.
    velmora.answer('setContactoCoronavirus', { status: 500, times: 1 });
    await editar('Teléfono', '948000111');
    await aceptar(page, 'No se pudo editar el contacto. Inténtalo más tarde.');
    await expect(fila(page, 'Sofía')).toContainText('600200003');
    await expect(campo(page, 'Teléfono')).toHaveValue('948000111');
    await pulsar(page, 'Enviar');
    await aceptar(page, 'El contacto se editó correctamente');
    await expect(fila(page, 'Sofía')).toContainText('948000111');
    const cambio = { idCaso: 'C-01000001', contacto: { ...sofia, telefono: '948000111' }, tipoCambio: 2 };
    // Two equal changes are expected: the failed attempt and its repetition. The whole contact is
    // sent each time, with the telephone as its one difference, and the two earlier edits have
    // left nothing.
    expect(cambios(velmora)).toEqual([cambio, cambio]);
  });

  test('on the phone a new contact stays in the form after every failure, and is then sent as it was typed', async ({ velmora }) => {
    await velmora.phone();
    const page = await velmora.signInPhone('completa', CONTACTOS);
    await rellenarContacto(page);
    for (const averia of ['cut connection', 500, 409] as const) {
      // The helper arranges the failure and gives the message that the patient must read when the
      // failure brings its own; otherwise the page's own wording is expected.
      const central = await averiar(velmora, 'setContactoCoronavirus', averia);
      await campo(page, 'Teléfono').press('Enter');
      await aceptar(page, central ?? 'No se pudo añadir el contacto.');
      // The focus has to return to the field where Enter was pressed. The next round presses Enter
      // there without filling in anything again.
      await expect(campo(page, 'Teléfono')).toBeFocused();
    }
    await pulsar(page, 'Enviar');
    await aceptar(page, 'El contacto se añadió correctamente');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(fila(page, 'Eva Gil')).toHaveCount(1);
    // Failed attempts may have been recorded too, so just the last request is compared. It must
    // carry the contact as typed before the three failures.
    expect(cambios(velmora).at(-1)).toEqual({ idCaso: 'C-01000001', contacto: EVA, tipoCambio: 1 });
  });

  test('a contact that was reviewed meanwhile stays, and a message says why', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CONTACTOS);
    await pulsar(fila(page, 'Marta'), 'Eliminar');
    // The contact is marked as reviewed while the question is already open, so the page still
    // takes it for one that can be deleted. The refusal has to come from the server's reply, and
    // the row must survive it.
    brotes(velmora.server.paciente('completa')).caso.contactos[0].editable = false;
    await aceptar(page, 'querer eliminar');
    await aceptar(page, 'El Servicio de Salud ya ha revisado este contacto.');
    await expect(fila(page, 'Marta')).toBeVisible();
  });

  test('a list that cannot be read again says so, under the message that the contact was added', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CONTACTOS);
    await rellenarContacto(page);
    // Set after the page has read its list once, this failure meets the reading that follows the
    // addition. The contact itself is still stored, so the success message has to stay open above
    // the error in the page.
    velmora.answer('getCasoCoronavirus', { status: 500 });
    await pulsar(page, 'Enviar');
    await expect(pagina(page)).toContainText('No se pudo recuperar el listado de contactos estrechos');
    await aceptar(page, 'El contacto se añadió correctamente');
  });

  // The $ closes each text, so no list, button or further sentence can follow it. For 'madre' even
  // the sentence about having no contacts must be missing.
  for (const [persona, final] of [
    ['sana', /situación de contagio\.\s*No tienes contactos estrechos asociados$/],
    ['madre', /situación de contagio\.\s*$/],
  ] as const) {
    test(`nothing can be listed or added when contacts are not traced: ${persona}`, async ({ velmora }) => {
      await expect(pagina(await velmora.signIn(persona, CONTACTOS))).toHaveText(final);
    });
  }

  test('with code and birth date the page reads and names no case, and shows only the contacts of this visit', async ({ velmora }) => {
    const page = await velmora.signIn('contagiada', CONTACTOS);
    await expect(pagina(page)).toHaveText(/^\s*Para detectar.*No has introducido ningún contacto estrecho/);
    await rellenarContacto(page);
    await pulsar(page, 'Enviar');
    await aceptar(page, 'El contacto se añadió correctamente');
    await expect(filas(page)).toHaveText([/Eva Gil.*Ocio\s*Contacto pendiente de revisión$/]);
    // The change has no idCaso here, unlike the changes of 'completa'. As the case is not read
    // either, the row comes from what was added during the visit, and its text ends without
    // buttons.
    expect(cambios(velmora)).toEqual([{ contacto: EVA, tipoCambio: 1 }]);
    expect(velmora.received('getCasoCoronavirus')).toEqual([]);
  });
});

test.describe('outbreak events', () => {
  const COMIDA = 'Comida popular';
  const reserva = (page: Page) => page.locator('.reserva');

  // Stops once the question is accepted, because what comes next differs between tests: a message
  // about booking, a held reply or a failed reading.
  async function asistir(page: Page): Promise<void> {
    await pulsar(fila(page, COMIDA), 'Notificar asistencia');
    await aceptar(page, '¿Estás seguro/a que asististe a este evento?');
  }

  async function retirar(page: Page, evento: string): Promise<void> {
    await pulsar(fila(page, evento), 'Eliminar asistencia');
    await aceptar(page, '¿Te lo has pensado mejor');
  }

  test('attendance is withdrawn and reported again by keyboard, while the event is published', async ({ velmora }) => {
    const page = await velmora.signIn('completa', EVENTOS);
    // The two current events have a button each and the two past ones have a plain label instead,
    // whether or not the patient attended. That is why two buttons are counted below.
    await expect(filas(page)).toHaveText([
      /NO he asistido a este evento\s*Notificar asistencia/,
      /He asistido a este evento\s*Eliminar asistencia/,
      /He asistido a este evento\s*Evento pasado/,
      /NO he asistido a este evento\s*Evento pasado/,
    ]);
    await expect(filas(page).last()).toContainText(`${escrito(-60)} - ${escrito(-59)}`);
    await expect(pagina(page).getByRole('button')).toHaveCount(2);
    expect(await barriers(page)).toEqual([]);

    await retirar(page, 'Concierto');
    await aceptar(page, 'Se ha eliminado la asistencia al evento correctamente.');
    // The button that was pressed is replaced by its opposite, which must take over the focus, or
    // the Enter keys that follow would reach nothing.
    await expect(boton(fila(page, 'Concierto'), 'Notificar asistencia')).toBeFocused();
    // The first Enter opens the question, Escape closes it without sending, and the second Enter
    // opens it again. That works just if Escape gives the focus back to the button.
    await page.keyboard.press('Enter');
    await page.keyboard.press('Escape');
    await page.keyboard.press('Enter');
    // Set while the question is open, this failure meets the reading that follows the report. The
    // report still succeeds, and the four rows must remain on the page beside the error.
    velmora.answer('getEventosCoronavirus', { status: 500 });
    await aceptar(page, '¿Estás seguro/a');
    await expect(pagina(page)).toContainText('No se pudo recuperar el listado de eventos');
    await aceptar(page, 'Asistencia registrada correctamente.');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(filas(page)).toHaveCount(4);
    // First false and then true for the same event. The question closed with Escape adds no third
    // request.
    expect(enviados(velmora, 'setAsistenciaEventosCoronavirus')).toEqual([false, true].map((asistencia) => ({ idEvento: 'E2', asistencia })));
  });

  test('without events the page says so', async ({ velmora }) => {
    await expect(pagina(await velmora.signIn('sana', EVENTOS))).toContainText('No se han identificado eventos nuevos');
  });

  for (const persona of ['madre', 'contagiada']) {
    test(`attending leads to the booking of a PCR test, which uses the words of the test up to the receipt: ${persona}`, async ({ velmora }) => {
      const page = await velmora.signIn(persona, EVENTOS);
      await asistir(page);
      await expect(mensaje(page, 'Ahora tienes que solicitar cita para la realización de una prueba PCR.')).toBeVisible();
      await expect(fila(page, COMIDA)).toContainText('He asistido a este evento');
      // After closing the window, the patient finds the way to the booking at the event.
      await page.keyboard.press('Escape');
      await pulsar(fila(page, COMIDA), 'Pedir cita');

      await expect(reserva(page)).toContainText(/Selección de centro de realización\s*Elige el lugar al que deseas ir/);
      await expect(page).toHaveURL(velmora.address('citas/solicitud-cita'));
      // The event has already settled what is booked, so the choice of centre is the first step
      // and there is nothing to go back to.
      await expect(boton(page, 'Volver')).toHaveCount(0);
      await pulsar(page, /Montarbe/);
      await page.getByRole('radio').first().check();
      await pulsar(page, 'Aceptar cita');
      await expect(reserva(page)).toContainText(/Reserva de cita completada.*Centro:\s*Centro de Salud Montarbe.*Prueba PCR/is);
      // The booking must name the service of the PCR test; the other fields of the body are left
      // unchecked.
      expect(enviados(velmora, 'setCitaMultiAgenda')).toMatchObject([{ idServicio: servicioPCR.id }]);
      // The printed page is read sheet by sheet, and a list of one text means that the receipt
      // fits on one sheet. It must begin with three words and 'ha obtenido cita', with nothing
      // from the page's header before them, and say 'Centro:' where an ordinary booking may say
      // 'Consultorio:'.
      const papel = await hojas(await page.pdf());
      expect(papel).toEqual([expect.stringMatching(/^(?:\S+ ){3}\s*ha obtenido cita previa para:.*Centro:\s+Centro de Salud Montarbe/is)]);
      expect(papel[0]).toContain('Prueba PCR');
      expect(papel[0]).not.toContain('Consultorio:');
    });
  }

  test('a patient who has left the booking of the test can open it again from the event', async ({ velmora }) => {
    const page = await velmora.signIn('madre', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
    await page.goBack();
    await pulsar(page, 'Pedir cita');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
  });

  test('after the test is booked, the event says so before the patient books another', async ({ velmora }) => {
    const page = await velmora.signIn('madre', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await pulsar(page, /Montarbe/);
    await page.getByRole('radio').first().check();
    await pulsar(page, 'Aceptar cita');
    await expect(reserva(page)).toContainText('Reserva de cita completada');
    // Both answers start from the same notice about the existing appointment: 'No' leaves the
    // patient at the event, and 'Sí' opens the booking. The event page is opened anew in each
    // round.
    for (const respuesta of ['No', 'Sí']) {
      await velmora.go(EVENTOS);
      await pulsar(page, 'Pedir cita');
      await expect(mensaje(page, 'Ya tienes cita para esta prueba:')).toContainText(/ a las \d\d:\d\d h/);
      await pulsar(page, respuesta);
      await expect(respuesta === 'Sí' ? reserva(page) : boton(page, 'Pedir cita')).toBeVisible();
    }
  });

  test('a patient who may only book is told of no appointment, and books', async ({ velmora }) => {
    const contagiada = velmora.server.paciente('contagiada');
    // An appointment for the same test is placed five days ahead, so the notice of the test before
    // this one would have something to report. This patient must get the booking directly, without
    // any request for appointments.
    citasDe(contagiada).vantea = [vantea(dia(5, 10), { idServicio: servicioPCR.id })];
    // The event that calls for a PCR test is marked as attended before signing in, because 'Pedir
    // cita' is offered at an attended event.
    brotes(contagiada).eventos.find(({ citaPCR }) => citaPCR)!.asistencia = true;
    const page = await velmora.signIn('contagiada', EVENTOS);
    await pulsar(page, 'Pedir cita');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
    expect(velmora.received('getCitasVanteaPaciente')).toEqual([]);
  });

  test('the booking stays on the test when the first centre has no free hours', async ({ velmora }) => {
    const page = await velmora.signIn('madre', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    // The first request for free hours finds none, and later ones are answered as usual. Choosing
    // another option must lead back to the centres for the test and not to the list of services.
    velmora.answer('getHuecosPrimerDiaLibreMultiAgenda', { body: [], times: 1 });
    await pulsar(page, /Montarbe/);
    await pulsar(page, 'Probar otra opción');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
  });

  test('the booking stays on the test when there is only one centre, and begins at its hours', async ({ velmora }) => {
    const page = await velmora.signIn('madre', EVENTOS);
    // The real reply is fetched and cut down to its first centre, so the steps after it still work
    // with data the server knows. The route has to be in place before attendance is reported,
    // since the booking then reads the centres.
    await page.route('**/getConsultoriosMultiAgenda*', async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: (await response.json()).slice(0, 1) });
    });
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await expect(page.getByRole('radio').first()).toBeVisible();
    // With a single centre the choice is skipped and the hours become the first step, so they have
    // no way back. The choice of another date does have one, and it returns to these hours.
    await expect(boton(page, 'Volver')).toHaveCount(0);
    await pulsar(page, 'Elegir otra fecha');
    await pulsar(page, 'Volver');
    await expect(page.getByRole('radio').first()).toBeVisible();
  });

  test('the booking stays on the test when the page is chosen again in the middle, and the next booking is an ordinary one', async ({ velmora }) => {
    const page = await velmora.signIn('contagiada', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await pulsar(page, /Montarbe/);
    await page.getByRole('radio').first().check();
    const otraVez = page.locator('app-header').getByRole('link', { name: 'Cita Previa' }).first();
    // Pressed in the middle of a booking, the link starts it again, still for the test. Pressed
    // after the booking is completed, the same link must open the ordinary list of services, which
    // shows that the test is no longer remembered.
    await otraVez.click();
    await pulsar(page, /Montarbe/);
    await page.getByRole('radio').first().check();
    await pulsar(page, 'Aceptar cita');
    await expect(reserva(page)).toContainText('Reserva de cita completada');
    await otraVez.click();
    await expect(boton(page, 'Trabajo social')).toBeVisible();
  });

  test('on the phone, whose addresses are different, attending also leads to the booking of the test', async ({ velmora }) => {
    await velmora.phone();
    const page = await velmora.signInPhone('madre', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
    await expect(page).toHaveURL(/#\/citas\/solicitud-cita$/);
  });

  test('the booking shows the Basque name of the test, and that name replaces none of the app’s own translations', async ({ velmora }) => {
    // The Spanish name in this reply is the same as the page's own heading, and its Basque name
    // differs from the heading's translation. If the pair were added to the app's translations,
    // the heading would read 'Arrotza' after going back, instead of 'Uneko ekitaldiak'.
    velmora.answer('setAsistenciaEventosCoronavirus', { body: { ...servicioPCR, descripcion: 'Eventos actuales', descripcion_eu: 'Arrotza' } });
    const page = await velmora.signIn('euskera', EVENTOS);
    await pulsar(page, 'Jakinarazi bertaratzea');
    await pulsar(ventana(page, 'Oharra'), 'Onartu');
    await pulsar(ventana(page, 'Kontuz'), 'Onartu');
    await expect(reserva(page)).toContainText('Arrotza');
    await page.goBack();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('Uneko ekitaldiak');
  });

  test('a reply without a test begins an ordinary booking, with its ordinary words', async ({ velmora }) => {
    // An empty reply names no service, so the patient has to choose one. The receipt then uses the
    // ordinary labels and not the 'Centro:' of the test.
    velmora.answer('setAsistenciaEventosCoronavirus', { body: {} });
    const page = await velmora.signIn('madre', EVENTOS);
    await asistir(page);
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await pulsar(page, 'Trabajo social');
    await expect(boton(page, 'Volver')).toBeVisible();
    await pulsar(page, 'Trabajo social');
    await page.getByRole('radio').first().check();
    await pulsar(page, 'Aceptar cita');
    await expect(reserva(page)).toContainText(/Consultorio:|Centro de salud:/);
  });

  test('a patient who has gone back to the booking before the reply is still led to the test', async ({ velmora }) => {
    const page = await velmora.signIn('contagiada', EVENTOS);
    // The reply is held until soltar is called, which leaves time to go back while attendance is
    // being registered. The booking is then already on screen with its services, and accepting the
    // message must still turn it into the booking of the test.
    const soltar = await retener(page, '**/setAsistenciaEventosCoronavirus');
    await asistir(page);
    await expect(ventana(page, 'Evento')).toContainText('Registrando asistencia');
    await page.goBack();
    await expect(boton(page, 'Trabajo social')).toBeVisible();
    soltar();
    await aceptar(page, 'Ahora tienes que solicitar cita');
    await expect(reserva(page)).toContainText('Selección de centro de realización');
  });

  test('withdrawing from a PCR event leads to the appointments', async ({ velmora }) => {
    brotes(velmora.server.paciente('completa')).eventos[0].asistencia = true;
    const page = await velmora.signIn('completa', EVENTOS);
    await retirar(page, COMIDA);
    await expect(mensaje(page, 'puedes cancerla al haber eliminado la asistencia.')).toBeVisible();
    // Enter alone accepts the message, so its button must have the focus as soon as it opens.
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(velmora.address('citas'));
  });

  for (const [body, final] of [
    [undefined, 'contacta con: 900000112'],
    [{ telefono: '' }, 'contacta con tu centro de salud.'],
  ] as const) {
    test(`after a withdrawal with code and birth date, the message ends with "${final}"`, async ({ velmora }) => {
      brotes(velmora.server.paciente('contagiada')).eventos[0].asistencia = true;
      if (body) velmora.answer('setAsistenciaEventosCoronavirus', { body });
      const page = await velmora.signIn('contagiada', EVENTOS);
      await retirar(page, COMIDA);
      await aceptar(page, `deseas cancelarla, ${final}`);
      // One reading is for opening the page and the other follows the withdrawal. The count is
      // polled because the second may arrive after the message is closed.
      await expect.poll(() => velmora.received('getEventosCoronavirus').length).toBe(2);
    });
  }
});

test.describe('a positive self-test', () => {
  const fechas = (velmora: Site) => enviados(velmora, 'setEnvioAutotest').map(({ envioAutotest }) => envioAutotest.fechaRealizacion);

  async function comunicar(page: Page): Promise<void> {
    await pulsar(page, 'Enviar');
    await aceptar(page, '¿Estás seguro de querer comunicar un resultado positivo');
  }

  // These zones are 14 hours ahead of UTC and 11 behind it, so at any hour at least one of them
  // has another date than Madrid. At 15:00 in Madrid in winter it is 04:00 of the next day in
  // Kiritimati; at 09:00 it is 21:00 of the day before in Pago Pago.
  for (const timezoneId of ['Pacific/Kiritimati', 'Pacific/Pago_Pago']) {
    test.describe(timezoneId, () => {
      test.use({ timezoneId });

      test('only the allowed days can be chosen, by the date in Madrid', async ({ velmora }) => {
        const page = await velmora.signIn('completa', AUTOTEST);
        await pulsar(page, 'Enviar');
        await expect(page.getByText('Debes seleccionar una fecha')).toBeVisible();
        // The days just outside the limits: three days ago is too old and tomorrow is too late.
        // Neither may get as far as the question, so no dialog opens.
        for (const dias of [-3, 1]) {
          await fechaTest(page).fill(escrito(dias));
          await fechaTest(page).press('Enter');
          await expect(page.getByText('La fecha no es válida')).toBeVisible();
          await expect(page.getByRole('dialog')).toHaveCount(0);
        }
        await fechaTest(page).fill(escrito(-2));
        await fechaTest(page).press('Enter');
        await aceptar(page, '¿Estás seguro de querer comunicar');
        await aceptar(page, 'Autotest positivo enviado correctamente');
        await expect(filas(page).first()).toHaveText(new RegExp(`positivo: ${escrito(-2)}\\s*Fecha envío test: ${escrito(0)}`));
        // A report empties the field, and that must not be taken for a missing date, so the error
        // about choosing one stays hidden.
        await expect(fechaTest(page)).toHaveValue('');
        await expect(page.getByText('Debes seleccionar una fecha')).toBeHidden();

        // The calendar opens on the present month, and offers no later day than today.
        await pulsar(page, 'Abrir el calendario');
        const libres = ventana(page, 'Selecciona una fecha').locator('td button');
        // The allowed days are today and the two before it, but the calendar shows one month. On
        // the 1st just one of them is in view, on the 2nd two, and from the 3rd on all three. The
        // last is today.
        await expect(libres).toHaveCount(Math.min(3, madridTime(Date.now()).day));
        await libres.last().click();
        await comunicar(page);
        await aceptar(page, 'Autotest positivo enviado correctamente');
        // Two reports were sent in this test, so the third row is one that the patient already
        // had.
        await expect(filas(page)).toHaveCount(3);
        expect(fechas(velmora)).toEqual([dia(-2), dia(0)]);

        // After two reports on the same day a third is refused with this message, although the
        // date field is empty.
        await pulsar(page, 'Enviar');
        await aceptar(page, 'Has alcanzado el máximo envío de autotest para el día de hoy.');
        expect(await barriers(page)).toEqual([]);
      });
    });
  }

  for (const status of [500, 409]) {
    test(`its success message stays when reading the list again gives a ${status}`, async ({ velmora }) => {
      const page = await velmora.signIn('contagiada', AUTOTEST);
      await fechaTest(page).fill(escrito(0));
      // The failure is set after the first reading, so it meets the one that follows the report. A
      // 409 brings its own message, which opens over the success message and is closed first; a
      // 500 shows just in the page.
      velmora.answer('getInfoEnvioAutotest', { status, body: { detail: 'Ahora no.' } });
      await comunicar(page);
      await expect(pagina(page)).toContainText('No se han podido obtener los autotest');
      if (status === 409) await aceptar(page, 'Ahora no.');
      await expect(page.getByRole('dialog')).toHaveText(/Autotest positivo enviado correctamente/);
    });
  }

  test('without a field for the day the test is of today, and the information opens in the chosen language', async ({ velmora, context }) => {
    // The information opens in a new page, so its address is answered for the whole context and
    // not for this page alone. The test then needs no outside network.
    await context.route('https://salud.orvania.example/**', (route) => route.fulfill({ body: '' }));
    const page = await velmora.signIn('sana', AUTOTEST);
    await expect(campo(page, 'KELNU')).toHaveValue(velmora.server.paciente('sana').datos.kelnu);
    await expect(campo(page, 'Nombre')).not.toBeEditable();
    await expect(fechaTest(page)).toHaveCount(0);
    await expect(page.getByText('Histórico positivos autotest')).toHaveCount(0);
    // With no day to choose, the moment of sending is reported, which cannot be known beforehand.
    // It is compared with the time just before the report.
    const antes = Date.now();
    await comunicar(page);
    await aceptar(page, 'Autotest positivo enviado correctamente');
    expect(fechas(velmora)[0]).toBeGreaterThanOrEqual(antes);

    await velmora.choose('language', 'Euskera');
    await expect(filas(page)).toContainText([escrito(0, 'a/m/d')]);
    // The wait for the new page begins before the press, because a page that opened sooner than
    // the wait would be missed.
    const [nueva] = await Promise.all([context.waitForEvent('page'), pulsar(page, 'Informazioa')]);
    await expect(nueva).toHaveURL('https://salud.orvania.example/eu/autotest');
  });

  test("on the phone the device's date picker has the same limits, and is empty after a report", async ({ velmora }) => {
    await velmora.phone();
    const page = await velmora.signInPhone('completa', AUTOTEST);
    // A native date field holds its limits and its value as year-month-day, whatever format it
    // displays, so the dates are written in that order here.
    await expect(fechaTest(page)).toHaveAttribute('min', escrito(-2, 'a-m-d'));
    await expect(fechaTest(page)).toHaveAttribute('max', escrito(0, 'a-m-d'));
    await fechaTest(page).fill(escrito(-1, 'a-m-d'));
    await comunicar(page);
    await aceptar(page, 'Autotest positivo enviado correctamente');
    await expect(fechaTest(page)).toHaveValue('');
    expect(fechas(velmora)).toEqual([dia(-1)]);
    await pulsar(page, 'Información');
    // On the phone the information goes to the in-app browser, so the call to the device is
    // checked instead of a new page. It is polled because the call may come after the press has
    // returned.
    await expect
      .poll(() => velmora.device.called('InAppBrowser.open'))
      .toEqual([['https://salud.orvania.example/es/autotest', '_blank', expect.stringContaining('toolbar=yes')]]);
  });
});

/** What each page reads, and one thing that it sends. `preparar` goes as far as the button that sends it. */
const PAGINAS = [
  {
    ruta: CONTACTOS,
    lee: 'getCasoCoronavirus',
    fallo: 'No se pudo recuperar el listado de contactos estrechos',
    nada: /No tienes|No has introducido|contagio/,
    // Builds a reply to the reading with the given text in its text fields, while the fields that
    // decide whether a row appears stay valid. The tests can then expect exactly one row, even
    // with null.
    conTextos: (texto: string | null) => ({
      idCaso: 'C',
      vigencia: true,
      contactos: [
        { idContacto: texto, nombre: texto, apellido1: texto, apellido2: texto, telefono: texto, ambito: texto, editable: true, tipoContacto: null },
      ],
    }),
    envia: 'setContactoCoronavirus',
    falloEnvio: 'No se pudo añadir el contacto. Inténtalo más tarde.',
    // Gives back the button without pressing it, so that each test can choose how: one click, two
    // quick presses, or a click while the reply is held.
    preparar: (page: Page) => rellenarContacto(page).then(() => boton(page, 'Enviar')),
  },
  {
    ruta: EVENTOS,
    lee: 'getEventosCoronavirus',
    fallo: 'No se pudo recuperar el listado de eventos',
    nada: /No se han identificado/,
    conTextos: (descripcion: string | null) => [
      { id: 'E', descripcion, fechaDesde: dia(-1), fechaHasta: dia(0), asistencia: false, fechaFinPublicacion: null },
    ],
    envia: 'setAsistenciaEventosCoronavirus',
    falloEnvio: 'No se pudo eliminar la asistencia. Inténtalo más tarde.',
    // The first button just opens the question; the one that sends is 'Aceptar' inside it.
    preparar: (page: Page) => pulsar(page, 'Eliminar asistencia').then(() => boton(page, 'Aceptar')),
  },
  {
    ruta: AUTOTEST,
    lee: 'getInfoEnvioAutotest',
    fallo: 'No se han podido obtener los autotest',
    nada: /Nuevo positivo/,
    conTextos: (texto: string | null) => ({
      puedeMandarAutotest: true,
      pedirFechaRealizacion: true,
      limiteDias: null,
      urlInformacionEs: texto && 'javascript:opener.pwned = true',
      historico: [{ fechaTest: null, fechaEnvio: dia(0) }],
    }),
    envia: 'setEnvioAutotest',
    falloEnvio: 'Ha habido un problema al comunicar el positivo. Inténtalo más tarde.',
    preparar: async (page: Page) => {
      await fechaTest(page).fill(escrito(0));
      await pulsar(page, 'Enviar');
      return boton(page, 'Aceptar');
    },
  },
];

for (const { ruta, lee, fallo, nada, conTextos, envia, falloEnvio, preparar } of PAGINAS) {
  test.describe(ruta, () => {
    for (const averia of AVERIAS) {
      test(`reading, ${averia}: the page says so, without a spinner, and does not claim that there is nothing`, async ({ velmora }) => {
        // Set before signing in, so that the very first reading fails.
        const central = await averiar(velmora, lee, averia);
        const page = await velmora.signIn('completa', ruta);
        await expect(pagina(page)).toContainText(fallo);
        if (central) await expect(page.getByRole('dialog')).toContainText(central);
        // A failed reading must not look like an empty list, so the words that the page uses when
        // there is nothing may not appear beside the error.
        await expect(pagina(page)).not.toContainText(nada);
        await expect(page.locator('.cargando')).toHaveCount(0);
      });

      test(`sending, ${averia}: one message says why it failed`, async ({ velmora }) => {
        const central = await averiar(velmora, envia, averia);
        const page = await velmora.signIn('completa', ruta);
        await (await preparar(page)).click();
        // The contact form is a dialog too and stays open after a failure, so dialogs that hold a
        // form are left out. A list of one pattern then requires exactly one message.
        await expect(page.getByRole('dialog').filter({ hasNot: page.locator('form') })).toHaveText([new RegExp(central ?? falloEnvio)]);
        await expect(page.locator('.cargando')).toHaveCount(0);
      });
    }

    for (const texto of [null, MALICIA]) {
      test(texto ? 'hostile texts are only texts' : 'null texts leave no trace', async ({ velmora }) => {
        velmora.answer(lee, { body: conTextos(texto) });
        const page = await velmora.signIn('hostil', ruta);
        await expect(filas(page)).toHaveCount(1);
        await expect(pagina(page)).not.toContainText(RASTRO_DE_NULO);
        await expect(pagina(page).locator('img, script')).toHaveCount(0);
        if (ruta === AUTOTEST) await expect(boton(page, 'Información')).toBeDisabled();
      });
    }

    test('in Basque on a narrow phone nothing is Spanish or cut', async ({ velmora, page }) => {
      await page.setViewportSize({ width: 320, height: 700 });
      await enEuskera(velmora, 'euskera', ruta);
      await expect(filas(page)).toHaveCount(1);
      // An event has only the one name that the server gives it.
      expect((await page.locator('.con-lateral').innerText()).replace(/Comida.*/, '')).not.toMatch(/\b(de|el|la|que|contacto|evento|fecha)\b/i);
      expect(await cutTexts(page)).toEqual([]);
    });

    test.describe('in a hurry', () => {
      // Touch is a property of the browser context and has to be set before the page exists, so it
      // applies to the whole group.
      test.use({ hasTouch: true });

      for (const pointer of POINTERS) {
        test(`two presses of a ${pointer} send once`, async ({ velmora }) => {
          const page = await velmora.signIn('completa', ruta);
          await pressTwice(await preparar(page), pointer);
          await expect(mensaje(page, 'correctamente')).toBeVisible();
          // Waiting for the success message first gives a second request time to show itself
          // before the requests are counted.
          expect(velmora.received(envia)).toHaveLength(1);
        });
      }

      test('a patient who leaves and comes back while it is sent reads how it ended, and sees the change', async ({ velmora }) => {
        const page = await velmora.signIn('completa', ruta);
        const soltar = await retener(page, `**/${envia}`);
        await (await preparar(page)).click();
        await expect(page.getByRole('dialog').getByRole('status')).toBeVisible();
        await velmora.go('/links');
        await expect(page.getByRole('dialog')).toHaveCount(0);
        await velmora.go(ruta);
        await expect(filas(page).first()).toBeVisible();
        // The rows are read after the first is visible and before the reply is released. Read
        // earlier, the list could be empty, and the comparison at the end would pass without any
        // change having been shown.
        const antes = await filas(page).allTextContents();
        soltar();
        await aceptar(page, 'correctamente');
        await expect(filas(page).first()).toBeVisible();
        // The new list may arrive after the message is closed, so the rows are polled until they
        // differ from those seen while the change was still pending.
        await expect.poll(() => filas(page).allTextContents()).not.toEqual(antes);
      });
    });
  });
}
