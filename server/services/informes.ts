/*
 * Answers the lists of hospital reports, test requests, laboratory results and reports sent by the
 * patient, and hands single documents to informe. Most lists are built anew on each call and are
 * only read. The patient's own reports are the exception: subirInforme puts a new one at the front
 * of the list held through estado, and getMisInformes reads that list back. An uploaded report
 * starts out awaiting validation, and no handler here moves it on.
 */
import { EstadoInforme, type AnaliticaPRAVU, type Informe, type MiInforme, type SolicitudPruebaVantea } from '@core/api/salud/informes.records';
import { estado, exigir, Refusal, type Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const { NoDisponible, Disponible, Bloqueado, PendientePublicacion, PendienteValidacion } = EstadoInforme;

const ESPECIALIZADA: readonly (readonly [titulo: string, servicio: string, centro: string])[] = [
  ['Informe de consulta externa', 'CARDIOLOGÍA', 'HOSPITAL DE ORVALDE'],
  ['Informe de alta', 'MEDICINA INTERNA', 'HOSPITAL DE ORVALDE'],
  ['Informe de urgencias', 'URGENCIAS', 'HOSPITAL DE MONTARBE'],
  ['Informe de radiología', 'RADIODIAGNÓSTICO', 'HOSPITAL DE ORVALDE'],
  ['Informe de anatomía patológica', 'DERMATOLOGÍA', 'HOSPITAL DE MONTARBE'],
  ['Informe de intervención', 'TRAUMATOLOGÍA', 'HOSPITAL DE LEZÁRRIZ'],
  ['Informe de enfermería al alta', 'TRAUMATOLOGÍA', 'HOSPITAL DE LEZÁRRIZ'],
  ['Informe de consulta externa', 'OFTALMOLOGÍA', 'AMBULATORIO LOS TILOS'],
  ['Informe de endoscopia', 'APARATO DIGESTIVO', 'HOSPITAL DE ORVALDE'],
];

/** Thirty reports; the last three cannot be shown. */
const informes: () => Informe[] = () =>
  Array.from({ length: 30 }, (_, i) => {
    const [titulo, servicio, centro] = ESPECIALIZADA[i % ESPECIALIZADA.length];
    // For rows 0 to 26 the index i - 27 is negative, which gives undefined, so the id falls back
    // to HC-1 up to HC-27. Rows 27 to 29 take the three special names. These do not start with HC,
    // so getInforme passes 1 for them and not 5.
    const idInforme = ['danado', 'restringido', 'perdido'][i - 27] ?? `HC-${i + 1}`;
    // Reports lie 23 days apart, newest first, and tipoInforme cycles through 1 to 5.
    return { idInforme, titulo, servicio, centro, fecha: dia(-4 - i * 23, 10, i), tipoInforme: 1 + (i % 5) };
  });

/**
 * The title drops the mark " (Word)" while descripcion keeps it: "Hematología (Word) completa"
 * gets the title "Hematología completa". Extraction is set two days before reception.
 */
const resultado = (idInforme: string, haceDias: number, descripcion: string, estadoInforme = Disponible, comentarios: string | null = null) => ({
  idInforme,
  titulo: descripcion.replace(' (Word)', ''),
  fechaRecepcion: dia(-haceDias, 13, 15),
  fechaExtraccion: dia(-haceDias - 2, 8, 30),
  descripcion,
  estadoInforme,
  tipoInforme: 116,
  comentarios,
});

/** Requests with reports in every state, with several reports, and without any. */
const solicitudes = (): SolicitudPruebaVantea[] => [
  {
    prueba: 'ANALÍTICA',
    comentarios: 'Los valores son normales. Repetiremos el control dentro de un año.',
    fechaSolicitud: dia(-9, 10),
    especialidad: 'MEDICINA DE FAMILIA',
    zonaBasicaSolicitante: 'ORVALDE CENTRO',
    listaInformes: [
      resultado('SP-1', 3, 'Hematología (Word) completa'),
      resultado('SP-2', 2, 'Bioquímica', Disponible, 'El colesterol ha bajado.\nSigue así.'),
    ],
    listaPruebas: [
      { id: 1, prueba: 'HEMOGRAMA' },
      { id: 2, prueba: 'GLUCOSA' },
      { id: 3, prueba: 'COLESTEROL' },
    ],
  },
  {
    prueba: 'RADIOGRAFÍA DE TÓRAX',
    comentarios: null,
    fechaSolicitud: dia(-20, 12, 20),
    especialidad: 'MEDICINA DE FAMILIA',
    zonaBasicaSolicitante: 'ORVALDE CENTRO',
    listaInformes: [resultado('SP-3', 15, 'Radiografía de tórax', Bloqueado)],
    listaPruebas: [{ id: 4, prueba: 'TÓRAX PA Y LATERAL' }],
  },
  { prueba: 'ELECTROCARDIOGRAMA', fechaSolicitud: dia(-1, 9, 40), especialidad: 'ENFERMERÍA', listaInformes: [], listaPruebas: [] },
  {
    prueba: 'CULTIVO DE ORINA',
    fechaSolicitud: dia(-34, 9),
    especialidad: 'MEDICINA DE FAMILIA',
    listaInformes: [resultado('SP-4', 31, 'Urocultivo', PendientePublicacion)],
    listaPruebas: [{ id: 5, prueba: 'UROCULTIVO' }],
  },
  {
    prueba: 'ESPIROMETRÍA',
    fechaSolicitud: dia(-60, 9),
    especialidad: 'NEUMOLOGÍA',
    listaInformes: [resultado('SP-5', 50, 'Espirometría', PendienteValidacion), resultado('SP-6', 50, 'Prueba broncodilatadora', NoDisponible)],
    listaPruebas: [
      { id: 6, prueba: 'ESPIROMETRÍA FORZADA' },
      { id: 7, prueba: 'PRUEBA BRONCODILATADORA' },
    ],
  },
  ...Array.from({ length: 12 }, (_, i) => ({
    prueba: 'ANALÍTICA',
    fechaSolicitud: dia(-120 - 60 * i, 9),
    especialidad: 'MEDICINA DE FAMILIA',
    listaInformes: [resultado(`SP-${i + 10}`, 115 + 60 * i, 'Análisis de sangre')],
    listaPruebas: [{ id: 8, prueba: 'ANALÍTICA' }],
  })),
];

/**
 * The argument desde is both the age in days of the newest row and the first number of the ids.
 * The recent list (6, 8) gives LAB-6 to LAB-13 and ends at day -286; the older one (400, 14)
 * starts at LAB-400 and day -400, so neither ids nor dates overlap. Check this again when changing
 * a count.
 */
const analiticas = (desde: number, cuantas: number): AnaliticaPRAVU[] =>
  Array.from({ length: cuantas }, (_, i) => {
    const estadoInforme = [Disponible, Disponible, PendienteValidacion, Bloqueado][i % 4];
    const fechaRegistro = dia(-desde - i * 40, 8, 15);
    // Only an available result has a signature date, 90,000,000 ms or 25 hours after its
    // registration. The comment depends on the row and not on the state: row 3 is blocked and
    // still carries one.
    return {
      idInforme: `LAB-${desde + i}`,
      comentarios: i % 3 ? null : 'Todo en orden. No hace falta que pidas cita.',
      fechaRegistro,
      fechaFirma: estadoInforme === Disponible ? fechaRegistro + 90_000_000 : null,
      estadoInforme,
      servicio: 'LABORATORIO DE ORVALDE',
    };
  });

/**
 * An upload without tipoInformeId is stored with id 4, so that entry has to stay.
 */
const TIPOS = [
  { id: 1, nombre_es: 'Informe médico', nombre_eu: 'Mediku-txostena' },
  { id: 2, nombre_es: 'Resultado de analítica', nombre_eu: 'Analisiaren emaitza' },
  { id: 3, nombre_es: 'Cartilla de vacunación', nombre_eu: 'Txertaketa-liburuxka' },
  { id: 4, nombre_es: 'Otros', nombre_eu: '' },
];

/** What the patient has sent, the latest first. */
const misInformes = estado((paciente) => {
  // The id also sets the age and the digitised type: report 2 is 24 days old with type 3, report 4
  // is 48 days old with type 1. Higher ids are older, which keeps the list newest first.
  const enviado = (id: number, titulo: string, estadoInforme: EstadoInforme): MiInforme => ({
    idInforme: `MI-${id}`,
    titulo,
    fecha: dia(-12 * id),
    centro: 'Clínica Santa Olalla',
    tipoInforme: 3,
    tipoInformeDigitalizado: 1 + (id % 4),
    estadoInforme,
  });
  const enviados = [
    enviado(1, 'Revisión de la vista', Disponible),
    enviado(2, 'Analítica de la empresa', PendienteValidacion),
    enviado(3, 'Vacunas de viaje', Bloqueado),
    ...Array.from({ length: 7 }, (_, i) => enviado(4 + i, `Revisión anual ${i + 1}`, Disponible)),
  ];
  // The list sits inside an object so that subirInforme can replace it by assigning lista, and
  // later calls find the new one.
  return { lista: muestra(paciente, enviados, 'titulo', 'centro') };
});

export const informesService: Service = {
  getReferenciasHCDSNSPaciente: ({ paciente }) => muestra(paciente, informes(), 'titulo', 'centro', 'servicio'),
  getSolicitudesPruebasVanteaPaciente: ({ paciente }) => muestra(paciente, solicitudes(), 'prueba', 'comentarios', 'especialidad'),
  getAnaliticasPRAVUPaciente: ({ paciente }) => muestra(paciente, analiticas(6, 8), 'comentarios', 'servicio'),
  getAnaliticasPRAVUPacienteHistorico: ({ paciente }) => muestra(paciente, analiticas(400, 14), 'comentarios', 'servicio'),

  /** Hospital reports are long. */
  getInforme: (call) => informe(call, 'Informe clínico', [], call.query.get('idInforme')?.startsWith('HC') ? 5 : 1),
  getInformeHCR: (call) => informe(call, 'Historia clínica resumida', ['Alergias: ninguna conocida.', 'Antecedentes: sin interés.'], 3),

  getMisInformes: ({ paciente }) => misInformes(paciente).lista,
  getInfoMisInformes: () => ({ fechaLimite: dia(-730), tiposInformes: TIPOS }),

  /** The report counts only after the doctor has looked at it. */
  subirInforme: ({ body, form, paciente }) => {
    // The field tipoInformeId is not required here, which is why it gets a default further down.
    exigir(body, 'titulo', 'descripcion', 'fecha', 'centro', 'correo', 'idioma');
    // The optional chaining lets one test cover both a request without a form and a form without
    // files. It runs before the list is touched, so a refused upload leaves nothing behind.
    if (!form?.files.length) throw new Refusal(409, 'Conflicto', { detail: 'El informe no tiene ningún documento.' });
    const mio = misInformes(paciente);
    // The id comes from the clock in milliseconds, far above the MI-1 to MI-10 of the prepared
    // reports. The state is fixed here and is not read from the body.
    const nuevo: MiInforme = {
      idInforme: `MI-${Date.now()}`,
      titulo: body.titulo,
      fecha: Number(body.fecha),
      centro: body.centro,
      tipoInforme: 3,
      tipoInformeDigitalizado: Number(body.tipoInformeId ?? 4),
      estadoInforme: PendienteValidacion,
    };
    // A new array is assigned and the old one is left as it was, so a list already returned by
    // getMisInformes does not change. The new report goes first whatever its fecha.
    mio.lista = [nuevo, ...mio.lista];
    return null;
  },

  // A list of one row goes through muestra, and its first element is the reply. When the result is
  // empty, [0] is undefined and the object with a null title and zeros takes its place, so the
  // caller gets the same fields either way.
  getReferenciaAnticoagulacionPaciente: ({ paciente }) =>
    muestra(paciente, [{ titulo: 'Calendario de tratamiento anticoagulante', fecha: dia(-5), tipoInforme: 2 }], 'titulo')[0] ?? {
      titulo: null,
      fecha: 0,
      tipoInforme: 0,
    },
  getInformeAnticoagulacion: (call) =>
    informe(call, 'Calendario de tratamiento anticoagulante', [
      'Último control: INR 2,4. Próximo control dentro de cuatro semanas.',
      'Lunes a viernes: medio comprimido. Sábado y domingo: un cuarto de comprimido.',
    ]),
};
