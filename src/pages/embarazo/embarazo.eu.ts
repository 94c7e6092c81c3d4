/*
 * Holds the Basque wording for the page about pregnancies, with the Spanish text as the key.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * The template breaks the long introduction over two lines, but its key is one line with single
 * spaces.
 */
export const embarazo: Dictionary = {
  'Consulta la información clínica relacionada con tus embarazos. Los informes incluyen información prenatal relacionada con el control y seguimiento de los mismos.':
    'Kontsultatu zure haurdunaldiekin lotutako informazio klinikoa. Txostenek haurdunaldien kontrolari eta jarraipenari buruzko jaio aurreko informazioa jasotzen dute.',
  'Datos básicos de embarazo': 'Haurdunaldiaren oinarrizko datuak',
  'Informe de datos básicos de embarazo': 'Haurdunaldiaren oinarrizko datuen txostena',
  'No se pudo recuperar el listado de informes de embarazo. Inténtalo más tarde.':
    'Ezin izan da haurdunaldiko txostenen zerrenda eskuratu. Saiatu berriro geroago.',
};
