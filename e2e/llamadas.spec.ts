import { tokenLlamada } from '@server/services/videoconsultas';
import { boton, expect, pulsar, retener, test, type Page, type Site } from './support';

/** A professional calls a phone, whatever its session is doing. */

/** Another call each time: no two tokens are the same. */
let llamadas = 0;
function llamar({ server, push }: Site, persona = 'completa'): Promise<void> {
  const auth = tokenLlamada(server.paciente(persona), 1800 + ++llamadas);
  return push({ message: 'Llamada', additionalData: server.phone.platform === 'ios' ? { JWT: auth } : { videoconsulta: { auth } } });
}

/** The patient sees themselves, joins, and sees the professional. */
async function unirse(page: Page): Promise<void> {
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect(page.locator('#loading')).toBeHidden();
  await page.evaluate(() => ((window as any).reuniones.llega = 200));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
}

interface Cambio {
  /** What the session is doing, */
  sesion: string;
  antes: (velmora: Site) => Promise<unknown>;
  /** and what becomes of it. */
  cambia: (velmora: Site) => Promise<unknown>;
  /** Where the way to the appointments then leads from the room. */
  fuera: 'citas' | 'login' | 'verificacion';
}

const entrar = async (velmora: Site, persona = 'completa') => {
  const { datos, password } = velmora.server.paciente(persona);
  await velmora.page.getByLabel('KELNU').fill(datos.kelnu);
  await velmora.page.getByLabel('Contraseña', { exact: true }).fill(password);
  await pulsar(velmora.page, 'Entrar');
};

/** The next request of an operation waits; what comes back lets it go on. */
const sueltas = new WeakMap<Page, () => void>();
const frenar = async ({ page }: Site, operacion: string) => void sueltas.set(page, await retener(page, `**/${operacion}`));
const soltar = async ({ page }: Site) => sueltas.get(page)!();

const CAMBIOS: Cambio[] = [
  {
    sesion: 'signing in, and then inside',
    antes: (v) => frenar(v, 'getObtenerDatosBasicosPacienteZELKA').then(() => entrar(v)),
    cambia: soltar,
    fuera: 'citas',
  },
  {
    sesion: 'signing in, and then owing a proof of identity',
    antes: (v) => frenar(v, 'getObtenerDatosBasicosPacienteZELKA').then(() => entrar(v, 'verificar')),
    cambia: soltar,
    fuera: 'verificacion',
  },
  { sesion: 'overdue for its end', antes: (v) => v.signInPhone(), cambia: (v) => v.sleep(700), fuera: 'login' },
  {
    sesion: 'ending by "Salir"',
    antes: async (v) => {
      await v.signInPhone();
      await frenar(v, 'logoutZELKA');
      await v.choose('user', 'Salir');
      await expect(v.page.getByText('Saliendo')).toBeVisible();
    },
    cambia: soltar,
    fuera: 'login',
  },
  {
    sesion: 'dead, which a poll finds out',
    antes: async (v) => {
      await frenar(v, 'getNumeroNotificacionesPaciente*');
      const pregunta = v.page.waitForRequest('**/getNumeroNotificacionesPaciente*');
      await v.signInPhone();
      await pregunta;
    },
    cambia: async (v) => {
      v.server.tokens.endAll();
      await soltar(v);
    },
    fuera: 'login',
  },
  {
    sesion: 'changing to another person',
    antes: async (v) => {
      await v.signInPhone('madre', '/usuario/representacion');
      await frenar(v, 'getDatosBasicosPacienteRepresentado');
      await pulsar(v.page, /Acceder: Leo/);
    },
    cambia: soltar,
    fuera: 'citas',
  },
];

const colgar = async (page: Page) => {
  await pulsar(page, 'Salir videoconsulta');
  await pulsar(page.getByRole('dialog'), 'Salir');
  await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
};

for (const platform of ['android', 'ios'] as const) {
  for (const { sesion, antes, cambia, fuera } of CAMBIOS) {
    for (const orden of ['before', 'after']) {
      test(`${platform}: a call just ${orden} the change of a session that is ${sesion}`, async ({ velmora }) => {
        const page = await velmora.phone({ platform });
        await antes(velmora);
        if (orden === 'before') await llamar(velmora);
        await cambia(velmora);
        if (orden === 'after') {
          if (fuera === 'login') await expect(boton(page, 'Entrar')).toBeVisible();
          await llamar(velmora);
        }
        await unirse(page);
        await expect(page.locator('app-header')).toHaveCount(fuera === 'citas' ? 1 : 0);
        await colgar(page);
        await page.evaluate(() => void (location.hash = '/citas'));
        await expect(page).toHaveURL(new RegExp(`#/${fuera}$`));
        await expect(page.locator('main h1')).toBeVisible();
      });
    }
  }
}

