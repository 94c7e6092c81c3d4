import { boton, campo, expect, fichero, pulsar, test, ventana, type Locator, type Page, type Site } from './support';

/** What holds for the fields of every form. */

const hace = (dias: number) => new Date(Date.now() - dias * 86_400_000).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' });

async function reservar(velmora: Site, ...filas: string[]): Promise<Page> {
  velmora.server.paciente('euskera').datos.idioma = 'es';
  const page = await velmora.signIn('euskera', '/citas/solicitud-cita');
  for (const fila of filas) await page.locator('button.eleccion').filter({ hasText: fila }).first().press('Enter');
  await page.getByRole('radio').first().check();
  await boton(page, 'Aceptar cita').press('Enter');
  return page;
}
const preguntas = (velmora: Site) => reservar(velmora, 'Consulta no presencial', 'Consulta telefónica');

async function editarContacto(page: Page): Promise<void> {
  await pulsar(page, 'Editar: Datos de contacto');
  await boton(page, 'Aceptar').press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test.describe('only digits enter', () => {
  const casos: Record<string, (velmora: Site) => Promise<Locator>> = {
    'the telephone of a booking': async (velmora) => campo(await preguntas(velmora), 'Teléfono de contacto'),
    'the code of the login': async (velmora) => campo(await velmora.phone(), 'KELNU'),
    'the telephone that gets a code': async (velmora) => campo(await velmora.signIn('debil', '/verificacion/telefono'), 'Introduce tu teléfono'),
  };
  for (const [nombre, abrir] of Object.entries(casos)) {
    test(`${nombre}: typed, pasted or composed, and the caret stays`, async ({ velmora, page }) => {
      const caja = await abrir(velmora);
      await caja.fill('6001');
      await caja.press('ArrowLeft');
      await page.keyboard.type('a2-3');
      await expect(caja).toHaveValue('600231');

      // A phone's keyboard composes: that cannot be refused beforehand.
      const teclado = await page.context().newCDPSession(page);
      await teclado.send('Input.imeSetComposition', { text: 'o', selectionStart: 1, selectionEnd: 1 });
      await page.keyboard.type('4');
      await expect(caja).toHaveValue('6002341');

      await caja.selectText();
      await page.keyboard.insertText('60 01 00 20 09 99');
      await expect(caja).toHaveValue('600100200'.slice(0, Number(await caja.getAttribute('maxlength'))));
    });
  }

  test('an age is 1 to 99', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/encuesta');
    const edad = campo(page, 'Edad en años:');
    await edad.pressSequentially('5');
    await edad.press('Home');
    await edad.press('-');
    await expect(edad).toHaveValue('5');
    await edad.fill('00');
    await expect(edad).toHaveAccessibleDescription('Debes indicar la edad');
  });
});

test('a missing date is marked like any field, and its faults are heard with it', async ({ velmora }) => {
  const page = await preguntas(velmora);
  const fecha = page.getByLabel('Fecha en que empezaron');
  await page.getByLabel('Tengo fiebre').check();
  await pulsar(page, 'Confirmar cita');
  await expect(fecha).toBeFocused();
  await expect(fecha).toHaveClass(/is-invalid/);
  await expect(fecha).toHaveAccessibleDescription(/Este campo es obligatorio/);
  await fecha.fill('ayer');
  await fecha.press('Enter');
  await expect(fecha).toHaveAccessibleDescription(/La fecha no es válida/);
});

test('blanks around an e-mail address, typed or pasted, leave the caret where it is', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/usuario/datos');
  await editarContacto(page);
  const correo = campo(page, 'Correo electrónico');
  await correo.fill('');
  await correo.pressSequentially(' ana@correo.example ');
  await expect(correo).toHaveValue('ana@correo.example');
  await correo.press('Home');
  await correo.pressSequentially(' mari');
  await expect(correo).toHaveValue(/^mari *ana@correo.example$/);
});

test('an address on record does not look as if it could be typed over', async ({ velmora }) => {
  const correo = campo(await reservar(velmora, 'Curas e inyectables', 'Cura o inyectable'), 'Por email');
  await expect(correo).not.toBeEditable();
  await expect(correo).not.toHaveCSS('background-color', 'rgb(255, 255, 255)');
});

