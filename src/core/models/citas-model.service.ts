import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, tap, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { AppConstants } from '../config/app-constants';
import { reasonPhrase } from '../http/reason-phrase';
import { HttpCacheService } from '../http/http-cache.service';
import { isReplyLost } from '../http/lost-reply';
import { checkIfDone, ifShown } from '../session/check-if-done';
import { translationMarker } from '../texts/translation-marker';
import { GlobalService } from '../session/global.service';
import { citaDeHCI, citaDeVantea, type Cita } from '../api/citas/cita';
import { juntarAnteriores } from './citas-anteriores';
import type { CitaHCI, CitaVantea, DatosCorreoConfirmacion } from '../api/citas/citas.records';
import { CitasService } from '../api/citas/citas.service';

/** The service gives a reason when it refuses. Without a reason, the list of appointments tells whether the request was done. */
const sinPalabras = (error: unknown) => !reasonPhrase(error);
/** The service's text when somebody else has booked the slot first. */
export const OCUPADA = translationMarker('Lo sentimos esta cita acaba de ser reservada y ya no está disponible');

/** The appointments of the person on the screen, for every page. Those of both systems become a `Cita`. */
@Injectable({ providedIn: 'root' })
export class CitasModelService {
  private readonly citasService = inject(CitasService);
  private readonly globalService = inject(GlobalService);
  private readonly memory = inject(HttpCacheService);
  private readonly personScope = inject(PersonScope);
  private readonly checkIfDone = checkIfDone();

  private readonly badgeReaded = this.personScope.signal(() => false);
  /** True when the next booking follows an event and books a test. */
  private readonly citacionPCR = this.personScope.signal(() => false);
  private readonly cambiosPerdidos = this.personScope.own(() => new Set<string>());

  /** @param useCache false to ask the server even if the page has just done so */
  getCitasVantea(useCache = true): Observable<Cita[]> {
    if (!useCache) this.memory.expire();
    return this.pedirVantea();
  }

  /** Includes the appointments that the patient must still accept or reject. */
  getCitasHCI = (): Observable<Cita[]> => this.pedirHCI();

  private readonly pedirVantea = (manual = false) => this.citasService.getCitasVantea(manual).pipe(map(this.formatCitasVantea));
  private readonly pedirHCI = (manual = false) => this.citasService.getCitasHCI(manual).pipe(map(this.formatCitasHCI));

  /**
   * Past appointments, between two instants when both are given. The observable emits a longer list each time, until the list
   * is complete. Fails with "foundErrorCitasVantea" or "foundErrorCitasHCI", after it has emitted the appointments of the
   * other system.
   */
  getCitasAnteriores(desde?: number | null, hasta?: number | null): Observable<Cita[]> {
    const anteriores$ = this.memory.read('citas anteriores', 'past', this.pedirAnteriores, ({ completa }) => completa);
    // The request takes long, and continues after the page has closed.
    anteriores$.subscribe({ error: () => undefined });
    return anteriores$.pipe(
      map(({ citas }) => (desde == null || hasta == null ? citas : citas.filter(({ fecha }) => fecha >= desde && fecha <= hasta))),
    );
  }

  private readonly pedirAnteriores = () =>
    juntarAnteriores(
      this.citasService
        .getCitasVanteaAnteriores(this.globalService.globalData().citasPolling || AppConstants.citas.citasPolling)
        .pipe(map(({ citas = [], nextFechaDesde }) => ({ citas: this.formatCitasVantea(citas), ultima: !nextFechaDesde }))),
      this.citasService.getCitasHCIAnteriores().pipe(map(this.formatCitasHCI)),
    );

  /**
   * The number of current appointments in both systems. It counts the lists when neither is in the memory, because every page
   * soon needs them. Otherwise it asks the server for the number, and when the number differs from the lists, the lists are
   * read again. The request runs in the background, so a refusal opens no dialog.
   */
  getNumeroCitasPaciente(): Observable<number> {
    const listas = [this.memory.recall(() => this.pedirVantea()), this.memory.recall(() => this.pedirHCI())];
    if (!listas.some(Boolean)) {
      return forkJoin([this.pedirVantea(true), this.pedirHCI(true)]).pipe(
        map(([vantea, hci]) => vantea.length + hci.length),
        catchError(() => this.citasService.getNumeroCitasPaciente()),
      );
    }
    const conocidas = listas.every(Boolean) && listas.flat().length;
    return this.citasService.getNumeroCitasPaciente().pipe(tap((n) => n !== conocidas && this.memory.expire()));
  }

  /** True when the patient has seen the number of appointments that they must accept or reject. */
  getBadgeReaded = () => this.badgeReaded();
  setBadgeReaded = (readed: boolean) => this.badgeReaded.set(readed);

  /**
   * Emits 0 when the appointment is cancelled. With any other number, it stays.
   * @param fecha the time of the appointment; after it, the appointment is missing from the list, cancelled or not
   */
  cancelarCita(codigoCentro: string, idCita: string, fecha: number): Observable<number> {
    return this.anular(this.citasService.cancelarCita(codigoCentro, idCita), [idCita], fecha);
  }

