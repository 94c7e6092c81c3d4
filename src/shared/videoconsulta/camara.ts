import { Observable } from 'rxjs';

export const cerrarCamara = (stream: MediaStream | null | undefined): void => stream?.getTracks().forEach((track) => track.stop());

/** Camera and microphone. What opens when nobody waits for it any more is closed at once. */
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
