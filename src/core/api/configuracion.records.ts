import { record, text } from '../http/schema';

/** The contact data for Velmora's own messages. Appointments have their own contact data. */
export const datosPersonalesConfiguracion = record('schemaDatosPersonalesConfiguracion', { telefono: text.orNull, email: text.orNull });
