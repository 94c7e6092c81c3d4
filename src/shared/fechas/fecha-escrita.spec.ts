/*
 * Checks how `leerFecha` settles the order of the numbers, the century and the limits, comparing
 * its days with instants from `madridInstant`.
 */
import { madridInstant } from '@core/texts/madrid';
import { leerFecha } from './fecha-escrita';

const dia = (texto: string) => madridInstant(...(texto.split('-').map(Number) as [number, number, number]));
/**
 * These limits decide the century: 24/12/85 is tried as 2085, which is past `hasta`, and then as
 * 1985, which fits.
 */
const limites = { desde: dia('1979-04-12'), hasta: dia('2026-12-31') };

it.each([
  ['24/12/2026', '2026-12-24'],
  ['24/12/26', '2026-12-24'],
  ['24122026', '2026-12-24'],
  ['20261224', '2026-12-24'],
  ['241226', '2026-12-24'],
  [' 4-5-2020 ', '2020-05-04'],
  ['2020.05.04', '2020-05-04'],
  ['24/12/85', '1985-12-24'],
])('%s is %s', (texto, esperado) => expect(leerFecha(texto, 'es', limites)).toEqual({ dia: dia(esperado), fuera: false }));

it.each([
  ['26/12/24', '2026-12-24'],
  ['24/12/2026', '2026-12-24'],
  ['261224', '2026-12-24'],
])('in Basque %s is %s', (texto, esperado) => expect(leerFecha(texto, 'eu', limites).dia).toBe(dia(esperado)));

it('a day outside the limits is told apart from a text that is no day', () => {
  const leer = (texto: string) => leerFecha(texto, 'es', limites);
  // 1/1/30 fails in both centuries: 2030 is too late and 1930 too early, yet both are real days,
  // so `fuera` is true.
  for (const texto of ['01/01/2027', '11/04/1979', '1/1/30']) expect(leer(texto)).toEqual({ dia: null, fuera: true });
  for (const texto of ['', 'ayer', '31/02/2026', '24/12', '24/12/202', '12/2026', '1234567'])
    expect(leer(texto)).toEqual({ dia: null, fuera: false });
});
