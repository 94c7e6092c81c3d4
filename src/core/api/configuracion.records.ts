import { record, text, type Infer } from '../http/schema';

/** Where Velmora itself writes to the patient; appointments have addresses of their own. */
export const datosPersonalesConfiguracion = record('schemaDatosPersonalesConfiguracion', { telefono: text.orNull, email: text.orNull });
export type DatosPersonalesConfiguracion = Infer<typeof datosPersonalesConfiguracion>;
