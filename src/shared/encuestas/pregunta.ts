import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige, siempre, type Campo } from '../formularios/campo';

/** A question of a survey. `N` are the names by which the server knows the answers. */
export interface Pregunta<N extends string = string> {
  titulo: string;
  aclaracion?: string;
  filas: readonly Fila<N>[];
}

/** One choice to make. */
export interface Fila<N extends string = string> {
  campo: N;
  subtitulo?: string;
  /** The texts by the values that are sent. */
  opciones: Readonly<Record<string, string>>;
  /** Replaces the usual error text for a missing choice. */
  falta?: string;
  /** One of the answers (`tras`) asks for an explanation. Without its own label, the explanation uses the question's. */
  detalle?: { campo: N; tras: string; falta: string; etiqueta?: string };
}

export const SI_NO = { r1: t('Sí'), r2: t('No') };
/** 1 to 10, as texts. */
export const ESCALA: Fila['opciones'] = Object.fromEntries(Array.from({ length: 10 }, (_, i) => [i + 1, String(i + 1)]));

/**
 * The fields in the order of the questions. Every question needs an answer; an explanation is needed as soon as the chosen
 * answer asks for it.
 */
export function camposDe<N extends string>(preguntas: readonly Pregunta<N>[]): Record<N, Campo> {
  const campos = {} as Record<N, Campo>;
  for (const { campo: nombre, falta = t('Debes seleccionar una opción'), detalle } of preguntas.flatMap(({ filas }) => filas)) {
    campos[nombre] = campo('', exige(falta));
    if (!detalle) continue;
    const explicado = (texto: string) => texto || campos[nombre].valor() !== detalle.tras;
    campos[detalle.campo] = campo('', exige(detalle.falta, explicado), siempre);
  }
  return campos;
}

export const respuestasDe = <N extends string>(campos: Record<N, Campo>) =>
  Object.fromEntries(Object.entries<Campo>(campos).map(([nombre, { valor }]) => [nombre, valor()])) as Record<N, string>;
