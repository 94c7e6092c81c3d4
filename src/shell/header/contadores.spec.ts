/*
 * Tests `ContadoresService` on a fake clock, with both number requests replaced by mocks, while
 * session, permissions and cache are the real services. The usual path is: `beforeEach` prepares a
 * patient who may see both numbers, `contar` queues replies, creates the service and moves the
 * clock, and the test then reads a signal or counts requests. A test that changes the session
 * first must do so before `contar`, because the first read happens as soon as the effect runs.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { EMPTY, of, throwError, type Observable } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { NotificacionesService } from '@core/api/notificaciones/notificaciones.service';
import { AppConstants } from '@core/config/app-constants';
import { HttpCacheService } from '@core/http/http-cache.service';
import { GlobalService } from '@core/session/global.service';
import { PersonScope } from '@core/auth/person-scope';
import { PermisosService } from '@core/session/permisos.service';
import { ContadoresService } from './contadores.service';

/**
 * The error is created at each subscription, so several cases can share this observable.
 */
const fallo = throwError(() => new Error('500'));

describe('the header counts', () => {
  const getNumeroCitasPaciente = vi.fn<() => Observable<number>>();
  const getNumeroNotificacionesPaciente = vi.fn<() => Observable<number>>();
  const global = () => TestBed.inject(GlobalService);

  beforeEach(() => {
    vi.useFakeTimers();
    // Also throws away replies that an earlier test queued but never used. It must come before
    // `mockReturnValue`, which it would otherwise undo.
    vi.resetAllMocks();
    getNumeroNotificacionesPaciente.mockReturnValue(of(3));
    TestBed.configureTestingModule({
      providers: [
        ContadoresService,
        provideRouter([]),
        { provide: CitasModelService, useValue: { getNumeroCitasPaciente } },
        { provide: NotificacionesService, useValue: { getNumeroNotificacionesPaciente } },
      ],
    });
    // `cada` checks the permission before each read; without these two, no request would be sent.
    for (const permiso of ['citas_view', 'notificaciones_view']) TestBed.inject(PermisosService).anadir(permiso);
    // The service waits for a value above 0 before it starts.
    global().update({ credencialAcceso: 1 });
  });
  afterEach(() => vi.useRealTimers());

  /** Creates a header's numbers, and waits until the appointments were requested as often as there are replies. */
  function contar(...ticks: Observable<number>[]): ContadoresService {
    for (const tick of ticks) getNumeroCitasPaciente.mockReturnValueOnce(tick);
    const contadores = TestBed.inject(ContadoresService);
    // Runs the effect in the constructor, which sends the first request at once.
    TestBed.tick();
    // The first reply needs no timer, so four replies take three intervals. The extra millisecond
    // carries the clock just past the last one.
    vi.advanceTimersByTime(1 + AppConstants.citasInterval * (ticks.length - 1));
    return contadores;
  }

  // Each row has a name, the replies in order and the number expected at the end. In the second
  // row, 2 is stored, then the error becomes an empty stream and `EMPTY` brings nothing, so 2
  // stays. In the last row no number ever arrives, so the initial -1 remains.
  const casos: [string, Observable<number>[], number][] = [
    ['shows the latest count', [of(2), of(5)], 5],
    ['keeps what it shows when a later request fails', [of(2), fallo, EMPTY], 2],
    ['goes on after failures', [fallo, EMPTY, of(4), of(1)], 1],
    ['counts a request that a dialog took over as a failure', [EMPTY], -1],
  ];
  it.each(casos)('%s', (_nombre, ticks, nCitas) => expect(contar(...ticks).nCitas()).toBe(nCitas));

  it('shows the badge again, with the new number, when the appointments change', () => {
    const contadores = contar(of(2));
    // A seen badge silences the timer but not `news$`, so the read after `expire()` still takes
    // place. It changes 2 to 1, and a drop counts as a change too.
    global().update({ vistoBadgeCitas: true });
    getNumeroCitasPaciente.mockReturnValue(of(1));
    TestBed.inject(HttpCacheService).expire();
    expect([contadores.nCitas(), global().globalData().vistoBadgeCitas]).toEqual([1, false]);
  });

  it('sends no request for a patient who may not see appointments', () => {
    // Comes before `contar`, so that even the immediate first read has to be held back.
    TestBed.inject(PersonScope).end();
    contar(EMPTY);
    expect(getNumeroCitasPaciente).not.toHaveBeenCalled();
    expect(getNumeroNotificacionesPaciente).not.toHaveBeenCalled();
  });

  it('with the badge already seen, the first count is still read, and later ones are not', () => {
    global().update({ vistoBadgeCitas: true });
    // The first count does not reset the badge, because the number before it was -1. The badge
    // thus stays seen, the timer tick is filtered out and the reply 3 is never used.
    expect(contar(of(2), of(3)).nCitas()).toBe(2);
    expect(getNumeroCitasPaciente).toHaveBeenCalledTimes(1);
  });

  it.each(['condiciones', 'cambioPass'] as const)('waits for "%s", and begins as soon as it is settled', (campo) => {
    global().update({ [campo]: 1 });
    const contadores = contar(of(2));
    expect(getNumeroCitasPaciente).not.toHaveBeenCalled();
    // Only the value 1 blocks the start. The effect is still alive, so the next `tick` begins the
    // reads and takes the reply that `contar` left queued.
    global().update({ [campo]: 2 });
    TestBed.tick();
    vi.advanceTimersByTime(1);
    expect(contadores.nCitas()).toBe(2);
  });

  it('shows the badge again when there are more unread notifications than before, but not when there are fewer', () => {
    contar(of(0));
    // Later reads of the appointments need a reply too, as the mock would otherwise return
    // `undefined`, which has no `pipe`.
    getNumeroCitasPaciente.mockReturnValue(EMPTY);
    for (const [n, visto] of [
      [2, true],
      [4, false],
    ] as const) {
      global().update({ vistoBadgeNotif: true });
      getNumeroNotificacionesPaciente.mockReturnValue(of(n));
      // The count starts at 3 from `beforeEach`. The first round brings 2, which is not more, so
      // the badge stays seen; the second brings 4 and is compared with 2, not with 3.
      vi.advanceTimersByTime(AppConstants.notifInterval);
      expect(global().globalData().vistoBadgeNotif).toBe(visto);
    }
  });
});
