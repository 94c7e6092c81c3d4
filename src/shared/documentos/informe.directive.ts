import { Directive, inject, input } from '@angular/core';
import { PdfDialogService } from './pdf-dialog.service';

/** A report of the server: where it is, and the viewer's title. */
export interface Informe {
  direccion: string;
  titulo: string | null;
}

/** `<button type="button" class="btn btn-default" [informe]="{ direccion, titulo }" translate>Ver documento</button>` */
@Directive({ selector: 'button[informe]', host: { '(click)': 'abrir()' } })
export class InformeDirective {
  readonly informe = input.required<Informe>();
  private readonly pdfDialogService = inject(PdfDialogService);

  protected abrir(): void {
    const { direccion, titulo } = this.informe();
    this.pdfDialogService.openInforme(direccion, titulo);
  }
}
