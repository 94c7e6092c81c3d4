import type { IncomingHttpHeaders } from 'node:http';
import type { Paciente, Sesion } from './personas';
import type { Upload, World } from './world';

/** One request to an operation. */
export interface Call {
  /** The JSON body; empty for a GET. */
  body: any;
  /** The parts of the address after the operation, as in `getDocumentoConsentimiento/C-1/EU`. */
  path: readonly string[];
  query: URLSearchParams;
  /** Parts of an upload. */
  form: Upload | null;
  headers: IncomingHttpHeaders;
  token: string;
  sesion: Sesion;
  /** Short for `sesion.paciente`. */
  paciente: Paciente;
  world: World;
  /** Headers of the reply. */
  replyHeaders: Record<string, string>;
}

/** Answers a request: returns what the app reads as JSON, or a `Documento`, or throws a `Refusal`. */
export type Operation = (call: Call) => unknown;
export type Service = Readonly<Record<string, Operation>>;

/** A reply that is not JSON. */
export class Documento {
  constructor(
    readonly content: Uint8Array | string,
    readonly type = 'application/pdf',
  ) {}
}

/** An answer other than 200. The phrase is sent in the status line, where some screens read it. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly phrase = '',
    readonly body: unknown = null,
  ) {
    super(phrase);
  }
}

const ABIERTAS = new WeakSet<Operation>();

/** Marks an operation that answers without a session. */
export function abierta(operation: Operation): Operation {
  ABIERTAS.add(operation);
  return operation;
}

export const esAbierta = (operation: Operation) => ABIERTAS.has(operation);

/**
 * Serves this person's data to the caller from now on: a new token says so. The old token does not change, for requests under
 * way.
 * @param mismaPestana false when the old token belongs to another tab
 */
export function actuarPor(paciente: Paciente, { sesion: { titular, entrada }, token, world, replyHeaders }: Call, mismaPestana = true): void {
  replyHeaders['Authorization'] = `Bearer ${world.tokens.create({ titular, paciente, entrada }, mismaPestana ? token : undefined)}`;
}

/** Refuses a body that lacks what the operation needs; null counts as sent. */
export function exigir(body: any, ...fields: string[]): void {
  const missing = fields.filter((field) => body?.[field] === undefined);
  if (missing.length) throw new Refusal(400, `Missing: ${missing.join(', ')}`);
}

/**
 * State of a service, one for each person of each running server:
 *
 *     const citas = estado((paciente) => citasDe(paciente));
 *     citas(call.paciente).pop();
 */
export function estado<T extends object>(crear: (paciente: Paciente) => T): (paciente: Paciente) => T {
  const states = new WeakMap<Paciente, T>();
  return (paciente) => {
    if (!states.has(paciente)) states.set(paciente, crear(paciente));
    return states.get(paciente)!;
  };
}
