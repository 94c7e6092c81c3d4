import { Injectable } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';
import { JwtHelper } from '@core/auth/jwt-helper';

/** Tells when the token of a call must be renewed, while the room of that call is open. */
@Injectable({ providedIn: 'root' })
export class VideoconsultaTokenService {
  private readonly refresh = new Subject<string>();
  readonly QXVideoJWTRefresh$ = this.refresh.asObservable();

  private token = '';
  private schedule?: Subscription;

  startupTokenRefresh(token: string): void {
    this.stopRefreshToken();
    if (!JwtHelper.decodeToken(token)) return;
    this.token = token;
    this.schedule = JwtHelper.renewals(token).subscribe(() => this.refresh.next(this.token));
  }

  saveToken(token: string): void {
    this.token = token;
  }

  stopRefreshToken(): void {
    this.schedule?.unsubscribe();
    this.token = '';
  }
}
