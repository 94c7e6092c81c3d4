/** Phrases that say nothing: a browser, a framework or a web server puts them where the service sent no words of its own. */
const SIN_PALABRAS = [
  '',
  'OK',
  'Unknown Error',
  'Bad Request',
  'Forbidden',
  'Not Found',
  'Conflict',
  'Internal Server Error',
  'Bad Gateway',
  'Service Unavailable',
  'Service Temporarily Unavailable',
  'Too Many Requests',
  'Gateway Timeout',
  'Gateway Time-out',
  'Request Timeout',
  'Request Time-out',
];

/** What the service says in the status line of a failed request, which some screens show; empty when it says nothing, or there is no reply. */
export function fraseEstado(error: unknown): string {
  const frase = String((error as { statusText?: string } | null)?.statusText ?? '').trim();
  return SIN_PALABRAS.includes(frase) ? '' : enUtf8(frase);
}

/** Browsers take each byte for a letter, also where the server has written two for an accented one. */
function enUtf8(frase: string): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(frase, (letra) => letra.charCodeAt(0)));
  } catch {
    return frase;
  }
}
