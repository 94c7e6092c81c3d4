/*
 * Checks how StorageService keeps values when its database is absent, opens late, aborts, closes
 * its connection or is changed by another tab. FakeDatabase replaces IndexedDB and finishes its
 * work in timers, so under the fake clock a transaction does nothing until settle moves the time.
 * The load function resets the static state of the service, stubs indexedDB with whatever the
 * shared variable database holds, and starts the service again. Tests change or replace that
 * database around the loads, then check the service's answers, the stored entries, or both.
 */
import { StorageService } from './storage.service';

/** A database whose transactions can be aborted. */
class FakeDatabase {
  readonly values = new Map<string, unknown>();
  /**
   * Read when the timer of a transaction fires, not when the transaction is created, so a test
   * must leave it true until settle has run.
   */
  aborts = false;
  readonly objectStoreNames = { contains: () => true };

  transaction() {
    const steps: (() => void)[] = [];
    const step = (work: () => unknown) => {
      const request = { result: undefined as unknown };
      // The work is only queued here. The result stays undefined until the transaction runs, so a
      // caller has to wait for oncomplete before it reads a result.
      steps.push(() => (request.result = work()));
      return request;
    };
    const store = {
      put: (value: unknown, key: string) => step(() => this.values.set(key, value)),
      delete: (key: string) => step(() => this.values.delete(key)),
      getAllKeys: () => step(() => [...this.values.keys()]),
      getAll: () => step(() => [...this.values.values()]),
    };
    const transaction = { objectStore: () => store, oncomplete: () => undefined, onabort: () => undefined };
    // An abort runs none of the queued steps, so the values stay as they were. Otherwise the steps
    // run in the order of the requests, and oncomplete comes last. The delay leaves the caller
    // time to replace both handlers, which are looked up when the timer fires.
    setTimeout(() => (this.aborts ? transaction.onabort() : (steps.forEach((work) => work()), transaction.oncomplete())));
    return transaction;
  }
}

describe('what the app keeps', () => {
  let database: FakeDatabase;
  const settle = (milliseconds = 10) => vi.advanceTimersByTimeAsync(milliseconds);

  /** Simulates a page load: the session storage stays, and the class starts again. Resolves when the app may start. */
  async function load(opensAfter: number | null = 0): Promise<void> {
    // Static fields outlive a test and a simulated page load, so they are emptied by hand. The
    // browser storages are left alone here, because what they hold is what the next start can
    // build on.
    Object.assign(StorageService, { database: null, lastWrite: new Map() });
    vi.stubGlobal('indexedDB', {
      open: () => {
        if (opensAfter === null) throw new Error('no database');
        // The database is picked when open is called. A test that assigns a new FakeDatabase
        // therefore changes what the next connection gets, while a connection that is already open
        // keeps the old one.
        const request = { result: database, onsuccess: () => undefined };
        setTimeout(() => request.onsuccess(), opensAfter);
        return request;
      },
    });
    const started = StorageService.initializeStorage();
    // The clock must move before the start is awaited, because its timers are fake and the await
    // would otherwise hang. It also sets a limit: the start has to finish within 3,000 ms, even
    // when the database opens later than that.
    await settle(3_000);
    await started;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    sessionStorage.clear();
    database = new FakeDatabase();
  });

  afterEach(() => {
    Object.assign(StorageService, { database: null });
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  it('of an earlier version does not return after a change or a removal, without a database', async () => {
    localStorage.setItem('accessToken', 'old');
    localStorage.setItem('language', 'eu');
    await load(null);
    expect(StorageService.getItem('accessToken')).toBe('old');
    await StorageService.removeItem('accessToken');
    await StorageService.setItem('language', 'es');
    // The length counts every key, so this also proves that the new language was not written to
    // the local storage in place of the old one.
    expect(localStorage.length).toBe(0);
  });

  it('is written and removed at the next start when the database did not confirm it', async () => {
    database.values.set('accessToken', 'ended').set('language', 'es');
    await load();
    database.aborts = true;
    void StorageService.removeItem('accessToken');
    void StorageService.setItem('language', 'eu');
    // The aborted transactions leave 'ended' and 'es' in the database, so the next load meets the
    // old values there and has to let the unconfirmed changes win.
    await settle();
    database.aborts = false;
    await load();
    expect(['accessToken', 'language'].map((key) => StorageService.getItem(key))).toEqual([null, 'eu']);
    expect([...database.values]).toEqual([['language', 'eu']]);
  });

  it('is written in the right order through a new connection, after a phone has closed the first one', async () => {
    await load();
    // Only this instance is broken. The service still holds it as its connection, while the
    // FakeDatabase assigned next is what a new call of open returns.
    database.transaction = () => {
      throw new DOMException('The database connection is closing.', 'InvalidStateError');
    };
    database = new FakeDatabase();
    void StorageService.setItem('language', 'es');
    void StorageService.setItem('language', 'eu');
    await settle();
    expect([...database.values]).toEqual([['language', 'eu']]);

    // When the phone wakes, opening a new connection may fail as well.
    database.transaction = () => {
      throw new DOMException('The database connection is closing.', 'InvalidStateError');
    };
    // Fails a single call. Later calls reach the stubbed open again, so the write of 'usuarios'
    // can get a connection.
    vi.spyOn(indexedDB, 'open').mockImplementationOnce(() => {
      throw new DOMException('Connection to Indexed Database server lost', 'UnknownError');
    });
    void StorageService.setItem('language', 'es');
    await settle();
    database = new FakeDatabase();
    void StorageService.setItem('usuarios', '[]');
    await settle();
    // The exact list shows that the failed write of 'language' is not sent along with the later
    // write.
    expect([...database.values]).toEqual([['usuarios', '[]']]);
  });

  it('reaches a database that opens late, and the database then adds its other values and undoes no change', async () => {
    database.values.set('accessToken', 'ended').set('language', 'es').set('usuarios', '[]');
    await load(10_000);
    const written = Promise.all([StorageService.removeItem('accessToken'), StorageService.setItem('language', 'eu')]);
    // The clock now stands at 6,000 ms and the database opens at 10,000 ms, so both changes must
    // resolve without it. The next 5,000 ms bring the clock to 11,000 ms, past the opening.
    await settle(3_000);
    await written;
    await settle(5_000);
    expect(['accessToken', 'language', 'usuarios'].map((key) => StorageService.getItem(key))).toEqual([null, 'eu', '[]']);
    expect(Object.fromEntries(database.values)).toEqual({ language: 'eu', usuarios: '[]' });
  });

  it('follows another tab for values that this tab only read, but not for values that it wrote', async () => {
    database.values.set('language', 'es').set('privacidad', 'true');
    await load();
    void StorageService.setItem('accessToken', 'mine');
    await settle();
    // Writing straight into the map plays the other tab, because the service is not told about it.
    database.values.set('accessToken', 'theirs').set('language', 'eu').delete('privacidad');
    await load();
    expect(['accessToken', 'language', 'privacidad'].map((key) => StorageService.getItem(key))).toEqual(['mine', 'eu', null]);
    // The database had confirmed 'mine' before the other tab replaced it. The second start keeps
    // 'mine' for this tab, but does not write it over the other tab's value.
    expect(database.values.get('accessToken')).toBe('theirs');
  });
});
