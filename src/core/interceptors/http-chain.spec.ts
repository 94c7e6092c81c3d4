import { HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvService } from '../config/env.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { AuthenticationService } from '../session/authentication.service';
import { CambioPacienteService } from '../session/cambio-paciente.service';
import { apiInterceptor } from './api.interceptor';
import { AppHttpClient } from '../http/app-http-client';
import { cacheInterceptor } from './cache.interceptor';
import { PersonScope } from '../auth/person-scope';
import { HttpCacheService } from '../http/http-cache.service';
import { refreshTokenInterceptor } from './refresh-token.interceptor';
import type { RequestOptions } from '../http/request-options';
import { list, record, text } from '../http/schema';
import { schemaInterceptor } from './schema.interceptor';

const nombres = list('schemaNombres', record('schemaNombre', { nombre: text }));
const API = 'http://localhost/Velmora/ServiciosREST/';

describe('a request to the server', () => {
  let http: AppHttpClient;
  let server: HttpTestingController;
  const cache = () => TestBed.inject(HttpCacheService);
  const jwt = () => TestBed.inject(AuthServiceJWT);

  /** Sends a request and records what its observable does. */
  function ask(address: string, options: RequestOptions = {}) {
    const outcome = { value: undefined as unknown, error: undefined as unknown, complete: false };
    http
      .config(options)
      .get(address)
      .subscribe({ next: (value) => (outcome.value = value), error: (error) => (outcome.error = error), complete: () => (outcome.complete = true) });
    return outcome;
  }

  const dialogs = () => [...document.querySelectorAll('dialog')].map((dialog) => dialog.querySelector('.dialogo__cuerpo')!.textContent!.trim());

  beforeEach(() => {
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(withInterceptors([refreshTokenInterceptor, apiInterceptor, cacheInterceptor, schemaInterceptor])),
        provideHttpClientTesting(),
      ],
    });
    http = TestBed.inject(AppHttpClient);
    server = TestBed.inject(HttpTestingController);
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  });

  afterEach(() => {
    document.querySelectorAll('modal-dialog').forEach((dialog) => dialog.remove());
    jwt().logout();
    vi.restoreAllMocks();
  });

  it('waits for a token that is being renewed, and is sent with the new one', () => {
    jwt().refreshingSubject.next(true);
    ask('a');
    ask('refreshTokenZELKA');
    server.expectOne(API + 'refreshTokenZELKA').flush({});
    server.expectNone(API + 'a');
    sessionStorage.setItem('accessToken', '"new"');
    jwt().refreshingSubject.next(false);
    expect(server.expectOne(API + 'a').request.headers.get('Authorization')).toBe('Bearer new');
  });

  it('is not sent when another person is on the screen before the token arrives', () => {
    jwt().refreshingSubject.next(true);
    const outcome = ask('a');
    TestBed.inject(PersonScope).end();
    jwt().refreshingSubject.next(false);
    server.expectNone(API + 'a');
    expect(outcome.complete).toBe(true);
  });

  it('with the proof of a call is sent without a token, whatever the session does, and the caller handles a refusal', () => {
    sessionStorage.setItem('accessToken', '"ours"');
    jwt().refreshingSubject.next(true);
    const [reply, refusal] = [ask('a', { proof: 'llamada' }), ask('b', { proof: 'llamada' })];
    TestBed.inject(PersonScope).end();
    const enviada = server.expectOne(API + 'a');
    expect(enviada.request.headers.get('Authorization')).toBeNull();
    enviada.flush('room', { headers: { Authorization: "Bearer the caller's" } });
    server.expectOne(API + 'b').flush(null, { status: 401, statusText: '' });
    expect([reply.value, refusal.error instanceof HttpErrorResponse, dialogs()]).toEqual(['room', true, []]);
    expect(jwt().getAccessToken()).toBe('ours');
  });

  it('sends the token to a complete address only when the address belongs to our own service', () => {
    sessionStorage.setItem('accessToken', '"ours"');
    const tokens = [API + 'informe', 'https://ajeno.example/informe', '//ajeno.example/informe'].map((address) => {
      ask(address, { responseType: 'text' });
      return server.expectOne(address).request.headers.get('Authorization');
    });
    expect(tokens).toEqual(['Bearer ours', null, null]);
  });

  it('stores a token that a reply renews, but not the token of a cached reply', () => {
    const save = vi.spyOn(jwt(), 'saveAccessToken');
    ask('a', { cache: 'patient' });
    server.expectOne(API + 'a').flush([], { headers: { Authorization: 'Bearer x' } });
    expect(save).not.toHaveBeenCalled();
    ask('b');
    server.expectOne(API + 'b').flush([], { headers: { Authorization: 'Bearer x' } });
    expect(save).toHaveBeenCalledExactlyOnceWith({ token: 'x' });
  });

  it('returns nothing and caches nothing when another person is on the screen before the reply', () => {
    const [reply, refusal] = [ask('a', { cache: 'patient' }), ask('b')];
    TestBed.inject(PersonScope).end();
    server.expectOne(API + 'a').flush('first person');
    server.expectOne(API + 'b').flush(null, { status: 401, statusText: '' });
    expect(reply).toEqual({ value: undefined, error: undefined, complete: true });
    expect(refusal).toEqual({ value: undefined, error: undefined, complete: true });
    expect(dialogs()).toEqual([]);
    expect(cache().getCacheData(API + 'a')).toBeUndefined();
  });

  it.each<[RequestOptions, number]>([
    [{}, 1],
    [{ background: true }, 0],
  ])('is followed after a change of person, and empties the memory, only when the patient has sent it: %j', (options, times) => {
    const avisar = vi.spyOn(TestBed.inject(CambioPacienteService), 'avisarTrasCambio');
    const expire = vi.spyOn(cache(), 'expire');
    http
      .config(options)
      .post('a')
      .subscribe({ error: () => undefined });
    // The reply was lost, and the service may have done its work.
    server.expectOne(API + 'a').flush(null, { status: 504, statusText: '' });
    expect([avisar, expire].map(({ mock }) => mock.calls.length)).toEqual([times, times]);
  });

  it('fails when the reply does not match its schema, and does not cache the reply', () => {
    const outcome = ask('a', { cache: 'patient', jsonSchema: nombres });
    server.expectOne(API + 'a').flush([{ nombre: 'Ana' }, { nombre: null }, {}]);
    expect(outcome.error).toBe('Schema no válido: [1].nombre should be string, not null,[2].nombre is missing');
    expect(cache().getCacheData(API + 'a')).toBeUndefined();
  });

  const failures: [string, number, string, string | object | null, RequestOptions, 'dialog' | 'error', string?][] = [
    ['403 with a detail', 403, 'Prohibido', { detail: 'Servicio cerrado' }, {}, 'dialog', 'Servicio cerrado'],
    ['403 with a phrase', 403, 'Prohibido', '<html>', {}, 'dialog', 'Prohibido'],
    ['409 with an accented letter as two bytes', 409, 'SesiÃ³n ocupada', null, {}, 'dialog', 'Sesión ocupada'],
    ['409 with the standard phrase', 409, 'Conflict', null, {}, 'dialog', 'No se pudo completar la solicitud. Inténtalo más tarde.'],
    ['409 with neither a detail nor a phrase', 409, 'OK', null, {}, 'dialog', 'No se pudo completar la solicitud. Inténtalo más tarde.'],
    ['403 to a request in the background', 403, '', null, { manual: true }, 'error'],
    ['409 to a request in the background', 409, 'Ocupado', null, { manual: true }, 'dialog', 'Ocupado'],
    ['500', 500, 'Fallo', null, {}, 'error'],
    ['401 to the sign-out', 401, '', null, { manual: 'todo' }, 'error'],
  ];

  it.each(failures)('%s', async (_name, status, statusText, body, options, kind, message) => {
    const outcome = ask('a', options);
    server.expectOne(API + 'a').flush(body, { status, statusText });
    await vi.waitFor(() => expect(outcome.complete || outcome.error).toBeTruthy());
    expect(outcome.error instanceof HttpErrorResponse).toBe(kind === 'error');
    expect(dialogs()).toEqual(message ? [message] : []);
  });

  it('shows one message for all requests of an invalid session, and no other message replaces it', async () => {
    vi.spyOn(TestBed.inject(AuthenticationService), 'isStarting').mockReturnValue(false);
    const outcomes = ['a', 'b', 'c'].map((address) => ask(address));
    for (const address of ['a', 'b', 'c']) server.expectOne(API + address).flush(null, { status: 401, statusText: '' });
    expect(outcomes.every(({ complete, error }) => complete && !error)).toBe(true);
    const notice = 'La sesión no es válida o ha caducado. Vuelve a entrar de nuevo a la aplicación.';
    expect(dialogs()).toEqual([notice]);
    TestBed.inject(ModalDialogService).openDialog('Guardado');
    ask('d');
    server.expectOne(API + 'd').flush(null, { status: 401, statusText: '' });
    expect(dialogs()).toEqual([notice, 'Guardado']);
  });

  it('opens the sign-in page on a phone with an invalid session, and closes all dialogs', () => {
    vi.spyOn(TestBed.inject(EnvService), 'isPhoneSide').mockReturnValue(true);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    TestBed.inject(ModalDialogService).openDialog('¿Anular la cita?');
    const outcome = ask('a');
    server.expectOne(API + 'a').flush(null, { status: 401, statusText: '' });
    expect(outcome).toEqual({ value: undefined, error: undefined, complete: true });
    expect(navigate).toHaveBeenCalledExactlyOnceWith(['login']);
    expect(dialogs()).toEqual([]);
  });

  it('fails after its time-out', () => {
    vi.useFakeTimers();
    const outcome = ask('a', { timeout: 100 });
    vi.advanceTimersByTime(101);
    vi.useRealTimers();
    expect(outcome.error).toBe('Timeout has occurred');
  });
});
