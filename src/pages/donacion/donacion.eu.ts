import type { Diccionario } from '../../core/texts/i18n.service';

export const donacion: Diccionario = {
  'Donaciones HEMVA': 'HEMVA dohaintzak',
};
