import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject, timer, type Subscription } from 'rxjs';
import { environment } from '../../environments/environment';
import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';
import { JwtHelper } from './jwt-helper';

/** Browsers fire a longer timer at once, and again and again. */
const LONGEST_TIMER = 24 * 24 * 3600 * 1000;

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

  scheduleRefresh(): void {
    const token = this.getAccessToken();
    if (token) this.refreshEvery(token, periodo(token));
  }

  unscheduleRefresh(): void {
    this.schedule?.unsubscribe();
  }

  /** After a reload: the stored token is part way through its life, so its renewal is due sooner. */
  startupTokenRefresh(): void {
    const token = this.getAccessToken();
    if (token) this.refreshEvery(token, periodo(token), Math.max(JwtHelper.getTokenDelay(token), 1));
  }

  logout(): void {
    this.unscheduleRefresh();
    void StorageService.removeItem(AppConstants.keyTokenZELKA);
  }

  private refreshEvery(token: string, period: number, first = period): void {
    this.unscheduleRefresh();
    this.schedule = timer(Math.min(first, LONGEST_TIMER), period).subscribe(() => this.refreshActionSubject.next(token));
  }
}

/** A token is renewed a minute before it ends, counted from when it was stored. */
function periodo(token: string): number {
  const { nbf, exp } = JwtHelper.decodeToken(token) || { nbf: 0, exp: 0 };
  const [margin, shortest] = environment.emuleBackend ? [1_000, 1] : [60_000, 10_000];
  const period = (exp - nbf) * 1000 - margin;
  return period > 0 ? Math.min(period, LONGEST_TIMER) : shortest;
}
