import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../../http/app-http-client';

export type OperacionFormulario = 'enviarEncuesta' | 'enviarIncidenciaNueva' | 'enviarSolicitudInformeCentros';

/** Sends the survey, reports of problems with the app, and requests for copies of reports. */
@Injectable({ providedIn: 'root' })
export class FormService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'FormulariosService.svc';

  save(operacion: OperacionFormulario, formData: object) {
    return this.http.config().post(`${this.urlEndpoint}/${operacion}`, { formData });
  }
}
