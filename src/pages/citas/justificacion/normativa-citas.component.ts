import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';

const CANCELACION = t('Normativa para la cancelación de citas de Atención Especializada');
const AUSENCIA = t('Normativa para la justificación de ausencias a citas de Atención Especializada');

/** The rules for a patient who cannot come, or did not come, to an appointment of specialised care. */
@Component({
  selector: 'normativa-citas',
  template: `
    <p>
      <span translate>Consulta las condiciones para</span>&ngsp;<strong translate>cancelar una cita con anterioridad</strong>&ngsp;
      <span translate>o justificar la ausencia a una cita de Atención Especializada a la que no has acudido.</span>
    </p>
    <p>
      <button type="button" class="btn btn-link enlace-texto" (click)="showNormativaCancelacion()" translate>
        Normativa para la cancelación de citas de Atención Especializada
      </button>
    </p>
    <p>
      <button type="button" class="btn btn-link enlace-texto" (click)="showNormativaAusencia()" translate>
        Normativa para la justificación de ausencias a citas de Atención Especializada
      </button>
    </p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NormativaCitasComponent {
  private readonly pdfDialogService = inject(PdfDialogService);

  protected showNormativaCancelacion = () => this.abrir('normativa_cancelacion_ae', CANCELACION);
  protected showNormativaAusencia = () => this.abrir('normativa_justificacion_ae', AUSENCIA);

  private abrir(nombre: string, titulo: string): void {
    this.pdfDialogService.openPdfDialog(this.pdfDialogService.getRepositorioFicherosURL(nombre), titulo);
  }
}
