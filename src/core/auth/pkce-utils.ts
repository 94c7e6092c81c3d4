import { from, map, type Observable } from 'rxjs';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Random values and digests for a sign-in with an authorization code, as defined in RFC 7636 (S256). */
export const PkceUtils = {
  /** Two hexadecimal digits for each random byte, and then seven letters or digits. So an even length gives one character more. */
  createRandom(length: number): string {
    if (length <= 0) return '';
    const bytes = crypto.getRandomValues(new Uint8Array(Math.floor(((length < 7 ? 10 : length) - 6) / 2)));
    return Array.from(bytes, PkceUtils.toHex).join('') + PkceUtils.randomString(7);
  },

  randomString: (length: number) => Array.from(crypto.getRandomValues(new Uint32Array(length)), (n) => ALPHABET[n % ALPHABET.length]).join(''),

  toHex: (byte: number) => byte.toString(16).padStart(2, '0'),

  /** Browsers have digests only on secure pages. */
  canDigest: () => !!crypto?.subtle,

  generateCodeChallenge: (verifier: string): Observable<string> =>
    from(crypto.subtle.digest('SHA-256', new TextEncoder().encode(verifier))).pipe(
      map((digest) => PkceUtils.base64UrlEncode(new Uint8Array(digest))),
    ),

  base64UrlEncode: (bytes: Uint8Array) =>
    btoa(String.fromCharCode(...bytes))
      .replace(/\+/g, '-')
      .replace(/\//g, '_')
      .replace(/=/g, ''),
};
