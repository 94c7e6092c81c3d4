import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject, type Subscription } from 'rxjs';
import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';
import { JwtHelper } from './jwt-helper';

/** Owns the access token: keeps it, and asks for its renewal shortly before it ends. */
@Injectable({ providedIn: 'root' })
export class AuthServiceJWT {
  /** True exactly while a renewal is under way. */
  readonly refreshingSubject = new BehaviorSubject(false);
  readonly refreshing$ = this.refreshingSubject.asObservable();

  private readonly refreshActionSubject = new Subject<string>();
  /** A renewal is due. */
  readonly refreshAction$ = this.refreshActionSubject.asObservable();

  private schedule?: Subscription;

  getAccessToken = () => StorageService.getItem<string>(AppConstants.keyTokenZELKA);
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
    this.unscheduleRefresh();
    void StorageService.setItem(AppConstants.keyTokenZELKA, record.token);
    this.scheduleRefresh();
  }

  /** Makes this tab's token the one that a new tab finds. */
  storeAgain(): void {
    const token = this.getAccessToken();
    if (token) void StorageService.setItem(AppConstants.keyTokenZELKA, token);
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

  logout(): void {
    this.unscheduleRefresh();
    void StorageService.removeItem(AppConstants.keyTokenZELKA);
  }

  private refreshEvery(token: string, first: number): void {
    this.unscheduleRefresh();
    this.schedule = JwtHelper.renewals(token, first).subscribe(() => this.refreshActionSubject.next(token));
  }
}
