/** Add a new route here, so that every test which walks through the whole app visits it. */

/** An address, and the way to it when the address alone opens nothing. */
export interface Parada {
  ruta: string;
  por?: string;
  /** The element to press there, as a CSS selector. */
  pulsar?: string;
}

export interface Paseo {
  /** The test person who signs in. Without one, nobody is signed in. */
  persona?: string;
  /** Without a value, the signed-in web site. */
  sitio?: 'publico' | 'movil';
  paradas: (string | Parada)[];
}

/** A page that opens with a notice over it. */
const trasAviso = (ruta: string): Parada => ({ ruta, pulsar: 'dialog .btn:last-of-type' });

/** These pages open below "/coronavirus", and by their short addresses without the shell. */
const COVID = [
  '/eventos',
  '/contactos',
  '/recomendaciones',
  '/certificado-vacuna',
  '/certificados',
  '/positivos-autotest',
  '/pruebas/resultados-elisa',
];

export const PASEOS: Record<string, Paseo> = {
  'home, appointments and reports': {
    persona: 'completa',
    paradas: ['/inicio', '/citas', '/informes', trasAviso('/informes/solicitud'), '/notificaciones', trasAviso('/citas/solicitud-cita')],
  },
  'the booking of a vaccine': { persona: 'vacuna', paradas: ['/citas/solicitud-cita-vacuna-covid'] },
  'medication and measurements': {
    persona: 'completa',
    paradas: [
      '/hoja-medicacion',
      '/control-coagulacion',
      '/monitorizacion',
      '/monitorizacion/toma-nueva',
      '/monitorizacion/toma-anterior',
      { ruta: '/monitorizacion/toma-edicion', por: '/monitorizacion', pulsar: 'tbody .icon-pencil' },
      { ruta: '/monitorizacion/toma-ver', por: '/monitorizacion', pulsar: 'tbody .btn:not(.icon-pencil)' },
    ],
  },
  'health records and co-payment': {
    persona: 'completa',
    paradas: ['/cartilla-vacunacion', '/datos-embarazo', '/voluntades-anticipadas', '/listas-espera', '/donacion', '/copago'],
  },
  'a request for aid': { persona: 'certificado', paradas: ['/copago/solicitud-ayuda'] },
  'the user area': {
    persona: 'madre',
    paradas: [
      '/usuario/datos',
      '/usuario/password',
      '/usuario/configuracion',
      '/usuario/representacion',
      '/usuario/solicitud-representacion',
      '/usuario/centros-sanitarios',
    ],
  },
  communication: {
    persona: 'completa',
    paradas: ['/comunicacion/documentacion', '/comunicacion/incapacidades', '/comunicacion/volantes', '/comunicacion/instrucciones'],
  },
  'forms and information': {
    persona: 'completa',
    paradas: [
      '/encuesta',
      '/incidencias',
      '/reclamaciones',
      '/faq',
      '/aviso-legal',
      '/privacidad',
      '/links',
      '/about',
      '/otras-apps',
      '/tour',
      '/sin-cargar',
    ],
  },
  'COVID-19': {
    persona: 'completa',
    paradas: [
      ...COVID.map((ruta) => `/coronavirus${ruta}`),
      '/coronavirus/pruebas',
      { ruta: '/coronavirus/pruebas/resultados', por: '/coronavirus/pruebas', pulsar: 'button.boton-cubre' },
    ],
  },
  'COVID-19 by its short addresses': { persona: 'completa', paradas: COVID },
  'a video consultation': {
    persona: 'completa',
    paradas: [
      { ruta: '/videoconsulta', por: `/videoconsulta;origen=1;idCitaOrigen=77;idProductoOrigen=5;fechaInicio=${Date.now()}` },
      '/videoconsulta/encuesta',
    ],
  },
  'the weak credential': { persona: 'debil', paradas: ['/citas/solicitud-cita', '/verificacion/telefono'] },
  'an identity to prove': { persona: 'verificar', paradas: ['/verificacion'] },
  'the public site': {
    sitio: 'publico',
    paradas: ['/', '/tour', '/faq', '/aviso-legal', '/privacidad', '/verificacion/olvido', '/verificacion/borrar', '/sin-cargar'],
  },
  'the phone, before signing in': { sitio: 'movil', paradas: ['/login', '/verificacion/olvido'] },
  'the phone, signed in': {
    sitio: 'movil',
    persona: 'completa',
    paradas: ['/inicio', '/usuario/configuracion', '/otras-apps', '/verificacion/borrar'],
  },
};

/** The stops of a walk, each with its whole description. */
export const paradas = (paseo: Paseo): Parada[] => paseo.paradas.map((parada) => (typeof parada === 'string' ? { ruta: parada } : parada));

/** The route in an address. The phone and the public site keep it behind a "#". */
export const rutaActual = ({ hash, pathname }: URL) => (hash ? hash.slice(1) : pathname.replace('/Velmora', '')).split(';')[0];
