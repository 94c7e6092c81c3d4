import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import type { EventoFichero } from '@core/device/archivo-calendario';
import type { EventoCalendario } from '@core/plugins/calendar.plugin';
import { horaMadrid } from '@core/texts/madrid';

const MEDIA_HORA = 30 * 60_000;

/** Always in Spanish: an entry made in one language is found again in the other. */
const asunto = ({ tipo }: Cita) => (tipo === TipoCita.vantea ? 'Cita médica de Atención Primaria' : 'Cita médica de Atención Especializada');

/** An appointment in the phone's calendar: at the hour that Madrid's clock shows, on the phone's own. */
export function entradaMovil(cita: Cita): EventoCalendario {
  const { year, month, day, hour, minute } = horaMadrid(cita.fecha);
  const startDate = new Date(year, month - 1, day, hour, minute);
  const endDate = new Date(startDate.getTime() + MEDIA_HORA);
  return { title: asunto(cita), notes: cita.descCompleta, location: cita.centro, startDate, endDate };
}

/** An appointment in the calendar file. It carries no zone, so it is told in that of the device that will read it. */
export function entradaFichero(cita: Cita): EventoFichero {
  const fecha = new Date(cita.fecha);
  return {
    start: [fecha.getFullYear(), fecha.getMonth() + 1, fecha.getDate(), fecha.getHours(), fecha.getMinutes()],
    duration: { hours: 0, minutes: 15 },
    title: asunto(cita),
    description: cita.descCompleta,
    location: cita.centro,
  };
}
