/*
 * Drives the COVID-19 pages in a browser and checks what a patient sees, which requests reach the
 * server and where focus and address end up. The tests sign in a named patient through the velmora
 * fixture, replace server replies with velmora.answer where a case needs it, and then read the
 * page. A replaced reply or a held request has to be in place before the step that triggers the
 * reading. Scenarios peculiar to one page come first; the table near the end puts five pages
 * through the same checks for failures, null texts, hostile texts, missing entries and layout.
 */
import { readFile } from 'node:fs/promises';
import { comunes } from '@env/comunes';
import { secciones } from '@server/covid/secciones';
import { dia } from '@server/world/tiempo';
import {
  averiar,
  AVERIAS,
  barriers,
  boton,
  cutTexts,
  enEuskera,
  escanear,
  expect,
  hold,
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
} from './support';

const PRUEBAS = '/coronavirus/pruebas';
const CERTIFICADOS = '/coronavirus/certificados';
const JUSTIFICANTE = '/coronavirus/certificado-vacuna';
const RECOMENDACIONES = '/coronavirus/recomendaciones';
/**
 * The numbers travel as idTipoPrueba in the address of the results page, so they have to agree
 * with the ids the application gives its tests.
 */
const [PCR, ANTICUERPOS, ANTIGENOS] = [1, 2, 3];

/**
 * Builds a direct address to one test, with the chosen test as JSON in the query. For PCR the
 * parameter is {"idTipoPrueba":1}, encoded as %7B%22idTipoPrueba%22%3A1%7D. Fields passed in mas
 * are added to the same object, which lets a test send more than the id.
 */
const resultadosDe = (idTipoPrueba: number, mas = {}) =>
  `${PRUEBAS}/resultados?seccion=${encodeURIComponent(JSON.stringify({ idTipoPrueba, ...mas }))}`;
const principal = (page: Page) => page.getByRole('main');
const filas = (page: Page) => principal(page).locator('.lista__fila');
/**
 * The British format gives day/month/year with two digits for day and month, as the Spanish pages
 * show it. The fixed time zone keeps the expected day the same on a machine that runs in another
 * zone.
 */
const fecha = (dias: number) => new Date(dia(dias, 11)).toLocaleDateString('en-GB', { timeZone: 'Europe/Madrid' });
/**
 * Finds the button through the heading of its section, so the caller need not know the button's
 * own text. A section must hold a single button, because Playwright refuses to click a locator
 * that matches two.
 */
const generar = (page: Page, tipo: string) => page.locator('section', { has: page.getByRole('heading', { name: tipo }) }).getByRole('button');
/** The identifier in the code and in the document of Ana's certificates. */
const identificador = (numero: number) => `URN:UVCI:01:ES:ORVANIA01000001-${numero}`;

