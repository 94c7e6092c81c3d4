/*
 * Holds Basque texts under the exact Spanish text that the app uses as the key. The table has no
 * logic of its own: I18nService looks a key up as it stands, without trimming it or changing its
 * case, and falls back to the Spanish key when it finds no Basque. Rewording a Spanish text in a
 * screen therefore means changing its key here too, or readers of Basque see Spanish. The entries
 * range from single labels to whole messages about the session, blocked users, video consultations
 * and forms that were not sent.
 */
import type { Dictionary } from './i18n.service';

/**
 * Spaces and punctuation belong to the key, such as the leading space of ' seg para que expire la
 * sesión!' and the two spaces in 'la web  de Velmora'. Some entries are pieces of a sentence, like
 * 'En los próximos' and 'días,', so their Basque has to read well together with its neighbours.
 * Velmora maps to itself on purpose of the lookup: with an entry, `instant` does not report it as
 * missing, although the result equals the key. A key with an empty text would still show Spanish,
 * and getTraducciones would list it.
 */
export const core: Dictionary = {
  ' seg para que expire la sesión!': ' segundo saioa iraungitzeko!',
  Aceptar: 'Onartu',
  AVISO: 'OHARRA',
  'Aviso de seguridad': 'Segurtasun-oharra',
  Castellano: 'Castellano',
  Cerrar: 'Itxi',
  'En estos momentos no se permite acceder a la videoconsulta desde un navegador Web.':
    'Une honetan ezin da bideokontsultara sartu web-nabigatzaile batetik.',
  Enfermería: 'Erizaintza',
  Euskera: 'Euskera',
  'La sesión no es válida o ha caducado. Vuelve a entrar de nuevo a la aplicación.':
    'Saioa ez da baliozkoa edo iraungi egin da. Sartu berriro aplikaziora.',
  'Has vuelto a tu propio usuario al abrir o recargar la página. Para seguir con la persona a la que representas, accede de nuevo desde "Usuarios representados".':
    'Orria irekitzean edo berriro kargatzean, zure erabiltzailera itzuli zara. Ordezkatzen duzun pertsonarekin jarraitzeko, sartu berriro "Ordezkatutako erabiltzaileak" ataletik.',
  'La solicitud no es segura, debe ser de tipo https.': 'Eskaera ez da segurua, https motakoa izan behar du.',
  Llevas: 'Badaramatzazu',
  Medicina: 'Medikuntza',
  'mins sin actividad. ¿Quieres salir?': 'minutu jarduerarik gabe. Irten nahi duzu?',
  No: 'Ez',
  'No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.':
    'Ezin izan da saioa behar bezala itxi. Itxi nabigatzailea irteteko.',
  'No se ha podido cargar esta parte de la aplicación. Comprueba tu conexión y vuelve a cargar la página.':
    'Ezin izan da aplikazioaren zati hau kargatu. Egiaztatu zure konexioa eta kargatu berriro orria.',
  'No se ha podido iniciar la aplicación. Inténtalo más tarde.': 'Ezin izan da aplikazioa abiarazi. Saiatu berriro geroago.',
  'Por seguridad, cada página de identificación sirve una sola vez. Identifícate de nuevo.':
    'Segurtasunagatik, identifikazio-orri bakoitzak behin bakarrik balio du. Identifikatu berriro.',
  'Por seguridad, tienes que identificarte otra vez. Guarda en favoritos la página de Velmora, no la de identificación.':
    'Segurtasunagatik, berriro identifikatu behar duzu. Gorde gogokoetan Velmoraren orria, eta ez identifikaziokoa.',
  'No se permite acceder a una videoconsulta con el nivel de acceso configurado a tu usuario.':
    'Zure erabiltzaileak duen sarbide-mailarekin ezin da bideokontsulta batera sartu.',
  'No se permite acceder a una videoconsulta con la credencial KELNU + Fecha de nacimiento. Inicia sesión de nuevo con otra credencial.':
    'KELNU + Jaiotze-data kredentzialarekin ezin da bideokontsulta batera sartu. Hasi saioa berriro beste kredentzial batekin.',
  'No se pudo cambiar de usuario': 'Ezin izan da erabiltzailez aldatu',
  'No se pudo completar el envío que empezaste antes de cambiar de usuario. Tendrás que repetirlo.':
    'Ezin izan da osatu erabiltzailez aldatu aurretik hasi zenuen bidalketa. Berriro egin beharko duzu.',
  'No sabemos si se completó el envío que empezaste antes de cambiar de usuario. Compruébalo antes de repetirlo.':
    'Ez dakigu osatu den erabiltzailez aldatu aurretik hasi zenuen bidalketa. Egiaztatu berriro egin aurretik.',
  'No se pudo completar la solicitud. Inténtalo más tarde.': 'Ezin izan da eskaera osatu. Saiatu berriro geroago.',
  'Se ha detectado una sesión activa con tu usuario. Si no has entrado a tu Velmora en los últimos minutos, por seguridad te recomendamos que cambies las contraseñas de tus credenciales Cl@ve y KELNU + Contraseña.':
    'Zure erabiltzailearekin saio aktibo bat hauteman da. Azken minutuetan zure Velmoran sartu ez bazara, segurtasunagatik Cl@ve eta KELNU + Pasahitza kredentzialen pasahitzak aldatzea gomendatzen dizugu.',
  'Página sin cargar': 'Kargatu gabeko orria',
  Selecciona: 'Aukeratu',
  'Selecciona el centro': 'Aukeratu zentroa',
  Sí: 'Bai',
  'Volver a cargar': 'Kargatu berriro',
  Presencial: 'Aurrez aurrekoa',
  Telefónica: 'Telefono bidezkoa',
  'No indicada': 'Adierazi gabea',
  'Trabajador Social': 'Gizarte-langilea',
  Velmora: 'Velmora',
  'En los próximos': 'Datozen',
  'días,': 'egunetan,',
  'cumplirá 16 años y dejará de estar representado/a.': '16 urtera iritsiko da, eta aurrerantzean ez du ordezkaririk izango.',
  'ha dejado de estar representado/a y tiene pendiente renovar la acreditación.': 'ez dago jada ordezkatuta, eta egiaztapena berritu behar du.',
  'Curatela/Guarda de hecho (tutor)': 'Kuratela/Egitezko zaintza (tutorea)',
  Hijo: 'Semea',
  Hija: 'Alaba',
  'Tu usuario está bloqueado.': 'Zure erabiltzailea blokeatuta dago.',
  'Queda menos de 1 minuto': 'Minutu 1 baino gutxiago gelditzen da',
  Quedan: 'gelditzen dira',
  minutos: 'minutu',
  'para poder desbloquearlo.': 'desblokeatu ahal izateko.',
  'Pasado este tiempo, en la siguiente página puedes reactivarlo tras verificar tu identidad.':
    'Denbora hori igarotakoan, hurrengo orrian berriro aktibatu dezakezu, zure nortasuna egiaztatu ondoren.',
  'Tu usuario se ha desactivado ya que has superado el número máximo de intentos. En la siguiente página puedes reactivarlo tras verificar tu identidad.':
    'Zure erabiltzailea desaktibatu egin da, gehieneko saiakera kopurua gainditu duzulako. Hurrengo orrian berriro aktibatu dezakezu, zure nortasuna egiaztatu ondoren.',
  'Tu usuario se ha desactivado. En la siguiente página puedes reactivarlo tras verificar tu identidad.':
    'Zure erabiltzailea desaktibatu egin da. Hurrengo orrian berriro aktibatu dezakezu, zure nortasuna egiaztatu ondoren.',
  'Tu contraseña está bloqueada debido a que su uso estaba asociado a tus representantes (padre/madre/tutor legal). En la siguiente página puedes reactivarla tras verificar tu identidad.':
    'Zure pasahitza blokeatuta dago, haren erabilera zure ordezkariei (aita/ama/legezko tutorea) lotuta zegoelako. Hurrengo orrian berriro aktibatu dezakezu, zure nortasuna egiaztatu ondoren.',
  'Tu usuario está bloqueado porque está pendiente de renovar la acreditación. Para desbloquearlo, acude a tu Centro de Salud con tu DNI o documento oficial que acredite tu identidad. También puedes hacerlo accediendo con Certificado/DNI electrónico o Cl@ve desde la web  de Velmora y generando una nueva contraseña':
    'Zure erabiltzailea blokeatuta dago, egiaztapena berritzeke dagoelako. Desblokeatzeko, joan zure osasun-zentrora NANarekin edo zure nortasuna egiaztatzen duen dokumentu ofizial batekin. Horrez gain, Velmoraren webgunean Ziurtagiriarekin/NAN elektronikoarekin edo Cl@ve bidez sartuta eta pasahitz berri bat sortuta ere egin dezakezu',
  Videoconsulta: 'Bideokontsulta',
  'Atención Especializada': 'Arreta Espezializatua',
  'Atención Primaria': 'Lehen Mailako Arreta',
  'Si sales ahora, perderás lo que has rellenado.': 'Orain irteten bazara, bete duzuna galduko duzu.',
  'Todavía se está enviando. Si sales ahora y falla, perderás lo que has rellenado.':
    'Oraindik bidaltzen ari da. Orain irteten bazara eta huts egiten badu, bete duzuna galduko duzu.',
  'Seguir aquí': 'Jarraitu hemen',
  'Te has quedado sin conexión a Internet. Lo que has rellenado sigue aquí: envíalo cuando la recuperes.':
    'Interneteko konexiorik gabe geratu zara. Bete duzuna hemen dago oraindik: bidali konexioa berreskuratzen duzunean.',
};
