import { signal } from '@angular/core';
import { defer, from, map, Subject, switchMap, takeLast, takeUntil, tap, type Observable } from 'rxjs';
import { cerrarCamara } from '@shared/videoconsulta/camara';

export type Pista = 'audio' | 'video';
export const PISTAS: readonly Pista[] = ['video', 'audio'];

/**
 * The only owner of the patient's camera and microphone. It has one request at a time, the latest. While a switch is off, its
 * track is dark or silent from the first moment.
 */
export class CamaraSala {
  private readonly actual = signal<MediaStream | null>(null);
  private readonly interruptores = { audio: signal(true), video: signal(true) };
  /** Tracks that are off because they have stopped working, and not because the patient has switched them off. */
  private readonly perdidas = new Set<Pista>();
  readonly stream = this.actual.asReadonly();

  /** A stream that is open, but has not replaced `stream` yet. */
  private entrante: MediaStream | null = null;
  private readonly relevo = new Subject<void>();
  private pendiente = false;

  ocupada = () => this.pendiente;
  encendida = (pista: Pista) => this.interruptores[pista]();
  /** The working track of this kind. */
  viva = (pista: Pista) =>
    this.actual()
      ?.getTracks()
      .find(({ kind, readyState }) => kind === pista && readyState === 'live');

  /**
   * The current stream stays until the new one is open and `entregar` has accepted it. A later request, or `cerrar`, ends
   * this one without a value.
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
        // Ends the request before its outcome is reported, because the caller may make a new request at once.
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

  /** Switches off every track that no longer works, so that no switch wrongly says "on". */
  apagarPerdidas(): void {
    for (const pista of PISTAS) if (this.encendida(pista) && !this.viva(pista)) this.perder(pista);
  }

  perder(pista: Pista): void {
    this.encender(pista, false);
    this.perdidas.add(pista);
  }

  /** For the next stream: tracks that this stream has lost may work there. */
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
    // The device was unplugged, or another app has taken it. A phone may also end one camera because the next one is opening.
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
