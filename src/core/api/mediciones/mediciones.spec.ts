/*
 * Checks how a measured value is classified against the ranges of its definition, how the message
 * of a group is chosen, and how values are filtered and dated before they are sent. `clasificar`
 * is called directly, while the services come from the `TestBed` and read their definitions from
 * one stubbed `GlobalService`. Several tests detach a service method from its object, so those
 * methods must work without `this`.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalService } from '../../session/global.service';
import { madridInstant } from '../../texts/madrid';
import { clasificar } from './clasificacion';
import { DgpsService } from './dgps.service';
import { RangosService } from '@shared/mediciones/rangos.service';
import type { Dgp, DgpInfo, DgpsPorCodigo } from './tomas.records';

/**
 * Every code gets the same ranges, so the expected ids below follow from these numbers unless
 * `mas` replaces one. Each message text contains its code and id, such as "GPOSD 104", which shows
 * whose message was chosen.
 */
const definicion = (codigo: string, mas: Partial<DgpInfo> = {}): DgpInfo => ({
  codigo,
  nombre: { es: codigo },
  numDecimales: 0,
  rangoVal: [20, 600],
  rangoOk: [70, 180],
  rangoNok: [60, 69, 181, 250],
  rangoAlarm: [20, 59, 251, 600],
  mensajes: [100, 102, 104].map((id) => ({ id, mensaje: { es: `${codigo} ${id}` } })),
  ...mas,
});

const dgps = Object.fromEntries(['GCAPB', 'GPOSD', 'CMAD', 'TAS', 'TAD', 'PESO'].map((codigo) => [codigo, definicion(codigo)]));
/**
 * Has no Spanish text at all, for the test that falls back to the other language.
 */
const enEuskera = definicion('TEMP', { mensajes: [{ id: 100, mensaje: { eu: 'Ondo dago' } }] });
const globalService = { globalData: () => ({ dgps: { ...dgps, TEMP: enEuskera } }) } as unknown as GlobalService;

beforeEach(() => TestBed.configureTestingModule({ providers: [{ provide: GlobalService, useValue: globalService }] }));

describe('the ranges of a measured value decide about its message', () => {
  // Name, value, expected id, and changes to the definition. The value 69.5 lies between 69 and
  // 70, so no interval holds it and it counts as normal. A normal range of three numbers is
  // ignored, so 75 falls to the 60 to 80 interval and gives 102. For 55, both 20 to 59 and 50 to
  // 60 match, and the alarm wins.
  const cases: [string, number, number, Partial<DgpInfo>?][] = [
    ['below the accepted values, although in an alarm range', 19, -1, { rangoAlarm: [0, 59] }],
    ['above the accepted values', 601, -2],
    ['the lowest normal value', 70, 100],
    ['the highest normal value', 180, 100],
    ['in the first range of values that are not normal', 69, 102],
    ['in the second range of values that are not normal', 181, 102],
    ['in the first alarm range', 59, 104],
    ['in the second alarm range', 600, 104],
    ['in no range', 69.5, 100],
    ['with a normal range that has a number too many', 75, 102, { rangoOk: [70, 180, 200], rangoNok: [60, 80] }],
    ['in the first alarm range, and also in the second range of values that are not normal', 55, 104, { rangoNok: [61, 69, 50, 60] }],
    ['without ranges', 100, 100, { rangoOk: [], rangoNok: [], rangoAlarm: [] }],
  ];
  it.each(cases)('%s', (_name, valor, id, mas) => {
    expect(clasificar(definicion('GCAPB', mas), valor)).toBe(id);
    // With the third argument, a message id moves up by one, as from 102 to 103, but the negative
    // results for values that are not accepted stay as they are.
    expect(clasificar(definicion('GCAPB', mas), valor, true)).toBe(id < 0 ? id : id + 1);
  });

  it('shows an icon for each message', () => {
    const rangos = TestBed.inject(RangosService);
    // `map` also passes the index and the array, so neither method may give a meaning to further
    // arguments.
    expect([-2, 100, 101, 102, 103, 104].map(rangos.getIconName)).toEqual(['alert', 'check', 'check', 'attention', 'attention', 'alert']);
    expect([undefined, 1, 2, 3].map(rangos.getTipoAlarma)).toEqual(['check', 'check', 'attention', 'alert']);
  });

  it('is shown in the language that there is', () => {
    expect(TestBed.inject(RangosService).getMensaje('TEMP', 100)).toBe('Ondo dago');
  });
});

