/** Kind of credential with which the patient signed in. */
export enum CredencialAcceso {
  cnc = 1,
  certificadoOEquivalente = 2,
  /** With patient code and birth date. The patient may only book. */
  kelnuFechaOEquivalente = 3,
}

export enum NivelAcceso {
  denegado = 1,
  citacion = 2,
  total = 3,
}

/** The platform from which a request comes. */
export enum OrigenApp {
  web = 1,
  android = 2,
  ios = 3,
}

/** The way by which the patient has come into the video room. */
export enum OrigenVideoconsulta {
  /** From an appointment. */
  sala = 1,
  /** By a call with a token. Perhaps nobody is signed in. */
  llamada = 2,
  /** By a notice that contains the ids of patient and professional. */
  aviso = 3,
}

/** The kind of care of an appointment: primary or specialised. */
export enum TipoCita {
  vantea = 'vantea',
  hci = 'hci',
}

/** The platform for which a note on a new version is meant. */
export enum TipoDispositivo {
  web = 1,
  app = 2,
  ambos = 3,
}

/** The fixed vocabulary of the app. Nothing changes it while the app runs. */
export const AppConstants = {
  httpConfig: { timeout: 60_000, shortTimeout: 5_000 },
  status: { unauthorized: 401, forbidden: 403, notAllowed: 405, conflict: 409 },

  zelka: {
    redirectUrl: 'index.aspx',
    scope: 'openid profile roles introspectionapi holder offline_access',
    responseType: 'code',
  },
  /** From this Android version on, the app needs no permission for the storage. */
  android: { mayorVersionLimit: 13 },

  keyTokenZELKA: 'accessToken',
  keyUltimoToque: 'ultimoToque',
  keyRepresentado: 'representado',
  keyReservas: 'reservasSinRespuesta',
  keyUserPreferences: 'usuarios',
  keyPoliticaPrivacidad: 'privacidad',
  keyNoMostrarVincularHuella: 'noMostrarVincularHuella',
  keyNoMostrarTestVideoconsultas: 'noMostrarTestVideoconsultas',
  keyNoMostrarPermisosVideoconsultasInicio: 'noMostrarAvisoPermisoVideoconsultas',
  keyModoAperturaOtrasApps: 'modoAperturaOtrasApps',
  keyPluginHuella: 'pluginHuella',

  /** Seconds without a touch before the warning, and seconds for which the warning stays. */
  timeIdle: 600,
  timeTimeout: 30,
  notifInterval: 120_000,
  citasInterval: 600_000,
  errorInterval: 30_000,

  idTipoPruebaANTIGENOS: 3,

  dgpsPrincipales: ['TAS', 'TAD', 'SATOXIGE', 'F.CARDIO', 'PESO', 'GCAPB', 'GPOSD', 'GPREA', 'GPOSL', 'GPREC', 'GPOSE', 'CMAD', 'TEMP'],
  dgpsTensiones: ['TAS', 'TAD'],
  dgpsGlucemias: ['GCAPB', 'GPOSD', 'GPREA', 'GPOSL', 'GPREC', 'GPOSE', 'CMAD'],

  calendarSettings: {
    dayNamesShortES: ['Lu', 'Ma', 'Mi', 'Ju', 'Vi', 'Sa', 'Do'],
    dayNamesShortEU: ['Al', 'Ar', 'Az', 'Og', 'Ol', 'Lr', 'Ig'],
  },
  datePickerSettings: {
    monthSortNameES: ['Ene', 'Feb', 'Mar', 'Abr', 'May', 'Jun', 'Jul', 'Ago', 'Sep', 'Oct', 'Nov', 'Dic'],
    monthSortNameEU: ['Urt', 'Ots', 'Mar', 'Api', 'Mai', 'Eka', 'Uzt', 'Abu', 'Ira', 'Urr', 'Aza', 'Abe'],
    monthNameES: ['Enero', 'Febrero', 'Marzo', 'Abril', 'Mayo', 'Junio', 'Julio', 'Agosto', 'Septiembre', 'Octubre', 'Noviembre', 'Diciembre'],
    monthNameEU: ['Urtarrila', 'Otsaila', 'Martxoa', 'Apirila', 'Maiatza', 'Ekaina', 'Uztaila', 'Abuztua', 'Iraila', 'Urria', 'Azaroa', 'Abendua'],
  },

  citas: {
    fileName: 'citas-medicas.ics',
    servicios24h: ['47D7B301-664A-4F0B-8CE0-2E2A13F35245', '6CAF67D0-A003-444D-B896-9E36B055D17A'],
    servicios34dias: ['BF4C4D46-4C7F-4497-8531-7B0274F91ED9', 'E1D6431A-E16C-46DA-8963-CF8CA6CF369A'],
    servicioCuras: '6D332051-D469-4561-873D-9CC600902CA0',
    diasCitaLejana: 6,
    enfermedadNueva: '0E18556C-5D49-47AE-A09E-9CC6008F7AB4',
    medicoHoy: 'E06F24E1-A16A-472A-A1A6-87EF6627B21C',
    enfermeriaHoy: 'A9057B9E-EA8D-4F14-8D8E-AC8E3E64731A',
    tipoServicioNoPresencial: ['F70D12E5-A9B4-49D5-8398-9CC6008FA9C7', 'B67C72FC-5945-433E-9F0C-FA9560AC9F60'],
    idServicioVacunaCovid: '60000000-6000-6000-6000-600000000000',
    idServicioVacunaCovidKelnuFN: '60000000-6000-6000-6000-600000000001',
    /** Past appointments of primary care always come in pages, whatever the patient's data says. */
    citasPolling: true,
  },
} as const;

/** What the device stores for one sign-in, and deletes with it. */
export const SESSION_KEYS = [AppConstants.keyTokenZELKA, AppConstants.keyUltimoToque, AppConstants.keyRepresentado, AppConstants.keyReservas];
