import type { Idioma } from '@core/texts/i18n.service';
import { instanteMadrid } from '@core/texts/madrid';

/** How a birth date is written, and how it is read. */
export interface EscrituraFecha {
  tipo: 'text' | 'date';
  marcador: string;
  patron: RegExp;
}

const DIA = '(?<dia>0[1-9]|[12]\\d|3[01])';
const MES = '(?<mes>0[1-9]|1[0-2])';
const ANIO = '(?<anio>[12]\\d{3})';
const FORMATOS: Readonly<Record<Idioma, EscrituraFecha>> = {
  es: { tipo: 'text', marcador: 'dd/mm/yyyy', patron: new RegExp(`^${DIA}/${MES}/${ANIO}$`) },
  eu: { tipo: 'text', marcador: 'yyyy/mm/dd', patron: new RegExp(`^${ANIO}/${MES}/${DIA}$`) },
};
/** What the date input of a device gives. */
const NATIVO: EscrituraFecha = { tipo: 'date', marcador: '', patron: new RegExp(`^(?<anio>\\d{4})-${MES}-${DIA}$`) };

export const formatoFecha = (enLaApp: boolean, idioma: Idioma) => (enLaApp ? NATIVO : FORMATOS[idioma]);

/** Midnight in Madrid on that day, as the server takes it: "0" for no date, and for a day that does not exist. */
export function timestampFecha(texto: string, { patron }: EscrituraFecha): string {
  const partes = patron.exec(texto)?.groups;
  return String((partes && instanteMadrid(Number(partes['anio']), Number(partes['mes']), Number(partes['dia']))) ?? 0);
}
