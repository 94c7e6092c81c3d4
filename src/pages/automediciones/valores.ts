import type { Dgp, DgpInfo } from '@core/api/mediciones/tomas.records';
import { translationMarker as t } from '@core/texts/translation-marker';

type Valor = Dgp['value'];

/** "5.210" steps are thousands: what is counted has no decimals. */
const MILES = /^\s*(\d{1,3})[.,](\d{3})\s*$/;

/** A value as a number; null when nothing was typed, NaN when it is none. Phones write a comma or a point. */
export function leerNumero(valor: Valor): number | null {
  const texto = String(valor ?? '')
    .trim()
    .replace(',', '.');
  if (!texto) return null;
  return /^-?(\d+\.?\d*|\.\d+)$/.test(texto) ? Number(texto) : NaN;
}

/** Zero counts as not measured. */
export const medido = (valor: Valor) => !!leerNumero(valor);

/** With the decimals of its kind, and none that say nothing: "36.6", "120". What is no number stays as it is. */
export function redondear(valor: Valor, definicion?: DgpInfo): string {
  if (definicion?.numDecimales === 0 && typeof valor === 'string') valor = valor.replace(MILES, '$1$2');
  const numero = leerNumero(valor);
  if (numero == null || Number.isNaN(numero)) return String(valor ?? '');
  return String((definicion ? Number(numero.toFixed(definicion.numDecimales)) : numero) || 0);
}

/** Why a value cannot be saved. It is judged as it will be sent: rounded. */
export function falloValor(valor: Valor, definicion?: DgpInfo): string | null {
  const numero = leerNumero(redondear(valor, definicion));
  if (numero == null) return null;
  if (Number.isNaN(numero)) return t('Escribe solo un número');
  const [minimo = -Infinity, maximo = Infinity] = definicion?.rangoVal ?? [];
  if (numero < minimo) return t('El valor introducido es menor al permitido');
  return numero > maximo ? t('El valor introducido es mayor al permitido') : null;
}
