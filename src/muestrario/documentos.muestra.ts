/*
 * Lists a few document names, each with a button to view it and one to save it. Both buttons turn
 * the name into an address with `getRepositorioFicherosURL`; then `ver` opens that address in a
 * dialog and `guardar` downloads it. The component keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DownloadPdfService } from '@shared/documentos/download-pdf.service';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';

@Component({
  template: `
    <section class="tarjeta">
      <h1 class="tarjeta__titulo">Documentos</h1>
      <p>Signed in only: the server gives a document to nobody else.</p>
      <ul class="lista">
        @for (nombre of nombres; track nombre) {
          <li class="lista__fila">
            <span class="lista__datos">{{ nombre }}</span>
            <button type="button" class="btn btn-default" (click)="ver(nombre)">Ver</button>
            <button type="button" class="btn btn-outline-primary" (click)="guardar(nombre)">Guardar</button>
          </li>
        }
      </ul>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentosMuestra {
  /**
   * Each name is the visible label, the key for the address and the key by which the template
   * tracks its row, so no name may appear twice.
   */
  protected readonly nombres = ['recomendaciones_pacientes_anticoagulados', 'copago', 'no_existe'];
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly downloadPdfService = inject(DownloadPdfService);

  /**
   * Every document opens under this same title, whatever its name.
   */
  protected ver = (nombre: string) =>
    this.pdfDialogService.openPdfDialog(this.pdfDialogService.getRepositorioFicherosURL(nombre), 'Recomendaciones: qué hacer / qué no');

  protected guardar = (nombre: string) => this.downloadPdfService.downloadPDF(this.pdfDialogService.getRepositorioFicherosURL(nombre));
}
