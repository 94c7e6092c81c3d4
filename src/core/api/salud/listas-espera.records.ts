import { integer, list, record, text, type Infer } from '../../http/schema';

/** The kind of a waiting-list entry. The last three say that there is none, in words of the server. */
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
  /** From when on the specialist wants to see the patient. */
  fechaAPartirDe: integer.orNull.optional,
  tipo: integer,
  tipoDetalle: integer,
  tituloCastellano: text,
  tituloEuskera: text,
});
export type ListaEspera = Infer<typeof listaEspera>;
export const listasEspera = list('schemaListasEspera', listaEspera);

/** Where the public figures on waiting stand. */
export const infoListasEspera = record('schemaInfoListasEspera', { urlSaludEs: text, urlSaludEu: text });
export type InfoListasEspera = Infer<typeof infoListasEspera>;
