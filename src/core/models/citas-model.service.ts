import { inject, Injectable, signal } from '@angular/core';
import { catchError, forkJoin, map, tap, throwError, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { AppConstants, TipoCita } from '../config/app-constants';
import { Remembered } from './remembered';
import { GlobalService } from '../session/global.service';
import { citaDeHCI, citaDeVantea, type Cita } from '../api/citas/cita';
import { CitasAnteriores } from './citas-anteriores';
import type { CitaHCI, CitaVantea, DatosCorreoConfirmacion } from '../api/citas/citas.records';
import { CitasService } from '../api/citas/citas.service';

/**
 * The appointments of the person on screen, for every page: one `Cita` from two systems, kept until something makes
 * them stale. The lists are the kept ones themselves: whoever sorts or changes a list copies it first.
 */
@Injectable({ providedIn: 'root' })
export class CitasModelService {
  private readonly citasService = inject(CitasService);
  private readonly globalService = inject(GlobalService);
  private readonly personScope = inject(PersonScope);

  private readonly pedirVantea = (manual = false) => this.citasService.getCitasVantea(manual).pipe(map(this.formatCitasVantea));
  private readonly pedirHCI = (manual = false) => this.citasService.getCitasHCI(manual).pipe(map(this.formatCitasHCI));
  private readonly citasVantea = new Remembered(this.pedirVantea);
  private readonly citasHCI = new Remembered(this.pedirHCI);
  private readonly anteriores = this.personScope.own(
    () =>
      new CitasAnteriores(
        () =>
          this.citasService
            .getCitasVanteaAnteriores(this.globalService.globalData().citasPolling || AppConstants.citas.citasPolling)
            .pipe(map(({ citas = [], nextFechaDesde }) => ({ citas: this.formatCitasVantea(citas), ultima: !nextFechaDesde }))),
        () => this.citasService.getCitasHCIAnteriores().pipe(map(this.formatCitasHCI)),
      ),
  );

  private readonly badgeReaded = this.personScope.signal(() => false);
  private readonly nCambios = signal(0);
  /** Rises when the patient has booked, cancelled or answered. */
  readonly cambios = this.nCambios.asReadonly();
  /** The next booking follows an event and books a test. */
  private readonly citacionPCR = this.personScope.signal(() => false);

  getCitasVantea(useCache = true): Observable<Cita[]> {
    return useCache ? paraPagina(this.citasVantea) : this.citasVantea.refresh();
  }

  /** With those that wait for the patient's yes or no. */
  getCitasHCI = (): Observable<Cita[]> => paraPagina(this.citasHCI);

  /**
   * Past appointments, between two instants when both are given. The list comes again and again, longer each time, until
   * all has arrived. Fails with "foundErrorCitasVantea" or "foundErrorCitasHCI".
   */
  getCitasAnteriores(desde?: number | null, hasta?: number | null): Observable<Cita[]> {
    const citas$ = this.anteriores().leer();
    if (desde == null || hasta == null) return citas$;
    return citas$.pipe(map((citas) => citas.filter(({ fecha }) => fecha >= desde && fecha <= hasta)));
  }

  /**
   * Current appointments of both systems. Lists that do not account for the server's number are read anew next time.
   * It is asked for behind whatever page is open, so a refusal opens no dialog.
   */
  getNumeroCitasPaciente(): Observable<number> {
    if (!this.citasVantea.value && !this.citasHCI.value) {
      return forkJoin([this.citasVantea.read(() => this.pedirVantea(true)), this.citasHCI.read(() => this.pedirHCI(true))]).pipe(
        map(([vantea, hci]) => vantea.length + hci.length),
      );
    }
    return this.citasService.getNumeroCitasPaciente().pipe(
      tap((n) => {
        const [vantea, hci] = [this.citasVantea.value, this.citasHCI.value];
        if (vantea && hci && vantea.length + hci.length === n) return;
        this.citasVantea.forget();
        this.citasHCI.forget();
      }),
    );
  }

  /** Whether the badge of the appointments pending confirmation has been seen. */
  getBadgeReaded = () => this.badgeReaded();
  setBadgeReaded = (readed: boolean) => this.badgeReaded.set(readed);

  /** 0 means cancelled; with any other number the appointment stands. */
  cancelarCita(codigoCentro: string, idCita: string, quitarDeCache = true): Observable<number> {
    return this.citasService
      .cancelarCita(codigoCentro, idCita)
      .pipe(tap((resultado) => resultado === 0 && this.anuladas(quitarDeCache ? [idCita] : [])));
  }

  cancelarCitaVacunaCovid(codigoCentro: string, codigoCentroEspejo: string, identificador: string, identificadorEspejo: string): Observable<number> {
    return this.citasService
      .cancelarCitaVacunaCovid(codigoCentro, codigoCentroEspejo, identificador, identificadorEspejo)
      .pipe(tap((resultado) => resultado === 0 && this.anuladas([identificador, identificadorEspejo])));
  }

  private anuladas(ids: string[]): void {
    this.citasVantea.change((citas) => citas.filter(({ idCita }) => !ids.includes(idCita)));
    this.avisarCambio();
  }

  /** An accepted appointment is read anew, a rejected one is gone. */
  aceptarRechazarCitaPteConfirmar(
    idCita: string,
    datosCorreo: DatosCorreoConfirmacion,
    aceptar: boolean,
    solicitarNueva: boolean,
    observacionesRechazo: string,
    actualizarCache = true,
  ): Observable<void> {
    return this.citasService.aceptarRechazarCitaPteConfirmar(idCita, datosCorreo, aceptar, solicitarNueva, observacionesRechazo).pipe(
      map(() => {
        this.avisarCambio();
        if (!actualizarCache) return;
        if (aceptar) this.citasHCI.forget();
        else this.citasHCI.change((citas) => citas.filter((cita) => cita.idCita !== idCita));
      }),
    );
  }

  /** Keeps what the server has accepted: whether the representative takes part in a video consultation. */
  setRepresentanteCitaVideoconsultaModel(idCitaVideollamada: string, tipoCita: TipoCita, _fechaCita: number, value: boolean): void {
    const lista = tipoCita === TipoCita.vantea ? this.citasVantea : this.citasHCI;
    lista.change((citas) =>
      citas.map((cita) => (cita.idCitaVideollamada === idCitaVideollamada ? { ...cita, videollamadaRepresentacionChecked: value } : cita)),
    );
  }

  /** A booking on its way to the server. Whoever waits for it in vain may have an appointment all the same. */
  reservar<T>(reserva: Observable<T>): Observable<T> {
    return reserva.pipe(tap({ next: () => this.reseteaCitas(), error: () => this.reseteaCitas() }));
  }

  private reseteaCitas(): void {
    this.citasVantea.forget();
    this.avisarCambio();
  }

  private readonly avisarCambio = () => this.nCambios.update((n) => n + 1);

  /** All lists are read anew. */
  deleteCitas(): void {
    this.citasVantea.forget();
    this.citasHCI.forget();
    this.anteriores().olvidar();
  }

  getCitacionPCR = () => this.citacionPCR();
  setCitacionPCR = (citacionPCR: boolean) => this.citacionPCR.set(citacionPCR);

  // What is not kept here goes straight to the client.
  readonly getInfoCitaPrevia = this.citasService.getInfoCitaPrevia.bind(this.citasService);
  readonly setRepresentanteCitaVideoconsulta = this.citasService.setRepresentanteCitaVideoconsulta.bind(this.citasService);
  readonly getUrlLocalizacionCentro = this.citasService.getUrlLocalizacionCentro.bind(this.citasService);
  readonly getUrlCartaCitacion = this.citasService.getUrlCartaCitacion;
  readonly getJustificanteCitaAP = this.citasService.getJustificanteCitaAP;
  readonly getJustificanteCitaAE = this.citasService.getJustificanteCitaAE;
  readonly enviarCorreoJustificanteAP = this.citasService.enviarCorreoJustificanteAP.bind(this.citasService);
  readonly enviarCorreoJustificanteAE = this.citasService.enviarCorreoJustificanteAE.bind(this.citasService);
  readonly getInfoSoporteCitacion = this.citasService.getInfoSoporteCitacion.bind(this.citasService);

  formatCitasVantea = (citas: readonly CitaVantea[] | null): Cita[] => (citas ?? []).map((cita) => citaDeVantea(cita, this.porRepresentante()));
  formatCitasHCI = (citas: readonly CitaHCI[] | null): Cita[] => (citas ?? []).map((cita) => citaDeHCI(cita, this.porRepresentante()));

  /** Somebody who represents the patient is looking. */
  private porRepresentante(): boolean {
    const { esRepresentado, datosRepresentante } = this.globalService.globalData();
    return esRepresentado && !!datosRepresentante;
  }
}

/** A page may have joined a request of the count, which is refused in silence. It asks again, for the patient to read why. */
const paraPagina = (lista: Remembered<Cita[]>) =>
  lista.read().pipe(catchError((error) => (error?.status === AppConstants.status.forbidden ? lista.refresh() : throwError(() => error))));
