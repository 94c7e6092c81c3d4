/*
 * Gives the Basque wording for the Spanish texts of the identity checks: new password, phone
 * verification and removal of a user. The Spanish sentence itself is the key, so it must equal the
 * marked text in the code character for character, with its accents, quotation marks and final
 * stop. A sentence reworded in a component or route therefore has to be reworded here as well. The
 * object holds plain data and has no logic or order of its own.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Some entries are pieces of one sentence and must be changed together, because Basque puts the
 * verb last. 'Dispones de' becomes 'Baliozkotzeko' and 'para validarlo.' becomes 'dituzu.', so the
 * purpose moves before the time shown between them and the verb after it. The example date turns
 * round too, from 07/03/1980 to 1980/03/07. Similar keys are separate entries: 'Contraseña
 * guardada correctamente.' does not cover the longer text that goes on with 'Accede con tu nueva
 * contraseña'. A key may appear only once, since TypeScript rejects duplicates in an object
 * literal. One-word keys such as Guardar need no quotes and are still ordinary string keys.
 */
export const verificar: Dictionary = {
  'A través del siguiente proceso de verificación puedes generar una constraseña que te permite usar la funcionalidad completa de tu Velmora.':
    'Egiaztatze-prozesu honen bidez pasahitz bat sor dezakezu, zure Velmoraren funtzio guztiak erabiltzeko.',
  'Al darte de baja, se borrará tu usuario de Velmora y no será posible acceder a la aplicación.':
    'Baja ematean, Velmorako zure erabiltzailea ezabatuko da eta ezin izango zara aplikaziora sartu.',
  'Antes de crear una nueva contraseña, necesitamos que introduzcas algunos datos para validar tu identidad.':
    'Pasahitz berria sortu aurretik, datu batzuk idatzi behar dituzu zure nortasuna egiaztatzeko.',
  'Antes de hacerlo, necesitamos que introduzcas algunos datos para validar tu identidad.':
    'Egin aurretik, datu batzuk idatzi behar dituzu zure nortasuna egiaztatzeko.',
  'Baja de usuario': 'Erabiltzailearen baja',
  'Borrando...': 'Ezabatzen...',
  'Cambio de contraseña': 'Pasahitza aldatzea',
  'Contraseña creada correctamente.': 'Pasahitza behar bezala sortu da.',
  'Contraseña guardada correctamente.': 'Pasahitza behar bezala gorde da.',
  'Contraseña guardada correctamente. Accede con tu nueva contraseña': 'Pasahitza behar bezala gorde da. Sartu zure pasahitz berriarekin',
  'Creación de contraseña': 'Pasahitza sortzea',
  'Darse de baja': 'Baja ematea',
  'Debes introducir el DNI/NIE': 'NANa/AIZa idatzi behar duzu',
  'Debes introducir la fecha de nacimiento': 'Jaiotze-data idatzi behar duzu',
  'Debes introducir tu KELNU': 'Zure KELNUa idatzi behar duzu',
  'Debes introducir tu teléfono móvil': 'Zure telefono mugikorra idatzi behar duzu',
  'Debes marcar la verificación': 'Egiaztapena markatu behar duzu',
  'Dispones de': 'Baliozkotzeko',
  'El DNI/NIE no es válido': 'NANa/AIZa ez da baliozkoa',
  'El KELNU no es válido': 'KELNUa ez da baliozkoa',
  'El captcha no es válido. Inténtalo de nuevo.': 'Captcha ez da baliozkoa. Saiatu berriro.',
  'El código de seguridad ha caducado.': 'Segurtasun-kodea iraungi da.',
  'El código debe tener 6 dígitos': 'Kodeak 6 digitu izan behar ditu',
  'El código introducido ha caducado.': 'Idatzitako kodea iraungita dago.',
  'El código introducido no es válido.': 'Idatzitako kodea ez da baliozkoa.',
  'El código introducido no es válido. Has realizado varios intentos incorrectos por lo que la validación se ha desactivado temporalmente para tu KELNU.':
    'Idatzitako kodea ez da baliozkoa. Hainbat saiakera oker egin dituzu eta, horregatik, zure KELNUaren baliozkotzea aldi baterako desaktibatu da.',
  'El teléfono móvil introducido no coincide con la información asociada a tu tarjeta sanitaria. Para solicitar una contraseña, debes acudir a tu Centro de Salud y presentar tu DNI o pasaporte.':
    'Idatzitako telefono mugikorra ez dator bat zure osasun-txartelari lotutako informazioarekin. Pasahitza eskatzeko, zure osasun-zentrora joan behar duzu eta NANa edo pasaportea aurkeztu.',
  'En cualquier momento, podrás solicitar de nuevo el alta acreditándote en tu Centro de Salud o restableciendo automáticamente tu usuario desde la Web mediante certificado digital o Cl@ve.':
    'Edozein unetan eskatu ahal izango duzu berriro alta, zure osasun-zentroan nortasuna egiaztatuta edo webetik zure erabiltzailea automatikoki berrezarrita, ziurtagiri digitalaren edo Cl@veren bidez.',
  'Esta contraseña te permite acceder a la funcionalidad completa de tu Velmora desde:':
    'Pasahitz honekin zure Velmoraren funtzio guztiak erabil ditzakezu hemendik:',
  'Formato de fecha incorrecto. Escríbela así: 07/03/1980': 'Dataren formatua ez da zuzena. Idatzi honela: 1980/03/07',
  'Genera tu contraseña': 'Sortu zure pasahitza',
  'Genera tu nueva contraseña': 'Sortu zure pasahitz berria',
  'Generación de contraseña': 'Pasahitza sortzea',
  Guardar: 'Gorde',
  'Ha finalizado el tiempo disponible para generar la contraseña. Reinicie el proceso.':
    'Pasahitza sortzeko denbora amaitu da. Hasi berriro prozesua.',
  'Ha finalizado el tiempo disponible para generar una nueva contraseña.': 'Pasahitz berria sortzeko denbora amaitu da.',
  'Introduce el código de verificación': 'Idatzi egiaztapen-kodea',
  'Introduce tu DNI/NIE': 'Idatzi zure NANa/AIZa',
  'Introduce tu KELNU': 'Idatzi zure KELNUa',
  'Introduce tu fecha de nacimiento': 'Idatzi zure jaiotze-data',
  'Introduce tu teléfono': 'Idatzi zure telefonoa',
  'KELNU + Contraseña': 'KELNU + Pasahitza',
  'La contraseña debe tener un mínimo de 8 caracteres y combinar mayúsculas, minúsculas, números y caracteres especiales.':
    'Pasahitzak gutxienez 8 karaktere izan behar ditu, eta letra larriak, letra xeheak, zenbakiak eta karaktere bereziak nahasi behar ditu.',
  'La longitud tiene que ser mayor o igual que 8 caracteres': 'Luzerak 8 karaktere edo gehiago izan behar ditu',
  'La nueva contraseña debe ser diferente a la anterior': 'Pasahitz berriak aurrekoaren desberdina izan behar du',
  'Las contraseñas deben coincidir': 'Pasahitzek bat etorri behar dute',
  'Los datos introducidos no son correctos. No se pudo verificar la identidad del usuario.':
    'Idatzitako datuak ez dira zuzenak. Ezin izan da erabiltzailearen nortasuna egiaztatu.',
  'No disponemos de un correo electrónico/teléfono móvil con el que validarte. Puedes acudir a tu centro de salud para obtener una contraseña o acceder a "Crear una contraseña" iniciando sesión en la aplicación desde un navegador mediante Certificado Digital/DNI electrónico/Cl@ve permanente':
    'Ez dugu zure nortasuna egiaztatzeko helbide elektronikorik edo telefono mugikorrik. Zure osasun-zentrora joan zaitezke pasahitza lortzeko, edo "Sortu pasahitza" aukerara sartu, nabigatzaile batetik saioa hasita Ziurtagiri Digitalarekin/NAN elektronikoarekin/Cl@ve iraunkorrarekin',
  'No es posible borrar este usuario. El usuario no existe o no tiene datos de contacto.':
    'Ezin da erabiltzaile hau ezabatu. Erabiltzailea ez da existitzen edo ez du harremanetarako daturik.',
  'No es posible borrar este usuario. El usuario no existe.': 'Ezin da erabiltzaile hau ezabatu. Erabiltzailea ez da existitzen.',
  'No es posible reactivar este usuario.': 'Ezin da erabiltzaile hau berraktibatu.',
  'No es posible reactivar este usuario. Si se trata de un usuario representado, solicita acceso desde tu cuenta como representante.':
    'Ezin da erabiltzaile hau berraktibatu. Ordezkatutako erabiltzaile bat bada, eskatu sarbidea zure ordezkari-kontutik.',
  'No es un teléfono móvil válido': 'Ez da baliozko telefono mugikorra',
  'No se ha podido cargar la verificación.': 'Ezin izan da egiaztapena kargatu.',
  'No se ha podido dar de baja al usuario. Inténtalo más tarde.': 'Ezin izan zaio erabiltzaileari baja eman. Saiatu berriro geroago.',
  'No se ha podido guardar la contraseña. Accede a la siguiente página para resetearla.':
    'Ezin izan da pasahitza gorde. Sartu hurrengo orrira berrezartzeko.',
  'No se ha podido guardar la contraseña. Inténtalo más tarde.': 'Ezin izan da pasahitza gorde. Saiatu berriro geroago.',
  'No se ha podido validar el KELNU. El usuario no existe. En la siguiente página te indicamos las opciones que tienes para darte de alta.':
    'Ezin izan da KELNUa baliozkotu. Erabiltzailea ez da existitzen. Hurrengo orrian alta emateko dituzun aukerak azalduko dizkizugu.',
  'No se ha podido validar el KELNU. El usuario no se puede eliminar.': 'Ezin izan da KELNUa baliozkotu. Ezin da erabiltzailea ezabatu.',
  'Nueva contraseña': 'Pasahitz berria',
  'Para ello, necesitamos confirmar que tu actual teléfono móvil está asociado a tu tarjeta sanitaria y validar tu identidad mediante un código de verificación.':
    'Horretarako, oraingo telefono mugikorra zure osasun-txartelari lotuta dagoela baieztatu behar dugu, eta zure nortasuna egiaztapen-kode baten bidez baliozkotu.',
  'Parece que has olvidado/bloqueado tu contraseña.': 'Badirudi pasahitza ahaztu/blokeatu duzula.',
  'Parece que quieres darte de baja de Velmora.': 'Badirudi Velmoran baja eman nahi duzula.',
  'Pedir otro código': 'Eskatu beste kode bat',
  Reintentar: 'Saiatu berriro',
  'Repite la contraseña': 'Errepikatu pasahitza',
  'Repite la nueva contraseña': 'Errepikatu pasahitz berria',
  'Se ha producido un error al realizar la validación. Inténtalo más tarde.': 'Errore bat gertatu da baliozkotzean. Saiatu berriro geroago.',
  'Si estás teniendo problemas para recibir el código por SMS, puedes solicitar el envío al correo electrónico asociado a tu usuario:':
    'Kodea SMS bidez jasotzeko arazoak badituzu, zure erabiltzaileari lotutako helbide elektronikora bidaltzeko eska dezakezu:',
  Solicitar: 'Eskatu',
  'Solicitar código por email': 'Eskatu kodea posta elektronikoz',
  'Te hemos enviado un código de verificación': 'Egiaztapen-kode bat bidali dizugu',
  'Teléfono móvil': 'Telefono mugikorra',
  'Usar contraseña': 'Erabili pasahitza',
  'Usuario borrado correctamente.': 'Erabiltzailea behar bezala ezabatu da.',
  'Verifica el código de seguridad': 'Egiaztatu segurtasun-kodea',
  'Verifica tu KELNU': 'Egiaztatu zure KELNUa',
  'Verifica tu teléfono': 'Egiaztatu zure telefonoa',
  'Verifica tu teléfono móvil': 'Egiaztatu zure telefono mugikorra',
  'Verifica tus datos personales': 'Egiaztatu zure datu pertsonalak',
  'Verificación de identidad': 'Nortasuna egiaztatzea',
  'Verificación de teléfono móvil': 'Telefono mugikorra egiaztatzea',
  'Verificando...': 'Egiaztatzen...',
  'a tu dirección de correo electrónico': 'zure helbide elektronikora',
  'a tu teléfono móvil': 'zure telefono mugikorrera',
  'al móvil': 'mugikorrera',
  'la App móvil disponible para Android e iOS en sus correspondientes Stores.':
    'mugikorrerako aplikazioa, Androiderako eta iOSerako dagozkien dendetan eskuragarri.',
  'la web de VLM, haciendo click en el enlace': 'VLMren weba, esteka honetan klik eginda:',
  'para validarlo.': 'dituzu.',
  '¿Deseas continuar?': 'Jarraitu nahi duzu?',
  '¿Deseas recibir un nuevo código de verificación en tu correo electrónico?': 'Egiaztapen-kode berri bat jaso nahi duzu zure posta elektronikoan?',
  '¿Deseas recibir un nuevo código de verificación?': 'Egiaztapen-kode berri bat jaso nahi duzu?',
  'No disponemos de un correo electrónico al que enviarte el código. Puedes pedirlo de nuevo a tu móvil.':
    'Ez dugu kodea bidaltzeko helbide elektronikorik. Berriro eska dezakezu zure mugikorrera.',
};
