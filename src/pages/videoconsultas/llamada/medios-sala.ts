import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, defer, finalize, of, Subscription, switchMap, tap, throwError, timeout, type Observable } from 'rxjs';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { ScreenPlugin } from '@core/plugins/screen.plugin';
import { abrirCamara } from '@shared/videoconsulta/camara';
import type { Medio } from '@shared/videoconsulta/reunion';
import { WebexService } from '@shared/videoconsulta/webex.service';
import { AvisosSala } from '../avisos/avisos-sala';
import { CamaraSala, PISTAS, type Pista } from './camara-sala';

/** Without a minimum size: if the front camera is smaller, a browser would open the rear camera instead. */
const CALIDAD = { width: { ideal: 1280, max: 1920 }, height: { ideal: 720, max: 1080 } };
const MEDIOS_LLAMADA = {
  sendAudio: true,
  receiveAudio: true,
  sendVideo: true,
  receiveVideo: true,
  sendShare: false,
  receiveShare: false,
  isSharing: false,
};
const ORDENES = {
  audio: { encender: 'unmuteAudio', apagar: 'muteAudio' },
  video: { encender: 'unmuteVideo', apagar: 'muteVideo' },
} as const;
/** The errors of a phone that can open only one camera at a time. */
const OCUPADA = ['NotReadableError', 'AbortError'];

const abrir = (video: MediaStreamConstraints['video']) =>
  abrirCamara(async () => navigator.mediaDevices.getUserMedia({ audio: true, video })).pipe(timeout(AppConstants.httpConfig.timeout));

/**
 * Picture and sound of the room. Until patient and professional meet, the camera shows the patient their own picture. After
 * that, the professional gets it.
 */
@Injectable()
export class MediosSala {
  private readonly webexService = inject(WebexService);
  private readonly envService = inject(EnvService);
  private readonly avisos = inject(AvisosSala);
  private readonly camara = new CamaraSala();

  /** The streams from the meeting. The room only shows them, because the meeting does not own the camera. */
  private readonly recibidos = signal<Partial<Record<Medio['type'], MediaStream>>>({});
  readonly propia = computed(() => (this.activeVideo() ? (this.recibidos().local ?? this.camara.stream()) : null));
  readonly remota = computed(() => this.recibidos().remoteVideo ?? null);
  readonly sonido = computed(() => this.recibidos().remoteAudio ?? null);

  /** True while the patient sees their own picture before they join. */
  readonly previewVideo = signal(false);
  /** True while the patient sees the professional. */
  readonly connectedWithVideo = signal(false);
  readonly activeVideo = computed(() => this.camara.encendida('video'));
  readonly activeAudio = computed(() => this.camara.encendida('audio'));
  /** True when the device has another camera to change to. */
  readonly frontCamera = signal(false);

  private activeFrontCamera = false;
  private enviando = false;
  /** True when the meeting knows the state of the switches. Before it has a picture, it would refuse to hold it back. */
  private informada = false;
  /** The tracks that the meeting holds back. It still holds them back when the patient returns from its lobby. */
  private readonly silenciadas = new Set<Pista>();
  /** The switches that the patient has pressed, until the meeting has answered. */
  private readonly pulsados = new Map<Pista, boolean>();
  private pendientes = new Subscription();

  /** True while the meeting is about to get its first camera or another one. */
  preparando = () => this.enviando && this.camara.ocupada();

  /** Opens camera and microphone, so that the browser asks for both before the professional waits. */
  abrirPrevia(): Observable<void> {
    this.silenciadas.clear();
    for (const pista of PISTAS) this.camara.encender(pista, true);
    if (this.envService.isPhoneApp()) ScreenPlugin.lockPortrait();
    return this.camara.pedir(abrir(true));
  }

  cerrarPrevia(): void {
    this.previewVideo.set(false);
    if (this.envService.isPhoneApp()) ScreenPlugin.unlockOrientation();
  }

  /** Patient and professional have met: sends camera and microphone to the meeting. */
  prepareMedia(): Observable<void> {
    // A phone can open only one camera at a time.
    this.camara.cerrar();
    this.camara.recuperar();
    this.enviando = true;
    this.activeFrontCamera = this.envService.isPhoneAppIOS();
    const apertura = defer(() => this.webexService.checkIfFrontCamera()).pipe(
      tap((hayOtra) => this.frontCamera.set(hayOtra)),
      switchMap(() => this.webexService.prepareMedia({ audio: true, video: true })),
      // The browser may ask for the permission again, and the patient may need time to answer.
      timeout({ first: AppConstants.httpConfig.timeout, with: () => throwError(() => 'error:streams') }),
    );
    return this.camara.pedir(apertura).pipe(tap(() => this.frontCamera() && !this.activeFrontCamera && this.cambiarCamara()));
  }

  /** The meeting has sent a picture or sound, or has ended it. */
  recibir(type: Medio['type'], stream?: MediaStream): void {
    this.recibidos.update((recibidos) => ({ ...recibidos, [type]: stream }));
    if (stream && type === 'remoteVideo') this.aplicarInterruptores();
  }

