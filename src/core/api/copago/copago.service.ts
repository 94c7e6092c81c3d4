import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import type { Idioma } from '../../texts/i18n.service';
import { datosCopagoPaciente, datosSolicitudesCopago } from './copago.records';

/** Aid with the cost of medicines. */
@Injectable({ providedIn: 'root' })
export class CopagoService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'CopagoService.svc';
  /** The address to which a request is uploaded, with its consents. */
  readonly urlSolicitudCopago = `${this.urlEndpoint}/solicitarCopago`;

  getSolicitudes() {
    return this.http.config({ jsonSchema: datosSolicitudesCopago }).get(`${this.urlEndpoint}/getSolicitudes`);
  }

  getDatosCopagoPaciente() {
    return this.http.config({ jsonSchema: datosCopagoPaciente }).get(`${this.urlEndpoint}/getDatosCopago`);
  }

  getUrlResguardo(idSolicitudRaf: string): string {
    return this.http.url(`${this.urlEndpoint}/getDocumentoResguardoSolicitud${query({ idSolicitudRaf })}`);
  }

  /** The form that an adult signs to be included in a request. */
  getUrlConsentimiento(idConsentimiento: string, idioma: Idioma): string {
    return this.http.url(`${this.urlEndpoint}/getDocumentoConsentimiento/${encodeURIComponent(idConsentimiento)}/${idioma.toUpperCase()}`);
  }
}
