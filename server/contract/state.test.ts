/** What a patient sends to the simulated service changes what it answers next. */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, test } from 'node:test';
import type { Upload } from '../world/world';
import { llamar } from './llamar';
import { personas } from '../world/personas';
import { start, type Velmora } from '../velmora';

/**
 * Reads the fixed list and not the running service, because constants such as `eva` and
 * `correoParaAvisos` need it while the module loads, before any service has been started.
 */
const kelnuDe = (id: string) => personas.find((persona) => persona.id === id)!.datos.kelnu;

/** Address, body and upload, as `llamar` takes them. */
type Peticion = [address: string, body?: unknown, form?: Upload];

let velmora: Velmora;
// Every test starts its own service. They rely on it: several change Eva's password, block her or
// delete her account, and the next one again signs in with `Velmora1`. The `void` drops the value
// of the assignment, so the hook returns nothing.
beforeEach(async () => void (velmora = await start()));
afterEach(() => velmora.stop());

/** The reply as JSON, or the status of a refusal. */
async function ask(address: string, body?: object | FormData, token = ''): Promise<any> {
  // A body makes it a POST, so an operation that takes no data but needs a POST is given `{}`. A
  // `FormData` goes out as it is, since `fetch` then writes the content type with the boundary
  // between the parts; anything else becomes JSON.
  const response = await fetch(`${velmora.origin}/Velmora/ServiciosREST/${address}`, {
    method: body ? 'POST' : 'GET',
    headers: { Authorization: `Bearer ${token}` },
    body: body instanceof FormData || !body ? body : JSON.stringify(body),
  });
  // A refusal comes back as its status, so `400` and `409` can be compared directly. Some
  // operations also answer with a small number, such as 2 for a wrong code, but that is a
  // successful reply. An operation with nothing to say gives null.
  return response.ok ? response.json() : response.status;
}
const login = (operation: string, body: object) => ask(`LoginService.svc/${operation}`, body);
/**
 * A refused sign-in makes `ask` return a number, and `token` of a number is undefined. That is why
 * the tests compare with undefined instead of catching an error.
 */
const signIn = async (usuario: string, password = 'Velmora1') => (await login('loginHibridaZELKA', { usuario, password, version: null })).token;

/**
 * Files go in before the fields, all under the name `file`, with one byte of content. Called
 * without names it builds a form without a file, which the upload test uses to be refused.
 */
function form(fields: object, ...files: string[]): FormData {
  const data = new FormData();
  for (const name of files) data.append('file', new Blob(['x']), name);
  // Everything in a form is text: `String` turns the number 1 into `'1'` and null into `'null'`,
  // so nested values must already be JSON when they get here.
  for (const [name, value] of Object.entries(fields)) data.append(name, String(value));
  return data;
}

const inicio = { guid: '', tipoAcceso: null, version: null, deviceId: null, codeFlowData: null };
const eva = { kelnu: kelnuDe('verificar') };
/** Eva proves her birth date, and the service sends her a code. */
async function sendCode(operation = 'validarDatosUsuario'): Promise<string> {
  // The birth date travels as milliseconds in a text. Midnight at +01:00 on that day gives
  // `-140403600000`, negative because it lies before 1970. The captcha answer is fetched anew on
  // each call, so one test can ask for several codes.
  const identity = {
    nif: '',
    timestampFechaNacimiento: String(Date.parse('1965-07-21T00:00+01:00')),
    idioma: 'es',
    token: velmora.captcha.answer(),
    envioEmail: false,
  };
  // The reply shows only the last three digits of where the code went.
  assert.deepEqual(await login(operation, { ...eva, ...identity }), { estado: 1, destino: '******004' });
  // Read from the service's own record of the patient, in place of the message that Eva would
  // receive. The operation decides what the code is good for: the default is for a password,
  // `validarDatosBajaUsuario` for the deletion.
  return velmora.paciente('verificar').codigo!.texto;
}

