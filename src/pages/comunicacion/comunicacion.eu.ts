import type { Diccionario } from '../../core/texts/i18n.service';

export const comunicacion: Diccionario = {
  'Documentos e imágenes': 'Dokumentuak eta irudiak',
  'Envío de documentos e imágenes': 'Dokumentuak eta irudiak bidaltzea',
  'Incapacidades temporales': 'Aldi baterako ezintasunak',
  Instrucciones: 'Jarraibideak',
  'Peticiones/Volantes': 'Eskaerak/Bolanteak',
};
