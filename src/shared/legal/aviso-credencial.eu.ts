/*
 * Holds Basque texts keyed by the Spanish text they translate. A lookup succeeds only if the key
 * matches character for character, including the final comma or colon, so a change to the Spanish
 * wording needs the same change here.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Some entries are pieces of a sentence, and the meaning moves between them. 'Si dispones de
 * Certificado Digital,' becomes just "digital certificate,", while "if you have it" sits in the
 * Basque for 'entra en', so edit those two together. The two long texts differ in that only one
 * mentions the menu option; a change to their common wording belongs in both.
 */
export const avisoCredencial: Dictionary = {
  'Crear contraseña (nueva/por bloqueo/por olvido)': 'Sortu pasahitza (berria/blokeatuta/ahaztuta)',
  'De esta manera solo tendrás acceso a la solicitud de Cita Previa.': 'Horrela, aurretiko hitzordua eskatzeko aukera baino ez duzu izango.',
  'DNI electrónico': 'NAN elektronikoa',
  'entra en': 'baduzu, sartu hemen:',
  'entrando en': 'hemen sartuta:',
  'Estás accediendo a Cita Previa a través de Velmora (VLM) mediante KELNU y fecha de nacimiento.':
    'Aurretiko hitzordura sartzen ari zara Velmoraren (VLM) bidez, KELNU eta jaiotze-data erabilita.',
  o: 'edo',
  'Puedes acceder al resto de secciones mediante KELNU + Contraseña, Certificado Digital,':
    'Gainerako ataletara hauetako batekin sar zaitezke: KELNU + Pasahitza, Ziurtagiri Digitala,',
  'Si dispones de Certificado Digital,': 'Ziurtagiri digitala,',
  'Si no recuerdas tu contraseña utiliza la opción': 'Pasahitza gogoratzen ez baduzu, erabili aukera hau:',
  'Si tienes más de 16 años y deseas acceder a todas las secciones de Velmora (informes médicos, próximas citas, vacunas...) solicita tu contraseña desde la opción del menú "Solicitar contraseña" o acude a tu centro de salud con tu DNI o pasaporte.':
    '16 urtetik gora badituzu eta Velmoraren atal guztietara sartu nahi baduzu (txosten medikoak, hurrengo hitzorduak, txertoak...), eskatu pasahitza menuko "Eskatu pasahitza" aukeran, edo joan zure osasun-zentrora NANarekin edo pasaportearekin.',
  'Si tienes más de 16 años y deseas acceder a todas las secciones de Velmora (informes médicos, próximas citas, vacunas...), acude a tu centro de salud con tu DNI o pasaporte.':
    '16 urtetik gora badituzu eta Velmoraren atal guztietara sartu nahi baduzu (txosten medikoak, hurrengo hitzorduak, txertoak...), joan zure osasun-zentrora NANarekin edo pasaportearekin.',
  'Ya dispones de tu Velmora.': 'Baduzu zure Velmora.',
};
