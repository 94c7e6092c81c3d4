import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { PersonScope } from '@core/auth/person-scope';
import { ventanas } from '@core/dialogs/ventanas';
import { RangosService } from '@shared/mediciones/rangos.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Envio, type Hecho, type TextosEnvio } from '@shared/peticiones/envio';
import { InformacionMedicionComponent } from './informacion-medicion.component';
import { gravedadDe } from './niveles';

/** Opens the care team's answers one after the other: a slow save may end while the patient still reads the answer to another one. */
@Injectable({ providedIn: 'root' })
class Turno {
  ultimo = Promise.resolve(true);
}

/** A saved reading: its values by their codes, and the list of all values. A list of pending values may have several of one kind. */
interface TomaGuardada extends Hecho<TomaPorCodigo> {
  valores: readonly Dgp[];
}

/** Sends values, and shows the care team's answers to them: `new EnvioTomas()` instead of `envio()`. */
export class EnvioTomas extends Envio {
  private readonly dgpsService = inject(DgpsService);
  private readonly mismaPersona = inject(PersonScope).claim();
  private readonly rangosService = inject(RangosService);
  private readonly turno = inject(Turno);
  private readonly ventanas = ventanas();

  /** Like `enviar`, but returns the values with their answers. A patient who has left the page still reads about values out of range. */
  async guardar(peticion: Observable<Toma>, textos: TextosEnvio): Promise<TomaGuardada | null | undefined> {
    const hecho = await this.enviar(peticion, textos);
    if (!hecho) return hecho;
    const valores = this.rangosService.setMensajes(hecho.respuesta.dgps ?? []);
    if (!hecho.enPantalla) {
      if (valores.some(gravedadDe)) void this.avisarAlarmas(valores);
      else void this.avisar(t('La medición se ha guardado.'), { tipo: 'info' });
    }
    return { ...hecho, respuesta: { ...hecho.respuesta, dgps: this.dgpsService.transformDgps(valores) }, valores };
  }

  /** Shows the answers to all these values. True when the patient has read them and the page is still on screen. */
  informar = (dgps: readonly Dgp[]) => this.mostrar(dgps, t('De acuerdo'));

  /** The same for the values out of range only. True also when there are none. */
  async avisarAlarmas(dgps: readonly Dgp[]): Promise<boolean> {
    const alarmas = dgps.filter(gravedadDe);
    return !alarmas.length || this.mostrar(alarmas);
  }

  /** Resolves when no answer is on screen. False when another person is on screen by then. */
  async esperarTurno(): Promise<boolean> {
    await this.turno.ultimo;
    return this.mismaPersona();
  }

  /** An answer about a value out of range stays until the patient reads it. Any other answer closes with its page. */
  private mostrar(dgps: readonly Dgp[], boton?: string): Promise<boolean> {
    const donde: Pick<Envio, 'avisar'> = dgps.some(gravedadDe) ? this : this.ventanas;
    const opciones = { title: t('Información de la medición'), inputs: { dgps }, boton };
    return (this.turno.ultimo = this.esperarTurno().then((sigue) => sigue && donde.avisar(InformacionMedicionComponent, opciones)));
  }
}
