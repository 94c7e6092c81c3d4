import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { concat, interval, type Observable } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Cita } from '@core/api/citas/cita';
import { ModalidadCita } from '@core/api/citas/citas.records';
import { CitasModelService } from '@core/models/citas-model.service';
import { CalendarService } from '@core/device/calendario/calendar.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alPedirDeNuevo, carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { BusquedaAnteriores } from './anteriores/busqueda-anteriores';
import { ANULACION, ANULADA, anulada } from './anulacion';
import { entradaCalendario, entradasPosibles } from './calendario/entrada-calendario';
import { AnularCitaComponent } from './informacion/anular-cita.component';
import { InfoCitaComponent } from './informacion/info-cita.component';
import { citasQueSeAnulan } from './informacion/pareja-vacuna';
import { ModalNoAcudioComponent } from './justificacion/modal-no-acudio.component';

/**
 * What the appointments page shows: one visit, one state. The page provides it, so its tabs, its cards and its calendar
 * all `inject(CitasState)`. They read signals, and change them only through the methods.
 *
 *     pestana            the open tab
 *     cargando           the lists are on their way
 *     fallos             a sentence for each list that could not be read
 *     citas              to come, the earliest first
 *     citasPendientes    those that wait for the patient's yes or no
 *     anteriores         the search for past ones, and what it found
 *
 *     showInfoCita, confirmaAnularCita, openModalNoAcudio: windows that outlast a card, which is drawn anew with its list
 *
 *     quitar(cita)       after a cancellation or a rejection
 *     contestar(cita)    after an acceptance
 *     contar(…)          how that went
 *
 * After any change the lists read themselves again, so nobody edits them here.
 */
@Injectable()
export class CitasState {
  private readonly calendarService = inject(CalendarService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly globalService = inject(GlobalService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();

  readonly pestana = signal<'proximas' | 'pendientes' | 'anteriores'>('proximas');

  /** What the patient has just done here, until they begin something else. */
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
  /** News until the patient opens their tab, once a session. */
  readonly badgePendientes = computed(() => (this.citasModelService.getBadgeReaded() ? 0 : this.citasPendientes().length));

  readonly anteriores = new BusquedaAnteriores();
  /** Whom to ask about video consultations; without an answer nobody is offered. */
  readonly infoSoporteCitacion = carga(() => this.citasModelService.getInfoSoporteCitacion()).datos;

  constructor() {
    alPedirDeNuevo(() => this.hecho.set(''));
    // Its room opens when the professional comes: whoever waits here for a video consultation sees "Iniciar" appear.
    interval(MINUTO)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.citas().some(esperaSala) && this.citasModelService.deleteCitas());
    // Whoever looks at the lists needs no number in the header.
    effect(() => {
      if (!this.cargando()) untracked(() => this.globalService.cambiar({ vistoBadgeCitas: true }));
    });
    effect(() => {
      if (this.pestana() === 'pendientes') this.citasModelService.setBadgeReaded(true);
    });
  }

  showInfoCita(cita: Cita): void {
    void this.ventanas.abrir(InfoCitaComponent, { title: t('Información de tu cita'), inputs: { cita, anterior: this.pestana() === 'anteriores' } });
  }

  /** Something is typed there: a click beside the window must lose nothing. */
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

  /** The patient agrees to these two; if they are no pair any more, neither is cancelled. */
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
    this.contar(ANULADA, hecho.enPantalla);
    this.quitar(...citas);
  }

  /** The page tells it; once that has gone, a message has to. */
  contar(hecho: string, enPantalla: boolean): void {
    if (enPantalla) this.hecho.set(hecho);
    else void this.envio.avisar(hecho, { tipo: 'info' });
  }

  /** It waits no more. Among those to come it stands once the list has been read again. */
  contestar(cita: Cita): void {
    this.esconder(cita);
  }

  /** Gone from the lists, also should they not be read again, and from the phone's calendar. */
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

  /** What is hidden there stays so until the list brings something new: the centre may have given an appointment back. */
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

/** Once it is accepted, it is another row. */
const mismaCita = (a: Cita, b: Cita) => a.tipo === b.tipo && a.idCita === b.idCita && a.citaPendienteConfirmar === b.citaPendienteConfirmar;
