/*
 * Gives the Basque wording for texts of the pages about documents, sick leave, referrals and
 * instructions, with the Spanish sentence itself as the key. Code elsewhere writes the Spanish
 * text, often through `t(…)`, and that same string is what finds the entry here:
 * `t('Peticiones/Volantes')` in the module of these pages corresponds to 'Eskaerak/Bolanteak'.
 * There are no separate identifiers, so the Spanish wording is part of the contract between the
 * components and this object. Nothing is computed here; the object is plain data of the type
 * `Dictionary`.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key has to equal the Spanish text in the code character by character, with its accents,
 * capitals and final full stop. That is why 'No se pudo recuperar el listado de instrucciones y
 * recomendaciones' has one entry as it stands and another with '. Inténtalo más tarde.' after it.
 * When a Spanish sentence changes in a component, change its key here too. Several keys share a
 * value ('Ejemplar empresa' and 'Ejemplar para la empresa' both give 'Enpresarentzako alea'), so
 * the Basque text does not lead back to one key. Some entries are pieces of a sentence, such as
 * the one that ends in 'o pulsar en', and must still read well beside their neighbours.
 */
export const comunicacion: Dictionary = {
  'Consulta los partes médicos de incapacidad temporal de los últimos dos años.':
    'Kontsultatu azken bi urteetako aldi baterako ezintasunaren parte medikoak.',
  'Consulta tus documentos de instrucciones para la realización de pruebas y tratamientos.':
    'Kontsultatu probak eta tratamenduak egiteko jarraibideen dokumentuak.',
  'Consulta tus peticiones/volantes que te ha mandado tu profesional para la realización de una prueba tanto de Atención primaria como de Atención Especializada. Solamente podrás ver las peticiones para las que puedes solicitar cita.':
    'Kontsultatu zure profesionalak proba bat egiteko bidali dizkizun eskaerak/bolanteak, bai Lehen Mailako Arretakoak, bai Arreta Espezializatukoak. Hitzordua eska dezakezun eskaerak bakarrik ikusi ahal izango dituzu.',
  'Debes descargar la petición/volante e imprimirla para llevarla al laboratorio.':
    'Eskaera/bolantea deskargatu eta inprimatu behar duzu, laborategira eramateko.',
  'Debes indicar un centro': 'Zentro bat adierazi behar duzu',
  'Debes indicar un título para el informe': 'Txostenaren izenburua adierazi behar duzu',
  'Debes indicar un título para la imagen': 'Irudiaren izenburua adierazi behar duzu',
  'Debes indicar una fecha para el informe': 'Txostenaren data adierazi behar duzu',
  'Debes introducir una descripción de la imagen que vas a subir': 'Igoko duzun irudiaren deskribapena idatzi behar duzu',
  'Debes introducir una descripción del informe que vas a subir': 'Igoko duzun txostenaren deskribapena idatzi behar duzu',
  'Debes seleccionar un tipo de imagen': 'Irudi mota bat hautatu behar duzu',
  'Debes seleccionar un tipo de informe': 'Txosten mota bat hautatu behar duzu',
  'Descripción de la imagen': 'Irudiaren deskribapena',
  'Descripción del informe': 'Txostenaren deskribapena',
  'Desde el 1 de abril de 2023, ya no tienes que entregar los partes de baja y/o alta a tu empresa, mutua o entidad gestora.':
    '2023ko apirilaren 1etik aurrera, ez dituzu baja- eta/edo alta-parteak zure enpresari, mutuari edo erakunde kudeatzaileari eman behar.',
  'Documentos e imágenes': 'Dokumentuak eta irudiak',
  'Ejemplar empresa': 'Enpresarentzako alea',
  'Ejemplar para el trabajador': 'Langilearentzako alea',
  'Ejemplar para la empresa': 'Enpresarentzako alea',
  'Ejemplar trabajador/a': 'Langilearentzako alea',
  'El informe no ha sido validado. Consulta con tu médico/a': 'Txostena ez da baliozkotu. Galdetu zure medikuari',
  'El Servicio Orvanio de Salud-Kerlatza (SOS-K) lo comunica al Instituto Nacional de la Seguridad Social (INSS) que es quien lo remite a la empresa.':
    'Kerlatza-Orvaniako Osasun Zerbitzuak (SOS-K) Gizarte Segurantzako Institutu Nazionalari (GSIN) jakinarazten dio, eta hark bidaltzen dio enpresari.',
  'Email de notificación': 'Jakinarazpenetarako helbide elektronikoa',
  'Enviando el ejemplar para la empresa por correo...': 'Enpresarentzako alea posta elektronikoz bidaltzen...',
  'Fecha del informe': 'Txostenaren data',
  'Formatos permitidos: jp(e)g y png. Límite de tamaño total: 30MB.': 'Onartutako formatuak: jp(e)g eta png. Gehieneko tamaina, guztira: 30 MB.',
  Fotografía: 'Argazkia',
  'Ha habido un error al obtener las imágenes. Inténtalo de nuevo más tarde.': 'Errore bat izan da irudiak eskuratzean. Saiatu berriro geroago.',
  'Ha habido un problema al cargar el parte de incapacidad temporal. Inténtalo más tarde.':
    'Arazo bat izan da aldi baterako ezintasunaren partea kargatzean. Saiatu berriro geroago.',
  'Ha habido un problema al cargar la petición/volante. Inténtalo más tarde.':
    'Arazo bat izan da eskaera/bolantea kargatzean. Saiatu berriro geroago.',
  Histórico: 'Historiala',
  'Importante:': 'Garrantzitsua:',
  'Incapacidades temporales': 'Aldi baterako ezintasunak',
  Instrucciones: 'Jarraibideak',
  'No dispones de ninguna instrucción ni recomendación': 'Ez duzu jarraibiderik ez gomendiorik',
  'No dispones de ninguna petición/volante': 'Ez duzu eskaerarik/bolanterik',
  'No dispones de ningún parte': 'Ez duzu parterik',
  'No has subido ningún documento o imagen aún': 'Oraindik ez duzu dokumenturik edo irudirik igo',
  'No se pudo recuperar el listado de incapacidades temporales. Inténtalo más tarde.':
    'Ezin izan da aldi baterako ezintasunen zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de instrucciones y recomendaciones': 'Ezin izan da jarraibideen eta gomendioen zerrenda eskuratu',
  'No se pudo recuperar el listado de instrucciones y recomendaciones. Inténtalo más tarde.':
    'Ezin izan da jarraibideen eta gomendioen zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de partes': 'Ezin izan da parteen zerrenda eskuratu',
  'No se pudo recuperar el listado de tus imágenes. Inténtalo más tarde.': 'Ezin izan da zure irudien zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de tus informes. Inténtalo más tarde.': 'Ezin izan da zure txostenen zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar las peticiones/volantes': 'Ezin izan dira eskaerak/bolanteak eskuratu',
  'No se pudo recuperar los informes ni las imágenes': 'Ezin izan dira txostenak eta irudiak eskuratu',
  'para visualizar o descargar la incapacidad temporal:': 'aldi baterako ezintasuna ikusteko edo deskargatzeko:',
  'Parte alta/baja': 'Alta/baja partea',
  'Parte de alta': 'Alta-partea',
  'Parte de baja': 'Baja-partea',
  'Parte de confirmación': 'Berrespen-partea',
  'Partes incapacidades temporales': 'Aldi baterako ezintasunen parteak',
  'Pendiente validación': 'Baliozkotzeko zain',
  'Peticiones disponibles': 'Eskuragarri dauden eskaerak',
  'Peticiones/Volantes': 'Eskaerak/Bolanteak',
  'Puedes comunicarte con tu profesional sanitario, enviándole documentos y fotografías de una patología que padezcas y éstos se podrán incluir en tu historia clínica.':
    'Zure osasun-profesionalarekin harremanetan jar zaitezke, duzun patologia baten dokumentuak eta argazkiak bidaliz; zure historia klinikoan sartu ahal izango dira.',
  'Puedes enviar el ejemplar para la empresa al correo electrónico asociado a tu usuario (posteriormente puedes reenviarlo si deseas a tu empresa), o pulsar en':
    'Enpresarentzako alea zure erabiltzaileari lotutako posta elektronikora bidal dezakezu (gero, nahi baduzu, zure enpresari birbidal diezaiokezu), edo sakatu',
  'Puedes enviar fotografías de tu patología.': 'Zure patologiaren argazkiak bidal ditzakezu.',
  'Real Decreto 1060/2022, de 27 de diciembre': '1060/2022 Errege Dekretua, abenduaren 27koa',
  'Selecciona el documento que deseas subir a Mis Informes para que sea validado por tu médico/a de Atención Primaria.':
    'Aukeratu Nire Txostenak atalera igo nahi duzun dokumentua, zure Lehen Mailako Arretako medikuak baliozkotu dezan.',
  'Selecciona el tipo de imagen': 'Aukeratu irudi mota',
  'Selecciona el tipo de informe': 'Aukeratu txosten mota',
  'Selecciona imágenes': 'Aukeratu irudiak',
  'Selecciona las fotografías que deseas subir para que tu médico/a de Atención Primaria pueda verlas':
    'Aukeratu igo nahi dituzun argazkiak, zure Lehen Mailako Arretako medikuak ikusi ahal izan ditzan',
  'Solo se muestran los partes tramitados por el Servicio Orvanio de Salud.':
    'Orvaniako Osasun Zerbitzuak izapidetutako parteak bakarrik erakusten dira.',
  'Subir imagen': 'Igo irudia',
  'Subir imágenes': 'Igo irudiak',
  'Subir un informe': 'Igo txosten bat',
  'Subir una imagen': 'Igo irudi bat',
  'Título de la imagen': 'Irudiaren izenburua',
  'Título del informe': 'Txostenaren izenburua',
  'Ver enlace': 'Ikusi esteka',
};
