/*
 * Serves a made-up history of blood donations and the documents that go with it. The list is built
 * anew on each request, latest first, 95 days apart, and handed to muestra with the patient, while
 * informe makes both documents from fixed lines.
 */
import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/** Older donations have numbers, newer ones a text. */
const donaciones = () =>
  Array.from({ length: 17 }, (_, i) => ({
    idDonacion: i < 9 ? `D-${2100 - i}` : 2100 - i,
    titulo: 'Analítica de donación',
    fecha: dia(-50 - i * 95, 18),
    tipo: i % 4 === 3 ? 'Plasma' : 'Sangre total',
    centro: ['Unidad móvil, Plaza del Olmo', 'Banco de Sangre de Orvalde', null][i % 3],
  }));

export const analiticasHEMVAService: Service = {
  getListadoDonaciones: ({ paciente }) => muestra(paciente, donaciones(), 'titulo', 'tipo', 'centro'),
  getAnalitica: (call) => informe(call, 'Analítica de donación', ['Grupo 0 positivo. Hemoglobina 14,1 g/dl.']),
  getHistorial: (call) => informe(call, 'Historial de donaciones', ['Gracias por donar.'], 2),
};
