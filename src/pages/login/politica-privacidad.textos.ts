import { environment } from '@env/environment';

interface AvisoPrivacidad {
  lang: 'es' | 'eu';
  titulo: string;
  introduccion: readonly string[];
  datos: readonly string[];
  apartados: readonly {
    titulo: string;
    texto: string;
    /** Each entry has a part in bold, the text after it, and further paragraphs. */
    lista?: readonly (readonly string[])[];
    despues?: readonly string[];
  }[];
}

/** A legal text. It always shows in both languages, so it is not in the dictionary. */
export const AVISO_PRIVACIDAD: readonly AvisoPrivacidad[] = [
  {
    lang: 'es',
    titulo: 'Política de privacidad y protección de datos de carácter personal',
    introduccion: [
      'El responsable de tus datos es el Servicio Orvanio de Salud-Kerlatza (Calle del Olmo, 1, 20801 Orvalde; NIF Q2000000X). Los datos personales de esta aplicación forman parte de la actividad de tratamiento «Historia clínica y asistencia sanitaria», conforme al Reglamento General de Protección de Datos (UE) 2016/679 y a la Ley Orgánica 3/2018, de Protección de Datos Personales y garantía de los derechos digitales.',
      'Tratamos estas categorías de datos:',
    ],
    datos: [
      'Datos de identificación: nombre y apellidos, número de identificación fiscal, datos de contacto y código de paciente (KELNU).',
      'Características personales: fecha de nacimiento y sexo.',
      'Datos especialmente protegidos: los de tu salud, tus vacunas y los resultados de tus pruebas de COVID-19.',
      'Si nos comunicas desde la aplicación un positivo en una prueba de COVID-19, lo usamos para atenderte y para seguir la evolución de la enfermedad; con este último fin, siempre sin tu identidad.',
    ],
    apartados: [
      {
        titulo: 'Tus derechos',
        texto: 'Puedes ejercer estos derechos sobre tus datos:',
        lista: [
          ['Acceso: ', 'saber qué datos tuyos tratamos.'],
          ['Rectificación: ', 'corregir los que no sean exactos.'],
          ['Supresión: ', 'pedir que se borren cuando ya no hagan falta.'],
          [
            'Baja en la aplicación: ',
            'borrar tu cuenta cuando quieras.',
            'Se eliminan tu usuario, tu contraseña y tus preferencias.',
            'El Servicio Orvanio de Salud-Kerlatza conserva la información demográfica y clínica que exige la ley, y los registros de auditoría y trazabilidad del uso de la aplicación.',
          ],
          ['Oposición: ', 'pedir que dejen de tratarse en tu situación particular.'],
          ['Limitación: ', 'pedir que solo se conserven mientras se resuelve una reclamación.'],
          ['Retirada del consentimiento: ', 'cambiar de opinión en cualquier momento.'],
        ],
        despues: [
          'Si ejerces la supresión, la oposición, la limitación o la retirada del consentimiento, es posible que no puedas seguir usando la aplicación. Tu atención sanitaria no cambia.',
          'Puedes ejercer tus derechos por correo postal en el Servicio Orvanio de Salud-Kerlatza, Calle del Olmo, 1, 20801 Orvalde.',
          `También puedes hacerlo por correo electrónico en ${environment.correoDerechos}.`,
          'Acompaña siempre tu solicitud de una copia de tu DNI o de otro documento que acredite tu identidad.',
          'Si no estás conforme con la respuesta, puedes reclamar ante la Agencia Española de Protección de Datos a través de su sede web.',
          `La Unidad de Protección de Datos del Gobierno de Orvania atiende tus dudas en ${environment.correoProteccionDatos}.`,
        ],
      },
      {
        titulo: 'Permisos del dispositivo',
        texto: 'La aplicación puede pedirte permiso para usar estas funciones de tu móvil, y solo cuando las necesita:',
        lista: [
          ['Calendario: ', 'para añadir tus citas al calendario del dispositivo o quitarlas de él.'],
          [
            'Almacenamiento: ',
            'para elegir los documentos o las imágenes que adjuntas a un formulario y para guardar los documentos que obtienes en la aplicación.',
          ],
          ['Grabación de audio y vídeo: ', 'para hablar con tu profesional sanitario por videollamada.'],
        ],
      },
      {
        titulo: 'Conservación de los datos',
        texto: 'Conservamos tus datos personales mientras tengas cuenta en la aplicación y, después, durante los plazos que marca la ley.',
      },
      { titulo: 'Cesión de datos', texto: 'No cedemos tus datos a terceros, salvo obligación legal.' },
      { titulo: 'Transferencias internacionales', texto: 'Tus datos no salen del Espacio Económico Europeo.' },
    ],
  },
  {
    lang: 'eu',
    titulo: 'Pribatutasun-politika eta datu pertsonalen babesa',
    introduccion: [
      'Zure datuen arduraduna Kerlatza-Orvaniako Osasun Zerbitzua da (Zumar kalea, 1, 20801 Orvalde; IFZ Q2000000X). Aplikazio honetako datu pertsonalak «Historia klinikoa eta osasun-arreta» tratamendu-jardueraren parte dira, Datuak Babesteko (EB) 2016/679 Erregelamendu Orokorraren eta Datu Pertsonalak Babesteari eta eskubide digitalak bermatzeari buruzko 3/2018 Lege Organikoaren arabera.',
      'Datu-kategoria hauek tratatzen ditugu:',
    ],
    datos: [
      'Identifikazio-datuak: izen-abizenak, identifikazio fiskaleko zenbakia, harremanetarako datuak eta pazientearen kodea (KELNU).',
      'Ezaugarri pertsonalak: jaiotze-data eta sexua.',
      'Bereziki babestutako datuak: zure osasunari eta txertoei buruzkoak eta COVID-19 proben emaitzak.',
      'Aplikaziotik COVID-19 proba bateko positiboa jakinarazten badiguzu, zu artatzeko eta gaixotasunaren bilakaera jarraitzeko erabiltzen dugu; azken helburu horretarako, beti zure nortasunik gabe.',
    ],
    apartados: [
      {
        titulo: 'Zure eskubideak',
        texto: 'Eskubide hauek balia ditzakezu zure datuen gainean:',
        lista: [
          ['Irispidea: ', 'zure zein datu tratatzen ditugun jakitea.'],
          ['Zuzenketa: ', 'zehatzak ez direnak zuzentzea.'],
          ['Ezabatzea: ', 'beharrezkoak ez direnean ezabatzeko eskatzea.'],
          [
            'Aplikazioan baja ematea: ',
            'zure kontua nahi duzunean ezabatzea.',
            'Zure erabiltzailea, pasahitza eta hobespenak ezabatzen dira.',
            'Kerlatza-Orvaniako Osasun Zerbitzuak legeak eskatzen duen informazio demografikoa eta klinikoa gordetzen du, bai eta aplikazioaren erabileraren auditoretza- eta trazabilitate-erregistroak ere.',
          ],
          ['Aurkaratzea: ', 'zure egoera berezian tratatzeari uzteko eskatzea.'],
          ['Mugatzea: ', 'erreklamazio bat ebazten den bitartean datuak gorde bakarrik egin daitezen eskatzea.'],
          ['Baimena kentzea: ', 'iritziz aldatzea edozein unetan.'],
        ],
        despues: [
          'Ezabatzeko, aurka egiteko, mugatzeko edo baimena kentzeko eskubidea baliatzen baduzu, baliteke aplikazioa erabiltzen jarraitu ezin izatea. Zure osasun-arreta ez da aldatzen.',
          'Zure eskubideak posta arruntez balia ditzakezu: Kerlatza-Orvaniako Osasun Zerbitzua, Zumar kalea, 1, 20801 Orvalde.',
          `Posta elektronikoz ere egin dezakezu: ${environment.correoDerechos}.`,
          'Eskaerarekin batera, bidali beti zure NANaren edo zure nortasuna egiaztatzen duen beste agiri baten kopia.',
          'Erantzunarekin ados ez bazaude, Datuak Babesteko Espainiako Agentzian erreklama dezakezu, haren webgunearen bidez.',
          `Orvaniako Gobernuko Datuak Babesteko Unitateak zure zalantzak argitzen ditu: ${environment.correoProteccionDatos}.`,
        ],
      },
      {
        titulo: 'Gailuaren baimenak',
        texto: 'Aplikazioak zure mugikorraren funtzio hauek erabiltzeko baimena eska diezazuke, eta behar dituenean bakarrik:',
        lista: [
          ['Egutegia: ', 'zure hitzorduak gailuaren egutegian gehitzeko edo bertatik kentzeko.'],
          [
            'Biltegiratzea: ',
            'inprimaki bati eransten dizkiozun dokumentuak edo irudiak aukeratzeko eta aplikazioan lortzen dituzun dokumentuak gordetzeko.',
          ],
          ['Audioa eta bideoa grabatzea: ', 'zure osasun-profesionalarekin bideodei bidez hitz egiteko.'],
        ],
      },
      {
        titulo: 'Datuak gordetzeko epea',
        texto: 'Zure datu pertsonalak aplikazioan kontua duzun bitartean gordetzen ditugu eta, ondoren, legeak ezarritako epeetan.',
      },
      { titulo: 'Datuak lagatzea', texto: 'Ez dizkiegu zure datuak hirugarrenei lagatzen, legezko betebeharra dagoenean izan ezik.' },
      { titulo: 'Nazioarteko transferentziak', texto: 'Zure datuak ez dira Europako Esparru Ekonomikotik ateratzen.' },
    ],
  },
];
