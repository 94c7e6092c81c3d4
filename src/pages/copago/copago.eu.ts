import type { Diccionario } from '../../core/texts/i18n.service';

export const copago: Diccionario = {
  'Ayudas al pago de medicamentos': 'Sendagaiak ordaintzeko laguntzak',
  'Solicitud ayuda': 'Laguntza-eskaera',
  'Solicitud de la ayuda': 'Laguntza-eskaera',
};
