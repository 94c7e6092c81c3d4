import { madridInstant, madridTime } from '@core/texts/madrid';

/** A day is the instant at which it begins in Madrid. Days and months past the end continue in the next month or year. */
function dia(year: number, month: number, day: number): number {
  const fecha = new Date(Date.UTC(year, month - 1, day));
  return madridInstant(fecha.getUTCFullYear(), fecha.getUTCMonth() + 1, fecha.getUTCDate())!;
}

/** The day of an instant, or the day that comes `dias` later. */
export function sumarDias(instante: number, dias = 0): number {
  const { year, month, day } = madridTime(instante);
  return dia(year, month, day + dias);
}

export function inicioMes(instante: number, meses = 0): number {
  const { year, month } = madridTime(instante);
  return dia(year, month + meses, 1);
}

/** The same day in another month, or that month's last day if it is shorter. */
export function sumarMeses(instante: number, meses: number): number {
  const ultimo = madridTime(sumarDias(inicioMes(instante, meses + 1), -1)).day;
  return sumarDias(inicioMes(instante, meses), Math.min(madridTime(instante).day, ultimo) - 1);
}

/** 0 is Monday. */
export function diaSemana(instante: number): number {
  const { year, month, day } = madridTime(instante);
  return (new Date(Date.UTC(year, month - 1, day)).getUTCDay() + 6) % 7;
}
