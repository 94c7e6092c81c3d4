import type { Site } from './velmora';

/** The ways in which a request fails. The 403 comes last, because it leads home once it is read. */
export const AVERIAS = ['cut connection', 500, 409, 403] as const;
export type Averia = (typeof AVERIAS)[number];

/**
 * Makes the next request to an operation fail.
 * @returns the server's words, if the app shows them in one place for all pages; nothing if the page itself must report the
 * failure
 */
export async function averiar(velmora: Site, operacion: string, averia: Averia): Promise<string | undefined> {
  const detail = averia === 403 || averia === 409 ? 'Ahora no puede ser.' : undefined;
  if (averia === 'cut connection') await velmora.page.route(`**/${operacion}*`, (route) => route.abort(), { times: 1 });
  else velmora.answer(operacion, { status: averia, body: detail && { detail }, times: 1 });
  return detail;
}

/** What a missing value leaves in a text. */
export const RASTRO_DE_NULO = /null|undefined|NaN|1970/;
