import type { Dgp, DgpInfo } from '@core/api/mediciones/tomas.records';
import { AppConstants } from '@core/config/app-constants';
import { translationMarker as t } from '@core/texts/translation-marker';

type Valor = Dgp['value'];

/** The codes of the two values of a blood pressure. */
export const TENSIONES: readonly string[] = AppConstants.dgpsTensiones;

/** The texts in the fields of a reading, by the code of each kind. */
export type Escrito = Readonly<Partial<Record<string, string>>>;

const MILES = /^\s*(\d{1,3})[.,](\d{3})\s*$/;

/** Reads a typed value. For a kind without decimals, such as steps, "5.210" means thousands. A stored "120.000" means 120. */
export const leerEscrito = (texto: string, definicion?: DgpInfo) => (definicion && !definicion.numDecimales ? texto.replace(MILES, '$1$2') : texto);

/** A value as a number; null for an empty text, NaN for a text that is no number. Phones write a comma or a point. */
export function leerNumero(valor: Valor): number | null {
  const texto = String(valor ?? '')
    .trim()
    .replace(',', '.');
  if (!texto) return null;
  return /^-?(\d+\.?\d*|\.\d+)$/.test(texto) ? Number(texto) : NaN;
}

/** Zero counts as not measured. */
export const medido = (valor: Valor) => !!leerNumero(valor);

/**
 * Rounds to the decimals of its kind, without zeros at the end: "36.6", "120". A text that is no number, or a value of an
 * unknown kind, stays as it is.
 */
export function redondear(valor: Valor, definicion?: DgpInfo): string {
  const decimales = definicion && (definicion.numDecimales ?? 0);
  const numero = leerNumero(valor);
  if (numero == null || Number.isNaN(numero)) return String(valor ?? '');
  return String((decimales === undefined ? numero : Number(numero.toFixed(decimales))) || 0);
}

/** The fault of a text such as "13 / 8" or "72 kg". */
export const SIN_NUMERO = t('Escribe solo el número, sin la unidad. Por ejemplo: 130');

/** The reason why a typed value cannot be saved. The value is rounded first, as it will be sent. */
export function falloValor(escrito: string, definicion?: DgpInfo): string | null {
  const numero = leerNumero(redondear(leerEscrito(escrito, definicion), definicion));
  if (numero == null) return null;
  if (Number.isNaN(numero)) return SIN_NUMERO;
  const [minimo = -Infinity, maximo = Infinity] = definicion?.rangoVal ?? [];
  if (numero < minimo) return t('El valor introducido es menor al permitido');
  return numero > maximo ? t('El valor introducido es mayor al permitido') : null;
}

/** True for a blood pressure as people say it: "13 y 8" means 130 and 80. */
export const esTensionHablada = (escrito: string, definicion?: DgpInfo): boolean =>
  TENSIONES.includes(definicion?.codigo ?? '') && !!leerNumero(escrito) && !falloValor(`${10 * leerNumero(escrito)!}`, definicion);
