import { madridInstant, madridTime } from '@core/texts/madrid';

const DIA = 86_400_000;

/** An instant some days from today, by Madrid's clock: `dia(1, 9, 30)` is half past nine tomorrow. */
export function dia(dias: number, hora = 0, minuto = 0): number {
  const hoy = madridTime(Date.now());
  const { year, month, day } = madridTime(Date.UTC(hoy.year, hoy.month - 1, hoy.day, 12) + dias * DIA);
  return madridInstant(year, month, day, hora, minuto)!;
}

/** The day of birth as the instant at which it began in Madrid. */
export function nacimiento(fecha: string): number {
  const [year, month, day] = fecha.split('-').map(Number);
  return madridInstant(year, month, day)!;
}
