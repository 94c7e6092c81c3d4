import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@core/texts/translate';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { CitasSolicitudErrorComponent } from '../reserva/citas-solicitud-error.component';
import { HojaReservaComponent } from '../reserva/hoja-reserva.component';
import { AvisosSolicitud } from './avisos/avisos-solicitud.service';
import { CitasSolicitudLateralComponent } from './citas-solicitud-lateral.component';
import { CitasSolicitudPaso7Component } from './confirmacion/citas-solicitud-paso7.component';
import { CitasSolicitudPrintComponent } from './confirmacion/citas-solicitud-print.component';
import { CitasSolicitudPaso1Component } from './pasos/citas-solicitud-paso1.component';
import { CitasSolicitudPaso2Component } from './pasos/citas-solicitud-paso2.component';
import { CitasSolicitudPaso3Component } from './pasos/citas-solicitud-paso3.component';
import { CitasSolicitudPaso4Component } from './pasos/citas-solicitud-paso4.component';
import { CitasSolicitudPaso5Component } from './pasos/citas-solicitud-paso5.component';
import { CitasSolicitudPaso6Component } from './pasos/citas-solicitud-paso6.component';
import { NombreTipoPipe } from './nombre-tipo.pipe';
import { Paso, SolicitudState } from './solicitud.state';
import { iconoTipoServicio } from './tipos-servicio';

/** Books an appointment of primary care, step by step. */
@Component({
  selector: 'app-citas-solicitud',
  templateUrl: './citas-solicitud.component.html',
  providers: [AvisosSolicitud, SolicitudState],
  imports: [
    MarcoAsistenteComponent,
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
    HojaReservaComponent,
    TituloPaginaComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'pagina-reserva' },
})
export class CitasSolicitudComponent {
  protected readonly state = inject(SolicitudState);
  protected readonly Paso = Paso;
  protected readonly icono = iconoTipoServicio;

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((parametros) => this.state.iniciar(parametros.get('cita')));
  }
}