test.describe('test results', () => {
  test('a negative result is shown with its date, its advice and its history, by keyboard and in both languages', async ({ velmora }) => {
    const page = await velmora.signIn('completa', PRUEBAS);
    await expect(filas(page)).toHaveText(['Consultar resultados ELISA', 'Prueba PCR', 'Anticuerpos', 'Test de antígenos']);
    await tabTo(boton(page, 'Prueba PCR'));
    await page.keyboard.press('Enter');

    // Located by class and not by text, so the same locator still works after the change of
    // language below.
    const ultima = page.locator('.resultado-prueba');
    await expect(ultima).toContainText(`Fecha de la última prueba registrada: ${fecha(-6)}`);
    await expect(ultima).toContainText('Resultado negativo');
    await expect(ultima).toContainText('Si tienes síntomas, repite la prueba en 48 horas.');
    await expect(page).toHaveURL(velmora.address('coronavirus/pruebas/resultados'));
    await expect(page.locator('breadcrumb li').last()).toHaveText('Prueba PCR');
    await expect(boton(page, 'Informe')).toHaveCount(0);
    // One reply carries both the latest result and the history, so opening a test must cost a
    // single request.
    expect(velmora.received('getResultadoPruebaPorTipo')).toHaveLength(1);

    // An array in toHaveText fixes number and order, so this demands exactly five rows with the
    // latest first. Note that map also passes the index to fecha, which ignores it; a second
    // parameter added to fecha would silently receive 0, 1, 2 and so on.
    await expect(filas(page).locator('strong:first-child')).toHaveText([-6, -40, -75, -130, -190].map(fecha));
    await expect(filas(page).nth(2)).toContainText('Positivo');
    await pulsar(page, 'Página siguiente');
    // A test that could not be read is neither positive nor negative.
    await expect(filas(page).filter({ hasText: fecha(-420) })).toHaveText(/Resultado:\s*$/);

    await velmora.choose('language', 'Euskera');
    // Basque dates run year/month/day, so the Spanish text is split at the slashes and reversed:
    // 31/12/1999 would become 1999/12/31.
    await expect(ultima).toContainText(fecha(-6).split('/').reverse().join('/'));
    await expect(ultima).toContainText('Emaitza negatiboa');
    await expect(page.locator('breadcrumb li').last()).toHaveText('PCR proba');
    await page.goBack();
    // Index 1 is PCR because the ELISA entry comes first in the list. Going back must keep the
    // chosen language.
    await expect(filas(page).nth(1)).toHaveText('PCR proba');
  });

  test('a positive antibody result has the mark of a good result, and a negative one the warning', async ({ velmora }) => {
    const page = await velmora.signIn('completa');
    // The class tells good news from bad, not the result itself. A positive antibody test (result
    // 1) is welcome and takes icon-check with the class "negativo", while a negative one (result
    // 0) takes icon-attention with "positivo". For PCR it is the other way round.
    for (const [tipo, resultado, texto, icono, clase] of [
      [PCR, 0, 'Resultado negativo', 'icon-check', 'negativo'],
      [ANTICUERPOS, 0, 'Resultado negativo', 'icon-attention', 'positivo'],
      [PCR, 1, 'Resultado positivo', 'icon-attention', 'positivo'],
      [ANTICUERPOS, 1, 'Resultado positivo', 'icon-check', 'negativo'],
    ] as const) {
      const prueba = { fecha: dia(-1), resultado };
      // The same test serves as latest result and as the only history entry, so the large mark and
      // the icon in the row have to agree.
      velmora.answer('getResultadoPruebaPorTipo', { body: { ...prueba, historico: [prueba] } });
      await velmora.go(resultadosDe(tipo));
      await expect(page.locator(`.resultado-prueba__prueba--${clase}:has(.${icono})`)).toHaveText(texto);
      await expect(filas(page).locator('.resultado-prueba__icon')).toContainClass(icono);
      await expect(page).toHaveURL(velmora.address('coronavirus/pruebas/resultados'));
    }
  });

  test('a reload, a step back and an address that names no test lead to the list of tests', async ({ velmora }) => {
    const page = await velmora.signIn('completa', PRUEBAS);
    // Four rows distinguish the list of tests from a results page, and the address is checked as
    // well, since a redirect could change one without the other.
    const enLaLista = async () => {
      await expect(page).toHaveURL(velmora.address('coronavirus/pruebas'));
      await expect(filas(page)).toHaveCount(4);
    };
    const abrir = async () => {
      await pulsar(page, 'Prueba PCR');
      await expect(page).toHaveURL(velmora.address('coronavirus/pruebas/resultados'));
    };
    await abrir();
    await principal(page).getByRole('link', { name: 'Información' }).click();
    await expect(page).toHaveTitle(/Recomendaciones generales/);
    // The address of the results page does not say which test was open, so coming back to it from
    // another page, like reloading it, has nothing to show and must end at the list.
    await page.goBack();
    await enLaLista();

    // Three ways to name no test: %7B decodes to a lone brace, which is not valid JSON; null is
    // valid JSON but no object; and 9 is a well-formed id that belongs to no test.
    for (const ruta of [`${PRUEBAS}/resultados?seccion=%7B`, `${PRUEBAS}/resultados?seccion=null`, resultadosDe(9)]) {
      await velmora.go(ruta);
      await enLaLista();
    }
    await abrir();
    await page.reload();
    await enLaLista();
  });

  test('the page shows no text of a forged address, and does not take it for a translation', async ({ velmora }) => {
    // Only idTipoPrueba may count in the address. If the page took the two titles as a translation
    // pair, the heading "Recomendaciones" would turn into "Deitu 806" in Basque. If it believed
    // resultadoPositivoBeneficioso, a positive antigen test would get the mark of a good result.
    const falsa = {
      tituloEs: 'Recomendaciones',
      tituloEu: 'Deitu 806',
      recomendacionesPositivoEs: 'Llama al 806',
      resultadoPositivoBeneficioso: true,
    };
    const page = await enEuskera(velmora, 'completa', resultadosDe(ANTIGENOS, falsa));
    await expect(page.locator('.resultado-prueba__prueba--positivo')).toHaveText('Emaitza positiboa');
    await expect(page.getByRole('heading', { name: 'Gomendioak' })).toBeVisible();
    await expect(page.getByText(/(Deitu|Llama al) 806/)).toHaveCount(0);

    await pulsar(page, 'Txostena');
    // Playwright compares the text held inside the canvas element, not the drawn pixels, so the
    // viewer has to put the document's text there.
    await expect(page.getByRole('dialog').locator('canvas')).toContainText('Emaitzen txostena: Antigeno-testa');
  });

  test('without a latest result the history stays, and there is no report', async ({ velmora }) => {
    const page = await velmora.signIn('madre', resultadosDe(PCR));
    // Two cases that must not be confused: here the latest result could not be recovered, while
    // the reply set below says that there is none. In both, the history is still listed.
    await expect(page.getByText('Prueba PCR: no se pudo recuperar el resultado.')).toBeVisible();
    await expect(filas(page)).toHaveCount(2);

    velmora.answer('getResultadoPruebaPorTipo', { body: { resultado: null, historico: [{ fecha: dia(-9), resultado: 0 }] } });
    await velmora.go(resultadosDe(ANTIGENOS));
    await expect(page.getByText('Test de antígenos: no tienes resultados.')).toBeVisible();
    await expect(filas(page)).toHaveCount(1);
    await expect(boton(page, 'Informe')).toHaveCount(0);
  });

  test('results that cannot be read again stay, and say so', async ({ velmora }) => {
    const page = await velmora.signIn('completa', resultadosDe(ANTIGENOS));
    // The first result has to be on screen before the failing reply is set; otherwise the first
    // reading would fail and there would be nothing to keep.
    await expect(page.locator('.resultado-prueba__prueba').first()).toBeVisible();
    velmora.answer('getResultadoPruebaPorTipo', { status: 500 });
    // The browser's "online" event makes the page read its data again without a reload, which
    // would discard the result already shown.
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(page.locator('.aviso--error')).toContainText('Test de antígenos: no se pudo recuperar el resultado.');
    await expect(page.locator('.resultado-prueba__prueba').first()).toBeVisible();
  });

  test('antibody reports are listed with the latest first, and each opens its own document', async ({ velmora }) => {
    // Leaves this patient with a single section before signing in, so the ELISA link must work
    // without permission for the others.
    velmora.server.paciente('completa').secciones = ['covidElisa:view'];
    const page = await velmora.signIn('completa', PRUEBAS);
    await page.getByRole('link', { name: 'Consultar resultados ELISA' }).click();
    await expect(filas(page)).toHaveText([/Medicina interna/, /Medicina de familia/, /Tipo profesional:\s*Servicio:\s*Ver resultado/]);
    // The second row is chosen on purpose: a page that opened the first report whatever the row
    // would show another document than EL-2.
    await pulsar(filas(page).nth(1), 'Ver resultado');
    await expect(ventana(page, 'Resultados ELISA').locator('canvas')).toContainText('Resultados ELISA EL-2');
  });
});

