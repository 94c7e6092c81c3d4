import { computed, inject, signal } from '@angular/core';
import { CitasModelService } from '@core/models/citas-model.service';
import { ventanas } from '@core/dialogs/ventanas';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga } from '@shared/peticiones/carga';
import { sumarDias, sumarMeses } from '@shared/fechas/dias';
import { listado, ultimoPrimero } from '@shared/listas/listado';

const FALLOS: Readonly<Record<string, string>> = {
  foundErrorCitasVantea: t('Se produjo un error al recuperar las citas de Atención Primaria para la búsqueda seleccionada. Inténtalo más tarde.'),
  foundErrorCitasHCI: t('Se produjo un error al recuperar las citas de Atención Especializada para la búsqueda seleccionada. Inténtalo más tarde.'),
};
const FALLO = t('Se produjo un error al recuperar las citas para la búsqueda seleccionada. Inténtalo más tarde.');

/** Past appointments between two days. The server sends them page by page, and the list grows as they come. */
export class BusquedaAnteriores {
  private readonly citasModelService = inject(CitasModelService);
  private readonly ventanas = ventanas();

  /** Yesterday, and the same day two years before. */
  readonly maxDate = sumarDias(Date.now(), -1);
  readonly minDate = sumarMeses(this.maxDate, -24);
  /** Days, as a date field gives them. */
  readonly desde = signal<number | null>(null);
  readonly hasta = signal<number | null>(null);
  readonly conFechas = computed(() => !!this.desde() || !!this.hasta());

  private readonly carga = new Carga(
    () => this.citasModelService.getCitasAnteriores(...this.rango()),
    (codigo) => this.avisar(codigo),
  );
  private readonly fallo = signal(FALLO);
  readonly citas = listado(this.carga, {
    textos: () => ({
      vacio: this.conFechas() ? t('No se ha encontrado ninguna cita en esas fechas') : t('No dispones de citas anteriores'),
      fallo: this.fallo(),
    }),
    porPagina: 5,
    orden: ultimoPrimero('fecha'),
  });

  /** What an earlier search still brings is ignored. */
  buscar(): void {
    this.fallo.set(FALLO);
    this.citas.ir(1);
    this.carga.cargar();
  }

  /** Without a day everything; with one, up to the limit on the other side. The last day counts whole. */
  private rango(): [desde?: number, hasta?: number] {
    if (!this.conFechas()) return [];
    return [this.desde() ?? this.minDate, sumarDias(this.hasta() ?? this.maxDate, 1) - 60_000];
  }

  private avisar(codigo: unknown): void {
    this.fallo.set(FALLOS[String(codigo)] ?? FALLO);
    void this.ventanas.avisar(this.fallo());
  }
}
