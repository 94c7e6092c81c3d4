/*
 * Checks the pages of health records: what they show with entries, without them and after a
 * failure, which documents they open and which outside pages they lead to. The table `paginas`
 * drives the checks that these pages share, and the later groups cover what is particular to one.
 * Tests replace the reply of an operation, act as the patient, and then read the screen or the
 * requests that the server received. `leer`, `filas` and `direccion` are shared by these groups.
 * `direccion` looks at the latest request, so it must follow the action that sends it.
 */
import { comunes } from '@env/comunes';
import { dia } from '@server/world/tiempo';
import { barriers, cutTexts, expect, hojas, tabTo, test, ventana, type Page, type Site } from './support';

/** The page of each record: the operation that it reads, and its texts with entries, without entries and after a failure. */
const paginas = [
  {
    ruta: '/cartilla-vacunacion',
    operacion: 'getVacunasPaciente',
    lleno: 'Hepatitis B',
    nada: { vacunasAdministradas: [], vacunasPrevistas: [], contenidoVacunas: [], listaDosis: [] },
    vacio: ['No tienes vacunas previstas', 'No tienes registrada ninguna vacuna'],
    fallo: 'No se pudo recuperar el listado de vacunas. Inténtalo más tarde.',
    alInicio: true,
  },
  {
    ruta: '/listas-espera',
    operacion: 'getAllListasEspera',
    lleno: 'Cirugía de cataratas',
    nada: [],
    vacio: ['no consta ninguna solicitud de consulta', 'no consta ninguna solicitud de cirugía', 'no consta ninguna solicitud de prueba'],
    fallo: 'No se pudo recuperar tus listas de espera',
  },
  {
    ruta: '/control-coagulacion',
    operacion: 'getReferenciaAnticoagulacionPaciente',
    lleno: 'Descargar tratamiento',
    nada: { titulo: null, fecha: 0, tipoInforme: 0 },
    vacio: ['No tienes prescrita ninguna medicación anticoagulante.'],
    fallo: 'No se pudo recuperar el informe del control de anticoagulación. Inténtalo más tarde.',
  },
  {
    ruta: '/donacion',
    operacion: 'getListadoDonaciones',
    lleno: 'Resumen historial del donante',
    nada: [],
    vacio: ['No dispones de ningún informe de analítica para donación'],
    fallo: 'No se pudo recuperar el listado de informes de analíticas para donación.',
    sinDialogo: true,
  },
  {
    ruta: '/datos-embarazo',
    operacion: 'getInformesEmbarazo',
    lleno: 'Plan de parto',
    nada: [],
    vacio: ['No dispones de ningún informe'],
    fallo: 'No se pudo recuperar el listado de informes',
  },
  {
    ruta: '/voluntades-anticipadas',
    operacion: 'getDatosVoluntades',
    lleno: 'MATILDE OLMEDO SANZ',
    nada: { personal: null, representados: [] },
    vacio: ['No dispones de un documento personal', 'No dispones de documentos de voluntades anticipadas en representación'],
    fallo: 'No se pudo recuperar la información relacionada con el documento de voluntades anticipadas. Inténtalo más tarde.',
    alInicio: true,
  },
];

/** Leaves a page and comes back, as a patient does, so that the other page appears first. */
async function volver(velmora: Site, ruta: string): Promise<void> {
  await velmora.go('/links');
  await expect(velmora.page).toHaveTitle(/Enlaces de interés/);
  await velmora.go(ruta);
}

