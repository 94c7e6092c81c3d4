import type { Diccionario } from '../../core/texts/i18n.service';

export const otrasApps: Diccionario = {
  'Otras Apps': 'Beste app batzuk',
};
