import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { carga } from '../peticiones/carga';
import { listado } from './listado';
import { PaginasPedidas } from './paginas';

const numeros = (length: number) => Array.from({ length }, (_, i) => i + 1);

describe('a list that has become shorter shows the last page that it has', () => {
  it('read whole', async () => {
    let filas = numeros(7);
    const leida = TestBed.runInInjectionContext(() => carga(() => of(filas)));
    const lista = TestBed.runInInjectionContext(() => listado(leida, { textos: { vacio: '', fallo: '' }, porPagina: 3 }));
    lista.ir(3);
    await vi.waitFor(() => expect(lista.visibles()).toEqual([7]));
    filas = numeros(5);
    leida.cargar();
    await vi.waitFor(() => expect([lista.pagina(), lista.visibles()]).toEqual([2, [4, 5]]));
  });

  it('paged by the server', async () => {
    let filas = numeros(7);
    const pedir = (desde: number, cuantas: number) => of({ filas: filas.slice(desde, desde + cuantas), total: filas.length });
    const lista = TestBed.runInInjectionContext(() => new PaginasPedidas(3, pedir, () => {}));
    lista.ir(3);
    await vi.waitFor(() => expect(lista.visibles()).toEqual([7]));
    filas = numeros(5);
    lista.ir();
    await vi.waitFor(() => expect([lista.pagina(), lista.visibles()]).toEqual([2, [4, 5]]));
  });
});
