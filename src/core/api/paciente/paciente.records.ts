import { boolean, integer, list, loose, present, record, text, type Infer } from '../../http/schema';
import type { TextoIdioma } from '../../texts/i18n.service';

/** A part of the app that the server opens, or closes with its own text. Without `codigo` or `acceso`, it gives no permission. */
export const seccion = record('schemaSeccion', {
  codigo: text.orNull.optional,
  acceso: text.orNull.optional,
  msgAdicional: loose<TextoIdioma>(),
});
export type Seccion = Infer<typeof seccion>;

/** New features of a version, for the app, the web or both. */
export const infoVersion = record('schemaInfoVersion', {
  idVersion: text.orNull.optional,
  fecha: integer.optional,
  dispositivo: integer.optional,
  textoEs: loose<string | null>(),
  textoEu: loose<string | null>(),
});
export type InfoVersion = Infer<typeof infoVersion>;
const infoVersiones = list('schemaInfoVersiones', infoVersion);

/** A person for whom the signed-in patient acts. All fields may be missing, so that one odd record does not block the sign-in. */
export const representado = record('schemaRepresentado', {
  kelnu: text.orNull.optional,
  nombre: text.orNull.optional,
  apellido1: text.orNull.optional,
  apellido2: text.orNull.optional,
  fechaNacimiento: integer.orNull.optional,
  genero: text.orNull.optional,
  tipoRepresentacion: integer.orNull.optional,
  /** Days until the person turns 16; -1 when that day has passed and the person must renew their credential. */
  numDiasMenor16: integer.orNull.optional,
  checkRepresentante: boolean.orNull.optional,
});
export type Representado = Infer<typeof representado>;

/**
 * The reply that completes every sign-in and every switch of person: who the person is, what they must still do, and which
 * parts are open to them.
 */
export const datosPersonales = record('schemaDatosPersonales', {
  nombre: text.orNull,
  apellido1: text.orNull,
  apellido2: text.orNull,
  kelnu: text.orNull,
  cambioPass: integer,
  condiciones: integer.optional,
  encuesta: integer.optional,
  tour: integer.optional,
  sinPassword: boolean.optional,
  credencialAcceso: integer.optional,
  fechaUltimoLoginExitoso: integer.orNull.optional,
  secciones: list('schemaSecciones', seccion),
  /** Notes for every kind of device. The list must be there, but an odd note in it does not block the sign-in. */
  nuevasVersiones: present<InfoVersion[] | null>(),
  /** The server also sends these two lists, but the app does not use them. */
  nuevasVersionesWeb: infoVersiones.optional,
  nuevasVersionesApp: infoVersiones.optional,
  accessToken: text.orNull.optional,
  representados: list('schemaRepresentados', representado).optional,
  esRepresentado: boolean.optional,
  avisoRepresentante: loose<TextoIdioma | null>(),
  /** The new access token. It comes only in the reply that exchanges the identity server's code. */
  token: loose<string | null>(),
  idioma: loose<string | null>(),
  verificacionUsuarioEstado: loose<ResultadoVerificacionTarjeta | null>(),
  tiempoBloqueo: loose<number | null>(),
  nif: loose<string | null>(),
  email: loose<string | null>(),
  telefono: loose<string | null>(),
  domicilio: loose<string | null>(),
  localidad: loose<string | null>(),
  codigoPostal: loose<string | null>(),
  nivelAcceso: loose<number | null>(),
  revisaDatos: loose<number | null>(),
  notificaciones: loose<boolean | null>(),
  menorPediatria: loose<boolean | null>(),
  mostrarTestVideollamadas: loose<boolean | null>(),
  avisoVideollamadas: loose<boolean | null>(),
  /** Days until the person turns 16; -1 when that day has passed. */
  menor16: loose<number | null>(),
  tipoDestacadoCitacion: loose<TipoDestacadoCitacion | null>(),
  versionApp: loose<string | null>(),
  usuarioConcurrente: loose<boolean | null>(),
  citasPolling: loose<boolean | null>(),
  fechaEliminacion: loose<number | null>(),
});
export type DatosBasicosPaciente = Infer<typeof datosPersonales>;

/** The booking campaign that the home page shows first. */
export enum TipoDestacadoCitacion {
  ninguno = 0,
  otonio = 1,
  covid = 2,
}

/** The way in which the patient signed in. */
export enum TipoAcceso {
  defaultWeb = 0,
  defaultApp = 1,
  touch = 2,
  face = 3,
}

/** The answer to a patient code whose owner must prove their identity. */
export enum ResultadoVerificacionTarjeta {
  Ok = 1,
  BloqueadoTemp = 2,
  NoValido = 3,
  Nif = 4,
  FechaNac = 5,
  Fallecido = 6,
  DiezDias = 7,
  Captcha = 8,
  PassRepresentante = 9,
  PendienteAcreditacion = 10,
}

/** The answer to the identity data of a patient who needs a security code. */
export enum ResultadoEnvioCodigo {
  OkSMS = 1,
  OkEmail = 2,
  DatosNoValidos = 3,
  UsuarioSinEmail = 4,
  Captcha = 5,
  UsuarioRepresentadoBloqueado = 6,
  AccesoDenegado = 7,
}

/** The answer to a security code. */
export enum ResultadoVerificacionCodigo {
  Ok = 1,
  CodigoNoValido = 2,
  CodigoCaducado = 3,
  ValidacionBloqueada = 4,
}

/** The answer to a new password. */
export enum ResultadoCambioPassword {
  Ok = 1,
  CodigoNoValido = 2,
  CodigoCaducado = 3,
  ContrasenaRepetida = 4,
  ContrasenaActualFormatoIncorrecto = 5,
}

export interface VerificacionKelnu {
  estado: ResultadoVerificacionTarjeta;
  /** Seconds. */
  tiempoBloqueo?: number | null;
  noEmail?: boolean;
}

export interface EnvioCodigo {
  estado: ResultadoEnvioCodigo;
  /** The destination of the code, partly hidden, so that it may be shown. */
  destino?: string | null;
}

export enum Genero {
  hombre = 'H',
  mujer = 'M',
}

export enum TipoRepresentacion {
  padre = 1,
  madre = 2,
  tutor = 3,
}
