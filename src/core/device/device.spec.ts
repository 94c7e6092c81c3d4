/*
 * Checks the calendar file, the phone's calendar, the camera and printing from the outside, by
 * what a simulated phone or printer ends up holding and which dialogs the patient sees. `usePhone`
 * builds the phone, routes the `fetch` calls of the Cordova script to it and replaces two
 * services, so it has to run before a test injects a service. The phone, the list of dialogs and
 * the patient's answer are shared variables of the module: `beforeEach` resets the last two, and
 * each call of `usePhone` replaces the first. The calendar file and the receipt need no phone.
 */
import { TestBed } from '@angular/core/testing';
import ICAL from 'ical.js';
import { readFileSync } from 'node:fs';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { Phone } from '@server/phone/phone';
import { EnvService } from '../config/env.service';
import type { Mensaje } from '../dialogs/dialog.types';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { GlobalService } from '../session/global.service';
import { toICalendar } from './calendario/archivo-calendario';
import { CalendarService } from './calendario/calendar.service';
import { CameraService } from './camera.service';
import type { EntradaCalendario } from './calendario/entrada-calendario';
import { OrigenImagen } from '../plugins/camera.plugin';
import { PrintService } from './print.service';

describe('the calendar file', () => {
  it('is read by another program: every appointment, with its accents, commas and lines', () => {
    const evento = (dia: number, titulo: string): EntradaCalendario => ({
      id: `vantea-${dia}`,
      instante: new Date(2027, 2, dia, 9, 5).getTime(),
      titulo,
      notas: 'Trae la cartilla, y ven en ayunas;\nllega 10 min antes. C:\\',
      lugar: 'Centro de Salud Peña-Ibaialde, 2.º piso, frente a la farmacia del paseo de los Castaños',
    });
    const texto = toICalendar([evento(7, 'Cita médica: Análisis'), evento(28, 'Enfermería, curas')]);
    // The limit counts UTF-8 bytes, not characters: "é" takes two, so a line of 74 characters with
    // two accents would already be too long.
    expect(texto.split('\r\n').every((linea) => new TextEncoder().encode(linea).length <= 75)).toBe(true);

    const leidos = new ICAL.Component(ICAL.parse(texto)).getAllSubcomponents('vevent').map((vevent) => new ICAL.Event(vevent));
    expect(leidos.map(({ summary }) => summary)).toEqual(['Cita médica: Análisis', 'Enfermería, curas']);
    expect(leidos[0].description).toBe(evento(7, '').notas);
    expect(leidos[0].location).toBe(evento(7, '').lugar);
    // The hour on the patient's clock has to survive, also on 28 March, the day on which summer
    // time begins in the European Union.
    expect(leidos[1].startDate.toString()).toBe('2027-03-28T09:05:00');
    expect(leidos[1].endDate.toString()).toBe('2027-03-28T09:20:00');
    // With the same id, a program that has read an earlier file shows each appointment only once.
    expect(leidos.map(({ uid }) => uid)).toEqual(['vantea-7@velmora', 'vantea-28@velmora']);
  });

  it('a line break in a text never begins a new property', () => {
    // The three kinds of line break each become one escaped `\n`, and the pair `\r\n` counts as
    // one. Unescaped, `URL:x` would stand at the start of a line and be read as a property of its
    // own.
    const texto = toICalendar([{ id: '1', instante: 0, titulo: 'a\rURL:x\r\nb\nc', notas: '', lugar: '' }]);
    expect(texto).toContain('\r\nSUMMARY:a\\nURL:x\\nb\\nc\r\n');
  });
});

/** The same simulated phone as in the browser tests, used without a server. */
let phone: Phone;
/**
 * The closures in `usePhone` push into this same array, so it is emptied through its length.
 */
const dialogs: Mensaje[] = [];
/** The patient's answer to each question. */
let answer: 'si' | 'no' | undefined;

