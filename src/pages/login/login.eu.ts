import type { Dictionary } from '@core/texts/i18n.service';

export const login: Dictionary = {
  '(eliminar)': '(ezabatu)',
  '(nueva/por bloqueo/por olvido)': '(berria/blokeatuta/ahaztuta)',
  '(nuevo KELNU)': '(KELNU Berria)',
  ', entra en la aplicación web de VLM y crea la contraseña en "Crear contraseña"':
    ' baduzu, sartu VLMren web-aplikaziora eta sortu pasahitza "Sortu pasahitza" atalean',
  'Accede con Face Id': 'Sartu Face IDarekin',
  'Accede con tu huella digital': 'Sartu zure hatz-markarekin',
  'Acepta la Política de privacidad / Onartu pribatutasun-politika': 'Acepta la Política de privacidad / Onartu pribatutasun-politika',
  Ayuda: 'Laguntza',
  'Cl@ve Permanente': 'Cl@ve Iraunkorra',
  'Credenciales incorrectos o usuario no válido': 'Kredentzial okerrak edo erabiltzaile baliogabea',
  'Debido a una actualización de los sistemas informáticos, temporalmente tu Velmora no está disponible desde esta App. Restableceremos el servicio en breve. Puedes acceder mientras desde la Web. Disculpa las molestias':
    'Informatika-sistemen eguneratze bat dela eta, zure Velmora ez dago aldi batez erabilgarri aplikazio honetatik. Laster berrezarriko dugu zerbitzua. Bitartean, Webetik sar zaitezke. Barkatu eragozpenak',
  'El código de tarjeta tiene que estar compuesto de 8 números.': 'Txartelaren kodeak 8 zenbaki izan behar ditu.',
  Entrar: 'Sartu',
  Identificación: 'Identifikazioa',
  'Ir a la Web': 'Joan webera',
  KELNU: 'KELNU',
  'La sesión no es válida, no tienes suficientes permisos o han caducado. Vuelve a iniciar sesión o solicita acceso de nuevo.':
    'Saioa ez da baliozkoa, ez duzu behar adina baimenik edo iraungi egin dira. Hasi saioa berriro edo eskatu sarbidea berriz.',
  'No se ha podido validar el usuario. Inténtalo más tarde': 'Ezin izan da erabiltzailea baliozkotu. Saiatu berriro geroago',
  'No se pudo comprobar correctamente la identidad. Vincula de nuevo tu contraseña.':
    'Ezin izan da nortasuna behar bezala egiaztatu. Lotu berriro zure pasahitza.',
  Nuevo: 'Berria',
  'Número de 8 cifras que empieza por 0': '0z hasten den 8 zifrako zenbakia',
  'Política de privacidad / Pribatutasun-politika': 'Política de privacidad / Pribatutasun-politika',
  'Las notificaciones que tenga activadas seguirán llegando a este móvil. Para que no lleguen, desactívalas antes en su configuración.':
    'Aktibatuta dituen jakinarazpenak mugikor honetara iristen jarraituko dute. Iristea nahi ez baduzu, desaktibatu lehenago haren konfigurazioan.',
  'Pulsa aquí': 'Sakatu hemen',
  'Recordar usuario': 'Gogoratu erabiltzailea',
  'Se detectó un error al intentar hacer login. Inténtalo más tarde.': 'Errore bat gertatu da saioa hasten saiatzean. Saiatu berriro geroago.',
  'Si dispones de Certificado Digital /': 'Ziurtagiri digitala /',
  'Tu Face Id está asociado a una contraseña antigua o no válida. Vuelve a introducir tu contraseña.':
    'Zure Face IDa pasahitz zahar edo baliogabe bati lotuta dago. Sartu berriro zure pasahitza.',
  'Tu huella digital está asociada a una contraseña antigua o no válida. Vuelve a introducir tu contraseña.':
    'Zure hatz-marka pasahitz zahar edo baliogabe bati lotuta dago. Sartu berriro zure pasahitza.',
  'Velmora estará inactiva temporalmente. Está previsto restaurar el servicio en breve. Disculpen las molestias.':
    'Velmora ez da aldi batez erabilgarri egongo. Laster berrezartzea aurreikusten da. Barkatu eragozpenak.',
  'Velmora no está disponible en este momento, intenta entrar en unos minutos':
    'Velmora ez dago erabilgarri une honetan, saiatu minutu batzuk barru sartzen',
  'Vincula tu Face Id': 'Lotu zure Face IDa',
  'Vincula tu huella digital': 'Lotu zure hatz-marka',
  'Vincular Face Id': 'Lotu Face IDa',
  'Vincular huella digital': 'Lotu hatz-marka',
  'Y si no, acude a tu Centro de Salud para solicitar el alta': 'Bestela, joan zure osasun-zentrora alta eskatzera',
  '¿Cómo accedo a la aplicación Velmora?': 'Nola sartzen naiz Velmora aplikaziora?',
  '¿Deseas borrar la asociación de face Id para este usuario?': 'Erabiltzaile honen Face ID lotura ezabatu nahi duzu?',
  '¿Deseas borrar la asociación de huella dactilar para este usuario?': 'Erabiltzaile honen hatz-markaren lotura ezabatu nahi duzu?',
  '¿Deseas dejar de recordar a este usuario?': 'Erabiltzaile hau gogoratzeari utzi nahi diozu?',
  '¿Deseas vincular tu Face Id para acceder de una forma más rápida y sencilla?': 'Zure Face IDa lotu nahi duzu azkarrago eta errazago sartzeko?',
  '¿Deseas vincular tu huella digital para acceder de una forma más rápida y sencilla?':
    'Zure hatz-marka lotu nahi duzu azkarrago eta errazago sartzeko?',
};
