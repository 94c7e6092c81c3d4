/*
 * Checks how the app deals with what lies outside its own server: the meeting service and its
 * library, links to other sites, and the policies that limit a page. Addresses of the meeting
 * service pass through `standIn`, which gives the address that the page requests in the tests. Web
 * tests watch for requests and new tabs, while phone tests read which addresses the app handed to
 * the device. Listeners and routes are set before the step that sets off the traffic.
 */
import { comunes } from '@env/comunes';
import { standIn } from '@server/http/outside';
import { tokenLlamada } from '@server/services/videoconsultas';
import { boton, expect, test, type Page, type Site } from './support';

/** Inserts markup where a text of the server would be. */
const escribir = (page: Page, html: string, lugar = 'main') =>
  page.locator(lugar).evaluate((elemento, texto) => elemento.insertAdjacentHTML('afterbegin', texto), html);

/**
 * Keeps the address and the target of each call and drops further arguments, so that the lists can
 * be compared as plain pairs.
 */
const abiertas = (velmora: Site) => velmora.device.called('InAppBrowser.open').map(([direccion, destino]) => [direccion, destino]);

test.describe('the meeting service, on a host of its own', () => {
  test('on the web a guest gets a token there', async ({ velmora, page }) => {
    await velmora.signIn();
    // Lets the server answer and changes just the two tokens. With a guest token and no access
    // token, the app has to log in at the meeting service first.
    await page.route('**/getInfoVideoconsultaSala', async (route) =>
      route.fulfill({ json: { ...(await (await route.fetch()).json()), guestToken: 'invitado', accessToken: null } }),
    );
    const login = page.waitForRequest(standIn(velmora.server, `${comunes.reuniones}/v1/jwt/login`));
    await velmora.go(`/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`);
    await login;
    await expect(boton(page, 'Iniciar')).toBeVisible();
    expect(await page.evaluate('reuniones.registrados')).toEqual(['invitado']);
  });

  test('on the web its library comes after the sections', async ({ velmora, page }) => {
    const secciones: string[] = [];
    page.on('request', (request) => /chunk-/.test(request.url()) && secciones.push(request.url()));
    const libreria = page.waitForRequest(standIn(velmora.server, comunes.reunionesScript));
    await velmora.signIn();
    await libreria;
    expect(secciones.length).toBeGreaterThan(30);
  });

  test('a phone that could not fetch the library in the background fetches it for the call', async ({ velmora, page }) => {
    await page.route(standIn(velmora.server, comunes.reunionesScript), (route) => route.abort(), { times: 1 });
    // The failure is awaited before the call is pushed. Otherwise the single abort could hit the
    // fetch made for the call itself, and nothing would show that a second attempt works.
    const fallo = page.waitForEvent('requestfailed');
    await velmora.phone();
    await velmora.signInPhone();
    await fallo;
    await velmora.push({ additionalData: { videoconsulta: { auth: tokenLlamada(velmora.server.paciente('completa')) } } });
    await expect(boton(page, 'Iniciar')).toBeVisible();
  });
});

