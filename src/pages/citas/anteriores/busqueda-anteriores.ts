import { computed, inject, signal } from '@angular/core';
import { CitasModelService } from '@core/models/citas-model.service';
import { ventanas } from '@core/dialogs/ventanas';
import { kept } from '@core/routing/return-to-page';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga } from '@shared/peticiones/carga';
import { sumarDias, sumarMeses } from '@shared/fechas/dias';
import { listado, ultimoPrimero } from '@shared/listas/listado';

const FALLOS: Readonly<Record<string, string>> = {
  foundErrorCitasVantea: t('Se produjo un error al recuperar las citas de Atención Primaria para la búsqueda seleccionada. Inténtalo más tarde.'),
  foundErrorCitasHCI: t('Se produjo un error al recuperar las citas de Atención Especializada para la búsqueda seleccionada. Inténtalo más tarde.'),
};
const FALLO = t('Se produjo un error al recuperar las citas para la búsqueda seleccionada. Inténtalo más tarde.');

/** Past appointments between two days. The server sends them in pages, and the list grows with each page. */
export class BusquedaAnteriores {
  private readonly citasModelService = inject(CitasModelService);
  private readonly ventanas = ventanas();

  /** Yesterday, and the same day two years earlier. */
  readonly maxDate = sumarDias(Date.now(), -1);
  readonly minDate = sumarMeses(this.maxDate, -24);
  /** Days, in the form that a date field gives. */
  readonly desde = kept<number | null>(null);
  readonly hasta = kept<number | null>(null);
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

  /** Called when the patient opens the tab. A search between two days is not repeated. */
  abrir(): void {
    if (this.conFechas()) this.carga.pedirSiFalta();
    else this.carga.cargar();
  }

  /** Ignores the replies of an earlier search. */
  buscar(): void {
    this.fallo.set(FALLO);
    this.citas.ir(1);
    this.carga.cargar();
  }

  /**
   * Without any day, the search has no limits. With one day, the other side goes up to the first or last possible day. The
   * last day is included.
   */
  private rango(): [desde?: number, hasta?: number] {
    if (!this.conFechas()) return [];
    return [this.desde() ?? this.minDate, sumarDias(this.hasta() ?? this.maxDate, 1) - 60_000];
  }

  private avisar(codigo: unknown): void {
    this.fallo.set(FALLOS[String(codigo)] ?? FALLO);
    void this.ventanas.avisar(this.fallo());
  }
}
