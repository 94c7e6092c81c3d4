interface Payload {
  nbf: number;
  exp: number;
  [claim: string]: unknown;
}

/** Reads a token's payload. Nobody here judges its signature: that is the server's affair. */
export const JwtHelper = {
  decodeToken(token: string): Payload | false {
    try {
      const base64 = token.split('.')[1].replace(/-/g, '+').replace(/_/g, '/');
      const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
      return JSON.parse(new TextDecoder().decode(bytes));
    } catch {
      return false;
    }
  },

  /** A text that is no token has expired. */
  isTokenExpired(token: string): boolean {
    const payload = JwtHelper.decodeToken(token);
    return !payload || payload.exp * 1000 <= Date.now();
  },

  /** Milliseconds until a token that was stored earlier is due for its renewal, a minute before it ends. */
  getTokenDelay(token: string): number {
    const payload = JwtHelper.decodeToken(token);
    return payload ? payload.exp * 1000 - Date.now() - 60_000 : 0;
  },
};
