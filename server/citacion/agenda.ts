import type { Consultorio, Hueco } from '@core/api/citas/citas-solicitud.records';
import type { CitaVantea } from '@core/api/citas/citas.records';
import { madridTime } from '@core/texts/madrid';
import { Refusal, type Call } from '../world/call';
import type { World } from '../world/world';
import { dia } from '../world/tiempo';
import { citasDe, idHueco } from './citas';

/** When somebody attends: from the first free day to the last, every quarter of an hour. */
interface Agenda {
  /** Days from today. */
  primerDia: number;
  ultimoDia: number;
  claseProfesional?: number;
  nombre: string;
}

/** By the code of its act. */
const AGENDAS: Readonly<Record<string, Agenda>> = {
  MED: { primerDia: 1, ultimoDia: 90, claseProfesional: 1, nombre: 'Medicina de familia' },
  'MED-SG': { primerDia: 5, ultimoDia: 60, claseProfesional: 1, nombre: 'Medicina de familia, San Ginés' },
  ENF: { primerDia: 3, ultimoDia: 90, claseProfesional: 2, nombre: 'Enfermería' },
  TSO: { primerDia: 8, ultimoDia: 40, claseProfesional: 3, nombre: 'Trabajo social' },
  /** The free days begin after more than a month. */
  REV: { primerDia: 35, ultimoDia: 100, nombre: 'Revisiones' },
  GRI: { primerDia: 2, ultimoDia: 45, claseProfesional: 2, nombre: 'Vacunación, turno de mañana' },
  EXT: { primerDia: 1, ultimoDia: 30, nombre: 'Extracciones' },
  PCR: { primerDia: 1, ultimoDia: 14, nombre: 'Pruebas COVID-19' },
  VAC: { primerDia: 2, ultimoDia: 60, nombre: 'Vacunación COVID-19' },
  /** Nobody attends. */
  NADIE: { primerDia: 1, ultimoDia: 0, nombre: 'Agenda cerrada' },
};

export const lugar = (codigoActo: string, consultorio: string, codigoConsultorio: string, mas: Partial<Consultorio> = {}): Consultorio => ({
  codigoActo,
  codigoAgenda: `A-${codigoActo}`,
  codigoCentro: '3001',
  consultorio,
  codigoConsultorio,
  titular: true,
  agenda: AGENDAS[codigoActo].nombre,
  telefono: '900000101',
  ...mas,
});

/** True on working days, and always on an agenda's first day. */
function abre({ primerDia, ultimoDia }: Agenda, dias: number): boolean {
  const diaSemana = new Date(dia(dias, 12)).getUTCDay();
  return dias <= ultimoDia && (dias === primerDia || (dias > primerDia && diaSemana % 6 !== 0));
}

/** Days of an agenda, counted from today. */
function diasAbiertos(codigoActo: string): number[] {
  const agenda = AGENDAS[codigoActo] ?? AGENDAS['NADIE'];
  return Array.from({ length: agenda.ultimoDia + 1 }, (_, dias) => dias).filter((dias) => abre(agenda, dias));
}

/** True while nobody has booked the slot. */
const estaLibre = (world: World, identificador: string) =>
  !world.pacientes.some((paciente) => citasDe(paciente).vantea.some(({ idCita }) => idCita === identificador));

/** Books all of the appointments or none: another patient may have been faster. */
export function reservar({ paciente, world }: Call, ...nuevas: CitaVantea[]): void {
  if (!nuevas.every(({ idCita }) => estaLibre(world, idCita!)))
    throw new Refusal(500, 'Lo sentimos esta cita acaba de ser reservada y ya no está disponible');
  const citas = citasDe(paciente);
  citas.vantea = [...citas.vantea, ...nuevas].sort((a, b) => a.fechaHora - b.fechaHora);
}

/** The free slots from one instant on, one every quarter of an hour. */
export const huecosDesde = (world: World, codigo: string, desde: number, cuantos: number, claseProfesional?: number): Hueco[] =>
  Array.from({ length: cuantos }, (_, i) => desde + i * 900_000)
    .map((fechaHora) => ({ identificador: idHueco(codigo, fechaHora), fechaHora, ...(claseProfesional && { claseProfesional }) }))
    .filter(({ identificador }) => estaLibre(world, identificador));

const huecosDelDia = (world: World, codigoActo: string, dias: number) =>
  huecosDesde(world, codigoActo, dia(dias, 9), 10, AGENDAS[codigoActo].claseProfesional);

export function huecosDe(world: World, codigoActo: string, fecha: number): Hueco[] {
  const dias = diasAbiertos(codigoActo).find((dias) => dia(dias) === fecha);
  return dias === undefined ? [] : huecosDelDia(world, codigoActo, dias);
}

export function huecosPrimerDia(world: World, codigoActo: string): Hueco[] {
  for (const dias of diasAbiertos(codigoActo)) {
    const huecos = huecosDelDia(world, codigoActo, dias);
    if (huecos.length) return huecos;
  }
  return [];
}

export const diasLibres = (world: World, codigoActo: string, mes: number, ano: number): number[] =>
  diasAbiertos(codigoActo)
    .filter((dias) => {
      const { year, month } = madridTime(dia(dias));
      return year === ano && month === mes && huecosDelDia(world, codigoActo, dias).length;
    })
    .map((dias) => dia(dias));

export function ultimoDia(codigoActo: string): number | null {
  const ultimo = diasAbiertos(codigoActo).at(-1);
  return ultimo === undefined ? null : dia(ultimo);
}
