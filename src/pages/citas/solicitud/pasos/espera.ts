import { AppConstants } from '@core/config/app-constants';

const { diasCitaLejana, servicios24h, servicios34dias } = AppConstants.citas;

/** The number of days from today to another date, in the device's calendar. */
function diasHasta(instante: number): number {
  const dia = (fecha: Date) => Date.UTC(fecha.getFullYear(), fecha.getMonth(), fecha.getDate());
  return (dia(new Date(instante)) - dia(new Date())) / 86_400_000;
}

/**
 * Tells whether the first free slot is too late. "sinCitaParaManana" is for a service that promises a slot within one day or
 * within four days, "citaLejana" for any other service after more than six days.
 */
export function aviso(primerHueco: number, idServicio = ''): 'sinCitaParaManana' | 'citaLejana' | null {
  const dias = diasHasta(primerHueco);
  const estaEn = (lista: readonly string[]) => lista.includes(idServicio.toUpperCase());
  if ((estaEn(servicios24h) && dias > 1) || (estaEn(servicios34dias) && dias > 4)) return 'sinCitaParaManana';
  return dias > diasCitaLejana ? 'citaLejana' : null;
}
