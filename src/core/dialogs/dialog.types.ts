import type { Injector, TemplateRef, Type } from '@angular/core';
import type { Observable } from 'rxjs';

/**
 * What a window's content knows of its window. Its opener reads the type of the answer from the public field `ventana`:
 *
 *     readonly ventana = inject<Ventana<Hueco>>(Ventana);
 *
 * A template gets it with `let-ventana="ventana"`.
 */
export abstract class Ventana<R = void> {
  abstract cerrar(respuesta?: R): void;
}

/**
 * What a message says, translated when it is shown. It is text, and so is every value that was joined into it; a list is
 * a paragraph each. Only `html()` is read as markup.
 */
export type Mensaje = string | readonly string[] | { html: string };

/** For a whole text of ours or of the server that has markup; it passes the sanitiser. Markup around values is a component. */
export const html = (texto: string): Mensaje => ({ html: texto });

export type Outcome = boolean | void | Promise<unknown> | Observable<unknown>;

export interface ModalDialogButton {
  text: string;
  buttonClass?: string;
  /** What the dialog's opener gets when this button has ended it. */
  answer?: unknown;
  /**
   * True ends the dialog, false refuses for a moment, nothing leaves it open.
   * A promise or a stream ends it when it succeeds. Without an action the button just ends it.
   */
  onAction?: () => Outcome;
}

export interface ModalDialogOptions {
  title?: string;
  message?: Mensaje;
  /** Something is under way: no button ends the dialog, its opener does. */
  progress?: string;
  /** Content of a page's own. */
  content?: Type<unknown> | TemplateRef<unknown>;
  inputs?: Record<string, unknown>;
  /** That of the owner: the content finds the owner's services, and the dialog ends with the owner. */
  injector?: Injector;
  dialogClass?: string;
  /** More than a screen holds: it scrolls between its title and its buttons, by keyboard too. */
  largo?: boolean;
  actionButtons?: ModalDialogButton[];
  /** Shows a cross, and lets Escape and a click beside the dialog end it; with "fixed" the cross alone does. */
  showCloseButton?: boolean | 'fixed';
  /** The answer of the patient who ends it in one of those ways. */
  closeAnswer?: unknown;
  /** No other message takes its place, and no way out skips it: it ends with an answer, with its owner or with the person on screen. */
  stays?: boolean;
}

export interface DialogRef {
  isOpen(): boolean;
  close(): void;
  /** Comes when the dialog has ended; undefined when it went without one. */
  answer: Promise<unknown>;
}
