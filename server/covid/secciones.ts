/*
 * Keeps the Spanish and Basque texts of the COVID tests once, in compact records, and derives two
 * exports from them when the module loads. One is a lookup from test id to its bilingual name. The
 * other is the flat list of sections, where each nested pair becomes an "Es" and an "Eu" field and
 * the messages are built around the test's name. A new test therefore needs only a new record.
 */
import type { SeccionCovid } from '@core/api/coronavirus/coronavirus.records';

interface Prueba {
  id: number;
  order: number;
  es: string;
  eu: string;
  descripcion: { es: string; eu: string };
  positivo: { es: string; eu: string };
  negativo: { es: string; eu: string };
  /**
   * True where a positive result is good news, as with antibodies. A record that leaves it out
   * counts as false through the default in the mapping below.
   */
  beneficioso?: boolean;
}

/**
 * The PCR and antigen records share this object, so a change of wording here reaches both.
 */
const aislamiento = {
  es: 'Usa mascarilla, ventila tu casa y evita el contacto con personas vulnerables durante cinco días.',
  eu: 'Erabili maskara, aireztatu etxea eta saihestu pertsona zaurgarriekiko harremana bost egunez.',
};
const prudencia = {
  es: 'Si tienes síntomas, repite la prueba en 48 horas.',
  eu: 'Sintomarik baduzu, errepikatu proba 48 ordu barru.',
};

/** Not sorted, as the laboratories send them. */
const pruebas: readonly Prueba[] = [
  {
    id: 3,
    order: 3,
    es: 'Test de antígenos',
    eu: 'Antigeno-testa',
    descripcion: { es: 'Prueba rápida que detecta una infección activa.', eu: 'Infekzio aktiboa hautematen duen proba azkarra.' },
    positivo: aislamiento,
    negativo: prudencia,
  },
  {
    id: 1,
    order: 1,
    es: 'Prueba PCR',
    eu: 'PCR proba',
    descripcion: { es: 'Busca el material genético del virus.', eu: 'Birusaren material genetikoa bilatzen du.' },
    positivo: aislamiento,
    negativo: prudencia,
  },
  {
    id: 2,
    order: 2,
    es: 'Anticuerpos',
    eu: 'Antigorputzak',
    descripcion: { es: 'Muestra si tienes defensas frente al virus.', eu: 'Birusaren aurkako defentsak dituzun erakusten du.' },
    positivo: {
      es: 'Tienes defensas frente al virus. Sigue el calendario de vacunación.',
      eu: 'Birusaren aurkako defentsak dituzu. Jarraitu txertaketa-egutegiari.',
    },
    negativo: { es: 'Consulta con tu centro de salud si te toca una dosis.', eu: 'Galdetu zure osasun-zentroan dosi bat dagokizun.' },
    beneficioso: true,
  },
];

/**
 * Ids become string keys, so a repeated id would silently replace the earlier name.
 */
export const nombresPruebas = Object.fromEntries(pruebas.map(({ id, es, eu }) => [id, { es, eu }]));

/**
 * The mapping keeps the order of the records, so the ids come out as 3, 1, 2. A reader that wants
 * them in sequence has to sort by `order`.
 */
export const secciones: readonly SeccionCovid[] = pruebas.map(({ id, order, es, eu, descripcion, positivo, negativo, beneficioso = false }) => ({
  idTipoPrueba: id,
  order,
  resultadoPositivoBeneficioso: beneficioso,
  tituloEs: es,
  tituloEu: eu,
  descPruebaEs: descripcion.es,
  descPruebaEu: descripcion.eu,
  errorEs: `${es}: no se pudo recuperar el resultado. Inténtalo más tarde.`,
  errorEu: `${eu}: ezin izan da emaitza eskuratu. Saiatu berriro geroago.`,
  sinResultadosEs: `${es}: no tienes resultados.`,
  sinResultadosEu: `${eu}: ez duzu emaitzarik.`,
  tituloUltimaPruebaEs: `${es}: último resultado`,
  tituloUltimaPruebaEu: `${eu}: azken emaitza`,
  tituloHistoricoEs: `${es}: historial de resultados`,
  tituloHistoricoEu: `${eu}: emaitzen historiala`,
  textoPositivoEs: 'Resultado positivo',
  textoPositivoEu: 'Emaitza positiboa',
  textoNegativoEs: 'Resultado negativo',
  textoNegativoEu: 'Emaitza negatiboa',
  recomendacionesPositivoEs: positivo.es,
  recomendacionesPositivoEu: positivo.eu,
  recomendacionesNegativoEs: negativo.es,
  recomendacionesNegativoEu: negativo.eu,
}));
