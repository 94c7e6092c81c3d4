import { inject, Injectable } from '@angular/core';
import { EventType, Router } from '@angular/router';
import { finalize, NEVER, of, ReplaySubject, share, Subject, tap, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';

/**
 * Whose a remembered reply is, which says what ends it.
 *
 *     'everybody'   streets, kinds, questions: good until somebody else is on screen
 *     'patient'     good while the page stays on which it came, and until something may have changed it
 *     'past'        good while the page stays on which it came: nothing that is done meanwhile changes the past
 *
 * What decides what a patient may do is not remembered at all.
 */
export type Remembered = 'everybody' | 'patient' | 'past';

/** Whoever was away for longer may have called the centre, or used another device. */
const AWAY = 30_000;

/** For a navigation that the patient has not chosen: who is on that page already is not asking for it. */
export const UNASKED = { info: 'unasked' } as const;

interface Entry {
  lastUpdated: Date;
  data: unknown;
  of: Remembered;
  /** To be read again. Until that has come, a `carga()` shows this. */
  old?: boolean;
}

/**
 * The one memory of what the health service has said, and the one place that hears when that may be another now: after a
 * write, however it ended; at a notice, or a new number in the header; when the patient asks for the page that is open, or comes
 * back to the app; and once there is a network again. Then what is on screen reads again: `news$`. Whoever sorts or changes a reply
 * copies it first.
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
      // A step back that only closes a window asks for nothing.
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
   * What is remembered under a name, or what `ask` brings. Whoever reads meanwhile waits for the same request. A list that
   * arrives in pieces is kept if `isWhole` says so of the last.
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
      // A central dialog may have ended it before anything came.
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

  /** Every request passes here, remembered or not: none leaves while somebody only wants to know what is there. */
  ask<T>(request: () => Observable<T>): Observable<T> {
    return this.recalling ? NEVER : request();
  }

  /** What `read` gives at once, without a request; undefined unless all of it is remembered. */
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

  /** Something of the patient's may be another now. What is still on its way may be older than that, and is not kept. */
  expire(why: 'changed' | 'asked' = 'changed'): void {
    if (why === 'asked') this.age();
    for (const part of Object.values(this.memory())) {
      for (const [name, entry] of part) if (entry.of === 'patient') part.delete(name);
    }
    this.news.next(why);
  }

  /** Another page: what came on the one before is read again there. */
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

  /** Forgets everything, or only what is as old as the date. Nothing calls it today: `PersonScope` empties the memory by itself. */
  cleanCache(date?: Date): void {
    for (const [name, entry] of this.memory().known) if (!date || entry.lastUpdated <= date) this.clearCache(name);
  }
}
