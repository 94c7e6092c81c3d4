/*
 * Holds the services that can be booked, with their places, questions and names in Spanish and
 * Basque. There are two routes: an ordinary type lists services in groups, and each service finds
 * its places and questions in `FICHAS`; a type with `multiAgenda` has no services and finds its
 * places in `MULTIAGENDA` under its own id. `catalogo` sends the types and services without places
 * or questions, which the lookups at the end give by id. The act code of a place leads to its
 * entry in `AGENDAS`, which sets its free days.
 */
import {
  EstadoTipoServicio,
  TipoRequisito,
  type Consultorio,
  type DatosServiciosCitacion,
  type Requisito,
  type TipoServicio,
} from '@core/api/citas/citas-solicitud.records';
import { AppConstants } from '@core/config/app-constants';
import { lugar } from './agenda';

/**
 * Values for `enabled`, which holds a state and not a boolean.
 */
const { habilitado, deshabilitadoCentro, deshabilitadoCitaAnterior, campaniaOtonio } = EstadoTipoServicio;
/**
 * The ids come from the app's own constants, so both sides agree. The lists are read by position:
 * `servicios24h[0]` is the medical consultation and `[1]` the nursing one, so a new order there
 * would swap the services here.
 */
const { enfermeriaHoy, medicoHoy, servicios24h, servicios34dias } = AppConstants.citas;

const CENTRO = 'CENTRO DE SALUD ORVALDE CENTRO';
/**
 * The centre must stay first: `MEDICINA.slice(0, 1)` gives the telephone consultation and the
 * collection of documents that place alone. The two places have separate agendas, `MED` from
 * tomorrow and `MED-SG` from the fifth day.
 */
const MEDICINA = [lugar('MED', CENTRO, '3001-1'), lugar('MED-SG', 'CONSULTORIO SAN GINES', '3001-2')];
const ENFERMERIA = [lugar('ENF', CENTRO, '3001-1')];

/** What the app asks before a booking, by service. */
const FORMULARIO: readonly Requisito[] = [
  { id: 'telefono', descripcion: 'Teléfono de contacto', tipoRequisito: TipoRequisito.Text, tipoCampo: 'Telefono', valor: '' },
  { id: 'sintomas', descripcion: 'Fecha en que empezaron los síntomas', tipoRequisito: TipoRequisito.Text, tipoCampo: 'Fecha', valor: '' },
  { id: 'fiebre', descripcion: 'Tengo fiebre', tipoRequisito: TipoRequisito.Check, tipoCampo: '', valor: false },
  { id: 'baja', descripcion: 'Necesito un parte de baja', tipoRequisito: TipoRequisito.Check, tipoCampo: '', valor: false },
  { id: 'observaciones', descripcion: 'Observaciones', tipoRequisito: TipoRequisito.TextOptional, tipoCampo: 'Libre', valor: '' },
];
/**
 * Takes the last question of the form, so the optional remarks must stay at its end. A question
 * added after them would take their place in every service that uses this list.
 */
const OBSERVACIONES = FORMULARIO.slice(-1);

/**
 * A service as the server knows it. `id` must be unique among the entries, because the lookup
 * stops at the first match.
 */
interface Ficha {
  id: string;
  nombre: [es: string, eu: string];
  lugares: readonly Consultorio[];
  /**
   * Left out when the service asks nothing; `requisitosDe` then gives an empty list.
   */
  requisitos?: readonly Requisito[];
}

/**
 * `mas` is spread last, so it overrides the defaults: the flu vaccine sets `cancelable` to false,
 * while blood extraction keeps true.
 */
const tipo = (id: string, [descripcion, descripcion_eu]: [string, string], prioridad: number, mas: Partial<TipoServicio> = {}): TipoServicio => ({
  id,
  descripcion,
  descripcion_eu,
  prioridad,
  enabled: habilitado,
  cancelable: true,
  telefono: '',
  multiAgenda: false,
  subServicios: [],
  ...mas,
});

