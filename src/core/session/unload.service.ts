import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';

/** What is left of the tokens of the pages that were closed last: enough to know them again, and of no other use. */
const CERRADAS = 'cerradas';
const cerradas = () => localStorage.getItem(CERRADAS) ?? '';
const resto = (token: string | null) => token?.slice(-12) ?? '';

/**
 * A web page that is closed without signing out asks the server, on its way out, to end the token that is its own a little later. A reload
 * goes on with that token, which its tab has kept; to the next person at this computer it opens nothing.
 */
@Injectable({ providedIn: 'root' })
export class UnloadService {
  private readonly envService = inject(EnvService);
  private readonly jwt = inject(AuthServiceJWT);
  /** The session has ended already, or its end has been asked for. */
  private isUnloadLogout = false;

  /** Not `beforeunload`: a click on an e-mail address fires that too, and the page stays. */
  configure(): void {
    addEventListener('pagehide', this.unloadLogout);
    // It was only loaded again.
    const otras = cerradas().replace(resto(this.jwt.getAccessToken()), '');
    if (otras) localStorage.setItem(CERRADAS, otras);
    else localStorage.removeItem(CERRADAS);
  }

  /**
   * This tab has only found its token, and the page that it belonged to has gone. A tab that goes Back to it has kept the token: many press
   * Back once too often.
   */
  estaCerrada = () => this.jwt.isBorrowed() && cerradas().includes(resto(this.jwt.getAccessToken()));

  setUnloadLogout = () => {
    this.isUnloadLogout = true;
  };

  /** A beacon carries no headers, so this one address holds the token. */
  private readonly unloadLogout = () => {
    const token = this.jwt.getAccessToken();
    if (this.isUnloadLogout || !token || this.jwt.isBorrowed()) return;
    // The database would not be written to any more.
    localStorage.setItem(CERRADAS, (cerradas() + resto(token)).slice(-120));
    this.isUnloadLogout = navigator.sendBeacon(`${this.envService.getApiUrl()}LoginService.svc/logoutDelayedZELKA?accessToken=${token}`);
  };
}
