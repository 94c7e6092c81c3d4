/*
 * Drives the reports pages in a browser: the lists and their filters, the report window, printing,
 * and the form that asks for copies. A test first changes the patient's record on the test server
 * or replaces the answer of an operation, and then signs in or opens the page, because the lists
 * are read on arrival. It then works through visible names and roles, and reads what the server
 * received where the request itself matters. The patient's record is shared between server and
 * test, so a change made after the page has read it would come too late.
 */
import { EstadoInforme, type Informe, type SolicitudPruebaVantea } from '@core/api/salud/informes.records';
import { MALICIA } from '@server/paciente/muestra';
import { dia } from '@server/world/tiempo';
import { barriers, boton, cutTexts, enEuskera, expect, hojas, pestana, retener, tabTo, test, ventana, type Page, type Site } from './support';

/**
 * The search starts at the tab panel and is repeated at each use, so the same expression gives the
 * rows of whichever tab is selected at that moment. A role query leaves out hidden elements, so a
 * panel that is present but hidden adds no rows.
 */
const filas = (page: Page) => page.getByRole('tabpanel').locator('.lista__fila');
/**
 * Without `exact`, a name matches any part of a label in any case, and “Centro” could then find
 * more than one combo box and stop the test.
 */
const filtro = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
const ANALITICAS = 'Analíticas y pruebas complementarias';
const PRIMARIA = 'Informes de Atención Primaria';

/** Signs Ana in with fewer sections, or with more. */
async function entrar(velmora: Site, { sin = [], con = [], route = '/informes' }: { sin?: string[]; con?: string[]; route?: string } = {}) {
  const ana = velmora.server.paciente('completa');
  // Removal comes first and addition second, so a code given in both `sin` and `con` ends up in
  // the list. The record must be complete before `signIn`, which loads the page.
  ana.secciones = [...ana.secciones.filter((seccion) => !sin.includes(seccion)), ...con];
  return velmora.signIn('completa', route);
}

/**
 * `datos` is spread last, so a test can replace any default, also with null. The title uses the
 * trimmed number while `idInforme` keeps its spaces: ' C+2&x=1 ' gives the title “Informe
 * C+2&x=1”.
 */
const informe = (idInforme: string, datos: Partial<Informe> = {}): Informe => ({
  idInforme,
  titulo: `Informe ${idInforme.trim()}`,
  fecha: dia(-3),
  centro: 'HOSPITAL DE DÍA',
  servicio: 'Cardiología',
  tipoInforme: 1,
  ...datos,
});

