/*
 * Builds the patient record that the app reads, in layers: fixed defaults, then the address from
 * the demographic data, then the person's own data and notices. The people whom the person
 * represents are found in the world by id and reduced to short entries.
 */
import type { DatosBasicosPaciente, Representado } from '@core/api/paciente/paciente.records';
import { estado } from '../world/call';
import { secciones, type Paciente } from '../world/personas';
import type { World } from '../world/world';
import { nacimiento } from '../world/tiempo';
import { domicilio, enUnaLinea } from './demografia';

/** The people for whom a representative still has to sign the declaration. */
export const sinDeclarar = estado(() => new Set(['mia']));

/** The patient data as the app expects them after every sign-in and every switch of person. */
export function datosBasicos(paciente: Paciente, { world }: { world: World }): DatosBasicosPaciente {
  const { direccion } = domicilio(paciente);
  // The order of the spreads decides who wins: `datos` replaces the defaults above it, `avisos`
  // replaces both, and the sections and represented people come last, so neither can replace them.
  return {
    cambioPass: 0,
    condiciones: 0,
    encuesta: 0,
    tour: 0,
    credencialAcceso: 1,
    nivelAcceso: 3,
    sinPassword: false,
    fechaUltimoLoginExitoso: Date.now() - 86_400_000,
    tipoDestacadoCitacion: 1,
    notificaciones: true,
    versionApp: '1',
    nuevasVersiones: [],
    esRepresentado: false,
    domicilio: enUnaLinea(direccion) || null,
    localidad: direccion.localidad ?? null,
    codigoPostal: direccion.codigoPostal ?? null,
    ...paciente.datos,
    ...paciente.avisos,
    secciones: secciones(paciente),
    representados: (paciente.representa ?? []).map((id) => representado(world.paciente(id), paciente)),
  };
}

function representado({ id, datos, fechaNacimiento }: Paciente, representante: Paciente): Representado {
  const { kelnu, nombre, apellido1, apellido2, menor16 } = datos;
  // The set is read for the representative, not for the represented person. The days until sixteen
  // are left out when unknown, but 0 is kept.
  return {
    kelnu,
    nombre,
    apellido1,
    apellido2,
    fechaNacimiento: nacimiento(fechaNacimiento),
    genero: id === 'mia' ? 'M' : 'H',
    tipoRepresentacion: id === 'tutelado' ? 3 : 2,
    ...(menor16 != null && { numDiasMenor16: menor16 }),
    checkRepresentante: sinDeclarar(representante).has(id),
  };
}
