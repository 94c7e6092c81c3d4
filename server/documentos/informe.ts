/*
 * Builds the sample PDF for a patient, or fails on purpose when the request carries one of the ids
 * listed below. Those ids are looked for first, so they win over the normal document whatever the
 * title or text. Otherwise the language is chosen, and each sheet gets the patient's line, its own
 * page number and the caller's paragraphs.
 */
import { Documento, Refusal, type Call } from '../world/call';
import { documentoPdf } from './pdf';

/** Ids of documents that cannot be shown. Every document operation accepts them. */
const AVERIAS: Readonly<Record<string, () => Documento>> = {
  danado: () => new Documento('%PDF-1.7 y nada que se pueda leer'),
  restringido: () => {
    throw new Refusal(403, 'Prohibido', { detail: 'Este documento solo se puede consultar en tu centro de salud.' });
  },
  perdido: () => {
    throw new Refusal(500, 'Error interno');
  },
};

/** A document about the patient, in the language that the request names. */
export function informe({ paciente, path, query }: Call, titulo: string, texto: readonly string[] = [], hojas = 1): Documento | Promise<Documento> {
  // Looks at the values and ignores the parameter names, so an operation may call its document id
  // anything.
  const averia = [...query.values()].find((value) => value in AVERIAS);
  if (averia) return AVERIAS[averia]();
  // One match in either parameter or in a path segment is enough, in capitals or not; otherwise
  // the text is Spanish.
  const euskaraz = [query.get('language'), query.get('idioma'), ...path].some((idioma) => idioma?.toLowerCase() === 'eu');
  const { nombre, apellido1, apellido2, kelnu } = paciente.datos;
  const persona = `${euskaraz ? 'Pazientea' : 'Paciente'}: ${nombre} ${apellido1} ${apellido2} · KELNU ${kelnu}`;
  const pagina = (i: number) => `${euskaraz ? 'Dokumentuaren orria' : 'Página del documento'}: ${i + 1}`;
  return documentoPdf(
    titulo,
    Array.from({ length: hojas }, (_, i) => ({ titulo, texto: [persona, pagina(i), ...texto] })),
  );
}
