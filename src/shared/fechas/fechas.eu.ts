/*
 * Basque texts for the date field and the calendar, keyed by the exact Spanish text, so a key must
 * change together with the text it translates.
 */
import type { Dictionary } from '@core/texts/i18n.service';

export const fechas: Dictionary = {
  'Abrir el calendario': 'Ireki egutegia',
  'Borrar la fecha': 'Ezabatu data',
  'dd/mm/aaaa': 'uuuu/hh/ee',
  'Debes seleccionar una fecha': 'Data bat hautatu behar duzu',
  'Escríbela así:': 'Idatzi honela:',
  Hoy: 'Gaur',
  'La fecha no es válida': 'Data ez da baliozkoa',
  'Mes anterior': 'Aurreko hilabetea',
  'Mes siguiente': 'Hurrengo hilabetea',
  'Primer día posible:': 'Lehen egun posiblea:',
  'Selecciona una fecha': 'Hautatu data bat',
  'Último día posible:': 'Azken egun posiblea:',
};
