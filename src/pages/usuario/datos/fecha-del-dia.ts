import type { Idioma } from '@core/texts/i18n.service';

/** "2010-02-28" in the order of each language. */
export const fechaDelDia = (dia: string, idioma: Idioma) => (idioma === 'eu' ? dia.split('-') : dia.split('-').reverse()).join('/');
