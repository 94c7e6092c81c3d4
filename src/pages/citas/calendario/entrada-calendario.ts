import { descripcionCompleta, type Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import type { EntradaCalendario } from '@core/device/calendario/entrada-calendario';

/** What the vaccine booking calls the entries of the two doses. */
export const TITULOS_DOSIS = ['Primera dosis vacuna COVID-19', 'Segunda dosis vacuna COVID-19'] as const;

type CitaParaCalendario = Pick<Cita, 'tipo' | 'idCita' | 'fecha' | 'medPres' | 'presencial' | 'centro' | 'descEsp'>;

/**
 * An appointment for the patient's own calendar: the same from the booking and from the list, so that either finds the other's.
 * One that is held from afar has no place to which somebody might travel.
 */
export const entradaCalendario = ({ tipo, idCita, fecha, medPres, presencial, centro, descEsp }: CitaParaCalendario): EntradaCalendario => ({
  id: `${tipo}-${idCita || fecha}`,
  titulo: tipo === TipoCita.vantea ? 'Cita médica de Atención Primaria' : 'Cita médica de Atención Especializada',
  notas: descripcionCompleta(medPres, presencial ? centro : 'Cita no presencial', descEsp),
  lugar: presencial ? centro : '',
  instante: fecha,
});

/** Every form in which an appointment may stand there: the list does not know which dose a vaccine was booked as. */
export function entradasPosibles(cita: Cita): EntradaCalendario[] {
  const { idServicioVacunaCovid, idServicioVacunaCovidKelnuFN } = AppConstants.citas;
  const esDosis = cita.idServicio === idServicioVacunaCovid || cita.idServicio === idServicioVacunaCovidKelnuFN;
  const entrada = entradaCalendario(cita);
  return [entrada, ...(esDosis ? TITULOS_DOSIS.map((titulo) => ({ ...entrada, titulo })) : [])];
}
