/*
 * Turns a compact table of measurements into the definitions that the app reads. Each row holds a
 * code, two names, the decimals and four ranges, and `definiciones` adds the three possible
 * answers in both languages. `muestra` decides whether a person has any measurements.
 */
import type { DgpInfo } from '@core/api/mediciones/tomas.records';
import type { Paciente } from '../world/personas';
import { escrito, muestra } from './muestra';

/**
 * The decimals and four ranges that seven rows share by spreading. A range is a flat list of pairs
 * of limits: [141, 250, 60, 69] means 141 to 250 or 60 to 69. So 100 is normal, 65 is out of
 * normal and 300 is alarming.
 */
const glucemia = [0, [20, 600], [70, 140], [141, 250, 60, 69], [251, 600, 20, 59]] as const;

/** Code, name in both languages, decimals, and the ranges that are accepted, normal, out of normal and alarming. */
const clases = [
  ['TAS', 'T. sistólica', 'T. sistolikoa', 0, [50, 260], [90, 139], [140, 159, 80, 89], [160, 260, 50, 79]],
  ['TAD', 'T. diastólica', 'T. diastolikoa', 0, [30, 160], [60, 89], [90, 99, 50, 59], [100, 160, 30, 49]],
  ['SATOXIGE', 'Saturación de oxígeno', 'Oxigeno-saturazioa', 0, [50, 100], [95, 100], [92, 94], [50, 91]],
  ['F.CARDIO', 'Frecuencia cardíaca', 'Bihotz-maiztasuna', 0, [30, 220], [55, 90], [91, 110, 45, 54], [111, 220, 30, 44]],
  ['PESO', 'Peso', 'Pisua', 1, [5, 250], [60, 66.9], [67, 68.9, 58, 59.9], [69, 250, 5, 57.9]],
  ['GCAPB', 'Capilar basal', 'Kapilar basala', ...glucemia],
  ['GPOSD', 'Post-desayuno', 'Gosaldu ondorengoa', ...glucemia],
  ['GPREA', 'Pre-almuerzo', 'Bazkaldu aurrekoa', ...glucemia],
  ['GPOSL', 'Post-almuerzo', 'Bazkaldu ondorengoa', ...glucemia],
  ['GPREC', 'Pre-cena', 'Afaldu aurrekoa', ...glucemia],
  ['GPOSE', 'Post-cena', 'Afaldu ondorengoa', ...glucemia],
  ['CMAD', 'Madrugada', 'Goizaldekoa', ...glucemia],
  ['TEMP', 'Temperatura', 'Tenperatura', 1, [34, 42], [35.5, 37.4], [37.5, 38.4, 35, 35.4], [38.5, 42, 34, 34.9]],
  ['PASOS', 'Pasos', 'Urratsak', 0, [0, 60000], [4000, 60000], [1000, 3999], [0, 999]],
] as const;

/**
 * Each text follows the name of the measurement, as in 'Peso: valor dentro de tus límites.' The
 * last one carries markup.
 */
const respuestas = [
  [100, 'valor dentro de tus límites.', 'balioa zure mugen barruan dago.'],
  [102, 'valor algo alterado. Descansa un rato y vigílalo mañana.', 'balioa apur bat aldatuta dago. Hartu atseden eta zaindu bihar.'],
  [104, '<b>valor muy alterado.</b> Llama a tu centro de salud.', '<b>balioa oso aldatuta dago.</b> Deitu zure osasun-zentrora.'],
] as const;

/** The values that the care team wants a test person to measure. */
export function definiciones(paciente: Paciente): DgpInfo[] {
  // Only asks whether there is anything: a person for whom `muestra` gives one entry still gets
  // all fourteen definitions.
  if (!muestra(paciente, clases).length) return [];
  return clases.map(([codigo, es, eu, numDecimales, ...rangos]) => {
    // The rest parameter holds the four ranges in table order. Copying them gives each definition
    // its own arrays, although the glucose rows share theirs.
    const [rangoVal, rangoOk, rangoNok, rangoAlarm] = rangos.map((rango) => [...rango]);
    const mensajes = respuestas.map(([id, esRespuesta, euRespuesta]) => ({
      id,
      mensaje: { es: escrito(paciente, `${es}: ${esRespuesta}`), eu: escrito(paciente, `${eu}: ${euRespuesta}`) },
    }));
    return { codigo, nombre: { es, eu }, numDecimales, rangoVal, rangoOk, rangoNok, rangoAlarm, mensajes };
  });
}