test('the proof of vaccination opens by its button and by its picture, and has a title even when the service sends none', async ({ velmora }) => {
  velmora.answer('getReferenciaCertificadoVacunaCovid', { body: { titulo: '', presenciaCertificado: true } });
  const page = await velmora.signIn('completa', JUSTIFICANTE);
  for (const nombre of ['Descargar justificante', 'Certificado de vacunación']) {
    await tabTo(boton(page, nombre));
    await page.keyboard.press('Enter');
    await expect(ventana(page, 'Justificante vacunación COVID-19').locator('canvas')).toContainText('Pauta completa');
    await page.keyboard.press('Escape');
    // Closing must return focus to the control that opened the window, which differs in each
    // round, so a keyboard user does not lose their place.
    await expect(boton(page, nombre)).toBeFocused();
  }
});

test.describe('European certificates', () => {
  test('a scanner reads the code of the certificate that was chosen, even when an earlier reply comes late', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CERTIFICADOS);
    await expect(filas(page).locator('.lista__titulo')).toHaveText([
      'Certificado pruebas diagnósticas',
      'Certificado recuperación',
      'Certificado vacunación',
    ]);
    await expect(boton(page, 'Código QR')).toHaveCount(0);
    // At the default size there is no button for the code; it appears once the window is narrowed
    // to 800 pixels.
    await page.setViewportSize({ width: 800, height: 700 });

    // Holds back the reply for the first certificate until soltar is called, so that it can arrive
    // after the second one.
    const soltar = await retener(page, '**/getCertificadoVerdeQR?idCertificado=*-2');
    const qr = ventana(page, 'Código QR');
    await pulsar(filas(page).first(), 'Código QR');
    await expect(qr.locator('.cargando')).toBeVisible();
    // Starts listening before the window closes, since the abandoned request may fail at once and
    // the event would be missed.
    const abandonada = page.waitForEvent('requestfailed', (request) => request.url().includes('getCertificadoVerdeQR'));
    await boton(qr, 'Cerrar').last().click();
    await pulsar(filas(page).last(), 'Código QR');
    await expect(qr.getByRole('img', { name: 'Código QR' })).toBeVisible();
    // Released only when the second code is visible: a page that still used the first reply would
    // now replace the right picture with the wrong one.
    soltar();
    await abandonada;
    await page.keyboard.press('Escape');
    // Scanning the screen proves what the picture holds, which its alternative text cannot. The
    // array admits exactly one code, and polling gives the page time to settle.
    await expect.poll(() => escanear(page)).toEqual([`QRCode ${identificador(1)}`]);

    await boton(qr, 'Cerrar').first().click();
    await pulsar(filas(page).last(), 'Ver certificado');
    await expect(ventana(page, 'Certificado de vacunación').locator('canvas')).toContainText(identificador(1));
  });

  test('a code that cannot be loaded leaves one message, and no window', async ({ velmora }) => {
    velmora.expectReports = true;
    // The narrow screen is needed for the button of the code, which the default size leaves out.
    await velmora.page.setViewportSize({ width: 375, height: 760 });
    const page = await velmora.signIn('completa', CERTIFICADOS);
    // A server error and a successful reply that is no picture give the same general message. A
    // conflict brings its own explanation in detail, and that text must be shown instead.
    for (const [fallo, texto] of [
      [{ status: 500 }, 'Ha habido un problema al cargar código QR.'],
      [{ body: 'no picture' }, 'Ha habido un problema al cargar código QR.'],
      [{ status: 409, body: { detail: 'Certificado revocado.' } }, 'Certificado revocado.'],
    ] as const) {
      velmora.answer('getCertificadoVerdeQR', fallo);
      await pulsar(filas(page).first(), 'Código QR');
      // With an array, toContainText looks for the text among the open dialogs, where a plain
      // string would fail on two. The count after "Aceptar" then shows that one press clears them
      // all and no empty code window stays behind.
      await expect(page.getByRole('dialog')).toContainText([texto]);
      await pulsar(page, 'Aceptar');
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  });

  test.describe(() => {
    // Touch is an option of the browser context, so it is set for a group; the nameless group
    // keeps it away from the other tests.
    test.use({ hasTouch: true });
    for (const pointer of POINTERS) {
      test(`a double press (${pointer}) generates one certificate, and saving it generates no other`, async ({ velmora }) => {
        const page = await velmora.signIn('completa', CERTIFICADOS);
        await expect(filas(page)).toHaveCount(3);
        await pressTwice(generar(page, 'Certificado de vacunación'), pointer);
        const visor = ventana(page, 'Certificado de vacunación');
        // The patient starts with three certificates, so the next one made is number 4.
        await expect(visor.locator('canvas')).toContainText(identificador(4));
        // The wait for the download starts together with the press, or a quick download could
        // begin before anyone listens.
        const [guardado] = await Promise.all([page.waitForEvent('download'), pulsar(visor, 'Descargar')]);
        expect((await hojas(await readFile(await guardado.path())))[0]).toContain(identificador(4));
        await pulsar(visor, 'Cerrar');
        await expect(filas(page)).toHaveCount(4);
        await expect(filas(page).first()).toContainText('Certificado vacunación');
        // Counted last, after viewing, saving and closing, so an extra request from any of those
        // steps would show up here.
        expect(velmora.received('getGenerarCertificadoVerde')).toHaveLength(1);
      });
    }
  });

  test('Enter, held on "Generar certificado", generates one certificate and shows it', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CERTIFICADOS);
    await generar(page, 'Certificado de vacunación').focus();
    // A key held down repeats, and each repeat of Enter can press the focused button again.
    await hold(page, 'Enter');
    await expect(ventana(page, 'Certificado de vacunación').locator('canvas')).toContainText(identificador(4));
    expect(velmora.received('getGenerarCertificadoVerde')).toHaveLength(1);
  });

  test('a certificate whose viewer was closed twice is generated once, and appears in the list', async ({ velmora }) => {
    const page = await velmora.signIn('completa', CERTIFICADOS);
    await expect(filas(page)).toHaveCount(3);
    const soltar = await retener(page, '**/getGenerarCertificadoVerde?*');
    const visor = ventana(page, 'Certificado de vacunación');
    // Both rounds happen while the first request is still held. The second press must join the
    // generation under way instead of starting another: after the release there are 3 + 1 = 4 rows
    // and one request.
    for (let i = 0; i < 2; i++) {
      await generar(page, 'Certificado de vacunación').click();
      await pulsar(visor, 'Cerrar');
    }
    soltar();
    await expect(filas(page)).toHaveCount(4);
    expect(velmora.received('getGenerarCertificadoVerde')).toHaveLength(1);

    velmora.answer('getGenerarCertificadoVerde', { status: 500 });
    // The viewer is closed before the failure arrives, so the message cannot depend on an open
    // viewer.
    const fallar = await retener(page, '**/getGenerarCertificadoVerde?*');
    await generar(page, 'Certificado de vacunación').click();
    await pulsar(visor, 'Cerrar');
    fallar();
    await expect(page.getByRole('dialog')).toContainText('Ha habido un problema al cargar el certificado.');
  });

  test('a patient without a right to a certificate reads why, in their language, and stays on the page', async ({ velmora }) => {
    const page = await enEuskera(velmora, 'completa', CERTIFICADOS);
    // This constant hides the imported helper boton for the rest of the test, so boton(page, ...)
    // cannot be called here.
    const boton = generar(page, 'Proba diagnostikoen ziurtagiria');
    await boton.click();
    await expect(page.getByRole('dialog')).toContainText(['Ez duzu azken hiru egunetako proba negatiborik.']);
    await pulsar(page, 'Onartu');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(boton).toBeFocused();
    await expect(filas(page)).toHaveCount(3);
  });

  test('certificates are generated even without their texts, and a failed reading keeps the list on screen', async ({ velmora }) => {
    velmora.expectReports = true;
    velmora.answer('getInfoCertificados', { status: 500 });
    const page = await velmora.signIn('completa', CERTIFICADOS);
    const fallo = page.getByText('No se pudo recuperar el listado de certificados');
    // Generates a recovery certificate, waits until its document is visible and closes the viewer,
    // after which the list is read again.
    const otro = async () => {
      await generar(page, 'Certificado de recuperación').click();
      await expect(page.getByRole('dialog').locator('canvas')).toBeVisible();
      await page.keyboard.press('Escape');
    };
    await expect(filas(page)).toHaveCount(3);
    // Only the next reading of the list fails. After the first certificate the page keeps its
    // three old rows beside the message; after the second the reading succeeds and brings both new
    // ones, 3 + 2 = 5, and the message goes. The three rows must be loaded beforehand, or the
    // first reading would use up the failure.
    velmora.answer('getReferenciasCertificadosVerdes', { status: 500, times: 1 });
    await otro();
    await expect(fallo).toBeVisible();
    await expect(filas(page)).toHaveCount(3);
    await otro();
    await expect(filas(page)).toHaveCount(5);
    await expect(fallo).toHaveCount(0);
  });
});

