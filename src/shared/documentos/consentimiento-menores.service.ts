import { inject, Injectable, Injector } from '@angular/core';
import { DoublePress } from '@core/dialogs/double-press';

/** The consent form for the vaccination of minors, which menus and home pages offer. */
@Injectable({ providedIn: 'root' })
export class ConsentimientoMenoresService {
  private readonly injector = inject(Injector);
  private readonly doublePress = inject(DoublePress);

  /** What reads and saves documents is fetched when it is wanted. */
  async descargar(): Promise<void> {
    this.doublePress.spend();
    const [{ PdfDialogService }, { DownloadPdfService }] = await Promise.all([import('./pdf-dialog.service'), import('./download-pdf.service')]);
    const address = this.injector.get(PdfDialogService).getRepositorioFicherosURL('ConsentimientoInformadoMenores');
    await this.injector.get(DownloadPdfService).downloadPDF(address);
  }
}
