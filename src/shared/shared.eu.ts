/*
 * Gathers the Basque texts of the shared code into one dictionary, in which the Spanish text
 * itself is the key. The dictionaries of the subfolders are spread in first, and the entries
 * written out here follow, so that a text used by several features needs only one entry.
 * Components and helpers hold the Spanish text, often wrapped in `translationMarker`, and the
 * translate pipe, the directive or `I18nService` turns it into the language on screen. A key is
 * therefore tied to its use by nothing but its spelling.
 */
import type { Dictionary } from '@core/texts/i18n.service';
import { documentos } from './documentos/documentos.eu';
import { fechas } from './fechas/fechas.eu';
import { contacto } from './formularios/contacto/contacto.eu';
import { avisoCredencial } from './legal/aviso-credencial.eu';
import { condicionesUso } from './legal/condiciones-uso.eu';
import { legislacionEsperas } from './legal/legislacion-esperas.eu';
import { pantalla } from './pantalla/pantalla.eu';
import { subidas } from './subidas/subidas.eu';
import { tis } from './tis/tis.eu';
import { videoconsulta } from './videoconsulta/videoconsulta.eu';

/**
 * Order decides when a key occurs twice: an entry written out below replaces the same key from a
 * spread dictionary, and among the spreads the later one wins, so `videoconsulta` beats
 * `documentos`. A key must equal the Spanish text character for character, with accents, colons
 * and full stops: "Se abre en ventana nueva" is the exact string in `ExternalLinkDirective`.
 * Whoever rewords a Spanish text must change its key here too. Limits named in a text are only
 * words: `rechazo` gets its size limit and file types from its caller, so changing "16MB" here
 * changes no check.
 */
export const shared: Dictionary = {
  ...documentos,
  ...fechas,
  ...contacto,
  ...avisoCredencial,
  ...condicionesUso,
  ...legislacionEsperas,
  ...pantalla,
  ...subidas,
  ...tis,
  ...videoconsulta,
  'Busca un centro de Atención Primaria...': 'Bilatu Lehen Mailako Arretako zentro bat...',
  Cargando: 'Kargatzen',
  'Centro de Salud:': 'Osasun-zentroa:',
  Continuar: 'Jarraitu',
  'Debe contener al menos un carácter en mayúsculas': 'Gutxienez letra larri bat izan behar du',
  'Debe contener al menos un carácter en minúsculas': 'Gutxienez letra xehe bat izan behar du',
  'Debe contener al menos un carácter especial': 'Gutxienez karaktere berezi bat izan behar du',
  'Debe contener al menos un número': 'Gutxienez zenbaki bat izan behar du',
  'Debes introducir el domicilio': 'Helbidea idatzi behar duzu',
  'Debes introducir una localidad': 'Herria idatzi behar duzu',
  'Debes seleccionar un centro de Atención primaria entre los sugeridos en la búsqueda':
    'Lehen Mailako Arretako zentro bat hautatu behar duzu, bilaketan iradokitakoen artean',
  Domicilio: 'Helbidea',
  Localidad: 'Herria',
  'No cabe todo el texto: revisa cómo termina.': 'Ez da testu osoa sartzen: begiratu nola amaitzen den.',
  'No se pudo recuperar la lista de opciones.': 'Ezin izan da aukeren zerrenda eskuratu.',
  'El cambio de domicilio supone también un cambio de zona básica de salud.': 'Helbide-aldaketak oinarrizko osasun-eremua aldatzea ere badakar.',
  Hombre: 'Gizona',
  'Mapa donde está situado el Centro/Consultorio médico': 'Osasun-zentroaren edo kontsultategiaren kokapenaren mapa',
  'Mostrar la contraseña': 'Erakutsi pasahitza',
  Mujer: 'Emakumea',
  'Se abre en ventana nueva': 'Leiho berrian irekitzen da',
  'Ver mapa': 'Ikusi mapa',
  '¿Quieres continuar con la solicitud?': 'Eskaerarekin jarraitu nahi duzu?',

  // Texts that several features show
  Acceder: 'Sartu',
  'Aceptar cita': 'Onartu hitzordua',
  Aviso: 'Oharra',
  'Ayudas al pago de medicamentos': 'Sendagaiak ordaintzeko laguntzak',
  'Borrar usuario': 'Ezabatu erabiltzailea',
  'Centro:': 'Zentroa:',
  'Código de tarjeta': 'Txartelaren kodea',
  Código: 'Kodea',
  'Confirmar cita': 'Baieztatu hitzordua',
  Contraseña: 'Pasahitza',
  'Correo electrónico': 'Posta elektronikoa',
  'Debes indicar qué problema has tenido': 'Zer arazo izan duzun adierazi behar duzu',
  'Debes introducir un código postal': 'Posta-kode bat idatzi behar duzu',
  'Debes introducir un correo electrónico válido': 'Baliozko helbide elektroniko bat idatzi behar duzu',
  'Debes introducir un teléfono válido': 'Baliozko telefono bat idatzi behar duzu',
  Dosis: 'Dosia',
  Editar: 'Editatu',
  'El correo electrónico no es válido': 'Helbide elektronikoa ez da baliozkoa',
  Enviar: 'Bidali',
  'Envío de documentos e imágenes': 'Dokumentuak eta irudiak bidaltzea',
  'Fecha fin:': 'Amaiera-data:',
  'Fecha inicio:': 'Hasiera-data:',
  'Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 16MB.':
    'Onartutako formatuak: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Gehieneko tamaina: 16 MB.',
  Información: 'Informazioa',
  'Informes disponibles': 'Eskuragarri dauden txostenak',
  Informes: 'Txostenak',
  'La encuesta se envió con éxito.': 'Inkesta ondo bidali da.',
  'Los cambios solicitados no se aplicarán inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.':
    'Eskatutako aldaketak ez dira berehala aplikatuko. Zure eskaera jasoko dugu, eta Kerlatza-Orvaniako Osasun Zerbitzuak izapidetuko du.',
  'Más información': 'Informazio gehiago',
  Modificar: 'Aldatu',
  'No dispones de ningún informe': 'Ez duzu txostenik',
  'No se pudo enviar la encuesta. Vuelve a intentarlo.': 'Ezin izan da inkesta bidali. Saiatu berriro.',
  'No se pudo recuperar el listado de informes': 'Ezin izan da txostenen zerrenda eskuratu',
  Nombre: 'Izena',
  Notificación: 'Jakinarazpena',
  Ocultar: 'Ezkutatu',
  'Paciente:': 'Pazientea:',
  'Pedir cita': 'Eskatu hitzordua',
  'Política de privacidad': 'Pribatutasun-politika',
  'Primer apellido': 'Lehen abizena',
  Profesional: 'Profesionala',
  'Segundo apellido': 'Bigarren abizena',
  'Sí (por favor, indica qué problema has tenido)': 'Bai (mesedez, adierazi zer arazo izan duzun)',
  Solicitud: 'Eskaera',
  'Tu sesión se ha cerrado por seguridad tras más de 10 minutos sin actividad.':
    'Zure saioa segurtasunagatik itxi da, 10 minutu baino gehiago jarduerarik gabe egon ondoren.',
  'Tu opinión nos ayuda a mejorar': 'Zure iritziak hobetzen laguntzen digu',
  Vacuna: 'Txertoa',
  'Ver más': 'Ikusi gehiago',
  Ver: 'Ikusi',
  'Volver a Citas': 'Itzuli hitzorduetara',
  Volver: 'Itzuli',
};
