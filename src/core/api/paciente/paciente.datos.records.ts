import { boolean, integer, list, loose, record, text, textOrInteger, type Infer } from '../../http/schema';
import type { Idioma } from '../../texts/i18n.service';

/** Streets, places and provinces in an address. */
const direccionSimple = record('schemaDireccionSimpleDemograficos', {
  id: textOrInteger.orNull.optional,
  nombre: text.orNull.optional,
});
const direccionLocalidad = record('schemaDireccionLocalidadDemograficos', {
  id: textOrInteger.orNull.optional,
  nombre: text.orNull.optional,
  nombreConMunicipio: text.orNull.optional,
});

/** The health zone of the patient's health centre. */
const zonaBasica = record('schemaZonaBasicaDemograficos', { id: textOrInteger.orNull.optional, nombre: text.orNull.optional });

const datosPersonalesDemograficos = record('schemaDatosPersonalesDemograficos', {
  apellido1: text.orNull,
  apellido2: text.orNull,
  kelnu: text.orNull,
  idioma: text.orNull.optional,
  nif: text.orNull,
  nombre: text.orNull,
  paisNacimiento: text.orNull,
  sexo: text.orNull,
  fechaNacimiento: integer.orNull,
});

/** The patient's address. `domicilio` is the whole address in one line. */
const direccionCodificada = record('schemaDireccionCodificada', {
  calleDir: direccionSimple.orNull.optional,
  portal: text.orNull.optional,
  portalDir: direccionSimple.orNull.optional,
  piso: text.orNull.optional,
  puertaEscalera: text.orNull.optional,
  codigoPostal: text.orNull.optional,
  localidadDir: direccionLocalidad.orNull.optional,
  localidad: text.orNull.optional,
  provinciaDir: direccionSimple.orNull.optional,
  provincia: text.orNull.optional,
  pais: text.orNull.optional,
  domicilio: text.orNull.optional,
});

const datosContactoTIS = record('schemaDatosContactoTIS', {
  email: text.orNull.optional,
  telefono: text.orNull.optional,
  telefono2: text.orNull.optional,
});

/** The address to which specialised care sends its letters. */
const direccionEspecializada = record('schemaDireccionDemograficos', {
  domicilio: text.orNull.optional,
  codigoPostal: text.orNull.optional,
  localidad: text.orNull.optional,
  provincia: text.orNull.optional,
  pais: text.orNull.optional,
});

const datosMedicos = record('schemaDatosMedicos', {
  enfermera: text.orNull.optional,
  grupoFarmacia: text.orNull.optional,
  limiteMensualAportacionFarmaceutica: text.orNull.optional,
  medico: text.orNull.optional,
});

/** The data that the health service has about a person. Any part may be missing. */
export const datosDemograficosPaciente = record('schemaDatosDemograficosPaciente', {
  datosPersonales: datosPersonalesDemograficos.orNull.optional,
  direccionCodificada: direccionCodificada.orNull.optional,
  datosContactoTIS: datosContactoTIS.orNull.optional,
  datosContactoEspecializada: loose<{ telefono?: string | null; telefono2?: string | null; email?: string | null } | null>(),
  direccionEspecializada: direccionEspecializada.orNull.optional,
  datosMedicos: datosMedicos.orNull.optional,
  zonaBasica: zonaBasica.orNull.optional,
});
export type DatosDemograficosPaciente = Infer<typeof datosDemograficosPaciente>;

/** The health card: the pictures of both sides, and the content of its codes. */
export const datosTISPaciente = record('schemaDatosTISPaciente', {
  tieneTarjeta: boolean,
  anverso: text.orNull.optional,
  reverso: text.orNull.optional,
  qr: text.orNull.optional,
  barcode: text.orNull.optional,
});
export type DatosTISPaciente = Infer<typeof datosTISPaciente>;

export const tipoRepresentacion = record('schemaTipoRepresentacion', { codigo: textOrInteger, descripcionEs: text, descripcionEu: text });
export type OpcionTipoRepresentacion = Infer<typeof tipoRepresentacion>;
export const tiposRepresentacion = list('schemaTiposRepresentacion', tipoRepresentacion);

/** The data that a patient types when they ask to represent somebody. */
export class DatosSolicitudRepresentacion {
  telefono = '';
  email = '';
  kelnuRepresentado = '';
  /** The `codigo` of an `OpcionTipoRepresentacion`. */
  tipoRepresentacion?: string;
  idioma: Idioma = 'es';
}
/** The part of the data that is sent with the documents. */
export type SolicitudRepresentacion = Pick<DatosSolicitudRepresentacion, 'kelnuRepresentado' | 'tipoRepresentacion' | 'idioma'>;

/** Whether the list of the health service's other apps has a message, and whether the presses in it are counted. */
export const otrasAppsInfo = record('schemaOtrasAppsInfo', {
  enviarEventos: boolean,
  mostrarMensaje: boolean,
  mensajeEs: text.orNull.optional,
  mensajeEu: text.orNull.optional,
});
export type OtrasAppsInfo = Infer<typeof otrasAppsInfo>;

/** The address with its codes, for a request to change it. */
export interface DireccionSolicitudAutomatica {
  idPais: 'ESP';
  residencia: '';
  idPortal: string | number | null;
  nombreCasa: '';
  necesitaConfirmar: boolean;
  idProvincia: string | null;
  portal: string | null;
  piso: string | null;
  pisoLetra: string | null;
  codigoPostal: string | null;
  vial: string | null;
  idVial: number | null;
  idEntidadSingular: number | null;
  entidadSingular: string | null;
}

/** The result of a request to change personal data. */
export enum EstadoSolicitudCambioDatos {
  Ok = 'OK',
  PendienteRevision = 'Pendiente_revision',
  PendienteRevisionCorreo = 'Pendiente_revision_correo',
  PendienteRevisionIMQ = 'Pendiente_revision_imq',
  RequiereConfirmacion = 'Requiere_confirmacion',
  RequiereConfirmacionZonaBasica = 'Requiere_confirmacion_zona_basica',
}

/** Events in the list of the other apps: opened from the sign-in, a link followed, an app opened. */
export enum EventoOtrasApps {
  OtrasAppsModal = 1,
  OtrasAppsEnlaceInfo = 2,
  OtrasAppsOpenApp = 3,
}
