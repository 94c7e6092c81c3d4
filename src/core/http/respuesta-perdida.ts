import { from, of, type Observable } from 'rxjs';
import { fraseEstado } from './frase-estado';

/** What stands between the app and the service says these, and says nothing of what the service has done. */
const SIN_RESPUESTA = [0, 408, 502, 503, 504];
/** Milliseconds for which a line that dropped is waited for. */
const ESPERA = 30_000;

/** Whether the answer got lost on its way: the service may have done what it was asked. Any other failure is the service's own. */
export const sePerdio = (error: unknown): boolean =>
  SIN_RESPUESTA.includes((error as { status?: number } | null)?.status ?? 0) && !fraseEstado(error);

const alHaberLinea = () =>
  new Promise((seguir) => {
    addEventListener('online', seguir, { once: true });
    setTimeout(seguir, ESPERA);
  });

/** Comes at once where there is a line, else with the line; after a while also without one. */
export const conLinea = (): Observable<unknown> => (navigator.onLine ? of(null) : from(alHaberLinea()));
