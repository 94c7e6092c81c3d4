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

/** A code is valid for ten minutes, and so is the proof that it gives. Three wrong codes block the patient for the same time. */
const VIGENCIA = 600_000;
const INTENTOS = 3;
/** After this many wrong passwords in a row the service confirms none, not even the right one. */
const CONFIRMACIONES = 5;

/** The person that a request is about: the owner of the code in it, or, while a session waits for its verification, the session's holder. */
export function verificado({ body, sesion, world }: Call): Paciente | undefined {
  if (!body.kelnu) return sesion?.titular;
  return world.pacientes.find(({ datos, baja }) => datos.kelnu === body.kelnu && !baja);
}

const bloqueo = ({ bloqueadoHasta = 0 }: Paciente) => Math.max(0, Math.ceil((bloqueadoHasta - Date.now()) / 1000));

/** Refuses a wrong password, and any password while its owner is blocked. The third wrong password in a row blocks the owner. */
export function exigirPassword(paciente: Paciente | undefined, password: string): asserts paciente {
  if (!paciente) throw new Refusal(401);
  if (!bloqueo(paciente)) {
    const bien = paciente.password === password;
    paciente.fallosPassword = bien ? 0 : (paciente.fallosPassword ?? 0) + 1;
    if (bien) return;
    if (paciente.fallosPassword % INTENTOS === 0) paciente.bloqueadoHasta = Date.now() + VIGENCIA;
  }
  const tiempoBloqueo = bloqueo(paciente);
  throw new Refusal(401, '', tiempoBloqueo ? { tiempoBloqueo } : null);
}

/** The service tells only the owner of a password whether it is right: in the owner's session, or for ten minutes after it accepts their code. */
export function confirmaPassword(paciente: Paciente | undefined, password: string, enSuSesion: boolean): boolean {
  if (!paciente) return false;
  const { codigoAceptado = 0, fallosConfirmacion = 0 } = paciente;
  if ((!enSuSesion && codigoAceptado + VIGENCIA < Date.now()) || fallosConfirmacion >= CONFIRMACIONES) return false;
  const bien = paciente.password === password;
  paciente.fallosConfirmacion = bien ? 0 : fallosConfirmacion + 1;
  return bien;
}

/**
 * A new password is sent to these contact data, so only a person who knows the old one may change them. A person with a
 * certificate has no password to confirm.
 */
export function exigirPropietario({ titular, passwordComprobado = 0 }: Sesion): void {
  const conPassword = (titular.datos.credencialAcceso ?? CredencialAcceso.cnc) === CredencialAcceso.cnc;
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
export function enviarCodigo(paciente: Paciente | undefined, humano: boolean, body: any, para: CodigoEnviado['para']): EnvioCodigo {
  const { Captcha, DatosNoValidos, AccesoDenegado, UsuarioSinEmail, OkEmail, OkSMS } = ResultadoEnvioCodigo;
  if (!humano) return { estado: Captcha };
  if (!paciente || !identifica(paciente, body)) return { estado: DatosNoValidos };
  if (bloqueo(paciente)) return { estado: AccesoDenegado };
  const { email, telefono } = paciente.datos;
  const porEmail = body.envioEmail || !telefono;
  if (porEmail && !email) return { estado: UsuarioSinEmail };
  return { estado: porEmail ? OkEmail : OkSMS, destino: nuevoCodigo(paciente, porEmail ? email! : telefono!, para) };
}

function identifica(paciente: Paciente, { nif, timestampFechaNacimiento }: any): boolean {
  if (datoPedido(paciente) === ResultadoVerificacionTarjeta.Nif) return String(nif).replace(/[\s-]/g, '').toUpperCase() === paciente.datos.nif;
  return Number(timestampFechaNacimiento) === nacimiento(paciente.fechaNacimiento);
}

/** Stores a new code, and returns its destination as the patient may see it. */
export function nuevoCodigo(paciente: Paciente, destino: string, para: CodigoEnviado['para']): string {
  paciente.codigo = { texto: String(randomInt(100_000, 1_000_000)), para, destino, enviado: Date.now() };
  return destino.replace(/^.+(?=\d{3}$)|(?<=^.)[^@]+/, (hidden) => '*'.repeat(hidden.length));
}

export function comprobarCodigo(paciente: Paciente | undefined, texto: string, para: CodigoEnviado['para']): ResultadoVerificacionCodigo {
  const { Ok, CodigoNoValido, CodigoCaducado, ValidacionBloqueada } = ResultadoVerificacionCodigo;
  if (!paciente) return CodigoNoValido;
  if (bloqueo(paciente)) return ValidacionBloqueada;
  const { codigo } = paciente;
  if (!codigo || codigo.para !== para) return CodigoNoValido;
  if (codigo.enviado + VIGENCIA < Date.now()) return CodigoCaducado;
  if (codigo.texto === texto) {
    // The answer may have got lost, so the same code is accepted again. This does not make it valid for longer.
    codigo.aceptado ??= Date.now();
    paciente.codigoAceptado = codigo.aceptado;
    delete paciente.fallosCodigo;
    delete paciente.fallosConfirmacion;
    return Ok;
  }
  paciente.fallosCodigo = (paciente.fallosCodigo ?? 0) + 1;
  if (paciente.fallosCodigo < INTENTOS) return CodigoNoValido;
  paciente.bloqueadoHasta = Date.now() + VIGENCIA;
  delete paciente.fallosCodigo;
  delete paciente.codigo;
  return ValidacionBloqueada;
}

/** True when a code of this person was accepted within the last ten minutes. */
export const acreditado = ({ codigo }: Paciente, para: CodigoEnviado['para']) =>
  codigo?.para === para && !!codigo.aceptado && codigo.aceptado + VIGENCIA > Date.now();

/** Sets a new password by code. The code then no longer works. */
export function cambiarPorCodigo(paciente: Paciente | undefined, codigo: string, nueva: string): ResultadoCambioPassword {
  const { Ok, CodigoNoValido, CodigoCaducado, ContrasenaRepetida } = ResultadoCambioPassword;
  if (!paciente?.codigo?.aceptado || paciente.codigo.texto !== codigo || paciente.codigo.para !== 'contrasena') return CodigoNoValido;
  if (!acreditado(paciente, 'contrasena')) return CodigoCaducado;
  if (paciente.password === nueva) return ContrasenaRepetida;
  guardarPassword(paciente, nueva);
  return Ok;
}

/** Saves a person's own password. With one, the person counts as verified, and the app has nothing left to ask. */
export function guardarPassword(paciente: Paciente, nueva: string): void {
  paciente.password = nueva;
  paciente.datos = { ...paciente.datos, cambioPass: 0, sinPassword: false, verificacionUsuarioEstado: ResultadoVerificacionTarjeta.Ok };
  delete paciente.codigo;
}
