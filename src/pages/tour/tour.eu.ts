import type { Diccionario } from '../../core/texts/i18n.service';

export const tour: Diccionario = {
  Bienvenida: 'Ongietorria',
};
