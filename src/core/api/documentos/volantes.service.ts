import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { peticionesVolantes } from './volantes.records';

/** Test requests for which the patient can book an appointment. */
@Injectable({ providedIn: 'root' })
export class VolantesService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'VolantesService.svc';

  getPeticionesVolantes() {
    return this.http.config({ jsonSchema: peticionesVolantes }).get(`${this.urlEndpoint}/getPeticionesVolantes`);
  }

  /** The address of a request's PDF. */
  getPeticionVolante(id: string | null): string {
    return this.http.url(`${this.urlEndpoint}/getPeticionVolante${query({ id })}`);
  }
}
