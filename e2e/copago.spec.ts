import type { Beneficiario, DatosCopagoPaciente, SolicitudCopago } from '@core/api/copago/copago.records';
import { dia } from '@server/world/tiempo';
import {
  barriers,
  boton,
  brokenWords,
  campo,
  cutTexts,
  enEuskera,
  expect,
  fichero,
  MIB,
  POINTERS,
  press,
  pressTwice,
  pulsar,
  retener,
  tabTo,
  test,
  type Page,
  type Site,
} from './support';

const WIZARD = '/copago/solicitud-ayuda';
const IBAN = 'ES9121000418450200051332';

/**
 * The label has to end in " *", so finding a field this way also checks that it is marked as
 * required.
 */
const obligatorio = (page: Page, name: string) => campo(page, `${name} *`);
/**
 * Limited to level 2 headings inside the form, so the same words elsewhere on the page cannot pass
 * for the current step.
 */
const paso = (page: Page, name: string) => page.locator('form').getByRole('heading', { name, exact: true, level: 2 });
const solicitudes = (page: Page) => page.locator('fila-solicitud');

/**
 * Waits for the dialog that holds the text and closes it with its own button, whose name is
 * Aceptar in Spanish and Onartu in Basque. Filtering by text keeps another open dialog from being
 * closed by mistake. Later steps rely on the dialog having been dismissed here.
 */
async function leer(page: Page, texto: string): Promise<void> {
  const mensaje = page.getByRole('dialog').filter({ hasText: texto });
  await expect(mensaje).toBeVisible();
  await mensaje.getByRole('button', { name: /Aceptar|Onartu/ }).click();
}

