import { inject } from '@angular/core';
import { catchError, defer, EMPTY, map, of, retry, switchMap, tap, throwError, throwIfEmpty, timeout, timer } from 'rxjs';
import type { MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { CambioPacienteService } from './cambio-paciente.service';
import { HttpCacheService } from '../http/http-cache.service';
import { conLinea, sePerdio } from '../http/respuesta-perdida';

/** In milliseconds: the pause before a question that got lost is put again, and the end of it all. */
const [PAUSA, LIMITE] = [2_000, 45_000];
const estado = (error: unknown) => (error as { status?: number } | null)?.status;
/** The app, whose own time-out has no status, or a server on the way gave up waiting: the service may still be at work. Any other failure came at once. */
const sigueEnEllo = (error: unknown) => [undefined, 408, 504].includes(estado(error));
/** The service answers, and the write is not done. */
const AUN_NO = Symbol();
/** Whether to ask once more, after `veces` questions. While nobody answers at all there is no line: only `LIMITE` ends that. */
const preguntaTresOCuatroVeces = (motivo: unknown, veces: number, sigue: boolean) => {
  if (motivo === AUN_NO) return sigue && veces < 4;
  return sePerdio(motivo) && (veces < 3 || !estado(motivo));
};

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
        // Once there is a line again, another person may be on screen, and their lists say nothing of this write.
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
