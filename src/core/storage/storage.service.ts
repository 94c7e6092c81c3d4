const DATABASE = 'VLM';
const STORE = 'keyvaluepairs';
/** The longest wait for the database. Its work continues after that. */
const LIMIT = 3_000;
const MARKS = 'storageMarks';
const FAILED = Symbol('failed');
/** The keys that earlier versions kept in the local storage. All other keys there belong to scripts of others. */
const EARLIER_KEYS = [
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

/** `pending` is a change that the database has not confirmed. `copied` is a value that this tab has only read from the database. */
type Mark = 'pending' | 'copied';

/**
 * The data that the app keeps after it has closed. Each value is stored twice: in the database, which is permanent and which
 * all tabs share, and as JSON text in the tab's session storage, which answers every read at once. Without a database, the
 * values last as long as the session.
 *
 * The session storage stays after a reload. A value that this tab has written itself then wins over the database, because the
 * database may not have the tab's last change, or may have another tab's value, such as that tab's token.
 */
export class StorageService {
  /** Changes at each "Salir". A tab that was asleep at that moment then deletes its token and the patient's stay. */
  static readonly SIGN_OUT = 'salida';

  private static database: Promise<IDBDatabase | null> | null = null;
  private static readonly lastWrite = new Map<string, Promise<unknown>>();

  /**
   * Must finish before any other code of the app runs.
   * @param sessionKeys the keys that this tab also deletes after a "Salir" in another tab
   */
  static async initializeStorage(sessionKeys: readonly string[] = []): Promise<void> {
    if (this.database) return;
    this.database = openDatabase();
    const pending = marked('pending');
    for (const key of pending) void this.write(key, this.getItem(key) ?? undefined);
    this.moveLocalStorage();
    await withLimit(this.fillCopy(pending, sessionKeys));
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

  /** True when this tab has read the value from the database, and has not written it. */
  static isCopied = (key: string) => marks()[key] === 'copied';

  /** True when another tab has written the value since this tab started. */
  static async isStale(key: string): Promise<boolean> {
    const stored = await this.inDatabase((store) => store.get(key));
    return stored !== FAILED && !this.lastWrite.has(key) && (stored ?? null) !== this.getItem(key);
  }

  /** For lists that are stored as JSON text. Throws when the text is damaged. */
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

  /** Deletes what the scripts of others have stored on the device, at the latest with the patient's session. */
  static removeForeign(): void {
    for (const key of Object.keys(localStorage)) if (!EARLIER_KEYS.includes(key)) localStorage.removeItem(key);
  }

  /** Resolves with true when the database has stored the value; `undefined` deletes it. Until then, every start of this tab tries again. */
  private static async write(key: string, value: unknown): Promise<boolean> {
    mark(key, 'pending');
    const write = this.inDatabase<unknown>((store) => (value === undefined ? store.delete(key) : store.put(value, key)) as IDBRequest);
    this.lastWrite.set(key, write);
    if ((await write) === FAILED) return false;
    if (this.lastWrite.get(key) === write) mark(key, undefined);
    return true;
  }

  /** Moves a value of an earlier version out of the local storage, once the database has it or a newer value is set. */
  private static moveLocalStorage(): void {
    for (const key of EARLIER_KEYS) {
      const text = localStorage.getItem(key);
      if (text === null) continue;
      sessionStorage.setItem(key, text);
      void this.write(key, text).then((written) => written && localStorage.removeItem(key));
    }
  }

  /** Values that this tab has not written itself follow the database, even when the database answers late. */
  private static async fillCopy(pending: string[], sessionKeys: readonly string[]): Promise<void> {
    let keys: IDBRequest<IDBValidKey[]>;
    const values = await this.inDatabase((store) => {
      keys = store.getAllKeys();
      return store.getAll() as IDBRequest<unknown[]>;
    });
    if (values === FAILED) return;
    const stored = new Map(keys!.result.map((key, i) => [String(key), values[i]]));
    if (this.getItem(this.SIGN_OUT) !== (stored.get(this.SIGN_OUT) ?? null)) {
      for (const key of [this.SIGN_OUT, ...sessionKeys]) if (!this.lastWrite.has(key) || pending.includes(key)) sessionStorage.removeItem(key);
    }
    for (const key of marked('copied')) sessionStorage.removeItem(key);
    for (const [key, value] of stored) {
      if (!value || this.lastWrite.has(key) || sessionStorage.getItem(key)) continue;
      sessionStorage.setItem(key, JSON.stringify(value));
      mark(key, 'copied');
    }
  }

  /** Resolves with the database's answer or with `FAILED`, and never rejects. */
  private static async inDatabase<T>(operation: (store: IDBObjectStore) => IDBRequest<T>, again = true): Promise<T | typeof FAILED> {
    const opened = (this.database ??= openDatabase());
    // A phone closes the database of an app in the background, and the first try to open it again may fail.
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

/**
 * Installed apps have the database with their own version number, so it is opened without a number, and only the missing store
 * is added.
 */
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

/** A database that never answers must not stop the app from starting or closing. */
async function withLimit(work: Promise<unknown>): Promise<void> {
  await Promise.race([work, new Promise((resolve) => setTimeout(resolve, LIMIT))]);
}
