import { readdirSync, readFileSync } from 'node:fs';
import { diccionario } from '@app/diccionario.eu';
import { barriers, boton, brokenWords, cutTexts, expect, test, type Locator, type Page, type Site } from './support';

/** Every page of the app, with each of its tabs, at four widths and in both languages. */

const ANCHOS = [320, 375, 768, 1280];

/** The markup changes with the width and not with the language, so axe reads each of its two forms once. */
const ANCHO_DE_AXE = { es: 1280, eu: 320 };

/** A text of ours, in the language of the walk. */
type Texto = (es: string) => string;

/** An address; with the way to it, where the address alone opens nothing. */
type Parada = string | [ruta: string, llegar: (velmora: Site, t: Texto) => Promise<unknown>];

interface Paseo {
  entrar(velmora: Site, t: Texto): Promise<unknown>;
  paradas: Parada[];
}

const como = (persona: string) => (velmora: Site) => velmora.signIn(persona);

const toma = (fila: number, accion: string) => async (velmora: Site, t: Texto) => {
  await velmora.go('/monitorizacion');
  await boton(velmora.page.locator('tbody tr').nth(fila), new RegExp(`^${t(accion)}`)).click();
};

async function resultadosPcr(velmora: Site): Promise<void> {
  await velmora.go('/coronavirus/pruebas');
  await velmora.page.getByRole('button', { name: 'PCR' }).click();
}

/** A page that opens with a notice over it. */
const trasAviso = (ruta: string): Parada => [
  ruta,
  async (velmora) => {
    await velmora.go(ruta);
    await velmora.page.getByRole('dialog').locator('.btn').last().click();
    await expect(velmora.page.getByRole('dialog')).toBeHidden();
  },
];

/** These open below "/coronavirus", and by their short addresses without the shell. */
const COVID = [
  '/eventos',
  '/contactos',
  '/recomendaciones',
  '/certificado-vacuna',
  '/certificados',
  '/positivos-autotest',
  '/pruebas/resultados-elisa',
];

