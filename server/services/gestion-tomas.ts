import { clasificar } from '@core/api/mediciones/clasificacion';
import type { Dgp, Toma as TomaRecibida } from '@core/api/mediciones/tomas.records';
import { madridMidnight } from '@core/texts/madrid';
import { estado, exigir, Refusal, type Call, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { definiciones } from '../paciente/mediciones';
import { muestra } from '../paciente/muestra';

const HORA = 3_600_000;

/** The values of each reading, the latest reading first. The first one is of today. */
const serie: Record<string, number>[] = [
  { TAS: 128, TAD: 91, 'F.CARDIO': 72, SATOXIGE: 97, PESO: 64.2, GCAPB: 104, GPOSD: 262, TEMP: 36.4, PASOS: 5210 },
  { TAS: 134, TAD: 84, SATOXIGE: 96, PESO: 64.4, GCAPB: 98 },
  { TAS: 146, TAD: 88, PESO: 64.1, GCAPB: 151, GPREC: 122 },
  { TAS: 131, TAD: 79, 'F.CARDIO': 68, TEMP: 36.6 },
  { GCAPB: 101, GPOSD: 138, GPREA: 96, GPOSL: 144, GPREC: 110, GPOSE: 149, CMAD: 92 },
  { TAS: 164, TAD: 101, 'F.CARDIO': 95 },
  { PESO: 64.8, TEMP: 37.8, SATOXIGE: 93 },
  { TAS: 127, TAD: 80, PESO: 65 },
];

/** Kinds of value that the patient measures again before an alarm counts. */
const confirmar = ['GCAPB'];

type Toma = TomaRecibida & { dgps: Dgp[] };

interface Mediciones {
  tomas: Toma[];
  pendientes: Dgp[];
}

const mediciones = estado((paciente): Mediciones => {
  const ahora = Date.now();
  const hoy = Math.max(madridMidnight(ahora), ahora - HORA / 3);
  // The second reading may still be changed, the third no longer.
  const instantes = [hoy, ahora - 23 * HORA, ahora - 25 * HORA, ...Array.from({ length: 14 }, (_, i) => ahora - (i + 2) * 24 * HORA - 2 * HORA)];
  const tomas = muestra(paciente, instantes).map((created, i) => anotar(paciente, created, serie[i % serie.length], created));
  return { tomas, pendientes: paciente.id === 'euskera' ? pendientesDe(tomas[0]) : [] };
});

let ultimoId = 1000;

/** A value as it is stored: with its id, and judged by the ranges of its kind. */
function valorar(paciente: Paciente, codigo: string, value: unknown, created: number, updated: number, id = ++ultimoId): Dgp {
  const definicion = definiciones(paciente).find((dgp) => dgp.codigo === codigo);
  const valor = Number(value);
  if (!definicion || Number.isNaN(valor)) throw new Refusal(400, 'Medición desconocida');
  const idMensaje = clasificar(definicion, valor);
  return { id, codigo, value: valor, created, updated, idMensaje, tipoAlarma: idMensaje < 0 ? 3 : (idMensaje - 98) / 2 };
}

const anotar = (paciente: Paciente, created: number, valores: Record<string, unknown>, updated = Date.now()): Toma => ({
  created,
  updated,
  dgps: Object.entries(valores).map(([codigo, value]) => valorar(paciente, codigo, value, created, updated)),
});

/** One value of each kind of reading to confirm, as if each had raised an alarm. */
const pendientesDe = ({ dgps }: Toma): Dgp[] => ['A', 'C', 'P'].map((tipoToma, i) => ({ ...dgps[i], tipoToma, idMensaje: 104, tipoAlarma: 3 }));

/** Stores new values as one reading. A value with an id replaces the value that it confirms. */
const guardar =
  (tipoToma: 'A' | 'P') =>
  (call: Call): Toma => {
    exigirEdicion(call);
    exigir(call.body, 'toma');
    const { created = Date.now(), dgps } = call.body.toma as Toma;
    const confirmados = dgps.filter(({ id }) => id);
    if (confirmados.length) return { created, updated: Date.now(), dgps: corregir(call, confirmados).map(sinConfirmar) };
    const toma = anotar(call.paciente, created!, Object.fromEntries(dgps.map(({ codigo, value }) => [codigo, value])));
    const { tomas } = mediciones(call.paciente);
    tomas.push(toma);
    tomas.sort((a, b) => b.created! - a.created!);
    return { ...toma, dgps: pedirConfirmacion(call, toma.dgps, tipoToma) };
  };

/** The reply to a save. A value with an id must be measured again, and is pending until then. */
function pedirConfirmacion({ paciente }: Call, dgps: readonly Dgp[], tipoToma: string): Dgp[] {
  const dudosos = dgps.filter(({ codigo, tipoAlarma }) => tipoAlarma === 3 && confirmar.includes(codigo));
  mediciones(paciente).pendientes.push(...dudosos.map((dgp) => ({ ...dgp, tipoToma })));
  return dgps.map((dgp) => (dudosos.includes(dgp) ? dgp : sinConfirmar(dgp)));
}

const sinConfirmar = (dgp: Dgp): Dgp => ({ ...dgp, id: 0 });

/** Changes stored values by their ids, after which they are no longer pending. An emptied value is deleted, with its level. */
function corregir(call: Call, dgps: readonly Dgp[]): Dgp[] {
  const estado = mediciones(call.paciente);
  const guardados = estado.tomas.flatMap((toma) => toma.dgps);
  const corregidos = dgps.map(({ id, value }) => {
    const guardado = guardados.find((dgp) => dgp.id === id);
    if (!guardado) throw new Refusal(404, 'Medición desconocida');
    if (value == null) return { id, codigo: guardado.codigo, value, created: guardado.created, updated: Date.now() };
    return Object.assign(guardado, valorar(call.paciente, guardado.codigo, value, guardado.created!, Date.now(), guardado.id!));
  });
  estado.pendientes = estado.pendientes.filter(({ id }) => !dgps.some((dgp) => dgp.id === id));
  quitar(
    call,
    corregidos.filter(({ value }) => value == null),
  );
  for (const toma of estado.tomas) toma.updated = Math.max(...toma.dgps.map(({ updated }) => updated!));
  return corregidos;
}

function quitar({ paciente }: Call, dgps: readonly Dgp[]): void {
  const ids = dgps.map(({ id }) => id);
  const estado = mediciones(paciente);
  for (const toma of estado.tomas) toma.dgps = toma.dgps.filter(({ id }) => !ids.includes(id));
  estado.tomas = estado.tomas.filter((toma) => toma.dgps.length);
  estado.pendientes = estado.pendientes.filter(({ id }) => !ids.includes(id));
}

function exigirEdicion({ paciente }: Call): void {
  if (!paciente.secciones.includes('monitorizacion:edit')) throw new Refusal(403, 'No puedes guardar mediciones');
}

export const gestionTomasService: Service = {
  getListTomasPaciente: ({ paciente, query }) => {
    const start = Number(query.get('start'));
    return { tomas: mediciones(paciente).tomas.slice(start, start + Number(query.get('number'))) };
  },

  getNumeroListTomasPaciente: ({ paciente }) => mediciones(paciente).tomas.length,

  /** The latest value of each kind since midnight. */
  getTomaPaciente: ({ paciente }) => {
    const deHoy = mediciones(paciente).tomas.filter(({ created }) => created! >= madridMidnight());
    const valores = new Map(deHoy.toReversed().flatMap(({ dgps }) => dgps.map((dgp) => [dgp.codigo, dgp])));
    const { created, updated } = deHoy[0] ?? {};
    return { created, updated, dgps: [...valores.values()] };
  },

  getDgpsPendientesPaciente: ({ paciente }) => ({ dgps: mediciones(paciente).pendientes }),

  setTomaPacienteHoy: guardar('A'),
  setTomaPacientePasada: guardar('P'),

  modificarDgpsPaciente: (call) => {
    exigirEdicion(call);
    exigir(call.body, 'dgps');
    return { dgps: pedirConfirmacion(call, corregir(call, call.body.dgps), 'C') };
  },

  anularDgpsPaciente: (call) => {
    exigirEdicion(call);
    exigir(call.body, 'dgps');
    quitar(call, call.body.dgps);
    return { dgps: call.body.dgps };
  },
};
