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

/** A code is good for ten minutes, and so is the proof that it gave. As long lasts the block after three wrong ones. */
const VIGENCIA = 600_000;
const INTENTOS = 3;

/** Whom a request is about: the code it names, or, where a session waits for its verification, that session's person. */
export function verificado({ body, sesion, world }: Call): Paciente | undefined {
  if (!body.kelnu) return sesion?.titular;
  return world.pacientes.find(({ datos, baja }) => datos.kelnu === body.kelnu && !baja);
}

const bloqueo = ({ bloqueadoHasta = 0 }: Paciente) => Math.max(0, Math.ceil((bloqueadoHasta - Date.now()) / 1000));

/** Refuses a wrong password, and every one while its owner is blocked. The third wrong one in a row blocks. */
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

/** What a new password is sent to changes only for whoever knows the old one. Those with a certificate have none to be asked for. */
export function exigirPropietario({ titular, passwordComprobado = 0 }: Sesion): void {
  const conPassword = (titular.datos.credencialAcceso ?? CredencialAcceso.cnc) === CredencialAcceso.cnc;
  if (conPassword && passwordComprobado + VIGENCIA < Date.now()) throw new Refusal(409, 'Conflicto', { detail: 'Falta confirmar la contraseña.' });
}

/** What the person has to prove: the document where the service knows it, else the birth date. */
function datoPedido({ datos }: Paciente): ResultadoVerificacionTarjeta {
  const { Nif, FechaNac } = ResultadoVerificacionTarjeta;
  const pedido = [Nif, FechaNac].find((dato) => dato === datos.verificacionUsuarioEstado);
  return pedido ?? (datos.nif ? Nif : FechaNac);
}

/** @param humano the captcha's answer was good */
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

/** Gives the destination as the patient may see it. */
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
    // Its answer may have got lost: the same code is right once more, and no longer for that.
    codigo.aceptado ??= Date.now();
    delete paciente.fallosCodigo;
    return Ok;
  }
  paciente.fallosCodigo = (paciente.fallosCodigo ?? 0) + 1;
  if (paciente.fallosCodigo < INTENTOS) return CodigoNoValido;
  paciente.bloqueadoHasta = Date.now() + VIGENCIA;
  delete paciente.fallosCodigo;
  delete paciente.codigo;
  return ValidacionBloqueada;
}

/** Whether a code of the person was accepted just before. */
export const acreditado = ({ codigo }: Paciente, para: CodigoEnviado['para']) =>
  codigo?.para === para && !!codigo.aceptado && codigo.aceptado + VIGENCIA > Date.now();

/** A new password by code; the code is spent once it has served. */
export function cambiarPorCodigo(paciente: Paciente | undefined, codigo: string, nueva: string): ResultadoCambioPassword {
  const { Ok, CodigoNoValido, CodigoCaducado, ContrasenaRepetida } = ResultadoCambioPassword;
  if (!paciente?.codigo?.aceptado || paciente.codigo.texto !== codigo || paciente.codigo.para !== 'contrasena') return CodigoNoValido;
  if (!acreditado(paciente, 'contrasena')) return CodigoCaducado;
  if (paciente.password === nueva) return ContrasenaRepetida;
  guardarPassword(paciente, nueva);
  return Ok;
}

/** With a password of their own, people are who they say they are, and nothing is left to ask. */
export function guardarPassword(paciente: Paciente, nueva: string): void {
  paciente.password = nueva;
  paciente.datos = { ...paciente.datos, cambioPass: 0, sinPassword: false, verificacionUsuarioEstado: ResultadoVerificacionTarjeta.Ok };
  delete paciente.codigo;
}
