export type QueryValues = Readonly<Record<string, string | number | boolean | null | undefined>>;

/**
 * The query of an address: `query({ idCita: 12, language: 'es' })` is "?idCita=12&language=es". Null is sent as an empty
 * value, and an undefined value is left out.
 */
export function query(values: QueryValues): string {
  const pairs = Object.entries(values).filter(([, value]) => value !== undefined);
  return '?' + pairs.map(([name, value]) => `${name}=${encodeURIComponent(String(value ?? '').trim())}`).join('&');
}
