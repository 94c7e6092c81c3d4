/*
 * Serves the health centres that a patient can look up and the types they belong to. Both tables
 * are fixed and built once, when the module loads, and that is also when the picture is read from
 * disk, so a missing image file stops the import. A centre carries the names of its type but not
 * the type's id, so the two answers can be matched by name alone.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CentroSanitario, TipoCentroSanitario } from '@core/api/paciente/centros-sanitarios.records';
import type { Service } from '../world/call';
import { muestra } from '../paciente/muestra';

/** Not sorted, and one of them is hidden. */
const TIPOS: readonly TipoCentroSanitario[] = [
  { id: 3, nombreES: 'HOSPITAL', nombreEU: 'OSPITALEA', orden: 3, mostrar: true },
  { id: 1, nombreES: 'CENTRO DE SALUD', nombreEU: 'OSASUN-ZENTROA', orden: 1, mostrar: true },
  { id: 2, nombreES: 'CONSULTORIO', nombreEU: 'KONTSULTATEGIA', orden: 2, mostrar: true },
  { id: 4, nombreES: 'UNIDAD ADMINISTRATIVA', nombreEU: 'ADMINISTRAZIO UNITATEA', orden: 4, mostrar: false },
];

/** A health centre as our own pages draw it. */
const FOTO = `data:image/svg+xml;base64,${readFileSync(join(import.meta.dirname, '../../src/images/cita-previa.svg'), 'base64')}`;

/**
 * Fills in what most centres share, then lays datos over it. The order matters: the hospital's
 * idZonaBasica of 0 has to replace the default 31.
 */
const centro = (tipo: number, codigoCentro: string, nombre: string, datos: Partial<CentroSanitario> = {}): CentroSanitario => {
  // The type must exist in TIPOS, or the destructuring throws while the module loads.
  const { nombreES: tipoES, nombreEU: tipoEU } = TIPOS.find(({ id }) => id === tipo)!;
  return {
    codigoCentro,
    idZonaBasica: 31,
    tipoES,
    tipoEU,
    nombreES: nombre,
    nombreEU: nombre,
    imagen: null,
    direccionES: null,
    direccionEU: null,
    ...datos,
  };
};

const CENTROS: readonly CentroSanitario[] = [
  centro(1, '3001', 'Orvalde Centro', {
    id: 1,
    imagen: FOTO,
    direccionES: 'Plaza del Olmo, 2, 20801 Orvalde',
    direccionEU: 'Zumar plaza, 2, 20801 Orvalde',
    telefonoCitaPrevia: '900000101',
    telefonoCentro: '900000102',
    horario: '08:00 - 20:00',
    email: 'orvalde.centro@salud-orvania.example',
  }),
  centro(3, '5001', 'Hospital de Orvalde', {
    id: 2,
    idZonaBasica: 0,
    direccionES: 'Avenida del Monte, 40, 20803 Orvalde',
    direccionEU: 'Mendi etorbidea, 40, 20803 Orvalde',
    telefonoCentro: '900000500',
    horario: '24 h',
  }),
  centro(2, '3001-2', 'San Ginés', { direccionES: 'Calle de la Iglesia, 1, San Ginés', direccionEU: 'Eliza kalea, 1, San Ginés', horario: null }),
  centro(1, '3002', 'Orvalde Norte', { direccionES: 'Paseo del Río, 9, 20802 Orvalde', direccionEU: 'Ibai pasealekua, 9, 20802 Orvalde' }),
  centro(4, '9001', 'Unidad de personal'),
];

export const centrosSanitariosService: Service = {
  getCentrosSanitariosPaciente: ({ paciente }) => muestra(paciente, CENTROS, 'nombreES', 'nombreEU', 'direccionES', 'direccionEU'),
  // Sent as it stands, so sorting by orden and leaving out a type with mostrar false is up to
  // whoever receives it.
  getTiposCentrosSanitarios: () => TIPOS,
};
