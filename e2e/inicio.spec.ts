/*
 * Drives the home page: the summary of the next days, the tiles and blocks of sections, the health
 * card, the questions after signing in, and the start and test of video consultations. Patients
 * are named after the situation they stand for, and a test adjusts their record or the answers of
 * the server before the page reads them. Several groups are tables whose rows become tests. On the
 * phone, `velmora.phone()` comes before `signInPhone`, and `velmora.device` records the calls to
 * the device. Requests held by `retener` wait for the function it returns, which lets a test act
 * between a question and its late answer.
 */
import { citasDe, hci, vantea } from '@server/citacion/citas';
import type { Persona } from '@server/world/personas';
import { dia } from '@server/world/tiempo';
import { StringUtils } from '@shared/textos/string-utils';
import { barriers, enEuskera, escanear, expect, pulsar, retener, test, ventana, type Page, type Site } from './support';

const NADA = 'No tienes nada pendiente los próximos días';
const SIN_LEER = 'No se pudo recuperar lo que tienes pendiente. Inténtalo más tarde.';
/**
 * Turns the parts of the date round, for example 2021-03-05 into 05/03/2021. The summary is
 * expected to show this same form in both languages.
 */
const fecha = (dias: number) => StringUtils.formatDate(dia(dias)).split('-').reverse().join('/');
/**
 * Gives a complete list of sections: `permisos('citas')` is `{ secciones: ['citas:view'] }`.
 * Assigned to a patient, it replaces the sections they had and does not add to them.
 */
const permisos = (...codigos: string[]): Partial<Persona> => ({ secciones: codigos.map((codigo) => `${codigo}:view`) });

test.describe('the next days', () => {
  test('appointments and vaccines are shown without a click, primary care first, in both languages', async ({ velmora, page }) => {
    const citas = citasDe(velmora.server.paciente('completa'));
    // Two days ahead is within reach of the summary and four days is not. The first appointment
    // has no doctor's name, so the line has to fall back on the kind of professional, written as
    // “Enfermería”.
    citas.vantea = [
      vantea(dia(2, 10), { nombreMedico: '', descripcionProfesional: 'Enfermera', consultorio: 'LOS TILOS' }),
      vantea(dia(4, 10), { nombreMedico: 'Demasiado lejos' }),
    ];
    citas.hci = [hci(dia(1, 9), { prestacion: '' }), hci(dia(2, 9))];
    await velmora.signIn();
    const lineas = page.locator('.resumen-list__item');
    // The primary care appointment of day 2 stands before the hospital one of day 1, so the source
    // decides first and the date second. Four patterns allow four lines, which also shuts out the
    // appointment that is too far away.
    await expect(lineas).toHaveText([
      new RegExp(`Cita\\s+- ${fecha(2)}\\s+Enfermería - LOS TILOS`),
      new RegExp(`Cita\\s+- ${fecha(1)}\\s+CARDIOLOGIA - HOSPITAL DE ORVALDE`),
      new RegExp(`Cita\\s+- ${fecha(2)}\\s+Revisión\\s+CARDIOLOGIA - HOSPITAL DE ORVALDE`),
      /Vacuna\s+Gripe/,
    ]);
    expect(await barriers(page)).toEqual([]);
    await velmora.choose('language', 'Euskera');
    await expect(lineas.first()).toHaveText(new RegExp(`Hitzordua\\s+- ${fecha(2)}\\s+Erizaintza - LOS TILOS`));
    await lineas.last().getByRole('link').click();
    await expect(page).toHaveURL(velmora.address('cartilla-vacunacion'));
  });

  // The same failure reads differently depending on what is left. With nothing else to show, the
  // page must admit that it could not read; with other entries present, it shows them and warns
  // that something may be missing.
  const pendiente: { persona: string; fallan: string[]; status?: number; dice: string }[] = [
    { persona: 'pocas', fallan: [], dice: NADA },
    { persona: 'vacia', fallan: [], dice: NADA },
    { persona: 'pocas', fallan: ['getCitasVanteaPaciente'], dice: SIN_LEER },
    { persona: 'pocas', fallan: ['getCitasVanteaPaciente', 'getCitasHCIPaciente'], status: 409, dice: SIN_LEER },
    { persona: 'completa', fallan: ['getCitasHCIPaciente'], dice: 'Puede que falte algo: no hemos podido leer todas tus citas y vacunas.' },
    { persona: 'completa', fallan: ['getVacunasPaciente'], dice: 'Puede que falte algo: no hemos podido leer todas tus citas y vacunas.' },
  ];
  for (const { persona, fallan, status = 500, dice } of pendiente) {
    test(`${persona}, ${fallan.join(' and ') || 'nothing'} failing with ${status}: “${dice}”`, async ({ velmora, page }) => {
      for (const operacion of fallan) velmora.answer(operacion, { status });
      await velmora.signIn(persona);
      await expect(page.locator('.resumen')).toContainText(dice);
      // “Nothing pending” would be a false comfort after a failed request, so it must not appear
      // beside the warning either.
      if (dice !== NADA) await expect(page.locator('.resumen')).not.toContainText(NADA);
      await expect(page.locator('.resumen-empty .active')).toHaveCount(0);
    });
  }

  test('a notice for everybody shows its markup, with readable links, and runs no script', async ({ velmora, page }) => {
    const hostil = velmora.server.paciente('hostil');
    // The notice already on record is kept and a link is added, and the same text serves both
    // languages. The link is there for the contrast check further down.
    const es = hostil.mensajes!['avisoInicio:view'].es + ' <a href="https://salud.example/">Más información</a>';
    hostil.mensajes = { 'avisoInicio:view': { es, eu: es } };
    await velmora.signIn('hostil');
    await expect(page.getByText('AVISO IMPORTANTE', { exact: true })).toBeVisible();
    await expect(page.locator('.resumen-list b')).toHaveText('Aviso');
    // Findings start with the name of their rule. Contrast alone is judged here, because the rest
    // of the markup comes from the notice and not from the app.
    expect((await barriers(page)).filter((hallazgo) => hallazgo.startsWith('color-contrast'))).toEqual([]);
    expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
  });

  test('a notice that there is only in Spanish reaches those who read Basque', async ({ velmora }) => {
    velmora.server.paciente('hostil').mensajes = { 'avisoInicio:view': { es: 'El lunes no hay consultas.', eu: '' } };
    const page = await enEuskera(velmora, 'hostil', '/inicio');
    await expect(page.getByText('El lunes no hay consultas.')).toBeVisible();
  });

  test('a notice that there is only in Basque reaches those who read Spanish', async ({ velmora }) => {
    velmora.server.paciente('hostil').mensajes = { 'avisoInicio:view': { es: '', eu: 'Astelehenean ez dago kontsultarik.' } };
    const page = await velmora.signIn('hostil');
    await expect(page.getByText('Astelehenean ez dago kontsultarik.')).toBeVisible();
  });
});

