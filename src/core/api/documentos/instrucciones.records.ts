import { integer, list, record, text, textOrInteger, type Infer } from '../../http/schema';

export enum TipoInstruccion {
  documento = 'documento',
  enlace = 'enlace',
}

/** Instructions to read before a test or during a treatment: our own document or an outside page. */
export const instruccion = record('schemaInstruccion', {
  id: textOrInteger,
  descripcion: text.orNull,
  tipoPublicacion: text.orNull,
  fechaInicio: integer.orNull,
  fechaFin: integer.orNull,
  enlaceDocumento: text.orNull.optional,
});
export type Instruccion = Infer<typeof instruccion>;
export const instrucciones = list('schemaInstrucciones', instruccion);
