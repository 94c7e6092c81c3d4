import { DestroyRef, ErrorHandler, inject, Injector, TemplateRef, type InputSignalWithTransform, type Type } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { translationMarker as t } from '../texts/translation-marker';
import type { DialogRef, Mensaje, ModalDialogButton, ModalDialogOptions, Ventana } from './dialog.types';
import { ModalDialogInstanceService } from './modal-dialog-instance.service';
import { SinCargarComponent } from './sin-cargar.component';

/** A component, one that is being fetched, or a template. */
type Contenido<C> = Type<C> | Promise<Type<C>> | TemplateRef<C>;

/** A component's inputs, or a template's context. A required input that is left out shows only when the window opens. */
type Entradas<C> = unknown extends C ? Record<string, unknown> : { [K in keyof C]?: C[K] extends InputSignalWithTransform<any, infer V> ? V : never };

type Respuesta<C> = C extends { ventana: Ventana<infer R> | null } ? R : never;

export interface OpcionesVentana<C> extends Pick<ModalDialogOptions, 'title' | 'dialogClass' | 'largo' | 'showCloseButton'> {
  inputs?: Entradas<NoInfer<C>>;
}

export interface OpcionesMensaje extends Pick<ModalDialogOptions, 'showCloseButton'> {
  titulo?: string;
}

/** The colour of the button that stands out: a failure or what cannot be undone, good news, anything else. */
export type Tipo = 'danger' | 'info' | 'default';

export interface Aviso {
  /** Without one, a message is a failure. */
  tipo?: Tipo;
  /** In place of "Aceptar". */
  boton?: string;
}

interface Pregunta<R extends string> {
  tipo?: Tipo;
  /** A button for each, the likely one last. Without them: "Cancelar" is `no`, and "Aceptar" is `si`. */
  respuestas?: Record<R, string>;
  /** For buttons that are to look otherwise. */
  clases?: Partial<Record<NoInfer<R>, string>>;
}

type Cualquiera = Mensaje | Contenido<unknown>;
type Opciones = OpcionesMensaje & OpcionesVentana<unknown>;

/**
 * What one owner opens over the page. All of it ends with the owner, and once that has gone nothing more opens.
 *
 * Whatever ends without the patient's word gives no answer (`undefined`, and from `avisar` false): its owner has gone, another
 * message took its place, the session ended, or it was open already. So act on the answer that you name, and else do nothing.
 *
 * A page's message (a text) takes the place of the page's message that is open. All else opens over what is there: a window
 * (a component or a template), and what `ModalDialogService` and `envio()` tell, which stays until it is read.
 */
export class Ventanas {
  /** Whether what is told or asked waits for the patient's word, whatever else opens and wherever they go. */
  protected readonly stays: boolean = false;
  protected readonly registry: ModalDialogInstanceService;
  private readonly destroyRef: DestroyRef;

  constructor(private readonly injector: Injector) {
    this.registry = injector.get(ModalDialogInstanceService);
    this.destroyRef = injector.get(DestroyRef);
  }

  /**
   * A window with a cross, which its content ends with `ventana.cerrar(respuesta)`. The content finds the owner's services.
   * @param opciones `cruz` is the answer of whoever closes it by the cross; without it that is no answer
   */
  abrir<C, R = Respuesta<C>>(contenido: Contenido<C>, opciones?: OpcionesVentana<C> & { cruz?: NoInfer<R> }): Promise<NoInfer<R> | undefined>;
  abrir(contenido: Contenido<unknown>, { cruz, ...opciones }: Opciones & { cruz?: unknown } = {}): Promise<unknown> {
    return this.mostrar(contenido, { showCloseButton: true, ...opciones, closeAnswer: cruz });
  }

  /** Whether the patient has read it: `if (await this.ventanas.avisar(fallo)) this.irAInicio()`. */
  avisar(mensaje: Mensaje, opciones?: OpcionesMensaje & Aviso): Promise<boolean>;
  avisar<C>(contenido: Contenido<C>, opciones: OpcionesVentana<C> & Aviso): Promise<boolean>;
  async avisar(que: Cualquiera, { tipo = esContenido(que) ? 'default' : 'danger', boton, ...opciones }: Opciones & Aviso = {}): Promise<boolean> {
    const actionButtons = [botonDeAviso({ tipo, boton })];
    return (await this.mostrar(que, { ...opciones, actionButtons, closeAnswer: true, stays: this.stays })) === true;
  }

  /** The name of the button that was pressed: `if ((await this.ventanas.preguntar(t('¿Salir?'))) === 'si') …`. A cross is no answer. */
  preguntar<R extends string = 'si' | 'no'>(mensaje: Mensaje, opciones?: OpcionesMensaje & Pregunta<R>): Promise<NoInfer<R> | undefined>;
  preguntar<C, R extends string = 'si' | 'no'>(contenido: Contenido<C>, opciones: OpcionesVentana<C> & Pregunta<R>): Promise<NoInfer<R> | undefined>;
  preguntar(que: Cualquiera, pregunta: Opciones & Pregunta<string> = {}): Promise<unknown> {
    const { respuestas = { no: t('Cancelar'), si: t('Aceptar') }, tipo = 'default', clases, ...opciones } = pregunta;
    const actionButtons = Object.entries(respuestas).map(([answer, text], i, todas) => ({
      text,
      answer,
      buttonClass: clases?.[answer] ?? (i === todas.length - 1 ? `btn btn-${tipo}` : 'btn btn-outline-primary'),
    }));
    return this.mostrar(que, { ...opciones, actionButtons, stays: this.stays });
  }

  /** Covers the page until the work ends, in whatever way, and gives its result. The work goes on without its owner. */
  async progreso<T>(trabajo: Promise<T>, texto: string, titulo = ''): Promise<T> {
    const dialogo = this.open({ title: titulo, progress: texto, stays: true });
    try {
      return await trabajo;
    } finally {
      dialogo?.close();
    }
  }

  /**
   * For any script that is fetched once it is wanted: `await this.ventanas.traer(import('./x.service'))`. Where it does not come the
   * patient is told, and this gives nothing. Nor does what was asked for one person come for the next.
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

  /** Ends all that this owner has open, or only the window with that content, without an answer. */
  cerrar(contenido?: Type<unknown> | TemplateRef<unknown>): void {
    this.registry.closeWhere(({ injector, content }) => injector === this.injector && (!contenido || content === contenido));
  }

  private async mostrar(que: Cualquiera, { titulo, ...options }: OpcionesMensaje & ModalDialogOptions): Promise<unknown> {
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

/** `private readonly ventanas = ventanas();` in a component, or in a service that a page provides. */
export const ventanas = (): Ventanas => new Ventanas(inject(Injector));

export const botonDeAviso = ({ tipo = 'danger', boton = t('Aceptar') }: Aviso): ModalDialogButton => ({
  text: boton,
  buttonClass: `btn btn-${tipo}`,
  answer: true,
});

const esContenido = (que: Cualquiera): que is Contenido<unknown> => typeof que === 'function' || que instanceof Promise || que instanceof TemplateRef;
