/*
 * Opens a copy of a sick-leave certificate in the PDF dialog. The recipient is passed on to build
 * the document's address and also decides the title, so the two agree.
 */
import { inject, Injectable } from '@angular/core';
import { EjemplarPara, type Parte } from '@core/api/documentos/it.records';
import { ItService } from '@core/api/documentos/it.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';

/** The two copies of a sick-leave certificate. */
@Injectable({ providedIn: 'root' })
export class EjemplaresService {
  private readonly itService = inject(ItService);
  private readonly pdfDialogService = inject(PdfDialogService);

  /**
   * Any recipient other than Empresa gets the title of the worker's copy, so a new value of
   * EjemplarPara would need its own case here.
   */
  showInforme({ guidParte }: Parte, para: EjemplarPara): void {
    this.pdfDialogService.openPdfDialog(
      this.itService.getUrlIncapacidadTemporal(guidParte, para),
      para === EjemplarPara.Empresa ? t('Ejemplar para la empresa') : t('Ejemplar para el trabajador'),
      t('Ha habido un problema al cargar el parte de incapacidad temporal. Inténtalo más tarde.'),
    );
  }
}
