/*
 * Plays video calls to an emulated phone and checks that the room opens, and that nothing covers
 * it, whatever the app was doing. `llamar` pushes the notice, `unirse` or `esperarSolo` goes from
 * the preview into the room, and `colgar` leaves it. `frenar` and `soltar` hold a request and let
 * it go, so that a call falls at a chosen moment; the hold must be in place before the action that
 * sends the request. The browser object `reuniones` steers when the professional comes and goes.
 * The tables of states, open dialogs and pending requests are each run on Android and iOS.
 */
import { JwtHelper } from '@core/auth/jwt-helper';
import { tokenLlamada } from '@server/services/videoconsultas';
import { boton, expect, pulsar, rellenarEncuesta, retener, test, ventana, type Page, type Site } from './support';

/** A professional calls a phone. The call must work in every state of the phone's session. */

/** Each call gets a new token: no two tokens are the same. */
let llamadas = 0;
function llamar({ server, push }: Site, persona = 'completa'): Promise<void> {
  // The counter goes into the second argument, 1801 for the first call and 1802 for the next, so
  // two calls for one person differ even when they come at the same moment.
  const auth = tokenLlamada(server.paciente(persona), 1800 + ++llamadas);
  // The two platforms carry the token in different places: directly in `JWT` on iOS, and under
  // `videoconsulta.auth` otherwise.
  return push({ message: 'Llamada', additionalData: server.phone.platform === 'ios' ? { JWT: auth } : { videoconsulta: { auth } } });
}

/** The patient sees their own picture, joins, and sees the professional. */
async function unirse(page: Page): Promise<void> {
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect(page.locator('#loading')).toBeHidden();
  // Has to be set before "Iniciar" is pressed. A finite value lets the professional come, whereas
  // `esperarSolo` sets Infinity to keep them away.
  await page.evaluate(() => ((window as any).reuniones.llega = 200));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
}

