/*
 * Reads the reference to the latest sheet through a schema and, as a separate step, builds the
 * address of its document from the `tipoInforme` in that reference.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { infoAnticoagulacion } from './anticoagulacion.records';

/** The treatment sheet of patients on anticoagulants. */
@Injectable({ providedIn: 'root' })
export class AnticoagulacionService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'InformesService.svc';

  getInfoAnticoagulacion() {
    return this.http.config({ cache: 'patient', jsonSchema: infoAnticoagulacion }).get(`${this.urlEndpoint}/getReferenciaAnticoagulacionPaciente`);
  }

  /**
   * The reference uses 0 for no sheet; this method does not test for it, so the caller must.
   */
  getUrlInformeAnticoagulacion(tipoInforme: number): string {
    return this.http.url(`${this.urlEndpoint}/getInformeAnticoagulacion${query({ tipoInforme })}`);
  }
}
