import { Documento } from '../world/call';
import type { Paciente } from '../world/personas';
import type { Upload, World } from '../world/world';
import { services } from '../services';

/**
 * Calls an operation as a signed-in person, without a network: `llamar(world, ana, 'InformesService.svc/getMisInformes')`.
 * Returns what the app would read, or the `Documento`.
 */
export async function llamar(world: World, paciente: Paciente, address: string, body: unknown = null, form: Upload | null = null): Promise<any> {
  const { pathname, searchParams: query } = new URL(address, 'http://velmora');
  const [service, operation, ...path] = pathname.slice(1).split('/');
  const sesion = { titular: paciente, paciente, entrada: Symbol() };
  const call = { body: form?.fields ?? body, path, query, form, headers: {}, token: '', sesion, paciente, world, replyHeaders: {} };
  const reply = await services[service][operation](call);
  return reply instanceof Documento ? reply : JSON.parse(JSON.stringify(reply ?? null));
}
