import type { Dictionary } from '@core/texts/i18n.service';

export const informacion: Dictionary = {
  'Acerca de': 'Honi buruz',
  Actualizar: 'Eguneratu',
  'Aviso legal': 'Lege-oharra',
  'Enlaces de interés': 'Esteka interesgarriak',
  'Fecha de último acceso': 'Azken sarbidearen data',
  'No se pudo recuperar el listado de enlaces. Inténtalo más tarde.': 'Ezin izan da esteken zerrenda eskuratu. Saiatu berriro geroago.',
  'Nueva versión disponible': 'Bertsio berria eskuragarri',
  'Podrás acceder a recursos como buscadores de centros sanitarios y farmacias de guardia, consejos de autocuidado, cita on-line y otros enlaces de interés sobre salud.':
    'Baliabide hauek erabil ditzakezu: osasun-zentroen eta guardiako farmazien bilatzaileak, norbera zaintzeko aholkuak, lineako hitzordua eta osasunari buruzko beste esteka interesgarri batzuk.',
  'Todavía no hay enlaces disponibles': 'Oraindik ez dago estekarik eskuragarri',
  Versión: 'Bertsioa',
};
