import { inject, Injectable } from '@angular/core';
import { exhaustMap, takeWhile, timeout, timer, type Subscription } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { AppConstants } from '@core/config/app-constants';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { CitasModelService } from '@core/models/citas-model.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { respuesta } from '@shared/peticiones/carga';

const HECHA = t('La cita que pediste antes quedó reservada:');
const SIN_SABER = t('No sabemos si la cita que pediste antes quedó reservada:');

/** In milliseconds: how long a read of the appointments may take, the time between two reads, and how long the service may still be booking. */
const [ESPERA, PAUSA, PLAZO] = [10_000, 30_000, 300_000];

interface Reserva {
  /** Each slot gives its id to the appointment that is booked in it. */
  huecos: readonly Pick<Hueco, 'identificador' | 'fechaHora'>[];
  /** When it was sent. */
  enviada: number;
  /** The patient wants another appointment, whatever becomes of this one. */
  quiereOtra: boolean;
}

const clave = ({ huecos }: Pick<Reserva, 'huecos'>) => huecos.map(({ identificador }) => identificador).join();
const enPlazo = ({ enviada }: Reserva) => Date.now() - enviada < PLAZO;
const estaHecha = ({ huecos }: Reserva, citas: readonly Cita[]) =>
  huecos.every((hueco) => citas.some(({ idCita }) => idCita === hueco.identificador));

/**
 * The bookings that got no answer. The service may still make one of them, minutes after the app has given up, and the patient must hear of it.
 * The list stands in the tab's session storage: it outlasts a reload and a switch of person, and ends with the session.
 */
@Injectable({ providedIn: 'root' })
export class ReservasSinRespuesta {
  private readonly citasModelService = inject(CitasModelService);
  private readonly fecha = new FormatDatePipe();
  private readonly modalDialogService = inject(ModalDialogService);
  private busqueda?: Subscription;

  /** Gives true when an earlier booking of the same slots was in the list. */
  anotar(huecos: Reserva['huecos'], quiereOtra = false): boolean {
    const habia = this.quitar(huecos);
    const reserva = { huecos: huecos.map(({ identificador, fechaHora }) => ({ identificador, fechaHora })), enviada: Date.now(), quiereOtra };
    this.guardar([...this.lista(), reserva]);
    return habia;
  }

  /** Gives true when the list had a booking of these slots: the patient has not heard of it yet. */
  quitar(huecos: Reserva['huecos']): boolean {
    const todas = this.lista();
    const otras = todas.filter((reserva) => clave(reserva) !== clave({ huecos }));
    this.guardar(otras);
    return otras.length < todas.length;
  }

  /** Tells the patient of each booking that was made after all: now, and for as long as the service may still be booking. */
  buscar(): void {
    this.busqueda?.unsubscribe();
    this.busqueda = timer(0, PAUSA)
      .pipe(
        exhaustMap(() => this.avisarHechas()),
        takeWhile(() => this.lista().some(enPlazo)),
      )
      .subscribe();
  }

  /**
   * What the next booking must know: the patient has these slots already ('hecha'), may book them ('libre'), or wants no second appointment
   * ('no'). If the appointments cannot be read, the patient decides.
   */
  async antesDe(huecos: readonly Hueco[]): Promise<'hecha' | 'libre' | 'no'> {
    const pagina = this.modalDialogService.dePagina();
    const reservas = this.lista();
    const citas = await this.leerCitas(reservas);
    // The session has ended, and the patient reads so.
    if (citas === null) return 'no';
    for (const reserva of reservas) {
      const esLaMisma = clave(reserva) === clave({ huecos });
      const hecha = !!citas && estaHecha(reserva, citas);
      if (hecha) this.darPorContada(reserva);
      if (hecha && esLaMisma) return 'hecha';
      const sinSaber = !citas && !esLaMisma && !reserva.quiereOtra && enPlazo(reserva);
      if (!hecha && !sinSaber) continue;
      const pregunta = [hecha ? HECHA : SIN_SABER, ...this.fechas(reserva), t('¿Quieres reservar también la que acabas de elegir?')];
      const quiereOtra = await pagina.preguntar(pregunta, {
        titulo: t('Atención'),
        respuestas: { no: t('No'), si: t('Sí') },
        // Most patients want one appointment: Enter, or the button that stands out, books no second one.
        clases: { no: 'btn btn-default', si: 'btn btn-outline-primary' },
      });
      if (quiereOtra !== 'si') return 'no';
      if (sinSaber) this.anotar(reserva.huecos, true);
    }
    return 'libre';
  }

  private async avisarHechas(): Promise<void> {
    const reservas = this.lista();
    const citas = (await this.leerCitas(reservas)) ?? [];
    for (const reserva of reservas) {
      const esNoticia = estaHecha(reserva, citas) && this.darPorContada(reserva);
      if (esNoticia) void this.modalDialogService.avisar([HECHA, ...this.fechas(reserva)], { tipo: 'info' });
    }
  }

  /** Gives false when the patient had heard of the booking before. */
  private darPorContada({ huecos }: Reserva): boolean {
    this.citasModelService.deleteCitas();
    return this.quitar(huecos);
  }

  /** Undefined when the appointments cannot be read; null when the session has ended. */
  private async leerCitas(reservas: readonly Reserva[]): Promise<readonly Cita[] | null | undefined> {
    if (!reservas.length) return [];
    return respuesta(this.citasModelService.getCitasVanteaDeAhora().pipe(timeout(ESPERA))).catch(() => undefined);
  }

  private readonly fechas = ({ huecos }: Reserva) => huecos.map(({ fechaHora }) => this.fecha.transform(fechaHora, 'long', true));

  private readonly lista = (): readonly Reserva[] => JSON.parse(sessionStorage.getItem(AppConstants.keyReservas) ?? '[]');
  private readonly guardar = (reservas: readonly Reserva[]) => sessionStorage.setItem(AppConstants.keyReservas, JSON.stringify(reservas));
}
