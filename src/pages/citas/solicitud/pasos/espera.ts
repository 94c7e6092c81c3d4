import { AppConstants } from '@core/config/app-constants';

const { diasCitaLejana, servicios24h, servicios34dias } = AppConstants.citas;

/** Days from today's date to another, by the calendar of the device. */
function diasHasta(instante: number): number {
  const dia = (fecha: Date) => Date.UTC(fecha.getFullYear(), fecha.getMonth(), fecha.getDate());
  return (dia(new Date(instante)) - dia(new Date())) / 86_400_000;
}

/**
 * Whether the first free slot comes later than it should: "sinCitaParaManana" for a service that promises one within a day
 * or within four, "citaLejana" for any other after six days.
 */
export function aviso(primerHueco: number, idServicio = ''): 'sinCitaParaManana' | 'citaLejana' | null {
  const dias = diasHasta(primerHueco);
  const estaEn = (lista: readonly string[]) => lista.includes(idServicio.toUpperCase());
  if ((estaEn(servicios24h) && dias > 1) || (estaEn(servicios34dias) && dias > 4)) return 'sinCitaParaManana';
  return dias > diasCitaLejana ? 'citaLejana' : null;
}
