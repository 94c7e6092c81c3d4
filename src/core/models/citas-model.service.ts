import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, tap, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { AppConstants } from '../config/app-constants';
import { fraseEstado } from '../http/frase-estado';
import { HttpCacheService } from '../http/http-cache.service';
import { sePerdio } from '../http/respuesta-perdida';
import { siConsta, siSeHizo } from '../session/si-se-hizo';
import { translationMarker } from '../texts/translation-marker';
import { GlobalService } from '../session/global.service';
import { citaDeHCI, citaDeVantea, type Cita } from '../api/citas/cita';
import { juntarAnteriores } from './citas-anteriores';
import type { CitaHCI, CitaVantea, DatosCorreoConfirmacion } from '../api/citas/citas.records';
import { CitasService } from '../api/citas/citas.service';

/** The service refuses with its own words: without any, the appointments tell whether it was done. */
const sinPalabras = (error: unknown) => !fraseEstado(error);
/** Its words when somebody else was faster. */
export const OCUPADA = translationMarker('Lo sentimos esta cita acaba de ser reservada y ya no está disponible');

/** The appointments of the person on screen, for every page: one `Cita` from two systems. */
@Injectable({ providedIn: 'root' })
export class CitasModelService {
  private readonly citasService = inject(CitasService);
  private readonly globalService = inject(GlobalService);
  private readonly memoria = inject(HttpCacheService);
  private readonly personScope = inject(PersonScope);
  private readonly siSeHizo = siSeHizo();

  private readonly badgeReaded = this.personScope.signal(() => false);
  /** The next booking follows an event and books a test. */
  private readonly citacionPCR = this.personScope.signal(() => false);
  private readonly cambiosPerdidos = this.personScope.own(() => new Set<string>());

  /** @param useCache false asks the server even if the page has just done so */
  getCitasVantea(useCache = true): Observable<Cita[]> {
    if (!useCache) this.memoria.expire();
    return this.pedirVantea();
  }

  /** With those that wait for the patient's yes or no. */
  getCitasHCI = (): Observable<Cita[]> => this.pedirHCI();

  private readonly pedirVantea = (manual = false) => this.citasService.getCitasVantea(manual).pipe(map(this.formatCitasVantea));
  private readonly pedirHCI = (manual = false) => this.citasService.getCitasHCI(manual).pipe(map(this.formatCitasHCI));

  /**
   * Past appointments, between two instants when both are given. The list comes again and again, longer each time, until
   * all has arrived. Fails with "foundErrorCitasVantea" or "foundErrorCitasHCI", after what the other system has.
   */
  getCitasAnteriores(desde?: number | null, hasta?: number | null): Observable<Cita[]> {
    const anteriores$ = this.memoria.read('citas anteriores', 'past', this.pedirAnteriores, ({ completa }) => completa);
    // It takes long, and goes on when the page leaves.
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
   * Current appointments of both systems: of the lists while none is known, which every page needs soon, and else the server's own
   * number. Where the two differ, the lists are read anew. It is asked for behind whatever page is open, so a refusal opens no dialog.
   */
  getNumeroCitasPaciente(): Observable<number> {
    const listas = [this.memoria.recall(() => this.pedirVantea()), this.memoria.recall(() => this.pedirHCI())];
    if (!listas.some(Boolean)) {
      return forkJoin([this.pedirVantea(true), this.pedirHCI(true)]).pipe(
        map(([vantea, hci]) => vantea.length + hci.length),
        catchError(() => this.citasService.getNumeroCitasPaciente()),
      );
    }
    const conocidas = listas.every(Boolean) && listas.flat().length;
    return this.citasService.getNumeroCitasPaciente().pipe(tap((n) => n !== conocidas && this.memoria.expire()));
  }

  /** Whether the badge of the appointments pending confirmation has been seen. */
  getBadgeReaded = () => this.badgeReaded();
  setBadgeReaded = (readed: boolean) => this.badgeReaded.set(readed);

  /**
   * 0 means cancelled; with any other number the appointment stands.
   * @param fecha its hour: from then on it is missing from the list, cancelled or not
   */
  cancelarCita(codigoCentro: string, idCita: string, fecha: number): Observable<number> {
    return this.anular(this.citasService.cancelarCita(codigoCentro, idCita), [idCita], fecha);
  }

  /** @param fecha the hour of the first */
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

  /** A change to an appointment. The answer to the last try may have got lost after all was done: another would be refused. */
  private cambiar<T>(cambio: Observable<T>, id: string, comprobar: () => Observable<T>, dudoso?: (error: unknown) => boolean): Observable<T> {
    const perdidos = this.cambiosPerdidos();
    const otraVez = defer(() => {
      this.memoria.expire();
      return comprobar().pipe(catchError(() => cambio));
    });
    return (perdidos.has(id) ? otraVez : cambio).pipe(
      this.siSeHizo(comprobar, dudoso),
      tap({ error: (error) => sePerdio(error) && perdidos.add(id) }),
    );
  }

  /** The answer that got lost, if the appointments have all of these. */
  private siEstan<T>(ids: readonly string[], respuesta: T): Observable<T> {
    const estan = (citas: readonly Cita[]) => ids.every((id) => citas.some(({ idCita }) => idCita === id));
    return this.pedirVantea(true).pipe(siConsta(estan, () => respuesta));
  }

  /** The same if the appointments have none of these. From `hasta` on they are missing in any case, and that says nothing. */
  private siFaltan<T>(ids: readonly string[], respuesta: T, hasta: number): Observable<T> {
    const faltan = (citas: readonly Cita[]) => Date.now() < hasta && !citas.some(({ idCita }) => ids.includes(idCita));
    return this.pedirVantea(true).pipe(siConsta(faltan, () => respuesta));
  }

  /** Those of this very moment, for what the app itself wants to know: a refusal opens no dialog, and what is on screen stays. */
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
    // Once it has gone from the list, nobody can tell a rejection that asks for another date from one that does not.
    const otroRechazo = () => this.cambiosPerdidos().has(clave(!solicitarNueva));
    const contestada = (cita?: Cita) => (aceptar ? cita?.citaPendienteConfirmar === false : !cita && !otroRechazo());
    const comprobar = () =>
      this.pedirHCI(true).pipe(
        siConsta(
          (citas): boolean => contestada(citas.find((cita) => cita.idCita === idCita)),
          () => undefined,
        ),
      );
    const contestacion = this.citasService.aceptarRechazarCitaPteConfirmar(idCita, datosCorreo, aceptar, solicitarNueva, observacionesRechazo);
    // One that was answered elsewhere or withdrawn meanwhile is not pending either: a refusal stands.
    return this.cambiar(contestacion, clave(solicitarNueva), comprobar);
  }

  /**
   * A booking on its way to the server. The service refuses with its own words: without any, the appointments tell whether it was made. And
   * whoever "was faster" may have been the patient, at an earlier try that was answered too late.
   * @param huecos the slots that are booked: each then names its appointment
   */
  reservar<T>(reserva: Observable<T>, huecos: readonly string[], reservada: T): Observable<T> {
    const dudoso = (error: unknown) => ['', OCUPADA].includes(fraseEstado(error));
    return reserva.pipe(this.siSeHizo(() => this.siEstan(huecos, reservada), dudoso));
  }

  /** The lists are read anew. Every write sees to that by itself; these are for what changed elsewhere. */
  readonly deleteCitas = () => this.memoria.expire();
  readonly reseteaCitas = this.deleteCitas;
  readonly setRepresentanteCitaVideoconsultaModel = this.deleteCitas;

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
