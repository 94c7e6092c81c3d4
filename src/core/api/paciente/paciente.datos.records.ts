import { boolean, integer, list, loose, record, text, textOrInteger, type Infer } from '../../http/schema';
import type { Idioma } from '../../texts/i18n.service';

/** Streets, localities and provinces as an address holds them. */
const direccionSimple = record('schemaDireccionSimpleDemograficos', {
  id: textOrInteger.orNull.optional,
  nombre: text.orNull.optional,
});
const direccionLocalidad = record('schemaDireccionLocalidadDemograficos', {
  id: textOrInteger.orNull.optional,
  nombre: text.orNull.optional,
  nombreConMunicipio: text.orNull.optional,
});

/** The health zone whose centre the patient belongs to. */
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

/** Where the patient lives. `domicilio` is the whole address in one line. */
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

/** The address that specialised care writes to. */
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

/** What the health service holds about a person; any part of it may be missing. */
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

/** The health card: its two sides as image data addresses, and what its codes hold. */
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

/** What somebody types who asks to represent a person. */
export class DatosSolicitudRepresentacion {
  telefono = '';
  email = '';
  kelnuRepresentado = '';
  /** The `codigo` of an `OpcionTipoRepresentacion`. */
  tipoRepresentacion?: string;
  idioma: Idioma = 'es';
}
/** What of it goes with the proofs. */
export type SolicitudRepresentacion = Pick<DatosSolicitudRepresentacion, 'kelnuRepresentado' | 'tipoRepresentacion' | 'idioma'>;

/** Whether the health service's other apps are offered with a message, and whether their use is counted. */
export const otrasAppsInfo = record('schemaOtrasAppsInfo', {
  enviarEventos: boolean,
  mostrarMensaje: boolean,
  mensajeEs: text.orNull.optional,
  mensajeEu: text.orNull.optional,
});
export type OtrasAppsInfo = Infer<typeof otrasAppsInfo>;

/** The coded address that goes with a request to change it. */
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

/** What became of a request to change personal data. */
export enum EstadoSolicitudCambioDatos {
  Ok = 'OK',
  PendienteRevision = 'Pendiente_revision',
  PendienteRevisionCorreo = 'Pendiente_revision_correo',
  PendienteRevisionIMQ = 'Pendiente_revision_imq',
  RequiereConfirmacion = 'Requiere_confirmacion',
  RequiereConfirmacionZonaBasica = 'Requiere_confirmacion_zona_basica',
}

/** Usage of the list of the other apps: opened from the sign-in, a store visited, an app opened. */
export enum EventoOtrasApps {
  OtrasAppsModal = 1,
  OtrasAppsEnlaceInfo = 2,
  OtrasAppsOpenApp = 3,
}
