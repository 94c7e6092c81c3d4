/*
 * Drives a video consultation in a real browser, from the preview through waiting and talking to
 * the survey, with its failures and retries. Two sides are steered: `velmora` answers and records
 * the server's traffic, while the page's `reuniones` object plays the meeting, with flags such as
 * `llega`, `falla`, `tarda` and `lenta` and with methods that move the professional or the
 * patient. A typical test enters the room, sets the flags, presses 'Iniciar', and then compares
 * what the page shows with what the meeting or the server has received. The flags live in the
 * page's window, so they are set once the library is there, before the step they influence, and a
 * full page load discards them.
 */
import { citasDe } from '@server/citacion/citas';
import { tokenLlamada } from '@server/services/videoconsultas';
import {
  barriers,
  boton,
  enEuskera,
  expect,
  letraDelTelefono,
  pulsar,
  rellenarEncuesta,
  retener,
  test,
  tokenGuardado,
  type Page,
  type Site,
} from './support';

/**
 * The locator is resolved again at every use, so with one dialog stacked on another it means the
 * later one in the document, and after that one closes it means the one beneath. The survey with
 * an error message over it relies on this.
 */
const dialogo = (page: Page) => page.getByRole('dialog').last();
/**
 * Searching inside the dialog keeps buttons of the room out of reach: the room has 'Salir
 * videoconsulta' while the question on top of it has 'Salir'.
 */
const responder = (page: Page, name: string) => pulsar(dialogo(page), name);

/** Waits for the meeting service's library, which comes from another host. The app does not wait for it. */
const conLibreria = (page: Page) => page.waitForFunction(() => 'reuniones' in window);

/** Controls the professional and the meeting, and makes the meeting fail. */
const reunion = (page: Page, hacer: (reuniones: any) => void) => conLibreria(page).then(() => page.evaluate(`(${hacer})(window.reuniones)`));

/** Keeps the cameras and microphones that the page opens, to see which are still on. */
const vigilarCamaras = (page: Page) =>
  page.addInitScript(() => {
    // The list is reachable both by the wrapper below and, through window, by `encendidas`. An
    // init script runs before the page's own scripts at every load, so after a reload the list
    // starts empty again.
    const abiertas: MediaStreamTrack[] = ((window as any).abiertas = []);
    // Without `bind` the browser rejects the call, because getUserMedia needs its MediaDevices
    // object as `this`.
    const abrir = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (limites) => {
      // If the camera is refused, this line throws: nothing is recorded and the app gets the
      // browser's own error.
      const stream = await abrir(limites);
      // The tracks stay in the list even when the app has dropped their stream, so a camera that
      // was forgotten but not stopped still counts as on.
      abiertas.push(...stream.getTracks());
      return stream;
    };
  });
/**
 * A stopped track reads 'ended' and drops out of the count. One camera and one microphone give 2,
 * an old camera left open beside them gives 3, and 0 means that everything is released. It needs
 * `vigilarCamaras` before the page loads, or `abiertas` does not exist.
 */
const encendidas = (page: Page) => page.evaluate(() => (window as any).abiertas.filter((track: any) => track.readyState === 'live').length);

/** The address that the button of a video appointment opens. */
const SALA = `/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}`;
/**
 * Signing in and opening the room are one step here. A test that must change the cameras before
 * the preview opens them uses `previa` instead, which signs in first.
 */
const entrar = (velmora: Site) => velmora.signIn('completa', SALA);

/** Opens the room, and waits until the patient and the professional see each other. */
async function hablar(velmora: Site): Promise<Page> {
  const page = await entrar(velmora);
  // A finite `llega` lets the professional appear without further help after the start. With
  // Infinity the room stays in its waiting state until a test calls `profesional('IN_MEETING')`.
  await reunion(page, (r) => (r.llega = 200));
  await boton(page, 'Iniciar').click();
  // The label with the professional's name is the sign, here and in the other tests, that the call
  // is established.
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  return page;
}

