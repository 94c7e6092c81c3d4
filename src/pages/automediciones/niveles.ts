import { iconoAlarma } from '@core/api/mediciones/clasificacion';
import type { Dgp, IconoAlarma } from '@core/api/mediciones/tomas.records';
import { translationMarker as t } from '@core/texts/translation-marker';

/** How a value compares with what the care team expects: the word for it, and its classes in the style sheet. */
export const NIVELES: Readonly<Record<IconoAlarma, { palabra: string; caja: string; aviso: string; etiqueta: string; gravedad: number }>> = {
  check: { palabra: t('Normal'), caja: 'alarm--check', aviso: 'aviso aviso--exito icon-check', etiqueta: 'etiqueta etiqueta--exito', gravedad: 0 },
  attention: {
    palabra: t('Atención'),
    caja: 'alarm--attention',
    aviso: 'aviso aviso--atencion icon-attention',
    etiqueta: 'etiqueta etiqueta--atencion',
    gravedad: 1,
  },
  alert: { palabra: t('Alerta'), caja: 'alarm--alert', aviso: 'aviso aviso--error icon-alert', etiqueta: 'etiqueta etiqueta--error', gravedad: 2 },
};

/** Null for a value that the care team's rules have not judged. */
export const nivelDe = (dgp: Dgp | undefined) => (dgp?.tipoAlarma === undefined ? null : NIVELES[iconoAlarma(dgp.tipoAlarma)]);

/** Above 0 when the value is out of range. */
export const gravedadDe = (dgp: Dgp) => nivelDe(dgp)?.gravedad ?? 0;
