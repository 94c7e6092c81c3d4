/*
 * Reads the requests for aid and the patient's data for it, two separate GET calls to one
 * endpoint. Each reply has its own schema, and neither call sets a `cache` option.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { datosCopagoPaciente, datosSolicitudesCopago } from './copago.records';

/** Aid towards the cost of medicines. */
@Injectable({ providedIn: 'root' })
export class CopagoService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'CopagoService.svc';

  getSolicitudes() {
    return this.http.config({ jsonSchema: datosSolicitudesCopago }).get(`${this.urlEndpoint}/getSolicitudes`);
  }

  getDatosCopagoPaciente() {
    return this.http.config({ jsonSchema: datosCopagoPaciente }).get(`${this.urlEndpoint}/getDatosCopago`);
  }
}
