/*
 * Gathers the Basque texts of the coronavirus pages into one dictionary, from the dictionaries of
 * the subfolders and the entries written here. The Spanish text is the key, so rewording it in a
 * template or in a t() call means changing the key here too.
 */
import type { Dictionary } from '@core/texts/i18n.service';
import { autotest } from './autotest/autotest.eu';
import { certificados } from './certificados/certificados.eu';
import { contactos } from './contactos/contactos.eu';
import { eventos } from './eventos/eventos.eu';
import { pruebas } from './pruebas/pruebas.eu';

/**
 * On a repeated key the later entry wins: one written here replaces one from the spread
 * dictionaries, and among those the last spread wins.
 */
export const coronavirus: Dictionary = {
  ...autotest,
  ...certificados,
  ...contactos,
  ...eventos,
  ...pruebas,
  'Asistencia a eventos': 'Ekitaldietara bertaratzea',
  'Certificado Digital COVID UE': 'EBren COVID Ziurtagiri Digitala',
  'Comunicar positivo en autotest': 'Jakinarazi autotesteko positiboa',
  'Consulta las recomendaciones acerca del COVID-19.': 'Kontsultatu COVID-19ari buruzko gomendioak.',
  'Consultar resultados ELISA': 'Kontsultatu ELISA emaitzak',
  'Información COVID-19': 'COVID-19ari buruzko informazioa',
  'Informar de contactos': 'Kontaktuen berri ematea',
  'Justificante vacuna COVID-19': 'COVID-19 txertoaren egiaztagiria',
  'Puedes consultar información en la web del COVID-19': 'COVID-19aren webgunean kontsulta dezakezu informazioa',
  Recomendaciones: 'Gomendioak',
  'Recomendaciones generales': 'Gomendio orokorrak',
  'Resultados prueba': 'Probaren emaitzak',
  'Resultados pruebas': 'Proben emaitzak',
};
