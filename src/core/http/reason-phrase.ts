/** Phrases without information. A browser, a framework or a web server adds them when the service sends no text of its own. */
const EMPTY_PHRASES = [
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
export function reasonPhrase(error: unknown): string {
  const phrase = String((error as { statusText?: string } | null)?.statusText ?? '').trim();
  return EMPTY_PHRASES.includes(phrase) ? '' : asUtf8(phrase);
}

/** Browsers read each byte as one letter, even when the server has written an accented letter as two bytes. */
function asUtf8(phrase: string): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(phrase, (letter) => letter.charCodeAt(0)));
  } catch {
    return phrase;
  }
}
