import { boolean, integer, list, loose, record, text, type Infer } from '../../http/schema';

export enum TipoCertificadoCovid {
  vacunacion = 1,
  pruebasDiagnosticas = 2,
  recuperacion = 3,
}

export enum ResultadoPrueba {
  Negativo = 0,
  Positivo = 1,
  Desconocido = 2,
}

export enum TipoAccionContacto {
  nuevo = 1,
  modificacion = 2,
  eliminacion = 3,
}

const contactoCoronavirus = record('schemaContactoCoronavirus', {
  /** Null in a contact that is still to be sent. */
  idContacto: text.orNull,
  nombre: text.orNull,
  apellido1: text.orNull,
  apellido2: text.orNull,
  telefono: text.orNull,
  /** The `id` of an `AmbitoContactoCoronavirus`. */
  ambito: text.orNull,
  /** The health service has not reviewed the contact yet. */
  editable: boolean,
  tipoContacto: integer.orNull,
});
export type ContactoCoronavirus = Infer<typeof contactoCoronavirus>;

/** The patient's infection with the people they were close to. Without `idCaso` there is none. */
export const casoCoronavirus = record('schemaCasoCoronavirus', {
  idCaso: text.orNull.optional,
  fechaDesde: integer.optional,
  fechaHasta: integer.optional,
  contactos: list('schemaContactosCoronavirus', contactoCoronavirus).optional,
  /** Contacts are still being traced. */
  vigencia: loose<boolean>(),
});
export type CasoCoronavirus = Infer<typeof casoCoronavirus>;

/** Where somebody was close to the patient: at home, at work… */
const ambitoContactoCoronavirus = record('schemaAmbitoContactoCoronavirus', { id: text.orNull, nombre_es: text.orNull, nombre_eu: text.orNull });
export const ambitosContactoCoronavirus = list('schemaAmbitosContactoCoronavirus', ambitoContactoCoronavirus);
export type AmbitoContactoCoronavirus = Infer<typeof ambitoContactoCoronavirus>;

/** A change of one contact. */
export interface EnvioContacto {
  idCaso: string | null | undefined;
  contacto: Partial<ContactoCoronavirus>;
  tipoCambio: TipoAccionContacto;
}

/** An outbreak at which the patient may have been. */
const eventoCoronavirus = record('schemaEventoCoronavirus', {
  id: text,
  descripcion: text.orNull,
  fechaDesde: integer,
  fechaHasta: integer,
  /** The patient has said so. */
  asistencia: boolean,
  fechaFinPublicacion: loose<number | null>(),
  /** Whoever was there is offered a PCR test. */
  citaPCR: loose<boolean | null>(),
});
export const eventosCoronavirus = list('schemaEventosCoronavirus', eventoCoronavirus);
export type EventoCoronavirus = Infer<typeof eventoCoronavirus>;

/** A report of antibodies. */
const informeElisa = record('schemaInformeElisa', {
  fechaRegistro: integer,
  idAnalitica: text.orNull,
  tipoProfesional: text.orNull,
  servicio: text.orNull,
});
export const informesElisa = list('schemaInformesElisa', informeElisa);
export type InformeElisa = Infer<typeof informeElisa>;

/** A kind of test with every text that is shown for it. */
export interface SeccionCovid extends Record<`${TextoSeccion}${'Es' | 'Eu'}`, string> {
  idTipoPrueba: number;
  order: number;
  /** A positive result is good news, as of antibodies. */
  resultadoPositivoBeneficioso: boolean;
}
type TextoSeccion =
  | 'descPrueba'
  | 'error'
  | 'sinResultados'
  | 'titulo'
  | 'tituloUltimaPrueba'
  | 'tituloHistorico'
  | 'textoPositivo'
  | 'textoNegativo'
  | 'recomendacionesPositivo'
  | 'recomendacionesNegativo';

export interface HistoricoPruebaCovid {
  fecha: number;
  resultado: ResultadoPrueba;
}

/** The latest result of a kind of test; null when there is none. */
export interface ResultadosPruebaCovid {
  fecha: number | null;
  resultado: ResultadoPrueba | null;
  historico?: HistoricoPruebaCovid[] | null;
}

/** The patient's proof of vaccination. */
export interface InfoCertificadoVacunaCovid {
  titulo?: string | null;
  fecha?: number | null;
  presenciaCertificado: boolean;
}

/** A European certificate. Its kind has the same name in both languages. */
export class CertificadoVerde {
  constructor(
    readonly idCertificado: string,
    readonly identificadorEuropeo: string,
    readonly tipoCertificado: TipoCertificadoCovid,
    readonly fechaEmision: number,
    readonly fechaValidezDesde: number,
    readonly fechaValidezHasta: number,
  ) {}

  getNombreTipoCertificado(): string {
    switch (this.tipoCertificado) {
      case TipoCertificadoCovid.vacunacion:
        return 'Certificado vacunación';
      case TipoCertificadoCovid.pruebasDiagnosticas:
        return 'Certificado pruebas diagnósticas';
      case TipoCertificadoCovid.recuperacion:
        return 'Certificado recuperación';
      default:
        return '';
    }
  }
}

/** What each kind of certificate is good for, and the texts with which the server refuses to make one. */
export interface InfoCertificados {
  botones?: { tipoCertificado: TipoCertificadoCovid; textoBotonGenerarEs: string; textoBotonGenerarEu: string }[] | null;
  errores?: { textoErrorEs: string; textoErrorEu: string }[] | null;
}

/** What a report of a positive self-test needs, and those already sent. */
export interface InfoEnvioAutotest {
  puedeMandarAutotest: boolean;
  pedirFechaRealizacion: boolean;
  /** How many days back the test may lie, today included. */
  limiteDias?: number | null;
  urlInformacionEs?: string | null;
  urlInformacionEu?: string | null;
  historico?: { fechaEnvio: number; fechaTest: number }[] | null;
}

export interface EnvioAutotest {
  fechaRealizacion: number;
}

/** Report of an exposure, in three steps: who was exposed, a phone, and the code sent to it. */
export class ContactoRadarCovid {
  constructor(
    public kelnu = '',
    public dni = '',
    public nombre = '',
    public apellido1 = '',
    public apellido2 = '',
    public telefono = '',
    public correo = '',
    public idioma = 'es',
    public code = '',
  ) {}
}

export class TelefonoRadarCovid {
  constructor(
    public telefono: string | null = null,
    public aceptaCondiciones = true,
    public idioma = 'es',
    public tokenCaptcha: string | null = null,
  ) {}
}

export class CodigoSMSRadarCovid {
  constructor(
    public telefono: string | null = null,
    public codigo: string | null = null,
    public idioma = 'es',
  ) {}
}

export enum EstadoRespuestaRadarCovid {
  NoOk = 0,
  Ok = 1,
  MostrarCaptcha = 2,
  CodigoCaducado = 3,
}

export interface RespuestaRadarCovid {
  Resultado: EstadoRespuestaRadarCovid;
  /** Time left to use the code. */
  TiempoCaducidadRestante: number | null;
  TelefonoCifrado: string;
}
