/*
 * Answers what tests a patient has had, with their results and the printed reports. Results come
 * from two fixed tables, one for "madre" and one for the others, and reach the operations through
 * pruebasDe. Everything on record passes through constan, which empties it for "sana" and
 * otherwise leaves the choice to muestra. The operations that print a report first check that the
 * patient has the data, and refuse with 404 if not.
 */
import { ResultadoPrueba, type HistoricoPruebaCovid, type InformeElisa, type ResultadosPruebaCovid } from '@core/api/coronavirus/coronavirus.records';
import { informe } from '../documentos/informe';
import { escrito, muestra } from '../paciente/muestra';
import { Refusal, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { dia } from '../world/tiempo';
import { nombresPruebas, secciones } from './secciones';

const { Negativo, Positivo, Desconocido } = ResultadoPrueba;
/**
 * These numbers are the keys of the tables below and also the values the client sends as tipo.
 */
export const [PCR, ANTICUERPOS, ANTIGENOS] = [1, 2, 3];

/**
 * Counts days backwards, so hace(6, Negativo) is a negative result at dia(-6, 11). The tables call
 * it while the module loads, which fixes their dates at that moment.
 */
const hace = (dias: number, resultado: ResultadoPrueba): HistoricoPruebaCovid => ({ fecha: dia(-dias, 11), resultado });

/** Results by kind of test, not sorted. */
const HABITUALES: Record<number, HistoricoPruebaCovid[]> = {
  [PCR]: [
    ...[40, 6, 130, 260, 300, 510, 640, 700].map((dias) => hace(dias, Negativo)),
    ...[75, 190, 580].map((dias) => hace(dias, Positivo)),
    hace(420, Desconocido),
  ],
  [ANTICUERPOS]: [hace(35, Positivo), hace(310, Negativo)],
  [ANTIGENOS]: [hace(4, Positivo), hace(44, Negativo)],
};

/** Her last PCR could not be read, she has no antibodies, and she may travel with yesterday's test. */
const DE_LA_MADRE: typeof HABITUALES = {
  [PCR]: [hace(2, Desconocido), hace(90, Negativo)],
  [ANTICUERPOS]: [hace(20, Negativo)],
  [ANTIGENOS]: [hace(1, Negativo)],
};

/** One test person has nothing of COVID-19 on record. */
export const constan: typeof muestra = (paciente, ...lista) => (paciente.id === 'sana' ? [] : muestra(paciente, ...lista));

/**
 * A tipo without an entry, NaN included, gives an empty list instead of an error.
 */
export const pruebasDe = (paciente: Paciente, tipo: number) => constan(paciente, (paciente.id === 'madre' ? DE_LA_MADRE : HABITUALES)[tipo] ?? []);

/**
 * The antibody tests of 35 and 310 days ago in HABITUALES match EL-3 and EL-2 by day. EL-1 shows a
 * report whose professional and service are unknown.
 */
export const informesElisa = (paciente: Paciente): InformeElisa[] =>
  constan(
    paciente,
    [
      { fechaRegistro: dia(-310, 9, 30), idAnalitica: 'EL-2', tipoProfesional: 'Medicina de familia', servicio: 'Centro de Salud Orvalde Centro' },
      { fechaRegistro: dia(-700, 12), idAnalitica: 'EL-1', tipoProfesional: null, servicio: null },
      { fechaRegistro: dia(-35, 10), idAnalitica: 'EL-3', tipoProfesional: 'Medicina interna', servicio: 'Hospital Universitario de Orvania' },
    ],
    'tipoProfesional',
    'servicio',
  );

export const operacionesPruebas: Service = {
  // Copies each section field by field, passing strings through escrito and leaving other values
  // as they are, so secciones itself stays unchanged.
  getSeccionesResultadosCovid: ({ paciente }) =>
    secciones.map((seccion) =>
      Object.fromEntries(Object.entries(seccion).map(([campo, valor]) => [campo, typeof valor === 'string' ? escrito(paciente, valor) : valor])),
    ),

  getResultadoPruebaPorTipo: ({ paciente, query }): ResultadosPruebaCovid => {
    const historico = pruebasDe(paciente, Number(query.get('tipo')));
    // Sorts a copy, since sort works in place and historico is returned in its own order. The
    // usual PCR list begins with the test of 40 days ago, yet the latest is that of 6 days ago.
    // With no results, both fields are null.
    const [ultima = { fecha: null, resultado: null }] = [...historico].sort((a, b) => b.fecha - a.fecha);
    return { ...ultima, historico };
  },

  getInformePruebaPorTipo: (call) => {
    const tipo = Number(call.query.get('tipo'));
    // Has to come before nombresPruebas is read, because it stops a tipo that has no results, and
    // so any unknown number.
    if (!pruebasDe(call.paciente, tipo).length) throw new Refusal(404, 'Sin resultados');
    // Any language other than 'eu', or none, gives the Spanish report.
    return call.query.get('idioma') === 'eu'
      ? informe(call, `Emaitzen txostena: ${nombresPruebas[tipo].eu}`, ['Txosten honek zure emaitzak jasotzen ditu.'])
      : informe(call, `Informe de resultados: ${nombresPruebas[tipo].es}`, ['Este informe recoge tus resultados.']);
  },

  getReferenciasInformesElisa: ({ paciente }) => informesElisa(paciente),

  getInformeElisa: (call) => {
    const id = call.query.get('idAnalitica');
    if (!informesElisa(call.paciente).some(({ idAnalitica }) => idAnalitica === id)) throw new Refusal(404, 'Informe desconocido');
    // Only EL-3 is positive, in line with the positive antibody test of the same day in
    // HABITUALES.
    return informe(call, `Resultados ELISA ${id}`, [`Anticuerpos IgG: ${id === 'EL-3' ? 'positivo' : 'negativo'}.`]);
  },
};