// Two flags mark the pages that behave differently after a failure: with `sinDialogo` the text
// appears without a dialog, and with `alInicio` accepting the dialog leads home. The three rounds
// use one session, so each new text also proves that the visit asked the server again.
for (const { ruta, operacion, lleno, nada, vacio, fallo, sinDialogo, alInicio } of paginas) {
  test(`${ruta}: a failure or a refusal is never shown as “there is nothing”, and the next visit asks again`, async ({ velmora }) => {
    velmora.expectReports = true;
    velmora.answer(operacion, { status: 500 });
    const page = await velmora.signIn('completa', ruta);
    const principal = page.getByRole('main');
    // The failure text is awaited first. A count of zero is true at once on a page that has not
    // loaded, so the checks after it would prove nothing on their own.
    const sinNada = async () => {
      await expect(principal.getByText(fallo, { exact: true }).first()).toBeVisible();
      for (const texto of vacio) await expect(principal.getByText(texto)).toHaveCount(0);
      await expect(principal.locator('.cargando')).toHaveCount(0);
    };
    // This runs while the dialog is still open, because the pages with `alInicio` are left as soon
    // as it is accepted.
    await sinNada();
    if (!sinDialogo) await page.getByRole('dialog').getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    if (alInicio) await expect(page).toHaveURL(velmora.address('inicio'));

    // A refusal brings its own explanation, which the dialog must show. Unlike after the failure
    // above, the page is examined once the dialog is closed, so here even the pages with
    // `alInicio` must stay and show their own text.
    velmora.answer(operacion, { status: 409, body: { detail: 'Tu historia se está actualizando.' } });
    await volver(velmora, ruta);
    await expect(page.getByRole('dialog')).toContainText('Tu historia se está actualizando.');
    await page.getByRole('dialog').getByRole('button').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await sinNada();

    // Only now, with a good reply that holds nothing, may the page say that there is nothing.
    velmora.answer(operacion, { body: nada });
    await volver(velmora, ruta);
    for (const texto of vacio) await expect(principal.getByText(texto)).toBeVisible();
    await expect(principal.getByText(fallo, { exact: true })).toHaveCount(0);
  });

  test(`${ruta}: nothing is cut and there are no barriers, in both languages, on a phone too`, async ({ velmora }) => {
    const page = await velmora.signIn('completa', ruta);
    // Waiting for an entry makes sure that the checks see the filled page, and not the one that is
    // still loading.
    await expect(page.getByRole('main').getByText(lleno).first()).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    await velmora.choose('language', 'Euskera');
    await expect(page.locator('html')).toHaveAttribute('lang', 'eu');
    for (const width of [1280, 768, 360]) {
      await page.setViewportSize({ width, height: 800 });
      expect(await cutTexts(page), `${width} px`).toEqual([]);
    }
    // The loop ends at 360 px, so this second reading covers the narrow layout in Basque. The
    // first covered Spanish at the initial width.
    expect(await barriers(page)).toEqual([]);
  });
}

/** Reads a document to the end of its first page, and closes it. */
async function leer(page: Page, titulo: string): Promise<void> {
  // The dialog is found by its title, so this checks the title as well. A visible canvas means
  // that the viewer has got as far as drawing. The last wait keeps a closing dialog from catching
  // the caller's next click.
  const visor = page.getByRole('dialog', { name: titulo });
  await expect(visor.locator('canvas').first()).toBeVisible();
  await visor.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}
/**
 * Throws if the operation was never requested, so call it once the document is on screen.
 */
const direccion = (velmora: Site, operacion: string) => velmora.received(operacion).at(-1)!.address;
const filas = (page: Page) => page.getByRole('main').locator('.lista__fila');

