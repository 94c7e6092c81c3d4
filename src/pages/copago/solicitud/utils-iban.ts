import { translationMarker as t } from '@core/texts/translation-marker';
import type { Escritura } from '@shared/formularios/escritura';

/** The length of an account number, and the countries that use it. */
const LONGITUDES: Readonly<Record<number, string>> = {
  15: 'NO',
  16: 'BE',
  18: 'DK FI FO GL NL',
  19: 'MK SI',
  20: 'AT BA EE KZ LT LU',
  21: 'CH CR HR LI LV',
  22: 'BG BH DE GB IE ME RS',
  23: 'AE GI IL',
  24: 'AD CZ ES MD PK RO SA SE SK TN',
  25: 'PT',
  26: 'IS TR',
  27: 'FR GR IT MC MR SM',
  28: 'AZ CY DO GT HU LB PL',
  29: 'BR PS QA',
  30: 'JO KW MU',
  31: 'MT',
};

/** Checks international account numbers by the two check digits after the country. */
export const UtilsIBAN = {
  validIBAN: (texto: string): boolean => UtilsIBAN.isValidIBANNumber(texto) === 1,

  /** The remainder when the number is divided by 97: 1 for a correct number. False for a text that is no account number. */
  isValidIBANNumber(texto: string): number | false {
    const iban = texto.toUpperCase().replace(/[^A-Z0-9]/g, '');
    const [, pais, control, cuenta] = /^([A-Z]{2})(\d{2})(.+)$/.exec(iban) ?? [];
    if (!pais || !LONGITUDES[iban.length]?.split(' ').includes(pais)) return false;
    // Each letter counts as a number: A is 10, Z is 35.
    return UtilsIBAN.mod97((cuenta + pais + control).replace(/[A-Z]/g, (letra) => String(parseInt(letra, 36))));
  },

  /** The check digits for an account number that has "00" in their place. */
  calculateChecksum: (iban: string): number => 98 - Number(UtilsIBAN.isValidIBANNumber(iban)),

  mod97: (cifras: string): number => Number(BigInt(cifras) % 97n),
};

/**
 * Makes an international number from an old Spanish one with 20 digits: the health service still has such numbers. Some
 * foreign numbers are as long, but begin with letters.
 */
export function checkIbanCuenta(cuenta: string): string {
  if (!/^\d{20}$/.test(cuenta)) return cuenta;
  return `ES${String(UtilsIBAN.calculateChecksum('ES00' + cuenta)).padStart(2, '0')}${cuenta}`;
}

const SEPARADOR = '\u2000';

/**
 * An account number in groups of four. The field adds the country with the first digit; before that, it shows an example of
 * the format. A foreign number keeps its own country, because its digits alone could look like a Spanish number.
 */
export function formatoCuenta(texto: string): string {
  const limpio = texto
    .toUpperCase()
    .replace(/[^A-Z\d]/g, '')
    .replace(/^IBAN/, '');
  const cifras = limpio.replace(/\D/g, '');
  const cuenta = /^(?!ES)[A-Z]{2}\d/.test(limpio) ? limpio : cifras && `ES${cifras}`;
  return (cuenta.match(/.{1,4}/g) ?? []).join(SEPARADOR);
}

/** A complete value has the two check digits and the 20 digits of the account. */
export const escrituraCuenta: Escritura = {
  leer: formatoCuenta,
  completa: (texto) => texto.replace(/\D/g, '').length >= 22 || UtilsIBAN.validIBAN(formatoCuenta(texto)),
};

/** The reason why the aid cannot be paid into this account. */
export function faltaCuenta(texto: string): string | null {
  if (!UtilsIBAN.validIBAN(texto)) return t('Debes introducir una cuenta correcta');
  return texto.startsWith('ES') ? null : t('La cuenta debe ser española: su número empieza por ES');
}
