/*
 * Describes the replies with health centres and with the kinds of centre, both as single records
 * and as the lists that the service requests. The types are inferred from the schemas, so a
 * changed field changes both.
 */
import { boolean, integer, list, record, text, type Infer } from '../../http/schema';

/**
 * Fields with only `orNull` must be in the reply, though they may be null. Those that are also
 * `optional` may be missing, so code that reads them must expect undefined too.
 */
export const centroSanitario = record('schemaCentroSanitario', {
  id: integer.optional,
  codigoCentro: text,
  idZonaBasica: integer.optional,
  tipoES: text.orNull,
  tipoEU: text.orNull,
  nombreES: text.orNull,
  nombreEU: text.orNull,
  imagen: text.orNull,
  direccionES: text.orNull,
  direccionEU: text.orNull,
  telefonoCitaPrevia: text.orNull.optional,
  telefonoCentro: text.orNull.optional,
  email: text.orNull.optional,
  horario: text.orNull.optional,
  informacionES: text.orNull.optional,
  informacionEU: text.orNull.optional,
  codigoPostal: text.orNull.optional,
  poblacionES: text.orNull.optional,
  poblacionEU: text.orNull.optional,
  geocoordenadas: text.orNull.optional,
});
export type CentroSanitario = Infer<typeof centroSanitario>;
export const centrosSanitarios = list('schemaCentrosSanitarios', centroSanitario);

/** A kind of centre, with its position on the page. */
export const tipoCentroSanitario = record('schemaTipoCentroSanitario', {
  id: integer,
  nombreES: text,
  nombreEU: text,
  orden: integer,
  mostrar: boolean,
});
export type TipoCentroSanitario = Infer<typeof tipoCentroSanitario>;
export const tiposCentrosSanitarios = list('schemaTiposCentrosSanitarios', tipoCentroSanitario);
