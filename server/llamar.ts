import type { Paciente } from './call';
import { services } from './services';
import type { Velmora } from './velmora';

export interface Peticion {
  query?: Record<string, string>;
  body?: unknown;
}

/** Calls an operation as a signed-in person, without a network: what the app would read. */
export async function llamar(velmora: Velmora, paciente: Paciente, address: string, { query, body = null }: Peticion = {}): Promise<any> {
  const [service, operation] = address.split('/');
  const sesion = { titular: paciente, paciente };
  const call = { body, query: new URLSearchParams(query), form: null, headers: {}, token: '', sesion, paciente, velmora, replyHeaders: {} };
  return JSON.parse(JSON.stringify((await services[service][operation](call)) ?? null));
}
