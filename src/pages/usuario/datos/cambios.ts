import type { Localidad } from '@core/api/formularios/general.records';
import type { DatosDemograficosPaciente, DireccionSolicitudAutomatica } from '@core/api/paciente/paciente.datos.records';
import { translationMarker as t } from '@core/texts/translation-marker';
import { StringUtils } from '@shared/textos/string-utils';
import { DATOS, datosDe, esEspania, idDe, nombreDe, type Dato, type DatosEditables, type Parte } from './datos-editables';

/** The kind of change, in the words that are shown and sent. */
export type TipoCambio = 'Añadir' | 'Eliminar' | 'Modificar';

export interface Cambio {
  key: Dato | 'Dirección completa';
  texto: string;
  /** The new value, as it is shown and sent. */
  value: string;
  /** Empty for the whole address. */
  tipo: TipoCambio | '';
}
export type Cambios = Readonly<Record<Parte, readonly Cambio[]>>;

export const hay = (cambios: Cambios): boolean => Object.values(cambios).some(({ length }) => length);

const SEXO: Record<string, string> = { H: t('Hombre'), M: t('Mujer') };

/** The value of a field as one text. */
function valor(form: DatosEditables, campo: Dato, localidades: readonly Localidad[]): string {
  const dato = form[campo];
  if (campo === 'sexo') return SEXO[form.sexo] ?? '';
  if (typeof dato === 'string') return dato;
  if (campo !== 'localidadDir') return dato.nombre;
  const { nombreConMunicipio } = dato as Partial<Localidad>;
  return localidades.find((localidad) => idDe(localidad) === idDe(dato))?.nombreConMunicipio ?? (nombreConMunicipio || dato.nombre);
}

const comparable = (form: DatosEditables, campo: Dato) => nombreDe(form[campo]).trim().toLowerCase();

/** Capital letters and blanks at the ends do not count as a change. */
const haCambiado = (antes: DatosEditables, form: DatosEditables, campo: Dato) =>
  comparable(antes, campo) !== comparable(form, campo) && (campo !== 'provinciaDir' || esEspania(form));

/** The patient's changes in the parts that are open. */
export function getCambios(
  datos: DatosDemograficosPaciente,
  antes: DatosEditables,
  form: DatosEditables,
  abiertas: readonly Parte[],
  localidades: readonly Localidad[],
): Cambios {
  const deParte = (parte: Parte): Cambio[] => {
    if (!abiertas.includes(parte)) return [];
    const guardados = datos[parte] as Record<string, unknown> | null | undefined;
    return datosDe(parte)
      .filter((campo) => haCambiado(antes, form, campo))
      .map((campo) => {
        const value = valor(form, campo, localidades);
        const tipo = (guardados?.[campo] === '' ? t('Añadir') : value ? t('Modificar') : t('Eliminar')) as TipoCambio;
        return { key: campo, texto: DATOS[parte][campo]!, value, tipo };
      });
  };
  const direccion = deParte('direccionCodificada');
  const completa = { key: 'Dirección completa', texto: t('Dirección completa'), value: enUnaLinea(form, localidades), tipo: '' } as const;
  return {
    datosPersonales: deParte('datosPersonales'),
    direccionCodificada: direccion.length ? [...direccion, completa] : [],
    datosContactoTIS: deParte('datosContactoTIS'),
  };
}

function enUnaLinea(form: DatosEditables, localidades: readonly Localidad[]): string {
  const de = (campo: Dato) => valor(form, campo, localidades);
  const { portal, piso, puertaEscalera: puerta, codigoPostal: cp } = form;
  const calle = `${de('calleDir')}, ${portal}${piso && ` - ${piso}`} ${puerta && `${puerta}, `}`;
  const provincia = esEspania(form) ? ` (${de('provinciaDir')})` : '';
  return `${calle}${cp && `C.P.${cp} - `}${de('localidadDir')}${provincia} - ${form.pais}`;
}

/**
 * The changes as the patient and the health service read them, in two groups: for the health card, and for the appointments of
 * specialised care.
 */
