import { computed, inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { LoggingService } from '../logging/logging.service';
import { StorageService } from '../storage/storage.service';

export type Idioma = 'es' | 'eu';

/** A text from the server, in each language. */
export type TextoIdioma = Partial<Record<Idioma, string | null>>;

/** Maps a Spanish text to its Basque text. */
export type Dictionary = Readonly<Record<string, string>>;

/** Loads the Basque dictionary, which only readers of Basque need. */
export const DICTIONARY = new InjectionToken<() => Promise<Dictionary>>('Basque dictionary', { factory: () => async () => ({}) });

const KEY = 'language';

type Pairs = Readonly<Record<string, string | null | undefined>>;

const withText = (pairs: Pairs) => Object.fromEntries(Object.entries(pairs).filter(([, text]) => text)) as Dictionary;

/** A key may be any text, even "constructor". */
const lookUp = (texts: Dictionary, key: string) => Object.hasOwn(texts, key) && texts[key];

/**
 * The texts of the app in Spanish and Basque. Every text is written in Spanish, and the Spanish text is the key of its
 * translation. A translation that is read in a template or a `computed` follows the language.
 */
@Injectable({ providedIn: 'root' })
export class I18nService {
  readonly supportedLanguages: readonly Idioma[] = ['es', 'eu'];
  private readonly supportedLanguagesLiterales: Record<Idioma, string> = { es: 'Castellano', eu: 'Euskera' };

  private readonly loggingService = inject(LoggingService);
  private readonly loadDictionary = inject(DICTIONARY);

  private readonly language = signal<Idioma>('es');
  private chosen: Idioma = 'es';
  private readonly packaged = signal<Dictionary>({});
  /** True when Basque is chosen, but its texts could not be loaded. */
  readonly isBasqueMissing = computed(() => this.language() === 'eu' && !Object.keys(this.packaged()).length);
  /** The Basque of our own texts that was added after the release. */
  private readonly late = signal<Dictionary>({});
  /** Translations that came with a person's data, and are deleted with that person. They win over the others. */
  private readonly additions = inject(PersonScope).signal((): Record<Idioma, Dictionary> => ({ es: {}, eu: {} }));

  /** Emits the new language once its texts have been loaded. */
  readonly onLangChange = new Subject<Idioma>();

  /** Chooses the first language: the stored one, or else the device's language. Only a later choice is stored. */
  async init(phoneApp: boolean): Promise<void> {
    const stored = StorageService.getItem<string>(KEY);
    await this.use(this.normalize(stored === 'eu' || (stored && !phoneApp) ? stored : navigator.language));
  }

  async setLanguage(lang: string): Promise<void> {
    const before = this.language();
    const next = this.normalize(lang || StorageService.getItem<string>(KEY) || navigator.language);
    if (!(await this.use(next)) || next === before) return;
    void StorageService.setItem(KEY, next);
    this.onLangChange.next(next);
  }

  getCurrentLanguage = () => this.language();
  getLanguageLiteral = (lang: Idioma) => this.supportedLanguagesLiterales[lang];

  /**
   * Translates one of the app's own texts. A text without a translation is reported, and stays in Spanish. When the whole
   * dictionary could not be loaded, nothing is reported.
   */
  instant(key: string): string {
    const text = this.translate(key);
    const isMissing = this.language() !== 'es' && text === key && key && !Object.values(this.supportedLanguagesLiterales).includes(key);
    const texts = this.packaged();
    if (isMissing && !texts[key] && Object.keys(texts).length) this.loggingService.logFaltaTraduccion('Falta traducción:' + key);
    return text;
  }

  /**
   * The same for a text that may be data, because a report must not contain a patient's data.
   * @param language for a place that shows both languages; the Basque text appears when the dictionary has been loaded
   */
  translate(key: string, language = this.language()): string {
    if (language !== this.language()) void this.dictionary();
    return lookUp(this.additions()[language], key) || (language === 'eu' && (lookUp(this.late(), key) || lookUp(this.packaged(), key))) || key;
  }

  /** Returns the server's text in the current language, or in the other one when there is only that. */
  pick = (text: TextoIdioma | null | undefined) => text?.[this.language()] || text?.es || text?.eu || '';

  /** Adds translations of the server's data, for as long as their person is on the screen. Texts from an address must not be added. */
  addTranslations(lang: Idioma, texts: Pairs): void {
    this.additions.update((before) => ({ ...before, [lang]: { ...before[lang], ...withText(texts) } }));
  }

  /** Adds the Basque of the app's own texts, for everybody. */
  addAppTranslations(texts: Pairs): void {
    this.late.update((before) => ({ ...before, ...withText(texts) }));
  }

  addTranslationsByLangKey(texts: TextoIdioma): void {
    for (const lang of this.supportedLanguages) if (texts.es) this.addTranslations(lang, { [texts.es]: texts[lang] });
  }

  /** Returns the packaged Basque text, whatever the current language. */
  getInstantKey = async (key: string) => (await this.dictionary())[key] ?? undefined;

  /** "Aceptar / Onartu": for texts that the patient must understand before the language is known. */
  inBothLanguages = async (key: string) => [key, await this.getInstantKey(key)].filter(Boolean).join(' / ');

  /** The texts that were released without their Basque, which the server may know. */
  getTraducciones = () =>
    Object.entries(this.packaged())
      .filter(([, text]) => !text)
      .map(([key]) => key);

  private normalize(code: string): Idioma {
    const start = code.split('-')[0];
    return this.supportedLanguages.find((lang) => lang === code) ?? this.supportedLanguages.find((lang) => lang.startsWith(start)) ?? 'es';
  }

  /** Returns false when the patient has chosen another language before the texts had been loaded. */
  private async use(lang: Idioma): Promise<boolean> {
    this.chosen = lang;
    if (lang === 'eu') await this.dictionary();
    if (this.chosen !== lang) return false;
    document.documentElement.lang = lang;
    this.language.set(lang);
    return true;
  }

  private async dictionary(): Promise<Dictionary> {
    if (!Object.keys(this.packaged()).length) {
      await this.loadDictionary().then((texts) => this.packaged.set(texts), console.error);
    }
    return this.packaged();
  }
}
