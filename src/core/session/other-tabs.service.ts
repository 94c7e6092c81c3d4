import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { StorageService } from '../storage/storage.service';

/**
 * Each tab of the web site has its own token, so that closing or forgetting one tab does not end the others. Two things
 * concern all tabs: the patient's "Salir", and the token with which the next tab will start.
 */
@Injectable({ providedIn: 'root' })
export class OtherTabsService {
  private readonly jwt = inject(AuthServiceJWT);
  private channel?: BroadcastChannel;

  /** Emits when the patient has signed out in another tab. */
  readonly logout$ = new Subject<void>();

  join(): void {
    if (this.channel) return;
    this.channel = new BroadcastChannel('VLM');
    this.channel.onmessage = ({ data }) => (data === 'logout' ? this.logout$.next() : this.jwt.storeAgain());
    // The stored token may belong to this tab, and then ends with this page.
    addEventListener('pagehide', () => this.channel?.postMessage('gone'));
    // The patient may have pressed "Salir" in another tab while this tab was starting.
    void StorageService.isStale(StorageService.SIGN_OUT).then((stale) => stale && this.logout$.next());
  }

  announceLogout(): void {
    if (!this.channel) return;
    // A tab in the background, or a tab that is just starting, does not receive the message. It finds this value instead.
    void StorageService.setItem(StorageService.SIGN_OUT, Math.random());
    this.channel.postMessage('logout');
  }
}
