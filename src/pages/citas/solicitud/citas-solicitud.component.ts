import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, ElementRef, inject, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { AvisosSolicitud } from './avisos/avisos-solicitud.service';
import { CitasSolicitudPaso5Component } from './calendario/citas-solicitud-paso5.component';
import { CitasSolicitudErrorComponent } from './citas-solicitud-error.component';
import { CitasSolicitudLateralComponent } from './citas-solicitud-lateral.component';
import { CitasSolicitudPaso7Component } from './confirmacion/citas-solicitud-paso7.component';
import { CitasSolicitudPrintComponent } from './confirmacion/citas-solicitud-print.component';
import { CitasSolicitudPaso1Component } from './pasos/citas-solicitud-paso1.component';
import { CitasSolicitudPaso2Component } from './pasos/citas-solicitud-paso2.component';
import { CitasSolicitudPaso3Component } from './pasos/citas-solicitud-paso3.component';
import { CitasSolicitudPaso4Component } from './pasos/citas-solicitud-paso4.component';
import { CitasSolicitudPaso6Component } from './pasos/citas-solicitud-paso6.component';
import { NombreTipoPipe } from './nombre-tipo.pipe';
import { SolicitudState } from './solicitud.state';
import { iconoTipoServicio } from './tipos-servicio';

/** Booking an appointment of primary care, a step at a time. Its style sheet dresses the steps too. */
@Component({
  selector: 'app-citas-solicitud',
  templateUrl: './citas-solicitud.component.html',
  styleUrl: './citas-solicitud.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: [AvisosSolicitud, SolicitudState],
  imports: [
    NombreTipoPipe,
    CargandoComponent,
    CitasSolicitudErrorComponent,
    CitasSolicitudLateralComponent,
    CitasSolicitudPaso1Component,
    CitasSolicitudPaso2Component,
    CitasSolicitudPaso3Component,
    CitasSolicitudPaso4Component,
    CitasSolicitudPaso5Component,
    CitasSolicitudPaso6Component,
    CitasSolicitudPaso7Component,
    CitasSolicitudPrintComponent,
    TituloPaginaComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudComponent {
  protected readonly state = inject(SolicitudState);
  protected readonly icono = iconoTipoServicio;
  /** What stands in the middle of the page; null while it is on its way. */
  private readonly vista = computed(() => (this.state.cargando() ? null : this.state.pasoActual()));

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((parametros) => this.state.iniciar(parametros.get('cita')));

    const elemento: HTMLElement = inject(ElementRef).nativeElement;
    let anterior: number | undefined;
    // What had the focus went with its step: the next one begins at its heading, and at the top of the window.
    afterRenderEffect(() => {
      const paso = this.vista();
      if (paso === null) return;
      const cambia = anterior !== undefined;
      anterior = paso;
      if (!cambia || document.querySelector('dialog[open]')) return;
      elemento.querySelector<HTMLElement>('.reserva h2')?.focus({ preventScroll: true });
      if (paso > 1 && paso !== 5) scrollToElement(elemento.querySelector('.reserva')!);
    });
  }
}