describe('the first value of a group shows the message of the whole group', () => {
  // The message id follows from the alarm: 1 gives 100, 2 gives 102 and 3 gives 104.
  const valor = (codigo: string, tipoAlarma: number, id = 0) => ({ codigo, tipoAlarma, id, value: 100, idMensaje: 98 + 2 * tipoAlarma });
  // The message is always read from GCAPB, even where only GPOSD was measured. In the last case
  // CMAD has an id above 0, so its 102 goes before the higher 104 of GCAPB.
  const cases: [string, ReturnType<typeof valor>[], string | undefined][] = [
    ['no message while all values are normal', [valor('GPOSD', 1)], undefined],
    ['the first value of the group was not measured', [valor('GPOSD', 3)], 'GPOSD 104'],
    ['the message of the highest alarm', [valor('GCAPB', 2), valor('GPOSD', 3), valor('CMAD', 2)], 'GPOSD 104'],
    ['the message of a value that must be measured again', [valor('GCAPB', 3), valor('CMAD', 2, 7)], 'CMAD 102'],
  ];
  it.each(cases)('%s', (_name, valores, mensaje) => {
    const { transformDgps } = TestBed.inject(DgpsService);
    const rangos = TestBed.inject(RangosService);
    expect(rangos.setMensajes(transformDgps(valores) as DgpsPorCodigo)['GCAPB']?.mensaje).toBe(mensaje);
    // Copies keep this second run apart from anything the first one wrote into the objects. With
    // `true` there is one entry for each value, and none is added for a missing GCAPB.
    const sinGrupos = rangos.setMensajes(transformDgps(valores.map((dgp) => ({ ...dgp }))) as DgpsPorCodigo, true);
    expect(Object.keys(sinGrupos)).toHaveLength(valores.length);
  });

  it('the message with the highest id of the group', () => {
    const rangos = TestBed.inject(RangosService);
    // GCAPB gives 100 although it is text, GPOSD gives 102, and CMAD is below the accepted 20.
    // PESO alone would give 104, but it does not count for this group.
    expect(rangos.getIdMensajeGroup('CMAD', { GCAPB: { value: '100' }, GPOSD: { value: 200 }, CMAD: { value: 10 }, PESO: { value: 300 } })).toBe(102);
    expect(rangos.getIdMensajeGroup('TAD', { GCAPB: { value: 300 } })).toBe(0);
  });
});

describe('values before they are sent', () => {
  const HORA = 3_600_000;
  // Half past midnight, so that 31 minutes earlier is already the day before in Madrid.
  const ahora = madridInstant(2026, 7, 2, 0, 30)!;
  beforeEach(() => vi.useFakeTimers({ now: ahora }));
  afterEach(() => vi.useRealTimers());

  it('may be changed for 24 hours', () => {
    const { canEditDgps } = TestBed.inject(DgpsService);
    // Exactly 24 hours is still allowed, one millisecond more is not, and a value without
    // `updated` cannot be edited.
    const editados = canEditDgps<Record<string, Partial<Dgp>>>({
      TAS: { updated: ahora - 24 * HORA },
      TAD: { updated: ahora - 24 * HORA - 1 },
      PESO: {},
    });
    expect(Object.values(editados).map(({ canEdit }) => canEdit)).toEqual([true, false, false]);
  });

  it('get a time one hour from now when they belong to a past day in Madrid', () => {
    const pendientes = [
      { tipoToma: 'A', created: 5 },
      { tipoToma: 'P', created: ahora },
      { tipoToma: 'C', created: ahora - 31 * 60_000 },
      { tipoToma: 'C', created: ahora - 30 * 60_000 },
    ];
    const fechas = TestBed.inject(DgpsService).chequeaTipoToma(pendientes);
    // "A" keeps its time, and "P" moves even though it was created now. "C" moves only if it is
    // from before midnight: 31 minutes ago is 23:59 yesterday, 30 minutes ago is 00:00 today.
    expect(fechas.map(({ created }) => created)).toEqual([5, ahora + HORA, ahora + HORA, ahora - 30 * 60_000]);
  });

  it('leave out empty values, unchanged values and values that need no repetition', () => {
    const service = TestBed.inject(DgpsService);
    const valores = ['', 0, null, '36.50', 36].map((value, id) => ({ codigo: 'TEMP', value, id }));
    // Null stays because it stands for a deleted value, which the server has to learn about.
    expect(service.limpiaDgps(valores).map(({ value }) => value)).toEqual([null, '36.50', 36]);
    // '36.50' equals the earlier 36.5 as a number, so it is the one left out; empty values are not
    // this method's concern.
    expect(service.chequeaCambios({ TEMP: { value: 36.5 } }, valores).map(({ value }) => value)).toEqual(['', 0, null, 36]);
    expect(service.chequeaDgpsRepetir(valores)).toHaveLength(4);
    // Only an id of 0 removes a value; one without an id stays. The method takes a list or an
    // object and returns the same shape.
    expect(service.chequeaDgpsRepetir({ TAS: { id: 0 }, TAD: { id: 3 }, PESO: {} })).toEqual({ TAD: { id: 3 }, PESO: {} });
  });
});