test('an iPhone with nobody signed in answers every call but during one, and from its room the way leads to the sign-in', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await llamar(velmora);
  await unirse(page);
  const { href } = new URL(page.url());
  await llamar(velmora, 'madre');
  await expect.poll(() => velmora.device.called('PushNotification.hasPermission').length).toBe(2);
  await page.waitForTimeout(500);
  await expect(page, 'the consultation under way').toHaveURL(href);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await colgar(page);
  await llamar(velmora, 'madre');
  await expect(page.getByText('Previsualización')).toBeVisible();

  velmora.expectReports = true;
  velmora.answer('getInfoVideoconsultaLlamada', { status: 500, times: 1 });
  await llamar(velmora);
  await pulsar(page.getByRole('dialog'), 'Cerrar');
  await expect(boton(page, 'Reintentar')).toBeVisible();
  await llamar(velmora);
  await unirse(page);
  await colgar(page);
  await pulsar(page, 'Volver a Citas');
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await expect(boton(page, 'Entrar')).toBeVisible();
});

test('a call carries nothing of whoever closed the app before it, nor of whoever is signed in', async ({ velmora }) => {
  const page = await velmora.phone();
  await page.getByLabel('Recordar usuario').uncheck();
  await velmora.signInPhone('completa');
  await page.reload();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await llamar(velmora, 'madre');
  await unirse(page);
  await colgar(page);
  await page.evaluate(() => void (location.hash = '/citas'));
  await velmora.signInPhone('completa');
  await llamar(velmora, 'madre');
  await unirse(page);
  await expect(page.locator('app-header')).toContainText(/Maite/i);
  await expect(page.locator('app-header')).not.toContainText(velmora.server.paciente('completa').datos.kelnu);
  const deLlamada = velmora.server.log.filter(({ address }) => address.includes('Videoconsultas'));
  expect(deLlamada.length).toBeGreaterThan(3);
  expect(deLlamada.filter(({ authorization }) => authorization)).toEqual([]);
});

test('an old notice that is tapped after hours says that it is too late, and leads to the sign-in', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('completa', '/cartilla-vacunacion');
  const soltar = await retener(page, '**/logoutZELKA');
  const auth = tokenLlamada(velmora.server.paciente('completa'), -60);
  await velmora.sleep(700);
  await velmora.push({ additionalData: { JWT: auth } });
  await expect(page.getByText(/^El enlace ha caducado/)).toBeVisible();
  await expect(page.locator('app-header')).toHaveCount(0);
  soltar();
  await pulsar(page.getByRole('dialog'), 'Cerrar');
  await expect(boton(page, 'Entrar')).toBeVisible();
});

const salir = async (page: Page) => {
  await colgar(page);
  await pulsar(page, 'Volver a Citas');
  await pulsar(page.getByRole('dialog'), 'Aceptar');
};

test('whoever leaves the room before the session behind it is ready sees that it is on its way', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await frenar(velmora, 'getObtenerDatosBasicosPacienteZELKA');
  await entrar(velmora, 'madre');
  await llamar(velmora, 'madre');
  await unirse(page);
  await salir(page);
  await expect(page.getByText('Accediendo')).toBeVisible();
  await soltar(velmora);
  await expect(page.locator('app-header')).toBeVisible();
  await expect(page.locator('#loading')).toBeHidden();
});

test('whoever may only book gets from the room to the booking', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('debil');
  await llamar(velmora, 'debil');
  await unirse(page);
  await salir(page);
  await expect(page).toHaveURL(/#\/citas\/solicitud-cita$/);
});

test('an app that is too old says so under a call as well, and is not left for the store before that has been held', async ({ velmora }) => {
  const page = velmora.page;
  await page.clock.install();
  velmora.answer('getVersionHibrida', { body: { versionAndroid: '2', versionIOS: 2 } });
  await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await page.clock.runFor(5_500);
  await expect(page.getByText('La aplicación necesita actualizarse.')).toBeVisible();
  await page.clock.resume();
  await llamar(velmora);
  await expect(page).toHaveURL(/videoconsulta/);
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await unirse(page);
  expect(velmora.device.called('App.exitApp')).toEqual([]);
});