test('a code sets a new password once, and neither the old password nor an open session works after it', async () => {
  const abierta = await signIn(eva.kelnu);
  const codigo = await sendCode();
  // The same code is used in all the attempts below, so each different answer comes from the state
  // of that code or from the new password.
  const change = (passwordNuevo: string) => login('modificarPasswordCodigo', { ...eva, codigo, passwordNuevo });
  assert.equal(await change('Nueva#123'), 2, 'not before the code is accepted');
  // Accepting a code again must give 1 both times. A client whose first answer got lost repeats
  // the request and must not be told that its code is wrong.
  for (const vez of ['once', 'once more, its answer got lost']) assert.equal(await login('validarCodigoUsuario', { ...eva, codigo }), 1, vez);
  // Moves the acceptance back by 601 seconds, just over ten minutes, instead of waiting. The same
  // number is added again two lines below, so that the remaining steps find the code fresh.
  velmora.paciente('verificar').codigo!.aceptado! -= 601_000;
  assert.equal(await change('Nueva#123'), 3, 'not long after it');
  velmora.paciente('verificar').codigo!.aceptado! += 601_000;
  // A refusal for this reason does not use up the code: the next change, with the same code,
  // succeeds.
  assert.equal(await change('Velmora1'), 4, 'the same as before');
  // The session must have survived the refused attempts, or its end after the successful change
  // would prove nothing.
  assert.ok(velmora.tokens.sesion(abierta));
  assert.equal(await change('Nueva#123'), 1);
  assert.equal(velmora.tokens.sesion(abierta), undefined);
  assert.equal(await change('Otra#1234'), 2, 'a second time');
  assert.equal(await signIn(eva.kelnu), undefined);
  assert.ok(await signIn(eva.kelnu, 'Nueva#123'));
});

test('a password is confirmed only in its own session, or just after a code', async () => {
  // Null is the answer to a right password; a refusal gives a status. The comparison reduces both
  // to true or false.
  const confirma = async (password: string, token = '') =>
    (await ask('LoginService.svc/verificarUsuarioPasswordHibrida', { usuario: eva.kelnu, password }, token)) === null;
  assert.equal(await confirma('Velmora1'), false, 'nobody has signed in');
  assert.equal(await confirma('Velmora1', await signIn(kelnuDe('madre'))), false, "in somebody else's session");
  assert.equal(await confirma('Velmora1', await signIn(eva.kelnu)), true);

  const codigo = await sendCode();
  await login('validarCodigoUsuario', { ...eva, codigo });
  await login('modificarPasswordCodigo', { ...eva, codigo, passwordNuevo: 'Nueva#123' });
  // No token is sent here, unlike in the line that succeeded before. The recent code takes the
  // place of the session for a short while, so that a client can find out whether its change went
  // through.
  assert.equal(await confirma('Nueva#123'), true, 'the change, whose answer may have got lost');
  // The patient has a moment of their own for this, apart from the one on the code, which the
  // change has used up.
  velmora.paciente('verificar').codigoAceptado! -= 601_000;
  assert.equal(await confirma('Nueva#123'), false, 'long after the code');
});

test('three wrong passwords or codes, in whatever operations, close all of them for ten minutes', async () => {
  // Taken before any mistake, because nobody can sign in once the patient is blocked. The calls
  // through `enSesion` thus reach the check of the password and are not refused for lack of a
  // session.
  const token = await signIn(eva.kelnu);
  const enSesion = (operation: string, body: object) => ask(`LoginService.svc/${operation}`, body, token);
  const confirmar = (password: string) => enSesion('verificarUsuarioPasswordHibrida', { usuario: eva.kelnu, password });
  const cambiar = (passwordAnterior: string) => enSesion('modificarPassword', { passwords: { passwordAnterior, passwordNuevo: 'Nueva#123' } });
  const porCodigo = (codigo: string) => login('modificarPasswordCodigo', { ...eva, codigo, passwordNuevo: 'Nueva#123' });

  // One mistake in each of three operations, awaited in this order. Each refuses in its own way:
  // 400, no token and 409.
  assert.deepEqual([await confirmar('otra'), await signIn(eva.kelnu, 'otra'), await cambiar('otra')], [400, undefined, 409]);
  // Now the passwords are right, and all three still refuse. Confirming changes from 400 to 409,
  // which shows that the cause is the block and not the password.
  assert.deepEqual([await confirmar('Velmora1'), await signIn(eva.kelnu), await cambiar('Velmora1')], [409, undefined, 409]);
  // The block is stored as the moment at which it ends. Moving that back by 601 seconds puts it in
  // the past, as if ten minutes had gone by.
  velmora.paciente('verificar').bloqueadoHasta! -= 601_000;
  assert.equal(await confirmar('Velmora1'), null);

  const codigo = await sendCode();
  await login('validarCodigoUsuario', { ...eva, codigo });
  // The fourth attempt brings the right code and gets the same 2 as the wrong ones, so the answer
  // does not give away that it was right.
  assert.deepEqual([await porCodigo('0'), await porCodigo('0'), await porCodigo('0'), await porCodigo(codigo)], [2, 2, 2, 2]);
  // Mistakes with codes also close the operations with passwords, which shows that the count is
  // shared.
  assert.equal(await cambiar('Velmora1'), 409);
});

