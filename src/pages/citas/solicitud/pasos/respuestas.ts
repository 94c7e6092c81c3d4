import { signal, type WritableSignal } from '@angular/core';
import { TipoRequisito, type Requisito } from '@core/api/citas/citas-solicitud.records';
import { madridTime } from '@core/texts/madrid';
import { translationMarker as t } from '@core/texts/translation-marker';
import { telefono } from '@shared/formularios/escritura';
import { esTelefono } from '@shared/formularios/validadores';
import { StringUtils } from '@shared/textos/string-utils';

/** A question of a service, and the patient's answer so far: a text, whether the checkbox is ticked, or a day. */
export interface Pregunta {
  readonly requisito: Requisito;
  readonly respuesta: WritableSignal<string | boolean | number | null>;
}

/** The questions as the patient first sees them. The telephone on record is filled in, and then counts as an answer like any other. */
export function preguntasDe(requisitos: readonly Requisito[], registrado: string | null | undefined): Pregunta[] {
  const primera = ({ tipoRequisito, tipoCampo, valor }: Requisito) => {
    if (tipoRequisito === TipoRequisito.Check) return String(valor) === 'true';
    if (tipoCampo === 'Fecha') return null;
    return tipoCampo === 'Telefono' ? telefono.leer(registrado ?? '') : (valor ?? '');
  };
  return requisitos.map((requisito) => ({ requisito, respuesta: signal(primera(requisito)) }));
}

/**
 * The answer as it is sent with the booking. The web and the phone app each write a day in their own format, and the health
 * centre reads both.
 */
export function respondido({ requisito, respuesta }: Pregunta, esMovil: boolean): Requisito {
  const valor = respuesta();
  if (requisito.tipoCampo !== 'Fecha') return { ...requisito, valor: valor as Requisito['valor'] };
  if (!valor) return { ...requisito, valor: '', datePicker: null };
  const { year, month, day } = madridTime(Number(valor));
  const texto = StringUtils.formatDate(Number(valor));
  return {
    ...requisito,
    ...(esMovil ? { valor: texto, datePicker: texto } : { valor: `${day}-${month}-${year}`, datePicker: { year, month, day } }),
  };
}

/** Checkboxes that follow one another form one field with one error text. Every other question is a field of its own. */
export function agrupar(preguntas: readonly Pregunta[]): Pregunta[][] {
  const grupos: Pregunta[][] = [];
  preguntas.forEach((pregunta, i) => {
    const sigue = [pregunta, preguntas[i - 1]].every((otra) => otra?.requisito.tipoRequisito === TipoRequisito.Check);
    if (sigue) grupos.at(-1)!.push(pregunta);
    else grupos.push([pregunta]);
  });
  return grupos;
}

/** A field of an unknown kind cannot be filled in, so it never has an error. */
export function faltaDe({ tipoRequisito, tipoCampo }: Requisito, valor: unknown): string | null {
  if (valor) return tipoCampo === 'Telefono' && !esTelefono(String(valor)) ? t('El teléfono no es válido') : null;
  return tipoRequisito === TipoRequisito.Text && ['Telefono', 'Libre', 'Fecha'].includes(tipoCampo ?? '') ? t('Este campo es obligatorio') : null;
}

export const hayObservaciones = (requisitos: readonly Requisito[]) =>
  requisitos.some(({ tipoRequisito, descripcion }) => tipoRequisito === TipoRequisito.TextOptional && descripcion.includes('Observaciones'));

/** All free text of an appointment shares 255 characters with the service's name and with the words before the answers. */
export function maximoObservaciones(requisitos: readonly Requisito[], descripcion = ''): number {
  const conTelefono = requisitos.some(({ tipoCampo }) => tipoCampo === 'Telefono');
  const quedan = 255 - (descripcion.length + 2) - (conTelefono ? 34 : hayObservaciones(requisitos) ? 20 : 0);
  return Math.max(0, Math.min(200, quedan));
}
