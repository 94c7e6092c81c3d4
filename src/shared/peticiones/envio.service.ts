/*
 * Sends a request through a new `Envio` for each call, and reduces the outcome to true when a
 * reply arrived and false when the change was not made.
 */
import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import type { Observable } from 'rxjs';
import { envio, type TextosEnvio } from './envio';

export type { TextosEnvio };

/** @deprecated Refuses no second send: use `envio()`. */
@Injectable({ providedIn: 'root' })
export class EnvioService {
  private readonly injector = inject(Injector);

  /**
   * `envio()` injects its services, and this method runs long after construction, so the stored
   * injector has to supply the context. That injector is the root one, so the send counts as on
   * screen for as long as the application lives. A reply comes wrapped in an object, so even an
   * empty reply gives true.
   */
  enviar = async (peticion: Observable<unknown>, textos: TextosEnvio) =>
    !!(await runInInjectionContext(this.injector, envio).enviar(peticion, textos));
}