test('from an appointment to the survey: the patient sees their own picture, waits, talks, and answers the survey', async ({ velmora, page }) => {
  // The appointment comes from the server's own data, so the request expected further down is
  // computed from the same values that the app receives.
  const [cita] = citasDe(velmora.server.paciente('video')).vantea;
  // Changed before the sign-in, so that what the app loads afterwards already carries it.
  velmora.server.paciente('video').datos.mostrarTestVideollamadas = false;
  // Must come before the sign-in, because an init script takes effect at the next page load.
  await vigilarCamaras(page);
  await velmora.signIn('video');
  await responder(page, 'Iniciar ahora');
  await expect(page.getByText('Previsualización')).toBeVisible();
  // `videoWidth` is 0 until the picture has arrived, and `0 && muted` gives 0, which is not true.
  // With a width of 640 the expression yields `muted`, which must be true, or patients would hear
  // themselves.
  expect(await page.locator('#self-view').evaluate((video: HTMLVideoElement) => video.videoWidth && video.muted)).toBe(true);
  expect(await barriers(page)).toEqual([]);

  await reunion(page, (r) => (r.llega = Infinity));
  await boton(page, 'Iniciar').click();
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  await reunion(page, (r) => r.profesional('IN_MEETING'));
  await expect(page.locator('#remote-view-video')).toBeVisible();
  // A visible video element can still be black or frozen. Its time advances once the stream is
  // playing, which takes a moment, so the value is polled.
  await expect.poll(() => page.locator('#remote-view-video').evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
  // Comparing the whole list also proves that the connection was reported exactly once. The
  // product and the date are expected as text: a product 5 in the appointment must be sent as '5'.
  expect(velmora.received('pacienteconexionok').map(({ body }) => body)).toEqual([
    {
      tipoAcceso: 1,
      datosAcceso: {
        origen: 1,
        authToken: null,
        idCitaOrigen: cita.idCitaVideollamada,
        idProductoOrigen: String(cita.idProductoVideollamada),
        fechaInicio: String(cita.fechaHora),
        guidPacienteQXVideo: null,
        guidProfesionalQXVideo: null,
      },
    },
  ]);
  expect(await barriers(page)).toEqual([]);

  await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
  await expect(dialogo(page)).toContainText('te mostramos una ENCUESTA para conocer');
  // The end message is still open at this point, so the camera and the microphone must be released
  // by the end of the call itself and not by the patient's answer.
  await expect.poll(() => encendidas(page)).toBe(0);
  await responder(page, 'Aceptar');

  // On a window this small, the `ratio: 1` below demands that the app brings the whole error
  // message onto the screen, wherever the patient had scrolled to.
  await page.setViewportSize({ width: 375, height: 667 });
  await responder(page, 'Enviar');
  await expect(page.getByText('La encuesta está incompleta. Revísala.')).toBeInViewport({ ratio: 1 });
  // The survey sends ten fields. `p3_2` is free text and not a choice, which leaves nine questions
  // with a missing option.
  await expect(page.getByText(/^Debes seleccionar una opción/)).toHaveCount(9);
  expect(await barriers(page)).toEqual([]);
  // These two loops answer eight of the nine questions. `p3_1` is kept for last, because its
  // answer decides whether the text field applies.
  for (const campo of ['p1_1', 'p1_2', 'p5', 'p7']) await page.locator(`[name=${campo}][value="10"]`).check();
  for (const campo of ['p2', 'p4_1', 'p4_2', 'p6']) await page.locator(`[name=${campo}][value=r2]`).check();
  const problema = page.getByLabel('Qué problema has tenido', { exact: true });
  // The answer `r1` makes the description mandatory, so the message about it appears while the
  // field is empty.
  await page.locator('[name=p3_1][value=r1]').check();
  await expect(page.getByText('Debes indicar qué problema has tenido')).toBeVisible();
  await problema.fill('Se oía mal');
  // Changing to `r2` disables the field after text has been typed. That text must not be sent:
  // `p3_2` is an empty string in the survey expected below.
  await page.locator('[name=p3_1][value=r2]').check();
  await expect(problema).toBeDisabled();
  // With `times: 1` the first send fails and the second succeeds.
  velmora.answer('enviarEncuestaVideoconsulta', { status: 500, times: 1 });
  await responder(page, 'Enviar');
  // This closes the error message that lies over the survey. The next 'Enviar' then finds the
  // survey again, which must still hold all its answers.
  await responder(page, 'Aceptar');
  await responder(page, 'Enviar');
  await expect(dialogo(page)).toContainText('La encuesta se envió con éxito.');
  await responder(page, 'Aceptar');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Index 1 is the second send, as index 0 is the one that got the 500. The survey travels as a
  // JSON string inside the body, so the order of its keys is part of the comparison.
  expect(velmora.received('enviarEncuestaVideoconsulta')[1].body.encuesta).toBe(
    '{"p1_1":"10","p1_2":"10","p2":"r2","p3_1":"r2","p3_2":"","p4_1":"r2","p4_2":"r2","p5":"10","p6":"r2","p7":"10"}',
  );
  await expect(boton(page, 'Entrar en la sala')).toBeVisible();
});

test('during a call the patient switches camera and microphone, cannot open another page, and hangs up by keyboard', async ({ velmora, page }) => {
  // Without this, the check for released devices at the end of the test would have no list to
  // read.
  await vigilarCamaras(page);
  await hablar(velmora);
  // Reads the tracks of the stream that the meeting holds, and not the labels of the buttons.
  // Sorting puts 'audio …' before 'video …' whatever order the browser lists them in.
  const enviado = () =>
    page.evaluate(() =>
      (window as any).reuniones.actual.local
        .getTracks()
        .map((t: any) => `${t.kind} ${t.enabled}`)
        .sort(),
    );
  await boton(page, 'Desactivar cámara').click();
  await boton(page, 'Desactivar micrófono').click();
  // The changed label is awaited first, because `enviado` reads the tracks once and does not poll.
  await expect(boton(page, 'Activar micrófono')).toBeVisible();
  expect(await enviado()).toEqual(['audio false', 'video false']);
  // The meeting now refuses the switch. The button must go on saying 'Activar cámara', since the
  // camera is in fact still off.
  await reunion(page, (r) => (r.falla = 'mute'));
  await boton(page, 'Activar cámara').click();
  await expect(dialogo(page)).toContainText('No se ha podido realizar la acción. Inténtalo más tarde.');
  await responder(page, 'Cerrar');
  await expect(boton(page, 'Activar cámara')).toBeVisible();

  // A network that drops and returns at once must not put a dialog over the running call.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Playwright refuses to click when a locator matches several elements, and `first()` settles
  // which link is meant.
  await page.getByRole('link', { name: 'Citas', exact: true }).first().click();
  await expect(dialogo(page)).toContainText('Existe una videoconsulta en curso. Finalizala antes de ir a otra sección.');
  await responder(page, 'Aceptar');

  await page.getByRole('button', { name: /a pantalla completa$/ }).click();
  await expect(page.locator('.videoconsulta--completa')).toBeVisible();
  // Being covered by the enlarged call is not enough: a header that is merely hidden behind it
  // could still be reached with Tab. The second argument is the text printed when the check fails.
  await expect(page.locator('app-header'), 'for the keyboard').toBeHidden();
  await boton(page, 'Salir videoconsulta').press('Enter');
  // The name matches by substring, so the search is limited to the dialog, outside which 'Salir
  // videoconsulta' would match too.
  await dialogo(page).getByRole('button', { name: 'Salir' }).press('Enter');
  await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
  // Hanging up must release both devices while the room itself stays open.
  await expect.poll(() => encendidas(page)).toBe(0);
  await boton(page, 'Entrar en la sala').press('Enter');
  await expect(page.getByText('Previsualización')).toBeVisible();
  await velmora.choose('user', 'Salir');
  await expect(page).toHaveURL(/zelka/);
});

test('Back and Escape make an enlarged call small again, and Back does not cut a call that a link has opened', async ({ velmora, page }) => {
  await velmora.signIn();
  // The link is a full page load, which replaces the window. The meeting is therefore configured
  // after it.
  await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  await reunion(page, (r) => (r.llega = 200));
  await boton(page, 'Iniciar').click();
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  // `null` stands for the browser's Back. Each round ends with the small view and the call still
  // running, so the next round starts from the same state.
  for (const tecla of ['Escape', null]) {
    await pulsar(page, /a pantalla completa$/);
    await expect(page.locator('.videoconsulta--completa')).toBeVisible();
    if (tecla) await page.keyboard.press(tecla);
    else await page.goBack();
    await expect(page.locator('.videoconsulta--completa')).toHaveCount(0);
  }
  // The call is small now, so this Back has nothing to shrink and counts as an attempt to leave.
  // The notice appears, and after it the call must still be there.
  await page.goBack();
  await expect(dialogo(page)).toContainText('Existe una videoconsulta en curso.');
  await responder(page, 'Aceptar');
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
});

test('Back never leaves a call, however often it is pressed, and after the call it leads to the page before', async ({ velmora, page }) => {
  velmora.server.paciente('video').datos.mostrarTestVideollamadas = false;
  await velmora.signIn('video');
  await responder(page, 'Iniciar ahora');
  // The call must close any question that was open while the patient waited.
  await reunion(page, (r) => (r.llega = 200));
  await boton(page, 'Iniciar').click();
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  const sala = page.url();
  // A guard that puts back a single history entry would hold for the first press and let a later
  // one through, hence several rounds.
  for (let vez = 0; vez < 4; vez++) {
    // `history.back()` returns at once, so the test does not wait for a navigation that the room
    // refuses.
    await page.evaluate(() => history.back());
    await expect(dialogo(page)).toContainText('Existe una videoconsulta en curso.');
    await responder(page, 'Aceptar');
    // The browser changes the address on Back before the app can object, so the app must restore
    // the address as well as the view.
    await expect(page).toHaveURL(sala);
  }
  await boton(page, 'Salir videoconsulta').click();
  await responder(page, 'Salir');
  await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
  // One single Back has to reach the start page. Entries left over from the four refused attempts
  // would lead into the room again.
  await page.goBack();
  await expect(page).toHaveURL(velmora.address('inicio'));
});

test('a short loss of Wi-Fi keeps the patient in the preview', async ({ velmora, context }) => {
  const page = await entrar(velmora);
  await expect(page.getByText('Previsualización')).toBeVisible();
  await context.setOffline(true);
  // The preview is already visible, so a check right after the change of network would pass before
  // the app had reacted. The two pauses give a wrong reaction time to show.
  await page.waitForTimeout(500);
  await context.setOffline(false);
  await page.waitForTimeout(500);
  await expect(page.getByText('Previsualización')).toBeVisible();
});

test('a reload during a frozen consultation opens its preview again', async ({ velmora }) => {
  const page = await hablar(velmora);
  // The reload drops everything the page held in memory. What remains is the address, and the room
  // must be able to rebuild the preview from it.
  await page.reload();
  await expect(page.getByText('Previsualización')).toBeVisible();
  await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  // The address has to keep the identifiers of the link, or the reload below would have no
  // consultation to open.
  await expect(page).toHaveURL(/guidPaciente/);
  await expect(page.getByText('Previsualización')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect(page).toHaveURL(/guidPaciente/);
});

test.describe('with large letters on a phone', () => {
  test.use({ isMobile: true, hasTouch: true, viewport: { width: 375, height: 760 } });

  test('the notice of the waiting room is visible to its last line', async ({ velmora, page }) => {
    await letraDelTelefono(page, 150);
    await entrar(velmora);
    await reunion(page, (r) => (r.llega = Infinity));
    await boton(page, 'Iniciar').click();
    // `ratio: 1` fails if even a part of this last sentence is cut off or lies below the edge.
    await expect(page.getByText('La espera puede durar unos minutos.')).toBeInViewport({ ratio: 1 });
  });

  test('the icons over the picture stay inside their circles', async ({ velmora, page }) => {
    await letraDelTelefono(page, 200);
    await hablar(velmora);
    // The room left in the circle: the button's inner width minus the width of the icon, which is
    // drawn in `::before`. With a circle of 48 pixels, an icon of 30 leaves 18 and passes, while
    // one that has grown to 44 leaves 4 and fails. The function runs in the page, where its
    // parameter `boton` is the element and not the helper of that name.
    const sobra = (boton: Element) => boton.clientWidth - parseFloat(getComputedStyle(boton, '::before').width);
    expect(await boton(page, /a pantalla completa$/).evaluate(sobra)).toBeGreaterThan(10);
  });
});

test('the question whether to leave the waiting room closes when the professional comes', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  await pulsar(page, 'Salir videoconsulta');
  await expect(dialogo(page)).toContainText('¿Estás seguro de abandonar la videoconsulta?');
  // The professional arrives while the question is open. If it stayed, an answer meant for the
  // waiting room would end a call that has just begun.
  await reunion(page, (r) => r.profesional('IN_MEETING'));
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the question whether to leave closes when the professional ends the call', async ({ velmora }) => {
  const page = await hablar(velmora);
  // Holds back the reply about the state of the consultation until `soltar` is called. This opens
  // a gap between the end of the call and its message, in which the old question must already be
  // gone.
  const soltar = await retener(page, '**/getEstadoFinVideoconsulta*');
  await boton(page, 'Salir videoconsulta').click();
  await expect(dialogo(page)).toContainText('¿Estás seguro de abandonar la videoconsulta?');
  await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
  await expect(page.getByRole('dialog')).toHaveCount(0);
  soltar();
  // Without `last()`, this locator fails if two dialogs are open, so it also proves that the end
  // message stands alone.
  await expect(page.getByRole('dialog')).toContainText('Consulta finalizada');
});

test('a late message about the end of the consultation does not cover a professional who has come back', async ({ velmora }) => {
  const page = await hablar(velmora);
  // The held reply belongs to the first consultation. By the time it is released, the patient is
  // in a second one.
  const soltar = await retener(page, '**/getEstadoFinVideoconsulta*');
  await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
  await boton(page, 'Entrar en la sala').click();
  // `llega` is still 200 from `hablar`, as the page has not been reloaded, so the professional
  // comes back without help.
  await boton(page, 'Iniciar').click();
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  soltar();
  // Time for the late message to appear, if the room wrongly accepted it.
  await page.waitForTimeout(500);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Ignoring the outdated reply must not silence the next one: the end of the second call still
  // has to be announced.
  await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
  await expect(page.getByRole('dialog')).toContainText('Consulta finalizada');
});

test('a patient whose first attempt to join is answered late is in the meeting only once', async ({ velmora }) => {
  const page = velmora.page;
  // Installed before the page loads, so that the timers the room starts are the controlled ones.
  await page.clock.install();
  await entrar(velmora);
  // `tarda: 'join'` makes the meeting hold the next attempt to join. `&& undefined` keeps the
  // whole meeting object from being the returned value.
  await reunion(page, (r) => Object.assign(r, { tarda: 'join', llega: Infinity }) && undefined);
  await boton(page, 'Iniciar').click();
  // The flag is cleared when the held operation begins. An empty string therefore means that the
  // attempt has reached the meeting and is hanging there.
  await expect.poll(() => reunion(page, (r) => r.tarda)).toBe('');
  // Keeps the first meeting under a name of its own, since `reuniones.actual` will mean the second
  // one after the retry.
  await page.evaluate('window.primera = reuniones.actual');
  // Lets 21 seconds of page time pass, which is longer than the room waits for an answer, so that
  // it offers 'Reintentar'.
  await page.clock.runFor(21_000);
  await boton(page, 'Reintentar').click();
  await boton(page, 'Iniciar').click();
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  // Only now does the first attempt succeed, when the patient is already in the second meeting.
  // The room must leave the first one again, or the professional would see the patient twice.
  await reunion(page, (r) => r.seguir());
  await expect.poll(() => page.evaluate('primera.full.paciente.status')).toBe('NOT_IN_MEETING');
  expect(await reunion(page, (r) => r.actual.full.paciente.status)).toBe('IN_MEETING');
});

test('a professional who joins while the patient is still joining is found', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => Object.assign(r, { llega: Infinity, tarda: 'join' }));
  await pulsar(page, 'Iniciar');
  await expect.poll(() => reunion(page, (r) => r.tarda)).toBe('');
  // This change comes before the patient's own join has finished. The room must look at who is
  // present after joining, and not rely on later changes alone.
  await reunion(page, (r) => r.profesional('IN_MEETING'));
  await reunion(page, (r) => r.seguir());
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
});

