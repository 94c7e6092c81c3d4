import type { ReservasSinRespuesta } from '@core/models/citas-model.service';
import { Estancia, RESERVAS } from '@core/session/estancia';

/** People load the page again when something fails. What a booking is looked for by outlasts that, and nothing else of it. */
export function guardar(reservas: ReservasSinRespuesta): void {
  if (!reservas.size) return;
  const datos = [...reservas].map(([clave, { huecos, enviada }]) => [
    clave,
    { huecos: huecos.map(({ identificador, fechaHora }) => ({ identificador, fechaHora })), enviada },
  ]);
  sessionStorage.setItem(RESERVAS, JSON.stringify({ estancia: Estancia.actual(), datos }));
}

/** Those of the same person. */
export function recuperar(reservas: ReservasSinRespuesta): void {
  const guardadas = JSON.parse(sessionStorage.getItem(RESERVAS) ?? 'null');
  sessionStorage.removeItem(RESERVAS);
  if (!guardadas || guardadas.estancia !== Estancia.actual()) return;
  for (const [clave, datos] of guardadas.datos) reservas.set(clave, datos);
}
