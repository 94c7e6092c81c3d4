import { inject, Injectable } from '@angular/core';
import { EventType, Router } from '@angular/router';
import { finalize, NEVER, of, ReplaySubject, share, Subject, tap, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';

/**
 * Tells for whom a reply is remembered, and so when it is forgotten.
 *
 *     'everybody'   streets, kinds, questions: valid until another person is on the screen
 *     'patient'     valid on the page that loaded it, until something may have changed it
 *     'past'        valid on the page that loaded it: what the patient does there does not change the past
 *
 * A reply that decides what the patient may do is never remembered.
 */
export type Remembered = 'everybody' | 'patient' | 'past';

/** After a longer absence, the patient may have called the centre or used another device. */
const AWAY = 30_000;

/** For a navigation that the patient has not chosen: when its page is already open, it does not ask for new data. */
export const UNASKED = { info: 'unasked' } as const;

interface Entry {
  lastUpdated: Date;
  data: unknown;
  of: Remembered;
  /** True when the reply must be read again. Until the new one has arrived, a `carga()` shows this one. */
  old?: boolean;
}

/**
 * The only memory of the health service's replies, and the only place that knows when they may have changed: after a request
 * that writes, whatever its result; after a notification or a new number in the header; when the patient chooses the open
 * page again or comes back to the app; and when the network returns. Then the page on the screen reads its data again:
 * `news$`. A caller copies a reply before sorting or changing it.
 */
@Injectable({ providedIn: 'root' })
export class HttpCacheService {
  private readonly memory = inject(PersonScope).own(() => ({
    known: new Map<string, Entry>(),
    running: new Map<string, { reply$: Observable<unknown>; of: Remembered }>(),
  }));
  private recalling = false;

  private readonly news = new Subject<'changed' | 'asked'>();
  readonly news$ = this.news.asObservable();

  constructor() {
    const router = inject(Router);
    router.events.subscribe(({ type }) => {
      const { trigger, extras } = router.currentNavigation() ?? {};
      if (type === EventType.NavigationStart) this.age();
      // A step back that only closes a window asks for no new data.
      else if (type === EventType.NavigationSkipped && trigger === 'imperative' && extras?.info !== UNASKED.info) this.expire('asked');
    });
    let left = Date.now();
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) left = Date.now();
      else if (Date.now() - left > AWAY) this.expire();
    });
    // A phone often wakes before its network does.
    addEventListener('online', () => this.expire());
  }

  /**
   * Returns the remembered value of this name, or the reply to `ask`. Callers at the same time share one request. A list that
   * arrives in parts is remembered only if `isWhole` is true for the last part.
   */
  read<T>(name: string, remembered: Remembered, ask: () => Observable<T>, isWhole: (last: T) => boolean = () => true): Observable<T> {
    const { known, running } = this.memory();
    const entry = known.get(name);
    if (entry && (this.recalling || !entry.old)) return of(entry.data as T);
    return this.ask(() => {
      const joined = running.get(name)?.reply$ as Observable<T> | undefined;
      if (joined) return joined;
      let last: T | undefined;
      const isCurrent = () => running.get(name)?.reply$ === reply$;
      // A central dialog may have ended the request before any reply.
      const keep = () =>
        last !== undefined && isCurrent() && isWhole(last) && known.set(name, { lastUpdated: new Date(), data: last, of: remembered });
      const reply$: Observable<T> = ask().pipe(
        tap({ next: (value) => (last = value), complete: keep }),
        finalize(() => isCurrent() && running.delete(name)),
        share({ connector: () => new ReplaySubject(1) }),
      );
      running.set(name, { reply$, of: remembered });
      return reply$;
    });
  }

  /** While `recall` runs, no request is sent. */
  ask<T>(request: () => Observable<T>): Observable<T> {
    return this.recalling ? NEVER : request();
  }

  /** Returns what `read` has at once, without a request. Undefined unless everything is remembered. */
  recall<T>(read: () => Observable<T>): T | undefined {
    let last: T | undefined;
    let whole = false;
    this.recalling = true;
    try {
      read()
        .subscribe({ next: (value) => (last = value), error: () => undefined, complete: () => (whole = true) })
        .unsubscribe();
    } finally {
      this.recalling = false;
    }
    return whole ? last : undefined;
  }

  /**
   * Forgets the patient's data, because something may have changed. A reply that is still on its way may be older than the
   * change, so it is not remembered.
   */
  expire(why: 'changed' | 'asked' = 'changed'): void {
    if (why === 'asked') this.age();
    for (const part of Object.values(this.memory())) {
      for (const [name, entry] of part) if (entry.of === 'patient') part.delete(name);
    }
    this.news.next(why);
  }

  /** On the next page, the replies of the page before are read again. */
  private age(): void {
    for (const entry of this.memory().known.values()) entry.old = entry.of !== 'everybody';
  }

  getCacheData = (name: string) => this.memory().known.get(name)?.data;

  setCacheData(name: string, data: unknown, lastUpdated = new Date()): void {
    this.memory().known.set(name, { lastUpdated, data, of: 'patient' });
  }

  clearCache(name: string): void {
    this.memory().known.delete(name);
  }

  /** Forgets everything, or only replies as old as the date or older. Has no caller today, because `PersonScope` empties the memory. */
  cleanCache(date?: Date): void {
    for (const [name, entry] of this.memory().known) if (!date || entry.lastUpdated <= date) this.clearCache(name);
  }
}
