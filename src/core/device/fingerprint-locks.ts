import { FingerprintAuthPlugin, FingerprintPlugin } from '../plugins/fingerprint.plugin';
import { TouchIdPlugin } from '../plugins/touch-id.plugin';

/** Both the namespace of the secure storage and the app's name in the phone's key store. */
export const VLM = 'VLM';

/** The error when the phone still has the password: the patient has changed their mind, or the phone does not recognise a wet finger. */
export const CANCELLED = 'cancelled';

/** A way to keep a password behind a finger or a face. The secure storage keeps the text that `lock` returns. */
export interface PasswordLock {
  lock(kelnu: string, password: string): Promise<string>;
  /** @param read reads the text that `lock` returned */
  unlock(kelnu: string, read: () => Promise<string | null>): Promise<string | null>;
  forget?(kelnu: string): Promise<void>;
}

/**
 * The phone asks for the finger or the face. The secure storage holds the password itself, so a refusal never means that the
 * password is gone.
 */
const askingLock = (ask: () => Promise<void>): PasswordLock => ({
  lock: async (_, password) => ask().then(() => password),
  unlock: async (_, read) =>
    ask()
      .catch(() => Promise.reject(CANCELLED))
      .then(read),
});

export const iosLock = (mensaje: () => string) => askingLock(() => TouchIdPlugin.verify(mensaje()));

export const aioLock = (titulo: () => string, cancelar: () => string) => askingLock(() => FingerprintPlugin.show(titulo(), cancelar()));

/** The phone turns the password into a token, and needs the finger to turn it back. The secure storage holds the token. */
export function encryptingLock(idioma: () => string): PasswordLock {
  const request = (username: string) => ({ clientId: VLM, username, locale: idioma(), disableBackup: true as const });
  // FINGERPRINT_ERROR comes after too many tries, or when nobody has touched the sensor. Every other error means that the
  // phone's key is gone.
  const failure = (error: unknown) => Promise.reject(/FINGERPRINT_(CANCELLED|ERROR)/.test(String(error)) ? CANCELLED : error);
  return {
    lock: (kelnu, password) => FingerprintAuthPlugin.encrypt({ ...request(kelnu), password }),
    async unlock(kelnu, read) {
      const token = await read();
      return token && FingerprintAuthPlugin.decrypt({ ...request(kelnu), token }).catch(failure);
    },
    forget: (kelnu) => FingerprintAuthPlugin.delete(VLM, kelnu),
  };
}
