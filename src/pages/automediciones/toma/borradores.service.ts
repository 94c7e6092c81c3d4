import { inject, Injectable, type Signal } from '@angular/core';
import { PersonScope } from '@core/auth/person-scope';
import { SinEnviar } from '@core/dialogs/sin-enviar';
import { sumarDias } from '@shared/fechas/dias';
import { medido, type Escrito } from '../valores';

/** The fields of a page, not a copy of them: what is typed or discarded until the page goes still counts. */
export interface Borrador {
  escrito: Signal<Escrito>;
  dia: Signal<number | null>;
  /** Its tries that got no answer: the service may have done one since. */
  dudosas: Signal<readonly { created: number; enviado: string }[]>;
}

/**
 * A reading that could not be sent. It is there again when the patient comes back to its page on the day on which they began it. It ends with the person on screen.
 */
@Injectable({ providedIn: 'root' })
export class BorradoresService {
  private readonly borradores = inject(PersonScope).own(() => new Map<string, Borrador>());

  constructor() {
    inject(SinEnviar).enMemoria = () => [...this.borradores().values()].some(({ escrito }) => Object.values(escrito()).some(medido));
  }

  /** For a page that opens now: what an earlier visit left there today, and where to leave its own. */
  abrir(pagina: string, propio: Borrador) {
    const [borradores, hoy] = [this.borradores(), ` ${sumarDias(Date.now())}`];
    for (const otra of borradores.keys()) if (!otra.endsWith(hoy)) borradores.delete(otra);
    const clave = pagina + hoy;
    const anterior = borradores.get(clave);
    return { anterior, conservar: () => void borradores.set(clave, propio), olvidar: () => void borradores.delete(clave) };
  }
}
