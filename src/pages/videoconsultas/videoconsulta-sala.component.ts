import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { OrigenVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { EnvService } from '@core/config/env.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AvisosSala } from './avisos/avisos-sala';
import { BotonSalaComponent } from './boton-sala.component';
import { EstadoLlamadaComponent } from './estado-llamada.component';
import { EN_CURSO, FALLIDOS, TERMINADOS } from './llamada/estados';
import { MediosSala } from './llamada/medios-sala';
import { SalaState } from './llamada/sala.state';

/** The room in which patient and professional see each other. */
@Component({
  selector: 'videoconsulta-sala',
  templateUrl: './videoconsulta-sala.component.html',
  styleUrl: './videoconsulta-sala.component.scss',
  imports: [TranslateDirective, TranslatePipe, TituloPaginaComponent, EstadoLlamadaComponent, BotonSalaComponent],
  providers: [SalaState, MediosSala, AvisosSala],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoconsultaSalaComponent {
  protected readonly sala = inject(SalaState);
  protected readonly medios = inject(MediosSala);
  readonly avisos = inject(AvisosSala);

  readonly enCurso = computed(() => EN_CURSO.includes(this.sala.statusCall()));
  protected readonly fallida = computed(() => FALLIDOS.includes(this.sala.statusCall()));
  protected readonly terminada = computed(() => TERMINADOS.includes(this.sala.statusCall()));
  protected readonly enEspera = computed(() => this.sala.statusCall() === 'waiting');
  protected readonly conInterruptores = computed(() => this.medios.connectedWithVideo() || this.medios.previewVideo() || this.enEspera());
  protected readonly profesional = computed(() => {
    const { nombre, apellidos } = this.sala.infoVideoconsulta()?.datosProfesional ?? {};
    return nombre ? [nombre, apellidos].filter(Boolean).join(' ') : '';
  });
  /** Out of the room: to the appointments, or, after a call, out of the app, which an iPhone does not let an app do. */
  protected readonly vuelta = computed(() => {
    const origen = this.sala.origen();
    if (origen === OrigenVideoconsulta.llamada)
      return this.esIOS ? null : { etiqueta: t('Cerrar'), corta: t('Cerrar'), salir: () => this.sala.salirVLM() };
    const etiqueta = origen === OrigenVideoconsulta.sala ? t('Volver a Citas') : t('Ir a las Citas');
    return { etiqueta, corta: t('Salir'), salir: () => this.sala.volverListadoCitas() };
  });

  private readonly esIOS = inject(EnvService).isPhoneAppIOS();

  constructor() {
    // Another call may come while the room stands open.
    inject(ActivatedRoute)
      .params.pipe(takeUntilDestroyed())
      .subscribe((parametros) => this.sala.abrir(parametros));
  }

  /** Some browsers load a stream and wait. */
  protected reproducir({ target }: Event): void {
    const medio = target as HTMLMediaElement;
    if (medio.paused) medio.play().catch(console.warn);
  }
}
