import { filter, interval, tap, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { AppConstants } from '../config/app-constants';

/** Milliseconds. A session that is left alone for longer is over anyhow. */
const LONGEST_ABSENCE = (AppConstants.timeIdle + AppConstants.timeTimeout) * 1000;

/** Shortens a wait for the next renewal, so that the token outlives any absence that the session does. */
const early = (wait: number) => wait - Math.min(LONGEST_ABSENCE, wait / 2);

interface Payload {
  nbf: number;
  exp: number;
  [claim: string]: unknown;
}

/** Reads a token's payload. Nobody here judges its signature: that is the server's affair. */
export const JwtHelper = {
  decodeToken(token: string): Payload | false {
    try {
      const base64 = token.split('.')[1].replace(/-/g, '+').replace(/_/g, '/');
      const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
      return JSON.parse(new TextDecoder().decode(bytes));
    } catch {
      return false;
    }
  },

  /** A text that is no token has expired. */
  isTokenExpired(token: string): boolean {
    const payload = JwtHelper.decodeToken(token);
    return !payload || payload.exp * 1000 <= Date.now();
  },

  /** Milliseconds until a token that was stored earlier is due for its renewal, at least a minute before it ends. */
  getTokenDelay(token: string): number {
    const payload = JwtHelper.decodeToken(token);
    return payload ? early(payload.exp * 1000 - Date.now() - 60_000) : 0;
  },

  /** Milliseconds from one renewal to the next. */
  getTokenPeriod(token: string): number {
    const { nbf, exp } = JwtHelper.decodeToken(token) || { nbf: 0, exp: 0 };
    const [margin, shortest] = environment.emuleBackend ? [1_000, 1] : [60_000, 10_000];
    const period = (exp - nbf) * 1000 - margin;
    return early(period > 0 ? period : shortest);
  },

  /** Speaks when the token is due for its renewal, and then again and again. By the clock, since a device that sleeps stops its timers. */
  renewals(token: string, first?: number): Observable<unknown> {
    let since = Date.now();
    let due = since + (first ?? JwtHelper.getTokenDelay(token));
    return interval(1000).pipe(
      // A clock that is set back tells nothing any more.
      filter(() => Date.now() >= due || Date.now() < since),
      tap(() => {
        since = Date.now();
        due = since + JwtHelper.getTokenPeriod(token);
      }),
    );
  },
};
