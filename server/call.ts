import type { IncomingHttpHeaders } from 'node:http';
import type { Persona } from './personas';
import type { Velmora } from './velmora';

/** A test person in one running server: what they do here changes what they see next. */
export interface Paciente extends Persona {
  /** The security code last sent to them; a test reads `velmora.paciente('eva').codigo!.texto`. */
  codigo?: CodigoEnviado;
  /** Until when no password, and no code, is accepted: three were wrong. */
  bloqueadoHasta?: number;
  fallosPassword?: number;
  /** A new code does not forgive them. */
  fallosCodigo?: number;
  /** Has deleted the account. */
  baja?: boolean;
}

export interface CodigoEnviado {
  texto: string;
  /** A code for a new password deletes no account. */
  para: 'contrasena' | 'baja';
  destino: string;
  /** Instants; a test lets a code expire by moving `enviado` back. */
  enviado: number;
  aceptado?: number;
}

/** Who sends a request, and for whom. */
export interface Sesion {
  /** Who signed in. */
  titular: Paciente;
  /** Whose data are served: the holder's, or those of somebody the holder represents. */
  paciente: Paciente;
}

/** One request to an operation. */
export interface Call {
  /** The JSON body; empty for a GET. */
  body: any;
  /** What the address names after the operation, as in `getDocumentoConsentimiento/C-1/EU`. */
  path: readonly string[];
  query: URLSearchParams;
  /** Parts of an upload. */
  form: Upload | null;
  headers: IncomingHttpHeaders;
  token: string;
  sesion: Sesion;
  /** Short for `sesion.paciente`. */
  paciente: Paciente;
  velmora: Velmora;
  /** Headers of the reply. */
  replyHeaders: Record<string, string>;
}

export interface Upload {
  fields: Record<string, string>;
  /** `field` is the form's name for it. */
  files: { field?: string; name: string; type: string; size: number }[];
}

/** Answers a request: with what the app reads as JSON, or with a `Documento`; or throws a `Refusal`. */
export type Operation = (call: Call) => unknown;
export type Service = Readonly<Record<string, Operation>>;

/** A reply that is no JSON. */
export class Documento {
  constructor(
    readonly content: Uint8Array | string,
    readonly type = 'application/pdf',
  ) {}
}

/** An answer other than 200. The phrase travels in the status line, where some screens read it. */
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
