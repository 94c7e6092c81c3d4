import type { Diccionario } from '@core/texts/i18n.service';

export const pantalla: Diccionario = {
  Anterior: 'Aurrekoa',
  'Desliza para ver más': 'Irristatu gehiago ikusteko',
  'Página anterior': 'Aurreko orria',
  'Página siguiente': 'Hurrengo orria',
  Páginas: 'Orriak',
  Siguiente: 'Hurrengoa',
};
