/*
 * Checks the two date rules behind the home page, with a fixed present moment passed in, so the
 * results do not depend on when the tests run.
 */
import type { Cita } from '@core/api/citas/cita';
import { isProximosDias, videoconsultaDeHoy } from './proximos-dias.service';

const instante = (texto: string) => Date.parse(texto);

describe('the next days', () => {
  // Three days end at 18:00 on the 30th by the clock, which is 71 hours later and not 72. Both
  // ends are excluded, so the present moment itself does not count.
  const ahora = instante('2026-03-27T18:00:00+01:00');
  it.each([
    ['2026-03-27T18:00:00+01:00', 3, false],
    ['2026-03-27T18:00:01+01:00', 3, true],
    // Summer time begins during these days.
    ['2026-03-30T17:59:59+02:00', 3, true],
    ['2026-03-30T18:00:00+02:00', 3, false],
    ['2026-04-25T09:00:00+02:00', 30, true],
    ['2026-04-27T09:00:00+02:00', 30, false],
  ])('%s within %i days: %s', (fecha, dias, cae) => {
    expect(isProximosDias(instante(fecha), dias, ahora)).toBe(cae);
  });
});

describe('the video consultation that the home page announces', () => {
  const ahora = instante('2026-03-05T08:00:00+01:00');
  // The day and time also serve as the id, so a test can name the expected appointment, such as
  // '05T12:00'.
  const video = (hora: string, mas: Partial<Cita> = {}) =>
    ({ fecha: instante(`2026-03-${hora}:00+01:00`), idCitaVideollamada: hora, modalidad: 'Videoconsulta', videollamadaActiva: true, ...mas }) as Cita;

  it.each([
    ['is the last one of the day', [video('05T09:00'), video('05T12:00'), video('05T10:00')], '05T12:00'],
    ['is none that has begun, and none of tomorrow', [video('05T07:50'), video('06T00:10')], undefined],
    ['is none that the patient cannot join', [video('05T09:00', { videollamadaActiva: false }), video('05T09:00', { modalidad: '' })], undefined],
  ])('%s', (_, citas, elegida) => {
    expect(videoconsultaDeHoy(citas, ahora)?.idCitaVideollamada).toBe(elegida);
  });
});
