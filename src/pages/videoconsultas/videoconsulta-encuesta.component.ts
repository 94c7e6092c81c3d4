import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { EnvioService } from '@shared/peticiones/envio.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { camposEncuesta, ESCALA, PREGUNTAS, respuestasDe, type Campo } from './preguntas-encuesta';

/** What the patient thinks of the consultation: a window over the room, or a page of its own. */
@Component({
  selector: 'app-videoconsulta-encuesta',
  templateUrl: './videoconsulta-encuesta.component.html',
  styleUrl: './videoconsulta-encuesta.component.scss',
  imports: [CampoComponent, CampoControlDirective, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoconsultaEncuestaComponent {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly envioService = inject(EnvioService);
  private readonly router = inject(Router);
  protected readonly ventana = inject(ModalDialogComponent, { optional: true });
  /** Of the consultation that has just ended; the room may open another one meanwhile. */
  private readonly videoConsultaInputDto = this.qxVideoService.getVideoConsultaInputDto();

  protected readonly preguntas = PREGUNTAS;
  protected readonly escala = ESCALA;
  protected readonly carMax = 500;
  private readonly campos = camposEncuesta();
  protected readonly form = formulario(this.campos);

  constructor() {
    if (!this.videoConsultaInputDto) this.exitRedirect();
  }

  protected responder(campo: Campo, respuesta: string): void {
    this.form[campo].valor.set(respuesta);
    if (campo === 'p3_1' && respuesta === 'r2') this.form.p3_2.valor.set('');
  }

  protected submitForm(): void {
    if (this.form.comprobar()) void this.sendForm();
  }

  protected exitRedirect(): void {
    if (this.ventana) this.ventana.end();
    else void this.router.navigate(['inicio']);
  }

  private async sendForm(): Promise<void> {
    const enviada = await this.envioService.enviar(this.qxVideoService.guardarEncuesta(this.videoConsultaInputDto!, respuestasDe(this.campos)), {
      titulo: t('Tu opinión nos ayuda a mejorar'),
      progreso: t('Guardando...'),
      exito: t('La encuesta se envió con éxito.'),
      fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
    });
    if (enviada) this.exitRedirect();
  }
}
