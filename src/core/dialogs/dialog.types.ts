import type { Injector, TemplateRef, Type } from '@angular/core';
import type { Observable } from 'rxjs';

/**
 * Lets the content of a window close its window. The opener reads the type of the answer from the public field `ventana`:
 *
 *     readonly ventana = inject<Ventana<Hueco>>(Ventana);
 *
 * A template gets it with `let-ventana="ventana"`.
 */
export abstract class Ventana<R = void> {
  abstract cerrar(respuesta?: R): void;
}

/**
 * The text of a message, translated when it is shown. It is plain text, also the values inside it. A list has one paragraph
 * for each text. Only `html()` is read as markup.
 */
export type Mensaje = string | readonly string[] | { html: string };

/** For a whole text with markup, from us or from the server. Angular sanitises it. A text with markup around values needs a component. */
export const html = (texto: string): Mensaje => ({ html: texto });

export type Outcome = boolean | void | Promise<unknown> | Observable<unknown>;

export interface ModalDialogButton {
  text: string;
  buttonClass?: string;
  /** The opener gets this answer when the button has closed the dialog. */
  answer?: unknown;
  /**
   * True closes the dialog, false refuses for a moment, and undefined leaves the dialog open. A promise or an observable
   * closes it after success. Without an action, the button only closes the dialog.
   */
  onAction?: () => Outcome;
}

export interface ModalDialogOptions {
  title?: string;
  message?: Mensaje;
  /** The text while something is in progress. Only the opener closes such a dialog, not a button. */
  progress?: string;
  /** The content, as a component or a template of a page. */
  content?: Type<unknown> | TemplateRef<unknown>;
  inputs?: Record<string, unknown>;
  /** The owner's injector: the content finds the owner's services, and the dialog closes with its owner. */
  injector?: Injector;
  dialogClass?: string;
  /** True for a text longer than the screen. It scrolls between the title and the buttons, by keyboard too. */
  long?: boolean;
  actionButtons?: ModalDialogButton[];
  /** Shows a cross. Escape and a click beside the dialog then also close it. With "fixed", only the cross does. */
  showCloseButton?: boolean | 'fixed';
  /** The answer when the patient closes the dialog in one of these ways. */
  closeAnswer?: unknown;
  /** True when no other message may replace the dialog. It closes only with an answer, with its owner, or when the patient leaves. */
  stays?: boolean;
}

export interface DialogRef {
  isOpen(): boolean;
  close(): void;
  /** Resolves when the dialog has closed, with undefined when there was no answer. */
  answer: Promise<unknown>;
}
