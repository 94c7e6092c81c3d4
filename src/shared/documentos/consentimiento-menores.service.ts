import { inject, Injectable, Injector } from '@angular/core';
import { DoublePress } from '@core/dialogs/double-press';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';

/** The consent form for the vaccination of minors, which menus and home pages offer. */
@Injectable({ providedIn: 'root' })
export class ConsentimientoMenoresService {
  private readonly injector = inject(Injector);
  private readonly doublePress = inject(DoublePress);
  private readonly modalDialogService = inject(ModalDialogService);

  /** The code that reads and saves documents is loaded only when the patient asks for the form. */
  async descargar(): Promise<void> {
    this.doublePress.spend();
    const servicios = await this.modalDialogService.traer(Promise.all([import('./pdf-dialog.service'), import('./download-pdf.service')]));
    if (!servicios) return;
    const [{ PdfDialogService }, { DownloadPdfService }] = servicios;
    const address = this.injector.get(PdfDialogService).getRepositorioFicherosURL('ConsentimientoInformadoMenores');
    await this.injector.get(DownloadPdfService).downloadPDF(address);
  }
}
