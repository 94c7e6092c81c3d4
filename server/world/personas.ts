/*
 * Holds the invented people of the simulated health service, and the types for what a running
 * server adds to them. `personas` is the fixed starting point: the identity server lists it for
 * the choice, and each `World` makes a deep copy of every entry, so what happens to a `Paciente`
 * stays within one server. A `Sesion` points at those copies, and `Tokens` compares holders by
 * reference, so code must pass the same objects on and not clone them again. Sections stay short
 * strings here, and `secciones` turns them into records when they are needed.
 */
import type { DatosBasicosPaciente, InfoVersion, Seccion } from '@core/api/paciente/paciente.records';
import { TipoDispositivo } from '@core/config/app-constants';
import { dia } from './tiempo';

/** A test person as the health service knows them. All of them are invented. */
export interface Persona {
  /**
   * The key of `World.paciente`, the `persona` parameter of the chooser's links, and what
   * `representa` refers to. It must be unique, and must not equal anybody's `kelnu`, because
   * `World.paciente` searches both and takes the first match.
   */
  id: string;
  /** A reason to choose this person. */
  para: string;
  /**
   * Every entry below starts with the same one, even `certificado`, whose `sinPassword` flag tells
   * the app that there is none.
   */
  password: string;
  /**
   * Every field of the patient data is optional here except four, which are taken out of the
   * `Partial` and put back as plain required strings. An entry can therefore name just what makes
   * its person different, while the chooser can count on a name and `Tokens` on a `kelnu`.
   */
  datos: Omit<Partial<DatosBasicosPaciente>, 'nombre' | 'apellido1' | 'apellido2' | 'kelnu'> & {
    nombre: string;
    apellido1: string;
    apellido2: string;
    /**
     * Becomes the `sub` claim of a token. `Tokens.create` takes it from the session's `paciente`,
     * not from its `titular`: when `madre` looks at the data of `leo`, the claim is '01000007' and
     * not '01000006'.
     */
    kelnu: string;
  };
  /** "codigo:acceso" each. */
  secciones: readonly string[];
  /** The server's own text on a section, by its "codigo:acceso". */
  mensajes?: Readonly<Record<string, { es: string; eu: string }>>;
  /**
   * Written as year-month-day, because `nacimiento` splits it at the hyphens: '1979-04-12' becomes
   * 1979, 4 and 12, and then the instant at which that day began in Madrid. The flags `menor16`
   * and `menorPediatria` in `datos` are set by hand, so a new date here does not change them.
   */
  fechaNacimiento: string;
  /** Ids of the people this person represents. */
  representa?: readonly string[];
}

/** A test person in one running server: what they do changes what they see next. */
export interface Paciente extends Persona {
  /** The security code last sent to them; a test reads `velmora.paciente('eva').codigo!.texto`. */
  codigo?: CodigoEnviado;
  /** Until this instant no password and no code is accepted, because three were wrong. */
  bloqueadoHasta?: number;
  /** Wrong ones in a row. Only a right one or a block resets the number, not a new code. */
  fallosPassword?: number;
  /**
   * Has its own count beside `fallosPassword`. No entry of `personas` sets either, so both are
   * undefined in a new server, and a reader has to take that as zero.
   */
  fallosCodigo?: number;
  /** The instant at which the service last accepted a code of this person. */
  codigoAceptado?: number;
  /** Where Velmora's own notices go, once an open session has changed it. Codes go to the telephone and e-mail of the health card, in `datos`. */
  avisos?: { telefono: string; email: string };
  /** True when a vaccine with one dose is offered to them in two places. */
  dosLugares?: boolean;
  /** True once the person has deleted the account. Only a certificate still opens it, to call it back. */
  baja?: boolean;
}

/**
 * One code that was sent to a person. `Paciente.codigo` has room for a single one, so storing a
 * new code drops the earlier one together with its purpose and its instants.
 */
export interface CodigoEnviado {
  texto: string;
  /** A code for a new password cannot delete an account. */
  para: 'contrasena' | 'baja';
  destino: string;
  /** Instants; a test lets a code expire by moving `enviado` back. */
  enviado: number;
  /**
   * Undefined until the code is accepted. It belongs to this code and goes when another takes its
   * place, whereas `codigoAceptado` belongs to the person and outlasts the code.
   */
  aceptado?: number;
}

