import type { EnvService } from '../config/env.service';

const START = '?accion=videoconsulta&';

/** Returns the "name=value" parts of a link to a consultation, or null when the app was opened in another way. */
export function readVideoLink(query: string, env: EnvService): string[] | null {
  if (query.startsWith(START)) return query.slice(START.length).split('&');
  return env.getENV() === 'phoneapp-qxvideo' ? [] : null;
}