test.describe('the vaccination card', () => {
  // A higher number is an older dose, from `dia(-100)` for 1 to `dia(-300)` for 3. `mas` is spread
  // last and wins even with `undefined`, so `esValidaCovid: undefined` removes the default `true`,
  // and JSON then drops the field.
  const vacuna = (i: number, mas = {}) => ({
    codigo: `COV-${i}`,
    nombreVacuna: `Vacuna ${i}`,
    fechaVacunacion: dia(-100 * i),
    esValidaCovid: true,
    ...mas,
  });
  // The parts are joined by code: `COV-1` belongs to the content and the doses listed under `COV`.
  // Two of the dose rows share the code X with one dose each. The details on screen expect `1`,
  // while the printed sheet expects them added up under the first description, as X, Covid, 2.
  const registro = {
    vacunasAdministradas: [
      vacuna(1),
      vacuna(2, { esValidaCovid: false, motivoNoValidaCovid_es: 'Intervalo insuficiente', motivoNoValidaCovid_eu: 'Tarte laburregia' }),
      // The service judges only doses against COVID-19.
      vacuna(3, { esValidaCovid: undefined }),
    ],
    vacunasPrevistas: [{ codigo: 'GRI-5', nombreVacuna: 'Gripe', fechaPrevista: dia(20) }],
    contenidoVacunas: [{ codigo: 'COV', descripcionVacuna: 'COVID-19', descripcionContenido: 'ARN mensajero' }],
    listaDosis: [
      { codigoVacuna: 'COV', codigo: 'X', descripcion: 'Covid', dosis: 1 },
      { codigoVacuna: 'TET', codigo: 'Y', descripcion: 'Tétanos', dosis: 2 },
      { codigoVacuna: 'COV', codigo: 'X', descripcion: 'Refuerzo', dosis: 1 },
    ],
    fechaNacimiento: -270435600000,
    edad: 65,
    medico: 'Dra. Sol (Familia)',
    enfermera: 'Luis Mar',
  };

  test('each vaccine shows its details and why a dose does not count, and the proof opens', async ({ velmora }) => {
    velmora.answer('getVacunasPaciente', { body: registro });
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    const noValida = page.getByRole('listitem').filter({ hasText: 'Vacuna 2' });
    await expect(noValida).toContainText('No válida');
    // One match in the whole page means that the dose without a verdict is not marked as invalid:
    // a missing value is not the same as `false`.
    await expect(page.getByText('No válida')).toHaveCount(1);
    // A press on the name must not open the details. Only the button does, and it is reached and
    // pressed with the keyboard below.
    await noValida.getByText('Vacuna 2').click();
    await expect(noValida.getByText('Intervalo insuficiente')).toBeHidden();
    const boton = noValida.getByRole('button', { name: 'Más información' });
    await tabTo(boton);
    await page.keyboard.press('Enter');
    await expect(noValida.getByText('Intervalo insuficiente')).toBeVisible();
    await expect(noValida.getByRole('definition')).toHaveText(['X', 'ARN mensajero', '1']);
    // `boton` looks for the old name and no longer matches once the card is open, so here the
    // button is found by its role alone.
    await expect(noValida.getByRole('button')).toHaveText('Menos información');
    await velmora.choose('language', 'Euskera');
    await expect(noValida.getByText('Tarte laburregia')).toBeVisible();
    await velmora.choose('language', 'Castellano');

    await page.getByRole('button', { name: 'Descargar justificante COVID-19' }).click();
    await leer(page, 'Justificante vacuna covid');
    await page.getByRole('link', { name: 'Subir Informe' }).click();
    await expect(ventana(page, 'Subir un informe')).toBeVisible();
  });

  test('prints the same card twice and leaves the page unchanged, and offers a proof only if there is one', async ({ velmora }) => {
    velmora.answer('getVacunasPaciente', { body: registro });
    velmora.answer('getReferenciaJustificanteVacunaCovid19', { body: { presenciaJustificante: false } });
    // Replaces the print dialog before the app loads, and stores the text that the sheet holds at
    // the moment of printing. Runs of blanks become one, so that the patterns below do not depend
    // on the markup.
    await velmora.page.addInitScript(() => {
      (window as any).impresos = [];
      window.print = () => (window as any).impresos.push((document.querySelector('.print-page') as HTMLElement).textContent!.replace(/\s+/g, ' '));
    });
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    const impresos = () => page.evaluate((): string[] => (window as any).impresos);
    // Each round waits for its own print before the next press, so that two quick presses cannot
    // merge. Comparing both texts then shows whether the first print left something behind, such
    // as repeated rows.
    for (let veces = 1; veces <= 2; veces++) {
      await page.getByRole('button', { name: 'Imprimir' }).click();
      await expect.poll(async () => (await impresos()).length).toBe(veces);
    }
    const [primero, segundo] = await impresos();
    expect(segundo).toBe(primero);
    // The birth date in `registro` is 23:00 UTC on 6 June 1961, which is midnight of the 7th in a
    // zone one hour ahead. The sheet must say 07/06/1961, so a date formatted in UTC would be a
    // day early.
    expect(primero).toMatch(/CARTILLA VACUNAL.*Ferrán Olmedo, Ana .*07\/06\/1961 .*Dra\. Sol/);
    // The pattern takes the word before each mark, so `Vacuna 2 (No válida)` gives `2 (No
    // válida)`. Comparing the full list of matches also shows that no other dose is marked.
    expect(primero.match(/\S+ \(No válida\)/g)).toEqual(['2 (No válida)']);
    expect(primero).toMatch(/Dosis recibidas.*X ?Covid ?2 ?Y ?Tétanos ?2/);
    await page.pdf({ format: 'A4', path: 'test-results/cartilla.pdf' });
    await page.getByRole('listitem').filter({ hasText: 'Vacuna 1' }).getByRole('button').click();
    await expect(page.getByRole('listitem').filter({ hasText: 'Vacuna 1' }).getByRole('definition')).toHaveText(['X', 'ARN mensajero', '1']);
    await expect(page.getByRole('button', { name: 'Descargar justificante COVID-19' })).toHaveCount(0);
  });

  test('a dose without a date still shows why it does not count', async ({ velmora }) => {
    const vacunasAdministradas = [vacuna(1, { fechaVacunacion: null, esValidaCovid: false, motivoNoValidaCovid_es: 'Intervalo insuficiente' })];
    velmora.answer('getVacunasPaciente', { body: { ...registro, vacunasAdministradas } });
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    await page.getByRole('listitem').filter({ hasText: 'No válida' }).getByRole('button', { name: 'Más información' }).click();
    await expect(page.getByText('Intervalo insuficiente')).toBeVisible();
    // Opens the planned vaccine too, so that its details are on the page when the notices are
    // counted. The one notice must be that of the invalid dose.
    await page.getByRole('listitem').filter({ hasText: 'Gripe' }).getByRole('button', { name: 'Más información' }).click();
    await expect(page.locator('detalles-vacuna .aviso')).toHaveCount(1);
  });

  test('on paper no heading is the last line of a sheet', async ({ velmora, page }) => {
    velmora.answer('getVacunasPaciente', { body: registro });
    // This must be in place before the app loads: listeners on the same target run in the order in
    // which they were added, so only an earlier one can stop those of the app. `page.pdf` fires
    // `afterprint` each time, and the loop below needs the same sheet for all its prints.
    await page.addInitScript(() => {
      window.print = () => {};
      // Keeps the sheet in the page after the first of the prints below.
      addEventListener('afterprint', (event) => event.stopImmediatePropagation());
    });
    await velmora.signIn('completa', '/cartilla-vacunacion');
    await page.getByRole('button', { name: 'Imprimir' }).click();
    const tabla = page.locator('.print-page tbody').first();
    const alargar = (filas: number) =>
      tabla.evaluate((cuerpo, filas) => cuerpo.append(...Array.from({ length: filas }, () => cuerpo.firstElementChild!.cloneNode(true))), filas);
    await alargar(12);
    // The table grows by one copied row per print, from 13 added rows to 36, so the headings below
    // it move down the sheet step by step. A heading stranded at the foot shows only at certain
    // lengths, which one print could miss.
    for (let filas = 0; filas < 24; filas++) {
      await alargar(1);
      // `hojas` is read sheet by sheet, and the `$` of the pattern catches a heading only as the
      // last text of its sheet.
      for (const hoja of await hojas(await page.pdf({ format: 'A4' }))) {
        expect(hoja.trim()).not.toMatch(/(Vacunas previstas|Composición de las Vacunas Administradas|Dosis recibidas)$/);
      }
    }
  });

  test('on a phone it moves from vaccine to vaccine, and stops at the last', async ({ velmora }) => {
    velmora.answer('getVacunasPaciente', { body: registro });
    await velmora.page.setViewportSize({ width: 375, height: 700 });
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    const [anterior, siguiente] = ['Anterior', 'Siguiente'].map((name) => page.getByRole('button', { name, exact: true }));
    await expect(siguiente).toBeVisible();
    await expect(anterior).toBeHidden();
    // Two presses lead from the first of the three vaccines to the last, where the button to go on
    // must disappear.
    for (const numero of [2, 3]) {
      await siguiente.click();
      await expect(page.getByText(`Vacuna ${numero}`)).toBeInViewport();
      await expect(anterior).toBeVisible();
    }
    await expect(siguiente).toBeHidden();
    // A hurried press at the very moment in which the last slide ends.
    await page.getByRole('button', { name: '1 / 3' }).evaluate((marca: HTMLElement) => {
      // Both lines run in one task, so the carousel hears that a slide has ended before the new
      // one can begin to move. It must not take this for the end of the new slide, and has to
      // arrive at the first card all the same.
      marca.click();
      document.querySelector('.carrusel__pista')!.dispatchEvent(new Event('scrollend'));
    });
    await expect(page.getByText('Vacuna 1')).toBeInViewport();
    await expect(anterior).toBeHidden();
    await page.getByRole('button', { name: '3 / 3' }).click();
    await expect(page.getByText('Vacuna 3')).toBeInViewport();
    await expect(siguiente).toBeHidden();
    const mas = page.locator('carrusel').getByRole('button', { name: 'Más información' }).last();
    await mas.click();
    // The text must be on screen without scrolling by hand, although opening the card has made it
    // longer.
    await expect(page.locator('carrusel').getByText('Dosis recibidas hasta hoy:').last()).toBeInViewport();
  });

  test('on a small phone the card after an open one is visible, and not higher than it needs to be', async ({ velmora }) => {
    await velmora.page.setViewportSize({ width: 360, height: 640 });
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    const carrusel = page.locator('carrusel');
    const alto = async () => (await carrusel.boundingBox())!.height;
    await carrusel.getByRole('button', { name: '3 / 9' }).click();
    const noValida = carrusel.locator('desplegable').nth(2);
    // The ratio waits until the slide has nearly come to rest, so that the height below is not
    // taken halfway.
    await expect(noValida).toBeInViewport({ ratio: 0.9 });
    const cerrado = await alto();
    await noValida.getByRole('button').click();
    await expect(noValida.getByRole('definition').last()).toBeInViewport({ ratio: 1 });
    await carrusel.getByRole('button', { name: 'Siguiente' }).click();
    // The height is polled because it may take a moment to settle. It must return exactly to that
    // of the closed card, for otherwise the open card would leave a gap under the next one.
    await expect.poll(alto).toBe(cerrado);
    await expect(carrusel.getByText('Hepatitis B', { exact: true }).first()).toBeInViewport({ ratio: 1 });
  });

  test('as a table: headings are above their values, no column is too narrow, and a press moves nothing', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/cartilla-vacunacion');
    const tabla = page.locator('vacunas-administradas');
    const fila = tabla.getByRole('listitem').filter({ hasText: 'No válida' });
    // One cell for each heading measured below, in the same order: vaccine, laboratory and batch.
    // The left edges are compared as lists, so this order must match that of the headings.
    const celdas = ['COVID-19', 'Laboratorios', 'L4284'].map((texto) => fila.locator('p', { hasText: texto }));
    const cajas = (de: typeof celdas) => Promise.all(de.map(async (celda) => (await celda.boundingBox())!));
    const izquierdas = async (de: typeof celdas) => (await cajas(de)).map(({ x }) => x);
    for (const width of [1280, 992, 768, 576]) {
      await page.setViewportSize({ width, height: 800 });
      const titulos = await izquierdas(['Vacuna', 'Laboratorio', 'Lote'].map((texto) => tabla.getByText(texto, { exact: true })));
      expect(await izquierdas(celdas), `${width} px`).toEqual(titulos);
      await fila.getByRole('button').click();
      // Measures again after the press, against the headings as they were before it. Details that
      // stretched a column would show up here as a shifted edge.
      expect(await izquierdas(celdas), `${width} px, pressed`).toEqual(titulos);
      const [nombre, laboratorio, lote] = await cajas(celdas);
      // The batch column may be narrower: with the factor 1.5, a width above 80 px is enough for
      // it, while the other two need more than 120 px.
      expect(Math.min(nombre.width, laboratorio.width, lote.width * 1.5), `${width} px`).toBeGreaterThan(120);
    }
  });
});

