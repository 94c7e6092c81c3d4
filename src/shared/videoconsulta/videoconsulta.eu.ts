/*
 * Basque texts for the support mail and for the permission, camera and user checks of video
 * consultations. The keys are the Spanish sentences that ContactoSoporteComponent and
 * VideoconsultaPermissionsService mark for translation. That service rejects with the Spanish
 * sentence itself, so its texts and these keys have to change together.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key repeats its sentence character for character: "Compruebalo" is spelled as in
 * SIN_DISPOSITIVO, and the sentence about the app's settings has no full stop in either place. The
 * first entry ends up in a mail subject, where ContactoSoporteComponent encodes it after
 * translation, so it is written here as plain text.
 */
export const videoconsulta: Dictionary = {
  'Dudas/Problemas Videoconsulta': 'Bideokontsultari buruzko zalantzak/arazoak',
  'Debes aceptar los permisos para poder realizar videoconsultas.': 'Baimenak onartu behar dituzu bideokontsultak egin ahal izateko.',
  'Debes dar permiso para que Velmora utilice la cámara y el micrófono. Aplica los permisos e inténtalo de nuevo.':
    'Baimena eman behar duzu Velmorak kamera eta mikrofonoa erabil ditzan. Eman baimenak eta saiatu berriro.',
  'Es necesario que des permisos a la aplicación para el uso de tu cámara y micrófono para poder realizar videoconsultas.':
    'Bideokontsultak egin ahal izateko, aplikazioari zure kamera eta mikrofonoa erabiltzeko baimena eman behar diozu.',
  'La cámara está ocupada. Cierra el programa que la esté usando y prueba de nuevo.':
    'Kamera okupatuta dago. Itxi kamera erabiltzen ari den programa eta saiatu berriro.',
  'No se ha detectado una cámara o micrófono disponibles o hace falta dar permisos para su uso. Compruebalo e inténtalo de nuevo.':
    'Ez da kamera edo mikrofono erabilgarririk aurkitu, edo erabiltzeko baimenak eman behar dira. Egiaztatu eta saiatu berriro.',
  'No se pudieron asignar los permisos necesarios.': 'Ezin izan dira beharrezko baimenak eman.',
  'No se pudo comprobar tu usuario de videoconsultas. Inténtalo más tarde.':
    'Ezin izan da zure bideokontsulten erabiltzailea egiaztatu. Saiatu berriro geroago.',
  'No se pudo usar la cámara y el micrófono. Comprueba que los tengas instalados y prueba de nuevo.':
    'Ezin izan dira kamera eta mikrofonoa erabili. Egiaztatu instalatuta dituzula eta saiatu berriro.',
  'Para dar permisos a la aplicación de cámara y micrófono debes ir a los ajustes de la aplicación':
    'Aplikazioari kamerarako eta mikrofonorako baimenak emateko, aplikazioaren ezarpenetara joan behar duzu',
  'Tu navegador no es compatible con el manejo de la cámara y el micrófono. Prueba con otro navegador.':
    'Zure nabigatzailea ez da bateragarria kameraren eta mikrofonoaren erabilerarekin. Probatu beste nabigatzaile batekin.',
};
