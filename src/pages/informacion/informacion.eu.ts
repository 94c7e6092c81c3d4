import type { Diccionario } from '../../core/texts/i18n.service';

export const informacion: Diccionario = {
  'Acerca de': 'Honi buruz',
  'Aviso legal': 'Lege-oharra',
  'Enlaces de interés': 'Esteka interesgarriak',
  'Política de privacidad': 'Pribatutasun-politika',
};
