import type { Dictionary } from '@core/texts/i18n.service';

export const voluntades: Dictionary = {
  'Al pulsar sobre "Continuar", se abrirá la página Web donde podrás tramitar el Registro de Voluntades Anticipadas.':
    '"Jarraitu" sakatzean, Aurretiazko Borondateen Erregistroa izapidetzeko webgunea irekiko da.',
  'Como representante se te considera la persona interlocutora válida con el equipo sanitario y tomarás las decisiones teniendo en cuenta los valores, instrucciones y deseos expresados en el documento por la persona representada.':
    'Ordezkari gisa, osasun-taldearekin hitz egiteko pertsona baliozkotzat hartzen zaituzte, eta erabakiak ordezkatutako pertsonak dokumentuan adierazitako balioak, jarraibideak eta nahiak kontuan hartuta hartuko dituzu.',
  'Documento personal de voluntades anticipadas (DVA)': 'Aurretiazko borondateen dokumentu pertsonala (ABD)',
  'Documentos de Voluntades anticipadas como representante de otras personas':
    'Beste pertsona batzuen ordezkari gisa dituzun aurretiazko borondateen dokumentuak',
  'El documento de voluntades anticipadas (DVA) contiene instrucciones dirigidas al personal sanitario, de contenido legal, donde la persona manifiesta sus deseos y disposiciones sobre los tratamientos y cuidados sanitarios a recibir cuando se produzcan circunstancias clínicas que no le permitan expresar libremente su voluntad por deterioro físico o psíquico.':
    'Aurretiazko borondateen dokumentuak (ABD) osasun-langileentzako jarraibideak jasotzen ditu, legezko edukiarekin. Bertan, pertsonak osasun-tratamenduei eta zainketei buruzko bere nahiak eta xedapenak adierazten ditu, narriadura fisiko edo psikiko baten ondorioz bere borondatea askatasunez adierazten uzten ez dioten egoera klinikoak gertatzen direnerako.',
  'Eres representante para gestionar las voluntades anticipadas de las personas que aparecen en el siguiente listado y que han registrado el documento en el Registro de Voluntades Anticipadas de Orvania.':
    'Ordezkaria zara honako zerrenda honetan agertzen diren pertsonen aurretiazko borondateak kudeatzeko; pertsona horiek Orvaniako Aurretiazko Borondateen Erregistroan erregistratu dute dokumentua.',
  'No dispones de documentos de voluntades anticipadas en representación de otras personas.':
    'Ez duzu beste pertsona batzuen ordezkari gisako aurretiazko borondateen dokumenturik.',
  'No dispones de un documento personal de voluntades anticipadas.': 'Ez duzu aurretiazko borondateen dokumentu pertsonalik.',
  'No se pudo recuperar la información relacionada con el documento de voluntades anticipadas. Inténtalo más tarde.':
    'Ezin izan da aurretiazko borondateen dokumentuari buruzko informazioa eskuratu. Saiatu berriro geroago.',
  'Nº de registro:': 'Erregistro-zenbakia:',
  Registrar: 'Erregistratu',
  'Voluntades Anticipadas': 'Aurretiazko borondateak',
  'Voluntades anticipadas': 'Aurretiazko borondateak',
};
