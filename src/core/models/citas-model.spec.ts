/*
 * Checks how the appointments of two systems become one `Cita`, and how the model keeps, joins and
 * re-reads them. The first block calls the two converting functions directly. The second runs the
 * real model, HTTP client and interceptors against Angular's test backend: a test subscribes,
 * claims the pending request by its operation, flushes a reply and compares what the subscribers
 * received. The order of the flushes matters, because it decides which lists are emitted and when.
 * `model` and `server` are rebuilt before each test, and a request that no step has claimed makes
 * the test fail at its end.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AppHttpClient } from '../http/app-http-client';
import { apiInterceptor } from '../interceptors/api.interceptor';
import { cacheInterceptor } from '../interceptors/cache.interceptor';
import { schemaInterceptor } from '../interceptors/schema.interceptor';
import { DeviceCacheService } from '../session/device-cache.service';
import { citaDeHCI, citaDeVantea, type Cita } from '../api/citas/cita';
import { CitasModelService } from './citas-model.service';
import type { CitaHCI, CitaVantea, DatosCorreoConfirmacion } from '../api/citas/citas.records';
import { NotificacionesHoyModelService } from './notificaciones-hoy-model.service';

/**
 * The id doubles as the instant: `vantea('8')` has `fechaHora` 8, which lets the tests of date
 * ranges select by id. An id that is not a number gives 0. `datos` is spread last, so it can
 * replace any default, even with `undefined`.
 */
const vantea = (idCita: string, datos: Partial<CitaVantea> = {}): CitaVantea => ({
  codigoCentro: '1',
  nombreCentro: 'Centro',
  fechaHora: Number(idCita) || 0,
  idCita,
  nombreMedico: null,
  descripcionProfesional: null,
  cancelable: true,
  ...datos,
});
const hci = (idCita: string, datos: Partial<CitaHCI> = {}): CitaHCI => ({
  fechaHora: Number(idCita) || 0,
  idCita,
  cartaCitacion: false,
  agenda: null,
  prestacion: 'Revisión',
  centroTis: 'Hospital',
  especialidad: 'Cardiología',
  estado: null,
  modalidad: 'Presencial',
  ...datos,
});

describe('one appointment from two systems', () => {
  // Each row gives the fields that differ from the defaults of `vantea`, then the fields expected
  // in the result. `toMatchObject` ignores the other fields of the `Cita`, so a row fails only for
  // what it names.
  it.each<[string, Partial<CitaVantea>, Partial<Cita>]>([
    ['without a room, the place is the centre', { consultorio: '' }, { centro: 'Centro', descCompleta: 'Centro' }],
    [
      'with a room, the place is the room',
      { consultorio: 'Sala 2', descripcionServicio: 'Curas' },
      { centro: 'Sala 2', descCompleta: 'Curas, Sala 2' },
    ],
    [
      'the act alone makes it a video consultation',
      { actoVantea: 'VID', esVideollamada: false },
      { modalidad: 'Videoconsulta', noMostrarHora: false },
    ],
    ['an appointment by telephone hides its hour by default', { esPresencial: false }, { presencial: false, noMostrarHora: true, modalidad: '' }],
    ['an appointment by telephone can show its hour', { esPresencial: false, noMostrarHora: false }, { noMostrarHora: false }],
    ['an attended appointment in person has a proof', { esPresencial: true, acudio: true }, { mostrarJustificante: true }],
    ['an appointment by telephone never shows a proof', { esPresencial: false, tieneJustificante: true }, { mostrarJustificante: false }],
    ['an appointment by video shows its proof', { esVideollamada: true, tieneJustificante: true }, { mostrarJustificante: true }],
    ['a nurse in capital letters counts as nursing', { descripcionProfesional: 'ENFERMERA' }, { categoria: 'Enfermería' }],
    ['a doctor in capital letters counts as medicine', { descripcionProfesional: 'MÉDICO' }, { categoria: 'Medicina' }],
    ['any other professional counts as medicine', { descripcionProfesional: 'Matrona' }, { categoria: 'Medicina' }],
  ])('primary care: %s', (_name, datos, esperado) => expect(citaDeVantea(vantea('1', datos), false)).toMatchObject(esperado));

  // The empty overrides of the first row leave the defaults of `hci`, and their procedure, place
  // and speciality give "Revisión, Hospital - Cardiología". The last row sets the same fields to
  // null and expects empty text, without stray separators.
  it.each<[string, Partial<CitaHCI>, Partial<Cita>]>([
    [
      'the description has the procedure and the place',
      {},
      { descCompleta: 'Revisión, Hospital - Cardiología', presencial: true, noMostrarHora: null, cancelable: false },
    ],
    [
      'an appointment by video may use its own id for the video',
      { esVideollamada: true },
      { idCitaVideollamada: '1', modalidad: 'Videoconsulta', presencial: false },
    ],
    ['an appointment by telephone has no proof', { modalidad: 'Telefónica', acudio: true }, { mostrarJustificante: false, presencial: false }],
    [
      'an appointment may have only its instant',
      { prestacion: null, centroTis: null, especialidad: null, modalidad: null },
      { descCompleta: '', modalidad: '' },
    ],
  ])('specialised care: %s', (_name, datos, esperado) => expect(citaDeHCI(hci('1', datos), false)).toMatchObject(esperado));

  it('offers the representative to take part in video consultations only', () => {
    // The second argument is true in both calls, so a representative is looking each time and only
    // the kind of appointment can change the result.
    expect([true, false].map((esVideollamada) => citaDeHCI(hci('1', { esVideollamada }), true).videollamadaRepresentanteActivo)).toEqual([
      true,
      false,
    ]);
  });
});

