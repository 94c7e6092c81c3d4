/*
 * Gets the patient's list of instructions, checked by a schema and cached under 'patient', and
 * builds the address of a single document from the `id` of a list entry.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { instrucciones, type Instruccion } from './instrucciones.records';

/** Instructions and recommendations for the patient. */
@Injectable({ providedIn: 'root' })
export class InstruccionesService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'DocumentosEnlacesService.svc';

  getInstruccionesRecomendaciones() {
    return this.http.config({ cache: 'patient', jsonSchema: instrucciones }).get(`${this.urlEndpoint}/getDocumentosEnlaces`);
  }

  /** The address of an instruction's PDF. */
  getDocumento(idDocumento: Instruccion['id']): string {
    // The result is a plain string, so there is nothing to subscribe to.
    return this.http.url(`${this.urlEndpoint}/getDocumento${query({ idDocumento })}`);
  }
}
