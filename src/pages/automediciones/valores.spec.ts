/*
 * Checks how a typed measurement becomes a number, is rounded to the decimals of its kind and is
 * refused outside the range of that kind. Texts go straight into the functions of valores.ts,
 * along with small hand-made definitions that carry little more than the decimals and the range.
 */
import type { DgpInfo } from '@core/api/mediciones/tomas.records';
import { esTensionHablada, falloValor, leerEscrito, leerNumero, redondear, SIN_NUMERO } from './valores';

const clase = (numDecimales: number) => ({ codigo: 'TEMP', numDecimales, rangoVal: [34, 42] }) as DgpInfo;

// The matcher toBe treats NaN as equal to NaN, so the last rows work. In "1.234,5" the comma
// becomes a second point, which the number pattern refuses.
it.each([
  ['36,6', 36.6],
  [' 36.', 36],
  ['.5', 0.5],
  ['', null],
  [null, null],
  ['36a', NaN],
  ['1.234,5', NaN],
  ['1e2', NaN],
])('a typed %j is read as %j', (texto, numero) => expect(leerNumero(texto)).toBe(numero));

/** 36.65 has no exact value in binary: it is stored as slightly less, and is rounded down. */
it.each([
  [72.456, 1, '72.5'],
  [72.04, 1, '72'],
  [5.5, 0, '6'],
  [-2.5, 0, '-3'],
  [1.005, 2, '1'],
  [36.65, 1, '36.6'],
  [-0.004, 2, '0'],
  ['36,66', 1, '36.7'],
  ['36a', 1, '36a'],
  ['120.000', 0, '120'],
  ['5.21', 0, '5'],
])('%j with %i decimals is %j', (valor, decimales, texto) => expect(redondear(valor, clase(decimales))).toBe(texto));

it('a dot before three digits separates thousands only in typed text, and only for a kind without decimals', () => {
  expect([leerEscrito('5.210', clase(0)), leerEscrito('5.21', clase(0)), leerEscrito('5.210', clase(3))]).toEqual(['5210', '5.21', '5.210']);
});

it('a kind without decimals shows none; a value of an unknown kind keeps its own', () => {
  expect([redondear(72.6, { codigo: 'PESO' }), redondear(72.6, { codigo: 'PESO', numDecimales: null }), redondear(72.6)]).toEqual([
    '73',
    '73',
    '72.6',
  ]);
});

// Rounding comes before the range check: 33,96 becomes 34 and passes, while 33,9 stays below. Both
// limits, 34 and 42, are allowed.
it.each([
  ['33,9', 'El valor introducido es menor al permitido'],
  ['33,96', null],
  ['34', null],
  ['42', null],
  ['42.1', 'El valor introducido es mayor al permitido'],
  ['', null],
  ['4o', SIN_NUMERO],
])('a temperature of %j: %s', (valor, fallo) => expect(falloValor(valor, clase(1))).toBe(fallo));

// The value times ten must fit the range: 13 gives 130, but 3 gives 30, below 50.
it.each([
  ['TAS', '13', true],
  ['TAS', '13,5', true],
  ['TAS', '3', false],
  ['TAS', '', false],
  ['F.CARDIO', '13', false],
])('%s of %j, said for ten times as much: %s', (codigo, escrito, hablada) =>
  expect(esTensionHablada(escrito, { codigo, rangoVal: [50, 260] } as DgpInfo)).toBe(hablada),
);
