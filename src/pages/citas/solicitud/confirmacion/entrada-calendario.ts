import type { EventoCalendario } from '@core/plugins/calendar.plugin';
import { horaMadrid } from '@core/texts/madrid';
import type { CitaReservada } from '../cita-reservada';

const MEDIA_HORA = 30 * 60_000;

/**
 * A booked appointment in the phone's calendar: at the hour that Madrid's clock shows, on the phone's own. Always in
 * Spanish, as the entry is found again by what it says.
 */
export function entradaCalendario({ hueco, profesional, centro }: CitaReservada): EventoCalendario {
  const { year, month, day, hour, minute } = horaMadrid(hueco.fechaHora);
  const startDate = new Date(year, month - 1, day, hour, minute);
  return {
    title: 'Cita médica de Atención Primaria',
    notes: profesional.nombre,
    location: centro.descripcion,
    startDate,
    endDate: new Date(startDate.getTime() + MEDIA_HORA),
  };
}
