import type { AgendaVacunaCovid, FranjaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import type { Hueco } from '@core/api/citas/citas-solicitud.records';

const DIA = 86_400_000;

/** The bands of a place. If the patient has chosen a vaccine, only the bands of that vaccine. */
export const franjasDe = ({ dias }: AgendaVacunaCovid, tipoVacuna: string | null): FranjaVacunaCovid[] =>
  (dias ?? []).filter((franja) => tipoVacuna === null || franja.tipoVacuna === tipoVacuna);

/** The name of the place. Two towns may have a hall with the same name, so the town is added then. */
export function nombreLugar(
  { emplazamiento = '', localidad }: Partial<Pick<AgendaVacunaCovid, 'emplazamiento' | 'localidad'>>,
  agendas: readonly AgendaVacunaCovid[] = [],
): string {
  const enOtroPueblo = agendas.some((agenda) => agenda.emplazamiento === emplazamiento && agenda.localidad !== localidad);
  return localidad && enOtroPueblo ? `${emplazamiento} (${localidad})` : emplazamiento;
}

/** Several nurses may be free at the same hour, and the patient sees that hour only once. The server's order stays. */
export const sinHorasRepetidas = (huecos: readonly Hueco[]): Hueco[] =>
  huecos.filter(({ fechaHora }, i) => huecos.findIndex((otro) => otro.fechaHora === fechaHora) === i);

/**
 * Test servers have old agendas. Outside production, the bands are therefore moved to the next days, and the second doses to
 * three weeks later.
 */
export const setDiasDebug = (agendas: readonly AgendaVacunaCovid[], ahora = Date.now()): AgendaVacunaCovid[] =>
  agendas.map((agenda) => ({
    ...agenda,
    dias: agenda.dias?.map((franja, i) => ({
      ...franja,
      fecha: ahora + (i + 1) * DIA,
      agendaEspejo: franja.agendaEspejo && { ...franja.agendaEspejo, fecha: ahora + 22 * DIA },
    })),
  }));
