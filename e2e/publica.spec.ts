/*
 * Tests pages that a visitor can open without signing in, together with a few information pages
 * for patients: frequent questions, other apps, links of interest and the page about the app.
 * Server replies or files are replaced where a test needs a delay, a failure or odd data. The
 * closing loops open the public addresses in Spanish and in Basque, unfold them, and look for
 * words of the other language and for accessibility barriers.
 */
import { comunes } from '@env/comunes';
import { barriers, expect, test } from './support';

test.describe('the questions', () => {
  const personas = [
    { persona: null, grupos: 4, preguntas: 29, intro: 'Velmora' },
    { persona: 'completa', grupos: 4, preguntas: 29, intro: 'Velmora' },
    { persona: 'debil', grupos: 1, preguntas: 3, intro: 'Cita Previa' },
  ];
  for (const { persona, grupos, preguntas, intro } of personas) {
    test(`${persona ?? 'a visitor'} sees ${preguntas} of them`, async ({ velmora, page }) => {
      if (persona) await velmora.signIn(persona, '/faq');
      else await page.goto(velmora.address('info.aspx#/faq'));
      // The ids of the questions and headers begin with faqGrupo as well; the two exclusions leave
      // the groups themselves.
      await expect(page.locator('[id^=faqGrupo]:not([id*=faqElem]):not([id$=header])')).toHaveCount(grupos);
      // A question is a details element inside the details element of its group, so the nested
      // selector does not count the groups.
      await expect(page.locator('details details')).toHaveCount(preguntas);
      await expect(page.getByText(`planteadas por los usuarios sobre el uso de ${intro}.`)).toBeVisible();
    });
  }

  test('the phone leaves out the one that is only for the web site', async ({ velmora }) => {
    const page = await velmora.phone();
    await velmora.signInPhone('completa', '/faq');
    // One fewer than the 29 that the same patient sees on the web.
    await expect(page.locator('details details')).toHaveCount(28);
  });

  test('follow the language, and lead to the page for forgotten passwords', async ({ velmora, page }) => {
    await page.goto(velmora.address('info.aspx#/faq'));
    await page.getByText('Acceso a Velmora').click();
    await page.getByText('He olvidado mi contraseña o mi usuario está bloqueado. ¿Qué hago?').click();
    await expect(page.getByRole('link', { name: 'He olvidado mi contraseña' })).toBeVisible();
    await velmora.choose('language', 'Euskera');
    const enlace = page.getByRole('link', { name: 'Pasahitza ahaztu zait' });
    await expect(enlace).toHaveAttribute('href', velmora.address('info.aspx#/verificacion/olvido'));
    // The link opens a new tab, so the wait for it starts together with the click.
    const [nueva] = await Promise.all([page.context().waitForEvent('page'), enlace.click()]);
    await expect(nueva).toHaveTitle('Nortasuna egiaztatzea - Velmora');
  });

  test('open at the one that helps, even when the file comes late', async ({ velmora, page }) => {
    await page.route('**/files/faq.xml', async (route) => {
      // Holds the file for 1.5 seconds, so the page is drawn before its questions exist; scrolling
      // to the answer has to wait for them.
      await new Promise((resolve) => setTimeout(resolve, 1500));
      await route.continue();
    });
    await page.goto(velmora.address('info.aspx#/faq?creacionUsuario=true'));
    await expect(page.getByText('todavía no tienes usuario')).toBeInViewport();
    // Just the part after # differs from the address before, so the browser does not reload the
    // document and the page itself must react to the new parameter.
    await page.goto(velmora.address('info.aspx#/faq?usuarioDesactivado=true'));
    await expect(page.getByText('Puedes crear una contraseña nueva')).toBeInViewport();
  });

  test('a failure to load them is reported, and then the visitor sees the welcome', async ({ velmora, page }) => {
    velmora.expectReports = true;
    await page.route('**/files/faq.xml', (route) => route.fulfill({ status: 500 }));
    await page.goto(velmora.address('info.aspx#/faq'));
    await expect(page.getByRole('dialog')).toHaveText(/No se pudieron recuperar las preguntas frecuentes\. Inténtalo más tarde\./);
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page).toHaveURL(/#\/tour$/);
  });
});

