import { randomInt } from 'node:crypto';
import {
  ResultadoCambioPassword,
  ResultadoEnvioCodigo,
  ResultadoVerificacionCodigo,
  ResultadoVerificacionTarjeta,
  type EnvioCodigo,
  type VerificacionKelnu,
} from '@core/api/paciente/paciente.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { Refusal, type Call } from '../world/call';
import type { CodigoEnviado, Paciente, Sesion } from '../world/personas';
import { nacimiento } from '../world/tiempo';
import type { World } from '../world/world';

/** A code is valid for ten minutes, and so is the proof that it gives. Three wrong passwords or codes block the patient for the same time. */
const VIGENCIA = 600_000;
const INTENTOS = 3;

/** The person that a request is about: the owner of the code in it, or, while a session waits for its verification, the session's holder. */
export function verificado({ body, sesion, world }: Call): Paciente | undefined {
  if (!body.kelnu) return sesion?.titular;
  return world.pacientes.find(({ datos, baja }) => datos.kelnu === body.kelnu && !baja);
}

const bloqueo = ({ bloqueadoHasta = 0 }: Paciente) => Math.max(0, Math.ceil((bloqueadoHasta - Date.now()) / 1000));

/**
 * Every operation that checks a password or a code asks here whether it is right. So nobody can go on guessing with another
 * operation. After three wrong ones in a row, not even the right one is accepted for a while.
 */
function acierta(paciente: Paciente, fallos: 'fallosPassword' | 'fallosCodigo', bien: boolean): boolean {
  if (bloqueo(paciente)) return false;
  const seguidos = bien ? 0 : (paciente[fallos] ?? 0) + 1;
  paciente[fallos] = seguidos % INTENTOS;
  if (seguidos === INTENTOS) paciente.bloqueadoHasta = Date.now() + VIGENCIA;
  return bien;
}

const esSuPassword = (paciente: Paciente, password: string) => acierta(paciente, 'fallosPassword', paciente.password === password);

/** Refuses a sign-in with a wrong password. */
export function exigirPassword(paciente: Paciente | undefined, password: string): asserts paciente {
  if (paciente && esSuPassword(paciente, password)) return;
  const tiempoBloqueo = paciente && bloqueo(paciente);
  throw new Refusal(401, '', tiempoBloqueo ? { tiempoBloqueo } : null);
}

const DEMASIADOS = {
  es: 'Se han escrito varias contraseñas o códigos incorrectos. Por seguridad, espera diez minutos antes de volver a intentarlo.',
  eu: 'Hainbat pasahitz edo kode oker idatzi dira. Segurtasunagatik, itxaron hamar minutu berriro saiatu aurretik.',
};

/** Refuses a wrong password of somebody who is already inside. They read why the right one is refused, too. */
export function confirmarPassword(paciente: Paciente, password: string): void {
  if (esSuPassword(paciente, password)) return;
  if (!bloqueo(paciente)) throw new Refusal(400, 'Contraseña incorrecta');
  throw new Refusal(409, '', { detail: DEMASIADOS[paciente.datos.idioma === 'eu' ? 'eu' : 'es'] });
}

/** True for ten minutes after the service has accepted a code of this person, also when the code has been used. */
export const recienIdentificado = ({ codigoAceptado = 0 }: Paciente) => codigoAceptado + VIGENCIA > Date.now();

const credencial = ({ datos }: Paciente) => datos.credencialAcceso ?? CredencialAcceso.cnc;

export const tieneCertificado = (titular: Paciente) => credencial(titular) === CredencialAcceso.certificadoOEquivalente;

/** Somebody who signed in with a password changes it with the old one. */
export function exigirCertificado(titular: Paciente): void {
  if (!tieneCertificado(titular)) throw new Refusal(403);
}

/**
 * A new password is sent to these contact data, so only a person who knows the old one may change them. A person with a
 * certificate has no password to confirm.
 */
export function exigirPropietario({ titular, passwordComprobado = 0 }: Sesion): void {
  const conPassword = credencial(titular) === CredencialAcceso.cnc;
  if (conPassword && passwordComprobado + VIGENCIA < Date.now()) throw new Refusal(409, 'Conflicto', { detail: 'Falta confirmar la contraseña.' });
}

/** What the person has to prove: the document if the service knows it, or else the birth date. */
function datoPedido({ datos }: Paciente): ResultadoVerificacionTarjeta {
  const { Nif, FechaNac } = ResultadoVerificacionTarjeta;
  const pedido = [Nif, FechaNac].find((dato) => dato === datos.verificacionUsuarioEstado);
  return pedido ?? (datos.nif ? Nif : FechaNac);
}

