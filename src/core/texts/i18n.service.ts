import { inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { LoggingService } from '../logging/logging.service';
import { StorageService } from '../storage/storage.service';

export type Idioma = 'es' | 'eu';

/** A text of the server, in each language. */
export type TextoIdioma = Partial<Record<Idioma, string | null>>;

/** Spanish text to Basque text. */
export type Diccionario = Readonly<Record<string, string>>;

/** Brings the Basque dictionary, which only those who read Basque load. */
export const DICCIONARIO = new InjectionToken<() => Promise<Diccionario>>('Basque dictionary', { factory: () => async () => ({}) });

const KEY = 'language';

/**
 * The interface speaks Spanish and Basque. Every text is written in Spanish, and that text is the key of its translation.
 * Reading a translation inside a template or a `computed` follows the language by itself.
 */
@Injectable({ providedIn: 'root' })
export class I18nService {
  readonly supportedLanguages: readonly Idioma[] = ['es', 'eu'];
  private readonly supportedLanguagesLiterales: Record<Idioma, string> = { es: 'Castellano', eu: 'Euskera' };

  private readonly loggingService = inject(LoggingService);
  private readonly cargarDiccionario = inject(DICCIONARIO);

  private readonly idioma = signal<Idioma>('es');
  private elegido: Idioma = 'es';
  private readonly empaquetadas = signal<Diccionario>({});
  /** Pairs that came with the server's data; they win over the packaged ones. */
  private readonly adiciones: Record<Idioma, Map<string, string>> = { es: new Map(), eu: new Map() };
  private readonly version = signal(0);

  /** The new language, once its texts are there. */
  readonly onLangChange = new Subject<Idioma>();

  /** Chooses the language to start in: the stored one, else the device's. Only later choices are stored. */
  async init(phoneApp: boolean): Promise<void> {
    const stored = StorageService.getItem<string>(KEY);
    await this.cambiar(this.normalizar(stored === 'eu' || (stored && !phoneApp) ? stored : navigator.language));
  }

  async setLanguage(lang: string): Promise<void> {
    const before = this.idioma();
    const next = this.normalizar(lang || StorageService.getItem<string>(KEY) || navigator.language);
    if (!(await this.cambiar(next)) || next === before) return;
    void StorageService.setItem(KEY, next);
    this.onLangChange.next(next);
  }

  getCurrentLanguage = () => this.idioma();
  getLanguageLiteral = (lang: Idioma) => this.supportedLanguagesLiterales[lang];

  /**
   * The text to show for one of our own texts. One without a translation is reported, and stays Spanish.
   * A dictionary that could not be fetched is not a report for every text.
   */
  instant(key: string): string {
    const text = this.traducir(key);
    const falta = this.idioma() !== 'es' && text === key && key && !Object.values(this.supportedLanguagesLiterales).includes(key);
    const textos = this.empaquetadas();
    if (falta && !textos[key] && Object.keys(textos).length) this.loggingService.logFaltaTraduccion('Falta traducción:' + key);
    return text;
  }

  /**
   * The same for a text that may be data: a patient's words must not travel in a report.
   * @param idioma for what stands there in both languages; its Basque shows as soon as the dictionary is there
   */
  traducir(key: string, idioma = this.idioma()): string {
    this.version();
    if (idioma !== this.idioma()) void this.diccionario();
    return this.adiciones[idioma].get(key) ?? ((idioma === 'eu' && this.empaquetadas()[key]) || key);
  }

  /** A server's text in the language of the moment, or in Spanish where it has no other. */
  elegir = (texto: TextoIdioma | null | undefined) => texto?.[this.idioma()] || texto?.es || '';

  addTranslations(lang: Idioma, texts: Readonly<Record<string, string | null | undefined>>): void {
    for (const [key, text] of Object.entries(texts)) if (text) this.adiciones[lang].set(key, text);
    this.version.update((version) => version + 1);
  }

  addTranslationsByLangKey(texts: TextoIdioma): void {
    for (const lang of this.supportedLanguages) if (texts.es) this.addTranslations(lang, { [texts.es]: texts[lang] });
  }

  /** The packaged Basque text, whatever the language of the moment. */
  getInstantKey = async (key: string) => (await this.diccionario())[key] ?? undefined;

  /** "Aceptar / Onartu": for what must be understood before the language is known. */
  enAmbas = async (key: string) => [key, await this.getInstantKey(key)].filter(Boolean).join(' / ');

  /** Texts that are shipped without their Basque, for the server to fill in. */
  getTraducciones = () =>
    Object.entries(this.empaquetadas())
      .filter(([, text]) => !text)
      .map(([key]) => key);

  private normalizar(code: string): Idioma {
    const start = code.split('-')[0];
    return this.supportedLanguages.find((lang) => lang === code) ?? this.supportedLanguages.find((lang) => lang.startsWith(start)) ?? 'es';
  }

  /** False when another language was chosen before this one's texts were there. */
  private async cambiar(lang: Idioma): Promise<boolean> {
    this.elegido = lang;
    if (lang === 'eu') await this.diccionario();
    if (this.elegido !== lang) return false;
    document.documentElement.lang = lang;
    this.idioma.set(lang);
    return true;
  }

  private async diccionario(): Promise<Diccionario> {
    if (!Object.keys(this.empaquetadas()).length) {
      await this.cargarDiccionario().then((texts) => this.empaquetadas.set(texts), console.error);
    }
    return this.empaquetadas();
  }
}
