import { computed, effect, inject, Injectable, linkedSignal, untracked } from '@angular/core';
import { concat, interval, type Observable } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Cita } from '@core/api/citas/cita';
import { ModalidadCita } from '@core/api/citas/citas.records';
import { CitasModelService } from '@core/models/citas-model.service';
import { CalendarService } from '@core/device/calendario/calendar.service';
import { ventanas } from '@core/dialogs/ventanas';
import { kept } from '@core/routing/return-to-page';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alPedirDeNuevo, carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { BusquedaAnteriores } from './anteriores/busqueda-anteriores';
import { ANULACION, ANULADA, anulada, ANULADAS } from './anulacion';
import { entradaCalendario, entradasPosibles } from './calendario/cita-en-calendario';
import { AnularCitaComponent } from './informacion/anular-cita.component';
import { InfoCitaComponent } from './informacion/info-cita.component';
import { citasQueSeAnulan } from './informacion/pareja-vacuna';
import { ModalNoAcudioComponent } from './justificacion/modal-no-acudio.component';

/**
 * The state of the appointments page, for one visit. The page provides it, so its tabs, cards and calendar all
 * `inject(CitasState)`. They read its signals, and change them only through its methods.
 *
 *     pestana            the open tab
 *     cargando           true while the lists load
 *     fallos             a sentence for each list that could not be read
 *     citas              the upcoming appointments, the earliest first
 *     citasPendientes    the appointments that the patient must accept or reject
 *     anteriores         the search for past appointments, and its results
 *
 *     showInfoCita, confirmaAnularCita, openModalNoAcudio: windows that stay open when the list redraws the card below them
 *
 *     quitar(cita)       after a cancellation or a rejection
 *     contestar(cita)    after an acceptance
 *     contar(…)          tells the patient how the change ended
 *
 * After any change the lists read themselves again, so no code edits them here.
 */
