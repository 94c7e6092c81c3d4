import { EstadoInforme, type AnaliticaPRAVU, type SolicitudPruebaVantea, type SolicitudPruebaVanteaInforme } from '@core/api/salud/informes.records';
import { translationMarker as t } from '@core/texts/translation-marker';
import { StringUtils } from '@shared/textos/string-utils';

/** A row in the list of tests: a request with its reports, a single report, or a result of the laboratory. */
export interface FilaPrueba {
  /** The date by which the list is sorted. */
  fecha: number;
  /** The dates that are known, each with its name. */
  fechas: readonly (readonly [nombre: string, fecha: number])[];
  especialidad?: string;
  descripcion?: string;
  prueba: string;
  /** The place that has asked for the test or has made it. */
  lugar?: string | null;
  comentarios?: string | null;
  /** The report that a touch on the row opens. */
  informe?: Pick<SolicitudPruebaVanteaInforme, 'idInforme' | 'titulo' | 'estadoInforme'>;
  /** Several reports open below the row. */
  informes?: readonly FilaPrueba[];
  /** The names by which the filter finds the row. */
  pruebas: readonly string[];
}

const SOLICITUD = t('Fecha solicitud prueba');
const REGISTRO = t('Fecha registro');
const EXTRACCION = t('Fecha extracción');
const RESULTADO = t('Fecha resultado informe');

/** One spelling for names that come in capitals, with or without accents. */
export const nombreComun = (nombre: string | null | undefined) => StringUtils.FirstLetterUppercase(StringUtils.removeTildes(nombre ?? ''));

const conFecha = (...fechas: [nombre: string, fecha: number | null | undefined | false][]) =>
  fechas.filter((par): par is [string, number] => !!par[1]);

const estaDisponible = ({ estadoInforme }: { estadoInforme: number }) => estadoInforme === EstadoInforme.Disponible;

const deSolicitud = ({ fechaSolicitud, especialidad, prueba, zonaBasicaSolicitante, comentarios }: SolicitudPruebaVantea) => ({
  fecha: fechaSolicitud,
  especialidad: nombreComun(especialidad),
  prueba: nombreComun(prueba).toUpperCase(),
  lugar: zonaBasicaSolicitante,
  comentarios,
});

/** A request with all its reports. */
export function createFromSolicitud(solicitud: SolicitudPruebaVantea): FilaPrueba {
  const informes = solicitud.listaInformes ?? [];
  const informe = informes.length === 1 ? informes[0] : undefined;
  const disponible = informe && estaDisponible(informe) ? informe : undefined;
  return {
    ...deSolicitud(solicitud),
    fechas: conFecha([SOLICITUD, solicitud.fechaSolicitud], [EXTRACCION, disponible?.fechaExtraccion], [RESULTADO, disponible?.fechaRecepcion]),
    informe,
    informes: informes.length > 1 ? informes.map(createFromInforme) : undefined,
    pruebas: (solicitud.listaPruebas ?? []).map(({ prueba }) => prueba ?? ''),
  };
}

/** One of the reports that open below their request. */
const createFromInforme = (informe: SolicitudPruebaVanteaInforme): FilaPrueba => ({
  fecha: informe.fechaRecepcion,
  fechas: conFecha([EXTRACCION, informe.fechaExtraccion], [RESULTADO, informe.fechaRecepcion]),
  prueba: StringUtils.RemoveStringWord(informe.descripcion ?? ''),
  comentarios: informe.comentarios,
  informe,
  pruebas: [],
});

/** One report of a request, in a row of its own. */
export function createFromSolicitudEInforme(solicitud: SolicitudPruebaVantea, informe: SolicitudPruebaVanteaInforme): FilaPrueba {
  return {
    ...deSolicitud(solicitud),
    fechas: conFecha(
      [SOLICITUD, solicitud.fechaSolicitud],
      [EXTRACCION, informe.fechaExtraccion],
      [RESULTADO, estaDisponible(informe) && informe.fechaRecepcion],
    ),
    descripcion: StringUtils.RemoveStringWord(informe.descripcion ?? ''),
    informe,
    pruebas: [solicitud.prueba ?? ''],
  };
}

export function createFromAnalitica(analitica: AnaliticaPRAVU): FilaPrueba {
  const { idInforme, estadoInforme, fechaRegistro, fechaFirma, servicio, comentarios } = analitica;
  return {
    fecha: fechaRegistro,
    fechas: conFecha([REGISTRO, fechaRegistro], [RESULTADO, estaDisponible(analitica) && fechaFirma]),
    especialidad: t('LABORATORIO'),
    descripcion: t('Resultado de Analítica'),
    prueba: t('ANALITICA'),
    lugar: servicio,
    comentarios,
    informe: { idInforme, estadoInforme, titulo: t('Informe de Laboratorio') },
    pruebas: [t('ANALITICA')],
  };
}
