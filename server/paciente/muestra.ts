import type { Paciente } from '../world/personas';

/** A text that runs a script wherever it is taken for HTML. */
export const MALICIA = '<img src=x onerror="window.pwned = true"><script>window.pwned = true</script>';

/** A text in a test person's record. One of them has texts that try to run scripts. */
export const escrito = ({ id }: Paciente, texto: string) => (id === 'hostil' ? texto + MALICIA : texto);

/**
 * What the health service holds of a list about a test person: nothing, one entry or everything.
 * @param textos fields that a page shows, and that somebody may have written
 */
export function muestra<T>(paciente: Paciente, todo: readonly T[], ...textos: (keyof T)[]): T[] {
  const { id } = paciente;
  if (id === 'vacia' || id === 'pocas') return [];
  if (id === 'euskera') return todo.slice(0, 1);
  if (!textos.length) return [...todo];
  return todo.map((elemento) => {
    const escritos = textos.filter((campo) => elemento[campo]).map((campo) => [campo, escrito(paciente, String(elemento[campo]))]);
    return { ...elemento, ...Object.fromEntries(escritos) };
  });
}
