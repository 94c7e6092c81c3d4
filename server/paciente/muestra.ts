import type { Paciente } from '../world/personas';

/** A text that runs a script if a page takes it for HTML. */
export const MALICIA = '<img src=x onerror="window.pwned = true"><script>window.pwned = true</script>';

/** A text in a test person's record. One test person has texts that try to run scripts. */
export const escrito = ({ id }: Paciente, texto: string) => (id === 'hostil' ? texto + MALICIA : texto);

/**
 * The entries of a list that the health service holds about a test person: none, one or all.
 * @param textos fields that a page shows, and whose text a person may have written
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
