/*
 * Reads the patient's health centres and the kinds of centre, each checked against its list
 * schema. The centres are cached for the patient, while the kinds are cached for everybody, so
 * nothing personal may be added to that second reply.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { centrosSanitarios, tiposCentrosSanitarios } from './centros-sanitarios.records';

/** The patient's health centres. */
@Injectable({ providedIn: 'root' })
export class CentrosSanitariosService {
  private readonly http = inject(AppHttpClient);
  private readonly urlCentrosSanitariosEndpoint = 'CentrosSanitariosService.svc';

  getCentrosSanitarios() {
    return this.http
      .config({ cache: 'patient', jsonSchema: centrosSanitarios })
      .get(`${this.urlCentrosSanitariosEndpoint}/getCentrosSanitariosPaciente`);
  }

  getTiposCentrosSanitarios() {
    return this.http
      .config({ cache: 'everybody', jsonSchema: tiposCentrosSanitarios })
      .get(`${this.urlCentrosSanitariosEndpoint}/getTiposCentrosSanitarios`);
  }
}
