/** Returns undefined for a text that is not an address. iOS 16 has neither `URL.parse` nor `URL.canParse`. */
export function parseUrl(text: string, base: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}
