import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { TipoCita } from '@core/config/app-constants';
import { Ventana } from '@core/dialogs/dialog.types';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DocumentoPorCorreoComponent } from '@shared/documentos/documento-por-correo.component';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { envio } from '@shared/peticiones/envio';

/** The proof that the patient was at an appointment, by e-mail or as a document on screen. */
@Component({
  selector: 'justificante-cita',
  templateUrl: './justificante-cita.component.html',
  imports: [DocumentoPorCorreoComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JustificanteCitaComponent {
  private readonly titulo = t('Justificante cita');
  readonly cita = input.required<Cita>();

  readonly ventana = inject<Ventana>(Ventana);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envio = envio();
  private readonly i18nService = inject(I18nService);
  private readonly pdfDialogService = inject(PdfDialogService);

  protected enviarPorCorreoJustificante(correo: string): void {
    const { tipo, idCita, fecha, codigoCentro, nombreMedico, centro } = this.cita();
    const idioma = this.i18nService.getCurrentLanguage();
    this.ventana.cerrar();
    void this.envio.enviar(
      tipo === TipoCita.vantea
        ? this.citasModelService.enviarCorreoJustificanteAP(correo, idCita, fecha, codigoCentro, nombreMedico, centro, idioma)
        : this.citasModelService.enviarCorreoJustificanteAE(correo, idCita, fecha, nombreMedico, centro, idioma),
      {
        titulo: this.titulo,
        progreso: t('Enviando justificante al correo...'),
        fallo: t('No se pudo enviar el correo. Inténtalo más tarde.'),
        exito: t('Correo enviado correctamente'),
      },
    );
  }

  protected descargarJustificanteCita(): void {
    const { tipo, idCita, fecha, codigoCentro } = this.cita();
    const idioma = this.i18nService.getCurrentLanguage();
    const direccion =
      tipo === TipoCita.vantea
        ? this.citasModelService.getJustificanteCitaAP(idCita, fecha, codigoCentro, idioma)
        : this.citasModelService.getJustificanteCitaAE(idCita, idioma);
    this.ventana.cerrar();
    this.pdfDialogService.openPdfDialog(direccion, this.titulo, t('Ha habido un problema al obtener el justificante. Inténtalo más tarde.'));
  }
}
