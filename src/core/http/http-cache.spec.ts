/*
 * Checks how long a reply is remembered for each kind of `Remembered`, and what happens to
 * requests that overlap, fail or stay incomplete. The tests set `answer` as the next reply, and
 * `read` logs a name in `asked` when a request is really made, so an empty log means that the
 * value came from memory. The real router takes part, because its navigations make replies old or
 * delete them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { forkJoin, of, Subject, throwError, type Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { HttpCacheService, type Remembered } from './http-cache.service';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class Pagina {}

describe('what the app remembers', () => {
  let memory: HttpCacheService;
  let answer: () => Observable<string>;
  const asked: string[] = [];

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Pagina }])] });
    memory = TestBed.inject(HttpCacheService);
    asked.length = 0;
    // A page must be open first, so that choosing `/citas` again is a skipped navigation.
    await go('/citas');
  });

  const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  const read = (name: string, remembered: Remembered = 'patient') =>
    memory.read(name, remembered, () => {
      asked.push(name);
      return answer();
    });
  // Gives only what arrives at once. `of` also completes within `subscribe`, so its reply is
  // remembered before the unsubscribe.
  const now = <T>(read$: Observable<T>) => {
    let last: T | undefined;
    read$.subscribe((value) => (last = value)).unsubscribe();
    return last;
  };

  const ends: [string, () => unknown, Record<Remembered, 'is good' | 'is shown, and read again' | 'is gone'>][] = [
    ['on the same page', () => undefined, { everybody: 'is good', patient: 'is good', past: 'is good' }],
    ['on the next page', () => go('/informes'), { everybody: 'is good', patient: 'is shown, and read again', past: 'is shown, and read again' }],
    ['after a change', () => memory.expire(), { everybody: 'is good', patient: 'is gone', past: 'is good' }],
    [
      'when the patient chooses the same page again',
      () => go('/citas'),
      { everybody: 'is good', patient: 'is gone', past: 'is shown, and read again' },
    ],
    ['for the next person', () => TestBed.inject(PersonScope).end(), { everybody: 'is gone', patient: 'is gone', past: 'is gone' }],
  ];
  it.each(ends)('%s', async (_when, happen, expected) => {
    for (const remembered of Object.keys(expected) as Remembered[]) {
      answer = () => of('old');
      now(read(remembered, remembered));
      asked.length = 0;
      await happen();
      answer = () => of('new');
      const shown = memory.recall(() => read(remembered, remembered));
      const given = now(read(remembered, remembered));
      // `recall` sends nothing, so a name in `asked` comes from the read after it. For `past` on
      // the next page, `shown` is `old` and the read asks again; for `patient` after a change,
      // `shown` is undefined.
      const fate = asked.length ? (shown ? 'is shown, and read again' : 'is gone') : 'is good';
      expect([remembered, fate, given]).toEqual([remembered, expected[remembered], asked.length ? 'new' : 'old']);
      // Without the way back, the second `go('/informes')` would be skipped, and would delete the
      // `patient` reply instead of making it old. The detour makes the return a real navigation
      // even when `/citas` is still open.
      await go('/citas?otra');
      await go('/citas');
    }
  });

  it('is requested once for all readers at the same time, but a reply older than a change is not used', () => {
    const [before, after] = [new Subject<string>(), new Subject<string>()];
    answer = () => before;
    const replies: string[] = [];
    for (const who of ['page', 'header']) read('citas').subscribe((reply) => replies.push(`${who}: ${reply}`));
    // Takes the running request out of the memory, so the next read starts a second one. The first
    // two readers stay subscribed and still get `old`.
    memory.expire();
    answer = () => after;
    read('citas').subscribe((reply) => replies.push(`again: ${reply}`));
    after.next('new');
    after.complete();
    before.next('old');
    before.complete();
    expect([asked, replies]).toEqual([
      ['citas', 'citas'],
      ['again: new', 'page: old', 'header: old'],
    ]);
    expect(memory.recall(() => read('citas'))).toBe('new');
  });

  it('is recalled only when it is complete, and without a request', () => {
    answer = () => of('known');
    now(read('a'));
    asked.length = 0;
    expect(memory.recall(() => forkJoin([read('a'), read('a')]))).toEqual(['known', 'known']);
    expect(memory.recall(() => forkJoin([read('a'), read('b')]))).toBeUndefined();
    // `ask` does not call its function during a recall, so `c` is not logged and the join never
    // completes.
    expect(memory.recall(() => forkJoin([read('a'), memory.ask(() => of(asked.push('c')))]))).toBeUndefined();
    expect(asked).toEqual([]);
  });

  it('keeps no error, and no list that stayed incomplete', () => {
    answer = () => throwError(() => 'down');
    // A reply is stored only on completion, so an error leaves nothing behind.
    read('a').subscribe({ error: () => undefined });
    answer = () => of('half');
    now(memory.read('b', 'past', answer, () => false));
    expect([memory.getCacheData('a'), memory.getCacheData('b')]).toEqual([undefined, undefined]);
  });
});
