/*
 * Lists the pregnancy reports through a schema, then turns the id of one entry into the address of
 * its document in a chosen language.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import type { Idioma } from '../../texts/i18n.service';
import { informesEmb } from './embarazo.records';

/** Reports on the patient's pregnancies. */
@Injectable({ providedIn: 'root' })
export class EmbarazoService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'EmbarazoService.svc';

  getInformesEmbarazo() {
    return this.http.config({ cache: 'patient', jsonSchema: informesEmb }).get(`${this.urlEndpoint}/getInformesEmbarazo`);
  }

  /**
   * The schema lets `idInforme` be null but this parameter does not, so callers must rule out null
   * first.
   */
  getUrlInformeEmbarazo(idInforme: string, language: Idioma): string {
    return this.http.url(`${this.urlEndpoint}/getInformeEmbarazo${query({ idInforme, language })}`);
  }
}
