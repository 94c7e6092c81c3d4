/*
 * Describes the survey as plain data: titles, hints, and rows that each name a field and its
 * options. The survey component derives its form fields from this list, and its answers from those
 * fields, so a change here alters both what the patient sees and what is sent.
 */
import { translationMarker as t } from '@core/texts/translation-marker';
import { ESCALA, SI_NO, type Pregunta } from '@shared/encuestas/pregunta';

/**
 * Spread into the rows that ask for a mark, so that they share one scale and one message.
 */
const NOTA = { opciones: ESCALA, falta: t('Debes seleccionar una opción.') };
/**
 * Both rows of question 4 use these keys, so `r1` means "better" in each.
 */
const COMPARACION = { r1: t('Mejor'), r2: t('Igual'), r3: t('Peor') };
/**
 * One constant for questions 1, 4 and 6, which keeps them on the same translation entry.
 */
const FACILIDAD = t('Facilidad para establecer la video consulta');

/**
 * The `campo` names must stay unique, because they tell the answers apart. In question 3 the
 * detail `p3_2` is tied to the answer `r1` of `p3_1`, which is "Sí"; if the option keys change
 * places, `tras` has to follow.
 */
export const PREGUNTAS: readonly Pregunta[] = [
  {
    titulo: t('1) Puntua del 1 al 10 los siguientes aspectos de la video consulta'),
    aclaracion: t('siendo la 1 la peor y puntuación y 10 la mejor.'),
    filas: [
      { campo: 'p1_1', subtitulo: FACILIDAD, ...NOTA },
      { campo: 'p1_2', subtitulo: t('Comodidad de esta modalidad de consulta.'), ...NOTA },
    ],
  },
  { titulo: t('2)¿Durante la video consulta has necesitado la ayuda de otra persona?'), filas: [{ campo: 'p2', opciones: SI_NO }] },
  {
    titulo: t('3) ¿Has tenido algún problema al realizar la video consulta?'),
    filas: [
      {
        campo: 'p3_1',
        opciones: { r1: t('Sí (por favor, indica qué problema has tenido)'), r2: t('No') },
        detalle: { campo: 'p3_2', tras: 'r1', falta: t('Debes indicar qué problema has tenido'), etiqueta: t('Qué problema has tenido') },
      },
    ],
  },
  {
    titulo: t('4) La video consulta respecto a la consulta presencial es:'),
    filas: [
      { campo: 'p4_1', subtitulo: FACILIDAD, opciones: COMPARACION },
      { campo: 'p4_2', subtitulo: t('En cuanto a la información del personal médico y/o enfermería:'), opciones: COMPARACION },
    ],
  },
  {
    titulo: t('5) ¿Recomendarías este modelo de consulta a tus familiares y amistades si necesitaran el mismo tipo de asistencia?'),
    aclaracion: t('Puntúe del 1 al 10, siendo 1 nunca lo recomendaría y 10 siempre lo recomendaría.'),
    filas: [{ campo: 'p5', ...NOTA }],
  },
  {
    titulo: t('6) En el caso de que volviera a necesitar una nueva consulta, ¿preferiría video consulta o consulta presencial?'),
    filas: [{ campo: 'p6', subtitulo: FACILIDAD, opciones: { r1: t('Video consulta'), r2: t('Consulta presencial') } }],
  },
  {
    titulo: t('7) Valore del 1 al 10 la satisfacción global con la consulta'),
    aclaracion: t('siendo 1 nada satisfactoria y 10 muy satisfactoria.'),
    filas: [{ campo: 'p7', ...NOTA }],
  },
];
