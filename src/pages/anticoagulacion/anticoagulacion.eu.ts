import type { Dictionary } from '@core/texts/i18n.service';

export const anticoagulacion: Dictionary = {
  'Calendario de tratamiento personalizado': 'Tratamendu pertsonalizatuaren egutegia',
  'Control de coagulación': 'Koagulazio-kontrola',
  'Descargar tratamiento': 'Deskargatu tratamendua',
  'Descárgate el documento PDF con el calendario actualizado de tu tratamiento personal para cuidar tu salud a diario.':
    'Deskargatu zure tratamendu pertsonalaren egutegi eguneratua duen PDF dokumentua, zure osasuna egunero zaintzeko.',
  'Descárgate las recomendaciones para usar la medicación con el menor riesgo posible y de la forma más efectiva.':
    'Deskargatu medikazioa ahalik eta arrisku txikienarekin eta modurik eraginkorrenean erabiltzeko gomendioak.',
  'Es una hoja de control del tratamiento anticoagulante que estás tomando e indica los últimos controles que te han realizado. Incluye un calendario con las dosis diarias que te han prescrito hasta el siguiente control.':
    'Hartzen ari zaren tratamendu antikoagulatzailearen kontrol-orria da, eta egin dizkizuten azken kontrolak adierazten ditu. Hurrengo kontrolera arte agindu dizkizuten eguneko dosien egutegia ere badu.',
  'Informe para pacientes anticoagulados': 'Antikoagulatzaileak hartzen dituzten pazienteentzako txostena',
  'No se pudo recuperar el informe del control de anticoagulación. Inténtalo más tarde.':
    'Ezin izan da antikoagulazio-kontrolaren txostena eskuratu. Saiatu berriro geroago.',
  'No tienes prescrita ninguna medicación anticoagulante.': 'Ez duzu medikazio antikoagulatzailerik aginduta.',
  Recomendaciones: 'Gomendioak',
};
