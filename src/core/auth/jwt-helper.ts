import { filter, interval, tap, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { AppConstants } from '../config/app-constants';

/** Milliseconds. A session that is idle for longer has ended in any case. */
const LONGEST_ABSENCE = (AppConstants.timeIdle + AppConstants.timeTimeout) * 1000;

/** Makes a renewal earlier, so that the token survives every absence that the session survives. */
const early = (wait: number) => wait - Math.min(LONGEST_ABSENCE, wait / 2);

interface Payload {
  nbf: number;
  exp: number;
  [claim: string]: unknown;
}

/** Reads the payload of a token. The server checks the signature, not the app. */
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

  /** A text that is no token counts as expired. */
  isTokenExpired(token: string): boolean {
    const payload = JwtHelper.decodeToken(token);
    return !payload || payload.exp * 1000 <= Date.now();
  },

  /** Milliseconds until a stored token must be renewed, at least one minute before it expires. */
  getTokenDelay(token: string): number {
    const payload = JwtHelper.decodeToken(token);
    return payload ? early(payload.exp * 1000 - Date.now() - 60_000) : 0;
  },

  /** Milliseconds between two renewals. */
  getTokenPeriod(token: string): number {
    const { nbf, exp } = JwtHelper.decodeToken(token) || { nbf: 0, exp: 0 };
    const [margin, shortest] = environment.emuleBackend ? [1_000, 1] : [60_000, 10_000];
    const period = (exp - nbf) * 1000 - margin;
    return early(period > 0 ? period : shortest);
  },

  /** Emits whenever the token must be renewed. It uses the clock, because the timers of a sleeping device stop. */
  renewals(token: string, first?: number): Observable<unknown> {
    let since = Date.now();
    let due = since + (first ?? JwtHelper.getTokenDelay(token));
    return interval(1000).pipe(
      // If the clock was set back, the calculated time is useless, so it emits now.
      filter(() => Date.now() >= due || Date.now() < since),
      tap(() => {
        since = Date.now();
        due = since + JwtHelper.getTokenPeriod(token);
      }),
    );
  },
};
