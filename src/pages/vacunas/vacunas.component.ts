import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { VacunasService } from '@core/api/salud/vacunas.service';
import { PrintService } from '@core/device/print.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { DesplegableComponent } from '@shared/pantalla/desplegable.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { AdministradasComponent } from './administradas.component';
import { DetallesVacunaComponent } from './detalles-vacuna.component';
import { VacunasPrintComponent } from './imprimir/vacunas-print.component';

/** The vaccination card: planned and received vaccines, the printed card, and the proof for COVID-19. */
@Component({
  selector: 'app-vacunas',
  templateUrl: './vacunas.component.html',
  imports: [
    AdministradasComponent,
    CargandoComponent,
    DesplegableComponent,
    DetallesVacunaComponent,
    FormatDatePipe,
    RouterLink,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VacunasComponent {
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly printService = inject(PrintService);
  private readonly vacunasService = inject(VacunasService);

  protected readonly fallo = t('No se pudo recuperar el listado de vacunas. Inténtalo más tarde.');
  protected readonly vacunas = carga(() => this.vacunasService.getVacunas(), avisarYSalir(this.fallo));
  protected readonly justificante = carga(() => this.vacunasService.getReferenciaJustificanteVacunaCovid19());

  /** The time of the first print. All cards that are printed during a visit have the same time. */
  private fechaEmision = 0;

  protected printVacunas(): void {
    this.fechaEmision ||= Date.now();
    const inputs = { vacunas: this.vacunas.datos(), fechaEmision: this.fechaEmision };
    void this.printService.printPage(VacunasPrintComponent, inputs, 'VLM_vacunas.pdf');
  }

  protected descargarCertificado(): void {
    this.pdfDialogService.openPdfDialog(
      this.vacunasService.getJustificanteVacunaCovid19(),
      t('Justificante vacuna covid'),
      t('Ha habido un problema al cargar el justificante. Inténtalo más tarde.'),
    );
  }
}
