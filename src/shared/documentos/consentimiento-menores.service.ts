import { inject, Injectable, Injector } from '@angular/core';

/** The consent form for the vaccination of minors, which menus and home pages offer. */
@Injectable({ providedIn: 'root' })
export class ConsentimientoMenoresService {
  private readonly injector = inject(Injector);

  /** What reads and saves documents is fetched when it is wanted. */
  async descargar(): Promise<void> {
    const [{ PdfDialogService }, { DownloadPdfService }] = await Promise.all([import('./pdf-dialog.service'), import('./download-pdf.service')]);
    const address = this.injector.get(PdfDialogService).getRepositorioFicherosURL('ConsentimientoInformadoMenores');
    await this.injector.get(DownloadPdfService).downloadPDF(address);
  }
}
