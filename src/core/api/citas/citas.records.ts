import { boolean, integer, list, loose, record, text, type Infer } from '../../http/schema';

/** An appointment of primary care. */
export const citaVantea = record('schemaCitaVantea', {
  codigoCentro: text.orNull,
  nombreCentro: text.orNull,
  fechaHora: integer,
  idCita: text.orNull,
  nombreMedico: text.orNull,
  descripcionProfesional: text.orNull,
  cancelable: boolean,
  actoVantea: text.orNull.optional,
  descripcionServicio: text.orNull.optional,
  idServicio: text.orNull.optional,
  consultorio: text.orNull.optional,
  codigoConsultorio: text.orNull.optional,
  modalidad: text.orNull.optional,
  idCitaVideollamada: text.orNull.optional,
  tieneJustificante: boolean.optional,
  videollamadaRepresentacionChecked: boolean.optional,
  videollamadaRepresentacionAllowed: boolean.optional,
  esVideollamada: loose<boolean | null>(),
  esPresencial: loose<boolean | null>(),
  noMostrarHora: loose<boolean | null>(),
  /** True when the patient attended. */
  acudio: loose<boolean | null>(),
  idProductoVideollamada: loose<string | null>(),
  videollamadaActiva: loose<boolean | null>(),
  telefono: loose<string | null>(),
  telefonoTooltip: loose<string | null>(),
});
export type CitaVantea = Infer<typeof citaVantea>;
export const citasVantea = list('schemaCitasVantea', citaVantea);

/** Past appointments of primary care come in pages. `nextFechaDesde` is the start of the next page. */
export const listaCitasPaginada = record('schemaCitasVanteaPolling', {
  nextFechaDesde: loose<string | number | null>(),
  citas: citasVantea.optional,
});
export type ListaCitasPaginada = Infer<typeof listaCitasPaginada>;

/** An appointment of specialised care. */
export const citaHCI = record('schemaCitaHCI', {
  fechaHora: integer,
  idCita: text.orNull,
  /** True when there is a letter to download. */
  cartaCitacion: boolean,
  agenda: text.orNull,
  agendaExterna: text.orNull.optional,
  prestacion: text.orNull,
  centroTis: text.orNull,
  especialidad: text.orNull,
  estado: text.orNull,
  modalidad: text.orNull,
  idCitaVideollamada: text.orNull.optional,
  codCentroZEDRA: text.orNull.optional,
  videollamadaRepresentacionChecked: boolean.optional,
  videollamadaRepresentacionAllowed: boolean.optional,
  esVideollamada: loose<boolean | null>(),
  acudio: loose<boolean | null>(),
  cancelable: loose<boolean | null>(),
  idProductoVideollamada: loose<string | null>(),
  videollamadaActiva: loose<boolean | null>(),
  /** True when the patient must still accept or reject it. */
  citaPendienteConfirmar: loose<boolean | null>(),
});
export type CitaHCI = Infer<typeof citaHCI>;
export const citasHCI = list('schemaCitasHCI', citaHCI);

export class CentroSaludCita {
  codigo = '';
  descripcion = '';
  telefonoCitacion = '';
  email = '';
  nombreZonaBasica = '';
}

/** What the patient and the app must know before a booking. */
export const infoCitaPrevia = record('schemaInfoCitaPrevia', {
  citaPorInternetEsPosible: record('schemaCitaPorInternet', {
    puedePedirCitaPorInternet: loose<boolean | null>(),
    /** "Bloqueo" means that the two messages below tell the reason. */
    informacionError: loose<string | null>(),
  }),
  profesionalesPaciente: record('schemaProfesionalesPaciente', {
    medico: loose<string | null>(),
    enfermera: loose<string | null>(),
    trabajadorSocial: loose<string | null>(),
  }),
  centroSalud: record('schemaCentroSaludCita', {
    codigo: loose<string>(),
    descripcion: loose<string>(),
    telefonoCitacion: loose<string>(),
    email: loose<string>(),
    nombreZonaBasica: loose<string>(),
  }).orNull,
  email: loose<string | null>(),
  mensajeBloqueoEs: loose<string | null>(),
  mensajeBloqueoEu: loose<string | null>(),
  avisoPrevioMenor: loose<{ mostrarAviso: boolean; mensajeMenorEs: string; mensajeMenorEu: string } | null>(),
  avisoPrevioCovid: loose<{
    mostrarAviso: boolean;
    mensajeCovidEs: string;
    mensajeCovidEu: string;
    enlaceCovidEs: string;
    enlaceCovidEu: string;
  } | null>(),
});
export type InfoCitaPrevia = Infer<typeof infoCitaPrevia>;

/** The contact for a patient whose video consultation does not work. */
export const infoSoporteCitacion = record('schemaInfoSoporteCitacion', {
  videoconsultas: record('schemaSoporteVideoconsultas', {
    email: loose<string | null>(),
    telefono: loose<string | null>(),
    textoEs: loose<string | null>(),
    textoEu: loose<string | null>(),
  }).orNull,
});
export type InfoSoporteCitacion = Infer<typeof infoSoporteCitacion>;

export enum ModalidadCita {
  videoconsulta = 'Videoconsulta',
  presencial = 'Presencial',
  telefonica = 'Telefónica',
  noIndicada = 'No indicada',
}

/** The patient's answer to an appointment pending confirmation. */
export class AnulacionCita {
  idCita: string | null = null;
  aceptar = true;
  solicitarNueva = false;
  observaciones = '';
}

/** The data of the e-mail about an accepted or rejected appointment. */
export interface DatosCorreoConfirmacion {
  fecha: number;
  prestacion: string;
  prestacionEU: string;
  categoria: string;
  categoriaEU: string;
  modalidad: string;
  modalidadEU: string;
  especialidad: string;
  centro: string;
  idioma: string;
}
