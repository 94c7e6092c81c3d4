import type { Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';

const esDosisAnulable = ({ idServicio, tipo, cancelable }: Cita) =>
  idServicio === AppConstants.citas.idServicioVacunaCovid && tipo === TipoCita.vantea && cancelable;

/**
 * What is cancelled with an appointment, of those to come: the two doses of a COVID-19 vaccine go together, the earlier one first. Where one
 * or three can be cancelled they are no pair, and each goes alone, as everything else does.
 */
export function citasQueSeAnulan(cita: Cita, citas: readonly Cita[]): readonly Cita[] {
  const dosis = citas.filter(esDosisAnulable);
  return dosis.length === 2 && dosis.some(({ idCita }) => idCita === cita.idCita) ? dosis : [cita];
}
