/*
 * Gets the list of links in one request without parameters. Its cache setting is 'everybody',
 * whereas the patient's instructions use 'patient'.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { enlaces } from './enlaces.records';

/** Outside pages that the health service recommends. */
@Injectable({ providedIn: 'root' })
export class EnlacesService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'EnlacesInteresService.svc';

  getLinks() {
    return this.http.config({ cache: 'everybody', jsonSchema: enlaces }).get(`${this.urlEndpoint}/getEnlacesInteres`);
  }
}
