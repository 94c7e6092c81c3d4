/*
 * Lists the sick leaves, gives the address of a certificate, and posts a request to e-mail one.
 * The list comes first in practice, since the `guidParte` and `fechaParte` of its certificates
 * identify what the other two methods work on.
 */
import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import type { Idioma } from '../../texts/i18n.service';
import { incapacidadesTemporales, type EjemplarPara } from './it.records';

/** Sick leaves and their certificates. */
@Injectable({ providedIn: 'root' })
export class ItService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'IncapacidadTemporalService.svc';

  getListaIT() {
    return this.http.config({ cache: 'patient', jsonSchema: incapacidadesTemporales }).get(`${this.urlEndpoint}/getIncapcidadesTemporales`);
  }

  /**
   * The enum's text goes into the query as it is, so changing 'Empresa' or 'Trabajador' changes
   * the request.
   */
  getUrlIncapacidadTemporal(idParte: string, ejemplarPara: EjemplarPara): string {
    return this.http.url(`${this.urlEndpoint}/getInformeIncapacidadTemporal${query({ idParte, ejemplarPara })}`);
  }

  /** Sends the employer's copy by e-mail. */
  enviarCorreoEjemplarEmpresa(correo: string, idParte: string, idioma: Idioma, fechaParte: number) {
    return this.http
      .config()
      .post<void>(`${this.urlEndpoint}/setEnviarCorreoParteEjemplarEmpresa`, { datosEnvio: { correo, idParte, idioma, fechaParte } });
  }
}
