import { integer, record, text, type Infer } from '../../http/schema';

/** The latest treatment sheet; `tipoInforme` 0 says that there is none. */
export const infoAnticoagulacion = record('schemaInfoAnticoagulacion', { titulo: text.orNull, fecha: integer, tipoInforme: integer });
export type InfoAnticoagulacion = Infer<typeof infoAnticoagulacion>;