describe("the person's appointments", () => {
  let model: CitasModelService;
  let server: HttpTestingController;

  // Compares the last segment of the address, including a query that is written into it.
  // `expectOne` throws unless exactly one open request matches, so each call also proves that
  // readers share a request. A claimed request no longer counts in `verify`, even if it gets no
  // reply.
  const esperada = (operation: string): TestRequest => server.expectOne((request) => request.url.split('/').at(-1) === operation);
  // Matches the first page only. Later pages have `?fechaDesde=` after the name, so a test must
  // add it to claim them.
  const anteriores = 'getCitasVanteaPacienteAnterioresPolling';

  /** Records what an observable of appointments does, by their ids. */
  function leer(citas$: Observable<Cita[]>) {
    // The object is returned at once and filled in as replies arrive, so a test can compare it
    // after each flush. `fin` stays empty while the observable is open. Each entry of `listas` is
    // one emission, such as '9,8'.
    const curso = { listas: [] as string[], fin: '' };
    citas$.subscribe({
      next: (citas) => curso.listas.push(citas.map(({ idCita }) => idCita).join()),
      error: (error) => (curso.fin = typeof error === 'string' ? error : 'error'),
      complete: () => (curso.fin = 'completa'),
    });
    return curso;
  }

  // Nothing is in the memory at this point, so the count reads both lists instead of asking for
  // the number. Afterwards both lists are in the memory, with two appointments each.
  function cargarProximas(): void {
    model.getNumeroCitasPaciente().subscribe();
    esperada('getCitasVanteaPaciente').flush([vantea('1'), vantea('2')]);
    esperada('getCitasHCIPaciente').flush([hci('3', { idCitaVideollamada: 'v3' }), hci('4')]);
  }

  beforeEach(() => {
    sessionStorage.clear();
    // Requests pass the interceptors in this order and replies come back in reverse. A reply is
    // therefore checked against its schema before the cache interceptor receives it.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(withInterceptors([apiInterceptor, cacheInterceptor, schemaInterceptor])),
        provideHttpClientTesting(),
      ],
    });
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // `LoggingService` sends its reports with `fetch`, which the test backend does not intercept.
    // The mock returns a promise, because the service calls `catch` on the result.
    vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
    model = TestBed.inject(CitasModelService);
    server = TestBed.inject(HttpTestingController);
  });
  afterEach(() => {
    server.verify();
    vi.restoreAllMocks();
  });

  it('are requested once for each page, and again when their number changes', () => {
    const [primera, segunda] = [leer(model.getCitasVantea()), leer(model.getCitasVantea())];
    esperada('getCitasVanteaPaciente').flush([vantea('1')]);
    expect([primera, segunda]).toEqual([
      { listas: ['1'], fin: 'completa' },
      { listas: ['1'], fin: 'completa' },
    ]);
    model.getCitasHCI().subscribe();
    esperada('getCitasHCIPaciente').flush([hci('3')]);

    // The memory holds one appointment of each system. The number 2 equals that total, so the
    // second pass still reads '3' without a request. The number 3 differs, which expires both
    // lists.
    for (const numero of [2, 3]) {
      expect(leer(model.getCitasHCI()).listas).toEqual(['3']);
      model.getNumeroCitasPaciente().subscribe();
      esperada('getNumeroCitasPaciente').flush(numero);
    }
    leer(model.getCitasHCI());
    esperada('getCitasHCIPaciente').flush([]);
    // One list alone cannot explain the number.
    model.getNumeroCitasPaciente().subscribe();
    // The number 0 equals the length of the one list that was read again, which is empty. The
    // model still expires it, because the known total is `false`, not 0, while the other list is
    // absent.
    esperada('getNumeroCitasPaciente').flush(0);
    leer(model.getCitasHCI());
    esperada('getCitasHCIPaciente').flush([]);
  });

  it.each([
    ['lacks a field', [vantea('1'), vantea('2', { cancelable: undefined })], '[1].cancelable is missing'],
    ['has no instant', [{ ...vantea('1'), fechaHora: null }], '[0].fechaHora should be integer, not null'],
    ['is not a list', null, 'schemaCitasVantea should be array, not null'],
  ])('of one system fail when the reply %s, and those of the other system stay', (_name, reply, falta) => {
    const errores: string[] = [];
    model.getCitasVantea().subscribe({ error: (error) => errores.push(error) });
    // The round trip through JSON drops the key whose value is `undefined`, as a real reply would
    // lack it. Without it, the key would still be there for the validator to find.
    esperada('getCitasVanteaPaciente').flush(JSON.parse(JSON.stringify(reply)));
    expect(errores).toEqual([`Schema no válido: ${falta}`]);
    const otras = leer(model.getCitasHCI());
    esperada('getCitasHCIPaciente').flush([hci('3')]);
    expect(otras).toEqual({ listas: ['3'], fin: 'completa' });
    // The invalid reply was not kept: the next reader causes a new request and gets its list.
    const otraVez = leer(model.getCitasVantea());
    esperada('getCitasVanteaPaciente').flush([vantea('1')]);
    expect(otraVez.listas).toEqual(['1']);
  });

  it('are counted without a message about a refusal, but a page that waits for the same reply shows the message', async () => {
    const abrir = vi.spyOn(TestBed.inject(ModalDialogService), 'avisar');
    const rechazar = () => esperada('getCitasHCIPaciente').flush(null, { status: 403, statusText: '' });
    model.getNumeroCitasPaciente().subscribe({ error: () => undefined });
    const pagina = leer(model.getCitasHCI());
    esperada('getCitasVanteaPaciente').flush([]);
    // This single refusal reaches both the count and the page. The count then falls back to asking
    // for the number, which is refused as well.
    rechazar();
    esperada('getNumeroCitasPaciente').flush(null, { status: 403, statusText: '' });
    await vi.waitFor(() => expect(pagina).toEqual({ listas: [], fin: 'completa' }));
    // Of the two refusals, only the one that the page was waiting for opens a dialog. A second
    // call would mean that the background count had disturbed the patient.
    expect(abrir).toHaveBeenCalledOnce();
    TestBed.inject(ModalDialogService).closeAll();
  });

  // In order: the title, the operation that writes, the call, the operation that reads the list,
  // the list that proves the change, and the lists that do not. The call is a function because
  // `model` is assigned only in `beforeEach`, after the table is built.
  type Escritura = [string, string, () => Observable<unknown>, string, hecha: object[], ...sinHacer: object[][]];
  const pendiente = hci('2', { citaPendienteConfirmar: true });
  /** One appointment is at the time of the booking, which may be the reason for a refusal. */
  const antes = [vantea('1'), vantea('9', { fechaHora: 2 })];
  // The cancellation passes `Infinity` as its time, so a missing appointment always counts as
  // proof. With a time in the past, the model would not trust the list.
  const escrituras: Escritura[] = [
    ['cancelled', 'setCancelarCitaVanteaPaciente', () => model.cancelarCita('1', '2', Infinity), 'getCitasVanteaPaciente', [], [vantea('2')]],
    [
      'accepted',
      'setAceptarRechazarCitaPteConfirmar',
      () => model.aceptarRechazarCitaPteConfirmar('2', {} as DatosCorreoConfirmacion, true, false, ''),
      'getCitasHCIPaciente',
      [hci('2')],
      [pendiente],
      // The appointment was withdrawn before the patient answered.
      [],
    ],
    [
      'rejected',
      'setAceptarRechazarCitaPteConfirmar',
      () => model.aceptarRechazarCitaPteConfirmar('2', {} as DatosCorreoConfirmacion, false, false, ''),
      'getCitasHCIPaciente',
      [],
      [pendiente],
      // The appointment was accepted on another device.
      [hci('2')],
    ],
    [
      'booked',
      'setCita',
      () => model.reservar(TestBed.inject(AppHttpClient).config().post('setCita'), ['2'], 'made'),
      'getCitasVanteaPaciente',
      [...antes, vantea('2')],
      antes,
    ],
  ];
  it.each(escrituras)(
    'count as %s when the answer got lost, but the list shows the change',
    (_que, operacion, escribir, lista, hecha, ...sinHacer) => {
      for (const citas of [hecha, ...sinHacer]) {
        // Forget an earlier try.
        TestBed.inject(PersonScope).end();
        // Loads a list without the appointment '2' before the patient writes. The check must then
        // ask the server again, since this copy could not show a booking.
        leer(model.getCitasVantea(false));
        esperada('getCitasVanteaPaciente').flush(antes);
        const curso = { fin: '' };
        escribir().subscribe({ error: () => (curso.fin = 'error'), complete: () => (curso.fin = 'hecho') });
        esperada(operacion).flush(null, { status: 502, statusText: 'Bad Gateway' });
        esperada(lista).flush(citas);
        // Compares by identity, since only the first list of each row proves the change. For a
        // booking, `antes` has an appointment at instant 2 but with the id '9', and the model
        // looks for the id '2', so the error stays.
        expect(curso.fin).toBe(citas === hecha ? 'hecho' : 'error');
      }
    },
  );

  it('do not count as booked when the service gives a reason for its refusal', () => {
    const fallo = vi.fn();
    model.reservar(TestBed.inject(AppHttpClient).config().post('setCita'), ['2'], null).subscribe({ error: fallo });
    esperada('setCita').flush(null, { status: 500, statusText: 'Ya tienes una cita a esa hora' });
    // The reason is neither empty nor `OCUPADA`, so the model does not consult the list. If it
    // did, `verify` would find an unclaimed request.
    expect(fallo).toHaveBeenCalledOnce();
  });

  describe('in the past', () => {
    // `nextFechaDesde` goes into the request for the next page: 8 leads to `?fechaDesde=8`. Both
    // null and 0 mark the last page.
    const pagina = (ids: string[], nextFechaDesde: string | number | null) => ({ citas: ids.map((id) => vantea(id)), nextFechaDesde });

    it('grow page by page, also for a later reader, and continue to load after the page has closed', () => {
      const visita = model.getCitasAnteriores().subscribe();
      const primera = leer(model.getCitasAnteriores());
      esperada(anteriores).flush(pagina(['9', '8'], 8));
      visita.unsubscribe();
      // This reader comes after the first page, and starts with the latest list, '9,8', filtered
      // to '8'. It causes no request of its own.
      const busqueda = leer(model.getCitasAnteriores(6, 8));
      esperada('getCitasHCIPacienteAnteriores').flush([hci('7')]);
      esperada(`${anteriores}?fechaDesde=8`).flush(pagina(['6', '5'], 0));
      // Primary care comes first in the joined list, whatever the dates or the order of arrival.
      // The late page 6,5 therefore goes before the 7 that arrived earlier.
      expect(primera).toEqual({ listas: ['9,8', '9,8,7', '9,8,6,5,7'], fin: 'completa' });
      expect(busqueda).toEqual({ listas: ['8', '8,7', '8,6,7'], fin: 'completa' });
      // Both limits are inclusive, so the range from 5 to 5 finds the appointment at 5. The
      // complete list is in the memory and arrives in one emission, without a request.
      expect(leer(model.getCitasAnteriores(5, 5))).toEqual({ listas: ['5'], fin: 'completa' });
    });

    it('end without a list when a central dialog has shown both errors', async () => {
      const abrir = vi.spyOn(TestBed.inject(ModalDialogService), 'avisar');
      const busqueda = leer(model.getCitasAnteriores());
      for (const operacion of [anteriores, 'getCitasHCIPacienteAnteriores']) esperada(operacion).flush(null, { status: 403, statusText: '' });
      // A refused request ends without an error here, so no failure code is noted and the joined
      // list completes with nothing emitted. The wait is needed because this happens after the
      // flush has returned.
      await vi.waitFor(() => expect(busqueda).toEqual({ listas: [], fin: 'completa' }));
      expect(abrir).toHaveBeenCalled();
      TestBed.inject(ModalDialogService).closeAll();
    });

    it.each([
      ['foundErrorCitasVantea', anteriores, 'getCitasHCIPacienteAnteriores', [hci('7')]],
      ['foundErrorCitasHCI', 'getCitasHCIPacienteAnteriores', anteriores, pagina(['7'], null)],
    ])('fail with %s after those of the other system have arrived, and are requested again', (codigo, falla, otra, otras) => {
      const busqueda = leer(model.getCitasAnteriores());
      // The failing system answers first on purpose. Its code must wait until the other system has
      // finished, or the appointment '7' would be lost.
      esperada(falla).flush(null, { status: 500, statusText: '' });
      esperada(otra).flush(otras);
      expect(busqueda).toEqual({ listas: ['7'], fin: codigo });
      model.getCitasAnteriores().subscribe();
      // Claiming both requests without a reply is enough: it proves that the incomplete list was
      // not kept, and that both systems are asked again.
      esperada(anteriores);
      esperada('getCitasHCIPacienteAnteriores');
    });
  });

  it('are never shown to the next person, nor kept for them', () => {
    cargarProximas();
    model.setCitacionPCR(true);
    model.setBadgeReaded(true);
    const hoy = TestBed.inject(NotificacionesHoyModelService);
    hoy.getNotificacionesHoy().subscribe();
    const pasadas = leer(model.getCitasAnteriores());
    esperada(anteriores).flush({ citas: [vantea('9')], nextFechaDesde: 9 });
    // These requests belong to the first person and stay open across the change of person, so that
    // their replies can arrive too late.
    const [lentaVantea, lentaHCI, lentaHoy] = [
      esperada(`${anteriores}?fechaDesde=9`),
      esperada('getCitasHCIPacienteAnteriores'),
      esperada('getNotificacionesPacienteHoy'),
    ];

    TestBed.inject(DeviceCacheService).deleteCachesAndCookies();
    const [nuevas, nuevasPasadas] = [leer(model.getCitasVantea()), leer(model.getCitasAnteriores())];
    // A `TestRequest` throws when a cancelled request is flushed, so these requests are still
    // running. Their replies must reach neither the old readers nor the new ones: `pasadas` keeps
    // only '9' and has ended.
    lentaVantea.flush({ citas: [vantea('8')], nextFechaDesde: null });
    lentaHCI.flush([hci('7')]);
    lentaHoy.flush({ notificaciones: [] });
    expect(pasadas).toEqual({ listas: ['9'], fin: 'completa' });

    esperada('getCitasVanteaPaciente').flush([vantea('50')]);
    esperada(anteriores).flush({ citas: [vantea('40')], nextFechaDesde: null });
    esperada('getCitasHCIPacienteAnteriores').flush([]);
    // The past list emits '40' twice: first with the page of primary care, then when the empty
    // reply of the other system completes it. None of the ids of the first person appear.
    expect([nuevas.listas, nuevasPasadas.listas]).toEqual([['50'], ['40', '40']]);
    hoy.getNotificacionesHoy().subscribe();
    esperada('getNotificacionesPacienteHoy');
    expect(model.getCitacionPCR()).toBe(false);
    expect(model.getBadgeReaded()).toBe(false);
  });
});