test.describe('reports of specialised care', () => {
  test('are found by service and centre in any spelling, and the chosen one opens, without a mouse', async ({ velmora }) => {
    // Eleven reports with eight to a page: the first page is full and the second holds three. The
    // last three differ in the spelling of service and centre, or have neither.
    const informes = [
      ...Array.from({ length: 8 }, (_, i) => informe(`U${i}`, { servicio: 'URGENCIAS', centro: 'Hospital de Montarbe' })),
      informe('C1'),
      informe(' C+2&x=1 ', { servicio: 'CARDIOLOGIA', centro: 'Hospital de Dia' }),
      informe('P', { servicio: null, centro: null }),
    ];
    velmora.answer('getReferenciasHCDSNSPaciente', { body: informes });
    const page = await velmora.signIn('completa', '/informes');
    await expect(filas(page)).toHaveCount(8);
    expect(await barriers(page)).toEqual([]);
    // The list is left on its second page on purpose. The filter chosen below matches eight
    // reports, and they can all be seen at once only if the list goes back to its first page.
    await boton(page, '2').click();
    await expect(filas(page)).toHaveCount(3);

    const [servicio, centro] = [filtro(page, 'Servicio'), filtro(page, 'Centro')];
    // “Cardiología” and “CARDIOLOGIA” have to become one option, and so do the two spellings of
    // the day hospital. A report with a null service is listed under “Primaria”, whereas a null
    // centre adds no option at all.
    await expect(servicio.getByRole('option')).toHaveText(['Todos los servicios', 'Urgencias', 'Cardiologia', 'Primaria']);
    await expect(centro.getByRole('option')).toHaveText(['Todos los centros', 'Hospital de Montarbe', 'Hospital de Día']);
    await centro.selectOption('Hospital de Montarbe');
    await expect(filas(page), 'from the first page on').toHaveCount(8);
    // Both filters apply together. The eight reports of Montarbe all belong to Urgencias, so
    // Primaria leaves nothing; once the centre is released, the one report without a service
    // remains.
    await servicio.selectOption('Primaria');
    await expect(page.getByText('No dispones de ningún informe', { exact: true })).toBeVisible();
    await centro.selectOption('Todos los centros');
    await expect(filas(page)).toHaveText(/Informe P/);
    await servicio.selectOption('Cardiologia');
    await centro.selectOption('Hospital de Día');
    await expect(filas(page)).toHaveCount(2);

    const segundo = boton(page, 'Informe C+2&x=1');
    await tabTo(segundo);
    await page.keyboard.press('Enter');
    await expect(ventana(page, 'Informe C+2&x=1').locator('canvas')).toContainText('Ana Ferrán Olmedo');
    // `searchParams` decodes the address as a server would. Sent unescaped, the number would be
    // cut at “&” and its “+” read as a space, giving “C 2”. Equality therefore shows that it was
    // both escaped and trimmed.
    expect(new URL(velmora.received('getInforme')[0].address, velmora.server.origin).searchParams.get('idInforme')).toBe('C+2&x=1');
    await page.keyboard.press('Escape');
    await expect(segundo).toBeFocused();
  });

  test('a report that fails says so in its window, and a refused one in a single message', async ({ velmora }) => {
    velmora.answer('getReferenciasHCDSNSPaciente', { body: [informe('perdido'), informe('restringido'), informe('', { titulo: 'Sin número' })] });
    const page = await velmora.signIn('completa', '/informes');
    const fallo = 'Ha habido un problema al cargar el informe. Inténtalo más tarde.';
    await boton(page, 'Informe perdido').click();
    await expect(ventana(page, 'Informe perdido')).toContainText(fallo);
    await page.keyboard.press('Escape');
    await boton(page, 'Sin número').click();
    await expect(page.getByRole('dialog')).toContainText(fallo);
    await boton(page, 'Aceptar').click();
    await boton(page, 'Informe restringido').click();
    // The locator carries no name, so a second open dialog would make this assertion fail. That is
    // how the “single message” of the title is checked.
    await expect(page.getByRole('dialog')).toHaveText(/solo se puede consultar en tu centro de salud/);
    // Three reports were clicked but two requests are expected: the one with an empty number has
    // to fail in the page, without asking the server.
    expect(velmora.received('getInforme')).toHaveLength(2);
  });

  test('the summary of the history is read, saved and printed whole; the list prints without its controls', async ({ velmora }) => {
    // The test itself makes the PDF.
    await velmora.page.addInitScript(() => (window.print = () => document.body.classList.add('imprimiendo')));
    const page = await velmora.signIn('completa', '/informes');
    await expect(filas(page)).toHaveCount(8);
    // `page.pdf` renders with the print style sheet, so the text of the sheets shows what would
    // reach the paper: the eight rows of the current page, and none of the controls around them.
    const lista = (await hojas(await page.pdf({ format: 'A4' }))).join(' ');
    expect(lista.match(/Informe de \S+/g)).toHaveLength(8);
    expect(lista).not.toMatch(/Buscador|Solicitar informe|Todos los centros|Información sobre/);

    await boton(page, 'Historia Clínica Resumida').click();
    const visor = ventana(page, 'Historia Clínica Resumida');
    await expect(visor.locator('canvas')).toContainText('Historia clínica resumida');
    // The wait for the download starts before the click. Started afterwards, it could miss a
    // download that begins at once and would then run into its timeout.
    const [descarga] = await Promise.all([page.waitForEvent('download'), boton(visor, 'Descargar').click()]);
    expect(descarga.suggestedFilename()).toMatch(/^Historia Clínica Resumida_\d+\.pdf$/);
    await boton(visor, 'Imprimir').click();
    // The replacement for `window.print` adds this class, so its presence means that the app has
    // prepared its pages and asked for printing. A PDF made before that moment could lack pages.
    await expect(page.locator('body.imprimiendo')).toBeVisible();
    // Such a sheet is lower than a page of the report.
    expect(await hojas(await page.pdf({ format: 'Letter', landscape: true })), 'a sheet for each page').toHaveLength(3);
    // What was built for the printer has to leave the document again, while the window with the
    // report stays open.
    await expect(page.locator('.print-page')).toHaveCount(0);
    await expect(visor).toBeVisible();
  });
});

