import { OrigenVideoconsulta } from '../../config/app-constants';
import { boolean, integer, loose, record, text, type Infer } from '../../http/schema';

export enum EstadoVideoconsulta {
  activo = 1,
  tokenCaducado = 2,
  expirado = 3,
  /** The patient did not come. */
  finalizada = 5,
  /** It is by telephone now. */
  cambioModalidad = 6,
}

/** What lets a patient into one consultation. It travels whole: what another way in would need is null. */
export class VideoConsultaInputDto {
  authToken: string | null = null;
  idCitaOrigen: string | null = null;
  idProductoOrigen: string | null = null;
  fechaInicio: string | null = null;
  guidPacienteQXVideo: string | null = null;
  guidProfesionalQXVideo: string | null = null;

  /** The values of the way in, in the order of its fields. */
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
export type DatosProfesional = Infer<typeof datosProfesional>;

/** What the meeting service needs to let the patient in, and who meets. */
export const infoVideoconsulta = record('schemaInfoVideoconsulta', {
  accessToken: text.orNull.optional,
  /** To be exchanged for an access token, where there is none. */
  guestToken: loose<string | null>(),
  idVideoconsulta: text.orNull.optional,
  idCita: text.orNull.optional,
  pin: text.orNull.optional,
  /** An `EstadoVideoconsulta`; anything else is a link that leads nowhere. */
  estado: integer.orNull.optional,
  datosPaciente: record('schemaDatosPaciente', {
    nombre: text.orNull.optional,
    apellidos: text.orNull.optional,
    kelnu: text.orNull.optional,
  }).orNull.optional,
  datosProfesional: datosProfesional.optional,
});
export type InfoVideoconsulta = Infer<typeof infoVideoconsulta>;

/** What is offered once the consultation is over. */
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
