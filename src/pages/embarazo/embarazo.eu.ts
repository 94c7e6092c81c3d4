import type { Diccionario } from '../../core/texts/i18n.service';

export const embarazo: Diccionario = {
  'Datos básicos de embarazo': 'Haurdunaldiaren oinarrizko datuak',
};