@Injectable()
export class CitasState {
  private readonly calendarService = inject(CalendarService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly globalService = inject(GlobalService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();

  readonly pestana = kept<'proximas' | 'pendientes' | 'anteriores'>('proximas');

  /** The result of the patient's last action, until they start another one. */
  readonly hecho = linkedSignal({ source: this.pestana, computation: () => '' });

  private readonly listas = [
    this.lista(
      () => this.citasModelService.getCitasVantea(),
      t('No se pudo recuperar el listado de citas de Atención Primaria. Inténtalo más tarde.'),
    ),
    this.lista(
      () => this.citasModelService.getCitasHCI(),
      t('No se pudo recuperar el listado de citas de Atención Especializada. Inténtalo más tarde.'),
    ),
  ];

  readonly cargando = computed(() => this.listas.some(({ carga }) => carga.estado() === 'cargando'));
  readonly fallos = computed(() => this.listas.filter(({ carga }) => carga.estado() === 'fallida' || carga.atrasada()).map(({ fallo }) => fallo));
  private readonly todas = computed(() => this.listas.flatMap(({ citas }) => citas()));
  readonly citas = computed(() =>
    this.todas()
      .filter(({ citaPendienteConfirmar }) => !citaPendienteConfirmar)
      .sort((a, b) => a.fecha - b.fecha),
  );
  readonly citasPendientes = computed(() => this.todas().filter(({ citaPendienteConfirmar }) => citaPendienteConfirmar));
  /** The number of new proposals, until the patient opens their tab. It shows once in a session. */
  readonly badgePendientes = computed(() => (this.citasModelService.getBadgeReaded() ? 0 : this.citasPendientes().length));

  readonly anteriores = new BusquedaAnteriores();
  /** The contact for help with video consultations. Undefined when the server gives none. */
  readonly infoSoporteCitacion = carga(() => this.citasModelService.getInfoSoporteCitacion()).datos;

  constructor() {
    alPedirDeNuevo(() => this.hecho.set(''));
    // The video room opens when the professional arrives. A patient who waits on this page then sees "Iniciar" appear.
    interval(MINUTO)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.citas().some(esperaSala) && this.citasModelService.deleteCitas());
    // The header needs no number while the patient looks at the lists.
    effect(() => {
      if (!this.cargando()) untracked(() => this.globalService.update({ vistoBadgeCitas: true }));
    });
    effect(() => {
      if (this.pestana() === 'pendientes') this.citasModelService.setBadgeReaded(true);
    });
  }

  showInfoCita(cita: Cita): void {
    void this.ventanas.abrir(InfoCitaComponent, { title: t('Información de tu cita'), inputs: { cita, anterior: this.pestana() === 'anteriores' } });
  }

  /** The patient types in this window, so a click beside it must not close it. */
  openModalNoAcudio(citaNoAcudio: Cita, solicitarNueva: boolean): void {
    const title = t('Comunicación de ausencia a cita');
    void this.ventanas.abrir(ModalNoAcudioComponent, { title, inputs: { citaNoAcudio, solicitarNueva }, showCloseButton: 'fixed' });
  }

  async confirmaAnularCita(cita: Cita): Promise<void> {
    this.hecho.set('');
    const citas = citasQueSeAnulan(cita, this.citas());
    const esPareja = citas.length > 1;
    if (!(await this.ventanas.abrir(AnularCitaComponent, { title: esPareja ? t('Anular citas') : t('Anular cita'), inputs: { citas } }))) return;
    await (esPareja ? this.anularCitaVacunaCovid(citas) : this.anularCita(cita));
  }

  private anularCita = (cita: Cita) => this.anular([cita], this.citasModelService.cancelarCita(cita.codigoCentro, cita.idCita, cita.fecha));

  /** Cancels the two appointments that the patient has agreed to. If they are no pair any more, neither is cancelled. */
  private async anularCitaVacunaCovid([primera, segunda]: readonly Cita[]): Promise<void> {
    const ahora = citasQueSeAnulan(primera, this.citas());
    if (ahora[0].idCita !== primera.idCita || ahora[1]?.idCita !== segunda.idCita) {
      return void this.ventanas.avisar(t('No se pudo anular las citas para la vacuna del COVID-19. Inténtalo más tarde.'));
    }
    const fecha = Math.min(primera.fecha, segunda.fecha);
    const peticion = this.citasModelService.cancelarCitaVacunaCovid(
      primera.codigoCentro,
      segunda.codigoCentro,
      primera.idCita,
      segunda.idCita,
      fecha,
    );
    await this.anular([primera, segunda], peticion);
  }

  private async anular(citas: readonly Cita[], peticion: Observable<number>): Promise<void> {
    const hecho = await this.envio.enviar(anulada(peticion), ANULACION);
    if (!hecho) return;
    this.contar(citas.length > 1 ? ANULADAS : ANULADA, hecho.enPantalla);
    this.quitar(...citas);
  }

  /** Tells the result on the page; if the patient has left the page, a message tells it. */
  contar(hecho: string, enPantalla: boolean): void {
    if (enPantalla) this.hecho.set(hecho);
    else void this.envio.avisar(hecho, { tipo: 'info' });
  }

  /** Removes the appointment from those that wait for an answer. It appears among the upcoming ones once the list is read again. */
  contestar(cita: Cita): void {
    this.esconder(cita);
  }

  /** Removes appointments from the lists, even if the lists cannot be read again, and from the phone's calendar. */
  quitar(...citas: readonly Cita[]): void {
    this.esconder(...citas);
    const siguen = this.citas().map(entradaCalendario);
    concat(...citas.flatMap(entradasPosibles).map((entrada) => this.calendarService.removeEvent(entrada, siguen))).subscribe({
      error: () => void this.envio.avisar(t('No se pudo quitar la cita del calendario de tu dispositivo.')),
    });
  }

  private esconder(...citas: readonly Cita[]): void {
    for (const { escondidas } of this.listas) escondidas.update((antes) => [...antes, ...citas]);
  }

  /** Hidden appointments stay hidden until the list is read again: the centre may have given an appointment back. */
  private lista(pedir: () => Observable<Cita[]>, fallo: string) {
    const leida = carga(pedir, () => this.ventanas.avisar(fallo));
    const escondidas = linkedSignal({ source: leida.datos, computation: (): readonly Cita[] => [] });
    const citas = computed(() => (leida.datos() ?? []).filter((cita) => !escondidas().some((otra) => mismaCita(otra, cita))));
    return { carga: leida, citas, escondidas, fallo };
  }
}

const MINUTO = 60_000;
const esperaSala = ({ modalidad, videollamadaActiva, fecha }: Cita) =>
  modalidad === ModalidadCita.videoconsulta && !videollamadaActiva && Math.abs(fecha - Date.now()) < 60 * MINUTO;

/** An accepted appointment counts as another row than the proposal. */
const mismaCita = (a: Cita, b: Cita) => a.tipo === b.tipo && a.idCita === b.idCita && a.citaPendienteConfirmar === b.citaPendienteConfirmar;