/** Who sends a request, and for which person. */
export interface Sesion {
  /** Who signed in. */
  titular: Paciente;
  /** The person whose data are served: the holder, or somebody that the holder represents. */
  paciente: Paciente;
  /** The sign-in with which the session began. All tabs that were opened from it share it. */
  entrada: symbol;
  /** When the holder's password was last confirmed in this session. */
  passwordComprobado?: number;
}

/**
 * Adds the reading right to each code: `ver('citas', 'tis')` gives ['citas:view', 'tis:view']. A
 * section with another right is written out in full, as 'monitorizacion:edit' is below.
 */
const ver = (...codigos: string[]) => codigos.map((codigo) => `${codigo}:view`);

/**
 * The usual set for a person whose sections do not matter to the case. A section added here opens
 * for everybody who uses the list. 'autoregistroUsuario' and 'avisoInicio' are not in it, so
 * `debil` and `hostil` name them on their own. Many entries share this one array, which does no
 * harm once `World` has cloned them, but a change to the array itself would reach them all.
 */
const TODAS = [
  ...ver(
    'tratamientos',
    'vacunas',
    'citas',
    'informes',
    'anticoagulacion',
    'notificaciones',
    'datosUsuario',
    'voluntades',
    'embarazo',
    'copago',
    'coronavirus',
    'covidElisa',
    'covidPcr',
    'covidAntigenos',
    'covidVacuna',
    'covidPruebas',
    'covidCitaVacuna',
    'covidCertificadoVerde',
    'covidEnvioAutotest',
    'documentacion',
    'incapacidadesTemporales',
    'volantes',
    'instrucciones',
    'justificantes',
    'comentariosAnaliticas',
    'informesAP',
    'videollamadasTest',
    'videollamadasWeb',
    'videollamadasIOS',
    'videollamadasAndroid',
    'listasEspera',
    'analiticasHEMVA',
    'prescripcionesAmbulatorias',
    'representacion',
    'tis',
    'pravu',
  ),
  'monitorizacion:edit',
];

/**
 * Builds `datos` from the number, the full name and the fields that set the person apart. With no
 * third argument the result has four fields: '01000010' and 'Nora Vallès Pons' give that `kelnu`,
 * 'Nora', 'Vallès' and 'Pons'.
 */
const nombre = (kelnu: string, completo: string, mas: Partial<DatosBasicosPaciente> = {}): Persona['datos'] => {
  // Needs exactly three words with single spaces between them. A fourth word would be dropped, and
  // with two words `apellido2` would be undefined in spite of its type. The markup in the name of
  // `hostil` keeps to this: it splits into '<b>Zoe</b>', '"Cruz"' and 'O'Neill'. Inside the
  // function, `nombre` means the first name and hides the function itself.
  const [nombre, apellido1, apellido2] = completo.split(' ');
  // `mas` is spread first, so the number and the three names win if it should carry any of them
  // too.
  return { ...mas, kelnu, nombre, apellido1, apellido2 };
};

/**
 * Carries markup on purpose, in both languages, so whoever shows it has to treat it as HTML.
 * `pendiente` and `representante` use the same object here, and each gets a copy of its own in a
 * `World`.
 */
const avisoRepresentante = { es: 'Ahora representas a <b>Leo</b>.', eu: 'Orain <b>Leo</b> ordezkatzen duzu.' };

/** The last one has no Spanish text yet, so nobody reads it. */
const novedades: InfoVersion[] = [
  {
    idVersion: '31',
    fecha: dia(-9),
    dispositivo: TipoDispositivo.ambos,
    textoEs: 'Ya puedes justificar desde aquí que no acudiste a una cita.',
    textoEu: 'Hitzordu batera joan ez zinela hemendik justifika dezakezu.',
  },
  {
    idVersion: '32',
    fecha: dia(-2),
    dispositivo: TipoDispositivo.web,
    textoEs: 'Tus informes se leen ahora <b>sin descargarlos</b>.',
    textoEu: 'Zure txostenak <b>deskargatu gabe</b> irakurtzen dira orain.',
  },
  {
    idVersion: '33',
    fecha: dia(-2),
    dispositivo: TipoDispositivo.app,
    textoEs: 'La aplicación se abre con tu cara o con tu huella.',
    textoEu: 'Aplikazioa zure aurpegiarekin edo hatz-markarekin irekitzen da.',
  },
  { idVersion: '34', fecha: dia(-1), dispositivo: TipoDispositivo.ambos, textoEs: null, textoEu: 'Laster berri gehiago.' },
];

