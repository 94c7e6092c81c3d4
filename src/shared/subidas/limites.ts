import { translationMarker as t } from '@core/texts/translation-marker';

export const MIB = 1024 * 1024;

export const imagenes: readonly string[] = ['image/jpg', 'image/jpeg', 'image/png'];

/** The file types that most forms accept. */
export const documentos: readonly string[] = [
  ...imagenes,
  'image/tif',
  'image/tiff',
  'application/vnd.oasis.opendocument.text',
  'application/msword',
  'application/rtf',
  'text/rtf',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/pdf',
];

/** Operating systems use two different types for a zip file. */
export const documentosYZip: readonly string[] = [...documentos, 'application/x-zip-compressed', 'application/zip'];

/** The reason why a file cannot be added to the chosen ones, or an empty text. The size limit holds for all files together. */
export function rechazo(file: File, elegidos: readonly File[], mimeTypes: readonly string[], maxFileSize: number): string {
  if (!mimeTypes.includes(file.type)) return t('Formato de documento no permitido');
  const total = elegidos.reduce((suma, { size }) => suma + size, file.size);
  return total > maxFileSize ? t('No puedes superar el tamaño máximo de ficheros permitido.') : '';
}
