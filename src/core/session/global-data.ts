import type { DatosBasicosPaciente, InfoVersion, Representado, Seccion, TipoDestacadoCitacion } from '../api/paciente/paciente.records';
import type { DgpInfo } from '../api/mediciones/tomas.records';
import type { TextoIdioma } from '../texts/i18n.service';

/** How the patient came to the developer's other apps: by the banner, or by their own choice. */
export enum ModoAperturaOtrasApps {
  manual = 'manual',
  banner = 'banner',
}

/** Fields that are copied from the server unchanged. */
export const COPIED = [
  'verificacionUsuarioEstado',
  'tiempoBloqueo',
  'kelnu',
  'nif',
  'cambioPass',
  'condiciones',
  'encuesta',
  'tour',
  'email',
  'telefono',
  'domicilio',
  'localidad',
  'codigoPostal',
  'fechaUltimoLoginExitoso',
  'credencialAcceso',
  'sinPassword',
  'nombre',
  'apellido1',
  'apellido2',
  'revisaDatos',
  'secciones',
  'notificaciones',
  'menorPediatria',
  'menor16',
  'versionApp',
  'representados',
  'avisoRepresentante',
] as const satisfies (keyof DatosBasicosPaciente)[];

/** The person on the screen. There is one record at a time. It is replaced, and never changed in place. */
export interface GlobalData extends PersonRecord {
  /** True when the patient was called to the consultation on the screen, so that the header shows no links. See `SalaEnPantalla`. */
  videollamada: boolean;
}

/** The data of the person on the screen. */
export interface PersonRecord extends Partial<Pick<DatosBasicosPaciente, (typeof COPIED)[number]>> {
  /** 0 while nobody is signed in. */
  credencialAcceso: number;
  /** In this field and the next two, 1 means "to do" and 2 means "done". */
  cambioPass: number;
  condiciones: number;
  encuesta: number;
  representados: Representado[];
  secciones?: Seccion[];
  avisoRepresentante: TextoIdioma | null;
  /** The signed-in person's own data, while the record belongs to a person whom they represent. */
  datosRepresentante: DatosBasicosPaciente | null;
  esRepresentado: boolean;
  /** True to hide what only the holder of the account may do. */
  limitarRepresentado: boolean;
  vistoBadgeCitas: boolean;
  vistoBadgeNotif: boolean;
  checkPushNotifications: boolean;
  checkVideollamadas: boolean;
  checkFullScreenIntent: boolean;
  usuarioConcurrente: boolean;
  citasPolling: boolean;
  modoAperturaOtrasApps: ModoAperturaOtrasApps;
  /** The definitions of measurements, by code. The measurement pages load them. */
  dgps: Readonly<Record<string, DgpInfo>>;
  olvidoPass: boolean;
  /** True when an update is required before anybody can sign in. */
  appLocked?: boolean;
  actualizaciones: InfoVersion[];
  /** True until the message about the credential that may only book has been shown. */
  credencialAccesoModal?: boolean;
  nivelAcceso?: number;
  mostrarTestVideollamadas?: boolean;
  avisoVideollamadas?: boolean;
  tipoDestacadoCitacion?: TipoDestacadoCitacion | null;
  fechaEliminacion?: number | null;
  /** The kind of notification whose page opens after signing in, or 0. */
  redirectNotif?: number;
}

export const emptyRecord = (): PersonRecord => ({
  credencialAcceso: 0,
  cambioPass: 0,
  condiciones: 0,
  encuesta: 0,
  representados: [],
  avisoRepresentante: null,
  datosRepresentante: null,
  esRepresentado: false,
  limitarRepresentado: false,
  vistoBadgeCitas: false,
  vistoBadgeNotif: false,
  checkPushNotifications: true,
  checkVideollamadas: true,
  checkFullScreenIntent: true,
  usuarioConcurrente: false,
  citasPolling: false,
  modoAperturaOtrasApps: ModoAperturaOtrasApps.banner,
  dgps: {},
  olvidoPass: false,
  actualizaciones: [],
});

type Nombre = Partial<Record<'nombre' | 'apellido1' | 'apellido2', string | null>>;

/** The name and surnames that are known, or null when none is known. */
export const nombreCompleto = ({ nombre, apellido1, apellido2 }: Nombre) => [nombre, apellido1, apellido2].filter(Boolean).join(' ') || null;
/** The order of official documents: "Ferrán Olmedo, Ana". */
export const apellidosYNombre = ({ nombre, apellido1, apellido2 }: Nombre) =>
  [[apellido1, apellido2].filter(Boolean).join(' '), nombre].filter(Boolean).join(', ');
