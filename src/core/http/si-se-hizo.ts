import { catchError, map, throwError, type MonoTypeOperatorFunction, type Observable } from 'rxjs';

/**
 * The answer to a write may get lost after the service has done it: another try would be refused, or do it twice. So a write
 * that failed asks what is so.
 * @param hecho what the write would have answered
 * @param comprobar whether the service has done it; where that cannot be had either, the failure stands
 */
export const siSeHizo = <T>(hecho: T, comprobar: (error: unknown) => Observable<boolean>): MonoTypeOperatorFunction<T> =>
  catchError((error) =>
    comprobar(error).pipe(
      catchError(() => throwError(() => error)),
      map((si) => {
        if (si) return hecho;
        throw error;
      }),
    ),
  );
