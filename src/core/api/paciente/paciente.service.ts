import { inject, Injectable } from '@angular/core';
import { switchMap, type Observable } from 'rxjs';
import { EnvService } from '../../config/env.service';
import { AppHttpClient } from '../../http/app-http-client';
import type { RequestOptions } from '../../http/request-options';
import type { CodeFlowData } from '../../auth/oidc-code-flow';
import { I18nService, type Idioma } from '../../texts/i18n.service';
import { datosDemograficosPaciente, datosTISPaciente, otrasAppsInfo, tiposRepresentacion } from './paciente.datos.records';
import {
  datosPersonales,
  type EnvioCodigo,
  type ResultadoCambioPassword,
  type ResultadoVerificacionCodigo,
  type TipoAcceso,
  type VerificacionKelnu,
} from './paciente.records';

/** The patient's account: sign-in and sign-out, proof of identity, the patient's data, and the people whom they represent. */
@Injectable({ providedIn: 'root' })
export class PacienteService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);

  private readonly urlLoginEndpoint = 'LoginService.svc';
  private readonly urlDatosDemograficosEndpoint = 'DatosDemograficosService.svc';
  private readonly urlRepresentacionEndpoint = 'RepresentacionService.svc';
  private readonly urlEventos = 'EventosService.svc';

  // Signing in and out

  getDatosPacienteCodeFlow(guid: string, tipoAcceso: TipoAcceso | null, deviceId: string | null, codeFlowData: CodeFlowData | null) {
    return this.conVersion((version) =>
      this.http
        .config({ background: true, jsonSchema: datosPersonales })
        .post(`${this.urlLoginEndpoint}/getObtenerDatosBasicosPacienteZELKA`, { guid, tipoAcceso, version, deviceId, codeFlowData }),
    );
  }

  login(usuario: string, password: string) {
    return this.conVersion((version) => this.postLogin<{ token: string }>('loginHibridaZELKA', { usuario, password, version }));
  }

  /** The old token is sent in the header. */
  refresh() {
    return this.http.config({ background: true }).post<{ token: string }>(`${this.urlLoginEndpoint}/refreshTokenZELKA`);
  }

  logout() {
    return this.http.config({ background: true, manual: 'todo' }).post<void>(`${this.urlLoginEndpoint}/logoutZELKA`);
  }

  /** Succeeds when the password is right. It does not sign the patient in. */
  verify(usuario: string, password: string) {
    return this.postLogin('verificarUsuarioPasswordHibrida', { usuario, password });
  }

  /** The newest version in each store. */
  getVersionHibrida() {
    return this.http.config().get<{ versionAndroid: string; versionIOS: string }>(`${this.urlLoginEndpoint}/getVersionHibrida`);
  }

  // Proof of identity, for a forgotten password or for deleting an account. `token` is the captcha's answer

  getVerificacionKelnu(kelnu: string, token: string) {
    return this.conVersion((version) => this.postLogin<VerificacionKelnu>('getDatosVerificacionKelnu', { kelnu, token, version }));
  }

  verificarUsuario(kelnu: string, nif: string, timestampFechaNacimiento: string, idioma: Idioma, token: string, envioEmail = false) {
    return this.postLogin<EnvioCodigo>('validarDatosUsuario', { kelnu, timestampFechaNacimiento, nif, idioma, token, envioEmail });
  }

  verificarCodigo(kelnu: string, codigo: string) {
    return this.postLogin<ResultadoVerificacionCodigo>('validarCodigoUsuario', { kelnu, codigo });
  }

  modificarPasswordCodigo(kelnu: string, codigo: string, passwordNuevo: string) {
    return this.postLogin<ResultadoCambioPassword>('modificarPasswordCodigo', { kelnu, codigo, passwordNuevo });
  }

  getVerificacionKelnuBorrado(kelnu: string, token: string) {
    return this.conVersion((version) => this.postLogin<VerificacionKelnu>('getDatosVerificacionKelnuBajaUsuario', { kelnu, token, version }));
  }

  verificarUsuarioBorrado(kelnu: string, nif: string, timestampFechaNacimiento: string, idioma: Idioma, token: string, envioEmail = false) {
    return this.postLogin<EnvioCodigo>('validarDatosBajaUsuario', { kelnu, timestampFechaNacimiento, nif, idioma, token, envioEmail });
  }

  verificarCodigoBorrado(kelnu: string, codigo: string) {
    return this.postLogin<ResultadoVerificacionCodigo>('validarCodigoBajaUsuario', { kelnu, codigo });
  }

  /** Deletes the account. The server accepts this only shortly after a proof of identity. */
  darDeBajaUsuario(kelnu: string) {
    return this.postLogin('bajaUsuario', { kelnu });
  }

  // A password for patients who signed in without one

  /** True when the number is the patient's. The server then sends a code to it. */
  verificarTelefono(telefono: string, idioma: Idioma) {
    return this.postLogin<boolean>('validarTelefonoUsuario', { telefono, idioma });
  }

  verificarCodigoAutoregistro(codigo: string, telefono: string) {
    return this.postLogin<ResultadoVerificacionCodigo>('validarCodigoUsuarioAutoregistro', { codigo, telefono });
  }

  modificarPasswordCodigoAutoregistro(codigo: string, password: string, telefono: string) {
    return this.postLogin<ResultadoCambioPassword>('modificarPasswordCodigoAutoregistro', { codigo, password, telefono });
  }

  crearPassword(passwordNuevo: string) {
    return this.postLogin('crearPassword', { passwordNuevo });
  }

  modificarPassword(passwordAnterior: string, passwordNuevo: string) {
    return this.postLogin('modificarPassword', { passwords: { passwordAnterior, passwordNuevo } });
  }

  // The account

  aceptarCondiciones() {
    return this.postLogin('aceptarCondiciones');
  }

  /** Cancels a pending deletion. */
  reactivarUsuario() {
    return this.postLogin('reactivarUsuario');
  }

  /** @param version the `idVersion` of the note that the patient has read */
  aceptarActualizaciones(version: string, tipo: 'app' | 'web') {
    return this.postLogin('aceptarActualizaciones', { version, tipo });
  }

  setIdioma(idioma: Idioma) {
    return this.http.config({ background: true }).post<void>(`${this.urlLoginEndpoint}/setIdioma`, { idioma });
  }

  /** The Basque translations of Spanish texts that have none yet. */
  getTraducciones(traducciones: string[]) {
    return this.conVersion((version) =>
      this.http
        .config({ background: true, manual: 'todo' })
        .post<{ textoEs: string; textoEu: string }[]>(`${this.urlLoginEndpoint}/getTraducciones`, { traducciones, version }),
    );
  }

  getOtrasAppsInfo() {
    return this.http.config({ cache: 'everybody', jsonSchema: otrasAppsInfo, manual: 'todo' }).get(`${this.urlLoginEndpoint}/getOtrasAppsInfo`);
  }

  // The people whom the patient represents

  /** The data of the representative, for the way back from a represented person. */
  getDatosPacienteRepresentante() {
    return this.http
      .config({ background: true, jsonSchema: datosPersonales })
      .post(`${this.urlRepresentacionEndpoint}/getDatosBasicosPacienteRepresentante`);
  }

  getDatosPacienteRepresentado(kelnuRepresentado: string) {
    return this.http
      .config({ background: true, jsonSchema: datosPersonales })
      .post(`${this.urlRepresentacionEndpoint}/getDatosBasicosPacienteRepresentado`, { kelnuRepresentado });
  }

  /** The representative's declaration before they open a person's record for the first time. */
  saveDeclaracionRepresentacion(kelnuRepresentado: string) {
    return this.http.config().post<void>(`${this.urlRepresentacionEndpoint}/setDeclaracionRepresentacion`, { kelnuRepresentado });
  }

  getTiposReprepresentacion() {
    return this.http
      .config({ cache: 'everybody', background: true, jsonSchema: tiposRepresentacion })
      .post(`${this.urlRepresentacionEndpoint}/tiposRepresentacion`);
  }

  // The patient's data and card

  getDatosDemograficosPaciente({ manual = false }: Pick<RequestOptions, 'manual'> = {}) {
    return this.http
      .config({ jsonSchema: datosDemograficosPaciente, manual })
      .get(`${this.urlDatosDemograficosEndpoint}/getDatosDemograficosPaciente`);
  }

  getDatosTIS() {
    return this.http.config({ jsonSchema: datosTISPaciente }).get(`${this.urlDatosDemograficosEndpoint}/getDatosTISPaciente`);
  }

  // Usage events. The data is sent as JSON text. A failure shows no message

  enviarEvento(eventCode: number, eventData: object) {
    return this.http
      .config({ background: true, manual: 'todo' })
      .post<void>(`${this.urlEventos}/enviarEvento`, { eventCode, eventData: JSON.stringify(eventData) });
  }

  enviarEventoApp(eventCode: number, eventData: object) {
    return this.http
      .config({ background: true, manual: 'todo' })
      .post<void>(`${this.urlEventos}/enviarEventoApp`, { eventCode, eventData: JSON.stringify(eventData) });
  }

  /**
   * The reason why a user is blocked, and for how long, in the current language. Only few patients need this text, so it
   * loads only when needed.
   * @param tiempoBloqueo seconds, or a code from 0 down to -3
   * @param conRedireccion true when the message leads to the page on which the user can be reactivated
   */
  async getMsgTiempoBloqueo(tiempoBloqueo: number, conRedireccion: boolean): Promise<string> {
    const { msgTiempoBloqueo } = await import('./tiempo-bloqueo');
    return msgTiempoBloqueo(tiempoBloqueo, conRedireccion, this.i18nService);
  }

  private postLogin<T = void>(operation: string, body: object | null = null) {
    return this.http.config().post<T>(`${this.urlLoginEndpoint}/${operation}`, body);
  }

  /** A device that does not know its version sends null. */
  private readonly conVersion = <T>(request: (version: string | null) => Observable<T>) => this.envService.getVersion().pipe(switchMap(request));
}
