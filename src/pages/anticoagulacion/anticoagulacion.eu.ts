import type { Diccionario } from '../../core/texts/i18n.service';

export const anticoagulacion: Diccionario = {
  'Control de coagulación': 'Koagulazio-kontrola',
};
