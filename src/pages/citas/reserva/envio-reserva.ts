import { inject } from '@angular/core';
import { interval, takeWhile, timeout, type Observable } from 'rxjs';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';
import { PersonScope } from '@core/auth/person-scope';
import { html } from '@core/dialogs/dialog.types';
import { SIN_CONEXION } from '@core/dialogs/sin-enviar';
import { ventanas } from '@core/dialogs/ventanas';
import { fraseEstado } from '@core/http/frase-estado';
import { CitasModelService, OCUPADA, type ReservaSinRespuesta, type ReservasSinRespuesta } from '@core/models/citas-model.service';
import { CambioPacienteService } from '@core/session/cambio-paciente.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { respuesta } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { guardar, recuperar } from './tras-recarga';

export const ERROR_GENERICO = t('Se ha producido un error inesperado. Por favor, inténtalo más tarde');
const HECHA = t('La cita que pediste antes quedó reservada:');
const SIN_SABER = t('No sabemos si la cita que pediste antes quedó reservada:');

/**
 * In milliseconds: how long the appointments are waited for; the time between two looks for a booking that got no answer; and how long the
 * service may still be at it.
 */
const [ESPERA, PAUSA, PLAZO] = [10_000, 30_000, 300_000];
const enPlazo = ({ enviada }: ReservaSinRespuesta) => Date.now() - enviada < PLAZO;
const clave = (huecos: readonly Hueco[]) => huecos.map(({ identificador }) => identificador).join();

/** Those that are being looked for. */
const vigiladas = new WeakSet<ReservasSinRespuesta>();

type Desenlace<C, T> =
  /** `cita` may be an earlier one, which the patient keeps in place of what was chosen now. */
  | { fin: 'reservada'; cita: C; respuesta: T }
  /** Somebody else was faster. `leido` is true once the patient has read so, and is still on the page. */
  | { fin: 'ocupada'; leido: Promise<boolean> }
  /** The patient has been told why, and may choose again. */
  | { fin: 'rechazada' }
  /** Nobody knows why: a case for the error panel. */
  | { fin: 'fallida' };

/**
 * Sends a wizard's booking. It goes on if the patient leaves the page, and still tells how it ended.
 *
 * One that got no answer may be made all the same, minutes after the app has given up. Until that is settled it is looked for again and again,
 * and whenever the patient begins a booking or sends one, in either wizard. So nobody has an appointment, or two, without knowing. It never
 * keeps them from booking: where the appointments cannot be read, they are told so and decide.
 */