/**
 * The chooser shows the people in this order. A new entry needs an `id` and a `kelnu` that nobody
 * else has, and each name in `representa` must be the `id` of another entry, as 'leo', 'mia' and
 * 'tutelado' are for `madre`. Most entries show one state by one or two fields, while `pendiente`
 * joins many to test their order. Values from `dia` are worked out once, when the module loads:
 * `dia(-3)` stays three days before that day, even in a server that runs past midnight.
 */
export const personas: readonly Persona[] = [
  {
    id: 'completa',
    para: 'everything open, nothing pending',
    password: 'Velmora1',
    datos: nombre('01000001', 'Ana Ferrán Olmedo', {
      tipoDestacadoCitacion: 2,
      email: 'ana.ferran@correo.example',
      telefono: '600100001',
      nif: '11111111H',
    }),
    secciones: TODAS,
    fechaNacimiento: '1979-04-12',
  },
  {
    id: 'euskera',
    para: 'reads Basque; one entry of each kind',
    password: 'Velmora1',
    datos: nombre('01000002', 'Iker Lasarri Odria', { idioma: 'eu', email: 'iker@correo.example', telefono: '600100002', nif: '22222222J' }),
    secciones: TODAS,
    fechaNacimiento: '1988-11-02',
  },
  {
    id: 'debil',
    para: 'signed in with code and birth date: may only book',
    password: 'Velmora1',
    datos: nombre('01000003', 'Bea Montalvo Ruiz', { credencialAcceso: 3, nivelAcceso: 2, telefono: '600100003' }),
    secciones: ver('autoregistroUsuario', 'coronavirus', 'covidCitaVacuna'),
    fechaNacimiento: '1993-01-30',
  },
  {
    id: 'contagiada',
    para: 'signed in with code and birth date: may also tell of contacts, outbreaks and a self-test',
    password: 'Velmora1',
    datos: nombre('01000057', 'Olga Berasain Roig', { credencialAcceso: 3, nivelAcceso: 2 }),
    secciones: ver('coronavirus', 'covidEnvioAutotest'),
    fechaNacimiento: '1987-05-16',
  },
  {
    id: 'vacuna',
    para: 'not yet vaccinated against COVID-19: two vaccines, three places, one dose or two',
    password: 'Velmora1',
    datos: nombre('01000071', 'Vera Aldaz Ripoll', { tipoDestacadoCitacion: 2, email: 'vera@correo.example' }),
    secciones: ver('citas', 'covidCitaVacuna'),
    fechaNacimiento: '1982-02-17',
  },
  {
    id: 'refuerzo',
    para: 'is due a COVID-19 booster',
    password: 'Velmora1',
    datos: nombre('01000074', 'Ramón Ezkurra Pla', { tipoDestacadoCitacion: 2, email: 'ramon@correo.example' }),
    secciones: ver('citas', 'covidCitaVacuna'),
    fechaNacimiento: '1968-08-22',
  },
  {
    id: 'campania',
    para: 'is called to the autumn vaccination campaign',
    password: 'Velmora1',
    datos: nombre('01000072', 'Tomás Urdiain Sala', { tipoDestacadoCitacion: 1, email: 'tomas@correo.example' }),
    secciones: ver('citas', 'covidCitaVacuna'),
    fechaNacimiento: '1955-10-03',
  },
  {
    id: 'adolescente',
    para: 'under sixteen: books the COVID-19 vaccine, and needs a parent’s consent',
    password: 'Velmora1',
    datos: nombre('01000073', 'Irune Galar Ponce', { tipoDestacadoCitacion: 2 }),
    secciones: ver('citas', 'covidCitaVacuna'),
    fechaNacimiento: '2012-03-09',
  },
  {
    id: 'verificar',
    para: 'must prove the birth date first',
    password: 'Velmora1',
    datos: nombre('01000004', 'Eva Sorolla Prat', {
      verificacionUsuarioEstado: 5,
      nif: '44444444A',
      telefono: '600100004',
      email: 'eva@correo.example',
    }),
    secciones: TODAS,
    fechaNacimiento: '1965-07-21',
  },
  {
    id: 'verificar-nif',
    para: 'must prove the identity document first',
    password: 'Velmora1',
    datos: nombre('01000005', 'Gael Quiroga Vidal', { verificacionUsuarioEstado: 4, nif: '55555555K', telefono: '600100005' }),
    secciones: TODAS,
    fechaNacimiento: '1971-03-03',
  },
  {
    id: 'madre',
    para: 'represents two children and a ward',
    password: 'Velmora1',
    datos: nombre('01000006', 'Maite Arrieta Luna', { email: 'maite@correo.example', telefono: '600100006', nif: '66666666Q' }),
    secciones: TODAS,
    fechaNacimiento: '1984-09-09',
    representa: ['leo', 'mia', 'tutelado'],
  },
  {
    id: 'leo',
    para: 'nine years old, represented by his mother',
    password: 'Velmora1',
    datos: nombre('01000007', 'Leo Luna Arrieta', { menorPediatria: true }),
    secciones: ver('citas', 'informes', 'vacunas', 'tis', 'datosUsuario', 'notificaciones', 'representacion'),
    fechaNacimiento: '2017-05-14',
  },
  {
    id: 'mia',
    para: 'turns sixteen in twelve days',
    password: 'Velmora1',
    datos: nombre('01000008', 'Mia Luna Arrieta', { menor16: 12 }),
    secciones: ver('citas', 'informes', 'vacunas', 'tis', 'datosUsuario', 'notificaciones', 'representacion'),
    fechaNacimiento: '2011-01-07',
  },
  {
    id: 'tutelado',
    para: 'a ward who has turned sixteen',
    password: 'Velmora1',
    datos: nombre('01000009', 'Unai Bravo Cid', { menor16: -1 }),
    secciones: ver('citas', 'tis'),
    fechaNacimiento: '2010-12-01',
  },
  {
    id: 'vacia',
    para: 'no sections and no data at all',
    password: 'Velmora1',
    datos: nombre('01000010', 'Nora Vallès Pons'),
    secciones: [],
    fechaNacimiento: '1990-06-06',
  },
  {
    id: 'pocas',
    para: 'three sections, and every list of them empty',
    password: 'Velmora1',
    datos: nombre('01000011', 'Óscar Peña Gil'),
    secciones: ver('informes', 'citas', 'tis'),
    fechaNacimiento: '1958-02-18',
  },
  {
    id: 'sana',
    para: 'never tested for COVID-19, and never vaccinated against it',
    password: 'Velmora1',
    datos: nombre('01000051', 'Sara Elizalde Roca', { telefono: '600100051' }),
    secciones: TODAS,
    fechaNacimiento: '1999-08-23',
  },
  {
    id: 'pendiente',
    para: 'every question after signing in, one after the other',
    password: 'Velmora1',
    datos: nombre('01000012', 'Pau Ribera Soto', {
      condiciones: 1,
      credencialAcceso: 2,
      fechaEliminacion: dia(-3),
      revisaDatos: 1,
      email: 'pau@correo.example',
      telefono: '600100012',
      cambioPass: 1,
      encuesta: 1,
      tour: 1,
      nuevasVersiones: novedades,
      menor16: 30,
      avisoRepresentante,
      notificaciones: null,
      mostrarTestVideollamadas: true,
      avisoVideollamadas: true,
    }),
    secciones: TODAS,
    fechaNacimiento: '2011-01-25',
  },
  {
    id: 'condiciones',
    para: 'new conditions of use to accept',
    password: 'Velmora1',
    datos: nombre('01000013', 'Carla Domènech Rey', { condiciones: 1 }),
    secciones: TODAS,
    fechaNacimiento: '1982-08-08',
  },
  {
    id: 'contacto',
    para: 'has contact data to confirm, and none on record',
    password: 'Velmora1',
    datos: nombre('01000031', 'Julen Otaola Paz', { revisaDatos: 1, telefono: null, email: null }),
    secciones: TODAS,
    fechaNacimiento: '1991-09-19',
  },
  {
    id: 'contrasena',
    para: 'must change the password',
    password: 'Velmora1',
    datos: nombre('01000014', 'Raúl Ibarra Cobos', { cambioPass: 1 }),
    secciones: TODAS,
    fechaNacimiento: '1977-10-10',
  },
  {
    id: 'encuesta',
    para: 'has a survey to answer',
    password: 'Velmora1',
    datos: nombre('01000032', 'Teo Larrea Campos', { encuesta: 1 }),
    secciones: TODAS,
    fechaNacimiento: '1966-12-05',
  },
  {
    id: 'tour',
    para: 'comes for the first time',
    password: 'Velmora1',
    datos: nombre('01000033', 'Irene Sabater Gual', { tour: 1, nuevasVersiones: novedades }),
    secciones: TODAS,
    fechaNacimiento: '2001-07-14',
  },
  {
    id: 'representante',
    para: 'is told of somebody to represent',
    password: 'Velmora1',
    datos: nombre('01000034', 'Andrés Galdeano Vera', { avisoRepresentante }),
    secciones: TODAS,
    fechaNacimiento: '1980-04-01',
  },
  {
    id: 'avisos',
    para: 'has not said yet whether the phone may send notices',
    password: 'Velmora1',
    datos: nombre('01000035', 'Nahia Uriarte Solís', { notificaciones: null }),
    secciones: TODAS,
    fechaNacimiento: '1997-03-22',
  },
  {
    id: 'video',
    para: 'has a video consultation today, and a device to test',
    password: 'Velmora1',
    datos: nombre('01000036', 'Marc Villar Esteve', { mostrarTestVideollamadas: true, avisoVideollamadas: true }),
    secciones: TODAS,
    fechaNacimiento: '1974-10-28',
  },
  {
    id: 'certificado',
    para: 'signed in with a certificate, has no password yet',
    password: 'Velmora1',
    datos: nombre('01000015', 'Lucía Navas Toro', { credencialAcceso: 2, sinPassword: true, nif: '15151515N', telefono: '600100015' }),
    secciones: TODAS,
    fechaNacimiento: '1969-05-25',
  },
  {
    id: 'concurrente',
    para: 'another session is active',
    password: 'Velmora1',
    datos: nombre('01000016', 'Hugo Salas Mir', { usuarioConcurrente: true }),
    secciones: TODAS,
    fechaNacimiento: '1995-04-04',
  },
  {
    id: 'hostil',
    para: 'texts that try to run scripts',
    password: 'Velmora1',
    datos: nombre('01000017', '<b>Zoe</b> "Cruz" O\'Neill', {}),
    secciones: [...TODAS, 'avisoInicio:view'],
    mensajes: {
      'avisoInicio:view': {
        es: '<b>Aviso</b> importante<script>window.pwned = true</script><img src="x" onerror="window.pwned = true">',
        eu: '<b>Ohar</b> garrantzitsua<script>window.pwned = true</script><img src="x" onerror="window.pwned = true">',
      },
    },
    fechaNacimiento: '1986-03-17',
  },
  {
    id: 'novedades',
    para: 'has not read what is new in this version',
    password: 'Velmora1',
    datos: nombre('01000018', 'Noa Vidaurre Sanz', {
      nuevasVersiones: novedades,
    }),
    secciones: TODAS,
    fechaNacimiento: '1991-02-20',
  },
  {
    id: 'reactivar',
    para: 'has asked for the end of the account, and may still call it off',
    password: 'Velmora1',
    datos: nombre('01000019', 'Blas Corella Gil', { credencialAcceso: 2, fechaEliminacion: dia(-3) }),
    secciones: TODAS,
    fechaNacimiento: '1974-06-15',
  },
];

/** The sections as the patient data carry them. */
export const secciones = ({ secciones, mensajes }: Persona): Seccion[] =>
  secciones.map((seccion) => {
    // The part before the colon is the section and the part after it the right:
    // 'monitorizacion:edit' gives 'monitorizacion' and 'edit'.
    const [codigo, acceso] = seccion.split(':');
    // The text is looked up by the whole string, right included, so a key such as 'avisoInicio'
    // without ':view' would find nothing. Where there is no text, undefined is spread and
    // `msgAdicional` is left out altogether. For `hostil`, 'avisoInicio:view' gives the code
    // 'avisoInicio', the right 'view' and the text in both languages. A text whose section is not
    // in the person's list does not appear at all.
    return { codigo, acceso, ...(mensajes?.[seccion] && { msgAdicional: mensajes[seccion] }) };
  });
