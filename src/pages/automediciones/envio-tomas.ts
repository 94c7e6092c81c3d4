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

/** The care team's answers open one after the other: that of a slow save may come while another is being read. */
@Injectable({ providedIn: 'root' })
class Turno {
  ultimo = Promise.resolve(true);
}

/** What was saved: the reading by its codes, and every value of it. A list of pending ones may have several of a kind. */
interface TomaGuardada extends Hecho<TomaPorCodigo> {
  valores: readonly Dgp[];
}

/** The sends of a page or window that saves values, with the care team's answers to them: `new EnvioTomas()` in place of `envio()`. */
export class EnvioTomas extends Envio {
  private readonly dgpsService = inject(DgpsService);
  private readonly mismaPersona = inject(PersonScope).claim();
  private readonly rangosService = inject(RangosService);
  private readonly turno = inject(Turno);
  private readonly ventanas = ventanas();

  /** As `enviar`; the values come back with their answers. Whoever has left by then still reads what is out of range. */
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

  /** Whether the patient has read the answers to all these values, and the sender is still on screen. */
  informar = (dgps: readonly Dgp[]) => this.mostrar(dgps, t('De acuerdo'));

  /** The same for what is out of range; also true where nothing is. */
  async avisarAlarmas(dgps: readonly Dgp[]): Promise<boolean> {
    const alarmas = dgps.filter(gravedadDe);
    return !alarmas.length || this.mostrar(alarmas);
  }

  /** Comes when no answer is on screen; false when the person is another by then. */
  async esperarTurno(): Promise<boolean> {
    await this.turno.ultimo;
    return this.mismaPersona();
  }

  /** What is out of range stays until it is read. Any other answer goes with its page. */
  private mostrar(dgps: readonly Dgp[], boton?: string): Promise<boolean> {
    const donde: Pick<Envio, 'avisar'> = dgps.some(gravedadDe) ? this : this.ventanas;
    const opciones = { title: t('Información de la medición'), inputs: { dgps }, boton };
    return (this.turno.ultimo = this.esperarTurno().then((sigue) => sigue && donde.avisar(InformacionMedicionComponent, opciones)));
  }
}
