import { OrigenVideoconsulta } from '../../config/app-constants';
import { boolean, integer, loose, record, text, type Infer } from '../../http/schema';

export enum EstadoVideoconsulta {
  activo = 1,
  tokenCaducado = 2,
  expirado = 3,
  /** The patient did not come. */
  finalizada = 5,
  /** The consultation is now by telephone. */
  cambioModalidad = 6,
}

/** The data that lets a patient into a consultation. All fields are always sent; those of other ways in are null. */
export class VideoConsultaInputDto {
  authToken: string | null = null;
  idCitaOrigen: string | null = null;
  idProductoOrigen: string | null = null;
  fechaInicio: string | null = null;
  guidPacienteQXVideo: string | null = null;
  guidProfesionalQXVideo: string | null = null;

  /** Takes the values of the given way in, in the order of its fields. */
  constructor(
    readonly origen: OrigenVideoconsulta,
    ...[primero = null, segundo = null, tercero = null]: (string | null | undefined)[]
  ) {
    if (origen === OrigenVideoconsulta.aviso) [this.guidPacienteQXVideo, this.guidProfesionalQXVideo] = [primero, segundo];
    else if (origen === OrigenVideoconsulta.llamada) this.authToken = primero;
    else [this.idCitaOrigen, this.idProductoOrigen, this.fechaInicio] = [primero, segundo, tercero];
  }
}

export const datosProfesional = record('schemaDatosProfesional', {
  nombre: text.orNull.optional,
  apellidos: text.orNull.optional,
}).orNull;

/** The data with which the meeting service lets the patient in, and the two people who meet. */
export const infoVideoconsulta = record('schemaInfoVideoconsulta', {
  accessToken: text.orNull.optional,
  /** The room exchanges this for an access token when it has none. */
  guestToken: loose<string | null>(),
  idVideoconsulta: text.orNull.optional,
  idCita: text.orNull.optional,
  pin: text.orNull.optional,
  /** An `EstadoVideoconsulta`. Any other value means that the link is not valid. */
  estado: integer.orNull.optional,
  datosPaciente: record('schemaDatosPaciente', {
    nombre: text.orNull.optional,
    apellidos: text.orNull.optional,
    kelnu: text.orNull.optional,
  }).orNull.optional,
  datosProfesional: datosProfesional.optional,
});
export type InfoVideoconsulta = Infer<typeof infoVideoconsulta>;

/** What the patient is offered after the consultation. */
export const estadoFinVideoconsulta = record('schemaEstadoFinVideoconsulta', {
  mostrarEncuesta: boolean.orNull.optional,
  nPrescripciones: integer.orNull.optional,
  justificanteVantea: boolean.orNull.optional,
});
export type EstadoFinVideoconsulta = Infer<typeof estadoFinVideoconsulta>;

export enum CodigoErrorVideoconsulta {
  generic = 0,
  retryInfo = 1,
  retryRegister = 2,
  retryJoin = 3,
  retryMedia = 4,
  testFail = 5,
  webexFail = 6,
}

export interface ErrorVideoconsulta {
  errorCode: CodigoErrorVideoconsulta;
  stackTrace: string;
}

export interface UserAgentInfo {
  userAgent: string;
  isMobile: boolean;
  isPhoneApp: boolean;
}
