import type { Calle, Localidad } from '@core/api/formularios/general.records';
import type { DatosDemograficosPaciente } from '@core/api/paciente/paciente.datos.records';
import { orvaniaId } from '@core/config/provincias';
import { translationMarker as t } from '@core/texts/translation-marker';
import { telefono } from '@shared/formularios/escritura';
import { porNombre } from '@shared/formularios/sugerencias.component';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';

/** A street or a place: one that the health service knows, or a typed text. */
export type Lugar<T> = string | ({ id: string | number; nombre: string } & Partial<T>);

/** The values of the fields that the patient can change. No value is ever null. */
export interface DatosEditables {
  nombre: string;
  apellido1: string;
  apellido2: string;
  /** "2010-02-28", or empty while the date is incomplete. */
  fechaNacimiento: string;
  paisNacimiento: string;
  sexo: string;
  calleDir: Lugar<Calle>;
  portal: string;
  piso: string;
  puertaEscalera: string;
  codigoPostal: string;
  localidadDir: Lugar<Localidad>;
  /** An id of `provincias`, or the id on record. */
  provinciaDir: { id: string; nombre: string };
  pais: string;
  telefono: string;
  telefono2: string;
  email: string;
}
export type Dato = keyof DatosEditables;
export type Parte = 'datosPersonales' | 'direccionCodificada' | 'datosContactoTIS';

/** The fields of each part of the record, in the order of the summary, with their names there. */
export const DATOS: Readonly<Record<Parte, Readonly<Partial<Record<Dato, string>>>>> = {
  datosPersonales: {
    nombre: t('Nombre'),
    apellido1: t('Primer apellido'),
    apellido2: t('Segundo apellido'),
    fechaNacimiento: t('Fecha de nacimiento'),
    paisNacimiento: t('País de nacimiento'),
    sexo: t('Sexo'),
  },
  direccionCodificada: {
    calleDir: t('Calle'),
    portal: t('Número, Portal'),
    piso: t('Piso'),
    puertaEscalera: t('Puerta, Escalera'),
    codigoPostal: t('Código Postal'),
    localidadDir: t('Localidad'),
    provinciaDir: t('Provincia'),
    pais: t('País'),
  },
  datosContactoTIS: { telefono: t('Teléfono principal'), telefono2: t('Teléfono secundario'), email: t('Correo electrónico') },
};

export const datosDe = (parte: Parte) => Object.keys(DATOS[parte]) as Dato[];

export const nombreDe = (lugar: Lugar<unknown>) => (typeof lugar === 'string' ? lugar : lugar.nombre);
/** Always a text, so that two ids can be compared: the server may send the same id as a number. */
export const idDe = (lugar: Lugar<unknown>) => (typeof lugar === 'string' ? '' : String(lugar.id));

/** A foreign number stays as it is on record: as a Spanish number it would be a different one. */
const telefonoDe = (texto: string) => (telefono.completa(texto) ? telefono.leer(texto) : texto.trim());

/** @param dia writes an instant as the day that it is in Madrid */
export function leerDatos(datos: DatosDemograficosPaciente, dia: (instante: number) => string): DatosEditables {
  const { datosPersonales: persona, direccionCodificada: direccion, datosContactoTIS: contacto } = datos;
  const lugar = (de: { id?: string | number | null; nombre?: string | null } | null | undefined) => ({
    id: String(de?.id ?? ''),
    nombre: de?.nombre ?? '',
  });
  const { localidadDir } = direccion ?? {};
  return {
    nombre: persona?.nombre ?? '',
    apellido1: persona?.apellido1 ?? '',
    apellido2: persona?.apellido2 ?? '',
    fechaNacimiento: persona?.fechaNacimiento == null ? '' : dia(persona.fechaNacimiento),
    paisNacimiento: persona?.paisNacimiento ?? '',
    sexo: persona?.sexo ?? '',
    calleDir: lugar(direccion?.calleDir),
    portal: direccion?.portal ?? '',
    piso: direccion?.piso ?? '',
    puertaEscalera: direccion?.puertaEscalera ?? '',
    codigoPostal: direccion?.codigoPostal?.trim() ?? '',
    localidadDir: { ...lugar(localidadDir), nombreConMunicipio: localidadDir?.nombreConMunicipio ?? localidadDir?.nombre ?? '' },
    provinciaDir: lugar(direccion?.provinciaDir),
    pais: direccion?.pais ?? '',
    telefono: telefonoDe(contacto?.telefono ?? ''),
    telefono2: telefonoDe(contacto?.telefono2 ?? ''),
    email: contacto?.email?.trim() ?? '',
  };
}

