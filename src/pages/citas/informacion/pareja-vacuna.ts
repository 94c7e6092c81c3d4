import type { Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';

const esDosisAnulable = ({ idServicio, tipo, cancelable }: Cita) =>
  idServicio === AppConstants.citas.idServicioVacunaCovid && tipo === TipoCita.vantea && cancelable;

/**
 * The upcoming appointments that are cancelled together with this one. The two doses of a COVID-19 vaccine go together, the
 * earlier one first. If one dose or three can be cancelled, they are no pair, and each is cancelled alone, like any other
 * appointment.
 */
export function citasQueSeAnulan(cita: Cita, citas: readonly Cita[]): readonly Cita[] {
  const dosis = citas.filter(esDosisAnulable);
  return dosis.length === 2 && dosis.some(({ idCita }) => idCita === cita.idCita) ? dosis : [cita];
}
