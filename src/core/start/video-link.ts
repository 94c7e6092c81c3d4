import type { EnvService } from '../config/env.service';

const START = '?accion=videoconsulta&';

/** The "name=value" items of the link that asks for a consultation; null when the app was not opened for one. */
export function readVideoLink(query: string, env: EnvService): string[] | null {
  if (query.startsWith(START)) return query.slice(START.length).split('&');
  return env.getENV() === 'phoneapp-qxvideo' ? [] : null;
}
