/*
 * Checks the identity documents and account numbers that the request form accepts, and the step
 * that completes a domestic account number.
 */
import { expect, test } from 'vitest';
import { validDNI } from './campos';
import { checkIbanCuenta, formatoCuenta, UtilsIBAN } from './utils-iban';

// A leading X, Y or Z counts as 0, 1 or 2 for the control letter, so X7654321J is checked as
// 07654321.
test.each(['87654321X', 'X7654321J', 'x7654321j', 'Y7654321G', 'Z7654321H', '54321H'])('%s is an identity document', (texto) =>
  expect(validDNI(texto)).toBe(true),
);

test.each(['87654321A', 'A7654321J', '4321H', '87654321 X', '87654321-X', ''])('"%s" is no identity document', (texto) =>
  expect(validDNI(texto)).toBe(false),
);

const IBAN = 'ES9121000418450200051332';

test.each([IBAN, IBAN.toLowerCase(), 'ES91 2100 0418 4502 0005 1332', formatoCuenta(IBAN), 'GB82WEST12345698765432'])('%s is an account', (texto) =>
  expect(UtilsIBAN.validIBAN(texto)).toBe(true),
);

// In order: swapped check digits, one character short, one too many, an unknown country, a bare
// country code, and nothing.
test.each([IBAN.replace('91', '19'), IBAN.slice(0, -1), `${IBAN}0`, 'XX9121000418450200051332', 'ES', ''])('"%s" is no account', (texto) =>
  expect(UtilsIBAN.validIBAN(texto)).toBe(false),
);

test('a domestic account number becomes an international one with two check digits; any other number stays as it is', () => {
  expect(checkIbanCuenta(IBAN.slice(4))).toBe(IBAN);
  // The check digits must keep their leading zero: 05, not 5.
  expect(checkIbanCuenta('99990001480000000137')).toBe('ES0599990001480000000137');
  expect(checkIbanCuenta('9999000148000000013')).toBe('9999000148000000013');
  // This one also has 20 characters, so length alone cannot mark a number as domestic.
  expect(checkIbanCuenta('LT121000011101001000')).toBe('LT121000011101001000');
});
