import { computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { forkJoin, map } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ventanas } from '@core/dialogs/ventanas';
import { kept } from '@core/routing/return-to-page';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PaginasPedidas } from '@shared/listas/paginas';

/** A reading in the list. The patient can change it for one day. */
export type TomaListada = TomaPorCodigo & { editable: boolean };

/** Earlier readings, a page at a time. */
export class Historial {
  private readonly dgpsService = inject(DgpsService);
  private readonly ventanas = ventanas();
  private readonly tomasService = inject(TomasService);

  readonly fallo = t('No se pudieron recuperar las tomas ya realizadas. Inténtalo más tarde.');
  readonly paginas = new PaginasPedidas(
    8,
    (desde, cuantas) => forkJoin({ total: this.tomasService.getNumeroTomasListPaciente(), filas: this.leer(desde, cuantas) }),
    () => this.ventanas.avisar(this.fallo),
  );
  readonly estado = this.paginas.estado;
  readonly tomas = this.paginas.visibles;

  /** The reading at which the patient left the page. */
  private readonly ultimaVista = kept(0);
  /** The reading that a phone shows. A patient who goes back to the page before sees the last reading of that page. */
  readonly activa = linkedSignal<{ pagina: number; tomas: readonly TomaListada[] }, number>({
    source: () => ({ pagina: this.paginas.pagina(), tomas: this.tomas() }),
    computation: ({ pagina, tomas }, previa) => {
      if (!previa?.source.tomas.length) return untracked(this.ultimaVista);
      return pagina < previa.source.pagina ? tomas.length - 1 : 0;
    },
  });
  readonly haySiguientes = computed(
    () => this.activa() >= this.tomas().length - 1 && this.paginas.pagina() * this.paginas.porPagina < this.paginas.total(),
  );
  readonly hayAnteriores = computed(() => this.activa() === 0 && this.paginas.pagina() > 1);

  constructor() {
    effect(() => this.ultimaVista.set(this.activa()));
  }

  private leer(desde: number, cuantas: number) {
    return this.tomasService.getListTomasPaciente(desde, cuantas).pipe(
      map((tomas) =>
        tomas.map((toma): TomaListada => ({
          ...toma,
          dgps: this.dgpsService.transformDgps(toma.dgps),
          editable: this.dgpsService.enPlazo(toma),
        })),
      ),
    );
  }
}
