const DATABASE = 'VLM';
const STORE = 'keyvaluepairs';
/** How long anybody waits for the database. Its work goes on after that. */
const LIMIT = 3_000;
const MARKS = 'storageMarks';
const FAILED = Symbol('failed');
/** What earlier versions kept in the local storage. Whatever else lies there was left by the scripts of others. */
const ANTERIORES = [
  'accessToken',
  'usuarios',
  'privacidad',
  'noMostrarVincularHuella',
  'noMostrarTestVideoconsultas',
  'noMostrarAvisoPermisoVideoconsultas',
  'modoAperturaOtrasApps',
  'pluginHuella',
  'tokenNotifications',
  'language',
  'prefixedBreadcrumbs',
  'nonceVLM',
  'codeVerifierVLM',
  'authStateControlVLM',
];

/** A change that the database has not confirmed, or a value that this tab has only taken from it. */
type Mark = 'pending' | 'copied';

/**
 * What the app keeps across starts. Each value stands twice: in the database, which lasts and which all tabs share, and as
 * JSON text in the tab's session storage, from which every read is answered at once. Without a database the values last for
 * the session.
 *
 * The session storage outlives a reload, and what the tab wrote itself then has the last word: the database may lack a write
 * that the reload cut short, or hold what another tab wrote, such as that tab's token.
 */
export class StorageService {
  /** Marks each "Salir": of a tab that slept through it neither the token nor the patient's stay outlives it. */
  static readonly SALIDA = 'salida';

  private static database: Promise<IDBDatabase | null> | null = null;
  private static readonly lastWrite = new Map<string, Promise<unknown>>();

  /**
   * Must have ended before anything else of the app runs.
   * @param deSesion what a "Salir" in another tab ends in this one, too
   */
  static async initializeStorage(deSesion: readonly string[] = []): Promise<void> {
    if (this.database) return;
    this.database = openDatabase();
    const pending = marked('pending');
    for (const key of pending) void this.write(key, this.getItem(key) ?? undefined);
    this.moveLocalStorage();
    await withLimit(this.fillCopy(pending, deSesion));
  }

  static getItem<T = unknown>(key: string): T | null {
    const text = sessionStorage.getItem(key);
    if (!text) return null;
    try {
      return JSON.parse(text);
    } catch {
      return text as T;
    }
  }

  /** The value was found in the database, and not written by this tab. */
  static isCopied = (key: string) => marks()[key] === 'copied';

  /** Another tab has written it since this one started. */
  static async isStale(key: string): Promise<boolean> {
    const stored = await this.inDatabase((store) => store.get(key));
    return stored !== FAILED && !this.lastWrite.has(key) && (stored ?? null) !== this.getItem(key);
  }

  /** For lists that are stored as JSON text. A damaged text throws. */
  static getObjectArray<T>(key: string): T | null {
    const value = this.getItem<T | string>(key);
    return value ? (typeof value === 'string' ? JSON.parse(value) : value) : null;
  }

  static setItem(key: string, value: unknown): Promise<void> {
    localStorage.removeItem(key);
    sessionStorage.setItem(key, JSON.stringify(value ?? null));
    return withLimit(this.write(key, value ?? null));
  }

  static removeItem(key: string): Promise<void> {
    localStorage.removeItem(key);
    sessionStorage.removeItem(key);
    return withLimit(this.write(key, undefined));
  }

  /** What the scripts of others have left on the device does not outlive the patient's session. */
  static removeForeign(): void {
    for (const key of Object.keys(localStorage)) if (!ANTERIORES.includes(key)) localStorage.removeItem(key);
  }

  /** Whether the database took it; `undefined` removes. Until it has, every start of this tab tries again. */
  private static async write(key: string, value: unknown): Promise<boolean> {
    mark(key, 'pending');
    const write = this.inDatabase<unknown>((store) => (value === undefined ? store.delete(key) : store.put(value, key)) as IDBRequest);
    this.lastWrite.set(key, write);
    if ((await write) === FAILED) return false;
    if (this.lastWrite.get(key) === write) mark(key, undefined);
    return true;
  }

  /** A value of an earlier version leaves the local storage once the database holds it, or a newer one is set. */
  private static moveLocalStorage(): void {
    for (const key of ANTERIORES) {
      const text = localStorage.getItem(key);
      if (text === null) continue;
      sessionStorage.setItem(key, text);
      void this.write(key, text).then((written) => written && localStorage.removeItem(key));
    }
  }

  /** Whatever this tab has not written itself follows the database, also when that comes late. */
  private static async fillCopy(pending: string[], deSesion: readonly string[]): Promise<void> {
    let keys: IDBRequest<IDBValidKey[]>;
    const values = await this.inDatabase((store) => {
      keys = store.getAllKeys();
      return store.getAll() as IDBRequest<unknown[]>;
    });
    if (values === FAILED) return;
    const stored = new Map(keys!.result.map((key, i) => [String(key), values[i]]));
    if (this.getItem(this.SALIDA) !== (stored.get(this.SALIDA) ?? null)) {
      for (const key of [this.SALIDA, ...deSesion]) if (!this.lastWrite.has(key) || pending.includes(key)) sessionStorage.removeItem(key);
    }
    for (const key of marked('copied')) sessionStorage.removeItem(key);
    for (const [key, value] of stored) {
      if (!value || this.lastWrite.has(key) || sessionStorage.getItem(key)) continue;
      sessionStorage.setItem(key, JSON.stringify(value));
      mark(key, 'copied');
    }
  }

  /** The database's answer, or `FAILED`; never an error. */
  private static async inDatabase<T>(operation: (store: IDBObjectStore) => IDBRequest<T>, again = true): Promise<T | typeof FAILED> {
    const opened = (this.database ??= openDatabase());
    // A phone closes the database of an app that it has put away, and may fail once to open it again.
    const reopen = () => {
      if (this.database === opened) this.database = null;
      return again ? this.inDatabase(operation, false) : FAILED;
    };
    const database = await opened;
    if (!database) return reopen();
    return new Promise((resolve) => {
      try {
        const transaction = database.transaction(STORE, 'readwrite');
        const request = operation(transaction.objectStore(STORE));
        transaction.oncomplete = () => resolve(request.result);
        transaction.onerror = transaction.onabort = () => resolve(FAILED);
      } catch {
        resolve(reopen());
      }
    });
  }
}

const marks = () => StorageService.getItem<Record<string, Mark>>(MARKS) ?? {};
const marked = (as: Mark) => Object.keys(marks()).filter((key) => marks()[key] === as);
const mark = (key: string, as: Mark | undefined) => sessionStorage.setItem(MARKS, JSON.stringify({ ...marks(), [key]: as }));

/** Installed apps hold the database under a version of their own, so it is opened as it is and only given its store. */
async function openDatabase(version?: number): Promise<IDBDatabase | null> {
  const database = await new Promise<IDBDatabase | null>((resolve) => {
    try {
      const request = indexedDB.open(DATABASE, version);
      request.onupgradeneeded = () => {
        if (!request.result.objectStoreNames.contains(STORE)) request.result.createObjectStore(STORE);
      };
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => resolve(null);
    } catch {
      resolve(null);
    }
  });
  if (!database || database.objectStoreNames.contains(STORE)) return database;
  database.close();
  return openDatabase(database.version + 1);
}

/** A database that never answers must keep the app neither from starting nor from leaving. */
async function withLimit(work: Promise<unknown>): Promise<void> {
  await Promise.race([work, new Promise((resolve) => setTimeout(resolve, LIMIT))]);
}