test.describe('Enter sends the date that stands in its field, and no earlier one', () => {
  test('of a report', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/informes');
    await page.getByRole('link', { name: 'Subir informe' }).click();
    const form = ventana(page, 'Subir un informe');
    await form.getByLabel('Selecciona documentos').setInputFiles(fichero('a.pdf', 100));
    await form.getByLabel('Selecciona el tipo de informe').selectOption('Informe médico');
    for (const nombre of ['Título del informe', 'Descripción del informe', 'Centro']) await campo(form, nombre).fill('Alta');
    const fecha = form.getByLabel('Fecha del informe');
    await fecha.fill(hace(1));
    await fecha.blur();
    await fecha.fill('31/06/2024');
    await fecha.press('Enter');
    await expect(form.getByText('La fecha no es válida')).toBeVisible();
    await fecha.fill(hace(2));
    await fecha.press('Enter');
    await expect(ventana(page, 'Confirmación')).toBeVisible();
    const dias = velmora.received('subirInforme').map(({ body }) => new Date(+body.fecha).toLocaleDateString('es-ES', { timeZone: 'Europe/Madrid' }));
    expect(dias).toEqual([hace(2)]);
  });

  test('of a past reading', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/monitorizacion');
    await pulsar(page, 'Añadir medición día anterior');
    const dia = page.getByLabel('Día de la medición');
    await campo(page, 'Capilar basal').fill('100');
    await dia.fill(hace(3));
    await dia.blur();
    await expect(boton(page, 'Guardar mediciones')).toBeEnabled();
    await dia.fill('3/11/25');
    await dia.press('Enter');
    await expect(page.getByText('La fecha no es válida')).toBeVisible();
    await dia.fill('');
    await dia.blur();
    await dia.pressSequentially(hace(3));
    for (let i = 0; i < 10; i++) await dia.press('Backspace');
    await dia.press('Enter');
    // The first press saves, also from the field itself.
    await dia.fill('');
    await dia.pressSequentially(hace(2));
    await pulsar(page, 'Guardar mediciones');
    await expect(page.getByText('Fecha:')).toBeVisible();
    expect(velmora.received('setTomaPacientePasada')).toHaveLength(1);
  });
});

test.describe('a bar at the bottom edge', () => {
  const casos: Record<string, (velmora: Site) => Promise<unknown>> = {
    'the patient’s data': async (velmora) => editarContacto(await velmora.signIn('completa', '/usuario/datos')),
    'the request for aid': async (velmora) => (await velmora.signIn('completa', '/copago')).getByRole('link', { name: 'Tramitar Ayuda' }).click(),
  };
  for (const [nombre, abrir] of Object.entries(casos)) {
    test(`hides no field that has the focus, nor does the header: ${nombre}`, async ({ velmora, page }) => {
      await page.setViewportSize({ width: 375, height: 667 });
      await abrir(velmora);
      await expect(page.getByLabel('Correo electrónico')).toBeAttached();
      const campos = await page.locator('form .form-control, form .form-select').all();
      for (const caja of [...campos, ...campos.toReversed()]) {
        await caja.focus();
        const aLaVista = (elemento: Element) => {
          const { x, top, bottom } = elemento.getBoundingClientRect();
          return [top + 2, bottom - 2].every((y) => document.elementFromPoint(x + 20, y) === elemento);
        };
        await expect.poll(() => caja.evaluate(aLaVista), { message: (await caja.getAttribute('id'))! }).toBe(true);
      }
    });
  }

  test('stands after the form on a wide screen', async ({ velmora, page }) => {
    await editarContacto(await velmora.signIn('completa', '/usuario/datos'));
    await expect(page.locator('.barra-fija')).toHaveCSS('position', 'static');
  });

  test('leaves the edge to the keyboard of iOS', async ({ velmora }) => {
    const page = await velmora.phone({ platform: 'ios' });
    await editarContacto(await velmora.signInPhone('completa', '/usuario/datos'));
    for (const [evento, position] of Object.entries({ keyboardWillShow: 'relative', keyboardWillHide: 'sticky' })) {
      await page.evaluate((nombre) => dispatchEvent(new Event(nombre)), evento);
      await expect(page.locator('.barra-fija')).toHaveCSS('position', position);
    }
  });
});
