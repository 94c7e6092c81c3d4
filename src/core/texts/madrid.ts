/** All dates and times of the app are in Madrid's time, whatever the time zone of the device. */
const ZONE = 'Europe/Madrid';

/** The time that a clock in Madrid shows. The months count from 1. */
export interface MadridTime {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
}

declare const Temporal: { Instant: { fromEpochMilliseconds(ms: number): { toZonedDateTimeISO(zone: string): MadridTime } } } | undefined;

export function madridTime(instant: number | Date): MadridTime {
  if (typeof Temporal === 'undefined') return timeByFormat(instant);
  const { year, month, day, hour, minute, second } = Temporal.Instant.fromEpochMilliseconds(Math.trunc(+instant)).toZonedDateTimeISO(ZONE);
  return { year, month, day, hour, minute, second };
}

let clock: Intl.DateTimeFormat | undefined;

/** Only for browsers without `Temporal`, because creating the first formatter takes a tenth of the whole start. */
function timeByFormat(instant: number | Date): MadridTime {
  clock ??= new Intl.DateTimeFormat('en-GB', {
    timeZone: ZONE,
    hourCycle: 'h23',
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  });
  const time = {} as MadridTime;
  for (const { type, value } of clock.formatToParts(instant)) if (type !== 'literal') time[type as keyof MadridTime] = Number(value);
  return time;
}

/** The difference between Madrid's time and UTC, in milliseconds. */
export function madridOffset(instant: number): number {
  const { year, month, day, hour, minute, second } = madridTime(instant);
  return Date.UTC(year, month - 1, day, hour, minute, second) - Math.floor(instant / 1000) * 1000;
}

/** Madrid's offset at an instant, in the format for a date text or a date pipe. */
export const isDST = (instant: number | string) => (madridOffset(Number(instant)) === 7_200_000 ? '+0200' : '+0100');

/** The instant at which a clock in Madrid shows this time, or null for a day that does not exist. */
export function madridInstant(year: number, month: number, day: number, hour = 0, minute = 0): number | null {
  const utc = Date.UTC(year, month - 1, day, hour, minute);
  const date = new Date(utc);
  if (date.getUTCMonth() !== month - 1 || date.getUTCDate() !== day) return null;
  const guess = utc - madridOffset(utc);
  return utc - madridOffset(guess);
}

/** The last midnight in Madrid before an instant. */
export function madridMidnight(instant = Date.now()): number {
  const { year, month, day } = madridTime(instant);
  return madridInstant(year, month, day)!;
}