  /** The professional is gone: the patient sees their own picture again, and nothing is sent. */
  volverAEsperar(): void {
    for (const [pista, encender] of this.pulsados) this.camara.encender(pista, encender);
    this.limpiar();
    this.changeVideoStatus(this.activeVideo());
  }

  /** Stops everything that is shown, heard or sent. */
  limpiar(): void {
    this.pendientes.unsubscribe();
    this.pendientes = new Subscription();
    this.camara.cerrar();
    this.enviando = this.informada = false;
    this.recibidos.set({});
    this.connectedWithVideo.set(false);
    this.cerrarPrevia();
  }

  changeVideoStatus(activa: boolean): void {
    if (this.enviando) return this.cambiarEnReunion('video', activa);
    this.camara.encender('video', activa);
    if (!activa) return this.camara.cerrar();
    this.hacer(this.camara.pedir(abrir(true)), () => {
      this.camara.perder('video');
      this.avisos.showError('error:streams');
    });
  }

  changeAudioStatus(activo: boolean): void {
    if (this.enviando) this.cambiarEnReunion('audio', activo);
    else this.camara.encender('audio', activo);
  }

  toggleCamera(): void {
    this.cambiarCamara(() => this.avisos.showError('error:toggleCamera'));
  }

  /** Changes to the camera on the other side of the phone. If that fails, the old camera and the microphone stay. */
  private cambiarCamara(fallo?: () => void): void {
    if (this.camara.ocupada()) return;
    const actual = this.camara.viva('video');
    const { deviceId, facingMode } = actual?.getSettings() ?? {};
    const frontal = !this.activeFrontCamera;
    const otra = abrir({ ...CALIDAD, facingMode: frontal ? 'user' : 'environment' });
    const apertura = otra.pipe(
      catchError((error: Error) => {
        if (!OCUPADA.includes(error.name)) return throwError(() => error);
        actual?.stop();
        return otra;
      }),
    );
    this.hacer(this.updateMedia(apertura).pipe(tap(() => (this.activeFrontCamera = frontal))), () => {
      fallo?.();
      // The call may have started with the front camera without the app knowing it. The next attempt then opens the rear camera.
      if (facingMode) this.activeFrontCamera = facingMode === 'user';
      if (!this.camara.viva('video')) this.hacer(this.updateMedia(abrir({ deviceId })), () => this.camara.apagarPerdidas());
    });
  }

  private updateMedia(apertura: Observable<MediaStream>): Observable<void> {
    const entregar = (localStream: MediaStream) =>
      this.webexService.updateMedia({ localStream, mediaSettings: { ...MEDIOS_LLAMADA, sendVideo: localStream.getVideoTracks().length > 0 } });
    return this.camara.pedir(apertura, entregar).pipe(
      tap(() => {
        this.recibir('local', this.camara.stream()!);
        this.aplicarInterruptores();
      }),
    );
  }

  /** The switch changes only when the meeting has obeyed. A track that has stopped working is opened again first. */
  private cambiarEnReunion(pista: Pista, encender: boolean): void {
    if (this.pulsados.has(pista)) return;
    const perdida = encender && !this.camara.viva(pista) && !this.camara.ocupada();
    if (!this.informada && !perdida) return this.camara.encender(pista, encender);
    this.pulsados.set(pista, encender);
    const ambos = abrir({ facingMode: this.activeFrontCamera || !this.frontCamera() ? 'user' : 'environment' });
    // An unplugged webcam also takes its microphone away. Another microphone works without any camera.
    const apertura = pista === 'video' || this.camara.viva('video') ? ambos : ambos.pipe(catchError(() => abrir(false)));
    const lista = perdida ? this.updateMedia(apertura) : of(undefined);
    const cambio = lista.pipe(
      switchMap(() => this.ordenar(pista, encender)),
      tap(() => this.camara.encender(pista, encender)),
      finalize(() => this.pulsados.delete(pista)),
    );
    this.hacer(cambio, () => {
      if (!this.camara.ocupada()) this.camara.apagarPerdidas();
      this.avisos.showError('error:generic');
    });
  }

  /**
   * Tells the meeting about switches that the patient pressed while it had no camera, or another one. A press that is still
   * being processed has priority.
   */
  private aplicarInterruptores(): void {
    this.informada = true;
    for (const pista of PISTAS.filter((una) => !this.pulsados.has(una))) {
      const encendida = this.camara.encendida(pista);
      if (!encendida || this.silenciadas.has(pista)) this.hacer(this.ordenar(pista, encendida), () => this.camara.encender(pista, false));
    }
  }

  private ordenar(pista: Pista, encender: boolean): Observable<unknown> {
    return defer(() => {
      // The meeting may obey even if its answer gets lost.
      if (!encender) this.silenciadas.add(pista);
      return this.webexService[ORDENES[pista][encender ? 'encender' : 'apagar']]();
    }).pipe(
      timeout(AppConstants.httpConfig.timeout),
      tap(() => encender && this.silenciadas.delete(pista)),
    );
  }

  /** `limpiar` cancels this work, so its result is then ignored. */
  private hacer(trabajo: Observable<unknown>, error: () => void): void {
    this.pendientes.add(trabajo.subscribe({ error }));
  }
}
