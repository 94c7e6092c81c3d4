/*
 * These tests make a script unavailable, press something that needs it, and expect the sentence in
 * FRASE inside the page or in a dialog. Several then call the function that sinScript returned and
 * expect the same press, or a reload, to work. sinScript has to run before the press that first
 * asks for the script, because a browser does not fetch a module again once it has loaded it. One
 * test delays scripts with retener instead, to see what is shown while a page is on its way.
 */
import { boton, expect, pulsar, retener, sinScript, test, ventana, type Page } from './support';

/** What the patient sees when a later script cannot be loaded, because the network is gone or a new release has removed the script. */

const FRASE = 'No se ha podido cargar esta parte de la aplicación. Comprueba tu conexión y vuelve a cargar la página.';

test.beforeEach(({ velmora }) => {
  velmora.expectReports = true;
});

/**
 * The search stays inside main, because a link of the same name may also stand in the header. The
 * exact name keeps longer link texts out.
 */
const enlace = (page: Page, nombre: string) => page.locator('main').getByRole('link', { name: nombre, exact: true });

test.describe('a page', () => {
  test('says so at its own address, and opens at the next press once its script is available', async ({ velmora, page }) => {
    const vuelve = await sinScript(page, 'app-informes');
    await velmora.signIn();
    await enlace(page, 'Informes').click();
    await expect(page.locator('main')).toContainText(FRASE);
    await expect(page).toHaveURL(velmora.address('informes'));
    await page.goBack();
    await expect(page).toHaveTitle('Inicio - Velmora');
    // Going forward asks for the page a second time while its script is still away, so the
    // sentence must come back too.
    await page.goForward();
    await expect(page.locator('main')).toContainText(FRASE);
    await vuelve();
    // There is no reload between the failure and this second press. The running application itself
    // must ask for the script again, and not remember that it failed.
    await page.getByRole('link', { name: 'Inicio', exact: true }).first().click();
    await enlace(page, 'Informes').click();
    await expect(page).toHaveTitle('Informes - Velmora');
  });

  test('opens after a reload', async ({ velmora, page }) => {
    const vuelve = await sinScript(page, 'app-informes');
    await velmora.signIn();
    await enlace(page, 'Informes').click();
    await vuelve();
    // The script has to be back before this press, because the reload asks for it at once.
    await pulsar(page, 'Volver a cargar');
    await expect(page).toHaveTitle('Informes - Velmora');
  });

  test('that is the first one keeps the header and the way out, for a patient who may only book', async ({ velmora, page }) => {
    await sinScript(page);
    await velmora.signIn('debil');
    await expect(page.locator('main')).toContainText(FRASE);
    // There is no earlier page to return to here, so the header has to work without the page.
    // Leaving through its user menu proves that.
    await velmora.choose('user', 'Salir');
    await expect(page.getByText('¿Quién entra?')).toBeVisible();
  });

  test('of the public site says so in Basque', async ({ velmora, page }) => {
    // An init script runs before the page's own scripts at every load, so Basque is set for the
    // first visit and again for the reload below.
    await page.addInitScript(() => localStorage.setItem('language', 'eu'));
    const vuelve = await sinScript(page, 'app-faqs');
    await page.goto(velmora.address('info.aspx#/faq'));
    await expect(page.locator('main')).toContainText('Ezin izan da aplikazioaren zati hau kargatu.');
    await vuelve();
    await pulsar(page, 'Kargatu berriro');
    await expect(page).toHaveTitle('Ohiko galderak - Velmora');
  });

  test('that is not there after a second is announced until it comes', async ({ velmora, page }) => {
    const soltar = await retener(page, '**/chunk-*.js');
    await velmora.signIn();
    const aviso = page.locator('pagina-en-camino').getByRole('status');
    await enlace(page, 'Informes').click();
    // Without this wait the count of 0 would pass directly after the click and prove nothing. At
    // 500 ms there must be no notice yet; the next expectation then keeps trying until the notice
    // has come.
    await page.waitForTimeout(500);
    await expect(aviso).toHaveCount(0);
    await expect(aviso).toHaveText('Cargando');
    soltar();
    await expect(page).toHaveTitle('Informes - Velmora');
    await expect(aviso).toHaveCount(0);
  });

  for (const { persona, script } of [
    { persona: 'tour', script: 'app-tour' },
    { persona: 'encuesta', script: 'app-encuesta' },
  ]) {
    test(`that the home page opens by itself, ${script}, does not keep the patient from the home page`, async ({ velmora, page }) => {
      await sinScript(page, script);
      await velmora.signIn(persona);
      await expect(page.locator('main')).toContainText(FRASE);
      await page.getByRole('link', { name: 'Inicio', exact: true }).first().click();
      await expect(page.locator('.list-dos-cols')).toBeVisible();
    });
  }
});

test.describe('a part of a page', () => {
  test('the checks after signing in: the summary reports a failure, and the conditions of use come at the next press', async ({ velmora, page }) => {
    const vuelve = await sinScript(page);
    await velmora.signIn('condiciones');
    await expect(ventana(page, 'Aviso')).toContainText(FRASE);
    await expect(page.locator('.resumen')).toContainText('No se pudo recuperar lo que tienes pendiente.');
    await pulsar(ventana(page, 'Aviso'), 'Cerrar');
    await vuelve();
    // Opening any page after the script is back repeats the checks that failed at sign-in, so the
    // conditions appear although the patient only asked for his reports.
    await enlace(page, 'Informes').click();
    await expect(ventana(page, 'Condiciones de uso / Erabilera-baldintzak')).toBeVisible();
  });

  test('a window', async ({ velmora, page }) => {
    const vuelve = await sinScript(page, 'usuario-tis');
    await velmora.signIn();
    await boton(page, 'TIS').click();
    await expect(ventana(page, 'Aviso')).toContainText(FRASE);
    await pulsar(ventana(page, 'Aviso'), 'Cerrar');
    await vuelve();
    await boton(page, 'TIS').click();
    await expect(ventana(page, 'Códigos de tarjeta')).toBeVisible();
  });

  test('the viewer of a document', async ({ velmora, page }) => {
    const vuelve = await sinScript(page, 'GetDocRequest');
    await velmora.signIn('completa', '/informes');
    await pulsar(page, 'Historia Clínica Resumida');
    await expect(ventana(page, 'Aviso')).toContainText(FRASE);
    await pulsar(ventana(page, 'Aviso'), 'Cerrar');
    // The failed viewer may not stay open, empty, behind the message.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await vuelve();
    await pulsar(page, 'Historia Clínica Resumida');
    await expect(ventana(page, 'Historia Clínica Resumida').locator('canvas')).toBeVisible();
  });

  test('the Basque texts, when the patient chooses Basque', async ({ velmora, page }) => {
    await velmora.signIn();
    await sinScript(page, ' as diccionario');
    await velmora.choose('language', 'Euskera');
    // The message is still Spanish, because the Basque texts are the very thing that did not
    // arrive.
    await expect(ventana(page, 'Aviso')).toContainText(FRASE);
  });
});
