/*
 * Lists sick leaves with their parts and hands the document of a part to informe. The leaves are
 * built on each call, newest first, with dates counted from the current day. The mail handler
 * checks the fields it needs and returns null: it sends and stores nothing itself.
 */
import { TipoParte, type IncapacidadTemporal, type Parte } from '@core/api/documentos/it.records';
import { exigir, type Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/** The end date of a leave that has not ended. */
const SIN_FIN = Date.UTC(9999, 11, 31);

/**
 * Without the last argument the key tieneParteEmpresa is left out, which keeps "not stated" apart
 * from false: part 2 has no such key, part 3 has false. Spreading false adds nothing to the
 * object.
 */
const parte = (id: string, haceDias: number, tipoParte: string, tieneParteEmpresa?: boolean): Parte => ({
  guidParte: `P-${id}`,
  fechaParte: dia(-haceDias, 12),
  tipoParte,
  ...(tieneParteEmpresa !== undefined && { tieneParteEmpresa }),
});

/**
 * Parts count days back as positive numbers, leaves as negative ones, so parte('1', 18) falls on
 * the day of dia(-18). Keep the two in step when moving a leave.
 */
const bajas = (): IncapacidadTemporal[] => [
  {
    fechaBaja: dia(-18),
    fechaAlta: SIN_FIN,
    origen: 'AP',
    diagnostico: 'LUMBALGIA',
    listaPartes: [
      parte('1', 18, TipoParte.Baja, true),
      parte('2', 11, TipoParte.ParteConfirmacion),
      parte('3', 4, TipoParte.ParteConfirmacion, false),
    ],
  },
  {
    fechaBaja: dia(-210),
    fechaAlta: dia(-180),
    origen: 'AE',
    servicio: 'TRAUMATOLOGÍA',
    diagnostico: 'FRACTURA DE MUÑECA',
    listaPartes: [parte('4', 210, TipoParte.Baja, true), parte('5', 180, TipoParte.Alta, true)],
  },
  { fechaBaja: dia(-330), fechaAlta: dia(-329), origen: 'AP', diagnostico: 'GASTROENTERITIS', listaPartes: [] },
  ...Array.from({ length: 4 }, (_, i) => ({
    fechaBaja: dia(-400 - i * 70),
    fechaAlta: dia(-397 - i * 70),
    origen: 'AP',
    diagnostico: 'GRIPE',
    listaPartes: [parte(`${6 + i}`, 400 + i * 70, TipoParte.BajaAlta, true)],
  })),
];

export const incapacidadTemporalService: Service = {
  getIncapcidadesTemporales: ({ paciente }) => muestra(paciente, bajas(), 'diagnostico', 'servicio'),
  getInformeIncapacidadTemporal: (call) => informe(call, 'Parte médico', [`Ejemplar para: ${call.query.get('ejemplarPara')}`]),

  setEnviarCorreoParteEjemplarEmpresa: ({ body }) => {
    exigir(body?.datosEnvio, 'correo', 'idParte', 'idioma', 'fechaParte');
    return null;
  },
};
