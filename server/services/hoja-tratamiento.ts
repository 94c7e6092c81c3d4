/*
 * Builds the treatment sheet, the medication history and the hospital prescriptions from constant
 * tables and arithmetic on the row index. Each request calls its builder afresh, so the dates are
 * worked out again and no state is kept between calls; the rows then go to muestra with the
 * patient and the names of some fields. Remainders of the index spread the variants, such as a
 * missing end date, over the rows in a repeatable way. The status in MEDICINAS decides which
 * dispensing data a prescription carries.
 */
import type {
  Dispensacion,
  EstiloVida,
  HistorialDetallePrescripcionAmbulatoria,
  MedicamentoHis,
  Prescripcion,
  PrescripcionAmbulatoria,
} from '@core/api/salud/tratamientos.records';
import type { Service } from '../world/call';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/**
 * The positions are fixed, so a dose late in the day needs placeholders before it: the half tablet
 * of LORAZEPAM stands fifth and lands in antesAcostarse. Trailing meals may be left out, and []
 * gives no dose at any meal.
 */
type Tomas = readonly [desayuno?: string, comida?: string, merienda?: string, cena?: string, antesAcostarse?: string];

/** Medicine, when to take it, how much at each meal, status. */
const MEDICINAS: readonly (readonly [medicamento: string, cuando: string | null, tomas: Tomas, estado: number, observaciones?: string])[] = [
  ['ENALAPRIL 10 MG 28 COMPRIMIDOS', 'Todos los días', ['1 comprimido'], 1, 'Mide tu tensión una vez por semana.'],
  ['METFORMINA 850 MG 50 COMPRIMIDOS', 'Con las comidas', ['1 comprimido', '', '', '1 comprimido'], 1],
  ['PARACETAMOL 1 G 40 COMPRIMIDOS', 'Si tienes dolor', ['1 comprimido', '1 comprimido', '', '1 comprimido'], 2, 'No pases de 3 al día.'],
  ['OMEPRAZOL 20 MG 28 CÁPSULAS', 'Antes del desayuno', ['1 cápsula'], 1],
  ['SIMVASTATINA 20 MG 28 COMPRIMIDOS', 'Todos los días', ['', '', '', '1 comprimido'], 3],
  ['LORAZEPAM 1 MG 50 COMPRIMIDOS', 'Todos los días', ['', '', '', '', '1/2 comprimido'], 4, 'Se retira poco a poco.'],
  ['SALBUTAMOL 100 MCG AEROSOL', 'Si te falta el aire', ['2 inhalaciones'], 1],
  ['ÁCIDO FÓLICO 5 MG 28 COMPRIMIDOS', 'Lunes, miércoles y viernes', ['', '1 comprimido'], 1],
  ['LEVOTIROXINA 50 MCG 100 COMPRIMIDOS', 'En ayunas', ['1 comprimido'], 1],
  ['IBUPROFENO 600 MG 40 COMPRIMIDOS', null, [], 4],
  ['VITAMINA D 25.000 UI AMPOLLAS', 'Una vez al mes', ['', '1 ampolla'], 1],
];

/**
 * Only status 1 gets a next and a last dispensing, which lie 30 days apart to agree with the
 * duration of 30. Row 0 has days -4 and -34, so its next date has already passed; row 6 has 14 and
 * -16. Package details and the flag that shows them test the same remainder and must change
 * together. In the other states the next date is null, and only status 4 has an end date, 12 days
 * back.
 */
const dispensacion = (estado: number, i: number): Dispensacion =>
  estado === 1
    ? {
        fechaProximaDispensacion: dia(i * 3 - 4),
        envasesProximaDispensacion: 1 + (i % 3),
        duracionProximaDispensacion: '30',
        fechaFinTratamiento: dia(200 + i * 10),
        fechaUltimaDispensacion: dia(i * 3 - 34),
        envasesUltimaDispensacion: 1,
        farmaciaUltimaDispensacion: 'Farmacia Larrazu, Orvalde',
        // Two sizes of package that together make the dose.
        detallesEnvases:
          i % 3
            ? []
            : [
                { numEnvases: 1, numUnidades: 28 },
                { numEnvases: 2, numUnidades: 14 },
              ],
        mostrarDetalleEnvases: !(i % 3),
      }
    : { fechaFinTratamiento: estado === 4 ? dia(-12) : null, fechaProximaDispensacion: null };

/**
 * The meals use || so that both a placeholder and an omitted position become null. The route is
 * read from the name of the medicine: without the word AEROSOL in it, a new inhaler would be
 * listed as Oral.
 */
const prescripciones = (): Prescripcion[] =>
  MEDICINAS.map(([medicamento, cuando, [desayuno, comida, merienda, cena, antesAcostarse], estado, observaciones], i) => ({
    medicamento,
    cuando,
    desayuno: desayuno || null,
    comida: comida || null,
    merienda: merienda || null,
    cena: cena || null,
    antesAcostarse: antesAcostarse || null,
    observaciones: observaciones ?? null,
    grupo: 1,
    via: medicamento.includes('AEROSOL') ? 'Inhalatoria' : 'Oral',
    estado,
    textoEstado: null,
    dispensacion: dispensacion(estado, i),
  }));

