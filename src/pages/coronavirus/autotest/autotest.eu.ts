/*
 * Gives the Basque text for the Spanish messages of the self-test pages, with the Spanish sentence
 * itself as the key.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key must match the marked Spanish text character for character, with its accents, colons and
 * full stops. For example, 'Comunicar positivo' is the title in `TEXTOS` of the self-test
 * component. The message with 'envio' has no accent on that word in the component either, so a
 * change of spelling must be made in both places at once. A new message in the component needs its
 * own entry here.
 */
export const autotest: Dictionary = {
  'Autotest positivo enviado correctamente': 'Autotest positiboa ondo bidali da',
  'Comunicar positivo': 'Jakinarazi positiboa',
  'Fecha de realización del test': 'Testa egin zenuen eguna',
  'Fecha envío test:': 'Testa bidali zen data:',
  'Fecha test positivo:': 'Test positiboaren data:',
  'Ha habido un problema al comunicar el positivo. Inténtalo más tarde.': 'Arazo bat izan da positiboa jakinaraztean. Saiatu berriro geroago.',
  'Ha habido un problema con el envio de autotest positivos. Inténtalo más tarde.':
    'Arazo bat izan da autotest positiboen bidalketarekin. Saiatu berriro geroago.',
  'Has alcanzado el máximo envío de autotest para el día de hoy. Inténtalo de nuevo mañana.':
    'Gaur ezin duzu autotest gehiago bidali: eguneko mugara iritsi zara. Saiatu berriro bihar.',
  'Histórico positivos autotest': 'Autotest positiboen historiala',
  'Informando de test positivo...': 'Test positiboa jakinarazten...',
  'No se han podido obtener los autotest': 'Ezin izan dira autotestak eskuratu',
  'Nuevo positivo en autotest': 'Autotesteko positibo berria',
  'Para más información, haz clic aquí para acceder a la web del COVID-19.':
    'Informazio gehiago nahi baduzu, egin klik hemen COVID-19aren webgunean sartzeko.',
  'Si das positivo en una prueba autotest de venta en farmacia (test de antígenos), puedes comunicarlo mediante el siguiente formulario.':
    'Farmazian saltzen den autotest batean (antigeno-testa) positibo ematen baduzu, inprimaki honen bidez jakinaraz dezakezu.',
  '¿Estás seguro de querer comunicar un resultado positivo de un test de antígenos?':
    'Ziur zaude antigeno-test baten emaitza positiboa jakinarazi nahi duzula?',
};
