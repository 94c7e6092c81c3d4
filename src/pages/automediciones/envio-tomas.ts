import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, DgpsPorCodigo, Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { PersonScope } from '@core/auth/person-scope';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { ventanas, type Ventanas } from '@core/dialogs/ventanas';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { RangosService } from '@core/models/rangos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Envio, type Hecho, type TextosEnvio } from '@shared/peticiones/envio';
import { InformacionMedicionComponent } from './informacion-medicion.component';
import { gravedadDe } from './niveles';

/** The care team's answers open one after the other: that of a slow save may come while another is being read. */
@Injectable({ providedIn: 'root' })
class Turno {
  ultimo = Promise.resolve(true);
}

/** The sends of a page or window that saves values, with the care team's answers to them: `new EnvioTomas()` in place of `envio()`. */
export class EnvioTomas extends Envio {
  private readonly dgpsService = inject(DgpsService);
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);
  private readonly personScope = inject(PersonScope);
  private readonly rangosService = inject(RangosService);
  private readonly turno = inject(Turno);
  private readonly ventanas = ventanas();
  private readonly ventanasApp = inject(ModalDialogService);

  /** As `enviar`; the values come back with their answers. Whoever has left by then still reads what is out of range. */
  async guardar(peticion: Observable<Toma>, textos: TextosEnvio): Promise<Hecho<TomaPorCodigo> | null | undefined> {
    const hecho = await this.enviar(peticion, textos);
    if (!hecho) return hecho;
    // The care team may have written about these values.
    this.notificacionesHoyModelService.deleteNotificaciones();
    const dgps = this.rangosService.setMensajes(this.dgpsService.transformDgps(hecho.respuesta.dgps), true);
    if (!hecho.enPantalla) {
      const alarmas = this.alarmas(dgps);
      if (alarmas.length) void this.mostrar(this.ventanasApp, alarmas);
      else void this.avisar(t('La medición se ha guardado.'), { tipo: 'info' });
    }
    return { ...hecho, respuesta: { ...hecho.respuesta, dgps } };
  }

  /** Whether the patient has read the answers to all these values. */
  informar = (dgps: DgpsPorCodigo) => this.mostrar(this.ventanas, Object.values(dgps), t('De acuerdo'));

  /** Whether the patient has read what is out of range, or nothing is. */
  async avisarAlarmas(dgps: DgpsPorCodigo): Promise<boolean> {
    const alarmas = this.alarmas(dgps);
    return !alarmas.length || this.mostrar(this.ventanas, alarmas);
  }

  /** Comes when no answer is on screen; false when the person is another by then. */
  async esperarTurno(): Promise<boolean> {
    const mismaPersona = this.personScope.claim();
    await this.turno.ultimo;
    return mismaPersona();
  }

  private alarmas = (dgps: DgpsPorCodigo) => Object.values(dgps).filter(gravedadDe);

  private mostrar(donde: Ventanas, dgps: readonly Dgp[], boton?: string): Promise<boolean> {
    const opciones = { title: t('Información de la medición'), inputs: { dgps }, boton };
    return (this.turno.ultimo = this.esperarTurno().then((sigue) => sigue && donde.avisar(InformacionMedicionComponent, opciones)));
  }
}
