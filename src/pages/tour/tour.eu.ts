import type { Diccionario } from '@core/texts/i18n.service';

export const tour: Diccionario = {
  Bienvenida: 'Ongietorria',
  'Te damos la bienvenida a tu <b>Velmora</b>, desde la que podrás acceder a los informes de Atención Especializada que consten en tu historia clínica.':
    'Ongi etorri zure <b>Velmora</b> gunera. Hemendik, zure historia klinikoan jasota dauden Arreta Espezializatuko txostenak ikusi ahal izango dituzu.',
  'Aquí encontrarás informes médicos y de enfermería, avisos de tus próximas citas, tu cartilla de vacunación, información sobre la medicación que tomas y los consejos de vida saludable que te han dado en la consulta.':
    'Medikuen eta erizainen txostenak, hurrengo hitzorduen abisuak, txertaketa-liburuxka, hartzen duzun medikazioari buruzko informazioa eta kontsultan eman dizkizuten bizi-ohitura osasungarrietarako aholkuak aurkituko dituzu.',
  'Velmora es también la nueva puerta de entrada a los servicios en línea, como pedir cita en tu centro de salud o consultar tu lugar en las listas de espera. Además, te enlaza con consejos de autocuidado y con los buscadores de centros sanitarios y de farmacias de guardia.':
    'Velmora lineako zerbitzuetarako sarbide berria ere bada: hitzordua eska dezakezu zure osasun-zentroan, edo itxaron-zerrendetan zer lekutan zauden ikusi. Horrez gain, norbera zaintzeko aholkuetara eta osasun-zentroen eta guardiako farmazien bilatzaileetara eramaten zaitu.',
  'Su contenido crece con la información digital de los centros que te atienden y con lo que tú añades. Queremos que mejore con el tiempo: envíanos tu opinión desde <b>Inicio » Encuesta</b>.':
    'Edukia haziz doa, artatzen zaituzten zentroen informazio digitalarekin eta zuk eransten duzunarekin. Denborarekin hobetzea nahi dugu: bidali zure iritzia <b>Hasiera » Inkesta</b> ataletik.',
};