test.describe('a tile opens its page although the summary above it', () => {
  test.use({ hasTouch: true });

  for (const cuando of ['arrives during the press', 'is still pushing it down']) {
    test(cuando, async ({ velmora }) => {
      const page = await velmora.phone();
      // Vaccines and appointments are both held back, so the summary above the tiles cannot grow
      // until `llegar` lets the two answers through.
      const soltar = await retener(page, '**/getVacunasPaciente*');
      const soltarCitas = await retener(page, '**/getCitas*');
      await velmora.signInPhone();
      const baldosa = page.getByRole('link', { name: 'Informes' });
      // A trial click waits until the tile is visible and still, without pressing it. The position
      // measured next is then the resting one, from which any later shift is counted.
      await baldosa.click({ trial: true });
      const antes = (await baldosa.boundingBox())!;
      // The protocol session sends the start and the end of a touch separately. A ready-made tap
      // does both at once and leaves no time for the page to move under the finger.
      const device = await page.context().newCDPSession(page);
      // A touch that ends must carry an empty list of points. A start lands 60 pixels to the right
      // of and below the tile's corner, at the height given by the caller.
      const dedo = (type: 'touchStart' | 'touchEnd', y = 0) =>
        device.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: antes.x + 60, y: y + 60 }] });
      const llegar = () => (soltar(), soltarCitas());

      if (cuando === 'arrives during the press') {
        // On a slow phone, the click comes some time after the finger has left the screen.
        await device.send('Emulation.setCPUThrottlingRate', { rate: 8 });
        await dedo('touchStart', antes.y);
        llegar();
      } else {
        // Animations run at a tenth of their speed, so the tile is still on its way down when the
        // finger arrives. The poll waits until it has moved by more than 20 pixels, and the touch
        // aims at its current place.
        await device.send('Animation.enable');
        await device.send('Animation.setPlaybackRate', { playbackRate: 0.1 });
        llegar();
        await expect.poll(async () => (await baldosa.boundingBox())!.y).toBeGreaterThan(antes.y + 20);
        await dedo('touchStart', (await baldosa.boundingBox())!.y);
      }
      // The finger stays down while the summary arrives or goes on pushing. By the time it is
      // lifted the tile may have moved away from under it, and the press must still open the page.
      await page.waitForTimeout(700);
      await dedo('touchEnd');
      await expect(page).toHaveTitle(/Informes/);
    });
  }
});

