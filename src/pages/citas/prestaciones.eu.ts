import type { Dictionary } from '@core/texts/i18n.service';

/** The reasons for appointments. The two appointment systems send them only in Spanish. */
export const prestaciones: Dictionary = {
  Consulta: 'Kontsulta',
  'Consulta de enfermería': 'Erizaintzako kontsulta',
  'Consulta de pediatría': 'Pediatriako kontsulta',
  'Consulta médica': 'Mediku-kontsulta',
  'Consulta telefónica': 'Telefono bidezko kontsulta',
  'Extracción de sangre': 'Odol-ateratzea',
  'Primera consulta': 'Lehen kontsulta',
  'Renovación de receta': 'Errezeta berritzea',
  Revisión: 'Azterketa',
  'Trabajo social': 'Gizarte-lana',
  'Vacuna COVID-19': 'COVID-19 txertoa',
};
