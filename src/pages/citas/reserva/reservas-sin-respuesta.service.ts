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

/**
 * In milliseconds: the longest wait for the list of appointments, the time between two reads, and how long the service may
 * still be booking.
 */
const [ESPERA, PAUSA, PLAZO] = [10_000, 30_000, 300_000];

interface Reserva {
  /** After the booking, the appointment has the id of its slot. */
  huecos: readonly Pick<Hueco, 'identificador' | 'fechaHora'>[];
  /** The instant at which the booking was sent. */
  enviada: number;
  /** True when the patient wants another appointment, whatever the result of this booking. */
  quiereOtra: boolean;
}

const clave = ({ huecos }: Pick<Reserva, 'huecos'>) => huecos.map(({ identificador }) => identificador).join();
const enPlazo = ({ enviada }: Reserva) => Date.now() - enviada < PLAZO;
const estaHecha = ({ huecos }: Reserva, citas: readonly Cita[]) =>
  huecos.every((hueco) => citas.some(({ idCita }) => idCita === hueco.identificador));

/**
 * The bookings that got no answer. The service may still make such a booking minutes after the app has given up, and the
 * patient must be told. The list is kept in the tab's session storage: it survives a reload and a switch of person, and ends
 * with the session.
 */
@Injectable({ providedIn: 'root' })
export class ReservasSinRespuesta {
  private readonly citasModelService = inject(CitasModelService);
  private readonly fecha = new FormatDatePipe();
  private readonly modalDialogService = inject(ModalDialogService);
  private busqueda?: Subscription;

  /** True when the list already had an earlier booking of the same slots. */
  anotar(huecos: Reserva['huecos'], quiereOtra = false): boolean {
    const habia = this.quitar(huecos);
    const reserva = { huecos: huecos.map(({ identificador, fechaHora }) => ({ identificador, fechaHora })), enviada: Date.now(), quiereOtra };
    this.guardar([...this.lista(), reserva]);
    return habia;
  }

  /** True when the list had a booking of these slots, so that the patient has not read about it yet. */
  quitar(huecos: Reserva['huecos']): boolean {
    const todas = this.lista();
    const otras = todas.filter((reserva) => clave(reserva) !== clave({ huecos }));
    this.guardar(otras);
    return otras.length < todas.length;
  }

  /** Tells the patient about each booking that was made after all: now, and as long as the service may still be booking. */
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
   * Tells what to do with the next booking: 'hecha' when the patient already has its slots, 'libre' to send it, and 'no' when
   * the patient wants no second appointment. When the appointments cannot be read, the patient decides.
   */
  async antesDe(huecos: readonly Hueco[]): Promise<'hecha' | 'libre' | 'no'> {
    const pagina = this.modalDialogService.ofPage();
    const reservas = this.lista();
    const citas = await this.leerCitas(reservas);
    // The session has ended, and a message tells the patient.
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
        // Most patients want only one appointment, so neither Enter nor the main button books a second one.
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

  /** False when the patient had already read about the booking. */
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
