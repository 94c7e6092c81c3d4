import { Injectable } from '@angular/core';

const KEY = 'encargo';
const OWNER_KEY = 'encargoDe';
/** The links that the app remembers: to a consultation, or to the page of a notice. */
const REMEMBERED = /^\?accion=videoconsulta&|[?&]notif=/;
const FROM_IDENTITY_SERVER = /[?&](code|state|error)=/;
/** Added to the query of a link that was refused to a patient, who has read why. */
const REFUSED = '&otraVez';

type Kelnu = string | null | undefined;

/** Tells the members of a family apart without storing their codes. */
const markOf = (kelnu: Kelnu) => String(Number(kelnu) % 997);

/**
 * The link that opened the app. A patient who must first sign in returns from the identity server at another address. So the
 * tab keeps the link until somebody has signed in. It is then done, and the next person who signs in does not get it.
 */
@Injectable({ providedIn: 'root' })
export class OpeningLinkService {
  /** The query of the link; empty when the app was opened in another way. */
  readonly query = readLink();
  private pending = this.query;
  /** The mark of the patient who has already signed in with this link. */
  private owner = sessionStorage.getItem(OWNER_KEY);
  /**
   * True when the link was refused to the patient who signed in before, and they have read why. The state is kept as
   * `&otraVez` at the end of the query.
   */
  readonly wasRefused = this.query.endsWith(REFUSED);

  isOfAnother = (kelnu: Kelnu) => !!this.owner && this.owner !== markOf(kelnu);

  /**
   * Somebody has signed in, and has got the link.
   * @param isOpen true when the link is not done yet. It is then still there if the browser reloads the tab after the end of
   * the session
   */
  handOver(kelnu: Kelnu, isOpen: boolean): void {
    this.owner = markOf(kelnu);
    if (isOpen) this.store();
    else this.forget();
    this.pending = '';
  }

  /** Deletes the link from this tab. */
  forget(): void {
    sessionStorage.removeItem(KEY);
    sessionStorage.removeItem(OWNER_KEY);
  }

  /** Keeps the link for the next sign-in, because the session has ended before it was done. */
  keep(): void {
    this.pending = this.query;
  }

  /** Keeps the link for the patient's next sign-in, which may have the missing permission. `&otraVez` marks it. */
  keepRefused(kelnu: Kelnu): void {
    this.owner = markOf(kelnu);
    this.pending = this.query.replace(REFUSED, '') + REFUSED;
  }

  /** Stores the link before the browser leaves for the identity server. */
  store(): void {
    if (!this.pending) return;
    sessionStorage.setItem(KEY, this.pending);
    if (this.owner) sessionStorage.setItem(OWNER_KEY, this.owner);
  }
}

/**
 * Reads the link from the address, or the stored one after a reload or a return from the identity server. A patient who opens
 * the site again in the same tab wants something else, so the stored link is then deleted.
 */
function readLink(): string {
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const fresh = REMEMBERED.test(location.search) ? location.search : '';
  const continues = FROM_IDENTITY_SERVER.test(location.search) || load?.type === 'reload';
  if (!fresh && continues) return sessionStorage.getItem(KEY) ?? '';
  for (const key of [KEY, OWNER_KEY]) sessionStorage.removeItem(key);
  return fresh;
}
