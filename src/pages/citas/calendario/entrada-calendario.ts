import { descripcionCompleta, type Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import type { EntradaCalendario } from '@core/device/calendario/entrada-calendario';

/** What the vaccine booking calls the entries of the two doses. */
export const TITULOS_DOSIS = ['Primera dosis vacuna COVID-19', 'Segunda dosis vacuna COVID-19'] as const;

/** An appointment for the patient's own calendar: the same from the booking and from the list, so that either finds the other's. */
export const entradaCalendario = (cita: Pick<Cita, 'tipo' | 'fecha' | 'medPres' | 'centro' | 'descEsp'>): EntradaCalendario => ({
  titulo: cita.tipo === TipoCita.vantea ? 'Cita médica de Atención Primaria' : 'Cita médica de Atención Especializada',
  notas: descripcionCompleta(cita.medPres, cita.centro, cita.descEsp),
  lugar: cita.centro,
  instante: cita.fecha,
});

/** Every form in which an appointment may stand there: the list does not know which dose a vaccine was booked as. */
export function entradasPosibles(cita: Cita): EntradaCalendario[] {
  const { idServicioVacunaCovid, idServicioVacunaCovidKelnuFN } = AppConstants.citas;
  const esDosis = cita.idServicio === idServicioVacunaCovid || cita.idServicio === idServicioVacunaCovidKelnuFN;
  const entrada = entradaCalendario(cita);
  return [entrada, ...(esDosis ? TITULOS_DOSIS.map((titulo) => ({ ...entrada, titulo })) : [])];
}
