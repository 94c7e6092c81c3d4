import type { Site } from './velmora';

/** How a request goes wrong. A 403 comes last: once it is read, it leads home. */
export const AVERIAS = ['cut connection', 500, 409, 403] as const;
export type Averia = (typeof AVERIAS)[number];

/**
 * The next request to an operation goes wrong.
 * @returns the server's words, where the app shows them in one place for all pages; nothing where the page has to tell
 */
export async function averiar(velmora: Site, operacion: string, averia: Averia): Promise<string | undefined> {
  const detail = averia === 403 || averia === 409 ? 'Ahora no puede ser.' : undefined;
  if (averia === 'cut connection') await velmora.page.route(`**/${operacion}*`, (route) => route.abort(), { times: 1 });
  else velmora.answer(operacion, { status: averia, body: detail && { detail }, times: 1 });
  return detail;
}

/** What a value that is not there leaves in a text. */
export const RASTRO_DE_NULO = /null|undefined|NaN|1970/;
