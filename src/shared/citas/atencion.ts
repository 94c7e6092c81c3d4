import { TipoCita } from '@core/config/app-constants';
import { translationMarker as t } from '@core/texts/translation-marker';

/** Which care an appointment belongs to, as patients call it. */
export const nombreAtencion = (tipo: TipoCita) => (tipo === TipoCita.vantea ? t('Atención primaria') : t('Atención especializada'));
