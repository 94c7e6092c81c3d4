/*
 * Supplies the Basque texts for the appointments pages as one plain object. The Spanish text
 * itself is the key and the Basque text is the value, so code elsewhere names a message by its
 * Spanish wording: the failure sentences that CitasState passes to t are keys here, letter for
 * letter. Two smaller dictionaries, one for windows and one for services, are merged in first, and
 * the entries written out below follow them. Nothing here runs beyond building that object, so a
 * Spanish text and its key must change together.
 */
import type { Dictionary } from '@core/texts/i18n.service';
import { prestaciones } from './prestaciones.eu';
import { ventanas } from './ventanas.eu';

/**
 * The order of the spreads decides which text wins: an entry below replaces one with the same key
 * from prestaciones, which in turn replaces one from ventanas. Keys match by every character, so
 * Fecha and 'Fecha:' are two entries, and the space at the end of 'Desde Fecha: ' belongs to the
 * key. The key sufijoTfno is a name and not a Spanish text: Basque puts the word for telephone
 * after the number, so 'Mesedez, deitu ' stops before the number and 'telefonora.' follows it.
 * Limits such as 6 months or 2 years stand in both key and value.
 */
export const citas: Dictionary = {
  ...ventanas,
  ...prestaciones,
  'Actualmente no pueden anularse citas por este medio. Por favor, contacta con la unidad donde quieres anular la cita:':
    'Une honetan ezin da hitzordurik baliogabetu bide honetatik. Mesedez, jarri harremanetan hitzordua baliogabetu nahi duzun unitatearekin:',
  Agenda: 'Agenda',
  Anular: 'Baliogabetu',
  'Aquí podrás buscar las citas de los 2 últimos años, a las que acudiste.': 'Hemen azken 2 urteetan izan dituzun hitzorduak bila ditzakezu.',
  'Atención especializada': 'Arreta Espezializatua',
  'Atención primaria': 'Lehen Mailako Arreta',
  'Buscador de citas': 'Hitzorduen bilatzailea',
  'Buscando citas': 'Hitzorduak bilatzen',
  'Cita aceptada correctamente.': 'Hitzordua ondo onartu da.',
  'Cita anulada correctamente.': 'Hitzordua ondo baliogabetu da.',
  'Citas anuladas correctamente.': 'Hitzorduak ondo baliogabetu dira.',
  'Cita rechazada correctamente.': 'Hitzordua ondo baztertu da.',
  'Cambio registrado correctamente.': 'Aldaketa ondo gorde da.',
  'Carta citación': 'Hitzordu-gutuna',
  'Cita Vacuna COVID-19': 'COVID-19 txertorako hitzordua',
  Citas: 'Hitzorduak',
  'Citas anteriores': 'Aurreko hitzorduak',
  'Citas pendientes de confirmar': 'Baieztatzeke dauden hitzorduak',
  'Deseo recibir la llamada de videoconsulta como representante.': 'Bideokontsultaren deia ordezkari gisa jaso nahi dut.',
  Desde: 'Noiztik',
  'Desde Fecha: ': 'Data honetatik: ',
  'Desde hace 2 años': 'Duela 2 urtetik hona',
  'Esta cita deberá ser confirmada por el SOS-K mediante el envío de una carta postal o SMS':
    'SOS-Kk hitzordu hau baieztatu beharko du, gutun edo SMS bidez',
  Fecha: 'Data',
  'Fecha:': 'Data:',
  'Gestión de listas de espera': 'Itxaron-zerrenden kudeaketa',
  'Guía de teléfonos': 'Telefono-gida',
  'Ha habido un problema al cargar la carta de citación. Inténtalo más tarde.':
    'Arazo bat izan da hitzordu-gutuna kargatzean. Saiatu berriro geroago.',
  Hasta: 'Noiz arte',
  'Hasta Fecha: ': 'Data honetara arte: ',
  'Hasta hoy': 'Gaur arte',
  Hora: 'Ordua',
  'Hora:': 'Ordua:',
  Imprimir: 'Inprimatu',
  Iniciar: 'Hasi',
  'Justificar ausencia': 'Justifikatu ez joatea',
  Justificante: 'Egiaztagiria',
  'Listado citas': 'Hitzorduen zerrenda',
  'Lo lamentamos, pero la cita seleccionada no puede ser cancelada por este medio.':
    'Sentitzen dugu, baina hautatutako hitzordua ezin da bide honetatik baliogabetu.',
  Modalidad: 'Modalitatea',
  'Muestra tus próximas citas, aquellas pendientes de confirmar y las citas a las que ya acudiste.':
    'Hemen ikusiko dituzu hurrengo hitzorduak, baieztatzeke daudenak eta dagoeneko izan dituzunak.',
  'No dispones de citas anteriores': 'Ez duzu aurreko hitzordurik',
  'No dispones de próximas citas': 'Ez duzu hurrengo hitzordurik',
  'No se ha encontrado ninguna cita en esas fechas': 'Ez da hitzordurik aurkitu data horietan',
  'No se pudo quitar la cita del calendario de tu dispositivo.': 'Ezin izan da hitzordua zure gailuko egutegitik kendu.',
  'No se pudo realizar la operación. Inténtalo más tarde.': 'Ezin izan da eragiketa egin. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de citas de Atención Especializada. Inténtalo más tarde.':
    'Ezin izan da Arreta Espezializatuko hitzorduen zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de citas de Atención Primaria. Inténtalo más tarde.':
    'Ezin izan da Lehen Mailako Arretako hitzorduen zerrenda eskuratu. Saiatu berriro geroago.',
  'No se puede anular': 'Ezin da baliogabetu',
  'No tienes citas pendientes de confirmar': 'Ez duzu baieztatzeke dagoen hitzordurik',
  'Por favor, llama al teléfono ': 'Mesedez, deitu ',
  'Por favor, ponte en contacto con tu centro de salud.': 'Mesedez, jarri harremanetan zure osasun-zentroarekin.',
  'Prueba de conexión': 'Konexio-proba',
  'Próximas citas': 'Hurrengo hitzorduak',
  'Puedes solicitar cita para la vacuna de la gripe y/o de covid. En el momento de la vacunación podrás indicar qué vacuna o vacunas deseas recibir.':
    'Gripearen edota covidaren txertorako hitzordua eska dezakezu. Txertatzeko unean adierazi ahal izango duzu zein txerto jaso nahi duzun.',
  'Puedes solicitar una cita específica para la vacuna del COVID-19 aquí.': 'Hemen COVID-19aren txertorako berariazko hitzordua eska dezakezu.',
  'Representación de videoconsulta': 'Bideokontsultako ordezkaritza',
  'Se produjo un error al recuperar las citas de Atención Especializada para la búsqueda seleccionada. Inténtalo más tarde.':
    'Errore bat gertatu da hautatutako bilaketarako Arreta Espezializatuko hitzorduak eskuratzean. Saiatu berriro geroago.',
  'Se produjo un error al recuperar las citas de Atención Primaria para la búsqueda seleccionada. Inténtalo más tarde.':
    'Errore bat gertatu da hautatutako bilaketarako Lehen Mailako Arretako hitzorduak eskuratzean. Saiatu berriro geroago.',
  'Se produjo un error al recuperar las citas para la búsqueda seleccionada. Inténtalo más tarde.':
    'Errore bat gertatu da hautatutako bilaketarako hitzorduak eskuratzean. Saiatu berriro geroago.',
  'Seleciona un rango de fechas correcto': 'Hautatu data-tarte zuzen bat',
  'Si no puedes acudir, cancela aquí': 'Ezin bazara joan, baliogabetu hemen',
  'Si quieres solicitar una cita puedes hacerlo aquí.': 'Hitzordu bat eskatu nahi baduzu, hemen egin dezakezu.',
  'Si tienes 60 años o más.': '60 urte edo gehiago badituzu.',
  'Solo se mostrarán las citas de Atención Especializada cuya fecha de citación no sea superior a 6 meses.':
    'Hurrengo 6 hilabeteetako Arreta Espezializatuko hitzorduak baino ez dira erakutsiko.',
  'Soporte videoconsultas': 'Bideokontsulten laguntza',
  'Tipo de cita': 'Hitzordu mota',
  sufijoTfno: 'telefonora.',
  '¿Tienes dudas o problemas con el funcionamiento de la videoconsulta?':
    'Bideokontsultaren funtzionamenduari buruzko zalantzarik edo arazorik duzu?',
};
