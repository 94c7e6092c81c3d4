import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { Ventana } from '@core/dialogs/dialog.types';
import type { Tipo } from '@core/dialogs/ventanas';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { camposDe, respuestasDe } from '@shared/encuestas/pregunta';
import { PreguntaComponent } from '@shared/encuestas/pregunta.component';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AccesoSala } from '../llamada/acceso-sala';
import { PREGUNTAS } from './preguntas-encuesta';

/** Asks what the patient thinks of the consultation, in a window over the room or on its own page. */
@Component({
  selector: 'app-videoconsulta-encuesta',
  templateUrl: './videoconsulta-encuesta.component.html',
  styles: ':host { display: block }',
  imports: [PreguntaComponent, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoconsultaEncuestaComponent {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly envio = envio();
  /** Tells how the send ended. The room gives its own function, so that the message never covers the next consultation. */
  readonly contar = input<(mensaje: string, tipo: Tipo) => void>((mensaje, tipo) => void this.envio.avisar(mensaje, { tipo }));
  private readonly router = inject(Router);
  readonly ventana = inject<Ventana<true>>(Ventana, { optional: true });
  /**
   * Identifies the consultation that has just ended. The room may open another one meanwhile, and may outlast the session that
   * the service knows.
   */
  private readonly videoConsultaInputDto =
    inject(AccesoSala, { optional: true })?.videoConsultaInputDto() ?? this.qxVideoService.getVideoConsultaInputDto();

  protected readonly preguntas = PREGUNTAS;
  protected readonly campos = camposDe(PREGUNTAS);
  protected readonly form = formulario(this.campos);

  constructor() {
    if (!this.videoConsultaInputDto) this.exitRedirect();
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
      fallo: () => this.contar()(t('No se pudo enviar la encuesta. Vuelve a intentarlo.'), 'danger'),
    });
    if (!enviada) return;
    this.contar()(t('La encuesta se envió con éxito.'), 'info');
    if (enviada.enPantalla) this.exitRedirect();
  }
}
