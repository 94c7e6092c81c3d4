import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { concat, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { CalendarService } from '@core/device/calendar.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { BusquedaAnteriores } from './anteriores/busqueda-anteriores';
import { entradaMovil } from './calendario/entrada-calendario';

/**
 * What the appointments page shows: one visit, one state. The page provides it, so its tabs, its calendar and its windows
 * all `inject(CitasState)`. They read signals, and change them only through the methods.
 *
 *     pestana            the open tab
 *     cargando           the lists are on their way
 *     fallos             a sentence for each list that could not be read
 *     citas              to come, the earliest first
 *     citasPendientes    those that wait for the patient's yes or no
 *     anteriores         the search for past ones, and what it found
 *
 *     quitar(cita)       after a cancellation or a rejection
 *     getCitasPaciente() after anything else that changed an appointment
 *
 * The model knows what is stale after a change. So nobody edits a list here: they are read again, mostly from its cache.
 */
@Injectable()
export class CitasState {
  private readonly calendarService = inject(CalendarService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly globalService = inject(GlobalService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly destroyRef = inject(DestroyRef);

  readonly pestana = signal<'proximas' | 'pendientes' | 'anteriores'>('proximas');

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
  readonly fallos = computed(() => this.listas.filter(({ carga }) => carga.estado() === 'fallida').map(({ fallo }) => fallo));
  private readonly quitadas = signal<readonly Cita[]>([]);
  private readonly todas = computed(() =>
    this.listas
      .flatMap(({ carga }) => carga.datos() ?? [])
      .filter((cita) => !this.quitadas().some(({ tipo, idCita }) => tipo === cita.tipo && idCita === cita.idCita)),
  );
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
    // Whoever looks at the lists needs no number in the header.
    effect(() => {
      if (!this.cargando()) untracked(() => this.globalService.cambiar({ vistoBadgeCitas: true }));
    });
    effect(() => {
      if (this.pestana() === 'pendientes') this.citasModelService.setBadgeReaded(true);
    });
  }

  getCitasPaciente(): void {
    if (!this.destroyRef.destroyed) this.listas.forEach(({ carga }) => carga.cargar());
  }

  /** Gone from the lists and the phone's calendar. Nothing is read again: a list that failed would look like a failed cancellation. */
  quitar(...citas: readonly Cita[]): void {
    this.quitadas.update((quitadas) => [...quitadas, ...citas]);
    concat(...citas.map((cita) => this.calendarService.removeEvent(entradaMovil(cita)))).subscribe({
      error: () => this.modalDialogService.openDialog(t('No se pudo quitar la cita del calendario de tu dispositivo.')),
    });
  }

  /** Its failure is told once a visit: after a change that succeeded it would be taken for the answer to that. */
  private lista(pedir: () => Observable<Cita[]>, fallo: string) {
    let dicho = false;
    const avisar = () => {
      if (!dicho) this.modalDialogService.openDialog(fallo);
      dicho = true;
    };
    return { carga: carga(pedir, avisar), fallo };
  }
}
