import { DestroyRef, ErrorHandler, inject, Injector, TemplateRef, type InputSignalWithTransform, type Type } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { translationMarker as t } from '../texts/translation-marker';
import type { DialogRef, Mensaje, ModalDialogButton, ModalDialogOptions, Ventana } from './dialog.types';
import { ModalDialogInstanceService } from './modal-dialog-instance.service';
import { SinCargarComponent } from './sin-cargar.component';

/** A component, a component that is still loading, or a template. */
type Contenido<C> = Type<C> | Promise<Type<C>> | TemplateRef<C>;

/** The inputs of a component, or the context of a template. A missing required input fails only when the window opens. */
type Entradas<C> = unknown extends C ? Record<string, unknown> : { [K in keyof C]?: C[K] extends InputSignalWithTransform<any, infer V> ? V : never };

type Respuesta<C> = C extends { ventana: Ventana<infer R> | null } ? R : never;

export interface VentanaOptions<C> extends Pick<ModalDialogOptions, 'title' | 'dialogClass' | 'long' | 'showCloseButton'> {
  inputs?: Entradas<NoInfer<C>>;
}

export interface MensajeOptions extends Pick<ModalDialogOptions, 'showCloseButton'> {
  titulo?: string;
}

/**
 * The colour of the main button: `danger` for an error or an action that cannot be undone, `info` for good news, `default` for
 * the rest.
 */
export type Tipo = 'danger' | 'info' | 'default';

export interface Aviso {
  /** Without a type, a text message is an error. */
  tipo?: Tipo;
  /** The text of the button, instead of "Aceptar". */
  boton?: string;
}

interface Pregunta<R extends string> {
  tipo?: Tipo;
  /** A button for each answer, the most likely one last. By default, "Cancelar" is `no` and "Aceptar" is `si`. */
  respuestas?: Record<R, string>;
  /** The CSS classes of buttons that look different. */
  clases?: Partial<Record<NoInfer<R>, string>>;
}

type Cualquiera = Mensaje | Contenido<unknown>;
type Opciones = MensajeOptions & VentanaOptions<unknown>;

/**
 * The dialogs that one owner opens over the page. They all close with their owner, and then no further one opens.
 *
 * A dialog that closes without the patient's decision gives no answer (`undefined`, and false from `avisar`): its owner has
 * gone, another message has replaced it, the session has ended, or it was already open. So a caller checks for the answer it
 * needs, and otherwise does nothing.
 *
 * A page's message (a text) replaces the open message of the page. Everything else opens over the open dialogs: a window (a
 * component or a template), and the messages of `ModalDialogService` and `envio()`, which stay until the patient has read
 * them.
 */
export class Ventanas {
  /** True when messages and questions wait for the patient, whatever else opens and wherever the patient goes. */
  protected readonly stays: boolean = false;
  protected readonly registry: ModalDialogInstanceService;
  private readonly destroyRef: DestroyRef;

  constructor(private readonly injector: Injector) {
    this.registry = injector.get(ModalDialogInstanceService);
    this.destroyRef = injector.get(DestroyRef);
  }

  /**
   * Opens a window with a cross. Its content closes it with `ventana.cerrar(respuesta)`, and can inject the owner's services.
   * @param opciones `cruz` is the answer when the patient closes the window by the cross; without it, there is no answer
   */
  abrir<C, R = Respuesta<C>>(contenido: Contenido<C>, opciones?: VentanaOptions<C> & { cruz?: NoInfer<R> }): Promise<NoInfer<R> | undefined>;
  abrir(contenido: Contenido<unknown>, { cruz, ...opciones }: Opciones & { cruz?: unknown } = {}): Promise<unknown> {
    return this.mostrar(contenido, { showCloseButton: true, ...opciones, closeAnswer: cruz });
  }

  /**
   * Returns true when the patient has read the message: `if (await this.ventanas.avisar(fallo)) this.irAInicio()`. Back counts as
   * reading it. A button that leads out of what the patient is doing needs `preguntar`, with one answer: Back then only closes it.
   */
  avisar(mensaje: Mensaje, opciones?: MensajeOptions & Aviso): Promise<boolean>;
  avisar<C>(contenido: Contenido<C>, opciones: VentanaOptions<C> & Aviso): Promise<boolean>;
  async avisar(que: Cualquiera, { tipo = esContenido(que) ? 'default' : 'danger', boton, ...opciones }: Opciones & Aviso = {}): Promise<boolean> {
    const actionButtons = [botonDeAviso({ tipo, boton })];
    return (await this.mostrar(que, { ...opciones, actionButtons, closeAnswer: true, stays: this.stays })) === true;
  }

