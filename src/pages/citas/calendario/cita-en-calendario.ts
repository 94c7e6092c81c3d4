import { descripcionCompleta, type Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import type { EntradaCalendario } from '@core/device/calendario/entrada-calendario';

/** The titles that the vaccine booking gives to the calendar entries of the two doses. */
export const TITULOS_DOSIS = ['Primera dosis vacuna COVID-19', 'Segunda dosis vacuna COVID-19'] as const;

type CitaParaCalendario = Pick<Cita, 'tipo' | 'idCita' | 'fecha' | 'medPres' | 'presencial' | 'centro' | 'descEsp'>;

/**
 * The entry for an appointment in the patient's own calendar. The booking and the list make the same entry, so each finds the
 * other's. An appointment by telephone or video has no place: the patient must not travel there.
 */
export const entradaCalendario = ({ tipo, idCita, fecha, medPres, presencial, centro, descEsp }: CitaParaCalendario): EntradaCalendario => ({
  id: `${tipo}-${idCita || fecha}`,
  titulo: tipo === TipoCita.vantea ? 'Cita médica de Atención Primaria' : 'Cita médica de Atención Especializada',
  notas: descripcionCompleta(medPres, presencial ? centro : 'Cita no presencial', descEsp),
  lugar: presencial ? centro : '',
  instante: fecha,
});

/** All entries that this appointment may have in the calendar: the list does not know as which dose a vaccine was booked. */
export function entradasPosibles(cita: Cita): EntradaCalendario[] {
  const { idServicioVacunaCovid, idServicioVacunaCovidKelnuFN } = AppConstants.citas;
  const esDosis = cita.idServicio === idServicioVacunaCovid || cita.idServicio === idServicioVacunaCovidKelnuFN;
  const entrada = entradaCalendario(cita);
  return [entrada, ...(esDosis ? TITULOS_DOSIS.map((titulo) => ({ ...entrada, titulo })) : [])];
}
