import { madridTime } from '@core/texts/madrid';

/** Letters that are compared without their accents. Every other character is compared as it is. */
const LETRAS: readonly [RegExp, string][] = [
  [/[àáâãäå]/g, 'a'],
  [/æ/g, 'ae'],
  [/ç/g, 'c'],
  [/[èéêë]/g, 'e'],
  [/[ìíîï]/g, 'i'],
  [/ñ/g, 'n'],
  [/[òóôõö]/g, 'o'],
  [/œ/g, 'oe'],
  [/[ùúûűü]/g, 'u'],
  [/[ýÿ]/g, 'y'],
];

export const StringUtils = {
  /** For comparing texts: in lower case and without accents. */
  removeTildes: (text: string): string => LETRAS.reduce((plain, [letras, letra]) => plain.replace(letras, letra), text.toLowerCase()),

  FirstLetterUppercase: (text: string): string => text.charAt(0).toUpperCase() + text.slice(1),

  /** Removes "(word)": descriptions of reports name the program in which they were written. */
  RemoveStringWord: (text: string): string => text.replace(/\s*\(word\)/i, ''),

  /** The day in Madrid as "YYYY-MM-DD", the format of date inputs. */
  formatDate(instante: number | Date): string {
    const { year, month, day } = madridTime(instante);
    return [String(year).padStart(4, '0'), String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-');
  },

  getParamFromUrl: (name: string): string | null => new URLSearchParams(location.search).get(name),

  getKelnuFromUrl: (): string => /\?kelnu=([^&]*)/.exec(location.href)?.[1] ?? '',
};
