import type { Diccionario } from '../../core/texts/i18n.service';

export const automediciones: Diccionario = {
  Automediciones: 'Norberaren neurketak',
  'Editar toma': 'Editatu neurketa',
  'Nueva toma': 'Neurketa berria',
  'Toma anterior': 'Aurreko neurketa',
  'Ver toma': 'Ikusi neurketa',
};
