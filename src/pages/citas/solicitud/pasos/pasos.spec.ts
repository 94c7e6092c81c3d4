/*
 * Checks two calculations at their limits: when the first free slot counts as late, and how many
 * characters remain for remarks.
 */
import { TipoRequisito, type Requisito } from '@core/api/citas/citas-solicitud.records';
import { AppConstants } from '@core/config/app-constants';
import { aviso } from './espera';
import { maximoObservaciones } from './respuestas';

const { servicios24h, servicios34dias } = AppConstants.citas;

describe('the steps of a booking', () => {
  // Without this, the fake clock would stay on for the tests that follow.
  afterEach(() => vi.useRealTimers());

  // In the night of the 28th the clocks change, so that day is one hour shorter.
  it.each([
    ['within a day', servicios24h[0].toLowerCase(), 1, null],
    ['after more than a day', servicios24h[0], 2, 'sinCitaParaManana'],
    ['within four days', servicios34dias[1], 4, null],
    ['after more than four days', servicios34dias[1], 5, 'sinCitaParaManana'],
    ['of any service within six days', 'otro', 6, null],
    ['of no service after more than six days', undefined, 7, 'citaLejana'],
  ] as const)('judges the first free slot: %s', (_nombre, idServicio, dias, esperado) => {
    // From 23:30 to 0:15 the next day is only 45 minutes, yet it must count as one day.
    vi.useFakeTimers({ now: new Date(2026, 2, 26, 23, 30) });
    // Days past 31 roll over: 26 + 7 gives 2 April.
    expect(aviso(new Date(2026, 2, 26 + dias, 0, 15).getTime(), idServicio)).toBe(esperado);
  });

  // In order: 255 - 42 - 34 = 179, 255 - 102 - 20 = 133, 223 cut to 200, and -81 raised to 0.
  it.each([
    ['a telephone', 40, ['Telefono'], 179],
    ['remarks', 100, ['Libre'], 133],
    ['at most 200', 10, ['Libre'], 200],
    ['nothing left', 300, ['Telefono'], 0],
  ])('leaves room for the answers: %s', (_nombre, largo, campos, quedan) => {
    const requisitos = campos.map((tipoCampo): Requisito => ({
      id: '1',
      descripcion: 'Observaciones',
      tipoRequisito: TipoRequisito.TextOptional,
      tipoCampo,
    }));
    expect(maximoObservaciones(requisitos, 'x'.repeat(largo))).toBe(quedan);
  });
});