test('the phone prints a report through its own printer', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/informes');
  await boton(page, 'Historia Clínica Resumida').click();
  await boton(page, 'Imprimir').click();
  await expect.poll(() => velmora.device.called('Printer.print').length).toBe(1);
  // `called` gives one list of arguments for each call, so the double brackets take the two
  // arguments of the first call.
  const [[documento, opciones]] = velmora.device.called('Printer.print');
  expect(opciones).toEqual({ name: 'Historia Clínica Resumida.pdf' });
  // One JPEG image for each page of the summary, three in all, the same number as the sheets of
  // the browser's print above.
  expect(String(documento).match(/<img src="data:image\/jpeg/g)).toHaveLength(3);
});

test.describe('tests and laboratory', () => {
  // The description contains “(Word)”, which the page is expected to leave out: “Resultado (Word)
  // A” is looked for below as “Resultado A”. The dates of reception and extraction lie five and
  // seven days back, later than the request's own ten.
  const resultado = (idInforme: string, estadoInforme: number, mas = {}) => ({
    idInforme,
    titulo: `Título ${idInforme}`,
    fechaRecepcion: dia(-5),
    fechaExtraccion: dia(-7),
    descripcion: `Resultado (Word) ${idInforme}`,
    estadoInforme,
    tipoInforme: 116,
    ...mas,
  });
  // `listaPruebas` repeats the name of the request unless `mas` replaces it. The filter by test
  // works on that list, so a request can be found by a name that is not its title.
  const solicitud = (prueba: string, listaInformes: SolicitudPruebaVantea['listaInformes'], mas = {}): SolicitudPruebaVantea => ({
    prueba,
    fechaSolicitud: dia(-10),
    especialidad: 'MEDICINA DE FAMILIA',
    listaInformes,
    listaPruebas: [{ id: 1, prueba }],
    ...mas,
  });

  test('without the laboratory system, a request is a row; its reports open in the row, and close after another main tab', async ({ velmora }) => {
    // Three states in one request: A can be opened, B is blocked and explains why, and C has a
    // state that the page has to show as “No disponible”.
    const varios = [
      resultado('A', EstadoInforme.Disponible, { comentarios: `Bien.\nSigue así.${MALICIA}` }),
      resultado('B', EstadoInforme.Bloqueado),
      resultado('C', 7),
    ];
    velmora.answer('getSolicitudesPruebasVanteaPaciente', {
      body: [
        solicitud('ECOGRAFÍA', varios, { listaPruebas: [{ id: 1, prueba: 'HÍGADO' }, { id: 2, prueba: 'RIÑÓN' }] }), // prettier-ignore
        solicitud('CULTIVO', [resultado('D', EstadoInforme.PendienteValidacion)], { fechaSolicitud: dia(-2) }),
        ...Array.from({ length: 7 }, (_, i) => solicitud(`PRUEBA ${i}`, [], { fechaSolicitud: dia(-30 - i) })),
      ],
    });
    const page = await entrar(velmora, { sin: ['pravu:view'] });
    await pestana(page, ANALITICAS).click();
    // There are nine requests and eight fit on the page. CULTIVO is second in the answer but two
    // days old against ten, so it must come first; its one report awaits validation, hence no
    // button.
    await expect(filas(page)).toHaveCount(8);
    await expect(filas(page).first()).toContainText('CULTIVO');
    await expect(filas(page).first().getByRole('button')).toHaveCount(0);
    expect(velmora.received('getAnaliticasPRAVUPaciente')).toEqual([]);

    // The option is written without accents and stands for “RIÑÓN”, one of the two tests inside
    // the ECOGRAFÍA request, whose title does not mention it.
    await filtro(page, 'Prueba').selectOption('Rinon');
    await tabTo(boton(page, 'Ver más'));
    await page.keyboard.press('Enter');
    await expect(boton(page, 'Ocultar')).toHaveAttribute('aria-expanded', 'true');
    // The request itself counts as a row and so do the three reports opened inside it, which makes
    // four.
    await expect(filas(page)).toHaveCount(4);
    // The outer row contains the text of its reports and therefore matches the filter too.
    // `last()` takes the innermost match, because a nested row comes after its container in the
    // document.
    await expect(filas(page).filter({ hasText: 'Resultado C' }).last()).toContainText('No disponible');
    await filas(page).filter({ hasText: 'Resultado B' }).last().getByRole('button', { name: 'Bloqueado' }).click();
    await expect(page.locator('.ayuda:popover-open')).toHaveText('Este informe no está disponible, por favor consulta con tu centro de salud');
    await page.keyboard.press('Escape');
    expect(await barriers(page)).toEqual([]);

    await boton(page, 'Comentarios').click();
    // Escape is pressed while the comments are open and has to leave them open: the next line
    // still finds the window, and its own button closes it. There the markup of the comment must
    // appear as plain text.
    await page.keyboard.press('Escape');
    await expect(ventana(page, 'Comentarios profesional')).toContainText('Sigue así.<img');
    await boton(page, 'Cerrar').click();
    await boton(page, 'Resultado A').click();
    await expect(ventana(page, 'Título A').locator('canvas')).toBeVisible();
    await page.keyboard.press('Escape');

    // A visit to primary care leaves the request unfolded, but a visit to specialised care folds
    // it. Both ways are walked because the state has to survive one change of tab and not the
    // other.
    await pestana(page, PRIMARIA).click();
    await pestana(page, ANALITICAS).click();
    await expect(boton(page, 'Ocultar'), 'still open').toBeVisible();
    await pestana(page, 'Informes de Atención Especializada').click();
    await pestana(page, ANALITICAS).click();
    await expect(boton(page, 'Ver más')).toBeVisible();
    expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
  });

  test('with the laboratory system, each report is a row, the latest first, and a blood test appears once', async ({ velmora }) => {
    velmora.answer('getSolicitudesPruebasVanteaPaciente', {
      body: [
        solicitud('ANALÍTICA', [resultado('doble', EstadoInforme.Disponible)]),
        solicitud('ECOGRAFÍA', [resultado('A', EstadoInforme.Disponible), resultado('otra', EstadoInforme.Disponible, { tipoInforme: 111 })]),
      ],
    });
    const analitica = (idInforme: string, fechaRegistro: number) => ({
      idInforme,
      fechaRegistro,
      fechaFirma: dia(-1),
      estadoInforme: 0,
      servicio: idInforme,
    });
    velmora.answer('getAnaliticasPRAVUPaciente', { body: [analitica('igual', dia(-10)), analitica('nueva', dia(-4))] });
    // The delay holds back the past result, so that three rows can be counted and the filter
    // changed before the fourth arrives. The text check on the titles then waits until it is
    // there.
    velmora.answer('getAnaliticasPRAVUPacienteHistorico', { body: [analitica('vieja', dia(-900))], delay: 1500 });
    const page = await entrar(velmora, { sin: ['comentariosAnaliticas:view'] });
    await pestana(page, ANALITICAS).click();
    await expect(filas(page)).toHaveCount(3);
    // The patient can change a filter back while past results are still on their way.
    await filtro(page, 'Especialidad').selectOption('Medicina de familia');
    await expect(filas(page)).toHaveCount(1);
    await expect(filtro(page, 'Especialidad').getByRole('option')).toHaveText(['Todas las especialidades', 'Laboratorio', 'Medicina de familia']);
    await filtro(page, 'Especialidad').selectOption('Todas las especialidades');
    // The dates run four, five, ten and 900 days back. The request ANALÍTICA has the same date as
    // the laboratory's “igual” and must not add a row of its own; neither may the report of type
    // 111.
    await expect(filas(page).locator('.lista__titulo')).toHaveText(['ANALITICA - nueva', 'ECOGRAFIA', 'ANALITICA - igual', 'ANALITICA - vieja']);
    await boton(page, 'ANALITICA - vieja').click();
    await expect(ventana(page, 'Informe de Laboratorio').locator('canvas')).toBeVisible();
  });
});

test.describe('a list that is empty, late, failed or refused says so', () => {
  const sinPruebas = 'No se pudo recuperar el listado de analíticas y pruebas complementarias';
  const SOLICITUDES = 'getSolicitudesPruebasVanteaPaciente';
  const LABORATORIO = ['getAnaliticasPRAVUPaciente', 'getAnaliticasPRAVUPacienteHistorico'];
  // A case without `en` looks at the tab that is open on arrival. `dialogo` is given where one
  // source fails and the other still fills the list; where the whole list is lost, the panel says
  // so and no dialog may open.
  for (const { caso, operaciones, status, en, texto, dialogo } of [
    {
      caso: 'specialised care fails',
      operaciones: ['getReferenciasHCDSNSPaciente'],
      status: 500,
      texto: 'No se pudo recuperar el listado de informes',
    },
    {
      caso: 'primary care fails',
      operaciones: ['getListadoInformesWebPublicados'],
      status: 500,
      en: PRIMARIA,
      texto: 'No se pudo recuperar el listado de informes de Atención Primaria',
    },
    { caso: 'tests and laboratory fail', operaciones: [SOLICITUDES, ...LABORATORIO], status: 500, en: ANALITICAS, texto: sinPruebas },
    {
      caso: 'only the tests fail',
      operaciones: [SOLICITUDES],
      status: 500,
      en: ANALITICAS,
      texto: 'Analíticas y pruebas disponibles',
      dialogo: 'No se pudieron recuperar las pruebas complementarias. Inténtalo más tarde.',
    },
    {
      caso: 'only the laboratory fails',
      operaciones: LABORATORIO,
      status: 500,
      en: ANALITICAS,
      texto: 'Analíticas y pruebas disponibles',
      dialogo: 'No se pudieron recuperar las analíticas. Inténtalo más tarde.',
    },
    {
      caso: 'the laboratory refuses',
      operaciones: ['getAnaliticasPRAVUPaciente'],
      status: 409,
      en: ANALITICAS,
      texto: 'Analíticas y pruebas disponibles',
      dialogo: 'Vuelve mañana.',
    },
  ]) {
    test(caso, async ({ velmora }) => {
      // The same detail is sent with each status, but the page may repeat it for 409 alone. The
      // cases with 500 expect the app's own words, so they also show that a server's text is not
      // passed on there.
      for (const operacion of operaciones) velmora.answer(operacion, { status, body: { detail: 'Vuelve mañana.' } });
      const page = await velmora.signIn('completa', '/informes');
      if (dialogo) {
        await expect(page.getByRole('dialog')).toHaveText(new RegExp(`^\\s*${dialogo}\\s*Aceptar\\s*$`));
        await boton(page, 'Aceptar').click();
      }
      // The dialog has already been answered before the tab is chosen, so the lists of that tab
      // are read on arrival and not when it is opened.
      if (en) await pestana(page, en).click();
      await expect(page.getByRole('tabpanel').getByText(texto, { exact: true })).toBeVisible();
      // Two laboratory operations can fail together. A second message after the first was accepted
      // would be found here.
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(page.locator('.cargando')).toHaveCount(0);
    });
  }

  test('with no recent results, a failure to read the past ones is not shown as “no results”', async ({ velmora }) => {
    // The requests and the recent results are empty and the past ones fail. If that failure were
    // swallowed, the patient would read that they have no results, although nobody knows.
    for (const operacion of [SOLICITUDES, LABORATORIO[0]]) velmora.answer(operacion, { body: [] });
    velmora.answer(LABORATORIO[1], { status: 500 });
    const page = await velmora.signIn('completa', '/informes');
    await pestana(page, ANALITICAS).click();
    await expect(page.getByRole('tabpanel').getByText(sinPruebas)).toBeVisible();
  });

  test('an empty list', async ({ velmora }) => {
    velmora.answer('getReferenciasHCDSNSPaciente', { body: [], delay: 1500 });
    const page = await velmora.signIn('pocas', '/informes');
    await expect(page.getByRole('tabpanel').getByRole('status')).toContainText('Informes disponibles');
    await expect(page.getByText('No dispones de ningún informe', { exact: true })).toBeVisible();
    await expect(page.getByRole('tab')).toHaveCount(2);
    await expect(page.getByRole('link', { name: 'Subir informe' })).toHaveCount(0);
    await pestana(page, ANALITICAS).click();
    await expect(page.getByText('No dispones de ninguna analítica o prueba')).toBeVisible();
  });
});

test('a patient who may not read reports is led to the home page', async ({ velmora }) => {
  const page = await velmora.signIn('vacia');
  // `pushState` changes the address without telling the router, so the event is sent by hand. The
  // app stays loaded and signed in, and what is tested is its own check of the route, not a fresh
  // start.
  await page.evaluate(() => {
    history.pushState({}, '', 'informes/solicitud');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  await page.waitForURL('**/inicio');
});

test('the health service closes requests and uploads, and a message says why', async ({ velmora }) => {
  const ana = velmora.server.paciente('completa');
  const aviso = { es: `<p>Cerrado por el coronavirus.</p>${MALICIA}`, eu: '<p>Itxita.</p>' };
  // The messages are keyed by section code, and `entrar` adds the same two codes to the sections.
  // The code closes the service and the message under it gives the reason.
  ana.mensajes = { 'solicitudInforme:block': aviso, 'subidaInforme:block': aviso };
  const page = await entrar(velmora, { con: ['solicitudInforme:block', 'subidaInforme:block'] });
  await expect(page.getByText('Cerrado por el coronavirus.')).toBeVisible();
  // The notice holds the word in the middle of a sentence. An exact match needs an element with
  // that word alone, so the page must have wrapped it to give it its colour.
  await expect(page.getByText('coronavirus', { exact: true })).toHaveCSS('color', 'rgb(191, 4, 4)');
  await expect(boton(page, 'Solicitar informe')).toBeDisabled();
  await expect(page.getByRole('heading', { name: 'Subir informes' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Subir informe' })).toHaveCount(0);
  expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
});

test.describe('in Basque, on a phone far from Madrid', () => {
  test.use({ timezoneId: 'Atlantic/Canary', viewport: { width: 375, height: 760 } });

  test('dates are those of Madrid, with the year first; a change of language resets the filters without a new request', async ({ velmora }) => {
    // The number is 23:00 UTC on 4 March 2021: already midnight of the 5th in Madrid, still the
    // 4th in the Canary Islands. A date formatted in the browser's own zone would be one day
    // short.
    velmora.answer('getReferenciasHCDSNSPaciente', { body: [informe('A', { fecha: 1614898800000 }), informe('B', { servicio: null })] });
    const page = await enEuskera(velmora, 'completa', '/informes');
    await expect(filas(page).first()).toContainText('2021/03/05');
    await expect(filtro(page, 'Zerbitzua'), 'folded away on a phone').toBeHidden();
    await page.getByRole('tabpanel').locator('summary').click();
    await filtro(page, 'Zerbitzua').selectOption('Lehen mailakoa');
    await expect(filas(page)).toHaveCount(1);
    for (const tab of await page.getByRole('tab').all()) {
      await tab.click();
      expect(await barriers(page)).toEqual([]);
      expect(await cutTexts(page)).toEqual([]);
    }
    await page.getByRole('tab').first().click();
    // The filters were folded away at the start. Back on this tab they have to be unfolded, since
    // a hidden filter would leave the patient with a shortened list and no visible cause.
    await expect(filtro(page, 'Zerbitzua'), 'in sight while it narrows the list').toBeVisible();
    await velmora.choose('language', 'Castellano');
    await expect(filas(page)).toHaveCount(2);
    await expect(filas(page).first()).toContainText('05/03/2021');
    // One request for the whole test: the second language is drawn from the answer already held.
    expect(velmora.received('getReferenciasHCDSNSPaciente')).toHaveLength(1);
  });
});

test.describe('a request for copies', () => {
  // One entry for each attempt, in order, including those that the server answered with an error.
  // After one failure, the successful form is therefore at index 1.
  const enviadas = (velmora: Site) => velmora.received('enviarSolicitudInformeCentros').map(({ body }) => body.formData);
  const CENTRO = 'Selecciona el centro en el que se generó el informe:';

  async function abrir(velmora: Site, page: Page): Promise<void> {
    await page.getByRole('link', { name: 'Solicitar informe' }).click();
    await expect(ventana(page, 'Atención')).toContainText('comprueba que no lo tienes disponible');
    await expect(ventana(page, 'Atención').getByRole('img')).toHaveJSProperty('complete', true);
    await page.keyboard.press('Escape');
    // The form is used only after the notice has gone, because an open dialog would cover its
    // fields.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }

  test('says what is missing, keeps everything after a failure, and arrives complete', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/informes');
    await abrir(velmora, page);
    await expect(page.getByText('Yo, Ana Ferrán Olmedo, quiero solicitar el siguiente informe:')).toBeVisible();
    await expect(page.getByLabel('Correo electrónico')).toHaveJSProperty('readOnly', true);
    await boton(page, 'Enviar').click();
    // The places for messages exist while they are empty, so the filter keeps those with text. A
    // list in `toHaveText` also fixes number and order, so an extra message fails the test.
    await expect(page.locator('.campo__error').filter({ hasText: /\S/ })).toHaveText(['Debes seleccionar un centro', 'Debes seleccionar una opción']);
    expect(await barriers(page)).toEqual([]);

    // This hospital is not a complete answer by itself: the message about the centre is expected
    // again below, until another choice is made and completed.
    await page.getByLabel(CENTRO).selectOption('Hospital Universitario de Orvania');
    await page.getByLabel('Pruebas radiológicas').check();
    await page.getByLabel('Informes médicos').check();
    // Ticked and unticked at once, to show that a withdrawn document leaves neither fields nor
    // data. Two sets of fields remain, and they arrive as d1 and d3.
    await page.getByLabel('Otros').check();
    await page.getByLabel('Otros').uncheck();
    for (const i of [0, 1]) {
      await page.getByLabel('Servicio', { exact: true }).nth(i).fill(`Servicio ${i}`);
      await page
        .getByLabel('Fecha', { exact: true })
        .nth(i)
        .fill(`0${i + 1}/2021`);
    }
    await page.getByLabel('Código Postal').fill('2080');
    await page.getByLabel('Teléfono').fill('');
    // Typed key by key, as a person would, with a letter among the digits. Even without the letter
    // the number starts with 5 and is refused, while 600100009 passes.
    await page.getByLabel('Teléfono').pressSequentially('5x00100001');
    await boton(page, 'Enviar').click();
    await expect(page.locator('.campo__error').filter({ hasText: /\S/ })).toHaveText([
      'Debes indicar un teléfono válido',
      'Debes introducir un código postal correcto',
      'Debes seleccionar un centro',
    ]);
    await expect(page.getByText('Yo, Ana')).toBeInViewport();
    await page.getByLabel('Teléfono').fill('600100009');
    await page.getByLabel('Código Postal').fill('20802');

    const localidad = page.getByLabel('Localidad');
    // The closing bracket makes the text match the end of “Fuentecárdena (Montarbe)”, in another
    // case. The arrow and Enter then take the suggestion, and its full name is what has to be
    // sent.
    await localidad.fill('montarbe)');
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    await page.getByLabel(CENTRO).selectOption('Centros de Salud');
    await page.getByLabel('Centro en el que se generó el informe:', { exact: true }).fill('centro de salud los tilos');
    velmora.answer('enviarSolicitudInformeCentros', { status: 500, times: 1 });
    await boton(page, 'Enviar').click();
    await expect(page.getByRole('dialog')).toContainText('No se pudo enviar la solicitud. Vuelve a intentarlo.');
    await boton(page, 'Aceptar').click();
    // The first attempt went out with centre 08 and the health centre 3004. After this change,
    // `centroSecundario` must be empty: a leftover code would belong to another kind of centre.
    await page.getByLabel(CENTRO).selectOption('Red de Salud Mental');
    await boton(page, 'Enviar').click();

    const exito = ventana(page, 'Confirmación');
    await expect(exito).toContainText('Recibirás una copia de la petición en tu correo electrónico (ana.ferran@correo.example).');
    await page.keyboard.press('Escape');
    await boton(exito, 'Aceptar').click();
    await page.waitForURL('**/inicio');
    const [primera, segunda] = enviadas(velmora);
    expect(primera).toMatchObject({ centro: '08', centroSecundario: '3004' });
    // `toEqual` ignores the order of keys, so the order of the first six is compared separately,
    // as a list.
    expect(Object.keys(segunda).slice(0, 6)).toEqual(['nombre', 'apellido1', 'apellido2', 'telefono', 'correo', 'domicilio']);
    expect(segunda).toEqual({
      nombre: 'Ana',
      apellido1: 'Ferrán',
      apellido2: 'Olmedo',
      telefono: '600100009',
      correo: 'ana.ferran@correo.example',
      domicilio: 'Calle del Álamo, 14 3 B',
      localidad: 'Fuentecárdena (Montarbe)',
      codigoPostal: '20802',
      centro: '05',
      centroSecundario: '',
      documentos: [
        { id: 'd1', servicio: 'Servicio 0', fecha: '01/2021' },
        { id: 'd3', servicio: 'Servicio 1', fecha: '02/2021' },
      ],
      idioma: 'es',
    });
  });

  test('a centre that was typed before the list arrived is matched with the list, and Back does not open the form again', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/informes');
    // The list of centres is held back until `soltar` is called, so the patient can fill in and
    // send the form while it is still missing.
    const soltar = await retener(page, '**/getCentrosAP*');
    await velmora.go('/informes/solicitud');
    await expect(ventana(page, 'Atención')).toBeVisible();
    await page.keyboard.press('Escape');
    await page.getByLabel(CENTRO).selectOption('Centros de Salud');
    await page.getByLabel('Centro en el que se generó el informe:', { exact: true }).fill('centro de salud los tilos');
    await page.getByLabel('Otros').check();
    await page.getByLabel('Servicio', { exact: true }).fill('Pediatría');
    await page.getByLabel('Fecha', { exact: true }).fill('2020');
    await boton(page, 'Enviar').click();
    await expect(page.getByText('Se está cargando la lista de centros.')).toBeVisible();
    expect(enviadas(velmora)).toEqual([]);
    // The focus leaves the centre field before the list arrives. The name has to be matched
    // without another keystroke, turning the typed lower case into the spelling of the list.
    await page.getByLabel('Fecha', { exact: true }).focus();
    soltar();
    await expect(page.getByLabel('Centro en el que se generó el informe:', { exact: true })).toHaveValue('Centro de Salud Los Tilos');
    await boton(page, 'Enviar').click();
    await expect.poll(() => enviadas(velmora)).toMatchObject([{ centro: '08', centroSecundario: '3004' }]);
    await boton(page, 'Aceptar').click();
    await expect(page).toHaveURL(/inicio$/);
    await page.goBack();
    await expect(page).toHaveURL(/informes$/);
  });

  test('in Basque, by a patient whose e-mail address on record is not valid', async ({ velmora }) => {
    Object.assign(velmora.server.paciente('completa').datos, { email: 'ana.example ' });
    const page = await enEuskera(velmora, 'completa', '/informes/solicitud');
    await boton(ventana(page, 'Kontuz'), 'Itxi').last().click();
    // `fill` waits for an editable field, so this line also shows that the address can be typed
    // here, unlike in the test above, where a valid one is read-only.
    await page.getByLabel('Posta elektronikoa').fill('ana@correo.example');
    await page.getByLabel('Aukeratu txostena egin zen zentroa:').selectOption('Orvaniako Unibertsitate Ospitalea');
    await page.getByLabel('Aukeratu Orvaniako Unibertsitate Ospitaleko zentroa:').selectOption('Ambulatorio de Lezárriz');
    await page.getByLabel('Beste batzuk').check();
    await page.getByRole('textbox', { name: 'Zerbitzua' }).fill('Traumatologia');
    await page.getByLabel('Data', { exact: true }).fill('2020');
    velmora.answer('enviarSolicitudInformeCentros', { status: 409, body: { detail: 'Itxita dago.' }, times: 1 });
    await boton(page, 'Bidali').click();
    await expect(page.getByRole('dialog')).toHaveText(/^\s*Itxita dago\.\s*Onartu\s*$/);
    await boton(page, 'Onartu').click();
    await boton(page, 'Bidali').click();
    await expect(ventana(page, 'Baieztapena')).toContainText('(ana@correo.example)');
    // Index 1 is the attempt after the refusal. It has to carry the corrected address, the codes
    // of both centres and the language of the page.
    expect(enviadas(velmora)[1]).toMatchObject({ correo: 'ana@correo.example', centro: '01', centroSecundario: '17', idioma: 'eu' });
  });
});
