import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';
import type { Dgp, DgpsPorCodigo, Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { GlobalService } from '@core/session/global.service';
import type { TextosEnvio } from '@shared/peticiones/envio.service';
import { HelperTomasService } from '../helper-tomas.service';
import { medido } from '../valores';

/**
 * A reading that could not be sent. The patient may have been led away, as when the network is lost; it is there again
 * when they come back. Nobody else sees it.
 */
@Injectable({ providedIn: 'root' })
class TomaSinEnviar {
  private guardada: { clave: string; toma: TomaPorCodigo } | null = null;

  guardar(clave: string, toma: TomaPorCodigo): void {
    this.guardada = { clave, toma };
  }

  recuperar(clave: string): TomaPorCodigo | null {
    const toma = this.guardada?.clave === clave ? this.guardada.toma : null;
    this.guardada = null;
    return toma;
  }
}

/** A new reading, of today or of a past day: typed, saved, and then shown with the care team's answers. */
@Injectable()
export class EntradaToma {
  private readonly destroyRef = inject(DestroyRef);
  private readonly helperTomas = inject(HelperTomasService);

  private readonly tomaSinEnviar = inject(TomaSinEnviar);
  /** Of this person and this page. */
  private readonly clave = `${inject(GlobalService).globalData().kelnu} ${inject(ActivatedRoute).snapshot.url[0].path}`;
  private envio: 'ninguno' | 'en marcha' | 'fallido' = 'ninguno';

  readonly toma = signal<TomaPorCodigo>(this.tomaSinEnviar.recuperar(this.clave) ?? { dgps: {} });
  readonly guardada = signal(false);
  readonly completa = computed(() => this.helperTomas.chequeaDgps(Object.values(this.toma().dgps)));

  constructor() {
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

  /** Values that were measured again take the place of the first ones. */
  confirmar(dgps: DgpsPorCodigo): void {
    this.mostrar({ ...this.toma(), dgps: { ...this.toma().dgps, ...dgps } });
  }

  private mostrar(toma: TomaPorCodigo): void {
    this.toma.set(toma);
    if (!this.destroyRef.destroyed) this.helperTomas.scrollDgps();
  }

  private conservar(): void {
    this.tomaSinEnviar.guardar(this.clave, this.toma());
  }
}
