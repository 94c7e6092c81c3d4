import type { Diccionario } from '../../core/texts/i18n.service';

export const verificar: Diccionario = {
  'Verificación de identidad': 'Nortasuna egiaztatzea',
};
