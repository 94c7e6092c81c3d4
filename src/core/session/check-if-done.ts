import { inject } from '@angular/core';
import { catchError, defer, EMPTY, map, of, retry, switchMap, tap, throwError, throwIfEmpty, timeout, timer } from 'rxjs';
import type { MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { CambioPacienteService } from './cambio-paciente.service';
import { HttpCacheService } from '../http/http-cache.service';
import { isReplyLost, whenOnline } from '../http/lost-reply';

/** In milliseconds: the pause before a check is repeated, and the longest time for everything. */
const [PAUSE, LIMIT] = [2_000, 45_000];
const statusOf = (error: unknown) => (error as { status?: number } | null)?.status;
/**
 * True after a time-out, because the service may still be working. The app's own time-out has no status. Every other error
 * comes at once.
 */
const mayStillWork = (error: unknown) => [undefined, 408, 504].includes(statusOf(error));
/** The service has answered, but it has not done the work yet. */
const NOT_YET = Symbol();
/** True to check again, after `times` checks. Without any answer there is no connection, and only `LIMIT` ends the checks. */
const shouldCheckAgain = (reason: unknown, times: number, isWorking: boolean) => {
  if (reason === NOT_YET) return isWorking && times < 4;
  return isReplyLost(reason) && (times < 3 || !statusOf(reason));
};

/**
 * The reply to a request that writes may be lost after the service has done its work. Then a second try would be refused, or
 * would do the work twice. So after such an error, this operator first checks what has been done, as soon as there is a
 * connection. A request that was never sent, because there was no connection, has done nothing.
 *
 *     private readonly checkIfDone = checkIfDone();
 *     this.service.write(…).pipe(this.checkIfDone(() => …))
 *
 * `check` reads the current data with `ifShown`, or sends the same request again where this does no harm. It returns
 * what the lost reply would have been. If that fails too, the first error stays. `isUncertain` tells which errors leave the result
 * open.
 */
export function checkIfDone() {
  const cambioPaciente = inject(CambioPacienteService);
  const memory = inject(HttpCacheService);
  return <T>(check: () => Observable<T>, isUncertain = isReplyLost): MonoTypeOperatorFunction<T> =>
    (write$) =>
      defer(() => {
        const wasSent = navigator.onLine;
        // Before the connection returns, another person may be on the screen, and their lists tell nothing about this request.
        const avisarTrasCambio = cambioPaciente.avisarTrasCambio();
        return write$.pipe(
          catchError((error) => {
            const failure = () => throwError(() => error);
            if (!wasSent || !isUncertain(error)) return failure();
            const again = (reason: unknown, times: number) =>
              shouldCheckAgain(reason, times, mayStillWork(error)) ? timer(PAUSE).pipe(tap(() => memory.expire())) : throwError(() => reason);
            const question = defer(check).pipe(retry({ delay: again }), timeout({ first: LIMIT }), throwIfEmpty());
            const unlessSwitched = <R>(next: Observable<R>) => defer(() => (avisarTrasCambio(error) ? EMPTY : next));
            return whenOnline().pipe(
              switchMap(() => unlessSwitched(question)),
              catchError(() => unlessSwitched(failure())),
              switchMap((reply) => unlessSwitched(of(reply))),
            );
          }),
        );
      });
}

/**
 * Returns the lost reply when the loaded data shows that the service has done its work. When it does not show this yet,
 * `checkIfDone` may check again.
 */
export const ifShown =
  <D, T>(isShown: (data: D) => boolean, reply: (data: D) => T): OperatorFunction<D, T> =>
  (data$) =>
    data$.pipe(
      map((data) => {
        if (!isShown(data)) throw NOT_YET;
        return reply(data);
      }),
    );