test('a professional who goes out for a moment while the patient joins is found', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => Object.assign(r, { llega: Infinity, tarda: 'join' }));
  await pulsar(page, 'Iniciar');
  await expect.poll(() => reunion(page, (r) => r.tarda)).toBe('');
  // Present, gone, present: the last state decides, and the brief absence must not count as the
  // end. `donde` is passed as an argument because `reunion` sends its function as source text, in
  // which a variable of the test would be unknown.
  for (const donde of ['IN_MEETING', 'NOT_IN_MEETING', 'IN_MEETING']) await page.evaluate((d) => (window as any).reuniones.profesional(d), donde);
  await reunion(page, (r) => r.seguir());
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
});

test('with a representative in the meeting, the consultation ends when the professional leaves', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  // Sends the meeting's complete list of members, with the patient and the representative in it
  // whatever is passed. The professional is the entry with `isModerator`.
  const estan = (profesional: object) =>
    page.evaluate((doctora) => {
      // The second member is a person in the meeting without `isModerator`. Counting the others
      // who are present would take her for the professional and keep the call open.
      const [yo, madre] = [
        { isUser: true, isSelf: true, status: 'IN_MEETING' },
        { isUser: true, status: 'IN_MEETING' },
      ];
      (window as any).reuniones.actual.ocurre('members:update', { full: { yo, madre, ...doctora } });
    }, profesional);
  await estan({ doctora: { isUser: true, isModerator: true, status: 'IN_MEETING' } });
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  // The professional is now missing from the list altogether, without a last entry that says
  // NOT_IN_MEETING.
  await estan({});
  await expect(dialogo(page)).toContainText('Consulta finalizada');
});

test('a patient who is dropped while waiting alone reads a message, and can enter again', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = Infinity));
  await boton(page, 'Iniciar').click();
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  // Here it is the patient's own state that changes. There was no professional yet, so the room
  // must explain an unexpected close instead of announcing the end of a consultation.
  await reunion(page, (r) => r.paciente('NOT_IN_MEETING'));
  await expect(page.getByText(/se ha cerrado inesperadamente\.$/)).toBeVisible();
  await boton(page, 'Entrar en la sala').click();
  await expect(page.getByText('Previsualización')).toBeVisible();
});

test('a microphone that was switched off before the call stays off in it', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = 200));
  await expect(page.getByText('Previsualización')).toBeVisible();
  await boton(page, 'Desactivar micrófono').click();
  await boton(page, 'Iniciar').click();
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  // Reads the track itself: a button that says 'Activar micrófono' would be worthless if the track
  // still sent sound.
  expect(await page.evaluate(() => (window as any).reuniones.actual.local.getAudioTracks()[0].enabled)).toBe(false);
  await expect(boton(page, 'Activar micrófono')).toBeVisible();
});

