/*
 * Lists the patient's ELISA reports and opens the chosen one as a PDF. The loaded reports pass
 * through `listado`, which gives the template one list with its order and its texts for the
 * heading, for no results and for a failure. The class builds no address itself: it asks the
 * service for one and hands it to the PDF dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { InformeElisa } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { carga } from '@shared/peticiones/carga';

/** The laboratory's reports on the patient's antibodies, the latest first. */
@Component({
  selector: 'app-coronavirus-elisa',
  templateUrl: './coronavirus-elisa.component.html',
  imports: [FormatDatePipe, ListadoPaginadoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusElisaComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly pdfDialogService = inject(PdfDialogService);

  private readonly informes = carga(() => this.coronavirusService.getInformesElisa());
  /**
   * No `filas` is given, so the rows are the loaded reports themselves, and `fechaRegistro` has to
   * be a field of the report.
   */
  protected readonly informesElisa = listado(this.informes, {
    textos: {
      titulo: t('Resultados disponibles'),
      vacio: t('No dispones de ningún resultado'),
      fallo: t('No se pudo recuperar el listado de resultados'),
    },
    orden: ultimoPrimero('fechaRegistro'),
  });

  protected showPdf(informe: InformeElisa): void {
    // The last text is for a PDF that fails to load; a failure of the list has its own text above.
    this.pdfDialogService.openPdfDialog(
      this.coronavirusService.getUrlInformeElisa(informe),
      t('Resultados ELISA'),
      t('Ha habido un problema al cargar el informe. Inténtalo más tarde.'),
    );
  }
}