const PASEOS: Record<string, Paseo> = {
  'home, appointments and reports': {
    entrar: como('completa'),
    paradas: ['/inicio', '/citas', '/informes', trasAviso('/informes/solicitud'), '/notificaciones', trasAviso('/citas/solicitud-cita')],
  },
  'the booking of a vaccine': { entrar: como('vacuna'), paradas: ['/citas/solicitud-cita-vacuna-covid'] },
  'medication and measurements': {
    entrar: como('completa'),
    paradas: [
      '/hoja-medicacion',
      '/control-coagulacion',
      '/monitorizacion',
      '/monitorizacion/toma-nueva',
      '/monitorizacion/toma-anterior',
      ['/monitorizacion/toma-edicion', toma(1, 'Editar')],
      ['/monitorizacion/toma-ver', toma(2, 'Ver más')],
    ],
  },
  'health records and co-payment': {
    entrar: como('completa'),
    paradas: ['/cartilla-vacunacion', '/datos-embarazo', '/voluntades-anticipadas', '/listas-espera', '/donacion', '/copago'],
  },
  'a request for aid': { entrar: como('certificado'), paradas: ['/copago/solicitud-ayuda'] },
  'the user area': {
    entrar: como('madre'),
    paradas: [
      '/usuario/datos',
      '/usuario/password',
      '/usuario/configuracion',
      '/usuario/representacion',
      '/usuario/solicitud-representacion',
      '/usuario/centros-sanitarios',
    ],
  },
  communication: {
    entrar: como('completa'),
    paradas: ['/comunicacion/documentacion', '/comunicacion/incapacidades', '/comunicacion/volantes', '/comunicacion/instrucciones'],
  },
  'forms and information': {
    entrar: como('completa'),
    paradas: ['/encuesta', '/incidencias', '/reclamaciones', '/faq', '/aviso-legal', '/privacidad', '/links', '/about', '/otras-apps', '/tour'],
  },
  'COVID-19': {
    entrar: como('completa'),
    paradas: [...COVID.map((ruta) => `/coronavirus${ruta}`), '/coronavirus/pruebas', ['/coronavirus/pruebas/resultados', resultadosPcr]],
  },
  'COVID-19 by its short addresses': { entrar: como('completa'), paradas: COVID },
  'a video consultation': {
    entrar: como('completa'),
    paradas: [
      [
        '/videoconsulta',
        async (velmora) => {
          await velmora.go(`/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`);
          await expect(velmora.page.locator('#self-view')).toBeVisible();
        },
      ],
      '/videoconsulta/encuesta',
    ],
  },
  'the weak credential': { entrar: como('debil'), paradas: ['/citas/solicitud-cita', '/verificacion/telefono'] },
  'an identity to prove': { entrar: como('verificar'), paradas: ['/verificacion'] },
  'the public site': {
    entrar: (velmora) => velmora.page.goto(velmora.address('info.aspx')),
    paradas: ['/', '/tour', '/faq', '/aviso-legal', '/privacidad', '/verificacion/olvido', '/verificacion/borrar'],
  },
  'the phone, before signing in': {
    entrar: (velmora) => velmora.phone(),
    paradas: ['/login', '/verificacion/olvido'],
  },
  'the phone, signed in': {
    async entrar(velmora, t) {
      const { datos, password } = velmora.server.paciente('completa');
      const page = await velmora.phone({ sensor: 'face' });
      await page.getByLabel('KELNU').fill(datos.kelnu);
      await page.getByLabel(t('Contraseña'), { exact: true }).fill(password);
      await boton(page, t('Entrar')).click();
      await page.waitForURL(/#\/inicio$/);
    },
    paradas: ['/inicio', '/usuario/configuracion', '/otras-apps', '/verificacion/borrar'],
  },
};

const rutaDe = (parada: Parada) => (typeof parada === 'string' ? parada : parada[0]);

/** The phone and the public site keep their route behind a "#". */
const rutaActual = ({ hash, pathname }: URL) => (hash ? hash.slice(1) : pathname.replace('/Velmora', '')).split(';')[0];

async function ir(velmora: Site, parada: Parada, t: Texto): Promise<void> {
  const { page } = velmora;
  await page.locator('main router-outlet + *').first().waitFor({ state: 'attached' });
  if (typeof parada !== 'string') await parada[1](velmora, t);
  else if (!page.url().includes('#')) await velmora.go(parada);
  else if (rutaActual(new URL(page.url())) !== parada) {
    await page.evaluate((ruta) => void (location.hash = ruta), parada);
    await page.waitForFunction(() => history.state?.navigationId);
  }
  await expect(page).toHaveURL((url) => rutaActual(url) === rutaDe(parada));
}

/** Until nothing is on its way, and nothing moves that will ever stop. */
async function enReposo(page: Page): Promise<void> {
  await page.evaluate(() => document.fonts.ready.then(() => new Promise((listo) => requestAnimationFrame(() => requestAnimationFrame(listo)))));
  await page.waitForFunction(() => {
    const cargando = [...document.querySelectorAll('app-cargando')].some((aviso) => aviso.checkVisibility());
    return !cargando && document.getAnimations().every((a) => a.playState !== 'running' || a.effect!.getComputedTiming().endTime === Infinity);
  });
}

async function mirar(page: Page, donde: string, anchoDeAxe: number): Promise<void> {
  for (const width of ANCHOS) {
    await page.setViewportSize({ width, height: 800 });
    await enReposo(page);
    const sobra = await page.evaluate(() => document.documentElement.scrollWidth - document.documentElement.clientWidth);
    const defectos = [
      ...(sobra > 0 ? [`scrolls sideways by ${sobra} px`] : []),
      ...(await cutTexts(page)).map((texto) => `cut: ${texto}`),
      ...(await brokenWords(page)).map((palabra) => `broken: ${palabra}`),
      ...(width === anchoDeAxe ? await barriers(page) : []),
    ];
    expect.soft(defectos, `${donde} at ${width} px`).toEqual([]);
  }
  const titulo = await page.locator('main h1').allInnerTexts();
  const texto = await page.locator('main').innerText();
  expect.soft(texto.replace(titulo[0], '').trim(), `${donde} is more than its title`).not.toBe('');
}

/** What stands there now, and then every tab that is not open yet, with the tabs inside it. */
async function mirarPestanas(en: Locator, donde: string, anchoDeAxe: number): Promise<void> {
  await enReposo(en.page());
  const pestanas = await en.getByRole('tablist').first().getByRole('tab').all();
  if (!pestanas.length) return mirar(en.page(), donde, anchoDeAxe);
  for (const pestana of pestanas) {
    await pestana.dispatchEvent('click');
    await expect(pestana).toHaveAttribute('aria-selected', 'true');
    await mirarPestanas(en.getByRole('tabpanel').first(), `${donde} ${await pestana.getAttribute('id')}`, anchoDeAxe);
  }
}

for (const idioma of ['es', 'eu'] as const) {
  const t: Texto = (es) => (idioma === 'eu' ? diccionario[es]! : es);

  test.describe(`in ${idioma}`, () => {
    test.use({ locale: `${idioma}-ES`, contextOptions: { reducedMotion: 'reduce' } });

    for (const [nombre, { entrar, paradas }] of Object.entries(PASEOS)) {
      test(nombre, async ({ velmora, page }) => {
        test.slow();
        await page.addInitScript((elegido) => localStorage.setItem('language', elegido), idioma);
        await entrar(velmora, t);
        for (const parada of paradas) {
          await ir(velmora, parada, t);
          await expect(page.locator('html')).toHaveAttribute('lang', idioma);
          await mirarPestanas(page.locator('main'), rutaDe(parada), ANCHO_DE_AXE[idioma]);
        }
      });
    }
  });
}

test('every path of the route tables lies on a walk', () => {
  const andadas = Object.values(PASEOS).flatMap(({ paradas }) => paradas.map((parada) => `${rutaDe(parada)}/`));
  const tablas = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\.(routes|module)\.ts$/.test(file));
  const paths = tablas.flatMap((file) =>
    [...readFileSync(`src/${file}`, 'utf8').matchAll(/(?:\bpath: |personalPage\()'([\w/-]+)'/g)].map(([, path]) => path),
  );
  expect(paths).toContain('solicitud-cita');
  expect(paths.filter((path) => !andadas.some((ruta) => ruta.includes(`/${path}/`)))).toEqual([]);
});
