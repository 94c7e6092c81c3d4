/*
 * Gives the Basque text for the page title, keyed by its Spanish wording.
 */
import type { Diccionario } from '../../core/texts/i18n.service';

export const vacunas: Diccionario = {
  'Cartilla de vacunación': 'Txertaketa-liburuxka',
};
