import { ResultadoPrueba, type SeccionCovid } from '@core/api/coronavirus/coronavirus.records';
import { translationMarker as t } from '@core/texts/translation-marker';

/** What a result means for the patient. */
export interface Lectura {
  /** True for good news: no infection, or defences against one. */
  favorable: boolean;
  icono: string;
  palabra: string;
  texto: string;
  recomendaciones: string;
}

/** Null for a result that is neither positive nor negative. */
export function lectura(seccion: SeccionCovid, resultado: ResultadoPrueba | null): Lectura | null {
  const positivo = resultado === ResultadoPrueba.Positivo;
  if (!positivo && resultado !== ResultadoPrueba.Negativo) return null;
  const favorable = seccion.resultadoPositivoBeneficioso ? positivo : !positivo;
  const [palabra, texto, recomendaciones] = positivo
    ? [t('Positivo'), seccion.textoPositivoEs, seccion.recomendacionesPositivoEs]
    : [t('Negativo'), seccion.textoNegativoEs, seccion.recomendacionesNegativoEs];
  return { favorable, icono: favorable ? 'icon-check' : 'icon-attention', palabra, texto: texto || palabra, recomendaciones };
}
