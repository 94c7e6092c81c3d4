import { TipoPeticion } from '@core/api/formularios/formularios.records';
import { translationMarker as t } from '@core/texts/translation-marker';

export interface OpcionPeticion {
  value: TipoPeticion;
  label: string;
  /** The title of the progress dialog. */
  envio: string;
}

export const tiposPeticion: readonly OpcionPeticion[] = [
  { value: TipoPeticion.SinSeleccionar, label: t('Selecciona una opción'), envio: '' },
  { value: TipoPeticion.SolicitudOtra, label: t('Solicitud'), envio: t('Enviando solicitud') },
  { value: TipoPeticion.Agradecimiento, label: t('Agradecimiento'), envio: t('Enviando agradecimiento') },
  { value: TipoPeticion.Sugerencia, label: t('Sugerencia'), envio: t('Enviando sugerencia') },
  { value: TipoPeticion.Reclamacion, label: t('Reclamación'), envio: t('Enviando reclamación') },
];
