import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { giveFocusToPage, pageHeading } from '@core/dialogs/app-focus';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AvisosSala } from './avisos/avisos-sala';
import { BotonSalaComponent } from './boton-sala.component';
import { botonesSala } from './botones';
import { EstadoLlamadaComponent } from './estado-llamada.component';
import { AccesoSala } from './llamada/acceso-sala';
import { MediosSala } from './llamada/medios-sala';
import { SalaState } from './llamada/sala.state';
import { SalidasSala } from './llamada/salidas-sala';
import { VistaSala } from './vista-sala';

/** The room for one consultation, in which patient and professional see each other. */
@Component({
  selector: 'videoconsulta-sala',
  templateUrl: './videoconsulta-sala.component.html',
  styleUrl: './videoconsulta-sala.component.scss',
  imports: [TranslateDirective, TranslatePipe, TituloPaginaComponent, EstadoLlamadaComponent, BotonSalaComponent],
  providers: [SalaState, AccesoSala, MediosSala, VistaSala, SalidasSala, AvisosSala],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'pagina-entera', '(document:keydown.escape)': 'escape($event)' },
})
export class VideoconsultaSalaComponent {
  readonly sala = inject(SalaState);
  readonly avisos = inject(AvisosSala);
  protected readonly medios = inject(MediosSala);
  protected readonly vista = inject(VistaSala);
  protected readonly botones = botonesSala();

  protected readonly profesional = computed(() => {
    const { nombre, apellidos } = this.sala.infoVideoconsulta()?.datosProfesional ?? {};
    return nombre ? [nombre, apellidos].filter(Boolean).join(' ') : '';
  });

  /** True while the patient sees their own picture. */
  protected readonly seVe = computed(() => this.medios.connectedWithVideo() || this.medios.previewVideo() || this.sala.statusCall() === 'waiting');

  constructor() {
    // A pressed button may disappear, and the focus with it. The focus then moves to the heading.
    afterRenderEffect(() => {
      this.sala.statusCall();
      giveFocusToPage(() => document.activeElement === document.body && pageHeading()?.focus({ preventScroll: true }));
    });
  }

  /** What Back does during a call. */
  protected atras(): void {
    if (this.vista.ampliada()) this.vista.changeFullScreen(false);
    else this.avisos.showEnCurso();
  }

  /** Leaves the full screen, unless the key has just closed a message. */
  protected escape({ defaultPrevented }: Event): void {
    if (!defaultPrevented && this.vista.ampliada()) this.vista.changeFullScreen(false);
  }

  /** Some browsers load a stream, but do not play it. */
  protected reproducir({ target }: Event): void {
    const medio = target as HTMLMediaElement;
    if (medio.paused) medio.play().catch(console.warn);
  }
}
