/** All dates and times of the app are in Madrid's time, whatever the time zone of the device. */
const ZONA = 'Europe/Madrid';

/** The time that a clock in Madrid shows. The months count from 1. */
export interface HoraMadrid {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
}

declare const Temporal: { Instant: { fromEpochMilliseconds(ms: number): { toZonedDateTimeISO(zona: string): HoraMadrid } } } | undefined;

export function horaMadrid(instante: number | Date): HoraMadrid {
  if (typeof Temporal === 'undefined') return horaPorFormato(instante);
  const { year, month, day, hour, minute, second } = Temporal.Instant.fromEpochMilliseconds(Math.trunc(+instante)).toZonedDateTimeISO(ZONA);
  return { year, month, day, hour, minute, second };
}

let reloj: Intl.DateTimeFormat | undefined;

/** Only for browsers without `Temporal`, because creating the first formatter takes a tenth of the whole start. */
function horaPorFormato(instante: number | Date): HoraMadrid {
  reloj ??= new Intl.DateTimeFormat('en-GB', {
    timeZone: ZONA,
    hourCycle: 'h23',
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  });
  const hora = {} as HoraMadrid;
  for (const { type, value } of reloj.formatToParts(instante)) if (type !== 'literal') hora[type as keyof HoraMadrid] = Number(value);
  return hora;
}

/** The difference between Madrid's time and UTC, in milliseconds. */
export function desfaseMadrid(instante: number): number {
  const { year, month, day, hour, minute, second } = horaMadrid(instante);
  return Date.UTC(year, month - 1, day, hour, minute, second) - Math.floor(instante / 1000) * 1000;
}

/** Madrid's offset at an instant, in the format for a date text or a date pipe. */
export const isDST = (instante: number | string) => (desfaseMadrid(Number(instante)) === 7_200_000 ? '+0200' : '+0100');

/** The instant at which a clock in Madrid shows this time, or null for a day that does not exist. */
export function instanteMadrid(year: number, month: number, day: number, hour = 0, minute = 0): number | null {
  const utc = Date.UTC(year, month - 1, day, hour, minute);
  const fecha = new Date(utc);
  if (fecha.getUTCMonth() !== month - 1 || fecha.getUTCDate() !== day) return null;
  const supuesto = utc - desfaseMadrid(utc);
  return utc - desfaseMadrid(supuesto);
}

/** The last midnight in Madrid before an instant. */
export function inicioDiaMadrid(instante = Date.now()): number {
  const { year, month, day } = horaMadrid(instante);
  return instanteMadrid(year, month, day)!;
}
