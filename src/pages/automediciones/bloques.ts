import { AppConstants } from '@core/config/app-constants';
import { translationMarker as t } from '@core/texts/translation-marker';

/** Kinds that are measured and read together. */
export interface Bloque {
  titulo: string;
  /** The title where there is little room. */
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

/** Every kind that the app knows; the care team may define others. */
export const BLOQUES: readonly Bloque[] = [
  bloque(t('Tensión arterial'), AppConstants.dgpsTensiones, 'mmHg', ' / ', t('Tensión')),
  bloque(t('Sat. Oxígeno'), ['SATOXIGE'], '%'),
  bloque(t('Frec. Cardíaca'), ['F.CARDIO'], 'LPM'),
  bloque(t('Temperatura'), ['TEMP'], 'ºC'),
  bloque(t('Peso'), ['PESO'], 'Kg'),
  bloque(t('Glucemias'), AppConstants.dgpsGlucemias, 'mg/dl', ', '),
];

/** Within their block. */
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

/** A reading by itself has the weight last. */
export const BLOQUES_TOMA = [...BLOQUES].sort((a, b) => Number(a.codigos.includes('PESO')) - Number(b.codigos.includes('PESO')));
