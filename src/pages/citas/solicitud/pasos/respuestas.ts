import { TipoRequisito, type Requisito } from '@core/api/citas/citas-solicitud.records';
import { horaMadrid, instanteMadrid } from '@core/texts/madrid';
import { translationMarker as t } from '@core/texts/translation-marker';
import { esTelefono } from '@shared/formularios/validadores';
import { StringUtils } from '@shared/textos/string-utils';

/** The questions as the patient first meets them: with the telephone on record, which is then an answer like any other. */
export const sinResponder = (requisitos: readonly Requisito[], telefono: string | null | undefined): Requisito[] =>
  structuredClone(requisitos).map((requisito) => (requisito.tipoCampo === 'Telefono' ? { ...requisito, valor: telefono ?? '' } : requisito));

/** Boxes in a row stand together, over what they lack; every other requirement stands alone. */
export function agrupar(requisitos: readonly Requisito[]): Requisito[][] {
  const grupos: Requisito[][] = [];
  requisitos.forEach((requisito, i) => {
    const sigue = [requisito, requisitos[i - 1]].every((otro) => otro?.tipoRequisito === TipoRequisito.Check);
    if (sigue) grupos.at(-1)!.push(requisito);
    else grupos.push([requisito]);
  });
  return grupos;
}

/** A kind of field that we do not know cannot be filled in, and holds nobody back. */
export function faltaDe({ tipoRequisito, tipoCampo }: Requisito, valor: Requisito['valor']): string | null {
  if (valor) return tipoCampo === 'Telefono' && !esTelefono(String(valor)) ? t('El teléfono no es válido') : null;
  return tipoRequisito === TipoRequisito.Text && ['Telefono', 'Libre', 'Fecha'].includes(tipoCampo ?? '') ? t('Este campo es obligatorio') : null;
}

/** How a chosen day travels: the web and the phone app each have their own form, and the health centre reads both. */
export function fechaRequisito(dia: number | null, esMovil: boolean): Pick<Requisito, 'valor' | 'datePicker'> {
  if (!dia) return { valor: '', datePicker: null };
  const { year, month, day } = horaMadrid(dia);
  const texto = StringUtils.formatDate(dia);
  return esMovil ? { valor: texto, datePicker: texto } : { valor: `${day}-${month}-${year}`, datePicker: { year, month, day } };
}

/** The day that an answer holds, as a date field takes it. */
export function diaElegido({ datePicker }: Requisito): number | null {
  if (!datePicker) return null;
  const { year, month, day } = datePicker as { year: number; month: number; day: number };
  const partes = typeof datePicker === 'string' ? datePicker.split('-').map(Number) : [year, month, day];
  return instanteMadrid(partes[0], partes[1], partes[2]);
}

export const hayObservaciones = (requisitos: readonly Requisito[]) =>
  requisitos.some(({ tipoRequisito, descripcion }) => tipoRequisito === TipoRequisito.TextOptional && descripcion.includes('Observaciones'));

/** All free text of an appointment shares 255 characters with the service's name, and with what stands before the answers. */
export function maximoObservaciones(requisitos: readonly Requisito[], descripcion = ''): number {
  const conTelefono = requisitos.some(({ tipoCampo }) => tipoCampo === 'Telefono');
  const quedan = 255 - (descripcion.length + 2) - (conTelefono ? 34 : hayObservaciones(requisitos) ? 20 : 0);
  return Math.max(0, Math.min(200, quedan));
}