/** Every service that is booked through its type, with its places and its questions. */
const FICHAS = {
  medicoHoy: { id: medicoHoy, nombre: ['Consulta médica para hoy', 'Gaurko mediku-kontsulta'], lugares: MEDICINA },
  medico: { id: servicios24h[0], nombre: ['Consulta médica', 'Mediku-kontsulta'], lugares: MEDICINA, requisitos: OBSERVACIONES },
  enfermeriaHoy: { id: enfermeriaHoy, nombre: ['Consulta de enfermería para hoy', 'Gaurko erizaintza-kontsulta'], lugares: ENFERMERIA },
  enfermeria: { id: servicios24h[1], nombre: ['Consulta de enfermería', 'Erizaintza-kontsulta'], lugares: ENFERMERIA },
  revision: {
    id: servicios34dias[0],
    nombre: ['Revisión de enfermedad crónica', 'Gaixotasun kronikoaren azterketa'],
    lugares: [lugar('REV', CENTRO, '3001-1')],
  },
  dieta: { id: servicios34dias[1], nombre: ['Taller de alimentación', 'Elikadura-tailerra'], lugares: [lugar('NADIE', CENTRO, '3001-1')] },
  curas: { id: 'a3b1d0c4-5f0e-4c52-9a51-0c7be1d3f003', nombre: ['Cura o inyectable', 'Sendaketa edo injekzioa'], lugares: ENFERMERIA },
  documentacion: {
    id: 'd4687573-0858-4122-a8e9-651c06c1d683',
    nombre: ['Recogida de documentación', 'Dokumentazioa jasotzea'],
    lugares: MEDICINA.slice(0, 1),
    requisitos: OBSERVACIONES,
  },
  telefonica: {
    id: 'a3b1d0c4-5f0e-4c52-9a51-0c7be1d3f001',
    nombre: ['Consulta telefónica', 'Telefono bidezko kontsulta'],
    lugares: MEDICINA.slice(0, 1),
    requisitos: FORMULARIO,
  },
  social: { id: 'a3b1d0c4-5f0e-4c52-9a51-0c7be1d3f002', nombre: ['Trabajo social', 'Gizarte-lana'], lugares: [lugar('TSO', CENTRO, '3001-1')] },
} satisfies Record<string, Ficha>;

/**
 * The order of the arguments becomes the priority of the services: `medicoHoy, medico` get 1 and
 * 2. The group's own priority is independent of its position: Medicina is listed first with 2,
 * before Enfermería with 1. Places and questions are left out of the result.
 */
const grupo = ([descripcion, descripcion_eu]: [string, string], prioridad: number, ...fichas: Ficha[]) => ({
  descripcion,
  descripcion_eu,
  prioridad,
  servicios: fichas.map(({ id, nombre }, i) => ({ id, descripcion: nombre[0], descripcion_eu: nombre[1], prioridad: i + 1 })),
});

/**
 * This id and the next serve twice, as the type's id in `catalogo` and as its key in
 * `MULTIAGENDA`. If the two differed, the type would be offered without places.
 */
const VACUNA = '20000000-2000-2000-2000-200000000000';
const ANALITICA = '30000000-3000-3000-3000-300000000000';

/** The patient books it only from the outbreak event that they attended. */
export const servicioPCR = tipo('50000000-5000-5000-5000-500000000000', ['Prueba PCR', 'PCR proba'], 0, { multiAgenda: true, telefono: '900000112' });

/** Places of the types that are booked directly on the agendas. */
const MULTIAGENDA: Readonly<Record<string, readonly Consultorio[]>> = {
  [VACUNA]: [
    lugar('GRI', CENTRO, '3001-1'),
    lugar('GRI', 'CENTRO DE SALUD LOS TILOS', '3004-1', {
      codigoCentro: '3004',
      titular: false,
      agenda: 'Campaña de vacunación',
      telefono: '900000104',
    }),
    { codigoActo: 'GRI', codigoAgenda: 'A-MON', codigoCentro: '3005', consultorio: 'CENTRO DE SALUD MONTARBE', codigoConsultorio: '3005-1' },
  ],
  [ANALITICA]: [lugar('EXT', CENTRO, '3001-3', { titular: false })],
  [servicioPCR.id]: [
    lugar('PCR', CENTRO, '3001-4', { titular: false }),
    lugar('PCR', 'CENTRO DE SALUD MONTARBE', '3005-1', { titular: false, codigoCentro: '3005' }),
  ],
};

/**
 * Builds new objects at each call, so a change to one result does not reach the next. The
 * questions in `FORMULARIO` carry Spanish only; `descripcionesRequisitos` pairs the same Spanish
 * text with its Basque, so a reworded question must be changed in both.
 */