/**
 * Start dates go back 90 days a row, from -90 to -360. Rows 0 and 2 have 0 as their end date, not
 * null; rows 1 and 3 end 90 days ahead.
 */
const estilosVida = (): EstiloVida[] =>
  [
    ['Caminar a buen paso', '30 minutos, cinco días a la semana'],
    ['Comer menos sal', 'Cocina sin sal y prueba las especias'],
    ['Dejar de fumar', 'Grupo de apoyo los jueves a las 18:00'],
    ['Beber agua', 'Entre 6 y 8 vasos al día'],
  ].map(([descripcion, observaciones], i) => ({
    descripcion,
    observaciones,
    fechaInicio: dia(-90 * (i + 1)),
    fechaFin: i % 2 ? dia(90) : 0,
    grupo: 2,
  }));

/**
 * Steps of four through eleven medicines visit each one once (0, 4, 8, 1, 5 and so on) before any
 * repeats, because 4 and 11 share no factor. Each row lasts 30 days and leaves 15 days before the
 * next newer one: row 0 runs from -150 to -120, row 1 from -195 to -165.
 */
const historico = (): MedicamentoHis[] =>
  Array.from({ length: 25 }, (_, i) => ({
    medicamento: MEDICINAS[(i * 4) % MEDICINAS.length][0],
    via: 'Oral',
    fechaInicio: dia(-150 - i * 45),
    fechaFin: dia(-120 - i * 45),
    fechaAutorizacion: dia(-150 - i * 45),
  }));

const HOSPITALARIAS = [
  ['ADALIMUMAB 40 MG PLUMA', 'Adalimumab', 'Subcutánea', 'Cada 14 días'],
  ['ETANERCEPT 50 MG JERINGA', 'Etanercept', 'Subcutánea', 'Cada semana'],
  ['TENOFOVIR 245 MG COMPRIMIDOS', 'Tenofovir', 'Oral', 'Cada 24 horas'],
  ['ERITROPOYETINA 4000 UI JERINGA', 'Epoetina', 'Subcutánea', 'Lunes y jueves'],
] as const;

const hospitalarias = (): PrescripcionAmbulatoria[] =>
  Array.from({ length: 11 }, (_, i) => {
    const [medicamento, principioActivo, viaAdministracion, periodicidad] = HOSPITALARIAS[i % HOSPITALARIAS.length];
    // Rows 3 and 7 have no end date, and since HOSPITALARIAS also repeats every four rows, both
    // are ERITROPOYETINA. Rows 2, 5 and 8 have no last dispensing, and rows 4 and 9 have an
    // excepted day.
    return {
      idPrescripcion: 500 + i,
      medicamento,
      principioActivo,
      fechaInicio: dia(-60 - i * 7),
      fechaFin: i % 4 === 3 ? null : dia(120 - i * 7),
      dosis: '1',
      unidadesToma: viaAdministracion === 'Oral' ? 'comprimido' : 'jeringa',
      viaAdministracion,
      periodicidad,
      diasExcepcion: i % 5 === 4 ? 'Domingos' : null,
      ultimaDispensacion: i % 3 === 2 ? null : { fechaInicio: dia(-20), fechaFin: dia(10), cantidad: '2 envases' },
    };
  });

const historicoHospitalario = (): HistorialDetallePrescripcionAmbulatoria[] =>
  Array.from({ length: 12 }, (_, i) => {
    const [medicamento, principioActivo] = HOSPITALARIAS[i % HOSPITALARIAS.length];
    // Each treatment lasts 80 days, such as -500 to -420 for row 0. Row 2 alone has no end date.
    return { medicamento, principioActivo, fechaInicio: dia(-500 - i * 100), fechaFin: i === 2 ? null : dia(-420 - i * 100) };
  });

export const hojaTratamientoService: Service = {
  // The centre is set outside muestra, so it is the same for all patients.
  getHojaTratamientoPaciente: ({ paciente }) => ({
    prescripciones: muestra(paciente, prescripciones(), 'medicamento', 'observaciones', 'cuando'),
    estilosVida: muestra(paciente, estilosVida(), 'descripcion', 'observaciones'),
    centro: 'CENTRO DE SALUD ORVALDE CENTRO',
  }),
  getHistoricoMedicacion: ({ paciente }) => muestra(paciente, historico(), 'medicamento'),
  getPrescripcionesHospitalarias: ({ paciente }) => muestra(paciente, hospitalarias(), 'medicamento', 'principioActivo', 'dosis'),
  getHistoricoPrescripcionAmbulatoria: ({ paciente }) => muestra(paciente, historicoHospitalario(), 'medicamento', 'principioActivo'),
};
