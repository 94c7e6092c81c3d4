import type { Diccionario } from '../../core/texts/i18n.service';

/** Texts of the windows that open over the page. */
export const ventanas: Diccionario = {
  'Anular cita': 'Baliogabetu hitzordua',
  'Comunicación de ausencia a cita': 'Hitzordura ez joatearen jakinarazpena',
  'Confirmar cita': 'Berretsi hitzordua',
  'Información de tu cita': 'Zure hitzorduaren informazioa',
  'Justificante cita': 'Hitzorduaren egiaztagiria',
};
