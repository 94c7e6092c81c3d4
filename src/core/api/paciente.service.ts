import { inject, Injectable } from '@angular/core';
import { switchMap, type Observable } from 'rxjs';
import { EnvService } from '../config/env.service';
import { AppHttpClient } from '../http/app-http-client';
import type { CodeFlowData } from '../session/oidc-code-flow';
import { datosPersonales, type TipoAcceso } from './paciente.records';

/** The patient's account: signing in and out, the patient data, whom the patient represents. */
@Injectable({ providedIn: 'root' })
export class PacienteService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);

  private readonly urlLoginEndpoint = 'LoginService.svc';
  private readonly urlRepresentacionEndpoint = 'RepresentacionService.svc';

  getDatosPacienteCodeFlow(guid: string, tipoAcceso: TipoAcceso | null, deviceId: string | null, codeFlowData: CodeFlowData | null) {
    return this.conVersion((version) =>
      this.http
        .config({ jsonSchema: datosPersonales })
        .post(`${this.urlLoginEndpoint}/getObtenerDatosBasicosPacienteZELKA`, { guid, tipoAcceso, version, deviceId, codeFlowData }),
    );
  }

  /** Back from a represented person. */
  getDatosPacienteRepresentante() {
    return this.http.config({ jsonSchema: datosPersonales }).post(`${this.urlRepresentacionEndpoint}/getDatosBasicosPacienteRepresentante`);
  }

  getDatosPacienteRepresentado(kelnuRepresentado: string) {
    return this.http
      .config({ jsonSchema: datosPersonales })
      .post(`${this.urlRepresentacionEndpoint}/getDatosBasicosPacienteRepresentado`, { kelnuRepresentado });
  }

  login(usuario: string, password: string) {
    return this.conVersion((version) =>
      this.http.config().post<{ token: string }>(`${this.urlLoginEndpoint}/loginHibridaZELKA`, { usuario, password, version }),
    );
  }

  /** The token to be renewed travels in the header. */
  refresh() {
    return this.http.config().post<{ token: string }>(`${this.urlLoginEndpoint}/refreshTokenZELKA`);
  }

  logout() {
    return this.http.config({ silent: true }).post<void>(`${this.urlLoginEndpoint}/logoutZELKA`);
  }

  /** Succeeds when the password is right, without signing in. */
  verify(usuario: string, password: string) {
    return this.http.config().post<void>(`${this.urlLoginEndpoint}/verificarUsuarioPasswordHibrida`, { usuario, password });
  }

  /** Basque for Spanish texts that have none yet. */
  getTraducciones(traducciones: string[]) {
    return this.conVersion((version) =>
      this.http.config().post<{ textoEs: string; textoEu: string }[]>(`${this.urlLoginEndpoint}/getTraducciones`, { traducciones, version }),
    );
  }

  /** A device that cannot tell its version sends null. */
  private readonly conVersion = <T>(request: (version: string | null) => Observable<T>) => this.envService.getVersion().pipe(switchMap(request));
}
