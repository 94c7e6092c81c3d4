/*
 * Describes the list of donation analyses; the element type is inferred from the record schema, so
 * a changed field changes both together.
 */
import { integer, list, record, text, textOrInteger, type Infer } from '../../http/schema';

/** An analysis of donated blood. */
export const informeDonacion = record('schemaInformeDonacion', {
  idDonacion: textOrInteger,
  titulo: text.orNull,
  fecha: integer,
  tipo: text.orNull.optional,
  centro: text.orNull.optional,
});
export type InformeDonacion = Infer<typeof informeDonacion>;
export const informesDonacion = list('schemaInformesDonacion', informeDonacion);
