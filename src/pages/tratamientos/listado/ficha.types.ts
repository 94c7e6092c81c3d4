import { inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { DateTimeZonePipe, type Instante } from '@shared/fechas/fechas.pipes';

/** A text or a number as the server sent it, or lines that a screen keeps behind an icon. On paper these stand under one another. */
export type Valor = string | number | null | undefined | { trasIcono: readonly string[] };

/** Where a fact is told, and how that place writes days and fixed texts. */
export interface Medio {
  en: 'tabla' | 'tarjeta' | 'papel';
  /** Without a pattern, in the order of the language. */
  dia: (instante: Instante, patron?: string) => string;
  texto: (clave: string) => string;
}

/** One fact about each record of a list: a column of its table, and a line of its card on a phone. */
export interface Dato<T> {
  /** The column's head, and the head that it shares with its neighbours. */
  columna: string;
  grupo?: string;
  /** The column's head on paper, where it is another. */
  papel?: string;
  /** How its cells stand on paper. */
  clase?: 'centrada' | 'con-fechas';
  /** What stands before the value on a card. */
  linea?: string;
  valor: (registro: T, medio: Medio) => Valor;
}

/** How the records of a list are told, wherever that is. */
export interface Ficha<T> {
  /** The medicine comes first, and names the card. */
  nombre: (registro: T, medio: Medio) => string | null;
  estado?: (registro: T) => number;
  datos: readonly Dato<T>[];
}

/** Called where services can be injected. */
export function medio(en: Medio['en']): Medio {
  const fecha = inject(DateTimeZonePipe);
  const i18n = inject(I18nService);
  return { en, dia: (instante, patron) => fecha.transform(instante, patron), texto: (clave) => i18n.instant(clave) };
}

/** What stands behind an icon, when the value is more than a text. */
export const lineas = (valor: Valor): readonly string[] | null => (typeof valor === 'object' && valor ? valor.trasIcono : null);

/** 0 is something that is known. */
export const hayDato = (valor: Valor): boolean => valor === 0 || !!(lineas(valor)?.length ?? valor);
