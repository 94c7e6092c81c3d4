import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { take } from 'rxjs';
import { GlobalService } from '@core/session/global.service';
import { llegadas } from '../llegadas';
import { ResumenService } from '../portada/resumen.service';
import { mostrarActualizaciones } from './pasos/actualizaciones';
import { aceptarCondiciones } from './pasos/condiciones';
import { guardarDatosPersonales } from './pasos/datos-personales';
import { abrirNotificacion, cambioPass, irAEncuesta, irATour } from './pasos/desvios';
import { avisarMenor16 } from './pasos/menor16';
import { gestionaNotificaciones } from './pasos/notificaciones';
import { reactivarUsuario } from './pasos/reactivacion';
import { muestraInfoRepresentante } from './pasos/representante';
import { comprobarVideo } from './pasos/video';
import { ProximosDiasService, videoconsultaDeHoy } from './proximos-dias.service';
import { avisoCitacion } from './video/aviso-citacion';
import { PruebaVideoService } from './video/prueba-video.service';
import { visita } from './visita';

/**
 * The checks after the sign-in. They run at each arrival at the home page: the first check that is due, then the next one
 * that is due, and at the end the summary. The patient's record remembers what is done, not this class. The page loads this
 * class late, and creates it in its own injection context, so it ends with the page.
 */
export class Comprobaciones {
  private readonly globalService = inject(GlobalService);
  private readonly resumen = inject(ResumenService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sigueAqui = visita();
  private readonly proximosDias = new ProximosDiasService();
  private readonly pruebaVideo = new PruebaVideoService();
  private readonly checkAvisoVideoconsulta = avisoCitacion();

  private readonly pasos = [
    aceptarCondiciones(),
    reactivarUsuario(),
    guardarDatosPersonales(),
    mostrarActualizaciones(),
    cambioPass(),
    irAEncuesta(),
    irATour(),
    abrirNotificacion(),
    avisarMenor16(),
    muestraInfoRepresentante(),
    gestionaNotificaciones(),
    comprobarVideo(this.pruebaVideo),
  ];

  /** True when the patient has come from their appointments to test the device. They are then led back there. */
  private readonly aProbar = !!this.route.snapshot.queryParamMap.get('testVideoconsultaCitacion');

  empezar(): void {
    if (this.aProbar) void this.pruebaVideo.desdeCitas();
    void this.redirectNext();
  }

  private async redirectNext(): Promise<void> {
    for (let paso = this.siguiente(); paso; paso = this.siguiente()) {
      await paso.atender();
      if (!this.sigueAqui()) return;
      if (paso.toca(this.globalService.globalData())) return this.esperarOtraLlegada();
    }
    this.proximosDias.checkPendienteHoy().subscribe((citas) => this.aProbar || void this.checkAvisoVideoconsulta(videoconsultaDeHoy(citas)));
  }

  /**
   * While a check is unsettled, other pages may be closed and lead back here. This page stays, and the check starts again at
   * the next arrival.
   */
  private esperarOtraLlegada(): void {
    this.resumen.estado.set('fallida');
    llegadas(this.router)
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.sigueAqui() && this.redirectNext());
  }

  private siguiente = () => this.pasos.find(({ toca }) => toca(this.globalService.globalData()));
}
