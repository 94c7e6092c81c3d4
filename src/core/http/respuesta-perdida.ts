import { from, of, type Observable } from 'rxjs';
import { fraseEstado } from './frase-estado';

/** Status codes of the systems between the app and the service. They do not tell what the service has done. */
const SIN_RESPUESTA = [0, 408, 502, 503, 504];
/** The longest wait for a lost connection, in milliseconds. */
const ESPERA = 30_000;

/** True when the reply was lost on its way, so that the service may have done its work. Any other error comes from the service itself. */
export const sePerdio = (error: unknown): boolean =>
  SIN_RESPUESTA.includes((error as { status?: number } | null)?.status ?? 0) && !fraseEstado(error);

const alHaberLinea = () =>
  new Promise((seguir) => {
    addEventListener('online', seguir, { once: true });
    setTimeout(seguir, ESPERA);
  });

/** Emits at once when there is a connection, otherwise when the connection returns, or after the longest wait. */
export const conLinea = (): Observable<unknown> => (navigator.onLine ? of(null) : from(alHaberLinea()));
