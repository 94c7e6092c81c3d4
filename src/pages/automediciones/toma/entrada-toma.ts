import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';
import type { Dgp, DgpsPorCodigo, Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { PersonScope } from '@core/auth/person-scope';
import { sumarDias } from '@shared/fechas/dias';
import type { TextosEnvio } from '@shared/peticiones/envio';
import { EnvioTomas } from '../envio-tomas';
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
  readonly envio = new EnvioTomas();
  private readonly helperTomas = inject(HelperTomasService);

  private readonly sinEnviar = inject(TomaSinEnviar).tomas();
  private readonly clave = `${inject(ActivatedRoute).snapshot.url[0].path} ${sumarDias(Date.now())}`;
  private estado: 'ninguno' | 'en marcha' | 'fallido' | 'descartado' = 'ninguno';

  /** The page opens with values of an earlier visit. */
  readonly recuperada = this.sinEnviar.has(this.clave);
  readonly toma = signal<TomaPorCodigo>(this.sinEnviar.get(this.clave) ?? { dgps: {} });
  readonly guardada = signal(false);
  readonly completa = computed(() => this.helperTomas.chequeaDgps(Object.values(this.toma().dgps)));

  constructor() {
    this.sinEnviar.clear();
    // Without a network the home page opens by itself.
    inject(DestroyRef).onDestroy(() => {
      if (this.estado === 'fallido' || (this.estado === 'ninguno' && !navigator.onLine)) this.conservar();
    });
  }

  /**
   * What was typed stays as it is until the server has it.
   * @returns the values that the patient is asked to measure again
   */
  async guardar(created: number, enviar: (toma: TomaPorCodigo) => Observable<Toma>, textos: TextosEnvio): Promise<Dgp[]> {
    const medidos = Object.entries(this.toma().dgps).filter(([, { value }]) => medido(value));
    const dgps = Object.fromEntries(medidos.map(([codigo, dgp]) => [codigo, { codigo, value: this.helperTomas.texto(dgp), created }]));
    this.estado = 'en marcha';
    const hecho = await this.envio.guardar(enviar({ created, dgps }), textos);
    if (hecho === null) {
      this.estado = 'fallido';
      if (!this.envio.enPantalla()) this.conservar();
    }
    if (!hecho?.enPantalla) return [];
    this.guardada.set(true);
    this.mostrar(hecho.respuesta);
    return Object.values(hecho.respuesta.dgps).filter(({ id }) => id! > 0);
  }

  /** The patient leaves without saving, and means it. */
  descartar(): void {
    this.estado = 'descartado';
  }

  /** Values that were measured again take the place of the first ones. */
  confirmar(dgps: DgpsPorCodigo): void {
    this.mostrar({ ...this.toma(), dgps: { ...this.toma().dgps, ...dgps } });
  }

  private mostrar(toma: TomaPorCodigo): void {
    this.toma.set(toma);
    this.helperTomas.scrollDgps();
  }

  private conservar(): void {
    if (Object.values(this.toma().dgps).some(({ value }) => medido(value))) this.sinEnviar.set(this.clave, this.toma());
  }
}
