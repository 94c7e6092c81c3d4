import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';

/**
 * The reading that the list hands to the page that is being built; null for whoever comes another way.
 * @param texto a value as it is shown: what the patient does not touch must not look changed
 */
export function tomaDeRuta(texto: (dgp: Dgp) => string): TomaPorCodigo | null {
  const toma = inject(Router).currentNavigation()?.extras.info as TomaPorCodigo | undefined;
  if (!toma) return null;
  const valores = Object.entries(toma.dgps).map(([codigo, { id, value, created, updated, tipoAlarma, idMensaje }]) => [
    codigo,
    { id, codigo, value: texto({ codigo, value }), created, updated, tipoAlarma, idMensaje },
  ]);
  return { created: toma.created, updated: toma.updated, dgps: Object.fromEntries(valores) };
}
