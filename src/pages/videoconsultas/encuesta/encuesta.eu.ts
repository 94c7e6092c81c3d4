/*
 * Maps the Spanish texts of the survey to Basque, with the Spanish sentence itself as the key. The
 * questions, hints and answers marked in `preguntas-encuesta.ts` meet their translation here only
 * through identical spelling, so the two files have to change together.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * A key has to match the marked text character by character, including its number, spaces and
 * punctuation. For example, the second question is written '2)¿Durante' without a space, and a
 * space added only here would leave the entry unmatched. A text used in several places has a
 * single entry: 'Facilidad para establecer la video consulta' heads a row in questions 1, 4 and 6,
 * so its translation must suit all three. The Basque title of question 4 ends in a colon and is
 * completed by the entries for `Mejor`, `Igual` and `Peor`.
 */
export const encuesta: Dictionary = {
  '1) Puntua del 1 al 10 los siguientes aspectos de la video consulta': '1) Puntuatu 1etik 10era bideokontsultaren alderdi hauek',
  '2)¿Durante la video consulta has necesitado la ayuda de otra persona?': '2) Bideokontsultan beste pertsona baten laguntza behar izan duzu?',
  '3) ¿Has tenido algún problema al realizar la video consulta?': '3) Arazorik izan duzu bideokontsulta egitean?',
  '4) La video consulta respecto a la consulta presencial es:': '4) Aurrez aurreko kontsultaren aldean, bideokontsulta honelakoa da:',
  '5) ¿Recomendarías este modelo de consulta a tus familiares y amistades si necesitaran el mismo tipo de asistencia?':
    '5) Gomendatuko zenieke kontsulta mota hau zure senide eta lagunei, arreta mota bera beharko balute?',
  '6) En el caso de que volviera a necesitar una nueva consulta, ¿preferiría video consulta o consulta presencial?':
    '6) Berriro kontsulta bat beharko bazenu, bideokontsulta ala aurrez aurreko kontsulta nahiago zenuke?',
  '7) Valore del 1 al 10 la satisfacción global con la consulta': '7) Baloratu 1etik 10era kontsultarekin duzun gogobetetze orokorra',
  'Cerrar sin rellenar': 'Itxi bete gabe',
  'Comodidad de esta modalidad de consulta.': 'Kontsulta mota honen erosotasuna.',
  'Consulta presencial': 'Aurrez aurreko kontsulta',
  'Debes seleccionar una opción.': 'Aukera bat hautatu behar duzu.',
  'Encuesta videoconsulta': 'Bideokontsultaren inkesta',
  'En cuanto a la información del personal médico y/o enfermería:': 'Medikuek edo erizainek emandako informazioari dagokionez:',
  'Facilidad para establecer la video consulta': 'Bideokontsulta hasteko erraztasuna',
  Igual: 'Berdina',
  'La encuesta está incompleta. Revísala.': 'Inkesta osatu gabe dago. Berrikusi.',
  Mejor: 'Hobea',
  Peor: 'Okerragoa',
  'Puntúe del 1 al 10, siendo 1 nunca lo recomendaría y 10 siempre lo recomendaría.':
    'Puntuatu 1etik 10era: 1, inoiz ez nuke gomendatuko; 10, beti gomendatuko nuke.',
  'Qué problema has tenido': 'Zer arazo izan duzun',
  'siendo 1 nada satisfactoria y 10 muy satisfactoria.': '1 batere ez gogobetegarria da, eta 10 oso gogobetegarria.',
  'siendo la 1 la peor y puntuación y 10 la mejor.': '1 puntuaziorik txarrena da, eta 10 onena.',
  'Si lo deseas, puedes hacernos llegar tu opinión sobre la video consulta realizada a través de esta encuesta:':
    'Nahi baduzu, egindako bideokontsultari buruzko iritzia helaraz diezagukezu inkesta honen bidez:',
  'Tu opinión es anónima.': 'Zure iritzia anonimoa da.',
  'Video consulta': 'Bideokontsulta',
};
