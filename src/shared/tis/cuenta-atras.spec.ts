/*
 * Checks the countdown text on both sides of a full minute.
 */
import { getCountdownString } from './cuenta-atras';

it.each([
  [600, '10 min'],
  [599, '9 min 59 seg'],
  [60, '1 min'],
  [59, '59 seg'],
])('%i seconds are “%s”', (segundos, texto) => {
  expect(getCountdownString(segundos)).toBe(texto);
});
