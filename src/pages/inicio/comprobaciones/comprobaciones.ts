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
 * The checks after signing in. Each arrival at the home page goes through them: the first that is due has its turn, then
 * the first of those that are left, and at the end comes the summary. What is done stands in the patient's record, not here.
 * The page fetches them late and makes them in its own injection context, so all of this goes with it.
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

  /** The patient has come to test the device, and is led back from here. */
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

  /** What is unsettled may close the other pages: whoever tries one is led back to this one, which stays, and is asked again. */
  private esperarOtraLlegada(): void {
    this.resumen.estado.set('fallida');
    llegadas(this.router)
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.sigueAqui() && this.redirectNext());
  }

  private siguiente = () => this.pasos.find(({ toca }) => toca(this.globalService.globalData()));
}
