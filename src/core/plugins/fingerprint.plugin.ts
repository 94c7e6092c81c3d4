/**
 * Wraps two fingerprint plugins in promises: one only confirms a finger, the other ties a password
 * to it. For the second, `encrypt` yields a token that the caller keeps and later hands to
 * `decrypt`, with the same client and user, to get the password back. Neither object stores
 * anything itself.
 */
type Fail = (error: unknown) => void;

interface Request {
  clientId: string;
  username: string;
  locale: string;
  disableBackup: true;
  /**
   * Both are optional because one type serves both directions: the password goes in to encrypt,
   * the token to decrypt.
   */
  password?: string;
  token?: string;
}

declare global {
  interface Window {
    /** Asks for a finger. */
    Fingerprint?: {
      isAvailable(success: () => void, fail: Fail): void;
      show(
        options: { title: string; cancelButtonTitle: string; disableBackup: true; confirmationRequired: false },
        success: () => void,
        fail: Fail,
      ): void;
    };
    /** Asks for a finger, and uses it to turn a password into a token and back. */
    FingerprintAuth?: {
      isAvailable(success: (answer: { isAvailable: boolean; hasEnrolledFingerprints: boolean }) => void, fail: Fail): void;
      encrypt(request: Request, success: (answer: { token: string }) => void, fail: Fail): void;
      decrypt(request: Request, success: (answer: { withFingerprint?: boolean; password?: string }) => void, fail: Fail): void;
      delete(request: Pick<Request, 'clientId' | 'username'>, success: () => void, fail: Fail): void;
    };
  }
}

/** Android: the prompt for a finger. */
export const FingerprintPlugin = {
  // If the plugin is missing, the `!` does not help at run time, but the error is thrown inside
  // the promise's executor and so becomes a rejection.
  isAvailable: () => new Promise<void>((resolve, reject) => window.Fingerprint!.isAvailable(resolve, reject)),
  show: (title: string, cancelButtonTitle: string) =>
    new Promise<void>((resolve, reject) =>
      window.Fingerprint!.show({ title, cancelButtonTitle, disableBackup: true, confirmationRequired: false }, resolve, reject),
    ),
};

/** Android: encryption with a finger. Not every phone has it. */
export const FingerprintAuthPlugin = {
  // Resolves with false, rather than rejecting, when the phone has the sensor but no finger is
  // enrolled.
  isReady: () =>
    new Promise<boolean>((resolve, reject) =>
      window.FingerprintAuth!.isAvailable(({ isAvailable, hasEnrolledFingerprints }) => resolve(isAvailable && hasEnrolledFingerprints), reject),
    ),
  encrypt: (request: Request) =>
    new Promise<string>((resolve, reject) => window.FingerprintAuth!.encrypt(request, ({ token }) => resolve(token), reject)),
  // An answer counts only if a finger was used and the password is not empty. Otherwise the
  // promise rejects without a reason, so callers must not read a message from the error.
  decrypt: (request: Request) =>
    new Promise<string>((resolve, reject) =>
      window.FingerprintAuth!.decrypt(
        request,
        ({ withFingerprint, password }) => (withFingerprint && password ? resolve(password) : reject()),
        reject,
      ),
    ),
  delete: (clientId: string, username: string) =>
    new Promise<void>((resolve, reject) => window.FingerprintAuth!.delete({ clientId, username }, resolve, reject)),
};