test('waiting lists: each entry is in its group, in the server’s order, and an entry of an unknown kind is left out', async ({ velmora }) => {
  // Builds an entry with the same shape as those of the service but without dates. The title
  // carries the kind, so the lists below can be read as numbers.
  const espera = (tipo: number, mas = {}) => ({
    kelnu: null,
    diasEspera: 0,
    fechaCita: null,
    fechaEntrada: null,
    tipo,
    tipoDetalle: 0,
    tituloCastellano: `Tipo ${tipo}`,
    tituloEuskera: `${tipo}. mota`,
    ...mas,
  });
  // 23:30 UTC on 4 January is already 00:30 on the 5th in Spain. The page must show 05/01/2026, so
  // the day has to follow local time.
  const entrada = { fechaEntrada: Date.UTC(2026, 0, 4, 23, 30), diasEspera: 12 };
  velmora.answer('getAllListasEspera', {
    body: [espera(9), espera(7), espera(2, entrada), espera(5), espera(1), espera(4), espera(6, { tituloEuskera: '' }), espera(3)],
  });
  const page = await velmora.signIn('completa', '/listas-espera');
  const grupo = (name: string) =>
    page
      .locator('.tarjeta')
      .filter({ has: page.getByRole('heading', { name, exact: true }) })
      .locator('.lista__titulo');
  // The entries arrive as 9, 7, 2, 5, 1, 4, 6, 3. Kinds 1, 2 and 6 are consultations, 5 is
  // surgery, and 3, 4 and 7 are tests. Each group keeps the order of arrival, hence 2, 1, 6 and
  // not 1, 2, 6, and 9 appears in none.
  await expect(grupo('Listas espera consultas')).toHaveText(['Tipo 2', 'Tipo 1', 'Tipo 6']);
  await expect(grupo('Listas espera quirúrgicas')).toHaveText(['Tipo 5']);
  await expect(grupo('Listas espera pruebas complementarias')).toHaveText(['Tipo 7', 'Tipo 4', 'Tipo 3']);
  await expect(page.getByText('no consta ninguna')).toHaveCount(0);
  // Kind 2 is the first row of the first group, and the only entry with a date and a wait.
  await expect(filas(page).first()).toHaveText(/Fecha de entrada en la lista: 05\/01\/2026\s*Días aproximados de espera: 12 días/);
  await page.getByRole('button', { name: 'Ver más' }).click();
  await expect(page.getByText('Porque rechazaste la propuesta')).toBeVisible();
  await velmora.choose('language', 'Euskera');
  await expect(filas(page).first()).toHaveText(/^\s*2\. mota.* 2026\/01\/05/);
  // Kind 6 has an empty Basque title, so its Spanish one must stand in rather than a blank row.
  await expect(grupo('Kontsulten itxaron-zerrendak').last(), 'a title that there is only in Spanish').toHaveText('Tipo 6');
});