test('paper says which part of a history it shows, and leaves out certificates that do not exist yet', async ({ velmora }) => {
  const page = await velmora.signIn('completa', resultadosDe(PCR));
  await expect(filas(page)).toHaveCount(5);
  // The one-element array demands a single sheet. The range says that rows 1 to 5 of 12 are
  // printed, so paper does not pass for the whole history; the s flag lets the dot in the pattern
  // cross line breaks.
  expect(await hojas(await page.pdf())).toEqual([expect.stringMatching(/Resultado negativo.*1\s*–\s*5\s*\/\s*12/s)]);
  await velmora.go(CERTIFICADOS);
  await expect(filas(page)).toHaveCount(3);
  // These three descriptions belong to certificates that can still be generated. They are
  // confirmed on screen first, so that their absence on paper means they were left out of the
  // print and not that they failed to load.
  await expect(page.getByText(/^\s*Acredita/)).toHaveCount(3);
  const papel = (await hojas(await page.pdf())).join(' ');
  expect(papel).toContain('Certificado recuperación');
  expect(papel).not.toContain('Acredita');
});

test('a patient who may only book reads the recommendations in the chosen language, and no result or certificate', async ({ velmora }) => {
  // Gives this patient the same sections as the one with full access, so the redirects below
  // cannot be explained by a missing section.
  velmora.server.paciente('debil').secciones = velmora.server.paciente('completa').secciones;
  const page = await velmora.signIn('debil', RECOMENDACIONES);
  for (const ruta of [PRUEBAS, resultadosDe(PCR), `${PRUEBAS}/resultados-elisa`, CERTIFICADOS, JUSTIFICANTE]) {
    await velmora.go(ruta);
    await expect(page).toHaveURL(velmora.address('coronavirus/recomendaciones'));
  }
  // Answers the outside page locally, so the test needs no network. The route is set on the
  // context because one set on the page does not catch the first request of a popup.
  await page.context().route(comunes.paginas.covid.eu, (route) => route.fulfill({ body: 'fuera' }));
  await velmora.choose('language', 'Euskera');
  const [fuera] = await Promise.all([page.waitForEvent('popup'), pulsar(page, 'COVID-19ari buruzko informazioa')]);
  await expect(fuera).toHaveURL(comunes.paginas.covid.eu);
});

