import type { TipoMisInformes } from '@core/api/salud/informes.records';
import type { Idioma } from '@core/texts/i18n.service';

/** The name in the given language. Some kinds have no Basque name, and show the Spanish one. */
export const nombreTipoInforme = (tipo: TipoMisInformes | null | undefined, idioma: Idioma): string =>
  (idioma === 'eu' && tipo?.nombre_eu) || tipo?.nombre_es || '';
