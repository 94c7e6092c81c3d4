import { computed, inject } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { madridInstant } from '@core/texts/madrid';
import type { Escritura } from '../formularios/escritura';
import { sumarDias } from './dias';
import { DateTimeZonePipe } from './fechas.pipes';

/** The first and the last day that may be given. Without them, every day is allowed. */
export interface Limites {
  desde?: number | null;
  hasta?: number | null;
}

/** The day that the patient has written, if it is allowed. Otherwise `fuera` tells whether the text is a day at all. */
export interface Lectura {
  dia: number | null;
  fuera: boolean;
}

/**
 * Reads a date as people write it, with any separator between the numbers or none. The year may come first or last: if the
 * text does not show which, the order of the language decides. The century may be missing, if this century or the last one
 * gives a day that is allowed.
 */
export function leerFecha(texto: string, idioma: Idioma, { desde, hasta }: Limites = {}): Lectura {
  const dias = partes(texto.match(/\d+/g) ?? [], idioma).flatMap(diasDe);
  const dia = dias.find((dia) => dia >= sumarDias(desde ?? dia) && dia <= (hasta ?? Infinity)) ?? null;
  return { dia, fuera: dia === null && dias.length > 0 };
}

/** Year, month and day. Eight digits in a row can mean two dates, so both are given. */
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
  return anios.map((anio) => madridInstant(+anio, +month, +day)).filter((dia) => dia != null);
}

/** How a text field asks for a birth date and reads it. The phone app uses the device's own picker. */
export function fechaNacimiento(conTeclado = false) {
  const [i18n, fecha] = [inject(I18nService), inject(DateTimeZonePipe)];
  const enLaApp = !conTeclado && inject(EnvService).isPhoneApp();
  /** Null for a text that is no date, and for a day in the future. */
  const leer = (texto: string) => leerFecha(texto, i18n.getCurrentLanguage(), { hasta: Date.now() }).dia;
  const escritura: Escritura = { leer: (texto) => fecha.transform(leer(texto)) || texto, completa: () => false, alSalir: true };
  return {
    leer,
    tipo: enLaApp ? ('date' as const) : ('text' as const),
    escritura: enLaApp ? undefined : escritura,
    marcador: computed(() => (enLaApp ? '' : i18n.getCurrentLanguage() === 'eu' ? 'yyyy/mm/dd' : 'dd/mm/yyyy')),
  };
}