test('a password is set without the old one only in a session that began without a password', async () => {
  // Both people sign in through the same helper, so the different answers come from what the
  // service knows about each of them.
  const crear = async (id: string) => ask('LoginService.svc/crearPassword', { passwordNuevo: 'Nueva#123' }, await signIn(kelnuDe(id)));
  assert.deepEqual([await crear('completa'), await crear('certificado')], [403, null]);
});

test('a code expires, and the third wrong code blocks the patient', async () => {
  const codigo = await sendCode();
  const check = (texto: string) => login('validarCodigoUsuario', { ...eva, codigo: texto });
  // Here it is the sending that lies too far back, not the acceptance. The right code then gets 3,
  // for expired.
  velmora.paciente('verificar').codigo!.enviado -= 601_000;
  assert.equal(await check(codigo), 3);
  const nuevo = await sendCode();
  // The third mistake is answered with 4 in place of 2, and from then on the right code gets 4 as
  // well. All four have to be awaited in order, as the count decides the answers.
  assert.deepEqual([await check('0'), await check('0'), await check('0'), await check(nuevo)], [2, 2, 4, 4]);
  // The first step of the recovery reports the block too, although its captcha answer is right.
  assert.equal((await login('getDatosVerificacionKelnu', { ...eva, token: velmora.captcha.answer(), version: null })).estado, 2);
});

test('only a code for the deletion deletes an account, and its open sessions end with it', async () => {
  const abierta = await signIn(eva.kelnu);
  // This code was sent for a new password. It is accepted properly, so the refusal in the next
  // line is due only to its purpose.
  await login('validarCodigoUsuario', { ...eva, codigo: await sendCode() });
  assert.equal(await login('bajaUsuario', eva), 400);
  await login('validarCodigoBajaUsuario', { ...eva, codigo: await sendCode('validarDatosBajaUsuario') });
  velmora.paciente('verificar').codigo!.aceptado! -= 601_000;
  assert.equal(await login('bajaUsuario', eva), 400, 'long after it was accepted');
  // The code above has grown too old, so a new one is needed. With this one fresh and accepted,
  // the same request succeeds.
  await login('validarCodigoBajaUsuario', { ...eva, codigo: await sendCode('validarDatosBajaUsuario') });
  assert.equal(await login('bajaUsuario', eva), null);
  assert.equal(await signIn(eva.kelnu), undefined);
  // The token was valid until the deletion, and the data behind it must be out of reach with it:
  // 401, not an empty reply.
  assert.equal(await ask('CitacionService.svc/getNumeroCitasPaciente', undefined, abierta), 401);
});

