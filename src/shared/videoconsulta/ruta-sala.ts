import type { Cita } from '@core/api/citas/cita';
import { OrigenVideoconsulta } from '@core/config/app-constants';

/** `router.navigate(rutaSala(cita))`: leads from an appointment to its video room. */
export const rutaSala = ({ idCitaVideollamada, idProductoVideollamada, fecha }: Cita) => [
  '/videoconsulta',
  { origen: OrigenVideoconsulta.sala, idCitaOrigen: idCitaVideollamada, idProductoOrigen: idProductoVideollamada, fechaInicio: fecha },
];