test.describe("the web site's page", () => {
  test('cannot be reached by the page that opened it, and sends no address of a consultation to other sites', async ({ velmora, page }) => {
    for (const ruta of ['index.aspx', 'info.aspx', 'citas']) {
      const headers = (await page.request.get(velmora.address(ruta))).headers();
      // With `same-origin`, a page of another site that opened this one loses its hold on the
      // window. `strict-origin` below sends other sites the origin alone, without the path that
      // could name a consultation.
      expect(headers['cross-origin-opener-policy'], ruta).toBe('same-origin');
      expect(headers['referrer-policy']).toBe('strict-origin');
      expect(headers['strict-transport-security']).toContain('includeSubDomains');
    }
  });

  test('stays open, whatever link a message of the service contains', async ({ velmora, page, context }) => {
    await velmora.signIn('completa', '/notificaciones');
    // The route is set on the context because the link opens a new tab, which a route on `page`
    // would not cover.
    await context.route('https://www.orvania.example/**', (route) => route.fulfill({ body: 'fuera' }));
    // The click lands on the `<b>` inside the first link, so the app has to find the link around
    // the clicked element.
    await escribir(page, '<a href="https://www.orvania.example/a"><b>fuera</b></a> <a href="/Velmora/info.aspx#/faq">dudas</a>');
    for (const [enlace, direccion] of [
      ['fuera', 'https://www.orvania.example/a'],
      ['dudas', velmora.address('info.aspx#/faq')],
    ]) {
      const otra = context.waitForEvent('page');
      await page.getByRole('link', { name: enlace, exact: true }).click();
      await expect(await otra).toHaveURL(direccion);
      // A null `opener` means that the opened page has no way to steer the app's window.
      expect(await (await otra).evaluate(() => window.opener)).toBeNull();
    }
    await expect(page).toHaveURL(velmora.address('notificaciones'));
    await expect(page.locator('app-header')).toBeVisible();
  });
});

test.describe("the phone's page", () => {
  test('runs no inline script and sends no request to an unknown host, by a policy of its own', async ({ velmora, page }) => {
    const respuesta = page.waitForResponse('**/www/');
    await velmora.phone();
    // No policy comes with the response, so the violations below can only stem from one that the
    // page brings along.
    expect((await respuesta).headers()['content-security-policy']).toBeUndefined();
    await velmora.signInPhone();
    await page.evaluate(`window.paradas = new Set(); addEventListener('securitypolicyviolation', (e) => paradas.add(e.effectiveDirective))`);
    // One element tests two rules: the unknown host violates `img-src`, and the failed image then
    // fires the inline `onerror`, which violates `script-src-attr`.
    await escribir(page, '<img src="https://ajeno.example/a.png" onerror="window.corrido = true">');
    await expect.poll(() => page.evaluate('[...paradas].sort()')).toEqual(['img-src', 'script-src-attr']);
    expect(await page.evaluate('window.corrido')).toBeUndefined();
  });

  test('stays open, whatever link a text contains: only web pages, telephones and e-mails open, outside', async ({ velmora, page }) => {
    await velmora.phone();
    await velmora.signInPhone('completa', '/notificaciones');
    // A link opened through `window.open` would lead nowhere and be absent from the device's
    // record, which is what the test compares.
    await page.evaluate('window.open = () => null');
    const fuera = ['https://www.orvania.example/a', 'tel:900000101', 'mailto:a@orvania.example'];
    // The first four must do nothing. The last one is relative and has to be completed with the
    // server's address, so 8 clicks lead to 4 openings.
    const enlaces = ['intent://x', 'file:///etc/hosts', '#', 'http://', ...fuera, '/Velmora/info.aspx'];
    await escribir(page, enlaces.map((href, i) => `<a href="${href}"><b>enlace ${i}</b></a> `).join(''));
    for (const i of enlaces.keys()) await page.getByText(`enlace ${i}`).click();
    await expect.poll(() => abiertas(velmora)).toEqual([...fuera, velmora.address('info.aspx')].map((direccion) => [direccion, '_system']));
    await expect(page).toHaveURL(/#\/notificaciones$/);

    // Changing just the hash moves within the app without reloading it. The device's record goes
    // on, which is why `slice(4)` skips the four openings from above.
    await page.evaluate(() => void (location.hash = '/faq'));
    // Inside this element links open with `_blank` and not `_system`, and the `intent:` address
    // must be ignored here too.
    await escribir(page, `<a href="intent://x">otra app</a> <a href="${fuera[0]}">una página</a>`, '[data-sobre-la-app]');
    for (const name of ['otra app', 'una página']) await page.getByRole('link', { name, exact: true }).click();
    await expect.poll(() => abiertas(velmora).slice(4)).toEqual([[fuera[0], '_blank']]);
  });
});
