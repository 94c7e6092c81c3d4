/*
 * Basque texts for the frame, keyed by the Spanish text.
 */
import type { Diccionario } from '../core/texts/i18n.service';

export const shell: Diccionario = {
  Inicio: 'Hasiera',
  Saliendo: 'Irteten',
  Salir: 'Irten',
};
