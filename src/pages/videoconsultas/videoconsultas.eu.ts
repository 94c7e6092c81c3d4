import type { Diccionario } from '../../core/texts/i18n.service';

export const videoconsultas: Diccionario = {
  'Encuesta videoconsulta': 'Bideokontsultaren inkesta',
  Videoconsulta: 'Bideokontsulta',
};