  /** @param fecha the time of the first appointment */
  cancelarCitaVacunaCovid(
    codigoCentro: string,
    codigoCentroEspejo: string,
    identificador: string,
    identificadorEspejo: string,
    fecha: number,
  ): Observable<number> {
    const anulacion = this.citasService.cancelarCitaVacunaCovid(codigoCentro, codigoCentroEspejo, identificador, identificadorEspejo);
    return this.anular(anulacion, [identificador, identificadorEspejo], fecha);
  }

  private anular(anulacion: Observable<number>, ids: readonly string[], fecha: number): Observable<number> {
    return this.cambiar(anulacion, ids.join(), () => this.siFaltan(ids, 0, fecha), sinPalabras);
  }

  /**
   * Changes an appointment. When the reply to the last try was lost, the change may already be done, and the service would
   * refuse a second one. So the list of appointments is checked first.
   */
  private cambiar<T>(cambio: Observable<T>, id: string, comprobar: () => Observable<T>, dudoso?: (error: unknown) => boolean): Observable<T> {
    const perdidos = this.cambiosPerdidos();
    const otraVez = defer(() => {
      this.memory.expire();
      return comprobar().pipe(catchError(() => cambio));
    });
    return (perdidos.has(id) ? otraVez : cambio).pipe(
      this.checkIfDone(comprobar, dudoso),
      tap({ error: (error) => isReplyLost(error) && perdidos.add(id) }),
    );
  }

  /** Emits the lost reply if the list has all these appointments. */
  private siEstan<T>(ids: readonly string[], respuesta: T): Observable<T> {
    const estan = (citas: readonly Cita[]) => ids.every((id) => citas.some(({ idCita }) => idCita === id));
    return this.pedirVantea(true).pipe(ifShown(estan, () => respuesta));
  }

  /**
   * Emits the lost reply if the list has none of these appointments. After `hasta` they are missing in any case, and the list
   * proves nothing.
   */
  private siFaltan<T>(ids: readonly string[], respuesta: T, hasta: number): Observable<T> {
    const faltan = (citas: readonly Cita[]) => Date.now() < hasta && !citas.some(({ idCita }) => ids.includes(idCita));
    return this.pedirVantea(true).pipe(ifShown(faltan, () => respuesta));
  }

  /** The appointments at this moment, for a check by the app: a refusal opens no dialog, and the page on the screen does not change. */
  getCitasVanteaDeAhora(): Observable<Cita[]> {
    return this.citasService.getCitasVantea(true, null).pipe(map(this.formatCitasVantea));
  }

  aceptarRechazarCitaPteConfirmar(
    idCita: string,
    datosCorreo: DatosCorreoConfirmacion,
    aceptar: boolean,
    solicitarNueva: boolean,
    observacionesRechazo: string,
  ): Observable<void> {
    const clave = (nueva: boolean) => `${idCita} ${aceptar} ${nueva}`;
    // A rejected appointment is no longer in the list, so the list cannot tell whether the patient asked for another date.
    const otroRechazo = () => this.cambiosPerdidos().has(clave(!solicitarNueva));
    const contestada = (cita?: Cita) => (aceptar ? cita?.citaPendienteConfirmar === false : !cita && !otroRechazo());
    const comprobar = () =>
      this.pedirHCI(true).pipe(
        ifShown(
          (citas): boolean => contestada(citas.find((cita) => cita.idCita === idCita)),
          () => undefined,
        ),
      );
    const contestacion = this.citasService.aceptarRechazarCitaPteConfirmar(idCita, datosCorreo, aceptar, solicitarNueva, observacionesRechazo);
    // An appointment that was answered elsewhere or withdrawn is not pending either, so the service's refusal is still valid.
    return this.cambiar(contestacion, clave(solicitarNueva), comprobar);
  }

  /**
   * Sends a booking. The service gives a reason when it refuses. Without a reason, the list of appointments tells whether the
   * booking was made. The list is also checked when "somebody else" has taken the slot, because that may have been the
   * patient's own earlier try, whose reply was lost.
   * @param huecos the ids of the booked slots; after the booking, each identifies its appointment
   */
  reservar<T>(reserva: Observable<T>, huecos: readonly string[], reservada: T): Observable<T> {
    const dudoso = (error: unknown) => ['', OCUPADA].includes(reasonPhrase(error));
    return reserva.pipe(this.checkIfDone(() => this.siEstan(huecos, reservada), dudoso));
  }

  /** Reads the lists again. Requests that write do this by themselves, so these methods are for changes made elsewhere. */
  readonly deleteCitas = () => this.memory.expire();
  readonly reseteaCitas = this.deleteCitas;
  readonly setRepresentanteCitaVideoconsultaModel = this.deleteCitas;

  getCitacionPCR = () => this.citacionPCR();
  setCitacionPCR = (citacionPCR: boolean) => this.citacionPCR.set(citacionPCR);

  // Methods that need no memory go directly to the service.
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

  /** True when a representative of the patient is looking. */
  private porRepresentante(): boolean {
    const { esRepresentado, datosRepresentante } = this.globalService.globalData();
    return esRepresentado && !!datosRepresentante;
  }
}
