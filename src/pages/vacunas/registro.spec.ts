import { getCodigo, getContenidoVacunaByCodigo, getDosis, motivoNoValida, sumarDosis } from './registro';

const listaDosis = [
  { codigoVacuna: 'A1', codigo: 'X', dosis: 2 },
  { codigoVacuna: 'B', codigo: 'Y', dosis: 0 },
  { codigoVacuna: 'A1', codigo: 'X', dosis: 1 },
];
const contenidos = [{ codigo: 'A1', descripcionContenido: 'ARN mensajero' }];

it.each([
  ['A1-1', 'ARN mensajero', 'X', '2'],
  ['A1-2-3', 'ARN mensajero', 'X', '2'],
  ['B', '---', 'Y', '0'],
  ['A', '---', '---', '---'],
  ['-A1', '---', '---', '---'],
])('the vaccine %s has the composition "%s", the code "%s" and %s doses', (codigo, contenido, codigoDosis, dosis) => {
  expect([getContenidoVacunaByCodigo(codigo, contenidos), getCodigo(codigo, listaDosis), getDosis(codigo, listaDosis)]).toEqual([
    contenido,
    codigoDosis,
    dosis,
  ]);
});

it('doses are added up by code, and the record itself does not change', () => {
  const antes = structuredClone(listaDosis);
  for (let veces = 0; veces < 2; veces++)
    expect(sumarDosis(listaDosis).map(({ codigo, dosis }) => [codigo, dosis])).toEqual([
      ['X', 3],
      ['Y', 0],
    ]);
  expect(listaDosis).toEqual(antes);
});

it('the reason why a dose does not count is in the language, or as the server has sent it', () => {
  const vacuna = { codigo: 'A', nombreVacuna: 'A', motivoNoValidaCovid: 'tal cual', motivoNoValidaCovid_es: 'en castellano' };
  expect([motivoNoValida(vacuna, 'es'), motivoNoValida(vacuna, 'eu')]).toEqual(['en castellano', 'tal cual']);
});
