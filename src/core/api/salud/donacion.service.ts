/*
 * Lists the donation analyses through a schema and builds addresses for the documents. An entry's
 * `idDonacion` leads to its own report, while the history needs no id.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { informesDonacion } from './donacion.records';

/** The blood bank's reports on the patient's donations. */
@Injectable({ providedIn: 'root' })
export class DonacionService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'AnaliticasHEMVAService.svc';

  getInformesDonacion() {
    return this.http.config({ cache: 'patient', jsonSchema: informesDonacion }).get(`${this.urlEndpoint}/getListadoDonaciones`);
  }

  /**
   * Accepts text or a number because the list's schema allows both, so an id can be passed on
   * without conversion.
   */
  getUrlInformeDonacion(idDonacion: string | number): string {
    return this.http.url(`${this.urlEndpoint}/getAnalitica${query({ idDonacion })}`);
  }

  getUrlHistorialDonacion(): string {
    return this.http.url(`${this.urlEndpoint}/getHistorial`);
  }
}
