import type { Beneficiario, DatosParaSolicitud } from '@core/api/copago/copago.records';
import { Refusal } from '../world/call';
import type { Upload } from '../world/world';

const CAMPOS: readonly (keyof DatosParaSolicitud)[] = [
  'nombre',
  'apellido1',
  'apellido2',
  'nif',
  'domicilio',
  'codigoPostal',
  'localidad',
  'telefono',
  'email',
  'titularCuenta',
  'titularCuentaNombre',
  'titularCuentaApellido1',
  'titularCuentaApellido2',
  'nifTitularCuenta',
  'cuenta',
  'idioma',
  'beneficiarios',
  'nivelRenta',
];

const MAX_BENEFICIARIOS = 8;
const MAX_BYTES = 16 * 1024 * 1024;

/** True for an account number without blanks and with correct check digits; "ES" counts as 1428. */
const esCuenta = (iban: string) => /^ES\d{22}$/.test(iban) && BigInt(`${iban.slice(4)}1428${iban.slice(2, 4)}`) % 97n === 1n;

function comprobar(condicion: unknown, falta: string): asserts condicion {
  if (!condicion) throw new Refusal(400, falta);
}

/** The people that a request for help with the price of medicines covers. A form that the health service could not read is refused. */
export function leerSolicitud(form: Upload | null): Beneficiario[] {
  comprobar(form, 'No form');
  const { fields, files, order } = form;
  comprobar(order.join() === [...files.map(({ field }) => field), ...CAMPOS].join(), 'Not the files and then the fields, in their order');
  comprobar(!Object.values(fields).some((valor) => valor === 'null' || valor === 'undefined'), 'A missing value sent as a word');
  comprobar(esCuenta(fields['cuenta']), 'No account number');
  comprobar(['1', '2'].includes(fields['nivelRenta']), 'No income band');
  comprobar(files.reduce((suma, { size }) => suma + size, 0) <= MAX_BYTES, 'Too large');
  const beneficiarios: Beneficiario[] = JSON.parse(fields['beneficiarios']);
  comprobar(beneficiarios.length <= MAX_BENEFICIARIOS, 'Too many people');
  return beneficiarios;
}
