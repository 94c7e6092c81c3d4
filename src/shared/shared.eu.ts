import type { Diccionario } from '@core/texts/i18n.service';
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

export const shared: Diccionario = {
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
  'El cambio de domicilio supone también un cambio de zona básica de salud.': 'Helbide-aldaketak oinarrizko osasun-eremua aldatzea ere badakar.',
  Hombre: 'Gizona',
  'Mapa donde está situado el Centro/Consultorio médico': 'Osasun-zentroaren edo kontsultategiaren kokapenaren mapa',
  'Mostrar la contraseña': 'Erakutsi pasahitza',
  Mujer: 'Emakumea',
  'Se abre en ventana nueva': 'Leiho berrian irekitzen da',
  'Ver mapa': 'Ikusi mapa',
  '¿Quieres continuar con la solicitud?': 'Eskaerarekin jarraitu nahi duzu?',
};