test.describe('documents', () => {
  test('pregnancy reports: the latest first, a report without a title gets one, and documents open in the chosen language', async ({ velmora }) => {
    // The first report covers several edges. Its title is only a space, which counts as none. Its
    // date is 23:30 UTC on 31 December 2021, so in Spain both the day and the year in the given
    // title belong to 2022. Its id holds `+` and `&`, which would be read as a space and as the
    // start of another parameter if they were not encoded. It is also sent first although it is
    // the older one.
    const informes = [
      { idInforme: 'a+b&c', titulo: ' ', fecha: Date.UTC(2021, 11, 31, 23, 30) },
      { idInforme: 'E2', titulo: 'Ecografía', fecha: dia(-10) },
    ];
    velmora.answer('getInformesEmbarazo', { body: informes });
    const page = await velmora.signIn('completa', '/datos-embarazo');
    await expect(filas(page)).toHaveText([/Ecografía/, /01\/01\/2022\s*Informe de datos básicos de embarazo - 2022/]);
    await filas(page).last().getByRole('button', { name: 'Ver documento' }).click();
    await leer(page, 'Informe de datos básicos de embarazo');
    expect(direccion(velmora, 'getInformeEmbarazo')).toMatch(/\?idInforme=a%2Bb%26c&language=es$/);
    await velmora.choose('language', 'Euskera');
    await expect(filas(page).last()).toContainText('2022/01/01');
    await filas(page).first().getByRole('button', { name: 'Ikusi dokumentua' }).click();
    await expect(page.getByRole('dialog', { name: 'Ecografía' }).locator('canvas').first()).toBeVisible();
    expect(direccion(velmora, 'getInformeEmbarazo')).toMatch(/\?idInforme=E2&language=eu$/);
  });

  test('a pregnancy report without a document has no button, and one without a date shows no year', async ({ velmora }) => {
    // A date of 0 means that there is none, and must not turn into 1 January 1970. The text of the
    // row is compared whole, so a date, a year or a button would each make this fail.
    velmora.answer('getInformesEmbarazo', { body: [{ idInforme: null, titulo: 'Ecografía', fecha: 0 }] });
    const page = await velmora.signIn('completa', '/datos-embarazo');
    await expect(filas(page)).toHaveText(['Ecografía']);
  });

  test('a directive with the number 0 belongs to the represented person, and not to the patient', async ({ velmora }) => {
    // The number 0 is falsy in JavaScript, so a plain truth test would leave it out of the
    // address. A request without a number asks for the patient's own directive, and the wrong
    // person's document would open.
    velmora.answer('getDatosVoluntades', { body: { personal: null, representados: [{ nombre: 'MATILDE', nRegistro: 0 }] } });
    const page = await velmora.signIn('completa', '/voluntades-anticipadas');
    await page.getByRole('button', { name: 'Ver documento' }).click();
    await leer(page, 'Voluntades Anticipadas');
    expect(direccion(velmora, 'getDocumentoVoluntades')).toMatch(/&nRegistro=0$/);
  });

  test('donations: five a page, the latest first, with a summary', async ({ velmora }) => {
    // The dates rise with the number, so the list must come out reversed: 5 to 1 on the first
    // page, and 0 alone on the second. That last one also has the id 0, which must still reach the
    // address.
    const donaciones = Array.from({ length: 6 }, (_, i) => ({
      idDonacion: i,
      titulo: `Analítica ${i}`,
      fecha: dia(-200 + i),
      tipo: null,
      centro: null,
    }));
    velmora.answer('getListadoDonaciones', { body: donaciones });
    const page = await velmora.signIn('completa', '/donacion');
    await expect(filas(page)).toHaveText([5, 4, 3, 2, 1].map((i) => new RegExp(`Analítica ${i}`)));
    await page.getByRole('button', { name: '2', exact: true }).click();
    await expect(filas(page)).toHaveCount(1);
    await filas(page).getByRole('button', { name: 'Ver documento' }).click();
    await leer(page, 'Analítica 0');
    expect(direccion(velmora, 'getAnalitica')).toMatch(/\?idDonacion=0$/);
    await page.getByRole('button', { name: 'Resumen historial del donante' }).click();
    await leer(page, 'Resumen historial del donante');
    expect(velmora.received('getHistorial')).toHaveLength(1);
    await volver(velmora, '/donacion');
    await expect(filas(page)).toHaveCount(5);
  });

  test('directives: the patient’s own one is requested without a number, and the others each with their own', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/voluntades-anticipadas');
    // Each pair holds a name and the expected end of the address. For the patient the end is
    // blank, and the closing `$` then proves that no number follows the language. The last number
    // has letters, so it must travel as text.
    for (const [nombre, numero] of [
      ['ANA FERRÁN OLMEDO', ''],
      ['MATILDE', '&nRegistro=20417'],
      ['TOMÁS', '&nRegistro=VA-20981'],
    ]) {
      await filas(page).filter({ hasText: nombre }).getByRole('button', { name: 'Ver documento' }).click();
      await leer(page, 'Voluntades Anticipadas');
      expect(direccion(velmora, 'getDocumentoVoluntades')).toMatch(new RegExp(`\\?language=es${numero}$`));
    }
  });

  test('the anticoagulant calendar, and its recommendations, which every patient can read', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/control-coagulacion');
    const botones = page.getByRole('button', { name: 'Descargar tratamiento' });
    await expect(botones).toHaveCount(2);
    for (const boton of await botones.all()) {
      await boton.click();
      await leer(page, 'Calendario de tratamiento anticoagulante');
    }
    // Both buttons ask for the same kind of report, and each press sends its own request.
    expect(velmora.received('getInformeAnticoagulacion').map(({ address }) => address.split('?')[1])).toEqual(['tipoInforme=2', 'tipoInforme=2']);
    // The page has already read the old reply, so the app is reloaded to make it ask again. The
    // recommendations do not depend on a treatment and must still open after the calendar's
    // buttons are gone.
    velmora.answer('getReferenciaAnticoagulacionPaciente', { body: { titulo: null, fecha: 0, tipoInforme: 0 } });
    await page.reload();
    await velmora.go('/control-coagulacion');
    await expect(page.getByText('No tienes prescrita ninguna medicación anticoagulante.')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Descargar tratamiento' })).toHaveCount(0);
    await page.getByRole('button', { name: 'Recomendaciones' }).click();
    await leer(page, 'Informe para pacientes anticoagulados');
  });
});

