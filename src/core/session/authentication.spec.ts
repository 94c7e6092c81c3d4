import { ChangeDetectionStrategy, Component } from '@angular/core';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Route } from '@angular/router';
import { EMPTY, of, Subject, throwError, type Observable } from 'rxjs';
import { OidcCodeFlowUtils } from '../auth/oidc-code-flow';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { apiInterceptor } from '../interceptors/api.interceptor';
import { AppHttpClient } from '../http/app-http-client';
import { PreloadWhenIdle } from '../routing/preload-when-idle';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { AuthenticationService } from './authentication.service';
import { GlobalService } from './global.service';
import { IdleService } from './idle.service';
import { PermisosService } from './permisos.service';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class Pagina {}

describe('a session', () => {
  const auth = () => TestBed.inject(AuthenticationService);

  beforeEach(() => {
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'inicio', component: Pagina },
          { path: 'videoconsulta', component: Pagina },
        ]),
        provideHttpClient(withInterceptors([apiInterceptor])),
        provideHttpClientTesting(),
      ],
    });
    vi.spyOn(OidcCodeFlowUtils, 'getZELKAUrl').mockReturnValue(of(''));
  });

  afterEach(() => {
    TestBed.inject(ModalDialogService).closeAll();
    vi.useRealTimers();
  });

  it('that has ended stores no token from a late reply', () => {
    const next = vi.fn();
    TestBed.inject(AppHttpClient).config().get('a').subscribe(next);
    auth().logoutAndRedirect();
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('a'))
      .flush({}, { headers: { Authorization: 'Bearer late' } });
    expect(next).not.toHaveBeenCalled();
    expect(TestBed.inject(AuthServiceJWT).getAccessToken()).toBeNull();
  });

  it('that ends by itself disappears behind a consultation, and neither covers nor closes it', async () => {
    const global = TestBed.inject(GlobalService);
    global.update({ kelnu: '01', secciones: [{ codigo: 'citas', acceso: 'view' }] });
    await TestBed.inject(Router).navigateByUrl('/videoconsulta;origen=3');
    expect(global.globalData().videollamada).toBe(true);
    auth().logout({ expired: true, skipServer: true });
    expect([global.globalData().kelnu, TestBed.inject(PermisosService).tiene('citas_view')]).toEqual([undefined, false]);
    expect([auth().showsPage(), auth().isLoggingOut()]).toEqual([true, false]);
    await TestBed.inject(Router).navigateByUrl('/inicio');
    expect([auth().showsPage(), auth().isLoggingOut()]).toEqual([false, true]);
  });

  it('does not begin during a sign-out, and inactivity does not end it again', async () => {
    TestBed.inject(IdleService).watch();
    auth().logout();
    await auth().enter('/inicio');
    expect([auth().isLogged(), auth().isLoggingOut()]).toEqual([false, true]);
    expect(TestBed.inject(IdleService).isRunning()).toBe(false);
  });

  it('continues when the message about a second session closes unread', async () => {
    const leido = TestBed.inject(GlobalService).showDialogUsuarioConcurrente();
    TestBed.inject(ModalDialogService).closeAll();
    await expect(leido).resolves.toBeUndefined();
  });

  it('loads the other pages in the background one after the other, even when one of them fails', () => {
    vi.useFakeTimers();
    const [slow, last] = [new Subject(), vi.fn(() => EMPTY)];
    const { preload } = TestBed.inject(PreloadWhenIdle);
    const pages: [Route, () => Observable<unknown>][] = [
      [{ path: 'fails' }, () => throwError(() => new Error('no network'))],
      [{ path: 'slow' }, () => slow],
      [{ path: 'last' }, last],
    ];
    for (const page of [...pages, ...pages]) preload(...page);
    TestBed.inject(GlobalService).setPacienteFinishAndChecked();
    TestBed.tick();
    vi.advanceTimersByTime(3_000);
    expect(slow.observed).toBe(true);
    expect(last).not.toHaveBeenCalled();
    slow.complete();
    vi.advanceTimersByTime(3_000);
    expect(last).toHaveBeenCalledOnce();
  });

  it('ends when the device slept through the warning, even if the patient wakes it', () => {
    vi.useFakeTimers();
    const idle = TestBed.inject(IdleService);
    const end = vi.fn();
    idle.onTimeout.subscribe(end);
    idle.watch();
    vi.setSystemTime(Date.now() + 629_000);
    document.dispatchEvent(new Event('mousemove'));
    expect(end).not.toHaveBeenCalled();
    vi.setSystemTime(Date.now() + 630_000);
    document.dispatchEvent(new Event('mousemove'));
    expect(end).toHaveBeenCalledOnce();
    expect(idle.isRunning()).toBe(false);
  });
});
