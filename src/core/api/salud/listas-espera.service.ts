/*
 * Fetches the patient's waiting list entries and the addresses of the public figures, each checked
 * against its own schema.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { infoListasEspera, listasEspera } from './listas-espera.records';

/** The patient's waiting lists: operations, first consultations and tests. */
@Injectable({ providedIn: 'root' })
export class ListasEsperaService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'ListasEsperaService.svc';

  getAllListasEspera() {
    return this.http.config({ cache: 'patient', jsonSchema: listasEspera }).get(`${this.urlEndpoint}/getAllListasEspera`);
  }

  /**
   * Uses the 'everybody' cache because these addresses are not about one patient, whereas the
   * entries above use 'patient'.
   */
  getInfoListasEspera() {
    return this.http.config({ cache: 'everybody', jsonSchema: infoListasEspera }).get(`${this.urlEndpoint}/getInfoListasEspera`);
  }
}
