/*
 * Prints pages to PDF in a real browser and checks the text on the paper, where the patient's name
 * must appear and things that belong to the screen must not. A test signs in, brings a page or
 * window into the wanted state, and passes the result of page.pdf to hojas, which gives one string
 * per sheet. Where the app itself calls window.print, an init script replaces that function before
 * sign-in. The last test uses the replacement to record what a delayed print job would have put on
 * paper.
 */
import { boton, expect, hojas, pulsar, test } from './support';

/** Rules for paper, whichever page it shows. */

for (const ruta of ['/hoja-medicacion', '/cartilla-vacunacion']) {
  test(`every sheet names its patient: ${ruta}`, async ({ velmora, page }) => {
    // An init script affects documents loaded after it, so it has to come before the sign-in.
    await page.addInitScript(() => (window.print = () => {}));
    await velmora.signIn('completa', ruta);
    await boton(page, 'Imprimir').click();
    await expect(page.locator('.print-page')).toBeAttached();
    // With preferCSSPageSize the page size in the app's own style sheet wins, so the sheets break
    // where the app wants them to.
    const papel = await hojas(await page.pdf({ preferCSSPageSize: true }));
    // With a single sheet the loop below would say nothing about the second and later ones.
    expect(papel.length).toBeGreaterThan(1);
    // The soft check goes on after a failure, so one run names each sheet without the patient;
    // index 0 is reported as "sheet 1".
    for (const [i, hoja] of papel.entries()) expect.soft(hoja, `sheet ${i + 1}`).toContain('Ferrán Olmedo, Ana');
  });
}

test('the browser prints no open explanation', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas');
  await page.locator('main').getByRole('button', { name: 'Información' }).first().click();
  // The explanation must be open before printing, or its absence on paper would prove nothing.
  await expect(page.getByText('Esta cita deberá ser confirmada')).toBeVisible();
  const papel = await hojas(await page.pdf({ format: 'A4' }));
  expect(papel.length).toBeGreaterThan(1);
  for (const hoja of papel) expect(hoja).not.toContain('Esta cita deberá ser confirmada');
});

test("the browser prints the patient's name with a page and with a window", async ({ velmora, page }) => {
  await velmora.signIn('completa', '/notificaciones');
  // Prints the page as it stands at the moment of the call: first with the window open, later
  // without it.
  const papel = () => page.pdf({ format: 'A4' }).then(hojas);
  await page.locator('.notif-list__fila').first().click();
  await expect(page.getByRole('dialog')).toBeVisible();
  const [mensaje, ...otras] = await papel();
  expect(mensaje).toContain('Ana Ferrán Olmedo');
  expect(mensaje).not.toContain('Mensajes');
  // No further sheets: the page behind the window must not add paper of its own.
  expect(otras).toEqual([]);
  await pulsar(page.getByRole('dialog'), 'Cerrar');
  // Wait until the window has gone, or the second PDF could still be made from it.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The s flag lets the dot cross line breaks between the name and the heading.
  expect((await papel())[0]).toMatch(/Ana Ferrán Olmedo.*Mensajes/s);
});

test("a page about a child is printed with the child's name", async ({ velmora, page }) => {
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  await velmora.go('/citas');
  await expect(page.locator('main .lista__fila, main .tarjeta').first()).toBeVisible();
  const [primera] = await hojas(await page.pdf({ format: 'A4' }));
  expect(primera).toContain('Leo Luna Arrieta');
});

test('a long message that is open in a window is printed whole, and once', async ({ velmora, page }) => {
  const texto = Array.from({ length: 60 }, (_, i) => `<p>Paso ${i + 1}: no comas nada seis horas antes de la prueba.</p>`).join('');
  // Takes the server's real reply and changes just the text of its first message, the one that the
  // test opens. The route must exist before the page asks for its messages.
  await page.route('**/getNotificaciones*', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.notificaciones[0].texto = { es: texto, eu: texto };
    await route.fulfill({ response, json });
  });
  await velmora.signIn('completa', '/notificaciones');
  await page.locator('.notif-list__fila').first().click();
  await expect(page.getByRole('dialog')).toContainText('Paso 60');
  const papel = (await hojas(await page.pdf({ format: 'A4' }))).join(' ');
  // Strict equality finds three faults at once: a cut message lacks the last numbers, a second
  // copy gives more than 60 matches, and mixed sheets break the order.
  expect(papel.match(/Paso \d+/g)).toEqual(Array.from({ length: 60 }, (_, i) => `Paso ${i + 1}`));
});

test("Ctrl+P prints an open report whole; the browser's menu prints its open page, with a note about the rest", async ({ velmora, page }) => {
  await page.addInitScript(() => (window.print = () => {}));
  await velmora.signIn('completa', '/informes');
  await page.locator('main .boton-cubre').first().click();
  await expect(page.getByRole('dialog').locator('canvas')).toBeVisible();
  // page.pdf sends no key press, so it stands for the browser's menu, where the app cannot first
  // build its full print version.
  const [hoja, ...otras] = await hojas(await page.pdf({ format: 'A4' }));
  expect(otras).toEqual([]);
  expect(hoja).toMatch(/Ana Ferrán Olmedo.*Historia Clínica Resumida.*Para imprimir el documento completo/s);
  expect(hoja).not.toContain('100%');
  // The app sees this key press and can add the report's three pages to the document; the replaced
  // window.print keeps a print dialog away.
  await page.keyboard.press('Control+p');
  await expect(page.locator('.print-page .hoja-pdf')).toHaveCount(3);
});

test('a print job for one person does not print the page of the next person', async ({ velmora, page }) => {
  velmora.server.paciente('leo').secciones = velmora.server.paciente('madre').secciones;
  await page.addInitScript(() => {
    // The same array is reachable through window, so the test can read it after the replaced print
    // has filled it.
    const impresos: string[] = [];
    // The pictures take a while, as on a cheap phone or in a long report.
    const listas = new Promise<void>((resolve) => Object.assign(window, { impresos, lasImagenesEstan: resolve }));
    window.print = () => impresos.push(document.body.innerText);
    // Each picture waits for one shared promise, which holds back a print job that waits for its
    // pictures until the test calls lasImagenesEstan.
    HTMLImageElement.prototype.decode = () => listas;
  });
  await velmora.signIn('madre', '/usuario/representacion');
  await pulsar(page, /Acceder: Leo/);
  await page.waitForURL('**/inicio');
  await velmora.go('/citas');
  await boton(page.locator('main'), 'Imprimir').click();
  await expect(page.locator('.print-page')).toBeAttached();
  await velmora.go('/usuario/representacion');
  // The holder must be back on screen before the pictures are released; otherwise the job would
  // end while Leo's page is still there.
  await expect(page.locator('app-header')).toContainText(/Maite/i);
  const impresos = await page.evaluate(async () => {
    (window as any).lasImagenesEstan();
    // Gives the released job time to call print. Without this pause the list could be empty just
    // because it was read too early.
    await new Promise((resolve) => setTimeout(resolve, 100));
    return (window as any).impresos;
  });
  expect(impresos).toEqual([]);
});
