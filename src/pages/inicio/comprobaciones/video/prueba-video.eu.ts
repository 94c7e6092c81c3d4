import type { Dictionary } from '@core/texts/i18n.service';

export const pruebaVideo: Dictionary = {
  'Comprobando entorno para videoconsultas...': 'Bideokontsultetarako ingurunea egiaztatzen...',
  'Contacta con el soporte a través de:': 'Jarri harremanetan laguntza-zerbitzuarekin hemen:',
  'En última instancia, pulsa sobre "Notificar error" para hacernos llegar el problema.':
    'Azken aukera gisa, sakatu "Jakinarazi errorea" arazoaren berri emateko.',
  'Enviando notificación de error...': 'Errorearen jakinarazpena bidaltzen...',
  'No se ha podido enviar la notificación de error al Servicio Orvanio de Salud. Inténtalo más tarde.':
    'Ezin izan zaio errorearen jakinarazpena bidali Orvaniako Osasun Zerbitzuari. Saiatu berriro geroago.',
  'No se pudo comprobar el entorno. Es probable que su dispositivo no sea compatible.':
    'Ezin izan da ingurunea egiaztatu. Litekeena da zure gailua bateragarria ez izatea.',
  'Notificación enviada correctamente.': 'Jakinarazpena behar bezala bidali da.',
  'Notificar error': 'Jakinarazi errorea',
  'Realiza la prueba en otro ordenador/dispositivo.': 'Egin proba beste ordenagailu/gailu batean.',
  'Si el problema persiste:': 'Arazoak badirau:',
  'Tienes citas de tipo Videoconsulta pendientes. Es recomendable que pruebes si tu entorno en este ordenador/dispositivo es compatible. ¿Quieres realizar la prueba?':
    'Bideokontsulta motako hitzorduak dituzu egiteke. Komeni da ordenagailu/gailu honetako zure ingurunea bateragarria den probatzea. Proba egin nahi duzu?',
  Videoconsultas: 'Bideokontsultak',
  '¡Genial! Tu entorno está listo para hacer videoconsultas.': 'Bikain! Zure ingurunea prest dago bideokontsultak egiteko.',
  '¿Deseas notificar que no puedes realizar videoconsultas?<br>Se le enviará una notificación profesional para que se ponga en contacto contigo por vía telefónica.':
    'Jakinarazi nahi duzu ezin duzula bideokontsultarik egin?<br>Profesional bati jakinarazpen bat bidaliko zaio, telefonoz zurekin harremanetan jar dadin.',
  '¿Estás seguro de cancelar la prueba para comprobar tu entorno para realizar videoconsultas?':
    'Ziur zaude bideokontsultak egiteko zure ingurunea egiaztatzeko proba bertan behera utzi nahi duzula?',
  '¿Quieres dejar de recibir este aviso?': 'Ohar hau jasotzeari utzi nahi diozu?',
  '¿Quieres reintentar la prueba?': 'Proba berriro egin nahi duzu?',
};
