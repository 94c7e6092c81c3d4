import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule, type NgModel } from '@angular/forms';
import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import { PrintService } from '@core/device/print.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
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
import { VentanasCitas } from '../ventanas-citas';

/** Past appointments: the search, what it found, and the papers about each. */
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
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permisosService = inject(PermisosService);
  private readonly printService = inject(PrintService);
  protected readonly busqueda = inject(CitasState).anteriores;
  protected readonly ventanas = inject(VentanasCitas);

  constructor() {
    if (!this.busqueda.conFechas()) this.busqueda.buscar();
  }

  protected checkFechaDesde(desde: number | null): void {
    this.busqueda.desde.set(desde);
    this.busqueda.buscar();
  }

  /** A last day before the first one is taken back, and the list stays. */
  protected checkFechaHasta(hasta: number | null, campo: NgModel): void {
    if (hasta && hasta < (this.busqueda.desde() ?? this.busqueda.minDate)) {
      this.busqueda.hasta.set(null);
      campo.reset();
      this.modalDialogService.openDialog(t('Seleciona un rango de fechas correcto'));
      return;
    }
    this.busqueda.hasta.set(hasta);
    this.busqueda.buscar();
  }

  protected conJustificante = ({ tipo, mostrarJustificante }: Cita) =>
    mostrarJustificante && (tipo === TipoCita.hci || this.permisosService.tiene('justificantes_view'));

  /** The whole list, with the days of the search or else those of its first and last appointment. */
  protected printCitasAnteriores(): void {
    const citas = this.busqueda.citas.filas();
    const inputs = {
      citasAnteriores: citas,
      fechaDesde: this.busqueda.desde() ?? citas.at(-1)?.fecha,
      fechaHasta: this.busqueda.hasta() ?? citas[0]?.fecha,
    };
    void this.printService.printPage(CitasListPrintComponent, inputs, 'VLM_citas_medicas_anteriores.pdf');
  }
}
