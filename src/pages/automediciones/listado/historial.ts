import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { forkJoin, map } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga } from '@shared/peticiones/carga';

const DIA = 24 * 3_600_000;

/** A reading of the list; it may be changed for a day. */
export type TomaListada = TomaPorCodigo & { editable: boolean };

interface Pagina {
  /** Counted from 1. */
  numero: number;
  /** The reading that a phone shows first. */
  primera: number;
  total: number;
  tomas: readonly TomaListada[];
}

/** Earlier readings, a page at a time. A page that does not come leaves the one on show. */
export class Historial {
  private readonly dgpsService = inject(DgpsService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly tomasService = inject(TomasService);

  readonly porPagina = 8;
  readonly fallo = t('No se pudieron recuperar las tomas ya realizadas. Inténtalo más tarde.');
  private readonly pedida = signal({ numero: 1, primera: 0 });
  private readonly carga = new Carga(
    () => this.pedir(this.pedida()),
    () => this.modalDialogService.openDialog(this.fallo),
  );
  readonly estado = this.carga.estado;

  private readonly mostrada = linkedSignal<Pagina | undefined, Pagina>({
    source: this.carga.datos,
    computation: (nueva, previa) => nueva ?? previa?.value ?? { numero: 1, primera: 0, total: 0, tomas: [] },
  });
  readonly tomas = computed(() => this.mostrada().tomas);
  readonly total = computed(() => this.mostrada().total);
  readonly pagina = computed(() => this.mostrada().numero);

  /** On a phone, the reading on show. */
  readonly activa = linkedSignal(() => this.mostrada().primera);
  readonly haySiguientes = computed(() => this.activa() >= this.tomas().length - 1 && this.pagina() * this.porPagina < this.total());
  readonly hayAnteriores = computed(() => this.activa() === 0 && this.pagina() > 1);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.carga.cancelar());
    this.carga.cargar();
  }

  /** @param primera whoever goes back to a page comes to its last reading */
  cargar(numero = this.pagina(), primera = 0): void {
    this.pedida.set({ numero, primera });
    this.carga.cargar();
  }

  private pedir({ numero, primera }: Pick<Pagina, 'numero' | 'primera'>) {
    return forkJoin({
      total: this.tomasService.getNumeroTomasListPaciente(),
      tomas: this.tomasService.getListTomasPaciente((numero - 1) * this.porPagina, this.porPagina),
    }).pipe(
      map(({ total, tomas }): Pagina => {
        const hace24Horas = Date.now() - DIA;
        return {
          numero,
          primera,
          total,
          tomas: tomas.map((toma) => ({
            ...toma,
            dgps: this.dgpsService.transformDgps(toma.dgps),
            editable: (toma.updated ?? 0) >= hace24Horas,
          })),
        };
      }),
    );
  }
}
