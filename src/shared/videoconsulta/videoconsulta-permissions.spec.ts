/*
 * Tests the camera check and the meeting service check with fakes for what the service injects.
 * Each test builds its service through servicio(), which also replaces the browser's mediaDevices.
 * Fake tracks write their kind into the shared list paradas when stopped, so a test can see what
 * was closed.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { VideoconsultaPermissionsService } from './videoconsulta-permissions.service';
import { WebexService } from './webex.service';

const SIN_PERMISO = 'Debes dar permiso para que Velmora utilice la cámara y el micrófono. Aplica los permisos e inténtalo de nuevo.';
const paradas: string[] = [];
const pista = (kind: string) => ({ kind, stop: () => paradas.push(kind) });
/**
 * Builds a fake stream from track kinds: camara('audio') has one track and no video track, which
 * checkMedia treats as a refusal.
 */
const camara = (...pistas: string[]) => {
  const tracks = pistas.map(pista);
  return { getTracks: () => tracks, getVideoTracks: () => tracks.filter(({ kind }) => kind === 'video') };
};
/**
 * Only the name matters, because checkMedia looks its text up by the error's name.
 */
const fallo = (name: string) => () => Promise.reject(new DOMException('', name));

function servicio(getUserMedia?: () => Promise<unknown>, webex: Partial<WebexService> = {}, info: object = {}): VideoconsultaPermissionsService {
  // Must be configurable, since each call defines the property anew. Without getUserMedia the
  // value is undefined, as in a browser that lacks mediaDevices.
  Object.defineProperty(navigator, 'mediaDevices', { configurable: true, value: getUserMedia && { getUserMedia } });
  // The real method, so that the tests see the tracks being stopped. It works on the fake because
  // it does not use "this".
  const { stopMediaTracks } = WebexService.prototype;
  TestBed.configureTestingModule({
    providers: [
      { provide: EnvService, useValue: { isPhoneApp: () => false, isPhoneAppIOS: () => false, getENV: () => 'web' } },
      { provide: WebexService, useValue: { stopMediaTracks, ...webex } },
      { provide: VideoconsultaService, useValue: { getInfoVideoconsultaTest: () => of(info) } },
      { provide: CitasModelService, useValue: {} },
      { provide: ModalDialogService, useValue: {} },
    ],
  });
  return TestBed.inject(VideoconsultaPermissionsService);
}

describe('camera and microphone', () => {
  // Empties the same array that pista writes to.
  beforeEach(() => void (paradas.length = 0));

  it.each<[string, (() => Promise<unknown>) | undefined, string]>([
    ['refused', fallo('NotAllowedError'), SIN_PERMISO],
    ['not there', fallo('NotFoundError'), 'No se ha detectado una cámara o micrófono'],
    ['in use', fallo('SourceUnavailableError'), 'La cámara está ocupada.'],
    ['broken', fallo('AbortError'), 'No se pudo usar la cámara y el micrófono.'],
    ['without a picture', async () => camara('audio'), SIN_PERMISO],
    ['unknown to the browser', undefined, 'Tu navegador no es compatible'],
  ])('%s', async (_, getUserMedia, texto) => {
    await expect(servicio(getUserMedia).checkMedia()).rejects.toContain(texto);
  });

  it('are closed at once after the check', async () => {
    await servicio(async () => camara('audio', 'video')).checkMedia();
    expect(paradas).toEqual(['audio', 'video']);
  });

  it('count as refused after eight seconds without an answer, and are closed if they open later', async () => {
    vi.useFakeTimers();
    let llega = (_: unknown) => {};
    // The expectation is attached before the clock moves, so the rejection finds a handler when it
    // comes.
    const prueba = expect(servicio(() => new Promise((resolve) => (llega = resolve))).checkMedia()).rejects.toBe(SIN_PERMISO);
    await vi.advanceTimersByTimeAsync(8_000);
    await prueba;
    // The race is already lost, but the handler on getUserMedia still runs and stops the late
    // stream.
    llega(camara('video'));
    await vi.advanceTimersByTimeAsync(0);
    expect(paradas).toEqual(['video']);
    vi.useRealTimers();
  });
});

it.each<[string, object, string]>([
  ['a guest, even with both tokens', { guestToken: 'G', accessToken: 'A' }, 'guest G'],
  ['a registered patient', { guestToken: null, accessToken: 'A' }, 'access A'],
  ['nobody', {}, 'No se pudo comprobar tu usuario de videoconsultas. Inténtalo más tarde.'],
])('the meeting service knows %s', async (_, info, esperado) => {
  const llamadas: string[] = [];
  const webex = {
    // Emits one undefined value, because firstValueFrom rejects when an observable completes
    // empty.
    registerGuestToken: (token: string) => of(void llamadas.push(`guest ${token}`) as undefined),
    registerAccessToken: (token: string) => of(void llamadas.push(`access ${token}`)),
  };
  const resultado = await servicio(undefined, webex, info)
    .checkQXVideo()
    .catch((texto: string) => texto);
  // Success resolves to an empty string, so the recorded calls are compared; a failure gives its
  // text, which is compared instead.
  expect(resultado || llamadas.join()).toBe(esperado);
});

// The code 'error:user' must not reach the patient: checkQXVideo catches it and rejects with a
// sentence.
it('a refusal by the meeting service becomes a sentence for the patient', async () => {
  const webex = { registerAccessToken: () => throwError(() => 'error:user') };
  await expect(servicio(undefined, webex, { accessToken: 'A' }).checkQXVideo()).rejects.toContain('No se pudo comprobar tu usuario');
});
