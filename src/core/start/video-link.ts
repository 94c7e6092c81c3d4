import type { EnvService } from '../config/env.service';

const START = '?accion=videoconsulta&';

/** The "name=value" items of the link that asks for a consultation; null when the app was not opened for one. */
export function readVideoLink(env: EnvService): string[] | null {
  if (location.search.startsWith(START)) return location.search.slice(START.length).split('&');
  return env.getENV() === 'phoneapp-qxvideo' ? [] : null;
}
