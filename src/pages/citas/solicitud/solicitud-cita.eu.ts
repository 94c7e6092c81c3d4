/*
 * Holds the Basque texts of the booking wizard, keyed by the Spanish text that the components
 * write in their templates or mark with `t`. A sentence therefore lives in two places: when its
 * Spanish wording changes in a component, its key here must change with it, or the two no longer
 * match. Names of service types can be looked up in the same way, because `nombreTipo` translates
 * the Spanish `descripcion` when a type brings no Basque name.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Keys must match to the last character. `Motivo de la cita` and `Motivo de la cita...` are two
 * entries, and so are the two forms of `Elige la fecha que más te convenga`, one with dots and one
 * with a colon. Some keys end in three dots, while the one about common illnesses contains the
 * single character `…`. `sufijoTfnoCancelable` is the one key that is not a Spanish text: in
 * Basque the verb follows the telephone number, so the two sentences that end in `Baliogabetzeko,`
 * are incomplete until the number and this suffix come after them. Change those three values
 * together.
 */
export const solicitudCita: Dictionary = {
  '(*) La administración de medicación inyectable debe haber sido indicada por el médico/a. Para el resto de tratamientos no es necesario pasar antes por la consulta del médico/a.':
    '(*) Medikuak agindu behar du injekzio bidezko medikazioa ematea. Gainerako tratamenduetarako ez da beharrezkoa aldez aurretik medikuaren kontsultatik pasatzea.',
  'Antes de poder confirmar tu cita puedes indicar, opcionalmente, una breve observación sobre la misma.':
    'Hitzordua baieztatu aurretik, nahi baduzu, ohar labur bat idatz dezakezu hari buruz.',
  'Antes de poder confirmar tu cita, por favor rellena el siguiente formulario indicando, opcionalmente, una breve observación sobre la misma.':
    'Hitzordua baieztatu aurretik, mesedez, bete inprimaki hau; nahi baduzu, ohar labur bat ere idatz dezakezu hitzorduari buruz.',
  'Antes de poder confirmar tu cita, por favor rellena el siguiente formulario.': 'Hitzordua baieztatu aurretik, mesedez, bete inprimaki hau.',
  'Centro de salud:': 'Osasun-zentroa:',
  'Consultorio:': 'Kontsultategia:',
  'Debes seleccionar al menos una opción': 'Gutxienez aukera bat hautatu behar duzu',
  'Debido a que dispone de una cita anterior no es posible seleccionar este tipo de cita.':
    'Lehendik hitzordu bat duzunez, ezin duzu mota honetako hitzordurik hautatu.',
  'El centro de salud ha deshabilitado este tipo de cita.': 'Osasun-zentroak hitzordu mota hau desgaitu du.',
  'El teléfono no es válido': 'Telefonoa ez da zuzena',
  'Elegir otra fecha': 'Aukeratu beste data bat',
  'Elige el consultorio al que deseas ir': 'Aukeratu zein kontsultategitara joan nahi duzun',
  'Elige el lugar al que deseas ir': 'Aukeratu nora joan nahi duzun',
  'Elige la fecha que más te convenga...': 'Aukeratu ondoen datorkizun data...',
  'Elige la fecha que más te convenga:': 'Aukeratu ondoen datorkizun data:',
  'En procesos comunes, como catarros, gastroenteritis, infección de orina en mujeres…, el profesional más indicado para resolverlos es su enfermera':
    'Ohiko gaitzetarako (katarroak, gastroenteritisa, emakumeen gernu-infekzioa…), zure erizaina da profesionalik egokiena',
  'Esta cita no puede anularse a través de este medio. Para cancelarla debes llamar al teléfono':
    'Hitzordu hau ezin da bide honetatik baliogabetu. Baliogabetzeko,',
  'Este campo es obligatorio': 'Eremu hau nahitaezkoa da',
  'Fecha de la cita': 'Hitzorduaren data',
  'Fecha y hora:': 'Data eta ordua:',
  'Fechas disponibles más próximas': 'Data libre hurbilenak',
  'Información adicional': 'Informazio gehigarria',
  'La cita que vas a seleccionar no puede anularse a través de este medio. Para cancelarla debes llamar al teléfono':
    'Hautatuko duzun hitzordua ezin da bide honetatik baliogabetu. Baliogabetzeko,',
  'Las fechas disponibles pueden variar en función del centro elegido.': 'Data libreak desberdinak izan daitezke aukeratutako zentroaren arabera.',
  'Lo sentimos no es posible atender a tu petición. Te proporcionamos las primeras citas disponibles. Si no se adecuan a tus necesidades puedes ponerte en contacto con tu centro de salud.':
    'Sentitzen dugu, ezin diogu zure eskaerari erantzun. Lehen hitzordu libreak eskaintzen dizkizugu. Zure beharretara egokitzen ez badira, jarri harremanetan zure osasun-zentroarekin.',
  'Lo sentimos, en estos momentos no hay citas disponibles para reservar desde Velmora en el servicio seleccionado. Ponte en contacto con tu Centro de Salud.':
    'Sentitzen dugu, une honetan hautatutako zerbitzuan ez dago Velmoratik erreserbatzeko hitzordu librerik. Jarri harremanetan zure osasun-zentroarekin.',
  'Motivo de la cita': 'Hitzorduaren arrazoia',
  'Motivo de la cita...': 'Hitzorduaren arrazoia...',
  'Podrás pasar por el centro a recoger la documentación solicitada en el plazo de 48 horas':
    '48 orduko epean pasa zaitezke zentrotik eskatutako dokumentazioa jasotzera',
  'Selección de centro de realización': 'Proba egiteko zentroa aukeratzea',
  'Selección de consultorio': 'Kontsultategia aukeratzea',
  'Si la fecha proporcionada no se adecua a tus necesidades, puedes ponerte en contacto con tu centro de salud.':
    'Emandako data zure beharretara egokitzen ez bada, jar zaitezke harremanetan zure osasun-zentroarekin.',
  'Síntomas compatibles con COVID-19': 'COVID-19arekin bateragarriak diren sintomak',
  'Tipo de cita:': 'Hitzordu mota:',
  'Vacunación COVID-19': 'COVID-19 txertaketa',
  sufijoTfnoCancelable: 'telefonora deitu behar duzu',
  '¿Estás seguro de querer anular la cita?': 'Ziur zaude hitzordua baliogabetu nahi duzula?',
  '¿No te viene bien ninguna de las fechas propuestas?': 'Proposatutako datetako bat ere ez datorkizu ondo?',
};
