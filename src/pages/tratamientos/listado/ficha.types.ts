import { inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { DateTimeZonePipe, type Instante } from '@shared/fechas/fechas.pipes';

/** A text or a number from the server, or lines that the screen shows behind an icon. On paper, these lines are one below the other. */
export type Valor = string | number | null | undefined | { trasIcono: readonly string[] };

/** The place where the data shows, and how that place writes dates and fixed texts. */
export interface Medio {
  en: 'tabla' | 'tarjeta' | 'papel';
  /** Without a pattern, the date has the order of the language. */
  dia: (instante: Instante, patron?: string) => string;
  texto: (clave: string) => string;
}

/** One value of each record in a list: a column of the table, and a line of the card on a phone. */
export interface Dato<T> {
  /** The title of the column, and the title that it shares with its neighbours. */
  columna: string;
  grupo?: string;
  /** The title of the column on paper, if it is different. */
  papel?: string;
  /** The style of the cells on paper. */
  clase?: 'centrada' | 'con-fechas';
  /** The text before the value on a card. */
  linea?: string;
  valor: (registro: T, medio: Medio) => Valor;
}

/** The data of a list's records, for every place that shows them. */
export interface Ficha<T> {
  /** The medicine. It comes first, and is the title of the card. */
  nombre: (registro: T, medio: Medio) => string | null;
  estado?: (registro: T) => number;
  datos: readonly Dato<T>[];
}

/** Call this only where services can be injected. */
export function medio(en: Medio['en']): Medio {
  const fecha = inject(DateTimeZonePipe);
  const i18n = inject(I18nService);
  return { en, dia: (instante, patron) => fecha.transform(instante, patron), texto: (clave) => i18n.instant(clave) };
}

/** The lines behind an icon; null when the value is a simple text. */
export const lineas = (valor: Valor): readonly string[] | null => (typeof valor === 'object' && valor ? valor.trasIcono : null);

/** True when there is a value. 0 is a value too. */
export const hayDato = (valor: Valor): boolean => valor === 0 || !!(lineas(valor)?.length ?? valor);
