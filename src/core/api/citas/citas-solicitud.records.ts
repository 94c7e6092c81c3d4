import { boolean, decimal, integer, list, loose, record, text, type Infer } from '../../http/schema';

const nombre = { descripcion: text, descripcion_eu: text.orNull.optional };

/** One service that can be booked. Its id is a GUID in the server's own case. */
export const servicio = record('schemaServicioCitacion', { id: text, ...nombre, prioridad: decimal.optional });
export type Servicio = Infer<typeof servicio>;

/** A titled group of services inside a type. */
export const grupoServicios = record('schemaGrupoServicios', {
  ...nombre,
  prioridad: decimal.optional,
  servicios: list('schemaServiciosCitacion', servicio),
});
export type GrupoServicios = Infer<typeof grupoServicios>;

/** Tells whether a type can be chosen, and if not, why. */
export enum EstadoTipoServicio {
  habilitado = 1,
  deshabilitadoCentro = 2,
  deshabilitadoCitaAnterior = 3,
  campaniaOtonio = 4,
}

/** The reason for an appointment: the first choice of a booking. */
export const tipoServicio = record('schemaTipoServicio', {
  id: text,
  ...nombre,
  prioridad: decimal.optional,
  enabled: loose<EstadoTipoServicio>(),
  cancelable: boolean.optional,
  /** The number to call for cancelling, when the app may not cancel. */
  telefono: text.orNull.optional,
  /** True for a type that is booked in the agendas of its places, without a service and without questions. */
  multiAgenda: boolean.optional,
  subServicios: list('schemaGruposServicios', grupoServicios).orNull.optional,
  /** Set by the first step of the booking. */
  icon: loose<string>(),
});
export type TipoServicio = Infer<typeof tipoServicio>;

export const descripcionRequisito = record('schemaDescripcionRequisito', nombre);

export const datosServiciosCitacion = record('schemaDatosServiciosCitacion', {
  servicios: list('schemaTiposServicioCitacion', tipoServicio),
  descripcionesRequisitos: list('schemaDescripcionesRequisitos', descripcionRequisito),
});
export type DatosServiciosCitacion = Infer<typeof datosServiciosCitacion>;

/** A place where a service can be done. Only one with a `codigoActo` is a real choice. */
export const consultorio = record('schemaConsultorio', {
  codigoActo: text.orNull.optional,
  codigoAgenda: text.orNull.optional,
  codigoCentro: text.orNull.optional,
  consultorio: text.orNull.optional,
  codigoConsultorio: text.orNull.optional,
  /** True when the agenda belongs to a professional of a known kind. */
  titular: boolean.orNull.optional,
  agenda: text.orNull.optional,
  telefono: text.orNull.optional,
});
export type Consultorio = Infer<typeof consultorio>;
export const consultorios = list('schemaConsultorios', consultorio);

/** A free slot. It is sent back unchanged, with fields that the app does not know. After the booking, it identifies the appointment. */
export const hueco = record('schemaHorasDisponible', {
  identificador: text,
  fechaHora: integer,
  /** 1 medicine, 2 nursing, 3 social work; anything else counts as medicine. */
  claseProfesional: integer.orNull.optional,
});
export type Hueco = Infer<typeof hueco>;
/** Null when there is none. */
export const huecos = list('schemaHorasDisponibles', hueco).orNull;

/** Instants, one for each day with free slots. */
export const diasDisponibles = list('schemaDiasDisponibles', integer);

export enum TipoRequisito {
  Text = 'Text',
  TextOptional = 'TextOptional',
  Check = 'Check',
}

/** A question of a service before the booking. The whole list is sent back, with the answers. */
export const requisito = record('schemaRequisito', {
  id: text,
  descripcion: text,
  tipoRequisito: loose<TipoRequisito>(),
  /** "Telefono", "Libre" or "Fecha". */
  tipoCampo: text.orNull.optional,
  valor: loose<string | boolean | null>(),
  /** The value of the date field while the patient answers. */
  datePicker: loose<unknown>(),
});
export type Requisito = Infer<typeof requisito>;
export const requisitos = list('schemaRequisitos', requisito);

/** The server's answer to a booking. */
export interface RespuestaReserva {
  /** False when the patient does not have to go there, so that the centre's map is useless. */
  showMapa?: boolean;
}

export interface DatosCorreoConfirmarCita {
  fechaHora: number;
  email: string;
  tipoProfesional: number;
  profesional: string;
  descripcionCentro: string;
  descripcionServicio: string;
  mensajeAdicional: string;
}
