/*
 * Holds the Basque texts for the pages about help with the cost of medicines, keyed by the Spanish
 * text. The texts of the request form come from a dictionary of their own and are merged in here,
 * so the section has a single object to offer.
 */
import type { Dictionary } from '@core/texts/i18n.service';
import { solicitudCopago } from './solicitud/copago-solicitud.eu';

/**
 * Each key has to repeat the Spanish text of the code letter by letter, or the entry does not
 * match. That is why the sentence about the list of requests appears twice, with and without the
 * final full stop. The spread comes first, so an entry written below replaces one with the same
 * key from solicitudCopago. A value may differ in punctuation from its key, as Periodo does with
 * its colon.
 */
export const copago: Dictionary = {
  ...solicitudCopago,
  Accede: 'Sartu',
  'Accede para obtener más información sobre las ayudas al pago de medicamentos':
    'Sartu sendagaiak ordaintzeko laguntzei buruzko informazio gehiago lortzeko',
  'En estos momentos no está abierto el plazo para poder realizar la solicitud.': 'Une honetan ez dago zabalik eskaera egiteko epea.',
  'En trámite': 'Izapidetzen',
  'Ha habido un problema al cargar el resguardo. Inténtalo más tarde.': 'Arazo bat izan da ordezkagiria kargatzean. Saiatu berriro geroago.',
  'Ha habido un problema al cargar el tríptico. Inténtalo más tarde.': 'Arazo bat izan da triptikoa kargatzean. Saiatu berriro geroago.',
  'La solicitud está siendo revisada.': 'Eskaera berrikusten ari dira.',
  'La solicitud ha sido finalizada. Recibirás en breve una comunicación con más detalles.':
    'Eskaera amaitu da. Laster jasoko duzu jakinarazpen bat, xehetasun gehiagorekin.',
  'La solicitud se ha enviado correctamente. En breve recibirás la respuesta.': 'Eskaera ondo bidali da. Laster jasoko duzu erantzuna.',
  'No dispones de ninguna solicitud': 'Ez duzu eskaerarik',
  'No es posible realizar una solicitud debido a que no es el titular.': 'Ezin da eskaerarik egin, ez baitzara titularra.',
  'No se pudo recuperar el listado de solicitudes': 'Ezin izan da eskaeren zerrenda eskuratu',
  'No se pudo recuperar el listado de solicitudes.': 'Ezin izan da eskaeren zerrenda eskuratu.',
  Periodo: 'Aldia:',
  'Resguardo Solicitud': 'Eskaeraren ordezkagiria',
  'Se trata de ayudas promovidas por el Gobierno de Orvania para la adquisición de medicamentos sujetos a financiación pública, pensadas para que el coste de los fármacos no sea obstáculo para las personas con menos recursos.':
    'Orvaniako Gobernuak sustatutako laguntzak dira, finantzaketa publikoa duten sendagaiak erosteko. Helburua da sendagaien kostua oztopo ez izatea baliabide gutxien dituzten pertsonentzat.',
  'Si quieres solicitar la ayuda para el pago de medicamentos puedes hacerlo aquí.':
    'Sendagaiak ordaintzeko laguntza eskatu nahi baduzu, hemen egin dezakezu.',
  Solicitada: 'Eskatuta',
  'Solicitud ayuda': 'Laguntza-eskaera',
  'Solicitud de la ayuda': 'Laguntza-eskaera',
  Solicitudes: 'Eskaerak',
  'Solicitudes actuales': 'Oraingo eskaerak',
  'Solicitudes anteriores': 'Aurreko eskaerak',
  'Tramitar Ayuda': 'Izapidetu laguntza',
  'Ver resguardo': 'Ikusi ordezkagiria',
  'Ya has enviado una solicitud para el periodo actual.': 'Dagoeneko bidali duzu aldi honetarako eskaera bat.',
};