  /**
   * Returns the name of the pressed button: `if ((await this.ventanas.preguntar(t('¿Salir?'))) === 'si') …`. The cross gives no
   * answer. Back closes a page's text without an answer, and answers any other question with `no`, if it has a `no`.
   */
  preguntar<R extends string = 'si' | 'no'>(mensaje: Mensaje, opciones?: MensajeOptions & Pregunta<R>): Promise<NoInfer<R> | undefined>;
  preguntar<C, R extends string = 'si' | 'no'>(contenido: Contenido<C>, opciones: VentanaOptions<C> & Pregunta<R>): Promise<NoInfer<R> | undefined>;
  preguntar(que: Cualquiera, pregunta: Opciones & Pregunta<string> = {}): Promise<unknown> {
    const { respuestas = { no: t('Cancelar'), si: t('Aceptar') }, tipo = 'default', clases, ...opciones } = pregunta;
    const actionButtons = Object.entries(respuestas).map(([answer, text], i, todas) => ({
      text,
      answer,
      buttonClass: clases?.[answer] ?? (i === todas.length - 1 ? `btn btn-${tipo}` : 'btn btn-outline-primary'),
    }));
    return this.mostrar(que, { ...opciones, actionButtons, stays: this.stays });
  }

  /** Covers the page until the work has ended or failed, and returns its result. The work continues when its owner has gone. */
  async progreso<T>(trabajo: Promise<T>, texto: string, titulo = ''): Promise<T> {
    const dialogo = this.open({ title: titulo, progress: texto, stays: true });
    try {
      return await trabajo;
    } finally {
      dialogo?.close();
    }
  }

  /**
   * Loads a script only when it is needed: `await this.ventanas.traer(import('./x.service'))`. If the script cannot be
   * loaded, the patient reads a message and the result is undefined. The result is also undefined when another patient is on
   * the screen by then.
   */
  async traer<T>(script: Promise<T>): Promise<T | undefined> {
    if (this.destroyRef.destroyed) return undefined;
    const mismaPersona = this.injector.get(PersonScope).claim();
    const errorHandler = this.injector.get(ErrorHandler);
    try {
      const traido = await script;
      return mismaPersona() ? traido : undefined;
    } catch (error) {
      errorHandler.handleError(error);
      if (mismaPersona()) this.avisarSinCargar();
      return undefined;
    }
  }

  avisarSinCargar(): void {
    void this.abrir(SinCargarComponent, { title: t('Aviso') });
  }

  /** Closes every dialog of this owner, or only the window with this content. The patient gives no answer. */
  cerrar(contenido?: Type<unknown> | TemplateRef<unknown>): void {
    this.registry.closeWhere(({ injector, content }) => injector === this.injector && (!contenido || content === contenido));
  }

  private async mostrar(que: Cualquiera, { titulo, ...options }: MensajeOptions & ModalDialogOptions): Promise<unknown> {
    if (!esContenido(que)) return this.open({ ...options, title: titulo, message: que })?.answer;
    const content = que instanceof Promise ? await this.traer(que) : que;
    return content && (options.stays || !this.registry.shows(content)) ? this.open({ ...options, content })?.answer : undefined;
  }

  protected open(options: ModalDialogOptions): DialogRef | undefined {
    if (this.destroyRef.destroyed) return undefined;
    if (!options.content && !options.stays) this.registry.closeAnyExistingModalDialog();
    return this.registry.open({ ...options, injector: this.injector });
  }
}

/** Used as `private readonly ventanas = ventanas();` in a component, or in a service that a page provides. */
export const ventanas = (): Ventanas => new Ventanas(inject(Injector));

export const botonDeAviso = ({ tipo = 'danger', boton = t('Aceptar') }: Aviso): ModalDialogButton => ({
  text: boton,
  buttonClass: `btn btn-${tipo}`,
  answer: true,
});

const esContenido = (que: Cualquiera): que is Contenido<unknown> => typeof que === 'function' || que instanceof Promise || que instanceof TemplateRef;
