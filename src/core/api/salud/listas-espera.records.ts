import { integer, list, record, text, type Infer } from '../../http/schema';

/** The kind of an entry in a waiting list. The last three mean that there is no entry. */
export enum TipoListaEspera {
  quirurgica = 0,
  primeraConsultaPreferente = 1,
  primeraConsultaOrdinaria = 2,
  pruebasComplementariasPreferente = 3,
  pruebasComplementariasOrdinaria = 4,
  ningunoQuirurgica = 5,
  ningunoConsulta = 6,
  ningunoPruebas = 7,
}

export const listaEspera = record('schemaListaEspera', {
  kelnu: text.orNull,
  diasEspera: integer.orNull,
  fechaCita: integer.orNull,
  fechaEntrada: integer.orNull,
  /** The earliest day on which the specialist wants to see the patient. */
  fechaAPartirDe: integer.orNull.optional,
  tipo: integer,
  tipoDetalle: integer,
  tituloCastellano: text,
  tituloEuskera: text,
});
export type ListaEspera = Infer<typeof listaEspera>;
export const listasEspera = list('schemaListasEspera', listaEspera);

/** The addresses of the public figures on waiting times. */
export const infoListasEspera = record('schemaInfoListasEspera', { urlSaludEs: text, urlSaludEu: text });
export type InfoListasEspera = Infer<typeof infoListasEspera>;
