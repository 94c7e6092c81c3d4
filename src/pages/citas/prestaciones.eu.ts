import type { Diccionario } from '@core/texts/i18n.service';

/** What appointments are for. The two systems name it in Spanish only. */
export const prestaciones: Diccionario = {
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
