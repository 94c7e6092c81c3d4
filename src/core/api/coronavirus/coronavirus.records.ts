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
  /** Null in a contact that has not been sent yet. */
  idContacto: text.orNull,
  nombre: text.orNull,
  apellido1: text.orNull,
  apellido2: text.orNull,
  telefono: text.orNull,
  /** The `id` of an `AmbitoContactoCoronavirus`. */
  ambito: text.orNull,
  /** True until the health service has reviewed the contact. */
  editable: boolean,
  tipoContacto: integer.orNull,
});
export type ContactoCoronavirus = Infer<typeof contactoCoronavirus>;

/** The patient's infection, with the people who were close to them. Without `idCaso`, there is no infection. */
export const casoCoronavirus = record('schemaCasoCoronavirus', {
  idCaso: text.orNull.optional,
  fechaDesde: integer.optional,
  fechaHasta: integer.optional,
  contactos: list('schemaContactosCoronavirus', contactoCoronavirus).optional,
  /** True while contacts are still being traced. */
  vigencia: loose<boolean>(),
});
export type CasoCoronavirus = Infer<typeof casoCoronavirus>;

/** The place where somebody was close to the patient: at home, at work… */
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
  /** True when the patient has said that they were there. */
  asistencia: boolean,
  fechaFinPublicacion: loose<number | null>(),
  /** True when patients who were there are offered a PCR test. */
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

/** A kind of test, with all its texts. */
export interface SeccionCovid extends Record<`${TextoSeccion}${'Es' | 'Eu'}`, string> {
  idTipoPrueba: number;
  order: number;
  /** True when a positive result is good news, as with antibodies. */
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

/** The texts for each kind of certificate, and for the server's refusals. */
export interface InfoCertificados {
  botones?: { tipoCertificado: TipoCertificadoCovid; textoBotonGenerarEs: string; textoBotonGenerarEu: string }[] | null;
  errores?: { textoErrorEs: string; textoErrorEu: string }[] | null;
}

/** What the app must ask when the patient reports a positive self-test, and the reports already sent. */
export interface InfoEnvioAutotest {
  puedeMandarAutotest: boolean;
  pedirFechaRealizacion: boolean;
  /** The number of days that the patient can choose for the test, including today. */
  limiteDias?: number | null;
  urlInformacionEs?: string | null;
  urlInformacionEu?: string | null;
  historico?: { fechaEnvio: number; fechaTest: number }[] | null;
}

export interface EnvioAutotest {
  fechaRealizacion: number;
}

/** The report of an exposure, in three steps: the exposed person, a telephone, and the code that was sent to it. */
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
  /** The time left to use the code. */
  TiempoCaducidadRestante: number | null;
  TelefonoCifrado: string;
}
