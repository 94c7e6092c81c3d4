/*
 * Drives the pages where patient and doctor exchange documents: slips, instructions, sick leaves,
 * and the reports and photographs that the patient sends in. A test sets answers with
 * velmora.answer before the page asks for them, acts as the patient would, and compares the screen
 * with the requests that velmora.received has recorded. An answer stays in force until it is
 * replaced, or for as many requests as times allows, so its place among the steps matters. Lists
 * use two fixed days in March 2024, which makes order and format predictable. The tests that send
 * something hold, break or refuse the request to show that nothing is lost or sent twice.
 */
import { utimesSync, writeFileSync } from 'node:fs';
import { TipoInstruccion, type Instruccion } from '@core/api/documentos/instrucciones.records';
import { TipoParte, type IncapacidadTemporal } from '@core/api/documentos/it.records';
import type { MiImagen } from '@core/api/documentos/propuestas-imagen.records';
import { TipoCentro, type PeticionVolante } from '@core/api/documentos/volantes.records';
import { EstadoInforme, type MiInforme } from '@core/api/salud/informes.records';
import { dia } from '@server/world/tiempo';
import {
  barriers,
  boton,
  cutTexts,
  enEuskera,
  expect,
  fichero,
  MIB,
  POINTERS,
  pressTwice,
  pulsar,
  retener,
  tabTo,
  test,
  ventana,
  type Locator,
  type Page,
  type Site,
} from './support';

const filas = (page: Page) => page.locator('.main-content .lista__fila');

/** The query of the last document that was asked for. */
const pedido = (velmora: Site, operacion: string) =>
  Object.fromEntries(new URL(velmora.received(operacion).at(-1)!.address, velmora.server.origin).searchParams);

/** 12 and 5 March 2024, midnight in Madrid. */
const [MARZO_12, MARZO_5] = [1710198000000, 1709593200000];

test.describe('each list distinguishes between “there is nothing” and “it could not be read”', () => {
  // Each entry gives the address of a page, the request behind it and its texts. A null dialogo
  // means that a plain failure is told on the page alone, without a dialog.
  for (const { ruta, operacion, cargando, vacio, fallo, dialogo } of [
    {
      ruta: '/comunicacion/volantes',
      operacion: 'getPeticionesVolantes',
      cargando: 'Peticiones disponibles',
      vacio: 'No dispones de ninguna petición/volante',
      fallo: 'No se pudo recuperar las peticiones/volantes',
      dialogo: null,
    },
    {
      ruta: '/comunicacion/instrucciones',
      operacion: 'getDocumentosEnlaces',
      cargando: 'Instrucciones y recomendaciones',
      vacio: 'No dispones de ninguna instrucción ni recomendación',
      fallo: 'No se pudo recuperar el listado de instrucciones y recomendaciones',
      dialogo: 'No se pudo recuperar el listado de instrucciones y recomendaciones. Inténtalo más tarde.',
    },
    {
      ruta: '/comunicacion/incapacidades',
      operacion: 'getIncapcidadesTemporales',
      cargando: 'Partes incapacidades temporales',
      vacio: 'No dispones de ningún parte',
      fallo: 'No se pudo recuperar el listado de partes',
      dialogo: 'No se pudo recuperar el listado de incapacidades temporales. Inténtalo más tarde.',
    },
  ]) {
    test(ruta, async ({ velmora }) => {
      const page = await velmora.signIn('completa');
      const principal = page.locator('.main-content');
      // Going through another page first makes the list page open anew and ask again with the
      // answer now in force. The text for an empty list may appear only when it is the expected
      // one, which is the distinction that this group is about.
      const visitar = async (esperado: string) => {
        await velmora.go('/links');
        await velmora.go(ruta);
        await expect(principal.getByText(esperado, { exact: true })).toBeVisible();
        await expect(principal.locator('.cargando')).toHaveCount(0);
        await expect(principal.getByText(vacio)).toHaveCount(esperado === vacio ? 1 : 0);
      };
      // Set after signing in and before the first visit, so the list fails from the start.
      velmora.answer(operacion, { status: 500 });
      await visitar(fallo);
      if (dialogo) {
        await expect(page.getByRole('dialog')).toContainText(dialogo);
        await boton(page, 'Aceptar').click();
      }
      // Also covers the page without a dialog: there nothing was closed, and nothing may have
      // opened.
      await expect(page.getByRole('dialog')).toHaveCount(0);

      // A 409 carries a message for the patient in detail. The dialog must show exactly that,
      // between ^ and $, without the page's own sentence beside it; the page still says that it
      // could not read the list.
      velmora.answer(operacion, { status: 409, body: { detail: 'Vuelve mañana.' } });
      await visitar(fallo);
      await expect(page.getByRole('dialog')).toHaveText(/^\s*Vuelve mañana\.\s*Aceptar\s*$/);
      await boton(page, 'Aceptar').click();

      // The delay keeps the loading state on screen long enough to be seen. visitar is not used
      // here because it waits until loading is over.
      velmora.answer(operacion, { body: [], delay: 800 });
      await velmora.go('/links');
      await velmora.go(ruta);
      await expect(principal.getByRole('status')).toContainText(cargando);
      await expect(principal.getByText(vacio)).toBeVisible();
      await expect(filas(page)).toHaveCount(0);
    });
  }
});

