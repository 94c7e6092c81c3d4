import { boolean, integer, list, loose, record, text, type Infer } from '../../http/schema';

/** A received or planned vaccine. The part of `codigo` before the first "-" identifies its content and its doses. */
export const vacuna = record('schemaVacuna', {
  codigo: text,
  nombreVacuna: text.orNull,
  fechaPrevista: integer.orNull.optional,
  fechaVacunacion: integer.orNull.optional,
  laboratorio: text.orNull.optional,
  lote: text.orNull.optional,
  /** Only for a dose against COVID-19. Only true means that the dose is valid. */
  esValidaCovid: boolean.orNull.optional,
  motivoNoValidaCovid: text.orNull.optional,
  motivoNoValidaCovid_es: text.orNull.optional,
  motivoNoValidaCovid_eu: text.orNull.optional,
});
export type Vacuna = Infer<typeof vacuna>;

export const contenidoVacuna = record('schemaContenidoVacuna', {
  codigo: text,
  descripcionVacuna: text.orNull.optional,
  descripcionContenido: text.orNull,
});
export type ContenidoVacuna = Infer<typeof contenidoVacuna>;

/** The number of doses of a vaccine up to today. */
export const dosisVacunal = record('schemaDosisVacunal', {
  codigoVacuna: text,
  codigo: text.orNull,
  descripcion: text.orNull.optional,
  dosis: integer,
});
export type DosisVacunal = Infer<typeof dosisVacunal>;

/** The vaccination record, with the data for the head of the printed card. */
export const vacunas = record('schemaVacunas', {
  vacunasAdministradas: list('schemaVacunasAdministradas', vacuna),
  vacunasPrevistas: list('schemaVacunasPrevistas', vacuna),
  contenidoVacunas: list('schemaContenidoVacunas', contenidoVacuna),
  listaDosis: list('schemaListaDosis', dosisVacunal),
  fechaNacimiento: integer.orNull.optional,
  edad: loose<number | string | null>(),
  medico: text.orNull.optional,
  enfermera: text.orNull.optional,
});
export type Vacunas = Infer<typeof vacunas>;

export interface ReferenciaJustificanteCovid {
  presenciaJustificante: boolean;
}
