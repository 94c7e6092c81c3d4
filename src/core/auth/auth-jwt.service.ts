import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject, type Subscription } from 'rxjs';
import { AppConstants, DE_SESION } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';
import { JwtHelper } from './jwt-helper';

/** Milliseconds between two tries to reach the server. */
const SIN_RED = 10_000;

/** Owns the access token: keeps it, with the last touch of its session, and asks for its renewal shortly before it ends. */
@Injectable({ providedIn: 'root' })
export class AuthServiceJWT {
  /** A renewal is under way, and the other requests wait for it. */
  readonly refreshingSubject = new BehaviorSubject(false);
  readonly refreshing$ = this.refreshingSubject.asObservable();

  private readonly refreshActionSubject = new Subject<string>();
  /** A renewal is due. */
  readonly refreshAction$ = this.refreshActionSubject.asObservable();

  private schedule?: Subscription;
  private lastTouch = 0;
  /** The session has ended behind a consultation, which alone goes on with its token. No start finds that one. */
  private withdrawn: string | null = null;

  getAccessToken = () => this.withdrawn ?? StorageService.getItem<string>(AppConstants.keyTokenZELKA);
  isLoggedIn = () => !!this.getAccessToken();
  /** This tab has no token of its own yet: another may be using the one that it found. */
  isBorrowed = () => StorageService.isCopied(AppConstants.keyTokenZELKA);

  /** An expired token is thrown away on the spot. */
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

  /** Makes this tab's token the one that a new tab finds. */
  storeAgain(): void {
    const token = this.getAccessToken();
    if (token && !this.withdrawn && !this.isBorrowed()) this.store(token);
  }

  touched(at: number): void {
    this.lastTouch = at;
    this.storeAgain();
  }

  /** When somebody last touched the session whose token this tab has, or has found. */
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

  /** After a reload: the stored token is part way through its life, so its renewal is due sooner. */
  startupTokenRefresh(): void {
    const token = this.getAccessToken();
    if (token) this.refreshEvery(token, JwtHelper.getTokenDelay(token));
  }

  /** The last renewal has reached nobody. */
  refreshAgain(): void {
    const token = this.getAccessToken();
    if (token && !this.withdrawn) this.refreshEvery(token, SIN_RED);
  }

  logout(): void {
    this.unscheduleRefresh();
    this.withdrawn = null;
    this.lastTouch = 0;
    for (const key of DE_SESION) void StorageService.removeItem(key);
  }

  /** What another tab has stored may be another patient's: token, last touch and for whom this tab acts are always stored together. */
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
