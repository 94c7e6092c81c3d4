/**
 * A record of the server is written once. One declaration is both the TypeScript type and the schema that checks the reply.
 *
 *     export const seccion = record('schemaSeccion', { codigo: text.orNull, acceso: text.orNull, msgAdicional: loose<TextoIdioma>() });
 *     export type Seccion = Infer<typeof seccion>;
 *     export const secciones = list('schemaSecciones', seccion);
 */
export interface Schema<T = unknown> {
  readonly $id?: string;
  readonly type?: JsonType | readonly JsonType[];
  readonly properties?: Readonly<Record<string, Schema>>;
  readonly required?: readonly string[];
  readonly items?: Schema;
  /** Only for the compiler: the type of a valid value. */
  readonly __type?: T;
}

type JsonType = 'string' | 'integer' | 'number' | 'boolean' | 'object' | 'array' | 'null';

/** A field of a record. `orNull` allows null, and `optional` allows a missing field. */
export interface Field<T, Optional extends boolean = false> extends Schema<T> {
  readonly isOptional?: Optional;
  readonly orNull: Field<T | null, Optional>;
  readonly optional: Field<T, true>;
}

export type Infer<S> = S extends { readonly __type?: infer T } ? Exclude<T, undefined> : never;

type Fields = Readonly<Record<string, Field<any, boolean>>>;
type OptionalKeys<F extends Fields> = { [K in keyof F]: F[K] extends Field<any, true> ? K : never }[keyof F];
type RecordOf<F extends Fields> = { [K in Exclude<keyof F, OptionalKeys<F>>]: Infer<F[K]> } & { [K in OptionalKeys<F>]?: Infer<F[K]> };
type Plain<T> = { [K in keyof T]: T[K] };

/** All fields share this object, because the start of the app creates hundreds of them. */
const variants: object & ThisType<Field<unknown>> = {
  get orNull() {
    return field({ ...this, type: this.type && [this.type, 'null' as const].flat() }, this.isOptional);
  },
  get optional() {
    return field(this, true);
  },
};

const field = <T>(schema: Schema<T>, isOptional = false): Field<T> => Object.assign(Object.create(variants), schema, { isOptional });

export const text = field<string>({ type: 'string' });
export const integer = field<number>({ type: 'integer' });
export const decimal = field<number>({ type: 'number' });
export const boolean = field<boolean>({ type: 'boolean' });
/** An identifier that some systems send as a number. */
export const textOrInteger = field<string | number>({ type: ['string', 'integer'] });

/** A field that may be in the reply and is not checked. */
export const loose = <T>() => field<T>({}).optional;

/** A field that must be in the reply, with any value. */
export const present = <T>() => field<T>({});

/** A record of the server. Every field must be there unless it is `optional`, and other fields are allowed. */
export function record<const F extends Fields>($id: string, fields: F): Field<Plain<RecordOf<F>>> {
  const required = Object.keys(fields).filter((name) => !fields[name].isOptional);
  return field({ $id, type: 'object', properties: fields, required });
}

export const list = <T>($id: string, items: Schema<T>): Field<T[]> => field({ $id, type: 'array', items });

/**
 * Returns one text for each error in the value, and an empty list for a valid value. The texts contain no values, because
 * those may be a patient's data.
 */
export function validate(schema: Schema, value: unknown, path = ''): string[] {
  const found = typeOf(value);
  const types = schema.type === undefined ? null : [schema.type].flat();
  if (types && !types.includes(found) && !(found === 'integer' && types.includes('number'))) {
    return [`${path || schema.$id || 'reply'} should be ${types.join(' or ')}, not ${found}`];
  }
  if (found === 'array' && schema.items) {
    return (value as unknown[]).flatMap((item, i) => validate(schema.items!, item, `${path}[${i}]`));
  }
  if (found !== 'object' || !schema.properties) return [];
  const object = value as Record<string, unknown>;
  const missing = (schema.required ?? []).filter((name) => !(name in object)).map((name) => `${path}.${name} is missing`);
  const wrong = Object.entries(schema.properties)
    .filter(([name]) => object[name] !== undefined)
    .flatMap(([name, child]) => validate(child, object[name], `${path}.${name}`));
  return [...missing, ...wrong];
}

function typeOf(value: unknown): JsonType {
  if (value === null) return 'null';
  if (Array.isArray(value)) return 'array';
  if (typeof value === 'number') return Number.isInteger(value) ? 'integer' : 'number';
  return typeof value as JsonType;
}
