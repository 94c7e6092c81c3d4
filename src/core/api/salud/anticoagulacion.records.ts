import { integer, record, text, type Infer } from '../../http/schema';

/** The latest treatment sheet. `tipoInforme` is 0 when there is none. */
export const infoAnticoagulacion = record('schemaInfoAnticoagulacion', { titulo: text.orNull, fecha: integer, tipoInforme: integer });
export type InfoAnticoagulacion = Infer<typeof infoAnticoagulacion>;