test.describe('the requests', () => {
  const persona = { kelnu: '20000001', nombre: 'Marcos', apellido1: 'Ugalde', apellido2: null };
  // Builds a past request with a receipt and one beneficiary. `datos` is spread last, so it wins
  // over the defaults; even an explicit `beneficiarios: undefined` takes the default person away,
  // which is how a request for the patient alone is made.
  const solicitud = (periodo: string, datos: Partial<SolicitudCopago> = {}): SolicitudCopago => ({
    idSolicitudRaf: `R ${periodo}`,
    estado: 3,
    fechaSolicitud: dia(-30),
    periodo,
    actual: false,
    tieneResguardo: true,
    beneficiarios: [{ ...persona, estado: 3 }],
    ...datos,
  });

  test('the present request and the earlier ones are listed, each with its receipt and the state of every person in it', async ({ velmora }) => {
    const firma = { descripcionEstadoES: 'PENDIENTE DE FIRMA', descripcionEstadoEU: 'SINATZEKO' };
    // The periods are out of order on purpose: 2019, 2021, 2026, 2020 come in, and the page has to
    // show 2026, 2021, 2020, 2019.
    const lista = [
      solicitud('2019-2020'),
      solicitud('2021-2022', { beneficiarios: undefined, tieneResguardo: false }),
      solicitud('2026-2027', { actual: true, estado: 2, beneficiarios: [{ ...persona, estado: 4, ...firma }] }),
      solicitud('2020-2021'),
    ];
    // With `puedeTramitar` at 3 the page shows the closed-term message and no way to start a
    // request. Other tests here use 0 and expect a working link.
    velmora.answer('getSolicitudes', { body: { solicitudes: lista, puedeTramitar: 3 } });
    const page = await velmora.signIn('completa', '/copago');
    await expect(solicitudes(page)).toHaveText([/2026-2027/, /2021-2022/, /2020-2021/, /2019-2020/]);
    await expect(page.getByText('En estos momentos no está abierto el plazo para poder realizar la solicitud.')).toBeVisible();
    await expect(page.getByText('Tramitar Ayuda')).toHaveCount(0);

    // The signed-in patient is listed first although the answer names only Marcos as beneficiary.
    // Marcos carries the server's own description, shown with capitals at the start of words,
    // while the patient gets the page's wording. Playwright does not normalise whitespace for a
    // regular expression, hence `\s+` and the `s` flag.
    const actual = solicitudes(page).first();
    await expect(actual.getByRole('listitem')).toHaveText([
      /KELNU 01000001\s+- ANA FERRÁN OLMEDO.*En trámite/s,
      /KELNU 20000001\s+- MARCOS UGALDE\s+Pendiente De Firma/,
    ]);
    await pulsar(actual, 'En trámite');
    await expect(page.getByText('La solicitud está siendo revisada.')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByText('La solicitud está siendo revisada.')).toBeHidden();
    expect(await barriers(page)).toEqual([]);

    // A request for one person is open from the start; a request for a family opens at a press.
    await expect(boton(solicitudes(page).nth(1), 'Ver resguardo')).toHaveCount(0);
    // This request came without beneficiaries, so its details are already open and the button
    // offers to hide them. It also came with `tieneResguardo: false`, which is why no receipt
    // button may appear.
    await expect(boton(solicitudes(page).nth(1), 'Ocultar')).toBeVisible();
    const familia = solicitudes(page).nth(2);
    // A click on the period text must leave the request closed; it opens through the button,
    // reached here by keyboard.
    await familia.getByText('2020-2021').click();
    await expect(familia.getByRole('listitem')).toHaveCount(0);
    await tabTo(boton(familia, 'Ver más'));
    await page.keyboard.press('Enter');
    await expect(familia.getByRole('listitem')).toHaveCount(2);
    // The button changes its label from "Ver más" to "Ocultar" when pressed. Focus has to stay on
    // it, or a keyboard user would lose their place.
    await expect(boton(familia, 'Ocultar')).toBeFocused();

    await pulsar(familia, 'Ver resguardo');
    await expect(page.getByRole('dialog', { name: 'Resguardo Solicitud' })).toBeVisible();
    await expect.poll(() => velmora.received('getDocumentoResguardoSolicitud').map(({ address }) => decodeURIComponent(address))).toHaveLength(1);
    // The identifier "R 2020-2021" contains a space, so the address is decoded before the
    // comparison. `decodeURIComponent` leaves a plus sign alone, so a space sent as "+" would not
    // match.
    expect(decodeURIComponent(velmora.received('getDocumentoResguardoSolicitud')[0].address)).toMatch(/idSolicitudRaf=R 2020-2021$/);
  });

  test('a person without a first name is shown with their surnames', async ({ velmora }) => {
    // The local `solicitudes` is the data for the answer and hides the locator helper of the same
    // name within this test. The expected text goes straight from the dash to the surname, with no
    // "null" or gap for the missing name.
    const solicitudes = [solicitud('2026-2027', { actual: true, beneficiarios: [{ ...persona, nombre: null, estado: 3 }] })];
    velmora.answer('getSolicitudes', { body: { solicitudes, puedeTramitar: 2 } });
    const page = await velmora.signIn('completa', '/copago');
    await expect(page.getByText(/KELNU 20000001\s+- UGALDE/)).toBeVisible();
  });

  test('an empty list, a failure and a refusal each have their own message, and a failure never looks like an empty list', async ({ velmora }) => {
    velmora.expectReports = true;
    velmora.answer('getSolicitudes', { body: { solicitudes: [], puedeTramitar: 0 }, times: 1 });
    const page = await velmora.signIn('completa', '/copago');
    await expect(page.getByText('No dispones de ninguna solicitud')).toBeVisible();
    await expect(page.getByRole('link', { name: 'Tramitar Ayuda' })).toBeVisible();

    const noSePudo = page.getByText('No se pudo recuperar el listado de solicitudes', { exact: true });
    for (const status of [500, 409]) {
      // Leaving for another page first makes the return to `/copago` ask for the list again, and
      // that request takes the answer set for a single use.
      await velmora.go('/inicio');
      velmora.answer('getSolicitudes', { status, body: { detail: 'Servicio en obras' }, times: 1 });
      await velmora.go('/copago');
      // Only the 409 brings the server's `detail` into a dialog, which has to be closed before
      // going on. Both statuses then show the same message in the page and a disabled button in
      // place of the link.
      if (status === 409) await leer(page, 'Servicio en obras');
      await expect(noSePudo).toBeVisible();
      await expect(page.getByText('No dispones de')).toHaveCount(0);
      await expect(boton(page, 'Tramitar Ayuda')).toBeDisabled();
    }
  });

  test('the server’s own words for a state, and the person’s name, are shown whole on the smallest phone', async ({ velmora, page }) => {
    const negada = { estado: 4, descripcionEstadoES: 'DENEGADA POR RENTA', descripcionEstadoEU: 'ERRENTAGATIK UKATUA' };
    // The description is put on the request and on its beneficiary alike, so the text is expected
    // twice below.
    const solicitudes = [solicitud('2026-2027', { actual: true, ...negada, beneficiarios: [{ ...persona, ...negada }] })];
    velmora.answer('getSolicitudes', { body: { solicitudes, puedeTramitar: 2 } });
    // The width is set before signing in, so the page is laid out at 320 pixels from the start and
    // the checks for cut texts and broken words measure that layout.
    await page.setViewportSize({ width: 320, height: 640 });
    await velmora.signIn('completa', '/copago');
    await expect(page.getByText('Denegada Por Renta')).toHaveCount(2);
    expect(await cutTexts(page)).toEqual([]);
    expect(await brokenWords(page)).toEqual([]);
  });

  test('in Basque, on a phone', async ({ velmora }) => {
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'certificado', '/copago');
    await expect(solicitudes(page).first()).toContainText('Sinatzeko');
    await expect(page.getByText('Ezin da eskaerarik egin, ez baitzara titularra.')).toBeVisible();
    expect(await cutTexts(page)).toEqual([]);
    await page.getByRole('button', { name: 'Sartu' }).click();
    await expect(page.getByRole('dialog', { name: 'Sendagaiak ordaintzeko laguntzak' })).toBeVisible();
  });
});

