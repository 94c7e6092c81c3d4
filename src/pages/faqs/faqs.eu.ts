import type { Diccionario } from '../../core/texts/i18n.service';

export const faqs: Diccionario = {
  'Preguntas frecuentes': 'Ohiko galderak',
};
