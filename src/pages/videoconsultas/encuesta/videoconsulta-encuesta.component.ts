import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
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
  private readonly envio = envio();
  private readonly router = inject(Router);
  readonly ventana = inject<Ventana<true>>(Ventana, { optional: true });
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
    if (this.ventana) this.ventana.cerrar(true);
    else void this.router.navigate(['inicio']);
  }

  private async sendForm(): Promise<void> {
    const enviada = await this.envio.enviar(this.qxVideoService.guardarEncuesta(this.videoConsultaInputDto!, respuestasDe(this.campos)), {
      titulo: t('Tu opinión nos ayuda a mejorar'),
      progreso: t('Guardando...'),
      exito: t('La encuesta se envió con éxito.'),
      fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
    });
    if (enviada?.enPantalla) this.exitRedirect();
  }
}