export class EnvioReserva<C> {
  private readonly cambioPaciente = inject(CambioPacienteService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envio = envio();
  private readonly fecha = new FormatDatePipe();
  private readonly personScope = inject(PersonScope);
  private readonly ventanas = ventanas();

  /** @param asistente whose booking it is: only that wizard can show the confirmation */
  constructor(private readonly asistente: 'cita' | 'vacuna') {
    recuperar(this.citasModelService.reservasSinRespuesta());
    this.vigilar();
    void this.avisarHechas();
  }

  /** Without a line nothing is sent, and what was chosen stays. */
  conLinea(): boolean {
    if (!navigator.onLine) void this.envio.avisar(SIN_CONEXION);
    return navigator.onLine;
  }

  /**
   * Undefined when nothing was sent: the earlier booking still runs, or the patient has left.
   * @param cita what the wizard's confirmation shows
   * @param huecos the slots that are booked, by which a booking is found whose answer got lost
   * @param perdida what to go on with in place of that answer
   */
  async enviar<T>(cita: C, huecos: readonly Hueco[], peticion: Observable<T>, perdida: T): Promise<Desenlace<C, T> | undefined> {
    const anterior = await this.enLugarDe(cita, huecos);
    if (!this.envio.enPantalla()) return undefined;
    if (anterior) return anterior.cita ? { fin: 'reservada', cita: anterior.cita, respuesta: perdida } : { fin: 'rechazada' };
    if (!this.conLinea()) return { fin: 'rechazada' };

    const reservas = this.citasModelService.reservasSinRespuesta();
    const intentoAnterior = reservas.get(clave(huecos));
    const reserva: ReservaSinRespuesta = { asistente: this.asistente, cita, huecos, enviada: Date.now(), enCamino: true };
    reservas.set(clave(huecos), reserva);
    this.vigilar();
    let sinCita = { fin: 'rechazada' } as Desenlace<C, T>;
    const ids = huecos.map(({ identificador }) => identificador);
    const mismaPersona = this.personScope.claim();
    const hecho = await this.envio.enviar(this.citasModelService.reservar(peticion, ids, perdida), {
      titulo: t('Reservando cita'),
      progreso: t('Reservando cita...'),
      fallo: (error) => (sinCita = this.noReservada(fraseEstado(error))),
    });
    reserva.enCamino = false;
    // Whoever has put somebody else on screen meanwhile got no answer, however it ended.
    const sinRespuesta = !hecho && (sinCita.fin === 'fallida' || !mismaPersona() || this.cambioPaciente.enCurso());
    if (!sinRespuesta) {
      reservas.delete(clave(huecos));
      // A refusal is of this try alone. The slot may be taken by the earlier one, which is not among the appointments yet.
      if (!hecho && intentoAnterior) reservas.set(clave(huecos), intentoAnterior);
    }
    if (hecho === undefined) return undefined;
    if (!hecho) return sinCita;
    if (!hecho.enPantalla) void this.envio.avisar(t('Reserva de cita completada'), { tipo: 'info' });
    return { fin: 'reservada', cita, respuesta: hecho.respuesta };
  }

  /** Wherever the patient is by then, and until it is known of each. It rests while somebody else is on screen. */
  private vigilar(): void {
    const reservas = this.citasModelService.reservasSinRespuesta();
    if (!reservas.size || vigiladas.has(reservas)) return;
    vigiladas.add(reservas);
    const enPantalla = () => reservas === this.citasModelService.reservasSinRespuesta();
    const alRecargar = () => enPantalla() && guardar(reservas);
    addEventListener('pagehide', alRecargar);
    const terminar = () => {
      vigiladas.delete(reservas);
      removeEventListener('pagehide', alRecargar);
    };
    const sesion = this.cambioPaciente.sesionActual();
    interval(PAUSA)
      .pipe(takeWhile(() => reservas.size > 0 && sesion === this.cambioPaciente.sesionActual()))
      .subscribe({ next: () => enPantalla() && void this.avisarHechas(PAUSA), complete: terminar });
  }

  /** Tells of the earlier bookings that were made after all. */
  async avisarHechas(espera?: number): Promise<void> {
    const reservas = this.citasModelService.reservasSinRespuesta();
    for (const { reserva, hecha } of (await this.anteriores(espera)) ?? []) {
      // One that is on its way tells how it ended.
      if (!hecha || reserva.enCamino || reservas.get(clave(reserva.huecos)) !== reserva) continue;
      this.contada(reserva);
      void this.envio.avisar([HECHA, ...this.fechas(reserva)], { tipo: 'info' });
    }
  }

  /** What stands in the way of a booking: an earlier one that the patient has, and keeps; or only their word that they do not want two. */
  private async enLugarDe(elegida: C, huecos: readonly Hueco[]): Promise<{ cita?: C } | undefined> {
    const anteriores = await this.anteriores();
    // Whoever has left reads of them elsewhere.
    if (!anteriores || !this.envio.enPantalla()) return {};
    for (const { reserva, hecha } of anteriores) {
      const esLaMisma = clave(reserva.huecos) === clave(huecos);
      if (hecha === false || (!hecha && (esLaMisma || reserva.quiereOtra))) continue;
      const cita = hecha ? this.contada(reserva) : undefined;
      if (esLaMisma) return { cita: elegida };
      if (!(await this.quiereOtra(reserva, !!hecha))) return { cita };
      reserva.quiereOtra = true;
    }
    return undefined;
  }

  private async quiereOtra(reserva: ReservaSinRespuesta, hecha: boolean): Promise<boolean> {
    const pregunta = [hecha ? HECHA : SIN_SABER, ...this.fechas(reserva), t('¿Quieres reservar también la que acabas de elegir?')];
    const opciones = {
      titulo: t('Atención'),
      respuestas: { no: t('No'), si: t('Sí') },
      // Most want one: whoever presses Enter, or the button that stands out, has no second.
      clases: { no: 'btn btn-default', si: 'btn btn-outline-primary' },
    };
    return (await this.ventanas.preguntar(pregunta, opciones)) === 'si';
  }

  /**
   * The bookings without an answer, and whether they were made: undefined where nobody can tell. Null where a central dialog has told the
   * patient why the appointments may not be read.
   */
  private async anteriores(espera = ESPERA): Promise<{ reserva: ReservaSinRespuesta; hecha?: boolean }[] | null> {
    const reservas = this.citasModelService.reservasSinRespuesta();
    // Also one that is told meanwhile: whoever sends another is asked.
    const todas = [...reservas.values()];
    if (!todas.length) return [];
    const citas = await respuesta(this.citasModelService.getCitasVanteaDeAhora().pipe(timeout(espera))).catch(() => undefined);
    if (citas === null) return null;
    return todas.map((reserva) => {
      if (citas && reserva.huecos.every(({ identificador }) => citas.some(({ idCita }) => idCita === identificador))) return { reserva, hecha: true };
      if (!citas || reserva.enCamino) return { reserva };
      // There may be a newer try for the same hour.
      if (!enPlazo(reserva) && reservas.get(clave(reserva.huecos)) === reserva) reservas.delete(clave(reserva.huecos));
      return { reserva, hecha: false };
    });
  }

  /** The patient knows of it by now. Only its own wizard can show it. */
  private contada({ asistente, cita, huecos }: ReservaSinRespuesta): C | undefined {
    this.citasModelService.deleteCitas();
    this.citasModelService.reservasSinRespuesta().delete(clave(huecos));
    return asistente === this.asistente ? (cita as C) : undefined;
  }

  private readonly fechas = ({ huecos }: ReservaSinRespuesta) => huecos.map(({ fechaHora }) => this.fecha.transform(fechaHora, 'long', true));

  private noReservada(motivo: string): Desenlace<C, never> {
    if (motivo === OCUPADA) return { fin: 'ocupada', leido: this.envio.avisar(OCUPADA) };
    if (motivo) void this.envio.avisar(html(motivo));
    // Whoever has left does not see the panel.
    else if (!this.envio.enPantalla()) void this.envio.avisar(ERROR_GENERICO, { titulo: t('Reservando cita') });
    return { fin: motivo ? 'rechazada' : 'fallida' };
  }
}
