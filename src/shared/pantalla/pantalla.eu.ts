import type { Dictionary } from '@core/texts/i18n.service';

export const pantalla: Dictionary = {
  Anterior: 'Aurrekoa',
  'Desliza para ver más': 'Irristatu gehiago ikusteko',
  Páginas: 'Orriak',
  Siguiente: 'Hurrengoa',
};
