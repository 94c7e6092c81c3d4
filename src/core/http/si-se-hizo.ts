import {
  catchError,
  defer,
  fromEvent,
  of,
  retry,
  switchMap,
  take,
  throwError,
  throwIfEmpty,
  timeout,
  timer,
  type MonoTypeOperatorFunction,
  type Observable,
} from 'rxjs';
import { fraseEstado } from './frase-estado';

/** What stands between the app and the service says these, and says nothing of what the service has done. */
const SIN_RESPUESTA = [0, 408, 502, 503, 504];

/** Whether the answer got lost on its way. Any other failure is the service's own. */
const sePerdio = (error: unknown): boolean => SIN_RESPUESTA.includes((error as { status?: number } | null)?.status ?? 0) && !fraseEstado(error);

/** In milliseconds: how long a line that dropped is waited for, and the pause before a question that got lost is put again. */
const [ESPERA, PAUSA] = [30_000, 2_000];
const conLinea = () => (navigator.onLine ? of(null) : fromEvent(window, 'online').pipe(take(1), timeout({ first: ESPERA, with: () => of(null) })));

/**
 * The answer to a write may get lost after the service has done it: another try would be refused, or do it twice. So a write
 * that failed asks what is so, once there is a line again. One that never left, for want of a line, has done nothing.
 * @param comprobar what the write would have answered, and nothing unless the service has done it. Where that cannot be had either,
 * the failure stands.
 * @param dudoso the failures that leave it open
 */
export const siSeHizo =
  <T>(comprobar: () => Observable<T>, dudoso = sePerdio): MonoTypeOperatorFunction<T> =>
  (escritura) =>
    defer(() => {
      const salio = navigator.onLine;
      return escritura.pipe(
        catchError((error) => {
          const fallo = () => throwError(() => error);
          if (!salio || !dudoso(error)) return fallo();
          return defer(conLinea).pipe(
            switchMap(comprobar),
            retry({ count: 2, delay: (perdida) => (sePerdio(perdida) ? timer(PAUSA) : throwError(() => perdida)) }),
            catchError(fallo),
            throwIfEmpty(() => error),
          );
        }),
      );
    });
