import { inject, Injectable } from '@angular/core';
import { catchError, defer, from, map, of, switchMap, throwError, timeout, type Observable } from 'rxjs';
import { AppConstants } from '../../core/config/app-constants';
import { AppHttpClient } from '../../core/http/app-http-client';
import { GlobalService } from '../../core/session/global.service';
import { environment } from '../../environments/environment';

/** The meeting service's library, which the page that holds the app brings, as far as the app uses it. */
interface Libreria {
  init(options: { meetings: { enableRtx: boolean }; credentials: { access_token: string } }): Instancia;
}
interface Instancia {
  meetings: { register(): Promise<unknown> };
}

declare global {
  interface Window {
    Webex?: Libreria;
  }
}

/** The one way to the outside meeting service. */
@Injectable({ providedIn: 'root' })
export class WebexService {
  private readonly http = inject(AppHttpClient);
  private readonly globalService = inject(GlobalService);
  /** Whom the service knows us as. Nobody joins a meeting under somebody else's name. */
  private registro: { kelnu: string | null | undefined; webex: Instancia } | null = null;

  /** An access token for somebody who comes as a guest; nothing for who is registered already. */
  registerGuestToken(guestToken: string): Observable<string | undefined> {
    if (this.registrado()) return of(undefined);
    if (!window.Webex) return sinLibreria();
    return this.http
      .config({ original: true })
      .post<{ token: string }>(`${environment.reuniones}/v1/jwt/login`, {}, { authorization: guestToken })
      .pipe(
        timeout(AppConstants.httpConfig.timeout),
        map(({ token }) => token),
      );
  }

  registerAccessToken(accessToken: string): Observable<void> {
    if (this.registrado()) return of(undefined);
    if (!window.Webex) return sinLibreria();
    const { kelnu } = this.globalService.globalData();
    return defer(() => of(window.Webex!.init({ meetings: { enableRtx: true }, credentials: { access_token: accessToken } }))).pipe(
      switchMap((webex) => from(webex.meetings.register()).pipe(map(() => void (this.registro = { kelnu, webex })))),
      timeout(AppConstants.httpConfig.timeout),
      catchError((error) => {
        console.warn('WebexService: Error: Register', error);
        return throwError(() => 'error:user');
      }),
    );
  }

  stopMediaTracks(stream: MediaStream): void {
    for (const track of stream.getTracks()) track.stop();
  }

  private registrado = () => !!this.registro && this.registro.kelnu === this.globalService.globalData().kelnu;
}

function sinLibreria(): Observable<never> {
  console.warn('No está disponible la librería de Webex');
  return throwError(() => 'error:library');
}
