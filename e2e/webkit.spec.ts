/*
 * Drives the app through the WebDriver `driver` of the `velmora` fixture, while Playwright
 * supplies the runner and the assertions. A test enters as a test person, moves on by visible
 * texts or elements, and then checks the page or the requests that its server received. Steps
 * depend on the page the previous one reached, so their order matters. `expect.poll` repeats a
 * check whose result may come after the step. The loop at the end makes one test from each entry
 * of `PASEOS`.
 */
import { expect } from '@playwright/test';
import { fichero, MIB } from './support/ficheros';
import { paradas, PASEOS, rutaActual } from './support/paseos';
import { test } from './support/webkit';

/** The most important tasks, in the engine of Safari and of the iOS app. */

test('a session continues after a reload', async ({ velmora }) => {
  await velmora.signIn('completa', '/citas');
  // A reload discards the page's memory, so the name can show afterwards only if the session was
  // kept elsewhere.
  await velmora.driver.navigate().refresh();
  await velmora.reads('Aurora Villalta Ros');
});

test('a report is read and enlarged, and Back closes it', async ({ velmora }) => {
  await velmora.signIn('completa', '/informes');
  await velmora.press('Historia Clínica Resumida');
  await velmora.reads('1 / 3');
  // A function, because the width must be measured anew at each poll. `offsetWidth` is the
  // laid-out width, not the resolution of the canvas.
  const ancho = () => velmora.driver.executeScript<number>(`return document.querySelector('.pdf-hoja canvas').offsetWidth`);
  const antes = await ancho();
  await velmora.press('Ampliar');
  // Precision -1 accepts a difference of less than 5 pixels: from 600, the target is 750, and 746
  // to 754 pass.
  await expect.poll(ancho).toBeCloseTo(antes * 1.25, -1);
  // The timer lets the script return to the driver before the page goes back.
  await velmora.driver.executeScript('setTimeout(() => history.back())');
  await expect.poll(() => velmora.driver.executeScript(`return document.querySelectorAll('dialog').length`)).toBe(0);
  await velmora.press('Historia Clínica Resumida');
});

test('an appointment is kept at the first question, and cancelled at the second', async ({ velmora }) => {
  await velmora.signIn('completa', '/citas');
  await velmora.press('Anular');
  await velmora.press('Mantener cita');
  await velmora.press('Anular');
  await velmora.press('Anular Cita');
  // Exactly one request: the round that ended in `Mantener cita` must have sent nothing.
  await expect.poll(() => velmora.received('setCancelarCitaVanteaPaciente')).toHaveLength(1);
  await velmora.press('Anular');
});

test('an appointment is booked', async ({ velmora }) => {
  // The steps below look for Spanish texts, so the language changes before the sign-in.
  velmora.server.paciente('euskera').datos.idioma = 'es';
  await velmora.signIn('euskera', '/citas/solicitud-cita');
  await velmora.press('Curas e inyectables');
  await velmora.reads('Volver');
  // One step back: the same type can be chosen again.
  await velmora.driver.executeScript('setTimeout(() => history.back())');
  await velmora.press('Curas e inyectables');
  await velmora.press('Cura o inyectable');
  // Takes the first slot on offer, whatever its text, since the agendas count their days from
  // today.
  await velmora.press(await velmora.driver.findElement({ css: '.reserva [type=radio]' }));
  await velmora.press('Aceptar cita');
  await velmora.reads('Reserva de cita completada');
  expect(velmora.received('setCitav42x')).toHaveLength(1);
});

test('a measurement is saved', async ({ velmora }) => {
  await velmora.signIn('completa', '/monitorizacion/toma-nueva');
  await velmora.type('Peso', '70');
  await velmora.press('Guardar mediciones');
  await velmora.reads('70 Kg');
});

test('a photograph is sent', async ({ velmora }) => {
  await velmora.signIn('completa', '/comunicacion/documentacion');
  await velmora.press('Subir imagen');
  await velmora.type('Selecciona imágenes', fichero('ojo.png', MIB));
  await velmora.type('Selecciona el tipo de imagen', 'Ojo');
  await velmora.type('Título de la imagen', 'Ojo rojo');
  await velmora.type('Descripción de la imagen', 'Pica');
  await velmora.press('Enviar');
  await velmora.reads('Recibirás una copia');
  expect(velmora.received('enviarPropuestaImagenes')[0].files).toHaveLength(1);
});

