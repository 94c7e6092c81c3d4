import type { DatosBasicosPaciente, Representado } from '@core/api/paciente/paciente.records';
import { instanteMadrid } from '@core/texts/madrid';
import { estado, type Paciente } from '../call';
import { secciones } from '../personas';
import type { Velmora } from '../velmora';
import { domicilio, enUnaLinea } from './demografia';

/** For whom a representative still has to sign the declaration. */
export const sinDeclarar = estado(() => new Set(['mia']));

/** The patient data as the app expects them after every sign-in and every switch of person. */
export function datosBasicos(paciente: Paciente, { velmora }: { velmora: Velmora }): DatosBasicosPaciente {
  const { direccion } = domicilio(paciente);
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
    secciones: secciones(paciente),
    representados: (paciente.representa ?? []).map((id) => representado(velmora.paciente(id), paciente)),
  };
}

function representado({ id, datos, fechaNacimiento }: Paciente, representante: Paciente): Representado {
  const { kelnu, nombre, apellido1, apellido2, menor16 } = datos;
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

/** The day of birth as the instant at which it began in Madrid. */
export function nacimiento(fecha: string): number {
  const [year, month, day] = fecha.split('-').map(Number);
  return instanteMadrid(year, month, day)!;
}
