/*
 * Gives the demographic record of a test person: identity, address, contact data and care team.
 * Identity and contacts come from the person's own data, the address and second telephone from
 * `domicilio`, and the rest is constant. For people in `SIN_DATOS` the address is empty and the
 * care data are null.
 */
import type { DatosDemograficosPaciente } from '@core/api/paciente/paciente.datos.records';
import { orvaniaId } from '@core/config/provincias';
import { estado } from '../world/call';
import type { Paciente } from '../world/personas';
import { nacimiento } from '../world/tiempo';

/** People of whom the service knows little more than the name. */
const SIN_DATOS = ['vacia', 'pocas', 'tutelado'];

/**
 * Taken from the app's own record type, without null, so a change of that type shows up here when
 * the types are checked.
 */
type Direccion = NonNullable<DatosDemograficosPaciente['direccionCodificada']>;

/** Address and second telephone. Everything else is in the patient data. */
export const domicilio = estado(({ id }): { direccion: Direccion; telefono2: string | null } => {
  // An empty object instead of null lets callers take fields from the address without a check.
  if (SIN_DATOS.includes(id)) return { direccion: {}, telefono2: null };
  const direccion: Direccion = {
    calleDir: { id: '10000', nombre: 'Calle del Álamo' },
    portal: '14',
    portalDir: { id: '5014', nombre: '14' },
    piso: '3',
    puertaEscalera: 'B',
    codigoPostal: '20801',
    localidadDir: { id: '101', nombre: 'Orvalde', nombreConMunicipio: 'Orvalde' },
    localidad: 'Orvalde',
    provinciaDir: { id: orvaniaId, nombre: 'ORVANIA' },
    provincia: 'ORVANIA',
    pais: 'ESPAÑA',
  };
  return { direccion, telefono2: null };
});

/**
 * Gives 'Calle del Álamo, 14 3 B' for the address above. Missing parts disappear together with
 * their separators, so an empty address gives an empty text, which the callers turn into null.
 */
export const enUnaLinea = ({ calleDir, portal, piso, puertaEscalera }: Direccion) =>
  [calleDir?.nombre, [portal, piso, puertaEscalera].filter(Boolean).join(' ')].filter(Boolean).join(', ');

export function datosDemograficos(paciente: Paciente): DatosDemograficosPaciente {
  const { id, fechaNacimiento, datos } = paciente;
  // The defaults replace only undefined, so a missing telephone or e-mail reaches the app as an
  // explicit null.
  const { kelnu, nombre, apellido1, apellido2, nif = null, telefono = null, email = null } = datos;
  const { direccion, telefono2 } = domicilio(paciente);
  const pocos = SIN_DATOS.includes(id);
  const linea = enUnaLinea(direccion);
  const { codigoPostal, localidad, provincia, pais } = direccion;
  return {
    datosPersonales: {
      kelnu,
      nombre,
      apellido1,
      apellido2,
      nif,
      fechaNacimiento: pocos ? null : nacimiento(fechaNacimiento),
      paisNacimiento: pocos ? null : 'ESPAÑA',
      sexo: pocos ? null : MUJERES.includes(id) ? 'M' : 'H',
    },
    direccionCodificada: { ...direccion, domicilio: linea || null },
    datosContactoTIS: { email, telefono, telefono2 },
    datosContactoEspecializada: { email, telefono, telefono2 },
    direccionEspecializada: { domicilio: linea || null, codigoPostal, localidad, provincia, pais },
    zonaBasica: pocos ? null : { id: 31, nombre: 'ORVALDE' },
    datosMedicos: {
      medico: pocos ? null : 'Aurora Villalta Ros',
      enfermera: pocos ? null : 'Jon Etxalde Mora',
      grupoFarmacia: pocos ? null : 'TSI 003',
      limiteMensualAportacionFarmaceutica: pocos ? null : '18,52 €',
    },
  };
}

/**
 * Read only when `datosDemograficos` runs, so it may stand below it, but no call may happen while
 * this module is still loading. An id that is missing here counts as 'H', unless it is in
 * `SIN_DATOS`.
 */
const MUJERES = [
  'completa',
  'debil',
  'verificar',
  'madre',
  'mia',
  'condiciones',
  'certificado',
  'hostil',
  'reactivar',
  'novedades',
  'tour',
  'avisos',
];
