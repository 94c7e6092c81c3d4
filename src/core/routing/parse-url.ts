/** Nothing for a text that is no address. iOS 16 has neither `URL.parse` nor `URL.canParse`. */
export function parseUrl(text: string, base: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}
