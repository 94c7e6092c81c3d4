const DATABASE = 'VLM';
const STORE = 'keyvaluepairs';
const OPENING_LIMIT = 3_000;
const FALLO = Symbol('failed');

/**
 * What the app keeps across starts. Each value stands twice: in the database, which lasts, and as JSON text in the
 * session storage, from which every read is answered at once. Without a database the values last for the session.
 */
export class StorageService {
  private static database: Promise<IDBDatabase | null> | null = null;

  /** Must have ended before anything else of the app runs. */
  static async initializeStorage(): Promise<void> {
    if (this.database) return;
    this.database = conLimite(abrir());
    await this.llenarCopia();
    this.mudarLocalStorage();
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

  /** For lists that are stored as JSON text. A damaged text throws. */
  static getObjectArray<T>(key: string): T | null {
    const value = this.getItem<T | string>(key);
    return value ? (typeof value === 'string' ? JSON.parse(value) : value) : null;
  }

  static setItem(key: string, value: unknown): Promise<void> {
    localStorage.removeItem(key);
    sessionStorage.setItem(key, JSON.stringify(value ?? null));
    return this.enBase((store) => store.put(value, key)).then(() => undefined);
  }

  static removeItem(key: string): Promise<void> {
    localStorage.removeItem(key);
    sessionStorage.removeItem(key);
    return this.enBase((store) => store.delete(key)).then(() => undefined);
  }

  /** Earlier versions kept their values in the local storage. One leaves it once the database holds it, or a newer one is set. */
  private static mudarLocalStorage(): void {
    for (const key of Object.keys(localStorage)) {
      const text = localStorage.getItem(key)!;
      sessionStorage.setItem(key, text);
      void this.enBase((store) => store.put(text, key)).then((escrito) => escrito !== FALLO && localStorage.removeItem(key));
    }
  }

  /** The session storage outlives a reload: what the database no longer holds must leave it as well. */
  private static async llenarCopia(): Promise<void> {
    const keys = await this.enBase((store) => store.getAllKeys());
    const values = await this.enBase((store) => store.getAll());
    if (keys === FALLO || values === FALLO) return;
    const guardado = new Map(keys.map((key, i) => [String(key), values[i]]));
    for (const key of Object.keys(sessionStorage)) if (!guardado.get(key)) sessionStorage.removeItem(key);
    for (const [key, value] of guardado) if (value) sessionStorage.setItem(key, JSON.stringify(value));
  }

  /** The database's answer, or `FALLO`; never an error. */
  private static async enBase<T>(operation: (store: IDBObjectStore) => IDBRequest<T>): Promise<T | typeof FALLO> {
    const database = await this.database;
    if (!database) return FALLO;
    return new Promise((resolve) => {
      try {
        const transaction = database.transaction(STORE, 'readwrite');
        const request = operation(transaction.objectStore(STORE));
        transaction.oncomplete = () => resolve(request.result);
        transaction.onerror = transaction.onabort = () => resolve(FALLO);
      } catch {
        resolve(FALLO);
      }
    });
  }
}

/** Installed apps hold the database under a version of their own, so it is opened as it is and only given its store. */
async function abrir(version?: number): Promise<IDBDatabase | null> {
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
  return abrir(database.version + 1);
}

/** A database that never answers must not keep the app from starting. */
function conLimite<T>(promise: Promise<T>): Promise<T | null> {
  return Promise.race([promise, new Promise<null>((resolve) => setTimeout(() => resolve(null), OPENING_LIMIT))]);
}
