import { from, of, type Observable } from 'rxjs';
import { reasonPhrase } from './reason-phrase';

/** Status codes of the systems between the app and the service. They do not tell what the service has done. */
const NO_REPLY = [0, 408, 502, 503, 504];
/** The longest wait for a lost connection, in milliseconds. */
const LONGEST_WAIT = 30_000;

/** True when the reply was lost on its way, so that the service may have done its work. Any other error comes from the service itself. */
export const isReplyLost = (error: unknown): boolean => NO_REPLY.includes((error as { status?: number } | null)?.status ?? 0) && !reasonPhrase(error);

const backOnline = () =>
  new Promise((resolve) => {
    addEventListener('online', resolve, { once: true });
    setTimeout(resolve, LONGEST_WAIT);
  });

/** Emits at once when there is a connection, otherwise when the connection returns, or after the longest wait. */
export const whenOnline = (): Observable<unknown> => (navigator.onLine ? of(null) : from(backOnline()));
