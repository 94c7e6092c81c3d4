import { inject } from '@angular/core';
import { catchError, defer, EMPTY, map, of, retry, switchMap, tap, throwError, throwIfEmpty, timeout, timer } from 'rxjs';
import type { MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { CambioPacienteService } from './cambio-paciente.service';
import { HttpCacheService } from '../http/http-cache.service';
import { conLinea, sePerdio } from '../http/respuesta-perdida';

/** In milliseconds: the pause before a check is repeated, and the longest time for everything. */
const [PAUSA, LIMITE] = [2_000, 45_000];
const estado = (error: unknown) => (error as { status?: number } | null)?.status;
/**
 * True after a time-out, because the service may still be working. The app's own time-out has no status. Every other error
 * comes at once.
 */
const sigueEnEllo = (error: unknown) => [undefined, 408, 504].includes(estado(error));
/** The service has answered, but it has not done the work yet. */
const AUN_NO = Symbol();
/** True to check again, after `veces` checks. Without any answer there is no connection, and only `LIMITE` ends the checks. */
const preguntaTresOCuatroVeces = (motivo: unknown, veces: number, sigue: boolean) => {
  if (motivo === AUN_NO) return sigue && veces < 4;
  return sePerdio(motivo) && (veces < 3 || !estado(motivo));
};

/**
 * The reply to a request that writes may be lost after the service has done its work. Then a second try would be refused, or
 * would do the work twice. So after such an error, this operator first checks what has been done, as soon as there is a
 * connection. A request that was never sent, because there was no connection, has done nothing.
 *
 *     private readonly siSeHizo = siSeHizo();
 *     this.service.write(…).pipe(this.siSeHizo(() => …))
 *
 * `comprobar` reads the current data with `siConsta`, or sends the same request again where this does no harm. It returns
 * what the lost reply would have been. If that fails too, the first error stays. `dudoso` tells which errors leave the result
 * open.
 */
export function siSeHizo() {
  const cambioPaciente = inject(CambioPacienteService);
  const memoria = inject(HttpCacheService);
  return <T>(comprobar: () => Observable<T>, dudoso = sePerdio): MonoTypeOperatorFunction<T> =>
    (escritura) =>
      defer(() => {
        const salio = navigator.onLine;
        // Before the connection returns, another person may be on the screen, and their lists tell nothing about this request.
        const avisarTrasCambio = cambioPaciente.avisarTrasCambio();
        return escritura.pipe(
          catchError((error) => {
            const fallo = () => throwError(() => error);
            if (!salio || !dudoso(error)) return fallo();
            const otraVez = (motivo: unknown, veces: number) =>
              preguntaTresOCuatroVeces(motivo, veces, sigueEnEllo(error)) ? timer(PAUSA).pipe(tap(() => memoria.expire())) : throwError(() => motivo);
            const pregunta = defer(comprobar).pipe(retry({ delay: otraVez }), timeout({ first: LIMITE }), throwIfEmpty());
            const siNoHayCambio = <R>(seguir: Observable<R>) => defer(() => (avisarTrasCambio(error) ? EMPTY : seguir));
            return conLinea().pipe(
              switchMap(() => siNoHayCambio(pregunta)),
              catchError(() => siNoHayCambio(fallo())),
              switchMap((respuesta) => siNoHayCambio(of(respuesta))),
            );
          }),
        );
      });
}

/**
 * Returns the lost reply when the loaded data shows that the service has done its work. When it does not show this yet,
 * `siSeHizo` may check again.
 */
export const siConsta =
  <D, T>(consta: (leido: D) => boolean, respuesta: (leido: D) => T): OperatorFunction<D, T> =>
  (leido$) =>
    leido$.pipe(
      map((leido) => {
        if (!consta(leido)) throw AUN_NO;
        return respuesta(leido);
      }),
    );
