import { of, switchMap, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { AppConstants } from '../config/app-constants';
import type { EnvService } from '../config/env.service';
import { StorageService } from '../storage/storage.service';
import { PkceUtils } from './pkce-utils';

interface ZelkaConfig {
  redirectUrl: string;
  scope: string;
  responseType: string;
}

/** The returned code, and the secrets that prove that this browser has asked for it. The server exchanges them for a token. */
export interface CodeFlowData {
  accessCode: string;
  nonce: string | null;
  codeVerifier: string | null;
}

const KEYS = { nonce: 'nonceVLM', verifier: 'codeVerifierVLM', state: 'authStateControlVLM' };

/** Marks the history entry to which the identity server has returned. */
const RETURNED = 'retorno';

const store = (key: string, value: string) => StorageService.setItem(key, value);

/** Returns a stored value and deletes it, because each value is for one attempt only. */
function take(key: string): string | null {
  const value = StorageService.getItem<string>(key);
  void StorageService.setItem(key, '');
  return value;
}

/** The sign-in at the identity server: an authorization code, protected by PKCE, a state and a nonce. */
export const OidcCodeFlowUtils = {
  /** The address of the sign-in. Each address is for one attempt, because it contains new secrets. */
  getZELKAUrl(env: EnvService): Observable<string> {
    if (environment.emuleBackend) return of('');
    return OidcCodeFlowUtils.createUrlCodeFlowAuthorize(AppConstants.zelka, env.getUrlApp(), env.getZELKAEndpoint(), env.getZELKAClientId());
  },

  /** An address for one attempt. Its secrets are stored for the return. Empty when no address can be made. */
  createUrlCodeFlowAuthorize(config: ZelkaConfig, appBase: string, endpoint: string, clientId: string): Observable<string> {
    if (!PkceUtils.canDigest() || !endpoint || !clientId) return of('');
    const [state, nonce, verifier] = [40, 40, 67].map(PkceUtils.createRandom);
    return PkceUtils.generateCodeChallenge(verifier).pipe(
      switchMap(async (challenge) => {
        // The browser leaves the page at once, and unfinished writes would be lost.
        await Promise.all([store(KEYS.nonce, nonce), store(KEYS.verifier, verifier), store(KEYS.state, state)]);
        return OidcCodeFlowUtils.createAuthorizeUrl(challenge, nonce, state, config, appBase, endpoint, clientId);
      }),
    );
  },

  createAuthorizeUrl(
    challenge: string,
    nonce: string,
    state: string,
    config: ZelkaConfig,
    appBase: string,
    endpoint: string,
    clientId: string,
  ): string {
    const [address, query] = endpoint.split(/\?(.*)/s);
    const params = new Map([...new URLSearchParams(query ?? '')]);
    params.set('client_id', clientId);
    const ours = {
      redirect_uri: appBase + config.redirectUrl,
      response_type: config.responseType,
      scope: config.scope,
      nonce,
      state,
      code_challenge: challenge,
      code_challenge_method: 'S256',
      prompt: 'login',
    };
    for (const [key, value] of Object.entries(ours)) params.set(key, value);
    return `${address}?${[...params].map((pair) => pair.map(encodeURIComponent).join('=')).join('&')}`;
  },

  /**
   * Reads the identity server's answer from the address, and removes it there: after a reload, the app would try it again and
   * fail. `repeated` is true after such a reload, when nobody has signed in yet. It ends when the first page opens.
   */
  takeReturn(): { code: string | null; state: string | null; error: string | null; repeated: boolean } {
    const address = new URL(location.href);
    const [code, state, error] = ['code', 'state', 'error', 'error_description'].map((name) => {
      const value = address.searchParams.get(name);
      address.searchParams.delete(name);
      return value;
    });
    const repeated = !!history.state?.[RETURNED];
    if (code || state || error) history.replaceState({ [RETURNED]: true }, '', address);
    return { code, state, error, repeated };
  },

  /** True when the return belongs to our own last attempt. An empty state never does. */
  checkAuthState(returned: string | null): boolean {
    const stored = take(KEYS.state);
    return !!returned && returned === stored;
  },

  takeCodeFlowData: (accessCode: string): CodeFlowData => ({ accessCode, codeVerifier: take(KEYS.verifier), nonce: take(KEYS.nonce) }),
};
