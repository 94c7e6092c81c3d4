/*
 * Takes each walk of `PASEOS` through the app and measures the layout at every stop. `entrar`
 * opens the session, `ir` moves to a stop, and `mirarPestanas` goes through its tabs and calls a
 * `Mirar` on each view, which gathers the defects as readable lines. Those checks are soft, so one
 * walk reports the defects of many pages. The last test compares the walks with the route tables,
 * so a new route without a stop fails.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { diccionario } from '@app/diccionario.eu';
import {
  barriers,
  boton,
  brokenWords,
  cutTexts,
  dibujosEncima,
  expect,
  letraDelTelefono,
  paradas,
  PASEOS,
  rutaActual,
  sinAlcance,
  test,
  type Locator,
  type Page,
  type Parada,
  type Paseo,
  type Site,
} from './support';

/** Opens every page of the app, with each of its tabs, at four widths and in both languages, and then on a small phone with large letters. */

const ANCHOS = [320, 375, 768, 1280];

/** axe reads each width's markup once, because the markup changes with the width and not with the language. */
const ANCHO_DE_AXE = { es: 1280, eu: 320 };

/** A text of the app, in the language of the walk. */
type Texto = (es: string) => string;

async function entrar(velmora: Site, { sitio, persona }: Paseo, t: Texto): Promise<void> {
  // A walk without `sitio` signs in on the web, `publico` opens a page without a session, and
  // other values use the phone. There a walk without `persona` stays at the sign-in screen. The
  // wait for `#/inicio` keeps `ir` from changing the address while the sign-in is still
  // navigating.
  if (!sitio) await velmora.signIn(persona);
  else if (sitio === 'publico') await velmora.page.goto(velmora.address('info.aspx'));
  else {
    const page = await velmora.phone({ sensor: 'face' });
    if (!persona) return;
    const { datos, password } = velmora.server.paciente(persona);
    await page.getByLabel('KELNU').fill(datos.kelnu);
    await page.getByLabel(t('Contraseña'), { exact: true }).fill(password);
    await boton(page, t('Entrar')).click();
    await page.waitForURL(/#\/inicio$/);
  }
}

/**
 * `por` is where to go and `ruta` where the stop must end. They differ when `pulsar` leads on:
 * with `por` a, `ruta` b and a button in `pulsar`, it goes to a, presses, and expects b.
 */
async function ir(velmora: Site, { ruta, por = ruta, pulsar }: Parada): Promise<void> {
  const { page } = velmora;
  // Angular inserts a routed page right after its `router-outlet`, so a sibling there means that
  // the first navigation has produced a page.
  await page.locator('main router-outlet + *').first().waitFor({ state: 'attached' });
  if (!page.url().includes('#')) await velmora.go(por);
  else if (rutaActual(new URL(page.url())) !== por) {
    await page.evaluate((destino) => void (location.hash = destino), por);
    // An address set by hand starts with an empty history state. The Angular router writes
    // `navigationId` into it when it has handled the change, so this waits for the router and not
    // just for the address.
    await page.waitForFunction(() => history.state?.navigationId);
  }
  if (pulsar) await page.locator(pulsar).first().click();
  await expect(page.locator('modal-dialog')).toHaveCount(0);
  await expect(page).toHaveURL((url) => rutaActual(url) === ruta);
}

/** Waits until nothing is loading, and every animation that has an end has ended. */
async function enReposo(page: Page): Promise<void> {
  // Text changes its width when its font arrives, so measuring earlier would give false results.
  // The second frame starts only after the layout of the first is done.
  await page.evaluate(() => document.fonts.ready.then(() => new Promise((listo) => requestAnimationFrame(() => requestAnimationFrame(listo)))));
  await page.waitForFunction(() => {
    const cargando = [...document.querySelectorAll('app-cargando')].some((aviso) => aviso.checkVisibility());
    // An animation that repeats for ever has an infinite `endTime` and would never let this
    // finish, so it is passed over.
    return !cargando && document.getAnimations().every((a) => a.playState !== 'running' || a.effect!.getComputedTiming().endTime === Infinity);
  });
}

/** Checks what is on screen. `donde` names it in a failure. */
type Mirar = (page: Page, donde: string) => Promise<void>;

/**
 * The result is the overflow in pixels: content 340 px wide in a window of 320 px gives 20. Zero
 * means that the page does not scroll sideways.
 */
const sobra = (page: Page) => page.evaluate(() => document.documentElement.scrollWidth - document.documentElement.clientWidth);

const aTodosLosAnchos =
  (anchoDeAxe: number): Mirar =>
  async (page, donde) => {
    for (const width of ANCHOS) {
      await page.setViewportSize({ width, height: 800 });
      await enReposo(page);
      const ancho = await sobra(page);
      const defectos = [
        ...(ancho > 0 ? [`scrolls sideways by ${ancho} px`] : []),
        ...(await cutTexts(page)).map((texto) => `cut: ${texto}`),
        ...(await brokenWords(page)).map((palabra) => `broken: ${palabra}`),
        ...(width === anchoDeAxe ? await barriers(page) : []),
      ];
      expect.soft(defectos, `${donde} at ${width} px`).toEqual([]);
    }
    const titulo = await page.locator('main h1').allInnerTexts();
    const texto = await page.locator('main').innerText();
    // An empty page with a heading has no layout defects, so the widths alone would let it pass.
    // The title is taken out once, and something other than blanks must remain.
    expect.soft(texto.replace(titulo[0], '').trim(), `${donde} is more than its title`).not.toBe('');
  };

/** Sends every form on screen, empty or with impossible figures, and says whether there was one. */
async function enviarConFallos(page: Page): Promise<boolean> {
  let enviados = 0;
  for (const form of await page.locator('main form').filter({ visible: true }).all()) {
    for (const caja of await form.locator('input:not([type=radio], [type=checkbox], [type=file]), textarea').filter({ visible: true }).all()) {
      // Figures get 9999 and other boxes are emptied, so that validation has something to refuse.
      if (await caja.isEditable()) await caja.fill((await caja.getAttribute('inputmode')) === 'decimal' ? '9999' : '');
    }
    const enviar = form.locator('button:enabled:not([type=button])');
    if (!(await enviar.count())) continue;
    // A dispatched click needs no room on screen, so it works even if something covers the button.
    // The wait for an error message then makes a form that accepts these values fail here.
    await enviar.dispatchEvent('click');
    await expect(form.locator('.campo__error > p').first()).toBeVisible();
    enviados++;
  }
  return enviados > 0;
}

const conLetraGrande: Mirar = async (page, donde) => {
  await enReposo(page);
  const ancho = await sobra(page);
  const defectos = [
    ...(ancho > 0 ? [`scrolls sideways by ${ancho} px`] : []),
    ...(await cutTexts(page)).map((texto) => `cut: ${texto}`),
    ...(await dibujosEncima(page)).map((pieza) => `a drawing over the text: ${pieza}`),
    ...(await sinAlcance(page.locator('body'))).map((control) => `out of reach: ${control}`),
  ];
  expect.soft(defectos, donde).toEqual([]);
};

/** Checks the page, and once more with the errors of its forms. */
const conLetraGrandeYFallos: Mirar = async (page, donde) => {
  await conLetraGrande(page, donde);
  if (!(await enviarConFallos(page))) return;
  // The second check starts at the top, wherever the errors have moved the page.
  await page.evaluate(() => scrollTo(0, 0));
  await conLetraGrande(page, `${donde}, with errors`);
};

/** Checks what is on screen, or, on a page with tabs, every tab and the tabs inside it. */
async function mirarPestanas(en: Locator, donde: string, mirar: Mirar): Promise<void> {
  await enReposo(en.page());
  // Each level searches only inside the tab panel of the level above, so `first()` finds the inner
  // list there and not the outer one again. A panel without tabs is a leaf: there `mirar` runs on
  // the whole page, and `donde` has gathered the ids of the tabs on the way.
  const pestanas = await en.getByRole('tablist').first().getByRole('tab').all();
  if (!pestanas.length) return mirar(en.page(), donde);
  for (const pestana of pestanas) {
    await pestana.dispatchEvent('click');
    await expect(pestana).toHaveAttribute('aria-selected', 'true');
    await mirarPestanas(en.getByRole('tabpanel').first(), `${donde} ${await pestana.getAttribute('id')}`, mirar);
  }
}

for (const idioma of ['es', 'eu'] as const) {
  const t: Texto = (es) => (idioma === 'eu' ? diccionario[es]! : es);

  test.describe(`in ${idioma}`, () => {
    test.use({ locale: `${idioma}-ES`, contextOptions: { reducedMotion: 'reduce' } });

    for (const [nombre, paseo] of Object.entries(PASEOS)) {
      test(nombre, async ({ velmora, page }) => {
        test.slow();
        // An init script runs before the scripts of the page on each load, so the app finds the
        // language already chosen when it starts.
        await page.addInitScript((elegido) => localStorage.setItem('language', elegido), idioma);
        await entrar(velmora, paseo, t);
        for (const parada of paradas(paseo)) {
          await ir(velmora, parada);
          await expect(page.locator('html')).toHaveAttribute('lang', idioma);
          await mirarPestanas(page.locator('main'), parada.ruta, aTodosLosAnchos(ANCHO_DE_AXE[idioma]));
        }
      });
    }
  });
}

test.describe('on a small phone, with the letters at 200 %', () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' } });

  for (const [nombre, paseo] of Object.entries(PASEOS)) {
    test(nombre, async ({ velmora, page }) => {
      test.slow();
      await letraDelTelefono(page, 200);
      await entrar(velmora, paseo, (es) => es);
      for (const parada of paradas(paseo)) {
        // Stops are reached at 1280 px, so the clicks of `ir` meet the wide layout. Only the
        // checks run at 360 px.
        await page.setViewportSize({ width: 1280, height: 900 });
        await ir(velmora, parada);
        await page.setViewportSize({ width: 360, height: 640 });
        await mirarPestanas(page.locator('main'), parada.ruta, conLetraGrandeYFallos);
      }
    });
  }
});

test('the walks visit every path of the route tables', () => {
  const andadas = Object.values(PASEOS).flatMap((paseo) => paradas(paseo).map(({ ruta }) => `${ruta}/`));
  const tablas = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\.(routes|module)\.ts$/.test(file));
  // The pattern needs at least one character and allows only letters, digits, `_`, `-` and `/`.
  // Empty paths, wildcards and paths with a `:` parameter are therefore not collected.
  const paths = tablas.flatMap((file) =>
    [...readFileSync(`src/${file}`, 'utf8').matchAll(/(?:\bpath: |personalPage\()'([\w/-]+)'/g)].map(([, path]) => path),
  );
  // If the pattern stopped matching, the list would be empty and the next check would pass without
  // comparing anything. This known path prevents that. The slashes on both sides in the next check
  // keep `copago` from being found in a longer name such as `/otro-copago/`.
  expect(paths).toContain('solicitud-cita');
  expect(paths.filter((path) => !andadas.some((ruta) => ruta.includes(`/${path}/`)))).toEqual([]);
});
