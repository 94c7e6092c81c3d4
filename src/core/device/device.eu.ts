/*
 * Pairs the Spanish messages of the phone features, such as the calendar, pictures, sign-in by
 * finger or face and updates, with their Basque text. It is plain data with no logic: the Spanish
 * sentence itself is the key, so the calendar, camera and device services name a message simply by
 * writing it in Spanish inside `translationMarker`. The import is of a type only, so it is gone at
 * run time and loading this table does not load the i18n service.
 */
import type { Dictionary } from '../texts/i18n.service';

/**
 * A key has to equal the Spanish text in the code character for character, including the final
 * stop, the colon or `<br>`. For example, 'Se ha producido un error al guardar la imagen' has no
 * stop in the camera service and so has none here; rewording it in one place only would leave this
 * entry unmatched. Keys run alphabetically, and those with spaces or punctuation need quotes. Some
 * messages appear together: 'Da permiso a Velmora…' follows either 'Tus citas siguen en pie…' or
 * 'La cita está anulada…', so its translation must read well after both.
 */
export const device: Dictionary = {
  '¿Estás seguro que deseas salir?': 'Ziur zaude irten nahi duzula?',
  Atención: 'Kontuz',
  Cancelar: 'Utzi',
  'Confirma tu Face Id': 'Baieztatu zure Face IDa',
  'Confirma tu huella digital': 'Baieztatu zure hatz-marka',
  'Contraseña vinculada correctamente a tu Face Id. Puedes desactivar este acceso desde la configuración disponible a través del menú de usuario.':
    'Pasahitza behar bezala lotu da zure Face IDarekin. Sarbide hau desaktiba dezakezu erabiltzailearen menuko konfigurazioan.',
  'Contraseña vinculada correctamente a tu huella digital. Ten en cuenta que cualquier huella almacenada en el dispositivo puede ser usada para entrar a la aplicación. Puedes desactivar este acceso desde la configuración disponible a través del menú de usuario.':
    'Pasahitza behar bezala lotu da zure hatz-markarekin. Kontuan izan gailuan gordetako edozein hatz-marka erabil daitekeela aplikaziora sartzeko. Sarbide hau desaktiba dezakezu erabiltzailearen menuko konfigurazioan.',
  'Da permiso a Velmora en los ajustes del teléfono.': 'Eman baimena Velmorari telefonoaren ezarpenetan.',
  'Ha habido un problema al añadir las citas al calendario. Inténtalo más tarde.':
    'Arazo bat izan da hitzorduak egutegira gehitzean. Saiatu berriro geroago.',
  'Ha habido un problema al crear el calendario. Inténtalo más tarde.': 'Arazo bat izan da egutegia sortzean. Saiatu berriro geroago.',
  'La aplicación necesita actualizarse.<br>Actualízala desde Apple Store para volver a usarla.':
    'Aplikazioa eguneratu egin behar da.<br>Eguneratu Apple Storetik berriro erabiltzeko.',
  'La aplicación necesita actualizarse.<br>Actualízala desde Google Play para volver a usarla.':
    'Aplikazioa eguneratu egin behar da.<br>Eguneratu Google Playtik berriro erabiltzeko.',
  'La cita está anulada. Solo falta quitarla del calendario del teléfono.':
    'Hitzordua baliogabetu da. Telefonoaren egutegitik kentzea baino ez da falta.',
  'Las citas se han añadido correctamente a tu calendario.': 'Hitzorduak behar bezala gehitu dira zure egutegira.',
  'Necesitas conexión a Internet para utilizar la aplicación. Vuelve a intentarlo tras conectarte.':
    'Interneteko konexioa behar duzu aplikazioa erabiltzeko. Saiatu berriro konektatu ondoren.',
  'No se pudo vincular la contraseña. Inténtalo más tarde.': 'Ezin izan da pasahitza lotu. Saiatu berriro geroago.',
  'No tienes la última versión de Velmora. Actualízate para ver las últimas novedades.':
    'Ez duzu Velmoraren azken bertsioa. Eguneratu azken berritasunak ikusteko.',
  'Notificación:': 'Jakinarazpena:',
  'Se ha producido un error al guardar la imagen': 'Errore bat gertatu da irudia gordetzean',
  'Se ha producido un error al seleccionar la imagen': 'Errore bat gertatu da irudia hautatzean',
  'Tus citas siguen en pie. Solo falta añadirlas al calendario del teléfono.':
    'Zure hitzorduek indarrean jarraitzen dute. Telefonoaren egutegira gehitzea baino ez da falta.',
  'Velmora guarda la cita que acabas de solicitar en ficheros en el almacenamiento interno y en el calendario de tu dispositivo para que puedas verla sin entrar en la app':
    'Velmorak eskatu berri duzun hitzordua zure gailuaren barne-memoriako fitxategietan eta egutegian gordetzen du, aplikaziora sartu gabe ikus dezazun',
  'Velmora guarda tus citas en ficheros en el almacenamiento interno y en el calendario para poder verlas sin entrar en la app':
    'Velmorak zure hitzorduak barne-memoriako fitxategietan eta egutegian gordetzen ditu, aplikaziora sartu gabe ikusi ahal izateko',
  'Velmora quiere eliminar del calendario del dispositivo la cita seleccionada.':
    'Velmorak hautatutako hitzordua gailuaren egutegitik kendu nahi du.',
};
