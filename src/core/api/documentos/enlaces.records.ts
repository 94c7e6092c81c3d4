/*
 * Describes a link with its text and address in Spanish and Basque. Any field of a link may be
 * null.
 */
import { boolean, integer, list, record, text, type Infer } from '../../http/schema';

export const enlace = record('schemaEnlace', {
  id: integer.orNull,
  descripcionES: text.orNull,
  descripcionEU: text.orNull,
  enlaceES: text.orNull,
  enlaceEU: text.orNull,
  visible: boolean.orNull,
  orden: integer.orNull,
});
export type Enlace = Infer<typeof enlace>;
export const enlaces = list('schemaEnlaces', enlace);
