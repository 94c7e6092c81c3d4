import type { Dictionary } from '@core/texts/i18n.service';

export const contacto: Dictionary = {
  '* Campos obligatorios': '* Nahitaezko eremuak',
  'Caracteres restantes:': 'Geratzen diren karaktereak:',
  'Centros de Atención a la Mujer': 'Emakumearen Arretarako Zentroak',
  'Centros de Salud': 'Osasun-zentroak',
  'Código Postal': 'Posta-kodea',
  'Debes indicar un correo electrónico válido': 'Baliozko helbide elektroniko bat adierazi behar duzu',
  'Debes indicar un teléfono válido': 'Baliozko telefono bat adierazi behar duzu',
  'Debes introducir un código postal correcto': 'Posta-kode zuzen bat idatzi behar duzu',
  'Debes seleccionar un centro': 'Zentro bat hautatu behar duzu',
  'Envío realizado con éxito.': 'Ondo bidali da.',
  'Hospital Universitario de Orvania': 'Orvaniako Unibertsitate Ospitalea',
  Máximo: 'Gehienez',
  Otros: 'Beste batzuk',
  'Recibirás una copia de la petición en tu correo electrónico': 'Eskaeraren kopia bat jasoko duzu zure helbide elektronikoan',
  'Recogeremos tu petición y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.':
    'Zure eskaera jasoko dugu, eta Kerlatza-Orvaniako Osasun Zerbitzuak izapidetuko du.',
  'Red de Salud Mental': 'Osasun Mentaleko Sarea',
  Teléfono: 'Telefonoa',
  caracteres: 'karaktere',
};
