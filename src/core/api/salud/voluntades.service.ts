import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import type { Idioma } from '../../texts/i18n.service';
import { voluntades } from './voluntades.records';

/** Advance directives. */
@Injectable({ providedIn: 'root' })
export class VoluntadesService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'VoluntadesService.svc';

  getVoluntades() {
    return this.http.config({ cache: 'patient', jsonSchema: voluntades }).get(`${this.urlEndpoint}/getDatosVoluntades`);
  }

  /** @param nRegistro the number of a represented person's document; without it, the patient's own document */
  getUrlInforme(language: Idioma, nRegistro?: string | number | null): string {
    return this.http.url(`${this.urlEndpoint}/getDocumentoVoluntades${query({ language, nRegistro: nRegistro ?? undefined })}`);
  }
}
