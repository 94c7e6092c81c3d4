import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { html } from '@core/dialogs/dialog.types';
import { reasonPhrase } from '@core/http/reason-phrase';
import { CitasModelService, OCUPADA } from '@core/models/citas-model.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { ReservasSinRespuesta } from './reservas-sin-respuesta.service';

export const ERROR_GENERICO = t('Se ha producido un error inesperado. Por favor, inténtalo más tarde');

type Desenlace<T> =
  | { fin: 'reservada'; respuesta: T }
  /** Somebody else has booked the slot first. `leido` is true once the patient has read this, and is still on the page. */
  | { fin: 'ocupada'; leido: Promise<boolean> }
  /** The patient has read the reason, and may choose again. */
  | { fin: 'rechazada' }
  /** The reason is unknown, and the error panel is shown. */
  | { fin: 'fallida' };

/**
 * Sends a wizard's booking. The request continues when the patient leaves the page, and the patient still reads the result. A
 * patient never gets two appointments without knowing it, because `ReservasSinRespuesta` looks for bookings without an
 * answer.
 */
export class EnvioReserva {
  private readonly citasModelService = inject(CitasModelService);
  private readonly envio = envio();
  private readonly sinRespuesta = inject(ReservasSinRespuesta);

  /** Looks for earlier bookings. Call this whenever a wizard begins, or begins again. */
  readonly buscarAnteriores = () => this.sinRespuesta.buscar();

  readonly conLinea = () => this.envio.conLinea();

  /**
   * Undefined when the patient has left the page.
   * @param perdida the answer to use when the booking is made, but its own answer got lost
   */
  async enviar<T>(huecos: readonly Hueco[], peticion: Observable<T>, perdida: T): Promise<Desenlace<T> | undefined> {
    const anterior = await this.sinRespuesta.antesDe(huecos);
    if (!this.envio.enPantalla()) return undefined;
    if (anterior === 'hecha') return { fin: 'reservada', respuesta: perdida };
    if (anterior === 'no' || !this.conLinea()) return { fin: 'rechazada' };

    const habiaOtra = this.sinRespuesta.anotar(huecos);
    const ids = huecos.map(({ identificador }) => identificador);
    let sinCita: Desenlace<T> | undefined;
    const hecho = await this.envio.enviar(this.citasModelService.reservar(peticion, ids, perdida), {
      titulo: t('Reservando cita'),
      progreso: t('Reservando cita...'),
      fallo: (error) => (sinCita = this.explicarFallo(reasonPhrase(error))),
    });
    if (hecho) {
      const esNoticia = this.sinRespuesta.quitar(huecos);
      if (!hecho.enPantalla && esNoticia) void this.envio.avisar(t('Reserva de cita completada'), { tipo: 'info' });
      return { fin: 'reservada', respuesta: hecho.respuesta };
    }
    const rechazada = sinCita?.fin === 'ocupada' || sinCita?.fin === 'rechazada';
    // The service has refused only this try. An earlier try may have taken the slot.
    if (rechazada && !habiaOtra) this.sinRespuesta.quitar(huecos);
    else this.sinRespuesta.buscar();
    return sinCita ?? { fin: 'rechazada' };
  }

  private explicarFallo(motivo: string): Desenlace<never> {
    if (motivo === OCUPADA) return { fin: 'ocupada', leido: this.envio.avisar(OCUPADA) };
    if (motivo) void this.envio.avisar(html(motivo));
    // A patient who has left the page does not see the panel.
    else if (!this.envio.enPantalla()) void this.envio.avisar(ERROR_GENERICO, { titulo: t('Reservando cita') });
    return { fin: motivo ? 'rechazada' : 'fallida' };
  }
}