test('acting for another person brings a token for their data, and a fresh start shows the holder again', async () => {
  const madre = await signIn(kelnuDe('madre'));
  // Uses `fetch` and not `ask`, because the new token comes in the `Authorization` header of the
  // reply, and `ask` returns only the body or the status.
  const cambiar = (kelnuRepresentado: string) =>
    fetch(`${velmora.origin}/Velmora/ServiciosREST/RepresentacionService.svc/getDatosBasicosPacienteRepresentado`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${madre}` },
      body: JSON.stringify({ kelnuRepresentado }),
    });
  assert.equal((await cambiar(kelnuDe('completa'))).status, 403, 'a stranger');
  assert.equal((await cambiar(kelnuDe('mia'))).status, 403, 'before the declaration');
  // Being the representative is not enough: until this declaration the same request gets 403.
  await ask('RepresentacionService.svc/setDeclaracionRepresentacion', { kelnuRepresentado: kelnuDe('mia') }, madre);
  const token = (await cambiar(kelnuDe('mia'))).headers.get('Authorization')!.split(' ')[1];
  const datos = await ask('DatosDemograficosService.svc/getDatosDemograficosPaciente', undefined, token);
  assert.equal(datos.datosPersonales.nombre, 'Mia');
  // A start with Mia's token answers with the data of Maite, the holder of the session.
  assert.equal((await ask('LoginService.svc/getObtenerDatosBasicosPacienteZELKA', inicio, token)).nombre, 'Maite');
  // The old token must still read Mia's data after that start. The start leaves it as it was, so
  // another page that holds it does not change person without notice.
  assert.deepEqual(await ask('DatosDemograficosService.svc/getDatosDemograficosPaciente', undefined, token), datos, 'after a fresh start elsewhere');
});

test('the session of a closed page ends after a while, unless one request shows that it was a slow reload', async ({ mock }) => {
  // Two sessions of the same person, so the only difference between them is the request that one
  // of them makes in time.
  const [cerrada, recargada] = [await signIn(kelnuDe('completa')), await signIn(kelnuDe('completa'))];
  // Only `setTimeout` is replaced, and it is done before the delayed sign-outs, so that their
  // timers are the simulated ones. The service runs in this same process, which is why the clock
  // here moves its timers too.
  mock.timers.enable({ apis: ['setTimeout'] });
  for (const token of [cerrada, recargada]) await login(`logoutDelayedZELKA?accessToken=${token}`, {});
  mock.timers.tick(20_000);
  // After 20 seconds the end is still pending, and this one request calls it off. Ten more seconds
  // bring the total to 30, by which time the other session has ended.
  await ask('LoginService.svc/getObtenerDatosBasicosPacienteZELKA', inicio, recargada);
  mock.timers.tick(10_000);
  assert.deepEqual(
    [cerrada, recargada].map((token) => !!velmora.tokens.sesion(token)),
    [false, true],
  );
});

test('signing out ends all tokens of the tab, also those from before a renewal, a switch and a reload, and no other tab', async () => {
  const primero = await signIn(kelnuDe('madre'));
  const { token: renovado } = await ask('LoginService.svc/refreshTokenZELKA', {}, primero);
  // Sends a request with the token `de` and returns the token that comes back in the header, as a
  // page does when it goes on with the newest one.
  const siguiente = async (address: string, body: object, de: string) => {
    const headers = { Authorization: `Bearer ${de}` };
    const { headers: reply } = await fetch(`${velmora.origin}/Velmora/ServiciosREST/${address}`, {
      method: 'POST',
      headers,
      body: JSON.stringify(body),
    });
    return reply.get('Authorization')!.split(' ')[1];
  };
  const INICIO = 'LoginService.svc/getObtenerDatosBasicosPacienteZELKA';
  // Starting from a token that is in use opens another tab, which is to live and end on its own.
  const otraPestana = await siguiente(INICIO, inicio, renovado);
  const deLeo = await siguiente('RepresentacionService.svc/getDatosBasicosPacienteRepresentado', { kelnuRepresentado: kelnuDe('leo') }, renovado);
  await login(`logoutDelayedZELKA?accessToken=${deLeo}`, {});
  // The delayed sign-out just before makes this start count as a reload of the same tab. The new
  // token therefore belongs with `primero`, `renovado` and `deLeo`, and signing out with it ends
  // those as well.
  const recargada = await siguiente(INICIO, inicio, deLeo);
  await ask('LoginService.svc/logoutZELKA', {}, otraPestana);
  const viven = () => [primero, renovado, deLeo, recargada, otraPestana].map((token) => !!velmora.tokens.sesion(token));
  // The order is that of the list in `viven`: only the last, the other tab, has ended so far.
  assert.deepEqual(viven(), [true, true, true, true, false]);
  await ask('LoginService.svc/logoutZELKA', {}, recargada);
  assert.deepEqual(viven(), [false, false, false, false, false]);
});

test('what a patient sends is in the next reply', async () => {
  const token = await signIn(kelnuDe('completa'));
  const read = (address: string) => ask(address, undefined, token);

  const informe = { titulo: 'Alta', descripcion: '', fecha: 1, centro: 'C', correo: 'a@b.example', idioma: 'es' };
  assert.equal(await ask('InformesService.svc/subirInforme', form(informe), token), 409, 'without a file');
  await ask('InformesService.svc/subirInforme', form(informe, 'alta.pdf'), token);
  // The newest report comes first, so the first entry must be the one just sent.
  const [ultimo] = await read('InformesService.svc/getMisInformes');
  assert.deepEqual([ultimo.titulo, ultimo.estadoInforme], ['Alta', 3]);

  const direccion = { necesitaConfirmar: false, vial: 'Calle del Olmo', idVial: 1, idEntidadSingular: 104, entidadSingular: 'Montarbe', portal: '1' };
  // The three groups of changes travel as JSON inside a form, so null becomes the text `null`. The
  // telephone is sent on every attempt, together with the address.
  const cambio = (cambiosLocalidad: object | null) =>
    ask(
      'DatosDemograficosService.svc/solicitarCambioDatosDemograficos',
      form({
        idioma: 'es',
        email: '',
        cambios: '[]',
        cambiosAutomaticos: '{"telefono":"600999999","telefono2":null,"email":null}',
        cambiosLocalidad: JSON.stringify(cambiosLocalidad),
        version: '1',
      }),
      token,
    );
  // Signing in is not enough: the password has to be confirmed in this same session before the
  // data may change. The next line does that.
  assert.equal(await cambio(direccion), 409, 'without the password');
  await ask('LoginService.svc/verificarUsuarioPasswordHibrida', { usuario: kelnuDe('completa'), password: 'Velmora1' }, token);
  // The first attempt is not an error but a question: the code says that the change needs
  // confirming. Sending the same address with `necesitaConfirmar: true` gives the consent and gets
  // `OK`.
  assert.equal((await cambio(direccion)).codigo, 'Requiere_confirmacion_zona_basica');
  assert.equal((await cambio({ ...direccion, necesitaConfirmar: true })).codigo, 'OK');
  const { direccionCodificada, datosContactoTIS } = await read('DatosDemograficosService.svc/getDatosDemograficosPaciente');
  assert.deepEqual([direccionCodificada.localidad, datosContactoTIS.telefono], ['Montarbe', '600999999']);
});

const datos: Peticion = ['LoginService.svc/getObtenerDatosBasicosPacienteZELKA', inicio];
/**
 * One request with two rows in the table below: the address has to show up in the basic data and
 * in the information for booking.
 */
const correoParaAvisos: Peticion = [
  'ConfiguracionUsuarioService.svc/setDatosConfiguracion',
  {
    datosConfiguracion: { kelnuRepresentante: kelnuDe('completa'), kelnuRepresentado: null, telefono1: '600', email1: 'nuevo@correo.example' },
    revisaDatos: true,
  },
];
const covid = 'Covid19Service.svc';
const tomas = 'GestionTomasService.svc';
const estrecho = { nombre: 'Eva', apellido1: 'Gil', telefono: '600200009', ambito: '1' };
/**
 * The date and the kind are texts, because these fields go into a form. `llamar` takes them from
 * `form.fields` and then ignores the body, which is null in that row.
 */
const imagen = { titulo: 'Ojo', descripcion: '', fechaImagen: '1', tipoImagen: '1', email: '', idioma: 'es' };

/** What Ana sends, what she reads before and after, and which part of it changes. */
const cambios: [string, Peticion, Peticion, (reply: any) => unknown, before: unknown, after: unknown][] = [
  [
    'notifications are read',
    ['BuzonAvisosService.svc/modificarNotificacionesLeidasPaciente', { idsNotif: { ids: [], leido: true } }],
    ['BuzonAvisosService.svc/getNumeroNotificacionesPaciente?tipo=todas&noleidas=1'],
    (n) => n,
    3,
    0,
  ],
  [
    'an alarm is to be measured again',
    [`${tomas}/setTomaPacienteHoy`, { toma: { dgps: [{ codigo: 'GCAPB', value: '300' }] } }],
    [`${tomas}/getDgpsPendientesPaciente`],
    ({ dgps }) => dgps.map(({ codigo, value }: any) => [codigo, value]),
    [],
    [['GCAPB', 300]],
  ],
  [
    'a contact is added',
    [`${covid}/setContactoCoronavirus`, { envioContacto: { idCaso: `C-${kelnuDe('completa')}`, contacto: estrecho, tipoCambio: 1 } }],
    [`${covid}/getCasoCoronavirus`],
    ({ contactos }) => contactos.at(-1).nombre,
    'Jon',
    'Eva',
  ],
  [
    'a certificate is made',
    [`${covid}/getGenerarCertificadoVerde?tipoCertificado=1`],
    [`${covid}/getReferenciasCertificadosVerdes`],
    (c) => c.length,
    3,
    4,
  ],
  [
    'pictures are sent',
    [
      'PropuestaImagenesService.svc/enviarPropuestaImagenes',
      null,
      { fields: imagen, files: [{ name: 'a.png', type: 'image/png', size: 1 }], order: [] },
    ],
    ['PropuestaImagenesService.svc/getTodasMisImagenes'],
    ([ultima]) => ultima.titulo,
    'Mancha en el brazo',
    'Ojo',
  ],
  [
    'the survey after a consultation is answered',
    ['VideoconsultasService.svc/enviarEncuestaVideoconsulta', { datosAcceso: {}, tipoAcceso: 1, encuesta: '{}' }],
    ['VideoconsultasService.svc/getEstadoFinVideoconsulta', { datosAcceso: {}, tipoAcceso: 1 }],
    ({ mostrarEncuesta }) => mostrarEncuesta,
    true,
    false,
  ],
  [
    'notices are switched off',
    ['NotificacionesPushService.svc/unregisterDevice', { datos: { deviceId: 'D', registrationId: 'push-D', dispositivo: 1, notificaciones: false } }],
    datos,
    ({ notificaciones }) => notificaciones,
    true,
    false,
  ],
  ['the language is chosen', ['LoginService.svc/setIdioma', { idioma: 'eu' }], datos, ({ idioma }) => idioma, undefined, 'eu'],
  ['the address for notices is changed', correoParaAvisos, datos, ({ email }) => email, 'ana.ferran@correo.example', 'nuevo@correo.example'],
  [
    'a booking reminds at the address for notices',
    correoParaAvisos,
    ['CitacionService.svc/getInformacionBasicaCitacion'],
    ({ email }) => email,
    'ana.ferran@correo.example',
    'nuevo@correo.example',
  ],
];

// Calls go through `llamar`, so no sign-in is needed and the three people can be used side by
// side.
test('a task after signing in does not come back once it is done', async () => {
  const [noa, blas, pau] = ['novedades', 'reactivar', 'pendiente'].map((id) => velmora.paciente(id));
  await llamar(velmora, noa, 'LoginService.svc/aceptarActualizaciones', { version: '32', tipo: 'web' });
  await llamar(velmora, blas, 'LoginService.svc/reactivarUsuario');
  await llamar(velmora, pau, 'LoginService.svc/aceptarCondiciones');
  // Noa accepted version 32 on the web. The versions 33 and 34 must stay, so accepting one does
  // not clear the whole list.
  const quedan = (await llamar(velmora, noa, ...datos)).nuevasVersiones;
  assert.deepEqual(
    quedan.map(({ idVersion }: any) => idVersion),
    ['33', '34'],
    'the note for the phone, and the one that nobody can read yet',
  );
  assert.equal((await llamar(velmora, blas, ...datos)).fechaEliminacion, null);
  assert.equal((await llamar(velmora, pau, ...datos)).condiciones, 0);
});

test('an alarm whose value is emptied no longer has to be measured again', async () => {
  const pedir = (operation: string, body?: object) => llamar(velmora, velmora.paciente('completa'), `${tomas}/${operation}`, body);
  // The id that the service gave to the reading is needed to change it in the next step. The value
  // 300 is one that raises an alarm, as the table above also relies on.
  const [{ id }] = (await pedir('setTomaPacienteHoy', { toma: { dgps: [{ codigo: 'GCAPB', value: '300' }] } })).dgps;
  const [vaciado] = (await pedir('modificarDgpsPaciente', { dgps: [{ id, codigo: 'GCAPB', value: null }] })).dgps;
  assert.deepEqual((await pedir('getDgpsPendientesPaciente')).dgps, []);
  // The emptied reading comes back with id 0 and without the two alarm fields. They are undefined
  // and not null because `llamar` passes the reply through JSON, which drops absent values.
  assert.deepEqual([vaciado.id, vaciado.tipoAlarma, vaciado.idMensaje], [0, undefined, undefined]);
});

// The tests are registered while the module loads, when no service runs yet. That is why `ana` is
// looked up inside the test, in the service started for it.
for (const [name, sent, read, of, before, after] of cambios) {
  test(`${name}, and the next reply knows it`, async () => {
    const ana = velmora.paciente('completa');
    // The value before is checked too. Without it a row could pass although the request changed
    // nothing, simply because the expected value was there from the start.
    assert.deepEqual(of(await llamar(velmora, ana, ...read)), before);
    // The spread fills address, body and upload in that order; what a row leaves out falls back to
    // the null defaults of `llamar`.
    await llamar(velmora, ana, ...sent);
    assert.deepEqual(of(await llamar(velmora, ana, ...read)), after);
  });
}
