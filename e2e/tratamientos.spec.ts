/*
 * Tests the patient's treatment sheet against a simulated server: medicines, hospital medication
 * and lifestyle advice, on screen, in both languages and on paper. The builders at the top make
 * records with empty fields, and a test overrides what it needs and sets the answer before signing
 * in, because the page requests the sheet when it opens. A wide window shows a table and a narrow
 * one shows cards, so there is a reader for each. The paper tests replace the browser's print
 * function, render the print view to a PDF and compare the text page by page.
 */
import type { EstiloVida, Prescripcion, PrescripcionAmbulatoria } from '@core/api/salud/tratamientos.records';
import { MALICIA } from '@server/paciente/muestra';
import { barriers, boton, brokenWords, cutTexts, expect, hojas, pestana, swipe, tabTo, test, type Locator, type Page, type Site } from './support';

// The device is an hour behind Madrid, where each of these times is the first moment of a day.
test.use({ timezoneId: 'Atlantic/Canary' });
/**
 * In UTC, and so in the Canaries in winter, this is 4 March at 23:00. A page that formatted it in
 * the device's zone would show 04/03/2021 and fail.
 */
const MARZO_2021 = 1_614_898_800_000; // 5 March
const MARZO_2024 = 1_709_766_000_000; // 7 March

/**
 * A prescription with no dose, route or advice. The overrides are spread last, so they win over
 * the defaults, and a dispensacion that is passed replaces the whole empty object.
 */
const prescripcion = (medicamento: string, mas: Partial<Prescripcion> = {}): Prescripcion => ({
  medicamento,
  cuando: null,
  desayuno: null,
  comida: null,
  merienda: null,
  cena: null,
  antesAcostarse: null,
  observaciones: null,
  grupo: 1,
  via: null,
  estado: 1,
  textoEstado: null,
  dispensacion: {},
  ...mas,
});
/**
 * Built like prescripcion, for an item of lifestyle advice. It starts on 5 March 2021, a date that
 * the print test looks for.
 */
const estilo = (descripcion: string, mas: Partial<EstiloVida> = {}): EstiloVida => ({
  descripcion,
  fechaInicio: MARZO_2021,
  fechaFin: 0,
  observaciones: null,
  grupo: 2,
  ...mas,
});
const hospitalaria = (medicamento: string, mas: Partial<PrescripcionAmbulatoria> = {}): PrescripcionAmbulatoria => ({
  idPrescripcion: 1,
  medicamento,
  principioActivo: 'Principio',
  fechaInicio: MARZO_2021,
  fechaFin: null,
  dosis: null,
  unidadesToma: null,
  viaAdministracion: null,
  periodicidad: null,
  diasExcepcion: null,
  ultimaDispensacion: null,
  ...mas,
});

/**
 * Medicines, lifestyle advice and centre arrive in one answer, so three tabs depend on the same
 * request. Call it before signing in, or the page will already have loaded the sample data.
 */
const hoja = ({ answer }: Site, prescripciones: Prescripcion[], estilosVida: EstiloVida[] = [], centro: string | null = 'Centro Uno') =>
  answer('getHojaTratamientoPaciente', { status: 200, body: { prescripciones, estilosVida, centro } });
/**
 * Matches the help window that is open. The tests close it with Escape before they open the next,
 * so that the locator stands for a single element.
 */
const abierta = ({ page }: Site) => page.locator('.ayuda:popover-open');
/** The texts of a medicine's row, cell by cell. */
const fila = async ({ page }: Site, medicamento: string) =>
  (await page.getByRole('row').filter({ hasText: medicamento }).locator('th, td').allInnerTexts()).map((texto) => texto.trim());
/**
 * Finds a medicine as a card, which is a list item. It matches in a narrow window, where the cards
 * take the place of the table.
 */
const tarjeta = ({ page }: Site, medicamento: string) => page.getByRole('listitem').filter({ hasText: medicamento });
const TELEFONO = { width: 375, height: 760 };

