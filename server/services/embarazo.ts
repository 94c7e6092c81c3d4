/*
 * Lists five pregnancy reports, built on each call and put through muestra, and hands the request
 * for a single report to informe.
 */
import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const TITULOS = ['Primera visita', 'Ecografía del primer trimestre', 'Ecografía morfológica', 'Prueba de la glucosa', 'Plan de parto'];

export const embarazoService: Service = {
  // The dates step forward by 30 days, from -160 for EMB-1 to -40 for EMB-5, so the oldest comes
  // first.
  getInformesEmbarazo: ({ paciente }) =>
    muestra(
      paciente,
      TITULOS.map((titulo, i) => ({ idInforme: `EMB-${i + 1}`, titulo, fecha: dia(-160 + i * 30, 10) })),
      'titulo',
    ),
  getInformeEmbarazo: (call) => informe(call, 'Informe de embarazo', ['Todo evoluciona como se espera.'], 2),
};
