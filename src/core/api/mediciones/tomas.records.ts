import { decimal, integer, list, loose, record, text, type Infer } from '../../http/schema';

const textoDgps = record('schemaDgpsTexto', { es: text.orNull.optional, eu: text.orNull.optional }).orNull.optional;

/** Ends of intervals, two numbers an interval. Both ends belong to it. */
const rango = list('rangoSchema', decimal).orNull.optional;

/** What a patient measures of one kind, set by the care team: ranges, decimals and the texts that answer a value. */
export const dgpInfo = record('dgpInfoSchema', {
  codigo: text,
  nombre: textoDgps,
  /** Without it, none. */
  numDecimales: integer.orNull.optional,
  /** What an input accepts. */
  rangoVal: rango,
  rangoOk: rango,
  /** One or two intervals, as the alarm's. */
  rangoNok: rango,
  rangoAlarm: rango,
  mensajes: list('schemaMensajes', record('schemaMensaje', { id: integer, mensaje: textoDgps })).orNull.optional,
});
export type DgpInfo = Infer<typeof dgpInfo>;
export const dgpsInfoObj = record('dgpsInfoSchemaObj', { dgps: list('dgpsInfoSchema', dgpInfo) });

const dgp = record('schemaDgp', {
  codigo: text,
  /** A number, or its text. Null once it has been emptied. */
  value: loose<number | string | null>(),
  /** In the reply to a save, above 0 only where the patient is asked to measure again. */
  id: integer.orNull.optional,
  created: integer.orNull.optional,
  updated: integer.orNull.optional,
  /** Of a pending value: to be confirmed today ("A"), after a change ("C") or for a past day ("P"). */
  tipoToma: text.orNull.optional,
  idMensaje: integer.orNull.optional,
  /** 2 attention, 3 alarm; anything else is normal. */
  tipoAlarma: integer.orNull.optional,
  /** The app's own: what is shown of the message, and whether the value may still be changed. */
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