export const esEspania = ({ pais }: DatosEditables) => ['españa', 'espainia', 'spain'].includes(pais.trim().toLowerCase());
/** Streets and places are known only in Orvania. */
export const esOrvania = (form: DatosEditables) => esEspania(form) && form.provinciaDir.id === orvaniaId;

/**
 * The errors, as the patient reads them; a field without an entry is valid. Without the list of places, any place is valid. A
 * telephone or e-mail that is the same as in `antes` is never an error, in whatever form it is written.
 */
export function erroresDe(form: DatosEditables, localidades: readonly Localidad[], antes: DatosEditables): Partial<Record<Dato, string>> {
  const falta = (valor: string, error: string) => (valor.trim() ? undefined : error);
  const sinSer = (campo: 'telefono' | 'telefono2' | 'email', bueno: (valor: string) => boolean, error: string) =>
    !form[campo].trim() || form[campo] === antes[campo] || bueno(form[campo]) ? undefined : error;
  const sinSerTelefono = (campo: 'telefono' | 'telefono2') => sinSer(campo, esTelefono, t('Debes introducir un teléfono válido'));
  const localidad = nombreDe(form.localidadDir);
  const errores: Partial<Record<Dato, string | undefined>> = {
    nombre: falta(form.nombre, t('Debes introducir el nombre')),
    apellido1: falta(form.apellido1, t('Debes introducir el primer apellido')),
    apellido2: falta(form.apellido2, t('Debes introducir el segundo apellido')),
    fechaNacimiento: falta(form.fechaNacimiento, t('Debes introducir la fecha de nacimiento')),
    paisNacimiento: falta(form.paisNacimiento, t('Debes introducir el país de nacimiento')),
    sexo: falta(form.sexo, t('Introducir el sexo')),
    calleDir: falta(nombreDe(form.calleDir), t('Debes introducir la calle')),
    codigoPostal:
      falta(form.codigoPostal, t('Debes introducir un código postal')) ??
      (!esEspania(form) || /^\d{5}$/.test(form.codigoPostal) ? undefined : t('Formato de código postal incorrecto')),
    localidadDir:
      falta(localidad, t('Debes introducir la localidad')) ??
      (esOrvania(form) &&
      localidades.length &&
      !idDe(form.localidadDir) &&
      form.localidadDir !== antes.localidadDir &&
      !porNombre(localidad, localidades)
        ? t('Debes introducir una localidad válida seleccionándola de las sugerencias')
        : undefined),
    provinciaDir: esEspania(form) ? falta(form.provinciaDir.nombre, t('Debes introducir la provincia')) : undefined,
    pais: falta(form.pais, t('Debes introducir el país de residencia')),
    telefono: falta(form.telefono, t('Debes introducir un teléfono principal')) ?? sinSerTelefono('telefono'),
    telefono2:
      sinSerTelefono('telefono2') ??
      (form.telefono2 && form.telefono2 === form.telefono ? t('Los teléfonos principal y secundario no puede ser iguales') : undefined),
    email: sinSer('email', esCorreo, t('Debes introducir un correo electrónico válido')),
  };
  return Object.fromEntries(Object.entries(errores).filter(([, error]) => error));
}
