import type { Diccionario } from '../../core/texts/i18n.service';

export const voluntades: Diccionario = {
  'Voluntades anticipadas': 'Aurretiazko borondateak',
};
