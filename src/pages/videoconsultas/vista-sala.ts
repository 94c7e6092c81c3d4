import { computed, DestroyRef, effect, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { MediosSala } from './llamada/medios-sala';

/** A lower window has room only for the picture. */
const ALTO_MINIMO = 568;

/** How the two pictures are arranged. It is reset when the professional's picture ends. */
@Injectable()
export class VistaSala {
  private readonly conImagen = inject(MediosSala).connectedWithVideo;
  private readonly baja = signal(innerHeight < ALTO_MINIMO);

  /** True when the patient's own picture is the large one. */
  readonly flipVideo = linkedSignal({ source: this.conImagen, computation: () => false });
  readonly fullScreen = linkedSignal({ source: this.conImagen, computation: () => false });
  readonly showNoFullScreen = computed(() => !(this.baja() && this.conImagen()));

  /** True when the patient can leave the full screen. */
  readonly ampliada = computed(() => this.fullScreen() && this.showNoFullScreen());

  constructor() {
    const medir = () => this.baja.set(innerHeight < ALTO_MINIMO);
    addEventListener('resize', medir);
    inject(DestroyRef).onDestroy(() => removeEventListener('resize', medir));
    effect(() => {
      if (!this.showNoFullScreen()) this.fullScreen.set(true);
    });
  }

  toggleFlipVideo = (cambiada = !this.flipVideo()) => this.flipVideo.set(cambiada);
  changeFullScreen = (completa = !this.fullScreen()) => this.fullScreen.set(completa);
}
