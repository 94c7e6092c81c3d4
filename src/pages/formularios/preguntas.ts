import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige, siempre, type Campo } from '@shared/formularios/campo';

/** The answers as they are sent, in this order. */
export interface Respuestas {
  p1: string;
  p2: string;
  p3_1: string;
  p3_2: string;
  p4_1: string;
  p4_2: string;
  sexo: '' | 'H' | 'M';
  edad: number;
  p5: string;
}

export interface Pregunta {
  campo: 'p1' | 'p2' | 'p3_1' | 'p4_1' | 'p5';
  texto: string;
  opciones: readonly { value: string; label: string }[];
  /** What one of the answers asks to explain. */
  detalle?: { campo: 'p3_2' | 'p4_2'; tras: string; falta: string };
}

const SI_NO = [
  { value: 'r1', label: t('Sí') },
  { value: 'r2', label: t('No') },
];

export const preguntas: readonly Pregunta[] = [
  { campo: 'p1', texto: t('1) ¿Has encontrado la información que necesitabas?'), opciones: SI_NO },
  { campo: 'p2', texto: t('2) ¿Te ha resultado útil la información?'), opciones: SI_NO },
  {
    campo: 'p3_1',
    texto: t('3) ¿Hay algún apartado que te gustaría que incluyéramos o mejoráramos?'),
    opciones: [
      { value: 'r1', label: t('Es suficiente') },
      { value: 'r2', label: t('No es suficiente (por favor, indica qué crees que falta)') },
    ],
    detalle: { campo: 'p3_2', tras: 'r2', falta: t('Debes indicar alguna mejora') },
  },
  {
    campo: 'p4_1',
    texto: t('4) ¿Has tenido algún problema al utilizar Velmora?'),
    opciones: [
      { value: 'r1', label: t('Sí (por favor, indica qué problema has tenido)') },
      { value: 'r2', label: t('No') },
    ],
    detalle: { campo: 'p4_2', tras: 'r1', falta: t('Debes indicar qué problema has tenido') },
  },
  {
    campo: 'p5',
    texto: t('5) En una escala de 1 a 10, ¿cómo valoras Velmora? (siendo el 1 la peor puntuación y el 10, la mejor)'),
    opciones: Array.from({ length: 10 }, (_, i) => ({ value: String(i + 1), label: String(i + 1) })),
  },
];

/** Every question wants an answer. An explanation is missed as soon as an answer asks for it. */
export function camposPreguntas() {
  const campos = {} as Record<Exclude<keyof Respuestas, 'sexo' | 'edad'>, Campo>;
  for (const { campo: nombre, detalle } of preguntas) {
    campos[nombre] = campo('', exige(t('Debes seleccionar una opción')));
    if (detalle)
      campos[detalle.campo] = campo(
        '',
        exige(detalle.falta, (texto) => texto || campos[nombre].valor() !== detalle.tras),
        siempre,
      );
  }
  return campos;
}
