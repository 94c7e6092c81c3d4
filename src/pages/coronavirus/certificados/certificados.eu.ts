/*
 * Gives the Basque text for the COVID certificate pages and the vaccination proof, with the
 * Spanish sentence as the key. The keys come from the code that marks them: 'Certificado de
 * recuperación' is a title in the certificates component, and 'Código QR' serves both as a dialog
 * title and as the description of the image. A key must therefore change together with the text in
 * the code, down to the full stop in 'Certificado generado correctamente.'.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Some entries are pieces of one longer notice: the one that ends in 'personas que:' is continued
 * by 'recibieron una vacuna monodosis…' and by 'y han recibido dosis de refuerzo.'. The Basque
 * pieces are worded to be read in that same order, so they must be edited together. Two failure
 * messages about the proof differ only in 'la vacuna para el COVID-19' and 'vacunación de la
 * COVID-19'; they are separate keys, and neither can stand in for the other.
 */
export const certificados: Dictionary = {
  'Certificado de pruebas diagnósticas': 'Proba diagnostikoen ziurtagiria',
  'Certificado de recuperación': 'Sendatze-ziurtagiria',
  'Certificado de vacunación': 'Txertaketa-ziurtagiria',
  'Certificado generado correctamente.': 'Ziurtagiria ondo sortu da.',
  'Certificados solicitados': 'Eskatutako ziurtagiriak',
  'Código QR': 'QR kodea',
  'Consecuencia de la adaptación a la nueva normativa europea sobre las dosis de refuerzo, se ha producido un cambio en el certificado de personas que:':
    'Errefortzu-dosiei buruzko Europako araudi berrira egokitzearen ondorioz, ziurtagiria aldatu egin da pertsona hauentzat:',
  'recibieron una vacuna monodosis (Janssen) o una dosis de vacuna por haber pasado el covid-19':
    'dosi bakarreko txertoa (Janssen) edo, COVID-19a pasatu zutelako, txerto-dosi bakarra jaso zutenak',
  'y han recibido dosis de refuerzo.': 'baldin eta errefortzu-dosia ere jaso badute.',
  'Su nomenclatura anterior era 2/2 y ahora pasa a ser 2/1': 'Lehen 2/2 ageri zen haien ziurtagirian, eta orain 2/1 ageri da',
  'Consulta y visualiza los 3 tipos de certificados digitales COVID UE propuestos por el Parlamento Europeo y el Consejo de la Unión Europea. Estos certificados te permitirán realizar viajes transfronterizos en el territorio de la Unión Europea.':
    'Kontsultatu eta ikusi Europako Parlamentuak eta Europar Batasuneko Kontseiluak proposatutako EBren COVID ziurtagiri digitalen 3 motak. Ziurtagiri horiekin mugaz gaindiko bidaiak egin ahal izango dituzu Europar Batasunaren lurraldean.',
  'Descargar justificante': 'Deskargatu egiaztagiria',
  'Descárgate el justificante de la vacuna para el COVID-19': 'Deskargatu COVID-19aren aurkako txertoaren egiaztagiria',
  'Emitido:': 'Noiz emana:',
  'Generar certificado': 'Sortu ziurtagiria',
  'Ha habido un problema al cargar código QR. Inténtalo más tarde.': 'Arazo bat izan da QR kodea kargatzean. Saiatu berriro geroago.',
  'Ha habido un problema al cargar el certificado. Inténtalo más tarde.': 'Arazo bat izan da ziurtagiria kargatzean. Saiatu berriro geroago.',
  'Justificante vacunación COVID-19': 'COVID-19 txertaketaren egiaztagiria',
  'No dispones de ningún certificado': 'Ez duzu ziurtagiririk',
  'No se pudo recuperar el justificante de la vacuna para el COVID-19. Inténtalo más tarde.':
    'Ezin izan da COVID-19aren aurkako txertoaren egiaztagiria eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el justificante de vacunación de la COVID-19. Inténtalo más tarde.':
    'Ezin izan da COVID-19aren aurkako txertaketaren egiaztagiria eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de certificados': 'Ezin izan da ziurtagirien zerrenda eskuratu',
  'No te han administrado la vacuna para el COVID-19': 'Ez dizute COVID-19aren aurkako txertoa jarri',
  'Podrás descargar y visualizar el justificante de vacunación para COVID-19 en el que se incluye el tipo de vacuna administrada, número de lote y fecha de administración entre otros datos informativos.':
    'COVID-19aren aurkako txertaketaren egiaztagiria deskargatu eta ikus dezakezu. Bertan ageri dira, besteak beste, jarritako txerto mota, lote-zenbakia eta txertoa jarri zen data.',
  'Si tienes dudas sobre los certificados digitales COVID UE, haz clic aquí para consultar las preguntas frecuentes.':
    'EBren COVID ziurtagiri digitalei buruzko zalantzarik baduzu, egin klik hemen ohiko galderak kontsultatzeko.',
  'Válido desde:': 'Balio-hasiera:',
  'Válido hasta:': 'Balio-amaiera:',
  'Ver certificado': 'Ikusi ziurtagiria',
};
