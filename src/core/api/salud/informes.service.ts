/*
 * Fetches lists of reports and results, each under its own schema, and builds the addresses of
 * single documents. The list methods go through the HTTP client's `get`, whereas the address
 * methods only return a string. An id taken from a list is what the matching address method needs,
 * so the list normally comes first.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import {
  analiticasPRAVU,
  infoMisInformes,
  informes,
  informesAP,
  misInformes,
  solicitudesPruebasVantea,
  type TipoDocumentoAP,
} from './informes.records';

/** Clinical reports and test results, and the reports that the patient has sent. */
@Injectable({ providedIn: 'root' })
export class InformesService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'InformesService.svc';
  /**
   * Published primary care reports have their own endpoint, for the list and the document alike;
   * an id from that list belongs with `getInformeAP`.
   */
  private readonly urlEndpointInformesAP = 'InformesWebService.svc';

  getInformesPaciente() {
    return this.http.config({ cache: 'patient', jsonSchema: informes }).get(`${this.urlEndpoint}/getReferenciasHCDSNSPaciente`);
  }

  getInformesAP() {
    return this.http.config({ cache: 'patient', jsonSchema: informesAP }).get(`${this.urlEndpointInformesAP}/getListadoInformesWebPublicados`);
  }

  getSolicitudesPruebasVanteaPaciente() {
    return this.http
      .config({ cache: 'patient', jsonSchema: solicitudesPruebasVantea })
      .get(`${this.urlEndpoint}/getSolicitudesPruebasVanteaPaciente`);
  }

  getAnaliticasPRAVU() {
    return this.http.config({ cache: 'patient', jsonSchema: analiticasPRAVU }).get(`${this.urlEndpoint}/getAnaliticasPRAVUPaciente`);
  }

  /**
   * Shares the schema of `getAnaliticasPRAVU`, so a change to that record affects both lists.
   */
  getAnaliticasPRAVUHistorico() {
    return this.http.config({ cache: 'patient', jsonSchema: analiticasPRAVU }).get(`${this.urlEndpoint}/getAnaliticasPRAVUPacienteHistorico`);
  }

  /**
   * Sets no `cache`, unlike the other lists here.
   */
  getMisInformes() {
    return this.http.config({ jsonSchema: misInformes }).get(`${this.urlEndpoint}/getMisInformes`);
  }

  getInfoMisInformes() {
    return this.http.config({ cache: 'patient', jsonSchema: infoMisInformes }).get(`${this.urlEndpoint}/getInfoMisInformes`);
  }

  getUrlInforme(idInforme: string | null): string {
    return this.http.url(`${this.urlEndpoint}/getInforme${query({ idInforme })}`);
  }

  /** The address of the clinical history's summary. */
  getUrlHCR(): string {
    return this.http.url(`${this.urlEndpoint}/getInformeHCR`);
  }

  /**
   * Returns an address, not the report itself. Both arguments come from the same list entry, since
   * the format is sent along with the id.
   */
  getInformeAP(idInforme: string | null, tipoDocumento: TipoDocumentoAP): string {
    return this.http.url(`${this.urlEndpointInformesAP}/getInformePublicado${query({ idInforme, tipoDocumento })}`);
  }
}
