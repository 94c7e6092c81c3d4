import { translationMarker as t } from '@core/texts/translation-marker';
import { ESCALA, SI_NO, type Pregunta } from '@shared/encuestas/pregunta';

export const PREGUNTAS: readonly Pregunta<'p1' | 'p2' | 'p3_1' | 'p3_2' | 'p4_1' | 'p4_2' | 'p5'>[] = [
  { titulo: t('1) ¿Has encontrado la información que necesitabas?'), filas: [{ campo: 'p1', opciones: SI_NO }] },
  { titulo: t('2) ¿Te ha resultado útil la información?'), filas: [{ campo: 'p2', opciones: SI_NO }] },
  {
    titulo: t('3) ¿Hay algún apartado que te gustaría que incluyéramos o mejoráramos?'),
    filas: [
      {
        campo: 'p3_1',
        opciones: { r1: t('Es suficiente'), r2: t('No es suficiente (por favor, indica qué crees que falta)') },
        detalle: { campo: 'p3_2', tras: 'r2', falta: t('Debes indicar alguna mejora') },
      },
    ],
  },
  {
    titulo: t('4) ¿Has tenido algún problema al utilizar Velmora?'),
    filas: [
      {
        campo: 'p4_1',
        opciones: { r1: t('Sí (por favor, indica qué problema has tenido)'), r2: t('No') },
        detalle: { campo: 'p4_2', tras: 'r1', falta: t('Debes indicar qué problema has tenido') },
      },
    ],
  },
  {
    titulo: t('5) En una escala de 1 a 10, ¿cómo valoras Velmora? (siendo el 1 la peor puntuación y el 10, la mejor)'),
    filas: [{ campo: 'p5', opciones: ESCALA }],
  },
];
