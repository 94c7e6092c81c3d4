/*
 * Holds the Basque wording for the pages about COVID-19 tests, with the Spanish text as the key.
 * Some keys come from the pages themselves, others are marked in code, such as the two words for a
 * result in `lectura`, and the last two are values that arrive with the data.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Two keys for the report differ in little more than a capital: 'Informe de Resultados…' with
 * COVID-19 at the end is the title of the PDF dialog, and 'Informe de resultados…' is a separate
 * entry. A change to one does not reach the other.
 */
export const pruebas: Dictionary = {
  'Consulta los resultados de los tests serológicos de detección de anticuerpos realizados con la técnica de ELISA.':
    'Kontsultatu antigorputzak hautemateko ELISA teknikarekin egindako test serologikoen emaitzak.',
  'Fecha de la última prueba registrada': 'Erregistratutako azken probaren data',
  'Informe de Resultados de pruebas diagnósticas COVID-19': 'COVID-19aren proba diagnostikoen emaitzen txostena',
  'Informe de resultados de pruebas diagnósticas': 'Proba diagnostikoen emaitzen txostena',
  Negativo: 'Negatiboa',
  'No dispones de ningún resultado': 'Ez duzu emaitzarik',
  'No se pudo recuperar el listado de pruebas. Inténtalo más tarde.': 'Ezin izan da proben zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de resultados': 'Ezin izan da emaitzen zerrenda eskuratu',
  'No se pudo recuperar el resultado. Inténtalo más tarde.': 'Ezin izan da emaitza eskuratu. Saiatu berriro geroago.',
  'Obtén un resumen de todos los tests rápidos de antígenos que te hayan realizado': 'Eskuratu egin dizkizuten antigeno-test azkar guztien laburpena',
  'Podrás acceder las diferentes pruebas de diagnóstico realizadas.': 'Egin dizkizuten proba diagnostikoak kontsulta ditzakezu.',
  Positivo: 'Positiboa',
  'Resultado:': 'Emaitza:',
  'Resultados de pruebas': 'Proben emaitzak',
  'Resultados disponibles': 'Eskuragarri dauden emaitzak',
  'Resultados ELISA': 'ELISA emaitzak',
  'Servicio:': 'Zerbitzua:',
  'Tipo profesional:': 'Profesional mota:',
  'Última prueba': 'Azken proba',
  'Ver resultado': 'Ikusi emaitza',
  // Kinds of professional, as the laboratory names them.
  'Medicina de familia': 'Familia-medikuntza',
  'Medicina interna': 'Barne-medikuntza',
};
