/** The settings of one build of the app. All other settings of a deployment come from its host page. */
export interface Environment {
  production: boolean;
  /** True for a build without a real server: it has no identity server, and renews tokens at the last moment. */
  emuleBackend: boolean;
  appType: 'phoneapp' | 'web';
  ENV: 'web' | 'dev' | 'phoneapp' | 'phoneapp-dev' | 'phoneapp-qxvideo';
  /** 1 script errors and missing translations, 2 failed requests, 3 script errors and failed requests. */
  LOG_LEVEL: number;
  VBASEPATH: string;
  API: string;
  version: string;
  /** The phone app's server. A web build uses the server from which its page came. */
  phoneapp: { serverDomain: string; serverBasePath: string; preproduccion: string; kelnuPruebas: string };
  /** The app's own page in each store. */
  tiendas: { android: string; ios: string };
  /** Web sites for the State's means of identification. */
  identificacion: { dnie: string; clave: string };
  zelkaUrl: string;
  /** Our key at the captcha service, and the address of its script. */
  captcha: string;
  captchaScript: string;
  /** The meeting for the build that has only the video room. That build has no server. */
  soloVideo?: { idVideoconsulta: string; guestToken: string; pin: string };
  /** The outside meeting service: where guests get their token, and its library. */
  reuniones: string;
  reunionesScript: string;
  /** The e-mail address for patients whose device has failed the test. */
  correoVideoconsultas: string;
  paginas: Paginas;
  /** The region's health portal, where the public site's tour ends. */
  portalSalud: string;
  /** The e-mail address for patients' questions. */
  correo: string;
  /** The e-mail addresses for patients who use their rights over their data, and for questions about data protection. */
  correoDerechos: string;
  correoProteccionDatos: string;
  /** The blood bank's telephone number for donors. */
  telefonoDonantes: string;
  /** The health service's first-aid app: how a phone opens it, its web page, and its addresses in the stores. */
  pronta: { android: string; ios: string; informacion: Pagina; google: string; apple: string };
}

/** Outside pages to which the app leads, in each language. */
export interface Paginas {
  gobierno: Pagina;
  /** The privacy policy of the web site. */
  privacidad: Pagina;
  /** The registry of advance directives. */
  voluntades: Pagina;
  /** The page for booking a blood donation. */
  donantes: Pagina;
  /** The association of blood donors. */
  donea: Pagina;
  /** The average waiting times. */
  demoras: Pagina;
  /** The law that limits waiting times in specialised care, and the decree with its details, in the official gazette. */
  leyEsperas: Pagina;
  decretoEsperas: Pagina;
  /** The decree by which patients need not take the certificate to their employer, in the State's gazette. */
  decretoPartes: Pagina;
  /** The regional health authority's information about COVID-19. */
  covid: Pagina;
  /** The Ministry of Health's form for the European COVID certificate. */
  certificadoCovid: Pagina;
  /** Telephone numbers for patients who cannot come to an appointment. */
  guiaTelefonos: Pagina;
  twitter: Pagina;
  facebook: Pagina;
}

type Pagina = Record<'es' | 'eu', string>;

const pagina = (es: string, eu = es): Pagina => ({ es: `https://${es}`, eu: `https://${eu}` });

/** Settings that every build shares. The phone app can reach only hosts that are also in `index.phone.html` and `phone/config.xml`. */
export const comunes = {
  production: true,
  emuleBackend: false,
  LOG_LEVEL: 1,
  VBASEPATH: '/Velmora/',
  API: 'ServiciosREST/',
  phoneapp: {
    serverDomain: 'https://servicios.velmora.example',
    serverBasePath: '/Velmora/',
    preproduccion: 'https://pre.velmora.example',
    kelnuPruebas: '99999999',
  },
  tiendas: { android: 'https://google-play.example/velmora', ios: 'https://apple-store.example/velmora' },
  identificacion: { dnie: 'https://dnielectronico.example', clave: 'https://clave.example' },
  zelkaUrl: 'https://zelka.velmora.example',
  reuniones: 'https://reuniones.example',
  reunionesScript: 'https://reuniones.example/libreria.js',
  correoVideoconsultas: 'prueba.video@orvania.example',
  captcha: 'velmora-captcha-0000-0000-0000-000000001',
  captchaScript: 'https://captcha.example/captcha.js',
  paginas: {
    gobierno: pagina('www.orvania.example/es/', 'www.orvania.example/eu/'),
    privacidad: pagina('www.velmora.example'),
    voluntades: pagina('www.orvania.example/es/voluntades-anticipadas/', 'www.orvania.example/eu/aurretiazko-borondateak/'),
    donantes: pagina('www.donantes-orvania.example/es/dona-sangre/reservar-cita', 'www.donantes-orvania.example/eu/odola/hitzordua-erreserbatu'),
    donea: pagina('www.donantes-orvania.example/es', 'www.donantes-orvania.example/eu'),
    demoras: pagina('www.salud-orvania.example/es/listas-espera', 'www.salud-orvania.example/eu/itxaron-zerrendak'),
    leyEsperas: pagina('www.orvania.example/boletin/es/2011/ley-7', 'www.orvania.example/boletin/eu/2011/legea-7'),
    decretoEsperas: pagina('www.orvania.example/boletin/es/2012/decreto-41', 'www.orvania.example/boletin/eu/2012/dekretua-41'),
    decretoPartes: pagina('gaceta.example/diario_boe/txt.php?id=BOE-A-2023-160', 'gaceta.example/diario_boe/txt.php?lang=eu&id=BOE-A-2023-160'),
    covid: pagina('coronavirus.orvania.example/es/inicio', 'coronavirus.orvania.example/eu/inicio'),
    certificadoCovid: pagina('sede.sanidad.example/cvdcovid/cvdcovid-formulario/index.xhtml'),
    guiaTelefonos: pagina('www.orvania.example/salud/telefonos/es/', 'www.orvania.example/salud/telefonos/eu/'),
    twitter: pagina('twitter.example/velmora'),
    facebook: pagina('facebook.example/velmora'),
  },
  portalSalud: 'https://www.salud-orvania.example/',
  correo: 'consultas@salud.orvania.example',
  correoDerechos: 'derechos@salud.orvania.example',
  correoProteccionDatos: 'protecciondedatos@orvania.example',
  telefonoDonantes: '900000104',
  pronta: {
    android: 'example.orvania.pronta',
    ios: 'pronta://',
    informacion: pagina('www.orvania.example/salud/pronta', 'www.orvania.example/salud/pronta?lang=eu'),
    google: 'https://play.google.example/store/apps/details?id=example.orvania.pronta&hl=es',
    apple: 'https://apps.apple.example/es/app/pronta/id000000001',
  },
};
