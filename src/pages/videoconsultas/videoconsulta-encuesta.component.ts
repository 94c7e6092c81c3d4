import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { ESCALA, PREGUNTAS, sinRespuestas, type Campo } from './preguntas-encuesta';

/** What the patient thinks of the consultation: a window over the room, or a page of its own. */
@Component({
  selector: 'app-videoconsulta-encuesta',
  templateUrl: './videoconsulta-encuesta.component.html',
  styleUrl: './videoconsulta-encuesta.component.scss',
  imports: [TranslateDirective, TranslatePipe, TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoconsultaEncuestaComponent {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly envioService = inject(EnvioService);
  private readonly router = inject(Router);
  protected readonly ventana = inject(ModalDialogComponent, { optional: true });
  private readonly elemento: HTMLElement = inject(ElementRef).nativeElement;
  /** Of the consultation that has just ended; the room may open another one meanwhile. */
  private readonly videoConsultaInputDto = this.qxVideoService.getVideoConsultaInputDto();

  protected readonly preguntas = PREGUNTAS;
  protected readonly escala = ESCALA;
  protected readonly carMax = 500;
  protected readonly respuestas = signal(sinRespuestas());
  /** Before the patient tries to send it, nothing is missing. */
  protected readonly revisada = signal(false);
  protected readonly faltaProblema = computed(() => this.respuestas().p3_1 === 'r1' && !this.respuestas().p3_2);
  protected readonly incompleta = computed(
    () => this.faltaProblema() || Object.entries(this.respuestas()).some(([campo, respuesta]) => campo !== 'p3_2' && !respuesta),
  );

  constructor() {
    if (!this.videoConsultaInputDto) this.exitRedirect();
  }

  protected responder(campo: Campo, respuesta: string): void {
    this.respuestas.update((todas) => ({ ...todas, [campo]: respuesta, ...(campo === 'p3_1' && respuesta === 'r2' && { p3_2: '' }) }));
  }

  protected submitForm(): void {
    this.revisada.set(true);
    if (this.incompleta()) scrollToElement(this.elemento);
    else void this.sendForm();
  }

  protected exitRedirect(): void {
    if (this.ventana) this.ventana.end();
    else void this.router.navigate(['inicio']);
  }

  private async sendForm(): Promise<void> {
    const enviada = await this.envioService.enviar(this.qxVideoService.guardarEncuesta(this.videoConsultaInputDto!, this.respuestas()), {
      titulo: t('Tu opinión nos ayuda a mejorar'),
      progreso: t('Guardando...'),
      exito: t('La encuesta se envió con éxito.'),
      fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
    });
    if (enviada) this.exitRedirect();
  }
}
