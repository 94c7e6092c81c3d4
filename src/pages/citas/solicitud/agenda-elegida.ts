import type { Consultorio } from '@core/api/citas/citas-solicitud.records';
import type { CitasSolicitudService } from '@core/api/citas/citas-solicitud.service';

/**
 * The agenda that follows from the patient's choices. A service has a single agenda, and the place only adds its act. A type
 * that is booked without a service has an agenda in each of its places.
 */
export const agendaElegida = (cliente: CitasSolicitudService, id: string, multiAgenda: boolean, lugar: Consultorio) => ({
  primerosHuecos: () => (multiAgenda ? cliente.getHuecosPrimerDiaLibreMultiAgenda : cliente.getHuecosPrimerDiaLibre)(id, lugar),
  /** @param mes from 1 */
  dias: (mes: number, ano: number) => (multiAgenda ? cliente.getDiasDisponiblesMesMultiAgenda : cliente.getDiasDisponiblesMes)(id, mes, ano, lugar),
  /** @param fecha the instant at which the day begins in Madrid */
  horas: (fecha: number) => (multiAgenda ? cliente.getHorasDisponiblesMultiAgenda : cliente.getHorasDisponibles)(id, fecha, lugar),
  ultimoDia: () => (multiAgenda ? cliente.getUltimoDiaAgendaMultiAgenda : cliente.getUltimoDiaAgenda)(id, lugar),
});
