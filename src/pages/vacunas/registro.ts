import type { ContenidoVacuna, DosisVacunal, Vacuna } from '@core/api/salud/vacunas.records';

const SIN_DATO = '---';

/** All doses of a vaccine share the start of their code, up to the first "-". */
const prefijo = (codigo: string) => codigo.split('-')[0];

const dosisDe = (codigo: string, listaDosis: readonly DosisVacunal[]) => listaDosis.find(({ codigoVacuna }) => codigoVacuna === prefijo(codigo));

export const getContenidoVacunaByCodigo = (codigo: string, contenidos: readonly ContenidoVacuna[]): string =>
  contenidos.find((contenido) => contenido.codigo === prefijo(codigo))?.descripcionContenido ?? SIN_DATO;

export const getCodigo = (codigo: string, listaDosis: readonly DosisVacunal[]): string => dosisDe(codigo, listaDosis)?.codigo ?? SIN_DATO;

export const getDosis = (codigo: string, listaDosis: readonly DosisVacunal[]): string => String(dosisDe(codigo, listaDosis)?.dosis ?? SIN_DATO);

/** Why a dose does not count, in the patient's language. */
export const motivoNoValida = (vacuna: Vacuna, idioma: 'es' | 'eu'): string =>
  vacuna[`motivoNoValidaCovid_${idioma}`] || vacuna.motivoNoValidaCovid || '';

/** One entry for each code, with all its doses. The entries are copies: the record is read again by other pages. */
export function sumarDosis(listaDosis: readonly DosisVacunal[]): DosisVacunal[] {
  const sumas = new Map<string | null, DosisVacunal>();
  for (const entrada of listaDosis) {
    const suma = sumas.get(entrada.codigo);
    if (suma) suma.dosis += entrada.dosis;
    else sumas.set(entrada.codigo, { ...entrada });
  }
  return [...sumas.values()];
}