test('a short address shows its page without the frame, except that of the tests', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/certificados');
  await expect(filas(page)).toHaveCount(3);
  // The header is missing at the short address of the certificates, while that of the tests leads
  // to the full address, where the header is present.
  await expect(page.locator('app-header')).toHaveCount(0);
  await velmora.go('/pruebas');
  await expect(page).toHaveURL(velmora.address('coronavirus/pruebas'));
  await expect(page.locator('app-header')).toBeVisible();
});

test('on the phone, outside pages open over the app, a code can be scanned, and saving generates no second certificate', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('completa', CERTIFICADOS);
  await pulsar(page, /Si tienes dudas/);
  // The nested array stands for one call and its list of arguments, so a second opening would fail
  // the comparison as well.
  await expect
    .poll(() => velmora.device.called('InAppBrowser.open'))
    .toEqual([
      [
        expect.stringMatching(/\/cvdcovid-formulario\/index\.xhtml$/),
        '_blank',
        'location=yes,clearcache=no,clearsessioncache=no,toolbar=yes,toolbarposition=top',
      ],
    ]);

  await generar(page, 'Certificado de vacunación').click();
  await pulsar(page, 'Descargar');
  await expect.poll(() => [...velmora.device.files.keys()].filter((nombre) => nombre.endsWith('.pdf'))).toHaveLength(1);
  // The viewer must be the only dialog left after saving: no message over it, and the viewer
  // itself still open.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await pulsar(page, 'Cerrar');
  await expect(filas(page)).toHaveCount(4);
  await pulsar(filas(page).first(), 'Código QR');
  // The new certificate heads the list, so its code carries number 4.
  await expect.poll(() => escanear(page)).toEqual([`QRCode ${identificador(4)}`]);
});

