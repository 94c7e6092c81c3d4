import type { CitaHCI, CitaVantea } from '@core/api/citas/citas.records';
import { AppConstants } from '@core/config/app-constants';
import { estado, exigir, Refusal, type Operation } from '../world/call';
import type { Paciente } from '../world/personas';
import { MALICIA } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/** The appointments of one person, in both systems. */
export interface Citas {
  vantea: CitaVantea[];
  hci: CitaHCI[];
  vanteaAnteriores: CitaVantea[];
  hciAnteriores: CitaHCI[];
}

/** An appointment of primary care carries the identifier of its slot. */
export const idHueco = (codigoActo: string, fechaHora: number) => `${codigoActo}-${fechaHora}`;

export const vantea = (fechaHora: number, datos: Partial<CitaVantea> = {}): CitaVantea => ({
  codigoCentro: '3001',
  nombreCentro: 'CENTRO DE SALUD ORVALDE CENTRO',
  fechaHora,
  idCita: idHueco('MED', fechaHora),
  nombreMedico: 'Aurora Villalta Ros',
  descripcionProfesional: 'Médico',
  cancelable: true,
  actoVantea: 'PRE',
  descripcionServicio: 'Consulta médica',
  idServicio: AppConstants.citas.enfermedadNueva,
  consultorio: null,
  codigoConsultorio: null,
  modalidad: null,
  idCitaVideollamada: null,
  esVideollamada: false,
  esPresencial: true,
  telefono: '900000101',
  telefonoTooltip: '',
  videollamadaActiva: false,
  ...datos,
});

const enfermeria = (fechaHora: number, datos: Partial<CitaVantea> = {}) =>
  vantea(fechaHora, {
    idCita: idHueco('ENF', fechaHora),
    nombreMedico: 'Jon Etxalde Mora',
    descripcionProfesional: 'Enfermera',
    descripcionServicio: 'Consulta de enfermería',
    idServicio: AppConstants.citas.servicioCuras,
    ...datos,
  });

const video = (fechaHora: number, activa: boolean, datos: Partial<CitaVantea> = {}) =>
  vantea(fechaHora, {
    actoVantea: 'VID',
    esVideollamada: true,
    esPresencial: false,
    idCitaVideollamada: `VC-${fechaHora}`,
    idProductoVideollamada: '1',
    videollamadaActiva: activa,
    videollamadaRepresentacionAllowed: true,
    videollamadaRepresentacionChecked: false,
    ...datos,
  });

export const dosis = (fechaHora: number, datos: Partial<CitaVantea> = {}): CitaVantea =>
  enfermeria(fechaHora, {
    idCita: idHueco('VAC', fechaHora),
    nombreMedico: '',
    descripcionServicio: 'Vacuna COVID-19',
    idServicio: AppConstants.citas.idServicioVacunaCovid,
    consultorio: 'POLIDEPORTIVO LOS TILOS',
    codigoConsultorio: '3004-1',
    telefono: '',
    telefonoTooltip: '900000102',
    ...datos,
  });

export const hci = (fechaHora: number, datos: Partial<CitaHCI> = {}): CitaHCI => ({
  fechaHora,
  idCita: `HCI-${fechaHora}`,
  cartaCitacion: false,
  agenda: 'CARD-2',
  agendaExterna: 'Dra. Salaverri',
  prestacion: 'Revisión',
  centroTis: 'HOSPITAL DE ORVALDE',
  especialidad: 'CARDIOLOGIA',
  estado: 'Citado',
  modalidad: 'Presencial',
  codCentroZEDRA: '5001',
  cancelable: true,
  videollamadaActiva: false,
  citaPendienteConfirmar: false,
  ...datos,
});

/** A video consultation that can be joined now: it starts within the hour, but never tomorrow. */
const enSeguida = () => Math.min(Date.now() + 45 * 60_000, dia(1) - 60_000);

const ESPECIALIDADES = ['CARDIOLOGIA', 'DERMATOLOGIA', 'OFTALMOLOGIA', 'TRAUMATOLOGIA'];

/** One appointment every three weeks, back from last week. */
const anteriores = (cuantas: number) =>
  Array.from({ length: cuantas }, (_, i) => {
    const fecha = dia(-7 - 21 * i, 9 + (i % 4), 15 * (i % 3));
    const crear = i % 3 === 1 ? enfermeria : vantea;
    return crear(fecha, { cancelable: false, acudio: i % 5 !== 2, ...(i % 4 === 3 && { esPresencial: false, noMostrarHora: false }) });
  });

const anterioresHCI = (cuantas: number) =>
  Array.from({ length: cuantas }, (_, i) =>
    hci(dia(-20 - 25 * i, 10, 30), {
      especialidad: ESPECIALIDADES[i % 4],
      estado: 'Realizado',
      // A patient who did not attend may still say why.
      cancelable: i % 4 === 1,
      acudio: i % 4 !== 1,
      ...(i === 2 && { modalidad: 'Telefónica' }),
    }),
  );

const NINGUNA = (): Citas => ({ vantea: [], hci: [], vanteaAnteriores: [], hciAnteriores: [] });

const ALGUNAS = (): Citas => ({
  vantea: [vantea(dia(2, 10, 15)), enfermeria(dia(9, 9, 30))],
  hci: [hci(dia(24, 12, 0))],
  vanteaAnteriores: anteriores(3),
  hciAnteriores: anterioresHCI(1),
});

