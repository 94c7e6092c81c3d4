import type { Paciente } from './call';

/** What the health service holds of a list about a test person: nothing, one entry or everything. */
export function muestra<T>({ id }: Paciente, todo: readonly T[]): T[] {
  if (id === 'vacia' || id === 'pocas') return [];
  return todo.slice(0, id === 'euskera' ? 1 : undefined);
}

/** A text in a test person's record. One of them has texts that try to run scripts. */
export const escrito = ({ id }: Paciente, texto: string) => (id === 'hostil' ? `${texto}<img src="x" onerror="window.pwned = true">` : texto);
