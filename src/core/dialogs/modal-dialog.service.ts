import {
  ApplicationRef,
  createComponent,
  DestroyRef,
  EnvironmentInjector,
  inject,
  Injectable,
  type Injector,
  type ComponentRef,
  type TemplateRef,
  type Type,
} from '@angular/core';
import type { Observable } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { translationMarker } from '../texts/translation-marker';
import { ModalDialogComponent } from './modal-dialog.component';

export type Outcome = boolean | void | Promise<unknown> | Observable<unknown>;

export interface ModalDialogButton {
  text: string;
  buttonClass?: string;
  /**
   * True ends the dialog, false refuses for a moment, nothing leaves it open.
   * A promise or a stream ends it when it succeeds. Without an action the button just ends it.
   */
  onAction?: () => Outcome;
}

export interface ModalDialogOptions {
  title?: string;
  /** The message, as HTML; it passes the sanitiser. */
  innerHTML?: string;
  /** Something is under way: no button ends the dialog, its opener does. */
  progress?: string;
  /** Content of a page's own. A component can inject `ModalDialogComponent`, and end the window with its `end()`. */
  content?: Type<unknown> | TemplateRef<unknown>;
  inputs?: Record<string, unknown>;
  /** That of the page: the window's component finds the page's own services, and the window goes with the page. */
  injector?: Injector;
  dialogClass?: string;
  /** More than a screen holds: it scrolls between its title and its buttons, by keyboard too. */
  largo?: boolean;
  actionButtons?: ModalDialogButton[];
  /** Shows a cross, and lets Escape and a click beside the dialog end it; with "fixed" the cross alone does. */
  showCloseButton?: boolean | 'fixed';
}

export interface DialogRef {
  isOpen(): boolean;
  close(): void;
  /** Resolves when the dialog has ended; true when the patient closed it with the cross, Escape or a click beside it. */
  closed: Promise<boolean>;
}

interface Frame {
  component: ComponentRef<ModalDialogComponent>;
  isWindow: boolean;
}

/**
 * Everything that opens over a page.
 * - Messages, questions and progress: a new one takes the place of those that are open.
 * - Windows of a page, with content of its own: messages open over them and leave them.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogService {
  private readonly appRef = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  /** The lowest first. */
  private frames: Frame[] = [];

  constructor() {
    inject(PersonScope).ended$.subscribe(() => this.closeAll());
  }

  /** @param type colour of the single "Aceptar": "danger" for a failure, "info" for good news */
  openDialog(message = '', title = '', type = 'danger', buttons: ModalDialogButton[] = [], showCloseButton: boolean | 'fixed' = false): DialogRef {
    this.closeModal();
    return this.openDialogNoClose(message, title, type, buttons, showCloseButton);
  }

  /** The same over the messages that are open, which go with it when it ends. */
  openDialogNoClose(
    message = '',
    title = '',
    type = 'danger',
    buttons: ModalDialogButton[] = [],
    showCloseButton: boolean | 'fixed' = false,
  ): DialogRef {
    const actionButtons = buttons.length ? buttons : [{ text: translationMarker('Aceptar'), buttonClass: `btn btn-${type}` }];
    return this.open({ title, innerHTML: message, actionButtons, showCloseButton });
  }

  /**
   * Asks, and gives the name of the button that was pressed; nothing when the question ended without one.
   * `await preguntar(t('¿Salir?'), '', { no: t('Cancelar'), si: t('Aceptar') }) === 'si'`: the likely answer comes last.
   */
  async preguntar<R extends string>(message: string, title: string, respuestas: Record<R, string>, showCloseButton = false): Promise<R | undefined> {
    const { botones, elegida } = eleccion(respuestas);
    await this.openDialog(message, title, 'info', botones, showCloseButton).closed;
    return elegida();
  }

  /** The same for a yes or a no: whether the patient presses "Aceptar". */
  async confirmar(message: string, title = '', no = translationMarker('Cancelar')): Promise<boolean> {
    return (await this.preguntar(message, title, { no, si: translationMarker('Aceptar') })) === 'si';
  }

  /** Ends with `closeModal`, with the next message, or with what it returns. */
  openProgressBarDialog(text = '', title = ''): DialogRef {
    this.closeModal();
    return this.open({ title, progress: text || ' ' });
  }

  /** A window of a page; it ends with its own cross or buttons, or with what this returns. */
  openWindow(content: Type<unknown> | TemplateRef<unknown>, options: Omit<ModalDialogOptions, 'content'> = {}): DialogRef {
    return this.open({ showCloseButton: true, ...options, content }, true);
  }

  /** Ends the messages, and leaves the windows under them. */
  closeModal(): void {
    this.end(this.frames.filter(({ isWindow }) => !isWindow));
  }

  /** Nothing of a session stays open after it. */
  closeAll(): void {
    this.end(this.frames);
  }

  private open(options: ModalDialogOptions, isWindow = false): DialogRef {
    const component = createComponent(ModalDialogComponent, { environmentInjector: this.environmentInjector });
    const frame: Frame = { component, isWindow };
    const close = () => this.end(isWindow ? [frame] : this.messagesUpTo(frame));
    component.setInput('options', options);
    component.instance.finished.subscribe(close);
    this.frames.push(frame);
    document.body.append(component.location.nativeElement);
    this.appRef.attachView(component.hostView);
    component.changeDetectorRef.detectChanges();
    component.instance.show();
    const alIrse = options.injector?.get(DestroyRef).onDestroy(close);
    if (alIrse) component.onDestroy(alIrse);
    return {
      isOpen: () => this.frames.includes(frame),
      close,
      closed: new Promise((resolve) => component.onDestroy(() => resolve(component.instance.closedByPatient))),
    };
  }

  /** A message and those under it. One that its own button has just opened is not among them. */
  private readonly messagesUpTo = (frame: Frame) => this.frames.slice(0, this.frames.indexOf(frame) + 1).filter(({ isWindow }) => !isWindow);

  private end(frames: Frame[]): void {
    this.frames = this.frames.filter((frame) => !frames.includes(frame));
    for (const { component } of [...frames].reverse()) {
      component.instance.hide();
      component.destroy();
    }
  }
}

/**
 * A button for each answer, the last of them standing out; `elegida` names the one that was pressed.
 * @param clases for buttons that are to look otherwise
 */
export function eleccion<R extends string>(respuestas: Record<R, string>, clases: Partial<Record<R, string>> = {}) {
  let elegida: R | undefined;
  const nombres = Object.keys(respuestas) as R[];
  const botones = nombres.map((nombre): ModalDialogButton => ({
    text: respuestas[nombre],
    buttonClass: clases[nombre] ?? (nombre === nombres.at(-1) ? 'btn btn-default' : 'btn btn-outline-primary'),
    onAction: () => ((elegida = nombre), true),
  }));
  return { botones, elegida: () => elegida };
}