test.describe('pages outside', () => {
  const { demoras, donantes, voluntades } = comunes.paginas;
  // For the waiting lists the address comes from the server, and the app's own `demoras` takes its
  // place when that one cannot be used, as the last test of this group shows.
  const delServicio = { es: 'https://www.salud-orvania.example/es/listas-espera', eu: 'https://www.salud-orvania.example/eu/itxaron-zerrendak' };
  const salidas = [
    { ruta: '/listas-espera', botones: ['Acceder', 'Sartu'], pagina: delServicio },
    { ruta: '/donacion', botones: ['Pedir cita', 'Eskatu hitzordua'], pagina: donantes },
    { ruta: '/voluntades-anticipadas', botones: ['Modificar', 'Aldatu'], pagina: voluntades },
  ];
  // The route is set on the context and not on the page, because it must also cover the new page
  // that a press opens. Only the two exact addresses are answered, so a wrong one does not get
  // this reply.
  const fuera = (page: Page, { es, eu }: typeof demoras) =>
    page.context().route(
      ({ href }) => [es, eu].includes(href),
      (route) => route.fulfill({ body: 'fuera' }),
    );
  for (const { ruta, botones, pagina } of salidas) {
    test(`${ruta}: open after the patient agrees, one page for each press, in the chosen language`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', ruta);
      const contexto = page.context();
      await fuera(page, pagina);
      const abrir = async (name: string, respuesta: string) => {
        await page.getByRole('main').getByRole('button', { name, exact: true }).click();
        await expect(page.getByRole('dialog')).toContainText(/"(Continuar|Jarraitu)"/);
        await page.getByRole('dialog').getByRole('button', { name: respuesta }).click();
        await expect(page.getByRole('dialog')).toHaveCount(0);
      };
      await abrir(botones[0], 'Cancelar');
      // Cancelling must leave the app's page as the only one.
      expect(contexto.pages()).toHaveLength(1);
      // The wait for the new page starts together with the press. Started afterwards, it could
      // miss the event and hang.
      const [nueva] = await Promise.all([contexto.waitForEvent('page'), abrir(botones[0], 'Continuar')]);
      await expect(nueva).toHaveURL(pagina.es);
      await nueva.close();
      await velmora.choose('language', 'Euskera');
      const [otra] = await Promise.all([contexto.waitForEvent('page'), abrir(botones[1], 'Jarraitu')]);
      await expect(otra).toHaveURL(pagina.eu);
      // The first outside page was closed, so two pages are the app and the one just opened. A
      // press that opened two would give three.
      expect(contexto.pages()).toHaveLength(2);
    });
  }

  test('an unsafe address from the server is not opened', async ({ velmora }) => {
    // A `javascript:` address would run as code instead of opening a page. The app must pass it
    // over and open its own `demoras.es`, even though the server did send a value.
    velmora.answer('getInfoListasEspera', { body: { urlSaludEs: 'javascript:alert(1)', urlSaludEu: '' } });
    const page = await velmora.signIn('completa', '/listas-espera');
    await fuera(page, demoras);
    await page.getByRole('button', { name: 'Acceder' }).click();
    const [nueva] = await Promise.all([page.context().waitForEvent('page'), page.getByRole('button', { name: 'Continuar' }).click()]);
    await expect(nueva).toHaveURL(demoras.es);
  });
});