const MENOR = (): Citas => ({
  ...NINGUNA(),
  vantea: [
    vantea(dia(3, 16, 30), {
      idCita: idHueco('PED', dia(3, 16, 30)),
      nombreMedico: 'Irati Zubeldi Cano',
      descripcionServicio: 'Consulta de pediatría',
    }),
    video(dia(6, 12, 0), false, { nombreMedico: 'Irati Zubeldi Cano' }),
  ],
  vanteaAnteriores: anteriores(1),
});

const CON_VIDEO = (): Citas => ({ ...ALGUNAS(), vantea: [video(enSeguida(), true), ...ALGUNAS().vantea] });

const DE: Readonly<Record<string, () => Citas>> = {
  video: CON_VIDEO,
  pendiente: CON_VIDEO,
  vacia: NINGUNA,
  pocas: NINGUNA,
  debil: NINGUNA,
  adolescente: NINGUNA,
  leo: MENOR,
  mia: MENOR,
  tutelado: () => ({ ...NINGUNA(), vantea: [enfermeria(dia(5, 11, 0))] }),
  euskera: () => ({
    vantea: [vantea(dia(2, 10, 15))],
    hci: [hci(dia(15, 9, 0)), hci(dia(40, 13, 0), { especialidad: 'DERMATOLOGIA', citaPendienteConfirmar: true })],
    vanteaAnteriores: anteriores(1),
    hciAnteriores: anterioresHCI(1),
  }),
  hostil: () => ({
    vantea: [vantea(dia(2, 10, 15), { nombreMedico: MALICIA, descripcionServicio: MALICIA, consultorio: MALICIA })],
    hci: [
      hci(dia(15, 9, 0), { agendaExterna: MALICIA, prestacion: MALICIA, centroTis: MALICIA, especialidad: MALICIA }),
      hci(dia(30, 9, 0), { prestacion: MALICIA, especialidad: MALICIA, citaPendienteConfirmar: true }),
    ],
    vanteaAnteriores: [vantea(dia(-10, 10), { nombreMedico: MALICIA, consultorio: MALICIA, cancelable: false, acudio: true })],
    hciAnteriores: [hci(dia(-10, 12), { agendaExterna: MALICIA, prestacion: MALICIA, cancelable: false, acudio: true })],
  }),
  completa: () => ({
    vantea: [
      video(enSeguida(), true),
      enfermeria(dia(1, 9, 30), { descripcionServicio: 'Extracción de sangre', consultorio: 'CONSULTORIO SAN GINES', codigoConsultorio: '3001-2' }),
      vantea(dia(2, 11, 45), { descripcionServicio: 'Consulta telefónica', esPresencial: false, noMostrarHora: false }),
      vantea(dia(4, 8, 0), { descripcionServicio: 'Renovación de receta', esPresencial: false, noMostrarHora: true }),
      vantea(dia(8, 12, 30), { cancelable: false, telefono: '' }),
      vantea(dia(12, 13, 0), {
        idCita: idHueco('TSO', dia(12, 13, 0)),
        nombreMedico: 'Nerea Olazar Vidal',
        descripcionProfesional: 'Trabajador social',
        descripcionServicio: 'Trabajo social',
        cancelable: false,
      }),
      video(dia(13, 10, 0), false),
      dosis(dia(16, 17, 0)),
      dosis(dia(37, 17, 0)),
    ],
    hci: [
      hci(dia(2, 9, 15), { cartaCitacion: true }),
      hci(dia(7, 12, 40), {
        especialidad: 'DERMATOLOGIA',
        esVideollamada: true,
        videollamadaRepresentacionAllowed: true,
        videollamadaRepresentacionChecked: false,
      }),
      hci(dia(18, 13, 20), { especialidad: 'ENDOCRINOLOGIA', modalidad: 'Telefónica', cancelable: false }),
      hci(dia(33, 8, 45), {
        especialidad: 'OFTALMOLOGIA',
        prestacion: 'Primera consulta',
        citaPendienteConfirmar: true,
        estado: 'Pendiente de confirmar',
      }),
      hci(dia(52, 10, 0), {
        especialidad: 'TRAUMATOLOGIA',
        modalidad: 'No indicada',
        citaPendienteConfirmar: true,
        estado: 'Pendiente de confirmar',
      }),
    ],
    vanteaAnteriores: anteriores(32),
    hciAnteriores: anterioresHCI(9),
  }),
};

/** The appointments that a person has now: bookings, cancellations and answers change them. */
export const citasDe = estado((paciente: Paciente): Citas => (DE[paciente.id] ?? ALGUNAS)());

/** Adds the representative to a video consultation, or takes them out of it. */
export const representanteEnVideoconsulta: Operation = ({ paciente, body }) => {
  exigir(body, 'idCita', 'tipoCita', 'fechaCita', 'value');
  const { vantea, hci } = citasDe(paciente);
  const cita = [...vantea, ...hci].find((c) => body.idCita === (c.idCitaVideollamada || c.idCita));
  if (!cita) throw new Refusal(500, 'Cita desconocida');
  cita.videollamadaRepresentacionChecked = body.value;
  return null;
};
