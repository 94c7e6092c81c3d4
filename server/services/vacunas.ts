import type { Vacuna } from '@core/api/salud/vacunas.records';
import type { Service } from '../world/call';
import { dia, nacimiento } from '../world/tiempo';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';

/** Code, name, content, and the name in the dose count. */
const VACUNAS = [
  ['COV', 'COVID-19', 'ARN mensajero que enseña a reconocer el virus', 'CV19'],
  ['GRI', 'Gripe', 'Virus de la gripe fraccionados, cuatro cepas', 'GR'],
  ['TD', 'Tétanos y difteria', 'Toxoide tetánico y toxoide diftérico', 'TD'],
  ['HB', 'Hepatitis B', 'Antígeno de superficie de la hepatitis B', 'HB'],
  ['TV', 'Triple vírica', 'Virus atenuados de sarampión, rubéola y parotiditis', 'TV'],
] as const;

const administradas = (): Vacuna[] =>
  Array.from({ length: 9 }, (_, i) => {
    const [codigo, nombreVacuna] = VACUNAS[i < 3 ? 0 : i % VACUNAS.length];
    const noValida = i === 2;
    return {
      codigo: `${codigo}-${i + 1}`,
      nombreVacuna,
      fechaVacunacion: dia(-70 - i * 160, 10),
      laboratorio: ['Laboratorios Ardenza', 'Biotecnia Orvania'][i % 2],
      lote: `L${4210 + i * 37}`,
      esValidaCovid: codigo === 'COV' ? !noValida : null,
      ...(noValida && {
        motivoNoValidaCovid: 'La dosis se administró antes del intervalo mínimo.',
        motivoNoValidaCovid_es: 'La dosis se administró antes del intervalo mínimo.',
        motivoNoValidaCovid_eu: 'Dosia gutxieneko epea igaro baino lehen jarri zen.',
      }),
    };
  });

/** One of them falls due within the month. */
const previstas = (): Vacuna[] => [
  { codigo: 'GRI-0', nombreVacuna: 'Gripe', fechaPrevista: dia(12) },
  { codigo: 'TD-0', nombreVacuna: 'Tétanos y difteria', fechaPrevista: dia(400) },
  { codigo: 'NEU-0', nombreVacuna: 'Neumococo', fechaPrevista: dia(900) },
];

export const vacunasService: Service = {
  getVacunasPaciente: ({ paciente }) => {
    const vacunasAdministradas = muestra(paciente, administradas(), 'nombreVacuna', 'laboratorio', 'lote');
    return {
      vacunasAdministradas,
      vacunasPrevistas: muestra(paciente, previstas(), 'nombreVacuna'),
      contenidoVacunas: VACUNAS.map(([codigo, descripcionVacuna, descripcionContenido]) => ({ codigo, descripcionVacuna, descripcionContenido })),
      listaDosis: VACUNAS.map(([codigoVacuna, descripcion, , codigo]) => ({
        codigoVacuna,
        codigo,
        descripcion,
        dosis: vacunasAdministradas.filter((vacuna) => vacuna.codigo.startsWith(`${codigoVacuna}-`)).length,
      })),
      fechaNacimiento: nacimiento(paciente.fechaNacimiento),
      edad: new Date().getFullYear() - Number(paciente.fechaNacimiento.slice(0, 4)),
      medico: 'Aurora Villalta Ros (Medicina de familia)',
      enfermera: 'Jon Etxalde Mora',
    };
  },
  getReferenciaJustificanteVacunaCovid19: ({ paciente }) => ({ presenciaJustificante: muestra(paciente, [{}]).length > 0 }),
  getJustificanteVacunaCovid19: (call) => informe(call, 'Justificante de vacunación COVID-19', ['Pauta completa.']),
};