test('in the phone app the card goes to the printer, and outside pages open in the system’s browser', async ({ velmora }) => {
  // With an empty list the page offers the help text with the phone button that is pressed below.
  velmora.answer('getListadoDonaciones', { body: [] });
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/cartilla-vacunacion');
  await page.getByRole('button', { name: 'Imprimir' }).click();
  await expect.poll(() => velmora.device.called('Printer.print').length).toBe(1);
  const [[documento, opciones]] = velmora.device.called('Printer.print');
  expect(documento).toContain('CARTILLA VACUNAL');
  // The options are searched as text, so the check needs only the file name and not its place
  // among them.
  expect(JSON.stringify(opciones)).toContain('VLM_vacunas.pdf');

  await page.evaluate(() => void (location.hash = '/donacion'));
  await page.getByText('Si no aparece la información esperada').locator('..').getByRole('button').click();
  await page.getByRole('button', { name: 'Más información' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect.poll(() => velmora.device.called('InAppBrowser.open').length).toBe(2);
  // Only the address and the target of each call are compared. `_system` makes the plugin hand the
  // address to the system instead of opening it inside the app. The telephone comes first because
  // it was pressed first, and it needs no confirmation.
  const abiertas = velmora.device.called('InAppBrowser.open').map(([direccion, destino]) => [direccion, destino]);
  expect(abiertas).toEqual([
    [`tel:${comunes.telefonoDonantes}`, '_system'],
    [comunes.paginas.donea.es, '_system'],
  ]);
});

test('a patient without such records is led home', async ({ velmora }) => {
  const page = await velmora.signIn('pocas');
  for (const { ruta } of paginas) {
    await page.evaluate((path) => {
      // `pushState` changes the address without telling anyone, so the `popstate` event is sent by
      // hand for the router to react without a reload. Without its leading slash the path is
      // relative and resolves against the base address of the app.
      history.pushState({ ruta: path }, '', path.slice(1));
      dispatchEvent(new PopStateEvent('popstate', { state: { ruta: path } }));
    }, ruta);
    // The line above has already moved the address away from home, so this waits for the app to
    // bring it back.
    await expect(page).toHaveURL(velmora.address('inicio'));
    await expect(page).toHaveTitle(/Inicio/);
  }
  // The pages must be refused before they read anything, so not one request may have arrived. The
  // first page of the table, the vaccination card, is left out of this count.
  for (const { operacion } of paginas.slice(1)) expect(velmora.received(operacion)).toEqual([]);
});
