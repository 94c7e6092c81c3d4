import { integer, list, record, text, type Infer } from '../../http/schema';

/** Tells whether a report can be opened. Any other value counts as `NoDisponible`. */
export enum EstadoInforme {
  NoDisponible = -1,
  Disponible = 0,
  Bloqueado = 1,
  PendientePublicacion = 2,
  PendienteValidacion = 3,
}

/** The format in which a report of primary care is stored. The request for the document sends it back unchanged. */
export enum TipoDocumentoAP {
  PDF = 0,
  XAML = 1,
  Repostiorio = 2,
}

export enum TipoInformeAP {
  NoDefinido = 0,
  Profesional = 1,
  InformeDigitalizado = 2,
  Paciente = 3,
  Especialista = 4,
  ContinuidadCuidados = 5,
}

/** A report of specialised care. */
export const informe = record('schemaInforme', {
  idInforme: text.orNull,
  titulo: text.orNull,
  fecha: integer,
  centro: text.orNull,
  servicio: text.orNull,
  tipoInforme: integer,
});
export type Informe = Infer<typeof informe>;
export const informes = list('schemaInformes', informe);

/** A report that primary care has published. */
export const informeAP = record('schemaInformeAP', {
  idInforme: text.orNull,
  tipoDocumento: integer,
  tipoInforme: integer,
  fechaCreacion: integer,
  fechaUltimaModificacion: integer,
  descripcionInforme: text.orNull,
});
export type InformeAP = Infer<typeof informeAP>;
export const informesAP = list('schemaInformesAP', informeAP);

/** A report that belongs to a test request. */
export const solicitudPruebaVanteaInforme = record('schemaSolicitudPruebaVanteaInforme', {
  idInforme: text.orNull,
  /** Only some reports have a title. */
  titulo: text.orNull.optional,
  fechaRecepcion: integer,
  fechaExtraccion: integer.optional,
  descripcion: text.orNull,
  estadoInforme: integer,
  tipoInforme: integer,
  comentarios: text.orNull.optional,
});
export type SolicitudPruebaVanteaInforme = Infer<typeof solicitudPruebaVanteaInforme>;

/** Tests that primary care has requested together. */
export const solicitudPruebaVantea = record('schemaSolicitudPruebaVantea', {
  prueba: text.orNull,
  comentarios: text.orNull.optional,
  fechaSolicitud: integer,
  especialidad: text.orNull,
  zonaBasicaSolicitante: text.orNull.optional,
  listaInformes: list('schemaSolicitudesPruebasVanteaInformes', solicitudPruebaVanteaInforme).optional,
  listaPruebas: list('schemaSolicitudesPruebasVanteaLista', record('schemaSolicitudPruebaVanteaLista', { id: integer, prueba: text.orNull }))
    .optional,
});
export type SolicitudPruebaVantea = Infer<typeof solicitudPruebaVantea>;
export const solicitudesPruebasVantea = list('schemaSolicitudesPruebasVantea', solicitudPruebaVantea);

/** A result of the laboratory system. */
export const analiticaPRAVU = record('schemaAnaliticaPRAVU', {
  idInforme: text,
  comentarios: text.orNull.optional,
  fechaRegistro: integer,
  fechaFirma: integer.orNull.optional,
  estadoInforme: integer,
  servicio: text.orNull.optional,
});
export type AnaliticaPRAVU = Infer<typeof analiticaPRAVU>;
export const analiticasPRAVU = list('schemaAnaliticasPRAVU', analiticaPRAVU);

/** The most requested reports. No operation sends this yet. */
export const masConsultado = record('shemaMasConsultado', { id: integer.optional, titulo: text.orNull.optional });
export const masConsultados = list('shcemaMasConsultados', masConsultado);

/** A report that the patient has sent. */
export const miInforme = record('schemaMiInforme', {
  idInforme: text.orNull,
  titulo: text.orNull,
  fecha: integer,
  centro: text.orNull,
  tipoInforme: integer,
  /** The `id` of a `TipoMisInformes`. */
  tipoInformeDigitalizado: integer,
  estadoInforme: integer,
});
export type MiInforme = Infer<typeof miInforme>;
export const misInformes = list('schemaMisInformes', miInforme);

export const tipoMisInformes = record('schemaTipoMisInformes', { id: integer, nombre_es: text.orNull, nombre_eu: text.orNull });
export type TipoMisInformes = Infer<typeof tipoMisInformes>;

/** The rules for the reports that a patient may send: their greatest age, and their kinds. */
export const infoMisInformes = record('schemaInfoMisInformes', {
  fechaLimite: integer,
  tiposInformes: list('schemaTiposMisInformes', tipoMisInformes),
});
export type InfoMisInformes = Infer<typeof infoMisInformes>;