test.describe('the professional gets exactly what the switches show', () => {
  /** Opens the room's preview on a device with these cameras. The professional comes only when the test says so. */
  async function previa(velmora: Site, camaras: object = { user: {} }): Promise<Page> {
    // Before the sign-in, so that every camera and microphone of the test is recorded from the
    // first load on.
    await vigilarCamaras(velmora.page);
    const page = await velmora.signIn();
    await conLibreria(page);
    // The cameras must be in place before the room opens, because the preview already uses one.
    // They travel as an argument, since the function runs in the page and cannot see the variables
    // of the test.
    await page.evaluate((c) => void Object.assign((window as any).reuniones, { camaras: c, llega: Infinity }), camaras);
    await velmora.go(SALA);
    await expect(page.getByText('Previsualización')).toBeVisible();
    return page;
  }
  // Relies on `previa`, which leaves `llega` at Infinity. The room therefore stays in the waiting
  // state until `llegar` is called, and a test can change things in between.
  const esperar = async (page: Page) => {
    await pulsar(page, 'Iniciar');
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  };
  const llegar = async (page: Page) => {
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
  };
  /** Checks what the meeting sends, and what the switches show. */
  const recibe = async (page: Page, imagen: string | null, sonido: boolean) => {
    // `imagen` is the camera whose picture arrives, 'user' or 'environment', or null for none. It
    // is polled because the tracks may be replaced just before. Picture and sound are compared
    // together, so a change of one that disturbs the other is noticed.
    await expect.poll(() => reunion(page, (r) => r.recibe())).toEqual({ imagen, sonido });
    // The labels name the action and not the state: while a picture is sent, the button reads
    // 'Desactivar cámara'.
    await expect(boton(page, imagen ? 'Desactivar cámara' : 'Activar cámara')).toBeVisible();
    await expect(boton(page, sonido ? 'Desactivar micrófono' : 'Activar micrófono')).toBeVisible();
  };
  const OTRA = 'Alterna entre tu cámara frontal o posterior';
  /** With two cameras, a call starts by changing to the front one. */
  const enLaFrontal = (page: Page) => expect.poll(() => reunion(page, (r) => r.actual.cambios)).toBe(1);
  const sinOtra = async (page: Page) => {
    await expect(dialogo(page)).toContainText('No se ha podido activar otra cámara. No está disponible.');
    await responder(page, 'Cerrar');
  };

  test('with two cameras: the front one first, the other after a press, and never a sound while the microphone is off', async ({ velmora }) => {
    const page = await previa(velmora, { user: {}, environment: {} });
    await pulsar(page, 'Desactivar micrófono');
    await esperar(page);
    // Samples the sound in the page as often as the timer allows, and `||=` keeps the first true.
    // A short burst of sound during a change of camera is caught even if it is over before the
    // next check.
    await reunion(page, (r) => setInterval(() => (r.oido ||= r.recibe().sonido)) && undefined);
    await llegar(page);
    // Waits for the automatic change to finish, so that the press below does not overlap with it.
    await enLaFrontal(page);
    await recibe(page, 'user', false);
    await pulsar(page, OTRA);
    await recibe(page, 'environment', false);
    // One camera and the microphone, whose track stays live while it is muted. A count of 3 would
    // mean that the front camera was not stopped.
    await expect.poll(() => encendidas(page)).toBe(2);
    // Before the first sample `oido` is undefined, so `false` also proves that the sampling has
    // taken place.
    expect(await reunion(page, (r) => r.oido)).toBe(false);
    await pulsar(page, 'Activar micrófono');
    await recibe(page, 'environment', true);
  });

  test('a small front camera works like any other, and is used again after the rear one', async ({ velmora }) => {
    const page = await previa(velmora, { user: { ancho: 640 }, environment: {} });
    await esperar(page);
    await llegar(page);
    // `entries()` yields [0, 'environment'] and [1, 'user']. The first round waits for 1 change,
    // the automatic one, and presses to get the rear camera. The second waits for 2 changes and
    // presses to get the front one again.
    for (const [antes, lado] of ['environment', 'user'].entries()) {
      await expect.poll(() => reunion(page, (r) => r.actual.cambios)).toBe(antes + 1);
      await pulsar(page, OTRA);
      await recibe(page, lado, true);
    }
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('an automatic change of camera that fails shows no message', async ({ velmora }) => {
    const page = await previa(velmora, { user: {}, environment: {} });
    await esperar(page);
    // Set during the wait, so that the failure hits the automatic change that follows the
    // professional's arrival.
    await reunion(page, (r) => (r.falla = 'updateMedia'));
    await llegar(page);
    // Proves that the change was attempted and refused. Without this, the test would pass just as
    // well if no change had been tried.
    await expect.poll(() => reunion(page, (r) => r.rechazos)).toBe(1);
    await recibe(page, 'user', true);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('after a camera that fails, the one before is used; if none opens, the switch shows it and the sound goes on', async ({ velmora }) => {
    const page = await previa(velmora, { user: {}, environment: {} });
    await esperar(page);
    await llegar(page);
    await enLaFrontal(page);
    // The rear camera exists but cannot be opened, so the room has to return to the front one,
    // which it has already given up or is about to.
    await reunion(page, (r) => (r.camaras.environment.falla = 'NotReadableError'));
    await pulsar(page, OTRA);
    await sinOtra(page);
    await recibe(page, 'user', true);

    // Two ways to end up without a picture. In the first round the rear camera is still broken
    // from above, and now the front one breaks too. In the second both cameras open, but the
    // meeting refuses to take their stream.
    for (const averia of [`reuniones.camaras.user.falla = 'NotReadableError'`, `reuniones.falla = 'updateMedia'`]) {
      // The two live tracks show that the last change has settled before the next fault is
      // introduced.
      await expect.poll(() => encendidas(page)).toBe(2);
      await page.evaluate(averia);
      await pulsar(page, OTRA);
      await sinOtra(page);
      // Losing both cameras must not cost the patient the microphone, so sound is still expected.
      await recibe(page, null, true);
      // Repairs the cameras and the meeting together, so that the second round contains no fault
      // but its own.
      await reunion(page, (r) => Object.assign(r, { camaras: { user: {}, environment: {} }, falla: '' }) && undefined);
      await pulsar(page, 'Activar cámara');
      await recibe(page, 'user', true);
    }
  });

  test('a slow camera is not used if the patient switches it off again, or if the professional comes first', async ({ velmora }) => {
    const page = await previa(velmora);
    const encenderLenta = async () => {
      // `lenta` holds the next opening of a camera until `abrirLenta` is called, as if the device
      // or the patient's permission took long.
      await reunion(page, (r) => (r.lenta = true));
      await pulsar(page, 'Activar cámara');
    };
    await pulsar(page, 'Desactivar cámara');
    await encenderLenta();
    // The patient changes their mind while the opening is still held. The camera that arrives
    // afterwards is no longer wanted and has to be stopped, which leaves 0 live tracks.
    await pulsar(page, 'Desactivar cámara');
    await reunion(page, (r) => r.abrirLenta());
    await expect.poll(() => encendidas(page)).toBe(0);

    await esperar(page);
    await encenderLenta();
    await llegar(page);
    // The call has started in the meantime with devices of its own. The late camera must be
    // discarded: 2 live tracks are expected, not 3.
    await reunion(page, (r) => r.abrirLenta());
    await expect.poll(() => encendidas(page)).toBe(2);
    await recibe(page, 'user', true);
  });

  test('a camera that is unplugged during a call shows as off, and stays off when it cannot be opened again', async ({ velmora }) => {
    const page = await previa(velmora);
    await esperar(page);
    await llegar(page);
    // `stop()` does not fire 'ended' by itself, as the browser sends that event when a device
    // disappears. It is therefore dispatched by hand.
    await reunion(page, (r) => {
      const [imagen] = r.actual.local.getVideoTracks();
      imagen.stop();
      imagen.dispatchEvent(new Event('ended'));
    });
    await recibe(page, null, true);

    // No camera is left, and the attempt to open one is held, so that the second press below falls
    // into an opening that is still pending.
    await reunion(page, (r) => Object.assign(r, { lenta: true, camaras: {} }) && undefined);
    for (let vez = 0; vez < 2; vez++) await boton(page, 'Activar cámara').press('Enter');
    // Opening fails here, as there is no camera. The rejection is expected, and without the
    // `catch` it would fail the test.
    await reunion(page, (r) => r.abrirLenta().catch(() => undefined));
    await responder(page, 'Cerrar');
    await recibe(page, null, true);
  });

  // One test for each kind of track, so that the loss of the picture and of the sound are checked
  // independently.
  for (const kind of ['video', 'audio']) {
    test(`a patient whose ${kind} goes to another app during the wait has it again when the professional comes`, async ({ velmora }) => {
      const page = await previa(velmora);
      await esperar(page);
      await page.evaluate((perdida) => {
        // During the wait the tracks are taken from the patient's own picture, as no call has
        // taken them over yet.
        const { srcObject } = document.querySelector<HTMLVideoElement>('#self-view')!;
        for (const pista of (srcObject as MediaStream).getTracks().filter((una) => una.kind === perdida)) {
          pista.stop();
          pista.dispatchEvent(new Event('ended'));
        }
      }, kind);
      // The switch must show the loss as soon as it happens, although the patient has pressed
      // nothing.
      await expect(boton(page, kind === 'video' ? 'Activar cámara' : 'Activar micrófono')).toBeVisible();
      await llegar(page);
      // A device that was taken away differs from one that the patient switched off: at the
      // professional's arrival it is opened again, and both picture and sound are sent.
      await recibe(page, 'user', true);
    });
  }

  test('a patient who is slow to allow the camera does not lose the professional', async ({ velmora }) => {
    await velmora.page.clock.install();
    const page = await previa(velmora);
    await esperar(page);
    await reunion(page, (r) => (r.lenta = true));
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    // `lenta` falls back to false when the opening begins, so from here on the request for the
    // camera is pending.
    await expect.poll(() => reunion(page, (r) => r.lenta)).toBe(false);
    // Eleven seconds pass while the permission is pending. This delay is the patient's and must
    // not be taken for a failed connection.
    await page.clock.fastForward(11_000);
    await reunion(page, (r) => r.abrirLenta().catch(() => undefined));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
    await recibe(page, 'user', true);
  });

  test('when the meeting lists only people who are present, the patient can wait, and the end is noticed', async ({ velmora }) => {
    const page = await previa(velmora);
    // `null` takes the professional out of the list, instead of leaving an entry with a state. At
    // this point that means 'not here yet', and the patient can wait.
    await reunion(page, (r) => r.profesional(null));
    await esperar(page);
    await llegar(page);
    // The same missing entry now means that the professional has left, because the two have
    // already seen each other.
    await reunion(page, (r) => r.profesional(null));
    await expect(page.getByText('El profesional sanitario ha abandonado la videoconsulta.')).toBeVisible();
    await expect(dialogo(page)).toContainText('Consulta finalizada');
  });

  test('after a webcam is unplugged together with its microphone, the other microphone is used', async ({ velmora }) => {
    const page = await previa(velmora);
    await esperar(page);
    await llegar(page);
    await reunion(page, (r) => {
      // The cameras go first, so that the room finds no replacement when the 'ended' events below
      // arrive. The flag covers cameras and not microphones, which is why the sound can be
      // restored afterwards.
      r.camaras = {};
      for (const pista of r.actual.local.getTracks()) {
        pista.stop();
        pista.dispatchEvent(new Event('ended'));
      }
    });
    await recibe(page, null, false);
    await pulsar(page, 'Activar micrófono');
    await recibe(page, null, true);
  });

  test('a switch that the meeting confirms late stays set after a change of camera and after a stay in the lobby', async ({ velmora }) => {
    const page = await previa(velmora, { user: {}, environment: {} });
    await pulsar(page, 'Desactivar micrófono');
    await esperar(page);
    await llegar(page);
    await enLaFrontal(page);
    // The meeting holds its confirmation of the next switch. The camera is changed in between, so
    // the new stream is built before the meeting has confirmed the microphone.
    await reunion(page, (r) => (r.tarda = 'mute'));
    await pulsar(page, 'Activar micrófono');
    await pulsar(page, OTRA);
    // The automatic change to the front camera was the first, and this press makes the second.
    await expect.poll(() => reunion(page, (r) => r.actual.cambios)).toBe(2);
    await reunion(page, (r) => r.seguir());
    await recibe(page, 'environment', true);

    await reunion(page, (r) => (r.tarda = 'mute'));
    await pulsar(page, 'Desactivar micrófono');
    // The patient is sent to the lobby while the confirmation is outstanding, and the confirmation
    // arrives there.
    await reunion(page, (r) => r.paciente('IN_LOBBY'));
    await reunion(page, (r) => r.seguir());
    await reunion(page, (r) => r.paciente('IN_MEETING'));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
    // Coming back from the lobby begins with the front camera again, although the rear one was in
    // use, but the microphone stays off as the patient left it.
    await recibe(page, 'user', false);
  });

  test('by keyboard the focus stays in the room, and a microphone that is switched off while the camera opens is off', async ({ velmora }) => {
    const page = await previa(velmora);
    await boton(page, 'Iniciar').press('Enter');
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    const titulo = page.getByRole('heading', { name: 'Videoconsulta' });
    // The pressed button disappears with the preview. The heading has to take the focus, or the
    // next Tab would start at the top of the page.
    await expect(titulo).toBeFocused();
    await boton(page, 'Salir videoconsulta').press('Enter');
    await dialogo(page).getByRole('button', { name: 'Salir' }).press('Enter');
    await expect(titulo).toBeFocused();
    await boton(page, 'Entrar en la sala').press('Enter');
    await expect(titulo).toBeFocused();
    await boton(page, 'Iniciar').press('Enter');
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    await boton(page, 'Desactivar micrófono').focus();
    await reunion(page, (r) => (r.lenta = true));
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    // From here the camera is being opened, so the Space below switches the microphone off in the
    // middle of the connection.
    await expect.poll(() => reunion(page, (r) => r.lenta)).toBe(false);
    await page.keyboard.press('Space');
    // The same button has a new label and must still hold the focus, which would be lost if the
    // element were replaced.
    await expect(boton(page, 'Activar micrófono')).toBeFocused();
    await reunion(page, (r) => r.abrirLenta().catch(() => undefined));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
    await recibe(page, 'user', false);
    // No `focus()` comes before this second Space: it works because the focus has survived the
    // start of the call.
    await page.keyboard.press('Space');
    await recibe(page, 'user', true);
  });

  test('the patient waits for a professional who reloads the page before they have seen each other', async ({ velmora }) => {
    const page = await previa(velmora);
    await esperar(page);
    await reunion(page, (r) => (r.lenta = true));
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    await expect.poll(() => reunion(page, (r) => r.lenta)).toBe(false);
    // The professional goes while the camera is still held, so the two have not seen each other.
    // This must lead back to waiting and not to the end of the consultation.
    await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    await llegar(page);
    // Releases the opening that belongs to the professional's first visit. Its result must not
    // disturb the call that now runs.
    await reunion(page, (r) => r.abrirLenta().catch(() => undefined));
    await recibe(page, 'user', true);
    // The same departure as before, but now after a call, so this time it is the end and the
    // devices are released.
    await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
    await expect(dialogo(page)).toContainText('Consulta finalizada');
    await expect.poll(() => encendidas(page)).toBe(0);
  });

  test('the patient also waits for a professional who leaves again while the camera is being connected', async ({ velmora }) => {
    const page = await previa(velmora);
    await esperar(page);
    // The whole sequence runs inside the page, because the moment it aims at is too short to hit
    // from outside. `local` is emptied first, so its return shows that the app has handed over its
    // stream, and at that point the professional leaves. `evaluate` waits for the returned
    // promise.
    await reunion(page, async (r) => {
      r.actual.local = null;
      r.profesional('IN_MEETING');
      while (!r.actual.local) await new Promise((resolve) => setTimeout(resolve, 5));
      r.profesional('NOT_IN_MEETING');
    });
    // A wrong message about the end would need a moment to appear, so the test gives it time
    // before it checks the waiting room.
    await page.waitForTimeout(1_500);
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    // The devices stay open during the renewed wait, one camera and one microphone.
    await expect.poll(() => encendidas(page)).toBe(2);
    await llegar(page);
    await recibe(page, 'user', true);
  });

  test('a professional who is lost while another camera opens counts as a failure, with a new try and a report', async ({ velmora }) => {
    const page = await previa(velmora, { user: {}, environment: {} });
    await esperar(page);
    await llegar(page);
    await enLaFrontal(page);
    await reunion(page, (r) => (r.lenta = true));
    await pulsar(page, OTRA);
    await expect.poll(() => reunion(page, (r) => r.lenta)).toBe(false);
    // The professional disappears while the change of camera is held. The cause may be the change
    // itself, so the room treats it as a failure: after the survey is declined, it offers
    // 'Reintentar' and a report.
    await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
    await responder(page, 'Aceptar');
    await responder(page, 'Cerrar sin rellenar');
    await expect(boton(page, 'Reintentar')).toBeVisible();
    await pulsar(page, 'Notificar problema');
    await responder(page, 'Aceptar');
    await expect(dialogo(page)).toContainText('enviada al profesional');
    // Code 3 is also what the room reports below when the meeting cannot be created. The stack
    // trace holds more than this sentence, so a part of it is compared.
    expect(velmora.received('notificarErrorVideoconsulta')[0].body.error).toEqual({
      errorCode: 3,
      stackTrace: expect.stringContaining('El profesional se desconectado inesperadamente'),
    });
    expect(await encendidas(page)).toBe(0);
  });

  test('a patient who hangs up while still joining does not appear in the meeting afterwards', async ({ velmora }) => {
    const page = await previa(velmora);
    await reunion(page, (r) => (r.tarda = 'join'));
    await pulsar(page, 'Iniciar');
    await expect.poll(() => reunion(page, (r) => r.tarda)).toBe('');
    // The patient leaves while the attempt to join still hangs in the meeting.
    await pulsar(page, 'Salir videoconsulta');
    await responder(page, 'Salir');
    await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
    // The join succeeds after the patient has gone. The room must then leave the meeting, or the
    // professional would see someone who believes they have hung up.
    await reunion(page, (r) => r.seguir());
    await expect.poll(() => reunion(page, (r) => r.actual.full.paciente.status)).toBe('NOT_IN_MEETING');
  });

  test('the patient waits in the lobby, also when sent back there, and keeps what is switched meanwhile', async ({ velmora }) => {
    const page = await previa(velmora);
    // With `antesala` the patient lands in the lobby after the start and gets in when the test
    // sets their state to IN_MEETING.
    await reunion(page, (r) => (r.antesala = true));
    await esperar(page);
    // The professional is already in the meeting, but the patient is still in the lobby, so the
    // call begins with the next line.
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    await reunion(page, (r) => r.paciente('IN_MEETING'));
    await pulsar(page, /a pantalla completa$/);
    await pulsar(page, 'Desactivar micrófono');
    await recibe(page, 'user', false);

    // Being sent back must undo the call's view completely: the remote picture is hidden and the
    // enlarged view is closed, so that the waiting notice can be seen.
    await reunion(page, (r) => r.paciente('IN_LOBBY'));
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    await expect(page.locator('#remote-view-video')).toBeHidden();
    await expect(page.locator('.videoconsulta--completa')).toHaveCount(0);
    // Both switches are used in the lobby, where nothing is being sent. The call that follows has
    // to start with them: sound, but no picture.
    await pulsar(page, 'Activar micrófono');
    await pulsar(page, 'Desactivar cámara');
    await reunion(page, (r) => r.paciente('IN_MEETING'));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
    await recibe(page, null, true);
    // The patient was admitted twice, but the connection is reported once.
    expect(velmora.received('pacienteconexionok')).toHaveLength(1);
  });
});

test('the room fits every window, in the longer language, and none of its parts covers another', async ({ velmora }) => {
  const page = await enEuskera(velmora, 'completa', SALA);
  // Returns a list of sentences instead of true or false, so a failed check names the parts that
  // are at fault.
  const defectos = () =>
    page.evaluate(() => {
      const piezas = [...document.querySelectorAll('.videoconsulta :is(button, estado-llamada, .videoconsulta__vlocal, .videoconsulta__rotulo)')]
        .filter((pieza) => pieza.checkVisibility())
        .map((pieza) => ({ nombre: pieza.ariaLabel ?? pieza.textContent, caja: pieza.getBoundingClientRect() }));
      // The comparisons are strict, so parts that merely touch do not clash: if one ends at 100
      // and the next begins at 100 there is no overlap, but if it begins at 99 there is.
      const chocan = (a: DOMRect, b: DOMRect) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;
      const cartel = document.querySelector('.videoconsulta__status')!;
      // Buttons in one row share the same `offsetTop`, so a second value in the set means that the
      // bar has wrapped.
      const filas = new Set([...document.querySelectorAll<HTMLElement>('.videoconsulta__barra button')].map(({ offsetTop }) => offsetTop));
      // `slice(i + 1)` compares each part with those after it, so a pair is reported once and a
      // part is not compared with itself. The notice is cut when its content is higher than the
      // box that shows it.
      return [
        ...piezas
          .filter(({ caja }) => caja.left < 0 || caja.top < 0 || caja.right > innerWidth || caja.bottom > innerHeight)
          .map((p) => `outside: ${p.nombre}`),
        ...piezas.flatMap((a, i) => piezas.slice(i + 1).flatMap((b) => (chocan(a.caja, b.caja) ? `${a.nombre} under ${b.nombre}` : []))),
        ...(cartel.scrollHeight > cartel.clientHeight ? ['the notice is cut'] : []),
        ...(filas.size > 1 ? ['the bar has two rows'] : []),
      ];
    });
  const cabe = async (texto: string | RegExp) => {
    await expect(page.getByText(texto)).toBeVisible();
    // Landscape phones are included, as their small height is the hardest case for parts laid over
    // each other.
    for (const [width, height] of [
      [1280, 800],
      [768, 1024],
      [375, 667],
      [320, 568],
      [844, 390],
      [667, 375],
      [568, 320],
    ]) {
      await page.setViewportSize({ width, height });
      // Polled, because the layout may settle a moment after the window has changed. The message
      // names the state and the size that failed.
      await expect.poll(defectos, { message: `${texto} at ${width} × ${height}` }).toEqual([]);
    }
  };
  await reunion(page, (r) => (r.llega = Infinity));
  await cabe('Aurrebista');
  await page.locator('.videoconsulta__iniciar').click();
  await cabe('Bideokontsulta zain');
  // `cabe` leaves the window at its last size, 568 × 320, so the large one is restored before the
  // call begins.
  await page.setViewportSize({ width: 1280, height: 800 });
  await reunion(page, (r) => r.profesional('IN_MEETING'));
  await cabe(/ - Irati/);
  // With 'contain' the whole picture of the professional is shown at every window shape, and
  // nothing is cropped at the edges.
  await expect(page.locator('#remote-view-video')).toHaveCSS('object-fit', 'contain');
  await reunion(page, (r) => r.actual.ocurre('error', {}));
  await responder(page, 'Itxi');
  await cabe('Ezin izan da bideokontsulta egin.');
  await expect(boton(page, 'Saiatu berriro')).toHaveText('Saiatu berriro');
});

test.describe('a failure is explained, and can be reported and tried again', () => {
  // Returns source text, which is run in the page before the room opens. From then on every
  // request for a camera fails with a DOMException of the given name.
  const camara = (nombre: string) => `navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('No', '${nombre}'))`;
  // `antes` breaks something in the page and `operacion` makes a reply of the server fail. `dice`
  // is what the patient reads, while `codigo` and `motivo` are what the professional's report must
  // contain: 1 for the data, 2 for the library, 3 for the meeting and 4 for the camera.
  const casos: { que: string; antes?: string; operacion?: string; dice: RegExp; codigo: number; motivo: string }[] = [
    { que: 'a refused camera', antes: camara('NotAllowedError'), dice: /hace falta dar permisos/, codigo: 4, motivo: 'NotAllowedError' },
    {
      que: 'a browser without cameras',
      antes: `Object.defineProperty(navigator, 'mediaDevices', { value: undefined, configurable: true })`,
      dice: /No se ha detectado una cámara/,
      codigo: 4,
      motivo: 'Error GetUserMedia: no mediaDevices',
    },
    { que: 'no data', operacion: 'getInfoVideoconsultaSala', dice: /No se pudieron recuperar los datos/, codigo: 1, motivo: '500' },
    { que: 'no library', antes: 'window.Webex = undefined', dice: /no se ha instalado correctamente/, codigo: 2, motivo: 'error:library' },
    { que: 'no meeting', antes: `reuniones.falla = 'create'`, dice: /No se pudo establecer la videoconsulta/, codigo: 3, motivo: 'error:create' },
  ];
  for (const { que, antes, operacion, dice, codigo, motivo } of casos) {
    test(que, async ({ velmora, page }) => {
      velmora.expectReports = true;
      if (operacion) velmora.answer(operacion, { status: 500, times: 1 });
      await velmora.signIn();
      await conLibreria(page);
      // The working functions are stored before the fault is introduced, for the repair further
      // down. For the case that breaks a reply of the server, `antes` is undefined and adds
      // nothing.
      await page.evaluate(`window.sano = [navigator.mediaDevices.getUserMedia, window.Webex]; ${antes ?? ''}`);
      await velmora.go(SALA);
      await expect(dialogo(page)).toContainText(dice);
      await responder(page, 'Cerrar');
      await boton(page, 'Notificar problema').click();
      await responder(page, 'Aceptar');
      await expect(dialogo(page)).toContainText('Notificación de error en la videoconsulta enviada al profesional.');
      await responder(page, 'Aceptar');
      const { errorCode, stackTrace } = velmora.received('notificarErrorVideoconsulta')[0].body.error;
      expect([errorCode, stackTrace]).toEqual([codigo, expect.stringContaining(motivo)]);

      // The `delete` has to come first. It removes the property that hid the browser's own
      // `mediaDevices`, which is possible because it was defined as configurable, and only then is
      // there an object on which getUserMedia can be restored.
      await page.evaluate(`delete navigator.mediaDevices; [navigator.mediaDevices.getUserMedia, window.Webex] = window.sano; reuniones.falla = ''`);
      await boton(page, 'Reintentar').click();
      await expect(page.getByText('Previsualización')).toBeVisible();
      // The retry is reported to the server once.
      expect(velmora.received('notificarReintento')).toHaveLength(1);
    });
  }

  test('a second press of “Reintentar” before the next frame skips no step', async ({ velmora, page }) => {
    velmora.expectReports = true;
    velmora.answer('getInfoVideoconsultaSala', { status: 500, times: 1 });
    await entrar(velmora);
    await responder(page, 'Cerrar');
    // Both clicks happen in one call inside the page, so the app cannot redraw and remove the
    // button between them. Handled as two retries, they would move the room on by two steps.
    await boton(page, 'Reintentar').evaluate((reintentar: HTMLElement) => [reintentar.click(), reintentar.click()]);
    await expect(page.getByText('Previsualización')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    expect(velmora.received('notificarReintento')).toHaveLength(1);
  });

  test('a meeting that breaks down during the call', async ({ velmora, page }) => {
    await vigilarCamaras(page);
    await hablar(velmora);
    await reunion(page, (r) => r.actual.ocurre('error', { message: 'Connection lost' }));
    await expect(dialogo(page)).toContainText('No se pudo establecer la videoconsulta.');
    await responder(page, 'Cerrar');
    // The switches must disappear with the call, as there is nothing left for them to control.
    await expect(boton(page, 'Desactivar cámara')).toHaveCount(0);
    expect(await encendidas(page)).toBe(0);
    await boton(page, 'Volver a Citas').click();
    await responder(page, 'Aceptar');
    await expect(page).toHaveURL(velmora.address('citas'));
  });
});

test('a token that expired while the patient waited is renewed at the next try', async ({ velmora }) => {
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  await reunion(page, (r) => {
    // Makes the meeting refuse the tokens registered so far. The copy matters: with the same
    // array, the token that the retry registers would count as expired too.
    r.caducados = [...r.registrados];
    r.actual.ocurre('error', { message: 'Unauthorized' });
  });
  await responder(page, 'Cerrar');
  await pulsar(page, 'Reintentar');
  await expect(page.getByText('Previsualización')).toBeVisible();
});

test('a call whose token expired while the phone slept can be joined again, each time the meeting breaks off', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  await expect(boton(page, 'Entrar')).toBeVisible();
  await velmora.push({ additionalData: { JWT: tokenLlamada(velmora.server.paciente('completa')) } });
  await expect(page.getByText('Previsualización')).toBeVisible();
  // There is no `times`, so this holds for the rest of the test. The reply carries no access
  // token, so each retry has to manage with what the room received at the start.
  velmora.answer('getInfoVideoconsultaLlamada', { body: { idVideoconsulta: 'x', estado: 2 } });
  // The meeting breaks, the patient closes the message and tries again. The test does this in the
  // preview, while waiting and during a call.
  const romper = async () => {
    await reunion(page, (r) => r.actual.ocurre('error', { message: 'Connection lost' }));
    await responder(page, 'Cerrar');
    await pulsar(page, 'Reintentar');
  };
  await romper();
  await expect(page.getByText('Previsualización')).toBeVisible();
  await reunion(page, (r) => (r.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  await romper();
  await expect(page.getByText('Previsualización')).toBeVisible();
  await reunion(page, (r) => (r.llega = 200));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText(/^Profesional - /)).toBeVisible();
  // Once the meeting refuses the earlier token too, no other token is left to try.
  await reunion(page, (r) => (r.caducados = [...r.registrados]));
  await romper();
  await responder(page, 'Cerrar');
  // The first retry after the refusal ends in a failure, and this second one finds no usable token
  // and says that the link has expired.
  await pulsar(page, 'Reintentar');
  await expect(dialogo(page)).toContainText('El enlace ha caducado.');
});

test('a refused consultation shows the health service’s own words', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  // The text in `detail` must reach the patient unchanged instead of a general message. As the
  // refusal applies once, the retry below gets a normal reply.
  velmora.answer('getInfoVideoconsultaAviso', { status: 409, body: { detail: 'La consulta se ha aplazado a mañana.' }, times: 1 });
  await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  await expect(dialogo(page)).toContainText('La consulta se ha aplazado a mañana.');
  await responder(page, 'Cerrar');
  await pulsar(page, 'Reintentar');
  await expect(page.getByText('Previsualización')).toBeVisible();
});

test('a consultation that cannot be joined says why, and leads to the appointments', async ({ velmora, page }) => {
  await velmora.signIn();
  // Each `estado` has its own explanation, and all three lead to the appointments.
  for (const [estado, dice] of [
    [6, 'Esta cita ha sido cambiada a modalidad telefónica.'],
    [3, 'La videoconsulta no está ya disponible. Revisa tus citas.'],
    [4, 'El enlace no es válido.'],
  ] as const) {
    velmora.answer('getInfoVideoconsultaSala', { body: { idVideoconsulta: 'x', estado }, times: 1 });
    // The state doubles as the appointment's number, so each round opens a different address.
    await velmora.go(`/videoconsulta;origen=1;idCitaOrigen=${estado}`);
    await expect(dialogo(page)).toContainText(dice);
    await responder(page, 'Cerrar');
    await expect(page).toHaveURL(velmora.address('citas'));
  }
});

test('the header shows the person that the consultation is for, and afterwards the patient again', async ({ velmora, page }) => {
  const datosPaciente = { nombre: 'Leire', apellidos: 'Otxoa Gil' };
  // The consultation brings personal data that differ from those of the signed-in patient.
  velmora.answer('getInfoVideoconsultaSala', { body: { idVideoconsulta: 'x', estado: 1, accessToken: 'a', pin: '123456', datosPaciente } });
  await entrar(velmora);
  // The `i` makes the check independent of how the header writes capital letters.
  await expect(page.locator('header-usuario')).toContainText(/Leire Otxoa Gil/i);
  await velmora.go('/citas');
  await expect(page.locator('header-usuario')).toContainText(/Ana Ferrán Olmedo/i);
});

test('the link of a notice opens the room, in Basque too', async ({ velmora, page }) => {
  await velmora.signIn();
  await velmora.choose('language', 'Euskera');
  await expect(page.locator('html')).toHaveAttribute('lang', 'eu');
  await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  await expect(page.getByText('Aurrebista')).toBeVisible();
  await boton(page, 'Irten bideokontsultatik').click();
  await responder(page, 'Irten');
  await expect(page.getByText('Bideokontsulta utzi duzu.')).toBeVisible();
  await expect(boton(page, 'Joan hitzorduetara')).toBeVisible();
  // The identifiers of the link must survive its redirection to the room and arrive in the request
  // for the consultation.
  expect(velmora.received('getInfoVideoconsultaAviso')[0].address).toContain('guidPaciente=p1');
});

test('a call opens the room on a phone without a sign-in, renews its token, and closes the app at its end', async ({ velmora }) => {
  const page = await velmora.phone();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  const auth = tokenLlamada(velmora.server.paciente('completa'), 63);
  await velmora.push({ additionalData: { videoconsulta: { auth } } });
  await expect(page.getByText('Previsualización')).toBeVisible();
  await expect.poll(() => velmora.received('refreshJwtEfectollamada').length).toBeGreaterThan(0);
  await reunion(page, (r) => (r.llega = 200));
  await boton(page, 'Iniciar').click();
  await expect(page.locator('#remote-view-video')).toBeVisible();
  const { body } = velmora.received('pacienteconexionokPublico')[0];
  // The token reported must not be the one from the call, which proves that the renewed one is in
  // use. The access is of type 2 here, while the consultation from an appointment above reports
  // type 1.
  expect(body).toMatchObject({ tipoAcceso: 2, datosAcceso: { origen: 2, authToken: expect.not.stringMatching(auth) } });
  await boton(page, 'Salir videoconsulta').click();
  await responder(page, 'Salir');
  await boton(page, 'Cerrar').click();
  // The call opened the app without a sign-in, so closing the room closes the app, and this must
  // happen once.
  await expect.poll(() => velmora.device.called('App.exitApp').length).toBe(1);
});

test("a renewal of the call's token that fails is tried again while the token is valid", async ({ velmora }) => {
  await velmora.page.clock.install();
  const page = await velmora.phone();
  await expect(boton(page, 'Entrar')).toBeVisible();
  await velmora.push({ additionalData: { videoconsulta: { auth: tokenLlamada(velmora.server.paciente('completa')) } } });
  await expect(page.getByText('Previsualización')).toBeVisible();
  velmora.answer('refreshJwtEfectollamada', { status: 503, times: 1 });
  const renovaciones = () => velmora.received('refreshJwtEfectollamada').length;
  // Twenty minutes of page time bring the renewal, which meets the 503 prepared above.
  await page.clock.fastForward(20 * 60_000);
  await expect.poll(renovaciones).toBe(1);
  // Fifteen more seconds must be enough for a second attempt, so the count goes from 1 to 2.
  await page.clock.fastForward(15_000);
  await expect.poll(renovaciones).toBe(2);
});

test('on an Android that no longer asks for the camera, the app offers the settings, and the report says so', async ({ velmora }) => {
  // From the start, because a replaced clock cannot stop the timers of the one before.
  await velmora.page.clock.install();
  const page = await velmora.phone({ granted: new Set(), grants: false });
  await velmora.signInPhone('completa', SALA);
  // The fixed time makes the answer immediate, even on a slow machine. A slow answer would count as the patient's own.
  await page.clock.setFixedTime(Date.now());
  await responder(page, 'Aceptar');
  await expect(dialogo(page)).toContainText('debes ir a los ajustes de la aplicación');
  // The patient declines to open the settings and reports the problem instead.
  await responder(page, 'Cancelar');
  await pulsar(page, 'Notificar problema');
  await responder(page, 'Aceptar');
  await expect(dialogo(page)).toContainText('enviada al profesional');
  // 'silent' records that the refusal came without the patient being asked, which the professional
  // could not tell from the failure alone.
  expect(velmora.received('notificarErrorVideoconsulta')[0].body.error).toEqual({ errorCode: 1, stackTrace: 'Error Permisos: silent' });
});

test('on a phone, a session that dies during a call does not end the call, and the room then leads to the sign-in', async ({ velmora }) => {
  const page = await velmora.phone();
  await velmora.signInPhone('completa', SALA);
  await expect(page.getByText('Previsualización')).toBeVisible();
  // The session ends on the server while the patient is still in the preview, so the call starts
  // without a valid one.
  velmora.server.tokens.endAll();
  await reunion(page, (r) => (r.llega = 200));
  await boton(page, 'Iniciar').click();
  // The missing header shows that the app has noticed the end of the session. The check for the
  // call makes sense only after that.
  await expect(page.locator('app-header'), 'the session').toHaveCount(0);
  await expect(page.getByText(/^Profesional - /), 'the call').toBeVisible();
  await boton(page, 'Salir videoconsulta').click();
  await responder(page, 'Salir');
  await expect(page.getByText('Has abandonado la videoconsulta.')).toBeVisible();
  // Once the call is over there is nothing to protect, so the phone's back button may lead to the
  // sign-in.
  await velmora.deviceEvent('backbutton');
  await expect(page.getByLabel('KELNU')).toBeVisible();
});

test('on the web, a session that dies during a call covers no part of it, and the room then leads to the sign-in', async ({ velmora }) => {
  const page = await hablar(velmora);
  velmora.server.tokens.endAll();
  // The wait begins before the event that causes the request. If it came later, a quick reply
  // could pass unnoticed and the test would hang.
  const muerta = page.waitForResponse((response) => response.status() === 401);
  // The app reads its remembered replies again when the network comes back.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await muerta;
  await expect(page.locator('app-header'), 'the session').toHaveCount(0);
  await expect(page.getByText(/^Profesional - /), 'the call').toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await boton(page, 'Salir videoconsulta').click();
  await responder(page, 'Salir');
  await pulsar(page, 'Volver a Citas');
  await expect(page).toHaveURL(/connect\/authorize/);
});

for (const donde of ['web', 'android'] as const) {
  test(`${donde}: a patient who waits in the preview for longer than a session lasts can still join`, async ({ velmora }) => {
    const { page } = velmora;
    // The browser's clock is moved by hand, while the phone uses `velmora.sleep`. Both pass the
    // same time: 640 000 milliseconds and 640 seconds.
    if (donde === 'web') await page.clock.install();
    if (donde === 'web') await entrar(velmora);
    else await velmora.phone().then(() => velmora.signInPhone('completa', SALA));
    if (donde === 'web') await page.clock.runFor(2_000);
    await expect(page.getByText('Previsualización')).toBeVisible();
    if (donde === 'web') await page.clock.runFor(640_000);
    else await velmora.sleep(640);
    // The session ends without any dialog, since the patient in the preview does not need it to
    // join.
    await expect(page.locator('app-header'), 'the session').toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // From here on time runs by itself again, which the professional's arrival needs.
    if (donde === 'web') await page.clock.resume();
    await reunion(page, (r) => (r.llega = 200));
    await boton(page, 'Iniciar').click();
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
  });
}

for (const donde of ['web', 'android', 'ios'] as const) {
  test(`${donde}: a report that a dead session stops is not shown as sent`, async ({ velmora }) => {
    velmora.expectReports = true;
    const { page } = velmora;
    if (donde === 'web') await entrar(velmora);
    else await velmora.phone({ platform: donde }).then(() => velmora.signInPhone('completa', SALA));
    await reunion(page, (r) => (r.llega = 200));
    await boton(page, 'Iniciar').click();
    await expect(page.getByText(/^Profesional - /)).toBeVisible();
    velmora.server.tokens.endAll();
    await reunion(page, (r) => r.actual.ocurre('error', { message: 'Connection lost' }));
    await responder(page, 'Cerrar');
    await pulsar(page, 'Notificar problema');
    await responder(page, 'Aceptar');
    // The request fails because of the dead session, and the patient must learn that the
    // professional knows nothing of the problem.
    await expect(dialogo(page)).toContainText('No se pudo enviar la notificación al profesional.');
  });
}

test('a patient who signs out in the room reads there that the server has not ended the session', async ({ velmora }) => {
  const page = await hablar(velmora);
  // The failure is not limited by `times`, so repeated attempts to sign out fail as well.
  velmora.answer('logoutZELKA', { status: 500 });
  await velmora.choose('user', 'Salir');
  await expect(dialogo(page)).toContainText('No se ha podido cerrar correctamente la sesión.');
});

test('after a long wait by a link and a reload, the patient signs in and is in the preview again', async ({ velmora, page }) => {
  const abrir = async () => {
    await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
    await expect(page.getByText('Previsualización')).toBeVisible();
    // Moves the page's clock ahead by 700 seconds, so that the session counts as expired without a
    // real wait. The earlier function is kept in `ahora`, as calling `Date.now` inside its
    // replacement would never end. The reload removes the change.
    await page.evaluate(() => {
      const ahora = Date.now;
      Date.now = () => ahora() + 700_000;
    });
    // The stored token must be gone before the reload, or the page would start with the old
    // session and ask for no sign-in.
    await expect.poll(() => tokenGuardado(page)).toBeUndefined();
    await page.reload();
  };
  await velmora.signIn();
  await abrir();
  // The same patient signs in again and is led back to the room that they had opened.
  await page.locator('a:has(code:text-is("completa"))').click();
  await expect(page).toHaveURL(/\/videoconsulta;/);
  // Another person who signs in at this tab does not get the camera of this consultation.
  await abrir();
  await page.locator('a:has(code:text-is("madre"))').click();
  await expect(page).toHaveURL(velmora.address('inicio'));
});

test('a patient whose session and meeting have both expired is asked to sign in, and not to try again for ever', async ({ velmora }) => {
  velmora.expectReports = true;
  const page = await entrar(velmora);
  await reunion(page, (r) => (r.llega = Infinity));
  await pulsar(page, 'Iniciar');
  await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
  velmora.server.tokens.endAll();
  // The session and the meeting's token are both invalid now, so the room can neither reuse the
  // old token nor fetch a new one.
  await reunion(page, (r) => {
    r.caducados = [...r.registrados];
    r.actual.ocurre('error', { message: 'Unauthorized' });
  });
  await responder(page, 'Cerrar');
  await pulsar(page, 'Reintentar');
  await responder(page, 'Cerrar');
  // The first retry still ends in a failure of the room. The second must recognise the dead
  // session, or the patient would go round in circles.
  await pulsar(page, 'Reintentar');
  await expect(dialogo(page)).toContainText('La sesión no es válida');
});

test('a patient who tries again in a dead session reads a message, signs in, and is in the preview again', async ({ velmora, page }) => {
  velmora.expectReports = true;
  await velmora.signIn();
  velmora.answer('getInfoVideoconsultaAviso', { status: 500, times: 1 });
  await page.goto(velmora.address('index.aspx?accion=videoconsulta&guidPaciente=p1&guidProfesional=m1&auth=x'));
  await responder(page, 'Cerrar');
  // The session dies between the failure and the retry, so the retry cannot succeed without a new
  // sign-in.
  velmora.server.tokens.endAll();
  await pulsar(page, 'Reintentar');
  await expect(dialogo(page)).toContainText('La sesión no es válida o ha caducado.');
  await responder(page, 'Cerrar');
  await page.locator('a:has(code:text-is("completa"))').click();
  // The room is opened again after the sign-in without a second use of the link.
  await expect(page.getByText('Previsualización')).toBeVisible();
});

for (const platform of ['android', 'ios'] as const) {
  test(`${platform}: after a long wait in the room, the phone reports the end of the meeting and can enter again`, async ({ velmora }) => {
    const page = await velmora.phone({ platform });
    await velmora.signInPhone('completa', SALA);
    await reunion(page, (r) => (r.llega = Infinity));
    await boton(page, 'Iniciar').click();
    await expect(page.getByText('Videoconsulta en espera')).toBeVisible();
    // Longer than the session lasts, as the missing header below confirms, while the patient is
    // still waiting for the professional.
    await velmora.sleep(700);
    await expect(page.locator('app-header'), 'the session').toHaveCount(0);
    await reunion(page, (r) => r.profesional('IN_MEETING'));
    await expect(page.getByText(/^Profesional - /)).toBeVisible();

    await reunion(page, (r) => r.actual.ocurre('error', { message: 'Connection lost' }));
    await responder(page, 'Cerrar');
    // Prepared for the next attempt, since `llega` is still Infinity from the wait and the
    // professional would not come without help.
    await reunion(page, (r) => (r.llega = 200));
    await boton(page, 'Reintentar').click();
    await boton(page, 'Iniciar').click();
    await expect(page.getByText(/^Profesional - /)).toBeVisible();

    await reunion(page, (r) => r.profesional('NOT_IN_MEETING'));
    await expect(page.getByText('El profesional sanitario ha abandonado la videoconsulta.')).toBeVisible();
    await expect(dialogo(page)).toContainText('te mostramos una ENCUESTA para conocer');
    await responder(page, 'Aceptar');
    // The survey is filled in and sent although the header of the session is long gone.
    await rellenarEncuesta(page);
    await responder(page, 'Enviar');
    await expect(dialogo(page)).toContainText('La encuesta se envió con éxito.');
    await responder(page, 'Aceptar');
    await expect(page.getByText('Tu sesión se ha cerrado por seguridad')).toBeInViewport();
    // There is nothing left to leave, so no question comes.
    await pulsar(page, 'Volver a Citas');
    await expect(page.getByLabel('KELNU')).toBeVisible();
    // Polled, because the request may leave after the sign-in page is already visible. The server
    // must be told once, and not again for the second meeting.
    await expect.poll(() => velmora.received('logoutZELKA').length).toBe(1);
  });
}

test('each call has its own patient and token, and a logout during a call leaves no data of the patient', async ({ velmora }) => {
  const page = await velmora.phone({ platform: 'ios' });
  // Counts the tokens with which the app has registered at the meeting service, so a call that
  // reused an earlier token would leave the number unchanged.
  const registros = () => page.evaluate(() => (window as any).reuniones.registrados.length);
  const llamar = async (persona: string) => {
    await velmora.push({ additionalData: { videoconsulta: { auth: tokenLlamada(velmora.server.paciente(persona)) } } });
    await expect(page.getByText('Previsualización')).toBeVisible();
  };
  const irA = async (ruta: string) => {
    // Changing the hash navigates inside the app. The page is not reloaded, so `registrados` and
    // whatever the app keeps in memory carry over to the next call.
    await page.evaluate((hash) => void (location.hash = hash), ruta);
    await expect(page.getByText('Previsualización')).toBeHidden();
  };
  await expect(boton(page, 'Entrar')).toBeVisible();
  // The same person twice and then another: the counts must be 1, 2 and 3. The second call needs a
  // token of its own even though the patient has not changed.
  for (const [antes, persona] of ['leo', 'leo', 'completa'].entries()) {
    await llamar(persona);
    expect(await registros()).toBe(antes + 1);
    await irA('/login');
  }
  await velmora.signInPhone('completa', '/cartilla-vacunacion');
  await llamar('completa');
  // The fourth registration: a patient who is already signed in also gets a new one for the call.
  expect(await registros()).toBe(4);

  await velmora.choose('user', 'Salir');
  await expect(boton(page, 'Entrar')).toBeVisible();
  // The count is taken after the logout, so the request made while the patient was signed in does
  // not disturb the comparison at the end.
  const pedidas = velmora.received('getVacunasPaciente').length;
  await irA('/cartilla-vacunacion');
  // The page of vaccinations must be refused after the logout, and the unchanged count below shows
  // that its data were not even requested.
  await expect(page).not.toHaveURL(/cartilla/);
  expect(velmora.received('getVacunasPaciente')).toHaveLength(pedidas);
});
