import type { Diccionario } from '@core/texts/i18n.service';

export const coronavirus: Diccionario = {
  'Asistencia a eventos': 'Ekitaldietara joatea',
  'Certificado Digital COVID UE': 'EBren COVID Ziurtagiri Digitala',
  'Comunicar positivo en autotest': 'Jakinarazi autotesteko positiboa',
  'Consulta las recomendaciones acerca del COVID-19.': 'Kontsultatu COVID-19ari buruzko gomendioak.',
  'Consultar resultados ELISA': 'Kontsultatu ELISA emaitzak',
  'Informar de contactos': 'Kontaktuen berri ematea',
  'Justificante vacuna COVID-19': 'COVID-19 txertoaren egiaztagiria',
  Recomendaciones: 'Gomendioak',
  'Recomendaciones generales': 'Gomendio orokorrak',
  'Resultados prueba': 'Probaren emaitzak',
  'Resultados pruebas': 'Proben emaitzak',
};
