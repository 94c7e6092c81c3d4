/*
 * Answers the list of instructions for a patient and the document itself. The list is built anew
 * on each call: twelve rows go through muestra with the patient and the field name descripcion,
 * while getDocumento hands its call to informe without looking at that list.
 */
import { TipoInstruccion, type Instruccion } from '@core/api/documentos/instrucciones.records';
import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

/**
 * Six titles serve twelve rows, so each is used twice: DOC-1 and DOC-7 share the first.
 */
const TITULOS = [
  'Preparación para la colonoscopia',
  'Ejercicios para la espalda',
  'Cuidados después de una operación de cataratas',
  'Dieta sin gluten',
  'Cómo usar el inhalador',
  'Qué llevar al hospital',
];

/** Documents. Every third one is an outside page instead. */
const instrucciones = (): Instruccion[] =>
  Array.from({ length: 12 }, (_, i) => ({
    id: `DOC-${i + 1}`,
    descripcion: TITULOS[i % TITULOS.length],
    tipoPublicacion: i % 3 === 1 ? TipoInstruccion.enlace : TipoInstruccion.documento,
    fechaInicio: dia(-3 - i * 17),
    fechaFin: dia(180 - i * 3),
    enlaceDocumento: i % 3 === 1 ? `https://www.salud-orvania.example/es/consejos/${i}` : null,
  }));

export const documentosEnlacesService: Service = {
  getDocumentosEnlaces: ({ paciente }) => muestra(paciente, instrucciones(), 'descripcion'),
  getDocumento: (call) => informe(call, 'Instrucciones y recomendaciones', ['Lee este documento con calma y guárdalo.'], 3),
};
