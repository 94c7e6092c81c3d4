import { inject, Injectable } from '@angular/core';
import { EnvService } from '../config/env.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';

/** The last letters of the tokens of recently closed pages. They are enough to recognise a token, and useless for anything else. */
const KEY = 'cerradas';
const closedPages = () => localStorage.getItem(KEY) ?? '';
const endOf = (token: string | null) => token?.slice(-12) ?? '';

/**
 * When a web page closes without a sign-out, it asks the server to end its own token a little later. A reload continues with
 * this token, which the tab has kept. The next person at this computer cannot use it.
 */
@Injectable({ providedIn: 'root' })
export class UnloadService {
  private readonly envService = inject(EnvService);
  private readonly jwt = inject(AuthServiceJWT);
  /** True when the session has already ended, or the server has been asked to end it. */
  private isUnloadLogout = false;

  /** Does not use `beforeunload`, because a click on an e-mail address also fires it, although the page stays. */
  configure(): void {
    addEventListener('pagehide', this.unloadLogout);
    // The page was only reloaded, so it does not count as closed.
    const others = closedPages().replace(endOf(this.jwt.getAccessToken()), '');
    if (others) localStorage.setItem(KEY, others);
    else localStorage.removeItem(KEY);
  }

  /**
   * True when this tab has only found its token on the device, and the page of that token has closed. A tab that returns by
   * Back has kept its own token and continues, because many people press Back once too often.
   */
  isPageClosed = () => this.jwt.isBorrowed() && closedPages().includes(endOf(this.jwt.getAccessToken()));

  setUnloadLogout = () => {
    this.isUnloadLogout = true;
  };

  /** A beacon has no headers, so only this address contains the token. */
  private readonly unloadLogout = () => {
    const token = this.jwt.getAccessToken();
    if (this.isUnloadLogout || !token || this.jwt.isBorrowed()) return;
    // The page is closing, and a write to the database would not finish.
    localStorage.setItem(KEY, (closedPages() + endOf(token)).slice(-120));
    this.isUnloadLogout = navigator.sendBeacon(`${this.envService.getApiUrl()}LoginService.svc/logoutDelayedZELKA?accessToken=${token}`);
  };
}
