import { inject, Injectable } from '@angular/core';
import { AppHttpClient } from '../http/app-http-client';

/** How the health service reaches the patient. */
@Injectable({ providedIn: 'root' })
export class ConfiguracionService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'ConfiguracionUsuarioService.svc';

  /** @param revisaDatos the patient was asked to review them */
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