test('how to take each medicine and when to collect it: each value is in its place, in the table and on the card', async ({ velmora }) => {
  const [{ page }, envases] = [velmora, { numEnvases: 2, numUnidades: 28 }];
  // The two medicines complement each other. Velorin has nearly every value, among them a count of
  // 0 that must appear as "0". Nadolex has few, and its end date of 0 must leave the cell empty
  // and not appear as a day in 1970.
  hoja(velmora, [
    prescripcion('Velorin 20 mg', {
      estado: 3,
      via: 'Oral',
      cuando: 'Diario',
      desayuno: '1',
      cena: '1/2',
      observaciones: 'Con agua.\nSin tumbarse.',
      dispensacion: {
        fechaProximaDispensacion: MARZO_2024,
        envasesProximaDispensacion: 3,
        duracionProximaDispensacion: '28',
        fechaUltimaDispensacion: MARZO_2021,
        envasesUltimaDispensacion: 0,
        farmaciaUltimaDispensacion: 'Farmacia Mayor',
        mostrarDetalleEnvases: true,
        detallesEnvases: [envases, { numEnvases: 1, numUnidades: 56 }],
      },
    }),
    prescripcion('Nadolex', { estado: 2, antesAcostarse: '2', dispensacion: { envasesProximaDispensacion: 4, fechaFinTratamiento: 0 } }),
  ]);
  await velmora.signIn('completa', '/hoja-medicacion');
  // One row of headings and two medicines.
  await expect(page.getByRole('row')).toHaveCount(3);
  // The cells between "1" and "1/2" are the meals without a dose. They must stay empty and in
  // place, or the dinner dose would be read under another meal.
  expect(await fila(velmora, 'Velorin')).toEqual(['Interrumpida', 'Velorin 20 mg', 'Oral', 'Diario', '1', '', '', '1/2', '', 'Observaciones']);
  expect(await fila(velmora, 'Nadolex')).toEqual(['No dispensable', 'Nadolex', '', '', '', '', '', '', '2', '']);
  expect(await barriers(page)).toEqual([]);

  // By keyboard alone: the meaning of the status, the advice, and the next tab.
  await tabTo(page.getByRole('button', { name: 'Interrumpida' }));
  await page.keyboard.press('Enter');
  await expect(abierta(velmora)).toContainText('no recogida en Farmacia en plazo previsto');
  await page.keyboard.press('Escape');
  await tabTo(page.getByRole('button', { name: 'Observaciones' }));
  await page.keyboard.press('Enter');
  // Compares the rendered text, where the line break counts. The default comparison folds white
  // space and would accept both sentences on one line.
  await expect(abierta(velmora)).toHaveText('Con agua.\nSin tumbarse.', { useInnerText: true });
  await page.keyboard.press('Escape');
  await pestana(page, 'Cómo tomarlos').focus();
  // The arrow keys move between tabs, and the new tab must both open and take the focus.
  await page.keyboard.press('ArrowRight');
  await expect(pestana(page, 'Cuándo recogerlos')).toBeFocused();

  // When the details of the packages are to be shown, the cell holds a button with this label
  // instead of the number 3.
  const envasesVelorin = 'Nº envases prox. dispensación:';
  await expect(page.getByRole('button', { name: envasesVelorin })).toBeVisible();
  const [velorin, nadolex] = [await fila(velmora, 'Velorin'), await fila(velmora, 'Nadolex')];
  // The first two cells, status and name, are the same as in the other tab and are skipped.
  expect(velorin.slice(2)).toEqual(['07/03/2024', envasesVelorin, '28', '', '05/03/2021', '0', 'Farmacia Mayor']);
  // Without details the number itself stands in the cell, here 4.
  expect(nadolex.slice(2)).toEqual(['', '4', '', '', '', '', '']);
  await page.getByRole('button', { name: envasesVelorin }).click();
  await expect(abierta(velmora).locator('div')).toHaveText(['2 envase(s) de 28 ud.', '1 envase(s) de 56 ud.']);
  await page.keyboard.press('Escape');

  await page.setViewportSize(TELEFONO);
  // The card lists the packages in full where the table has a button. Values that are missing get
  // no line at all.
  await expect(tarjeta(velmora, 'Velorin').locator('dl > div')).toHaveText([
    'Fecha inicio recogida:07/03/2024',
    `${envasesVelorin}2 envase(s) de 28 ud., 1 envase(s) de 56 ud.`,
    'Duración prox. dispensación:28',
    'Fecha ult. dispensación:05/03/2021',
    'Farmacia:Farmacia Mayor',
  ]);
  await pestana(page, 'Cómo tomarlos').click();
  await expect(tarjeta(velmora, 'Velorin').locator('dl > div')).toHaveText(['VíaOral', '¿Cuándo?Diario', 'Desayuno:1', 'Cena:1/2']);
  // Of all the doses Nadolex has one, so its card has one line.
  await expect(tarjeta(velmora, 'Nadolex').locator('dl > div')).toHaveText(['Antes de acostarse:2']);
  await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText(['Velorin 20 mg', 'Nadolex']);
  expect(await barriers(page)).toEqual([]);

  await velmora.choose('language', 'Euskera');
  await pestana(page, 'Noiz jaso').click();
  await expect(tarjeta(velmora, 'Velorin')).toContainText('Jasotzen hasteko data:2024/03/07');
  // Changing tab, width and language must all work from the sheet already loaded.
  expect(velmora.received('getHojaTratamientoPaciente')).toHaveLength(1);
});

/** True when the label of a value is visible together with it: at the head of its column, or right above it. */
const conSuRotulo = (valor: Locator, rotulo: RegExp) =>
  valor.evaluate((celda, rotulo) => {
    // From here the code runs in the browser, which is why the pattern is passed in as an argument
    // and not taken from outside.
    const sitio = celda.getBoundingClientRect();
    return [...document.querySelectorAll('main :is(th, td, span)')].some((candidato) => {
      // Looks at the innermost elements only, since a parent's text would include that of its
      // children. The colon that card labels end with is removed before the comparison.
      if (candidato.childElementCount || !rotulo.test(candidato.textContent!.trim().replace(/:$/, ''))) return false;
      const { left, right, top, bottom } = candidato.getBoundingClientRect();
      // Asks what is really painted at the middle of the label. Another element there means that
      // it is covered, and null means that it lies outside the window.
      const encima = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
      // The label must share some width with the value and must not end below it. A heading from x
      // 290 to 380 that ends at y 90 belongs to a cell from x 300 to 400 that ends at y 700.
      return encima === candidato && left < sitio.right && right > sitio.left && bottom <= sitio.bottom;
    });
  }, rotulo);

