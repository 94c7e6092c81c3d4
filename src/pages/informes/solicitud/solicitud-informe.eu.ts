/*
 * Holds the Basque texts for the request form and for the notice that opens over it. Each key is
 * the Spanish text as the code or a template writes it, and each value is its translation. The
 * spec of the applicant's sentence depends on some of these words.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Keys have to match the Spanish source character for character, punctuation included: 'Yo,' is
 * found with its comma, and 'Yo' would not be. When a Spanish text changes, its key here has to
 * change with it.
 */
export const solicitudInforme: Dictionary = {
  'Antes de solicitarlo, comprueba que no lo tienes disponible.': 'Eskatu aurretik, egiaztatu ez duzula eskuragarri.',
  'Centro en el que se generó el informe:': 'Txostena egin zen zentroa:',
  'Debes introducir un centro de Atención primaria': 'Lehen Mailako Arretako zentro bat idatzi behar duzu',
  'Enviando solicidud...': 'Eskaera bidaltzen...',
  'Especifica el tipo de servicio a solicitar. Ej: Informe traumatología':
    'Zehaztu zein zerbitzu mota eskatu nahi duzun. Adib.: Traumatologiako txostena',
  'Informes de pruebas': 'Proben txostenak',
  'Informes médicos': 'Txosten medikoak',
  'Introduce un servicio': 'Idatzi zerbitzu bat',
  'Introduce una fecha': 'Idatzi data bat',
  'No se pudo enviar la solicitud. Vuelve a intentarlo.': 'Ezin izan da eskaera bidali. Saiatu berriro.',
  'Pruebas radiológicas': 'Proba erradiologikoak',
  'Puedes usar el buscador': 'Bilatzailea erabil dezakezu',
  'Rellena este formulario para solicitar una copia de informe.': 'Bete inprimaki hau txosten baten kopia eskatzeko.',
  'Selecciona el centro del Hospital Universitario de Orvania:': 'Aukeratu Orvaniako Unibertsitate Ospitaleko zentroa:',
  'Selecciona el centro en el que se generó el informe:': 'Aukeratu txostena egin zen zentroa:',
  'Selecciona un documento': 'Aukeratu dokumentu bat',
  'Solicitud de copia de informe': 'Txostenaren kopia-eskaera',
  'Yo,': 'Nik,',
  'quiero solicitar el siguiente informe:': 'hurrengo txostena eskatu nahi dut:',
  'Se está cargando la lista de centros. Vuelve a intentarlo en un momento.': 'Zentroen zerrenda kargatzen ari da. Saiatu berriro une batean.',
};
