import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { html } from '@core/dialogs/dialog.types';
import { SIN_CONEXION } from '@core/dialogs/sin-enviar';
import { fraseEstado } from '@core/http/frase-estado';
import { CitasModelService, OCUPADA } from '@core/models/citas-model.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';

export const ERROR_GENERICO = t('Se ha producido un error inesperado. Por favor, inténtalo más tarde');

type Desenlace<T> =
  | { fin: 'reservada'; respuesta: T }
  /** Somebody else was faster. `leido` is true once the patient has read so, and is still on the page. */
  | { fin: 'ocupada'; leido: Promise<boolean> }
  /** The patient has been told why, and may choose again. */
  | { fin: 'rechazada' }
  /** Nobody knows why: a case for the error panel. */
  | { fin: 'fallida' };

/** Sends a wizard's booking. It goes on if the patient leaves the page, and still tells how it ended. */
export class EnvioReserva {
  private readonly citasModelService = inject(CitasModelService);
  private readonly envio = envio();

  /** Without a line nothing is sent, and what was chosen stays. */
  conLinea(): boolean {
    if (!navigator.onLine) void this.envio.avisar(SIN_CONEXION);
    return navigator.onLine;
  }

  /**
   * Undefined when nothing was sent, because the earlier booking still runs.
   * @param huecos the slots that are booked, by which a booking is found whose answer got lost
   * @param perdida what to go on with in place of that answer
   */
  async enviar<T>(reserva: Observable<T>, huecos: readonly string[], perdida: T): Promise<Desenlace<T> | undefined> {
    let sinCita: Desenlace<T> = { fin: 'rechazada' };
    const hecho = await this.envio.enviar(this.citasModelService.reservar(reserva, huecos, perdida), {
      titulo: t('Reservando cita'),
      progreso: t('Reservando cita...'),
      fallo: (error) => (sinCita = this.noReservada(fraseEstado(error))),
    });
    if (hecho === undefined) return undefined;
    if (!hecho) return sinCita;
    if (!hecho.enPantalla) void this.envio.avisar(t('Reserva de cita completada'), { tipo: 'info' });
    return { fin: 'reservada', respuesta: hecho.respuesta };
  }

  private noReservada(motivo: string): Desenlace<never> {
    if (motivo === OCUPADA) return { fin: 'ocupada', leido: this.envio.avisar(OCUPADA) };
    if (motivo) void this.envio.avisar(html(motivo));
    // Whoever has left does not see the panel.
    else if (!this.envio.enPantalla()) void this.envio.avisar(ERROR_GENERICO, { titulo: t('Reservando cita') });
    return { fin: motivo ? 'rechazada' : 'fallida' };
  }
}
