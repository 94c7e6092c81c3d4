import { boolean, integer, list, loose, record, text, type Infer } from '../../http/schema';

/** Advice of the health centre. A `fechaFin` of 0 means that it has no end. */
export const estiloVida = record('schemaEstiloVida', {
  descripcion: text.orNull,
  fechaInicio: integer,
  fechaFin: integer,
  observaciones: text.orNull,
  grupo: integer,
});
export type EstiloVida = Infer<typeof estiloVida>;

/** Packages of one size: how many there are, and how many units each contains. */
export const detalleEnvase = record('schemaDetalleEnvase', {
  numEnvases: integer.orNull.optional,
  numUnidades: integer.orNull.optional,
});
export type DetalleEnvase = Infer<typeof detalleEnvase>;

/** When the next packages can be collected, and when the last ones were. */
export const dispensacion = record('schemaDispensacion', {
  fechaProximaDispensacion: integer.orNull.optional,
  envasesProximaDispensacion: integer.orNull.optional,
  duracionProximaDispensacion: text.orNull.optional,
  fechaFinTratamiento: integer.orNull.optional,
  fechaUltimaDispensacion: integer.orNull.optional,
  envasesUltimaDispensacion: integer.orNull.optional,
  farmaciaUltimaDispensacion: text.orNull.optional,
  detallesEnvases: list('schemaDetalleEnvases', detalleEnvase).optional,
  mostrarDetalleEnvases: boolean.optional,
});
export type Dispensacion = Infer<typeof dispensacion>;

/** A medicine that the patient takes now. */
export const prescripcion = record('schemaPrescripcion', {
  medicamento: text.orNull,
  cuando: text.orNull,
  desayuno: text.orNull,
  comida: text.orNull,
  merienda: text.orNull,
  cena: text.orNull,
  antesAcostarse: text.orNull,
  observaciones: text.orNull,
  grupo: integer,
  via: text.orNull,
  /** 1: can be collected. 2: cannot be collected. 3: interrupted. 4: ended within the last 30 days. */
  estado: integer,
  textoEstado: text.orNull,
  dispensacion,
});
export type Prescripcion = Infer<typeof prescripcion>;

/** The medication sheet. */
export const tratamientos = record('schemaTratamientos', {
  estilosVida: list('schemaEstilosVida', estiloVida).optional,
  prescripciones: list('schemaPrescripciones', prescripcion).optional,
  centro: text.orNull.optional,
});
export type Tratamientos = Infer<typeof tratamientos>;

export const medicamentoHis = record('schemaMedicamentoHis', {
  medicamento: text.orNull,
  via: text.orNull,
  fechaInicio: integer,
  fechaFin: integer,
  fechaAutorizacion: integer,
});
export type MedicamentoHis = Infer<typeof medicamentoHis>;
export const historico = list('schemaHistorico', medicamentoHis);

/** What the hospital's pharmacy dispensed last. */
export const dispensacionPrescripcionAmbulatoria = record('schemaDispensacionPrescripcionAmbulatoria', {
  cantidad: text.orNull,
  fechaInicio: integer.orNull,
  fechaFin: integer.orNull,
});
export type DispensacionPrescripcionAmbulatoria = Infer<typeof dispensacionPrescripcionAmbulatoria>;
export const dispensacionesPrescripcionAmbulatoria = list('schemaDispensacionesPrescripcionAmbulatoria', dispensacionPrescripcionAmbulatoria);

/** A medicine that a hospital prescribes and dispenses. */
export const prescripcionAmbulatoria = record('schemaPrescripcionAmbulatoria', {
  idPrescripcion: integer,
  medicamento: text,
  principioActivo: text,
  fechaInicio: integer.orNull,
  fechaFin: integer.orNull,
  dosis: text.orNull,
  unidadesToma: text.orNull,
  viaAdministracion: text.orNull,
  periodicidad: text.orNull,
  diasExcepcion: text.orNull,
  ultimaDispensacion: loose<DispensacionPrescripcionAmbulatoria | null>(),
});
export type PrescripcionAmbulatoria = Infer<typeof prescripcionAmbulatoria>;
export const prescripcionesAmbulatoria = list('schemaPrescripcionesAmbulatoria', prescripcionAmbulatoria);

export const historialDetallePrescripcionAmbulatoria = record('schemaHistorialDetallePrescripcionAmbulatoria', {
  medicamento: text,
  principioActivo: text,
  fechaInicio: integer.orNull,
  fechaFin: integer.orNull,
});
export type HistorialDetallePrescripcionAmbulatoria = Infer<typeof historialDetallePrescripcionAmbulatoria>;
export const historialPrescripcionAmbulatoria = list('schemaHistorialPrescripcionAmbulatoria', historialDetallePrescripcionAmbulatoria);