/**
 * Copies each section with its strings set to null and the other values kept. The numeric ids
 * survive, which matters because the results page finds its test by id: a title "Prueba PCR"
 * becomes null while id 1 stays.
 */
const sinTextos = secciones.map((seccion) =>
  Object.fromEntries(Object.entries(seccion).map(([campo, valor]) => [campo, typeof valor === 'string' ? null : valor])),
);

/** Each page: the operation that it reads; its texts with content, without content and after a failure; and its replies with null texts. */
const paginas = [
  {
    nombre: 'the list of tests',
    ruta: PRUEBAS,
    operacion: 'getSeccionesResultadosCovid',
    lleno: 'Prueba PCR',
    fallo: 'No se pudo recuperar el listado de pruebas. Inténtalo más tarde.',
    nulos: { getSeccionesResultadosCovid: sinTextos },
    conNulos: 'Resultados prueba',
  },
  {
    nombre: 'a test',
    ruta: resultadosDe(PCR),
    operacion: 'getResultadoPruebaPorTipo',
    lleno: 'Resultado negativo',
    vacio: 'no tienes resultados',
    fallo: 'Prueba PCR: no se pudo recuperar el resultado. Inténtalo más tarde.',
    nulos: { getSeccionesResultadosCovid: sinTextos, getResultadoPruebaPorTipo: { fecha: null, resultado: 0, historico: null } },
    conNulos: 'Negativo',
  },
  {
    nombre: 'antibodies',
    ruta: `${PRUEBAS}/resultados-elisa`,
    operacion: 'getReferenciasInformesElisa',
    lleno: 'Medicina interna',
    vacio: 'No dispones de ningún resultado',
    fallo: 'No se pudo recuperar el listado de resultados',
    nulos: { getReferenciasInformesElisa: [{ fechaRegistro: dia(-1), idAnalitica: null, tipoProfesional: null, servicio: null }] },
    conNulos: 'Ver resultado',
  },
  {
    nombre: 'the proof of vaccination',
    ruta: JUSTIFICANTE,
    operacion: 'getReferenciaCertificadoVacunaCovid',
    lleno: 'Descargar justificante',
    vacio: 'No te han administrado la vacuna para el COVID-19',
    fallo: 'No se pudo recuperar el justificante de la vacuna para el COVID-19. Inténtalo más tarde.',
    dialogo: 'No se pudo recuperar el justificante de vacunación de la COVID-19. Inténtalo más tarde.',
    nulos: { getReferenciaCertificadoVacunaCovid: { titulo: null, fecha: null, presenciaCertificado: true } },
    conNulos: 'Descargar justificante',
  },
  {
    nombre: 'certificates',
    ruta: CERTIFICADOS,
    operacion: 'getReferenciasCertificadosVerdes',
    lleno: 'Certificado recuperación',
    vacio: 'No dispones de ningún certificado',
    fallo: 'No se pudo recuperar el listado de certificados',
    nulos: {
      getReferenciasCertificadosVerdes: [{ idCertificado: 'C', identificadorEuropeo: null, tipoCertificado: 9, fechaEmision: null }],
      getInfoCertificados: { botones: [{ tipoCertificado: 1, textoBotonGenerarEs: null, textoBotonGenerarEu: null }], errores: null },
    },
    conNulos: 'Ver certificado',
  },
];