async function usePhone(device: Partial<Phone>): Promise<void> {
  phone = Object.assign(new Phone(), device);
  // A refusal by the phone still resolves the request, with `error` in place of `value`. `phone`
  // is read at the moment of the call, so a request goes to the phone that is current then.
  vi.stubGlobal('fetch', async (address: string, { body }: { body: string }) => ({
    json: () =>
      phone.exec(address.replace('exec/', ''), JSON.parse(body)).then(
        (value) => ({ value }),
        (error) => ({ error }),
      ),
  }));
  // The script runs anew for each phone, after `fetch` has been replaced. Its path is relative to
  // the working directory of the test run. The wait below keeps a test from starting before the
  // device has reported its platform.
  new Function(readFileSync('server/phone/cordova.js', 'utf8'))();
  document.dispatchEvent(new Event('DOMContentLoaded'));
  await vi.waitFor(() => expect(window.device?.platform).toBeTruthy());
  const openDialog = (message: Mensaje) => dialogs.push(message);
  // The question is recorded like a message without buttons, and `answer` is read only when it is
  // asked, so a test can change it between two calls.
  const preguntar = async (message: string) => (openDialog(message), answer);
  const progreso = <T>(trabajo: Promise<T>) => trabajo;
  TestBed.configureTestingModule({
    providers: [
      { provide: EnvService, useValue: { isPhoneApp: () => true } },
      { provide: ModalDialogService, useValue: { openDialog, ofPage: () => ({ preguntar, progreso }) } },
    ],
  });
}

beforeEach(() => {
  sessionStorage.clear();
  dialogs.length = 0;
  answer = 'si';
});
afterEach(() => vi.unstubAllGlobals());

