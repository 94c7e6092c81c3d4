import { afterNextRender, inject, Injectable, Injector } from '@angular/core';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { DefinicionesService } from './definiciones.service';
import { medido } from './valores';

/** Small questions that every page of this feature asks. */
@Injectable({ providedIn: 'root' })
export class HelperTomasService {
  private readonly definiciones = inject(DefinicionesService);
  private readonly injector = inject(Injector);

  /** Whether the patient measures at least one of these kinds. */
  dgpsReady = (codigos: readonly string[]) => codigos.some((codigo) => codigo in this.definiciones.dgpsInfo());

  /** Whether something was measured. */
  chequeaDgps = (dgps: readonly Dgp[]) => dgps.some(({ value }) => medido(value));
  chequeaToma = ({ dgps }: TomaPorCodigo) => this.chequeaDgps(Object.values(dgps));

  /** Brings the reading into view, and tells a screen reader that it has changed. */
  scrollDgps(): void {
    const mostrar = () => {
      const dgps = document.getElementById('dgps');
      dgps?.focus({ preventScroll: true });
      if (dgps) scrollToElement(dgps);
    };
    afterNextRender(mostrar, { injector: this.injector });
  }
}
