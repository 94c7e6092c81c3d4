import { computed, effect, inject, Injectable, signal } from '@angular/core';
import { from, Subscription, switchMap, tap, timeout } from 'rxjs';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { ScreenPlugin } from '@core/plugins/screen.plugin';
import { abrirCamara, cerrarCamara } from '@shared/videoconsulta/camara';
import type { Medio } from '@shared/videoconsulta/reunion';
import { WebexService } from '@shared/videoconsulta/webex.service';
import { AvisosSala } from '../avisos/avisos-sala';

/** A lower window has room for the picture alone. */
const ALTO_MINIMO = 568;
const MEDIOS_LLAMADA = {
  sendAudio: true,
  receiveAudio: true,
  sendVideo: true,
  receiveVideo: true,
  sendShare: false,
  receiveShare: false,
  isSharing: false,
};

/** Pictures and sound of the room: what is seen, how large, and what the patient sends. */
@Injectable()
export class MediosSala {
  private readonly webexService = inject(WebexService);
  private readonly envService = inject(EnvService);
  private readonly avisos = inject(AvisosSala);

  readonly propia = signal<MediaStream | null>(null);
  readonly remota = signal<MediaStream | null>(null);
  readonly sonido = signal<MediaStream | null>(null);
  /** The patient sees themselves before they join. */
  readonly previewVideo = signal(false);
  /** The professional is seen. */
  readonly connectedWithVideo = signal(false);
  readonly activeVideo = signal(true);
  readonly activeAudio = signal(true);
  /** There is another camera to change to. */
  readonly frontCamera = signal(false);
  /** The patient's own picture is the large one. */
  readonly flipVideo = signal(false);
  readonly fullScreen = signal(false);
  private readonly baja = signal(window.innerHeight < ALTO_MINIMO);
  readonly showNoFullScreen = computed(() => !(this.baja() && this.connectedWithVideo()));

  private activeFrontCamera = this.envService.isPhoneAppIOS();
  /** Cameras that are about to open. */
  private pendientes = new Subscription();

  constructor() {
    effect((onCleanup) => {
      const medir = () => this.baja.set(window.innerHeight < ALTO_MINIMO);
      addEventListener('resize', medir);
      onCleanup(() => removeEventListener('resize', medir));
    });
    effect(() => {
      if (!this.showNoFullScreen()) this.fullScreen.set(true);
    });
  }

  /** Opens what the consultation needs, so that the browser asks for both before the professional waits. */
  abrirPrevia() {
    this.mostrarPropia(null);
    return abrirCamara(async () => navigator.mediaDevices.getUserMedia({ audio: true, video: true })).pipe(
      timeout(AppConstants.httpConfig.timeout),
      tap((stream) => this.mostrarPropia(stream)),
    );
  }

  cerrarPrevia(): void {
    this.previewVideo.set(false);
    if (this.envService.isPhoneApp()) ScreenPlugin.unlockOrientation();
  }

  /** The meeting has brought a picture or sound, or taken it away. */
  recibir(type: Medio['type'], stream: MediaStream | null = null): void {
    if (type === 'local') this.mostrarPropia(stream);
    else if (type === 'remoteVideo') this.remota.set(stream);
    else if (type === 'remoteAudio') this.sonido.set(stream);
    if (stream) void this.aplicarInterruptores().catch(console.warn);
  }

  /** Nothing is seen, heard or sent any more. */
  limpiar(): void {
    this.pendientes.unsubscribe();
    this.pendientes = new Subscription();
    this.mostrarPropia(null);
    this.cerrarPrevia();
    for (const medio of [this.remota, this.sonido]) medio.set(null);
    for (const vista of [this.connectedWithVideo, this.flipVideo, this.fullScreen]) vista.set(false);
  }

  mostrarPropia(stream: MediaStream | null): void {
    const anterior = this.propia();
    if (stream !== anterior) cerrarCamara(anterior);
    this.propia.set(stream);
  }

  changeVideoStatus(activa: boolean): void {
    if (this.connectedWithVideo()) {
      return this.cambiarEnReunion(activa ? this.webexService.unmuteVideo() : this.webexService.muteVideo(), () => this.activeVideo.set(activa));
    }
    this.activeVideo.set(activa);
    if (!activa) return this.mostrarPropia(null);
    this.pendientes.add(
      this.abrirPrevia().subscribe({
        error: () => {
          this.activeVideo.set(false);
          this.avisos.showError('error:streams');
        },
      }),
    );
  }

  changeAudioStatus(activo: boolean): void {
    if (!this.connectedWithVideo()) return this.activeAudio.set(activo);
    this.cambiarEnReunion(activo ? this.webexService.unmuteAudio() : this.webexService.muteAudio(), () => this.activeAudio.set(activo));
  }

  /** To the camera on the other side of the phone; back to this one when that does not open. */
  toggleCamera(): void {
    const frontal = !this.activeFrontCamera;
    this.pendientes.add(
      this.usarCamara(frontal).subscribe({
        next: () => (this.activeFrontCamera = frontal),
        error: () => {
          this.avisos.showError('error:toggleCamera');
          this.pendientes.add(this.usarCamara(!frontal).subscribe({ error: console.warn }));
        },
      }),
    );
  }

  turnToFrontCamera(): void {
    if (this.frontCamera() && !this.activeFrontCamera) this.toggleCamera();
  }

  toggleFlipVideo = () => this.flipVideo.update((cambiada) => !cambiada);
  changeFullScreen = () => this.fullScreen.update((completa) => !completa);

  private usarCamara(frontal: boolean) {
    // A phone opens one camera at a time.
    this.mostrarPropia(null);
    const video = {
      width: { min: 1024, ideal: 1280, max: 1920 },
      height: { min: 576, ideal: 720, max: 1080 },
      facingMode: frontal ? 'user' : 'environment',
    };
    return abrirCamara(() => navigator.mediaDevices.getUserMedia({ audio: true, video })).pipe(
      tap((localStream) => this.mostrarPropia(localStream)),
      switchMap((localStream) => this.webexService.updateMedia({ localStream, mediaSettings: MEDIOS_LLAMADA })),
      switchMap(() => this.aplicarInterruptores()),
    );
  }

  /** What was switched off before the meeting, or with another camera, stays off. */
  private async aplicarInterruptores(): Promise<void> {
    if (!this.activeVideo()) await this.webexService.muteVideo();
    if (!this.activeAudio()) await this.webexService.muteAudio();
  }

  private cambiarEnReunion(cambio: Promise<unknown>, next: () => void): void {
    this.pendientes.add(from(cambio).subscribe({ next, error: () => this.avisos.showError('error:generic') }));
  }
}
