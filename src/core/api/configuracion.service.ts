import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../http/app-http-client';

/** The patient's contact data for the health service. */
@Injectable({ providedIn: 'root' })
export class ConfiguracionService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'ConfiguracionUsuarioService.svc';

  /** @param revisaDatos true when the app has asked the patient to check the data */
  saveDatosPersonalesConfiguracion(
    kelnuRepresentante: string | null,
    kelnuRepresentado: string | null,
    email1: string,
    telefono1: string,
    revisaDatos: boolean,
  ) {
    return this.http.config().post<void>(`${this.urlEndpoint}/setDatosConfiguracion`, {
      datosConfiguracion: { kelnuRepresentante, kelnuRepresentado, telefono1, email1 },
      revisaDatos,
    });
  }
}
