import { inject } from '@angular/core';
import { catchError, defer, EMPTY, filter, fromEvent, map, of, retry, switchMap, take, tap, throwError, throwIfEmpty, timeout, timer } from 'rxjs';
import type { MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { CambioPacienteService } from './cambio-paciente.service';
import { HttpCacheService } from '../http/http-cache.service';
import { sePerdio } from '../http/respuesta-perdida';

/** In milliseconds: how long a line that dropped is waited for, the pause before a question that got lost is put again, and the end of it all. */
const [ESPERA, PAUSA, LIMITE] = [30_000, 2_000, 45_000];
/** Somebody gave up waiting, here or on the way: the service may still be at it. Any other failure came at once. */
const sigueEnEllo = (error: unknown) => [undefined, 408, 504].includes((error as { status?: number } | null)?.status);
const AUN_NO = Symbol();
const conLinea = () => (navigator.onLine ? of(null) : fromEvent(window, 'online').pipe(take(1), timeout({ first: ESPERA, with: () => of(null) })));

/**
 * The answer to a write may get lost after the service has done it: another try would be refused, or do it twice. So a write
 * that failed asks what is so, once there is a line again. One that never left, for want of a line, has done nothing.
 *
 *     private readonly siSeHizo = siSeHizo();
 *     this.service.write(…).pipe(this.siSeHizo(() => …))
 *
 * `comprobar` reads what is there, with `siConsta`, or asks for the same once more where that does no harm. It gives what the write would
 * have answered. Where that cannot be had either, the failure stands. `dudoso` says which failures leave it open.
 */
export function siSeHizo() {
  const cambioPaciente = inject(CambioPacienteService);
  const memoria = inject(HttpCacheService);
  return <T>(comprobar: () => Observable<T>, dudoso = sePerdio): MonoTypeOperatorFunction<T> =>
    (escritura) =>
      defer(() => {
        const salio = navigator.onLine;
        // By the time that there is a line, somebody else may be on screen, whose lists say nothing of it.
        const ajeno = cambioPaciente.seguirEnvio();
        return escritura.pipe(
          catchError((error) => {
            const fallo = () => throwError(() => error);
            if (!salio || !dudoso(error)) return fallo();
            const otraVez = (motivo: any, vez: number) =>
              motivo === AUN_NO
                ? vez < 4 && sigueEnEllo(error)
                : // Where nobody answers at all, the browser only believes that there is a line: that is waited out.
                  sePerdio(motivo) && (vez < 3 || !motivo.status);
            const pregunta = defer(comprobar).pipe(
              retry({ delay: (motivo, vez) => (otraVez(motivo, vez) ? timer(PAUSA).pipe(tap(() => memoria.expire())) : throwError(() => motivo)) }),
              timeout({ first: LIMITE }),
              catchError(fallo),
              throwIfEmpty(() => error),
            );
            return conLinea().pipe(
              switchMap(() => (ajeno(error) ? EMPTY : pregunta)),
              catchError((fallida) => (ajeno(error) ? EMPTY : throwError(() => fallida))),
              filter(() => !ajeno(error)),
            );
          }),
        );
      });
}

/** The answer that got lost, if what was read shows that the service has done it. Where it does not yet, `siSeHizo` may ask again. */
export const siConsta =
  <D, T>(consta: (leido: D) => boolean, respuesta: (leido: D) => T): OperatorFunction<D, T> =>
  (leido$) =>
    leido$.pipe(
      map((leido) => {
        if (!consta(leido)) throw AUN_NO;
        return respuesta(leido);
      }),
    );
