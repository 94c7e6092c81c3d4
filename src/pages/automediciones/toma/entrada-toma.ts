import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';
import type { Dgp, DgpsPorCodigo, Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { PersonScope } from '@core/auth/person-scope';
import { sumarDias } from '@shared/fechas/dias';
import type { TextosEnvio } from '@shared/peticiones/envio.service';
import { HelperTomasService } from '../helper-tomas.service';
import { medido } from '../valores';

/**
 * A reading that could not be sent, by its page and the day on which it was typed. The patient may have been led away, as
 * when the network is lost; it is there again when they come back that day.
 */
@Injectable({ providedIn: 'root' })
class TomaSinEnviar {
  readonly tomas = inject(PersonScope).own(() => new Map<string, TomaPorCodigo>());
}

/** A new reading, of today or of a past day: typed, saved, and then shown with the care team's answers. */
@Injectable()
export class EntradaToma {
  private readonly destroyRef = inject(DestroyRef);
  private readonly helperTomas = inject(HelperTomasService);

  private readonly sinEnviar = inject(TomaSinEnviar).tomas();
  private readonly clave = `${inject(ActivatedRoute).snapshot.url[0].path} ${sumarDias(Date.now())}`;
  private envio: 'ninguno' | 'en marcha' | 'fallido' | 'descartado' = 'ninguno';

  /** The page opens with values of an earlier visit. */
  readonly recuperada = this.sinEnviar.has(this.clave);
  readonly toma = signal<TomaPorCodigo>(this.sinEnviar.get(this.clave) ?? { dgps: {} });
  readonly guardada = signal(false);
  readonly completa = computed(() => this.helperTomas.chequeaDgps(Object.values(this.toma().dgps)));

  constructor() {
    this.sinEnviar.clear();
    // Without a network the home page opens by itself.
    this.destroyRef.onDestroy(() => {
      if (this.envio === 'fallido' || (this.envio === 'ninguno' && !navigator.onLine)) this.conservar();
    });
  }

  /**
   * What was typed stays as it is until the server has it.
   * @returns the values that the patient is asked to measure again
   */
  async guardar(created: number, enviar: (toma: TomaPorCodigo) => Observable<Toma>, textos: TextosEnvio): Promise<Dgp[]> {
    const medidos = Object.entries(this.toma().dgps).filter(([, { value }]) => medido(value));
    const dgps = Object.fromEntries(medidos.map(([codigo, dgp]) => [codigo, { codigo, value: this.helperTomas.texto(dgp), created }]));
    this.envio = 'en marcha';
    const guardada = await this.helperTomas.guardar(enviar({ created, dgps }), textos, this.destroyRef);
    if (!guardada) {
      this.envio = 'fallido';
      if (this.destroyRef.destroyed) this.conservar();
    }
    if (!guardada || this.destroyRef.destroyed) return [];
    this.guardada.set(true);
    this.mostrar(guardada);
    return Object.values(guardada.dgps).filter(({ id }) => id! > 0);
  }

  /** The patient leaves without saving, and means it. */
  descartar(): void {
    this.envio = 'descartado';
  }

  /** Values that were measured again take the place of the first ones. */
  confirmar(dgps: DgpsPorCodigo): void {
    this.mostrar({ ...this.toma(), dgps: { ...this.toma().dgps, ...dgps } });
  }

  private mostrar(toma: TomaPorCodigo): void {
    this.toma.set(toma);
    if (!this.destroyRef.destroyed) this.helperTomas.scrollDgps();
  }

  private conservar(): void {
    if (Object.values(this.toma().dgps).some(({ value }) => medido(value))) this.sinEnviar.set(this.clave, this.toma());
  }
}
