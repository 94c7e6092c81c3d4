import { decimal, integer, list, loose, record, text, type Infer } from '../../http/schema';

const textoDgps = record('schemaDgpsTexto', { es: text.orNull.optional, eu: text.orNull.optional }).orNull.optional;

/** The limits of intervals, two numbers for each interval. Both limits belong to the interval. */
const rango = list('rangoSchema', decimal).orNull.optional;

/** A kind of measurement, as the care team has defined it: its ranges, its decimals and the texts that answer a value. */
export const dgpInfo = record('dgpInfoSchema', {
  codigo: text,
  nombre: textoDgps,
  /** A missing value means no decimals. */
  numDecimales: integer.orNull.optional,
  /** The values that the field accepts. */
  rangoVal: rango,
  rangoOk: rango,
  /** One or two intervals, like `rangoAlarm`. */
  rangoNok: rango,
  rangoAlarm: rango,
  mensajes: list('schemaMensajes', record('schemaMensaje', { id: integer, mensaje: textoDgps })).orNull.optional,
});
export type DgpInfo = Infer<typeof dgpInfo>;
export const dgpsInfoObj = record('dgpsInfoSchemaObj', { dgps: list('dgpsInfoSchema', dgpInfo) });

const dgp = record('schemaDgp', {
  codigo: text,
  /** A number, or a number as text. Null when the value was deleted. */
  value: loose<number | string | null>(),
  /** In the reply to a save, above 0 only if the patient must measure again. */
  id: integer.orNull.optional,
  created: integer.orNull.optional,
  updated: integer.orNull.optional,
  /** The kind of a pending value: to confirm today ("A"), after a change ("C") or for a past day ("P"). */
  tipoToma: text.orNull.optional,
  idMensaje: integer.orNull.optional,
  /** 2 attention, 3 alarm; anything else is normal. */
  tipoAlarma: integer.orNull.optional,
  /** Fields of the app itself: the message that is shown, and whether the patient may still change the value. */
  mensaje: loose<string>(),
  icon: loose<IconoAlarma>(),
  canEdit: loose<boolean>(),
  inx: loose<number>(),
});
/** One measured value. */
export type Dgp = Infer<typeof dgp>;
export type IconoAlarma = 'check' | 'attention' | 'alert';

const dgps = list('schemaDgps', dgp).orNull.optional;
export const dgpsObj = record('schemaDgpsObj', { dgps });

/** The values of one measurement session. */
export const toma = record('schemaToma', { created: integer.orNull.optional, updated: integer.orNull.optional, dgps });
export type Toma = Infer<typeof toma>;
export const tomasObj = record('schemaTomasObj', { tomas: list('schemaTomas', toma).orNull.optional });

/** Pages keep values by their code, one of each kind. */
export type DgpsPorCodigo = Record<string, Dgp>;
export type TomaPorCodigo = Omit<Toma, 'dgps'> & { dgps: DgpsPorCodigo };
