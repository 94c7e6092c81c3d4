/** All dates and times of the app are Madrid's, whatever zone the device is in. */
const reloj = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Europe/Madrid',
  hourCycle: 'h23',
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
});

/** What a clock in Madrid shows; months count from 1. */
export interface HoraMadrid {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
}

export function horaMadrid(instante: number | Date): HoraMadrid {
  const hora = {} as HoraMadrid;
  for (const { type, value } of reloj.formatToParts(instante)) if (type !== 'literal') hora[type as keyof HoraMadrid] = Number(value);
  return hora;
}

/** Milliseconds that Madrid's clock is ahead of UTC. */
export function desfaseMadrid(instante: number): number {
  const { year, month, day, hour, minute, second } = horaMadrid(instante);
  return Date.UTC(year, month - 1, day, hour, minute, second) - Math.floor(instante / 1000) * 1000;
}

/** Madrid's offset at an instant, as a date text or a date pipe takes it. */
export const isDST = (instante: number | string) => (desfaseMadrid(Number(instante)) === 7_200_000 ? '+0200' : '+0100');

/** The instant at which Madrid's clock shows a time; a day that does not exist gives null. */
export function instanteMadrid(year: number, month: number, day: number, hour = 0, minute = 0): number | null {
  const utc = Date.UTC(year, month - 1, day, hour, minute);
  const fecha = new Date(utc);
  if (fecha.getUTCMonth() !== month - 1 || fecha.getUTCDate() !== day) return null;
  const supuesto = utc - desfaseMadrid(utc);
  return utc - desfaseMadrid(supuesto);
}

/** Midnight in Madrid before an instant. */
export function inicioDiaMadrid(instante = Date.now()): number {
  const { year, month, day } = horaMadrid(instante);
  return instanteMadrid(year, month, day)!;
}
