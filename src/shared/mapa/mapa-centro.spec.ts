import { propia } from './mapa-centro.component';

const BASE = 'https://salud.example/Velmora/';

describe('the address of a centre map', () => {
  it.each([
    ['ServiciosREST/mapa?centro=3001&language=es', `${BASE}ServiciosREST/mapa?centro=3001&language=es`],
    ['/Otra/mapa', 'https://salud.example/Otra/mapa'],
    ['https://otro.example/mapa', ''],
    ['//otro.example/mapa', ''],
    ['http://salud.example/mapa', ''],
    ['javascript:alert(1)', ''],
    ['data:text/html,mapa', ''],
    ['', ''],
    [null, ''],
  ])('%s', (url, direccion) => expect(propia(url, BASE)).toBe(direccion));

  it('is empty when the address of the app is unknown', () => expect(propia('mapa', '')).toBe(''));
});
