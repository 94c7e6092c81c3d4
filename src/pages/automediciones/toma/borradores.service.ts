import { inject, Injectable, type Signal } from '@angular/core';
import { PersonScope } from '@core/auth/person-scope';
import { UnsentData } from '@core/dialogs/unsent-data';
import { sumarDias } from '@shared/fechas/dias';
import { medido, type Escrito } from '../valores';

/** The fields of a page themselves, not a copy: so this also has what the patient types or deletes until they leave the page. */
export interface Borrador {
  escrito: Signal<Escrito>;
  dia: Signal<number | null>;
  /** Attempts to save that got no answer: the service may have saved one of them since. */
  dudosas: Signal<readonly { created: number; enviado: string }[]>;
}

/**
 * Keeps a reading that could not be sent. The patient finds it again when they return to its page on the same day. It is
 * deleted when another person is on screen or the session ends.
 */
@Injectable({ providedIn: 'root' })
export class BorradoresService {
  private readonly borradores = inject(PersonScope).own(() => new Map<string, Borrador>());

  constructor() {
    inject(UnsentData).drafts.add(this);
  }

  hay = () => [...this.borradores().values()].some(({ escrito }) => Object.values(escrito()).some(medido));

  /** For a page that opens now: gives today's values from an earlier visit, and keeps or forgets the page's own values. */
  abrir(pagina: string, propio: Borrador) {
    const [borradores, hoy] = [this.borradores(), ` ${sumarDias(Date.now())}`];
    for (const otra of borradores.keys()) if (!otra.endsWith(hoy)) borradores.delete(otra);
    const clave = pagina + hoy;
    const anterior = borradores.get(clave);
    return { anterior, conservar: () => void borradores.set(clave, propio), olvidar: () => void borradores.delete(clave) };
  }
}