test('a pasted account number replaces the one on record, and a pasted telephone loses its prefix', async ({ velmora }) => {
  const { driver } = velmora;
  await velmora.signIn('completa', '/copago/solicitud-ayuda');
  const pegar = async (id: string, texto: string) => {
    // Position 99 is clamped to the length of the value, so the caret lands after the text already
    // there. `id` is written into the script, so it must hold no quotes.
    await driver.executeScript(`const caja = document.getElementById('${id}'); caja.focus(); caja.setSelectionRange(99, 99)`);
    // `insertText` edits the focused field and fires its input events, which setting `value` would
    // not do. The text travels as an argument and needs no escaping.
    await driver.executeScript(`document.execCommand('insertText', false, arguments[0])`, texto);
    return driver.executeScript<string>(`return document.getElementById('${id}').value`);
  };
  // `pegar` would fail on a null element, so the driver finds the field first.
  await driver.findElement({ id: 'telefono' });
  expect(await pegar('telefono', '+34 611 222 333')).toBe('611222333');
  await velmora.press('Siguiente');
  await driver.findElement({ id: 'cuenta' });
  // Spaces are dropped before comparing, so the grouping is free, but the 24 characters must be
  // exact: neither the word IBAN nor the old number may remain.
  expect((await pegar('cuenta', 'IBAN ES79 2100 0813 6101 2345 6789')).replace(/\s/g, '')).toBe('ES7921000813610123456789');
});

test('a long notice opens at its first line', async ({ velmora }) => {
  await velmora.signIn('novedades');
  await velmora.reads('Te informamos de nuevas funcionalidades');
  // Time for the browser to scroll to the element with the focus.
  await velmora.driver.sleep(500);
  // Read once after the pause: a poll would pass at once, before a late scroll.
  expect(await velmora.driver.executeScript(`return document.querySelector('dialog').scrollTop`)).toBe(0);
});

test('a press is not lost when a fault message moves its target down', async ({ velmora }) => {
  const { driver } = velmora;
  await velmora.signIn('completa', '/monitorizacion');
  await velmora.press('Añadir toma de hoy');
  await velmora.type('Temperatura', '3');
  await velmora.reads('El valor introducido es menor al permitido');
  const volver = await driver.findElement({ css: '.acciones a' });
  // The driver cannot move the pointer to an element outside the window.
  await driver.executeScript(`arguments[0].scrollIntoView({ block: 'center' })`, volver);
  // Press and release are 200 ms apart, so the layout can shift in between. A link gets its click
  // only if both land on it.
  await driver.actions().move({ origin: volver }).press().pause(200).release().perform();
  await velmora.reads('Añadir toma de hoy');
});

test('an explanation near the bottom of the window opens where it can be read, and closes', async ({ velmora }) => {
  await velmora.signIn('completa', '/hoja-medicacion');
  const [abajo] = await velmora.driver.findElements({ css: 'tbody tr:last-child .ayuda__boton' });
  // Puts the button at the bottom edge, with no room left under it.
  await velmora.driver.executeScript(`arguments[0].scrollIntoView({ block: 'end' })`, abajo);
  await velmora.press(abajo);
  const ayuda = () => velmora.driver.findElement({ css: '.ayuda:popover-open' });
  expect((await ayuda().getRect()).height).toBeGreaterThan(40);
  await velmora.press(await velmora.driver.findElement({ css: 'h1' }));
  await expect.poll(() => velmora.driver.executeScript(`return document.querySelector('.ayuda:popover-open')`)).toBeNull();
});

test('on an iPhone, a touch closes a notice over a window, and the window stays open', async ({ velmora }) => {
  const { driver } = velmora;
  await velmora.iPhone('completa');
  await velmora.go('/comunicacion/documentacion');
  await velmora.press('Subir imagen');
  await driver.executeScript(`falsePhone.push({ message: 'Tienes una cita nueva', additionalData: { foreground: true } })`);
  await velmora.reads('Tienes una cita nueva');
  await velmora.press(await driver.findElement({ css: '.tostada' }));
  // One script counts both, so the numbers belong to the same moment: the notice is gone and the
  // touch has not closed the window.
  expect(
    await driver.executeScript(`return [document.querySelectorAll('.tostada').length, document.querySelectorAll('dialog:modal').length]`),
  ).toEqual([0, 1]);
});

test('on an iPhone, the vaccination card starts with the last vaccine, and a report can be read', async ({ velmora }) => {
  await velmora.iPhone('completa');
  await velmora.go('/cartilla-vacunacion');
  await velmora.reads('1 / 9');
  await velmora.go('/informes');
  await velmora.press('Historia Clínica Resumida');
  await velmora.reads('1 / 3');
});

for (const [nombre, paseo] of Object.entries(PASEOS)) {
  test(`every page opens: ${nombre}`, async ({ velmora }) => {
    await velmora.enter(paseo);
    // Without `por`, a stop is opened at its own address. With it, the walk starts at `por` and
    // must still end at `ruta`, after pressing `pulsar` if there is one.
    for (const { ruta, por = ruta, pulsar } of paradas(paseo)) {
      await velmora.go(por);
      if (pulsar) await velmora.press({ css: pulsar });
      // The address is checked before the text, or the previous page's `main` could satisfy the
      // next check.
      await expect.poll(async () => rutaActual(new URL(await velmora.driver.getCurrentUrl()))).toBe(ruta);
      await expect.poll(() => velmora.driver.executeScript(`return document.querySelector('main')?.innerText.length`), ruta).toBeGreaterThan(20);
    }
  });
}
