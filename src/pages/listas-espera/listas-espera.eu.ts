import type { Diccionario } from '../../core/texts/i18n.service';

export const listasEspera: Diccionario = {
  'Listas de espera': 'Itxaron-zerrendak',
};