test.describe('sections', () => {
  const bloques = (page: Page) =>
    page.evaluate(() =>
      [...document.querySelectorAll('.list-dos-cols__item')].map((bloque) => {
        // The first child node alone is read, so anything that follows the entry's own text inside
        // the element stays out. A block becomes one line such as “Citas: Cita previa, Citas”.
        const entradas = [...bloque.querySelectorAll('.list-dos-cols__enlace > span:first-child')].map((e) => e.firstChild!.textContent!.trim());
        return `${bloque.querySelector('h2')!.textContent}: ${entradas.join(', ')}`;
      }),
    );
  const fuera = 'Registro de Voluntades Anticipadas, Citación para donantes de sangre';

  // `con` replaces the patient's sections. Pregnancy and advance directives by themselves open no
  // block, so that case equals the one without permissions, while the permission for the vaccine
  // appointment brings the whole block of appointments.
  const casos: { persona: string; con?: Partial<Persona>; campania?: 0 | 1 | 2; esperado: string[] }[] = [
    {
      persona: 'completa',
      esperado: [
        'Información clínica: Cartilla de vacunación, Control de coagulación, Datos básicos de embarazo, Informes, Tratamientos, Voluntades anticipadas, Donaciones HEMVA, Listas de espera',
        'Citas: Cita previa, Cita vacuna COVID-19, Consentimiento informado menores de 16 años, Citas',
        'COVID-19: Comunicar positivo en autotest, Certificado Digital COVID UE, Consultar resultados pruebas, Justificante vacuna, Recomendaciones generales',
        `Servicios on-line: Ayudas al pago de medicamentos, ${fuera}`,
        'Automediciones: Consulta tus mediciones, Introduce mediciones de hoy',
        'Comunicación profesional - paciente: Envío de documentos e imágenes, Incapacidades temporales, Peticiones/Volantes, Instrucciones y recomendaciones',
      ],
    },
    { persona: 'vacia', esperado: [`Servicios on-line: ${fuera}`] },
    { persona: 'vacia', con: permisos('embarazo', 'voluntades'), esperado: [`Servicios on-line: ${fuera}`] },
    {
      persona: 'vacia',
      con: permisos('covidCitaVacuna', 'covidElisa'),
      campania: 1,
      esperado: ['Citas: Cita previa, Campaña de vacunación, Citas', 'COVID-19: Consultar resultados pruebas', `Servicios on-line: ${fuera}`],
    },
    { persona: 'vacia', con: permisos('citas'), campania: 0, esperado: ['Citas: Cita previa, Citas', `Servicios on-line: ${fuera}`] },
  ];
  for (const { persona, con, campania, esperado } of casos) {
    test(`${persona} ${con?.secciones?.join(' ') ?? ''} sees only the blocks that they may open`, async ({ velmora, page }) => {
      const paciente = Object.assign(velmora.server.paciente(persona), con);
      // Compared with undefined and not tested for truth, because 0 is a real value in the table
      // and has to reach the record.
      if (campania !== undefined) paciente.datos.tipoDestacadoCitacion = campania;
      await velmora.signIn(persona);
      // `bloques` reads the page once and does not wait, so the poll repeats it until the blocks
      // have been drawn.
      await expect.poll(() => bloques(page)).toEqual(esperado);
    });
  }

  test('the phone has a tile for each section, two in a row, and the last one in the middle if it is alone', async ({ velmora }) => {
    Object.assign(velmora.server.paciente('vacia'), permisos('tis', 'citas', 'informes', 'notificaciones', 'monitorizacion'));
    const page = await velmora.phone();
    await velmora.signInPhone('vacia');
    const tiles = ['Informes', 'Citas', 'Automediciones', 'Enlaces de interés', 'Tarjeta sanitaria', 'Mis centros sanitarios'];
    const baldosas = page.locator('.inicio-app-list__bloque');
    await expect(baldosas).toHaveText(tiles);
    /** The middle of each tile, as a part of the page's width. */
    const medios = () =>
      baldosas.evaluateAll((todas) =>
        todas.map((una) => una.getBoundingClientRect()).map(({ x, width }) => Math.round((4 * (x + width / 2)) / innerWidth)),
      );
    // The unit is a quarter of the page's width. A tile in the left half has its middle at 1, one
    // in the right half at 3, and one alone in the centre at 2.
    expect(await medios()).toEqual([1, 3, 1, 3, 1, 3]);
    // Removed from the document behind the app's back, which leaves five tiles. The last one must
    // centre itself through the style sheet, with no help from the code.
    await baldosas.first().evaluate((una) => una.remove());
    expect(await medios()).toEqual([1, 3, 1, 3, 2]);
    await page.setViewportSize({ width: 800, height: 700 });
    await expect(page.locator('.list-dos-cols__item')).toHaveCount(4);
    expect(await barriers(page)).toEqual([]);
  });

  test('a tile that groups pages offers them in the phone’s own menu', async ({ velmora }) => {
    Object.assign(velmora.server.paciente('vacia'), permisos('covidElisa', 'coronavirus', 'documentacion'));
    const page = await velmora.phone();
    await velmora.signInPhone('vacia');
    // The answer is a function that reads this variable at each call, so a later assignment
    // changes the next reply. Buttons count from 1: with three options, 4 is Cancel and 2 is the
    // general recommendations.
    let boton = 4;
    velmora.device.answers['ActionSheet.show'] = () => boton;
    await page.getByRole('button', { name: 'COVID-19' }).click();
    const opciones = ['Resultados pruebas', 'Recomendaciones generales', 'Consentimiento informado menores de 16 años'];
    // Before the menu opens there is no first call; the optional access then gives undefined and
    // the poll tries again instead of throwing.
    await expect
      .poll(() => velmora.device.called('ActionSheet.show')[0]?.[0])
      .toMatchObject({ title: 'COVID-19', buttonLabels: opciones, addCancelButtonWithLabel: 'Cancelar', androidTheme: 2 });
    await expect(page).toHaveURL(/#\/inicio$/);
    boton = 2;
    await page.getByRole('button', { name: 'COVID-19' }).click();
    await expect(page).toHaveURL(/#\/coronavirus\/recomendaciones$/);
  });
});

test.describe('the health card', () => {
  for (const width of [375, 1280]) {
    test(`a scanner reads both codes on a screen ${width} px wide`, async ({ velmora, page }) => {
      await page.setViewportSize({ width, height: 760 });
      const { kelnu } = velmora.server.paciente('completa').datos;
      await velmora.signIn();
      await page.getByRole('button', { name: 'TIS' }).click();
      await expect(page.getByRole('img', { name: 'Anverso' })).toBeVisible();
      await page.getByRole('tab', { name: 'QR' }).click();
      // The list must hold a single code, so the one on the other tab may not be readable at the
      // same time. The QR code carries the prefix “KELNU:”, the bar code the bare number.
      await expect.poll(() => escanear(page)).toEqual([`QRCode KELNU:${kelnu}`]);
      await page.getByRole('tab', { name: 'KELNU' }).click();
      await expect.poll(() => escanear(page)).toEqual([`Code39 ${kelnu}`]);
    });
  }

  test('it makes the phone’s screen brighter, counts down, and closes after ten minutes', async ({ velmora, page }) => {
    // Installed before the app is loaded, so that the timers of the countdown belong to the
    // controlled clock. Two runs of 300,000 ms make the ten minutes without waiting for them.
    await page.clock.install();
    await velmora.phone();
    await velmora.signInPhone();
    await page.getByRole('button', { name: 'Tarjeta sanitaria' }).click();
    const tarjeta = page.getByRole('dialog', { name: 'Códigos de tarjeta' });
    // Two values are accepted because the count may already have started when the text is read.
    await expect(tarjeta).toContainText(/Tiempo restante: (10|9) min/);
    await expect.poll(() => velmora.device.brightness).toBe(0.7);
    await page.clock.runFor(300_000);
    await expect(tarjeta).toContainText(/Tiempo restante: [45] min/);
    await page.clock.runFor(300_000);
    await expect(tarjeta).toHaveCount(0);
    // The screen had 0.7 while the card was open. Closing by itself, without a press, must also
    // bring back the earlier brightness.
    await expect.poll(() => velmora.device.brightness).toBe(0.4);
  });

  // `queda` says whether the window of the card stays open. A missing card is an answer and is
  // told inside that window; in the other cases the window closes and a message takes its place.
  const respuestas: { nombre: string; body?: object; status?: number; dice: string; queda: boolean }[] = [
    { nombre: 'a failure', status: 500, dice: 'No se pudo recuperar los datos de tu tarjeta sanitaria. Inténtalo más tarde.', queda: false },
    {
      nombre: 'no patient code',
      body: { tieneTarjeta: true, barcode: '' },
      dice: 'No se pudo recuperar los datos de tu tarjeta sanitaria. Inténtalo más tarde.',
      queda: false,
    },
    { nombre: 'a refusal', status: 403, dice: 'No se pudo completar la solicitud. Inténtalo más tarde.', queda: false },
    {
      nombre: 'no card',
      body: { tieneTarjeta: false, barcode: '123' },
      dice: 'Actualmente, no dispones de una Tarjeta Individual Sanitaria de Orvania activa.',
      queda: true,
    },
  ];
  // The rest pattern gathers what is left of the row, `body` and `status`, and that object goes
  // unchanged to `velmora.answer`.
  for (const { nombre, dice, queda, ...fault } of respuestas) {
    test(`${nombre} is reported once, and leaves no spinner`, async ({ velmora, page }) => {
      await velmora.signIn();
      // Set after signing in and before the press, because the data of the card are requested when
      // the button is used.
      velmora.answer('getDatosTISPaciente', fault);
      await page.getByRole('button', { name: 'TIS' }).click();
      await expect(page.getByRole('dialog')).toHaveCount(1);
      await expect(page.getByRole('dialog')).toContainText(dice);
      await expect(page.getByRole('dialog', { name: 'Códigos de tarjeta' })).toHaveCount(queda ? 1 : 0);
      await expect(page.locator('.cargando')).toHaveCount(0);
    });
  }
});

test.describe('the checks after signing in', () => {
  const resumen = (page: Page) => page.locator('.resumen-list');
  // Leaves the home page and returns within the running app. The heading is awaited so that the
  // page has really changed; otherwise the return could come before the departure.
  const irYVolver = async (velmora: Site) => {
    await velmora.go('/privacidad');
    await expect(velmora.page.getByRole('heading', { name: 'Política de privacidad', level: 1 })).toBeVisible();
    await velmora.go('/inicio');
  };

  const CONDICIONES = 'Condiciones de uso / Erabilera-baldintzak';
  const NOVEDADES = 'Aviso de nuevas funcionalidades / Funtzionalitate berrien oharra';
  const ACEPTO = 'Acepto / Onartzen dut';
  // `llega` is the request that the answer must cause, with its body. Rows without it are notices
  // that the patient just closes, so there is nothing to compare.
  const casos: { persona: string; titulo: string; boton: string; llega?: [operacion: string, cuerpo: unknown] }[] = [
    { persona: 'condiciones', titulo: CONDICIONES, boton: ACEPTO, llega: ['aceptarCondiciones', null] },
    { persona: 'reactivar', titulo: 'Reactivar usuario', boton: 'Reactivar', llega: ['reactivarUsuario', null] },
    { persona: 'novedades', titulo: NOVEDADES, boton: ACEPTO, llega: ['aceptarActualizaciones', { version: '32', tipo: 'web' }] },
    { persona: 'mia', titulo: 'Menor 16 años', boton: 'Aceptar' },
    { persona: 'tutelado', titulo: 'Atención', boton: 'Cerrar' },
  ];
  for (const { persona, titulo, boton, llega } of casos) {
    test(`${persona}: “${titulo}” waits for an answer, is answered once, and the page goes on`, async ({ velmora, page }) => {
      await velmora.signIn(persona);
      await expect(ventana(page, titulo)).toBeVisible();
      expect(await barriers(page)).toEqual([]);
      // Neither Escape nor a click beside the window may count as an answer. If one of them closed
      // it, the button on the next line would not be found.
      await page.keyboard.press('Escape');
      await page.mouse.click(5, 5);
      await ventana(page, titulo).getByRole('button', { name: boton }).click();
      await expect(page.locator('.resumen .active')).toHaveCount(0);
      // A list with one body is expected, so an answer sent twice fails as surely as one not sent.
      if (llega) expect(velmora.received(llega[0]).map(({ body }) => body)).toEqual([llega[1]]);
      await irYVolver(velmora);
      await expect(page.locator('.resumen .active')).toHaveCount(0);
      await expect(page.getByRole('dialog')).toHaveCount(0);
    });
  }

  test('refusing the conditions signs the patient out, and after a failed acceptance they are asked again', async ({ velmora, page }) => {
    // Only the first acceptance fails. The patient counts as not having accepted, the summary
    // stays unread, and the next attempt to open a page brings the question back.
    velmora.answer('aceptarCondiciones', { status: 500, times: 1 });
    await velmora.signIn('condiciones');
    await ventana(page, CONDICIONES).getByRole('button', { name: ACEPTO }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('.resumen')).toContainText(SIN_LEER);
    // No other page opens meanwhile.
    await page.getByRole('link', { name: 'Citas', exact: true }).first().click();
    await ventana(page, CONDICIONES).getByRole('button', { name: 'Salir / Irten' }).click();
    await expect(page.locator('a:has(code:text-is("condiciones"))')).toBeVisible();
    expect(velmora.received('logoutZELKA')).toHaveLength(1);
    // The failed attempt is the only one on record: signing out must not send an acceptance on the
    // way.
    expect(velmora.received('aceptarCondiciones')).toHaveLength(1);
  });

  test('conditions without an answer are not accepted: they come back, and no other question comes before them', async ({ velmora, page }) => {
    await velmora.signIn('pendiente');
    await expect(ventana(page, CONDICIONES)).toBeVisible();
    await page.keyboard.press('Shift+Tab');
    // Pressed three times because a browser may let a repeated Escape close a native dialog even
    // when the page has refused the first one.
    for (let vez = 0; vez < 3; vez++) await page.keyboard.press('Escape');
    await expect(ventana(page, CONDICIONES)).toBeVisible();
    // The privacy page can be read without accepting, so no dialog is expected there. The reports
    // page is not exempt and must show the conditions again.
    await velmora.go('/privacidad');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await velmora.go('/informes');
    await expect(ventana(page, CONDICIONES)).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(1);
    // No answer means no request: no acceptance, no reactivation and no sign-out may be sent on
    // the patient's behalf.
    for (const operacion of ['aceptarCondiciones', 'reactivarUsuario', 'logoutZELKA']) expect(velmora.received(operacion)).toEqual([]);
  });

  test('contact data: every fault is named, no wrong value is sent, and typed values stay after a failure', async ({ velmora, page }) => {
    const { kelnu } = velmora.server.paciente('contacto').datos;
    await velmora.signIn('contacto');
    const contacto = ventana(page, 'Queremos saber más de ti');
    const enviar = contacto.getByRole('button', { name: 'Enviar' });
    await enviar.click();
    // In the order of the form. Once the box is ticked, the third message has to go while the
    // first two remain, hence the `slice(0, 2)` below.
    const fallos = ['Debes indicar un teléfono válido', 'El correo electrónico no es válido', 'Debes marcar el check de autorización'];
    for (const fallo of fallos) await expect(contacto).toContainText(fallo);
    await expect(contacto.getByLabel('Teléfono')).toBeFocused();
    await contacto.getByLabel('Teléfono').pressSequentially('5x00100019');
    await contacto.getByLabel('Correo electrónico').fill('julen@correo');
    await contacto.getByRole('checkbox').check();
    await enviar.click();
    // The letter was dropped while typing, so “5x00100019” became nine digits. They are still
    // refused because of the leading 5, as the messages show.
    await expect(contacto.getByLabel('Teléfono')).toHaveValue('500100019');
    await expect(contacto.getByRole('alert').filter({ hasText: /./ })).toHaveText(fallos.slice(0, 2));
    await contacto.getByLabel('Teléfono').fill('600100019');
    await contacto.getByLabel('Correo electrónico').fill('julen@correo.example');
    velmora.answer('setDatosConfiguracion', { status: 500, times: 1 });
    await enviar.click();
    await pulsar(page, 'Aceptar');
    // Going to another page and back asks the question again. The typed telephone and address must
    // still be there, but the consent has to be given anew, which is why the box is ticked once
    // more.
    await velmora.go('/citas');
    await velmora.go('/inicio');
    await expect(contacto.getByLabel('Teléfono')).toHaveValue('600100019');
    await expect(contacto.getByLabel('Correo electrónico')).toHaveValue('julen@correo.example');
    await contacto.getByRole('checkbox').check();
    await enviar.click();
    await expect(page.getByText('Datos guardados correctamente')).toBeVisible();
    // The summary waits until the confirmation has been closed; the remaining checks do not run
    // behind it.
    await expect(resumen(page)).toHaveCount(0);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(resumen(page)).toBeVisible();
    const datosConfiguracion = { kelnuRepresentante: kelnu, kelnuRepresentado: null, telefono1: '600100019', email1: 'julen@correo.example' };
    // Index 0 is the attempt that failed with 500, so index 1 is the one that was saved. The two
    // attempts with wrong values left no entry, or the index would not fit.
    expect(velmora.received('setDatosConfiguracion').map(({ body }) => body)[1]).toEqual({ datosConfiguracion, revisaDatos: true });
  });

  const paginas = [
    ['contrasena', 'usuario/password?hideDialog=true'],
    ['encuesta', 'encuesta'],
    ['tour', 'tour'],
  ];
  for (const [persona, ruta] of paginas) {
    test(`${persona}: another page comes first, and nothing of the home page is visible before it`, async ({ velmora, page }) => {
      await velmora.signIn(persona);
      await expect(page).toHaveURL(velmora.address(ruta));
      // For the other two patients the test ends at their page. After the tour, the way home leads
      // to the news, which shows that the checks continue where they stopped.
      if (persona !== 'tour') return;
      await velmora.go('/inicio');
      await expect(ventana(page, NOVEDADES)).toBeVisible();
    });
  }

  test('a narrow window shows neither the tour nor the news', async ({ velmora, page }) => {
    await page.setViewportSize({ width: 600, height: 700 });
    await velmora.signIn('tour');
    await expect(resumen(page)).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a notice that brought the patient here opens its page once', async ({ velmora, page }) => {
    await velmora.signIn();
    await expect(resumen(page)).toBeVisible();
    // A full load with the parameter in the address. The patient is led away from the home page
    // once; the later return must stay there, so the notice may not be acted on again.
    await page.goto(velmora.address('index.aspx?notif=1'));
    await expect(page).not.toHaveURL(/inicio|index/);
    await velmora.go('/inicio');
    await expect(resumen(page)).toBeVisible();
  });

  for (const como of ['Escape', 'its button']) {
    test(`${como} closes the representation notice, and the next checks run once`, async ({ velmora, page }) => {
      await velmora.signIn('representante');
      await expect(ventana(page, 'Aviso importante')).toContainText('Ahora representas a Leo.');
      if (como === 'Escape') await page.keyboard.press('Escape');
      else await ventana(page, 'Aviso importante').getByText('Cerrar').click();
      await expect(resumen(page)).toBeVisible();
      // The vaccines are read once the checks are over. A single request shows that closing the
      // notice resumed them once, whichever way it was closed.
      await expect.poll(() => velmora.received('getVacunasPaciente')).toHaveLength(1);
    });
  }

  for (const si of [true, false]) {
    test(`the phone asks whether it may send notices: ${si}`, async ({ velmora }) => {
      const page = await velmora.phone();
      await velmora.signInPhone('avisos');
      // Counted before the answer, because signing in may already have started the notifications.
      // The difference alone tells what the answer did.
      const antes = velmora.device.called('PushNotification.init').length;
      await ventana(page, 'Notificaciones')
        .getByRole('button', { name: si ? 'Aceptar' : 'Cancelar' })
        .click();
      await expect(resumen(page)).toBeVisible();
      await expect.poll(() => velmora.device.called('PushNotification.init').length - antes).toBe(si ? 1 : 0);
    });
  }

  test('a patient with every check to settle meets all of them, in order', async ({ velmora, page }) => {
    // This is the live record on the server. Setting a field to 0 later stands for a task the
    // patient has finished, so that the next load passes that check and reaches the following one.
    const { datos } = velmora.server.paciente('pendiente');
    await velmora.signIn('pendiente');
    await ventana(page, CONDICIONES).getByRole('button', { name: ACEPTO }).click();
    await ventana(page, 'Reactivar usuario').getByRole('button', { name: 'Reactivar' }).click();
    const contacto = ventana(page, 'Queremos saber más de ti');
    await contacto.getByRole('checkbox').check();
    await contacto.getByRole('button', { name: 'Enviar' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page).toHaveURL(/usuario\/password/);
    datos.cambioPass = 0;
    // A reload runs the checks from the start. The questions already answered must not come back,
    // so the first thing to appear is the survey.
    await page.goto(velmora.address());
    await expect(page).toHaveURL(/encuesta/);
    datos.encuesta = 0;
    await page.goto(velmora.address());
    await expect(page).toHaveURL(/tour/);
    await velmora.go('/inicio');
    await ventana(page, NOVEDADES).getByRole('button', { name: ACEPTO }).click();
    await ventana(page, 'Menor 16 años').getByRole('button', { name: 'Aceptar' }).click();
    await ventana(page, 'Aviso importante').getByText('Cerrar').click();
    await ventana(page, 'Aviso citación').getByRole('button', { name: 'Más tarde' }).click();
    await ventana(page, 'Aviso').getByRole('button', { name: 'Cerrar' }).click();
    await expect(resumen(page)).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});

test.describe('video consultations', () => {
  // More than one dialog can be open at a time. The last in the document is the one answered here.
  const responder = (page: Page, name: string) => pulsar(page.getByRole('dialog').last(), name);

  test('a consultation that the patient can join today opens its room', async ({ velmora, page }) => {
    const [cita] = citasDe(velmora.server.paciente('video')).vantea;
    // Switched off so that the offer of the connection test does not open as well and take the
    // answer meant for the notice.
    velmora.server.paciente('video').datos.mostrarTestVideollamadas = false;
    await velmora.signIn('video');
    await expect(page.getByRole('dialog', { name: 'Aviso citación' })).toContainText(/Hoy a las \d\d:\d\dh/);
    await responder(page, 'Iniciar ahora');
    const { idCitaVideollamada, idProductoVideollamada, fechaHora } = cita;
    // The room gets the appointment through its address, so the expected path is built from the
    // same fields of the record: a mixed-up identifier would open another consultation.
    const sala = `videoconsulta;origen=1;idCitaOrigen=${idCitaVideollamada};idProductoOrigen=${idProductoVideollamada};fechaInicio=${fechaHora}`;
    await expect(page).toHaveURL(velmora.address(sala));
  });

  test('the offer of the connection test disappears when the patient enters the room', async ({ velmora, page }) => {
    // The offer opens before the notice of the consultation.
    const soltar = await retener(page, '**/getVacunasPaciente*');
    await velmora.signIn('video');
    await expect(ventana(page, 'Aviso')).toContainText('¿Quieres realizar la prueba?');
    soltar();
    await pulsar(ventana(page, 'Aviso citación'), 'Iniciar ahora');
    await expect(page.getByText('Previsualización')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('a test that the patient leaves ends with its page, and reports nothing', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/links');
    const soltar = await retener(page, '**/getInfoVideoconsultaTest*');
    // Created before the navigation and awaited after it. The request could otherwise leave before
    // anyone listened, and the test would wait in vain.
    const pedida = page.waitForRequest('**/getInfoVideoconsultaTest*');
    await velmora.go('/inicio?testVideoconsultaCitacion=true');
    await pedida;
    await expect(page.getByText('Comprobando entorno para videoconsultas...')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    soltar();
    // Waits for a trace of the abandoned test going on after its late answer. Without this, the
    // absence of dialogs and reports would be checked before anything could go wrong.
    await page.waitForFunction(() => (window as any).reuniones?.registrados.length);
    await velmora.go('/cartilla-vacunacion');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    expect(velmora.received('notificarTestOk')).toEqual([]);
  });

  test('a device that passes the test is reported, and the patient is back on their page, on a slow line too', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/links');
    // The report is held back to imitate a slow line. The patient must be on the appointments page
    // before it gets through, and it still has to arrive once.
    const soltar = await retener(page, '**/notificarTestOk');
    await velmora.go('/inicio?testVideoconsultaCitacion=true');
    await expect(page.getByText('Comprobando entorno para videoconsultas...')).toBeVisible();
    await expect(page.getByText('¡Genial! Tu entorno está listo para hacer videoconsultas.')).toBeVisible();
    await expect(page).toHaveURL(velmora.address('citas'));
    soltar();
    await expect.poll(() => velmora.received('notificarTestOk')).toHaveLength(1);
  });

  test('a patient who does not want to go to the settings for the test is also back on their page', async ({ velmora }) => {
    // Nothing is granted and a request for permission is refused, so the test of the device has to
    // end at the advice to open the settings.
    const page = await velmora.phone({ granted: new Set(), grants: false });
    await velmora.signInPhone('completa', '/citas');
    await page.evaluate(() => void (location.hash = '/inicio?testVideoconsultaCitacion=true'));
    await responder(page, 'Aceptar');
    await expect(page.getByText(/debes ir a los ajustes/)).toBeVisible();
    await responder(page, 'Cancelar');
    await expect(page).toHaveURL(/#\/citas$/);
  });

  test('the notice of a consultation does not cover a test that the patient has asked for', async ({ velmora, page }) => {
    // The notice is off for the first load, so that the links page can be reached undisturbed, and
    // is switched on in the record just before the page is loaded again.
    velmora.server.paciente('video').datos.mostrarTestVideollamadas = false;
    velmora.server.paciente('video').datos.avisoVideollamadas = false;
    await velmora.signIn('video', '/links');
    await page.waitForFunction(() => 'reuniones' in window);
    await page.evaluate(() => ((window as any).reuniones.lenta = true));
    velmora.server.paciente('video').datos.avisoVideollamadas = true;
    await page.goto(velmora.address('index.aspx'));
    await responder(page, 'Más tarde');
    await velmora.go('/links');
    // The reload made a new `window`, so the object is awaited and the flag set again. With it,
    // the test stays unfinished until `abrirLenta` is called.
    await page.waitForFunction(() => 'reuniones' in window);
    await page.evaluate(() => ((window as any).reuniones.lenta = true));
    await velmora.go('/inicio?testVideoconsultaCitacion=true');
    await expect(page.getByText('Comprobando entorno para videoconsultas...')).toBeVisible();
    // An absence cannot be waited for. The pause gives the notice time to appear, and the count
    // then has to find just the dialog of the running test.
    await page.waitForTimeout(3_000);
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await page.evaluate(() => (window as any).reuniones.abrirLenta());
    await expect(page.getByText('¡Genial! Tu entorno está listo para hacer videoconsultas.')).toBeVisible();
  });

  test('after a failed test the patient can repeat it, get help, and report the failure; then the offer ends', async ({ velmora, page }) => {
    const sinPermiso = 'Debes dar permiso para que Velmora utilice la cámara y el micrófono. Aplica los permisos e inténtalo de nuevo.';
    // The browser's request for camera and microphone is replaced by a refusal with the standard
    // error name. It must be in place before the app loads.
    await page.addInitScript(() => {
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
    });
    velmora.server.paciente('video').datos.avisoVideollamadas = false;
    velmora.answer('notificarTestFail', { status: 500, times: 1 });
    await velmora.signIn('video');
    await expect(page.getByText('Tienes citas de tipo Videoconsulta pendientes.')).toBeVisible();
    await responder(page, 'Aceptar');
    await expect(page.getByText(sinPermiso)).toBeVisible();
    await responder(page, 'Aceptar');
    await expect(page.getByRole('link', { name: 'videoconsultas@salud-orvania.example' })).toBeVisible();
    await responder(page, 'Notificar error');
    await responder(page, 'Aceptar');
    await expect(page.getByText('No se ha podido enviar la notificación de error')).toBeVisible();
    await responder(page, 'Aceptar');
    await responder(page, 'Salir');
    // Cancelling the exit leads back to the help, where the failure can still be reported. The
    // second report succeeds because the fault was set for one time.
    await responder(page, 'Cancelar');
    await responder(page, 'Notificar error');
    await responder(page, 'Aceptar');
    await expect(page.getByText('Notificación enviada correctamente.')).toBeVisible();
    // The second report is compared. It carries the same sentence that the patient read, so
    // support sees what was on the screen.
    expect(velmora.received('notificarTestFail')[1].body.error).toEqual({ errorCode: 5, stackTrace: sinPermiso });
  });

  test('a patient who wants no more offers of the test never gets one again on this device', async ({ velmora, page }) => {
    velmora.server.paciente('video').datos.avisoVideollamadas = false;
    await velmora.signIn('video');
    await responder(page, 'Salir');
    await responder(page, 'Aceptar');
    await responder(page, 'No volver a mostrar');
    // A new load in the same browser keeps what the app stored on the device, and the choice must
    // still hold there.
    await page.goto(velmora.address());
    await expect(page.locator('.resumen-list')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // One request over two loads: the second must not get as far as asking for the support data.
    expect(velmora.received('getInfoSoporteCitacion')).toHaveLength(1);
  });

  test('Android asks for the camera, and the app leads to the settings when Android does not ask again', async ({ velmora }) => {
    velmora.server.paciente('video').datos.avisoVideollamadas = false;
    // The set of granted permissions is emptied and further requests are refused, so the app first
    // explains, then asks, and finally points to the settings.
    velmora.device.granted.clear();
    velmora.device.grants = false;
    // Installed before the page loads, because a later clock cannot cancel timers that already run.
    await velmora.page.clock.install();
    const page = await velmora.phone({ platform: 'android' });
    await velmora.signInPhone('video');
    // The fixed time makes the refusal come sooner than a person could press, even on a slow machine.
    await page.clock.setFixedTime(Date.now());
    await responder(page, 'Aceptar');
    await expect(page.getByText('Es necesario que des permisos a la aplicación')).toBeVisible();
    await responder(page, 'Aceptar');
    await expect(page.getByText('debes ir a los ajustes de la aplicación')).toBeVisible();
    await responder(page, 'Aceptar');
    // The whole list of calls is compared, so the settings have to be opened once, on the page of
    // the app's own details.
    await expect.poll(() => velmora.device.called('Settings.open')).toEqual([['application_details']]);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});
