import type { Dictionary } from '@core/texts/i18n.service';

export const subidas: Dictionary = {
  'Arrastra, o pulsa las flechas, para cambiar el orden': 'Arrastatu, edo sakatu geziak, ordena aldatzeko',
  'Comprobando archivos...': 'Fitxategiak egiaztatzen...',
  'Debes seleccionar al menos un archivo': 'Gutxienez fitxategi bat aukeratu behar duzu',
  Enviando: 'Bidaltzen',
  'Estos archivos han cambiado desde que los seleccionaste. Vuelve a seleccionarlos:':
    'Fitxategi hauek aldatu egin dira aukeratu zenituenetik. Aukeratu berriro:',
  'Ficheros:': 'Fitxategiak:',
  'Formato de documento no permitido': 'Dokumentu-formatu hau ez da onartzen',
  'No puedes superar el tamaño máximo de ficheros permitido.': 'Ezin duzu fitxategien gehieneko tamaina gainditu.',
  Quitar: 'Kendu',
  'Selecciona documentos': 'Aukeratu dokumentuak',
};
