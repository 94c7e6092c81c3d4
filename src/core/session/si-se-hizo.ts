import { inject } from '@angular/core';
import { catchError, defer, EMPTY, filter, fromEvent, map, of, retry, switchMap, take, throwError, throwIfEmpty, timeout, timer } from 'rxjs';
import type { MonoTypeOperatorFunction, Observable, OperatorFunction } from 'rxjs';
import { CambioPacienteService } from './cambio-paciente.service';
import { sePerdio } from '../http/respuesta-perdida';

/** In milliseconds: how long a line that dropped is waited for, the pause before a question that got lost is put again, and the end of it all. */
const [ESPERA, PAUSA, LIMITE] = [30_000, 2_000, 45_000];
const conLinea = () => (navigator.onLine ? of(null) : fromEvent(window, 'online').pipe(take(1), timeout({ first: ESPERA, with: () => of(null) })));

/**
 * The answer to a write may get lost after the service has done it: another try would be refused, or do it twice. So a write
 * that failed asks what is so, once there is a line again. One that never left, for want of a line, has done nothing.
 *
 *     private readonly siSeHizo = siSeHizo();
 *     this.service.write(…).pipe(this.siSeHizo(() => …))
 *
 * `comprobar` reads what is there, mostly with `siConsta`. It gives what the write would have answered, and nothing unless the service has
 * done it. Where that cannot be had either, the failure stands. `dudoso` says which failures leave it open.
 */
export function siSeHizo() {
  const cambioPaciente = inject(CambioPacienteService);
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
            // Where nobody answers at all, the browser only believes that there is a line: that is waited out.
            const pregunta = defer(comprobar).pipe(
              retry({ delay: (perdida, vez) => (sePerdio(perdida) && (vez < 3 || !perdida.status) ? timer(PAUSA) : throwError(() => perdida)) }),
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

/** The answer that got lost, if what was read shows that the service has done it. */
export const siConsta =
  <D, T>(consta: (leido: D) => boolean, respuesta: T): OperatorFunction<D, T> =>
  (leido$) =>
    leido$.pipe(
      filter(consta),
      map(() => respuesta),
    );
