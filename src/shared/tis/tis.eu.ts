/*
 * Basque texts for the health card dialog, keyed by the Spanish sentence they replace.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * The sentence about data that could not be fetched must equal the one in UsuarioTisComponent,
 * accents and full stop included.
 */
export const tis: Dictionary = {
  'Actualmente, no dispones de una Tarjeta Individual Sanitaria de Orvania activa.':
    'Une honetan ez duzu Orvaniako Osasun Txartel Indibidual aktiborik.',
  Anverso: 'Aurrealdea',
  'Códigos de tarjeta': 'Txartelaren kodeak',
  'No se pudo recuperar los datos de tu tarjeta sanitaria. Inténtalo más tarde.':
    'Ezin izan dira zure osasun-txartelaren datuak eskuratu. Saiatu berriro geroago.',
  Reverso: 'Atzealdea',
  'Si necesitas retirar medicación en la farmacia, consulta la pestaña "QR".': 'Farmazian medikazioa jaso behar baduzu, ikusi "QR" fitxa.',
  'Tiempo restante:': 'Gelditzen den denbora:',
};