for (const [width, height] of [
  [1280, 720],
  [812, 375],
  [768, 1024],
]) {
  test(`at ${width} × ${height} a dose and a date are visible together with their medicine and their label`, async ({ velmora }) => {
    const spray = 'Dos pulverizaciones en cada fosa nasal';
    // Nine medicines fill one page of the list. The full stop in the names keeps "Medicina 1."
    // from matching a longer number.
    const medicinas = Array.from({ length: 9 }, (_, i) =>
      prescripcion(`Medicina ${i + 1}.`, {
        ...{ via: 'Inhalatoria', cuando: 'Lunes, miércoles y viernes', desayuno: spray, comida: spray, merienda: spray, antesAcostarse: spray },
        cena: 'Una cucharada',
        dispensacion: { fechaUltimaDispensacion: MARZO_2021, farmaciaUltimaDispensacion: 'Farmacia Larrazu, Orvalde' },
      }),
    );
    hoja(velmora, medicinas);
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    await page.setViewportSize({ width, height });
    const ultima = page.getByRole('row').filter({ hasText: 'Medicina 9.' });
    // For each tab, a value in the last row and the label that must be visible with it. The date's
    // heading may be the short "Fecha" or the full text.
    for (const [lista, valor, rotulo] of [
      ['Cómo tomarlos', 'Una cucharada', /^Cena$/],
      ['Cuándo recogerlos', '05/03/2021', /^Fecha( ult. dispensación)?$/],
    ] as const) {
      await pestana(page, lista).click();
      const celda = ultima.getByRole('cell', { name: valor });
      // Puts the cell in the lower right corner of what is visible. From there the headings and
      // the name of the medicine are the first to scroll away unless they are held in place.
      await celda.evaluate((element) => element.scrollIntoView({ block: 'end', inline: 'end' }));
      await expect(celda).toBeInViewport({ ratio: 0.99 });
      await expect(ultima.getByText('Medicina 9.')).toBeInViewport({ ratio: 0.99 });
      expect(await conSuRotulo(celda, rotulo), lista).toBe(true);
    }
    expect(await cutTexts(page)).toEqual([]);
    expect(await brokenWords(page)).toEqual([]);
  });
}

test('a number of packages stays on one line with its package, and lines of advice stay separate, on paper too', async ({ velmora, page }) => {
  // One package each of 28, 56 and 112 units, so that the pieces differ in length and the line
  // would break at different places.
  const detallesEnvases = [28, 56, 112].map((numUnidades) => ({ numEnvases: 1, numUnidades }));
  const dispensacion = { envasesProximaDispensacion: 3, mostrarDetalleEnvases: true, detallesEnvases };
  const consejo = 'Lunes: caminar.\nMartes: nadar.';
  hoja(velmora, [prescripcion('Velorin', { dispensacion, observaciones: consejo })], [estilo('Moverse', { observaciones: consejo })]);
  // Replaces the print function before the page's scripts run, so no print dialog opens and the
  // print view stays there to be examined.
  await page.addInitScript(() => (window.print = () => {}));
  await velmora.signIn('completa', '/hoja-medicacion');
  await pestana(page, 'Cuándo recogerlos').click();
  for (const width of [375, 360, 320]) {
    await page.setViewportSize({ width, height: 760 });
    const lineas = await tarjeta(velmora, 'Velorin')
      .getByRole('definition')
      .evaluate((valor) => {
        // Measures parts of a single text node, which has no element of its own to ask for its
        // box.
        const [rango, texto] = [document.createRange(), valor.firstChild!];
        // Finds pieces such as "1 envase(s) de 28". The \s also matches a no-break space, so the
        // test doesn't depend on which space the page uses.
        return [...texto.textContent!.matchAll(/1\s\S+\sde\s\d+/g)].map(({ 0: envase, index }) => {
          rango.setStart(texto, index);
          rango.setEnd(texto, index + envase.length);
          // Counts the different heights at which the piece is painted. If "112" fell to the next
          // line there would be two, and the check below expects 1 for each package.
          return new Set([...rango.getClientRects()].map(({ top }) => top)).size;
        });
      });
    expect(lineas, `${width} px`).toEqual([1, 1, 1]);
  }
  await pestana(page, 'Estilos de vida').click();
  await expect(tarjeta(velmora, 'Moverse')).toContainText(consejo, { useInnerText: true });
  await boton(page, 'Imprimir').click();
  await expect(page.locator('.print-page')).toBeAttached();
  await page.emulateMedia({ media: 'print' });
  // The advice belongs to a medicine and to a lifestyle item, so it must be printed twice with its
  // line break. Splitting a text at two places gives three parts.
  expect((await page.locator('.print-page').innerText()).split(consejo)).toHaveLength(3);
});

