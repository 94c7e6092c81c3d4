/*
 * Plays the sign-in side of an authorization code flow with PKCE. `authorize` usually runs twice
 * for one sign-in: first it shows the test people as links, then the chosen link repeats the same
 * request with a `persona` added, which yields a code and the way back. The person, nonce and
 * challenge wait in `codes` until `redeem` takes them out for the caller to use.
 */
import { randomBytes } from 'node:crypto';
import { personas } from './personas';

/** An authorization request that a person has answered. */
interface Granted {
  persona: string;
  nonce: string;
  challenge: string;
}

/** The identity server: checks what the app asks, offers the test people, and gives a code that works once. */
export class Identity {
  private readonly codes = new Map<string, Granted>();

  /** Without a chosen person, returns the page with the choice. With one, returns the address to go back to. */
  authorize(query: URLSearchParams, origin: string): { page: string } | { location: string } {
    const fault = faultOf(query, origin);
    if (fault) return { page: html(`<h1>Solicitud no válida</h1><p>${fault}</p>`) };
    const persona = query.get('persona');
    if (!persona) return { page: chooser(query) };
    const code = randomBytes(16).toString('hex');
    // `faultOf` has matched nonce, challenge and state against patterns that an empty value fails,
    // so none of the three can be null here.
    this.codes.set(code, { persona, nonce: query.get('nonce')!, challenge: query.get('code_challenge')! });
    return { location: `${query.get('redirect_uri')}?${new URLSearchParams({ code, state: query.get('state')! })}` };
  }

  redeem(code: string): Granted | undefined {
    const granted = this.codes.get(code);
    // Read first, then deleted: a second call with the same code gets undefined.
    this.codes.delete(code);
    return granted;
  }
}

function faultOf(query: URLSearchParams, origin: string): string | undefined {
  const expected: Record<string, string | RegExp> = {
    client_id: 'vlm',
    redirect_uri: `${origin}/Velmora/index.aspx`,
    response_type: 'code',
    scope: 'openid profile roles introspectionapi holder offline_access',
    nonce: /^[0-9a-f]{34}\w{7}$/,
    state: /^[0-9a-f]{34}\w{7}$/,
    code_challenge: /^[\w-]{43}$/,
    code_challenge_method: 'S256',
    prompt: 'login',
  };
  // Gives the name of the first parameter that differs, or undefined when all match. Parameters
  // not listed, such as `persona`, are ignored, so the chooser's links pass too.
  return Object.entries(expected).find(([name, wanted]) => {
    const value = query.get(name) ?? '';
    return wanted instanceof RegExp ? !wanted.test(value) : value !== wanted;
  })?.[0];
}

function chooser(query: URLSearchParams): string {
  const links = personas.map(({ id, para, datos }) => {
    const name = [datos.nombre, datos.apellido1].join(' ').replace(/</g, '&lt;');
    return `<li><a href="?${new URLSearchParams([...query, ['persona', id]])}"><b>${name}</b> <code>${id}</code><br>${para}</a></li>`;
  });
  return html(`<h1>¿Quién entra?</h1><ul>${links.join('')}</ul>`);
}

const html = (content: string) => `<!doctype html><html lang="es"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>ZELKA</title><style>
body{font:16px/1.5 system-ui;max-width:60rem;margin:2rem auto;padding:0 1rem;color:#1f2a30;background:#f6f8f8}
ul{list-style:none;padding:0;display:grid;grid-template-columns:repeat(auto-fill,minmax(17rem,1fr));gap:.75rem}
a{display:block;height:100%;box-sizing:border-box;padding:.75rem 1rem;background:#fff;border:1px solid #d5dedf;border-radius:.5rem;color:inherit;text-decoration:none}
a:hover,a:focus{border-color:#0066a0}code{color:#5a6b70}</style>${content}</html>`;
