/*
 * Checks which page links are offered, and that both kinds of list fall back to their last page
 * when a new reading brings fewer rows.
 */
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { carga } from '../peticiones/carga';
import { listado } from './listado';
import { enlaces, PaginasPedidas } from './paginas';

const numeros = (length: number) => Array.from({ length }, (_, i) => i + 1);

// Columns: current page, number of pages, places, expected links. Parentheses mark a jump to the
// middle of a gap, halves rounded up: between 1 and 20 it is 11, between 20 and 38 it is 29.
it.each([
  [1, 1, 5, '1'],
  [2, 5, 5, '1 2 3 4 5'],
  [3, 6, 5, '1 2 3 (5) 6'],
  [4, 6, 5, '1 (3) 4 5 6'],
  [1, 38, 5, '1 2 3 (21) 38'],
  [20, 38, 5, '1 (11) 20 (29) 38'],
  [4, 38, 7, '1 2 3 4 5 (22) 38'],
  [5, 38, 7, '1 (3) 4 5 6 (22) 38'],
  [35, 38, 7, '1 (18) 34 35 36 37 38'],
])('page %i of %i, in %i places: %s', (pagina, paginas, sitios, dibujo) => {
  expect(
    enlaces(pagina, paginas, sitios)
      .map(({ numero, salto }) => (salto ? `(${numero})` : numero))
      .join(' '),
  ).toBe(dibujo);
});

describe('a list that has become shorter shows its last page', () => {
  // No component exists here to provide an `ElementRef`, so the body stands in.
  beforeEach(() => TestBed.configureTestingModule({ providers: [{ provide: ElementRef, useValue: new ElementRef(document.body) }] }));

  it('when it is read whole', async () => {
    // Reassigned later: the callback reads the variable at each request, so the next reply is
    // shorter.
    let filas = numeros(7);
    const leida = TestBed.runInInjectionContext(() => carga(() => of(filas)));
    const lista = TestBed.runInInjectionContext(() => listado(leida, { textos: { vacio: '', fallo: '' }, porPagina: 3 }));
    lista.ir(3);
    await vi.waitFor(() => expect(lista.visibles()).toEqual([7]));
    // Five rows at three per page leave two pages, so page 3 becomes page 2, with rows 4 and 5.
    filas = numeros(5);
    leida.cargar();
    await vi.waitFor(() => expect([lista.pagina(), lista.visibles()]).toEqual([2, [4, 5]]));
  });

  it('when the server gives it in pages', async () => {
    let filas = numeros(7);
    const pedir = (desde: number, cuantas: number) => of({ filas: filas.slice(desde, desde + cuantas), total: filas.length });
    const lista = TestBed.runInInjectionContext(() => new PaginasPedidas(3, pedir, () => {}));
    lista.ir(3);
    await vi.waitFor(() => expect(lista.visibles()).toEqual([7]));
    filas = numeros(5);
    // Without a number, yet the outcome must be page 2, since page 3 would start after the fifth
    // row.
    lista.ir();
    await vi.waitFor(() => expect([lista.pagina(), lista.visibles()]).toEqual([2, [4, 5]]));
  });
});
