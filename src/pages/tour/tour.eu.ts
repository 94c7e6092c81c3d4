/*
 * Gives the Basque wording of the tour's texts, looked up by the Spanish text itself instead of by
 * a short identifier. A card in `pasos.ts` holds the Spanish string, TourComponent passes it to
 * the translate function, and the entry with exactly that string as its key supplies the Basque
 * one. The first four entries belong to no card text. Some card texts, such as Hoy, Citas and
 * Tratamientos, have no entry in this object. The entries follow the order of the cards, which
 * helps when comparing the two files but has no effect on the lookup.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key must equal the Spanish text character for character, including accents, final stops,
 * spaces and HTML. Even the space before a br counts: the announcement of the reports has one, and
 * that of the coagulation section has none. Whoever edits a Spanish text must edit its key as
 * well. A text used twice, like the title shared by cards 1 and 30, needs a single entry. The
 * values are inserted as HTML, so they must keep their elements closed and the class
 * `popover-resaltado` unchanged, but the emphasis may move within the sentence to suit Basque word
 * order.
 */
export const tour: Dictionary = {
  Bienvenida: 'Ongietorria',
  Comenzar: 'Hasi',
  Atrás: 'Atzera',
  'Fin visita guiada': 'Amaitu bisita gidatua',
  'Visita Guiada': 'Bisita gidatua',
  'Te damos la bienvenida a tu <span class="popover-resaltado">Velmora,</span> desde la que podrás acceder a los informes de Atención Especializada que consten en tu historia clínica.':
    'Ongi etorri zure <span class="popover-resaltado">Velmora</span> gunera. Hemendik, zure historia klinikoan jasota dauden Arreta Espezializatuko txostenak ikusi ahal izango dituzu.',
  '<strong>En las imágenes verás datos inventados, no los tuyos.</strong>': '<strong>Irudietan asmatutako datuak ikusiko dituzu, ez zureak.</strong>',
  'Aquí encontrarás informes médicos y de enfermería, avisos de tus próximas citas, tu cartilla de vacunación, información sobre la medicación que tomas y los consejos de vida saludable que te han dado en la consulta.':
    'Medikuen eta erizainen txostenak, hurrengo hitzorduen abisuak, txertaketa-liburuxka, hartzen duzun medikazioari buruzko informazioa eta kontsultan eman dizkizuten bizi-ohitura osasungarrietarako aholkuak aurkituko dituzu.',
  'Velmora es también la nueva puerta de entrada a los servicios en línea, como pedir cita en tu centro de salud o consultar tu lugar en las listas de espera. Además, te enlaza con consejos de autocuidado y con los buscadores de centros sanitarios y de farmacias de guardia.':
    'Velmora lineako zerbitzuetarako sarbide berria ere bada: hitzordua eska dezakezu zure osasun-zentroan, edo itxaron-zerrendetan zer lekutan zauden ikusi. Horrez gain, norbera zaintzeko aholkuetara eta osasun-zentroen eta guardiako farmazien bilatzaileetara eramaten zaitu.',
  'Su contenido crece con la información digital de los centros que te atienden y con lo que tú añades. Queremos que mejore con el tiempo. Envíanos tu opinión desde <span class="popover-resaltado">Inicio » Encuesta</span>.':
    'Edukia haziz doa, artatzen zaituzten zentroen informazio digitalarekin eta zuk eransten duzunarekin. Denborarekin hobetzea nahi dugu. Bidali zure iritzia <span class="popover-resaltado">Hasiera » Inkesta</span> ataletik.',
  'Aquí encontrarás <strong>la información más importante para el día actual:</strong>':
    'Hemen aurkituko duzu <strong>gaurko informaziorik garrantzitsuena:</strong>',
  'Acciones pendientes de realizar': 'Egiteko dauden ekintzak',
  'Notificaciones y usuario': 'Jakinarazpenak eta erabiltzailea',
  'Podrás ver en todo momento:': 'Uneoro izango dituzu eskura:',
  '<strong>Notificaciones</strong> de actividad.': 'Jardueraren <strong>jakinarazpenak</strong>.',
  '<strong>Mensajes</strong> de personal médico.': 'Medikuen <strong>mezuak</strong>.',
  '<strong>Configurar tu perfil de usuario.</strong>': '<strong>Zure erabiltzaile-profilaren ezarpenak.</strong>',
  'Acceso directo': 'Zuzeneko sarbidea',
  'Además del menú principal, en la página de inicio cuentas con <strong>acceso directo a cualquier sección</strong> de la Velmora.':
    'Menu nagusiaz gain, hasierako orrian Velmorako <strong>edozein ataletarako zuzeneko sarbidea</strong> duzu.',
  'Vamos a ver la sección: <br>Información clínica » Informes': 'Ikus dezagun atal hau: <br>Informazio klinikoa » Txostenak',
  'Puedes descargarte en PDF los últimos infomes clínicos, analíticas y pruebas complementarias disponibles, y realizar <strong>búsquedas por servicio/especialidad, prueba y centro de salud.</strong>':
    'Eskuragarri dauden azken txosten klinikoak, analisiak eta proba osagarriak PDFan deskarga ditzakezu, eta <strong>zerbitzuaren/espezialitatearen, probaren eta osasun-zentroaren arabera bilatu.</strong>',
  'Puedes solicitar una copia de un informe de un centro hospitalario.': 'Ospitale bateko txosten baten kopia eska dezakezu.',
  'Puedes subir un informe externo al SOS-K que será validado por tu médico de Atención primaria.':
    'SOS-Ktik kanpoko txosten bat igo dezakezu, eta Lehen Mailako Arretako zure medikuak baliozkotuko du.',
  'Vamos a ver la sección: <br>Información clínica » Tratamientos': 'Ikus dezagun atal hau: <br>Informazio klinikoa » Tratamenduak',
  'Esta sección está divida en dos apartados:': 'Atal honek bi zati ditu:',
  '<strong>Medicación</strong>': '<strong>Medikazioa</strong>',
  '<strong>Estilos de vida</strong> saludable': '<strong>Bizi-ohitura</strong> osasungarriak',
  'En el apartado medicacíon:': 'Medikazioaren zatian, hau egin dezakezu:',
  'Podrás ver los <strong>medicamentos prescritos</strong> con de la dósis que debes tomar a lo largo del día':
    '<strong>Agindutako sendagaiak</strong> ikusi, egunean zehar hartu behar duzun dosiarekin',
  'Comprobar a partir de qué fecha puedes recoger los envases en la <strong>farmacia</strong>':
    'Ontziak <strong>farmazian</strong> noiztik aurrera jaso ditzakezun begiratu',
  'Consultar el <strong>historial</strong> completo de medicación': 'Medikazioaren <strong>historial</strong> osoa kontsultatu',
  'Se enumeran las <strong>actividades</strong> que te ha indicado el doctor que debes realizar para llevar <strong>un estilo de vida saludable.</strong>':
    '<strong>Bizi-ohitura osasungarriak</strong> izateko medikuak agindu dizkizun <strong>jarduerak</strong> ageri dira hemen.',
  'Vamos a ver ahora la sección:<br>Información clínica » Control de Coagulación':
    'Ikus dezagun orain atal hau:<br>Informazio klinikoa » Koagulazio-kontrola',
  'Aquí podrás ver el control del tratamiento anticoagulante que estás tomando y ver los últimos controles que has realizado.':
    'Hemen, hartzen ari zaren tratamendu antikoagulatzailearen kontrola eta egin dituzun azken kontrolak ikus ditzakezu.',
  'Vamos a ver ahora la sección:<br>Información clínica » Cartilla de vacunación':
    'Ikus dezagun orain atal hau:<br>Informazio klinikoa » Txertaketa-liburuxka',
  'Conoce cuando tienes que vacunarte y consulta el historial de vacunas ya recibidas.':
    'Jakin noiz hartu behar duzun txertoa, eta kontsultatu jasotako txertoen historiala.',
  'Vamos a ver la sección: Voluntades Anticipadas': 'Ikus dezagun atal hau: Aurretiazko borondateak',
  'Podrás ver tu <strong>Documento personal de voluntades anticipadas</strong> (DVA) o el de algún representado.':
    'Zure <strong>Aurretiazko borondateen dokumentu pertsonala</strong> (ABD) ikus dezakezu, edo ordezkatzen duzun norbaitena.',
  'En el caso de querer modificarlo podrás hacerlo a través del enlace <strong>Modificar</strong>':
    'Aldatu nahi baduzu, erabili <strong>Aldatu</strong> esteka.',
  'Vamos a ver la sección: Datos básicos de embarazo': 'Ikus dezagun atal hau: Haurdunaldiaren oinarrizko datuak',
  'Consulta la información clínica relacionada con tus embarazos.': 'Kontsultatu zure haurdunaldiei buruzko informazio klinikoa.',
  'Podrás ver la información prenatal relacionada con el control y seguimiento de los mismos.':
    'Haien kontrolari eta jarraipenari buruzko jaio aurreko informazioa ikus dezakezu.',
  'Vamos a ver la sección: Automediciones': 'Ikus dezagun atal hau: Norberaren neurketak',
  'Introducir mediciones': 'Sartu neurketak',
  'Completa en cualquier momento las mediciones para el día actual.': 'Osatu gaurko neurketak edozein unetan.',
  'Dependiendo de las instrucciones del médico, <strong>tendrás que tomar una o varias mediciones al día.</strong>':
    'Medikuaren jarraibideen arabera, <strong>egunean neurketa bat edo gehiago egin beharko dituzu.</strong>',
  'Este apartado solo está operativo para determinadas personas previa autorización del personal sanitario que le atiende.':
    'Atal hau pertsona jakin batzuek soilik erabil dezakete, artatzen dituzten osasun-langileek baimena eman ondoren.',
  'Aquí puedes ver el resumen para el día actual de los <strong>parámetros de salud sobre los que se está haciendo seguimiento</strong> y avisos en caso de que alguno de ellos esté alterado.':
    'Hemen, <strong>jarraipenean dauden osasun-parametroen</strong> gaurko laburpena ikus dezakezu, baita abisuak ere, horietakoren bat ohiko balioetatik kanpo badago.',
  'Días anteriores': 'Aurreko egunak',
  'Puedes ver tu evolución a lo largo del tiempo, <strong>añadir una medición con fecha de un día anterior o editarla en caso de que necesite corrección</strong>':
    'Denboran zehar izan duzun bilakaera ikus dezakezu, eta <strong>aurreko egun bateko neurketa bat gehitu edo, zuzendu behar bada, editatu.</strong>',
  'Vamos a ver la sección: Citas': 'Ikus dezagun atal hau: Hitzorduak',
  'Recuerda cuando tienes que ir al médico.': 'Gogoratu noiz joan behar duzun medikuarenera.',
  '<strong>Puedes anular algunas citas.</strong> En caso de no poder anularse te informaremos de las razones.':
    '<strong>Hitzordu batzuk baliogabetu ditzakezu.</strong> Ezin bada, arrazoien berri emango dizugu.',
  'También puedes ver una copia de las <strong>cartas de citación</strong> para las citas pendientes de atención especializada una semana antes de la cita.':
    'Arreta Espezializatuan dituzun hitzorduen <strong>hitzordu-gutunen</strong> kopia ere ikus dezakezu, hitzordua baino astebete lehenago.',
  'Ahora podrás <strong>buscar las citas de los 2 últimos años</strong> a las que acudiste tanto de Atención Primaria como de Atención Especializada.':
    'Orain, <strong>azken 2 urteetan izan dituzun hitzorduak bila ditzakezu</strong>, bai Lehen Mailako Arretakoak, bai Arreta Espezializatukoak.',
  'Calendario de Citas': 'Hitzorduen egutegia',
  'Para mayor claridad cuenta con un calendario donde puedes consultar las citas y exportarlas a tu calendario personal de Outlook, Google o Apple.':
    'Argiago ikusteko, egutegi bat duzu: bertan hitzorduak kontsulta ditzakezu, eta Outlook, Google edo Appleko zure egutegira esportatu.',
  '<strong>Cita previa</strong> está incluido ahora en Velmora.': '<strong>Aurretiko hitzordua</strong> Velmoraren barruan dago orain.',
  'Vamos a ver la sección: Cita Previa': 'Ikus dezagun atal hau: Aurretiko hitzordua',
  'Deberás seleccionar un motivo de la cita y el tipo de profesional que te va a atender.':
    'Hitzorduaren arrazoia eta artatuko zaituen profesional mota hautatu beharko dituzu.',
  'Fecha propuesta': 'Proposatutako data',
  'Se te sugerirán las fechas disponibles más próximas a tu necesidad.': 'Zure beharretik hurbilen dauden data libreak proposatuko zaizkizu.',
  'Aunque tienes la opción de elegir fecha y hora directamente en un calendario.':
    'Hala ere, data eta ordua zuzenean egutegi batean aukera ditzakezu.',
  'Elección de fecha en calendario': 'Data egutegian aukeratzea',
  'Podrás seleccionar una fecha en el calendario.': 'Egutegian data bat hautatu ahal izango duzu.',
  'Reserva de cita': 'Hitzorduaren erreserba',
  'Al finalizar verás los datos de la cita reservada. Podrás enviar un recordatorio por email, imprimir un resguardo y ver en un mapa el centro al que debes acudir.':
    'Amaitzean, erreserbatutako hitzorduaren datuak ikusiko dituzu. Oroigarri bat posta elektronikoz bidali, ordezkagiria inprimatu eta joan behar duzun zentroa mapan ikusi ahal izango duzu.',
  'Vamos a ver la sección: Datos de usuario': 'Ikus dezagun atal hau: Erabiltzailearen datuak',
  'Podrás ver y solicitar la modificación de tus <strong>datos de identificación y de citación.</strong>':
    'Zure <strong>identifikazio- eta hitzordu-datuak</strong> ikus ditzakezu, eta horiek aldatzeko eskatu.',
  'Vamos a ver la sección: Ayudas al pago de medicamentos': 'Ikus dezagun atal hau: Sendagaiak ordaintzeko laguntzak',
  'Puedes ver la lista de solicitudes que has realizado para las ayudas para la adquisición de medicamentos.':
    'Sendagaiak erosteko laguntzetarako egin dituzun eskaeren zerrenda ikus dezakezu.',
  'Solicitar de ayudas': 'Eskatu laguntzak',
  'Puedes solicitar la ayuda a través de un formulario mediante el botón de Tramitar ayuda.':
    'Laguntza inprimaki baten bidez eska dezakezu, «Izapidetu laguntza» botoia sakatuta.',
  'Vamos a ver la sección: Coronavirus': 'Ikus dezagun atal hau: Koronabirusa',
  'Podrás ver los últimos resultados de las pruebas PCR, test rápidos de antígenos, elisa, etc.':
    'PCR proben, antigeno-test azkarren, ELISA proben eta abarren azken emaitzak ikus ditzakezu.',
  'Podrás ver y descargarte las recomendaciones generales para el aislamiento y la cuarentena por COVID-19':
    'COVID-19agatiko bakartzerako eta berrogeialdirako gomendio orokorrak ikusi eta deskarga ditzakezu.',
  'Cuídate con tu <span class="popover-resaltado">Velmora.</span>': 'Zaindu zeure burua zure <span class="popover-resaltado">Velmorarekin.</span>',
  'Ya has visto todo lo que puedes hacer por tu salud por medio de esta aplicación.':
    'Aplikazio honen bidez zure osasunaren alde egin dezakezun guztia ikusi duzu.',
  'Si tienes cualquier duda o sugerencia, contáctanos.': 'Zalantzarik edo iradokizunik baduzu, jarri gurekin harremanetan.',
};
