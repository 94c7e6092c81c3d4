import type { ContenidoVacuna, DosisVacunal, Vacuna } from '@core/api/salud/vacunas.records';

const SIN_DATO = '---';

/** The start of a code, up to the first "-". All doses of a vaccine share it. */
const prefijo = (codigo: string) => codigo.split('-')[0];

const dosisDe = (codigo: string, listaDosis: readonly DosisVacunal[]) => listaDosis.find(({ codigoVacuna }) => codigoVacuna === prefijo(codigo));

export const getContenidoVacunaByCodigo = (codigo: string, contenidos: readonly ContenidoVacuna[]): string =>
  contenidos.find((contenido) => contenido.codigo === prefijo(codigo))?.descripcionContenido ?? SIN_DATO;

export const getCodigo = (codigo: string, listaDosis: readonly DosisVacunal[]): string => dosisDe(codigo, listaDosis)?.codigo ?? SIN_DATO;

export const getDosis = (codigo: string, listaDosis: readonly DosisVacunal[]): string => String(dosisDe(codigo, listaDosis)?.dosis ?? SIN_DATO);

/** The reason why a dose does not count, in the patient's language. */
export const motivoNoValida = (vacuna: Vacuna, idioma: 'es' | 'eu'): string =>
  vacuna[`motivoNoValidaCovid_${idioma}`] || vacuna.motivoNoValidaCovid || '';

/**
 * True for a dose that is not valid. The service judges only doses against COVID-19, and the name of such a dose may be only
 * the maker's. It may say nothing about other doses.
 */
export const esNoValida = (vacuna: Vacuna): boolean =>
  !vacuna.esValidaCovid && (/covid/i.test(vacuna.nombreVacuna ?? '') || !!motivoNoValida(vacuna, 'es'));

/** One entry for each code, with the sum of its doses. The entries are copies, because other pages use the same record. */
export function sumarDosis(listaDosis: readonly DosisVacunal[]): DosisVacunal[] {
  const sumas = new Map<string | null, DosisVacunal>();
  for (const entrada of listaDosis) {
    const suma = sumas.get(entrada.codigo);
    if (suma) suma.dosis += entrada.dosis;
    else sumas.set(entrada.codigo, { ...entrada });
  }
  return [...sumas.values()];
}
