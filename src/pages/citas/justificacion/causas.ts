import { translationMarker as t } from '@core/texts/translation-marker';

export enum TipoCausa {
  SinSeleccionar = -1,
  Matrimonio = 1,
  Nacimiento,
  Fallecimiento,
  Deber,
  Examenes,
  FuerzaMayor,
}

/** A reason that the law accepts. The server gets the whole record, with the Spanish text. */
export interface Causa {
  value: TipoCausa;
  label: string;
}

export const causas: readonly Causa[] = [
  { value: TipoCausa.SinSeleccionar, label: t('Selecciona una opción') },
  { value: TipoCausa.Matrimonio, label: t('Matrimonio') },
  { value: TipoCausa.Nacimiento, label: t('Nacimiento de hijo/a, adopción o acogimiento de menor') },
  { value: TipoCausa.Fallecimiento, label: t('Fallecimiento o enfermedad grave de familiar hasta 2º grado afinidad/consaguinidad') },
  { value: TipoCausa.Deber, label: t('Cumplimiento de deber inexcusable de carácter personal') },
  { value: TipoCausa.Examenes, label: t('Exámenes por estudios oficiales') },
  { value: TipoCausa.FuerzaMayor, label: t('Fuerza mayor') },
];
