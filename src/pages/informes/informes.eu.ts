/*
 * Basque texts of the reports section, keyed by the Spanish text.
 */
import type { Diccionario } from '../../core/texts/i18n.service';

export const informes: Diccionario = {
  Informes: 'Txostenak',
  'Solicitar informe': 'Eskatu txostena',
};
