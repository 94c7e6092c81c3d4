/*
 * Gives the Basque wording for the request form, from the labels of its steps to the error
 * messages and the legal declarations. Each key is the complete Spanish text as the form's code
 * writes it, for example 'Debes introducir un domicilio' in the state of the form. A key therefore
 * has to change together with its Spanish source, down to blanks, colons and asterisks, or the two
 * no longer match. The values can be reworded freely as long as they still fit the places where
 * code joins them with numbers.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Some entries are parts of a longer message. For too many beneficiaries the state joins the text
 * ending in 'aukeratu gehienez', the number 8 and 'onuradun', which is why that noun has no plural
 * ending, unlike the heading 'Onuradunak'. The text on the total file size ends in a colon because
 * '16Mb' follows it. Keys differ by case and punctuation, so 'KELNU:' and 'Kelnu:', or 'Nº de
 * cuenta' with and without a colon, are separate entries. The two asterisks after 'ADIERAZTEN DU'
 * point to the note that begins with the same mark, so both must keep them.
 */
export const solicitudCopago: Dictionary = {
  '** De acuerdo con el artículo 5.3 de la Orden 14/2019, de 5 de marzo, del Consejero de Salud, el órgano gestor verificará ante el organismo correspondiente lo expuesto en su declaración.':
    '** Osasuneko sailburuaren martxoaren 5eko 14/2019 Aginduaren 5.3 artikuluaren arabera, organo kudeatzaileak dagokion erakundean egiaztatuko du zure adierazpenean azaldutakoa.',
  'AUTORIZO al órgano gestor que recabe de la Hacienda Tributaria de Orvania la información del número de cuenta bancaria que conste en la última declaración del I.R.P.F. presentada, así como cualquier otra información necesaria para verificar que tiene derecho a esta subvención. Esta información se utilizará exclusivamente en la tramitación de ayudas reguladas por la Orden 14/2019, de 5 de marzo, del Consejero de Salud.':
    'BAIMENA EMATEN DIOT organo kudeatzaileari Orvaniako Zerga Ogasunari eska diezazkion aurkeztutako azken PFEZ aitorpenean agertzen den banku-kontuaren zenbakia eta dirulaguntza honetarako eskubidea dagoela egiaztatzeko behar den beste edozein informazio. Informazio hori Osasuneko sailburuaren martxoaren 5eko 14/2019 Aginduak arautzen dituen laguntzak izapidetzeko baino ez da erabiliko.',
  Adjuntar: 'Erantsi',
  Beneficiarios: 'Onuradunak',
  'CP.': 'PK',
  'Con domicilio en': 'Helbidea',
  'DECLARA **': 'ADIERAZTEN DU **',
  'DNI/NIF': 'NANa/IFZa',
  'DNI/NIF del titular de la cuenta': 'Kontuaren titularraren NANa/IFZa',
  'Datos bancarios': 'Banku-datuak',
  'Datos de los beneficiarios': 'Onuradunen datuak',
  'Datos del titular': 'Titularraren datuak',
  'Debes adjuntar el consentimiento firmado': 'Sinatutako baimena erantsi behar duzu',
  'Debes introducir el DNI del titular de la cuenta con el formato correcto': 'Kontuaren titularraren NANa idatzi behar duzu, formatu zuzenean',
  'Debes introducir el nombre del titular de la cuenta': 'Kontuaren titularraren izena idatzi behar duzu',
  'Debes introducir el primer apellido del titular de la cuenta': 'Kontuaren titularraren lehen abizena idatzi behar duzu',
  'Debes introducir el segundo apellido del titular de la cuenta': 'Kontuaren titularraren bigarren abizena idatzi behar duzu',
  'Debes introducir un domicilio': 'Helbide bat idatzi behar duzu',
  'Debes introducir una cuenta correcta': 'Kontu zuzen bat idatzi behar duzu',
  'Debes marcar el check de acepto las condiciones para realizar la tramitación': 'Izapidea egiteko, baldintzak onartzen dituzula markatu behar duzu',
  'Debes marcar un tramo de renta. Si tu renta es superior, no tendrías derecho a la ayuda.':
    'Errenta-tarte bat markatu behar duzu. Zure errenta handiagoa bada, ez duzu laguntzarako eskubiderik.',
  'Documento adjunto:': 'Erantsitako dokumentua:',
  'Domicilio:': 'Helbidea:',
  'Don/Doña': 'Jauna/Andrea',
  'Email:': 'Posta elektronikoa:',
  'Entre 6001 € y 18000 €': '6001 € eta 18000 € artean',
  'Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif.': 'Onartutako formatuak: doc(x), rtf, odt, pdf, jp(e)g, png, tif.',
  'Has superado el máximo de beneficiarios por solicitud. Por favor, selecciona una máximo de':
    'Eskaera bakoitzeko onuradunen gehieneko kopurua gainditu duzu. Mesedez, aukeratu gehienez',
  'He leído y acepto las anteriores condiciones': 'Aurreko baldintzak irakurri ditut eta onartzen ditut',
  'Introduce los datos bancarios donde se realizará el abono de las cantidades subvencionadas para el/la titular y todos sus beneficiarios.':
    'Idatzi titularraren eta haren onuradun guztien diruz lagundutako zenbatekoak zein banku-kontutan ordainduko diren.',
  'KELNU:': 'KELNU:',
  'Kelnu:': 'Kelnu:',
  'La cuenta debe ser española: su número empieza por ES': 'Kontuak espainiarra izan behar du: zenbakia ES hizkiekin hasten da',
  'La suma total de los ficheros de los beneficiarios no puede superar los:': 'Onuradunen fitxategi guztien baturak ezin du muga hau gainditu:',
  'Menos de 6000 €': '6000 € baino gutxiago',
  'NIF:': 'IFZ:',
  'No se han podido obtener los datos del paciente para la tramitación de la solicitud. Inténtalo de nuevo más tarde.':
    'Ezin izan dira eskuratu eskaera izapidetzeko pazientearen datuak. Saiatu berriro geroago.',
  'Nombre y apellidos:': 'Izen-abizenak:',
  'Nombre:': 'Izena:',
  'Nota:': 'Oharra:',
  'Nº de cuenta': 'Kontu-zenbakia',
  'Nº de cuenta:': 'Kontu-zenbakia:',
  'Que cumple con el resto de requisitos contemplados en la Ley 7/2015, de Subvenciones de Orvania.':
    'Orvaniako Dirulaguntzen 7/2015 Legean jasotako gainerako baldintzak betetzen dituela.',
  'Que no recibe otras ayudas económicas con la misma finalidad.': 'Ez duela helburu bera duen beste dirulaguntzarik jasotzen.',
  'Que se encuentra al corriente de las obligaciones con la Hacienda Tributaria de Orvania.':
    'Egunean dituela Orvaniako Zerga Ogasunarekiko betebeharrak.',
  'Que se encuentra en los tramos de renta definidos en la Orden 14/2019, de 5 de marzo, de ayudas para facilitar la adherencia a los tratamientos médicos financiados.':
    'Finantzatutako tratamendu medikoekiko atxikidura errazteko laguntzei buruzko martxoaren 5eko 14/2019 Aginduan zehaztutako errenta-tarteetan dagoela.',
  'Resumen solicitud': 'Eskaeraren laburpena',
  'Selecciona los beneficiarios de los que quieres solicitar la ayuda.': 'Aukeratu zein onuradunentzat eskatu nahi duzun laguntza.',
  'Si seleccionas beneficiarios mayores de edad, debes descargar el consentimiento para cada uno de ellos y posteriormente adjuntarlo.':
    'Adinez nagusiak diren onuradunak aukeratzen badituzu, bakoitzaren baimena deskargatu eta ondoren erantsi behar duzu.',
  'Teléfono:': 'Telefonoa:',
  'Titular de la cuenta': 'Kontuaren titularra',
  'Volver solicitudes': 'Itzuli eskaeretara',
  beneficiarios: 'onuradun',
  'que actua en nombre de la persona titular de la tarjeta sanitaria': 'osasun-txartelaren titularraren izenean diharduela',
  'que es titular de la tarjeta sanitaria': 'osasun-txartelaren titularra dela',
  'y que cumple:': 'eta honako hauek betetzen dituela:',
  'y que su representado cumple:': 'eta ordezkatutako pertsonak honako hauek betetzen dituela:',
};
