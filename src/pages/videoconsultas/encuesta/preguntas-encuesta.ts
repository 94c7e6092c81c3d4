import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige, siempre } from '@shared/formularios/campo';

const opcion = () => campo('', exige(t('Debes seleccionar una opción')));
const nota = () => campo('', exige(t('Debes seleccionar una opción.')));

/** The server knows the answers by these names, in this order. */
export function camposEncuesta() {
  const p3_1 = opcion();
  const p3_2 = campo(
    '',
    exige(t('Debes indicar qué problema has tenido'), (problema) => problema || p3_1.valor() !== 'r1'),
    siempre,
  );
  return { p1_1: nota(), p1_2: nota(), p2: opcion(), p3_1, p3_2, p4_1: opcion(), p4_2: opcion(), p5: nota(), p6: opcion(), p7: nota() };
}
type Campos = ReturnType<typeof camposEncuesta>;
export type Campo = keyof Campos;

export const respuestasDe = (campos: Campos) => Object.fromEntries(Object.entries(campos).map(([nombre, { valor }]) => [nombre, valor()]));

interface Fila {
  campo: Campo;
  subtitulo?: string;
  /** By the values that the server knows; without them, a scale from 1 to 10. */
  opciones?: readonly [valor: string, texto: string][];
}

const FACILIDAD = t('Facilidad para establecer la video consulta');
const COMPARACION = [
  ['r1', t('Mejor')],
  ['r2', t('Igual')],
  ['r3', t('Peor')],
] as const satisfies Fila['opciones'];

export const PREGUNTAS: readonly { titulo: string; aclaracion?: string; filas: readonly Fila[] }[] = [
  {
    titulo: t('1) Puntua del 1 al 10 los siguientes aspectos de la video consulta'),
    aclaracion: t('siendo la 1 la peor y puntuación y 10 la mejor.'),
    filas: [
      { campo: 'p1_1', subtitulo: FACILIDAD },
      { campo: 'p1_2', subtitulo: t('Comodidad de esta modalidad de consulta.') },
    ],
  },
  {
    titulo: t('2)¿Durante la video consulta has necesitado la ayuda de otra persona?'),
    filas: [
      {
        campo: 'p2',
        opciones: [
          ['r1', t('Sí')],
          ['r2', t('No')],
        ],
      },
    ],
  },
  {
    titulo: t('3) ¿Has tenido algún problema al realizar la video consulta?'),
    filas: [
      {
        campo: 'p3_1',
        opciones: [
          ['r1', t('Sí (por favor, indica qué problema has tenido)')],
          ['r2', t('No')],
        ],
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
    filas: [{ campo: 'p5' }],
  },
  {
    titulo: t('6) En el caso de que volviera a necesitar una nueva consulta, ¿preferiría video consulta o consulta presencial?'),
    filas: [
      {
        campo: 'p6',
        subtitulo: FACILIDAD,
        opciones: [
          ['r1', t('Video consulta')],
          ['r2', t('Consulta presencial')],
        ],
      },
    ],
  },
  {
    titulo: t('7) Valore del 1 al 10 la satisfacción global con la consulta'),
    aclaracion: t('siendo 1 nada satisfactoria y 10 muy satisfactoria.'),
    filas: [{ campo: 'p7' }],
  },
];

/** 1 to 10, as texts. */
export const ESCALA = Array.from({ length: 10 }, (_, i): [string, string] => [String(i + 1), String(i + 1)]);