test.describe('the other apps', () => {
  test('a visit to a store is counted if the server asks for it', async ({ velmora, page }) => {
    // The wait is set up before the page is opened, or a quick reply could be missed.
    await Promise.all([page.waitForResponse(/getOtrasAppsInfo/), page.goto(velmora.address('info.aspx'))]);
    await expect(page.getByRole('heading', { name: 'Otras Apps del SOS-K' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Abrir la aplicación' })).toHaveCount(0);
    // No element on screen shows that the page has read the server's wish.
    await page.waitForTimeout(500);
    // The route belongs to the context because the store opens in a new tab, which a route on this
    // page would not cover. It also keeps the test off the real store.
    await page.context().route(comunes.pronta.google, (route) => route.fulfill({ body: 'Google Play' }));
    const [tienda] = await Promise.all([page.context().waitForEvent('page'), page.getByRole('link', { name: 'Google Play' }).click()]);
    await expect(tienda).toHaveURL(comunes.pronta.google);
    await expect
      .poll(() => velmora.received('enviarEvento').map(({ body }) => body))
      .toEqual([{ eventCode: 2, eventData: '{"valor":"PRONTA","origen":1}' }]);
  });

  test('a visitor with a dead session sees no message about it', async ({ velmora, page }) => {
    velmora.answer('getOtrasAppsInfo', { status: 401 });
    await page.goto(velmora.address('info.aspx'));
    // The refused request must have been made before the link is clicked, so that the click
    // happens with a dead session.
    await expect.poll(() => velmora.received('getOtrasAppsInfo').length).toBe(1);
    await page.getByRole('link', { name: 'Apple Store' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The server never said that visits should be counted, so none is sent.
    expect(velmora.received('enviarEvento')).toHaveLength(0);
  });
});

test('links of interest are in their order, without the hidden ones', async ({ velmora, page }) => {
  // The fields in mas come last and replace the defaults, so each entry below states just what is
  // special about it.
  const enlace = (orden: number | null, nombre: string, mas = {}) => ({
    id: 1,
    descripcionES: nombre,
    descripcionEU: null,
    enlaceES: 'https://a.example/',
    enlaceEU: null,
    visible: true,
    orden,
    ...mas,
  });
  velmora.answer('getEnlacesInteres', {
    body: [
      enlace(2, 'Dos'),
      enlace(1, 'Uno'),
      enlace(0, 'Oculto', { visible: null }),
      enlace(null, 'Cero'),
      enlace(3, 'Malo', { enlaceES: 'javascript:1' }),
      enlace(4, 'Urgencias', { enlaceES: ' tel:112 ' }),
      enlace(5, 'Correo', { enlaceES: 'mailto:ayuda@salud.example' }),
    ],
  });
  await velmora.signIn('euskera', '/links');
  const enlaces = page.locator('.lista a');
  // A null order sorts before 1. The entry whose visible is null and the one with a javascript:
  // address are dropped. Names without a Basque text fall back to the Spanish one.
  await expect(enlaces).toHaveText(['Cero', 'Uno', 'Dos', 'Urgencias', 'Correo']);
  // A link to a telephone or an e-mail address opens no window of the browser.
  const destinos = await enlaces.evaluateAll((todos) =>
    todos.map((a) => [a.getAttribute('href'), a.getAttribute('target'), a.getAttribute('title')]),
  );
  // Starts at the third link, "Dos", as an example of a normal one. The spaces around " tel:112 "
  // are gone, and the title is in Basque because this patient uses that language.
  expect(destinos.slice(2)).toEqual([
    ['https://a.example/', '_blank', 'Leiho berrian irekitzen da'],
    ['tel:112', null, null],
    ['mailto:ayuda@salud.example', null, null],
  ]);
});

test('the page about the app names its version and the last visit', async ({ velmora, page }) => {
  // Months count from 0, so this is 31 January at 23:30 UTC. In Spain that is already 1 February
  // at 00:30, so the test fails if the page shows the UTC date.
  velmora.server.paciente('completa').datos.fechaUltimoLoginExitoso = Date.UTC(2026, 0, 31, 23, 30);
  await velmora.signIn('completa', '/about');
  // A list makes the check strict about the number too: exactly two definitions, in this order.
  await expect(page.getByRole('definition')).toHaveText(['Domingo, 1 de febrero de 2026 a las 00:30 h', /\(web\)/]);
  await expect(page.getByRole('button', { name: 'Actualizar' })).toHaveCount(0);
});

for (const idioma of ['es', 'eu']) {
  test.describe(`public pages in ${idioma}`, () => {
    // Sets the browser's language, es-ES or eu-ES, from which the page takes its own, as no
    // visitor has chosen one here.
    test.use({ locale: `${idioma}-ES` });
    // The last address is only for signed-in patients. Here it leads to the welcome page, as every unknown address does.
    for (const ruta of ['', 'faq', 'aviso-legal', 'privacidad', 'verificacion/telefono']) {
      test(`"${ruta}" is in one language, and has no barriers`, async ({ velmora, page }) => {
        test.slow();
        await page.goto(velmora.address(`info.aspx#/${ruta}`));
        await expect(page.locator('main h1')).toBeVisible();
        // innerText leaves out what is folded away, so each section is opened first; the check for
        // barriers then covers its content too.
        for (const grupo of await page.locator('main details').all()) await grupo.evaluate((details: HTMLDetailsElement) => (details.open = true));
        const texto = await page.locator('main').innerText();
        // Looks for common words of the other language. The word boundaries keep "para" from
        // matching inside "parada".
        expect(texto).not.toMatch(idioma === 'es' ? /\b(eta|dira|zure)\b/ : /\b(del|para|tus)\b/);
        expect(await barriers(page)).toEqual([]);
      });
    }
  });
}