test('nine a page; each tab keeps its own page, and the table and the cards share it', async ({ velmora }) => {
  const { page } = velmora;
  // Ten medicines need a second page, which holds just the last one. Nine items of advice fit on
  // one.
  hoja(
    velmora,
    Array.from({ length: 10 }, (_, i) => prescripcion(`Medicina ${i + 1}.`)),
    Array.from({ length: 9 }, (_, i) => estilo(`Consejo ${i + 1}.`)),
  );
  await velmora.signIn('completa', '/hoja-medicacion');
  await page.getByRole('button', { name: '2', exact: true }).click();
  await expect(page.locator('tbody th')).toHaveText(['Medicina 10.']);
  await page.setViewportSize(TELEFONO);
  // The cards take over page 2 from the table. The tab panels are nested, and the last one is the
  // inner one that holds the list.
  await expect(page.getByRole('tabpanel').last().getByRole('heading')).toHaveText(['Medicina 10.']);
  await pestana(page, 'Cuándo recogerlos').click();
  // This tab has the same ten medicines but is still at its first page, so nine cards are
  // expected.
  await expect(tarjeta(velmora, 'Medicina')).toHaveCount(9);
  await pestana(page, 'Estilos de vida').click();
  await expect(tarjeta(velmora, 'Consejo')).toHaveCount(9);
  await expect(page.getByRole('navigation', { name: 'Páginas' })).toHaveCount(0);
  await pestana(page, 'Medicación').click();
  await pestana(page, 'Cómo tomarlos').click();
  // On returning, the first tab is still at page 2 with its single medicine.
  await expect(tarjeta(velmora, 'Medicina')).toHaveCount(1);
});

test('a swipe turns only the inner tabs, and the history is requested once, when it opens', async ({ velmora }) => {
  const { page } = velmora;
  await page.setViewportSize(TELEFONO);
  await velmora.signIn('completa', '/hoja-medicacion');
  const contenido = () => page.getByRole('tabpanel').last();
  // From x 300 to 100 the finger moves to the left, which opens the next inner tab.
  await swipe(contenido(), 300, 100);
  await expect(pestana(page, 'Cuándo recogerlos')).toHaveAttribute('aria-selected', 'true');
  expect(velmora.received('getHistoricoMedicacion')).toHaveLength(0);
  await swipe(contenido(), 300, 100);
  await expect(contenido()).toContainText('Fecha Inicio:');
  // The history is the last inner tab, so one more swipe must do nothing, and above all must not
  // turn the outer tab.
  await swipe(contenido(), 300, 100);
  await expect(pestana(page, 'Medicación')).toHaveAttribute('aria-selected', 'true');
  // One swipe back and one forwards open the history a second time. It must come from what was
  // loaded before, which the count at the end confirms.
  await swipe(contenido(), 100, 300);
  await swipe(contenido(), 300, 100);
  await expect(contenido()).toContainText('Fecha Inicio:');
  expect(velmora.received('getHistoricoMedicacion')).toHaveLength(1);
});

test('hospital medication: present and past prescriptions, with the last medicine that was handed out', async ({ velmora }) => {
  const { page, answer } = velmora;
  // The tags in the quantity must be shown as letters. If the page inserted the text as HTML, the
  // comparison below would miss them.
  const ultima = { fechaInicio: MARZO_2021, fechaFin: null, cantidad: '<b>2</b> cajas' };
  // The object is present but has nothing in it. The cell must then stay empty, without a button
  // that opens an empty window.
  const nada = { fechaInicio: null, fechaFin: null, cantidad: null };
  const body = [hospitalaria('Con todo', { dosis: '40 mg', ultimaDispensacion: ultima }), hospitalaria('Sin nada', { ultimaDispensacion: nada })];
  answer('getPrescripcionesHospitalarias', { status: 200, body });
  answer('getHistoricoPrescripcionAmbulatoria', { status: 200, body: [{ ...body[0], fechaInicio: MARZO_2021, fechaFin: null }] });
  await velmora.signIn('completa', '/hoja-medicacion');
  // The hospital list isn't requested with the sheet, only when its tab is opened.
  expect(velmora.received('getPrescripcionesHospitalarias')).toHaveLength(0);
  await pestana(page, 'Medicación hospitalaria').click();
  await expect(page.getByRole('row')).toHaveCount(3);
  expect(await fila(velmora, 'Con todo')).toEqual(['Con todo (Principio)', '05/03/2021', '', '40 mg', '', '', '', '', 'Última dispensación']);
  expect((await fila(velmora, 'Sin nada')).at(-1)).toBe('');
  await page.getByRole('button', { name: 'Última dispensación' }).click();
  await expect(abierta(velmora).locator('div')).toHaveText(['Fecha inicio: 05/03/2021', 'Cantidad: <b>2</b> cajas']);
  await page.keyboard.press('Escape');

  // The dates of the history follow the language, and those of the present prescriptions do not.
  await velmora.choose('language', 'Euskera');
  expect((await fila(velmora, 'Con todo'))[1]).toBe('05/03/2021');
  await pestana(page, 'Historiala').click();
  await expect(page.getByRole('row')).toHaveCount(2);
  // The history has three columns: medicine, beginning and end. The missing end date leaves an
  // empty cell.
  expect(await fila(velmora, 'Con todo')).toEqual(['Con todo (Principio)', '2021/03/05', '']);
});

