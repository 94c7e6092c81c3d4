import { list, record, text, textOrInteger, type Infer } from '../../http/schema';

/** A registered advance directive. */
export const voluntad = record('schemaVoluntad', {
  nombre: text.orNull,
  nRegistro: textOrInteger.orNull.optional,
  fecha: textOrInteger.orNull.optional,
});
export type Voluntad = Infer<typeof voluntad>;

/** The patient's own directive, and those of the people who chose the patient to speak for them. */
export const voluntades = record('schemaVoluntades', {
  personal: voluntad.orNull.optional,
  representados: list('schemaVoluntadesRepresentados', voluntad),
});
export type Voluntades = Infer<typeof voluntades>;