export function agrupar({ datosPersonales, direccionCodificada, datosContactoTIS }: Cambios) {
  const identidad = { titulo: t('Datos identificativos'), cambios: datosPersonales };
  const contacto = { titulo: t('Datos de contacto'), cambios: [...direccionCodificada, ...datosContactoTIS] };
  return [
    { titulo: t('Datos de tarjeta individual sanitaria'), secciones: [identidad, contacto] },
    { titulo: t('Citación de Atención Especializada'), secciones: [contacto] },
  ]
    .map((grupo) => ({ ...grupo, secciones: grupo.secciones.filter(({ cambios }) => cambios.length) }))
    .filter(({ secciones }) => secciones.length);
}

/** The same groups as they are sent, with their names in both languages. */
export function setArrayCambios(cambios: Cambios, traducir: (texto: string) => string, fecha: (dia: string) => string) {
  const par = (es: string) => ({ es, eu: traducir(es) });
  const campo = ({ key, texto, tipo, value }: Cambio) => ({
    nombre: par(texto),
    tipoModificacion: par(tipo),
    nuevo: key === 'fechaNacimiento' ? fecha(value) : value,
  });
  return agrupar(cambios).map(({ titulo, secciones }) => ({
    nombre: par(titulo),
    secciones: secciones.map((seccion) => ({ nombre: par(seccion.titulo), campos: seccion.cambios.map(campo) })),
  }));
}

/** A program processes changes of the contact data. It always needs the main telephone together with the second one. */
export function setArrayCambiosAutomaticos({ datosContactoTIS }: Cambios, form: DatosEditables) {
  const nuevo = (campo: Dato) => datosContactoTIS.find(({ key }) => key === campo)?.value ?? null;
  const [telefono, telefono2, email] = [nuevo('telefono'), nuevo('telefono2'), nuevo('email')];
  return { telefono: telefono || (telefono2 ? form.telefono : telefono), telefono2, email, telefonoPrincipalCambiado: !!telefono };
}

const numero = (id: string) => (/^\d+$/.test(id) ? Number(id) : null);

/** The address for the same program, which accepts only Spanish addresses. The patient's health zone follows from it. */
export function getDireccionSolicitudAutomatica(
  { direccionCodificada }: Cambios,
  form: DatosEditables,
  idPortal: string | number | null,
  localidades: readonly Localidad[],
  necesitaConfirmar: boolean,
): DireccionSolicitudAutomatica | null {
  if (!direccionCodificada.length || !esEspania(form)) return null;
  const { calleDir, localidadDir, provinciaDir, portal, piso, puertaEscalera, codigoPostal } = form;
  const mismoPortal = direccionCodificada.every(({ key }) => ['piso', 'puertaEscalera', 'Dirección completa'].includes(key));
  return {
    idPais: 'ESP',
    residencia: '',
    idPortal: mismoPortal && typeof calleDir !== 'string' ? idPortal : null,
    nombreCasa: '',
    necesitaConfirmar,
    idProvincia: provinciaDir.id || null,
    portal,
    piso,
    pisoLetra: puertaEscalera,
    codigoPostal,
    vial: nombreDe(calleDir),
    idVial: numero(idDe(calleDir)),
    ...localidadCodificada(localidadDir, localidades),
  };
}

/** A typed name counts only if it matches exactly one place. */
function localidadCodificada(lugar: DatosEditables['localidadDir'], localidades: readonly Localidad[]) {
  if (typeof lugar !== 'string') return { idEntidadSingular: numero(idDe(lugar)), entidadSingular: lugar.nombre || null };
  const escrita = StringUtils.removeTildes(lugar.trim());
  const posibles = localidades.filter(({ nombreConMunicipio }) => escrita && StringUtils.removeTildes(nombreConMunicipio).includes(escrita));
  const [unica] = posibles.length === 1 ? posibles : [];
  return { idEntidadSingular: unica ? numero(idDe(unica)) : null, entidadSingular: unica?.nombreConMunicipio ?? null };
}
