import { boolean, integer, list, record, text, type Infer } from '../../http/schema';

/** The kind of a sick-leave certificate; any other value reads as `Baja`. */
export enum TipoParte {
  Alta = 'Alta',
  Baja = 'Baja',
  BajaAlta = 'BajaAlta',
  ParteConfirmacion = 'ParteConfirmacion',
}

/** The person for whom a copy of a certificate is. */
export enum EjemplarPara {
  Trabajador = 'Trabajador',
  Empresa = 'Empresa',
}

export const parte = record('schemaParte', {
  guidParte: text,
  fechaParte: integer,
  tipoParte: text.orNull,
  /** A missing value counts as true. */
  tieneParteEmpresa: boolean.orNull.optional,
});
export type Parte = Infer<typeof parte>;

/** A sick leave. If it has not ended, `fechaAlta` is 31-12-9999. */
export const incapacidadTemporal = record('schemaIncapacidadTemporal', {
  fechaBaja: integer,
  fechaAlta: integer.orNull.optional,
  /** "AP" or "AE". */
  origen: text.orNull,
  servicio: text.orNull.optional,
  diagnostico: text.orNull,
  listaPartes: list('schemaPartes', parte),
});
export type IncapacidadTemporal = Infer<typeof incapacidadTemporal>;
export const incapacidadesTemporales = list('schemaIncapcidadesTemporales', incapacidadTemporal);
