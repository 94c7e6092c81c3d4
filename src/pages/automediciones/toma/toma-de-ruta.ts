import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';

/**
 * The reading that the list hands over in the address; null when there is none. Only its numbers are taken from there.
 * @param texto a value as it is shown: what the patient does not touch must not look changed
 */
export function tomaDeRuta(json: string | null, texto: (dgp: Dgp) => string): TomaPorCodigo | null {
  try {
    const { created, updated, dgps } = JSON.parse(json ?? '') as TomaPorCodigo;
    const valores = Object.entries(dgps).map(([codigo, { id, value, created, updated, tipoAlarma, idMensaje }]) => [
      codigo,
      { id, codigo, value: texto({ codigo, value }), created, updated, tipoAlarma, idMensaje },
    ]);
    return { created, updated, dgps: Object.fromEntries(valores) };
  } catch {
    return null;
  }
}
