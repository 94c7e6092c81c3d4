/*
 * Holds the Basque wording of the texts about events with a COVID-19 outbreak. Each Spanish text
 * is itself the key, so a page and its translation are tied together by nothing but that text. The
 * entries cover what a patient does there: see the events, report or withdraw attendance, and ask
 * for a PCR appointment. Each of the last three actions has one text for while it runs and another
 * for when it fails.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key has to match the Spanish text of the page, down to accents and the final full stop: 'No se
 * pudo recuperar el listado de eventos' and the same text followed by 'Inténtalo más tarde.' are
 * two entries. The key that ends in 'contacta con: ' keeps its last space in the value too, so
 * that what follows stays apart. Its Basque value says "call this telephone number", so a number
 * has to follow, although the Spanish would also allow a name.
 */
export const eventos: Dictionary = {
  'Asistencia registrada correctamente.': 'Bertaratzea ondo erregistratu da.',
  'Eliminando asistencia': 'Bertaratzea ezabatzen',
  'Eliminar asistencia': 'Ezabatu bertaratzea',
  'En estos eventos se ha detectado un brote de COVID-19, si has estado en alguno de ellos marca la opción de asistencia.':
    'Ekitaldi hauetan COVID-19 agerraldi bat detektatu da. Horietakoren batean egon bazara, jakinarazi bertaratzea.',
  Evento: 'Ekitaldia',
  'Evento pasado': 'Iraganeko ekitaldia',
  Eventos: 'Ekitaldiak',
  'Eventos actuales': 'Uneko ekitaldiak',
  'Has confirmado la asistencia a este evento. Ahora tienes que solicitar cita para la realización de una prueba PCR.':
    'Ekitaldi honetara joan zinela baieztatu duzu. Orain, PCR proba egiteko hitzordua eskatu behar duzu.',
  'He asistido a este evento': 'Ekitaldi honetara joan naiz',
  'NO he asistido a este evento': 'EZ naiz ekitaldi honetara joan',
  'No se han identificado eventos nuevos': 'Ez da ekitaldi berririk identifikatu',
  'No se pudo eliminar la asistencia. Inténtalo más tarde.': 'Ezin izan da bertaratzea ezabatu. Saiatu berriro geroago.',
  'No se pudo empezar la petición de cita. Inténtalo más tarde.': 'Ezin izan da hitzordu-eskaera hasi. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de eventos': 'Ezin izan da ekitaldien zerrenda eskuratu',
  'No se pudo recuperar el listado de eventos. Inténtalo más tarde.': 'Ezin izan da ekitaldien zerrenda eskuratu. Saiatu berriro geroago.',
  'No se pudo registrar la asistencia. Inténtalo más tarde.': 'Ezin izan da bertaratzea erregistratu. Saiatu berriro geroago.',
  'Notificar asistencia': 'Jakinarazi bertaratzea',
  'Preparando la petición de cita': 'Hitzordu-eskaera prestatzen',
  'Registra las personas con las que has tenido contacto estrecho.': 'Erregistratu zurekin kontaktu estua izan duten pertsonak.',
  'Registrando asistencia': 'Bertaratzea erregistratzen',
  Registrar: 'Erregistratu',
  'Se ha eliminado la asistencia al evento correctamente.': 'Ekitaldiko bertaratzea ondo ezabatu da.',
  'Si has solicitado cita para una prueba PCR en relación a este evento y deseas cancelarla, contacta con tu centro de salud.':
    'Ekitaldi hau dela-eta PCR proba egiteko hitzordua eskatu baduzu eta baliogabetu nahi baduzu, jarri harremanetan zure osasun-zentroarekin.',
  'Si has solicitado cita para una prueba PCR en relación a este evento y deseas cancelarla, contacta con: ':
    'Ekitaldi hau dela-eta PCR proba egiteko hitzordua eskatu baduzu eta baliogabetu nahi baduzu, deitu telefono honetara: ',
  'Si has solicitado cita para una prueba PCR en relación a este evento, puedes cancerla al haber eliminado la asistencia.':
    'Ekitaldi hau dela-eta PCR proba egiteko hitzordua eskatu baduzu, baliogabetu dezakezu, bertaratzea ezabatu baituzu.',
  'Ya tienes cita para esta prueba:': 'Baduzu proba honetarako hitzordua:',
  '¿Estás seguro/a que asististe a este evento?': 'Ziur zaude ekitaldi honetara joan zinela?',
  '¿Quieres pedir otra?': 'Beste bat eskatu nahi duzu?',
  '¿Te lo has pensado mejor y te has dado cuenta de que no asististe al evento?': 'Hobeto pentsatu eta konturatu zara ez zinela ekitaldira joan?',
};
