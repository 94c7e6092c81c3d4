/*
 * Checks the grouping of questions on real parser output, so it covers the parser and `gruposDe`
 * together.
 */
import { XmlParser } from '@core/api/formularios/xml-parser';
import type { Faqs } from '@core/api/formularios/general.records';
import { gruposDe } from './grupos';

it('a text that is a number, or that is missing in one language, takes no question away', () => {
  // The answer is all digits, yet it has to come out as the text '112'.
  const pregunta = '<TituloEs>¿A qué número llamo?</TituloEs><TituloEu></TituloEu><RespuestaEs>112</RespuestaEs><RespuestaEu></RespuestaEu>';
  // The group has no Basque title tag at all, while the question has empty ones; both must give an
  // empty text.
  const xml = `<FAQS><Grupo><id>3</id><TituloEs>Urgencias</TituloEs><Pregunta>${pregunta}</Pregunta></Grupo></FAQS>`;
  const [{ titulo, faqs }] = gruposDe(new XmlParser().parse(xml) as unknown as Faqs, 1, false, '');
  expect(titulo).toEqual({ es: 'Urgencias', eu: '' });
  expect(faqs).toMatchObject([{ pregunta: { es: '¿A qué número llamo?', eu: '' }, respuesta: { es: '112', eu: '' } }]);
});
