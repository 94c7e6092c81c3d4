import { Documento, type Paciente, type Upload } from './call';
import { services } from './services';
import type { Velmora } from './velmora';

/**
 * Calls an operation as a signed-in person, without a network: `llamar(velmora, ana, 'InformesService.svc/getMisInformes')`.
 * Gives what the app would read, or the `Documento`.
 */
export async function llamar(velmora: Velmora, paciente: Paciente, address: string, body: unknown = null, form: Upload | null = null): Promise<any> {
  const { pathname, searchParams: query } = new URL(address, 'http://velmora');
  const [service, operation, ...path] = pathname.slice(1).split('/');
  const sesion = { titular: paciente, paciente };
  const call = { body: form?.fields ?? body, path, query, form, headers: {}, token: '', sesion, paciente, velmora, replyHeaders: {} };
  const reply = await services[service][operation](call);
  return reply instanceof Documento ? reply : JSON.parse(JSON.stringify(reply ?? null));
}
