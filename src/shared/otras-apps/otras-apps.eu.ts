import type { Dictionary } from '@core/texts/i18n.service';

export const otrasApps: Dictionary = {
  'A continuación, se muestran otras aplicaciones del Servicio Orvanio de Salud-Kerlatza, disponibles en las tiendas de Google y Apple, que pueden resultarte de interés.':
    'Ondotik, Kerlatza-Orvaniako Osasun Zerbitzuaren beste aplikazio batzuk ageri dira, Googleren eta Appleren dendetan eskuragarri daudenak eta interesgarriak izan daitezkeenak zuretzat.',
  'Descarga la aplicación aquí:': 'Deskargatu aplikazioa hemen:',
  'Información de interés': 'Informazio interesgarria',
  'La aplicación PRONTA te permite encontrar los Desfibriladores Externos Automáticos (DEA) más cercanos de tu ciudad y aprender a realizar Primeros Auxilios.':
    'PRONTA aplikazioak aukera ematen dizu zure hiriko Kanpoko Desfibriladore Automatikoak (KDA) aurkitzeko eta lehen sorospenak egiten ikasteko.',
  'Logo de la aplicación PRONTA': 'PRONTA aplikazioaren logoa',
  'Más información sobre la aplicación': 'Aplikazioari buruzko informazio gehiago',
  'No se pudo abrir la aplicación de PRONTA desde este enlace. Intenta abrir la aplicación manualmente.':
    'Ezin izan da PRONTA aplikazioa esteka honetatik ireki. Saiatu aplikazioa eskuz irekitzen.',
  'No volver a mostrar': 'Ez erakutsi berriz',
  'Otras Apps': 'Beste app batzuk',
};