test('slips are listed with the latest first, and the chosen one is read and printed without a mouse', async ({ velmora }) => {
  // The centre is named after the id, so each row in the list can be traced to its slip. An id or
  // a date may be null, as the cases below need.
  const volante = (id: string | null, fecha: number | null, mas: Partial<PeticionVolante> = {}): PeticionVolante => ({
    idPrePeticion: id,
    fecha,
    centro: `Centro ${id}`,
    motivo: 'Control',
    tipoCentro: TipoCentro.AP,
    ...mas,
  });
  velmora.answer('getPeticionesVolantes', {
    body: [
      volante('sin', null),
      volante('a+b&c', MARZO_5, { tipoCentro: 'otro' }),
      volante('x', MARZO_12),
      volante('y', MARZO_12),
      volante(null, MARZO_5 - 1),
      volante('z', 0),
    ],
  });
  const page = await velmora.signIn('completa', '/comunicacion/volantes');
  await expect(page).toHaveTitle('Peticiones/Volantes - Velmora');
  // Five rows fill a page, the latest first. Slips x and y share a date and keep the order in
  // which they came. The one without a date ranks with date 0 and came before z, so z is sixth and
  // falls to page two. MARZO_5 - 1 is the last millisecond of 4 March, just below the fifth.
  await expect(filas(page)).toHaveText([
    /12\/03\/2024.*Centro x/,
    /Centro y/,
    /05\/03\/2024.*Centro a.*Atención Especializada/i,
    /Centro null/,
    /Centro sin/,
  ]);
  // Without an id no document can be asked for, so this row is listed but offers no button.
  await expect(filas(page).nth(3).getByRole('button')).toHaveCount(0);
  expect(await barriers(page)).toEqual([]);

  const segundo = filas(page).nth(2).getByRole('button');
  // Reaching the button with the Tab key and pressing Enter shows that the row works from the
  // keyboard alone.
  await tabTo(segundo);
  await page.keyboard.press('Enter');
  const visor = ventana(page, 'Centro a+b&c');
  await expect(visor.locator('canvas')).toContainText('Petición de análisis');
  // The id holds + and & on purpose. Sent without encoding, the & would end the parameter and the
  // + would be read as a space, so the comparison would fail.
  expect(pedido(velmora, 'getPeticionVolante')).toEqual({ id: 'a+b&c' });
  // Printing is replaced by a mark on the body that the test can see, since a real print dialog is
  // beyond the reach of the page.
  await page.evaluate(() => (window.print = () => document.body.classList.add('imprimiendo')));
  await boton(visor, 'Imprimir').click();
  await expect(page.locator('body.imprimiendo')).toBeVisible();
  await page.keyboard.press('Escape');
  // Closing the document must return the focus to the button that opened it, or someone without a
  // mouse would lose their place in the list.
  await expect(segundo).toBeFocused();

  // The labels change their language at once, the dates at the next visit.
  await velmora.choose('language', 'Euskera');
  await expect(filas(page).first()).toContainText(/12\/03\/2024.*Lehen Mailako Arreta/i);
  // The text of this row starts with the centre: a date of 0 is shown as no date, not as a day in
  // 1970.
  await boton(page, '2').click();
  await expect(filas(page)).toHaveText([/^\s*Centro z/]);
});

test.describe('instructions', () => {
  // Both dates are the same for every instruction, so only the kind and the address differ between
  // the rows.
  const instruccion = (id: string, tipoPublicacion: string, enlaceDocumento: string | null = null): Instruccion => ({
    id,
    descripcion: `Consejo ${id}`,
    tipoPublicacion,
    fechaInicio: MARZO_5,
    fechaFin: MARZO_12,
    enlaceDocumento,
  });

  test('open as a document or as a page outside, and nothing else is a link', async ({ velmora }) => {
    velmora.answer('getDocumentosEnlaces', {
      body: [
        instruccion('a&b', TipoInstruccion.documento),
        instruccion('web', TipoInstruccion.enlace, ' https://consejos.example/espalda'),
        instruccion('nada', TipoInstruccion.enlace),
        instruccion('malo', TipoInstruccion.enlace, 'javascript:window.pwned = true'),
        instruccion('otro', 'video', 'https://consejos.example/video'),
      ],
    });
    const page = await velmora.signIn('completa', '/comunicacion/instrucciones');
    // All five are listed, including those that cannot be opened.
    await expect(filas(page)).toHaveCount(5);
    await expect(filas(page).first()).toContainText('Fecha inicio: 05/03/2024');
    expect(await barriers(page)).toEqual([]);
    // Only the entry called web becomes a link. A link without an address, an address that is not
    // one of a web page, and an unknown kind are shown as plain text.
    await expect(page.locator('.main-content').getByRole('link')).toHaveCount(1);
    const enlace = page.getByRole('link', { name: 'Ver enlace' });
    // The address came with a space in front, which must be gone in the link.
    await expect(enlace).toHaveAttribute('href', 'https://consejos.example/espalda');
    await expect(enlace).toHaveAttribute('target', '_blank');
    await boton(page, 'Ver documento').click();
    await expect(ventana(page, 'Consejo a&b').locator('canvas')).toContainText('Lee este documento');
    // As with the slips, the & in the id has to reach the server as part of the value.
    expect(pedido(velmora, 'getDocumento')).toEqual({ idDocumento: 'a&b' });
    await page.keyboard.press('Escape');
  });
});

