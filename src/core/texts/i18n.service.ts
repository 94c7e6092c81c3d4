import { computed, inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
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

type Parejas = Readonly<Record<string, string | null | undefined>>;

const conTexto = (parejas: Parejas) => Object.fromEntries(Object.entries(parejas).filter(([, text]) => text)) as Diccionario;

/** A key may be anybody's text, "constructor" too. */
const buscar = (textos: Diccionario, key: string) => Object.hasOwn(textos, key) && textos[key];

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
  /** Basque is chosen, and its texts could not be fetched. */
  readonly sinEuskera = computed(() => this.idioma() === 'eu' && !Object.keys(this.empaquetadas()).length);
  /** The Basque of our own texts that came only after the app was packed. */
  private readonly tardias = signal<Diccionario>({});
  /** Pairs that came with a person's data, and go with that person. They win over the others. */
  private readonly adiciones = inject(PersonScope).signal((): Record<Idioma, Diccionario> => ({ es: {}, eu: {} }));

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
    if (idioma !== this.idioma()) void this.diccionario();
    return buscar(this.adiciones()[idioma], key) || (idioma === 'eu' && (buscar(this.tardias(), key) || buscar(this.empaquetadas(), key))) || key;
  }

  /** A server's text in the language of the moment, or in Spanish where it has no other. */
  elegir = (texto: TextoIdioma | null | undefined) => texto?.[this.idioma()] || texto?.es || '';

  /** Texts of the server's data, for as long as their person is on screen. Nothing from an address belongs here. */
  addTranslations(lang: Idioma, texts: Parejas): void {
    this.adiciones.update((antes) => ({ ...antes, [lang]: { ...antes[lang], ...conTexto(texts) } }));
  }

  /** The Basque of texts of our own, for everybody. */
  addAppTranslations(texts: Parejas): void {
    this.tardias.update((antes) => ({ ...antes, ...conTexto(texts) }));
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