/** @param humano true when the captcha's answer was correct */
export function comprobarKelnu(paciente: Paciente | undefined, humano: boolean): VerificacionKelnu {
  const { Captcha, NoValido, BloqueadoTemp } = ResultadoVerificacionTarjeta;
  if (!humano) return { estado: Captcha };
  if (!paciente) return { estado: NoValido };
  const tiempoBloqueo = bloqueo(paciente);
  return tiempoBloqueo ? { estado: BloqueadoTemp, tiempoBloqueo } : { estado: datoPedido(paciente), noEmail: !paciente.datos.email };
}

/** Checks the identity and sends a code, by SMS unless e-mail is asked for. */
export function enviarCodigo(paciente: Paciente | undefined, humano: boolean, { body, world }: Call, para: CodigoEnviado['para']): EnvioCodigo {
  const { Captcha, DatosNoValidos, AccesoDenegado, UsuarioSinEmail, OkEmail, OkSMS } = ResultadoEnvioCodigo;
  if (!humano) return { estado: Captcha };
  if (!paciente || !identifica(paciente, body)) return { estado: DatosNoValidos };
  if (bloqueo(paciente)) return { estado: AccesoDenegado };
  const { email, telefono } = paciente.datos;
  const porEmail = body.envioEmail || !telefono;
  if (porEmail && !email) return { estado: UsuarioSinEmail };
  return { estado: porEmail ? OkEmail : OkSMS, destino: nuevoCodigo(world, paciente, porEmail ? email! : telefono!, para) };
}

function identifica(paciente: Paciente, { nif, timestampFechaNacimiento }: any): boolean {
  if (datoPedido(paciente) === ResultadoVerificacionTarjeta.Nif) return String(nif).replace(/[\s-]/g, '').toUpperCase() === paciente.datos.nif;
  return Number(timestampFechaNacimiento) === nacimiento(paciente.fechaNacimiento);
}

/** Sends a new code, and returns its destination as the patient may see it. */
export function nuevoCodigo(world: World, paciente: Paciente, destino: string, para: CodigoEnviado['para']): string {
  paciente.codigo = { texto: String(randomInt(100_000, 1_000_000)), para, destino, enviado: Date.now() };
  world.deliver?.(paciente, paciente.codigo);
  return destino.replace(/^.+(?=\d{3}$)|(?<=^.)[^@]+/, (hidden) => '*'.repeat(hidden.length));
}

const esSuCodigo = (paciente: Paciente, texto: string) => acierta(paciente, 'fallosCodigo', paciente.codigo?.texto === texto);

export function comprobarCodigo(paciente: Paciente | undefined, texto: string, para: CodigoEnviado['para']): ResultadoVerificacionCodigo {
  const { Ok, CodigoNoValido, CodigoCaducado, ValidacionBloqueada } = ResultadoVerificacionCodigo;
  if (!paciente) return CodigoNoValido;
  if (bloqueo(paciente)) return ValidacionBloqueada;
  const { codigo } = paciente;
  if (!codigo || codigo.para !== para) return CodigoNoValido;
  if (codigo.enviado + VIGENCIA < Date.now()) return CodigoCaducado;
  if (!esSuCodigo(paciente, texto)) return bloqueo(paciente) ? ValidacionBloqueada : CodigoNoValido;
  // The answer may have got lost, so the same code is accepted again. This does not make it valid for longer.
  codigo.aceptado ??= Date.now();
  paciente.codigoAceptado = codigo.aceptado;
  return Ok;
}

/** True when a code of this person was accepted within the last ten minutes. */
export const acreditado = ({ codigo }: Paciente, para: CodigoEnviado['para']) =>
  codigo?.para === para && !!codigo.aceptado && codigo.aceptado + VIGENCIA > Date.now();

/** Sets a new password by code. The code then no longer works. */
export function cambiarPorCodigo(paciente: Paciente | undefined, codigo: string, nueva: string, call: Call): ResultadoCambioPassword {
  const { Ok, CodigoNoValido, CodigoCaducado, ContrasenaRepetida } = ResultadoCambioPassword;
  if (!paciente?.codigo?.aceptado || paciente.codigo.para !== 'contrasena') return CodigoNoValido;
  if (!acreditado(paciente, 'contrasena')) return CodigoCaducado;
  if (!esSuCodigo(paciente, codigo)) return CodigoNoValido;
  if (paciente.password === nueva) return ContrasenaRepetida;
  guardarPassword(paciente, nueva, call);
  return Ok;
}

/**
 * Saves a person's own password. With one, the person counts as verified, and the app has nothing left to ask. Only the
 * session that sets it goes on, with all its tabs, because somebody else may be reading in the others.
 */
export function guardarPassword(paciente: Paciente, nueva: string, { world, sesion }: Call): void {
  world.tokens.endOthers(paciente, sesion);
  paciente.password = nueva;
  paciente.datos = {
    ...paciente.datos,
    cambioPass: 0,
    sinPassword: false,
    usuarioConcurrente: false,
    verificacionUsuarioEstado: ResultadoVerificacionTarjeta.Ok,
  };
  delete paciente.codigo;
}
