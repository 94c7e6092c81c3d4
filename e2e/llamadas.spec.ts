import { tokenLlamada } from '@server/services/videoconsultas';
import { boton, expect, pulsar, retener, test, type Page, type Site } from './support';

/** A professional calls a phone, whatever its session is doing. */

type Platform = 'android' | 'ios';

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
  /** Nobody is signed in afterwards. */
  acaba?: boolean;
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
  },
  { sesion: 'overdue for its end', antes: (v) => v.signInPhone(), cambia: (v) => v.sleep(700), acaba: true },
  {
    sesion: 'ending by "Salir"',
    antes: async (v) => {
      await v.signInPhone();
      await frenar(v, 'logoutZELKA');
      await v.choose('user', 'Salir');
      await expect(v.page.getByText('Saliendo')).toBeVisible();
    },
    cambia: soltar,
    acaba: true,
  },
  {
    sesion: 'dead, which a poll finds out',
    antes: async (v) => {
      await frenar(v, 'getNumeroNotificacionesPaciente');
      await v.signInPhone();
    },
    cambia: async (v) => {
      v.server.tokens.endAll();
      await soltar(v);
    },
    acaba: true,
  },
  {
    sesion: 'changing to another person',
    antes: async (v) => {
      await v.signInPhone('madre', '/usuario/representacion');
      await frenar(v, 'getDatosBasicosPacienteRepresentado');
      await pulsar(v.page, /Acceder: Leo/);
    },
    cambia: soltar,
  },
];

for (const platform of ['android', 'ios'] satisfies Platform[]) {
  for (const { sesion, antes, cambia, acaba } of CAMBIOS) {
    for (const orden of ['before', 'after']) {
      test(`${platform}: a call just ${orden} the change of a session that is ${sesion}`, async ({ velmora }) => {
        const page = await velmora.phone({ platform });
        await antes(velmora);
        if (orden === 'before') {
          await llamar(velmora);
          await cambia(velmora);
        } else {
          await cambia(velmora);
          if (acaba) await expect(boton(page, 'Entrar')).toBeVisible();
          await llamar(velmora);
        }
        await unirse(page);
        await expect(page.locator('app-header')).toHaveCount(acaba ? 0 : 1);
      });
    }
  }
}
