import type { Dictionary } from '@core/texts/i18n.service';

export const vacuna: Dictionary = {
  '(dosis de refuerzo)': '(errefortzu-dosia)',
  '1ª Dosis': '1. dosia',
  '1ª Fecha': '1. data',
  '2ª Dosis': '2. dosia',
  '2ª Fecha': '2. data',
  'ATENCIÓN:': 'KONTUZ:',
  'ATENCIÓN: Al ser menor de 16 años, debes acudir acompañado/a de tu padre/madre/tutor legal o en su defecto llevar el consentimiento informado firmado por ellos.':
    'KONTUZ: 16 urtetik beherakoa zarenez, aitarekin, amarekin edo legezko tutorearekin joan behar duzu, edo, bestela, haiek sinatutako baimen informatua eraman.',
  'Aceptar Cita': 'Onartu hitzordua',
  'Al ser menor de 16 años, debes acudir acompañado/a de tu padre/madre/tutor legal o en su defecto llevar el consentimiento informado firmado por ellos.':
    '16 urtetik beherakoa zarenez, aitarekin, amarekin edo legezko tutorearekin joan behar duzu, edo, bestela, haiek sinatutako baimen informatua eraman.',
  CONSENTIMIENTO: 'BAIMENA',
  'Cita 2ª dosis': '2. dosiaren hitzordua',
  'Cita externa. No tienes que acudir al Centro de Salud': 'Kanpoko hitzordua. Ez duzu osasun-zentrora joan behar',
  'Citación campaña de vacunación': 'Txertaketa-kanpainako hitzordua',
  'Citas correctamente añadidas al calendario': 'Hitzorduak ondo gehitu dira egutegian',
  'Descargar consentimiento': 'Deskargatu baimena',
  'Elige la fecha para la': 'Aukeratu data:',
  'Elige la fecha que más te convenga': 'Aukeratu ondoen datorkizun data',
  'Elige la fecha que más te convenga para la': 'Aukeratu ondoen datorkizun data:',
  'Elige una franja': 'Aukeratu ordu-tarte bat',
  'En estos momentos no hay fechas disponibles para esta vacuna.': 'Une honetan ez dago data librerik txerto honetarako.',
  'Fecha de la 1ª dosis': '1. dosiaren data',
  'Fecha de la 2ª dosis': '2. dosiaren data',
  'Fíjate en el lugar indicado para la vacunación.': 'Begiratu ondo zein den txertoa jartzeko lekua.',
  'La mayoría de las vacunas autorizadas requieren la administración de al menos 2 dosis para conseguir la máxima eficacia. Selecciona en primer lugar la fecha de la primera cita y a continuación la fecha de la segunda cita.':
    'Baimendutako txerto gehienek gutxienez 2 dosi behar dituzte eraginkortasunik handiena lortzeko. Hautatu lehenik lehen hitzorduaren data, eta ondoren bigarrenarena.',
  'Las fechas disponibles pueden variar en función de la vacuna que elijas':
    'Data libreak desberdinak izan daitezke aukeratzen duzun txertoaren arabera',
  'Las fechas disponibles pueden variar en función del sitio elegido.': 'Data libreak desberdinak izan daitezke aukeratutako lekuaren arabera.',
  Lugar: 'Lekua',
  'Lugar cita vacuna:': 'Txertoa jartzeko lekua:',
  'Lugar:': 'Lekua:',
  'NOTA: Debes descargar y firmar el consentimiento informado para llevarlo el día de la vacunación. También podrás rellenarlo en el punto de vacunación, si no dispones de medios para hacerlo.':
    'OHARRA: Baimen informatua deskargatu eta sinatu behar duzu, txertoa jartzeko egunean eramateko. Horretarako baliabiderik ez baduzu, txertaketa-gunean ere bete dezakezu.',
  'No es posible realizar la solicitud de cita en estos momentos. Inténtalo de nuevo más tarde.':
    'Une honetan ezin da hitzordurik eskatu. Saiatu berriro geroago.',
  'Pedir cita previa vacuna COVID-19': 'Eskatu COVID-19 txertorako aurretiko hitzordua',
  'Primera dosis': 'Lehen dosia',
  'Puedes elegir otra.': 'Beste bat aukera dezakezu.',
  'RECUERDA:': 'GOGORATU:',
  'RECUERDA: Tienes que llevar tu DNI o documento de identificación y Tarjeta Sanitaria, si dispones de ella.':
    'GOGORATU: NANa edo nortasun-agiria eraman behar duzu, eta osasun-txartela ere bai, baldin baduzu.',
  Reserva: 'Erreserba',
  'Segunda dosis': 'Bigarren dosia',
  'Selecciona el lugar': 'Hautatu lekua',
  'Selecciona la fecha': 'Hautatu data',
  'Selecciona la vacuna': 'Hautatu txertoa',
  'Selección de la vacuna': 'Txertoa aukeratzea',
  'Selección del lugar': 'Lekua aukeratzea',
  'Si tienes alguna duda con la cita para la vacuna llama al teléfono de tu Centro de Salud.':
    'Txertorako hitzorduari buruz zalantzarik baduzu, deitu zure osasun-zentroko telefonora.',
  'Tienes que llevar tu DNI o documento de identificación y Tarjeta Sanitaria, si dispones de ella.':
    'NANa edo nortasun-agiria eraman behar duzu, eta osasun-txartela ere bai, baldin baduzu.',
  'Tienes que llevar tu Tarjeta Sanitaria y tu DNI o documento de identificación': 'Osasun-txartela eta NANa edo nortasun-agiria eraman behar dituzu',
  'Tipo de vacuna:': 'Txerto mota:',
  'Vacunación para el COVID-19': 'COVID-19aren aurkako txertaketa',
  'Ya no quedan horas libres en esta franja. Prueba con otra.': 'Ez da ordu librerik geratzen ordu-tarte honetan. Probatu beste batekin.',
  'ÚNICAMENTE en el caso que consideres que este mensaje es erróneo, ponte en contacto con tu Centro de Salud':
    'Mezu hau okerra dela uste baduzu BAKARRIK, jarri harremanetan zure osasun-zentroarekin',
};
