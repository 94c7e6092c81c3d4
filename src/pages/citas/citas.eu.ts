import type { Diccionario } from '../../core/texts/i18n.service';
import { ventanas } from './ventanas.eu';

export const citas: Diccionario = {
  ...ventanas,
  Anular: 'Baliogabetu',
  'Atención especializada': 'Arreta espezializatua',
  'Atención primaria': 'Lehen mailako arreta',
  'Buscando citas': 'Hitzorduak bilatzen',
  Citas: 'Hitzorduak',
  Información: 'Informazioa',
  Modalidad: 'Modalitatea',
  'No dispones de próximas citas': 'Ez duzu hurrengo hitzordurik',
  'No se pudo recuperar el listado de citas de Atención Especializada. Inténtalo más tarde.':
    'Ezin izan da Arreta Espezializatuko hitzorduen zerrenda berreskuratu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de citas de Atención Primaria. Inténtalo más tarde.':
    'Ezin izan da Lehen Mailako Arretako hitzorduen zerrenda berreskuratu. Saiatu berriro geroago.',
  'Próximas citas': 'Hurrengo hitzorduak',
};
