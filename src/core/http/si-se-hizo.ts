import {
  catchError,
  defer,
  fromEvent,
  of,
  retry,
  switchMap,
  take,
  throwError,
  timeout,
  timer,
  type MonoTypeOperatorFunction,
  type Observable,
} from 'rxjs';
import { fraseEstado } from './frase-estado';

/** What stands between the app and the service says these, and says nothing of what the service has done. */
const SIN_RESPUESTA = [0, 408, 502, 503, 504];

/** Whether the answer got lost on its way. Any other failure is the service's own. */
export const sePerdio = (error: unknown): boolean =>
  SIN_RESPUESTA.includes((error as { status?: number } | null)?.status ?? 0) && !fraseEstado(error);

/** In milliseconds: how long a line that dropped is waited for, and the pause before a question that got lost is put again. */
const [ESPERA, PAUSA] = [60_000, 2_000];
const conLinea = () => (navigator.onLine ? of(null) : fromEvent(window, 'online').pipe(take(1), timeout({ first: ESPERA, with: () => of(null) })));

/**
 * The answer to a write may get lost after the service has done it: another try would be refused, or do it twice. So a write
 * that failed asks what is so, once there is a line again. One that never left, for want of a line, has done nothing.
 * @param hecho what the write would have answered
 * @param comprobar whether the service has done it; where that cannot be had either, the failure stands
 */
export const siSeHizo =
  <T>(hecho: T, comprobar: (error: unknown) => Observable<boolean>): MonoTypeOperatorFunction<T> =>
  (escritura) =>
    defer(() => {
      const salio = navigator.onLine;
      return escritura.pipe(
        catchError((error) => {
          const fallo = () => throwError(() => error);
          const pregunta = defer(conLinea).pipe(switchMap(() => comprobar(error)));
          const otraVez = retry<boolean>({ count: 2, delay: (perdida) => (sePerdio(perdida) ? timer(PAUSA) : throwError(() => perdida)) });
          return salio
            ? pregunta.pipe(
                otraVez,
                catchError(fallo),
                switchMap((si) => (si ? of(hecho) : fallo())),
              )
            : fallo();
        }),
      );
    });
