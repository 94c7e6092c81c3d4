/**
 * Puts promises around a key-value store that is opened under a namespace. The constructor is
 * private, so outside code gets an instance from `open`, which resolves only after the store
 * reports success.
 */
type Success<T> = (value: T) => void;
type Fail = (error: unknown) => void;

interface SecureStorage {
  get(success: Success<string>, fail: Fail, key: string): void;
  set(success: Success<string>, fail: Fail, key: string, value: string): void;
  remove(success: Success<string>, fail: Fail, key: string): void;
}

declare global {
  interface Window {
    SecureStorage?: new (success: () => void, fail: Fail, namespace: string) => SecureStorage;
  }
}

/** The phone's encrypted storage. */
export class SecureStoragePlugin {
  private constructor(private readonly storage: SecureStorage) {}

  static open(namespace: string): Promise<SecureStoragePlugin> {
    return new Promise((resolve, reject) => {
      // The callback reads `storage`, so it must run after the constructor has returned; during
      // construction the constant is not yet assigned, and reading it would throw.
      const storage: SecureStorage = new window.SecureStorage!(() => resolve(new SecureStoragePlugin(storage)), reject, namespace);
    });
  }

  get = (key: string) => new Promise<string>((resolve, reject) => this.storage.get(resolve, reject, key));
  set = (key: string, value: string) => new Promise<string>((resolve, reject) => this.storage.set(resolve, reject, key, value));
  remove = (key: string) => new Promise<string>((resolve, reject) => this.storage.remove(resolve, reject, key));
}
