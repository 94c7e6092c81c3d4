/*
 * Lists fourteen primary care reports made from the row index and hands the request for one of
 * them to informe. The kind of document repeats every three rows and the origin every six, so an
 * origin keeps the same kind: Profesional comes as PDF in rows 0, 6 and 12.
 */
import { TipoDocumentoAP, TipoInformeAP, type InformeAP } from '@core/api/salud/informes.records';
import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/**
 * These run parallel to the six origins in informes: index 2 is the digitised report in both. A
 * title added only here would pull them apart.
 */
const TITULOS = [
  'Informe de tu médica de familia',
  'Resumen para la escuela',
  'Informe digitalizado de 2009',
  'Documento que enviaste',
  'Respuesta de dermatología',
  'Plan de cuidados',
];

/** Reports from every origin, and documents of every kind. */
const informes = (): InformeAP[] =>
  Array.from({ length: 14 }, (_, i) => ({
    idInforme: `AP-${i + 1}`,
    tipoDocumento: [TipoDocumentoAP.PDF, TipoDocumentoAP.XAML, TipoDocumentoAP.Repostiorio][i % 3],
    tipoInforme: [
      TipoInformeAP.Profesional,
      TipoInformeAP.NoDefinido,
      TipoInformeAP.InformeDigitalizado,
      TipoInformeAP.Paciente,
      TipoInformeAP.Especialista,
      TipoInformeAP.ContinuidadCuidados,
    ][i % 6],
    fechaCreacion: dia(-8 - 31 * i, 11),
    fechaUltimaModificacion: dia(-7 - 31 * i, 9),
    descripcionInforme: TITULOS[i % TITULOS.length],
  }));

export const informesWebService: Service = {
  getListadoInformesWebPublicados: ({ paciente }) => muestra(paciente, informes(), 'descripcionInforme'),
  getInformePublicado: (call) => informe(call, 'Informe de Atención Primaria', [], 2),
};
