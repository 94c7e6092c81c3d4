import type { Dictionary } from '@core/texts/i18n.service';

export const privacidad: Dictionary = {
  'LA DESCARGA Y EL USO DE LA WEB Y DE LA APLICACIÓN MÓVIL DE VELMORA SUPONEN QUE HAS LEÍDO Y ACEPTADO ESTAS CONDICIONES DE USO Y ESTA POLÍTICA DE PRIVACIDAD, QUE REÚNEN LOS DERECHOS Y LOS DEBERES DE LA PERSONA USUARIA REGISTRADA.':
    'VELMORAREN WEBA ETA MUGIKORRERAKO APLIKAZIOA DESKARGATZEAK ETA ERABILTZEAK ESAN NAHI DU IRAKURRI ETA ONARTU DITUZULA ERABILERA-BALDINTZA HAUEK ETA PRIBATUTASUN-POLITIKA HAU, ERREGISTRATUTAKO ERABILTZAILEAREN ESKUBIDEAK ETA BETEBEHARRAK BILTZEN DITUZTENAK.',
  'Deber de información general': 'Informazio orokorra emateko betebeharra',
  'La web y la aplicación móvil de Velmora pertenecen al Departamento de Salud del Gobierno de Orvania, que las ofrece a través del Servicio Orvanio de Salud-Kerlatza.':
    'Velmoraren weba eta mugikorrerako aplikazioa Orvaniako Gobernuko Osasun Departamentuarenak dira, eta Kerlatza-Orvaniako Osasun Zerbitzuaren bidez eskaintzen ditu.',
  'Estas condiciones generales regulan el uso de ambas. Las aceptas al usar la web o al instalar la aplicación.':
    'Baldintza orokor hauek bien erabilera arautzen dute. Weba erabiltzean edo aplikazioa instalatzean onartzen dituzu.',
  'Completan la política de privacidad del sitio web de Velmora.': 'Velmoraren webgunearen pribatutasun-politika osatzen dute.',
  'Acerca de Velmora': 'Velmorari buruz',
  '¿Qué es Velmora?': 'Zer da Velmora?',
  'Velmora te da acceso a tus informes clínicos, a los recordatorios de tus citas, a tu registro de vacunas, a tu medicación y a consejos para una vida saludable.':
    'Velmorak zure txosten klinikoetarako, hitzorduen oroigarrietarako, txertoen erregistrorako, medikaziorako eta bizi-ohitura osasungarrietarako aholkuetarako sarbidea ematen dizu.',
  'También te lleva a servicios en línea, como la cita previa y la videoconsulta, y a enlaces y buscadores de centros sanitarios y de farmacias de guardia.':
    'Lineako zerbitzuetara ere eramaten zaitu, hala nola aurretiko hitzordura eta bideokontsultara, bai eta osasun-zentroen eta guardiako farmazien esteketara eta bilatzaileetara ere.',
  'La información que ves procede de los sistemas del Servicio Orvanio de Salud-Kerlatza y de los datos que tú aportas.':
    'Ikusten duzun informazioa Kerlatza-Orvaniako Osasun Zerbitzuaren sistemetatik eta zuk emandako datuetatik dator.',
  '¿Quién puede acceder a Velmora?': 'Nor sar daiteke Velmorara?',
  'A la web se accede desde cualquier ordenador o dispositivo móvil con conexión a internet y un navegador actualizado.':
    'Webera internet-konexioa eta nabigatzaile eguneratua duen edozein ordenagailutatik edo gailu mugikorretatik sartzen da.',
  'La aplicación funciona en los dispositivos Android e iOS compatibles y se descarga únicamente de las tiendas oficiales.':
    'Aplikazioak Android eta iOS gailu bateragarrietan funtzionatzen du, eta denda ofizialetatik bakarrik deskargatzen da.',
  'Condiciones de uso de Velmora': 'Velmora erabiltzeko baldintzak',
  'Acceder a Velmora o usarla supone aceptar estas condiciones. Si no estás de acuerdo con ellas, no la uses.':
    'Velmorara sartzeak edo hura erabiltzeak baldintza hauek onartzea dakar. Ados ez bazaude, ez erabili.',
  'Velmora es gratuita. Solo pagas la conexión a internet que te cobre tu operador.':
    'Velmora doakoa da. Zure operadoreak kobratzen dizun internet-konexioa baino ez duzu ordaintzen.',
  'Alta como Usuario y uso de Velmora': 'Erabiltzaile gisa alta ematea eta Velmora erabiltzea',
  'Para darte de alta necesitamos tus datos básicos de identificación y, cuando haga falta, comprobar tu número de teléfono móvil.':
    'Alta emateko zure oinarrizko identifikazio-datuak behar ditugu eta, beharrezkoa denean, zure telefono mugikorraren zenbakia egiaztatu behar dugu.',
  'Al registrarte aceptas sin reservas las condiciones que estén publicadas en ese momento.':
    'Erregistratzean, une horretan argitaratuta dauden baldintzak erreserbarik gabe onartzen dituzu.',
  'Debes tener al menos dieciséis años o contar con el consentimiento de tu madre, padre o tutor legal, que responde del uso que hagas de Velmora.':
    'Gutxienez hamasei urte izan behar dituzu, edo zure amaren, aitaren edo legezko tutorearen baimena; hark erantzungo du Velmoraz egiten duzun erabileraz.',
  'No puedes dar datos falsos ni usar los de otra persona. Podemos pedirte más información y cancelar tu cuenta si los datos no son ciertos o no facilitas esa información.':
    'Ezin duzu datu faltsurik eman, ezta beste pertsona baten daturik erabili ere. Informazio gehiago eska diezazukegu, eta zure kontua ezezta dezakegu, datuak egiazkoak ez badira edo informazio hori ematen ez baduzu.',
  'Baja de usuario de Velmora': 'Velmorako erabiltzailearen baja',
  'Puedes pedir que se borre tu cuenta en cualquier momento, sin dar motivos, desde la propia web o en tu centro de salud.':
    'Edozein unetan eska dezakezu zure kontua ezabatzea, arrazoirik eman gabe, webetik bertatik edo zure osasun-zentroan.',
  'Se borran tu usuario, tu contraseña y tus preferencias en Velmora.': 'Zure erabiltzailea, pasahitza eta Velmorako hobespenak ezabatzen dira.',
  'El Servicio Orvanio de Salud-Kerlatza conserva tus datos demográficos y clínicos durante los plazos que marca la ley, y los registros de auditoría y de acceso.':
    'Kerlatza-Orvaniako Osasun Zerbitzuak zure datu demografikoak eta klinikoak gordetzen ditu legeak ezarritako epeetan, bai eta auditoretza- eta sarbide-erregistroak ere.',
  'Características técnicas de la plataforma Velmora': 'Velmora plataformaren ezaugarri teknikoak',
  'Toda la comunicación entre tu dispositivo y nuestros servidores viaja cifrada mediante HTTPS.':
    'Zure gailuaren eta gure zerbitzarien arteko komunikazio guztia HTTPS bidez zifratuta doa.',
  'Responsabilidades de la utilización de Velmora': 'Velmora erabiltzearen erantzukizunak',
  'Te comprometes a usar Velmora de forma lícita y razonable, y a respetar los derechos de las demás personas.':
    'Velmora modu zilegi eta zentzuzkoan erabiltzeko konpromisoa hartzen duzu, gainerako pertsonen eskubideak errespetatuz.',
  'Respondes de tus contraseñas y de los dispositivos en los que las guardas. No las compartas con nadie.':
    'Zure pasahitzen eta horiek gordetzen dituzun gailuen erantzulea zara. Ez partekatu inorekin.',
  'Exención de responsabilidad': 'Erantzukizunetik salbuestea',
  'No podemos garantizar que Velmora funcione siempre sin interrupciones ni errores.':
    'Ezin dugu bermatu Velmorak beti etenik eta akatsik gabe funtzionatuko duenik.',
  'El Servicio Orvanio de Salud-Kerlatza no responde de los daños causados por:':
    'Kerlatza-Orvaniako Osasun Zerbitzuak ez du erantzuten honako hauek eragindako kalteez:',
  'interrupciones, virus informáticos, averías o desconexiones del sistema que no dependan del Servicio;':
    'Zerbitzuaren mendekoak ez diren etenaldiak, birus informatikoak, matxurak edo sistemaren deskonexioak;',
  'un uso de Velmora contrario a la ley o a estas condiciones.': 'Velmora legearen edo baldintza hauen aurka erabiltzea.',
  'Tampoco garantiza que los contenidos estén siempre disponibles ni que sean exactos en todo momento.':
    'Ez du bermatzen, halaber, edukiak beti eskuragarri egongo direnik, ezta une oro zehatzak izango direnik ere.',
  'Si tienes un problema técnico haremos lo posible por ayudarte. Escríbenos a':
    'Arazo teknikoren bat baduzu, laguntzen ahaleginduko gara. Idatzi helbide honetara:',
  'Baja de plataforma Velmora': 'Velmora plataformaren baja',
  'Si quieres dejar de usar la plataforma, comunícanoslo en el correo electrónico':
    'Plataforma erabiltzeari utzi nahi badiozu, jakinarazi iezaguzu helbide elektroniko honetan:',
  'PROPIEDAD INTELECTUAL E INDUSTRIAL': 'JABETZA INTELEKTUALA ETA INDUSTRIALA',
  'Los derechos de propiedad intelectual e industrial de Velmora pertenecen al Gobierno de Orvania o a quienes le han autorizado a usarlos.':
    'Velmoraren jabetza intelektual eta industrialeko eskubideak Orvaniako Gobernuarenak dira, edo hari erabiltzeko baimena eman diotenenak.',
  'Están protegidos, entre otros, los textos, las imágenes, las marcas, el diseño y los programas. No puedes copiarlos, distribuirlos, transformarlos ni explotarlos sin autorización.':
    'Babestuta daude, besteak beste, testuak, irudiak, markak, diseinua eta programak. Ezin dituzu baimenik gabe kopiatu, banatu, eraldatu edo ustiatu.',
  'Te concedemos una licencia de uso limitada, temporal, no exclusiva y revocable, solo para tu uso personal.':
    'Erabilera-lizentzia mugatua, aldi baterakoa, ez-esklusiboa eta ezeztagarria ematen dizugu, zure erabilera pertsonalerako soilik.',
  'Los contenidos de terceros que se muestran en Velmora pertenecen a sus titulares y se rigen por sus propias condiciones.':
    'Velmoran erakusten diren hirugarrenen edukiak beren titularrenak dira eta beren baldintzek arautzen dituzte.',
  'Si crees que un contenido vulnera tus derechos, comunícalo por escrito al Servicio Orvanio de Salud-Kerlatza.':
    'Edukiren batek zure eskubideak urratzen dituela uste baduzu, jakinarazi idatziz Kerlatza-Orvaniako Osasun Zerbitzuari.',
  'Política de privacidad y protección de datos de carácter personal': 'Pribatutasun-politika eta datu pertsonalen babesa',
  'El responsable de tus datos es el Servicio Orvanio de Salud-Kerlatza (Calle del Olmo, 1, 20801 Orvalde; NIF Q2000000X). Los trata en la actividad «Historia clínica y asistencia sanitaria», conforme al Reglamento General de Protección de Datos (UE) 2016/679 y a la Ley Orgánica 3/2018, de Protección de Datos Personales y garantía de los derechos digitales.':
    'Zure datuen arduraduna Kerlatza-Orvaniako Osasun Zerbitzua da (Zumar kalea, 1, 20801 Orvalde; IFZ Q2000000X). «Historia klinikoa eta osasun-arreta» jardueran tratatzen ditu, Datuak Babesteko (EB) 2016/679 Erregelamendu Orokorraren eta Datu Pertsonalak Babesteari eta eskubide digitalak bermatzeari buruzko 3/2018 Lege Organikoaren arabera.',
  'Tratamos estas categorías de datos:': 'Datu-kategoria hauek tratatzen ditugu:',
  'datos de identificación: nombre y apellidos, documento de identidad, KELNU, teléfono, domicilio y correo electrónico;':
    'identifikazio-datuak: izen-abizenak, nortasun-agiria, KELNUa, telefonoa, helbidea eta posta elektronikoa;',
  'características personales: fecha de nacimiento, sexo e idioma;': 'ezaugarri pertsonalak: jaiotze-data, sexua eta hizkuntza;',
  'datos especialmente protegidos: los de tu salud que figuran en tu historia clínica;':
    'bereziki babestutako datuak: zure historia klinikoan jasotako osasun-datuak;',
  'el aviso de un positivo en una prueba de COVID-19, que se usa con tu identidad solo para atenderte; para cualquier otro fin, se usa de forma anónima.':
    'COVID-19 proba bateko positiboaren abisua: zu artatzeko bakarrik erabiltzen da zure identifikazio-datuekin; beste edozein helburutarako, modu anonimoan erabiltzen da.',
  'Cuáles son sus derechos': 'Zein diren zure eskubideak',
  'Acceso: saber qué datos tuyos tratamos.': 'Irispidea: zure zein datu tratatzen ditugun jakitea.',
  'Rectificación: corregir los que no sean exactos.': 'Zuzenketa: zehatzak ez direnak zuzentzea.',
  'Supresión: pedir que se borren cuando ya no hagan falta.': 'Ezabatzea: beharrezkoak ez direnean ezabatzeko eskatzea.',
  'Oposición: pedir que dejen de tratarse en tu situación particular.': 'Aurkaratzea: zure egoera berezian tratatzeari uzteko eskatzea.',
  'Limitación: pedir que solo se conserven mientras se resuelve una reclamación.':
    'Mugatzea: erreklamazio bat ebazten den bitartean datuak gorde bakarrik egin daitezen eskatzea.',
  'Retirada del consentimiento: cambiar de opinión en cualquier momento.': 'Baimena kentzea: iritziz aldatzea edozein unetan.',
  'Si ejerces la supresión, la oposición o la limitación, es posible que no puedas seguir usando Velmora. Tu atención sanitaria no cambia.':
    'Ezabatzeko, aurka egiteko edo mugatzeko eskubidea baliatzen baduzu, baliteke Velmora erabiltzen jarraitu ezin izatea. Zure osasun-arreta ez da aldatzen.',
  'Puedes ejercer tus derechos por correo postal en el Servicio Orvanio de Salud-Kerlatza, Calle del Olmo, 1, 20801 Orvalde.':
    'Zure eskubideak posta arruntez balia ditzakezu: Kerlatza-Orvaniako Osasun Zerbitzua, Zumar kalea, 1, 20801 Orvalde.',
  'También puedes hacerlo por correo electrónico en': 'Posta elektronikoz ere egin dezakezu, helbide honetan:',
  'Acompaña tu solicitud de una copia de tu DNI o de otro documento que acredite tu identidad.':
    'Eskaerarekin batera, bidali zure NANaren edo zure nortasuna egiaztatzen duen beste agiri baten kopia.',
  'Si no estás conforme con la respuesta, puedes reclamar ante la Agencia Española de Protección de Datos.':
    'Erantzunarekin ados ez bazaude, Datuak Babesteko Espainiako Agentzian erreklama dezakezu.',
  'La Unidad de Protección de Datos del Gobierno de Orvania atiende tus dudas en':
    'Orvaniako Gobernuko Datuak Babesteko Unitateak zure zalantzak argitzen ditu helbide honetan:',
  'Permisos del dispositivo móvil solicitados al usuario': 'Erabiltzaileari eskatzen zaizkion gailu mugikorraren baimenak',
  'La aplicación móvil te pide permiso para usar estas funciones de tu dispositivo, y solo cuando las necesita:':
    'Mugikorrerako aplikazioak zure gailuaren funtzio hauek erabiltzeko baimena eskatzen dizu, eta behar dituenean bakarrik:',
  'Calendario:': 'Egutegia:',
  'para añadir tus citas al calendario del dispositivo o quitarlas de él.': 'zure hitzorduak gailuaren egutegian gehitzeko edo bertatik kentzeko.',
  'Almacenamiento:': 'Biltegiratzea:',
  'para elegir los documentos o las imágenes que adjuntas a un formulario y guardar documentos en el dispositivo.':
    'inprimaki bati eransten dizkiozun dokumentuak edo irudiak aukeratzeko eta dokumentuak gailuan gordetzeko.',
  'Grabación de audio y vídeo:': 'Audioa eta bideoa grabatzea:',
  'para hablar con tu profesional sanitario por videollamada. Las llamadas no se guardan.':
    'zure osasun-profesionalarekin bideodei bidez hitz egiteko. Deiak ez dira gordetzen.',
  'Periodo de conservación de datos': 'Datuak gordetzeko epea',
  'Conservamos tus datos personales mientras los necesites para acceder a la aplicación.':
    'Zure datu pertsonalak aplikaziora sartzeko behar dituzun bitartean gordetzen ditugu.',
  'Cesión de datos': 'Datuak lagatzea',
  'No cedemos tus datos a terceros, salvo obligación legal.':
    'Ez dizkiegu zure datuak hirugarrenei lagatzen, legezko betebeharra dagoenean izan ezik.',
  'Transferencias internacionales de datos': 'Datuen nazioarteko transferentziak',
  'Tus datos no salen del Espacio Económico Europeo.': 'Zure datuak ez dira Europako Esparru Ekonomikotik ateratzen.',
  Enlaces: 'Estekak',
  'Velmora contiene enlaces a sitios web de otras entidades que pueden interesarte.':
    'Velmorak interesgarriak izan dakizkizukeen beste erakunde batzuen webguneetarako estekak ditu.',
  'El Servicio Orvanio de Salud-Kerlatza no responde de los contenidos ni de los servicios de esos sitios.':
    'Kerlatza-Orvaniako Osasun Zerbitzuak ez du webgune horien edukien eta zerbitzuen erantzukizunik.',
  'Lee sus condiciones y su política de privacidad antes de darles tus datos.':
    'Irakurri haien baldintzak eta pribatutasun-politika zure datuak eman aurretik.',
  Hiperenlaces: 'Hiperestekak',
  'Quien quiera enlazar a Velmora desde otro sitio web debe cumplir estas condiciones.':
    'Beste webgune batetik Velmorara estekatu nahi duenak baldintza hauek bete behar ditu.',
  'El enlace abrirá la página completa, sin mostrarla dentro de otra.': 'Estekak orri osoa irekiko du, beste baten barruan erakutsi gabe.',
  'No se harán afirmaciones falsas o inexactas sobre Velmora ni sobre el Servicio Orvanio de Salud-Kerlatza.':
    'Ez da baieztapen faltsu edo okerrik egingo Velmorari edo Kerlatza-Orvaniako Osasun Zerbitzuari buruz.',
  'No se dará a entender que el Servicio ha autorizado el enlace ni que avala el sitio que lo contiene.':
    'Ez da adieraziko Zerbitzuak esteka baimendu duenik, ezta hura duen webgunea abalatzen duenik ere.',
  'No se usarán la marca ni el logotipo de Velmora sin autorización.': 'Velmoraren marka eta logotipoa ez dira baimenik gabe erabiliko.',
  'El sitio que enlaza no contendrá información ilícita ni contraria al respeto debido a las personas.':
    'Estekatzen duen webguneak ez du legez kontrako informaziorik izango, ezta pertsonei zor zaien errespetuaren aurkakorik ere.',
  'Ley aplicable': 'Lege aplikagarria',
  'Estas condiciones se rigen por la ley española. Cualquier conflicto se somete a los juzgados y tribunales de Orvania.':
    'Baldintza hauek Espainiako legeak arautzen ditu. Edozein gatazka Orvaniako epaitegi eta auzitegien mende jarriko da.',
};
