/*
 * Describes the list of pregnancy reports, with a type inferred from the record schema.
 */
import { integer, list, record, text, type Infer } from '../../http/schema';

export const informeEmb = record('schemaInformeEmb', { idInforme: text.orNull, titulo: text.orNull, fecha: integer });
export type InformeEmb = Infer<typeof informeEmb>;
export const informesEmb = list('schemaInformesEmb', informeEmb);
