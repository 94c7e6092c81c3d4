import { AppConstants } from '@core/config/app-constants';
import { translationMarker as t } from '@core/texts/translation-marker';

/** Kinds of measurement that the patient measures and reads together. */
export interface Bloque {
  titulo: string;
  /** A shorter title, for narrow places. */
  corto: string;
  codigos: readonly string[];
  unidad: string;
  separador: string;
}

const bloque = (titulo: string, codigos: readonly string[], unidad: string, separador = '', corto = titulo): Bloque => ({
  titulo,
  corto,
  codigos,
  unidad,
  separador,
});

/** Every kind of measurement that the app knows. The care team may define others. */
export const BLOQUES: readonly Bloque[] = [
  bloque(t('Tensión arterial'), AppConstants.dgpsTensiones, 'mmHg', ' / ', t('Tensión')),
  bloque(t('Sat. Oxígeno'), ['SATOXIGE'], '%'),
  bloque(t('Frec. Cardíaca'), ['F.CARDIO'], 'LPM'),
  bloque(t('Temperatura'), ['TEMP'], 'ºC'),
  bloque(t('Peso'), ['PESO'], 'Kg'),
  bloque(t('Glucemias'), AppConstants.dgpsGlucemias, 'mg/dl', ', '),
];

/** The name of each kind inside its block. */
export const NOMBRES: Readonly<Record<string, string>> = {
  TAS: t('Sistólica'),
  TAD: t('Diastólica'),
  GCAPB: t('Capilar Basal'),
  GPOSD: t('Post-Desayuno'),
  GPREA: t('Pre-Almuerzo'),
  GPOSL: t('Post-Almuerzo'),
  GPREC: t('Pre-Cena'),
  GPOSE: t('Post-Cena'),
  CMAD: t('Madrugada'),
};

/** The blocks for a single reading: here the weight comes last. */
export const BLOQUES_TOMA = [...BLOQUES].sort((a, b) => Number(a.codigos.includes('PESO')) - Number(b.codigos.includes('PESO')));
