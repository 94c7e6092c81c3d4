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
}

const clave = (huecos: Reserva['huecos']) => huecos.map(({ identificador }) => identificador).join();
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

  /** Gives false when an earlier booking of the same slots is still without an answer. */
  anotar(huecos: Reserva['huecos']): boolean {
    const esNueva = !this.quitar(huecos);
    const reserva = { huecos: huecos.map(({ identificador, fechaHora }) => ({ identificador, fechaHora })), enviada: Date.now() };
    this.guardar([...this.lista(), reserva]);
    return esNueva;
  }

  /** Gives false when the list does not have these slots: the patient knows of the booking already. */
  quitar(huecos: Reserva['huecos']): boolean {
    const todas = this.lista();
    const otras = todas.filter((reserva) => clave(reserva.huecos) !== clave(huecos));
    this.guardar(otras);
    return otras.length < todas.length;
  }

  /** Tells the patient of each booking that was made after all: now, and for as long as the service may still be booking. */
  buscar(): void {
    this.busqueda?.unsubscribe();
    this.busqueda = timer(0, PAUSA)
      .pipe(
        exhaustMap(() => this.avisarHechas()),
        takeWhile(() => this.lista().some(({ enviada }) => Date.now() - enviada < PLAZO)),
      )
      .subscribe();
  }

  /**
   * What the next booking has to know: its slots are the patient's already ('hecha'), they are free to book ('reservar'), or the patient wants no
   * second appointment ('no'). Where the appointments cannot be read, the patient decides.
   */
  async antesDe(huecos: readonly Hueco[]): Promise<'hecha' | 'reservar' | 'no'> {
    const pagina = this.modalDialogService.dePagina();
    const reservas = this.lista();
    const citas = await this.leerCitas(reservas);
    for (const reserva of reservas) {
      const hecha = citas && estaHecha(reserva, citas);
      const esLaMisma = clave(reserva.huecos) === clave(huecos);
      if (hecha) this.contar(reserva);
      if (hecha && esLaMisma) return 'hecha';
      if (hecha === false || esLaMisma) continue;
      const pregunta = [hecha ? HECHA : SIN_SABER, ...this.fechas(reserva), t('¿Quieres reservar también la que acabas de elegir?')];
      const quiereOtra = await pagina.preguntar(pregunta, {
        titulo: t('Atención'),
        respuestas: { no: t('No'), si: t('Sí') },
        // Most patients want one appointment: Enter, or the button that stands out, books no second one.
        clases: { no: 'btn btn-default', si: 'btn btn-outline-primary' },
      });
      if (quiereOtra !== 'si') return 'no';
      this.quitar(reserva.huecos);
    }
    return 'reservar';
  }

  private async avisarHechas(): Promise<void> {
    const reservas = this.lista();
    const citas = (await this.leerCitas(reservas)) ?? [];
    for (const reserva of reservas) {
      if (estaHecha(reserva, citas) && this.contar(reserva)) void this.modalDialogService.avisar([HECHA, ...this.fechas(reserva)], { tipo: 'info' });
    }
  }

  /** The patient is told now. Gives false when they know already. */
  private contar({ huecos }: Reserva): boolean {
    this.citasModelService.deleteCitas();
    return this.quitar(huecos);
  }

  /** Undefined when the appointments cannot be read. */
  private async leerCitas(reservas: readonly Reserva[]): Promise<readonly Cita[] | undefined> {
    if (!reservas.length) return [];
    const citas = await respuesta(this.citasModelService.getCitasVanteaDeAhora().pipe(timeout(ESPERA))).catch(() => null);
    return citas ?? undefined;
  }

  private readonly fechas = ({ huecos }: Reserva) => huecos.map(({ fechaHora }) => this.fecha.transform(fechaHora, 'long', true));

  private readonly lista = (): readonly Reserva[] => JSON.parse(sessionStorage.getItem(AppConstants.keyReservas) ?? '[]');
  private readonly guardar = (reservas: readonly Reserva[]) => sessionStorage.setItem(AppConstants.keyReservas, JSON.stringify(reservas));
}