test.describe('asking for the aid', () => {
  // Replaces the wizard's data with that of patient `completa`, a fixed address and no
  // beneficiaries. `titular` changes single fields of the holder, while `cambios` replaces whole
  // top-level parts such as `beneficiarios`. Missing contact data becomes null instead of
  // undefined. Call it before the wizard opens.
  const datos = (velmora: Site, cambios: Partial<DatosCopagoPaciente>, titular: Partial<DatosCopagoPaciente['datosTitular']> = {}) => {
    const { nombre, apellido1, apellido2, nif = null, email = null, telefono = null } = velmora.server.paciente('completa').datos;
    const domicilio = { domicilio: 'Calle Mayor, 1', localidad: 'Orvalde', codigoPostal: '20801' };
    const datosTitular = { nombre, apellido1, apellido2, nif, email, telefono, ...domicilio, ...titular };
    velmora.answer('getDatosCopago', { body: { datosTitular, beneficiarios: [], ...cambios } });
  };
  // `i` has to be a single digit to keep the number at eight digits: 1 gives 30000001 and 9 gives
  // 30000009. Being of age is what makes the wizard ask for a signed consent, and the number
  // returns later in the name of the uploaded file.
  const adulto = (i: number): Beneficiario => ({
    kelnu: `3000000${i}`,
    nombre: `Persona${i}`,
    apellido1: 'Ugalde',
    apellido2: null,
    domicilio: null,
    localidad: null,
    nif: null,
    fechaNacimiento: null,
    idConsentimiento: `C-${i}`,
    esMayorDeEdad: true,
  });

  test('for the family: faults are shown, going back or a failed sending loses nothing, and the list shows the request', async ({ velmora }) => {
    // Console messages are collected before signing in, so those of the whole visit can be
    // searched for the account number at the end.
    const consola: string[] = [];
    velmora.page.on('console', (mensaje) => consola.push(mensaje.text()));
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    // An address that is already on record cannot be changed here. Another test below has none on
    // record and can fill the same field in.
    await expect(obligatorio(page, 'Con domicilio en')).not.toBeEditable();
    await obligatorio(page, 'Teléfono').fill('600');
    await pulsar(page, 'Siguiente');
    await expect(page.getByText('Debes introducir un teléfono válido')).toBeVisible();
    await expect(obligatorio(page, 'Teléfono')).toBeFocused();
    await obligatorio(page, 'Teléfono').fill('611222333');
    // The step is left with Enter this time, so submitting from the keyboard is covered besides
    // the button.
    await page.keyboard.press('Enter');

    // The health service knows the account number in its old format.
    await expect(paso(page, 'Datos bancarios')).toBeFocused();
    const cuenta = obligatorio(page, 'Nº de cuenta');
    await expect(cuenta).toHaveValue(/^ES27\s9901\s0042\s1000\s1234\s5678$/);
    await cuenta.fill('');
    // The empty field shows the format of the number.
    await expect(cuenta.and(page.locator(':placeholder-shown'))).toHaveAttribute('placeholder', 'ESXX XXXX XXXX XXXX XXXX XXXX');
    await pulsar(page, 'Siguiente');
    await expect(page.getByText('Debes introducir una cuenta correcta')).toBeVisible();
    // The digits are typed without the country letters, which the field adds itself. The last
    // digit is 1 where the valid number ends in 2, so the length is right but the check digits do
    // not agree, and the error has to stay until the digit is corrected.
    await cuenta.pressSequentially('9121000418450200051331');
    await expect(page.getByText('Debes introducir una cuenta correcta')).toBeVisible();
    await cuenta.press('Backspace');
    await cuenta.press('2');
    await expect(page.getByText('Debes introducir una cuenta correcta')).toBeHidden();
    // The caret stays in place after a digit in the middle changes.
    await cuenta.evaluate((input: HTMLInputElement) => input.setSelectionRange(6, 6));
    await page.keyboard.press('Backspace');
    await page.keyboard.press('2');
    await expect(cuenta).toHaveValue(/^ES91\s2100\s0418\s4502\s0005\s1332$/);
    expect(await barriers(page)).toEqual([]);
    await pulsar(page, 'Siguiente');

    await page.getByRole('checkbox', { name: /Marcos/ }).check();
    await page.getByRole('checkbox', { name: /Irene/ }).check();
    await pulsar(page, 'Siguiente');
    // Marcos and Irene are both ticked, yet one error is expected: only Marcos needs a signed
    // consent.
    await expect(page.getByText('Debes adjuntar el consentimiento firmado')).toHaveCount(1);
    // The wait for the download starts before the press, because an event fired before anyone
    // listens would be missed.
    const descarga = page.waitForEvent('download');
    await pulsar(page, 'Descargar');
    await descarga;
    expect(velmora.received('getDocumentoConsentimiento')[0].address).toMatch(/\/C-1\/ES$/);
    const adjuntar = page.getByLabel('Adjuntar');
    // A text file is turned down, an RTF of exactly 1 MB is taken, and the PDF chosen afterwards
    // replaces it. The PDF is the one that has to reach the server.
    await adjuntar.setInputFiles(fichero('firma.txt', 10));
    await expect(page.getByText('Formato de documento no permitido')).toBeVisible();
    await adjuntar.setInputFiles(fichero('firma.rtf', MIB));
    await expect(page.getByText('firma.rtf (1 MB)')).toBeVisible();
    await adjuntar.setInputFiles(fichero('firma.pdf', 1.5 * MIB));
    await expect(page.getByText('firma.pdf (1.5 MB)')).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await pulsar(page, 'Siguiente');

    await pulsar(page, 'Solicitar');
    await expect(page.getByText('Debes marcar un tramo de renta.')).toBeVisible();
    await expect(page.getByText('Debes marcar el check de acepto las condiciones')).toBeVisible();
    // Both faults of the last step are shown together, and nothing may have been sent while they
    // stand.
    expect(velmora.received('solicitarCopago')).toHaveLength(0);
    await page.getByLabel('Entre 6001 € y 18000 €').check();
    await page.getByLabel('He leído y acepto las anteriores condiciones').check();
    expect(await barriers(page)).toEqual([]);

    // Walks back from the summary to the first step and looks in each for something that has to
    // survive: the attached file, the account field and the telephone. The locators are evaluated
    // when used, so `cuenta` finds the field again after its step has been drawn anew.
    for (const [titulo, queda] of [
      ['Datos de los beneficiarios', page.getByText('firma.pdf (1.5 MB)')],
      ['Datos bancarios', cuenta.and(page.locator('[aria-describedby="cuenta-error"]'))],
      ['Datos del titular', obligatorio(page, 'Teléfono')],
    ] as const) {
      await pulsar(page, 'Volver');
      await expect(paso(page, titulo)).toBeFocused();
      await expect(queda).toBeVisible();
    }
    await expect(obligatorio(page, 'Teléfono')).toHaveValue('611222333');
    // Three presses lead from the holder to the confirmation again, with no fault reported on the
    // way, and the chosen income bracket has to be still marked.
    for (let i = 0; i < 3; i++) await pulsar(page, 'Siguiente');
    await expect(page.getByLabel('Entre 6001 € y 18000 €')).toBeChecked();

    // Only the first sending fails. The form keeps its data, so the same button sends again
    // without anything being retyped.
    velmora.answer('solicitarCopago', { status: 500, times: 1 });
    await pulsar(page, 'Solicitar');
    await leer(page, 'No se pudo completar la solicitud. Inténtalo más tarde.');
    await expect(page.locator('form')).toContainText(IBAN);
    await pulsar(page, 'Solicitar');
    await leer(page, 'Envío realizado con éxito.');

    // Index 1 is the second sending, after the failed one. The file's field name is made from the
    // beneficiary's number, and the same name stands in that person's `consentimiento` entry
    // below; this links the upload to its owner. The name the patient gave the file travels
    // separately.
    const { body, files } = velmora.received('solicitarCopago')[1];
    expect(files).toMatchObject([{ field: 'consentimiento20000001.pdf', name: 'firma.pdf' }]);
    const { beneficiarios, ...campos } = body;
    // Comparing a list of "name=value" strings pins the order of the fields as well as their
    // values, so an added, missing or moved field fails the test. `beneficiarios` is taken out
    // first because it travels as JSON text.
    expect(Object.entries(campos).map(([nombre, valor]) => `${nombre}=${valor}`)).toEqual([
      'nombre=Ana',
      'apellido1=Ferrán',
      'apellido2=Olmedo',
      'nif=11111111H',
      'domicilio=Calle del Álamo, 14 3 B',
      'codigoPostal=20801',
      'localidad=Orvalde',
      'telefono=611222333',
      'email=ana.ferran@correo.example',
      'titularCuenta=Ana Ferrán Olmedo',
      'titularCuentaNombre=Ana',
      'titularCuentaApellido1=Ferrán',
      'titularCuentaApellido2=Olmedo',
      'nifTitularCuenta=11111111H',
      `cuenta=${IBAN}`,
      'idioma=es',
      'nivelRenta=2',
    ]);
    expect(JSON.parse(beneficiarios)).toMatchObject([
      { kelnu: '20000001', show: true, docAdjunto: true, consentimiento: 'consentimiento20000001.pdf' },
      { kelnu: '20000002', show: true },
    ]);

    await expect(page.getByText('Ya has enviado una solicitud para el periodo actual.')).toBeVisible();
    await expect(boton(page, 'Tramitar Ayuda')).toBeDisabled();
    // The list shows the request just sent, with the patient first and then the two people ticked.
    await expect(solicitudes(page).first().getByRole('listitem')).toHaveText([/ANA/, /MARCOS/, /IRENE/]);

    // Only the request contains the account number.
    const otras = velmora.server.log.filter(({ operation }) => operation !== 'solicitarCopago');
    expect(JSON.stringify([consola, otras]).replace(/\s|\\u2000/g, '')).not.toContain('0418450200051332');
  });

  test('an account number that is pasted after the one on record replaces it, also where the keyboard composes it', async ({ velmora, page }) => {
    await velmora.signIn('completa', WIZARD);
    await obligatorio(page, 'Teléfono').fill('611222333');
    await pulsar(page, 'Siguiente');
    const cuenta = obligatorio(page, 'Nº de cuenta');
    // Text composed by an on-screen keyboard cannot be produced with Playwright's keyboard
    // methods, so it is sent through the Chrome DevTools protocol. This ties the test to Chromium.
    const teclado = await page.context().newCDPSession(page);
    const otra = 'IBAN ES79 2100 0813 6101 2345 6789';
    const pegar: Record<string, () => Promise<unknown>> = {
      pegada: () => page.keyboard.insertText(otra),
      compuesta: async () => {
        // The text is first set as an unfinished composition and then committed. The field may
        // neither disturb the composition nor keep the number that stood before it.
        await teclado.send('Input.imeSetComposition', { text: otra, selectionStart: otra.length, selectionEnd: otra.length });
        await teclado.send('Input.insertText', { text: otra });
      },
    };
    for (const [como, hacer] of Object.entries(pegar)) {
      // The field is reset for each way of entering the number. Otherwise the second round would
      // start from the result of the first and could pass without anything having been replaced.
      await cuenta.fill(IBAN);
      await cuenta.press('End');
      await hacer();
      await expect(cuenta, como).toHaveValue(/^ES79\s2100\s0813\s6101\s2345\s6789$/);
    }
    // A number with one digit too many, or of another country, is reported.
    await cuenta.press('End');
    await cuenta.press('1');
    await expect(page.getByText('Debes introducir una cuenta correcta')).toBeVisible();
    await cuenta.fill('SE45 5000 0000 0583 9825 7466');
    await expect(page.getByText('La cuenta debe ser española: su número empieza por ES')).toBeVisible();
  });

  test('for the patient alone it has three steps; in Basque, on a phone, with the server’s own words for a refusal', async ({ velmora }) => {
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await enEuskera(velmora, 'euskera', WIZARD);
    await pulsar(page, 'Hurrengoa');
    await expect(paso(page, 'Banku-datuak')).toBeVisible();
    // The letter is typed in lower case, and the wizard still has to accept the document and move
    // on.
    await obligatorio(page, 'Kontuaren titularraren NANa/IFZa').fill('22222222j');
    await obligatorio(page, 'Kontu-zenbakia').fill(IBAN);
    expect(await cutTexts(page)).toEqual([]);
    await pulsar(page, 'Hurrengoa');
    // The confirmation follows the bank step directly, since this patient has no beneficiaries to
    // choose.
    await expect(paso(page, 'Baieztapena')).toBeVisible();
    await expect(page.locator('form')).toContainText(/ADIERAZTEN DU \*\*\s+KELNU 01000002\s+osasun-txartelaren titularra dela/);
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();
    expect(await cutTexts(page)).toEqual([]);
    velmora.answer('solicitarCopago', { status: 409, body: { detail: 'Eskaera bat dago jada. [CP-12]' } });
    await pulsar(page, 'Eskatu');
    await leer(page, 'Eskaera bat dago jada. [CP-12]');
    // With nobody added, `beneficiarios` is still sent, as the text of an empty JSON array, and
    // the language follows the page.
    expect(velmora.received('solicitarCopago')[0].body).toMatchObject({ beneficiarios: '[]', idioma: 'eu' });
    // After the refusal the form is still alive, and the patient can go back a step.
    await pulsar(page, 'Itzuli');
    await expect(paso(page, 'Banku-datuak')).toBeVisible();
  });

  test('accepts at most eight people and 16 MB of consents, and sends no consent of an unticked person', async ({ velmora }) => {
    // Nine adults are one more than the limit. The account comes with the data, so two presses are
    // enough to reach the list of people.
    datos(velmora, {
      beneficiarios: Array.from({ length: 9 }, (_, i) => adulto(i + 1)),
      cuentaBancaria: { titular: '', nifTitular: '11111111H', cuenta: IBAN },
    });
    const page = await velmora.signIn('completa', WIZARD);
    for (let i = 0; i < 2; i++) await pulsar(page, 'Siguiente');
    const persona = (i: number) => page.getByRole('checkbox', { name: `Persona${i}` });
    for (let i = 1; i <= 9; i++) await persona(i).check();
    await pulsar(page, 'Siguiente');
    await leer(page, 'selecciona una máximo de 8 beneficiarios');
    // Unticking 3 to 9 leaves persons 1 and 2, each with an upload field. Two files of 9 MB make
    // 18 MB, over the limit of 16.
    for (let i = 3; i <= 9; i++) await persona(i).uncheck();
    for (const i of [0, 1])
      await page
        .getByLabel('Adjuntar')
        .nth(i)
        .setInputFiles(fichero(`${i}.pdf`, 9 * MIB));
    await pulsar(page, 'Siguiente');
    await leer(page, 'no puede superar los: 16Mb');
    // Unticking person 1 brings the total down to 9 MB. The file that had been attached for them
    // must not be sent, which the last check of this test confirms.
    await persona(1).uncheck();
    await pulsar(page, 'Siguiente');
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();

    // A patient who leaves meanwhile can use the next page, and still reads how the sending ended.
    velmora.answer('solicitarCopago', { delay: 2000 });
    await pulsar(page, 'Solicitar');
    await expect(page.getByText('Comprobando archivos...')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.goBack();
    await pulsar(page, 'Salir');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The address is noted while the sending is still under way. When the result arrives, its
    // message may appear but must not move the patient to another page.
    const aqui = page.url();
    await leer(page, 'Envío realizado con éxito.');
    expect(page.url()).toBe(aqui);
    expect(velmora.received('solicitarCopago')[0].files).toMatchObject([{ field: 'consentimiento30000002.pdf' }]);
  });

  test('the patient can type what the health service does not know, or has wrong', async ({ velmora }) => {
    // The French account is not offered for editing: the bank field is expected empty. The address
    // error shows on loading, before any press, because the e-mail on record ends in a stray
    // comma.
    const francesa = { titular: 'Ana', nifTitular: '11111111H', cuenta: 'FR1420041010050500013M02606' };
    datos(velmora, { cuentaBancaria: francesa }, { domicilio: null, email: 'ana@correo.example ,', apellido2: null });
    const page = await velmora.signIn('completa', WIZARD);
    await expect(page.getByText('Debes introducir un correo electrónico válido')).toBeVisible();
    await pulsar(page, 'Siguiente');
    await expect(obligatorio(page, 'Con domicilio en')).toBeFocused();
    await obligatorio(page, 'Con domicilio en').fill('Calle Menor, 2');
    await obligatorio(page, 'Correo electrónico').fill('ana@correo.example');
    await pulsar(page, 'Siguiente');
    await expect(obligatorio(page, 'Nº de cuenta')).toHaveValue('');
    await obligatorio(page, 'Nº de cuenta').fill(IBAN);
    await pulsar(page, 'Siguiente');
    // The missing second surname did not stop the first step; it is asked for here, as part of the
    // account holder's name.
    await expect(page.getByText('Debes introducir el segundo apellido del titular de la cuenta')).toBeVisible();
  });

  test('on a phone, with no first name, a foreign account as long as a Spanish one, and a consent with a very long name', async ({ velmora }) => {
    // This number has 20 characters, as many as a Spanish account number in its old format has
    // digits. Length alone must not turn it into a Spanish account.
    const lituana = { titular: 'Ana', nifTitular: '11111111H', cuenta: 'LT121000011101001000' };
    datos(velmora, { cuentaBancaria: lituana, beneficiarios: [adulto(1)] }, { nombre: null });
    await velmora.page.setViewportSize({ width: 375, height: 667 });
    const page = await velmora.signIn('completa', WIZARD);
    await expect(obligatorio(page, 'Don/Doña')).toHaveValue('Ferrán Olmedo');
    await pulsar(page, 'Siguiente');
    await expect(obligatorio(page, 'Nº de cuenta')).toHaveValue('');
    await obligatorio(page, 'Nombre').fill('Ana');
    await obligatorio(page, 'Nº de cuenta').fill(IBAN);
    await pulsar(page, 'Siguiente');
    await page.getByRole('checkbox').check();
    // The name has no spaces, so a line has no ordinary place to break and the text could push the
    // page wider than the screen.
    const nombre = 'Screenshot_20261226_104512_Escaner_de_documentos_firmado.pdf';
    await page.getByLabel('Adjuntar').setInputFiles(fichero(nombre, 10));
    for (const titulo of ['Datos de los beneficiarios', 'Confirmación']) {
      if (titulo === 'Confirmación') await pulsar(page, 'Siguiente');
      await expect(paso(page, titulo)).toBeVisible();
      await expect(page.getByText(nombre)).toBeVisible();
      // A positive difference means that the page scrolls sideways: a content width of 390 on a
      // screen of 375 gives 15 and fails.
      expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth), titulo).toBeLessThanOrEqual(0);
    }
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();
    await pulsar(page, 'Solicitar');
    await leer(page, 'Envío realizado con éxito.');
  });

  test('for another person: their own data, and the e-mail address of the patient who acts for them', async ({ velmora }) => {
    // The section is added before signing in, in a new array that keeps the ones Leo already has.
    // Without it, his account would not have the co-payment pages among its sections.
    velmora.server.paciente('leo').secciones = [...velmora.server.paciente('leo').secciones, 'copago:view'];
    const page = await velmora.signIn('madre', '/usuario/representacion');
    await page
      .getByRole('listitem')
      .filter({ hasText: 'Leo' })
      .getByRole('button', { name: /Acceder/ })
      .click();
    // The change of person has to be complete before the wizard opens, or the form could be asked
    // for in the mother's name.
    await page.waitForURL('**/inicio');
    await velmora.go(WIZARD);
    await expect(obligatorio(page, 'Don/Doña')).toHaveValue('Leo Luna Arrieta');
    // The name belongs to Leo, whereas the e-mail address is that of the person acting for him.
    await expect(obligatorio(page, 'Correo electrónico')).toHaveValue('maite@correo.example');
    await pulsar(page, 'Siguiente');
    await obligatorio(page, 'DNI/NIF del titular de la cuenta').fill('66666666Q');
    await obligatorio(page, 'Nº de cuenta').fill(IBAN);
    await pulsar(page, 'Siguiente');
    await pulsar(page, 'Siguiente');
    await expect(page.locator('form')).toContainText(
      /que actua en nombre de la persona titular de la tarjeta sanitaria\s+KELNU 01000007,\s+y que su representado/,
    );
  });

  /** Fills in the form for one person up to the summary, with the declarations ticked. */
  async function hastaElResumen(velmora: Site): Promise<Page> {
    // Starts from the list instead of opening the wizard directly, so that going back in the
    // browser has the list to return to. With no beneficiaries and an account on record, two
    // presses reach the summary.
    datos(velmora, { cuentaBancaria: { titular: '', nifTitular: '11111111H', cuenta: IBAN } });
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    for (const siguiente of ['Datos bancarios', 'Confirmación']) {
      await pulsar(page, 'Siguiente');
      await expect(paso(page, siguiente)).toBeVisible();
    }
    await page.getByRole('radio').first().check();
    await page.getByRole('checkbox').check();
    return page;
  }

  test.describe('on a phone', () => {
    test.use({ viewport: { width: 375, height: 667 }, hasTouch: true });

    for (const pointer of POINTERS) {
      test(`a double press by ${pointer} is one step: it does not leave the wizard or send an unseen form`, async ({ velmora }) => {
        const page = await hastaElResumen(velmora);
        // Each pair names the button pressed twice and the step it has to reach. From the summary,
        // one "Volver" leads to the bank data; if both presses counted, the holder's data would
        // show instead.
        for (const [pulsado, llega] of [
          ['Volver', 'Datos bancarios'],
          ['Volver', 'Datos del titular'],
          ['Siguiente', 'Datos bancarios'],
          ['Siguiente', 'Confirmación'],
        ]) {
          await pressTwice(boton(page, pulsado), pointer);
          await expect(paso(page, llega)).toBeVisible();
        }
        // "Solicitar" belongs to the step that the last "Siguiente" opens, so a second press
        // falling through to the new step could have sent the form. Nothing may have arrived yet.
        expect(velmora.received('solicitarCopago')).toEqual([]);
        await pressTwice(boton(page, 'Solicitar'), pointer);
        await expect(page.getByText('Envío realizado con éxito.')).toBeVisible();
        await press(boton(page, 'Aceptar'), pointer);
        await page.waitForURL('**/copago');
        // Counted after the return to the list, so that a second sending caused by the double
        // press would show up here.
        expect(velmora.received('solicitarCopago')).toHaveLength(1);
      });
    }
  });

  test('a patient who goes back while the request is sent reads how it ended, and finds the request in the list', async ({ velmora }) => {
    const page = await hastaElResumen(velmora);
    // The request is held from before the press until `soltar` is called, which makes sure that
    // the patient leaves while it is still unanswered.
    const soltar = await retener(page, '**/solicitarCopago*');
    await pulsar(page, 'Solicitar');
    await expect(page.getByRole('dialog', { name: 'Envío de solicitud' })).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('link', { name: 'Tramitar Ayuda' })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Counted while the sending is held. The later count of one more therefore proves that the
    // open list was refreshed by the result, without a reload by the patient.
    const antes = await solicitudes(page).count();
    soltar();
    await leer(page, 'Envío realizado con éxito.');
    await expect(page.getByText('Ya has enviado una solicitud para el periodo actual.')).toBeVisible();
    await expect(solicitudes(page)).toHaveCount(antes + 1);
  });

  test('a refusal leads to the list by itself, and the server’s words stay on screen', async ({ velmora }) => {
    velmora.answer('getDatosCopago', { status: 409, body: { detail: 'El plazo está cerrado.' } });
    const page = await velmora.signIn('completa', '/copago');
    await page.getByRole('link', { name: 'Tramitar Ayuda' }).click();
    // The first request for the list comes from signing in, the second from being led back.
    // Waiting for it before closing the dialog shows that the return does not depend on pressing
    // Aceptar.
    await expect.poll(() => velmora.received('getSolicitudes').length).toBe(2);
    await leer(page, 'El plazo está cerrado.');
    await expect(page).toHaveURL(velmora.address('copago'));
  });

  test('without the data there is no form, and the app leads back to the list', async ({ velmora }) => {
    velmora.expectReports = true;
    velmora.answer('getDatosCopago', { status: 500 });
    const page = await velmora.signIn('completa', WIZARD);
    await expect(boton(page, 'Siguiente')).toHaveCount(0);
    await leer(page, 'No se han podido obtener los datos del paciente');
    await page.waitForURL('**/copago');
  });
});

