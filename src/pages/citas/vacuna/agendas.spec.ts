/*
 * Pins down the rewriting of dates by setDiasDebug, with the clock passed as 0 so that the
 * expected dates are plain multiples of a day.
 */
import type { FranjaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import { setDiasDebug } from './agendas';

it('outside production the bands start tomorrow, one for each day, and every second dose is on day 22', () => {
  const franja = (agendaEspejo: FranjaVacunaCovid | null = null) => ({ fecha: 5, horaInicio: 7, agendaEspejo }) as FranjaVacunaCovid;
  // Both bands go in with fecha 5, which must be replaced, while horaInicio 7 must survive in each
  // dose.
  const [{ dias }] = setDiasDebug([{ localidad: '', emplazamiento: '', dias: [franja(), franja(franja())] }], 0);
  const dia = 86_400_000;
  expect(dias).toMatchObject([
    { fecha: dia, horaInicio: 7, agendaEspejo: null },
    { fecha: 2 * dia, agendaEspejo: { fecha: 22 * dia, horaInicio: 7 } },
  ]);
});