for (const [seccion, pestanas] of [
  ['tratamientos', ['Medicación', 'Estilos de vida']],
  ['prescripcionesAmbulatorias', ['Medicación', 'Medicación hospitalaria', 'Estilos de vida']],
] as const) {
  test(`a patient with the permission "${seccion}" opens the sheet, with or without its hospital half`, async ({ velmora }) => {
    // Replaces all permissions of the patient with this one, before the sign-in reads them.
    velmora.server.paciente('pocas').secciones = [`${seccion}:view`];
    const page = await velmora.signIn('pocas', '/hoja-medicacion');
    await expect(page.locator('.nav-tabs').getByRole('tab')).toHaveText([...pestanas]);
    // Two tabs mean no hospital half, so 2 - 2 = 0 mentions of it are expected. With three tabs
    // there is one.
    await expect(page.getByText('Medicación hospitalaria:')).toHaveCount(pestanas.length - 2);
  });
}

/** A tab, its text for an empty list, and its text for a list that failed. */
const SIN_NADA = [
  ['Cómo tomarlos', 'no tienes prescrito ningún medicamento', 'No se pudo recuperar las prescripciones actuales'],
  ['Cuándo recogerlos', 'no tienes prescrito ningún medicamento', 'No se puedo recuperar las prescripciones actuales'],
  ['Historial', 'ningún tratamiento suspendido o finalizado', 'No se pudo recuperar el histórico de prescripciones'],
  ['Medicación hospitalaria', 'ninguna prescripción activa', 'No se pudo recuperar las prescripciones ambulatorias'],
  ['Historial', 'en el histórico de prescripciones ambulatorias', 'No se pudo recuperar el histórico de prescripciones ambulatorias'],
  ['Estilos de vida', 'ninguna actividad recomendada', 'No se pudo recuperar las actividades recomendadas'],
] as const;

/**
 * Opens the six lists in the order of SIN_NADA and compares what each says. The order matters:
 * "Historial" occurs twice, and means the hospital history once the hospital tab is open. With
 * fallidas true the message for a failure is expected, otherwise the one for an empty list.
 */
async function recorrer(velmora: Site, fallidas: boolean): Promise<void> {
  const { page } = velmora;
  for (const [nombre, vacia, fallida] of SIN_NADA) {
    await pestana(page, nombre).click();
    await expect(page.getByRole('tabpanel').last()).toContainText(fallidas ? fallida : vacia);
    // The other kind of message must be absent, so a failure can't be taken for "you have no
    // medication". All six failure texts begin with "No se p".
    await expect(page.getByText(fallidas ? /Actualmente no tienes/ : /No se p/)).toHaveCount(0);
    // Neither an empty nor a failed list leaves anything to print here.
    await expect(page.getByRole('button', { name: 'Imprimir' })).toHaveCount(0);
    // A failure with status 500 is told inside the tab. The central dialog is for refusals with a
    // text of their own, as the test with status 409 shows.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
}

test('without medication each tab says so', async ({ velmora }) => {
  const { server } = velmora;
  // Gives this patient the same permissions as the full one, so that all the tabs appear and just
  // the data are missing.
  server.paciente('pocas').secciones = server.paciente('completa').secciones;
  await velmora.signIn('pocas', '/hoja-medicacion');
  await recorrer(velmora, false);
});

test('a list that failed never counts as empty, and is requested again when its tab opens', async ({ velmora }) => {
  const operaciones = [
    'getHojaTratamientoPaciente',
    'getHistoricoMedicacion',
    'getPrescripcionesHospitalarias',
    'getHistoricoPrescripcionAmbulatoria',
  ];
  // All four requests behind the six lists fail. Two of the lists come from the sheet and one
  // more, the advice, comes with it.
  for (const operacion of operaciones) velmora.answer(operacion, { status: 500 });
  const page = await velmora.signIn('completa', '/hoja-medicacion');
  await recorrer(velmora, true);
  // Lets the server answer normally again. Nothing is reloaded by the test: opening a tab has to
  // be enough to repeat its request.
  operaciones.forEach(velmora.heal);
  await pestana(page, 'Medicación').click();
  await pestana(page, 'Cómo tomarlos').click();
  await pestana(page, 'Historial').click();
  // Nine medicines and the row of headings.
  await expect(page.getByRole('row')).toHaveCount(10);
  await expect(page.getByRole('button', { name: 'Imprimir' })).toBeVisible();
});

test('the central dialog shows a refusal, and the page under it stops waiting', async ({ velmora }) => {
  // A refusal carries its own explanation, which the patient must be able to read in the dialog.
  velmora.answer('getHojaTratamientoPaciente', { status: 409, body: { detail: 'Tu historia se está actualizando.' } });
  const page = await velmora.signIn('completa', '/hoja-medicacion');
  await expect(page.getByRole('dialog')).toContainText('Tu historia se está actualizando.');
  await expect(page.getByText('No se pudo recuperar las prescripciones actuales')).toBeVisible();
  // The waiting sign has to go even though no data came, or the page would seem to load for ever.
  await expect(page.locator('.cargando')).toHaveCount(0);
});

test('long and hostile texts can be read whole, at every width, and run no script', async ({ velmora }) => {
  const { page } = velmora;
  // The run of 80 letters offers no place to break a line, and MALICIA adds markup that would run
  // a script if the page inserted it as HTML.
  const largo = `SULFAMETOXAZOL/TRIMETOPRIMA/HIDROCLOROTIAZIDA-AMLODIPINO 800/160 MG ${'X'.repeat(80)} ${MALICIA}`;
  // Thirty long lines of advice are more than the help window can show at once, so it has to
  // scroll.
  const texto = { via: largo, cuando: largo, desayuno: largo, observaciones: `${largo}\n`.repeat(30) };
  hoja(velmora, [prescripcion(largo, { ...texto, estado: 7 })], [estilo(largo, { observaciones: largo })]);
  await velmora.signIn('completa', '/hoja-medicacion');
  for (const width of [1280, 800, 375]) {
    await page.setViewportSize({ width, height: 760 });
    await expect(page.getByText(largo).first()).toBeVisible();
    // The document may not be wider than the window, whatever the length of the words.
    expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth)).toBeLessThanOrEqual(0);
    await page.getByRole('button', { name: 'Observaciones' }).click();
    // The whole text can be reached: its window stays on the screen, and scrolls.
    const caja = (await abierta(velmora).boundingBox())!;
    expect(caja.y).toBeGreaterThanOrEqual(0);
    expect(caja.y + caja.height).toBeLessThanOrEqual(760);
    // Gives false when the text is too wide for the help window, and otherwise its way of
    // scrolling. One comparison with "auto" thus checks both.
    expect(await abierta(velmora).evaluate((ayuda) => ayuda.scrollWidth <= ayuda.clientWidth && getComputedStyle(ayuda).overflowY)).toBe('auto');
    await page.keyboard.press('Escape');
  }
  expect(await cutTexts(page)).toEqual([]);
  await pestana(page, 'Estilos de vida').click();
  await expect(page.getByRole('heading', { name: largo })).toBeVisible();
  expect(await cutTexts(page)).toEqual([]);
  // The hostile text would leave this mark on the window if any of it had run, at any of the
  // widths.
  expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
});