test('a signed consent that is dropped on its field is attached, as in every other form', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/copago/solicitud-ayuda');
  await pulsar(page, 'Siguiente');
  await pulsar(page, 'Siguiente');
  await page.getByRole('checkbox', { name: /Marcos/ }).check();
  // The drop aims at the middle of the box: one at x 20 with a width of 300 is hit at x 170.
  // `boundingBox` gives null for an element that is not visible, and the test would stop here.
  const { x, y, width, height } = (await page.locator('datos-beneficiarios .adjuntar').boundingBox())!;
  const raton = await page.context().newCDPSession(page);
  const data = { items: [], files: [fichero('firma.pdf', 1000)], dragOperationsMask: 1 };
  // The order matters: a page has to accept the drag while it is over the target before the
  // browser delivers a drop.
  for (const type of ['dragEnter', 'dragOver', 'drop'] as const)
    await raton.send('Input.dispatchDragEvent', { type, x: x + width / 2, y: y + height / 2, data });
  await expect(page.getByText('firma.pdf')).toBeVisible();
  // A browser may open a dropped file by itself when the page does not handle it, so no further
  // tab may have appeared.
  expect(page.context().pages()).toHaveLength(1);
});

test('a telephone with its prefix and a DNI with its hyphens are accepted from the record as if they were pasted', async ({ velmora, page }) => {
  const { nombre, apellido1, apellido2 } = velmora.server.paciente('completa').datos;
  const domicilio = { domicilio: 'Calle Mayor, 1', localidad: 'Orvalde', codigoPostal: '20801' };
  const datosTitular = { nombre, apellido1, apellido2, nif: '11111111H', email: 'ana@correo.example', telefono: '+34 600 100 001', ...domicilio };
  velmora.answer('getDatosCopago', {
    body: { datosTitular, beneficiarios: [], cuentaBancaria: { titular: nombre, nifTitular: '11.111.111-H', cuenta: 'ES9121000418450200051332' } },
  });
  await velmora.signIn('completa', '/copago/solicitud-ayuda');
  // Waiting for the field first gives the next line its meaning: before the form is drawn, a count
  // of zero errors would hold anyway.
  await expect(page.getByLabel('Teléfono')).toBeVisible();
  await expect(page.getByText('Debes introducir un teléfono válido')).toHaveCount(0);
  await page.getByLabel('Teléfono').fill('600100001');
  await pulsar(page, 'Siguiente');
  await pulsar(page, 'Siguiente');
  await page.getByRole('radio').first().check();
  await page.getByRole('checkbox').check();
  await pulsar(page, 'Solicitar');
  // The press does not wait for the request to arrive at the server, so its arrival is polled
  // before the body is read.
  await expect.poll(() => velmora.received('solicitarCopago')).toHaveLength(1);
  // The telephone is the one typed above, while the document number comes from the record:
  // "11.111.111-H" has to arrive as "11111111H".
  expect(velmora.received('solicitarCopago')[0].body).toMatchObject({ telefono: '600100001', nifTitularCuenta: '11111111H' });
});
