/*
 * Turns the data of a way in into the requests of a consultation: the room's data, reports on the
 * connection, and what follows at the end. Reports about a consultation go through notificarDe,
 * which picks the operation name and the proof from origen and then calls notificar; the device
 * test calls notificar directly. When environment.soloVideo is set, getInfo, notificar and
 * getEstadoFinVideoconsulta return fixed values without a request. The stored consultation is the
 * only state that changes, and no request reads it: callers pass datosAcceso each time.
 */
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

/** The video room's requests to the server. The build that has only the room has no server, so it answers them itself. */
@Injectable({ providedIn: 'root' })
export class VideoconsultaService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);

  private readonly urlEndpoint = 'VideoconsultasService.svc';

  /**
   * The current consultation, kept for the survey after it. It is deleted with the person on screen, because it may contain a
   * call's token.
   */
  private readonly videoConsultaInputDto = inject(PersonScope).signal<VideoConsultaInputDto | null>(() => null);

  getVideoConsultaInputDto = () => this.videoConsultaInputDto();
  setVideoConsultaInputDto = (datosAcceso: VideoConsultaInputDto | null) => this.videoConsultaInputDto.set(datosAcceso);

  /**
   * Only sala has its own branch. A notice (aviso) takes the same path as a call and is told apart
   * there by its missing token.
   */
  getInfoVideoconsulta(datosAcceso: VideoConsultaInputDto) {
    return datosAcceso.origen === OrigenVideoconsulta.sala
      ? this.getInfoVideoconsultaSala(datosAcceso)
      : this.getInfoVideoconsultaLlamada(datosAcceso);
  }

  getInfoVideoconsultaSala({ idCitaOrigen, idProductoOrigen, fechaInicio }: VideoConsultaInputDto) {
    return this.http
      .config({ background: true, jsonSchema: infoVideoconsulta, proof: 'sala' })
      .post(`${this.urlEndpoint}/getInfoVideoconsultaSala`, { idCitaOrigen, idProductoOrigen, fechaInicio });
  }

  /**
   * The token decides here, not origen. An input made for a call but without a token therefore
   * asks for getInfoVideoconsultaAviso, with an empty guidPaciente.
   */
  getInfoVideoconsultaLlamada({ authToken, guidPacienteQXVideo }: VideoConsultaInputDto) {
    return authToken
      ? this.getInfo(`getInfoVideoconsultaLlamada${query({ jwt: authToken })}`, { proof: 'llamada' })
      : this.getInfo(`getInfoVideoconsultaAviso${query({ guidPaciente: guidPacienteQXVideo })}`, { proof: 'sala' });
  }

  /** The patient's own user of the meeting service. It tests whether this device can hold a consultation. */
  getInfoVideoconsultaTest() {
    return this.getInfo('getInfoVideoconsultaTest');
  }

  getInfoProfesional({ idCitaOrigen, idProductoOrigen }: VideoConsultaInputDto) {
    return this.http
      .config({ background: true, jsonSchema: datosProfesional, proof: 'sala' })
      .post(`${this.urlEndpoint}/infoProfesional`, { idCitaOrigen, idProductoOrigen });
  }

  /**
   * The operation name and the proof both depend on origen and must agree: a call posts to
   * getEstadoFinVideoconsultaPublico with proof 'llamada', any other way in to
   * getEstadoFinVideoconsulta with proof 'sala'.
   */
  getEstadoFinVideoconsulta(datosAcceso: VideoConsultaInputDto): Observable<EstadoFinVideoconsulta> {
    if (environment.soloVideo) return of({ mostrarEncuesta: false, nPrescripciones: 0, justificanteVantea: false }).pipe(delay(2000));
    return this.http
      .config({ background: true, jsonSchema: estadoFinVideoconsulta, proof: proofOf(datosAcceso) })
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

  /**
   * A device test belongs to no consultation, so it skips notificarDe: the body has no
   * datosAcceso, the operation gets no suffix and no proof is set.
   */
  notificarTestOk() {
    return this.notificar('notificarTestOk', { userAgentInfo: this.userAgentInfo() });
  }

  notificarTestFail(error: ErrorVideoconsulta) {
    return this.notificar('notificarTestFail', { userAgentInfo: this.userAgentInfo(), error });
  }

  /** The answers are sent as JSON text. */
  guardarEncuesta(datosAcceso: VideoConsultaInputDto, respuestas: object) {
    return this.notificarDe(datosAcceso, 'enviarEncuestaVideoconsulta', { encuesta: JSON.stringify(respuestas) });
  }

  /** Exchanges the token of a call for a new one, while the old one is valid. */
  refreshJwtEfectollamada(jwtEfectoLlamada: string) {
    return this.http.config({ proof: 'llamada' }).get<string>(`${this.urlEndpoint}/refreshJwtEfectollamada${query({ jwtEfectoLlamada })}`);
  }

  private getInfo(operacion: string, opciones: RequestOptions = {}): Observable<InfoVideoconsulta> {
    // The later spread wins, so soloVideo replaces the defaults in sinNadie. The merge is shallow:
    // a datosPaciente in soloVideo replaces the whole default object, not single names in it.
    if (environment.soloVideo) return of({ ...sinNadie, ...environment.soloVideo });
    return this.http.config({ jsonSchema: infoVideoconsulta, ...opciones }).get(`${this.urlEndpoint}/${operacion}`);
  }

  /**
   * For a call, 'pacienteconexionok' becomes 'pacienteconexionokPublico' with proof 'llamada'. The
   * extra datos are spread last, so a key named datosAcceso or tipoAcceso in them would replace
   * the standard one.
   */
  private notificarDe(datosAcceso: VideoConsultaInputDto, operacion: string, datos = {}): Observable<unknown> {
    return this.notificar(
      publica(operacion, datosAcceso),
      { datosAcceso, tipoAcceso: datosAcceso.origen, ...datos },
      { proof: proofOf(datosAcceso) },
    );
  }

  private notificar(operacion: string, body: object, opciones: RequestOptions = {}): Observable<unknown> {
    // The delay makes the local answer arrive after two seconds, so subscribers still get it
    // asynchronously, as with a real request.
    if (environment.soloVideo) return of('').pipe(delay(2000));
    return this.http.config({ background: true, ...opciones }).post(`${this.urlEndpoint}/${operacion}`, body);
  }

  private userAgentInfo(): UserAgentInfo {
    const { userAgent } = navigator;
    // The pattern ignores case and matches anywhere in the text, so "Mobile" counts through
    // "Mobi".
    return { userAgent, isMobile: /Mobi|Android|iPad/i.test(userAgent), isPhoneApp: this.envService.isPhoneApp() };
  }
}

/** A patient who comes by a call may not be signed in. So these operations are public, and the call's token is the proof. */
const esLlamada = ({ origen }: VideoConsultaInputDto) => origen === OrigenVideoconsulta.llamada;
const publica = (operacion: string, datosAcceso: VideoConsultaInputDto) => (esLlamada(datosAcceso) ? `${operacion}Publico` : operacion);
/**
 * A notice counts as 'sala' here, because only origen llamada gives 'llamada'. A new way in would
 * also get 'sala' unless esLlamada is extended.
 */
const proofOf = (datosAcceso: VideoConsultaInputDto) => (esLlamada(datosAcceso) ? 'llamada' : 'sala');

/**
 * Placeholder people and an active state for getInfo without a server. The class above can use
 * this constant because its methods run only after the module has loaded.
 */
const sinNadie: InfoVideoconsulta = {
  accessToken: '',
  estado: EstadoVideoconsulta.activo,
  datosProfesional: { nombre: '', apellidos: '' },
  datosPaciente: { nombre: 'Nombre Paciente', apellidos: 'Apellidos Paciente', kelnu: '10000000' },
};
