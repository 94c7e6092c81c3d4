import { join } from 'node:path';
import { Captcha } from './captcha';
import { Identity } from './identity';
import { personas, type CodigoEnviado, type Paciente } from './personas';
import { Phone } from '../phone/phone';
import { Tokens } from './tokens';

/** Milliseconds that a closed page's session lives on, in case the page was only reloaded. */
const GRACE = 30_000;

export interface Options {
  /** The build that is served, by its folder below dist/. */
  build?: string;
  /** The dist/ folder of another tree, to compare its app with ours. */
  dist?: string;
  tokenSeconds?: number;
  /** Delivers a code that the service has just sent by SMS or e-mail. A test reads it from its patient instead. */
  deliver?: (owner: Paciente, code: CodigoEnviado) => void;
}

export interface Upload {
  fields: Record<string, string>;
  /** `field` is the name of the form's field. */
  files: { field?: string; name: string; type: string; size: number }[];
  /** The names of all parts, files and fields, in the order in which they came. */
  order: string[];
}

/** A request as it arrived, for tests to look at. */
export interface Received {
  operation: string;
  method: string;
  address: string;
  authorization: string;
  /** JSON, or the fields of an upload. */
  body: any;
  /** The files of an upload. */
  files: Upload['files'];
}

/** An answer that a test sets in place of the operation's own. */
export interface Fault {
  status?: number;
  phrase?: string;
  /** The content of a JSON reply, or of a refusal. */
  body?: unknown;
  /** The service does what it was asked, but its answer gets lost on the way: a proxy reports a time-out. */
  lost?: boolean;
  /** Milliseconds before the answer. */
  delay?: number;
  /** How many requests get this answer. Without a number, all of them. */
  times?: number;
}

/**
 * Everything that the simulated health service knows: people, tokens, requests that arrived, answers that a test has set. It
 * has no database, and knows no operation.
 */
export class World {
  readonly identity = new Identity();
  readonly captcha = new Captcha();
  readonly tokens: Tokens;
  /** Tokens whose page has been closed, or reloaded. */
  readonly cerradas = new Set<string>();
  /** The device on which the phone app is opened. */
  readonly phone = new Phone();
  readonly pacientes: Paciente[] = personas.map((persona) => structuredClone(persona) as Paciente);
  readonly log: Received[] = [];
  /** Requests that the real service would not know. */
  readonly unknown: string[] = [];
  readonly build: string;
  readonly dist: string;
  readonly deliver: Options['deliver'];
  /** Set once a socket listens. */
  origin = '';
  private readonly faults = new Map<string, Fault>();

  constructor({ build = 'web', dist = join(import.meta.dirname, '../../dist'), tokenSeconds = 3600, deliver }: Options = {}) {
    this.build = build;
    this.dist = dist;
    this.deliver = deliver;
    this.tokens = new Tokens(tokenSeconds);
  }

  paciente(id: string): Paciente {
    const paciente = this.pacientes.find((p) => p.id === id || p.datos.kelnu === id);
    if (!paciente) throw new Error(`No test person ${id}`);
    return paciente;
  }

  /** The requests that arrived for an operation, the earliest first. */
  received = (operation: string) => this.log.filter((request) => request.operation === operation);

  /** `velmora.answer('getNumeroCitasPaciente', { status: 500 })` */
  answer(operation: string, fault: Fault): void {
    this.faults.set(operation, { times: Infinity, ...fault });
  }

  /** Lets an operation answer by itself again. */
  heal(operation: string): void {
    this.faults.delete(operation);
  }

  faultOf(operation: string): Fault | undefined {
    const fault = this.faults.get(operation);
    if (fault && --fault.times! <= 0) this.faults.delete(operation);
    return fault;
  }

  endUnlessUsed(token: string): void {
    this.cerradas.add(token);
    const before = this.log.length;
    const used = () => this.log.slice(before).some(({ authorization }) => authorization === `Bearer ${token}`);
    setTimeout(() => used() || this.tokens.end(token), GRACE).unref();
  }
}
