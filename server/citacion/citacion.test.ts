import assert from 'node:assert/strict';
import { test } from 'node:test';
import { AppConstants } from '@core/config/app-constants';
import { Refusal } from '../world/call';
import { llamar } from '../contract/llamar';
import { World } from '../world/world';

const world = new World();
const como =
  (id: string) =>
  (operation: string, { query = {}, body }: { query?: Record<string, string>; body?: object } = {}) =>
    llamar(world, world.paciente(id), `CitacionService.svc/${operation}?${new URLSearchParams(query)}`, body);
const ids = (lista: { idCita?: string; identificador?: string }[]) => lista.map(({ idCita, identificador }) => idCita ?? identificador);

test('a booked slot is free for nobody else until its appointment is cancelled', async () => {
  const [ana, oscar] = [como('completa'), como('pocas')];
  const idServicio = AppConstants.citas.servicios24h[0];
  const libres = async () => ids(await oscar('getHuecosPrimerDiaLibre', { query: { idServicio, actoCentro: 'MED' } }));
  const [hueco] = await ana('getHuecosPrimerDiaLibre', { query: { idServicio, actoCentro: 'MED' } });
  const reserva = { body: { idServicio, hueco, prerrequisitos: [], codigoActo: 'MED', consultorio: '', codigoConsultorio: '', profesional: 'A' } };

  const antes = await ana('getNumeroCitasPaciente');
  await ana('setCitav42x', reserva);
  assert.equal(await ana('getNumeroCitasPaciente'), antes + 1);
  assert.ok(!(await libres()).includes(hueco.identificador));
  await assert.rejects(oscar('setCitav42x', reserva), (error) => error instanceof Refusal && error.phrase.includes('ya no está disponible'));

  const anular = { body: { codigoCentro: '', identificador: hueco.identificador } };
  assert.deepEqual([await ana('setCancelarCitaVanteaPaciente', anular), await ana('setCancelarCitaVanteaPaciente', anular)], [0, 1]);
  assert.ok((await libres()).includes(hueco.identificador));
});

test('two doses are booked together and cancelled together', async () => {
  const bea = como('debil');
  const [{ localidad, emplazamiento, dias }] = (await bea('getInfoCitaVacunaCovid')).agendas;
  const [agenda] = dias;
  const hora = async (franja: any) => {
    const query = Object.fromEntries(
      ['fecha', 'codigoActo', 'codigoAgenda', 'codigoCentro', 'horaInicio', 'horaFin'].map((name) => [name, String(franja[name])]),
    );
    return (await bea('getHuecosLibresVacunaCovid', { query }))[0];
  };
  const [hueco, huecoEspejo] = [await hora(agenda), await hora(agenda.agendaEspejo)];
  const reserva = { localidad, emplazamiento, hueco, agenda, huecoEspejo, agendaEspejo: agenda.agendaEspejo };
  const faltas = [
    { huecoEspejo: null, agendaEspejo: null },
    { huecoEspejo: await hora(dias[1].agendaEspejo), agendaEspejo: dias[1].agendaEspejo },
    { hueco: await hora(dias[1]) },
    { hueco: { ...hueco, sala: undefined } },
    { agenda: { ...agenda, cupo: undefined } },
  ];
  for (const falta of faltas) await assert.rejects(bea('setCitaVacunaCovid', { body: { ...reserva, ...falta } }), Refusal);
  await assert.rejects(como('pocas')('setCitaVacunaCovid', { body: reserva }), Refusal);
  await bea('setCitaVacunaCovid', { body: reserva });
  const citas = await bea('getCitasVanteaPaciente');
  assert.deepEqual(ids(citas), [hueco.identificador, huecoEspejo.identificador]);
  const [identificador, identificadorEspejo] = ids(citas);
  const body = { codigoCentro: '', codigoCentroEspejo: '', identificador, identificadorEspejo, idioma: 'es' };
  assert.equal(await bea('setCancelarCitaVanteaVacunaCovid', { body }), 0);
  assert.equal(await bea('getNumeroCitasPaciente'), 0);
});

test('the pages of past appointments together hold the whole list', async () => {
  const ana = como('completa');
  const todas: (string | undefined)[] = [];
  let paginas = 0;
  for (let desde: number | null = Infinity; desde; paginas++) {
    const pagina: any = await ana('getCitasVanteaPacienteAnterioresPolling', desde === Infinity ? {} : { query: { fechaDesde: String(desde) } });
    todas.push(...ids(pagina.citas));
    desde = pagina.nextFechaDesde;
  }
  assert.equal(paginas, 3);
  assert.deepEqual(todas, ids(await ana('getCitasVanteaPacienteAnteriores')));
});
