import type { Diccionario } from '../core/texts/i18n.service';
import { documentos } from './documentos/documentos.eu';

export const shared: Diccionario = {
  ...documentos,
  'El cambio de domicilio supone también un cambio de zona básica de salud.': 'Helbide-aldaketak oinarrizko osasun-eremua aldatzea ere badakar.',
  Hombre: 'Gizona',
  Mujer: 'Emakumea',
  '¿Quieres continuar con la solicitud?': 'Eskaerarekin jarraitu nahi duzu?',
};
