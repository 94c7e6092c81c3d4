import type { Diccionario } from '@core/texts/i18n.service';

export const pantalla: Diccionario = {
  Anterior: 'Aurrekoa',
  'Desliza para ver más': 'Irristatu gehiago ikusteko',
  Páginas: 'Orriak',
  Siguiente: 'Hurrengoa',
};
