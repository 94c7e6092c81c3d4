import { inject, Injectable } from '@angular/core';
import { EMPTY, expand, map, type Observable } from 'rxjs';
import type { TipoCita } from '../../config/app-constants';
import { AppHttpClient } from '../../http/app-http-client';
import type { Remembered } from '../../http/http-cache.service';
import { query, type QueryValues } from '../../http/query';
import { I18nService } from '../../texts/i18n.service';
import {
  citasHCI,
  citasVantea,
  infoCitaPrevia,
  infoSoporteCitacion,
  listaCitasPaginada,
  type DatosCorreoConfirmacion,
  type ListaCitasPaginada,
} from './citas.records';

/** Appointments of primary care ("Vantea") and of specialised care ("HCI"). Pages use `CitasModelService` instead. */
@Injectable({ providedIn: 'root' })
export class CitasService {
  private readonly http = inject(AppHttpClient);
  private readonly i18nService = inject(I18nService);

  private readonly urlEndpoint = 'CitacionService.svc';
  private readonly urlRepresentacionEndpoint = 'RepresentacionService.svc';

  /**
   * @param manual true when a refusal must open no dialog
   * @param cache null to ask the server without the memory
   */
  getCitasVantea(manual = false, cache: Remembered | null = 'patient') {
    return this.http.config({ cache: cache ?? undefined, manual, jsonSchema: citasVantea }).get(`${this.urlEndpoint}/getCitasVanteaPaciente`);
  }

  /** Upcoming appointments, and those that the patient must accept or reject. */
  getCitasHCI(manual = false) {
    return this.http.config({ cache: 'patient', manual, jsonSchema: citasHCI }).get(`${this.urlEndpoint}/getCitasHCIPaciente`);
  }

  /** Reads one page after the other. The list is complete only after a page without `nextFechaDesde`. */
  getCitasVanteaAnteriores(citasPolling: boolean): Observable<ListaCitasPaginada> {
    if (citasPolling) {
      return this.getPagina().pipe(expand(({ nextFechaDesde }) => (nextFechaDesde ? this.getPagina(nextFechaDesde) : EMPTY)));
    }
    return this.http
      .config({ jsonSchema: citasVantea })
      .get(`${this.urlEndpoint}/getCitasVanteaPacienteAnteriores`)
      .pipe(map((citas) => ({ citas })));
  }

  private getPagina(fechaDesde?: string | number) {
    const desde = fechaDesde === undefined ? '' : query({ fechaDesde });
    return this.http.config({ jsonSchema: listaCitasPaginada }).get(`${this.urlEndpoint}/getCitasVanteaPacienteAnterioresPolling${desde}`);
  }

  getCitasHCIAnteriores() {
    return this.http.config({ jsonSchema: citasHCI }).get(`${this.urlEndpoint}/getCitasHCIPacienteAnteriores`);
  }

  /** The number of current appointments in both systems. The header asks again and again, so a refusal opens no dialog. */
  getNumeroCitasPaciente() {
    return this.http.config({ manual: true }).get<number>(`${this.urlEndpoint}/getNumeroCitasPaciente`);
  }

  /** 0 means that the appointment is cancelled. With any other number, it stays. */
  cancelarCita(codigoCentro: string | null, identificador: string) {
    return this.http.config().post<number>(`${this.urlEndpoint}/setCancelarCitaVanteaPaciente`, { codigoCentro, identificador });
  }

  /** Cancels both doses, or neither. */
  cancelarCitaVacunaCovid(codigoCentro: string | null, codigoCentroEspejo: string | null, identificador: string, identificadorEspejo: string) {
    return this.http.config().post<number>(`${this.urlEndpoint}/setCancelarCitaVanteaVacunaCovid`, {
      codigoCentro,
      codigoCentroEspejo,
      identificador,
      identificadorEspejo,
      idioma: this.i18nService.getCurrentLanguage(),
    });
  }

  getInfoCitaPrevia() {
    return this.http.config({ jsonSchema: infoCitaPrevia }).get(`${this.urlEndpoint}/getInformacionBasicaCitacion`);
  }

  getInfoSoporteCitacion() {
    return this.http.config({ cache: 'everybody', jsonSchema: infoSoporteCitacion }).get(`${this.urlEndpoint}/getInfoSoporteCitacion`);
  }

  /** The address of a page with the centre's map, relative to the app's own; empty when the centre has none. */
  getUrlLocalizacionCentro(codCentro: string | null, tipoCita: TipoCita | 'centros', idZonaBasica?: string | number) {
    const language = this.i18nService.getCurrentLanguage();
    return this.http
      .config()
      .get<string>(
        `${this.urlEndpoint}/getUrlLocalizacionCentro${query({ codCentro, tipoCita, language, idZonaBasica: idZonaBasica || undefined })}`,
      );
  }

  getUrlCartaCitacion = (idCita: string, language: string) => this.getUrlDocumento('getDocumentoCartaCitacion', { idCita, language });

  getJustificanteCitaAP = (idCita: string, fechaCita: number, codigoCentro: string | null, language: string) =>
    this.getUrlDocumento('getJustificanteCitaAP', { idCita, fechaCita, codigoCentro, language });

  getJustificanteCitaAE = (idCita: string, language: string) => this.getUrlDocumento('getJustificanteCitaAE', { idCita, language });

  /** Returns the address only. The code that shows the document sends the request. */
  private getUrlDocumento(operation: string, values: QueryValues): string {
    return this.http.url(`${this.urlEndpoint}/${operation}${query(values)}`);
  }

  enviarCorreoJustificanteAP(
    correo: string,
    idCita: string,
    fechaCita: number,
    codigoCentro: string | null,
    profesional: string,
    centro: string,
    idioma: string,
  ) {
    const datosCorreo = { correo, idCita, fechaCita, codigoCentro, profesional, centro, idioma };
    return this.http.config().post<void>(`${this.urlEndpoint}/setEnviarCorreoJustificanteCitaAP`, { datosCorreo });
  }

  enviarCorreoJustificanteAE(correo: string, idCita: string, fechaCita: number, profesional: string, centro: string, idioma: string) {
    const datosCorreo = { correo, idCita, fechaCita, profesional, centro, idioma };
    return this.http.config().post<void>(`${this.urlEndpoint}/setEnviarCorreoJustificanteCitaAE`, { datosCorreo });
  }

  aceptarRechazarCitaPteConfirmar(
    idCita: string,
    datosCorreo: DatosCorreoConfirmacion,
    aceptar: boolean,
    solicitarNueva: boolean,
    observacionesRechazo: string,
  ) {
    const datosCita = { datosCorreo, idCita, aceptar, solicitarNueva, observacionesRechazo };
    return this.http.config().post<void>(`${this.urlEndpoint}/setAceptarRechazarCitaPteConfirmar`, { datosCita });
  }

  /** Tells the server whether the representative takes part in a video consultation. `idCita` is the appointment's `idCitaVideollamada`. */
  setRepresentanteCitaVideoconsulta(idCita: string, tipoCita: TipoCita, fechaCita: number, value: boolean) {
    return this.http
      .config()
      .post<void>(`${this.urlRepresentacionEndpoint}/setRepresentanteCitaVideoconsulta`, { idCita, tipoCita, fechaCita, value });
  }
}
