import { integer, list, record, text, type Infer } from '../../http/schema';
import { translationMarker } from '../../texts/translation-marker';

/** The level of care that has requested a test. */
export enum TipoCentro {
  AP = 'AtencionPrimaria',
  AE = 'AtencionEspecializada',
}

export const getTipoCentro = (tipoCentro: string) =>
  tipoCentro === TipoCentro.AP ? translationMarker('Atención Primaria') : translationMarker('Atención Especializada');

/** A test request that the patient takes to the laboratory. */
export const peticionVolante = record('schemaVolante', {
  idPrePeticion: text.orNull,
  fecha: integer.orNull,
  centro: text,
  motivo: text,
  tipoCentro: text,
});
export type PeticionVolante = Infer<typeof peticionVolante>;
export const peticionesVolantes = list('schemaVolantes', peticionVolante);
