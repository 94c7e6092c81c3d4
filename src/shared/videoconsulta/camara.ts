import { Observable } from 'rxjs';

export const cerrarCamara = (stream: MediaStream | null | undefined): void => stream?.getTracks().forEach((track) => track.stop());

/** Opens camera and microphone. If the caller no longer waits when they open, they are closed at once. */
export function abrirCamara(pedir: () => Promise<MediaStream>): Observable<MediaStream> {
  return new Observable((subscriber) => {
    pedir().then(
      (stream) => {
        if (subscriber.closed) return cerrarCamara(stream);
        subscriber.next(stream);
        subscriber.complete();
      },
      (error) => subscriber.error(error),
    );
  });
}
