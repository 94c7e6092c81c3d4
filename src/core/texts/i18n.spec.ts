/*
 * Tests the order of precedence and the loading of the Basque texts in I18nService. Each test
 * passes its own promise of a dictionary to `con`, which decides when and whether the texts
 * arrive, and a mock records the reports of missing translations.
 */
import { TestBed } from '@angular/core/testing';
import { PersonScope } from '../auth/person-scope';
import { LoggingService } from '../logging/logging.service';
import { DICTIONARY, I18nService, type Dictionary } from './i18n.service';

describe('the Basque dictionary', () => {
  const report = vi.fn();

  function con(diccionario: Promise<Dictionary>): I18nService {
    sessionStorage.clear();
    report.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: DICTIONARY, useValue: () => diccionario },
        { provide: LoggingService, useValue: { logFaltaTraduccion: report } },
      ],
    });
    return TestBed.inject(I18nService);
  }

  it('does not undo a later choice when it arrives late', async () => {
    let llegar!: (textos: Dictionary) => void;
    // The promise runs its callback at once, so llegar is set before the next line, and the test
    // can hold the dictionary back until Spanish has been chosen.
    const i18n = con(new Promise((resolve) => (llegar = resolve)));
    const euskera = i18n.setLanguage('eu');
    await i18n.setLanguage('es');
    llegar({ Aceptar: 'Onartu' });
    // Awaiting this any earlier would hang, because the choice of Basque waits for the dictionary.
    // When it resumes, the last choice is 'es', so it leaves the language alone.
    await euskera;
    expect(i18n.instant('Aceptar')).toBe('Aceptar');
  });

  it("forgets the texts of a person's data, and keeps the texts for everybody", async () => {
    const i18n = con(Promise.resolve({ Aceptar: 'Onartu' }));
    await i18n.setLanguage('eu');
    i18n.addTranslations('eu', { Aceptar: 'Bai', Glucemia: 'Gluzemia' });
    i18n.addAppTranslations({ Nuevo: 'Berria' });
    // 'constructor' exists on every plain object, so it would give a function instead of a text if
    // the lookup did not ask for own keys.
    const textos = () => ['Aceptar', 'Glucemia', 'Nuevo', 'constructor'].map((text) => i18n.translate(text));
    expect(textos()).toEqual(['Bai', 'Gluzemia', 'Berria', 'constructor']);
    TestBed.inject(PersonScope).end();
    expect(textos()).toEqual(['Onartu', 'Glucemia', 'Berria', 'constructor']);
  });

  it('reports a missing text, but not every text when the dictionary cannot be loaded', async () => {
    const i18n = con(Promise.resolve({ Aceptar: 'Onartu' }));
    await i18n.setLanguage('eu');
    expect(['Aceptar', 'Nuevo'].map((text) => i18n.instant(text))).toEqual(['Onartu', 'Nuevo']);
    expect(report).toHaveBeenCalledExactlyOnceWith('Falta traducción:Nuevo');

    // TestBed refuses a new configuration once a service has been injected, so it is reset before
    // the second call of `con`.
    TestBed.resetTestingModule();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const sin = con(Promise.reject(new Error('no network')));
    // This must follow in the same tick as the rejected promise, because loading the dictionary
    // attaches the handler that catches the rejection. The language still becomes Basque, but with
    // an empty dictionary, which is why `instant` reports nothing.
    await sin.setLanguage('eu');
    expect(sin.instant('Aceptar')).toBe('Aceptar');
    expect(report).not.toHaveBeenCalled();
  });
});
