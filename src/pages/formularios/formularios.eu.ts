import type { Diccionario } from '../../core/texts/i18n.service';

export const formularios: Diccionario = {
  Encuesta: 'Inkesta',
  Incidencias: 'Gorabeherak',
  'Sugerencias, agradecimientos y reclamaciones': 'Iradokizunak, eskerrak eta erreklamazioak',
};
