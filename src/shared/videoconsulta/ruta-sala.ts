import type { Cita } from '@core/api/citas/cita';
import { OrigenVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';

/** `router.navigate(rutaSala(cita))`: from an appointment into its video room. */
export const rutaSala = ({ idCitaVideollamada, idProductoVideollamada, fecha }: Cita) => [
  '/videoconsulta',
  { origen: OrigenVideoconsulta.sala, idCitaOrigen: idCitaVideollamada, idProductoOrigen: idProductoVideollamada, fechaInicio: fecha },
];