/** The patient joins and waits, and no professional comes. */
async function esperarSolo(page: Page): Promise<void> {
  await expect(page.getByText('Previsualización')).toBeVisible();
  // With Infinity nobody comes by themselves; a test that needs the professional later calls
  // `reuniones.profesional('IN_MEETING')`.
  await page.evaluate(() => ((window as any).reuniones.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
}

/**
 * One row of the session tests. The call is pushed either between `antes` and `cambia` or after
 * both, so `antes` must stop while the state still lasts.
 */
interface Cambio {
  /** The state of the session when the call comes. */
  sesion: string;
  antes: (velmora: Site) => Promise<unknown>;
  /** Ends that state. */
  cambia: (velmora: Site) => Promise<unknown>;
  /** The page that opens when the patient goes from the room to the appointments. */
  fuera: 'citas' | 'login' | 'verificacion';
}

/**
 * Does not wait for the session after the press, so a call can come while the sign-in is still
 * under way.
 */
const entrar = async (velmora: Site, persona = 'completa') => {
  const { datos, password } = velmora.server.paciente(persona);
  await velmora.page.getByLabel('KELNU').fill(datos.kelnu);
  await velmora.page.getByLabel('Contraseña', { exact: true }).fill(password);
  await pulsar(velmora.page, 'Entrar');
};

/** The next request of an operation waits until `soltar` lets it go on. */
const sueltas = new WeakMap<Page, () => void>();
/**
 * Keeps a single release function for each page. A second hold on the same page replaces the
 * first, so a test with two held requests must take the first function out of `sueltas` before it
 * holds the next.
 */
const frenar = async ({ page }: Site, operacion: string) => void sueltas.set(page, await retener(page, `**/${operacion}`));
/**
 * Needs an earlier `frenar` on the same page; without one there is no function to call, and this
 * throws.
 */
const soltar = async ({ page }: Site) => sueltas.get(page)!();

/**
 * `fuera` follows from what the change leaves: a usable session gives the appointments, an ended
 * one the sign-in, and an unproved identity the verification. The same word is the end of the
 * expected address.
 */
const CAMBIOS: Cambio[] = [
  {
    sesion: 'signing in, and then inside',
    // The sign-in cannot finish without this request, so holding it keeps the session half made
    // until `cambia`.
    antes: (v) => frenar(v, 'getObtenerDatosBasicosPacienteZELKA').then(() => entrar(v)),
    cambia: soltar,
    fuera: 'citas',
  },
  {
    sesion: 'signing in, and then waiting for a proof of identity',
    antes: (v) => frenar(v, 'getObtenerDatosBasicosPacienteZELKA').then(() => entrar(v, 'verificar')),
    cambia: soltar,
    fuera: 'verificacion',
  },
  { sesion: 'past its end', antes: (v) => v.signInPhone(), cambia: (v) => v.sleep(700), fuera: 'login' },
  {
    sesion: 'ending by "Salir"',
    antes: async (v) => {
      await v.signInPhone();
      await frenar(v, 'logoutZELKA');
      await v.choose('user', 'Salir');
      // Without this wait the call could come before the app has begun to sign out, and the row
      // would test an ordinary session.
      await expect(v.page.getByText('Saliendo')).toBeVisible();
    },
    cambia: soltar,
    fuera: 'login',
  },
  {
    sesion: 'dead, as the next poll finds out',
    antes: async (v) => {
      await frenar(v, 'getNumeroNotificacionesPaciente*');
      // Starts listening before the sign-in, because the poll may go out during it and
      // `waitForRequest` sees only later requests.
      const pregunta = v.page.waitForRequest('**/getNumeroNotificacionesPaciente*');
      await v.signInPhone();
      await pregunta;
    },
    // The tokens end while the poll is still held. In the opposite order the server could answer
    // it with a live session, and the app would learn nothing from it.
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

/**
 * Hanging up takes the button of the room and then the confirmation. It ends on the page that says
 * the consultation was left, not yet at the appointments.
 */
const colgar = async (page: Page) => {
  await pulsar(page, 'Salir videoconsulta');
  await pulsar(page.getByRole('dialog'), 'Salir');
  await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
};

for (const platform of ['android', 'ios'] as const) {
  for (const { sesion, antes, cambia, fuera } of CAMBIOS) {
    // Six states, two orders and two platforms give 24 tests.
    for (const orden of ['before', 'after']) {
      test(`${platform}: a call just ${orden} the change of a session that is ${sesion}`, async ({ velmora }) => {
        const page = await velmora.phone({ platform });
        await antes(velmora);
        if (orden === 'before') await llamar(velmora);
        await cambia(velmora);
        if (orden === 'after') {
          // The sign-in page shows that the session has really ended. For the other outcomes the
          // call follows the release at once, so the session may still be arriving.
          if (fuera === 'login') await expect(boton(page, 'Entrar')).toBeVisible();
          await llamar(velmora);
        }
        await unirse(page);
        // The header belongs to a usable session, so the room shows it only where the way out
        // leads to the appointments.
        await expect(page.locator('app-header')).toHaveCount(fuera === 'citas' ? 1 : 0);
        await colgar(page);
        // Changing the hash moves within the running app. A reload would drop the state that the
        // session change left in memory, which is what decides the page that opens.
        await page.evaluate(() => void (location.hash = '/citas'));
        await expect(page).toHaveURL(new RegExp(`#/${fuera}$`));
        await expect(page.locator('main h1')).toBeVisible();
      });
    }
  }
}

test('an iPhone without a session answers every call except during another one, and its room leads to the sign-in', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await llamar(velmora);
  await unirse(page);
  const { href } = new URL(page.url());
  await llamar(velmora, 'madre');
  // The second permission check is the sign that the second notice has reached the app. The half
  // second after it gives a wrong reaction time to show, since a check that nothing happened would
  // otherwise pass too early.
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
  // "Reintentar" is on offer but not pressed: a new call alone must replace the failed room. The
  // failure was set for one answer, so this time the data arrive.
  await llamar(velmora);
  await unirse(page);
  await colgar(page);
  await pulsar(page, 'Volver a Citas');
  await expect(boton(page, 'Entrar')).toBeVisible();
});

test('a call uses no data of the patient who closed the app before, nor of the patient who is signed in', async ({ velmora }) => {
  const page = await velmora.phone();
  // The user must not be remembered, so that after the reload nothing of this patient should be
  // left for the next call to pick up.
  await page.getByLabel('Recordar usuario').uncheck();
  await velmora.signInPhone('completa');
  // A reload loses the memory of the scripts but keeps what the browser has stored, much like
  // closing and opening the app.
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
  // The call is for "madre" while "completa" is signed in, so the header must not show the
  // identifier of the session's own patient.
  await expect(page.locator('app-header')).not.toContainText(velmora.server.paciente('completa').datos.kelnu);
  const deLlamada = velmora.server.log.filter(({ address }) => address.includes('Videoconsultas'));
  // Makes sure that there are requests to judge, because the next check would also hold for an
  // empty list.
  expect(deLlamada.length).toBeGreaterThan(3);
  // The calls run both without a session and beside one. In neither case may a video request carry
  // the authorization of a session.
  expect(deLlamada.filter(({ authorization }) => authorization)).toEqual([]);
});

test('an old call notice that is tapped after hours says that it is too late, and leads to the sign-in', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('completa', '/cartilla-vacunacion');
  // Keeps the sign-out request open during the checks, so neither the message nor the vanished
  // header can depend on its answer. In this test the name `soltar` means this function and hides
  // the shared helper.
  const soltar = await retener(page, '**/logoutZELKA');
  // The negative value makes a token that has already run out, which is the case that the message
  // is about.
  const auth = tokenLlamada(velmora.server.paciente('completa'), -60);
  await velmora.sleep(700);
  await velmora.push({ additionalData: { JWT: auth } });
  await expect(page.getByText(/^El enlace ha caducado/)).toBeVisible();
  await expect(page.locator('app-header')).toHaveCount(0);
  soltar();
  await pulsar(page.getByRole('dialog'), 'Cerrar');
  await expect(boton(page, 'Entrar')).toBeVisible();
});

/** Something that is open, or on its way, when the next call comes. */
interface Abierto {
  que: string;
  /**
   * Starts at the sign-in page without a session, and makes its own call if it needs a room. It
   * returns once the thing is open, or once the request behind it is held.
   */
  abre: (velmora: Site, page: Page) => Promise<unknown>;
  /** Lets it arrive during the next call. */
  llega?: (velmora: Site) => Promise<unknown>;
  /**
   * The row is skipped on iOS.
   */
  soloAndroid?: boolean;
}

/**
 * Only one answer fails, so the next consultation of the same test can load its data. The message
 * is left open for the caller.
 */
const fallar = async (velmora: Site, page: Page) => {
  velmora.expectReports = true;
  velmora.answer('getInfoVideoconsultaLlamada', { status: 500, times: 1 });
  await llamar(velmora);
  await expect(page.getByText('No se pudieron recuperar los datos de la videoconsulta.')).toBeVisible();
};
/**
 * Goes one step beyond `fallar`: it closes the failure and leaves the question open. `avisar` then
 * accepts that question, which sends the report.
 */
const preguntarSiAvisa = async (velmora: Site, page: Page) => {
  await fallar(velmora, page);
  await pulsar(page.getByRole('dialog'), 'Cerrar');
  await pulsar(page, 'Notificar problema');
};
const avisar = async (velmora: Site, page: Page) => {
  await preguntarSiAvisa(velmora, page);
  await pulsar(page.getByRole('dialog'), 'Aceptar');
};
/**
 * Returns as soon as the professional has left, without waiting for the closing message. This lets
 * a row hold the request for the end state and be called again before the message appears.
 */
const acabar = async (velmora: Site, page: Page) => {
  await llamar(velmora);
  await unirse(page);
  await page.evaluate(() => (window as any).reuniones.profesional('NOT_IN_MEETING'));
};

const opinar = async (velmora: Site, page: Page) => {
  await acabar(velmora, page);
  await pulsar(ventana(page, 'Consulta finalizada'), 'Aceptar');
};
/**
 * Expects the survey to be open already, as `opinar` leaves it. Waiting for "Guardando..." proves
 * that the request is under way before the next call comes.
 */
const enviarOpinion = async (velmora: Site, page: Page) => {
  velmora.expectReports = true;
  await frenar(velmora, 'enviarEncuestaVideoconsultaPublico');
  await rellenarEncuesta(page);
  await pulsar(ventana(page, 'Encuesta videoconsulta'), 'Enviar');
  await expect(page.getByText('Guardando...')).toBeVisible();
};

/**
 * Rows without `llega` have their dialog or wait in place before the next call. Rows with it hold
 * a request, whose answer arrives only when the second consultation is running.
 */
const ABIERTOS: Abierto[] = [
  { que: 'a failure', abre: fallar },
  { que: 'the question whether to tell the professional', abre: preguntarSiAvisa },
  {
    que: 'the message that the professional was told',
    abre: (v, page) => avisar(v, page).then(() => expect(page.getByText('enviada al profesional')).toBeVisible()),
  },
  {
    que: 'a report on its way',
    abre: (v, page) => frenar(v, 'notificarErrorVideoconsultaPublico').then(() => avisar(v, page)),
    llega: soltar,
  },
  {
    que: 'a report that will fail',
    // The answer is both held and set to fail, so the error comes up during the next consultation
    // and not before it.
    abre: async (v, page) => {
      v.answer('notificarErrorVideoconsultaPublico', { status: 500, times: 1 });
      await frenar(v, 'notificarErrorVideoconsultaPublico');
      await avisar(v, page);
    },
    llega: soltar,
  },
  {
    que: 'an old notice',
    abre: async (v, page) => {
      const auth = tokenLlamada(v.server.paciente('completa'), -60);
      await v.push({ additionalData: v.server.phone.platform === 'ios' ? { JWT: auth } : { videoconsulta: { auth } } });
      await expect(page.getByText(/^El enlace ha caducado/)).toBeVisible();
    },
  },
  {
    que: 'the question whether to hang up',
    abre: async (v, page) => {
      await llamar(v);
      await expect(page.getByText('Previsualización')).toBeVisible();
      await pulsar(page, 'Salir videoconsulta');
    },
  },
  {
    que: 'a wait alone',
    abre: (v, page) => llamar(v).then(() => esperarSolo(page)),
  },
  {
    que: 'the question whether to leave the room',
    abre: async (v, page) => {
      v.expectReports = true;
      v.answer('getInfoVideoconsultaLlamada', { status: 500, times: 1 });
      await llamar(v);
      await pulsar(page.getByRole('dialog'), 'Cerrar');
      // The button has two names: "Volver a Citas" on iOS and "Cerrar" on Android.
      await pulsar(page, /^(Cerrar|Volver a Citas)$/);
    },
  },
  { que: 'the end of the consultation', abre: (v, page) => acabar(v, page).then(() => expect(ventana(page, 'Consulta finalizada')).toBeVisible()) },
  {
    que: 'an end that is on its way',
    abre: (v, page) => frenar(v, 'getEstadoFinVideoconsultaPublico').then(() => acabar(v, page)),
    llega: soltar,
  },
  { que: 'the survey', abre: (v, page) => opinar(v, page).then(() => expect(ventana(page, 'Encuesta videoconsulta')).toBeVisible()) },
  { que: 'a survey on its way', abre: (v, page) => opinar(v, page).then(() => enviarOpinion(v, page)), llega: soltar },
  {
    que: 'a survey that will fail',
    abre: async (v, page) => {
      v.answer('enviarEncuestaVideoconsultaPublico', { status: 500, times: 1 });
      await opinar(v, page);
      await enviarOpinion(v, page);
    },
    llega: soltar,
  },
  {
    que: "the phone's own permissions",
    soloAndroid: true,
    abre: async (v, page) => {
      // Without permissions the call stops at the message. They are given back once it shows,
      // because the next call of the test must be able to open the room.
      v.device.granted.clear();
      await llamar(v);
      await expect(page.getByText(/^Es necesario que des permisos a la aplicación/)).toBeVisible();
      v.device.granted = new Set(['RECORD_AUDIO', 'CAMERA', 'MODIFY_AUDIO_SETTINGS']);
    },
  },
];

for (const platform of ['android', 'ios'] as const) {
  for (const { que, abre, llega, soloAndroid } of ABIERTOS) {
    if (soloAndroid && platform === 'ios') continue;
    test(`${platform}: ${que} from one consultation is closed in the next one`, async ({ velmora }) => {
      const page = await velmora.phone({ platform });
      await expect(boton(page, 'Entrar')).toBeVisible();
      await abre(velmora, page);
      // The second call is for another person, so whatever is left on the screen would belong to
      // somebody else's consultation.
      await llamar(velmora, 'madre');
      await expect(page.getByText('Previsualización')).toBeVisible();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await unirse(page);
      // Lets the late answer of the first consultation arrive while the second is in progress. The
      // pause after it gives a stray dialog time to appear.
      await llega?.(velmora);
      await page.waitForTimeout(500);
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(page.getByText(/^Profesional - /)).toBeVisible();
      // Dropping what was open must not count as the end of the visit, after which the app could
      // close itself.
      expect(velmora.device.called('App.exitApp')).toEqual([]);
    });
  }
}

test('the same call notice does not interrupt a consultation, and opens the room again after it', async ({ velmora }) => {
  const page = await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  // One token serves all three notices, unlike `llamar`, which makes a new one each time. The
  // local `avisar` hides the shared helper of that name.
  const auth = tokenLlamada(velmora.server.paciente('completa'));
  const avisar = () => velmora.push({ additionalData: { videoconsulta: { auth } } });
  await avisar();
  await esperarSolo(page);
  await avisar();
  await expect.poll(() => velmora.device.called('PushNotification.hasPermission').length).toBe(2);
  await page.waitForTimeout(500);
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();

  // `esperarSolo` keeps the professional away, so the test brings them in by hand and then takes
  // them out to end the consultation.
  await page.evaluate(() => (window as any).reuniones.profesional('IN_MEETING'));
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  await page.evaluate(() => (window as any).reuniones.profesional('NOT_IN_MEETING'));
  await expect(ventana(page, 'Consulta finalizada')).toBeVisible();
  await avisar();
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the survey after a second consultation is about that one', async ({ velmora }) => {
  const page = await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await acabar(velmora, page);
  await expect(ventana(page, 'Consulta finalizada')).toBeVisible();
  // The next call comes while the closing message of the first consultation is still open, so that
  // its survey could be mixed up with the second one.
  await llamar(velmora, 'madre');
  await unirse(page);
  await page.evaluate(() => (window as any).reuniones.profesional('NOT_IN_MEETING'));
  await pulsar(ventana(page, 'Consulta finalizada'), 'Aceptar');
  await rellenarEncuesta(page);
  await pulsar(ventana(page, 'Encuesta videoconsulta'), 'Enviar');
  await expect(page.getByText('La encuesta se envió con éxito.')).toBeVisible();
  const [{ body }] = velmora.received('enviarEncuestaVideoconsultaPublico');
  // The survey carries the token of its consultation. The `sub` inside must be the person of the
  // second call, "madre", and not "completa" from the first.
  expect(JwtHelper.decodeToken(body.datosAcceso.authToken)).toMatchObject({ sub: velmora.server.paciente('madre').datos.kelnu });
});

test('neither a lost network nor the notice of a newer app covers the professional', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone();
  await llamar(velmora);
  await unirse(page);
  await velmora.network('none');
  // Longer than the five seconds after which the app reports a lost network.
  await page.waitForTimeout(5_500);
  await velmora.network('4g');
  await velmora.push({ message: 'Nuevo', additionalData: { key_code: '5', foreground: true, version_android: 99 } });
  // An ordinary notice sent last serves as a marker: once its text shows, the app has had the
  // version notice before it, and counting dialogs means something.
  await velmora.push({ message: 'Otro aviso', additionalData: { key_code: '5', foreground: true } });
  await expect(page.getByText('Otro aviso')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

/** A request that is on its way when the professional calls, and the text that the patient reads when it ends. */
const PENDIENTES = [
  {
    que: 'how a form ended',
    ruta: '/incidencias',
    operacion: 'enviarIncidenciaNueva',
    enviar: async (page: Page) => {
      await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
      await pulsar(page, 'Enviar');
    },
    dice: 'Envío realizado con éxito',
  },
  {
    que: 'the alarm about a reading',
    ruta: '/monitorizacion/toma-nueva',
    operacion: 'setTomaPacienteHoy',
    enviar: async (page: Page) => {
      // A systolic value of 185 is high enough to bring up the alarm text in `dice`.
      await page.getByLabel('T. sistólica').fill('185');
      await pulsar(page, 'Guardar mediciones');
    },
    dice: 'valor muy alterado. Llama a tu centro de salud.',
  },
];

for (const platform of ['android', 'ios'] as const) {
  for (const { que, ruta, operacion, enviar, dice } of PENDIENTES) {
    test(`${platform}: ${que} never covers the professional, and can be read before and after the conversation`, async ({ velmora }) => {
      const page = await velmora.phone({ platform });
      await velmora.signInPhone('completa', ruta);
      await frenar(velmora, operacion);
      // Listens before sending and waits afterwards, so the call is sure to fall between the
      // request and its answer.
      const peticion = page.waitForRequest(`**/${operacion}`);
      await enviar(page);
      await peticion;
      await llamar(velmora);
      await expect(page.getByText('Previsualización')).toBeVisible();
      // The listener must exist before the release, or a quick answer could pass unseen and the
      // test would wait in vain.
      const respuesta = page.waitForResponse(`**/${operacion}`);
      await soltar(velmora);
      await respuesta;
      await page.waitForTimeout(500);
      await expect(page.getByRole('dialog'), 'the professional waits').toHaveCount(0);

      // Follows the message through the room: hidden at the preview, shown while the patient waits
      // alone, hidden again when the professional comes, and back after hanging up until it is
      // accepted.
      await page.evaluate(() => ((window as any).reuniones.llega = Infinity));
      await pulsar(page, 'Iniciar');
      await expect(page.getByRole('dialog'), 'the patient waits').toContainText(dice);
      await page.evaluate(() => (window as any).reuniones.profesional('IN_MEETING'));
      await expect(page.getByText(/^Profesional - /)).toBeVisible();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await colgar(page);
      await expect(page.getByRole('dialog')).toContainText(dice);
      await pulsar(page.getByRole('dialog'), 'Aceptar');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(boton(page, platform === 'ios' ? 'Volver a Citas' : 'Cerrar')).toBeVisible();
    });
  }
}

test('a call for another person hides a message for the signed-in patient, who finds it after a long wait', async ({ velmora }) => {
  // The clock has to be replaced before the app starts, so that the timers of the app run on it
  // and eleven minutes can pass at once.
  await velmora.page.clock.install();
  const page = await velmora.phone({ platform: 'ios' });
  // Takes the second row, the alarm about a reading.
  const [, { ruta, operacion, enviar, dice }] = PENDIENTES;
  await velmora.signInPhone('completa', ruta);
  await frenar(velmora, operacion);
  await enviar(page);
  await expect(page.getByText('Guardando')).toBeVisible();
  await llamar(velmora, 'madre');
  await esperarSolo(page);
  const respuesta = page.waitForResponse(`**/${operacion}`);
  await soltar(velmora);
  await respuesta;
  await page.waitForTimeout(500);
  await page.clock.runFor(11 * 60_000);
  // The message stays hidden even in a wait alone, where the patient of the session would see it,
  // because the person in this room is somebody else.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await salir(page);
  await expect(page).toHaveURL(/#\/citas$/);
  await expect(page.getByRole('dialog')).toContainText(dice);
});

test('the question whether to leave a form closes when a call opens the room', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/incidencias');
  await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
  // The back button asks its question because the form has been filled in, hence the text before
  // it.
  await velmora.deviceEvent('backbutton');
  await expect(page.getByText('Si sales ahora, perderás lo que has rellenado.')).toBeVisible();
  await llamar(velmora);
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('android: the app does not close itself while a form is still being sent', async ({ velmora }) => {
  const page = await velmora.phone();
  const [, { ruta, operacion, enviar, dice }] = PENDIENTES;
  await velmora.signInPhone('completa', ruta);
  await frenar(velmora, operacion);
  await enviar(page);
  await expect(page.getByText('Guardando')).toBeVisible();
  await llamar(velmora);
  await unirse(page);
  await colgar(page);
  await pulsar(page, 'Cerrar');
  // On Android "Cerrar" must lead to the appointments here, because a closed app could not show
  // how the pending request ended.
  await expect(page).toHaveURL(/#\/citas$/);
  await soltar(velmora);
  await expect(page.getByRole('dialog')).toContainText(dice);
  expect(velmora.device.called('App.exitApp')).toEqual([]);
});

test('android: the app does not close itself over a message that came while a problem was reported', async ({ velmora }) => {
  velmora.expectReports = true;
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/incidencias');
  velmora.answer('enviarIncidenciaNueva', { status: 500 });
  await frenar(velmora, 'enviarIncidenciaNueva');
  await page.getByLabel('Descripción de la incidencia:').fill('Se cierra sola.');
  await pulsar(page, 'Enviar');
  await expect(page.getByText('Enviando incidencia...')).toBeVisible();
  // Takes the release of the form now, because the next `frenar` on this page will replace it in
  // `sueltas`.
  const enviada = sueltas.get(page)!;
  await preguntarSiAvisa(velmora, page);
  await frenar(velmora, 'notificarErrorVideoconsultaPublico');
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await expect(page.getByText('Notificando...')).toBeVisible();
  const respuesta = page.waitForResponse('**/enviarIncidenciaNueva');
  // The form fails first, while the report is still held, so its message is already waiting when
  // the report succeeds.
  enviada();
  await respuesta;
  await soltar(velmora);
  await expect(page.getByText('enviada al profesional')).toBeVisible();
  // Two dialogs may be open at this point. The last one tells of the report, and the failure of
  // the form must still be readable once it is closed.
  await pulsar(page.getByRole('dialog').last(), 'Aceptar');
  await expect(page.getByText(/^No se pudo enviar el formulario/)).toBeVisible();
  expect(velmora.device.called('App.exitApp')).toEqual([]);
});

test('a call names the person that it is for, unless that person is signed in', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await llamar(velmora, 'leo');
  await unirse(page);
  await expect(page.getByText('Leo Luna Arrieta')).toBeInViewport();
  await salir(page);
  await velmora.signInPhone('completa');
  // The call for the signed-in patient shows no name, and the one for "leo" shows one. The second
  // comes while the first preview is still open, so it must also replace that room.
  for (const [persona, veces] of [
    ['completa', 0],
    ['leo', 1],
  ] as const) {
    await llamar(velmora, persona);
    await expect(page.getByText('Previsualización')).toBeVisible();
    await expect(page.locator('persona-representada strong')).toHaveCount(veces);
  }
});

test('a patient who waits to be let in stays there when the professional calls again', async ({ velmora }) => {
  const page = await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await llamar(velmora);
  await expect(page.getByText('Previsualización')).toBeVisible();
  // With `antesala` the professional is in the meeting but the patient has not been let in. The
  // status must therefore reach `IN_MEETING` while the page still says that the patient waits.
  await page.evaluate(() => Object.assign((window as any).reuniones, { antesala: true, llega: 100 }));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  await expect.poll(() => page.evaluate(() => (window as any).reuniones.actual.full.profesional.status)).toBe('IN_MEETING');
  const { href } = new URL(page.url());
  await llamar(velmora);
  await page.waitForTimeout(1_000);
  await expect(page).toHaveURL(href);
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
});

test('a call opens over a half-filled form, whatever the patient pressed last', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', '/incidencias');
  await page.locator('main textarea').first().fill('Me duele la cabeza');
  // Opens the menu and closes it again, so the last press before the call was on the menu and not
  // in the form.
  await pulsar(page, 'Menú de navegación');
  await pulsar(page, 'Menú de navegación');
  await llamar(velmora);
  await unirse(page);
});

test('a message of the sign-in waits for the end of the consultation, and the app does not ask for the finger meanwhile', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await frenar(velmora, 'getObtenerDatosBasicosPacienteZELKA');
  await page.getByLabel('Vincula tu huella digital').check();
  await entrar(velmora, 'concurrente');
  await llamar(velmora, 'concurrente');
  await unirse(page);
  await soltar(velmora);
  // The header shows that the held sign-in has finished behind the room; only then does the
  // absence of a dialog prove that its message is waiting.
  await expect(page.locator('app-header'), 'the session').toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await colgar(page);
  await expect(ventana(page, 'Aviso de seguridad')).toBeVisible();
  // Although the box for the finger was ticked, nothing may have been put into the secure storage
  // by now.
  expect(velmora.device.secureStorage.size).toBe(0);
});

/**
 * Works only on iOS, where the button has this name; on Android it is called "Cerrar".
 */
const salir = async (page: Page) => {
  await colgar(page);
  await pulsar(page, 'Volver a Citas');
};

test('a patient who leaves the room before the session is ready sees that the sign-in is under way', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await frenar(velmora, 'getObtenerDatosBasicosPacienteZELKA');
  await entrar(velmora, 'madre');
  await llamar(velmora, 'madre');
  await unirse(page);
  await salir(page);
  // The sign-in request is still held, so the patient must see the progress and not an empty form
  // or page.
  await expect(page.getByText('Accediendo')).toBeVisible();
  await soltar(velmora);
  await expect(page.locator('app-header')).toBeVisible();
  await expect(page.locator('#loading')).toBeHidden();
});

test('a patient who may only book can go from the room to the booking', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await velmora.signInPhone('debil');
  await llamar(velmora, 'debil');
  await unirse(page);
  await salir(page);
  // This patient lands directly on the booking page, where others reach the list of appointments.
  await expect(page).toHaveURL(/#\/citas\/solicitud-cita$/);
});

test('the message that the app is too old neither prevents a call nor ends one', async ({ velmora }) => {
  const page = velmora.page;
  // Replaces the clock before `phone()`, so that the version check of the app runs on it. This is
  // why the page comes from `velmora` here and not from `phone()`.
  await page.clock.install();
  velmora.answer('getVersionHibrida', { body: { versionAndroid: '2', versionIOS: 2 } });
  await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await page.clock.runFor(5_500);
  await expect(page.getByText('La aplicación necesita actualizarse.')).toBeVisible();
  // Lets time run on by itself again, which the timers of the call and the room need.
  await page.clock.resume();
  await llamar(velmora);
  await unirse(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await colgar(page);
  // The message was only put aside during the call and returns after it. Accepting it must leave
  // the way back into the room open and must not close the app.
  await expect(page.getByText('La aplicación necesita actualizarse.')).toBeVisible();
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await expect(boton(page, 'Entrar en la sala')).toBeVisible();
  expect(velmora.device.called('App.exitApp')).toEqual([]);
});