describe("the phone's calendar", () => {
  // Injected at each use, because the testing module is configured only in `usePhone`, and one
  // test does that twice.
  const calendario = () => TestBed.inject(CalendarService);
  const start = new Date(2027, 2, 7, 9, 5);
  // The id comes from title and minutes alone, so appointments that differ only in notes or place
  // share it. The fixed offset +01:00 equals `start` only when the tests run in a time zone that
  // is one hour ahead of UTC in March.
  const cita = (titulo = 'Cita médica', minutos = 0, notas = 'Dra. Vidal', lugar = 'Centro de Salud'): EntradaCalendario => ({
    id: titulo + minutos,
    titulo,
    notas,
    lugar,
    instante: Date.parse('2027-03-07T09:05+01:00') + minutos * 60_000,
  });
  // `siguen` are the appointments that still stand after the cancellation.
  const quitar = (entrada: EntradaCalendario, ...siguen: EntradaCalendario[]) => lastValueFrom(calendario().removeEvent(entrada, siguen));

  // An export has to end with at least one message, so one that fails silently fails the test
  // here.
  const exportar = async (...entradas: EntradaCalendario[]) => {
    const before = dialogs.length;
    await calendario().descargarCalendario(entradas);
    expect(dialogs.length).toBeGreaterThan(before);
  };

  // The last column is the name of the calendar in which the entries are expected.
  describe.each([
    ['Android 14', { platform: 'android', version: '14' }, 'Velmora'],
    ['Android 9', { platform: 'android', version: '9' }, 'Personal'],
    ['iOS', { platform: 'ios', version: '17.2' }, 'Velmora'],
  ] as const)('%s', (_, device, calendar) => {
    beforeEach(() => usePhone({ ...device, granted: new Set(['WRITE_CALENDAR']) }));

    it('holds each appointment once, however often the list is exported', async () => {
      await exportar(cita(), cita('Análisis'));
      await exportar(cita(), cita('Análisis'));
      expect(dialogs).toEqual(Array(2).fill('Las citas se han añadido correctamente a tu calendario.'));
      expect(phone.events.map(({ title }) => title)).toEqual(['Cita médica', 'Análisis']);
      expect(phone.calendars.find(({ id }) => id === phone.events[0].calendario)?.name).toBe(calendar);

      await quitar(cita());
      expect(phone.events.map(({ title }) => title)).toEqual(['Análisis']);
      expect(await quitar(cita('No está'))).toBe(true);
    });

    it('keeps appointments of one title apart when they follow, overlap or have the same hour', async () => {
      // They start at 9:05, 9:35, 9:15 and 9:35. With entries of half an hour, "b" begins as "a"
      // ends, "c" overlaps both, and "d" differs from "b" only in notes and place.
      const citas = [cita('Cita', 0, 'a'), cita('Cita', 30, 'b'), cita('Cita', 10, 'c'), cita('Cita', 30, 'd', 'Hospital')];
      await exportar(...citas);
      await exportar(...citas);
      expect(phone.events.map(({ notes }) => notes)).toEqual(['a', 'b', 'c', 'd']);
      // The second removal of "c" finds nothing of its own, and must not take "a" or "b", which
      // have the same title and overlap its time.
      for (const anulada of [citas[3], citas[2], citas[2]]) await quitar(anulada);
      expect(phone.events.map(({ notes }) => notes)).toEqual(['a', 'b']);
    });

    it('keeps the entry of an appointment when another one of the same hour, which was never written, is cancelled', async () => {
      const sigue = cita('Cita', 0, 'Análisis', 'Hospital');
      await exportar(sigue);
      // Title and hour match the written entry both times, and once the place too. Only `sigue`,
      // passed as still standing, tells that the entry belongs to another appointment.
      for (const lugar of ['Hospital', 'Ambulatorio']) await quitar(cita('Cita', 0, 'Radiografía', lugar), sigue);
      expect(phone.events.map(({ notes }) => notes)).toEqual(['Análisis']);
    });

    it('writes, finds and removes the entries of each family member, also beside entries of an earlier version', async () => {
      const enPantalla = (kelnu: string) => TestBed.inject(GlobalService).update({ kelnu });
      enPantalla('madre');
      await exportar(cita());
      // Earlier versions did not remember the patient.
      sessionStorage.clear();
      // The mother's export finds her entry from before the clearing, the son's adds a second one,
      // and the next two runs add nothing.
      for (const kelnu of ['madre', 'hijo', 'madre', 'hijo']) {
        enPantalla(kelnu);
        await exportar(cita());
      }
      const [suya, otra] = phone.events.map(({ id }) => id);
      expect(phone.events).toHaveLength(2);
      // The son is on the screen after the loop, so the first call removes his entry. The second
      // finds none and has to leave the mother's alone.
      await quitar(cita());
      await quitar(cita());
      expect(phone.events.map(({ id }) => id)).toEqual([suya]);
      expect(otra).not.toBe(suya);
    });

    it('does one thing after the other: nothing is written twice, and a late cancellation finds its entry', async () => {
      const citas = [cita(), cita('Análisis')];
      const listas = Promise.all([calendario().descargarCalendario(citas), calendario().descargarCalendario(citas)]);
      // The cancellation is sent only once the exports have reached the phone's calendar. If it
      // did not wait for them, "Análisis" could be written after its removal and stay.
      await vi.waitFor(() => expect(phone.calls.some(({ action }) => action.startsWith('Calendar.'))).toBe(true));
      await Promise.all([listas, quitar(cita('Análisis'))]);
      expect(phone.events.map(({ title }) => title)).toEqual(['Cita médica']);
    });

    it('finds a booked appointment again, although it was written with other notes and another place', async () => {
      await lastValueFrom(calendario().downloadEvent(60, cita()));
      // Title and hour are enough here, since no other appointment is passed as still standing.
      await quitar(cita('Cita médica', 0, 'Consulta, Consultorio', 'Consultorio'));
      expect(phone.events).toEqual([]);
    });
  });

  it('a patient who never gave access to the calendar cancels an appointment without a question', async () => {
    await usePhone({ platform: 'android' });
    expect(await quitar(cita())).toBe(true);
    expect(dialogs).toEqual([]);
    expect(phone.called('Calendar.listEventsInRange')).toEqual([]);
  });

  it('one new appointment has its reminder, on iOS too', async () => {
    for (const platform of ['android', 'ios'] as const) {
      await usePhone({ platform, version: '10', granted: new Set(['WRITE_CALENDAR']) });
      expect(await firstValueFrom(calendario().downloadEvent(120, cita()))).toBe(true);
      expect(phone.events[0]).toMatchObject({ firstReminderMinutes: 120, start: start.getTime(), end: start.getTime() + 1_800_000 });
      // Angular refuses to configure a testing module that has already created a service, so the
      // second platform needs a fresh one.
      TestBed.resetTestingModule();
    }
  });

  it('the patient reads the reason before Android asks, and can refuse both times', async () => {
    await usePhone({ platform: 'android' });
    answer = undefined;
    // Without an answer the stream completes empty, and `lastValueFrom` would reject without a
    // default value. An explicit "no" rejects with "cancelado" instead.
    expect(await lastValueFrom(calendario().downloadEvent(null, cita()), { defaultValue: 'no answer' })).toBe('no answer');
    answer = 'no';
    await expect(lastValueFrom(calendario().downloadEvent(null, cita()))).rejects.toBe('cancelado');
    expect(phone.called('Permissions.requestPermission')).toEqual([]);

    answer = 'si';
    // The patient agrees to the app's question, but then refuses the phone's own.
    phone.grants = false;
    expect(await lastValueFrom(calendario().downloadEvent(null, cita()), { defaultValue: 'no answer' })).toBe('no answer');
    expect(dialogs.at(-1)).toEqual([
      'Tus citas siguen en pie. Solo falta añadirlas al calendario del teléfono.',
      'Da permiso a Velmora en los ajustes del teléfono.',
    ]);
    expect(phone.events).toEqual([]);
  });

  it('shows an error when the phone cannot create the calendar, and does not try for ever', async () => {
    await usePhone({ platform: 'android', granted: new Set(['WRITE_CALENDAR']) });
    phone.answers['Calendar.createCalendar'] = () => undefined;
    await exportar(cita());
    // Exactly one message: a repeated attempt would add another or never end.
    expect(dialogs).toEqual(['Ha habido un problema al crear el calendario. Inténtalo más tarde.']);
  });
});

