/*
 * Holds the Basque wording for the frequently asked questions page, with the Spanish text as the
 * key.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * The two introductions differ only in the service they name at the end, so a change to one
 * usually belongs in the other.
 */
export const faqs: Dictionary = {
  'No se pudieron recuperar las preguntas frecuentes. Inténtalo más tarde.': 'Ezin izan dira ohiko galderak eskuratu. Saiatu berriro geroago.',
  'Preguntas frecuentes': 'Ohiko galderak',
  'Se ofrece aquí respuesta a una selección de las preguntas más frecuentes planteadas por los usuarios sobre el uso de Cita Previa.':
    'Hemen erantzuten zaie erabiltzaileek Aurretiko Hitzorduaren erabilerari buruz egin ohi dituzten galdera batzuei.',
  'Se ofrece aquí respuesta a una selección de las preguntas más frecuentes planteadas por los usuarios sobre el uso de Velmora.':
    'Hemen erantzuten zaie erabiltzaileek Velmoraren erabilerari buruz egin ohi dituzten galdera batzuei.',
};
