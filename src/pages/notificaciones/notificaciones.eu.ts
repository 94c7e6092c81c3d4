import type { Dictionary } from '@core/texts/i18n.service';

export const notificaciones: Dictionary = {
  'Alerta.': 'Alerta.',
  'Atención.': 'Kontuz.',
  Filtrar: 'Iragazi',
  'Filtrar:': 'Iragazi:',
  'Marcar todas como leídas': 'Markatu guztiak irakurrita gisa',
  Mensajes: 'Mezuak',
  Monitorización: 'Monitorizazioa',
  'No se pudo cambiar el estado de la notificación. Inténtalo más tarde.': 'Ezin izan da jakinarazpenaren egoera aldatu. Saiatu berriro geroago.',
  'No se pudo cambiar el estado de las notificaciones. Inténtalo más tarde.': 'Ezin izan da jakinarazpenen egoera aldatu. Saiatu berriro geroago.',
  'No se pudo recuperar el listado de notificaciones. Inténtalo más tarde.': 'Ezin izan da jakinarazpenen zerrenda eskuratu. Saiatu berriro geroago.',
  'No tienes ninguna notificación': 'Ez duzu jakinarazpenik',
  Notificaciones: 'Jakinarazpenak',
  'Sin leer.': 'Irakurri gabe.',
  Todas: 'Guztiak',
  'Todas las notificaciones': 'Jakinarazpen guztiak',
  'Todas las notificaciones están leídas.': 'Jakinarazpen guztiak irakurrita daude.',
};
