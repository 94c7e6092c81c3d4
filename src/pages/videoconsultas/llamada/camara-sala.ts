import { signal } from '@angular/core';
import { defer, from, map, Subject, switchMap, takeLast, takeUntil, tap, type Observable } from 'rxjs';
import { cerrarCamara } from '@shared/videoconsulta/camara';

export type Pista = 'audio' | 'video';
export const PISTAS: readonly Pista[] = ['video', 'audio'];

/**
 * The one owner of the patient's camera and microphone. It has one request at a time, the latest, and what it holds is
 * dark or silent from the first moment for as long as its switch is off.
 */
export class CamaraSala {
  private readonly actual = signal<MediaStream | null>(null);
  private readonly interruptores = { audio: signal(true), video: signal(true) };
  /** Off, though the patient has not switched them off. */
  private readonly perdidas = new Set<Pista>();
  readonly stream = this.actual.asReadonly();

  /** Open, and not yet in the place of `stream`. */
  private entrante: MediaStream | null = null;
  private readonly relevo = new Subject<void>();
  private pendiente = false;

  ocupada = () => this.pendiente;
  encendida = (pista: Pista) => this.interruptores[pista]();
  /** The track that works. */
  viva = (pista: Pista) =>
    this.actual()
      ?.getTracks()
      .find(({ kind, readyState }) => kind === pista && readyState === 'live');

  /**
   * What is held stays until the new stream is open and `entregar` has accepted it. A later request, or `cerrar`, ends this one
   * without a value.
   */
  pedir(apertura: Observable<MediaStream>, entregar = async (_: MediaStream): Promise<unknown> => null): Observable<void> {
    return defer(() => {
      this.relevo.next();
      this.pendiente = true;
      const terminar = () => this.terminar();
      return apertura.pipe(
        switchMap((stream) => {
          this.entrante = stream;
          this.ajustar();
          return from(entregar(stream)).pipe(map(() => stream));
        }),
        takeUntil(this.relevo),
        map((stream) => this.tomar(stream)),
        // It is over before its outcome is heard: whoever hears it may ask again at once.
        tap({ error: terminar, complete: terminar, unsubscribe: terminar }),
        takeLast(1),
      );
    });
  }

  encender(pista: Pista, encendida: boolean): void {
    this.perdidas.delete(pista);
    this.interruptores[pista].set(encendida);
    this.ajustar();
  }

  /** No switch says "on" for what has stopped working. */
  apagarPerdidas(): void {
    for (const pista of PISTAS) if (this.encendida(pista) && !this.viva(pista)) this.perder(pista);
  }

  perder(pista: Pista): void {
    this.encender(pista, false);
    this.perdidas.add(pista);
  }

  /** For the next stream, which may have what this one has lost. */
  recuperar(): void {
    for (const pista of this.perdidas) this.encender(pista, true);
  }

  cerrar(): void {
    this.relevo.next();
    cerrarCamara(this.actual());
    this.actual.set(null);
  }

  private tomar(stream: MediaStream): void {
    cerrarCamara(this.actual());
    this.actual.set(stream);
    this.entrante = null;
    // Unplugged, or taken by another app; a phone may also end one camera because the next is opening.
    for (const track of stream.getTracks()) track.addEventListener('ended', () => this.pendiente || this.apagarPerdidas());
  }

  private terminar(): void {
    cerrarCamara(this.entrante);
    this.entrante = null;
    this.pendiente = false;
  }

  private ajustar(): void {
    for (const stream of [this.actual(), this.entrante]) {
      for (const track of stream?.getTracks() ?? []) track.enabled = this.encendida(track.kind as Pista);
    }
  }
}
