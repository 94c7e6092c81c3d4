import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, from, map, Observable, of, switchMap, tap, throwError, timeout } from 'rxjs';
import { PersonScope } from '@core/auth/person-scope';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { loadScript } from '@core/config/load-script';
import { AppHttpClient } from '@core/http/app-http-client';
import { GlobalService } from '@core/session/global.service';
import { abrirCamara, cerrarCamara } from './camara';
import type { AjustesMedios, EventoReunion, Instancia, Libreria, Reunion, TipoErrorVideoconsulta } from './reunion';

declare global {
  interface Window {
    Webex?: Libreria;
  }
}

/** The only access to the outside meeting service. It fails with a `TipoErrorVideoconsulta`, or with the service's own error. */
@Injectable({ providedIn: 'root' })
export class WebexService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly personScope = inject(PersonScope);
  /**
   * The name under which the meeting service knows us. The patient must not join a meeting under another person's name, and a meeting can
   * outlast the session in which it began.
   */
  private registro: { kelnu?: string | null; vigente?: () => boolean; webex?: Instancia } = {};
  private meeting: Reunion | null = null;

  /**
   * Gets an access token for a guest; undefined when this patient is registered already.
   * @param kelnu the patient of the consultation: a call may be for somebody else than the person on screen
   */
  registerGuestToken(guestToken: string, kelnu = this.enPantalla()): Observable<string | undefined> {
    if (this.registrado(kelnu)) return of(undefined);
    const login = `${this.envService.getReuniones()}/v1/jwt/login`;
    return this.libreria().pipe(
      switchMap(() => this.http.config({ original: true }).post<{ token: string }>(login, {}, { authorization: guestToken })),
      timeout(AppConstants.httpConfig.timeout),
      map(({ token }) => token),
    );
  }

  registerAccessToken(accessToken: string, kelnu = this.enPantalla()): Observable<void> {
    if (this.registrado(kelnu)) return of(undefined);
    const registro = (this.registro = { kelnu, vigente: this.personScope.claim() });
    const registrar = (libreria: Libreria) =>
      defer(async () => {
        const webex = libreria.init({ meetings: { enableRtx: true }, credentials: { access_token: accessToken } });
        await webex.meetings.register();
        return webex;
      }).pipe(
        map((webex) => void Object.assign(registro, { webex })),
        limitado('error:user'),
      );
    return this.libreria().pipe(switchMap(registrar));
  }

  /** For the next consultation, which brings its own token: the old token may have expired. */
  olvidarRegistro(): void {
    this.registro = {};
  }

  async unregister(): Promise<unknown> {
    const meetings = this.registro.webex?.meetings;
    return meetings?.registered ? meetings.unregister() : null;
  }

  /** Opens a meeting. The patient has not joined it yet. */
  create(destino: string, pin: string): Observable<void> {
    return defer(() => this.registro.webex!.meetings.create(destino)).pipe(
      switchMap(async (meeting) => {
        this.meeting = meeting;
        const abierta = meeting.passwordStatus !== 'REQUIRED' || (await meeting.verifyPassword(pin)).isPasswordValid;
        if (!abierta) throw new Error('The PIN is not valid');
      }),
      limitado('error:create'),
    );
  }

  joinMeeting(pin: string): Observable<void> {
    const unirse = async (meeting: Reunion) => {
      await meeting.join({ pin, moderator: false });
      // The patient hung up or tried again while this meeting was still letting them in, so they leave it now.
      if (this.meeting !== meeting) await meeting.leave().catch(console.warn);
    };
    return defer(() => this.enReunion(unirse)).pipe(catchError(comoError('error:join')));
  }

  /** Sends the patient's picture and sound to the meeting. The caller closes the stream. */
  prepareMedia(limites: MediaStreamConstraints | null = null): Observable<MediaStream> {
    const { meeting } = this;
    if (!meeting) return throwError(() => 'error:devices');
    return from(meeting.getSupportedDevices({ sendAudio: true, sendVideo: true })).pipe(
      catchError(comoError('error:devices')),
      switchMap(({ sendAudio, sendVideo }) => {
        const mediaSettings = { receiveVideo: true, receiveAudio: true, receiveShare: false, sendShare: false, sendVideo, sendAudio };
        let localShare: MediaStream | undefined;
        const pedir = async () => {
          const [localStream, pantalla] = await meeting.getMediaStreams(mediaSettings, limites);
          localShare = pantalla;
          return localStream;
        };
        return abrirCamara(pedir).pipe(
          catchError(comoError('error:streams')),
          tap((localStream) => void meeting.addMedia({ localShare, localStream, mediaSettings }).catch(console.warn)),
        );
      }),
    );
  }

  /** The same with streams that the library makes, and that also run in the lobby. Nothing calls it today: the room uses `prepareMedia`. */
  prepareMediav3(): Observable<void> {
    const { meeting } = this;
    const helpers = this.registro.webex?.meetings.mediaHelpers;
    if (!meeting || !helpers) return throwError(() => 'error:devices');
    return forkJoin({ microphone: helpers.createMicrophoneStream({}), camera: helpers.createCameraStream({}) }).pipe(
      catchError(comoError('error:streams')),
      map(
        (localStreams) =>
          void meeting.addMedia({ audioEnabled: true, videoEnabled: true, localStreams, allowMediaInLobby: true }).catch(console.warn),
      ),
    );
  }

  /** The events of the meeting from now on. The stream fails when the meeting does. */
  bindMeetingEvents(): Observable<EventoReunion> {
    const { meeting } = this;
    if (!meeting) return throwError(() => null);
    return new Observable((subscriber) => {
      meeting.on('error', (error) => subscriber.error(error));
      for (const type of ['media:ready', 'media:stopped'] as const) {
        meeting.on(type, (data) => data && subscriber.next({ type, subType: data.type, data }));
      }
      meeting.on('network:disconnected', () => subscriber.next({ type: 'network:disconnected' }));
      meeting.members.on('members:update', (data) => data && subscriber.next({ type: 'members:update', subType: '', data }));
    });
  }

  /** Forgets the meeting first, because the next one may be open before this one is left. */
  async leaveMeeting(): Promise<unknown> {
    const { meeting } = this;
    if (!meeting) return null;
    this.meeting = null;
    return meeting.leave().catch((error) => {
      meeting.closeRemoteTracks();
      throw error;
    });
  }

  muteAudio = () => this.enReunion((meeting) => meeting.muteAudio());
  unmuteAudio = () => this.enReunion((meeting) => meeting.unmuteAudio());
  muteVideo = () => this.enReunion((meeting) => meeting.muteVideo());
  unmuteVideo = () => this.enReunion((meeting) => meeting.unmuteVideo());
  updateMedia = (medios: { localStream: MediaStream; mediaSettings: AjustesMedios }) => this.enReunion((meeting) => meeting.updateMedia(medios));
  updateVideo = (options: object) => this.enReunion((meeting) => meeting.updateVideo(options));
  updateAudio = (options: object) => this.enReunion((meeting) => meeting.updateAudio(options));
  setMeetingQuality = (nivel: string) => this.enReunion((meeting) => meeting.setMeetingQuality(nivel));

  stopMediaTracks(stream: MediaStream): void {
    cerrarCamara(stream);
  }

  /** True if the device has a camera that looks away from the patient, to change to. */
  async checkIfFrontCamera(): Promise<boolean> {
    if (this.envService.isPhoneAppIOS()) return true;
    try {
      cerrarCamara(await navigator.mediaDevices.getUserMedia({ audio: true, video: { facingMode: { exact: 'environment' } } }));
      return true;
    } catch {
      return false;
    }
  }

  private enReunion = async <T>(hacer: (meeting: Reunion) => Promise<T>) => {
    if (!this.meeting) throw null;
    return hacer(this.meeting);
  };

  private enPantalla = () => this.globalService.globalData().kelnu;
  /** Without a name nobody counts as registered: two calls without one may be for two patients. */
  private registrado(kelnu: string | null | undefined): boolean {
    const { webex, vigente } = this.registro;
    return !!webex && !!kelnu && this.registro.kelnu === kelnu && !!vigente?.();
  }

  /** The app asks for the library at its start. It may still be loading, or the phone had no network then. */
  private libreria(): Observable<Libreria> {
    if (window.Webex) return of(window.Webex);
    return defer(() => loadScript(this.envService.getReunionesScript())).pipe(
      timeout(AppConstants.httpConfig.timeout),
      catchError(sinLibreria),
      switchMap(() => (window.Webex ? of(window.Webex) : sinLibreria())),
    );
  }
}

const comoError = (tipo: TipoErrorVideoconsulta) => (error: unknown) => {
  console.warn('WebexService:', tipo, error);
  return throwError(() => tipo);
};

/** An answer that does not come in time is a failure too. */
const limitado =
  (tipo: TipoErrorVideoconsulta) =>
  <T>(paso: Observable<T>) =>
    paso.pipe(timeout(AppConstants.httpConfig.timeout), catchError(comoError(tipo)));

const sinLibreria = () => comoError('error:library')('No está disponible la librería de Webex');
