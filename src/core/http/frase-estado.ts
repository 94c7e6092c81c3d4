/** Phrases without information. A browser, a framework or a web server adds them when the service sends no text of its own. */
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

/**
 * Returns the service's own text from the status line of a failed request, because some screens show it. Empty when there is
 * no such text, or no reply.
 */
export function fraseEstado(error: unknown): string {
  const frase = String((error as { statusText?: string } | null)?.statusText ?? '').trim();
  return SIN_PALABRAS.includes(frase) ? '' : enUtf8(frase);
}

/** Browsers read each byte as one letter, even when the server has written an accented letter as two bytes. */
function enUtf8(frase: string): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(frase, (letra) => letra.charCodeAt(0)));
  } catch {
    return frase;
  }
}
