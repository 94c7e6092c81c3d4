/*
 * Describes the kinds of photograph and the photographs already sent, which refer to a kind by
 * number. A kind may have a null `codigo`, but `tipoImagen` is required, so such a kind matches no
 * photograph.
 */
import { integer, list, record, text, type Infer } from '../../http/schema';

export const tipoImagen = record('schemaTipoImagen', { codigo: integer.orNull, descripcion: text });
export type TipoImagen = Infer<typeof tipoImagen>;
export const tiposImagenes = list('schemaTiposImagenes', tipoImagen);

/** Photographs that the patient has sent together. */
export const miImagen = record('schemaMiImagen', {
  idImagen: text.orNull,
  descripcion: text,
  titulo: text,
  centro: text,
  /** The `codigo` of a `TipoImagen`. */
  tipoImagen: integer,
  fechaImagen: integer,
  fechaRecibido: integer,
});
export type MiImagen = Infer<typeof miImagen>;
export const misImagenes = list('schemaMisImagenes', miImagen);