export const catalogo = (): DatosServiciosCitacion => ({
  servicios: [
    tipo('0e18556c-5d49-47ae-a09e-9cc6008f7ab4', ['Enfermedad o problema nuevo', 'Gaixotasun edo arazo berria'], 1, {
      subServicios: [
        grupo(['Medicina', 'Medikuntza'], 2, FICHAS.medicoHoy, FICHAS.medico),
        grupo(['Enfermería', 'Erizaintza'], 1, FICHAS.enfermeriaHoy, FICHAS.enfermeria),
      ],
    }),
    tipo('f5a201ae-4e3e-40a1-809e-9cc6008f3c79', ['Seguimiento de una enfermedad', 'Gaixotasun baten jarraipena'], 2, {
      subServicios: [grupo(['Revisiones', 'Azterketak'], 1, FICHAS.revision, FICHAS.dieta)],
    }),
    tipo('6d332051-d469-4561-873d-9cc600902ca0', ['Curas e inyectables', 'Sendaketak eta injekzioak'], 3, {
      subServicios: [grupo(['Enfermería', 'Erizaintza'], 1, FICHAS.curas)],
    }),
    tipo('f70d12e5-a9b4-49d5-8398-9cc6008fa9c7', ['Consulta no presencial', 'Urrutiko kontsulta'], 3, {
      subServicios: [grupo(['Medicina', 'Medikuntza'], 1, FICHAS.telefonica, FICHAS.documentacion)],
    }),
    tipo('7bfbec11-a160-481a-84a6-9cc600904469', ['Trabajo social', 'Gizarte-lana'], 4, {
      subServicios: [grupo(['Trabajo social', 'Gizarte-lana'], 1, FICHAS.social)],
    }),
    tipo(VACUNA, ['Vacuna de la gripe', 'Gripearen txertoa'], 5, {
      enabled: campaniaOtonio,
      multiAgenda: true,
      cancelable: false,
      telefono: '900000102',
    }),
    tipo(ANALITICA, ['Extracción de sangre', 'Odol-ateratzea'], 6, { multiAgenda: true }),
    tipo('0ebbbc1a-6efd-48bb-8502-9cc6008fe2ab', ['Revisión infantil', 'Haurren azterketa'], 7, { enabled: deshabilitadoCentro }),
    // The server has no Basque for this one yet.
    tipo('b67c72fc-5945-433e-9f0c-fa9560ac9f60', ['Informes y recetas', ''], 8, { enabled: deshabilitadoCitaAnterior }),
  ],
  descripcionesRequisitos: [
    { descripcion: 'Teléfono de contacto', descripcion_eu: 'Harremanetarako telefonoa' },
    { descripcion: 'Fecha en que empezaron los síntomas', descripcion_eu: 'Sintomak hasi ziren eguna' },
    { descripcion: 'Tengo fiebre', descripcion_eu: 'Sukarra dut' },
    { descripcion: 'Necesito un parte de baja', descripcion_eu: 'Baja-agiria behar dut' },
    { descripcion: 'Observaciones', descripcion_eu: 'Oharrak' },
  ],
});

/**
 * Finds services only, by exact id with upper and lower case distinguished. Null or the id of a
 * type gives undefined.
 */
const ficha = (idServicio: string | null): Ficha | undefined => Object.values(FICHAS).find(({ id }) => id === idServicio);

/**
 * The lists that these three functions return are the shared constants, not copies, so a caller
 * must not change them. An id without an entry gives an empty list.
 */
export const consultoriosDe = (idServicio: string | null): readonly Consultorio[] => ficha(idServicio)?.lugares ?? [];
/**
 * Expects the id of a type: a service from `FICHAS` has no entry here, just as a type has none in
 * `consultoriosDe`.
 */
export const consultoriosMultiAgenda = (idServicio: string | null): readonly Consultorio[] => MULTIAGENDA[idServicio ?? ''] ?? [];
export const requisitosDe = (idServicio: string | null): readonly Requisito[] => ficha(idServicio)?.requisitos ?? [];

/** The name of an appointment of a service or of a type, and whether the patient has to go there. */
export function nombreDe(idServicio: string): { nombre: string; esPresencial: boolean; cancelable: boolean } {
  // Accepts the id of a type or of a service inside one, and finds the type in both cases: the id
  // of `FICHAS.curas` leads to "Curas e inyectables". `servicioPCR` is added because `catalogo`
  // does not list it.
  const tipo = [...catalogo().servicios, servicioPCR].find(
    ({ id, subServicios }) => id === idServicio || subServicios?.some((g) => g.servicios.some((s) => s.id === idServicio)),
  );
  // The service's own name comes before its type's: "Cura o inyectable", not "Curas e
  // inyectables". The other two answers depend on the type, so its services share them. The id is
  // put in upper case to match the app's list, whose entries must be written that way. An unknown
  // id gives "Consulta", in person and cancelable.
  return {
    nombre: ficha(idServicio)?.nombre[0] ?? tipo?.descripcion ?? 'Consulta',
    esPresencial: !AppConstants.citas.tipoServicioNoPresencial.some((id) => id === tipo?.id.toUpperCase()),
    cancelable: tipo?.cancelable ?? true,
  };
}
