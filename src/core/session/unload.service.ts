import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';

/** A web page that is closed without signing out asks the server, on its way out, to end the token that is its own a little later. */
@Injectable({ providedIn: 'root' })
export class UnloadService {
  private readonly envService = inject(EnvService);
  private readonly jwt = inject(AuthServiceJWT);
  /** The session has ended already, or its end has been asked for. */
  private isUnloadLogout = false;

  /** Not `beforeunload`: a click on an e-mail address fires that too, and the page stays. */
  configure(): void {
    addEventListener('pagehide', this.unloadLogout);
  }

  setUnloadLogout = () => {
    this.isUnloadLogout = true;
  };

  /** A beacon carries no headers, so this one address holds the token. */
  private readonly unloadLogout = () => {
    const token = this.jwt.getAccessToken();
    if (this.isUnloadLogout || !token || this.jwt.isBorrowed()) return;
    this.isUnloadLogout = navigator.sendBeacon(`${this.envService.getApiUrl()}LoginService.svc/logoutDelayedZELKA?accessToken=${token}`);
  };
}
