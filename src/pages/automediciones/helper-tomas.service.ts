import { afterNextRender, inject, Injectable, Injector } from '@angular/core';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { DefinicionesService } from './definiciones.service';
import { medido } from './valores';

/** Small checks that every page of this feature needs. */
@Injectable({ providedIn: 'root' })
export class HelperTomasService {
  private readonly definiciones = inject(DefinicionesService);
  private readonly injector = inject(Injector);

  /** True when the patient measures at least one of these kinds. */
  dgpsReady = (codigos: readonly string[]) => codigos.some((codigo) => codigo in this.definiciones.dgpsInfo());

  /** True when at least one value was measured. */
  chequeaDgps = (dgps: readonly Dgp[]) => dgps.some(({ value }) => medido(value));
  chequeaToma = ({ dgps }: TomaPorCodigo) => this.chequeaDgps(Object.values(dgps));

  /** Scrolls the reading into view, and moves the focus to it, so that a screen reader reads the change. */
  scrollDgps(): void {
    const mostrar = () => {
      const dgps = document.getElementById('dgps');
      dgps?.focus({ preventScroll: true });
      if (dgps) scrollToElement(dgps);
    };
    afterNextRender(mostrar, { injector: this.injector });
  }
}