test.describe('on paper', () => {
  // Set before each page loads, so pressing "Imprimir" prepares the sheet without opening a
  // dialog.
  test.beforeEach(({ page }) => page.addInitScript(() => (window.print = () => {})));

  // Waits for the panel as well as the click. The exact name is needed because "Medicación" is
  // also the beginning of "Medicación hospitalaria".
  async function abrir(page: Page, nombre: string): Promise<void> {
    await pestana(page, nombre).click();
    await expect(page.getByRole('tabpanel', { name: nombre, exact: true })).toBeVisible();
  }

  /** Prints by the page's button, and ends the print as the browser does. */
  async function imprimir({ page }: Site, nombre: string): Promise<string[]> {
    // Accepts the Spanish and the Basque label, since one test prints after changing the language.
    await page.getByRole('button', { name: /Imprimir|Inprimatu/ }).click();
    // The print view is in the document but not visible on the screen. It shows up in the PDF,
    // which is rendered with the styles for print.
    await expect(page.locator('.print-page')).toBeAttached();
    await expect(page.locator('.print-page')).toBeHidden();
    const paginas = await hojas(await page.pdf({ preferCSSPageSize: true, path: `test-results/${nombre}.pdf` }));
    // The replaced print function never ends a print, so the event is sent by hand. The page must
    // then remove its print view, or the next call would find the old one.
    await page.evaluate(() => dispatchEvent(new Event('afterprint')));
    await expect(page.locator('.print-page')).toHaveCount(0);
    // Words from the menu, the button and the foot of the screen page must not reach the paper.
    for (const pagina of paginas) expect(pagina).not.toMatch(/Automediciones|Imprimir|Aviso legal/i);
    return paginas;
  }

  test('the whole sheet is printed, with the headings on each page and every dose beside its medicine', async ({ velmora }) => {
    // Twenty-five medicines are more than the nine that the screen shows at a time, so a sheet
    // made from the visible page would fail. The numbers in name and dose let each pair be
    // checked.
    const medicinas = Array.from({ length: 25 }, (_, i) =>
      prescripcion(`Medicina-${i + 1}.`, {
        estado: i % 5,
        desayuno: `dosis-${i + 1}.`,
        observaciones: 'Con agua',
        dispensacion: { envasesProximaDispensacion: 2 },
      }),
    );
    hoja(velmora, medicinas, [estilo('Caminar')]);
    await velmora.signIn('completa', '/hoja-medicacion');
    await expect(pestana(velmora.page, 'Historial')).toBeVisible();
    const paginas = await imprimir(velmora, 'tratamientos');
    expect(paginas[0]).toMatch(/Fecha: .*Paciente: Ferrán Olmedo, Ana.*Centro: Centro Uno.*KELNU: 01000001/);
    // Keeps the pages that bear both the title and the column headings. A page printed without
    // them would drop out, and its medicines would be missing from the comparison below.
    const pautas = paginas.filter((pagina) => pagina.includes('Cómo tomarlos') && pagina.includes('Antes de acostarse'));
    expect(pautas.length).toBeGreaterThan(1);
    // All the names in their original order, each once: none lost at a page break and none
    // repeated.
    expect(pautas.join(' ').match(/Medicina-\d+\./g)).toEqual(medicinas.map(({ medicamento }) => medicamento));
    // \D* allows no digit between the two, so a name is compared with the dose right after it:
    // "Medicina-7." must be followed by "dosis-7.".
    for (const [, medicina, dosis] of pautas.join(' ').matchAll(/Medicina-(\d+)\.\D*dosis-(\d+)\./g)) expect(dosis).toBe(medicina);
    const recogida = paginas.filter((pagina) => pagina.includes('Cuándo recogerlos') && pagina.includes('Próxima dispensación'));
    expect(recogida.join(' ').match(/Medicina-\d+\./g)).toHaveLength(25);
    expect(paginas.at(-1)).toMatch(/^Ferrán Olmedo, Ana +Estilos de vida .*Caminar.*05\/03\/2021/);
    // The history hasn't been requested yet, so not even its heading may appear.
    expect(paginas.join(' ')).not.toContain('Historial');

    // The history is printed only once the patient has opened it.
    await abrir(velmora.page, 'Historial');
    await expect(velmora.page.getByRole('row')).toHaveCount(10);
    expect((await imprimir(velmora, 'tratamientos-historial')).filter((pagina) => /^Ferrán Olmedo, Ana +Historial/.test(pagina))).not.toEqual([]);
  });

  test('of hospital medication, the half that is open is printed, in the chosen language', async ({ velmora }) => {
    const ultimaDispensacion = { fechaInicio: MARZO_2021, fechaFin: null, cantidad: '<b>2</b> cajas' };
    velmora.answer('getPrescripcionesHospitalarias', { status: 200, body: [hospitalaria('Con todo', { ultimaDispensacion })] });
    await velmora.signIn('completa', '/hoja-medicacion');
    await abrir(velmora.page, 'Medicación hospitalaria');
    await expect(velmora.page.getByRole('row')).toHaveCount(2);
    const [activas, ...resto] = await imprimir(velmora, 'hospital');
    // One prescription fits on one page, and a second page would have to be blank or hold the
    // other half.
    expect(resto).toEqual([]);
    // The column writes the date with slashes, and the detail of the last dispensing writes it
    // with hyphens. The tags of the quantity are letters on paper too.
    expect(activas).toMatch(/prescripciones activas.*Con todo +05\/03\/2021 .*Fecha inicio: +05-03-2021 +Cantidad: +<b>2<\/b> +cajas/);
    await abrir(velmora.page, 'Historial');
    await expect(velmora.page.getByRole('row')).toHaveCount(10);
    await velmora.choose('language', 'Euskera');
    await expect(boton(velmora.page, 'Inprimatu')).toBeVisible();
    const historial = (await imprimir(velmora, 'hospital-historial')).join(' ');
    expect(historial).toContain('Ospitaleko medikazioa (historiala)');
    // Nine rows with a beginning and an end give at most 18 dates. More than 20 prove that the
    // print goes beyond the rows on the screen, and the pattern admits just the Basque order of
    // year, month and day.
    expect(historial.match(/\b20\d\d\/\d\d\/\d\d\b/g)!.length).toBeGreaterThan(20);
    // This name is in the list of active prescriptions, which isn't the open half.
    expect(historial).not.toContain('Con todo');
  });

  test('hospital medication is never printed before the whole list has arrived', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/hoja-medicacion');
    // Delays the history by three seconds and keeps its usual content. It is set after signing in
    // but before the tab is opened, which is when the request goes out.
    velmora.answer('getHistoricoPrescripcionAmbulatoria', { delay: 3000 });
    await pestana(page, 'Medicación hospitalaria').click();
    await expect(page.getByRole('row')).toHaveCount(10);
    await pestana(page, 'Historial').click();
    await boton(page, 'Imprimir').click();
    // The heading must be that of the history. A sheet made from the active list while the history
    // was on its way would bear the other one.
    await expect(page.locator('.print-page')).toContainText('Medicación hospitalaria (Historial)');
  });

  test('a list that could not be read is reported on the sheet too', async ({ velmora, page }) => {
    velmora.answer('getPrescripcionesHospitalarias', { status: 500 });
    velmora.answer('getHistoricoMedicacion', { status: 500 });
    await velmora.signIn('completa', '/hoja-medicacion');
    await abrir(page, 'Historial');
    await expect(page.getByText('No se pudo recuperar el histórico de prescripciones')).toBeVisible();
    // The sheet itself was read, so it can be printed, but the paper must say that the history is
    // missing and not pass over it in silence.
    expect((await imprimir(velmora, 'sin-historial')).join(' ')).toContain('No se pudo recuperar el histórico de prescripciones');

    await abrir(page, 'Medicación hospitalaria');
    await abrir(page, 'Historial');
    await expect(page.getByRole('row')).toHaveCount(10);
    // Back to the half that failed. The history was read in between, and its success must not hide
    // the failure of this list on paper.
    await abrir(page, 'Prescripciones activas');
    expect((await imprimir(velmora, 'sin-hospital')).join(' ')).toContain('No se pudo recuperar las prescripciones ambulatorias');
  });

  test('each sheet explains its pictures, and words and dates stay whole, in landscape and in portrait', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    // Folds all white space into single spaces, so the patterns below needn't care where a line
    // ends.
    const leer = async (nombre: string) => (await imprimir(velmora, nombre)).map((pagina) => pagina.replace(/\s+/g, ' '));
    // The order matters: the style added for "upright" stays on the page, so the landscape sheet
    // has to come first.
    for (const papel of ['lying', 'upright']) {
      // Like a printer that ignores the orientation of the page.
      if (papel === 'upright') await page.addStyleTag({ content: '.print-page { page: auto !important; }' });
      await abrir(page, 'Medicación');
      const paginas = await leer(papel);
      // The explanation of the pictures must be on each page with medicines and on no other. A
      // strength such as "20 MG" marks a page with medicines.
      for (const pagina of paginas) expect(pagina.includes('No Dispensable.'), pagina).toBe(/\d (MG|UI|MCG)/.test(pagina));
      const texto = paginas.join(' ');
      // Counts whole words. One that was broken between two lines would no longer match, and the
      // number would fall below 10.
      expect(texto.match(/\bcomprimido\b/g)).toHaveLength(10);
      expect(texto).toMatch(/Antes de acostarse Observaciones.*Inhalatoria.*2 inhalaciones/);
      // A whole date has 10 characters. If "07/03/2024" were broken after "20", the piece found
      // would have 8 and be listed here.
      expect(texto.match(/\d\d\/\d\d\/\S*/g)!.filter((dia) => dia.length !== 10)).toEqual([]);

      await abrir(page, 'Medicación hospitalaria');
      await expect(page.getByRole('row').nth(1)).toBeVisible();
      const hospital = (await leer(`hospital-${papel}`)).join(' ');
      expect(hospital).toContain('Via administración');
      // The same for the dates with hyphens: whatever follows the label must be complete, down to
      // the four digits of the year.
      expect(hospital.match(/Fecha (inicio|fin): \S*/g)!.filter((linea) => !/\d\d-\d\d-\d{4}$/.test(linea))).toEqual([]);
    }
  });

  test('the longest words push no column off a portrait sheet', async ({ velmora }) => {
    const largo = 'pulverizaciones'.repeat(4);
    // Each column gets a word of 60 letters without a place to break, on the narrower portrait
    // sheet.
    const tomas = { via: largo, cuando: largo, desayuno: largo, comida: largo, merienda: largo, cena: largo, antesAcostarse: largo };
    hoja(velmora, [prescripcion(largo, { ...tomas, observaciones: `${largo} FIN` })]);
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    await page.addStyleTag({ content: '.print-page { page: auto !important; }' });
    const [pautas] = await imprimir(velmora, 'largo');
    // Without white space, the row must follow the last heading with nothing lost. The word occurs
    // nine times: the name, the route, the time, five doses and the beginning of the advice. "FIN"
    // proves that the last column is complete.
    expect(pautas.replace(/\s/g, '')).toContain(`Observaciones${largo.repeat(9)}FIN`);
  });

  test("the browser's own print leaves out the page, which shows only a part of the sheet, and names the button", async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    await expect(page.getByRole('row')).toHaveCount(10);
    // Prints without pressing the page's button, so no print view has been prepared. The paper
    // then carries a hint to use the button.
    const texto = (await hojas(await page.pdf())).join(' ');
    expect(texto).toContain('usa el botón «Imprimir»');
    expect(texto).not.toMatch(/ENALAPRIL|Cómo tomarlos|Consulta la relación/);
  });

  test('a phone gives its printer the whole sheet', async ({ velmora }) => {
    await velmora.phone();
    const page = await velmora.signInPhone('completa', '/hoja-medicacion');
    await page.getByRole('button', { name: 'Imprimir' }).click();
    // The app hands the sheet over some time after the click, so the call is awaited by polling.
    await expect.poll(() => velmora.device.called('Printer.print').length).toBe(1);
    const [[documento, opciones]] = velmora.device.called('Printer.print');
    expect(opciones).toEqual({ name: 'VLM_tratamientos.pdf' });
    // The s flag lets the dot run across line breaks. The same medicine must come after both
    // headings, which shows that both lists of the sheet were handed over and not just the open
    // tab.
    expect(documento).toMatch(/Ferrán Olmedo, Ana.*Cómo tomarlos.*VITAMINA D.*Cuándo recogerlos.*VITAMINA D.*Estilos de vida/s);
  });
});
