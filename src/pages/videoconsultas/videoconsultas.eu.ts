import type { Dictionary } from '@core/texts/i18n.service';
import { encuesta } from './encuesta/encuesta.eu';

export const videoconsultas: Dictionary = {
  ...encuesta,
  'A continuación, te mostramos una': 'Jarraian,',
  Activar: 'Aktibatu',
  'Activar cámara': 'Aktibatu kamera',
  'Activar micrófono': 'Aktibatu mikrofonoa',
  'Algunas versiones de Firefox 32 bits pueden afectar a la calidad de la videoconsulta. Te recomendamos que te asegures que tu version de Firefox es de 64 bits, o usa un navegador Chrome, Microsoft Edge o Safari.':
    'Firefoxen 32 biteko bertsio batzuek bideokontsultaren kalitateari eragin diezaiokete. Ziurtatu zure Firefoxen bertsioa 64 bitekoa dela, edo erabili Chrome, Microsoft Edge edo Safari nabigatzailea.',
  'Alterna entre tu cámara frontal o posterior': 'Aldatu aurreko kameratik atzekora, edo alderantziz',
  CITAS: 'HITZORDUAK',
  'CITAS ANTERIORES': 'AURREKO HITZORDUAK',
  'Conectando con el profesional': 'Profesionalarekin konektatzen',
  'Consulta finalizada': 'Kontsulta amaitu da',
  'Debes aceptar los permisos para poder realizar videoconsultas y comprobar que tu cámara no está ocupada por otra aplicación. Inténtalo de nuevo.':
    'Bideokontsultak egin ahal izateko, baimenak onartu behar dituzu, eta kamera beste aplikazio batek okupatuta ez dagoela egiaztatu. Saiatu berriro.',
  Desactivar: 'Desaktibatu',
  'Desactivar cámara': 'Desaktibatu kamera',
  'Desactivar micrófono': 'Desaktibatu mikrofonoa',
  'El enlace ha caducado. Accede a la videoconsulta desde tus citas.': 'Esteka iraungi da. Sartu bideokontsultara zure hitzorduetatik.',
  'El enlace ha caducado. Inicia sesión en Velmora y accede a la videoconsulta desde tus citas.':
    'Esteka iraungi da. Hasi saioa Velmoran eta sartu bideokontsultara zure hitzorduetatik.',
  'El enlace no es válido. Accede a la videoconsulta desde tus citas.': 'Esteka ez da baliozkoa. Sartu bideokontsultara zure hitzorduetatik.',
  'El justificante de la cita.': 'Hitzorduaren egiaztagiria.',
  'El profesional ha finalizado la videoconsulta tras no detectar que te hayas presentado a la misma.':
    'Profesionalak bideokontsulta amaitu du, ez zarela aurkeztu ikusita.',
  'El profesional sanitario con el que has concertado cita se conectará en breve.': 'Hitzordua duzun osasun-profesionala laster konektatuko da.',
  'El profesional sanitario ha abandonado la videoconsulta.': 'Osasun-profesionalak bideokontsulta utzi du.',
  'El profesional sanitario ha abandonado la videoconsulta o se ha cerrado inesperadamente.':
    'Osasun-profesionalak bideokontsulta utzi du, edo ustekabean itxi da.',
  'En breve tendrás disponible en las secciones': 'Laster eskuragarri izango duzu atal hauetan',
  ENCUESTA: 'INKESTA BAT',
  'Entrar en la sala': 'Sartu gelara',
  'Enviando/recibiendo audio y/o vídeo': 'Audioa eta/edo bideoa bidaltzen/jasotzen',
  'Esta cita ha sido cambiada a modalidad telefónica. El profesional se pondrá en contacto contigo mediante una llamada de teléfono.':
    'Hitzordu hau telefono bidezkora aldatu da. Profesionala zurekin harremanetan jarriko da telefono-dei baten bidez.',
  'Existe una videoconsulta en curso. Finalizala antes de ir a otra sección.':
    'Bideokontsulta bat egiten ari zara. Amaitu ezazu beste atal batera joan aurretik.',
  'Has abandonado la videoconsulta.': 'Bideokontsulta utzi duzu.',
  'Haz click aquí para ver la videoconsulta a pantalla completa': 'Egin klik hemen bideokontsulta pantaila osoan ikusteko',
  'INFORMACIÓN CLÍNICA': 'INFORMAZIO KLINIKOA',
  'Intercambia tu visualización y la del profesional': 'Trukatu zure irudia eta profesionalarena',
  'Ir a las Citas': 'Joan hitzorduetara',
  'La espera puede durar unos minutos.': 'Baliteke minutu batzuk itxaron behar izatea.',
  'La videoconsulta no está ya disponible. Revisa tus citas.': 'Bideokontsulta ez dago jada erabilgarri. Begiratu zure hitzorduak.',
  'Los posibles medicamentos prescritos.': 'Agindutako sendagaiak, halakorik badago.',
  'No se ha podido activar otra cámara. No está disponible.': 'Ezin izan da beste kamerarik aktibatu. Ez dago erabilgarri.',
  'No se ha podido realizar la acción. Inténtalo más tarde.': 'Ezin izan da ekintza egin. Saiatu berriro geroago.',
  'No se pudieron recuperar los datos de la videoconsulta. Comprueba si la cita ya ha pasado.':
    'Ezin izan dira bideokontsultaren datuak eskuratu. Egiaztatu hitzordua igaro den.',
  'No se pudo enviar la notificación al profesional.': 'Ezin izan zaio jakinarazpena bidali profesionalari.',
  'No se pudo establecer la videoconsulta.': 'Ezin izan da bideokontsulta hasi.',
  'No se pudo realizar la videoconsulta.': 'Ezin izan da bideokontsulta egin.',
  Notificar: 'Jakinarazi',
  'Notificación de error en la videoconsulta enviada al profesional.': 'Bideokontsultako errorearen jakinarazpena bidali zaio profesionalari.',
  'Notificación de problema': 'Arazoaren jakinarazpena',
  'Notificando...': 'Jakinarazten...',
  'Notificar problema': 'Jakinarazi arazoa',
  'para conocer el grado de satisfacción con la videoconsulta realizada.':
    'erakutsiko dizugu, egindako bideokontsultarekin zenbateraino gustura gelditu zaren jakiteko.',
  'para probar a acceder de nuevo.': 'berriro sartzen saiatzeko.',
  'para probar de nuevo, o prueba desde otro dispositivo.': 'berriro saiatzeko, edo saiatu beste gailu batetik.',
  'Parece que la aplicación no se ha instalado correctamente o su navegador no es compatible.':
    'Badirudi aplikazioa ez dela behar bezala instalatu edo zure nabigatzailea ez dela bateragarria.',
  'Para ver tus citas, identifícate de nuevo.': 'Zure hitzorduak ikusteko, berriro identifikatu behar duzu.',
  'Preparando la sala': 'Gela prestatzen',
  'Preparando la videoconsulta': 'Bideokontsulta prestatzen',
  Previsualización: 'Aurrebista',
  'Pulsa en': 'Sakatu',
  'Salir de la pantalla completa': 'Irten pantaila osotik',
  'Salir videoconsulta': 'Irten bideokontsultatik',
  'Se están produciendo errores en la gestión de la videoconsulta. Es posible que no funcione correctamente.':
    'Erroreak gertatzen ari dira bideokontsulta kudeatzean. Baliteke behar bezala ez ibiltzea.',
  'si sigue fallando, para notificar al profesional que estás teniendo dificultades.':
    'huts egiten jarraitzen badu, profesionalari zailtasunak dituzula jakinarazteko.',
  TRATAMIENTOS: 'TRATAMENDUAK',
  'Tu imagen': 'Zure irudia',
  'Uniéndose a la consulta': 'Kontsultara sartzen',
  Usa: 'Erabili',
  'Vas a notificar al profesional que no puedes realizar la videoconsulta. ¿Deseas continuar con la notificación?':
    'Profesionalari jakinaraziko diozu ezin duzula bideokontsulta egin. Jakinarazpenarekin jarraitu nahi duzu?',
  'Videoconsulta en espera': 'Bideokontsulta zain',
  'Volver a las citas': 'Itzuli hitzorduetara',
  '¿Estás seguro de abandonar la videoconsulta?': 'Ziur zaude bideokontsulta utzi nahi duzula?',
  '¿Estás seguro de cerrar la sesión?': 'Ziur zaude saioa itxi nahi duzula?',
};
