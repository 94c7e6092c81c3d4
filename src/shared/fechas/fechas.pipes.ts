import { formatDate } from '@angular/common';
import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { isDST } from '@core/texts/madrid';
import { StringUtils } from '../textos/string-utils';

/** Milliseconds since 1970, as a number or as text. */
export type Instante = number | string | Date | null | undefined;

/**
 * `fecha | dateTimeZone: 'dd/MM/yyyy HH:mm'`: an instant as Madrid's clock and calendar show it, wherever the device is.
 * Without a pattern it is the day, in the order of the language.
 */
@Pipe({ name: 'dateTimeZone', pure: false })
@Injectable({ providedIn: 'root' })
export class DateTimeZonePipe implements PipeTransform {
  private readonly i18n = inject(I18nService);
  /** The last result. An impure pipe runs at every drawing, and formatting is the slow part. */
  private ultima: { clave: string; texto: string } | undefined;

  transform(instante: Instante, pattern?: string, idioma: Idioma = this.i18n.getCurrentLanguage()): string {
    const milisegundos = Number(instante);
    if (!milisegundos) return '';
    pattern ??= idioma === 'eu' ? 'yyyy/MM/dd' : 'dd/MM/yyyy';
    const clave = `${milisegundos} ${idioma} ${pattern}`;
    if (this.ultima?.clave !== clave) {
      this.ultima = { clave, texto: formatDate(milisegundos, pattern, idioma, isDST(milisegundos)) };
    }
    return this.ultima.texto;
  }
}

export type FormatoFecha = 'long' | 'longWD' | 'medium' | 'short' | 'hour' | 'day' | 'monthTitle';

const FORMATOS: Record<Idioma, Record<FormatoFecha, string>> = {
  es: {
    long: "EEEE, d 'de' LLLL 'de' yyyy",
    longWD: "d 'de' LLLL 'de' yyyy",
    medium: "EEEE, d 'de' LLLL",
    short: "LLLL 'de' yyyy",
    hour: 'HH:mm',
    day: 'd',
    monthTitle: 'MMMM yyyy',
  },
  eu: {
    long: "EEEE, yyyy'(e)ko' LLLL'k' d",
    longWD: "yyyy'(e)ko' LLLL'k' d",
    medium: "EEEE, LLLL'k' d",
    short: "yyyy'(e)ko' LLLL",
    hour: 'HH:mm',
    day: 'd',
    monthTitle: "yyyy'(e)ko' MMMM",
  },
};
const HORA: Record<Idioma, Partial<Record<FormatoFecha, string>>> = {
  es: { long: " 'a las' HH:mm 'h'", longWD: " 'a las' HH:mm 'h'", medium: ", HH:mm'h'" },
  eu: { long: ', HH:mm', longWD: ', HH:mm', medium: ", HH:mm'h'" },
};

/** `fecha | formatDate: 'long' : true`: "Lunes, 7 de junio de 2021 a las 09:30 h", "Astelehena, 2021(e)ko ekainak 7, 09:30". */
@Pipe({ name: 'formatDate', pure: false })
@Injectable({ providedIn: 'root' })
export class FormatDatePipe implements PipeTransform {
  private readonly i18n = inject(I18nService);
  private readonly fecha = new DateTimeZonePipe();

  transform(instante: Instante, formato: FormatoFecha, withHour = false): string {
    const idioma = this.i18n.getCurrentLanguage();
    const texto = this.fecha.transform(instante, FORMATOS[idioma][formato] + ((withHour && HORA[idioma][formato]) || ''), idioma);
    if (formato === 'monthTitle') return texto.toUpperCase();
    return StringUtils.FirstLetterUppercase(idioma === 'eu' ? texto.toLowerCase() : texto);
  }
}
