/*
 * Holds the Basque wording for the page about blood donation: the introduction, the list of
 * reports, the notices before leaving for another site and the ways to get in touch. The Spanish
 * text is the key, whether it stands in the template or is marked in the component. The name of
 * the section, which the module gives to its routes, is here too.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Some values are shaped by what the page puts around them. The key that ends in 'llamando al'
 * runs straight on into a telephone number, while its Basque value ends in a colon, because the
 * verb has to come before the number. The two notices quote the button as "Continuar" in the key
 * and as "Jarraitu" in the value, so the value has to follow the Basque label of that button. The
 * full stop that ends the text for a failed list is part of its key.
 */
export const donacion: Dictionary = {
  'Además, debe cumplir la doble garantía de no perjudicar al donante ni al receptor.':
    'Gainera, berme bikoitza bete behar du: ez emaileari ez hartzaileari kalterik ez egitea.',
  'Al seleccionar "Continuar", se abrirá la página Web de citación de DONEA.': '"Jarraitu" hautatzean, DONEAren hitzorduen webgunea irekiko da.',
  'Al seleccionar "Continuar", se abrirá la página Web de DONEA donde podrás consultar más información.':
    '"Jarraitu" hautatzean, DONEAren webgunea irekiko da, eta han informazio gehiago kontsultatu ahal izango duzu.',
  'Asociación de Donantes de Sangre de Orvania': 'Orvaniako Odol Emaileen Elkartea',
  'Citación para donantes': 'Emaileentzako hitzordua',
  'Consulta la información sobre las analíticas asociadas a tus donaciones de sangre. Los informes de las analíticas incluyen resultados de: hemograma completo, serologías y biología molecular (NAT).':
    'Kontsultatu zure odol-emateei lotutako analisiei buruzko informazioa. Analisien txostenek emaitza hauek jasotzen dituzte: hemograma osoa, serologiak eta biologia molekularra (NAT).',
  'Donaciones HEMVA': 'HEMVA odol-emateak',
  'Donaciones en el Banco de Sangre y Tejidos de Orvania': 'Emateak Orvaniako Odol eta Ehunen Bankuan',
  'En una primera visita te informarán sobre todos los aspectos relacionados con la donación y los requisitos necesarios.':
    'Lehen bisitan, emateari buruzko alderdi guztien eta bete beharreko baldintzen berri emango dizute.',
  'Es un informe resumen que recoge la información básica sobre el historial de tus donaciones.':
    'Zure emateen historialari buruzko oinarrizko informazioa biltzen duen laburpen-txostena da.',
  'Informes de analíticas para donación': 'Emateetarako analisien txostenak',
  'La donación es un acto sencillo, prácticamente indoloro y controlado médicamente que permite salvar vidas o mejorar el estado de salud de muchos enfermos.':
    'Odola ematea ekintza erraza da, ia minik gabekoa eta medikuek kontrolatua, eta bizitzak salbatzeko edo gaixo askoren osasun-egoera hobetzeko aukera ematen du.',
  'No dispones de ningún informe de analítica para donación': 'Ez duzu emateetarako analisien txostenik',
  'No se pudo recuperar el listado de informes de analíticas para donación.': 'Ezin izan da emateetarako analisien txostenen zerrenda eskuratu.',
  'Resumen historial del donante': 'Emailearen historialaren laburpena',
  'Si no aparece la información esperada, contacta con el Banco de sangre y Tejidos de Orvania para comprobar tus datos administrativos, llamando al':
    'Espero zenuen informazioa agertzen ez bada, jarri harremanetan Orvaniako Odol eta Ehunen Bankuarekin zure datu administratiboak egiaztatzeko, telefono honetara deituta:',
  '¿Necesitas saber más sobre la donación?': 'Odola emateari buruz gehiago jakin behar duzu?',
  '¿Quieres concertar una cita para donar sangre?': 'Odola emateko hitzordua hartu nahi duzu?',
  '¿Quieres saber si puedes donar?': 'Odola eman dezakezun jakin nahi duzu?',
};
