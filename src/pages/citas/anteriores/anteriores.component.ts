import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule, type NgModel } from '@angular/forms';
import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import { PrintService } from '@core/device/print.service';
import { ventanas } from '@core/dialogs/ventanas';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { CampoComponent } from '@shared/formularios/campo.component';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { CitasState } from '../citas.state';
import { DatosCitaComponent } from '../datos-cita.component';
import { CitasListPrintComponent } from '../imprimir/citas-list-print.component';
import { JustificanteCitaComponent } from '../justificante/justificante-cita.component';

/** Past appointments: the search, its results, and the documents for each appointment. */
@Component({
  selector: 'citas-anteriores',
  templateUrl: './anteriores.component.html',
  imports: [
    AyudaEmergenteComponent,
    CampoComponent,
    CargandoComponent,
    DatePickerComponent,
    DatosCitaComponent,
    FormsModule,
    ListadoPaginadoComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnterioresComponent {
  private readonly ventanas = ventanas();
  private readonly permisosService = inject(PermisosService);
  private readonly printService = inject(PrintService);
  protected readonly state = inject(CitasState);
  protected readonly busqueda = this.state.anteriores;

  constructor() {
    this.busqueda.abrir();
  }

  protected checkFechaDesde(desde: number | null): void {
    this.busqueda.desde.set(desde);
    this.busqueda.buscar();
  }

  /** Refuses a last day that lies before the first one. The list stays as it is. */
  protected checkFechaHasta(hasta: number | null, campo: NgModel): void {
    if (hasta && hasta < (this.busqueda.desde() ?? this.busqueda.minDate)) {
      this.busqueda.hasta.set(null);
      campo.reset();
      void this.ventanas.avisar(t('Seleciona un rango de fechas correcto'));
      return;
    }
    this.busqueda.hasta.set(hasta);
    this.busqueda.buscar();
  }

  protected conJustificante = ({ tipo, mostrarJustificante }: Cita) =>
    mostrarJustificante && (tipo === TipoCita.hci || this.permisosService.tiene('justificantes_view'));

  /** The patient may type an address in this window, so a click beside it must not close it. */
  protected showModalJustificanteCita(cita: Cita): void {
    void this.ventanas.abrir(JustificanteCitaComponent, { title: t('Justificante cita'), inputs: { cita }, showCloseButton: 'fixed' });
  }

  /** Prints the whole list, with the days of the search. Without a search, it names the days of the first and the last appointment. */
  protected printCitasAnteriores(): void {
    const { filas, estado, textos } = this.busqueda.citas;
    const citas = filas();
    const inputs = {
      citasAnteriores: citas,
      fallos: estado() === 'fallida' ? [textos().fallo] : [],
      fechaDesde: this.busqueda.desde() ?? citas.at(-1)?.fecha,
      fechaHasta: this.busqueda.hasta() ?? citas[0]?.fecha,
    };
    void this.printService.printPage(CitasListPrintComponent, inputs, 'VLM_citas_medicas_anteriores.pdf');
  }
}
