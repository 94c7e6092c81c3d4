import { afterNextRender, computed, inject, Injectable, Injector } from '@angular/core';
import { of, tap, type Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import { RangosService } from '@core/models/rangos.service';
import type { Dgp, DgpInfo, DgpsPorCodigo } from '@core/api/mediciones/tomas.records';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { NIVELES } from './clases';
import { falloValor, medido, redondear } from './valores';

/** What the pages of this feature share: the kinds that this patient measures, and how a value of each is written and judged. */
@Injectable({ providedIn: 'root' })
export class HelperTomasService {
  private readonly dgpsService = inject(DgpsService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly injector = inject(Injector);
  private readonly rangosService = inject(RangosService);

  /** By their code. */
  readonly dgpsInfo = computed((): Partial<Record<string, DgpInfo>> => this.globalService.globalData().dgps);

  /** Asks the server once a patient. */
  getDatosDgps(): Observable<unknown> {
    if (Object.keys(this.dgpsInfo()).length) return of(this.dgpsInfo());
    return this.dgpsService.getDatosDgps().pipe(tap((dgps) => this.globalService.cambiar({ dgps })));
  }

  /** Whether the patient measures at least one of these kinds. */
  dgpsReady = (codigos: readonly string[]) => codigos.some((codigo) => codigo in this.dgpsInfo());

  nombre = (codigo: string) => this.i18nService.elegir(this.dgpsInfo()[codigo]?.nombre) || codigo;
  texto = ({ codigo, value }: Dgp) => redondear(value, this.dgpsInfo()[codigo!]);
  fallo = ({ codigo, value }: Dgp) => falloValor(value, this.dgpsInfo()[codigo!]);

  /** Something was measured, and nothing is wrong. */
  chequeaDgps = (dgps: readonly Dgp[]) => dgps.some(({ value }) => medido(value)) && !dgps.some((dgp) => this.fallo(dgp));

  /** A value without a level was not judged yet. */
  nivel = (dgp: Dgp | undefined) => (dgp?.tipoAlarma === undefined ? null : NIVELES[this.rangosService.getTipoAlarma(dgp.tipoAlarma)]);

  conMensajes = <T extends Dgp[] | DgpsPorCodigo>(dgps: T): T => this.rangosService.setMensajes(dgps, true);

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
