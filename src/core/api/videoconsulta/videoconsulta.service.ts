import { inject, Injectable } from '@angular/core';
import { delay, of, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { PersonScope } from '../../auth/person-scope';
import { EnvService } from '../../config/env.service';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import type { RequestOptions } from '../../http/request-options';
import { OrigenVideoconsulta } from '../../config/app-constants';
import {
  datosProfesional,
  estadoFinVideoconsulta,
  EstadoVideoconsulta,
  infoVideoconsulta,
  type ErrorVideoconsulta,
  type EstadoFinVideoconsulta,
  type InfoVideoconsulta,
  type UserAgentInfo,
  type VideoConsultaInputDto,
} from './videoconsulta.records';

/** What the video room asks of the server and tells it. The build that has only the room answers itself. */
@Injectable({ providedIn: 'root' })
export class VideoconsultaService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);

  private readonly urlEndpoint = 'VideoconsultasService.svc';

  /** The consultation in progress, kept for the survey after it. A call's token must not outlive its patient. */
  private readonly videoConsultaInputDto = inject(PersonScope).signal<VideoConsultaInputDto | null>(() => null);

  getVideoConsultaInputDto = () => this.videoConsultaInputDto();
  setVideoConsultaInputDto = (datosAcceso: VideoConsultaInputDto | null) => this.videoConsultaInputDto.set(datosAcceso);

  getInfoVideoconsulta(datosAcceso: VideoConsultaInputDto) {
    return datosAcceso.origen === OrigenVideoconsulta.sala
      ? this.getInfoVideoconsultaSala(datosAcceso)
      : this.getInfoVideoconsultaLlamada(datosAcceso);
  }

  getInfoVideoconsultaSala({ idCitaOrigen, idProductoOrigen, fechaInicio }: VideoConsultaInputDto) {
    return this.http
      .config({ background: true, jsonSchema: infoVideoconsulta, prueba: 'sala' })
      .post(`${this.urlEndpoint}/getInfoVideoconsultaSala`, { idCitaOrigen, idProductoOrigen, fechaInicio });
  }

  getInfoVideoconsultaLlamada({ authToken, guidPacienteQXVideo }: VideoConsultaInputDto) {
    return authToken
      ? this.getInfo(`getInfoVideoconsultaLlamada${query({ jwt: authToken })}`, { prueba: 'llamada' })
      : this.getInfo(`getInfoVideoconsultaAviso${query({ guidPaciente: guidPacienteQXVideo })}`, { prueba: 'sala' });
  }

  /** The patient's own user of the meeting service, to try whether this device can hold a consultation. */
  getInfoVideoconsultaTest() {
    return this.getInfo('getInfoVideoconsultaTest');
  }

  getInfoProfesional({ idCitaOrigen, idProductoOrigen }: VideoConsultaInputDto) {
    return this.http
      .config({ background: true, jsonSchema: datosProfesional, prueba: 'sala' })
      .post(`${this.urlEndpoint}/infoProfesional`, { idCitaOrigen, idProductoOrigen });
  }

  getEstadoFinVideoconsulta(datosAcceso: VideoConsultaInputDto): Observable<EstadoFinVideoconsulta> {
    if (environment.soloVideo) return of({ mostrarEncuesta: false, nPrescripciones: 0, justificanteVantea: false }).pipe(delay(2000));
    return this.http
      .config({ background: true, jsonSchema: estadoFinVideoconsulta, prueba: prueba(datosAcceso) })
      .post(`${this.urlEndpoint}/${publica('getEstadoFinVideoconsulta', datosAcceso)}`, { datosAcceso, tipoAcceso: datosAcceso.origen });
  }

  notificarConexionOk(datosAcceso: VideoConsultaInputDto) {
    return this.notificarDe(datosAcceso, 'pacienteconexionok');
  }

  notificarReintento(datosAcceso: VideoConsultaInputDto) {
    return this.notificarDe(datosAcceso, 'notificarReintento');
  }

  notificarErrorVideoconsulta(datosAcceso: VideoConsultaInputDto, error: ErrorVideoconsulta) {
    return this.notificarDe(datosAcceso, 'notificarErrorVideoconsulta', { error });
  }

  notificarTestOk() {
    return this.notificar('notificarTestOk', { userAgentInfo: this.userAgentInfo() });
  }

  notificarTestFail(error: ErrorVideoconsulta) {
    return this.notificar('notificarTestFail', { userAgentInfo: this.userAgentInfo(), error });
  }

  /** The answers travel as a text of their own. */
  guardarEncuesta(datosAcceso: VideoConsultaInputDto, respuestas: object) {
    return this.notificarDe(datosAcceso, 'enviarEncuestaVideoconsulta', { encuesta: JSON.stringify(respuestas) });
  }

  /** A new token for a call, while the old one is good. */
  refreshJwtEfectollamada(jwtEfectoLlamada: string) {
    return this.http.config({ prueba: 'llamada' }).get<string>(`${this.urlEndpoint}/refreshJwtEfectollamada${query({ jwtEfectoLlamada })}`);
  }

  private getInfo(operacion: string, opciones: RequestOptions = {}): Observable<InfoVideoconsulta> {
    if (environment.soloVideo) return of({ ...sinNadie, ...environment.soloVideo });
    return this.http.config({ jsonSchema: infoVideoconsulta, ...opciones }).get(`${this.urlEndpoint}/${operacion}`);
  }

  private notificarDe(datosAcceso: VideoConsultaInputDto, operacion: string, datos = {}): Observable<unknown> {
    return this.notificar(
      publica(operacion, datosAcceso),
      { datosAcceso, tipoAcceso: datosAcceso.origen, ...datos },
      { prueba: prueba(datosAcceso) },
    );
  }

  private notificar(operacion: string, body: object, opciones: RequestOptions = {}): Observable<unknown> {
    if (environment.soloVideo) return of('').pipe(delay(2000));
    return this.http.config({ background: true, ...opciones }).post(`${this.urlEndpoint}/${operacion}`, body);
  }

  private userAgentInfo(): UserAgentInfo {
    const { userAgent } = navigator;
    return { userAgent, isMobile: /Mobi|Android|iPad/i.test(userAgent), isPhoneApp: this.envService.isPhoneApp() };
  }
}

/** Whoever comes by a call may not be signed in: their operations are open ones, and the call is its own proof. */
const esLlamada = ({ origen }: VideoConsultaInputDto) => origen === OrigenVideoconsulta.llamada;
const publica = (operacion: string, datosAcceso: VideoConsultaInputDto) => (esLlamada(datosAcceso) ? `${operacion}Publico` : operacion);
const prueba = (datosAcceso: VideoConsultaInputDto) => (esLlamada(datosAcceso) ? 'llamada' : 'sala');

const sinNadie: InfoVideoconsulta = {
  accessToken: '',
  estado: EstadoVideoconsulta.activo,
  datosProfesional: { nombre: '', apellidos: '' },
  datosPaciente: { nombre: 'Nombre Paciente', apellidos: 'Apellidos Paciente', kelnu: '10000000' },
};
