import type { Dictionary } from '@core/texts/i18n.service';
import { pruebaVideo } from './comprobaciones/video/prueba-video.eu';

export const inicio: Dictionary = {
  ...pruebaVideo,

  // The summary
  'AVISO IMPORTANTE': 'OHAR GARRANTZITSUA',
  Cita: 'Hitzordua',
  'Inicio - Resumen de secciones': 'Hasiera - Atalen laburpena',
  'No se pudo recuperar lo que tienes pendiente. Inténtalo más tarde.': 'Ezin izan da egiteke duzuna eskuratu. Saiatu berriro geroago.',
  'No tienes nada pendiente los próximos días': 'Ez duzu ezer egiteke datozen egunetan',
  'Próximos días': 'Datozen egunak',
  'Puede que falte algo: no hemos podido leer todas tus citas y vacunas.':
    'Baliteke zerbait falta izatea: ezin izan ditugu zure hitzordu eta txerto guztiak irakurri.',

  // Sections
  'Campaña de vacunación': 'Txertaketa-kanpaina',
  'Cita previa': 'Aurretiko hitzordua',
  'Comunicación profesional - paciente': 'Profesionalaren eta pazientearen arteko komunikazioa',
  'Comunícate con tu médico/a para enviar y/o recibir información relacionada con tu historial clínico y tus patologías.':
    'Jarri harremanetan zure medikuarekin, zure historia klinikoari eta gaixotasunei buruzko informazioa bidaltzeko edota jasotzeko.',
  'Consulta información relacionada con el COVID-19': 'Kontsultatu COVID-19arekin lotutako informazioa',
  'Consulta tus mediciones': 'Kontsultatu zure neurketak',
  'Consultar resultados pruebas': 'Kontsultatu proben emaitzak',
  'Desde aquí puedes concertar cita para donar sangre.': 'Hemendik odola emateko hitzordua har dezakezu.',
  'Desde aquí puedes realizar el registro o modificación de tus Voluntades Anticipadas.':
    'Hemendik zure aurretiazko borondateak erregistra edo alda ditzakezu.',
  'Es un programa de telemonitorización del Servicio Orvanio de Salud-Kerlatza para mejorar la atención de pacientes con enfermedades crónicas.':
    'Kerlatza-Orvaniako Osasun Zerbitzuaren telemonitorizazio-programa bat da, gaixotasun kronikoak dituzten pazienteen arreta hobetzeko.',
  'Introduce mediciones de hoy': 'Sartu gaurko neurketak',
  'Podrás obtener informes clínicos, tu hoja de medicación, control de coagulación, cartilla de vacunación...':
    'Txosten klinikoak, medikazio-orria, koagulazio-kontrola, txertaketa-liburuxka... eskuratu ahal izango dituzu.',
  'Recoge todas las citas que tienes programadas tanto en Atención Primaria como en Atención Especializada.':
    'Lehen Mailako Arretan zein Arreta Espezializatuan programatuta dituzun hitzordu guztiak biltzen ditu.',
  'Registro de Voluntades Anticipadas': 'Aurretiazko Borondateen Erregistroa',
  'Sección Analíticas de donación': 'Odol-emateen analisien atala',
  'Sección Centros sanitarios': 'Osasun-zentroen atala',
  'Sección Citas': 'Hitzorduen atala',
  'Sección Covid-19': 'Covid-19 atala',
  'Sección Datos de embarazo': 'Haurdunaldiko datuen atala',
  'Sección Documentación': 'Dokumentazioaren atala',
  'Sección Enlaces de ayuda': 'Laguntza-esteken atala',
  'Sección Informes': 'Txostenen atala',
  'Sección Listas de espera': 'Itxaron-zerrenden atala',
  'Sección Telemonitorización': 'Telemonitorizazioaren atala',
  'Sección Tratamiento anticoagulante': 'Tratamendu antikoagulatzailearen atala',
  'Sección Tratamientos': 'Tratamenduen atala',
  'Sección Vacunas': 'Txertoen atala',
  'Sección Voluntades anticipadas': 'Aurretiazko borondateen atala',
  'Tarjeta sanitaria': 'Osasun-txartela',

  // The checks after signing in
  Acepto: 'Onartzen dut',
  'Condiciones de uso': 'Erabilera-baldintzak',
  'No se pudo informar de la acción. Inténtalo más tarde.': 'Ezin izan da ekintzaren berri eman. Saiatu berriro geroago.',
  Reactivar: 'Berraktibatu',
  'Reactivar usuario': 'Berraktibatu erabiltzailea',
  '¿Deseas activar tu usuario de nuevo?': 'Zure erabiltzailea berriro aktibatu nahi duzu?',

  'Aviso de nuevas funcionalidades': 'Funtzionalitate berrien oharra',
  'Te informamos de nuevas funcionalidades que incorpora Velmora:': 'Velmorak dituen funtzionalitate berrien berri ematen dizugu:',

  'Conforme al Reglamento (UE) 2016/679 y a la Ley Orgánica 3/2018, autorizo al Servicio Orvanio de Salud, como responsable, a tratar mis datos en la actividad «Historia clínica y asistencia sanitaria» para gestionar mi atención. Puedo ejercer mis derechos de protección de datos en mi centro de salud.':
    '(EB) 2016/679 Erregelamenduaren eta 3/2018 Lege Organikoaren arabera, baimena ematen diot Orvaniako Osasun Zerbitzuari, arduradun gisa, nire datuak «Historia klinikoa eta osasun-arreta» jardueran trata ditzan, nire arreta kudeatzeko. Datuak babesteko ditudan eskubideak nire osasun-zentroan balia ditzaket.',
  'Datos guardados correctamente': 'Datuak ondo gorde dira',
  'Datos personales': 'Datu pertsonalak',
  'Debes marcar el check de autorización': 'Baimenaren laukitxoa markatu behar duzu',
  'Enviando...': 'Bidaltzen...',
  'No se pudo enviar la información. Inténtalo más tarde.': 'Ezin izan da informazioa bidali. Saiatu berriro geroago.',
  'Para continuar debes facilitarnos al menos un correo electrónico y un teléfono (preferiblemente tu teléfono móvil personal) para poder contactar contigo en el caso de tener que realizar algunos trámites. Podrás modificarlos posteriormente desde la sección "Configuración".':
    'Jarraitzeko, gutxienez helbide elektroniko bat eta telefono bat (ahal dela, zure telefono mugikor pertsonala) eman behar dizkiguzu, izapideren bat egin behar izanez gero zurekin harremanetan jartzeko. Geroago alda ditzakezu, "Konfigurazioa" atalean.',
  'Queremos saber más de ti': 'Zuri buruz gehiago jakin nahi dugu',

  'Aviso importante': 'Ohar garrantzitsua',
  'A partir de ahora podrás estar informado de tus nuevos informes, próximas citas y mucho más mediante notificaciones. Podrás modificarlo también en la sección de Configuración.':
    'Hemendik aurrera, jakinarazpenen bidez izango duzu txosten berrien, hurrengo hitzorduen eta beste hainbat gairen berri. Konfigurazioa atalean ere alda dezakezu.',
  '¿Deseas recibir estos avisos?': 'Ohar horiek jaso nahi dituzu?',

  // These texts form one sentence around the number of days.
  'Durante los próximos': 'Hurrengo',
  días: 'egunetan',
  'podrás acceder con la contraseña actual. Pasado este tiempo, deberás acreditarte personalmente en tu Centro de Salud presentando el DNI o documento oficial que acredite tu identidad para seguir utilizando la aplicación.':
    'oraingo pasahitzarekin sartu ahal izango zara. Denbora hori igarotakoan, aplikazioa erabiltzen jarraitzeko, zeuk joan beharko duzu zure osasun-zentrora nortasuna egiaztatzera, NANarekin edo zure nortasuna egiaztatzen duen agiri ofizial batekin.',
  'Debido a que vas a alcanzar la edad de 16 años, vas a poder hacer uso de tu Velmora sin necesidad de representación.':
    '16 urte beteko dituzunez, zure Velmora ordezkaririk gabe erabili ahal izango duzu.',
  'El acceso mediante KELNU + contraseña lo tienes bloqueado debido a que su uso estaba asociado a tus representantes (padre/madre/tutor legal). Puedes restablecer tu contraseña en la sección "Cambiar contraseña".':
    'KELNU + Pasahitza bidezko sarbidea blokeatuta duzu, zure ordezkariei (aita/ama/legezko tutorea) lotuta zegoelako. Pasahitza "Aldatu pasahitza" atalean berrezar dezakezu.',
  'Esta contraseña, además te permite usar la aplicación móvil de Velmora.':
    'Pasahitz horrekin, gainera, Velmoraren mugikorrerako aplikazioa erabil dezakezu.',
  'Menor 16 años': '16 urtetik beherakoa',

  'Aviso citación': 'Hitzorduaren oharra',
  'Cita de tipo Videoconsulta - Hoy a las': 'Bideokontsulta motako hitzordua - Gaur',
  'Iniciar ahora': 'Hasi orain',
  'Más tarde': 'Geroago',
  '¿Quieres iniciar la videoconsulta ahora?': 'Bideokontsulta orain hasi nahi duzu?',
};