describe("the phone's camera", () => {
  const foto = 'file:///data/app/cache/foto.jpg';

  it("passes a picture to the app, or keeps it in the app's own folder", async () => {
    await usePhone({});
    phone.files.set(foto, Buffer.from('jpeg'));
    const camara = TestBed.inject(CameraService);
    phone.answers['Camera.getPicture'] = () => 'anBlZw==';
    expect(await firstValueFrom(camara.takePicture())).toBe('anBlZw==');

    // The address carries a query that the stored file's name lacks, so the copy succeeds only if
    // the query is dropped.
    phone.answers['Camera.getPicture'] = () => `${foto}?1234`;
    await camara.takeAndDownloadPicture(OrigenImagen.Galeria);
    expect([...phone.files].filter(([address]) => /^file:\/\/\/data\/app\/files\/\d+\.jpg$/.test(address))).toEqual([
      [expect.anything(), Buffer.from('jpeg')],
    ]);
    expect(dialogs).toEqual([]);
  });

  it('tells whether choosing or saving the picture failed', async () => {
    await usePhone({});
    const camara = TestBed.inject(CameraService);
    // The phone holds no such file, so choosing succeeds and saving fails. Below, the plugin
    // itself rejects.
    phone.answers['Camera.getPicture'] = () => 'file:///gone.jpg';
    await camara.takeAndDownloadPicture(OrigenImagen.Camara);
    phone.answers['Camera.getPicture'] = () => Promise.reject('No Image Selected');
    await camara.takeAndDownloadPicture(OrigenImagen.Camara);
    expect(dialogs).toEqual(['Se ha producido un error al guardar la imagen', 'Se ha producido un error al seleccionar la imagen']);
  });
});

it('prints a booking receipt once with the map of its centre, and then removes the receipt from the map', () => {
  vi.useFakeTimers();
  document.body.innerHTML = '<div id="printText" hidden><img src="images/logo.svg"><p>Ana, 7 de marzo</p></div><iframe id="iframeMapa"></iframe>';
  const mapa = document.querySelector('iframe')!.contentWindow!;
  mapa.document.body.innerHTML = '<div id="mapa"></div>';
  const printed: string[] = [];
  // The text is taken at the moment of printing, which shows that the receipt is in the map then.
  mapa.print = () => printed.push(mapa.document.body.textContent!);
  vi.stubGlobal('print', () => printed.push('the page'));
  TestBed.configureTestingModule({ providers: [{ provide: EnvService, useValue: { isPhoneApp: () => false } }] });
  const service = TestBed.inject(PrintService);

  void service.printWithMap('VLM_confirmacion_cita.pdf');
  // The copy from the first press is still in the frame, so this call does nothing.
  void service.printWithMap('VLM_confirmacion_cita.pdf');
  expect(mapa.document.querySelector('img')!.getAttribute('src')).toMatch(/^http/);
  // Passes both timers of the service: the print after 1,500 ms and the removal of the copy after
  // 2,500 ms.
  vi.advanceTimersByTime(3_000);
  expect(printed).toEqual(['Ana, 7 de marzo']);
  expect(mapa.document.body.innerHTML).toBe('<div id="mapa"></div>');

  // Without the frame the service falls back to printing the page itself.
  document.querySelector('iframe')!.remove();
  void service.printWithMap('VLM_confirmacion_cita.pdf');
  expect(printed[1]).toBe('the page');
  document.body.innerHTML = '';
  // `afterEach` restores only the replaced globals, so the clock is put back here.
  vi.useRealTimers();
});
