import type { DatosBasicosPaciente, InfoVersion, Representado, Seccion, TipoDestacadoCitacion } from '../api/paciente/paciente.records';
import type { DgpInfo } from '../api/mediciones/tomas.records';
import type { TextoIdioma } from '../texts/i18n.service';

/** How the maker's other apps were offered: by the banner, or because the patient asked. */
export enum ModoAperturaOtrasApps {
  manual = 'manual',
  banner = 'banner',
}

/** Fields that stand in the record as the server sent them. */
export const COPIADOS = [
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

/** The person on screen. One record at a time, replaced and never changed in place. */
export interface GlobalData extends Registro {
  /** The patient was called to the consultation that has the screen, and the header leads nowhere else. See `SalaEnPantalla`. */
  videollamada: boolean;
}

/** What is kept of that person. */
export interface Registro extends Partial<Pick<DatosBasicosPaciente, (typeof COPIADOS)[number]>> {
  /** 0 while nobody is signed in. */
  credencialAcceso: number;
  /** 1 is to be done, 2 is done, in this and the next three. */
  cambioPass: number;
  condiciones: number;
  encuesta: number;
  representados: Representado[];
  secciones?: Seccion[];
  avisoRepresentante: TextoIdioma | null;
  /** The signed-in person's own data, while the record is that of somebody they represent. */
  datosRepresentante: DatosBasicosPaciente | null;
  esRepresentado: boolean;
  /** Hides what only the holder of the account may do. */
  limitarRepresentado: boolean;
  vistoBadgeCitas: boolean;
  vistoBadgeNotif: boolean;
  checkPushNotifications: boolean;
  checkVideollamadas: boolean;
  checkFullScreenIntent: boolean;
  usuarioConcurrente: boolean;
  citasPolling: boolean;
  modoAperturaOtrasApps: ModoAperturaOtrasApps;
  /** Definitions of measurements by code, brought by the measurement pages. */
  dgps: Readonly<Record<string, DgpInfo>>;
  olvidoPass: boolean;
  /** A forced update keeps everybody out. */
  appLocked?: boolean;
  actualizaciones: InfoVersion[];
  /** The notice for the credential that may only book is still to be shown. */
  credencialAccesoModal?: boolean;
  nivelAcceso?: number;
  mostrarTestVideollamadas?: boolean;
  avisoVideollamadas?: boolean;
  tipoDestacadoCitacion?: TipoDestacadoCitacion | null;
  fechaEliminacion?: number | null;
  /** A kind of notice whose page is to be opened after signing in; 0 for none. */
  redirectNotif?: number;
}

export const sinPaciente = (): Registro => ({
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

/** Name and surnames, as many of them as are known; null when none is. */
export const nombreCompleto = ({ nombre, apellido1, apellido2 }: Nombre) => [nombre, apellido1, apellido2].filter(Boolean).join(' ') || null;
/** As papers have it: "Ferrán Olmedo, Ana". */
export const apellidosYNombre = ({ nombre, apellido1, apellido2 }: Nombre) =>
  [[apellido1, apellido2].filter(Boolean).join(' '), nombre].filter(Boolean).join(', ');
