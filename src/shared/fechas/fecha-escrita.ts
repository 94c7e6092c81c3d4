import { computed, inject } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { instanteMadrid } from '@core/texts/madrid';
import type { Escritura } from '../formularios/escritura';
import { sumarDias } from './dias';
import { DateTimeZonePipe } from './fechas.pipes';

/** Without a first or a last one, any day will do. */
export interface Limites {
  desde?: number | null;
  hasta?: number | null;
}

/** The day that somebody has written, if it may be given; else whether it is one at all. */
export interface Lectura {
  dia: number | null;
  fuera: boolean;
}

/**
 * Reads a date as people write it: whatever stands between the numbers, or nothing; with the year first or last, in the order of
 * the language where that cannot be seen; and without its century, if one of the last two gives a day that may be given.
 */
export function leerFecha(texto: string, idioma: Idioma, { desde, hasta }: Limites = {}): Lectura {
  const dias = partes(texto.match(/\d+/g) ?? [], idioma).flatMap(diasDe);
  const dia = dias.find((dia) => dia >= sumarDias(desde ?? dia) && dia <= (hasta ?? Infinity)) ?? null;
  return { dia, fuera: dia === null && dias.length > 0 };
}

/** Year, month and day: in two ways where eight figures in a row may mean either. */
function partes(numeros: readonly string[], idioma: Idioma): string[][] {
  const anioPrimero = numeros[0]?.length === 4 || (idioma === 'eu' && numeros.at(-1)?.length !== 4);
  if (numeros.length === 3) return [anioPrimero ? [...numeros] : [...numeros].reverse()];
  const [todo = ''] = numeros.length === 1 ? numeros : [];
  const cortar = (...cortes: number[]) => [todo.slice(0, cortes[0]), todo.slice(cortes[0], cortes[1]), todo.slice(cortes[1])];
  if (todo.length === 8) return [cortar(2, 4).reverse(), cortar(4, 6)];
  return todo.length === 6 ? [idioma === 'eu' ? cortar(2, 4) : cortar(2, 4).reverse()] : [];
}

function diasDe([year, month, day]: readonly string[]): number[] {
  const anios = year.length === 2 ? [`20${year}`, `19${year}`] : year.length === 4 && year > '1800' ? [year] : [];
  return anios.map((anio) => instanteMadrid(+anio, +month, +day)).filter((dia) => dia != null);
}

/** A birth date, as a field asks for it and reads it. On a phone the device has a picker of its own. */
export function fechaNacimiento(conTeclado = false) {
  const [i18n, fecha] = [inject(I18nService), inject(DateTimeZonePipe)];
  const enLaApp = !conTeclado && inject(EnvService).isPhoneApp();
  /** Null for what is no date, and for a day to come. */
  const leer = (texto: string) => leerFecha(texto, i18n.getCurrentLanguage(), { hasta: Date.now() }).dia;
  const escritura: Escritura = { leer: (texto) => fecha.transform(leer(texto)) || texto, completa: () => false, alSalir: true };
  return {
    leer,
    tipo: enLaApp ? ('date' as const) : ('text' as const),
    escritura: enLaApp ? undefined : escritura,
    marcador: computed(() => (enLaApp ? '' : i18n.getCurrentLanguage() === 'eu' ? 'yyyy/mm/dd' : 'dd/mm/yyyy')),
  };
}
