/*
 * Holds the Basque wording of the conditions of use, keyed by the Spanish sentences. The Spanish
 * module marks those same sentences as titles and paragraphs, and `CondicionesUsoComponent` hands
 * them to the translate pipe one at a time. The Spanish text is thus both what a reader sees in
 * Spanish and the key to its Basque counterpart, so the two modules have to change together. The
 * order of the sections on the page comes from the array in the Spanish module; the order of the
 * entries here has no effect on it.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * Each key must equal its Spanish sentence character for character, with accents, quotation marks
 * and final full stop: changing one comma there without changing it here makes two different keys.
 * The export has the same name as the Spanish list but another shape, a flat dictionary instead of
 * an array of sections, so the import path decides which one you get. Basque puts case endings on
 * names, as in `Zerbitzuak`, `Zerbitzuari` and `Zerbitzua`, or `Velmorak` and `Velmorarako`;
 * replacing a name therefore means adapting its ending in each sentence, not one plain search and
 * replace.
 */
export const condicionesUso: Dictionary = {
  'Condiciones de uso de la Velmora': 'Velmora erabiltzeko baldintzak',
  'El uso de Velmora, en la web y en el móvil, supone que aceptas estas condiciones. Léelas con atención; si no estás de acuerdo, no la utilices.':
    'Velmora erabiltzeak, webean zein mugikorrean, baldintza hauek onartzen dituzula esan nahi du. Irakurri arretaz; ados ez bazaude, ez erabili.',
  'Acceso a la Velmora': 'Velmorarako sarbidea',
  'El uso de Velmora es voluntario. Puedes pedir la baja cuando quieras; al hacerlo se cancelan tus datos de usuario.':
    'Velmora erabiltzea borondatezkoa da. Nahi duzunean eska dezakezu baja; hala eginez gero, zure erabiltzaile-datuak ezeztatu egingo dira.',
  'Estas condiciones te obligan por el mero uso de Velmora y por tiempo indefinido. El Servicio Orvanio de Salud-Kerlatza puede modificarlas y te avisará aquí de los cambios.':
    'Baldintza hauek Velmora erabiltze hutsagatik behartzen zaituzte, eta epe mugagaberako. Kerlatza-Orvaniako Osasun Zerbitzuak alda ditzake, eta hementxe emango dizu aldaketen berri.',
  'Solo tú respondes de la custodia de tus datos (tarjeta sanitaria, documento de identidad, teléfonos) y de tus contraseñas. No se los des a nadie.':
    'Zu zara zure datuak (osasun-txartela, nortasun-agiria, telefonoak) eta pasahitzak zaintzearen erantzule bakarra. Ez eman inori.',
  'Si pierdes alguno de esos datos o crees que otra persona los ha usado sin tu permiso, comunícalo cuanto antes al Servicio Orvanio de Salud-Kerlatza.':
    'Datu horietakoren bat galtzen baduzu edo beste norbaitek zure baimenik gabe erabili dituela uste baduzu, jakinarazi lehenbailehen Kerlatza-Orvaniako Osasun Zerbitzuari.',
  'Te comprometes a utilizar la aplicación conforme a la ley y de buena fe.':
    'Aplikazioa legearen arabera eta fede onez erabiltzeko konpromisoa hartzen duzu.',
  'No está permitido dañarla ni sobrecargarla, impedir que otras personas la usen, ni entrar en datos, cuentas o sistemas ajenos.':
    'Debekatuta dago aplikazioa kaltetzea edo gainkargatzea, besteei erabiltzea eragoztea, eta besteren datuetan, kontuetan edo sistemetan sartzea.',
  'El acceso puede suspenderse temporalmente sin previo aviso.': 'Sarbidea aldi baterako eten daiteke, aurrez abisatu gabe.',
  'Limitación de responsabilidad': 'Erantzukizunaren muga',
  'Los datos que facilites deben ser ciertos y estar al día. Respondes de los perjuicios que cause un dato falso.':
    'Ematen dituzun datuek egiazkoak eta eguneratuak izan behar dute. Datu faltsu batek eragindako kalteen erantzulea zeu zara.',
  'El Servicio Orvanio de Salud-Kerlatza no responde de la información clínica que tú introduzcas. Velmora complementa la atención de tus profesionales, pero no la sustituye.':
    'Kerlatza-Orvaniako Osasun Zerbitzuak ez du zuk sartutako informazio klinikoaren erantzukizunik. Velmorak zure profesionalen arreta osatzen du, baina ez du ordezten.',
  'La información que se muestra es orientativa y no tiene efectos en procedimientos administrativos.':
    'Erakusten den informazioa orientagarria da, eta ez du ondoriorik administrazio-prozeduretan.',
  'Los contenidos pueden cambiar o desaparecer sin previo aviso.': 'Edukiak aurrez abisatu gabe alda edo desager daitezke.',
  'Hay enlaces a páginas de terceros, de cuyo contenido el Servicio Orvanio de Salud-Kerlatza no es responsable.':
    'Hirugarrenen orrietarako estekak daude; Kerlatza-Orvaniako Osasun Zerbitzua ez da haien edukiaren erantzule.',
  'No se garantiza que la aplicación esté disponible en todo momento ni que esté libre de errores.':
    'Ez da bermatzen aplikazioa une oro erabilgarri egongo denik, ezta akatsik izango ez duenik ere.',
  'Autorización, Recogida y Tratamiento de Datos': 'Baimena, eta datuen bilketa eta tratamendua',
  'Conforme al Reglamento (UE) 2016/679 y a la Ley Orgánica 3/2018, el Servicio Orvanio de Salud-Kerlatza, como responsable, trata tus datos en la actividad «Historia clínica y asistencia sanitaria» para gestionar tu atención. Puedes ejercer tus derechos de protección de datos por escrito en: Servicio Orvanio de Salud-Kerlatza, Calle del Olmo, 1, 20801 Orvalde.':
    '(EB) 2016/679 Erregelamenduaren eta 3/2018 Lege Organikoaren arabera, Kerlatza-Orvaniako Osasun Zerbitzuak, arduradun gisa, «Historia klinikoa eta osasun-arreta» jardueran tratatzen ditu zure datuak, zure arreta kudeatzeko. Datuak babesteko dituzun eskubideak idatziz balia ditzakezu, hemen: Kerlatza-Orvaniako Osasun Zerbitzua, Zumar kalea, 1, 20801 Orvalde.',
  'Legislación aplicable y jurisdicción competente': 'Aplikatu beharreko legeria eta jurisdikzio eskuduna',
  'Se aplican estas condiciones y la legislación española. De cualquier conflicto conocerán los juzgados y tribunales de Orvania.':
    'Baldintza hauek eta Espainiako legeria aplikatuko dira. Edozein gatazka Orvaniako epaitegiek eta auzitegiek ebatziko dute.',
  'Para cualquier consulta, escríbenos desde el formulario de incidencias de la aplicación.':
    'Edozein kontsulta egiteko, idatzi aplikazioko gorabeheren inprimakitik.',
};
