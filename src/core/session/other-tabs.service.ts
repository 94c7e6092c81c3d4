import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { StorageService } from '../storage/storage.service';

/**
 * Each tab of the web site has a token of its own, so that one that is closed or forgotten takes no other with it.
 * Two things concern them all: the patient's "Salir", and the token with which the next tab will start.
 */
@Injectable({ providedIn: 'root' })
export class OtherTabsService {
  private readonly jwt = inject(AuthServiceJWT);
  private channel?: BroadcastChannel;

  /** The patient has signed out in another tab. */
  readonly logout$ = new Subject<void>();

  join(): void {
    if (this.channel) return;
    this.channel = new BroadcastChannel('VLM');
    this.channel.onmessage = ({ data }) => (data === 'logout' ? this.logout$.next() : this.jwt.storeAgain());
    // The stored token may be this tab's, which ends with it.
    addEventListener('pagehide', () => this.channel?.postMessage('gone'));
    // A "Salir" that came while this tab was starting.
    void StorageService.isStale(StorageService.SALIDA).then((stale) => stale && this.logout$.next());
  }

  announceLogout(): void {
    if (!this.channel) return;
    // A tab that the browser has put away, or that is just starting, hears nothing, and finds this.
    void StorageService.setItem(StorageService.SALIDA, Math.random());
    this.channel.postMessage('logout');
  }
}
