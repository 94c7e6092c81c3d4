import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject, type Subscription } from 'rxjs';
import { AppConstants, SESSION_KEYS } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';
import { JwtHelper } from './jwt-helper';

/** Milliseconds between two attempts to reach the server. */
const RETRY_WAIT = 10_000;

/**
 * Owns the access token. It stores the token together with the time of the session's last touch, and asks for a renewal
 * shortly before the token expires.
 */
@Injectable({ providedIn: 'root' })
export class AuthServiceJWT {
  /** True while the token is being renewed. Other requests wait for it. */
  readonly refreshingSubject = new BehaviorSubject(false);
  readonly refreshing$ = this.refreshingSubject.asObservable();

  private readonly refreshActionSubject = new Subject<string>();
  /** Emits when a renewal is due. */
  readonly refreshAction$ = this.refreshActionSubject.asObservable();

  private schedule?: Subscription;
  private lastTouch = 0;
  /**
   * The token of a session that has ended behind a consultation. Only the consultation still uses it. It is not stored, so the
   * next start of the app does not find it.
   */
  private withdrawn: string | null = null;

  getAccessToken = () => this.withdrawn ?? StorageService.getItem<string>(AppConstants.keyTokenZELKA);
  isLoggedIn = () => !!this.getAccessToken();
  /** True when this tab only uses the token of another tab. */
  isBorrowed = () => StorageService.isCopied(AppConstants.keyTokenZELKA);

  /** Deletes an expired token at once. */
  isAccessTokenExpired(): boolean {
    const token = this.getAccessToken();
    if (!token) return true;
    const expired = JwtHelper.isTokenExpired(token);
    if (expired) void StorageService.removeItem(AppConstants.keyTokenZELKA);
    return expired;
  }

  saveAccessToken(record: { token?: string | null } | null | undefined): void {
    if (!record?.token) return;
    if (this.withdrawn) return void (this.withdrawn = record.token);
    this.unscheduleRefresh();
    this.store(record.token);
    this.scheduleRefresh();
  }

  /** Stores this tab's token again, so that a new tab finds it. */
  storeAgain(): void {
    const token = this.getAccessToken();
    if (token && !this.withdrawn && !this.isBorrowed()) this.store(token);
  }

  touched(at: number): void {
    this.lastTouch = at;
    this.storeAgain();
  }

  /** The time when somebody last touched the session of this tab's token. */
  getLastTouch = () => StorageService.getItem<number>(AppConstants.keyUltimoToque);

  withdraw(): void {
    const token = this.getAccessToken();
    this.logout();
    this.withdrawn = token;
  }

  scheduleRefresh(): void {
    const token = this.getAccessToken();
    if (token) this.refreshEvery(token, JwtHelper.getTokenPeriod(token));
  }

  unscheduleRefresh(): void {
    this.schedule?.unsubscribe();
  }

  /** After a reload, part of the token's life has passed, so its renewal is due sooner. */
  startupTokenRefresh(): void {
    const token = this.getAccessToken();
    if (token) this.refreshEvery(token, JwtHelper.getTokenDelay(token));
  }

  /** Tries again soon, because the last renewal has not reached the server. */
  refreshAgain(): void {
    const token = this.getAccessToken();
    if (token && !this.withdrawn) this.refreshEvery(token, RETRY_WAIT);
  }

  logout(): void {
    this.unscheduleRefresh();
    this.withdrawn = null;
    this.lastTouch = 0;
    for (const key of SESSION_KEYS) void StorageService.removeItem(key);
  }

  /**
   * Token, last touch and represented person are always stored together, because the values that another tab has stored may
   * belong to another patient.
   */
  private store(token: string): void {
    void StorageService.setItem(AppConstants.keyTokenZELKA, token);
    void StorageService.setItem(AppConstants.keyUltimoToque, this.lastTouch || Date.now());
    void StorageService.setItem(AppConstants.keyRepresentado, StorageService.getItem(AppConstants.keyRepresentado) ?? false);
  }

  private refreshEvery(token: string, first: number): void {
    this.unscheduleRefresh();
    this.schedule = JwtHelper.renewals(token, first).subscribe(() => this.refreshActionSubject.next(token));
  }
}