test.describe('sick leaves', () => {
  // A leave without certificates, unless mas replaces the list. Later values in mas win over the
  // defaults above it.
  const baja = (diagnostico: string, mas: Partial<IncapacidadTemporal> = {}): IncapacidadTemporal => ({
    fechaBaja: MARZO_5,
    fechaAlta: Date.UTC(9999, 11, 31),
    origen: 'AP',
    diagnostico,
    listaPartes: [],
    ...mas,
  });
  // Its three certificates are given out of order and differ in tieneParteEmpresa: missing, false
  // and null. The later tests rely on p&1 being the oldest.
  const esguince = baja('Esguince', {
    fechaBaja: MARZO_12,
    origen: 'AE',
    servicio: 'Traumatología',
    listaPartes: [
      { guidParte: 'p&1', fechaParte: MARZO_5, tipoParte: TipoParte.Baja },
      { guidParte: 'p-2', fechaParte: MARZO_12, tipoParte: TipoParte.ParteConfirmacion, tieneParteEmpresa: false },
      { guidParte: 'p-3', fechaParte: MARZO_12 - 1, tipoParte: 'Otro', tieneParteEmpresa: null },
    ],
  });
  const episodios = (page: Page) => page.locator('.main-content [incapacidad-temporal]');

  test('open to show their certificates: each has a copy for the worker, and some have one for the employer', async ({ velmora }) => {
    velmora.answer('getIncapcidadesTemporales', {
      body: [
        baja('Antigua', { fechaBaja: 1 }),
        ...['1', '2', '3', '4'].map((n) => baja(`Gripe ${n}`, { origen: n === '1' ? 'otro' : 'AE' })),
        esguince,
      ],
    });
    const page = await velmora.signIn('completa', '/comunicacion/incapacidades');
    // Sorted by the start of the leave: Esguince, then the four of 5 March in the order they came,
    // while Antigua is sixth and waits on page two. An unknown origen gives no label, so the
    // second row begins with its date.
    await expect(episodios(page)).toHaveText([/Atención especializada - Traumatología.*12\/03\/2024.*Esguince/, /^\s*05\/03\/2024/, /2/, /3/, /4/]);
    // Only Esguince has certificates, so only its row can be opened.
    await tabTo(boton(page, 'Ver'));
    await page.keyboard.press('Enter');
    const partes = episodios(page).first().locator('.partes .lista__fila');
    // The latest certificate comes first, although it was second in the answer. One millisecond
    // before 12 March is still 11 March in Madrid. An unknown kind is named like the first
    // certificate of a leave.
    await expect(partes).toHaveText([/12\/03\/2024.*Parte de confirmación/, /11\/03\/2024.*Parte de baja/, /05\/03\/2024.*Parte de baja/]);
    await expect(boton(page, 'Ejemplar trabajador/a')).toHaveCount(3);
    // Every certificate has a copy for the worker. The employer's copy is offered for p&1, where
    // tieneParteEmpresa is missing; the false of p-2 and the null of p-3 both withhold it.
    await expect(boton(page, 'Ejemplar empresa')).toHaveCount(1);
    expect(await barriers(page)).toEqual([]);

    // The last row is the oldest certificate, p&1, as the request below confirms.
    await boton(partes.last(), 'Ejemplar trabajador/a').click();
    await expect(ventana(page, 'Ejemplar para el trabajador').locator('canvas')).toContainText('Parte médico');
    expect(pedido(velmora, 'getInformeIncapacidadTemporal')).toEqual({ idParte: 'p&1', ejemplarPara: 'Trabajador' });
    await page.keyboard.press('Escape');
    await boton(page, 'Ejemplar empresa').dblclick();
    await page.keyboard.press('Escape');
    // After a double click and one Escape exactly one dialog must be left, and it has to be the
    // one for the employer's copy, because the next step works inside it.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await boton(ventana(page, 'Ejemplar empresa'), 'Ver').click();
    await expect(ventana(page, 'Ejemplar para la empresa').locator('canvas')).toContainText('Parte médico');
    // The same certificate as before; only ejemplarPara tells the server which copy is wanted.
    expect(pedido(velmora, 'getInformeIncapacidadTemporal')).toEqual({ idParte: 'p&1', ejemplarPara: 'Empresa' });
    await page.keyboard.press('Escape');

    await boton(page, '2').click();
    await expect(episodios(page)).toHaveText([/Antigua/]);
    // Going to another page and back does not keep a leave open: the button reads Ver again.
    await boton(page, '1').click();
    await expect(boton(page, 'Ver'), 'folded in again').toBeVisible();
  });

  test("the employer's copy is sent by e-mail, and a typed address stays after a failure", async ({ velmora }) => {
    // The stored address has no @, so the form opens with an invalid value and must say so at
    // once, before anything is typed.
    Object.assign(velmora.server.paciente('completa').datos, { email: 'ana.example ' });
    velmora.answer('getIncapcidadesTemporales', { body: [esguince] });
    const page = await velmora.signIn('completa', '/comunicacion/incapacidades');
    await boton(page, 'Ver').click();
    await boton(page, 'Ejemplar empresa').click();
    const correo = page.getByLabel('Correo electrónico');
    await expect(boton(page, 'Enviar email')).toBeDisabled();
    await expect(page.getByText('El correo electrónico no es válido')).toBeVisible();
    await correo.fill('ana@correo.example');
    velmora.answer('setEnviarCorreoParteEjemplarEmpresa', { status: 500, times: 1 });
    // In a form whose submit button is disabled, Enter does nothing. Waiting until the button is
    // enabled keeps the key press from being lost.
    await expect(boton(page, 'Enviar email')).toBeEnabled();
    await correo.press('Enter');
    await expect(page.getByText('No se pudo enviar el correo. Inténtalo más tarde.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    // After the failure the field must hold what the patient typed, not the stored address from
    // the record.
    await expect(correo).toHaveValue('ana@correo.example');
    await boton(page, 'Enviar email').click();
    await expect(page.getByText('Correo enviado correctamente')).toBeVisible();
    await expect(correo).toBeHidden();
    // The whole text is compared, and a single dialog may match, so neither the form nor the
    // earlier error can still be open behind the success message.
    await expect(page.getByRole('dialog')).toHaveText(/^\s*Correo enviado correctamente\s*Aceptar\s*$/);
    // Index 1 is the second attempt, as the failed one was recorded too. fechaParte is the date of
    // p&1, not that of the leave, which began on 12 March.
    expect(velmora.received('setEnviarCorreoParteEjemplarEmpresa')[1].body).toEqual({
      datosEnvio: { correo: 'ana@correo.example', idParte: 'p&1', idioma: 'es', fechaParte: MARZO_5 },
    });
  });
});

test.describe('what the patient has sent', () => {
  // The defaults make an ordinary report of 5 March; the state is always given, because it decides
  // whether the report opens.
  const informe = (idInforme: string, estadoInforme: number, fecha = MARZO_5, tipoInformeDigitalizado = 1): MiInforme => ({
    idInforme,
    titulo: `Informe ${idInforme}`,
    fecha,
    centro: 'Clínica Norte',
    tipoInforme: 3,
    tipoInformeDigitalizado,
    estadoInforme,
  });
  // The photograph was taken more than eleven days before 5 March and received on the 12th. The
  // two dates are far apart so that a row shows which of them the list uses.
  const imagen = (idImagen: string, tipoImagen: number): MiImagen => ({
    idImagen,
    titulo: `Foto ${idImagen}`,
    descripcion: '',
    centro: 'Centro',
    tipoImagen,
    fechaImagen: MARZO_5 - 1e9,
    fechaRecibido: MARZO_12,
  });

  test('is one list, the latest first; what is available opens, and the rest says why it does not', async ({ velmora }) => {
    velmora.answer('getMisInformes', {
      body: [
        informe('a&b', EstadoInforme.Disponible, MARZO_12 - 1, 4),
        informe('validar', EstadoInforme.PendienteValidacion),
        informe('bloqueado', EstadoInforme.Bloqueado),
        informe('raro', 9),
        { ...informe('', EstadoInforme.Disponible, MARZO_5 - 1), idInforme: null, titulo: 'Informe perdido' },
      ],
    });
    velmora.answer('getTodasMisImagenes', { body: [imagen('1', 1), imagen('2', 77)] });
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    // Reports and photographs are merged by date, and photographs count from the day they were
    // received. An unknown kind, 77, leaves the label out. An unknown state, 9, reads No
    // disponible, and so does a report without an id, even though its state says that it is
    // available.
    await expect(filas(page)).toHaveText([
      /^\s*12\/03\/2024 · Piel\s*Foto 1/,
      /^\s*12\/03\/2024\s*Foto 2/,
      /^\s*11\/03\/2024 · Otros\s*Informe a&b/,
      /Informe validar.*Pendiente validación/,
      /Informe bloqueado.*Bloqueado/,
      /Informe raro.*No disponible/,
      /Informe perdido.*No disponible/,
    ]);
    // Only these three titles are buttons; the other four are plain text with a reason beside
    // them.
    await expect(boton(page, /^(Informe|Foto) /)).toHaveText(['Foto 1', 'Foto 2', 'Informe a&b']);
    expect(await barriers(page)).toEqual([]);
    await boton(page, 'Pendiente validación').click();
    await expect(page.locator('.ayuda:popover-open')).toHaveText('El informe no ha sido validado. Consulta con tu médico/a');
    await page.keyboard.press('Escape');

    await boton(page, 'Informe a&b').click();
    await expect(ventana(page, 'Informe a&b').locator('canvas')).toContainText('Informe clínico');
    expect(pedido(velmora, 'getInforme')).toEqual({ idInforme: 'a&b' });
    await page.keyboard.press('Escape');

    await tabTo(boton(page, 'Foto 1'));
    await page.keyboard.press('Enter');
    const galeria = ventana(page, 'Foto 1');
    await boton(galeria, 'Siguiente').click();
    // The next photograph has to be moved into view; being present in the gallery is not enough.
    await expect(galeria.getByRole('img', { name: 'Fotografía 2' })).toBeInViewport();
    expect(await barriers(page)).toEqual([]);
    await page.keyboard.press('Escape');
    // An empty answer counts as a failure as well: a gallery without photographs would leave the
    // patient looking at nothing.
    for (const fallo of [{ body: [] }, { status: 500 }]) {
      velmora.answer('getImagenes', fallo);
      await boton(page, 'Foto 2').click();
      await expect(page.getByRole('dialog')).toContainText('Ha habido un error al obtener las imágenes. Inténtalo de nuevo más tarde.');
      await boton(page, 'Aceptar').click();
    }
  });

  test('Back closes the photographs and keeps the page; Back while they load leaves nothing over the page before', async ({ velmora }) => {
    velmora.answer('getMisInformes', { body: [] });
    velmora.answer('getTodasMisImagenes', { body: [imagen('1', 1)] });
    // Starting from the links gives the history a known page to go back to, which the last part of
    // the test needs.
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/comunicacion/documentacion');
    const galeria = ventana(page, 'Foto 1');
    // Functions and not promises, because each way of closing has to run in its own turn, after
    // the gallery is open again.
    for (const cerrar of [() => page.goBack(), () => boton(galeria, 'Cerrar').click(), () => page.keyboard.press('Escape')]) {
      await boton(page, 'Foto 1').click();
      await expect(galeria).toBeVisible();
      await cerrar();
      await expect(galeria).toHaveCount(0);
      // However the gallery was closed, the focus returns to the button that opened it.
      await expect(boton(page, 'Foto 1')).toBeFocused();
    }
    // One request in three rounds shows that Back closed the gallery only, and did not leave the
    // page and load it again.
    expect(velmora.received('getTodasMisImagenes'), 'the same visit').toHaveLength(1);

    // However the photographs were closed, one step back leads to the page before.
    await retener(page, '**/getImagenes*');
    await boton(page, 'Foto 1').click();
    // The held request never ends here, so the dialog stays in its loading state when Back is
    // pressed.
    await expect(page.getByRole('dialog')).toHaveText('Cargando');
    await page.goBack();
    await expect(page).toHaveURL(velmora.address('links'));
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  // Two messages with the same wording, for reports first and for images second.
  const [SIN_INFORMES, SIN_IMAGENES] = ['informes', 'imágenes'].map((que) => `No se pudo recuperar el listado de tus ${que}. Inténtalo más tarde.`);
  const NADA = 'No has subido ningún documento o imagen aún';
  // fallan lists the requests that fail, texto is what the page itself must say and cuantas is the
  // number of rows left. A missing dialogo means that no dialog may appear, and status is 500
  // unless a case says otherwise.
  for (const { caso, fallan, status = 500, dialogo, texto, cuantas } of [
    { caso: 'reports fail', fallan: ['getMisInformes'], dialogo: SIN_INFORMES, texto: SIN_INFORMES, cuantas: 1 },
    { caso: 'images fail', fallan: ['getTodasMisImagenes'], dialogo: SIN_IMAGENES, texto: SIN_IMAGENES, cuantas: 1 },
    {
      caso: 'both fail',
      fallan: ['getMisInformes', 'getTodasMisImagenes'],
      dialogo: SIN_IMAGENES,
      texto: 'No se pudo recuperar los informes ni las imágenes',
      cuantas: 0,
    },
    {
      caso: 'the names of the kinds are refused',
      fallan: ['getTiposImagenes'],
      status: 409,
      dialogo: 'Vuelve mañana.',
      texto: 'Histórico',
      cuantas: 2,
    },
    { caso: 'there is nothing', fallan: [], texto: NADA, cuantas: 0 },
  ]) {
    test(`${caso}: the rest is shown`, async ({ velmora }) => {
      // Only the last case, with no rows and no failures, has empty lists. When both requests
      // fail, cuantas is 0 as well, so the number of rows alone would not tell the two apart.
      const hay = cuantas > 0 || fallan.length > 0;
      velmora.answer('getMisInformes', { body: hay ? [informe('1', 0)] : [] });
      velmora.answer('getTodasMisImagenes', { body: hay ? [imagen('1', 1)] : [] });
      // The message of the later refusal replaces the first.
      for (const [i, operacion] of fallan.entries()) velmora.answer(operacion, { status, body: { detail: 'Vuelve mañana.' }, delay: i * 500 });
      const page = await velmora.signIn('completa', '/comunicacion/documentacion');
      if (dialogo) {
        // When both fail, the second is delayed by 500 ms. The check retries until the text
        // matches, so it waits for the message about the images to take the place of the one about
        // the reports.
        await expect(page.getByRole('dialog')).toContainText(dialogo);
        await boton(page, 'Aceptar').click();
      }
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(page.locator('.main-content').getByText(texto, { exact: true })).toBeVisible();
      await expect(filas(page)).toHaveCount(cuantas);
      // The sentence for an empty page may appear only when both lists were read and are empty.
      await expect(page.getByText(NADA)).toHaveCount(texto === NADA ? 1 : 0);
    });
  }
});

test.describe('sending to the doctor, east of Madrid', () => {
  // Athens is one hour ahead of Madrid, so its midnight is a different instant. A date built from
  // the clock of the device would be sent an hour off.
  test.use({ timezoneId: 'Europe/Athens' });
  // The places for messages may exist while they are empty. Requiring a character that is not a
  // space leaves only the messages the patient can read.
  const faltas = (en: Locator) => en.locator('.campo__error, .adjuntar__error').filter({ hasText: /\S/ });

  test('a report says what is missing, keeps its files and texts after a failure, and arrives once and complete', async ({ velmora }) => {
    // The form opens before the list arrives.
    velmora.answer('getMisInformes', { body: [], delay: 6000, times: 1 });
    const page = await velmora.signIn('completa', '/informes');
    await page.getByRole('link', { name: 'Subir informe' }).click();
    const form = ventana(page, 'Subir un informe');
    await expect(form).toBeVisible();
    // Enter in a text field sends the form, still empty, and so brings up its messages.
    await form.getByLabel('Título del informe').press('Enter');
    await expect(faltas(form).first()).toHaveText('Debes seleccionar al menos un archivo');
    await expect(faltas(form).first()).toBeInViewport();
    // Waits for the delayed list to arrive under the open form. The steps that follow show that
    // its arrival did not close the form.
    await expect(page.locator('.main-content').getByText('Histórico')).toBeAttached();

    await form.getByLabel('Selecciona documentos').setInputFiles([fichero('a.pdf', MIB), fichero('b.pdf', MIB)]);
    // The arrow key moves a.pdf below b.pdf. The order of the files is checked again after the
    // lost connection.
    await boton(form, /^a.pdf/).press('ArrowDown');
    await form.getByLabel('Título del informe').fill('Alta');
    await form.getByLabel('Descripción del informe').fill('Del hospital');
    await form.getByLabel('Centro').fill('Clínica Norte');
    const fecha = form.getByLabel('Fecha del informe');
    const ayer = new Date(Date.now() - 86_400_000);
    // Yesterday according to Madrid, with two digits for day and month, as the field shows them.
    // The same day is compared below with dia(-1, 0).
    const texto = ayer.toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid', day: '2-digit', month: '2-digit', year: 'numeric' });
    // It has the right form, but February never has 31 days. The message must come from the
    // calendar and not just from the pattern, and nothing may be sent.
    await fecha.fill('31/02/2026');
    await boton(form, 'Enviar').click();
    await expect(form.getByText('La fecha no es válida')).toBeVisible();
    expect(velmora.received('subirInforme')).toEqual([]);
    await fecha.fill(texto);
    await fecha.blur();
    await expect(form.getByLabel('Selecciona el tipo de informe')).toBeVisible({ timeout: 15_000 });
    await form.getByLabel('Selecciona el tipo de informe').selectOption('Informe médico');
    await expect(faltas(form)).toHaveCount(0);
    expect(await barriers(page)).toEqual([]);

    // A lost connection removes neither the form with its files nor the page.
    await page.route('**/subirInforme', (route) => route.abort(), { times: 1 });
    await boton(form, 'Enviar').click();
    await expect(page.getByText('No se pudo completar la solicitud. Inténtalo más tarde.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    await expect(page).toHaveURL(/documentacion/);
    // The files are still there, in the order that the patient gave them.
    await expect(form.locator('.adjuntar__file')).toHaveText([/b.pdf/, /a.pdf/]);

    // Unlike a lost connection, this is a verdict on the documents themselves. The refused files
    // leave the form, while its texts stay.
    velmora.answer('subirInforme', { status: 409, body: { detail: 'Documento no válido [X-12]' }, times: 1 });
    await boton(form, 'Enviar').click();
    await expect(page.getByText('Documento no válido [X-12]')).toBeVisible();
    await boton(page, 'Aceptar').click();
    // Sending again at once shows what is left: the files are the only thing missing, so the texts
    // need not be typed again.
    await boton(form, 'Enviar').click();
    await expect(faltas(form)).toHaveText(['Debes seleccionar al menos un archivo']);
    await form.getByLabel('Selecciona documentos').setInputFiles(fichero('c.pdf', MIB));
    await boton(form, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toContainText('Recogeremos tu solicitud y ésta será tramitada');
    await boton(page, 'Aceptar').click();

    // The earlier attempts may have been recorded too; the last request is the one that was
    // accepted.
    const { body, files } = velmora.received('subirInforme').at(-1)!;
    expect(files.map(({ name }) => name)).toEqual(['c.pdf']);
    // The fields are compared as a complete list and in order, so an extra or a missing one fails.
    // fecha is midnight in Madrid, although the device runs an hour ahead, and correo comes from
    // the record, since the test never typed it.
    expect(Object.entries(body).map(([campo, valor]) => `${campo}=${valor}`)).toEqual([
      'titulo=Alta',
      'descripcion=Del hospital',
      `fecha=${dia(-1, 0)}`,
      'centro=Clínica Norte',
      'correo=ana.ferran@correo.example',
      'idioma=es',
      'tipoInformeId=1',
      'tipoInformeNombre=Informe médico',
    ]);
  });

  test('photographs: the list shows a new row', async ({ velmora }) => {
    // Without a stored address the field for the notification starts empty, which adds the fifth
    // message below.
    Object.assign(velmora.server.paciente('completa').datos, { email: null });
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    await boton(page, 'Subir imagen').click();
    const form = ventana(page, 'Subir una imagen');
    await boton(form, 'Enviar').click();
    // toHaveText with a list also fixes the number and the order, here from the top of the form to
    // the bottom.
    await expect(faltas(form)).toHaveText([
      'Debes seleccionar al menos un archivo',
      'Debes seleccionar un tipo de imagen',
      'Debes indicar un título para la imagen',
      'Debes introducir una descripción de la imagen que vas a subir',
      'Debes indicar un correo electrónico válido',
    ]);
    expect(await barriers(page)).toEqual([]);
    // The file of exactly 30 MIB is accepted; the GIF and the one-byte c.png are left out.
    await form.getByLabel('Selecciona imágenes').setInputFiles([fichero('a.gif', 10), fichero('b.png', 30 * MIB), fichero('c.png', 1)]);
    await expect(form.locator('.adjuntar__file')).toHaveText([/b.png/]);
    await form.getByLabel('Selecciona el tipo de imagen').selectOption('Ojo');
    await form.getByLabel('Título de la imagen').fill('Ojo rojo');
    await form.getByLabel('Descripción de la imagen').fill('Pica');
    await form.getByLabel('Email de notificación').fill('ana@correo.example');
    await boton(form, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toContainText('Recibirás una copia de la solicitud en tu correo electrónico.');
    await boton(page, 'Aceptar').click();
    await expect(filas(page).first()).toContainText('Ojo rojo');
    // The new photograph must appear once, not both as an added row and again in the list.
    await expect(filas(page).filter({ hasText: 'Ojo rojo' })).toHaveCount(1);
    const { body } = velmora.received('enviarPropuestaImagenes')[0];
    // Compares the names of the fields in order, so the form sends these six and nothing else. The
    // chosen kind travels as text, '3', not as a number.
    expect(Object.keys(body)).toEqual(['titulo', 'descripcion', 'fechaImagen', 'tipoImagen', 'email', 'idioma']);
    expect(body).toMatchObject({ tipoImagen: '3', email: 'ana@correo.example' });
  });
});

test.describe('a form for the doctor, in a hurry', () => {
  test.use({ hasTouch: true, viewport: { width: 375, height: 760 } });

  // Fills in all that the form needs except the address for the notification, which is taken from
  // the patient's record. It returns the form open and not yet sent, so a test can still set a
  // failure or hold the request.
  async function rellenarImagen(page: Page): Promise<Locator> {
    await boton(page, 'Subir imagen').click();
    const form = ventana(page, 'Subir una imagen');
    await form.getByLabel('Selecciona imágenes').setInputFiles(fichero('ojo.png', 1000));
    await form.getByLabel('Selecciona el tipo de imagen').selectOption('Ojo');
    await form.getByLabel('Título de la imagen').fill('Ojo rojo');
    await form.getByLabel('Descripción de la imagen').fill('Pica');
    return form;
  }

  test('reports that it has arrived, even if the list cannot be read', async ({ velmora }) => {
    velmora.expectReports = true;
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    const form = await rellenarImagen(page);
    // Set after the page has loaded, so the first list is read normally and only the reading that
    // follows the sending fails.
    velmora.answer('getMisInformes', { status: 500 });
    await boton(form, 'Enviar').click();
    await expect(page.getByText('No se pudo recuperar el listado de tus informes.')).toBeVisible();
    // One dialog has to carry both messages. If the error replaced the confirmation, the patient
    // might send the photograph a second time.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await expect(ventana(page, 'Confirmación')).toContainText('Envío realizado con éxito.');
  });

  test('is sent once, and reports that to a patient who has gone back meanwhile', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/comunicacion/documentacion');
    const form = await rellenarImagen(page);
    // The request has to be held before the click. retener returns the function that lets it go.
    const soltar = await retener(page, '**/enviarPropuestaImagenes');
    await boton(form, 'Enviar').click();
    await expect(ventana(page, 'Envío de solicitud')).toBeVisible();
    await page.goBack();
    // Going back while something is being sent asks first; Salir confirms that the patient wants
    // to leave.
    await pulsar(page, 'Salir');
    await expect(page).toHaveURL(velmora.address('links'));
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The answer arrives only now, with the form gone and another page on show, and the result
    // must still be told there.
    soltar();
    await expect(page.getByRole('dialog')).toHaveText(/Envío realizado con éxito\./);
    expect(velmora.received('enviarPropuestaImagenes')).toHaveLength(1);
  });

  test('a kind without a code is sent without one', async ({ velmora }) => {
    velmora.answer('getTiposImagenes', { body: [{ codigo: null, descripcion: 'Ojo' }] });
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    await boton(await rellenarImagen(page), 'Enviar').click();
    // Nothing on the screen is awaited, so the check polls until the request has reached the
    // server.
    await expect.poll(() => velmora.received('enviarPropuestaImagenes')).toHaveLength(1);
    expect(velmora.received('enviarPropuestaImagenes')[0].body.tipoImagen).toBe('');
  });

  test('keeps its photograph for a second try while the service is down', async ({ velmora }) => {
    velmora.answer('enviarPropuestaImagenes', { status: 503, times: 1 });
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    const form = await rellenarImagen(page);
    await boton(form, 'Enviar').click();
    await expect(page.getByText('No se pudo completar la solicitud. Inténtalo más tarde.')).toBeVisible();
    await boton(page, 'Aceptar').click();
    // The same form is sent again without touching it, which works only if the photograph and the
    // texts were kept.
    await boton(form, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toContainText('Envío realizado con éxito.');
  });

  test('names a photograph that has changed since it was chosen, and accepts it when it is chosen again', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    const form = await rellenarImagen(page);
    const firmada = fichero('firmada.png', 1000);
    await form.getByLabel('Selecciona imágenes').setInputFiles(firmada);
    // Choosing files a second time adds to the first choice and does not replace it.
    await expect(form.locator('.adjuntar__file')).toHaveCount(2);
    // The file changes on disk after it was chosen, so the browser can no longer read what the
    // patient picked.
    writeFileSync(firmada, 'otra cosa');
    // The time of modification is moved five seconds ahead, because two writes close together
    // could carry the same time and the change would go unnoticed.
    utimesSync(firmada, new Date(), new Date(Date.now() + 5000));
    await boton(form, 'Enviar').click();
    await expect(page.getByRole('dialog').last()).toContainText('firmada.png');
    await boton(page, 'Aceptar').click();
    // Only the changed photograph is removed; the other stays attached.
    await expect(form.locator('.adjuntar__file')).toHaveText([/ojo.png/]);
    await form.getByLabel('Selecciona imágenes').setInputFiles(firmada);
    await boton(form, 'Enviar').click();
    await expect(ventana(page, 'Confirmación')).toBeVisible();
    // The photograph that was chosen again goes to the end, and the only request received holds
    // both.
    expect(velmora.received('enviarPropuestaImagenes')[0].files.map(({ name }) => name)).toEqual(['ojo.png', 'firmada.png']);
  });

  test('says once why several photographs are refused', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/comunicacion/documentacion');
    const form = await rellenarImagen(page);
    // Thirteen names, ending in 10 to 22, in a format that is not accepted.
    const fotos = Array.from({ length: 13 }, (_, i) => fichero(`IMG_20270102_1234${i + 10}.heic`, 10));
    await form.getByLabel('Selecciona imágenes').setInputFiles([...fotos, fichero('grande.png', 31 * MIB)]);
    // One message for each reason, not one for each file. Of the thirteen names the message writes
    // out three and counts the rest, 13 - 3 = 10, hence +10. The s flag lets the dot cross line
    // breaks.
    await expect(form.locator('.adjuntar__error')).toHaveText([
      /^Formato de documento no permitido.*10.heic.*, \+10\)/s,
      /tamaño máximo.*grande.png/s,
    ]);
    // On this small screen the long messages must not push the attached photograph out of sight.
    await expect(form.locator('.adjuntar__file')).toBeInViewport();
  });

  for (const pointer of POINTERS) {
    test(`is sent once by a double press: ${pointer}`, async ({ velmora }) => {
      const page = await velmora.signIn('completa', '/comunicacion/documentacion');
      // The second press comes before the first has been answered, so the form itself has to
      // ignore it. A single recorded request proves that it did.
      await pressTwice(boton(await rellenarImagen(page), 'Enviar'), pointer);
      await expect(ventana(page, 'Confirmación')).toBeVisible();
      expect(velmora.received('enviarPropuestaImagenes')).toHaveLength(1);
    });
  }
});

test.describe('in Basque, on a phone far from Madrid', () => {
  test.use({ timezoneId: 'Atlantic/Canary', viewport: { width: 375, height: 760 } });

  // Basque dates put the year first, and each pattern fits the row of its page. as const keeps
  // every entry a pair of address and pattern; otherwise both would have the mixed type of the
  // two.
  for (const [ruta, fecha] of [
    ['/comunicacion/volantes', /\d{4}\/\d\d\/\d\d/],
    ['/comunicacion/instrucciones', /Hasiera-data: \d{4}\/\d\d\/\d\d/],
    ['/comunicacion/documentacion', /^\s*\d{4}\/\d\d\/\d\d · Piel/],
    ['/comunicacion/incapacidades', /Lehen Mailako Arreta.*\d{4}\/\d\d\/\d\d/],
  ] as const) {
    test(ruta, async ({ velmora }) => {
      const page = await enEuskera(velmora, 'completa', ruta);
      await expect(filas(page).first()).toContainText(fecha);
      expect(await barriers(page)).toEqual([]);
      // No text may be cut off at this width, whatever the length of its Basque translation.
      expect(await cutTexts(page)).toEqual([]);
    });
  }
});

test('a patient who signed in with a birth date cannot open the page', async ({ velmora }) => {
  const page = await velmora.signIn('debil');
  const titulo = await page.title();
  // Changes the address inside the running application, as the history would, without a new load.
  // The session stays as it is, so only the application's own check can stop the visit.
  await page.evaluate(() => {
    history.pushState({}, '', 'comunicacion/volantes');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  // That nothing happens cannot be awaited, so the test gives a forbidden visit half a second to
  // show itself. The unchanged title and the absence of a request then mean that it was refused.
  await page.waitForTimeout(500);
  await expect(page).toHaveTitle(titulo);
  expect(velmora.received('getPeticionesVolantes')).toEqual([]);
});

test('the form for a report opens when the patient asks for it, and not again on Back', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/informes');
  await page.getByRole('link', { name: 'Subir informe' }).click();
  await expect(ventana(page, 'Subir un informe')).toBeVisible();
  // Leaves time for a late second opening of the form, so that the check after Cancelar would find
  // it.
  await page.waitForTimeout(700);
  await pulsar(page, 'Cancelar');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('link', { name: 'Inicio' }).first().click();
  await page.waitForURL('**/inicio');
  // The entry in the history behind this step was created by the link that opened the form.
  // Returning to it must show the list alone.
  await page.goBack();
  await expect(page.locator('app-documentacion .lista__fila').first()).toBeVisible();
  // The list is already visible, but a form could still open a moment later, hence the fixed wait
  // before counting dialogs.
  await page.waitForTimeout(500);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // When the patient asks for it again, it opens again.
  await velmora.go('/informes');
  await page.getByRole('link', { name: 'Subir informe' }).click();
  await expect(ventana(page, 'Subir un informe')).toBeVisible();
});