// Some entries have no vacio or dialogo. Without vacio the test for a page without entries is not
// created; dialogo is the message expected in a dialog when the failure itself brings none.
for (const { nombre, ruta, operacion, lleno, vacio, fallo, dialogo, nulos, conNulos } of paginas) {
  test.describe(nombre, () => {
    const dice = async (page: Page, texto: string) => {
      await expect(principal(page).getByText(texto).first()).toBeVisible();
      await expect(principal(page).locator('.cargando')).toHaveCount(0);
      // Checked only after the loading mark has gone, since the absence of the empty message
      // proves nothing while the page is still waiting for its data.
      if (vacio && texto !== vacio) await expect(principal(page).getByText(vacio)).toHaveCount(0);
    };

    test('a failure, a cut connection, a conflict and a refusal are reported, and never shown as “there is nothing”', async ({ velmora }) => {
      velmora.expectReports = true;
      const page = await velmora.signIn('completa');
      const visitar = async (mensaje?: string) => {
        // Passing through another page first makes the visit to ruta a fresh one that reads the
        // data again, even when the previous round ended there.
        await velmora.go(RECOMENDACIONES);
        await velmora.go(ruta);
        // An empty array makes no demand, so a failure without a dialog message passes here and
        // the count of zero below covers it.
        await expect(page.getByRole('dialog')).toContainText(mensaje ? [mensaje] : []);
        await dice(page, fallo);
        if (mensaje) await pulsar(page, 'Aceptar');
        await expect(page.getByRole('dialog')).toHaveCount(0);
      };
      // The message that comes with the failure has priority over the page's own dialogo. The
      // rounds run one after another because they share a page and the replies of its server.
      for (const averia of AVERIAS) await visitar((await averiar(velmora, operacion, averia)) ?? dialogo);
      await expect(page).toHaveURL(velmora.address('inicio'));

      // Visits the page once more to show that the failures leave nothing behind and its content
      // returns.
      await velmora.go(ruta);
      await dice(page, lleno);
    });

    test('null texts leave the page readable', async ({ velmora }) => {
      // All null replies are set before signing in, because sign-in goes straight to the page and
      // a page may read more than one operation.
      for (const [otra, body] of Object.entries(nulos)) velmora.answer(otra, { body });
      const page = await velmora.signIn('completa', ruta);
      await dice(page, conNulos);
      await expect(principal(page)).not.toContainText(RASTRO_DE_NULO);
      expect(await barriers(page)).toEqual([]);
    });

    test('hostile texts are shown as text', async ({ velmora }) => {
      const page = await velmora.signIn('hostil', ruta);
      await dice(page, lleno);
      // The two checks catch different things: an image element shows that text was parsed as
      // markup, and the pwned property shows that a script in it ran.
      await expect(page.locator('img[src="x"]')).toHaveCount(0);
      expect(await page.evaluate(() => 'pwned' in window)).toBe(false);
    });

    if (vacio) {
      test('without entries the page says so', async ({ velmora }) => {
        const page = await velmora.signIn('sana', ruta);
        await dice(page, vacio);
        // Nothing may be offered to open or download. The pattern covers names such as "Ver
        // resultado" and "Descargar justificante", but not a button whose name begins with
        // "Generar", which may remain.
        await expect(boton(page, /^(Ver|Descargar|Certificado) /)).toHaveCount(0);
      });
    }

    test('nothing is cut and there are no barriers, in Basque and on a small screen too', async ({ velmora }) => {
      const page = await velmora.signIn('completa', ruta);
      await dice(page, lleno);
      expect(await barriers(page)).toEqual([]);
      await velmora.choose('language', 'Euskera');
      // Waits for the language to change before measuring, or the widths below could be tested
      // with the Spanish texts.
      await expect(page.locator('html')).toHaveAttribute('lang', 'eu');
      for (const width of [768, 320]) {
        await page.setViewportSize({ width, height: 760 });
        // Polls because the layout may need a moment to adapt to the new width.
        await expect.poll(() => cutTexts(page)).toEqual([]);
      }
    });
  });
}
